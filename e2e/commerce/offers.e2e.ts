/*
 * Browser tests of the offers page, where a zone decides the prices and a tapped card leads
 * towards a purchase. A guest picks the zone in a map dialog, while a signed-in student's zone is
 * saved in the profile. The thread through the tests is that the price on the card is the price
 * that is sold, also when replies fail, come late or get lost, or when an old copy is on show.
 * Trouble is made in two ways: `school.rule` sets how the server answers, and `page.route` holds
 * or rewrites replies on their way to the browser.
 */
import type { Page } from '@playwright/test';
import { sentEvents } from '../kit/device';
import { buttonWith as button } from '../kit/find';
import { checkout, liveAt, question } from '../kit/funnel-steps';
import { loseAnswers } from '../kit/network';
import { expect, expectAccessible, pageShown, test } from '../kit/school';

/**
 * Serves both as a path for `school.rule` and inside `page.route` patterns, where the stars around
 * it let the host and a query through.
 */
const OWN_OFFERS = '/api/v1/offers/user_custom_offers';
const map = (page: Page) => page.getByRole('dialog', { name: /^Où souhaites-tu/ });
const best = (page: Page) => page.locator('special-offer');
const tenHours = (page: Page) => button(page, /^10 heures/);

/**
 * Finds a place but confirms nothing; the zone is taken only when "Valider" is tapped.
 */
async function search(page: Page, text: string): Promise<void> {
  const field = page.getByRole('combobox', { name: 'Renseigner mon adresse' });
  await field.fill(text);
  await field.press('Enter');
}

async function chooseZone(page: Page, text: string): Promise<void> {
  await search(page, text);
  // Playwright waits until a button is enabled before it clicks, so this also waits for the place
  // to be found.
  await button(page, 'Valider').click();
}

test('a guest in Lyon sees its prices, the film, and the way into the funnel', async ({ page }) => {
  await page.goto('/offres');
  await expect(button(page, 'Valider')).toBeDisabled();
  await expect(button(page, 'Fermer')).toBeHidden();
  // Escape must not close the map while no zone is chosen: if it did, the search on the next line
  // would find no field.
  await page.keyboard.press('Escape');
  await chooseZone(page, '14 rue de Sèze, Lyon');
  await expect(button(page, 'Rhône')).toBeVisible();
  await expect(best(page)).toContainText('809€');
  // New price, former price and their difference, in that order: 410 − 390 = 20.
  await expect(button(page, /^10 heures/)).toContainText(/390€.*410€.*-20€/);
  await expect(page.getByText('à partir de 39€')).toBeVisible();
  await expectAccessible(page);

  await button(page, 'Quelle offre est faite pour moi').click();
  await expect(page.frameLocator('iframe').getByText('/embed/quelle-offre')).toBeVisible();
  // Back closes the film and leaves the offers in place, as the steps below go on from the same
  // page.
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.getByRole('radio', { name: 'Boîte auto' }).check();
  // The gearbox changes the price without a new search: 809€ becomes 869€ in the same zone.
  await expect(best(page)).toContainText('869€');
  await button(page, /^Examen du code/).click();
  // A guest has no account to buy with, so this card leads to signing up first.
  await expect(page.getByRole('heading', { name: /^Crée ton compte/ })).toBeVisible();
  await page.goBack();
  await button(page, 'Je passe le permis').click();
  await expect(page).toHaveURL(/tunnelpaiementv2/);
});

test('far from any meeting point the prices are those of the nearest', async ({ page, school }) => {
  await page.goto('/offres');
  await search(page, 'Mende');
  await expect(map(page)).toContainText(/pas encore de points de RDV en boîte manuelle/);
  await expect(page.getByRole('link', { name: /^Nous appeler - / })).toBeVisible();
  await expectAccessible(page);
  await page.setViewportSize({ width: 320, height: 568 });
  // A ratio of 1 asks for the whole button within a very small screen, not just an edge of it.
  await expect(button(page, 'Valider')).toBeInViewport({ ratio: 1 });
  // Takes the five digits in brackets from the dialog's text. The empty place in the pattern skips
  // the whole match, and a text without such a code makes the test fail here.
  const [, postal_code] = /\((\d{5})\)/.exec(await map(page).innerText())!;
  // The place that was searched for has no meeting point, so the code has to be that of another
  // place.
  expect(postal_code).not.toBe('48000');
  await button(page, 'Valider').press('Enter');
  await expect(best(page)).toBeVisible();
  // The map was confirmed by keyboard, and focus must land in the page when the dialog is gone
  // instead of getting lost.
  await expect(page.getByRole('main')).toBeFocused();
  // The last request must carry the code that the map showed, and nothing else: `toEqual` would
  // refuse a further parameter.
  expect((await school.asked('/api/v1/offers')).at(-1)?.query).toEqual({ postal_code });
});

test('a guest is never locked in the map', async ({ page, school }) => {
  await page.goto('/offres');
  await expect(map(page)).toBeVisible();
  // With no zone chosen, Back leaves the offers altogether instead of bringing the map up again.
  await page.goBack();
  await expect(page).toHaveURL(/\/code$/);

  await page.goto('/offres');
  await pageShown(page);
  await school.rule({ path: '/api/v2/locations/nearest', status: 500 });
  // With both the nearest place and the offers failing, the guest must get an error and a way to
  // retry.
  await school.rule({ path: '/api/v1/offers', status: 500 });
  await chooseZone(page, 'Lyon');
  await expect(page.getByText('Erreur lors de la récupération des offres')).toBeVisible();
  await school.endRules();
  await button(page, 'Réessayer').click();
  // The list form also demands that there is exactly one such card.
  await expect(best(page)).toHaveText([/749€/]);

  await page.reload();
  await pageShown(page);
  // The reply is held until `answer()` is called, so the loading state lasts long enough to be
  // checked.
  const { promise: left, resolve: answer } = Promise.withResolvers<void>();
  await page.route('**/offers?postal_code=*', (route) => left.then(() => route.continue()));
  await chooseZone(page, 'Lyon');
  // Back while the prices are under way closes the map but keeps the choice, as the price of Lyon
  // at the end shows.
  await page.goBack();
  await expect(map(page)).toBeHidden();
  await expect(page.getByRole('status', { name: 'Chargement' })).toBeVisible();
  answer();
  await expect(best(page)).toContainText('809€');
});

test('a student’s zone changes with "Valider" only, and only once it is saved', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'offres' });
  await expect(button(page, /Prends des heures complémentaires/)).toBeVisible();
  await expect(button(page, 'Quelle offre est faite pour moi')).toBeHidden();
  await button(page, 'Rhône').click();
  await search(page, 'Versailles');
  await expect(button(page, 'Valider')).toBeEnabled();
  // Versailles was found but not confirmed. The count of saved requests further down proves that
  // nothing was sent for it.
  await page.goBack();
  await expect(map(page)).toBeHidden();

  await button(page, 'Rhône').click();
  // Only the first attempt is refused. The map stays open after the error, so "Valider" can be
  // tapped again without a new search.
  await school.rule({ method: 'PUT', path: '/api/v1/students', status: 422, times: 1 });
  await chooseZone(page, 'Versailles');
  await expect(page.getByText('Impossible d’enregistrer ta zone')).toBeVisible();
  await button(page, 'Valider').click();
  await expect(tenHours(page)).toContainText('420€');
  await expect(button(page, 'Île-de-France')).toBeEnabled();
  await expect(map(page)).toBeHidden();
  const saved = (await school.asked('/api/v1/students/104/profile')).map(({ body }) => body);
  const body = { postal_code: '69003', driving_department_postal_code: '78000' };
  // An array here must have the same length, so there were exactly two requests: the refused one
  // and its repeat. In both, `postal_code` stays 69003 and only the driving zone becomes 78000.
  expect(saved).toMatchObject([body, body]);

  await button(page, /^5 heures/).click();
  await expect(page).toHaveURL(/tunnelpaiementv2/);
  expect(await sentEvents(page)).toContainEqual({ name: 'initiate_checkout:hours' });
});

test('a promotion is sold at the price that its card shows', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'offres' });
  // The price is part of the card's pattern, and 390€ is then followed through the recap and the
  // checkout to the purchases.
  await button(page, /^10 heures.*390€/).click();
  await liveAt(page);
  await button(page, /^Oui$/).click();
  await question(page, /déjà pris des leçons/);
  await button(page, /^Non$/).click();
  await expect(page.locator('#product-price')).toHaveText('390€');
  await button(page, /^(Continuer|Procéder au paiement)$/).click();
  await checkout(page);
  await expect(page.getByText('390€')).toBeVisible();
  await button(page, 'Payer').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  // The entry keeps the former price beside the one that was paid.
  await expect(page.locator('purchase-entry').first()).toContainText('410€ 390€');
});

test('of two licence packs the tapped one is sold', async ({ page, school }) => {
  await page.route(`**${OWN_OFFERS}*`, async (route) => {
    const json = await (await route.fetch()).json();
    for (const { attributes } of json.data) {
      // Gives a second pack the type `big_pack`, so the type alone no longer tells which card was
      // tapped.
      if (attributes.title.includes('sans code')) attributes.offer_type = 'big_pack';
    }
    await route.fulfill({ json });
  });
  await school.signIn(page, 'code@ecole.test', { at: 'offres' });
  const card = button(page, /^Vadi Zidera sans code/);
  // Read from the card itself, so the test compares what was shown with what is sold and needs no
  // fixed amount.
  const price = await card.locator('strong').innerText();
  await card.click();
  await liveAt(page);
  await question(page, /déjà pris des leçons/);
  await button(page, /^Non$/).click();
  await expect(page.locator('#product-price')).toHaveText(price);
});

test('of two packs that fit the same answers the tapped one is sold', async ({ page, school }) => {
  // The pack for who has the theory test becomes a second pack for who has not.
  await page.route(`**${OWN_OFFERS}*`, async (route) => {
    const json = await (await route.fetch()).json();
    // The id is a string in this reply, but a number in the recommendations below; both stand for
    // the same offer.
    const twin = json.data.find(({ id }: { id: string }) => id === '219');
    Object.assign(twin.attributes, { offer_type: 'big_pack', title: 'Vadi Express' });
    await route.fulfill({ json });
  });
  await page.route('**/anonymous_recommendations*', async (route) => {
    const json = await (await route.fetch()).json();
    const { offers } = json.data;
    // The funnel gets the twin as a copy of its first offer, with only id, title and amount
    // changed. Everything else fits the same answers, so only the id can keep the two apart.
    offers.push({ ...offers[0], id: 219, title: 'Vadi Express', offer_amount: 779 });
    await route.fulfill({ json });
  });
  await school.signIn(page, 'code@ecole.test', { at: 'offres' });
  await button(page, /^Vadi Express.*779€/).click();
  await liveAt(page);
  await question(page, /déjà pris des leçons/);
  await button(page, /^Non$/).click();
  await expect(page.locator('#product-price')).toHaveText('779€');
  await button(page, 'Procéder au paiement').click();
  // The price could be right by chance, so the id that goes to the checkout is checked as well.
  expect(await checkout(page)).toContain('?offer_id=219&');
});

test('the former zone’s prices never show under the new one’s name', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'offres' });
  // Only the offers fail: the new zone can still be saved, but its prices cannot be had.
  await school.rule({ path: OWN_OFFERS, status: 500 });
  await button(page, 'Rhône').click();
  await chooseZone(page, 'Versailles');
  await expect(button(page, 'Réessayer')).toBeVisible();
  await expect(button(page, 'Île-de-France')).toBeFocused();
  // A reload must not bring the former zone's prices back from a copy either.
  await page.reload();
  await button(page, 'Réessayer').waitFor();
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(tenHours(page)).toContainText('420€');
});

test('a zone whose reply was lost counts when the server took it', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'offres' });
  // The page cannot tell from a missing reply whether the zone was saved. The new price below
  // shows that it did not take the silence for a refusal.
  await loseAnswers(page, 'PUT', '**/students/104/profile');
  await button(page, 'Rhône').click();
  await chooseZone(page, 'Versailles');
  await expect(tenHours(page)).toContainText('420€');
  await expect(button(page, 'Île-de-France')).toBeEnabled();
});

test('the new zone’s prices stand under its name, though the profile does not come', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'offres' });
  // Only reading fails, saving still works. The name and the prices must therefore come from the
  // zone just chosen, not from a profile that is read again.
  await school.rule({ method: 'GET', path: '/api/v1/students/104', status: 500 });
  await button(page, 'Rhône').click();
  await chooseZone(page, 'Versailles');
  await expect(tenHours(page)).toContainText('420€');
  await expect(button(page, 'Île-de-France')).toBeEnabled();
});

test('an old copy does not sell at a price that has changed', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'offres' });
  await school.rule({ path: OWN_OFFERS, status: 500 });
  // The first visit left a copy of the offers. With the server failing, the reload shows that
  // copy, reduction included.
  await page.reload();
  const card = button(page, /^10 heures/);
  await expect(card).toContainText('-20€');
  await school.endRules();
  const { promise: asked, resolve: answer } = Promise.withResolvers<void>();
  await page.route(`**${OWN_OFFERS}*`, async (route) => {
    const json = await (await route.fetch()).json();
    // Without its campaign an offer loses the reduction, so the true price now differs from the
    // copy on show.
    for (const { attributes } of json.data) attributes.offer_campaign = [];
    await asked;
    await route.fulfill({ json });
  });
  await card.click();
  // The reply is still held back, so the tap is visibly waiting for the current price and has sold
  // nothing yet.
  await expect(card).toHaveAttribute('aria-busy', 'true');
  answer();
  await expect(page.getByText('Le prix de cette offre vient de changer')).toBeVisible();
  await expect(card).not.toContainText('-20€');
  // The student stays on the offers and sees the new price; buying takes another tap.
  await expect(page).toHaveURL(/\/offres$/);
});

test('offers that did not come are not "none", and an old copy sells nothing unasked', async ({
  page,
  school,
}) => {
  // Set before signing in, so there is no earlier copy to fall back on and the page must offer a
  // retry.
  await school.rule({ path: OWN_OFFERS, status: 500 });
  await school.signIn(page, 'code@ecole.test', { at: 'offres' });
  await expect(button(page, 'Réessayer')).toBeVisible();
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(best(page)).toBeVisible();

  await school.rule({ path: OWN_OFFERS, status: 500 });
  await page.reload();
  await expect(best(page)).toBeVisible();
  await school.endRules();
  // An empty list with status 200 is a real answer, unlike the 500 before it: the offer is gone,
  // and its card must go too.
  await school.rule({ path: OWN_OFFERS, status: 200, body: { data: [] } });
  await button(page, 'Je passe le permis').click();
  await expect(page.getByText('Cette offre n’est plus disponible')).toBeVisible();
  await expect(best(page)).toBeHidden();
});
