/*
 * Tests of how the application starts: where a guest or a given account lands, which offer or
 * unpaid instalment comes first, and how a start recovers when files are cut off. Accounts enter
 * by a sign-in link, and server rules delay purchases so that a choice made too early would show
 * as a wrong address. The last tests abort scripts, styles or pictures and expect them to load
 * after all.
 */
import type { Page } from '@playwright/test';
import { sentEvents } from '../kit/device';
import { button, heading } from '../kit/find';
import { expect, test } from '../kit/school';

const tabs = (page: Page) => page.getByRole('navigation', { name: 'Onglets' }).getByRole('link');

test('a guest is welcomed, and chooses how to begin', async ({ page }) => {
  await page.goto('/');
  // More than one bar may match, and Playwright refuses to judge a single element among several.
  await expect(page.getByRole('progressbar', { name: 'Chargement' }).first()).toBeVisible();
  await expect(heading(page, /Décrocher ton permis/)).toBeVisible();
  const views = (await sentEvents(page)).filter(({ name }) => name === 'page:view');
  // Matching against an array also checks its length, so the welcome must have sent exactly one
  // page view.
  expect(views).toMatchObject([{ payload: { page: 'splash', withInit: true } }]);
  await expect(button(page, 'Me connecter')).toBeVisible();
  await button(page, 'Créer mon compte gratuit').click();
  await expect(page).toHaveURL(/\/login\/register$/);
  await page.goto('/');
  await button(page, 'Ignorer').click();
  await expect(page).toHaveURL(/\/code$/);
  await expect(tabs(page)).toHaveText(['Code', 'Permis', 'Offres', 'Profil']);
});

for (const [email, path] of [
  ['conduite@ecole.test', 'conduite'],
  ['examen@ecole.test', 'conduite'],
  ['cpf@ecole.test', 'code'],
  ['impaye@ecole.test', 'impayes'],
] as const) {
  test(`${email} starts on ${path}, though purchases answer late`, async ({ page, school }) => {
    // Both answers that tell of purchases come 3 s late. The application has to wait for them
    // before it picks a page, and the 10 s limit below leaves room for that.
    await school.rule({ path: '/api/v1/account/*/payments', delay: 3000 });
    await school.rule({ path: '/api/v1/account/*/cpf_subscriptions', delay: 3000 });
    await page.goto(await school.signInLink(email));
    await expect(page).toHaveURL(new RegExp(`/${path}$`), { timeout: 10_000 });
    // The tabs make room for the welcome of a funded student.
    if (path === 'code') await expect(heading(page, /Très bon choix/)).toBeVisible();
    else await expect(tabs(page)).toHaveText(['Accueil', 'Code', 'Conduite', 'Offres', 'Profil']);
    const seen = (await sentEvents(page)).map(({ name }) => name);
    // These accounts must not be shown the offer that the next tests expect.
    expect(seen).not.toContain('item:viewed');
  });
}

for (const email of ['nouveau@ecole.test', 'code@ecole.test', 'version@ecole.test']) {
  test(`${email} hears of the driving lessons first`, async ({ page, school }) => {
    await page.goto(await school.signInLink(email));
    const offer = button(page, 'En savoir plus');
    await expect(offer).toBeVisible();
    // One entry and no more: an offer reported twice would fail here.
    await expect
      .poll(async () => (await sentEvents(page)).filter(({ name }) => name === 'item:viewed'))
      .toMatchObject([{ payload: { item: { item_location_id: 'marketingopen' } } }]);
    await button(page.getByRole('main'), 'Fermer').click();
    await expect(page).toHaveURL(/\/(code|accueil)$/);
    // Closing does not retire the offer; it is there again on a new start. Going back from the
    // payment page then leads to a first page, not to the offer.
    await page.goto('/');
    await offer.click();
    await expect(page).toHaveURL(/\/tunnelpaiementv2\/locationv2$/);
    await page.goBack();
    await expect(page).toHaveURL(/\/(code|accueil)$/);
  });
}

test('a failed instalment can be settled from any first page', async ({ page, school }) => {
  await page.goto(await school.signInLink('impaye@ecole.test'));
  await expect(page).toHaveURL(/\/impayes$/);
  await page.goto('/code');
  const pay = button(page, 'PAYER');
  await expect(pay).toBeVisible();
  await page.setViewportSize({ width: 360, height: 640 });
  // `trial` makes the checks of a click without clicking. It fails if something, such as the
  // payment notice, covers the button on this small screen.
  await page.getByRole('button', { name: /^Un doute/ }).click({ trial: true });
  // Set only now, so that the page opened by the click waits 4 s and its opening message can be
  // seen.
  await school.rule({ path: '/api/v1/account/*/payments', delay: 4000 });
  await pay.click();
  await expect(page.getByText('Ouverture de la page')).toBeVisible();
  await expect.poll(() => page.url()).not.toContain('/code');
});

// `isCut` is tried on the address and on the script's text. The first pattern wants `//` ahead of
// `/main-`, as in a full address; the second finds the sign-up page by a string in its code.
for (const [what, isCut, at, shown] of [
  ['start', /\/\/.*\/main-/, '', /Décrocher ton permis/],
  ['page', /`sign-up-page`/, 'login/register', /Bienvenue/],
] as const) {
  test(`a ${what} whose code did not come can be tried again`, async ({ page }) => {
    await page.route('**/*.js', async (route) => {
      // The script is really fetched first, since its contents decide whether it is cut or passed
      // on.
      const answer = await route.fetch();
      const cut = isCut.test(route.request().url()) || isCut.test(await answer.text());
      await (cut ? route.abort() : route.fulfill({ response: answer }));
    });
    await page.goto(`/${at}`);
    const again = page.getByRole('button', { name: 'Réessayer' });
    await expect(again).toBeVisible();
    // Waits for handlers still at work, so that the new attempt finds no script being aborted.
    await page.unrouteAll({ behavior: 'wait' });
    await again.click();
    await expect(page.getByRole('heading', { name: shown })).toBeVisible();
    await expect(again).toBeHidden();
  });
}

test('styles and pictures that a poor line has cut come all the same', async ({ page }) => {
  // `times: 1` aborts one request for each pattern and lets the next through, so a single new
  // attempt is enough.
  for (const file of ['**/styles-*.css', '**/mascot.svg'])
    await page.route(file, (route) => route.abort(), { times: 1 });
  await page.goto('/login');
  const mascot = page.locator('img[src*="mascot"]');
  // Width 0 first proves that the picture was really missing; without this the next line could
  // pass on a picture that had never failed.
  await expect(mascot).toHaveJSProperty('naturalWidth', 0);
  await expect(mascot).not.toHaveJSProperty('naturalWidth', 0);
  const styles = page.locator('link[rel="stylesheet"]');
  // `sheet` is null as long as the link has no loaded style sheet.
  await expect.poll(() => styles.evaluate((it: HTMLLinkElement) => it.sheet)).toBeTruthy();
});
