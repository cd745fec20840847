/*
 * Checks how `fetchDrivingExamenById` reads the server's answers and when it reports a failure.
 * `fetched` answers each `get` with a given result and returns the reports next to the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../../core/errors/service-error';
import { recordsTestBed } from '../../../core/records/testing';
import { failure, type Result, success } from '../../../core/result';
import { ExamenConduiteService } from './examen-conduite-service';

const exam = { id: '55', type: 'driving_exam', attributes: { status: 'confirmed' } };

async function fetched(answer: Result<unknown>) {
  const { reports } = recordsTestBed({ get: async () => answer as Result<never> });
  return { reports, got: await TestBed.inject(ExamenConduiteService).fetchDrivingExamenById(55) };
}

// An exam is accepted inside `data` or bare. Whatever has no `attributes` is read as null, which
// is still a success.
test.each([
  [{ data: exam }, exam],
  [exam, exam],
  [{ data: null }, null],
  [{}, null],
  [null, null],
])('%j is an answer, and no failure is reported', async (answer, read) => {
  expect(await fetched(success(answer))).toEqual({ reports: [], got: success(read) });
});

test('an exam that did not come is reported, and is not "no exam"', async () => {
  // `got.ok` must be false here: a success holding null would tell the caller that there is no
  // exam.
  const { reports, got } = await fetched(failure(new ServiceError('E301', 'failed', null, 500)));
  expect(got.ok).toBe(false);
  expect(reports).toMatchObject([{ errorCode: 'ecsfdebi', criticity: 40 }]);
});
