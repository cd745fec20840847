/*
 * Walks through the purchase tunnel at tunnelpaiementv2: place, questions, a recap with the price,
 * then the account and the checkout. The address may already hold the wish, as PACK does, and
 * toRecap brings such a journey up to the recap. The application stores the journey as it goes, so
 * several tests reload, go back or open a second address to see which parts survive. Rules of the
 * school fixture make requests slow or fail, and the number of token requests shows whether a
 * checkout was asked for more than once.
 */
import type { Page } from '@playwright/test';
import { sentEvents, stored, tapLink } from '../kit/device';
import { button, field, pay } from '../kit/find';
import { checkout, fillAccount, giveEmail, givePassword } from '../kit/funnel-steps';
import { liveAt, LYON, nodes, PHONE, press, question, search } from '../kit/funnel-steps';
import { expect, expectAccessible, test } from '../kit/school';

const OFFERS = '/api/v3/driving_offers/anonymous_recommendations';
/**
 * Gearbox, product, quantity and a true or false value, in this order. It has no leading slash
 * because signIn is given it bare, while goto gets one put in front.
 */
const PACK = 'tunnelpaiementv2/BVM/big_pack/1/false';

test.use({ viewport: PHONE, reducedMotion: 'reduce' });

/**
 * Returns right after the click, without waiting for the recap. Callers wait for its address, its
 * text or one of its buttons.
 */
async function toRecap(page: Page): Promise<void> {
  await liveAt(page);
  await question(page, /déjà pris des leçons/);
  await button(page, 'Non').click();
}

test('a guest buys 20 hours, from the public site to the credits', async ({ page, school }) => {
  // Given a string, replace changes the first match, so ecole. goes in front of the host name and
  // the rest of the address stays as it is.
  await page.goto(`${school.address.replace('//', '//ecole.')}/lecons-de-conduite`);
  await page.getByRole('link', { name: 'Un pack de 20 heures' }).click();
  await search(page, LYON);
  await expect(page.getByText(/il y a \d+ enseignants en boîte manuelle/)).toBeVisible();
  await button(page, 'Continuer').click();
  // The second tap lands on the next question.
  await button(page, 'Oui').dblclick();
  await question(page, /déjà pris des leçons/);
  await button(page, 'Non').click();
  await question(page, '20 Heures De Conduite');
  await expect(page.locator('#product-price')).toHaveText('820€');
  await expectAccessible(page);
  await button(page, 'Continuer').click();
  await giveEmail(page, 'eloise@gmial.com');
  await fillAccount(page);
  await expectAccessible(page);

  await page.goBack();
  await button(page, 'eloise@gmail.com').click();
  await button(page, 'Continuer').click();
  await expect(field(page, 'E-mail *')).toHaveValue('eloise@gmail.com');
  await expect(page.getByRole('combobox')).toHaveValue('Lyon (69003)');
  await page.getByRole('checkbox').check();
  const refusal = { errors: { full_messages: ['<b>Refusé</b>'] } };
  await school.rule({ method: 'POST', path: '/api/auth', status: 422, body: refusal, times: 1 });
  await button(page, "S'inscrire").click();
  // The text is searched for with its tags, so this passes when the server's message is shown as
  // plain text and fails when the browser renders it as HTML.
  await expect(page.getByText('<b>Refusé</b>')).toBeVisible();
  await button(page, "S'inscrire").click();

  expect(await checkout(page)).toMatch(
    /^\/tunnel-paiement\/paiement\?offer_id=215&quantity=20&already_driven=false&zipcode=69006&origin=&tunnel_request=specific&guest_uid=g-[\w-]+$/,
  );
  // The first request to this path was the refused one, hence the skipped element. The filter
  // leaves out any longer path that begins alike.
  const [, created] = (await school.asked('/api/auth')).filter(({ path }) => path === '/api/auth');
  expect(JSON.stringify(created?.body)).toContain(
    '"nl_subscribed":null,"user_signup_type":"tunnel"',
  );
  expect((await nodes(school)).at(-1)).toMatchObject({
    slug: 'sign_up',
    user_id: null,
    quantity: 20,
    previous_questions_answers: { already_codev2: { zaz_obtained: true } },
  });
  await expect(page.getByText('× 1, 820€')).toBeVisible();
  await button(page, 'Payer').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  const student = async () => (await stored(page))['Student'];
  await expect.poll(student).toMatchObject({ _creditStocks: { manualDriving: { quantity: 20 } } });
});

test('a student buys single hours by keyboard, and changes an answer', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'tunnelpaiementv2/hour' });
  await search(page, LYON);
  await press(page, 'Continuer');
  await press(page, 'Oui');
  await question(page, /déjà pris des leçons/);
  await press(page, 'Oui');
  await press(page, 'Boîte manuelle');
  await field(page, "Nombre d'heures de conduite").selectOption('Heures Conduite x10');
  await press(page, 'Continuer');
  await expect(page.locator('#product-price')).toHaveText('420€');

  await page.goBack();
  await question(page, /Combien d'heures/);
  await press(page, 'Retour');
  await expect(button(page, 'Boîte manuelle')).toHaveAttribute('aria-pressed', 'true');
  // On the first pass choosing a gearbox led straight on. Changed after going back, it stays on
  // this screen until Continuer. The ten hours are kept, and their price goes from 420€ (42€ an
  // hour) to 450€ (45€ an hour).
  await press(page, 'Boîte automatique');
  await expect(page).toHaveURL(/select_gearbox$/);
  await press(page, 'Continuer');
  await question(page, /Combien d'heures/);
  await press(page, 'Continuer');
  await expect(page.locator('#product-price')).toHaveText('450€');
  expect((await stored(page))['tunnelpaiementv2']).toMatchObject({
    steps: { select_gearbox: { transmitionType: 'bva' } },
    recommendedOffer: { quantity: 10 },
  });
  const events = await sentEvents(page);
  // The recap has been shown twice, first for the manual gearbox. findLast takes the second event;
  // the first would hold the manual offer.
  expect(events.findLast(({ name }) => name === 'page:recap')?.payload).toMatchObject({
    page: '/tunnelpaiementv2/recap',
    products_info: [{ sku: 'OFFER#221', pricing_zone_id: 2, tunnel_request: 'specific' }],
  });
  await press(page, 'Procéder au paiement');
  expect(await checkout(page)).toContain('?offer_id=221&quantity=10&already_driven=true&');
  expect(await school.asked('/api/v3/carts')).toMatchObject([{ status: 200 }]);

  // Back from the checkout the student still wants hours, and is refused no pack.
  await page.goBack();
  await page.reload();
  await liveAt(page);
  await button(page, 'Oui').click();
  await question(page, /déjà pris des leçons/);
  await button(page, 'Oui').click();
  await button(page, 'Boîte manuelle').click();
  await question(page, /Combien d'heures/);
});

test('the recap is counted with its offer, which comes after the student', async ({
  page,
  school,
}) => {
  await school.rule({ path: OFFERS, delay: 1000 });
  await page.goto(`/${PACK}`);
  await toRecap(page);
  await expect(page).toHaveURL(/recap$/);
  // find returns the first recap event. If one were sent before the offer had come, the poll would
  // keep reading that one and time out, so this proves that the event waits for its price of 809.
  const recap = async () =>
    (await sentEvents(page)).find(({ name }) => name === 'page:recap')?.payload;
  await expect
    .poll(recap)
    .toMatchObject({ products_info: [{ offer_type: 'big_pack', price: 809 }] });
});

test('each request may fail once, and no answer is lost', async ({ page, school }) => {
  await page.goto(`/${PACK}`);
  await search(page, 'zzzz');
  await expect(page.getByText('Aucune adresse trouvée.')).toBeVisible();
  await school.rule({ path: '/api/v3/locations/nearest_active', status: 500, times: 1 });
  // The offers fail twice, and yet one press of Réessayer is enough. The saves on the next line
  // fail without limit, and the journey must reach the recap and the login all the same.
  await school.rule({ path: OFFERS, status: 500, times: 2 });
  await school.rule({ path: '/api/v3/tunnel/nodes', status: 500 });
  await search(page, 'Mende');
  await button(page, 'Réessayer').click();
  await expect(page.getByText(/T'es tellement en avance/)).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Ok, choisir cette localisation').click();
  await button(page, 'Non').click();
  await expect(page.getByText('Impossible de charger ton offre')).toBeVisible();
  await expect(button(page, 'Continuer')).toBeDisabled();
  await button(page, 'Réessayer').click();
  await button(page, 'Continuer').click();

  await giveEmail(page, 'code@ecole.test');
  await givePassword(page, 'pas-le-bon');
  await expect(page.getByText('Mot de passe incorrect', { exact: true })).toBeVisible();
  await expect(button(page, 'Se connecter')).toBeDisabled();
  await page.getByRole('button', { name: /Mot de passe oublié/ }).click();
  await giveEmail(page, 'code@ecole.test');
  await expect(page.getByText(/Un email a été envoyé à ‘code@ecole.test’/)).toBeVisible();
  // Nobody can tell whether they have a pack already.
  await school.rule({ path: '/api/v1/offers/user_custom_offers', drop: true });
  await givePassword(page);
  await expect(page.getByText('Impossible de charger ton compte')).toBeVisible({ timeout: 15_000 });
  await school.endRules();
  await button(page, 'Procéder au paiement').click();
  expect(await checkout(page)).toContain('?offer_id=310&quantity=1&');
});

test('who owns a pack is led to the hours, also after signing in', async ({ page }) => {
  await page.goto(`/${PACK}`);
  await toRecap(page);
  await button(page, 'Continuer').click();
  // As long as the student is a guest, nobody knows that this account owns a pack, so the refusal
  // can come no earlier than the sign-in.
  await giveEmail(page, 'conduite@ecole.test');
  await givePassword(page);
  await expect(page.getByText('Tu ne peux pas acheter')).toBeVisible({ timeout: 15_000 });
  await page.goto('/tunnelpaiementv2');
  await button(page, 'Acheter des heures').click();
  await expect(page).toHaveURL(/\/offres$/);
});

test('a reload begins again with the same wish, a second address with its own', async ({
  page,
}) => {
  await page.goto(`/${PACK}?phone=android`);
  await toRecap(page);
  await expect(page).toHaveURL(/tunnelpaiementv2\/recap$/);
  await page.reload();
  await liveAt(page);
  await question(page, /déjà pris des leçons/);
  // Decoded, the third part reads 1&offer_id=9 and not a plain number. The journey still has to
  // offer its own pack, and the empty address field shows that the place from the first journey is
  // not taken over.
  await tapLink(page, 'tunnelpaiementv2/BVA/big_pack/1%26offer_id%3D9/true');
  await expect(page.getByRole('combobox', { name: 'Adresse' })).toHaveValue('');
  await toRecap(page);
  await question(page, 'Vadi Zidera Sans Code');
  await button(page, 'Quitter').click();
  await expect(page).toHaveURL(/\/code$/);
  // Leaving must also clear the stored journey; polling allows for a write that comes after the
  // change of page.
  await expect.poll(() => stored(page, 'quorna-phone')).not.toHaveProperty('tunnelpaiementv2');
  await page.goto('/tunnelpaiementv2/bvm/big_pack/1/yes');
  await expect(page).toHaveTitle(/introuvable/);
});

test('on a phone the driving home waits beneath the checkout', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: PACK, phone: 'android' });
  await toRecap(page);
  await button(page, 'Procéder au paiement').dblclick();
  await expect(page).toHaveURL(/\/conduite$/);
  await expect(page.frameLocator('iframe').getByRole('button', { name: 'Payer' })).toBeVisible();
  expect(await school.asked('/api/v1/token')).toHaveLength(1);
});

for (const phone of ['android', 'ios']) {
  test(`nothing is asked over the payment, on ${phone}`, async ({ page, school }) => {
    await page.goto(`/tunnelpaiementv2/BVM/hour_pack/10/true?phone=${phone}`);
    await toRecap(page);
    await button(page, 'Continuer').click();
    await giveEmail(page, 'lecons@ecole.test');
    await givePassword(page, 'pas-le-bon');
    const refusal = page.getByText('Adresse e-mail ou mot de passe incorrect.');
    await expect(refusal).toBeVisible();
    await givePassword(page);
    await expect(refusal).toBeHidden({ timeout: 4000 });
    await expect(page).toHaveURL(/\/conduite$/, { timeout: 25_000 });
    // Three lessons wait for a rating: once the home shows them, their prompt would be due.
    await expect(page.getByText(/Noter mes leçons\s*3/)).toBeAttached();
    // Paying starts after the lessons have been counted. Before that, the missing prompt below
    // would prove nothing, since it could not have been due.
    await pay(page);
    await expect(page.frameLocator('iframe').getByText('Merci pour ton achat')).toBeVisible();
    await expect(page.getByText(/Tu as 3 leçons à noter/)).toHaveCount(0);
    expect(await school.asked('/api/v1/token')).toHaveLength(1);
  });
}

test('whoever has paid for a pack and comes back is not led to pay again', async ({
  page,
  school,
  context,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: PACK });
  await toRecap(page);
  // Another tab shows the checkout: this one stays as the browser's Back finds it in its memory.
  const { promise, resolve } = Promise.withResolvers<string>();
  // The route belongs to this page alone, so the new tab reaches the checkout itself. A 204 reply
  // gives the browser nothing to show and leaves the current page in place, still holding what it
  // knew before the payment.
  await page.route(/ancien\.localhost/, (route) => {
    resolve(route.request().url());
    return route.fulfill({ status: 204 });
  });
  await button(page, 'Procéder au paiement').click();
  const shop = await context.newPage();
  await shop.goto(await promise);
  await button(shop, 'Payer').click();
  await expect(shop.getByRole('link', { name: 'Continuer' })).toBeVisible();
  // The purchase was made in the other tab, so ownership has to be looked up again on this press.
  // The token count stays at 1, the one from before the payment.
  await button(page, 'Procéder au paiement').click();
  await expect(page.getByText('Tu ne peux pas acheter')).toBeVisible();
  expect(await school.asked('/api/v1/token')).toHaveLength(1);
});

test('a licence pack is paid with its coupon, after a checkout that did not open', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: PACK });
  await toRecap(page);
  await expect(page.locator('#details-text')).toContainText('17 heures');
  await school.rule({ path: '/api/v1/account/*/payments', status: 500 });
  await button(page, 'Procéder au paiement').click();
  await expect(page.getByText('Impossible de charger ton compte')).toBeVisible();
  await school.endRules();
  await school.rule({ path: '/api/v1/token', status: 500, times: 1 });
  await button(page, 'Procéder au paiement').click();
  await button(page, 'Réessayer').click();
  await button(page, 'Procéder au paiement').click();
  expect(await checkout(page)).toContain('?offer_id=210&quantity=1&');
  await page.getByLabel('Code promo').fill('BIENVENUE');
  await button(page, 'Payer').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  // The recap test prices the same pack with the same answers at 809, so 779€ means that the
  // coupon took off 30€.
  await expect(page.locator('purchase-entry').first()).toContainText('779€');
});
