/*
 * Gives the shape of a lesson with its instructor and places, and small helpers that read its
 * times as milliseconds and add up credits.
 */
import { BaseModel } from '../../../core/records/base-model';
import type { LessonStatus } from './lesson-status';

type Text = string | null;

/**
 * Every field may be absent or null, so whoever shows a name or a car needs a fallback for each
 * part.
 */
export interface LessonTeacher {
  first_name?: Text;
  last_name?: Text;
  gender?: Text;
  phone?: Text;
  picture?: { thumb?: Text } | null;
  teacher_info?: { car_immat?: Text; car_brand?: Text; car_model?: Text } | null;
}

export interface LessonPlace {
  name?: Text;
  line_1?: Text;
  zipcode?: Text;
  city?: Text;
  latitude?: number | null;
  longitude?: number | null;
}

/** A lesson, or the drive with the instructor to the driving exam. */
export class DrivingLesson extends BaseModel {
  /**
   * `declare` only states the type and creates no field. A plain field could be set to undefined
   * after the base constructor has run, and wipe a value assigned there.
   */
  declare readonly id: string;
  declare readonly type: string;
  declare readonly created_at: string;
  declare readonly starts_at: string;
  declare readonly ends_at: string;
  declare readonly cancelled_at: string | null;
  declare readonly declined_at: string | null;
  declare readonly confirmed_at: string | null;
  declare readonly status: LessonStatus;
  declare readonly amount: number;
  /** One an hour. */
  declare readonly credits: number;
  /** In seconds. */
  declare readonly duration: number;
  /** Set for an exam accompaniment. */
  declare readonly driving_exam_id?: string | number | null;
  declare readonly teacher?: LessonTeacher | null;
  declare readonly departure_point?: LessonPlace | null;
  declare readonly arrival_point?: LessonPlace | null;
  declare readonly automatic: boolean;
  declare readonly teacher_reported_absent: boolean;
}

/**
 * An unreadable date gives NaN, and less-than or greater-than comparisons with NaN are false, so
 * such a lesson counts neither as past nor as to come.
 */
export const startOf = (lesson: DrivingLesson): number => Date.parse(lesson.starts_at);
export const endOf = (lesson: DrivingLesson): number => Date.parse(lesson.ends_at);

/**
 * `Number` keeps a credit that comes as text from being glued on, and what can't be read counts as
 * 0: 1, "2" and null make 3. An empty list gives 0.
 */
export const creditsOf = (lessons: readonly { credits: number }[]): number =>
  lessons.reduce((sum, { credits }) => sum + (Number(credits) || 0), 0);
