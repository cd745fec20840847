import { addDays } from 'date-fns';
import { dateForms } from '../../../core/util/date-forms';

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
