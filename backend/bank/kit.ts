// All that a theme's file needs.
import type { BankQuestion } from './question.ts';
import type { Scene } from './scenes/scene.ts';

export { lastFrame } from './films.ts';
export type { BankQuestion };
export { on } from './scenes/backdrops.ts';
export * from './scenes/marks.ts';
export { choice, pair } from './scenes/pair.ts';

/** A twin always has an answer and a reason of its own; its correction is not inherited. */
type Twin = Pick<BankQuestion, 'id' | 'right' | 'why'> &
  Partial<Omit<BankQuestion, 'picture'>> & { change: Partial<Scene> };

/** A question, and the same one with something changed in its picture and another answer. */
export function twins(first: BankQuestion, ...others: Twin[]): BankQuestion[] {
  return [
    first,
    ...others.map(({ change, ...own }) => ({
      ...first,
      correction: undefined,
      ...own,
      twinOf: first.id,
      picture: { ...first.picture, ...change } as Scene,
    })),
  ];
}
