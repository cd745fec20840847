import type { Resource } from '../server/api.ts';
import type { School } from '../school/school.ts';
import { playedBy } from './theory/series-of.ts';

const DAY = 24 * 3600 * 1000;

/** Such as 2026-03-29. */
const parisDay = (date: string | Date): string =>
  new Date(date).toLocaleDateString('sv-SE', { timeZone: 'Europe/Paris' });

/** The days on which a student answered questions, the first one first. */
export function trainingDays(school: School, owner: string): string[] {
  const answers = playedBy(school, owner).flatMap((session) => session.answers);
  return [...new Set(answers.map(({ updated_at }) => parisDay(updated_at)))].sort();
}

/** Today may still come: until it is over, a streak that reached yesterday goes on. */
export function streakOf(dates: readonly string[], now: Date) {
  const runs: number[] = [];
  dates.forEach((date, i) => {
    const next = i > 0 && Date.parse(date) - Date.parse(dates[i - 1]!) === DAY;
    if (next) runs.push(runs.pop()! + 1);
    else runs.push(1);
  });
  const since = Date.parse(parisDay(now)) - Date.parse(dates.at(-1) ?? '');
  return {
    daily_streak_current: since <= DAY ? runs.at(-1)! : 0,
    daily_streak_max: Math.max(0, ...runs),
    dates,
  };
}

export const dailyStreaksResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/daily_streaks', ({ school, student, now, forms }) => {
    const streak = streakOf(trainingDays(school, student.id), now);
    return { data: streak.dates.length ? streak : forms.either(streak, null) };
  });
};
