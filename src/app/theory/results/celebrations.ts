import type { UserConfig } from '../../core/config/config-user-service';
import { randomMinMax } from '../../core/util/utils';

type Shown = NonNullable<UserConfig['celebrationAnimShown']>;

export interface Celebration {
  anim: 'high-five' | 'thumbs-up' | 'signe-wux';
  /** Before the fireworks, in milliseconds. */
  delay: number;
}

interface Row extends Celebration {
  counter: keyof Shown;
  /** How often it shows before the others must have had their turn. */
  cap: number;
}

const rows: readonly Row[] = [
  { anim: 'high-five', counter: 'highFive', cap: 5, delay: 450 },
  { anim: 'thumbs-up', counter: 'thumbsUp', cap: 5, delay: 300 },
  { anim: 'signe-wux', counter: 'signeWux', cap: 2, delay: 300 },
];

/** For a student whose settings can't be kept. */
export const firstCelebration: Celebration = rows[0]!;

/** Draws one that has not had its turns, and counts it; all begin anew after the last. */
export function nextCelebration(
  shown: Shown | undefined,
  draw: (count: number) => number = (count) => randomMinMax(0, count - 1),
): { celebration: Celebration; shown: Shown } {
  const counted = shown ?? { highFive: 0, thumbsUp: 0, signeWux: 0 };
  const left = rows.filter(({ counter, cap }) => counted[counter] < cap);
  if (!left.length) return nextCelebration(undefined, draw);
  const row = left[draw(left.length)]!;
  return { celebration: row, shown: { ...counted, [row.counter]: counted[row.counter] + 1 } };
}
