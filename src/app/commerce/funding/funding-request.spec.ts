/*
 * Drives FundingRequest with scripted answers under fake timers, and checks both the state it ends
 * in and the moments at which it read. Times are milliseconds since requestWith was called.
 */
import { ServiceError } from '../../core/errors/service-error';
import { failure, success } from '../../core/result';
import { FundingRequest } from './funding-request';

const FORM = 'typeform to complete';

/** A status, an HTTP failure or no record; the last answer is given from then on. */
function requestWith(answers: (string | number | null)[]) {
  const began = Date.now();
  const readings: number[] = [];
  const read = async () => {
    // The length still counts the earlier readings, so the push must come after. With two answers
    // the third reading takes index min(2, 1) = 1.
    const answer = answers[Math.min(readings.length, answers.length - 1)];
    readings.push(Date.now() - began);
    if (typeof answer === 'number') return failure(new ServiceError('E301', '', null, answer));
    return success(answer ? ({ status: answer } as never) : null);
  };
  return { request: new FundingRequest(read, (time, work) => setTimeout(work, time)), readings };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// A 404 speaks against the id and ends the series at once; the other failures use up all three
// readings. "constructor" is an inherited key of every plain object, which Object.hasOwn does not
// accept as a status.
it.each([
  [[404], 'secureId', [0]],
  [[500], 'empty', [0, 2000, 4000]],
  [[0], 'empty', [0, 2000, 4000]],
  [[null], 'empty', [0, 2000, 4000]],
  [['constructor'], 'empty', [0, 2000, 4000]],
  [[null, 500, FORM], null, [0, 2000, 4000]],
])('starts on %j with the error %s', async (answers, error, times) => {
  const { request, readings } = requestWith(answers);
  await request.start();
  await vi.runAllTimersAsync();
  expect([request.error(), readings]).toEqual([error, times]);
});

it.each([
  [['not eligible'], 3, false, [2000]],
  [[FORM, FORM, 'contract to sign'], 2, false, [2000, 4000, 6000]],
  [[FORM], 1, true, [2000, 4000, 6000]],
])('reads %j after a form that was sent twice', async (answers, step, stalled, times) => {
  const { request, readings } = requestWith([FORM, ...answers]);
  await request.start();
  request.sent();
  // This raises the series number, so the check that the first call scheduled returns before it
  // reads: one reading at 2000, not two.
  request.sent();
  await vi.runAllTimersAsync();
  expect([request.activeStep(), request.stalled()]).toEqual([step, stalled]);
  expect(readings.slice(1)).toEqual(times);
});

// After a return, an unchanged or failing answer leaves step, error and stalled as they were,
// unlike after a sent form.
it.each([
  [['contract to sign'], 2, [0, 2000, 4000]],
  [['contract to sign', 'validated'], 3, [0, 2000]],
  [[500], 2, [0, 2000, 4000]],
])('reads %j at a return from the contract', async (answers, step, times) => {
  const { request, readings } = requestWith(['contract to sign', ...answers]);
  await request.start();
  request.cameBack();
  // Ignored, because the first call has already set checking.
  request.cameBack();
  await vi.runAllTimersAsync();
  expect(readings.slice(1)).toEqual(times);
  expect([request.activeStep(), request.stalled(), request.error()]).toEqual([step, false, null]);

  request.cameBack();
  await vi.runAllTimersAsync();
  // Still at step 2, another return reads three more times: 1 + 3 × 2 = 7. At step 3 there is no
  // contract left to wait for, so the count stays 1 + 2 = 3.
  expect(readings).toHaveLength(1 + times.length * (step === 2 ? 2 : 1));
});
