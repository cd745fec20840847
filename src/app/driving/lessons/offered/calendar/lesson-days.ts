import { ucfirst } from '../../../../core/util/utils';
import { type DrivingLesson, type LessonTeacher, startOf } from '../driving-lesson';
import { stateOf } from '../lesson-status';

/** Of a day with several marks, the last of these shows. */
const MARKS = [
  'waitingLesson',
  'cancelledLesson',
  'confirmedLesson',
  'pastWaitingLesson',
  'pastCancelledLesson',
  'pastConfirmedLesson',
  'waitingExam',
  'cancelledExam',
  'confirmedExam',
  'pastWaitingExam',
  'pastCancelledExam',
  'pastConfirmedExam',
];

/** What a day with lessons shows, and tells when it is tapped. */
export interface LessonDay {
  /** The colour of the day, and that of `text`. */
  mark: string;
  textMark: string;
  /** The last of the day. */
  lesson: DrivingLesson;
  text: string;
  teacher: string;
  location: string;
  showBtn: boolean;
}

/** From the lessons of one day; null when none has a state that calendars show. */
export function lessonDay(lessons: readonly DrivingLesson[], now: number): LessonDay | null {
  const marks = lessons.flatMap((lesson) => lessonMark(lesson, now) ?? []);
  const told = lessons.findLast(({ status }) => stateOf(status).mark);
  if (!told) return null;
  const lesson = lessons.at(-1)!;
  const { line_1, zipcode, city } = lesson.departure_point ?? {};
  return {
    mark: MARKS.findLast((mark) => marks.includes(mark))!,
    textMark: marks[0]!,
    lesson,
    text: stateText(told, now),
    teacher: teacherLine(lesson.teacher),
    location: [line_1, zipcode, city].filter(Boolean).join(' '),
    showBtn: stateOf(told.status).mark !== 'waiting',
  };
}

/** The class of a lesson's day, such as "pastConfirmedExam". */
export function lessonMark(lesson: DrivingLesson, now: number): string | null {
  const { mark } = stateOf(lesson.status);
  if (!mark) return null;
  const name = mark + (lesson.driving_exam_id ? 'Exam' : 'Lesson');
  return startOf(lesson) < now ? `past${ucfirst(name)}` : name;
}

function stateText(lesson: DrivingLesson, now: number): string {
  if (lesson.status !== 'confirmed') return stateOf(lesson.status).text;
  const toCome = startOf(lesson) > now;
  if (lesson.driving_exam_id) return toCome ? 'Examen confirmé' : 'Examen réalisé';
  return toCome ? 'Leçon confirmée' : 'Leçon réalisée';
}

function teacherLine(teacher: LessonTeacher | null | undefined): string {
  const { first_name, last_name, gender } = teacher ?? {};
  if (!last_name) return '';
  if (first_name) return `${first_name} ${last_name.charAt(0).toUpperCase()}.`;
  return gender ? `${gender === 'f' ? 'Mme' : 'M.'} ${last_name}` : '';
}
