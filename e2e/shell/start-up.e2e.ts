/*
 * Loads the application again and again under hard conditions and checks what survives: the store
 * in the browser, the signed-in student and the page that is open. The earlier tests write to the
 * store or bend the server's answers with `school.rule`, load once more, and read the store back.
 * The later ones set the hour with `school.beginAt`, go away and return through `comeBack`, then
 * check whether a new page was loaded or the one in use was kept. Rules, routes and waits have to
 * stand before the load or the tap that they are meant to catch.
 */
import type { Page } from '@playwright/test';
import { lucasAtRecap, recap } from '../kit/booking-steps';
import { letPass, pressBack, remoteId, store, stored, worksByItself } from '../kit/device';
import { button, buttonWith, field, heading } from '../kit/find';
import { cards, HOUR } from '../kit/lesson-steps';
import { expect, pageShown, type School, test } from '../kit/school';

test('an older store is emptied, but for the answers about tracking', async ({ page }) => {
  await page.goto('/');
  await pageShown(page);
  // Browser storage belongs to an origin, so the application has to be open before anything can be
  // put in its store. The reload below then starts from these values.
  await store(page, {
    AppConfig: {
      dbVersion: 13,
      iOSATTAnswered: true,
      iOSATTFirstTime: false,
      hasMadeWootric: true,
    },
    'GUEST-payments': [1],
  });
  await page.reload();
  await pageShown(page);
  const values = await stored(page);
  expect(values).not.toHaveProperty('GUEST-payments');
  // Only the listed keys are compared. The version goes from 13 to 14, both tracking answers keep
  // their values, and `hasMadeWootric` falls from true back to false.
  expect(values['AppConfig']).toMatchObject({
    dbVersion: 14,
    iOSATTAnswered: true,
    iOSATTFirstTime: false,
    hasMadeWootric: false,
  });
});

test('rubbish in the store is replaced, the rest stays', async ({ page }) => {
  await page.goto('/');
  await pageShown(page);
  await store(page, {
    AppConfig: 'rubbish',
    Student: 42,
    'GUEST-Config': [],
    '12-payments': { data: [] },
  });
  await page.reload();
  await pageShown(page);
  // Polled, because the repaired values may reach the store after the page shows. Three entries of
  // the wrong shape are replaced, such as 42 by a guest student, while the well-formed
  // `12-payments` has to come through unchanged.
  await expect
    .poll(() => stored(page))
    .toMatchObject({
      AppConfig: { dbVersion: 14 },
      Student: { _remoteId: 'GUEST' },
      'GUEST-Config': { mute: true },
      '12-payments': { data: [] },
    });
});

test('a browser that keeps nothing starts all the same', async ({ page }) => {
  // An init script runs before the page's own scripts, so the first attempt to open the database
  // already throws. It throws at once instead of failing through a request's error event.
  await page.addInitScript(() => {
    indexedDB.open = () => {
      throw new DOMException('blocked', 'SecurityError');
    };
  });
  await page.goto('/');
  await pageShown(page);
});

// Each entry makes one test: the key ends its title and the value is spread into the rule for
// `/api`.
for (const [what, rule] of Object.entries({
  'answers with errors': { status: 500 },
  'cuts every connection': { drop: true },
  'answers late': { delay: 1500 },
})) {
  test(`a student stays signed in while the server ${what}`, async ({ page, school }) => {
    await school.signIn(page, 'code@ecole.test');
    const student = await remoteId(page);
    // Without this check the test would also pass for somebody who was a guest both before and
    // after the reload.
    expect(student).not.toBe('GUEST');
    // Set only after the sign-in, which needs the server's proper answers.
    await school.rule({ path: '/api', ...rule });
    await page.reload();
    await pageShown(page);
    expect(await remoteId(page)).toBe(student);
  });
}

test('a sign-in link is used once and leaves the address', async ({ page, school }) => {
  const link = await school.signInLink('conduite@ecole.test');
  await page.goto(link);
  await pageShown(page);
  expect(new URL(page.url()).search).toBe('');
  // One request in all: neither the load nor anything after it may use the link a second time.
  expect(await school.asked('/api/v1/session')).toHaveLength(1);
  expect(await stored(page)).toMatchObject({ Student: { _email: 'conduite@ecole.test' } });
});

test('a refused session makes a guest of the student, who is told so', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test');
  // The student is signed in first, so the 401 meets a session that the application already holds.
  await school.rule({ path: '/api/v1/students', status: 401, body: { errors: ['expired'] } });
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Session expirée' })).toBeVisible();
  const values = await stored(page);
  expect(values).toMatchObject({ Student: { _remoteId: 'GUEST' } });
  // The token has to leave the store along with the student, or the next start would find a guest
  // who still carries it.
  expect(values).not.toHaveProperty('jwtToken');
});

/** The student leaves the application open, and comes back to it. */
async function comeBack(page: Page, school: School, begun: string, after: number): Promise<void> {
  // `begun` must be the instant that was given to `beginAt`, since the new hour is counted from
  // it: 09:00 and `2 * HOUR` make 11:00. The school's time moves before the page's does, so that
  // what the page asks for on waking is answered as of the later hour.
  await school.now(new Date(Date.parse(begun) + after).toISOString());
  await letPass(page, after);
}

test('the hour that was chosen in the morning is not offered in the evening', async ({
  page,
  school,
}) => {
  const morning = '2031-03-04T06:00:00Z';
  await school.beginAt(page, morning);
  await lucasAtRecap(page, school);
  await comeBack(page, school, morning, 12 * HOUR);
  await expect(recap(page)).toBeHidden();
  await expect(page.getByRole('combobox', { name: 'Adresse' })).toBeVisible();
});

test('on a phone the same page is there the next day, with its way back and without a question', async ({
  page,
  school,
}) => {
  const begun = '2031-03-04T09:00:00Z';
  await school.beginAt(page, begun);
  // Runs at every load, so the link is there again if the page loads anew after the day away.
  // Ending on `/lecons` shows that it did not lead the student elsewhere then.
  await page.addInitScript(() =>
    Object.assign(globalThis, { launchLink: 'https://www.quorna.example/ul/statistiques' }),
  );
  await school.signIn(page, 'lecons@ecole.test', { phone: 'android' });
  await button(page, 'Plus tard').click();
  await page.getByRole('navigation').getByRole('link', { name: 'Conduite' }).click();
  await buttonWith(page, 'Voir mes leçons').click();
  await expect(cards(page).first()).toBeVisible();
  // Counted before the absence. More requests afterwards prove that the lessons were fetched
  // afresh; otherwise the checks below could pass on yesterday's page.
  const before = await school.asked('/api/v1/account/*/lessons');
  await comeBack(page, school, begun, 24 * HOUR);
  await expect
    .poll(async () => (await school.asked('/api/v1/account/*/lessons')).length)
    .toBeGreaterThan(before.length);
  await pageShown(page);
  await expect(cards(page).first()).toBeVisible();
  await expect(page).toHaveURL(/\/lecons$/);
  await expect(heading(page, /à noter/)).toBeHidden();
  // The way back has to outlive the absence: it leads to `/conduite`, from where the lessons were
  // opened.
  await pressBack(page);
  await expect(page).toHaveURL(/\/conduite$/);
});

test('who goes on with the page while the new one is on a slow line keeps it', async ({
  page,
  school,
}) => {
  const begun = '2031-03-04T09:00:00Z';
  await school.beginAt(page, begun);
  await school.signIn(page, 'conduite@ecole.test', { at: 'edit-profil' });
  const name = field(page, 'Prénom');
  // Waits for any character at all, so that the stored name is in the field before it is
  // overwritten below.
  await expect(name).toHaveValue(/./);
  // Listens before the absence, because the navigation starts during `comeBack`.
  const loading = page.waitForRequest((it) => it.isNavigationRequest());
  // Holds the new page back for three seconds, which leaves time to type into the old one. Going
  // on with the request may fail once the browser has given up the navigation, hence the empty
  // catch.
  await page.route('**/edit-profil', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 3000));
    await route.continue().catch(() => undefined);
  });
  await comeBack(page, school, begun, 2 * HOUR);
  await loading;
  await name.fill('Lou');
  await name.press('Tab');
  // Five seconds outlast the three of the route. A load in that time would yield the page object;
  // only the timeout yields 'kept'.
  const failed = page.waitForEvent('load', { timeout: 5000 }).catch(() => 'kept');
  expect(await failed).toBe('kept');
  await expect(name).toHaveValue('Lou');
});

test('a tab that is tapped just as the servers answer opens, as of today', async ({
  page,
  school,
}) => {
  const begun = '2031-03-04T09:00:00Z';
  await school.beginAt(page, begun);
  await school.signIn(page, 'conduite@ecole.test', { at: 'lecons' });
  const answer = Promise.withResolvers<void>();
  await page.route('**/user_custom_info', (route) => answer.promise.then(() => route.continue()));
  // The pointer is put on the tab beforehand, so that the press and the release below need no
  // further movement.
  await page.getByRole('navigation').getByRole('link', { name: 'Profil' }).hover();
  await comeBack(page, school, begun, 2 * HOUR);
  // The answer arrives between press and release. The tab must still open, and by a full load,
  // although the page learns of the update in the middle of the tap.
  await page.mouse.down();
  const answered = page.waitForResponse('**/user_custom_info');
  answer.resolve();
  await answered;
  const loaded = page.waitForEvent('load');
  await page.mouse.up();
  await loaded;
  await expect(page).toHaveURL(/\/profil$/);
});

test('a town that is being chosen for the profile is there after hours', async ({
  page,
  school,
}) => {
  const begun = '2031-03-04T09:00:00Z';
  await school.beginAt(page, begun);
  await school.signIn(page, 'conduite@ecole.test', { at: 'edit-profil' });
  await worksByItself(page);
  await button(page, 'Effacer').click();
  const town = page.getByRole('combobox');
  await town.fill('44000');
  await page.getByRole('option').click();
  // Listens from before the absence, so a navigation begun at any moment of it counts. Here
  // nothing is being typed any more, yet the chosen town must hold the page.
  const loads = page
    .waitForRequest((it) => it.isNavigationRequest(), { timeout: 5000 })
    .catch(() => 'kept');
  await comeBack(page, school, begun, 2 * HOUR);
  expect(await loads).toBe('kept');
  await expect(town).toHaveValue('Nantes (44000)');
});

test('who goes back while the new page is on a slow line gets the page before, as of today', async ({
  page,
  school,
}) => {
  const begun = '2031-03-04T09:00:00Z';
  await school.beginAt(page, begun);
  await school.signIn(page, 'conduite@ecole.test', { at: 'conduite' });
  await buttonWith(page, 'Voir mes leçons').click();
  await expect(cards(page).first()).toBeVisible();
  const loading = page.waitForRequest((it) => it.isNavigationRequest());
  // Slows the page itself, not its data, so that going back happens while the new page is still on
  // its way.
  await school.rule({ path: '/lecons', delay: 10_000 });
  await comeBack(page, school, begun, 2 * HOUR);
  await loading;
  // Waited for separately, since `goBack` may reject here. The load shows that the page before
  // comes anew and not out of the old application.
  const loaded = page.waitForEvent('load');
  // The browser says that it has broken off the loading.
  await page.goBack().catch(() => undefined);
  await loaded;
  await expect(page).toHaveURL(/\/conduite$/);
});
