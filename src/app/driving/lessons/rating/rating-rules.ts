import { type DrivingLesson, endOf } from '../offered/driving-lesson';

export const REASONS = [
  "Pédagogie de l'enseignant",
  'Conseils',
  "Attitude de l'enseignant",
  'Ponctualité',
  'Professionnalisme',
  'Propreté du véhicule',
];

/** The latest end; among equal ones the last of the list. */
export function nextToRate(lessons: readonly DrivingLesson[]): DrivingLesson | undefined {
  return [...lessons].sort((a, b) => endOf(a) - endOf(b)).at(-1);
}

/** A poor note has to be explained. */
export const needsComment = (note: number | null, comment: string): boolean =>
  note !== null && note < 4 && comment.length < 10;
