/*
 * Browser tests of what can cover the application's page: school pages embedded in a frame, the
 * notice shown while a request takes long, and the dialog for an expired session. The tests sign
 * in through `school`, then slow, stall or refuse answers and watch what closes or stays.
 * `openEmbedded` returns the inside of the frame, so `site` acts in the embedded page while `page`
 * acts on the application around it. Timing tests install a false clock before signing in, and
 * `modalEvents` shows in which order modals were reported opened and closed.
 */
import type { FrameLocator, Page } from '@playwright/test';
import { sentEvents, stored, tapLink } from '../kit/device';
import { button } from '../kit/find';
import { expect, pageShown, test } from '../kit/school';

/** Opens a page of the school over the page of a simulated phone. */
async function openEmbedded(page: Page, link: string): Promise<FrameLocator> {
  // The frame can be visible while its page still loads, so the loading text must be gone before a
  // caller may act inside.
  await tapLink(page, link);
  const frame = page.locator('#qrn-iframe');
  await expect(frame).toBeVisible();
  await expect(page.getByText('Chargement...')).toHaveCount(0);
  return frame.contentFrame();
}

/**
 * Keeps the order of sending, so a comparison with a full list also proves that no further modal
 * event was sent. An event without a page reads `modal:view undefined`.
 */
const modalEvents = async (page: Page) =>
  (await sentEvents(page))
    .filter(({ name }) => name.startsWith('modal:'))
    .map(({ name, payload }) => `${name} ${payload?.['page']}`);

test('a checkout survives another request that takes too long', async ({ page, school }) => {
  // The clock must be in place before the application loads, or its timers would run on real time
  // and `fastForward` would not move them.
  await page.clock.install();
  await school.signIn(page, 'code@ecole.test', { phone: 'android' });
  const site = await openEmbedded(page, 'dossier');
  await site.getByRole('link', { name: 'Acheter des crédits' }).click();
  await site.getByRole('link', { name: 'Heure de conduite' }).first().click();
  await expect(site.getByRole('button', { name: 'Payer' })).toBeVisible();

  // A promise runs its executor at once, so `answer` is the real resolver before the route below
  // can use it. The empty function only gives the variable a first value.
  let answer: () => void = () => undefined;
  const answered = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/v3/auth/zendesk', (route) => answered.then(() => route.continue()));
  // Listening starts before the tap, since the request might otherwise leave unseen. The route
  // holds it until `answer()` is called.
  const asked = page.waitForRequest('**/v3/auth/zendesk');
  await tapLink(page, 'zendesk');
  await asked;
  await page.clock.fastForward(8000);
  await expect(page.getByText('Merci de patienter')).toBeVisible();
  answer();
  await expect(page.getByText('Merci de patienter')).toBeHidden();

  // The checkout is taken up in the frame opened before the wait. Had the end of the waiting
  // notice closed or reloaded it, the button would be gone.
  await site.getByRole('button', { name: 'Payer' }).click();
  await site.getByRole('link', { name: 'Continuer' }).click();
  await expect(page).toHaveURL(/\/achats$/);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // The application knows of the purchase.
  await page.waitForFunction(() => {
    // This function runs in the browser and can use nothing from the test's scope. The cast only
    // tells TypeScript of a global that the page provides.
    const { account } = globalThis as never as { account: { summary(): { hasHours(): boolean } } };
    return account.summary().hasHours();
  });
});

test('nobody is held by an answer that stops half-way', async ({ page, school }) => {
  await page.clock.install();
  await school.signIn(page, 'conduite@ecole.test', { at: 'series/entrainements' });
  // The loading requests must be through before the stall is set, so that it meets the request
  // made by the click.
  await page.waitForLoadState('networkidle');
  await school.rule({ path: '/api/v2/account/*/series/', stall: true });
  // Playwright reports a response once status and headers are in, so this wait ends even though
  // the body never does.
  const stalled = page.waitForResponse('**/v2/account/*/series/*');
  await button(page, 'Série 2').click();
  await stalled;
  await page.clock.fastForward(8000);
  await expect(page.getByText('Merci de patienter')).toBeVisible();
  // With the 8 s above this makes 33 s on the page's clock. The notice must give up by itself, for
  // nothing ends the stalled answer.
  await page.clock.fastForward(25_000);
  await expect(page.getByText('Merci de patienter')).toBeHidden();
});

test('a host that only looks like the school’s is not heard', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { phone: 'android' });
  const site = await openEmbedded(page, 'cgu');
  const body = site.locator('body');
  const before = page.url();
  // The first name begins with the school's full host and would pass a check by prefix. The second
  // shares nothing with it but the ending `.localhost`.
  for (const host of ['ecole.localhost.autre.localhost', 'autre.localhost']) {
    // `evaluate` on a locator passes the element first, hence the unused `_`. The locator lives in
    // the frame, so `location` is the frame's and the application's own address stays.
    await body.evaluate((_, name) => {
      location.href = `http://${name}:${location.port}/cgu?iframe_rendering=true`;
    }, host);
    // Setting `href` only starts the navigation. The locator finds `body` anew at each poll, so
    // the answer comes from the document then in the frame.
    await expect.poll(() => body.evaluate(() => location.hostname)).toBe(host);
    await site.getByText('Messages à l’application').click();
    for (const button of await site.locator('[data-tell]').all()) await button.click();
  }
  // The application has heard all of it when this one comes from the school itself.
  await expect(page.getByRole('button', { name: 'Page précédente' })).toBeHidden();
  expect(page.url()).toBe(before);
  expect(await stored(page, 'quorna-phone')).not.toHaveProperty('IframeUrlRedirect');
  // Nothing may flow the other way either: the foreign document has no `rules`, while the same
  // reading further down finds them once the frame is back on the school's host.
  expect(await body.evaluate(() => document.documentElement.dataset['rules'])).toBeUndefined();

  await body.evaluate(() => {
    location.href = `http://ecole.localhost:${location.port}/cgu`;
  });
  await expect.poll(() => body.evaluate(() => location.hostname)).toBe('ecole.localhost');
  await expect
    .poll(() => body.evaluate(() => document.documentElement.dataset['rules']))
    .toContain('"ionic_platform":"android"');
  await site.getByText('Messages à l’application').click();
  await site.getByRole('button', { name: 'closeModalIframe' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // One opening and one closing in the whole run: none of the clicks made on the other hosts
  // closed the modal or opened another.
  expect(await modalEvents(page)).toEqual(['modal:view /modal/iframe', 'modal:unview /splash']);
});

test('the back button of the phone, and a pull, close the page with all that follows', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'impaye@ecole.test', { at: 'code', phone: 'android', isAsked: true });
  await page.getByRole('button', { name: 'Peut-être plus tard' }).click();
  await openEmbedded(page, 'dossier');
  // There is no real phone button here, so its event is dispatched on `document` by hand.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // The page lies where it lay.
  await expect(page.locator('top-nav-component')).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('button', { name: 'PAYER' })).toBeVisible();

  await openEmbedded(page, 'dossier');
  await expect(page.getByRole('button', { name: 'PAYER' })).toHaveCount(0);
  const name = page.getByText('Quorna', { exact: true });
  // Rounding hides differences below a pixel. Without a box the height is -1, which a visible name
  // at rest does not give.
  const height = async () => Math.round((await name.boundingBox())?.y ?? -1);
  const atRest = await height();
  await name.hover();
  await page.mouse.down();
  // A short pull, down to 200, must let go without closing: the modal stays and the name returns
  // to its height. The longer pull below goes to 500 and closes it.
  await page.mouse.move(180, 200);
  await page.mouse.up();
  await expect(page.locator('ion-modal')).toHaveCount(1);
  await expect.poll(height).toBe(atRest);
  // Whoever misses the edge pulls again.
  await expect(async () => {
    // The short limits here and on the count let a missed pull fail quickly, so that `toPass` can
    // repeat the whole gesture.
    await name.hover({ timeout: 1000 });
    await page.mouse.down();
    await page.mouse.move(180, 500, { steps: 4 });
    await page.mouse.up();
    await expect(page.locator('ion-modal')).toHaveCount(0, { timeout: 3000 });
  }).toPass();
});

test('an expired session is told also when a new version has replaced all files', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test');
  // The answers to the page before can't be read any more.
  await page.goto('/series/entrainements/5/0/0', { waitUntil: 'commit' });
  // `commit` lets `goto` return before the scripts are in, early enough for this listener to see
  // them. The wanted script is known by its contents, not by its name.
  const windows = page.waitForResponse(
    async (it) => it.url().endsWith('.js') && (await it.text()).includes('session-expired-modal'),
  );
  await page.locator('.answer').first().click();
  // The dialog's code must have arrived before scripts begin to answer 404 below.
  await windows;
  let isOld = true;
  // Stays true until the first navigation request and false from then on, as `&&=` assigns nothing
  // once the value is false. Scripts thus fail for the page now open and load again for the next
  // one.
  page.on('request', (request) => (isOld &&= !request.isNavigationRequest()));
  await page.route('**/*.js', (route) =>
    isOld ? route.fulfill({ status: 404 }) : route.continue(),
  );
  await school.rule({ path: '/api/v1', status: 401, body: { errors: ['expired'] } });
  await school.rule({ path: '/api/v3', status: 401, body: { errors: ['expired'] } });
  await page.getByRole('button', { name: 'Valider' }).click();
  await expect(page).toHaveURL(/\/code$/);
  await expect(page.getByRole('dialog', { name: 'Session expirée' })).toBeVisible();
  // Proves that the dialog came after a real page load, not within the page whose scripts were
  // gone.
  expect(isOld).toBe(false);
});

test('an expired session is told, and leads to the sign-in', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test');
  // Set after the sign-in, so that the session is good at first and refused on the next load.
  await school.rule({ path: '/api/v1/students', status: 401, body: { errors: ['expired'] } });
  await page.goto('/cours');
  await pageShown(page);
  const modal = page.getByRole('dialog', { name: 'Session expirée' });
  await expect(modal).toBeVisible();
  await page.getByRole('button', { name: 'Se connecter' }).click();
  await expect(page).toHaveURL(/\/login$/);
  await expect(modal).toHaveCount(0);
  // The closing is reported under `/cours`, the page the dialog lay over, although the address is
  // `/login` by then.
  expect(await modalEvents(page)).toEqual([
    'modal:view /modal/disconnected',
    'modal:unview /cours',
  ]);
});
