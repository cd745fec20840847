/**
 * An instructor's absence can be reported from so many minutes after the start, for so many days. The
 * texts and the stand-in follow these numbers; they stand alone, as in `free-cancellation.ts`.
 */
export const LATE_MINUTES = 15;
export const REPORT_DAYS = 7;
