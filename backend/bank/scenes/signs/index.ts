/*
 * Turns a sign name into a finished board. `sign` splits off the value, checks the name against
 * `SIGNS`, then takes the first board that a drawing module returns. `stack` joins boards
 * vertically, and `post` uses both to hang panels under signs.
 */
import { SIGNS } from '../codes.ts';
import { place } from '../svg.ts';
import { danger } from './danger.ts';
import { information } from './information.ts';
import { panel } from './panels.ts';
import { placeSign } from './places.ts';
import { rule } from './prohibition.ts';
import type { Board } from './shapes.ts';
import { zoneSign } from './zones.ts';

export type { Board };

/** The triangle on its tip always has a panel: what it asks, or how far ahead. */
const WITH_PANEL: Record<string, (value: string) => Board[]> = {
  // Calls `rule` directly, since `sign('AB3a')` would come back to this entry without end.
  AB3a: () => [rule('AB3a', '')!, panel('CÉDEZ LE|PASSAGE')],
  AB3b: (value) => [rule('AB3a', '')!, panel(value)],
  AB5: (value) => [rule('AB3a', '')!, panel(`STOP|${value}`)],
};

/** One below the other, with a small gap. */
export function stack(boards: Board[], gap = 3): Board {
  // The widest board sets the width and the others are centred in it. The list must not be empty,
  // because `Math.max` of nothing is -Infinity.
  const w = Math.max(...boards.map((one) => one.w));
  let y = 0;
  const parts = boards.map((one) => {
    const svg = place(one.svg, (w - one.w) / 2, y);
    y += one.h + gap;
    return svg;
  });
  return { w, h: y - gap, svg: parts.join('') };
}

/** 'AB4' or 'B14:50'. */
export function sign(name: string): Board {
  const colon = name.indexOf(':');
  const code = colon < 0 ? name : name.slice(0, colon);
  const value = colon < 0 ? '' : name.slice(colon + 1);
  // Signs with a value are listed with their colon: 'B14:50' is checked as 'B14:'. Without a
  // colon, 0 becomes undefined and the whole name is checked.
  if (!Object.hasOwn(SIGNS, name.slice(0, colon + 1 || undefined)))
    throw new Error(
      `No sign "${name}"${Object.hasOwn(SIGNS, `${code}:`) ? `: it needs a text, such as "${code}:…"` : ''}`,
    );
  const boards = WITH_PANEL[code];
  const board = boards
    ? stack(boards(value))
    : (danger(code, value) ??
      rule(code, value) ??
      information(code, value) ??
      zoneSign(code) ??
      placeSign(code, value));
  if (!board) throw new Error(`The sign "${name}" has no drawing`);
  return board;
}

/** Signs of one post with their panels. */
export const post = (
  signs: string | readonly string[],
  panels: string | readonly string[] = [],
): Board => stack([...[signs].flat().map(sign), ...[panels].flat().map(panel)]);
