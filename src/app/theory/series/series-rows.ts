import type { Serie, Theme } from '../engine/offered/serie';
import { seriesOfTheme } from '../engine/offered/serie-themes';
import type { Session } from '../engine/offered/session';
import { isFixed, theoryModes, type RouteType } from '../engine/offered/theory-modes';
import type { SeriesBigCard } from './big-cards';

export interface SeriesListRow {
  /** Of the serie; of a theme, its name. */
  id: string;
  title: string;
  /** 0 to 100. */
  progression: number;
  /** Of a theme, the one under way. */
  serieDetails: Serie | null;
  /** Stands above the row. */
  sectionTitle?: string;
  theme?: string;
  /** Stands above both. */
  bigCard?: SeriesBigCard;
}

/** A serie that was begun shows at least this much. */
const BEGUN = 5;

const discoveries = 'Séries découverte (10 questions)';
const classics = 'Séries classiques (40 questions)';

/** The series of a mode with fixed ones. */
export function seriesRows(
  type: RouteType,
  series: readonly Serie[],
  sessions: readonly Session[],
): SeriesListRow[] {
  const progressionOf = progressions(type, sessions);
  const sorted = [...new Map(series.map((serie) => [serie.id, serie])).values()].sort(
    (a, b) => (a.position ?? 0) - (b.position ?? 0),
  );
  const section = (own: Serie[], sectionTitle: string): SeriesListRow[] =>
    own.map((serie, i) => ({
      id: serie.id,
      title: `Série ${(serie.position ?? 0) + 1}`,
      progression: progressionOf(serie) ?? 0,
      serieDetails: serie,
      ...(i === 0 && type === 'entrainements' && { sectionTitle }),
    }));
  const discovery = sorted.filter((serie) => serie.type === 'Discovery');
  return [
    ...(type === 'entrainements' ? section(discovery, discoveries) : []),
    ...section(sorted.filter(isFixed), classics),
  ];
}

/** A row for each theme: how far its serie under way is, else the last one that was played. */
export function themeRows(
  themes: readonly Theme[],
  series: readonly Serie[],
  sessions: readonly Session[],
): SeriesListRow[] {
  const progressionOf = progressions('thematiques', sessions);
  const underWay = new Set(sessions.filter(isUnderWay).map(({ id }) => id));
  return themes.map(({ name }) => {
    const own = seriesOfTheme(series, name);
    const begun = own.find(({ lastSessions: [last] }) => last !== null && underWay.has(last));
    const played = begun ?? own.findLast((serie) => progressionOf(serie) !== null);
    return {
      id: name,
      title: name,
      theme: name,
      progression: (played && progressionOf(played)) ?? 0,
      serieDetails: begun ?? null,
    };
  });
}

const isUnderWay = ({ state }: Session): boolean => state === 'pending';

/** Null for a serie that was never played in the mode. */
function progressions(
  type: RouteType,
  sessions: readonly Session[],
): (serie: Serie) => number | null {
  const known = new Map(sessions.map((session) => [session.id, session]));
  return ({ lastSessions, nbQuestions }) => {
    const session = known.get(lastSessions[theoryModes[type].slot] ?? '');
    if (!session || !nbQuestions) return null;
    // All answers and yet no result: it can't go on, and begins anew.
    if (isUnderWay(session) && session.answersCount >= nbQuestions) return 0;
    return Math.max(BEGUN, (100 * session.answersCount) / nbQuestions);
  };
}
