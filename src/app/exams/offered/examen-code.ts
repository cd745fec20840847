import { subDays } from 'date-fns';
import { BaseModel } from '../../core/records/base-model';

/** One theory test of the student. */
export class ExamenCode extends BaseModel {
  declare readonly id: string;
  /** "code_exam"; records of other kinds count for nothing. */
  declare readonly type: string;
  declare readonly date: string;
  declare readonly result?: 'success' | 'failed' | null;
  declare readonly cancelled_at?: string | null;
}

/** How far the student is with the theory test. */
export interface TheoryStanding {
  /** "coming": the server has not answered yet, and the rest is what the device has kept. */
  state: 'coming' | 'known' | 'failed';
  hasResult: boolean;
  hasPassed: boolean;
  /** Booked, or taken and not marked yet. */
  isBooked: boolean;
  /** The day of that test is over, and its summons of no more use. */
  awaitsResult: boolean;
}

/** An instant in milliseconds, from a date of the server's. */
type ReadDate = (date: string) => number;

const stands = (test: ExamenCode) => test.type === 'code_exam' && !!test.date && !test.cancelled_at;

/** They come within two days. */
const RESULT_DAYS = 7;

/**
 * The test that is booked, or was taken and not marked yet: nobody needs another one until then. Who
 * missed it never gets a result.
 */
export function openTest(tests: readonly ExamenCode[], now: Date, read: ReadDate) {
  const [last] = tests.filter(stands).sort((a, b) => read(b.date) - read(a.date));
  const isAwaited = last && !last.result && read(last.date) > subDays(now, RESULT_DAYS).getTime();
  return isAwaited ? last : null;
}

export function hasResult(test: ExamenCode, now: number, read: ReadDate): boolean {
  const isMarked = test.result === 'success' || test.result === 'failed';
  return stands(test) && isMarked && read(test.date) < now;
}
