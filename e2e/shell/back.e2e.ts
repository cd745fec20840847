/*
 * Walks back through the application in the ways a person can, with the browser's Back, a phone's
 * button or Escape, and checks what a single step undoes: an open dialog or menu, a screen within
 * a page, or the page itself. The tests about leaving begin at an address outside the application,
 * so that one entry too many in the history shows as a Back that doesn't arrive there. Two more
 * tests concern a page's data: asked for once, and asked for again after a failure.
 */
import type { Page } from '@playwright/test';
import { pressBack } from '../kit/device';
import { buttonWith as button, field, heading } from '../kit/find';
import { expect, expectAccessible, pageShown, test } from '../kit/school';

/** The browser's own; Playwright's waits for another page. */
const back = (page: Page) => page.evaluate(() => void setTimeout(() => history.back()));

test('the browser’s Back closes a system modal, and only then leaves', async ({ page, school }) => {
  // A picture from the same server, which doesn't run the application: an entry beneath it whose
  // address can be checked.
  const outside = `${school.address}/quorna-assets/logo.svg`;
  await page.goto(outside);
  await page.goto('/code');
  await pageShown(page);
  // Twice, because an entry left in the history by the first modal would upset the second round or
  // the last Back.
  for (let time = 0; time < 2; time++) {
    await button(page, /Examens blancs/).click();
    await expect(page.getByRole('dialog')).toBeVisible();
    // back only schedules the step and returns, so evaluate has its answer before a navigation can
    // take the document away.
    await back(page);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page).toHaveURL(/\/code$/);
  }
  await back(page);
  await expect(page).toHaveURL(outside);
});

test('Back leaves the application from its first screen, whoever signed in meanwhile', async ({
  page,
  school,
}) => {
  const outside = `${school.address}/quorna-assets/logo.svg`;
  await page.goto(outside);
  await page.goto('/');
  for (let time = 0; time < 2; time++) {
    await expect(heading(page, /^Décrocher ton permis/)).toBeVisible();
    await button(page, 'Me connecter').click();
    await expect(field(page, 'Email')).toBeVisible();
    // Only the first round, with time at 0, returns to the start; the second stays on the sign-in
    // form, which is filled in below.
    if (!time) await back(page);
  }
  await field(page, 'Email').fill('conduite@ecole.test');
  await field(page, 'Mot de passe').fill('permis2026');
  await button(page, 'Me connecter').click();
  await expect(page).toHaveURL(/\/dashboard$/);
  // A single step must lead outside, so neither the first screen nor the sign-in form may remain
  // in the history beneath the dashboard.
  await back(page);
  await expect(page).toHaveURL(outside);

  // Now the student is known and the start leads on by itself. That must replace the entry: were
  // “/” kept, Back would land on it and be sent forward again.
  await page.goto('/');
  await expect(page).toHaveURL(/\/conduite$/);
  await back(page);
  await expect(page).toHaveURL(outside);
});

for (const phone of [undefined, 'android'] as const) {
  test(`Back ${phone ? `on ${phone} ` : ''}and Escape say no to a question`, async ({
    page,
    school,
  }) => {
    const question = page.getByRole('dialog', { name: /^Souhaites-tu/ });
    await school.signIn(page, 'code@ecole.test', { at: 'series/erreurs/buffer', phone });
    for (const [path, asks] of [
      ['/series/erreurs/buffer', 'Réinitialiser mon compteur'],
      ['/series/examens/2/0/0', 'Quitter la série'],
    ] as const) {
      await page.goto(path);
      await pageShown(page);
      // The question is opened anew for each way, since the way before has closed it.
      for (const way of [phone ? pressBack : back, () => page.keyboard.press('Escape')]) {
        await button(page, asks).press('Enter');
        await expect(question).toBeVisible();
        // Taken while the question is open: a Back that closed it and also left the page would
        // change this address.
        const address = page.url();
        await way(page);
        await expect(question).toBeHidden();
        await expect(page).toHaveURL(address);
      }
    }
  });
}

test('Back goes through the screens of a page, then through the pages', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'profil' });
  await heading(page, 'Mes réussites').click();
  await button(page, /Réviser le code/).click();
  await expectAccessible(page);
  await button(page, /Par thème/).click();
  await expect(page.getByText('Détails de la réussite').first()).toBeVisible();
  // The screens change inside one gamification-page element, so the scroll position of the screen
  // before would carry over unless it is reset. The focus must move as well, because the button
  // that was pressed is gone.
  await expect(page.getByRole('main')).toBeFocused();
  expect(await page.locator('gamification-page').evaluate((it) => it.scrollTop)).toBe(0);
  // Three steps led here from the profile, and three steps back undo them in reverse order.
  await back(page);
  await expect(heading(page, 'Progression dans cette catégorie')).toBeVisible();
  await back(page);
  await expect(heading(page, 'Toutes les catégories')).toBeVisible();
  await back(page);
  await expect(heading(page, 'Mon profil')).toBeVisible();
  await expect(page).toHaveTitle(/Profil/);
  // Forward enters the page at its first screen, not at the one that was open deepest.
  await page.goForward();
  await expect(heading(page, 'Toutes les catégories')).toBeVisible();
});

test('a page opened by its address asks for its data once', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test');
  // Leaving the application ends its requests, so the count taken next holds still.
  await page.goto('about:blank');
  const asked = async () =>
    (await school.asked()).filter(({ path }) => /badges$/.test(path)).length;
  const before = await asked();
  // Waiting for a quiet network gives a second, unwanted request the time to be counted.
  await page.goto('/reussites', { waitUntil: 'networkidle' });
  await pageShown(page);
  expect(await asked()).toBe(before + 1);
});

test('“Réessayer” brings a page whose data did not come', async ({ page, school }) => {
  // The rule is set before the sign-in, which opens the page straight away.
  await school.rule({ path: '/api/*badges', status: 500 });
  await school.signIn(page, 'code@ecole.test', { at: 'reussites' });
  await expect(heading(page, /indisponible/)).toBeVisible();
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(button(page, /Réviser le code/)).toBeVisible();
  await expect(heading(page, /indisponible/)).toHaveCount(0);
});

test('Back closes the menu of a tablet, and the page stays', async ({ page, school }) => {
  // Wider than the 375 pixels of the configuration, to get the layout of a tablet.
  await page.setViewportSize({ width: 820, height: 1180 });
  await school.signIn(page, 'code@ecole.test', { at: 'offres' });
  const menu = button(page, 'Menu');
  await menu.click();
  await expect(menu).toHaveAttribute('aria-expanded', 'true');
  await back(page);
  await expect(menu).toHaveAttribute('aria-expanded', 'false');
  await expect(page).toHaveURL(/\/offres$/);
});
