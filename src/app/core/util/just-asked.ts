/** From start-up to the first page, the splash page's waits included, in milliseconds. */
const START = 5000;

/** What start-up asked at that time is new enough for the first page. */
export const isJustAsked = (at: number): boolean => performance.now() - at < START;
