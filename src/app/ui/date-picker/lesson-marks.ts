import { isSameDay } from 'date-fns';

export interface MarkedLesson {
  starts_at: string | number | Date;
  status: string;
  /** Null for a driving lesson. */
  driving_exam_id: number | string | null;
}

type Mark = 'waiting' | 'confirmed' | 'cancelled';

/** By the server's status: how the day is marked, and what its tooltip says. */
const statuses: Record<string, [Mark, string]> = {
  'awaiting confirmation': ['waiting', 'En attente de confirmation'],
  'awaiting student confirmation': ['waiting', 'En attente de confirmation'],
  confirmed: ['confirmed', 'Leçon confirmée'],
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

/** The classes and the tooltip that a day gets from its lessons; the last lesson's text counts. */
export function dayMarks(
  day: Date,
  lessons: readonly MarkedLesson[],
  now: Date,
): { classes: string[]; text: string } {
  const classes = new Set<string>();
  let text = '';
  for (const { starts_at, status, driving_exam_id } of lessons) {
    const known = statuses[status];
    const start = new Date(starts_at);
    if (!known || !isSameDay(start, day)) continue;
    const [mark, words] = known;
    const name = mark + (driving_exam_id === null ? 'Lesson' : 'Exam');
    classes.add(start < now ? `past${name.charAt(0).toUpperCase()}${name.slice(1)}` : name);
    text = words;
  }
  return { classes: [...classes], text };
}
