/*
 * Counts sessions, lessons and booklet entries into short lists of values with their titles, ready
 * to show. Theory and driving have one function each, and both pass plain counts through `figure`,
 * which picks the singular or plural title. The order of the driving figures is part of the
 * contract, because drivingTiles is matched to them by position.
 */
import { counted } from '../../../core/util/plural';
import type { BookletEntry } from '../../../driving/lessons/offered/booklet-service';
import {
  creditsOf,
  startOf,
  type DrivingLesson,
} from '../../../driving/lessons/offered/driving-lesson';
import {
  getAverageScore,
  getBestScore,
  stateStats,
  totalStats,
  type Range,
} from '../../../theory/engine/offered/scoring';
import type { Serie } from '../../../theory/engine/offered/serie';
import type { Session } from '../../../theory/engine/offered/session';

export interface Figure {
  /** Null when it did not come, undefined while it comes. */
  value: string | null | undefined;
  title: string;
}

/**
 * A null count stays null and takes the singular. 0 gives "0" with `one`, as French has it, and 2
 * gives "2" with `several`.
 */
const figure = (count: number | null, one: string, several: string): Figure => ({
  value: count === null ? null : String(count),
  title: (count ?? 0) > 1 ? several : one,
});

/** `sessions`: those of the range. `streak`: its longest run of days, in the manner of `Figure.value`. */
export function theoryFigures(
  sessions: readonly Session[],
  series: readonly Serie[],
  streak: number | null | undefined,
): Figure[] {
  // The mock exams are taken out of the finished series, so that no series is counted twice: 12
  // finished with 5 mock exams give 7 "Entraînements". A streak that is null or undefined passes
  // through unchanged, to keep its meaning in `Figure.value`.
  const { answeredTotal, examTotal, finishedSeries } = totalStats(
    stateStats(sessions),
    series,
    sessions,
  );
  return [
    { value: `${getAverageScore(sessions)}/40`, title: 'Note moyenne' },
    { value: `${getBestScore(sessions)}/40`, title: 'Meilleure note' },
    figure(answeredTotal, 'Question', 'Questions'),
    {
      value: typeof streak === 'number' ? counted(streak, 'jour') : streak,
      title: 'Plus longue série',
    },
    figure(finishedSeries - examTotal, 'Entraînement', 'Entraînements'),
    figure(examTotal, 'Examen blanc', 'Examens blancs'),
  ];
}

export interface Driving {
  confirmed: readonly DrivingLesson[];
  toCome: readonly DrivingLesson[];
  booklet: readonly BookletEntry[];
}

export function drivingFigures(
  { confirmed, toCome, booklet }: Driving,
  credits: number | null,
  now: number,
): Figure[] {
  // `now` is in milliseconds. A lesson starting at exactly that moment is not yet driven; the test
  // for coming lessons uses >=, so the two never overlap.
  const driven = confirmed.filter((lesson) => startOf(lesson) < now);
  // Matches the evaluation exactly, so entries with a value other than 'A' or 'EVA' appear in
  // neither figure.
  const skills = (wanted: string) => booklet.filter((one) => one.evaluation === wanted).length;
  // Teachers are compared by their JSON text, because a Set would take two equal objects from two
  // lessons for two people. Lessons without a teacher add nothing, and confirmed lessons still to
  // come count too.
  const teachers = confirmed.flatMap(({ teacher }) => (teacher ? [JSON.stringify(teacher)] : []));
  // Six figures for the six entries of drivingTiles: adding or moving one here means doing the
  // same there.
  return [
    figure(creditsOf(driven), 'Heure réalisée', 'Heures réalisées'),
    figure(
      creditsOf(toCome.filter((lesson) => startOf(lesson) >= now)),
      'Heure à venir',
      'Heures à venir',
    ),
    figure(skills('A'), 'Compétence acquise', 'Compétences acquises'),
    figure(
      skills('EVA'),
      "Compétence en cours d'acquisition",
      "Compétences en cours d'acquisition",
    ),
    figure(new Set(teachers).size, 'Enseignant formateur', 'Enseignants formateurs'),
    figure(credits, 'Crédit de conduite restant', 'Crédits de conduite restants'),
  ];
}

/** Beside the driving figures, in their order. */
export const drivingTiles = [
  { picture: 'automobile', tint: '' },
  { picture: 'spiral-calendar', tint: '' },
  { picture: 'sports-medal', tint: 'butter' },
  { picture: 'seedling', tint: 'butter' },
  { picture: 'waving-hand', tint: 'sky' },
  { picture: 'ticket', tint: 'sky' },
];

/** For a range without a session. */
export const encouragements: Record<Range, string> = {
  Semaine: 'Garde le rythme\u00a0! Prêt à réaliser ton premier entraînement de la semaine\u00a0?',
  Mois: "Tu n'as pas encore réalisé de série ce mois-ci. C'est le moment de reprendre l'entraînement, les progrès seront immanquables\u00a0! Go, go, go\u00a0!",
  Tout: "Le talent, c'est bien. Mais même les plus grands champions ne gagnent pas tout sans s'entraîner. Alors au travail\u00a0!",
};
