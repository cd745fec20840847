/*
 * Describes a driving lesson in the shape in which it is sent, and declares the table that holds
 * such rows. The teacher and both places are nested as whole objects, so a reader of a lesson
 * needs no second lookup.
 */
import { type Stored, table } from '../server/store.ts';

/**
 * These are literal values, spaces included. A cancellation's value tells both who cancelled and,
 * for students and admins, on which side of the deadline.
 */
export type LessonStatus =
  | 'awaiting confirmation'
  | 'awaiting student confirmation'
  | 'no proposals'
  | 'confirmed'
  | 'cancelled by student not due'
  | 'cancelled by student after deadline'
  | 'cancelled by teacher'
  | 'cancelled by admin after deadline'
  | 'cancelled by admin not due'
  | 'declined'
  | 'declined by student';

export interface Place {
  name: string;
  line_1: string;
  zipcode: string;
  city: string;
  latitude: number;
  longitude: number;
}

export interface LessonTeacher {
  first_name: string;
  last_name: string;
  gender: 'f' | 'm';
  phone: string;
  picture: { thumb: string };
  teacher_info: { car_immat: string; car_brand: string; car_model: string };
}

/** A driving lesson, as it is sent. */
export interface Lesson extends Stored {
  type: 'lesson';
  attributes: {
    created_at: string;
    starts_at: string;
    ends_at: string;
    cancelled_at: string | null;
    declined_at: string | null;
    confirmed_at: string | null;
    status: LessonStatus;
    amount: number;
    credits: number;
    /** In seconds. */
    duration: number;
    driving_exam_id: string | null;
    automatic: boolean;
    teacher_reported_absent: boolean;
    teacher: LessonTeacher;
    departure_point: Place;
    arrival_point: Place;
  };
}

export const lessons = table<Lesson>('lessons');
