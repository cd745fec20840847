import { theoryTest } from '../../../environments/exam-rules';
import { scoreOf } from '../engine/offered/scoring';
import { nbAnswersRef, referenceOf, type Serie } from '../engine/offered/serie';
import type { Session } from '../engine/offered/session';

export interface Score {
  value: number;
  /** What it is out of. */
  reference: number;
}

/** A discovery serie is told on its 10 questions. */
export function scoreIn(
  serie: Pick<Serie, 'type'>,
  session: Pick<Session, 'state' | 'answersCount' | 'stats'>,
): Score {
  const reference = referenceOf(serie);
  return { value: Math.min(Math.round(scoreOf(session, reference)), reference), reference };
}

/** As good as it takes to pass the exam. */
export const isPassed = ({ value, reference }: Score): boolean =>
  value / reference >= theoryTest.passMark / nbAnswersRef;

export interface ThemeScore {
  name: string;
  score: number;
  total: number;
  percent: number;
}

/** How many questions of each theme were answered right, in the order in which the themes come up. */
export function themeScores(
  questions: readonly { themes: readonly string[] | null; right: boolean }[],
): ThemeScore[] {
  const themes = new Map<string, { score: number; total: number }>();
  for (const question of questions) {
    for (const theme of question.themes?.length ? question.themes : ['']) {
      const name = theme || 'Divers';
      const { score, total } = themes.get(name) ?? { score: 0, total: 0 };
      themes.set(name, { score: score + Number(question.right), total: total + 1 });
    }
  }
  return [...themes].map(([name, { score, total }]) => ({
    name,
    score,
    total,
    percent: Math.floor((100 * score) / total),
  }));
}
