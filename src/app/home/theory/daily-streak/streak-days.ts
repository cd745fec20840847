import { addDays, subDays } from 'date-fns';
import { dateForms } from '../../../core/util/date-forms';
import type { Streak } from './streak-strip';

const days = ['dim', 'lun', 'mar', 'mer', 'jeu', 'ven', 'sam'];

/** From three days ago to tomorrow. `today`: Paris time. */
export const buildDailyStreakDays = (dates: readonly string[], today: Date) =>
  [-3, -2, -1, 0, 1].map((distance) => {
    const day = addDays(today, distance);
    return {
      dayString: days[day.getDay()]!,
      isStreak: dates.includes(dateForms['2024-03-05'](day)),
      isActive: distance === 0,
    };
  });

/**
 * The record as it stands today: a run goes on until a whole day has passed without training. How long
 * it is the server knows, which may not name all of its days.
 */
export function asOfToday(streak: Streak, today: Date): Streak {
  const isDone = (daysAgo: number) =>
    streak.dates.includes(dateForms['2024-03-05'](subDays(today, daysAgo)));
  return isDone(0) || isDone(1) ? streak : { ...streak, daily_streak_current: 0 };
}
