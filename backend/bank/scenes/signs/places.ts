/*
 * Draws town plates, direction signs, roadworks boards and roadside markers as SVG strings, with a
 * board that grows with its text where there is text. placeSign looks a code up in ART and hands
 * the value to the function found there; a code that isn't in the table gives undefined. A '|' in
 * a value normally parts lines, but overhead, motorwayExit and roundabout give the parts meanings
 * of their own. Later pieces of an SVG string paint over earlier ones, so grounds come before
 * frames, and frames before text.
 */
import { BLUE, GREEN, INK, RED, YELLOW } from '../colours.ts';
import { circle, group, path, place, poly, rect, stroke } from '../svg.ts';
import { text, textBox, textWidth } from '../text.ts';
import { arrow, bar, WHITE, type Board } from './shapes.ts';

const BROWN = '#7A4527';

const wide = (value: string, size: number, least: number) =>
  Math.max(least, ...value.split('|').map((one) => textWidth(one, size) + size * 1.2));

/** A framed board with lines of text. */
function board(value: string, ground: string, ink: string, size = 22, frame = ground): Board {
  const lines = value.split('|').length;
  // The height is 1.25 sizes for a line plus 0.75 for the margins: at 22, one line gives 27.5 +
  // 16.5 = 44 and two give 71.5.
  const [w, h] = [wide(value, size, 60), lines * size * 1.25 + size * 0.75];
  return {
    w,
    h,
    svg:
      rect(0, 0, w, h, ground, 4) +
      rect(2, 2, w - 4, h - 4, ground, 3, `stroke="${frame}" stroke-width="2"`) +
      textBox(value, 5, 3, w - 10, h - 6, ink, size),
  };
}

/** A hamlet's name is written in italics. */
function hamlet(value: string): Board {
  // Only the measurements of this board are used; its upright drawing is dropped.
  const { w, h } = board(value, INK, WHITE);
  // The text is laid out around y = 0 because skewX shifts a point in proportion to its y. Slanted
  // about its middle and then moved down by h / 2, a board 44 high leans about 4.7 to either side
  // at its edges; laid out from 0 downwards, the name would slide to the left as a whole.
  const name = textBox(value, 5, -h / 2 + 3, w - 10, h - 6, WHITE, 22, { medium: true });
  const slanted = group(name, `transform="translate(0 ${h / 2}) skewX(-12)"`);
  return { w, h, svg: rect(0, 0, w, h, INK, 4) + slanted };
}

/** Entry and exit of a town. */
function town(value: string, leaving: boolean): Board {
  // Converted before it is measured, as capitals take more room.
  const name = value.toUpperCase();
  const w = wide(name, 21, 120);
  const h = name.split('|').length * 28 + 22;
  // The entry has a thick red border, the exit a thinner one in ink and, painted last, a red bar
  // across the name.
  const border = `stroke="${leaving ? INK : RED}" stroke-width="${leaving ? 3 : 5}"`;
  return {
    w,
    h,
    svg:
      rect(0, 0, w, h, WHITE, 5) +
      rect(4.5, 4.5, w - 9, h - 9, WHITE, 3, border) +
      textBox(name, 11, 6, w - 22, h - 12, INK, 22) +
      (leaving ? bar(`M${Math.round(w - 9)} 9L9 ${h - 9}`, RED, 5) : ''),
  };
}

/** A sign that ends in a point towards its direction. */
function pointer(value: string, ground: string, ink: string, left = false): Board {
  const h = value.split('|').length * 25 + 15;
  // 24 more than the text asks for, since the point takes h / 2.4 off the usable width: 16.7 on a
  // sign of one line, which is 40 high.
  const w = wide(value, 22, 80) + 24;
  const tip = h / 2.4;
  // The outline, drawn inwards by d. The point moves in by 1.4 d, more than the straight edges, so
  // that the margin along the slanted sides stays roughly even: with d = 2.5 it sits 3.5 from the
  // right edge.
  const shape = (d: number): [number, number][] => [
    [d, d],
    [w - tip - d * 0.3, d],
    [w - d * 1.4, h / 2],
    [w - tip - d * 0.3, h - d],
    [d, h - d],
  ];
  const frame =
    poly(shape(0), ground) + poly(shape(2.5), 'none', `stroke="${ink}" stroke-width="2"`);
  // Only the frame is mirrored for a sign to the left, as mirrored text would read backwards. The
  // text box then starts behind the tip, at 18.7 instead of 8 on a sign of one line, and keeps its
  // width.
  return {
    w,
    h,
    svg:
      (left ? group(frame, `transform="translate(${w} 0) scale(-1 1)"`) : frame) +
      textBox(value, left ? tip + 2 : 8, 4, w - tip - 10, h - 8, ink, 22),
  };
}

/**
 * Here '|' separates lanes side by side, not lines. Two short names give two lanes of 100: a panel
 * 200 wide, names and arrows centred on 50 and 150, and a divider at 99.
 */
function overhead(value: string): Board {
  const lanes = value.split('|');
  const w = lanes.reduce((sum, one) => sum + Math.max(100, textWidth(one, 26) + 30), 0);
  let x = 0;
  const parts = lanes.map((one) => {
    // The same formula as in the sum for w; if the two differed, the lanes would no longer fill
    // the panel exactly.
    const own = Math.max(100, textWidth(one, 26) + 30);
    const svg =
      text(one, x + own / 2, 38, 26, WHITE) +
      arrow(
        [
          [x + own / 2, 50],
          [x + own / 2, 78],
        ],
        WHITE,
        8,
      ) +
      (x ? rect(x - 1, 10, 2, 66, WHITE) : '');
    // Moves on only after the lane is drawn, since x is its left edge. It is 0 for the first lane,
    // which therefore gets no divider.
    x += own;
    return svg;
  });
  return {
    w,
    h: 86,
    svg: rect(0, 0, w, 86, WHITE, 5) + rect(2.5, 2.5, w - 5, 81, BLUE, 4) + parts.join(''),
  };
}

function motorwayExit(value: string): Board {
  // The first part is the exit number, the rest are destinations, one to a line: '7|A|B' gives two
  // lines and a height of 46 + 2 * 32 = 110.
  const [number = '', ...names] = value.split('|');
  const w = wide(names.join('|'), 26, 130);
  const h = 46 + names.length * 32;
  return {
    w,
    h,
    svg:
      rect(0, 0, w, h, WHITE, 5) +
      rect(2.5, 2.5, w - 5, h - 5, BLUE, 4) +
      rect(9, 9, 62, 28, WHITE, 5) +
      path('M17 33l3-19h3l-1 19zM29 33V14h3l1 7 8-8 4 4-10 10v6z', BLUE) +
      text(number, 58, 31, 21, BLUE, { max: 24 }) +
      textBox(names.join('|'), 8, 38, w - 16, h - 44, WHITE, 26) +
      arrow(
        [
          [w - 30, 34],
          [w - 12, 12],
        ],
        WHITE,
        6,
      ),
  };
}

function roundabout(value: string): Board {
  // The part before '|' belongs to the road ahead, the next one to the road on the right.
  const [ahead = '', right = ''] = value.split('|');
  // The arms start 18 or 22 from the centre, under a ring whose outer edge is 24.5 away, so no gap
  // shows between them.
  const ring =
    stroke('M75 118V96M75 52V36M93 74h22M57 74H40', INK, 9, 'stroke-linecap="butt"') +
    circle(75, 74, 20, WHITE, `stroke="${INK}" stroke-width="9"`);
  // The name on the right starts at x = 128, so 138 leaves 10 after it. The floor of 14 keeps the
  // sign at least 152 wide.
  const w = 138 + Math.max(14, textWidth(right, 20));
  return {
    w,
    h: 126,
    svg:
      rect(0, 0, w, 126, WHITE, 5) +
      rect(2.5, 2.5, w - 5, 121, WHITE, 4, `stroke="${INK}" stroke-width="2"`) +
      ring +
      path('M75 27l9 12H66z', INK) +
      path('M124 74l-12-9v18z', INK) +
      text(ahead, 75, 22, 20, INK, { max: 140 }) +
      text(right, 128, 81, 20, INK, { anchor: 'start' }),
  };
}

/**
 * Slanted bands, one every 24 and 12 wide. Only whole intervals are filled: the 144 of K2 gives
 * exactly six, while a width that isn't a multiple of 24 would leave plain ground at the right.
 */
const stripes = (w: number, h: number, colour: string, ground = WHITE): Board => ({
  w,
  h,
  svg:
    rect(0, 0, w, h, ground, 2) +
    Array.from({ length: Math.floor(w / 24) }, (_, i) =>
      poly(
        [
          [i * 24 + 8, 0],
          [i * 24 + 20, 0],
          [i * 24 + 12, h],
          [i * 24, h],
        ],
        colour,
      ),
    ).join(''),
});
/**
 * Three arrowheads 40 apart on a fixed panel. The last tip lies at 88 - 4 + 41 = 125, just inside
 * the ground, which ends at 128.
 */
const chevrons = (colour: string, ground: string, left = false): Board => ({
  w: 130,
  h: 46,
  svg:
    rect(0, 0, 130, 46, WHITE, 3) +
    rect(2, 2, 126, 42, ground, 2) +
    group(
      [8, 48, 88].map((x) => path(`M${x - 4} 2h20l21 21-21 21h-20l21-21z`, colour)).join(''),
      left ? 'transform="translate(130 0) scale(-1 1)"' : '',
    ),
});
const post = (band: string): Board => ({
  w: 20,
  h: 100,
  svg:
    rect(0, 0, 20, 100, WHITE, 9, 'stroke="#B9C0C7" stroke-width="1"') + rect(0, 22, 20, 20, band),
});
/** One arm of a level crossing's cross, from the middle outwards: red and white, with a point. */
const arm = (turn: number) =>
  place(
    path('M0-6h56l6 6-6 6H0z', WHITE) +
      path('M0-6h6V6H0zM15-6h9V6h-9zM32-6h9V6h-9zM48-6h8V6h-8z', RED),
    60,
    40,
    1,
    turn,
  );
/** Where there are several tracks, half a cross more hangs below. */
const cross = (tracks: 1 | 2): Board => ({
  w: 120,
  h: tracks === 1 ? 80 : 104,
  svg:
    rect(0, 0, 120, tracks === 1 ? 80 : 104, '#B4B7B9', 6) +
    (tracks === 2 ? place([32, 148].map(arm).join(''), 0, 24) : '') +
    [32, 148, 212, 328].map(arm).join(''),
});
/**
 * The bars lie 27 apart. The third reaches down to 43 + 54 = 97 on a board 100 high, so three is
 * the most that fits.
 */
const countdown = (bars: number): Board => ({
  w: 34,
  h: 100,
  svg:
    rect(0, 0, 34, 100, WHITE, 2, 'stroke="#B9C0C7" stroke-width="1"') +
    Array.from({ length: bars }, (_, i) =>
      poly(
        [
          [3, 32 + i * 27],
          [31, 12 + i * 27],
          [31, 23 + i * 27],
          [3, 43 + i * 27],
        ],
        RED,
      ),
    ).join(''),
});

/**
 * Signs with fixed art ignore the value. The others draw it as it comes, apart from the capitals
 * made for EB10, EB20 and the D21 group.
 */
const ART: Record<string, (value: string) => Board> = {
  EB10: (value) => town(value, false),
  EB20: (value) => town(value, true),
  E31: hamlet,
  E41: (value) => board(value, RED, WHITE, 24),
  E42: (value) => board(value, RED, WHITE, 24),
  E43: (value) => board(value, YELLOW, INK, 24),
  E44: (value) => board(value, WHITE, INK, 24),
  D21: (value) => pointer(value.toUpperCase(), WHITE, INK),
  D21l: (value) => pointer(value.toUpperCase(), WHITE, INK, true),
  D21v: (value) => pointer(value.toUpperCase(), GREEN, WHITE),
  D21b: (value) => pointer(value.toUpperCase(), BLUE, WHITE),
  D31: overhead,
  D50: motorwayExit,
  D42: roundabout,
  H10: (value) => board(value, BROWN, WHITE),
  // The one board whose frame differs from its ground; elsewhere the frame takes the colour of the
  // ground and doesn't show.
  KC1: (value) => board(value, YELLOW, INK, 24, INK),
  KD22: (value) => pointer(value, YELLOW, INK),
  K2: () => stripes(144, 24, RED),
  K8: () => chevrons(RED, WHITE),
  G1: () => cross(1),
  G1a: () => cross(2),
  J1: () => post('#D9DEE3'),
  J3: () => post(RED),
  J4: () => chevrons(WHITE, BLUE),
  J4l: () => chevrons(WHITE, BLUE, true),
  J5: () => ({
    w: 60,
    h: 60,
    svg: rect(0, 0, 60, 60, BLUE, 5) + path('M5 5h16v12l16 12 8-10 10 36-38-4 9-10L5 25z', WHITE),
  }),
  J14a: () => ({
    w: 104,
    h: 80,
    svg:
      path('M0 80V40L46 2h12l46 38v40z', '#1C9A4E') +
      path('M44 14v60L6 44zM60 14v60l38-30z', WHITE),
  }),
  J10a: () => countdown(3),
  J10b: () => countdown(2),
  J10c: () => countdown(1),
};

/** Towns, directions, works and markers. */
export const placeSign = (code: string, value: string): Board | undefined => ART[code]?.(value);
