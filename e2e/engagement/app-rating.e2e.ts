/*
 * Follows a student from the question whether she likes the application to the place where she can
 * say so: the iPhone's own prompt, a store's page or the school's. Every test first gets a false
 * `window.open`, then signs the same student in with a kind of phone, or none for a computer. The
 * outcome is read from three places: the addresses noted by that `open`, the flag in the phone's
 * storage, and the requests for the badge.
 */
import type { Page } from '@playwright/test';
import { stored } from '../kit/device';
import { button, buttonWith } from '../kit/find';
import { expect, expectAccessible, test } from '../kit/school';

const main = (page: Page) => page.getByRole('main');
const opened = (page: Page) => page.evaluate<string[]>('opened');
/**
 * The key begins with the student's number, 140, which the school's review address below carries
 * as `id`. The flag is `undefined` until something counts as a rating.
 */
const isDone = async (page: Page) =>
  ((await stored(page, 'quorna-phone'))['140-Config'] as { appRatingDone?: boolean }).appRatingDone;

// The stores are not visited; the application of Android's is not installed.
test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    const addresses: string[] = [];
    const open = (address: string) => {
      addresses.push(address);
      if (address.startsWith('market:')) throw new Error('No store');
      return {};
    };
    Object.assign(window, { open, opened: addresses });
  }),
);

test('an iPhone asks for the stars itself, and the badge is granted', async ({ page, school }) => {
  // Without her series the first page has no reason to ask.
  await school.rule({ path: '/api/v2/account/*/sessions', status: 500 });
  await school.signIn(page, 'motive@ecole.test', { at: 'edit-email', phone: 'ios' });
  // The dashboard needs its data again, or it would still have no reason to ask.
  await school.endRules();
  await page.goto('/dashboard');
  await page.getByRole('alertdialog').getByRole('button', { name: "J'adore" }).click();
  await expect(main(page)).toContainText('Faites-le savoir');
  await button(page, 'Retour').click();
  await button(page, 'Je suis déçue').click();
  await expect(button(page, 'Proposer une amélioration')).toBeVisible();
  await page.goBack();
  await buttonWith(page, "J'adore").click();
  await expect(main(page)).toContainText('tes attentes, Zoé.');
  await expectAccessible(page);
  await button(page, 'Je donne 5 étoiles').click();
  await expect(page).toHaveURL(/\/profil$/);
  // One request for the phone's own prompt and no address opened: the two ways must not both be
  // taken.
  expect([await page.evaluate('storeReviews'), await opened(page), await isDone(page)]).toEqual([
    1,
    [],
    true,
  ]);
  await expect.poll(() => school.asked('/api/v1/badges/*/grant_on')).not.toEqual([]);
});

test('a review is written in the store, and two taps open it once', async ({ page, school }) => {
  await school.signIn(page, 'motive@ecole.test', { at: 'rating', phone: 'ios' });
  await button(page, 'Je suis déçue').click();
  // The list below must hold exactly one address, so the second tap has to be ignored.
  await button(page, 'Rédiger un avis').dblclick();
  await expect(page).toHaveURL(/\/profil$/);
  expect(await opened(page)).toEqual([expect.stringMatching(/\/app\/id\d*\?action=write-review$/)]);
  // Read through `window`, since the bare name would throw when no prompt was ever asked for.
  expect([await page.evaluate('window.storeReviews'), await isDone(page)]).toEqual([
    undefined,
    true,
  ]);
});

test('Android opens its store, or else the store’s page', async ({ page, school }) => {
  await school.signIn(page, 'motive@ecole.test', { at: 'rating', phone: 'android' });
  await buttonWith(page, "J'adore").click();
  await button(page, 'Je donne 5 étoiles').click();
  await expect(page).toHaveURL(/\/profil$/);
  // Joined by a comma, the list shows the order too: the store's application is tried first, and
  // its web page follows once that throws.
  expect((await opened(page)).join()).toMatch(/^market:.*,https:.*\/store\/apps\/details\?id=/);
  expect(await isDone(page)).toBe(true);
});

test('a computer reaches the school, and nothing counts as rated', async ({ page, school }) => {
  await school.signIn(page, 'motive@ecole.test', { at: 'rating' });
  await buttonWith(page, "J'adore").click();
  await button(page, 'Je donne 5 étoiles').click();
  await expect.poll(() => opened(page)).toEqual([expect.stringMatching(/\/app$/)]);
  await button(page, 'Retour').click();
  await button(page, 'Je suis déçue').click();
  await button(page, 'Donner mon avis').click();
  await expect(page).toHaveURL(/\/profil$/);
  // Second in the list, after the address ending in `/app`, because no page was loaded in between.
  // The accent of the first name must be encoded as UTF-8, `%C3%A9`, to survive in the address.
  expect((await opened(page))[1]).toMatch(
    /\/to\/[^#]+#id=140&first_name=Zo%C3%A9&.*client_type=pack/,
  );

  await page.goto('/rating');
  await button(page, 'Je suis déçue').click();
  await button(page, 'Contacter le service client').click();
  await expect(page).toHaveURL(/\/profil$/);
  // The `goto` above started an empty list, hence a single address here.
  expect(await opened(page)).toEqual([expect.stringContaining('Contact?token=')]);
  expect(await school.asked('/api/v1/badges/*/grant_on')).toEqual([]);
});
