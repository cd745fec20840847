import type { Visit } from './navigation-service';

/** From a question or its results, back leads to the list of the series. */
const lists = [
  ['entrainements', 'series/entrainements'],
  ['examens', 'series/examens'],
  ['thematiques', 'series/thematiques'],
  ['erreurs', 'series/erreurs/buffer'],
] as const;

/** The page to which the phone's back button leads, or null when there is none. */
export function backTarget(
  visits: readonly Visit[],
  route: string,
  questionIndex: number,
): string | null {
  const before = visits.at(-2)?.link;
  if (!before || before === route || before.includes('splash')) return null;
  const results = route.includes('results') && !route.includes('last-results');
  if (!route.includes('series') || !(questionIndex > 0 || results)) return before;
  return lists.find(([mode]) => before.includes(mode))?.[1] ?? before;
}
