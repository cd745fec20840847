import { AWAITS_CREDIT } from '../offered/lesson-status';
import type { LessonView } from '../offered/lesson-view';

export interface Filters {
  waiting: boolean;
  confirmed: boolean;
  past: boolean;
  canceled: boolean;
}

export const FIRST_FILTERS: Filters = {
  waiting: true,
  confirmed: true,
  past: false,
  canceled: false,
};
export const BY_PAGE = 25;

/** Proposals are taken whatever the filters. */
export function isTaken(view: LessonView, filters: Filters): boolean {
  const { started, ended } = view;
  const { filter } = view.state;
  if (filter === 'canceled') return filters.canceled;
  return (
    view.waitingConfirm ||
    (filters.waiting && filter === 'waiting' && !started) ||
    (filters.confirmed && filter === 'confirmed' && !ended) ||
    (filters.past && started)
  );
}

/** Proposals from the latest on, the others from the earliest; equal starts keep their order. */
export function lessonLists(
  taken: readonly LessonView[],
  awaitsCredit: (examId: string) => boolean,
): { waitingConfirmLessons: LessonView[]; filteredLessons: LessonView[] } {
  const views = taken.map((view): LessonView =>
    view.examId && awaitsCredit(view.examId) ? { ...view, state: AWAITS_CREDIT } : view,
  );
  return {
    waitingConfirmLessons: views
      .filter(({ waitingConfirm, state }) => waitingConfirm && state.stage !== 'sought')
      .sort((a, b) => b.start - a.start),
    filteredLessons: views
      .filter(({ waitingConfirm, state }) => !waitingConfirm && state.filter)
      .sort((a, b) => a.start - b.start),
  };
}

/** At most five: the first, the last, and three around the present one. */
export function pageNumbers(current: number, count: number): number[] {
  const middle = Math.max(3, Math.min(current, count - 2));
  return Array.from({ length: count }, (_, i) => i + 1).filter(
    (n) => n === 1 || n === count || Math.abs(n - middle) <= 1,
  );
}
