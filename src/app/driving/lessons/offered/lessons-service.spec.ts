/*
 * Checks the period for which lessons are offered for rating, and how the service treats a status
 * that it doesn't know. The second test runs the real service on a stubbed `get` that gives every
 * request the same two lessons.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AccountRecords } from '../../../core/records/account-record';
import { recordsTestBed } from '../../../core/records/testing';
import { success } from '../../../core/result';
import { LessonsService, ratingWindow } from './lessons-service';

// February has no 31st, so the start falls on the 28th. It stays 10:00 in Paris on both days,
// which is 09:00 UTC in winter and 08:00 in summer.
test('lessons can be rated for three months of the Paris calendar', () => {
  expect(ratingWindow(Date.parse('2026-05-31T10:00:00+02:00'))).toBe(
    '&ends_at_ge=2026-02-28T09:00:00.000Z&ends_at_le=2026-05-31T08:00:00.000Z',
  );
});

test('a lesson whose status is new is kept, and reported once', async () => {
  const handleError = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: ErrorHandler, useValue: { handleError } }],
  });
  const lesson = (id: string) => ({ id, type: 'lesson', attributes: { status: 'of tomorrow' } });
  recordsTestBed({ get: async <T>() => success({ data: [lesson('1'), lesson('2')] } as T) });
  TestBed.inject(AccountRecords).follow('12');
  const service = TestBed.inject(LessonsService);
  await service.lessonsRecord.reload();
  await service.confirmedLessonsRecord.reload();
  expect(service.lessons).toHaveLength(2);
  // Two lists with two such lessons each, but one report: the service remembers the status across
  // its lists.
  expect(handleError.mock.calls).toEqual([[new Error('Lesson status "of tomorrow" is not known')]]);
});
