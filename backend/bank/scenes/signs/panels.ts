/*
 * Lays out white panels of text, arrows and small symbols. `panel` cuts its words into lines and
 * tokens, and `piece` turns each token into a width and a function that draws it later. Drawing
 * has to wait because the widest line sets the panel's width, and only then can each line be
 * centred.
 */
import { INK } from '../colours.ts';
import { rect } from '../svg.ts';
import { text, textWidth } from '../text.ts';
import { arrow, type Board } from './shapes.ts';
import { symbol, type SymbolName } from './symbols.ts';

/**
 * Start and end points, relative to the piece's left edge and the middle of its row. Their order
 * sets where the arrow points.
 */
const ARROWS: Record<string, [number, number][]> = {
  '←': [
    [17, 0],
    [0, 0],
  ],
  '→': [
    [0, 0],
    [17, 0],
  ],
  '↑': [
    [8, 9],
    [8, -9],
  ],
  '↓': [
    [8, -9],
    [8, 9],
  ],
  '↗': [
    [2, 7],
    [15, -7],
  ],
  '↖': [
    [15, 7],
    [2, -7],
  ],
};
const SYMBOLS: Record<string, SymbolName> = {
  bike: 'bicycle',
  car: 'sideCar',
  lorry: 'lorry',
  bus: 'coach',
  moto: 'motorcycle',
  wheelchair: 'wheelchair',
  tow: 'towed',
  snow: 'chained',
  caravan: 'towing',
  tram: 'tram',
  walker: 'walker',
  charging: 'charging-station',
  tractor: 'tractor',
  moped: 'moped',
  disc: 'parkingDisc',
};
/** Long symbols may be wider, tall ones must be smaller. */
const WIDTHS: Record<string, number> = {
  car: 50,
  bus: 54,
  tow: 66,
  caravan: 66,
  walker: 23,
  wheelchair: 23,
  snow: 23,
  disc: 22,
  charging: 25,
};
const SIZE = 17;

type Piece = { w: number; svg: (x: number, y: number) => string };

/**
 * A name in braces must be in `SYMBOLS`, or this throws; a token that is neither symbol nor arrow
 * is drawn as text.
 */
function piece(token: string): Piece {
  const name = /^\{(.+)\}$/.exec(token)?.[1];
  if (name) {
    const known = SYMBOLS[name];
    if (!known) throw new Error(`Panels have no symbol "{${name}}"`);
    const w = WIDTHS[name] ?? 34;
    return { w, svg: (x, y) => symbol(known, x + w / 2, y, w) };
  }
  if (token === '↕')
    return {
      w: 16,
      svg: (x, y) =>
        arrow(
          [
            [x + 8, y],
            [x + 8, y - 11],
          ],
          INK,
          4,
        ) +
        arrow(
          [
            [x + 8, y],
            [x + 8, y + 11],
          ],
          INK,
          4,
        ),
    };
  const way = ARROWS[token];
  if (way)
    return {
      w: 17,
      svg: (x, y) =>
        arrow(
          way.map(([a, b]) => [x + a, y + b]),
          INK,
          4,
        ),
    };
  return {
    w: textWidth(token, SIZE),
    svg: (x, y) => text(token, x, y + 6, SIZE, INK, { anchor: 'start' }),
  };
}

/** White panel under a sign. */
export function panel(words: string): Board {
  // '{bike} 50 m' gives the tokens '{bike}' and ' 50 m'. A token of blanks alone shrinks to one
  // space, and an opening brace that starts no symbol is dropped.
  const lines = words
    .split('|')
    .map((line) =>
      (line.match(/\{\w+\}|[←→↑↓↕↗↖]|[^{←→↑↓↕↗↖]+/g) ?? []).map((token) =>
        piece(token.trim() === '' ? ' ' : token),
      ),
    );
  // Starting at -3 cancels the gap after the last piece: widths of 34 and 17 give -3 + 37 + 20 =
  // 54. With the margin of 14 that is 68, so the minimum of 70 applies and the line starts at x 8.
  const width = (line: Piece[]) => line.reduce((sum, one) => sum + one.w + 3, -3);
  const w = Math.max(70, ...lines.map((line) => width(line) + 14));
  const step = 22;
  const h = lines.length * step + 8;
  const inner = lines.map((line, row) => {
    let x = (w - width(line)) / 2;
    return line
      .map((one) => {
        // The y is the middle of the row: 15 for the first line, 37 for the second.
        const svg = one.svg(x, 4 + step * (row + 0.5));
        x += one.w + 3;
        return svg;
      })
      .join('');
  });
  return {
    w,
    h,
    svg:
      rect(0, 0, w, h, '#fff', 3) +
      rect(1.5, 1.5, w - 3, h - 3, '#fff', 2, `stroke="${INK}" stroke-width=".8"`) +
      inner.join(''),
  };
}
