/*
 * Decides which badges a student has earned and records when. Lessons, payments and played series
 * are first boiled down to numbers; a badge's name then picks the rule, and often the number it is
 * held against. award does this in one go for the whole list, and obtain writes just the badges
 * the student does not have yet, so running it again keeps the earlier dates.
 */
import { theoryTest } from '../../src/environments/exam-rules.ts';
import type { Account } from '../school/accounts.ts';
import { drivenLessons, hoursOf } from '../school/lesson-life.ts';
import type { School } from '../school/school.ts';
import { type Stored, table } from '../server/store.ts';
import { streakOf, trainingDays } from './daily-streaks.ts';
import { lessons } from './lessons.ts';
import { payments } from './payments.ts';
import { rightOnes } from './theory/play.ts';
import { playedBy, serieOf, seriesOf } from './theory/series-of.ts';

export interface Badge extends Stored {
  /**
   * isEarned goes by this name, so it has to fit one of the rules below; award passes over a badge
   * whose name fits none.
   */
  name: string;
  description: string | null;
  custom_fields: {
    enabled: boolean;
    /** May hold markup. */
    title: string;
    subtitle: string;
    category: string;
    premium: boolean;
    position: number;
    /** A badge with levels: which achievement, and which level of it. */
    group: { name: string; position: number } | null;
  };
}

export const badges = table<Badge>('badges');

/** The id is the badge's. */
export interface ObtainedBadge extends Stored {
  obtained_at: string;
}

export const obtainedBadges = table<ObtainedBadge>('obtained_badges');

/** The longest run of values that hold. */
function longest(values: readonly boolean[]): number {
  let run = 0;
  // A false value sets the run back to 0 while the maximum stays: true, true, false, true gives 2,
  // and an empty list 0. The result depends on the order of the values, so sorting or grouping
  // them first would change it.
  return values.reduce((most, holds) => Math.max(most, (run = holds ? run + 1 : 0)), 0);
}

/** What our records say of a student, as numbers. */
function facts(school: School, student: Account) {
  const sessions = playedBy(school, student.id).map((session) => ({
    ...session,
    serie: serieOf(school, student.id, session.serie_id),
  }));
  const answers = sessions.flatMap((session) => session.answers);
  const right = answers.map(({ state }) => state === 'right');
  // Pending sessions still count for answers, exams and thematic series, but not for finished or
  // passed ones.
  const ended = sessions.filter(({ state }) => state !== 'pending');
  // A session whose series cannot be found has no type here, so it is kept in this list.
  const whole = ended.filter(({ serie }) => serie?.type !== 'Discovery');
  const passed = whole.map((session) => rightOnes(session) >= theoryTest.passMark);
  const discovery = ended.filter(({ serie }) => serie?.type === 'Discovery');
  // The set counts a discovery series once, however often it was played.
  const discovered = new Set(discovery.map(({ serie_id }) => serie_id)).size;
  const all = seriesOf(school).filter(({ type }) => type === 'Discovery').length;
  return {
    answers: answers.length,
    right: right.filter(Boolean).length,
    rightInARow: longest(right),
    ended: whole.length,
    passed: passed.filter(Boolean).length,
    passedInARow: longest(passed),
    discovered,
    discoveredAll: Number(discovered >= all),
    exams: sessions.filter(({ type }) => type === 'Zaz::ExamSession').length,
    thematic: sessions.filter(({ serie }) => serie?.type === 'Thematic').length,
    corrected: sessions
      .filter(({ type }) => type === 'Zaz::ErrorSession')
      .reduce((sum, session) => sum + rightOnes(session), 0),
    days: streakOf(trainingDays(school, student.id), school.now()).daily_streak_max,
    booked: school.list(lessons, student.id).all().length,
    hours: hoursOf(drivenLessons(school, student.id)),
    packs: school
      .list(payments, student.id)
      .all()
      .filter(({ attributes }) => attributes.offer_type === 'big_pack').length,
  };
}

type Fact = keyof ReturnType<typeof facts>;

/** Names such as "right_20_questions_in_a_row": the number is what it takes. */
const counted: [RegExp, Fact][] = [
  [/^answered_(\d+)_questions$/, 'answers'],
  [/^answered_right_(\d+)_questions$/, 'right'],
  [/^right_(\d+)_questions_in_a_row$/, 'rightInARow'],
  [/^(\d+)_series_finished$/, 'ended'],
  [/^succeeded_(\d+)_series?$/, 'passed'],
  [/^succeeded_(\d+)_series_in_a_row$/, 'passedInARow'],
  [/^(\d+)_days_in_a_row$/, 'days'],
  [/^(\d+)_hours?_finished$/, 'hours'],
  [/^(\d+)_discovery_serie_finished$/, 'discovered'],
];
/** Once is enough. */
const once: Record<string, Fact> = {
  start_zaz_serie: 'answers',
  start_zaz_serie_exam: 'exams',
  start_zaz_serie_thematic: 'thematic',
  fix_zaz_error: 'corrected',
  all_discovery_series_finished: 'discoveredAll',
  booked_driving_lesson: 'booked',
  bought_big_pack: 'packs',
};
/**
 * These read the account directly and may return any kind of value, which isEarned turns into a
 * boolean.
 */
const told: Record<string, (student: Account) => unknown> = {
  registered: () => true,
  fill_information: ({ first_name, last_name, dob, phone, postal_code }) =>
    first_name && last_name && dob && phone && postal_code,
  add_picture: ({ picture }) => picture,
  prefecture_registration: ({ info }) => info.neph_number,
  book_code_exam: ({ info }) => info.has_code_booked,
  succeeded_code_exam: ({ info }) => info.code_passed_at,
  succeeded_driving_exam: ({ info }) => info.status === 'driving_success',
};

/** Null where our records know nothing about it. */
export function isEarned(
  school: School,
  student: Account,
  name: string,
  known = facts(school, student),
): boolean | null {
  // hasOwn keeps a name such as toString from reaching what plain objects inherit.
  if (Object.hasOwn(told, name)) return Boolean(told[name]!(student));
  if (Object.hasOwn(once, name)) return known[once[name]!] > 0;
  // For right_20_questions_in_a_row, needed is '20', and a best run of 19 gives false. The
  // patterns are closed at the end: otherwise succeeded_5_series_in_a_row would match the plain
  // series pattern first and be judged on the total of passes.
  for (const [pattern, fact] of counted) {
    const [, needed] = pattern.exec(name) ?? [];
    if (needed) return known[fact] >= Number(needed);
  }
  return null;
}

/** Grants what the student has earned since the last time. */
export function award(school: School, student: Account, at: Date): void {
  // Worked out once and handed to isEarned, whose default would gather the facts again for each
  // badge.
  const known = facts(school, student);
  const all = school.list(badges).all();
  const earned = all.filter(({ name }) => isEarned(school, student, name, known));
  obtain(school, student, idsOf(earned), at);
}

export const idsOf = (records: readonly Stored[]): string[] => records.map(({ id }) => id);

/** A badge keeps its first date. Those of one moment follow each other, the last one now. */
export function obtain(school: School, student: Account, ids: readonly string[], at: Date): void {
  const own = school.list(obtainedBadges, student.id);
  const fresh = ids.filter((id) => !own.get(id));
  fresh.forEach((id, i) => {
    // With three fresh badges the times are 3, 2 and 1 milliseconds before the given moment, so
    // sorting by date keeps the order of the ids.
    const obtained_at = new Date(at.getTime() - (fresh.length - i)).toISOString();
    own.save({ id, obtained_at });
  });
}
