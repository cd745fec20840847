/*
 * Draws whoever or whatever occupies a seat, as SVG around a local origin that `passenger` then
 * moves and scales into position. People are built on `bust`, with seats, straps and bellies
 * layered over or under it. The dog is a separate export because the wheel view uses it too.
 */
import type { Bust } from '../people/busts.ts';
import { bust } from '../people/busts.ts';
import type { CabinScene } from '../scene.ts';
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';

/**
 * The occupant names come from the scene type, so the two cannot drift apart. In `expecting`,
 * `lap` is appended to the shoulder strap's path and draws the lower strap: from 130 it crosses
 * the belly, whose centre is at 130, and from 150 it dips beneath it.
 */
type Passenger = NonNullable<CabinScene['passengers']>[number];

/** Seen down to her lap, where the lower strap passes. */
const expecting = (lap: string) =>
  place(
    rect(-62, 146, 124, 80, '#1B4A86', 10) +
      bust({ top: '#C75B7A', hair: '#8A5A2E', long: true }, 0, 0) +
      ellipse(0, 130, 46, 38, '#E58BA6') +
      stroke(`M-42 44Q40 76 60 148${lap}`, '#2A2D34', 11),
    0,
    -40,
    0.92,
  );

/** Somebody, or something, on a seat. */
export function passenger(
  kind: Passenger,
  x: number,
  y: number,
  belt: 'left' | 'right' | undefined,
  scale = 1,
): string {
  const shell = (colour: string) => path('M-62 150V20q0-56 62-56t62 56v130z', colour);
  const strap =
    stroke('M-22 40L-6 96V128M22 40L6 96V128', '#2A2D34', 8) + rect(-12, 90, 24, 18, '#D5202E', 4);
  // `look` is spread last, so it overrides the default hair and top; a larger `dy` seats the child
  // lower.
  const child = (look: Bust, dy: number, s = 0.72) =>
    bust({ hair: '#8A5A2E', top: '#F5B82E', ...look }, 0, dy, s);
  // The entries are functions so that only the chosen drawing is built, and so that 'feet-up' can
  // reuse `adult`. `belt` reaches only the entries that mention it: the two `expecting` drawings
  // and the child seat carry their own straps, which stay even when `belt` is undefined.
  const art: Record<Passenger, () => string> = {
    adult: () => bust({ belt, top: '#8C7BA8', hair: '#2F2A28', long: true }, 0, 0),
    pregnant: () =>
      bust({ belt, top: '#C75B7A', hair: '#8A5A2E', long: true, pregnant: true }, 0, 0),
    'adult-free': () => bust({ top: '#4FB3BF', hair: '#2F2A28' }, 0, 0),
    'pregnant-over': () => expecting('M-62 130q62 8 124 0'),
    'pregnant-under': () => expecting('M-62 150q62 44 124 0'),
    // we see the back of the shell, and the baby's head above it
    'baby-rear': () =>
      circle(0, 44, 27, '#FFF3C4') +
      stroke('M-26 40q26-12 52 0M0 18v50', '#F2DFA0', 3) +
      circle(0, 15, 6, '#F5B82E') +
      path('M-58 160q-10-88 24-104 34 12 68 0 34 16 24 104z', '#3A4A66') +
      path('M-42 160q-8-70 18-84 24 8 48 0 26 14 18 84z', '#5B7396') +
      stroke('M-56 100Q-62 2 0 2t56 98', '#23262D', 9) +
      line(
        [
          [-34, 24],
          [-34, 44],
        ],
        '#B9C0C7',
        2,
      ) +
      circle(-34, 50, 8, '#D64532') +
      line(
        [
          [36, 26],
          [36, 42],
        ],
        '#B9C0C7',
        2,
      ) +
      rect(29, 42, 14, 14, '#3B82C4', 3),
    'child-seat': () => shell('#3A4A66') + child({}, 22) + place(strap, 0, 10),
    // The booster lifts the child to 20, and the belt is left to `bust`. In 'child-belt' the child
    // sits lower, at 52, and the strap is drawn separately because it keeps its height and so
    // crosses higher on the body.
    booster: () =>
      child({ belt, top: '#E4572E' }, 20, 0.8) +
      path('M-66 104h18v20h96v-20h18v54H-66z', '#3FB6A8'),
    'child-belt': () =>
      child({ top: '#E4572E' }, 52, 0.8) +
      (belt ? stroke('M-62 20L-8 80L46 160', '#2A2D34', 11) : ''),
    'child-free': () => child({ top: '#E4572E', mood: 'happy' }, 26, 0.84),
    // `dog` is a const defined further down; wrapping the call delays it until `passenger` runs,
    // when it exists.
    dog: () => dog(),
    'dog-net': () =>
      dog() +
      stroke(
        'M-64-30V150M-32-40V150M0-40V150M32-40V150M64-30V150M-70 0H70M-70 40H70M-70 80H70M-70 120H70',
        '#3A3F48',
        3,
      ),
    bags: () =>
      rect(-56, 40, 70, 110, '#D64532', 10) +
      rect(-34, 26, 26, 16, 'none', 6, 'stroke="#23262D" stroke-width="6"') +
      rect(4, 76, 60, 74, '#F5B82E', 8),
    'feet-up': () =>
      art.adult() +
      stroke('M-22 128L-34 74M22 128L34 74', '#1B4A86', 34) +
      [-38, 38]
        .map(
          (at) =>
            rect(at - 19, 32, 38, 78, '#F4F5F6', 18, 'stroke="#D64532" stroke-width="4"') +
            stroke(`M${at - 10} 52h20m-20 11h20m-20 11h20m-18 22h16`, '#8B939C', 3),
        )
        .join(''),
    // Nothing is drawn for an empty place, since the caller paints the seat itself.
    empty: () => '',
    'on-lap': () => bust({ belt, top: '#8C7BA8', long: true }, 0, 0) + child({}, 62, 0.66),
  };
  return place(art[kind](), x, y, scale);
}
export const dog = () =>
  ellipse(0, 110, 44, 54, '#A86F3C') +
  ellipse(0, 34, 34, 32, '#B98048') +
  ellipse(-32, 36, 11, 26, '#8A5A2E') +
  ellipse(32, 36, 11, 26, '#8A5A2E') +
  circle(-11, 28, 3.5, '#1B1D22') +
  circle(11, 28, 3.5, '#1B1D22') +
  ellipse(0, 46, 15, 12, '#E9CDA8') +
  ellipse(0, 40, 6, 4, '#1B1D22') +
  path('M-5 52h10v10q-5 6-10 0z', '#E4788A');
