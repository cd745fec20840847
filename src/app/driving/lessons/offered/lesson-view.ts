/*
 * Turns a lesson and a moment into the flat set of values that screens show. Nothing is stored and
 * the clock is not read here: the caller passes `now`, so a view grows old and has to be built
 * again as time passes. `lessonView` picks the state, then hands the same lesson and moment to
 * `cancellation` and `absence`, which look up the stage for themselves.
 */
import { DAY, MINUTE } from '../../../core/util/durations';
import { LATE_MINUTES, REPORT_DAYS } from './absence-window';
import { type DrivingLesson, endOf, startOf } from './driving-lesson';
import { freeUntil, isFree } from './free-cancellation';
import { fullAddress, NOT_GIVEN, teacherName, teacherPicture } from './lesson-display';
import { MISSED, stateOf } from './lesson-status';

/** What cancelling costs: `waitingForConfirm` or `moreThan48h` make it free. */
export interface Cancellation {
  /** No instructor has accepted yet. */
  waitingForConfirm: boolean;
  /** The limit lies ahead. */
  moreThan48h: boolean;
  /**
   * True when neither of the two above holds.
   */
  due: boolean;
  /**
   * Filled in even when the limit has passed or nothing would be charged.
   */
  cancelDateLimite: number;
}

/**
 * Inferred, so a value added to the returned object is in the type at once.
 */
export type LessonView = ReturnType<typeof lessonView>;

/** A lesson as screens show it at this moment. */
export function lessonView(lesson: DrivingLesson, now: number) {
  const { id, status, credits, teacher, driving_exam_id } = lesson;
  const [start, end] = [startOf(lesson), endOf(lesson)];
  // Both are strict: at the very moment of the start `started` is still false, although the lesson
  // can no longer be cancelled.
  const [started, ended] = [now > start, now > end];
  // `||` rather than `??`, so an empty name gives the placeholder too. It also stands in for
  // either address when that one is incomplete.
  const location = lesson.departure_point?.name || NOT_GIVEN;
  // Only a confirmed lesson can be missed; with any other status the report leaves the state as it
  // is. `MISSED` goes before the look of a finished lesson, whatever the time.
  const isMissed = status === 'confirmed' && lesson.teacher_reported_absent;
  const state = isMissed ? MISSED : stateOf(status, ended);
  return {
    lesson,
    id,
    status,
    state,
    isMissed,
    credits,
    start,
    end,
    started,
    ended,
    calledOff: state.stage === 'off',
    waitingConfirm: ['proposed', 'sought'].includes(state.stage) && now < start,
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
  const { stage } = stateOf(lesson.status);
  // Asked as "not before the start", so a start that is not a number gives null as well. A status
  // that is not known has the stage "booked" and passes like a confirmed one.
  if (stage === 'off' || !(now < start)) return null;
  const waitingForConfirm = stage === 'asked';
  const moreThan48h = isFree(start, now);
  // One hour ahead, a confirmed lesson is due, while one still "awaiting confirmation" is not.
  const due = !waitingForConfirm && !moreThan48h;
  return { waitingForConfirm, moreThan48h, due, cancelDateLimite: freeUntil(start) };
}

/** An instructor who is "late" can be looked for, an "absent" one reported. */
function absence(lesson: DrivingLesson, now: number): 'late' | 'absent' | null {
  if (lesson.teacher_reported_absent || stateOf(lesson.status).stage === 'off') return null;
  const since = now - startOf(lesson);
  // The start itself is not late yet, and the last millisecond of the reporting period still
  // counts. Past this line `since` is positive, so the next one needs to tell only two cases
  // apart.
  if (!(since > 0 && since <= REPORT_DAYS * DAY)) return null;
  return since < LATE_MINUTES * MINUTE ? 'late' : 'absent';
}
