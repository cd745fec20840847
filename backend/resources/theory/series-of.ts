import { BANK_DATE } from '../../bank/documents.ts';
import { bankSeries } from '../../bank/series.ts';
import type { School } from '../../school/school.ts';
import { type Stored, table } from '../../server/store.ts';
import { type TheorySession, theorySessions } from '../theory-sessions.ts';

export interface TheorySerie extends Stored {
  type: 'Discovery' | 'StaticSerie' | 'Thematic' | 'Error';
  position: number;
  scope: 'free' | 'registered';
  theme: string | null;
  updated_at: string;
  questions: string[];
}

/** Series drawn for a student from one theme. */
export const thematicSeries = table<TheorySerie>('thematic_series');

/** The questions last answered wrongly, the latest at the end; the id is the question's. */
export const mistakes = table<Stored>('mistakes');

/** The series of the student's own mistakes; its content differs from student to student. */
export const MISTAKES_SERIE = '9';

/** All that a student may play; what a guest sees when there is none. */
export function seriesOf(school: School, owner?: string): TheorySerie[] {
  const common = bankSeries.map((serie): TheorySerie => ({
    ...serie,
    theme: null,
    updated_at: BANK_DATE,
  }));
  if (owner === undefined) return common;
  const answered = playedBy(school, owner).map((session) => session.last_answered_at ?? BANK_DATE);
  const errors: TheorySerie = {
    id: MISTAKES_SERIE,
    type: 'Error',
    position: 0,
    scope: 'registered',
    theme: null,
    updated_at: answered.sort((a, b) => Date.parse(b) - Date.parse(a))[0] ?? BANK_DATE,
    questions: school
      .list(mistakes, owner)
      .all()
      .map(({ id }) => id),
  };
  return [...common, ...school.list(thematicSeries, owner).all(), errors];
}

export function serieOf(school: School, owner: string, id: string): TheorySerie | undefined {
  return seriesOf(school, owner).find((serie) => serie.id === id);
}

export function playedBy(school: School, owner: string): TheorySession[] {
  return school.list(theorySessions, owner).all();
}
