/**
 * Until so many hours before its start a lesson can be cancelled for free. The texts, the tests and the
 * stand-in follow this number; it stands alone, since the stand-in can read no file that imports others.
 */
export const FREE_HOURS = 48;

export const freeUntil = (start: number): number => start - FREE_HOURS * 3_600_000;

export const isFree = (start: number, now: number): boolean => now < freeUntil(start);

/** Whoever books it can't cancel it for free any more. Booked at the very limit, it has no warning yet. */
export const isBookedLate = (start: number, now: number): boolean => now > freeUntil(start);
