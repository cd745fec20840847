/*
 * Turns words into SVG paths from two glyph tables, in which a letter is a pair of advance width
 * and path data in EM units. Widths are measured first, then the letters are set side by side and
 * one transform on their group brings them to size and place. The box variant picks a size from
 * the same measure and hands its lines on one by one.
 */
import { BOLD, EM, MEDIUM } from './glyphs.ts';
import { n } from './svg.ts';

interface Look {
  anchor?: 'start' | 'middle' | 'end';
  /** Letters are narrowed to fit. */
  max?: number;
  medium?: boolean;
}

/**
 * Special spaces, straight apostrophes and non-breaking hyphens are swapped for letters the fonts
 * hold. A letter still unknown throws rather than leaving a gap.
 */
const glyphs = (text: string, medium = false) => {
  const font = medium ? MEDIUM : BOLD;
  return [
    ...text
      .replace(/[\u00a0\u202f]/g, ' ')
      .replace(/'/g, '’')
      .replace(/‑/g, '-'),
  ].map((letter) => {
    const glyph = font[letter];
    if (!glyph) throw new Error(`Pictures have no letter "${letter}" (in "${text}")`);
    return glyph;
  });
};

export const textWidth = (text: string, size: number, medium = false) =>
  (glyphs(text, medium).reduce((sum, [width]) => sum + width, 0) * size) / EM;

/** Text as outlines, since a picture in <img> has no web font. `y` is the foot of the letters. */
export function text(
  words: string,
  x: number,
  y: number,
  size: number,
  fill: string,
  look: Look = {},
): string {
  const scale = size / EM;
  const full = textWidth(words, size, look.medium);
  // Only text that is too wide is squeezed: 200 wide with max 150 gives 0.75.
  const narrow = look.max && full > look.max ? look.max / full : 1;
  const shift = { start: 0, middle: 0.5, end: 1 }[look.anchor ?? 'middle'] * full * narrow;
  let at = 0;
  const letters = glyphs(words, look.medium).map(([width, d]) => {
    // A glyph without outline, such as a blank, draws nothing but still moves the next letter on.
    const one = d && `<path${at ? ` transform="translate(${at})"` : ''} d="${d}"/>`;
    at += width;
    return one;
  });
  // The narrowing acts on the x scale only, so the letters keep their height. Four decimals are
  // kept because the glyph units are fine and the factors small.
  return `<g fill="${fill}" transform="translate(${n(x - shift)} ${n(y)}) scale(${+(scale * narrow).toFixed(4)} ${+scale.toFixed(4)})">${letters.join('')}</g>`;
}

/** Lines in the middle of a box, as large as fits. */
export function textBox(
  words: string,
  x: number,
  y: number,
  w: number,
  h: number,
  fill: string,
  largest = 99,
  look: Look = {},
): string {
  const lines = words.split('|');
  // The width limit lets a line be 12% too wide, which text then squeezes back through max.
  const size = Math.min(
    largest,
    h / (lines.length * 1.12),
    ...lines.map((one) => (w / textWidth(one || ' ', 1, look.medium)) * 1.12),
  );
  const step = size * 1.12;
  // The last term lowers the foot of the letters below the middle of their line. One line of size
  // 64 in a box from 125 to 235 stands at 180 + 22.4 = 202.4.
  const top = y + h / 2 - (lines.length * step) / 2 + step / 2 + size * 0.35;
  return lines
    .map((one, i) =>
      text(one, x + w / 2, top + i * step, size, fill, { ...look, anchor: 'middle', max: w }),
    )
    .join('');
}
