/*
 * Runs `badgeStep` through a table of path, situation and expected step. The situations are spread
 * from one student who has hours, mistakes and a lesson to rate, so a row changes only what it is
 * about. Each step is flattened to one string, which checks the kind of step and its details
 * together.
 */
import { badgeStep, type Situation } from './badge-link';

const student: Situation = {
  isGuest: false,
  isPhone: false,
  remoteId: '12',
  hasHours: true,
  mistakes: 3,
  unratedLessons: 1,
};
const guest = { ...student, isGuest: true, hasHours: false, mistakes: null };
const phone = { isPhone: true };
const learner = { ...student, hasHours: false };

test.each<[string, Situation, string]>([
  ['sign-up', guest, 'offer marketingRegister'],
  ['series/examens', guest, 'offer marketingRegister'],
  ['series/entrainements', guest, 'open series/entrainements'],
  ['cours', guest, 'open cours'],
  ['downloadApp', guest, 'open app'],
  ['rateApp', { ...guest, ...phone }, 'store rate_app'],
  ['downloadApp', { ...student, ...phone }, 'store'],
  ['rateApp', student, 'open app'],
  ['reserver-lecon', learner, 'offer marketingRegular'],
  ['notation', learner, 'offer marketingRegular'],
  ['notation', { ...student, unratedLessons: 0 }, 'explain noLesson'],
  ['notation', { ...student, unratedLessons: null }, 'open notation'],
  ['series/erreurs/buffer', { ...student, mistakes: 0 }, 'explain noMistakes'],
  ['series/erreurs/buffer', { ...student, mistakes: null }, 'open series/erreurs/buffer'],
  ['examenVideo', student, 'open examenVideo watch_videos'],
  ['demarchesPrefecture', learner, 'open demarchesPrefecture send_prefecture_registration'],
  ['parrainage', student, 'open parrainage 12'],
])('%s', (path, situation, expected) => {
  // Values keep the order of the step's literal, and `options` is opened one level: `{ do: 'open',
  // link: 'parrainage', options: { userId: '12' } }` becomes 'open parrainage 12'.
  const values = Object.values(badgeStep(path, situation)).flatMap((value) =>
    typeof value === 'object' ? Object.values(value) : value,
  );
  expect(values.join(' ')).toBe(expected);
});
