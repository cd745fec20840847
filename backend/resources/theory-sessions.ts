import { type Stored, table } from '../server/store.ts';

/** What a student answered to one question. */
export interface TheoryAnswer extends Stored {
  question_id: string;
  /** Letters, in lower case. */
  answer: string[];
  state: 'right' | 'false';
  updated_at: string;
}

/** A series as a student has played it. */
export interface TheorySession extends Stored {
  serie_id: string;
  type: 'Zaz::TrainingSession' | 'Zaz::ExamSession' | 'Zaz::ErrorSession';
  state: 'pending' | 'right' | 'wrong';
  last_answered_at: string | null;
  answers: TheoryAnswer[];
}

export const theorySessions = table<TheorySession>('theory_sessions');
