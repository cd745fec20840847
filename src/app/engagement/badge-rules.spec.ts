/*
 * Checks the catalogue rules on server answers made in memory: which level of a group shows, what
 * is left out, the order, the percentages and ranks, and what obtaining a badge changes.
 * `document` expands a short map of names into such an answer, which goes to `buildBadges`, or
 * through `documentsOf` to `withObtained`. Results are compared mostly as joined names, counts or
 * dates.
 */
import { documentsOf } from '../core/records/documents';
import {
  buildBadges,
  byCategory,
  lastObtainedFirst,
  obtainedPercent,
  rankOf,
  withObtained,
} from './badge-rules';

interface Given {
  group?: [string, number];
  at?: string;
  enabled?: boolean;
  category?: string;
}
/**
 * Positions fall from 100 as the entries go on, so the catalogue comes out in reverse: `a` and `b`
 * get 100 and 99 and give 'b,a'. A sort that kept the order of arrival would fail.
 */
const document = (given: Record<string, Given>) => ({
  data: Object.entries(given).map(([name, { group, at, enabled = true, category }], i) => ({
    id: String(i),
    attributes: {
      name,
      obtained_at: at ?? null,
      custom_fields: {
        enabled,
        title: name,
        category: category ?? 'code',
        position: 100 - i,
        ...(group && { group: { name: group[0], position: group[1] } }),
      },
    },
  })),
});
const names = (badges: readonly { name: string }[]) => badges.map(({ name }) => name).join();

const DAY1 = '2026-03-01T10:00:00Z';
const DAY2 = '2026-03-02T10:00:00Z';

test.each<[string, Record<string, Given>, string]>([
  ['without levels', { a: {}, b: {} }, 'b,a'],
  ['no level obtained', { a: { group: ['g', 1] }, b: { group: ['g', 2] } }, 'a'],
  [
    'the latest one',
    { a: { group: ['g', 1], at: DAY1 }, b: { group: ['g', 2], at: DAY2 }, c: { group: ['g', 3] } },
    'b',
  ],
  [
    'two at the same moment',
    { b: { group: ['g', 2], at: DAY1 }, a: { group: ['g', 1], at: DAY1 } },
    'a',
  ],
])('one level of a group shows: %s', (_, given, expected) => {
  expect(names(buildBadges(document(given)).filter((badge) => badge.displayable))).toBe(expected);
});

test('the catalogue leaves out what is withdrawn, and gives each badge its category and button', () => {
  const badges = buildBadges(
    document({
      succeeded_code_exam: { category: 'code_exam', at: DAY1 },
      rate_app: { category: 'account', at: DAY2 },
      later: { category: 'season' },
      gone: { enabled: false },
    }),
  );
  expect(names(badges)).toBe('later,rate_app,succeeded_code_exam');
  expect(badges[0]).toMatchObject({ category: null, cta: '', cta_path: '' });
  expect(badges[1]).toMatchObject({ cta: "Noter l'app", cta_path: 'rateApp' });
  expect(names(lastObtainedFirst(badges))).toBe('rate_app,succeeded_code_exam');
  const counts = byCategory(badges).map(
    ({ totalBadges, totalObtainedBadges }) => `${totalObtainedBadges}/${totalBadges}`,
  );
  // The counts follow the order of `categories`: the account badge fills the first and the exam
  // badge the fourth. 'season' matches no category, so `later` is counted nowhere.
  expect(counts.join(' ')).toBe('1/1 0/0 0/0 1/1 0/0 0/0');
});

test.each([
  [0, 0, 0, 'Passager curieux'],
  [3, 7, 42, 'Mécano du dimanche'],
  [7, 7, 100, 'Moniteur de la conduite ?!'],
])('%i badges of %i: %i %, %s', (obtained, all, percent, rank) => {
  // The first badges get the date. 3 of 7 is 42.86 %, expected as 42, so the percentage is cut and
  // not rounded; 42 reaches the rank that starts at 40.
  const given = Array.from({ length: all }, (_, i) => [`b${i}`, i < obtained ? { at: DAY1 } : {}]);
  const badges = buildBadges(document(Object.fromEntries(given)));
  expect([obtainedPercent(badges), rankOf(badges)]).toEqual([percent, rank]);
});

test('a badge keeps its first date; a withdrawn one can be earned too', () => {
  const before = documentsOf(document({ a: { at: DAY1 }, b: { enabled: false }, c: {} }));
  const after = withObtained(before, ['a', 'b', 'unknown'], new Date(DAY2));
  const dates = after.map(({ attributes }) => attributes['obtained_at']);
  expect(dates).toEqual([DAY1, '2026-03-02T10:00:00.000Z', null]);
  // `toBe`, because the very same array has to come back when nothing is due.
  expect(withObtained(before, ['a'], new Date())).toBe(before);
});
