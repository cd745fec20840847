/*
 * Follows the fee for a theory test to the shop and back, and checks that a payment books the slot
 * it was made for, once. The way is the summary, "Valider et payer", "Payer" in the shop, then
 * "Continuer" back to the application, which looks for the credit before it books. Tests break
 * this chain at different points: the credit comes late, the page is reloaded, another window is
 * open, the slot is gone or too much time has passed. Paying and booking are separate, so the log
 * is also checked for bookings that must not have been made yet.
 */
import type { Page } from '@playwright/test';
import { moveClock } from '../kit/device';
import {
  BOOKING as at,
  booked,
  bookings,
  reachCheckout,
  reachFee,
  reachRecap,
  searchLyon,
  slots,
} from '../kit/exam-steps';
import { button, heading, pay } from '../kit/find';
import { expect, expectAccessible, pageShown, type School, test } from '../kit/school';

test.use({ viewport: { width: 375, height: 812 }, timezoneId: 'Pacific/Tahiti' });

const checking = (page: Page) => heading(page, 'Vérification de ton paiement');
/**
 * The final star lets a query string follow. Route and unroute are given this same pattern, which
 * is how the route is found again.
 */
const EXAMS = '**/theory_tests*';

/** With the papers that the school has, and no credit. */
async function reachShop(page: Page, school: School): Promise<void> {
  await school.signIn(page, 'papiers@ecole.test', { at });
  await reachRecap(page);
  await button(page, 'Valider et payer').click();
  // Ends in the shop with nothing paid, so the caller decides when the payment happens.
  await button(page, 'Payer').waitFor();
}

test('a payment that comes late is waited for, over a reload too', async ({ page, school }) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachCheckout(page);
  await button(page, 'Payer').click();
  // Set after paying and before the return: the application comes back to an empty stock of
  // credits, as if the payment were still on its way.
  await school.rule({ path: '/api/v1/account/*/credit_stocks', body: { data: {} } });
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(checking(page)).toBeVisible();
  await expect(page.getByText('réservé dès réception de ton paiement')).toBeVisible();
  // While the payment is being checked the fee must not be shown again, or the student might pay
  // twice.
  await expect(page.getByText('Frais d’inscription')).toBeHidden();
  await expectAccessible(page);
  await page.reload();
  await expect(checking(page)).toBeVisible();
  // Only the credit was missing. Once it shows, the booking follows without another click, even
  // though the page was reloaded in between.
  await school.endRules();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toMatchObject([{ status: 200 }]);
  expect(await school.asked('/boutique/paiement')).toHaveLength(2);
});

test('the fee books the slot for which it was paid, and in no other window', async ({
  page,
  school,
  context,
}) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  const slot = await reachFee(page);
  // Shares the student's session and storage with the first window, but goes on to choose a slot
  // of its own.
  const other = await context.newPage();
  await other.goto(`/${at}`);
  await searchLyon(other);
  await button(other, /^Lyon Gare/).click();
  await button(other, 'Confirmer ce centre').click();
  await slots(other).nth(1).click();
  await button(other, 'Valider').click();
  await button(page, 'Valider et payer').click();
  await expect(button(page, 'Payer')).toBeVisible();
  await button(other, 'Valider et payer').click();
  await button(other, 'Non').click();
  await button(other, 'Payer').waitFor();
  // The second window has been to the shop as well and has left it unpaid, so a credit that
  // appears now cannot be its own.
  await other.goBack();
  await expect(button(other, 'Valider et payer')).toBeVisible();
  await button(page, 'Payer').click();
  // The other window sees the credit, and leaves it to its student.
  await expect(button(other, 'Valider')).toBeVisible({ timeout: 20_000 });
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(booked(page)).toBeVisible();
  await button(other, 'Valider').click();
  // Pressing the button in the second window leads to the slot of the first, not to a second
  // booking.
  await expect(other.getByRole('status')).toContainText(slot);
  expect(await bookings(school)).toHaveLength(1);
});

test('the fee for one slot books no other', async ({ page, school }) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachCheckout(page);
  await button(page, 'Payer').click();
  // The credit stays hidden until the student has moved to another slot, so that it arrives when
  // the choice is no longer the one that was paid for.
  await school.rule({ path: '/api/v1/account/*/credit_stocks', body: { data: {} } });
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(checking(page)).toBeVisible();
  await expect(button(page, 'Valider')).toBeVisible();
  await button(page, 'Retour').first().click();
  await searchLyon(page);
  await button(page, /^Lyon Gare/).click();
  await button(page, 'Confirmer ce centre').click();
  await slots(page).nth(1).click();
  await button(page, 'Valider').click();
  await expect(checking(page)).toBeVisible();
  await school.endRules();
  await expect(page.getByText('Il te reste à réserver ton examen')).toBeVisible();
  await expect(checking(page)).toBeHidden();
  // Nothing was booked by itself for the new slot. The credit is still there, and the student's
  // own click below uses it.
  expect(await bookings(school)).toEqual([]);
  await button(page, 'Valider').click();
  await expect(booked(page)).toBeVisible();
});

test('a Back from the paid checkout books, and a look books nothing', async ({ page, school }) => {
  await reachShop(page, school);
  // A visit to the shop without paying: the fee is still asked for afterwards, and the check
  // further down finds no booking.
  await page.goBack();
  await expect(button(page, 'Valider et payer')).toBeVisible();
  await page.goForward();
  await button(page, 'Payer').click();
  // The link appears once the payment is made. Until the student returns to the application, no
  // booking has been sent.
  await page.getByRole('link', { name: 'Continuer' }).waitFor();
  expect(await bookings(school)).toEqual([]);
  // Two steps back, since paying has put one more page on top of the checkout.
  await page.goBack();
  await page.goBack();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toHaveLength(1);
});

test('a reload right after the payment has come books all the same', async ({ page, school }) => {
  await reachShop(page, school);
  await button(page, 'Payer').click();
  const back = page.getByRole('link', { name: 'Continuer' });
  await back.waitFor();
  // The page reads what is booked as it opens, and again before it books: so long, nothing is sent.
  let reads = 0;
  // The first read passes; for later ones the handler returns nothing and they stay unanswered,
  // which stops the page just before it books.
  await page.route(EXAMS, (route) => (++reads === 1 ? route.continue() : undefined));
  await back.click();
  await expect.poll(() => reads).toBe(2);
  // Lifted before the reload, or the new page would hang on the same read.
  await page.unroute(EXAMS);
  await page.reload();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toHaveLength(1);
});

test('a paid slot that was taken meanwhile is not asked for again by a reload', async ({
  page,
  school,
}) => {
  await reachShop(page, school);
  await button(page, 'Payer').click();
  // Gives the slot away just before the booking arrives, so the school refuses a test that has
  // been paid for.
  await page.route('**/code_exams', async (route) => {
    const data = { id: route.request().postDataJSON().session_id };
    await page.request.post('/control/exam-slot', { data });
    await route.continue();
  });
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(heading(page, 'Échec de la réservation')).toBeVisible();
  await page.reload();
  await reachRecap(page);
  // The one entry is the refused attempt. After the reload the student goes through the steps
  // again, and the lost slot is not tried a second time.
  expect(await bookings(school)).toHaveLength(1);
});

test('who comes back to another page is led to the test that they have paid for', async ({
  page,
  school,
}) => {
  await reachShop(page, school);
  await button(page, 'Payer').click();
  await page.getByRole('link', { name: 'Continuer' }).waitFor();
  // Opens the home page instead of following the link back, so the notice there has to lead to the
  // booking.
  await page.goto(school.address);
  await button(page, 'RÉSERVER').click();
  await expect(booked(page)).toBeVisible();
  await expect(button(page, 'RÉSERVER')).toBeHidden();
  expect(await bookings(school)).toHaveLength(1);
});

test('a new tab tells of the paid test that is still to be booked, and leaves it to the other', async ({
  page,
  context,
  school,
}) => {
  await reachShop(page, school);
  const other = await context.newPage();
  await other.goto(school.address);
  // The page must have been shown before the next check, which an empty page would satisfy as
  // well.
  await pageShown(other);
  await expect(button(other, 'RÉSERVER')).toBeHidden();
  await button(page, 'Payer').click();
  // Who closes the tab here has booked nothing.
  await page.getByRole('link', { name: 'Continuer' }).waitFor();
  // The second tab needs a new look to learn of the credit. It then offers the booking but makes
  // none.
  await other.reload();
  await expect(button(other, 'RÉSERVER')).toBeVisible();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(booked(page)).toBeVisible();
  expect(await bookings(school)).toHaveLength(1);
});

test('the notice of a payment books no test that another window may have paid for', async ({
  page,
  context,
  school,
}) => {
  await reachShop(page, school);
  // The first window leaves the shop without paying, so the credit it finds later comes from the
  // other window.
  await page.goto(school.address);
  const other = await context.newPage();
  await other.goto(`${school.address}/${at}`);
  await reachRecap(other);
  await button(other, 'Valider et payer').click();
  await button(other, 'Non').click();
  await button(other, 'Payer').click();
  await other.getByRole('link', { name: 'Continuer' }).waitFor();
  await page.reload();
  await button(page, 'RÉSERVER').click();
  // The notice leads only as far as the summary, where the student has to confirm. Compare the
  // test above in which the same window had paid and the notice booked at once.
  await expect(button(page, 'Valider')).toBeVisible();
  expect(await bookings(school)).toEqual([]);
  await other.getByRole('link', { name: 'Continuer' }).click();
  await expect(booked(other)).toBeVisible();
});

test('credits that did not come are not “none”', async ({ page, school }) => {
  await school.rule({ path: '/api/v1/account/*/credit_stocks', status: 500 });
  await school.signIn(page, 'candidat@ecole.test', { at });
  await reachRecap(page);
  // With the credits unknown, the page may neither ask for the fee nor assume that there is none
  // to pay.
  await expect(page.getByText('Frais d’inscription')).toBeHidden();
  await button(page, 'Valider').click();
  await expect(page.getByText('Une erreur est survenue, réessaie plus tard.')).toBeVisible();
  await school.endRules();
  await button(page, 'Valider').click();
  await expect(booked(page)).toBeVisible();
  // The shop was not opened at all, neither by the failed attempt nor by the successful one.
  expect(await school.asked('/boutique/paiement')).toEqual([]);
});

test('a choice is not booked after an hour at the shop, and a Back finds it again', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'nouveau@ecole.test', { at });
  await reachCheckout(page);
  await button(page, 'Payer').waitFor();
  await page.goBack();
  await expect(heading(page, 'Lyon Gare')).toBeVisible();
  await expect(checking(page)).toBeHidden();
  await button(page, 'Valider et payer').click();
  await button(page, 'Non').click();
  await button(page, 'Payer').click();
  // 3,601,000 milliseconds are one hour and one second, just past the limit. The payment is made,
  // but the choice is too old, so the student starts again and nothing is booked.
  await moveClock(page, 3_601_000);
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(heading(page, 'Réserver mon examen')).toBeVisible();
  expect(await bookings(school)).toEqual([]);
});

for (const phone of ['android', 'ios'] as const) {
  test(`on ${phone} the end of the checkout books, once`, async ({ page, school }) => {
    await school.signIn(page, 'nouveau@ecole.test', { at, phone });
    await reachCheckout(page);
    // On a phone the shop opens in a frame inside the application, so its links are looked up
    // there.
    const shop = page.frameLocator('iframe');
    await pay(page);
    await shop.getByRole('link', { name: 'Continuer' }).press('Enter');
    await expect(booked(page)).toBeVisible();
    await button(page, 'Suivant').click();
    await expect(page).toHaveURL('/code');
    expect(await bookings(school)).toHaveLength(1);
    const shown = await school.asked('/boutique/paiement');
    // The shop is told the kind of phone and the page to return to, joined by a colon.
    expect(shown[0]?.query).toMatchObject({ device_and_path: `${phone}:${at}` });
  });

  test(`on ${phone} the paid checkout books when it is closed, also with a late payment`, async ({
    page,
    school,
  }) => {
    // Held back before the payment, so that the shop can be closed while the credit is still
    // missing.
    await school.delayPayments();
    await school.signIn(page, 'papiers@ecole.test', { at, phone });
    await reachRecap(page);
    await button(page, 'Valider et payer').click();
    await pay(page);
    await expect(page.frameLocator('iframe').getByText('Merci pour ton achat')).toBeVisible();
    // The closing button has another name on each system. The last one is taken, as the page
    // underneath may have a button of the same name.
    await button(page, phone === 'ios' ? 'Retour' : 'Fermer')
      .last()
      .click();
    // The credit has not been counted yet, so the summary still offers to pay. The booking must
    // follow by itself as soon as it is.
    await expect(button(page, 'Valider et payer')).toBeVisible();
    await school.countPayments();
    await expect(booked(page)).toBeVisible();
    expect(await bookings(school)).toHaveLength(1);
  });
}
