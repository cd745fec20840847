import { DrivingLesson } from './driving-lesson';

export const HOUR = 3_600_000;
/** Monday 9 March 2026, 10:00 in Paris. */
export const NOW = Date.parse('2026-03-09T10:00:00+01:00');

/** A confirmed lesson of two hours that starts so many hours after `NOW`. */
export function lessonIn(hours: number, more: Partial<DrivingLesson> = {}): DrivingLesson {
  return new DrivingLesson({
    id: String(hours),
    status: 'confirmed',
    starts_at: new Date(NOW + hours * HOUR).toISOString(),
    ends_at: new Date(NOW + (hours + 2) * HOUR).toISOString(),
    credits: 2,
    duration: 7200,
    driving_exam_id: null,
    ...more,
  });
}
