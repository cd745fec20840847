import type { MeetingPoint } from '../../../core/meeting-points/meeting-point';
import type { HalfDay } from '../map/half-days';

/** As the server sent it, and expects it back. */
export type Id = number | string;

export const sameId = (a: Id | null | undefined, b: Id | null | undefined): boolean =>
  a !== null && a !== undefined && String(a) === String(b);

interface FreeDays {
  availabilities?: readonly HalfDay[] | null;
  /** The first free day, for who has no `availabilities`. */
  next_availability?: string | null;
}

export type AvailablePoint = Omit<MeetingPoint, 'gearbox_type'> & FreeDays;

export interface LocationTeacher extends FreeDays {
  /** The entry without one stands for any instructor of the meeting point. */
  id?: Id | null;
  picture_url?: string | null;
  gender?: string | null;
  first_name?: string | null;
  last_name?: string | null;
  rating?: number | null;
  nb_rating?: number | null;
  automatic_car?: boolean;
}

export interface TeacherReview {
  student_name: string;
  comment?: string | null;
  /** 1 to 5. */
  rate: number;
  posted_at: string;
}

export interface TeacherLocation {
  id: Id;
  name: string;
  zipcode: string;
  city: string;
}

export interface TeacherProfile {
  bookable?: boolean;
  is_active?: boolean;
  picture_url?: string | null;
  first_name: string;
  gender?: string | null;
  exam_success?: { rate?: number | null } | null;
  stats?: {
    ratings?: {
      rate?: number | null;
      count?: number | null;
      details?: readonly TeacherReview[] | null;
    } | null;
    hours_done?: number | null;
    rating?: number | null;
    nb_rating?: number | null;
  } | null;
  locations: readonly TeacherLocation[];
  vehicle?: { automatic?: boolean; model?: string | null; brand?: string | null } | null;
}

export interface TeacherReviews {
  data: readonly TeacherReview[];
  pagination?: { number_of_pages?: number | string; current_page?: number | string } | null;
}

export interface Slot {
  starts_at: string;
  /** In seconds. */
  duration: number;
}

export interface SlotDay {
  /** "2026-03-05" */
  date: string;
  slots: readonly Slot[];
}

export interface TeacherAvailabilities {
  data: readonly SlotDay[];
  more_availabilities: boolean;
  /** A first lesson with this instructor had better last one hour. */
  show_one_hour_notice: boolean;
}

export interface FavoriteTeacher {
  id: Id;
  first_name: string;
  picture_url?: string | null;
  automatic_car: boolean;
}

export interface LessonBookingRequest {
  /** Null for any instructor. */
  teacher_id: string | null;
  departure_id: string;
  /** Both as "Thu Mar 05 2026 10:00:00 GMT+0100 (Central European Standard Time)". */
  starts_at: string;
  ends_at: string;
  automatic: boolean;
}

/** What the booking page opens first: an instructor's sheet; with a meeting point, their slots there. */
export interface BookingIntent {
  teacherId?: Id;
  locationId?: Id;
}
