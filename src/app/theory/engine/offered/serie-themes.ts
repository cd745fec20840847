import { nbAnswersRef, type Serie, type Theme } from './serie';

const OTHERS = 'Autres';

/** What a thematic serie is called. */
export const themeOf = ({ theme }: Pick<Serie, 'theme'>): string => theme || OTHERS;

export const seriesOfTheme = <T extends Pick<Serie, 'type' | 'theme'>>(
  series: readonly T[],
  theme: string,
): T[] => series.filter((serie) => serie.type === 'Thematic' && themeOf(serie) === theme);

export interface Drawn {
  questions: string[];
  /** What later series of the theme are drawn from. */
  left: string[];
}

/**
 * 40 questions of a theme: first those that no serie has used yet, then from the whole theme again.
 * Null when the theme is too small.
 */
export function drawSerie(
  remaining: Theme['questions'],
  whole: Theme['questions'],
  random: () => number = Math.random,
): Drawn | null {
  let left = [...new Set(remaining)];
  const questions = take(left, nbAnswersRef, random);
  if (questions.length < nbAnswersRef) {
    left = [...new Set(whole)].filter((id) => !questions.includes(id));
    questions.push(...take(left, nbAnswersRef - questions.length, random));
  }
  return questions.length < nbAnswersRef ? null : { questions, left };
}

function take(pool: string[], count: number, random: () => number): string[] {
  const taken: string[] = [];
  while (taken.length < count && pool.length) {
    taken.push(...pool.splice(Math.floor(random() * pool.length), 1));
  }
  return taken;
}
