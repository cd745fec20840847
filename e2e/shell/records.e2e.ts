/*
 * Checks whose purchases the application holds when students change, requests fail or a session is
 * refused. `owned` waits until the application says that loading has ended, then returns the list
 * sizes and whether anything is missing. The tests compare this with the stored keys, which begin
 * with the student's number, here 104 and 102.
 */
import type { Page } from '@playwright/test';
import { remoteId, stored } from '../kit/device';
import { button } from '../kit/find';
import { expect, test } from '../kit/school';

interface Account {
  loadEnded(): boolean;
  incomplete(): boolean;
  summary(): Record<'payments' | 'gifts' | 'coupons' | 'cpfSubscriptions', unknown[]> & {
    hasHours(): boolean;
  };
}

/** What the student owns, once the application knows. */
async function owned(page: Page) {
  // Polls until the result is truthy: `null` means wait on, while an object counts even if its
  // lists are empty. Functions can't leave the page, so `hasHours` and the lengths are worked out
  // inside it.
  const asked = await page.waitForFunction(() => {
    const { account } = globalThis as never as { account?: Account };
    if (!account?.loadEnded()) return null;
    const { payments, gifts, coupons, cpfSubscriptions } = account.summary();
    return {
      counts: [payments, gifts, coupons, cpfSubscriptions].map((list) => list.length),
      hasHours: account.summary().hasHours(),
      incomplete: account.incomplete(),
    };
  });
  return asked.jsonValue();
}

test('the next student on a browser gets nothing of the former one, even when requests fail', async ({
  page,
  school,
}) => {
  await page.goto(await school.signInLink('conduite@ecole.test'));
  expect(await owned(page)).toEqual({ counts: [2, 1, 1, 0], hasHours: true, incomplete: false });
  expect(await school.asked('/api/v1/account/104/payments')).toHaveLength(1);

  const link = await school.signInLink('code@ecole.test');
  // Three ways to fail: an error status, a dropped connection and a body of the wrong shape. Each
  // list must end empty and `incomplete` true, not filled with the two payments of student 104.
  await school.rule({ path: '/api/v1/account/102/payments', status: 500 });
  await school.rule({ path: '/api/v1/account/102/gifts', drop: true });
  await school.rule({ path: '/api/v1/account/102/coupon_usages', body: 'not a list' });
  await page.goto(link);
  await button(page, 'Changer de compte').click();
  await expect.poll(() => remoteId(page)).toBe('102');
  expect(await owned(page)).toEqual({ counts: [0, 0, 0, 0], hasHours: false, incomplete: true });
  const left = Object.keys(await stored(page)).filter((key) => key.startsWith('104-'));
  // Settings and badges of the former student may stay on the browser, but purchases, lessons,
  // exams and documents may not.
  expect(left).toEqual(expect.arrayContaining(['104-Config', '104-badges']));
  expect(left.join()).not.toMatch(/payments|gifts|coupons|lessons|examens|Documents/i);

  await school.endRules();
  await page.reload();
  expect(await owned(page)).toEqual({ counts: [1, 0, 0, 0], hasHours: false, incomplete: false });

  // What came once stays for this student when it can't be asked again.
  await school.rule({ path: '/api/v1/account', status: 503 });
  await page.reload();
  // The one payment comes from the load before, as the server now refuses. `incomplete` tells this
  // apart from the fresh result above, which has the same counts.
  expect(await owned(page)).toEqual({ counts: [1, 0, 0, 0], hasHours: false, incomplete: true });
});

test('a refused session takes the records along, though their answers were faster', async ({
  page,
  school,
}) => {
  await page.goto(await school.signInLink('conduite@ecole.test'));
  await owned(page);
  // The delay leaves a second in which the records are already in and the refusal is not.
  // `hasHours` is seen true in that gap, and the later polls see the records go.
  await school.rule({
    path: '/api/v1/students',
    status: 401,
    body: { errors: ['expired'] },
    delay: 1000,
  });
  await page.reload();
  expect(await owned(page)).toMatchObject({ hasHours: true });
  await expect.poll(() => remoteId(page)).toBe('GUEST');
  await expect.poll(async () => (await owned(page))?.counts).toEqual([0, 0, 0, 0]);
});
