/*
 * Pins down the order of the rules in `examState` and the choices made by `examLesson` and
 * `queueOf`. The table pairs a reservation status with an exam, and several rows hold two clues
 * that point to different states, to show which one wins. Times are relative to a fixed `NOW`, so
 * the results don't depend on the real clock.
 */
import type { ExamReservation } from '../../core/student/exam-reservation-service';
import { DrivingLesson } from '../../driving/lessons/offered/driving-lesson';
import type { DrivingExam } from '../../driving/lessons/offered/driving-exam';
import { examLesson, examState, queueOf } from './exam-state';

const NOW = Date.parse('2026-03-05T12:00:00Z');
const reservationOf = (attributes: object) => ({ attributes }) as ExamReservation;
/**
 * `days` counts from `NOW`: -9 is nine days ago, and null gives an exam without a start.
 */
const exam = (status: string | null, days: number | null, result?: string): DrivingExam => ({
  id: '1',
  type: 'driving_exam',
  attributes: {
    status,
    result,
    starts_at: days === null ? null : new Date(NOW + days * 86_400_000).toISOString(),
  },
});

describe('the state of the driving exam', () => {
  // The last column is a value of `ExamState`. For "examen à planifier" with an exam failed nine
  // days ago it is 3, because the reservation is read before the result.
  it.each<[string | null, DrivingExam | null, number]>([
    [null, null, 0],
    ['en attente de crédits', exam('verified', 1), 1],
    ['prise sous mandat à faire', exam('awaiting user credit', 1), 1],
    ['prise sous mandat à faire', null, 2],
    ['examen à planifier', exam('still awaiting documents', 1), 2],
    ['examen à planifier', exam('finished', -9, 'failed'), 3],
    ["en recherche d'enseignant remplaçant", null, 4],
    ['en recherche d’enseignant remplaçant', exam('confirmed', 1), 4],
    ['examen réservé', exam('confirmed', 1), 5],
    ['demande annulée', exam('documents validated', 1), 5],
    [null, exam('verified', -7, 'failed'), 5],
    [null, exam('confirmed', -1, 'success'), 6],
    [null, exam('confirmed', -1), 7],
    [null, exam(null, -1, ''), 7],
    [null, exam('confirmed', -1, 'failed'), 0],
    [null, exam('cancelled by admin', -1, 'success'), 0],
    [null, exam('finished', 1), 0],
    [null, exam('confirmed', null), 0],
    ['examen réservé', null, 0],
  ])('%s with %j is %i', (status, exam, state) => {
    // A null status stands for no reservation at all. Each row must give the same state with and
    // without `strict`.
    const records = { reservation: status ? reservationOf({ status }) : null, exam };
    expect(examState(records, NOW)).toBe(state);
    expect(examState(records, NOW, { strict: true })).toBe(state);
  });

  it('takes a status that only reads like the search for a teacher unless it is strict', () => {
    // The capital E is what fails the strict comparison; the curly apostrophe is replaced before
    // it.
    const reservation = reservationOf({ status: 'En recherche d’enseignant remplaçant' });
    expect(examState({ reservation, exam: null }, NOW)).toBe(4);
    expect(examState({ reservation, exam: null }, NOW, { strict: true })).toBe(0);
  });

  it('reads the exam of the lesson created last, and of equals the first', () => {
    // In UTC the first three were created at 07:00, 09:00 and 09:00, so 2 and 3 tie and 2 wins by
    // coming first. Compared as text, 1 would win with its 12:00. The newest lesson has no exam
    // and is passed over.
    const lessons = [
      [1, '2026-01-01T12:00:00+05:00'],
      [2, '2026-01-01T09:00:00Z'],
      [3, '2026-01-01T10:00:00+01:00'],
      [null, '2026-02-01T00:00:00Z'],
    ].map(([driving_exam_id, created_at]) => new DrivingLesson({ driving_exam_id, created_at }));
    expect(examLesson(lessons)?.driving_exam_id).toBe(2);
    expect(examLesson(lessons.slice(3))).toBeNull();
  });

  it('finds the queue under either name, and none at position 0', () => {
    const queue = { position_in_queue: 3 };
    expect(queueOf(reservationOf({ queue_info: queue }))).toBe(queue);
    expect(queueOf(reservationOf({ queue_info: null, priority_order_info: queue }))).toBe(queue);
    expect(queueOf(reservationOf({ queue_info: { position_in_queue: 0 } }))).toBeNull();
  });
});
