/*
 * Drives a real page through the start, the end and the change of a session: by form, by link,
 * after an expiry and during a maintenance. The school fixture plays the server side, and a test
 * bends it with rules that delay a path or answer it with an error. Where a rule stands matters:
 * set before the sign-in it disturbs the sign-in itself, set after it meets a session that is
 * already good. The results are read from the address, the visible text, the requests the school
 * was asked and the id the device holds.
 */
import type { Page } from '@playwright/test';
import { remoteId } from '../kit/device';
import { button, heading } from '../kit/find';
import { expect, pageShown, test } from '../kit/school';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const EXPIRED = { status: 401, body: { errors: ['expired'] } };

/**
 * Begins on a page of series instead of the form, so that the browser history holds a page from
 * before the sign-in for Back to return to.
 */
async function signInFromSeries(page: Page): Promise<void> {
  await page.goto('/series/entrainements');
  await page.getByRole('link', { name: 'Profil' }).click();
  await button(page, 'Me connecter').click();
  await field(page, 'Email').fill('code@ecole.test');
  await field(page, 'Mot de passe').fill('permis2026');
  await page.keyboard.press('Enter');
}

test('Back changes nothing while a student signs in, and skips the form afterwards', async ({
  page,
  school,
}) => {
  // Three seconds keep the sign-in pending while the loading text is checked and Back is pressed
  // for the first time.
  await school.rule({ path: '/api/auth/sign_in', delay: 3000 });
  await signInFromSeries(page);
  await expect(page.getByText('Chargement de tes données en cours')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/\/(code|dashboard)$/);
  await page.goBack();
  await expect(page).toHaveURL(/series\/entrainements$/);
});

test('on a slow line the window of a sign-in stays until the first page has come', async ({
  page,
}) => {
  const late = Promise.withResolvers<void>();
  // The route handler reads this variable at each request. It starts resolved, so the scripts of
  // the login page load at once; after the reassignment below, newly requested scripts hang until
  // late.resolve().
  let line = Promise.resolve();
  await page.route('**/*.js', (route) => line.then(() => route.continue()));
  await page.goto('/login/signIn');
  await field(page, 'Email').fill('code@ecole.test');
  line = late.promise;
  // Registered before the password is typed, because a request that went out earlier than the wait
  // would be missed.
  const asked = page.waitForRequest('**/*.js');
  await field(page, 'Mot de passe').fill('permis2026');
  await page.keyboard.press('Enter');
  await asked;
  const window = page.getByRole('dialog').filter({ hasText: 'Chargement terminé' });
  await expect(field(page, 'Email')).toHaveValue('');
  await expect(window).toBeVisible();
  late.resolve();
  await expect(page).toHaveURL('/code');
  await expect(window).toBeHidden();
});

test('a sign-in whose token the browser may not read is reported, and not taken for a refusal', async ({
  page,
  school,
}) => {
  const reports: string[] = [];
  // Attached before the sign-in, since console messages are not replayed to a late listener.
  page.on('console', (line) => /send to sentry/.test(line.text()) && reports.push(line.text()));
  const body = { data: { id: '104' } };
  await school.rule({ path: '/api/auth/sign_in', status: 200, body });
  await signInFromSeries(page);
  await expect(page.getByText("Nous n'avons pas pu te connecter")).toBeVisible();
  // One matcher in the array means exactly one report: a second one fails the test as surely as
  // none.
  expect(reports).toEqual([expect.stringContaining('authorization')]);
});

test('the login page leads a signed-in student on', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test');
  await page.goto('/login/signIn');
  await expect(page).toHaveURL(/\/dashboard$/);
});

test('a session that expires leaves a guest, whose page works', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'series/entrainements' });
  // Set after the sign-in, so that the session is good until the tap on the series meets the 401.
  await school.rule({ path: '/api/v2/account/*/series/', ...EXPIRED });
  await button(page, 'Série 2').click();
  await expect(page.getByRole('heading', { name: 'Session expirée' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('link', { name: 'Conduite' })).toBeHidden();
  // Passed as a string, because account is a global of the page that the test's own types don't
  // know. It is polled, as the payments may be emptied a little after the window closes.
  const payments = () => page.evaluate('account.summary().payments.length');
  await expect.poll(payments).toBe(0);
  await expect(button(page, 'Lancer la série')).toBeVisible();
  expect(await school.asked('/api/v2/series')).not.toEqual([]);
  expect(await remoteId(page)).toBe('GUEST');
});

test('a sign-in link that takes long still ends on the student’s page', async ({
  page,
  school,
}) => {
  await school.rule({ path: '/api/v1/session', delay: 13_000 });
  await page.goto(await school.signInLink('conduite@ecole.test'));
  await expect(page).toHaveURL(/\/conduite$/, { timeout: 30_000 });
});

test('a refused sign-in link leaves a good session alone', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test');
  // Has to follow signIn, which asks this path itself: the next test counts one such request
  // before its link is used.
  await school.rule({ path: '/api/v1/session', ...EXPIRED });
  await page.goto(await school.signInLink('code@ecole.test'));
  await button(page, 'Changer de compte').click();
  await expect(page.getByText('Ce lien de connexion n’est plus valable')).toBeVisible();
  expect(await remoteId(page)).toBe('104');
});

test('a link takes nobody out of their own account unasked', async ({ page, school }) => {
  await school.signIn(page, 'candidat@ecole.test');
  // Only the first slash is replaced, so the link opens on /documents and keeps whatever follows.
  const link = (await school.signInLink('nouveau@ecole.test')).replace('/', '/documents');
  const question = heading(page, 'Changer de compte');
  await page.goto(link);
  await expect(question).toBeVisible();
  await expect(page.getByText('Tu es sur le compte candidat@ecole.test.')).toBeVisible();
  await expect(page.getByText('Ce lien ouvre celui de nouveau@ecole.test.')).toBeVisible();
  await button(page, 'Rester sur mon compte').click();
  await expect(question).toBeHidden();
  expect(new URL(page.url()).pathname).toBe('/documents');
  expect(await remoteId(page)).toBe('151');

  // It was not used up.
  expect(await school.asked('/api/v1/session')).toHaveLength(1);
  await page.goto(link);
  // A double click must not spend the link twice. One request came from signIn and one comes from
  // here, which makes the two counted below.
  await button(page, 'Changer de compte').dblclick();
  await expect(page.getByText('Tu es sur le compte nouveau@ecole.test')).toBeVisible();
  expect(await school.asked('/api/v1/session')).toHaveLength(2);
  await expect.poll(() => remoteId(page)).toBe('101');
  await expect(page).toHaveURL(/\/documents$/);
});

test('a browser without a copy of the gifts is blocked until they come', async ({
  page,
  school,
}) => {
  const blocked = page.getByText(/Reconnecte-toi/i);
  const gifts = { path: '/api/v1/account/*/gifts', status: 500 };
  // Both rules precede the sign-in, so the browser never gets a first copy. Further down the same
  // failure meets a browser that has one, and a warning takes the place of the block.
  await school.rule(gifts);
  await school.rule({ path: '/api/v1/students/*/data_properties', status: 500 });
  await school.signIn(page, 'conduite@ecole.test');
  await expect(blocked).toBeVisible();
  await school.endRules();
  await expect(blocked).toBeHidden({ timeout: 30_000 });
  await button(page, /Voir mes leçons/).click();
  await expect(page).toHaveURL(/\/lecons$/);

  await school.rule(gifts);
  await page.reload();
  await pageShown(page);
  await expect(page.getByText(/peut ne pas être à jour/)).toBeVisible();
  await expect(blocked).toBeHidden();
});

test('in a maintenance a student is not asked to sign in again', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test');
  await school.rule({ path: '/api', status: 503 });
  await page.goto('/profil');
  await expect(page.getByText('Une maintenance est en cours')).toBeVisible();
  // Waits for the page first: a check that something is hidden also passes on a page that has not
  // drawn anything yet.
  await pageShown(page);
  await expect(heading(page, 'Lucas')).toBeVisible();
  await expect(page.getByText(/Reconnecte-toi/i)).toBeHidden();
});
