/*
 * Draws information boards, mostly white pictures on a blue square, along with diamonds, service
 * squares, exit plates and a camera board. `ART` maps a code to a function that builds its board
 * from small helpers, and `ENDS` maps the code of an ending sign to the entry it reuses.
 * `information` consults `ENDS` first and passes such a board through `off`. Pictures on the blue
 * square are laid out around x = 40, unlike those of the danger triangle.
 */
import { BLUE, GREEN, INK, RED, YELLOW } from '../colours.ts';
import { circle, path, place, rect, stroke } from '../svg.ts';
import { text, textBox } from '../text.ts';
import { hump, onStripes } from './danger.ts';
import { arrow, bar, blueSquare, mirrored, off, upright, WHITE, type Board } from './shapes.ts';
import { symbol, type SymbolName } from './symbols.ts';

const white = (name: SymbolName, x: number, y: number, size: number, flip = false) =>
  symbol(name, x, y, size, WHITE, BLUE, flip);
/**
 * The letter moves 4 to the left when there is a corner picture. The corner is appended last, so
 * it lies over the letter.
 */
const P = (corner = '') => blueSquare(text('P', corner ? 37 : 41, 62, 64, WHITE) + corner);
/**
 * The white outline keeps the red block apart from the blue ground and from the white road it
 * touches.
 */
const closed = (x: number, y: number, w: number, h: number) =>
  rect(x, y, w, h, RED, 0, `stroke="${WHITE}" stroke-width="1.5"`);
/** What a danger sign announces, on a white triangle where it is. */
const here = (inner: string) =>
  blueSquare(path('M40 10L73 67H7z', WHITE) + place(inner, -2.5, -0.5, 0.85));
/** White square in a blue frame, for services. */
const service = (inner: string) => blueSquare(rect(12, 12, 56, 56, WHITE) + inner);

/**
 * The layers go from large to small, reaching 50, 47 and 32 from the centre, because each covers
 * the middle of the one before. `inner` comes last to stay on top.
 */
const diamond = (inner = ''): Board => ({
  w: 100,
  h: 100,
  svg:
    path('M50 0l50 50-50 50L0 50z', WHITE) +
    path('M50 3l47 47-47 47L3 50z', WHITE, `stroke="${INK}" stroke-width="1.2"`) +
    path('M50 18l32 32-32 32-32-32z', YELLOW, `stroke="${INK}" stroke-width=".8"`) +
    inner,
});

/** The main road bends away; straight on lies the bed of gravel. */
const escapeLane = () =>
  path('M9 10h14Q40 34 43 56V30h5v42H38Q34 36 9 10z', WHITE) +
  rect(40, 13, 11, 19, WHITE) +
  path(
    [0, 1, 2, 3, 4]
      .flatMap((row) =>
        (row % 2 ? [1] : [0, 2]).map((x) => `M${41 + x * 3} ${14 + row * 3.4}h3v3.400h-3z`),
      )
      .join(''),
    RED,
  );

/**
 * Only the runner and the arrow are mirrored, as the plate is symmetrical. The 110 must equal the
 * plate's width: the runner at x 34 then lands at 76, and the arrow runs from 50 to 12.
 */
function exit(left: boolean): Board {
  const way =
    symbol('person-simple-run', 34, 30, 50, WHITE) +
    arrow(
      [
        [60, 30],
        [98, 30],
      ],
      WHITE,
      8,
    );
  const plate = rect(0, 0, 110, 60, WHITE, 4) + rect(2.5, 2.5, 105, 55, GREEN, 3);
  return { w: 110, h: 60, svg: plate + (left ? mirrored(way, 110) : way) };
}

/**
 * The white band from y 20 to 100 is painted over the grey plate, leaving a grey strip of 17.5 at
 * the top and at the bottom for the two white texts.
 */
const speedCamera = (): Board => ({
  w: 80,
  h: 120,
  svg:
    rect(0, 0, 80, 120, '#E8DC28', 4) +
    rect(2.5, 2.5, 75, 115, '#858A8E', 2) +
    rect(2.5, 20, 75, 80, WHITE) +
    text('pour votre sécurité', 40, 14, 8, WHITE, { max: 68 }) +
    textBox('contrôles|automatiques', 8, 100, 64, 17, WHITE, 8) +
    circle(11, 60, 5, INK) +
    stroke('M20 46q12 14 0 28M29 37q20 23 0 46M41 27l5 6M41 93l5-6', INK, 2.6) +
    symbol('motorcycle', 58, 42, 33) +
    symbol('car', 59, 72, 31),
});

/**
 * Entries are functions, so a board is built only when its code is asked for. C4a is the one that
 * reads the value.
 */
const ART: Record<string, (value: string) => Board> = {
  AB6: () => diamond(),
  // The bar's ends lie 23 across and 23 up or down from the centre, together 46, which keeps their
  // midpoints just inside the outlined edge at 47.
  AB7: () => diamond(bar('M73 27L27 73', INK, 11)),
  C1a: () => P(),
  C1b: () => P(rect(54, 54, 18, 18, WHITE) + path('M56 61h5v4h-5zM65 61h5v4h-5z', BLUE)),
  C1c: () => P(white('meter', 64, 62, 20)),
  C4a: (value) => blueSquare(text(value, 40, 56, 46, WHITE, { max: 62 })),
  C5: () => blueSquare(text('TAXIS', 40, 48, 24, WHITE, { max: 66 })),
  C6: () => blueSquare(white('coach', 40, 48, 64)),
  // The `m` commands lift the pen, so the left line becomes dashes at y 10–18, 23–34, 40–51 and
  // 57–70, while the right one stays unbroken round the bay.
  C8: () => blueSquare(bar('M30 10v8m0 5v11m0 6v11m0 6v13M43 10v12l13 9v18l-13 9v12', WHITE, 5)),
  C12: () => blueSquare(path('M29 69V36l-13 2 24-26 24 26-13-2v33z', WHITE)),
  C13a: () => blueSquare(rect(35, 28, 11, 42, WHITE) + closed(27, 11, 27, 17)),
  C13b: () => blueSquare(path('M13 10h10v25h31v10H23v25H13z', WHITE) + closed(54, 29, 13, 22)),
  // The red block spans y 35 to 47 and the road starts at 46, so they overlap by 1 and no blue
  // shows between them. The block must be painted after the road.
  C13d: () =>
    blueSquare(
      rect(35, 46, 10, 26, WHITE) +
        closed(29, 35, 22, 12) +
        white('cyclist', 25, 21, 22, true) +
        white('walker', 54, 21, 23, true),
    ),
  C18: () =>
    blueSquare(upright(21, 13, 70, RED, 7.5) + path('M45 69V40h-8l15-29 15 29h-8v29z', WHITE)),
  // The crossing is drawn for a triangle centred on x = 50. `here` scales it by 0.85 and shifts it
  // by -2.5, so 50 becomes 42.5 - 2.5 = 40, right below the tip of the white triangle.
  C20a: () => here(onStripes()),
  C20c: () => here(symbol('tram', 50, 60, 58)),
  C24a: () =>
    blueSquare(
      upright(53, 72, 8, WHITE, 5) +
        rect(25.5, 18, 5, 11, WHITE) +
        white('bicycle', 28, 40, 30) +
        upright(28, 51, 72, WHITE, 5),
    ),
  // The gravel is a chequerboard of five rows: even rows fill the outer two columns, odd rows the
  // middle one, which gives 2 + 1 + 2 + 1 + 2 = 8 red cells.
  C26a: () => blueSquare(place(escapeLane(), 3, 0)),
  C27: () => here(hump()),
  // The side road ends at x 46, y 29, exactly on the arrow's shaft, so the two strokes join.
  C28: () => blueSquare(upright(46, 72, 8, WHITE, 5) + bar('M31 72V48l15-19', WHITE, 5)),
  C62: () =>
    blueSquare(
      rect(9, 9, 15, 46, WHITE) +
        path('M12 14l9 6-9 6zM12 31l9 6-9 6z', BLUE) +
        bar('M25 37h12', WHITE, 3) +
        white('car', 53, 38, 38) +
        text('Ticket', 43, 71, 14, WHITE),
    ),
  C107: () => blueSquare(white('car', 40, 40, 56)),
  C111: () =>
    blueSquare(
      path('M11 64V35l13-19h32l13 19v29H54V42a14 14 0 0 0-28 0v22z', WHITE) +
        bar(
          'M11 55h15m28 0h15M11 45h15m28 0h15M11 35l16 3M69 35l-16 3M17 25l13 8M63 25l-13 8M26 16l9 14M54 16l-9 14M40 16v13',
          BLUE,
          0.8,
        ),
    ),
  C113: () => blueSquare(white('bicycle', 40, 40, 62)),
  C115: () =>
    blueSquare(
      path('M8 8h29q2 8 16 14 19 10 19 26v24H22q14-26 6-36Q10 24 8 8z', '#37A93A') +
        white('walker', 35, 24, 25) +
        white('pedaller', 54, 56, 33),
    ),
  C207: () =>
    blueSquare(
      path(
        'M29 8h8v17H26zM43 8h8l3 17H43zM25 38h12l-1 35H17zM43 38h12l8 35H44zM7 29h66v5h-6v9h-5v-6l-3-3H21l-3 3v6h-5v-9H7z',
        WHITE,
      ),
    ),
  VR: () =>
    blueSquare(path('M40 11l19 29-19 29-19-29z', 'none', `stroke="${WHITE}" stroke-width="5"`)),
  SR3b: speedCamera,
  CE1: () => service(path('M32 16h16v16h16v16H48v16H32V48H16V32h16z', RED)),
  CE2a: () => service(symbol('receiver', 43, 35, 50) + text('S.O.S', 30, 63, 12, INK)),
  CE12: () =>
    service(symbol('woman', 25, 40, 44) + symbol('man', 55, 40, 44) + rect(39, 12, 2, 56, BLUE)),
  CE14: () => service(symbol('wheelchair', 40, 39, 46)),
  CE15a: () => service(symbol('pump', 39, 40, 50)),
  CE15i: () => service(symbol('charging-station', 40, 40, 50)),
  CE29: () => service(symbol('fire-extinguisher', 40, 40, 50, RED)),
  CE30a: () => exit(false),
  CE30b: () => exit(true),
};
/**
 * Every value here must be a key of `ART`, because `information` calls that entry without checking
 * that it exists.
 */
const ENDS: Record<string, string> = {
  C4b: 'C4a',
  C108: 'C107',
  C112: 'C111',
  C114: 'C113',
  C116: 'C115',
  C208: 'C207',
  VRfin: 'VR',
};

export function information(code: string, value: string): Board | undefined {
  const ended = ENDS[code];
  // An ending sign hands its value on, so 'C4b' with '30' draws the C4a board for 30 before `off`
  // is applied. A code in neither table gives undefined, and `sign` goes on to the next module.
  return ended ? off(ART[ended]!(value)) : ART[code]?.(value);
}
