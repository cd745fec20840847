import { type Account, accounts, hashPassword, newAccount, type StudentInfo } from '../accounts.ts';
import { departmentOf } from '../places.ts';
import { theorySessions } from '../resources/theory-sessions.ts';
import type { School } from '../school.ts';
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
    driving_department: departmentOf(given.postal_code),
    nl_subscribed: true,
    ...(daysAgo > 0 && { email_confirmed_at: registered, date_limit_to_confirm_email: null }),
    ...rest,
  });
  Object.assign(account.info, info);
  return school.list(accounts).save({ ...account, id });
}

/** Series played in the last days: two for training, two as an exam, one not finished. */
export function addPlayedSeries(school: School, account: Account): void {
  const played = school.list(theorySessions, account.id);
  const add = (serie: number, days: number, right: number, count = 40, isExam = false): void => {
    const state = count < 40 ? 'pending' : right >= 35 ? 'right' : 'wrong';
    played.add({
      serie_id: String(serie),
      type: isExam ? 'Zaz::ExamSession' : 'Zaz::TrainingSession',
      state,
      last_answered_at: isoDay(school.now(), days, 20),
      answers_count: count,
      stats: { right, false: count - right },
    });
  };
  add(1, -6, 29);
  add(2, -4, 33);
  add(1, -3, 36, 40, true);
  add(3, -2, 32, 40, true);
  add(4, -1, 12, 15);
}
