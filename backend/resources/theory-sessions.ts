import { type Stored, table } from '../store.ts';

/** A series as a student has played it. */
export interface TheorySession extends Stored {
  serie_id: string;
  type: 'Zaz::TrainingSession' | 'Zaz::ExamSession' | 'Zaz::ErrorSession';
  state: 'pending' | 'right' | 'wrong';
  last_answered_at: string;
  answers_count: number;
  stats: { right: number; false: number };
}

export const theorySessions = table<TheorySession>('theory_sessions');
