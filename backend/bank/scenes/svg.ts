// Small words for SVG text. Numbers are rounded to keep the files small.
export type Pt = readonly [number, number];

/**
 * One decimal place is kept: 12.34 becomes "12.3", and -0.04 rounds to a plain "0" with no minus
 * sign.
 */
export const n = (value: number): string => String(Math.round(value * 10) / 10 + 0);
/**
 * Points are joined by L alone, so the caller has to put the opening M before the list and, for a
 * closed shape, the z after it.
 */
const list = (pts: readonly Pt[]) => pts.map(([x, y]) => `${n(x)} ${n(y)}`).join('L');

/**
 * The argument more is pasted in as raw attributes after a space; when it is empty nothing is
 * added.
 */
export const path = (d: string, fill: string, more = '') =>
  `<path d="${d}" fill="${fill}"${more && ' ' + more}/>`;
export const poly = (pts: readonly Pt[], fill: string, more = '') =>
  path(`M${list(pts)}z`, fill, more);
/**
 * Round line ends are left out as soon as more brings its own linecap, because an attribute
 * written twice on one element makes the SVG invalid.
 */
export const stroke = (d: string, colour: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${n(width)}"${more.includes('linecap') ? '' : ' stroke-linecap="round"'} stroke-linejoin="round"${more && ' ' + more}/>`;
export const line = (pts: readonly Pt[], colour: string, width: number, more = '') =>
  stroke(`M${list(pts)}`, colour, width, more);
export const circle = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}"${more && ' ' + more}/>`;
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}"${more && ' ' + more}/>`;
/**
 * A radius of 0 writes no rx at all, which leaves the corners square.
 */
export const rect = (x: number, y: number, w: number, h: number, fill: string, r = 0, more = '') =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}"${r ? ` rx="${n(r)}"` : ''} fill="${fill}"${more && ' ' + more}/>`;
export const group = (inner: string, more = '') => `<g${more && ' ' + more}>${inner}</g>`;
/** Moves, sizes and turns a drawing; the last step is done first. */
export const place = (inner: string, x: number, y: number, scale = 1, turn = 0, flip = false) =>
  `<g transform="translate(${n(x)} ${n(y)})${turn ? ` rotate(${n(turn)})` : ''}${scale !== 1 || flip ? ` scale(${+(flip ? -scale : scale).toFixed(3)}${flip ? ` ${+scale.toFixed(3)}` : ''})` : ''}">${inner}</g>`;
