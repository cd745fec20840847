import { isSameDay } from 'date-fns';

export interface MarkedLesson {
  starts_at: string | number | Date;
  status: string;
  /** Null for a driving lesson. */
  driving_exam_id?: number | string | null;
}

type Mark = 'waiting' | 'confirmed' | 'cancelled';

/** By the server's status: how the day is marked, and what its tooltip says. */
const statuses: Record<string, [Mark, string]> = {
  'awaiting confirmation': ['waiting', 'En attente de confirmation'],
  'awaiting student confirmation': ['waiting', 'En attente de confirmation'],
  confirmed: ['confirmed', 'Leçon confirmée'],
  'cancelled by student': ['cancelled', "Leçon annulée par l'élève"],
  'cancelled by student not due': ['cancelled', "Leçon annulée par l'élève avant la date limite"],
  'cancelled by student after deadline': [
    'cancelled',
    "Leçon annulée par l'élève après la date limite",
  ],
  'cancelled by teacher': ['cancelled', "Leçon annulée par l'enseignant"],
  'cancelled by admin after deadline': [
    'cancelled',
    "Leçon annulée par l'administrateur après la date limite",
  ],
  'cancelled by admin not due': [
    'cancelled',
    "Leçon annulée par l'administrateur avant la date limite",
  ],
  declined: ['cancelled', "Leçon refusée par l'enseignant"],
  'declined by student': ['cancelled', "Leçon refusée par l'élève"],
};

/** What a status is called; nothing for one that calendars leave out. */
export const statusText = (status: string): string => statuses[status]?.[1] ?? '';

/** The class that a lesson gives its day, such as "pastConfirmedExam". */
export function lessonMark(lesson: MarkedLesson, now: Date | number): string | null {
  const mark = statuses[lesson.status]?.[0];
  if (!mark) return null;
  const name = mark + (lesson.driving_exam_id ? 'Exam' : 'Lesson');
  const past = new Date(lesson.starts_at) < new Date(now);
  return past ? `past${name.charAt(0).toUpperCase()}${name.slice(1)}` : name;
}

/** The classes and the tooltip that a day gets from its lessons; the last lesson's text counts. */
export function dayMarks(
  day: Date,
  lessons: readonly MarkedLesson[],
  now: Date,
): { classes: string[]; text: string } {
  const classes = new Set<string>();
  let text = '';
  for (const lesson of lessons) {
    const mark = isSameDay(new Date(lesson.starts_at), day) && lessonMark(lesson, now);
    if (!mark) continue;
    classes.add(mark);
    text = statusText(lesson.status);
  }
  return { classes: [...classes], text };
}
