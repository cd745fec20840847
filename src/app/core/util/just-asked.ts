import { MINUTE } from './durations';

/** From start-up to the first page, the splash page's waits included, in milliseconds. */
const START = 5000;

/** What start-up asked at that time is new enough for the first page. */
export const isJustAsked = (at: number): boolean => ageOf(at) < START;

/** What was asked then may have changed since. */
export const isOld = (at: number): boolean => ageOf(at) > 5 * MINUTE;

/** By the calendar: other clocks stand still while a phone sleeps. */
const ageOf = (at: number): number => Math.abs(Date.now() - at);
