/*
 * Counts each theme's finished sessions into one row of figures, in the order of the themes given.
 * A theme with no session keeps its row, with nothing played.
 */
import { getPercent } from '../../../core/util/utils';
import { getAverageScore } from '../../../theory/engine/offered/scoring';
import type { Serie, Theme } from '../../../theory/engine/offered/serie';
import { seriesOfTheme } from '../../../theory/engine/offered/serie-themes';
import type { Session } from '../../../theory/engine/offered/session';

export interface ThemeFigures {
  name: string;
  /** How many finished thematic sessions count for it. */
  played: number;
  /** On 40. */
  moyenne: number;
  /** Good answers, repeats included, in percent of the theme's questions. */
  avancement: number;
}

export function themeFigures(
  themes: readonly Theme[],
  series: readonly Serie[],
  sessions: readonly Session[],
): ThemeFigures[] {
  return themes.map(({ name, questions, size = questions.length }) => {
    // Sessions know only their series, so the theme's series ids link the two.
    const ids = new Set(seriesOfTheme(series, name).map(({ id }) => id));
    const own = sessions.filter(({ serieId, state }) => ids.has(serieId) && state !== 'pending');
    // Repeats add up: two sessions with 30 good answers each, on a theme of 40 questions, make 60,
    // so the cap below is what keeps the figure at 100.
    const good = own.reduce((sum, { stats }) => sum + stats.goodAnswers, 0);
    return {
      name,
      played: own.length,
      moyenne: getAverageScore(own),
      avancement: Math.min(100, getPercent(good, size)),
    };
  });
}
