// What is read at a glance: a tyre from close by, jump leads, a board over the road.
import { AMBER, DARK, GREY, INK, RED, YELLOW } from '../colours.ts';
import type { ThingScene } from '../scene.ts';
import { circle, path, place, rect, stroke } from '../svg.ts';
import { text, textBox } from '../text.ts';

type Of<K extends ThingScene['thing']> = Extract<ThingScene, { thing: K }>;
const RUBBER = '#3A3F48';

/** Cut across: the wear indicators lie in the grooves, 1.6 mm high. */
export function groove({ millimetres }: Of<'groove'>): string {
  const [floor, scale] = [214, 20];
  const block = (x: number, high: number, w: number, fill: string) =>
    rect(x, floor - high * scale, w, high * scale + 8, fill, 5);
  return (
    [322, 402].map((x, i) => block(x + (i ? 30 : -42), 1.6, 56, YELLOW)).join('') +
    [184, 336, 488].map((x) => block(x, millimetres, 96, RUBBER)).join('') +
    rect(184, floor, 400, 50, RUBBER) +
    rect(240, 280, 24, 24, YELLOW, 4, `stroke="${INK}" stroke-width="2"`) +
    text('témoin d’usure', 276, 302, 30, INK, { anchor: 'start' })
  );
}

/** From the front; what is worn has lost its pattern. */
export function tread({ worn }: Of<'tread'>): string {
  const smooth = { edges: [0, 4], centre: [1, 2, 3], side: [3, 4] }[worn];
  const rib = (column: number) => {
    const x = 259 + column * 51;
    return smooth.includes(column)
      ? rect(x - 4, 0, 53, 326, '#7A828E')
      : [0, 1, 2, 3, 4, 5, 6].map((row) => rect(x, 5 + row * 46, 44, 36, '#4A515C', 5)).join('');
  };
  return rect(243, -20, 280, 366, '#14161A', 30) + [0, 1, 2, 3, 4].map(rib).join('');
}

/** Three peaks around a snowflake. */
const ALPINE =
  stroke('M-62 40L-36-18l12 16L0-52l24 46 12-14L62 40z', '#fff', 6) +
  stroke('M0-12v42M-18-2l36 22M18-2l-36 22', '#fff', 5);

export const sidewall = ({ words, alpine }: Of<'sidewall'>): string =>
  circle(383, 760, 730, DARK) +
  circle(383, 760, 706, 'none', `stroke="${RUBBER}" stroke-width="6"`) +
  circle(383, 760, 510, '#C9D0D6') +
  circle(383, 760, 486, '#E1E6EA') +
  text(words, alpine ? 300 : 383, 180, 64, '#fff', { max: alpine ? 170 : 400 }) +
  (alpine ? place(ALPINE, 480, 156) : '');

export function jumpLeads({ crossed }: Of<'jump-leads'>): string {
  const battery = (x: number) =>
    rect(x, 180, 240, 120, INK, 10) +
    rect(x + 28, 160, 44, 24, RED, 4) +
    rect(x + 168, 160, 44, 24, GREY, 4) +
    text('+', x + 50, 244, 70, '#fff') +
    text('–', x + 190, 240, 70, '#fff');
  const end = crossed ? 637 : 497;
  const clamp = (x: number) => path(`M${x - 9} 112h18l9 56h-36z`, RED);
  return (
    battery(80) +
    battery(447) +
    stroke(`M130 120C130 10 ${end} 10 ${end} 120`, RED, 11) +
    clamp(130) +
    clamp(end)
  );
}

/** A variable message sign. */
export const board = ({ words }: Of<'board'>): string =>
  rect(0, 96, 767, 14, GREY) +
  rect(179, 22, 408, 196, GREY, 10) +
  rect(187, 30, 392, 180, '#14161A', 6) +
  textBox(words, 199, 40, 368, 160, AMBER, 44);
