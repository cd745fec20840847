/*
 * Tests of messages and events that reach the application from outside its usual pages: a session
 * ended meanwhile, a required update, a support report and a redirect by an experiment. They set
 * the server's answers first, then compare what the student sees with what the browser has stored
 * and what events or requests were sent. The report test goes furthest: it sends a report, files
 * the same body once more to learn its id, and opens it in a second browser context.
 */
import { events, stored } from '../kit/device';
import { expect, pageShown, test } from '../kit/school';

test('a session that ended while the application was closed is told once, on the first page', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'code' });
  // Leaves the application while its storage remains, so that the refusal is in place before it
  // starts again.
  await page.goto('about:blank');
  await school.rule({ path: '/api/v1', status: 401, body: { errors: ['Session expirée'] } });
  await page.goto('/code');
  const notice = page.getByRole('heading', { name: 'Session expirée' });
  await expect(notice).toBeVisible();
  await expect(notice).toHaveCount(1);
  // Several requests may be refused on one start, yet there must be one logout and one notice.
  expect(await events(page, 'user:logout')).toHaveLength(1);
  expect((await stored(page))['Student']).toMatchObject({ _remoteId: 'GUEST' });
  await page.getByRole('button', { name: 'Fermer' }).click();
  await expect
    .poll(async () => (await stored(page))['AppConfig'])
    .toMatchObject({ sessionExpired: false });
});

test('an outdated phone application leaves no way but the update', async ({ page, school }) => {
  // The image can't load, so its `onerror` would set `harmed` if the markup went into the page as
  // it stands. The test looks for that global below.
  const attributes = {
    action: 'SplashMessageRedirectingToStore',
    message: '<p>Mets-la <b>à jour</b><img src=x onerror="window.harmed = true"></p>',
    force_update: true,
    cta_name: 'Installer',
  };
  const told = { id: '7', attributes: { ...attributes, force_update: false, cta_name: '' } };
  // Three notices come together: an optional one, a forced one and one without attributes, which
  // must not keep the forced one from showing.
  const body = { data: [told, { id: '8', attributes }, { id: '9', attributes: {} }] };
  await school.rule({ path: '/api/v1/versions/info', body });
  await page.goto('/?phone=android');
  await expect(page.getByRole('heading', { name: "Une mise à jour s'impose" })).toBeVisible();
  // Escape closes many dialogs, but the forced one has to stay.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Installer' })).toBeVisible();
  expect(await page.evaluate(() => 'harmed' in globalThis)).toBe(false);
  const [asked] = await school.asked('/api/v1/versions/info');
  expect(asked?.query).toMatchObject({ platform: 'android' });

  // The other message showed once; the forced one comes back.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Installer' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Mettre à jour' })).toHaveCount(0);
});

test('a support report holds what happened and no secret, and shows it again elsewhere', async ({
  page,
  school,
  browser,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'code' });
  // Read before anything is sent, because the successful report signs the student out and the
  // token leaves the storage.
  const token = String((await stored(page))['jwtToken']);
  const record = () =>
    page.evaluate(() => (globalThis as never as { recordForSupport(): void }).recordForSupport());
  await page.waitForFunction(() => 'recordForSupport' in globalThis);

  // With `times: 1` the first sending fails and the second gets through. The failure must leave
  // the student signed in; the success ends in `GUEST`.
  await school.rule({ path: '/api/v1/debug_report', status: 500, times: 1 });
  await record();
  // This click leaves the `Click` entry that is looked for in the report's logs.
  await page.getByRole('heading', { level: 1 }).click();
  await page.getByRole('button', { name: 'Envoyer' }).click();
  await expect(page.getByText('Réessaie plus tard')).toBeVisible();
  expect((await stored(page))['jwtToken']).toBe(token);

  await record();
  await page.getByRole('button', { name: 'Envoyer' }).click();
  await expect
    .poll(async () => (await stored(page))['Student'])
    .toMatchObject({ _remoteId: 'GUEST' });
  expect(await stored(page)).not.toHaveProperty('jwtToken');

  // Both sendings were asked for, so the last is the one that succeeded. Its `report` is JSON held
  // as a string within the JSON body, hence the second parsing.
  const sent = (await school.asked('/api/v1/debug_report')).at(-1);
  const { report } = (sent?.body as { debug_report: { report: string } }).debug_report;
  expect(report).not.toContain(token);
  const { user, environment, storage, logs } = JSON.parse(report);
  expect(user).toMatchObject({ userRemoteId: '104', isSignedInHard: true });
  expect(environment).toMatchObject({ isPhone: false, diskSpace: null });
  expect(storage['104-payments']).toBeTruthy();
  expect(logs.map((entry: { event?: string }) => entry.event)).toContain('Click');

  // The browser's own answer is not at hand here, so the same body is posted again with the same
  // headers to obtain an id.
  const answer = await fetch(`${school.address}/api/v1/debug_report`, {
    method: 'POST',
    headers: sent!.headers as Record<string, string>,
    body: JSON.stringify(sent!.body),
  });
  const { id } = (await answer.json()).data;
  // `browser.newPage` brings a context of its own with empty storage, so the records found there
  // can't be left over from `page`.
  const support = await browser.newPage({ baseURL: school.address });
  await support.goto(`${await school.signInLink('conduite@ecole.test')}&debug_id=${id}`);
  await support.getByRole('button', { name: 'Ouvrir le rapport' }).click();
  // The page loads anew once the copy is in place.
  await expect(async () => {
    // An attempt that falls into the reload may throw or read the storage too early; `toPass` then
    // starts over, for up to 20 s.
    await pageShown(support);
    const copy = await stored(support);
    expect(copy['transformed']).toBe(true);
    expect(copy['104-payments']).toEqual(storage['104-payments']);
  }).toPass({ timeout: 20_000 });
  await support.close();
});

test('an experiment opens its page', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'code' });
  const views = (await events(page, 'page:view')).length;
  // The first event has no detail and must do nothing. The exact count shows it: with 1 view
  // before, there must be 2 after, not 3.
  await page.evaluate(() => {
    dispatchEvent(new CustomEvent('KamRedirect'));
    const detail = { link: 'cours', target: 'inApp' };
    dispatchEvent(new CustomEvent('KamRedirect', { detail }));
  });
  await expect(page).toHaveURL('/cours');
  await expect.poll(() => events(page, 'page:view')).toHaveLength(views + 1);
});
