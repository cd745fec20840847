/*
 * Draws signs that forbid, order or end something, on a field of 90 by 90 centred on 45, 45, apart
 * from giveWay with its own size. rule finds the drawing for a code in ART and passes it the
 * value, which matters only to signs that show a number; an unknown code gives undefined. Codes in
 * ENDS borrow the drawing of the sign they end and get a red bar over it. The arrow constants are
 * strings built once when the module loads, then reused or mirrored.
 */
import { BLUE, INK, RED } from '../colours.ts';
import { circle, path, place, rect } from '../svg.ts';
import { text, textBox } from '../text.ts';
import {
  bar,
  barred,
  blueDisc,
  end,
  giveWay,
  mirrored,
  octagon,
  openHead,
  ring,
  upright,
  WHITE,
  type Board,
} from './shapes.ts';
import { symbol, type SymbolName } from './symbols.ts';

/**
 * Returns a function and not a board, so that ART can hold it and the drawing is made only when
 * its code is asked for.
 */
const no =
  (name: SymbolName, size = 52) =>
  () =>
    ring(symbol(name, 45, 45, size));
/**
 * With blue as the hole colour, the disc seems to show through the windows and gaps of the white
 * figure.
 */
const must = (name: SymbolName, size: number) => () =>
  blueDisc(symbol(name, 45, 45, size, WHITE, BLUE));
/**
 * Three characters or more get a smaller size and a higher baseline, to stay centred in the ring:
 * '50' is drawn at 43 on y = 60, '120' at 34 on y = 57.
 */
const number = (value: string, colour = INK) =>
  text(value, 45, value.length > 2 ? 57 : 60, value.length > 2 ? 34 : 43, colour, { max: 54 });
/**
 * Only the left vehicle takes the colour; the right one keeps the default ink of symbol. Red on
 * the left gives B3, ink on both gives its end, B34.
 */
const cars = (left: string) => symbol('car', 31, 45, 27, left) + symbol('car', 59, 45, 27);
const lorryAndCar = (left: string) =>
  symbol('lorryBack', 32, 44, 35, left) + symbol('car', 59, 50, 25);
const halt = (above: string, below: string) =>
  ring(
    rect(20, 41, 50, 8, INK, 4) +
      text(above, 45, 36, 13, INK, { max: 42 }) +
      text(below, 45, 63, 13, INK, { max: 46 }),
  );
/**
 * Points left. For the right turn it is mirrored before the red bar is added, so the bar keeps its
 * direction on both signs.
 */
const TURN = bar('M56 70V52q0-13-13-13H30', INK, 7) + path('M19 39l13-8v16z', INK);

/**
 * Drawn pointing up around 0, 0, then turned clockwise about the centre of the disc: 90 is right,
 * -135 lower left. The notch of the head lies 12 behind its tip, at -21, and the shaft runs on to
 * -24 so that no gap shows.
 */
const straight = (turn: number) =>
  blueDisc(place(bar('M0 32V-24', WHITE, 9) + openHead(0, -33, 0), 45, 45, 1, turn));
const BENT = bar('M33 72V48q0-14 14-14h16', WHITE, 7) + openHead(70, 34, 90, 0.8);
const FORK =
  bar('M36 78V18M36 68q0-13 14-13h20', WHITE, 7) +
  openHead(36, 10, 0, 0.8) +
  openHead(78, 55, 90, 0.8);
/**
 * The stem stands on x = 45, the axis on which B21e mirrors it, so the two branches share one
 * stem.
 */
const BRANCH = bar('M45 78V54q0-15 15-15h14', WHITE, 7) + openHead(81, 39, 90, 0.75);

const ART: Record<string, (value: string) => Board> = {
  // Red is the ground here, and the white circle of 27 leaves a broader band than the usual
  // opening of 31.5.
  B0: () => ring(circle(45, 45, 27, WHITE), RED),
  B1: () => ring(rect(13, 38, 64, 14, WHITE), RED),
  B2a: () => ring(TURN + barred()),
  B2b: () => ring(mirrored(TURN, 90) + barred()),
  B2c: () =>
    ring(bar('M57 70V36c0-17-22-17-22 0v16', INK, 7) + path('M35 64l-8-13h16z', INK) + barred()),
  B3: () => ring(cars(RED)),
  B3a: () => ring(lorryAndCar(RED)),
  B4: () => halt('DOUANE', 'ZOLL'),
  B5a: () => halt('HALTE', 'GENDARMERIE'),
  B5b: () => halt('HALTE', 'POLICE'),
  B5c: () => halt('HALTE', 'PÉAGE'),
  B6a1: () => ring(barred(7), BLUE),
  B6a2: () => ring(barred(7) + text('1.15', 53, 34, 13, WHITE), BLUE),
  B6a3: () => ring(barred(7) + text('16.31', 39, 66, 12, WHITE), BLUE),
  // The second bar is the first one mirrored, which makes a cross.
  B6d: () => ring(barred(7) + mirrored(barred(7), 90), BLUE),
  B7a: () => ring(symbol('car', 57, 33, 22) + symbol('motorcycle', 34, 56, 27) + barred(5)),
  B7b: () =>
    ring(
      symbol('car', 57, 33, 22) +
        symbol('moped', 27, 46, 21) +
        symbol('motorcycle', 40, 63, 25) +
        barred(5),
    ),
  B8: no('lorry', 50),
  B9a: no('walker'),
  B9b: no('bicycle'),
  B9d: no('tractor', 50),
  B9f: no('coach', 54),
  B9g: no('moped'),
  B9h: no('motorcycle', 55),
  B9i: () =>
    ring(
      symbol('caravan', 52, 44, 44) + path('M17 52v-8l4-5h5l5 6v7z', INK) + circle(23, 53, 4, INK),
    ),
  // The unit is added here, so the value has to be the bare number; the same goes for B11, B12,
  // B13 and B17.
  B10a: (value) =>
    ring(
      symbol('lorry', 45, 38, 40) +
        text(`${value} m`, 45, 63, 11, INK, { max: 26 }) +
        path('M23 59l7-4v8zM67 59l-7-4v8z', INK),
    ),
  B11: (value) =>
    ring(
      text(`${value} m`, 45, 53, 23, INK, { max: 46 }) +
        path('M14 39l7 6-7 6zM76 39l-7 6 7 6z', INK),
    ),
  B12: (value) =>
    ring(
      text(`${value} m`, 45, 53, 23, INK, { max: 54 }) +
        path('M38 14h14l-7 8zM38 76h14l-7-8z', INK),
    ),
  B13: (value) => ring(text(`${value} t`, 45, 54, 26, INK, { max: 52 })),
  B14: (value) => ring(number(value)),
  // The order of the two heights sets the direction: from 26 to 66 points down, from 66 to 26 up.
  B15: () => ring(upright(35, 26, 66, INK, 7.5) + upright(57, 66, 26, RED, 4.5)),
  B16: () => ring(symbol('horn', 45, 45, 52) + barred(5)),
  B17: (value) =>
    ring(
      text(`${value} m`, 45, 43, 21, INK, { max: 48 }) +
        path('M15 47h8l5 5 8 1v6H18zM75 47h-8l-4 5-9 1v6h18z', INK) +
        circle(28, 59, 3.5, INK) +
        circle(62, 59, 3.5, INK),
    ),
  B18c: () =>
    ring(
      path('M35 26h20l3 26H32zM31 53h28v2H31zM33 57h5v9h-5zM52 57h5v9h-5zM36 60h18v3H36z', INK) +
        rect(36.5, 29, 17, 20, '#F7A51B'),
    ),
  B31: () => end(),
  // 18 is half the height of the white band that interrupts the black bar, so y 27 to 63 is
  // cleared behind the number. Without it, as in B31, the bar runs through.
  B33: (value) => end(number(value), 18),
  B34: () => end(cars(INK), 14),
  B34a: () => end(lorryAndCar(INK), 18),
  B35: () => end(symbol('horn', 45, 45, 56), 13),
  AB3a: giveWay,
  AB4: () => octagon(text('STOP', 45, 57, 34, WHITE, { max: 74 })),
  'B21-1': () => straight(90),
  'B21-2': () => straight(-90),
  B21a1: () => straight(135),
  B21a2: () => straight(-135),
  B21b: () => straight(0),
  B21c1: () => blueDisc(BENT),
  B21c2: () => blueDisc(mirrored(BENT, 90)),
  B21d1: () => blueDisc(FORK),
  B21d2: () => blueDisc(mirrored(FORK, 90)),
  B21e: () => blueDisc(BRANCH + mirrored(BRANCH, 90)),
  B22a: must('bicycle', 68),
  B22b: must('family', 64),
  B22c: must('rider', 60),
  B25: (value) => blueDisc(number(value, WHITE)),
  B26: must('chained', 66),
  B27a: must('coach', 70),
  B27b: must('tram', 72),
  B29: () => blueDisc(textBox('ALLUMEZ|VOS|FEUX', 15, 20, 60, 54, WHITE, 15)),
};

/** Where an obligation ends, its sign is barred in red. */
const ENDS: Record<string, string> = {
  B40: 'B22a',
  B41: 'B22b',
  B43: 'B25',
  B44: 'B26',
  B45a: 'B27a',
};

/** Rings and discs: what is forbidden, what is ordered, and where it ends. */
export function rule(code: string, value: string): Board | undefined {
  // 'B43' with '70' becomes B25 with 70, so the end shows the same number as the start. A code
  // that isn't in ENDS is looked up as it is and gets no bar.
  const board = ART[ENDS[code] ?? code]?.(value);
  return board && ENDS[code]
    ? { ...board, svg: board.svg + bar('M74.5 15.500L15.5 74.5', RED, 9) }
    : board;
}
