/** In milliseconds. */
export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
/** 24 hours: a calendar's day is shorter or longer when the clocks change. */
export const DAY = 24 * HOUR;
