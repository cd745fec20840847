import {
  type Account,
  accounts,
  hashPassword,
  newAccount,
  type StudentInfo,
} from '../school/accounts.ts';
import { questionById } from '../bank/documents.ts';
import { drivingPlace } from '../geo/driving-place.ts';
import { newSession, play } from '../resources/theory/play.ts';
import { serieOf } from '../resources/theory/series-of.ts';
import type { School } from '../school/school.ts';
import { isoDay } from './days.ts';

/** The password of all sample accounts. */
export const PASSWORD = 'permis2026';
let hashed: string | undefined;

type Given = Pick<Account, 'email' | 'first_name' | 'last_name' | 'gender' | 'postal_code'> &
  Partial<Omit<Account, 'info'>> & { info?: Partial<StudentInfo> };

/** A student who registered so many days ago and has confirmed the address. */
export function addStudent(school: School, id: string, daysAgo: number, given: Given): Account {
  const now = school.now();
  const registered = isoDay(now, -daysAgo, 18, 30);
  const { info, ...rest } = given;
  const account = newAccount(daysAgo ? new Date(registered) : now, {
    password: (hashed ??= hashPassword(PASSWORD)),
    phone: `06399801${id.slice(1)}`,
    ...drivingPlace(given.postal_code),
    nl_subscribed: true,
    ...(daysAgo > 0 && { email_confirmed_at: registered, date_limit_to_confirm_email: null }),
    ...rest,
  });
  Object.assign(account.info, info);
  return school.list(accounts).save({ ...account, id });
}

/** Plays a series for the account, so many days from now, with so many right answers. */
export function player(school: School, account: Account) {
  return (id: string, days: number, right: number, count = 40, isExam = false): void => {
    const type = isExam ? 'Zaz::ExamSession' : 'Zaz::TrainingSession';
    const start = Date.parse(isoDay(school.now(), days, 20));
    const { questions } = serieOf(school, account.id, id)!;
    const answers = questions.slice(0, count).map((question_id, i) => {
      const question = questionById(question_id)!;
      const letters = question.right.toLowerCase();
      const mistaken = [...'abcd'.slice(0, question.answers.length)].find(
        (one) => !letters.includes(one),
      );
      // The mistakes lie evenly spread.
      const wrong =
        Math.floor(((i + 1) * (count - right)) / count) > Math.floor((i * (count - right)) / count);
      const answer = wrong ? [mistaken ?? 'a'] : [...letters];
      return { question_id, answer, updated_at: new Date(start + i * 30_000).toISOString() };
    });
    play(school, account.id, newSession(school, account.id, id, type), answers);
  };
}

/** Series played in the last days: two for training, two as an exam, one not finished. */
export function addPlayedSeries(school: School, account: Account): void {
  const add = player(school, account);
  add('1', -6, 29);
  add('2', -4, 33);
  add('1', -3, 36, 40, true);
  add('3', -2, 32, 40, true);
  add('4', -1, 12, 15);
}
