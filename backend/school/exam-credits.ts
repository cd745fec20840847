/*
 * Moves freshly available hours into an exam reservation that waits for them, then confirms
 * lessons whose driving exam lacked credits. The reservation comes first: its share is saved as
 * blocked before changeStatus reads the same stock to charge a lesson.
 */
import { creditStocks, stockOf } from './credits.ts';
import { changeStatus } from './lesson-life.ts';
import { drivingExams, examReservations } from '../resources/exams.ts';
import { lessons } from '../resources/lessons.ts';
import type { School } from './school.ts';

/** The request for a place at the driving exam that waits for credits, if there is one. */
export const unpaidReservation = (school: School, account: string) =>
  school
    .list(examReservations, account)
    .all()
    .find(({ attributes }) => attributes.status === 'en attente de crédits');

/** Hours were bought: what waited for them goes on. */
export function creditExams(school: School, account: string): void {
  const reservation = unpaidReservation(school, account);
  if (reservation) {
    const { attributes } = reservation;
    const kind = attributes.automatic ? 'automatic_driving' : 'manual_driving';
    const stock = stockOf(school, account, kind);
    // Takes no more than is there or still owed, and counts a negative balance as zero. With 1
    // available and 2 owed, 1 moves to blocked, 1 stays owed and the reservation keeps waiting.
    const taken = Math.min(Math.max(stock.available, 0), attributes.credits);
    stock.available -= taken;
    stock.blocked += taken;
    attributes.credits -= taken;
    if (!attributes.credits) attributes.status = 'examen à planifier';
    school.list(creditStocks, account).save(stock);
    school.list(examReservations, account).save(reservation);
  }

  for (const lesson of school.list(lessons, account).all()) {
    const exam = school.list(drivingExams, account).get(lesson.attributes.driving_exam_id ?? '');
    // Also skips a lesson whose exam isn't found, as undefined differs from the status.
    if (exam?.attributes.status !== 'awaiting user credit') continue;
    exam.attributes.status = 'confirmed';
    school.list(drivingExams, account).save(exam);
    // Setting the status directly would neither charge a lesson that was unpaid nor drop its
    // planned turn.
    changeStatus(school, account, lesson, 'confirmed');
  }
}
