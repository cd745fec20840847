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

/** An instant in milliseconds, from a date of the server's. */
type ReadDate = (date: string) => number;

const stands = (test: ExamenCode) => test.type === 'code_exam' && !!test.date && !test.cancelled_at;

export function isBookedAhead(test: ExamenCode, now: number, read: ReadDate): boolean {
  return stands(test) && !test.result && read(test.date) >= now;
}

export function hasResult(test: ExamenCode, now: number, read: ReadDate): boolean {
  const isMarked = test.result === 'success' || test.result === 'failed';
  return stands(test) && isMarked && read(test.date) < now;
}
