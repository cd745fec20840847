import { MINUTE } from '../../../core/util/durations';
import { type DrivingLesson, endOf, type LessonStatus, startOf } from './driving-lesson';
import { freeUntil, isFree } from './free-cancellation';
import { fullAddress, NOT_GIVEN, teacherName, teacherPicture } from './lesson-display';

const LATENESS = 15 * MINUTE;
const ABSENCE_WINDOW = 7 * 24 * 60 * MINUTE;

/** 0: a state that lists leave out. 6, waiting for a credit, is the exam's to say. */
export type StatusCode = 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7;

/** What cancelling costs: `waitingForConfirm` or `moreThan48h` make it free. */
export interface Cancellation {
  /** No instructor has accepted yet. */
  waitingForConfirm: boolean;
  /** The limit lies ahead. */
  moreThan48h: boolean;
  due: boolean;
  cancelDateLimite: number;
}

const CODES: Partial<Record<LessonStatus, StatusCode>> = {
  confirmed: 2,
  'cancelled by student not due': 3,
  'cancelled by student after deadline': 4,
  'awaiting confirmation': 5,
  'no proposals': 7,
};
const FOR_THE_STUDENT: readonly LessonStatus[] = ['awaiting student confirmation', 'no proposals'];
const OPEN: readonly LessonStatus[] = [...FOR_THE_STUDENT, 'awaiting confirmation', 'confirmed'];

export type LessonView = ReturnType<typeof lessonView>;

/** A lesson as screens show it at this moment. */
export function lessonView(lesson: DrivingLesson, now: number) {
  const { id, status, credits, teacher, driving_exam_id } = lesson;
  const [start, end] = [startOf(lesson), endOf(lesson)];
  const [started, ended] = [now > start, now > end];
  const location = lesson.departure_point?.name || NOT_GIVEN;
  const statusCode: StatusCode = status === 'confirmed' && ended ? 1 : (CODES[status] ?? 0);
  return {
    lesson,
    id,
    status,
    statusCode,
    credits,
    start,
    end,
    started,
    ended,
    /** Cancelled or refused, by whomever. */
    calledOff: !OPEN.includes(status),
    waitingConfirm: FOR_THE_STUDENT.includes(status) && now < start,
    examId: driving_exam_id ? String(driving_exam_id) : null,
    automatic: Boolean(lesson.automatic),
    cancellation: cancellation(lesson, now),
    teacherNotFoundType: absence(lesson, now),
    teacherName: teacherName(teacher),
    teacherFirstName: teacher?.first_name || NOT_GIVEN,
    teacherPhone: teacher?.phone || null,
    teacherPicture: teacherPicture(teacher),
    carBrand: teacher?.teacher_info?.car_brand || NOT_GIVEN,
    carModel: teacher?.teacher_info?.car_model || NOT_GIVEN,
    carImmat: teacher?.teacher_info?.car_immat || NOT_GIVEN,
    location,
    fullDepartureLocation: fullAddress(lesson.departure_point) ?? location,
    fullArrivalLocation: fullAddress(lesson.arrival_point) ?? location,
  };
}

/** Null for a lesson that can't be cancelled. */
export function cancellation(lesson: DrivingLesson, now: number): Cancellation | null {
  const start = startOf(lesson);
  if (!OPEN.includes(lesson.status) || !(now < start)) return null;
  const waitingForConfirm = lesson.status === 'awaiting confirmation';
  const moreThan48h = isFree(start, now);
  const due = !waitingForConfirm && !moreThan48h;
  return { waitingForConfirm, moreThan48h, due, cancelDateLimite: freeUntil(start) };
}

/** An instructor who is "late" can be looked for, an "absent" one reported. */
function absence(lesson: DrivingLesson, now: number): 'late' | 'absent' | null {
  const since = now - startOf(lesson);
  if (lesson.teacher_reported_absent || !(since > 0 && since <= ABSENCE_WINDOW)) return null;
  return since < LATENESS ? 'late' : 'absent';
}
