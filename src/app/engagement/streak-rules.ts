import type { TZDate } from '@date-fns/tz';
import { endOfISOWeek, endOfMonth, startOfISOWeek, startOfMonth } from 'date-fns';
import { DAY } from '../core/util/durations';
import { format } from '../core/util/format-date';
import { isRecord } from '../core/util/json';

/** On which days a student has trained, as the server counts them. */
export interface DailyStreakInfo {
  /** Days in a row up to now. */
  readonly daily_streak_current: number;
  /** The longest run so far. */
  readonly daily_streak_max: number;
  /** Such as "2026-03-29", by the calendar of Paris. */
  readonly dates: readonly string[];
}

export type StreakRange = 'Tout' | 'Mois' | 'Semaine';

export const noStreak: DailyStreakInfo = {
  daily_streak_current: 0,
  daily_streak_max: 0,
  dates: [],
};

/** The server's answer, or the record alone. */
export function readStreak(answer: unknown): readonly [DailyStreakInfo] {
  const data = isRecord(answer) ? (answer['data'] ?? answer) : null;
  if (!isRecord(data)) return [noStreak];
  return [
    {
      daily_streak_current: Number(data['daily_streak_current'] ?? 0),
      daily_streak_max: Number(data['daily_streak_max'] ?? 0),
      dates: Array.isArray(data['dates']) ? data['dates'].map(String) : [],
    },
  ];
}

export const dayText = (day: Date): string => format(day, 'yyyy-MM-dd');

/** Those of the present week, from Monday on, or of the present month. `now`: Paris time. */
export function daysWithin(
  dates: readonly string[],
  range: StreakRange,
  now: TZDate,
): readonly string[] {
  if (range === 'Tout') return dates;
  const [first, last] =
    range === 'Mois'
      ? [startOfMonth(now), endOfMonth(now)]
      : [startOfISOWeek(now), endOfISOWeek(now)];
  return dates.filter((date) => date >= dayText(first) && date <= dayText(last));
}

/** The longest run of neighbours in the list that follow each other; at least 1. */
export function longestRun(dates: readonly string[]): number {
  let run = 1;
  let longest = 1;
  dates.forEach((date, i) => {
    const gap = i > 0 ? Math.abs(Date.parse(date) - Date.parse(dates[i - 1]!)) / DAY : 0;
    if (gap === 1) run++;
    else if (gap > 1) run = 1;
    longest = Math.max(longest, run);
  });
  return longest;
}
