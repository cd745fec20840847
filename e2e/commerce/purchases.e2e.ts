/*
 * Browser tests of the purchases page, of overdue instalments and of the referral code. A student
 * with an unpaid instalment is led to pay it, and the app must then learn of the payment whether
 * the student follows the shop's link, closes the paying page, or has paid in another tab or on
 * another device. Until that is known the page says that it is checking, and congratulates only
 * afterwards. The remaining tests keep a failed or silent server from passing for an empty
 * history, and a failed copy from passing for a done one.
 */
import type { Page } from '@playwright/test';
import { stored, tapLink } from '../kit/device';
import { buttonWith as button, heading, pay } from '../kit/find';
import { expect, expectAccessible, pageShown, test } from '../kit/school';
import { signIn } from '../kit/sign-in';

/**
 * Matches any part of the entry's text, so "Pack Code" would find "Pack Code Premium" too.
 */
const entry = (page: Page, name: string) => page.locator('purchase-entry', { hasText: name });
const NO_FORMULA = "Tu n'as pas encore choisi de formule";

test('what was bought shows in the purchases, at the price of the offer', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'nouveau@ecole.test', { at: 'achats' });
  await expect(heading(page, NO_FORMULA)).toBeVisible();
  // With no purchase there are no invoices to see; the same button is tapped further down, once
  // something has been bought.
  await expect(button(page, 'Voir mes factures')).toBeDisabled();
  await button(page, 'Choisir mon offre').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Fermer' }).click();
  await button(page, /^Pack Code Premium.*39€/).click();
  await button(page, 'Payer').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(entry(page, 'Pack Code Premium')).toContainText('39€');
  await expect(heading(page, 'Mes crédits')).toBeVisible();
  await button(page, 'Voir mes factures').click();
  await expect(page.getByText(/^FAC-.*Pack Code Premium, 39€$/)).toBeVisible();

  // The buyer is no longer only registered.
  await page.goto('/dashboard');
  await expect(button(page, "Démarrer l'entraînement")).toBeVisible();
});

test('the history tells of reductions, refunds, instalments and expiries', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'achats@ecole.test', { at: 'achats' });
  // A list asks for exactly these three lines in this order, so a missing or additional kind of
  // credit fails.
  await expect(page.locator('credit-list li')).toHaveText([
    /30 crédits disponibles.*Boîte manuelle/,
    /0 crédit disponible.*Boîte automatique/,
    /Examen du code.*1 crédit disponible/,
  ]);
  await expect(entry(page, '10 heures')).toContainText('440€ 420€');
  // `\s` also matches the non-breaking spaces that French puts before a colon, where a plain space
  // in the pattern would not.
  await expect(entry(page, '5 heures')).toContainText(/Remboursement\s: 240€.*Remboursé le \d/);
  await expect(entry(page, 'Vadi Zidera')).toContainText(/45,50€ remboursé.*Annulé.*217,25€/);

  // A locator is looked up anew each time it is used, so this one serves for the line both when it
  // shows and when it is hidden.
  const expiry = page.getByText(/1\scrédit\sboîte manuelle\srestant \(expire\sle\s\d\d\//);
  await button(page, '20 crédits restants').click();
  await expect(expiry).toBeVisible();
  await expectAccessible(page);
  // Opening the credits of another purchase closes those that were open.
  await button(page, '10 crédits restants').click();
  await expect(expiry).toBeHidden();

  // Only the next request for offers gets the empty list. The first tap therefore finds the offer
  // gone, while the second gets the real offers and reaches the funnel.
  await school.rule({ path: '/api/v1/offers/user_', status: 200, body: { data: [] }, times: 1 });
  await button(page, 'Acheter').first().click();
  await expect(page.getByText('Cette offre n’est plus disponible')).toBeVisible();
  await button(page, 'Acheter').first().click();
  await expect(page).toHaveURL(/tunnelpaiementv2/);
});

test('a history that did not come is not an empty one', async ({ page, school }) => {
  await school.rule({ path: '/api/v1/account/*/credits_provisions_history', status: 500 });
  await school.signIn(page, 'cpf@ecole.test', { at: 'achats' });
  await expect(button(page, 'Réessayer')).toBeVisible();
  // Someone with purchases must not read that no formula was chosen just because the history
  // failed.
  await expect(heading(page, NO_FORMULA)).toBeHidden();
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(heading(page, 'Mes crédits')).toBeVisible();
});

test('a server that stays silent holds nobody', async ({ page, school }) => {
  const history = '**/credits_provisions_history*';
  // Installed before the app loads, so that its timers run on the clock that the test moves.
  await page.clock.install();
  // The handler neither answers nor passes the request on, so it hangs. It applies once, which
  // lets the retry through to the server.
  await page.route(history, () => undefined, { times: 1 });
  // Started before the navigation, as a request that has already gone out would be missed.
  const asked = page.waitForRequest(history);
  await school.signIn(page, 'conduite@ecole.test');
  await page.goto('/achats');
  // The clock may jump only once the request is out, or the app's time limit might not be running
  // yet.
  await asked;
  await page.clock.fastForward(30_000);
  await button(page, 'Réessayer').click();
  await expect(heading(page, 'Mes crédits')).toBeVisible();
  await expect(page.getByText('Merci de patienter')).toBeHidden();
});

test('a frozen student settles the instalment, and is told so until the button is tapped', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'impaye@ecole.test', { at: 'achats' });
  await expect(heading(page, 'Tu es en impayé')).toBeVisible();
  await button(page, 'Régulariser ma situation').click();
  await button(page, 'Payer mon échéance').click();
  await expect(heading(page, 'Ton échéance est payée')).toBeVisible();

  await page.goto('/');
  await button(page, "Revenir à l'accueil").click();
  await expect(page).toHaveURL(/\/dashboard$/);
  // The stored state must no longer call the payment outstanding, or the student would be sent
  // back to the unpaid page.
  expect((await stored(page))['107-Config']).toMatchObject({ outstandingPayment: false });
  await page.goto('/impayes');
  await expect(page).toHaveURL(/\/dashboard$/);
});

test('who says that the instalment is paid is led to what is known of it', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'impaye@ecole.test', { at: 'code', phone: 'android', isAsked: true });
  await button(page, 'Peut-être plus tard').click();
  await button(page, 'PAYER').click();
  // The paying page is closed without paying. Having been opened is enough for the next tap to ask
  // whether it was paid.
  await page.locator('ion-modal').getByRole('button', { name: 'Fermer' }).click();
  await button(page, 'PAYER').click();
  await button(page, 'Oui').click();
  // A "Oui" is not taken as proof: it leads to the checking notice, not to the congratulations.
  await expect(page).toHaveURL(/\/impayes$/);
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
});

test('only who has settled an instalment is congratulated', async ({ page, school }) => {
  await page.goto('/paiement-confirmation');
  // Typing the address is not enough: a guest is sent to sign in, and a student who owes nothing
  // to the usual start.
  await expect(page).toHaveURL(/\/login$/);
  await school.signIn(page, 'code@ecole.test', { at: 'paiement-confirmation' });
  await expect(page).toHaveURL(/\/code$/);
});

test('an instalment is paid once: late, in two tabs, or settled on another device', async ({
  page,
  school,
  context,
}) => {
  await school.signIn(page, 'impaye@ecole.test', { at: 'impayes' });
  const other = await context.newPage();
  await other.goto('/impayes');
  // The second tab is ready before the first one pays, so it still offers the button afterwards.
  await expect(button(other, 'Régulariser ma situation')).toBeEnabled();
  await school.delayPayments();
  await button(page, 'Régulariser ma situation').click();
  await button(page, 'Payer mon échéance').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
  await button(other, 'Régulariser ma situation').click();
  // The second tab asks instead of opening another payment, and "Oui" makes it wait along with the
  // first.
  await button(other, 'Oui').click();
  await expect(heading(other, 'Vérification de ton paiement')).toBeVisible();

  // A new context has its own storage and thus knows nothing of the payment in the two tabs. The
  // test has to close it itself.
  const phone = await context.browser()!.newContext();
  const elsewhere = await phone.newPage();
  await elsewhere.goto(await school.signInLink('impaye@ecole.test'));
  await expect(button(elsewhere, 'Régulariser ma situation')).toBeEnabled();
  // That the account is awake is heard of later than that its plan is paid.
  await school.rule({ path: '/api/v1/students/107', status: 404 });
  await school.countPayments();
  // Two replies about the student have come since the payment counted, and the page must still be
  // checking: a paid plan alone is not enough while the account cannot be read.
  for (let look = 0; look < 2; look++) await page.waitForResponse(/students\/107/);
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
  await school.endRules();
  await expect(heading(page, 'Félicitations !')).toBeVisible();
  // This device still shows the old button, so the tap itself has to find out that nothing is
  // owed.
  await button(elsewhere, 'Régulariser ma situation').click();
  await expect(elsewhere.getByText('C’est déjà réglé')).toBeVisible();
  await expect(elsewhere).toHaveURL(/dashboard$/);
  // Counted at the end, after all three pages have tapped their button, so that a further visit to
  // the paying page would show.
  expect(await school.asked('/boutique/impay')).toHaveLength(2);
  await phone.close();
});

test('an instalment paid from the first notice of it is waited for, not asked for again', async ({
  page,
  school,
}) => {
  await school.delayPayments();
  await signIn(page, 'impaye@ecole.test');
  // The payment starts from the notice that comes right after signing in, not from the unpaid
  // page. It must be remembered as well from there.
  await page.locator('ion-modal').getByRole('button', { name: 'Régulariser' }).click();
  await button(page, 'Payer mon échéance').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
  await school.countPayments();
  await expect(heading(page, 'Félicitations !')).toBeVisible();
});

async function payAndClose(page: Page): Promise<void> {
  const site = page.frameLocator('ion-modal iframe');
  await pay(page);
  // Closing before this text shows could cut the payment short. The text is inside the frame,
  // while the closing button belongs to the modal around it.
  await expect(site.getByText('Ton échéance est payée')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Fermer' }).click();
}

test('on a phone the account wakes up when the paying page is merely closed', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'impaye@ecole.test', { at: 'impayes', phone: 'android' });
  // The offline page's code is there already, as on a real phone.
  await page.goto('/disconnected');
  await pageShown(page);
  await tapLink(page, 'impayes');
  await expect(button(page, 'Régulariser ma situation')).toBeEnabled();
  await page.context().setOffline(true);
  await expect(page.getByText('Tu es hors ligne')).toBeVisible();
  await button(page, 'Régulariser ma situation').click();
  // Offline, the button leads to the offline page instead of a paying page that could not load;
  // "Réessayer" brings the student back.
  await expect(page).toHaveURL(/disconnected$/);
  await page.context().setOffline(false);
  await button(page, 'Réessayer').click();

  await button(page, 'Régulariser ma situation').click();
  await page.locator('ion-modal').getByRole('button', { name: 'Fermer' }).click();
  // No reminder lies over the button.
  await button(page, 'Régulariser ma situation').click();
  // The paying page was opened and closed just before, so the question comes up. "Non" has to open
  // it again.
  await button(page, 'Non').click();
  await payAndClose(page);
  // No link of the shop was followed, so the app has found the payment out by itself after the
  // modal was closed.
  await expect(heading(page, 'Félicitations !')).toBeVisible();
  await expect(button(page, 'PAYER')).toBeHidden();
});

test('it also wakes up when the instalment is paid from the reminder', async ({ page, school }) => {
  await school.signIn(page, 'impaye@ecole.test', { at: 'code', phone: 'android', isAsked: true });
  await button(page, 'Peut-être plus tard').click();
  await button(page, 'PAYER').click();
  await payAndClose(page);
  await expect(button(page, 'PAYER')).toBeHidden();
  await page.getByRole('link', { name: 'Offres' }).click();
  // Whoever is quicker than the check of the payment is told how it ended.
  await expect(heading(page, /^(Nos offres|Félicitations !)$/)).toBeVisible();
});

test('the referral code is said to be copied only when it is', async ({
  page,
  school,
  context,
}) => {
  // Reading the clipboard back needs a permission too, not just writing to it.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await school.signIn(page, 'conduite@ecole.test', { at: 'parrainage' });
  const card = button(page, /LUCAS104.*réduction de 50€/);
  await card.click();
  await expect(page.getByText('Code copié')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('LUCAS104');

  await page.reload();
  // Replaced after the reload, which would have undone it. `void` keeps the assigned function from
  // being the result, as a function cannot be passed back to the test.
  await page.evaluate(() => void (navigator.clipboard.writeText = () => Promise.reject('no')));
  await card.click();
  await expect(page.getByText('Impossible de copier le code')).toBeVisible();
  // The reload has also cleared the earlier message, so one that shows now would be a false claim.
  await expect(page.getByText('Code copié')).toBeHidden();
});
