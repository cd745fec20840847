/*
 * Browser tests of what a student is told between leaving a checkout and the moment the payment is
 * counted. Two mistakes are guarded against: announcing a payment to someone who only looked at
 * the price, and leaving someone who did pay without news or selling the same thing twice. The
 * tests that need the time in between call `delayPayments` before paying, and some let the payment
 * through later with `countPayments`. Checks that no notice shows mostly come after `hasLooked`,
 * because a notice that has not had time to appear is hidden too.
 */
import type { Page } from '@playwright/test';
import { button, buttonWith, heading, pay } from '../kit/find';
import { checkout, liveAt, PHONE, question } from '../kit/funnel-steps';
import { expect, expectAccessible, test } from '../kit/school';

/**
 * Neither path has a leading slash: `signIn` takes them as they are, while `goto` needs the slash
 * put in front.
 */
const PACK = 'tunnelpaiementv2/BVM/big_pack/1/false';
const HOURS = 'tunnelpaiementv2/BVM/hour_pack/10/true';
const NO_FORMULA = "Tu n'as pas encore choisi de formule";
const checking = (page: Page) => heading(page, 'Vérification de ton paiement');
const hasPaid = (page: Page) => heading(page, 'As-tu déjà payé');
const thanks = (page: Page) => page.getByText('Ton paiement est bien reçu');
const entry = (page: Page, name: string) => page.locator('purchase-entry', { hasText: name });
/**
 * The lookahead turns away the dearer pack: "Pack Code Premium 39€" does not match, though "Pack
 * Code " followed by anything else does. Without it the locator could match two cards and a click
 * would fail.
 */
const theoryPack = (page: Page) => buttonWith(page, /^Pack Code (?!Premium)/);
const shopsLink = (page: Page) => page.getByRole('link', { name: 'Continuer' });

/** It has looked more than once, and shows what the looks before have found. */
async function hasLooked(page: Page): Promise<void> {
  // `waitForResponse` counts only what arrives after it is called, so three turns mean three new
  // replies. It relies on the page asking again by itself; on a page that has stopped asking, the
  // test times out here.
  for (let look = 0; look < 3; look++) await page.waitForResponse(/\/account\/\d+\/payments/);
}
/** Follows a link on the web page that shows. */
const followLink = (page: Page, address: string) =>
  page.evaluate((to) => location.assign(to), address);

test.use({ viewport: PHONE, reducedMotion: 'reduce' });

/**
 * Expects the funnel to be open already, and leaves the page where "Procéder au paiement" can be
 * tapped.
 */
async function toRecap(page: Page): Promise<void> {
  await liveAt(page);
  await question(page, /déjà pris des leçons/);
  await button(page, 'Non').click();
}

test('who has only looked at the price finds everything as it was', async ({ page, school }) => {
  await school.signIn(page, 'assidu@ecole.test', { at: 'offres' });
  await theoryPack(page).click();
  await button(page, 'Payer').waitFor();
  await page.goBack();
  await expect(theoryPack(page)).toBeVisible();
  // Without this wait the next line would pass at once, before the page had any chance to show the
  // notice wrongly.
  await hasLooked(page);
  await expect(checking(page)).toBeHidden();
  for (const path of ['/conduite', '/offres', '/achats']) {
    await page.goto(path);
    // A page that is still blank hides the notice as well, so some heading must show first.
    await expect(page.getByRole('heading').first()).toBeVisible();
    await expect(checking(page)).toBeHidden();
  }
  // The loop ended on /achats, so this is read there: no purchase has been made up.
  await expect(heading(page, NO_FORMULA)).toBeVisible();
  // Only who opens the very same again is asked, once.
  await page.goto('/offres');
  await theoryPack(page).click();
  await expect(hasPaid(page)).toBeVisible();
  await expectAccessible(page);
  // "Non" has to lead on to the checkout, not back to the offers.
  await button(page, 'Non').click();
  await button(page, 'Payer').waitFor();
  // By a bookmark, in place of Back.
  await page.goto(`${school.address}/achats`);
  await expect(heading(page, NO_FORMULA)).toBeVisible();
  // `count()` does not wait, so it stands after an expectation that proves the page has loaded.
  expect(await thanks(page).count()).toBe(0);
});

test('who was sent back by the shop reads that the payment is being checked, in all tabs', async ({
  page,
  school,
  context,
}) => {
  await school.delayPayments();
  await school.signIn(page, 'code@ecole.test', { at: PACK });
  // A page of the same context shares cookies and storage with the first, which makes it a second
  // tab of the same signed-in student.
  const tab = await context.newPage();
  await tab.goto(`/${PACK}`);
  await toRecap(tab);
  // Both tabs reach the recap before either pays. The second one therefore still offers a purchase
  // that was loaded when there was no payment.
  await toRecap(page);
  await button(page, 'Procéder au paiement').click();
  await checkout(page);
  await button(page, 'Payer').click();
  await button(tab, 'Procéder au paiement').click();
  // The second tab asks before it sells the pack again. It can know of the checkout only from what
  // the tabs share or from the server, as it was not reloaded.
  await expect(hasPaid(tab)).toBeVisible();
  await button(tab, 'Oui').click();
  await expect(tab).toHaveURL(/\/achats$/);
  await expect(checking(tab)).toBeVisible();

  await shopsLink(page).click();
  await expect(checking(page)).toBeVisible();
  await expectAccessible(page);
  // While the payment is awaited, even a direct address of the pack leads to the purchases instead
  // of a new sale.
  await page.goto('/tunnel-paiement/BVM/big_pack');
  await expect(page).toHaveURL(/\/achats$/);
  await school.countPayments();
  // Neither tab is reloaded: each has to find the counted payment by its own looks, hence the long
  // timeout.
  for (const one of [page, tab]) {
    await expect(entry(one, 'Vadi Zidera')).toBeVisible({ timeout: 20_000 });
    await expect(checking(one)).toBeHidden();
  }

  // Once the pack is owned, the same address offers hours in its place.
  await page.goto('/tunnel-paiement/BVM/big_pack');
  await button(page, 'Acheter des heures').click();
  await expect(page).toHaveURL(/\/offres$/);
});

test('a payment that comes after a Back shows by itself, and is not sold on another device', async ({
  page,
  school,
  browser,
}) => {
  // `browser.newPage` makes a context of its own, with separate storage, so this acts as another
  // device. It signs in before the payment and keeps a list of offers from that time.
  const other = await browser.newPage({ baseURL: school.address });
  await school.signIn(other, 'assidu@ecole.test', { at: 'offres' });
  await school.signIn(page, 'assidu@ecole.test', { at: 'offres' });
  await school.delayPayments();
  await theoryPack(page).click();
  await button(page, 'Payer').click();
  await shopsLink(page).waitFor();
  // The first Back leaves the shop's page with the "Continuer" link, the second leaves the
  // checkout.
  await page.goBack();
  await page.goBack();
  await expect(theoryPack(page)).toBeVisible();
  await hasLooked(page);
  await expect(checking(page)).toBeHidden();
  // From here on nothing is done on `page`, so the thanks can only come from its own looking.
  await school.countPayments();
  await expect(thanks(page)).toBeVisible({ timeout: 20_000 });
  await expect(theoryPack(page)).toBeHidden();

  // The old list still shows the pack as on sale; the tap must find out that it is owned.
  await theoryPack(other).click();
  await expect(other.getByText('Tu as déjà ce pack')).toBeVisible();
  await expect(entry(other, 'Pack Code')).toBeVisible();
  await other.close();
});

test('only the shop’s own link tells of a payment, also after a look, a Back and a Forward', async ({
  page,
  school,
}) => {
  await school.delayPayments();
  await school.signIn(page, 'assidu@ecole.test', { at: 'offres' });
  const offers = `${school.address}/offres`;
  await theoryPack(page).click();
  await button(page, 'Payer').waitFor();
  // As from a search engine.
  await page.goto(school.address.replace('//', '//autre.'));
  // The address is opened from within the foreign page, so the browser treats it as a link from
  // there. A `goto` would look like a typed address and prove nothing about links. The foreign
  // host is the school's own with "autre." put before it.
  await followLink(page, offers);
  await expect(theoryPack(page)).toBeVisible();
  await hasLooked(page);
  await expect(checking(page)).toBeHidden();

  await theoryPack(page).click();
  await button(page, 'Non').click();
  await button(page, 'Payer').waitFor();
  await page.goBack();
  await expect(theoryPack(page)).toBeVisible();
  // Forward returns to the checkout without passing through the card again, and a payment made
  // from there must still be recognised.
  await page.goForward();
  await button(page, 'Payer').click();
  await shopsLink(page).click();
  await expect(checking(page)).toBeVisible();
});

test('the shop’s other pages tell of no payment', async ({ page, school }) => {
  await school.office('purchase', { email: 'assidu@ecole.test', id: '311' });
  await school.signIn(page, 'assidu@ecole.test', { at: 'offres' });
  await theoryPack(page).click();
  await button(page, 'Payer').waitFor();
  await page.goBack();
  await page.goto('/achats');
  await button(page, 'Voir mes factures').click();
  // The link must start from the invoices, so their heading is awaited before it is followed.
  await heading(page, 'Tes factures').waitFor();
  await followLink(page, `${school.address}/achats`);
  await expect(button(page, 'Voir mes factures')).toBeVisible();
  await hasLooked(page);
  await expect(checking(page)).toBeHidden();
});

test('hours that were bought on another device are no payment of who only looks', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at: HOURS });
  await toRecap(page);
  // The purchase is entered after the recap was loaded, so the page meets hours it did not know of
  // just as the student opens the checkout.
  await school.office('purchase', { email: 'conduite@ecole.test', id: '312' });
  // As far away as in life: the account is read meanwhile.
  await school.rule({ path: '/api/v1/session/new', delay: 1000 });
  await button(page, 'Procéder au paiement').click();
  await checkout(page);
  await page.goBack();
  await hasLooked(page);
  expect(await thanks(page).count()).toBe(0);
});

test('a Premium pack that is paid is known as paid', async ({ page, school }) => {
  await school.signIn(page, 'assidu@ecole.test', { at: 'offres' });
  await buttonWith(page, /^Pack Code Premium/).click();
  await button(page, 'Payer').click();
  // Payments are not delayed here, so the thanks come straight away and the checking notice has no
  // reason to show.
  await shopsLink(page).click();
  await expect(thanks(page)).toBeVisible();
  await expect(entry(page, 'Pack Code Premium')).toBeVisible();
  await expect(checking(page)).toBeHidden();
});

/**
 * `isAsked` is for a second purchase of the same hours: the question whether one has paid comes up
 * then, and "Non" goes on to the checkout.
 */
async function buyHours(page: Page, isAsked = false): Promise<void> {
  await toRecap(page);
  await button(page, 'Procéder au paiement').click();
  if (isAsked) await button(page, 'Non').click();
  // The driving home comes to lie beneath the checkout.
  await expect(page).toHaveURL(/\/conduite$/);
  await pay(page);
  // On a phone the shop is shown in a frame above the app, so its link has to be looked for inside
  // that frame.
  await page.frameLocator('iframe').getByRole('link', { name: 'Continuer' }).press('Enter');
  await expect(checking(page)).toBeVisible();
}

// The phone is part of the titles because two tests of one file may not bear the same title.
for (const phone of ['android', 'ios'] as const) {
  test(`the first purchase is awaited on ${phone}, and the same hours are sold again after a question`, async ({
    page,
    school,
  }) => {
    await school.delayPayments();
    await school.signIn(page, 'nouveau@ecole.test', { at: HOURS, phone });
    await buyHours(page);
    await expect(heading(page, NO_FORMULA)).toBeHidden();
    await page.goto(`/${HOURS}`);
    await buyHours(page, true);
    await page.goto('/achats');
    // Both purchases are held back until now. Two entries must then appear, so the second was not
    // taken for the first.
    await school.countPayments();
    await expect(entry(page, '10 heures')).toHaveCount(2, { timeout: 15_000 });
    await expect(heading(page, 'Mes crédits')).toBeVisible();
  });

  test(`the cross of the checkout on ${phone} tells of nothing but what has come`, async ({
    page,
    school,
  }) => {
    await school.delayPayments();
    await school.signIn(page, 'nouveau@ecole.test', { at: PACK, phone });
    await toRecap(page);
    await button(page, 'Procéder au paiement').click();
    await expect(page).toHaveURL(/\/conduite$/);
    await pay(page);
    await expect(page.frameLocator('iframe').getByText('Merci pour ton achat')).toBeVisible();
    // The closing button has another name on iOS. Closing follows no link of the shop, so the app
    // is not told of the payment, although it was made.
    await button(page, phone === 'ios' ? 'Retour' : 'Fermer').click();
    await expect(buttonWith(page, 'Découvrir le Vadi Zidera')).toBeVisible();
    await hasLooked(page);
    await expect(checking(page)).toBeHidden();
    await school.countPayments();
    // The app claimed nothing after the cross, yet it must show the credits by itself once the
    // payment counts.
    await expect(page.getByText('17 crédits restants')).toBeVisible({ timeout: 20_000 });
  });
}
