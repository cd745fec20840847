import { badge } from './correction/labels.ts';
import type { PairScene, Scene } from './scene.ts';
import { spotOf, type Stage } from './stage.ts';
import { rect } from './svg.ts';

/** Of each scene a strip of this width is shown. */
const STRIP = 420;
const [WIDE, HIGH, TOP] = [374, 290, 18];

type Cuts = PairScene['cuts'];

/** Two things to be read together, such as a gauge and its label. */
export const pair = (left: Scene, right: Scene, cuts?: Cuts): PairScene => ({
  view: 'pair',
  halves: [left, right],
  cuts,
});
/** Two pictures to choose from, numbered 1 and 2. */
export const choice = (left: Scene, right: Scene, cuts?: Cuts): PairScene => ({
  ...pair(left, right, cuts),
  numbered: true,
});

export function sideBySide(scene: PairScene, stage: Stage, draw: (half: Scene) => string): string {
  const halves = scene.halves.map((half, i) => {
    const x = 6 + i * (WIDE + 7);
    const cut = scene.cuts?.[i] ?? (767 - STRIP) / 2;
    stage.count('half', spotOf(x + 14, TOP + 12, WIDE - 28, HIGH - 24));
    return (
      `<svg x="${x}" y="${TOP}" width="${WIDE}" height="${HIGH}" viewBox="${cut} 0 ${STRIP} 326">${draw(half)}</svg>` +
      (scene.numbered ? badge(x + WIDE - 32, TOP + HIGH - 32, '#0B3C6F', String(i + 1)) : '')
    );
  });
  return rect(0, 0, 767, 326, '#fff') + halves.join('');
}
