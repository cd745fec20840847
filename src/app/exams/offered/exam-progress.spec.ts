/*
 * Checks that what `ExamProgress` holds belongs to one student: after a change to another student
 * whose requests fail, it shows no state and no exam. The two fetching services are mocks that
 * answer well for the first load and fail for the second.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../core/errors/service-error';
import { recordsTestBed } from '../../core/records/testing';
import { failure, success } from '../../core/result';
import { ExamReservationService } from '../../core/student/exam-reservation-service';
import { SessionService } from '../../core/student/session-service';
import { StudentStore } from '../../core/student/student-store';
import { provideStudent } from '../../core/student/testing';
import { Clock } from '../../core/util/clock';
import { ExamenConduiteService } from '../../driving/lessons/offered/examen-conduite-service';
import { LessonsService } from '../../driving/lessons/offered/lessons-service';
import { lessonIn, NOW } from '../../driving/lessons/offered/testing';
import { ExamProgress } from './exam-progress';
import { ExamState } from './exam-state';

test('the exam of one student is not shown to the next, whose own does not come', async () => {
  const { starts_at } = lessonIn(72);
  const fetchDrivingExamenById = vi.fn(async (): Promise<unknown> =>
    success({ attributes: { status: 'confirmed', starts_at } }),
  );
  const fetchStudentExamReservation = vi.fn(async (): Promise<unknown> =>
    success({ attributes: { status: 'examen réservé' } }),
  );
  // The lesson must name an exam: without `driving_exam_id` no exam is fetched, and the state
  // after the first load would be `none`.
  const lessons = success([lessonIn(72, { driving_exam_id: 7 })]);
  // With `error` giving null, `#loadExam` doesn't reload the list. `load` would reload it only for
  // a booked reservation without an exam, which doesn't occur here, so the mock can do without
  // `reload`.
  const lessonsRecord = { error: () => null, whenLoaded: async () => lessons };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '105', examReservation: '3', eligibleForRDVP: true }),
      provide(SessionService, {}),
      provide(LessonsService, { lessonsRecord }),
      provide(ExamenConduiteService, { fetchDrivingExamenById }),
      provide(ExamReservationService, { fetchStudentExamReservation }),
      provide(Clock, { now: signal(new Date(NOW)) }),
    ],
  });
  recordsTestBed({});
  const progress = TestBed.inject(ExamProgress);
  await progress.load();
  expect(progress.state()).toBe(ExamState.confirmed);

  await TestBed.inject(StudentStore).change({ remoteId: '106' });
  // Both requests fail from here on, so no new answer replaces what the first load left; the old
  // exam would still show if it weren't held per student.
  for (const answer of [fetchDrivingExamenById, fetchStudentExamReservation])
    answer.mockResolvedValue(failure(new ServiceError('E301', 'Down')));
  await progress.load();
  expect([progress.state(), progress.exam()]).toEqual([ExamState.none, null]);
});
