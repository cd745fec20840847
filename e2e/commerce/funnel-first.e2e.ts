/*
 * Takes guests and students through the purchase tunnel in a phone-sized viewport, from the town
 * and the questions to the account and the checkout. Many journeys end by comparing the checkout's
 * path, whose offer_id and quantity show what the answers led to. The school fixture records
 * requests, and its rules delay, fail or drop them, so a rule has to be set before the step that
 * sends the request. Some tests start signed in, others create or enter an account on the way.
 */
import type { Page } from '@playwright/test';
import { sentEvents, store, stored } from '../kit/device';
import { button, field, pay } from '../kit/find';
import { checkout, fillAccount, giveEmail, givePassword } from '../kit/funnel-steps';
import { liveAt, LYON, nodes, PHONE, press, question, search } from '../kit/funnel-steps';
import { expect, expectAccessible, test } from '../kit/school';

test.use({ viewport: PHONE, reducedMotion: 'reduce' });

/**
 * Waits for the question before touching a button: successive screens share the names Oui, Non and
 * Valider, so a click made too early could answer the screen before. Choosing and confirming are
 * two separate steps here.
 */
async function answer(page: Page, asked: RegExp, name: 'Oui' | 'Non'): Promise<void> {
  await question(page, asked);
  await button(page, name).click();
  await button(page, 'Valider').click();
}

test('a guest picks 20 hours and signs in: all answers are saved once', async ({
  page,
  school,
}) => {
  await page.goto('/tunnel-paiement/BVA/hour');
  await liveAt(page);
  await button(page, 'Ton panier').click();
  await expect(page.locator('#pack-permis-text')).toContainText('Rhône');
  await expectAccessible(page);
  await button(page, 'Ton panier').click();
  await answer(page, /déjà le code/, 'Non');
  await expect(page.getByText(/sur boîte automatique valables 1 an/)).toBeVisible();
  await button(page, 'Valider').click();
  await question(page, /déjà réalisé/);
  // Going back must show the earlier Non as pressed. The answer is then changed to Oui, and the
  // saved data below has to hold zaz_obtained: true, the later of the two.
  await page.goBack();
  await question(page, /déjà le code/);
  await expect(button(page, 'Non')).toHaveAttribute('aria-pressed', 'true');
  await answer(page, /déjà le code/, 'Oui');
  await answer(page, /déjà réalisé/, 'Oui');
  await field(page, "Nombre d'heures de conduite").selectOption('20 heures');
  await expect(page.locator('#price')).toHaveText('900€');
  await button(page, 'Continuer').click();
  await expect(page).toHaveURL(/tunnel-paiement\/login\/email$/);
  await giveEmail(page, 'code@ecole.test');
  await givePassword(page);

  expect(await checkout(page)).toBe('/tunnel/paiement?offer_id=221&quantity=20');
  // Comparing the filtered list with a list of one entry checks the count as well as the content:
  // a second save would fail. The numeric user_id shows that the save took place with the account
  // known, though the questions were answered as a guest.
  expect((await nodes(school)).filter(({ slug }) => slug === 'save_data')).toEqual([
    {
      slug: 'save_data',
      user_id: expect.stringMatching(/^\d+$/),
      previous_questions_answers: {
        location: expect.objectContaining({ city_name: 'Lyon', latitude: expect.any(Number) }),
        already_code: { zaz_obtained: true },
        already_drive: { already_driving_hours: true },
        select_hour: { quantity: 20 },
      },
      gearbox_type: 'BVA',
      offer_type: 'hour',
      quantity: 20,
    },
  ]);
});

test('for a pack the hours that were picked count, not those of its address', async ({
  page,
  school,
}) => {
  // The address ends in 3 while 20 is picked below, and the checkout must carry quantity=20.
  await school.signIn(page, 'conduite@ecole.test', { at: 'tunnel-paiement/BVM/small_pack/3' });
  await liveAt(page);
  await answer(page, /déjà le code/, 'Oui');
  await answer(page, /déjà réalisé/, 'Oui');
  await field(page, "Nombre d'heures de conduite").selectOption('20 heures');
  await button(page, 'Continuer').click();
  expect(await checkout(page)).toBe('/tunnel/paiement?offer_id=211&quantity=20');
});

test('a failed screen and a cut connection lose no answer', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'tunnel-paiement' });
  await school.rule({ path: '/api/v3/tunnel/nodes/already_code', status: 500, times: 1 });
  await search(page, 'Mende');
  await expect(page.getByText(/pas encore de points de RDV/)).toBeVisible();
  await button(page, 'Acheter le Vadi Zidera').click();
  await question(page, 'Oups !');
  await page.goBack();
  await button(page, 'Acheter le Vadi Zidera').click();
  await answer(page, /déjà le code/, 'Oui');
  await school.rule({ path: '/api/v3/tunnel/nodes/save_data', drop: true });
  await answer(page, /déjà réalisé/, 'Non');
  await expect(page.getByText(/Vérifie ta connexion/)).toBeVisible();
  await school.endRules();
  // Valider is tried three times for this answer: the first meets the dropped connection, the
  // second this 504, the third succeeds. The drop has no limit, so it is lifted beforehand.
  await school.rule({ path: '/api/v3/tunnel/nodes/save_data', status: 504, times: 1 });
  await button(page, 'Valider').click();
  await expect(page.getByText(/pas pu ouvrir la page de paiement/)).toBeVisible();
  await button(page, 'Valider').click();
  expect(await checkout(page)).toBe('/tunnel/paiement?offer_id=319&quantity=1');
});

test('without screens we choose the offer, unless the student has left', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test');
  await school.rule({ path: '/api/v3/tunnel/entry', status: 500, delay: 1500, times: 1 });
  // Both waits are registered before the navigation, or the request could be gone before anyone
  // listens. Awaiting asked ensures that the student leaves while the reply is still held back for
  // 1.5 seconds.
  const failed = page.waitForResponse(/tunnel\/entry/);
  const asked = page.waitForRequest(/tunnel\/entry/);
  await page.goto('/tunnel-paiement/BVM/hour_pack/10');
  await asked;
  // On a poor line the next page's code comes after that failure.
  await page.route('**/*.js', (route) => failed.then(() => route.continue()));
  await button(page, 'Retour').click();
  await failed;
  // The failure has arrived by now. Without screens the tunnel would go on to the checkout, so
  // staying at /code shows that it no longer acts for a student who has left.
  await expect(page).toHaveURL(/\/code$/);

  await school.rule({ path: '/api/v3/tunnel/entry', status: 200, body: { data: [] } });
  await page.goto('/tunnel-paiement/BVM/hour_pack/10');
  expect(await checkout(page)).toBe('/tunnel/paiement?offer_id=213&quantity=10');
  expect(await school.asked('/api/v1/token')).toHaveLength(1);
  await page.goBack();
  await expect(page.locator('tunnel-paiement-page')).toHaveCount(0);
  await expect(page).toHaveURL(/\/code$/);

  await school.rule({ path: '/api/v1/token', status: 500 });
  await page.goto('/tunnel-paiement/BVM/hour_pack/10');
  await button(page, 'Non').click();
  await expect(button(page, 'Réessayer')).toBeVisible();
  await expect(page.locator('tunnel-paiement-page')).toHaveCount(0);
});

test('a question that is new to the application is passed over, and reported', async ({
  page,
  school,
}) => {
  const reports: string[] = [];
  page.on('console', (line) => /SentryService/.test(line.text()) && reports.push(line.text()));
  const slugs = ['new_first', 'already_code', 'new_next', 'already_drive', 'new_last'];
  // Unknown slugs stand first, in the middle and last, with orders 1, 3 and 5, so passing over is
  // tried at both ends and between two known questions.
  const data = slugs.map((slug, i) => ({ order: i + 1, slug, sub_slug: null }));
  await school.signIn(page, 'code@ecole.test');
  await school.rule({ path: '/api/v3/tunnel/entry', status: 200, body: { data } });
  await page.goto('/tunnel-paiement/BVM/big_pack');
  await answer(page, /déjà le code/, 'Oui');
  await answer(page, /déjà réalisé/, 'Non');
  expect(await checkout(page)).toMatch(/offer_id=\d+&quantity=1$/);
  // One report names all three slugs together; three separate reports would fail the comparison.
  expect(reports).toEqual([expect.stringContaining('new_first,new_next,new_last')]);
});

test('a guest gets to the checkout by keyboard, and is told of each missing field', async ({
  page,
}) => {
  await page.goto('/tunnel-paiement/BVM/big_pack');
  await search(page, 'Bruxelles, Belgique');
  await expect(page.getByText('Aucune adresse trouvée.')).toBeVisible();
  await search(page, LYON);
  for (const name of ['Continuer', 'Oui', 'Valider']) await press(page, name);
  await question(page, /déjà réalisé/);
  for (const name of ['Non', 'Valider']) await press(page, name);
  await expect(field(page, 'Adresse e-mail')).toBeFocused();
  await giveEmail(page, 'eloise@ecole.test');
  await expect(field(page, 'Prénom *')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByText('Ce champ est obligatoire')).toHaveCount(5);
  await fillAccount(page);
  await page.keyboard.press('Enter');
  expect(await checkout(page)).toBe('/tunnel/paiement?offer_id=219&quantity=1');
  await expect(page.getByText('Vadi Zidera sans code × 1, 779€')).toBeVisible();
});

test('a new student on an iPhone is asked one thing before paying', async ({ page, school }) => {
  await page.goto('/tunnel-paiement/code_premium?phone=ios');
  await giveEmail(page, 'eloise@ecole.test');
  await fillAccount(page);
  await page.keyboard.press('Enter');
  await expect(page.getByText("On t'accompagne !")).toBeVisible({ timeout: 20_000 });
  await button(page, 'Suivant').click();
  await expect(page.locator('tunnel-paiement-page')).toHaveCount(0);
  await expect(page).toHaveURL(/\/code$/);
  expect(JSON.stringify(await school.asked('/api/v1/token'))).toContain('offer_id=2&quantity=1');
  const [entry] = await school.asked('/api/v3/tunnel/entry');
  // toEqual allows no further defined property, so the query for a code offer must carry neither
  // gearbox nor quantity.
  expect(entry?.query).toEqual({ offer_type: 'code_premium' });

  // The question about notifications is not used up on the way from the payment to the purchases.
  const shop = page.frameLocator('iframe');
  await pay(page);
  await school.rule({ path: '/api/v1/students', delay: 1000, times: 1 });
  await shop.getByRole('link', { name: 'Continuer' }).press('Enter');
  await expect(page).toHaveURL(/\/achats$/);
  expect(JSON.stringify(await sentEvents(page))).not.toContain('modalConsentPush');
});

test('a tap sends the new account whose town is still looked up', async ({ page, school }) => {
  await page.goto('/tunnel-paiement/code_premium');
  await giveEmail(page, 'eloise@ecole.test');
  await fillAccount(page);
  // Joining name and class picks one button, since a locator that matches two makes the click
  // fail.
  await button(page, 'Effacer').and(page.locator('.qrn_delete')).click();
  await expect(button(page, "S'inscrire")).toBeDisabled();
  // The reply is held back for a second so that the tap can fall before the town is known.
  await school.rule({ path: '/api/v1/cities', delay: 1000 });
  await page.getByRole('combobox').pressSequentially('44000');
  await button(page, "S'inscrire").click();
  expect(await checkout(page)).toBe('/tunnel/paiement?offer_id=2&quantity=1');
});

// The path is part of the title because Playwright refuses two tests with the same title in a
// file.
for (const path of ['/api/v1/token', '/api/v3/tunnel/nodes']) {
  test(`a session that has expired at ${path} leads to the login, with all answers`, async ({
    page,
    school,
  }) => {
    await school.signIn(page, 'retour@ecole.test', { at: 'tunnel-paiement/BVM/big_pack/2' });
    await liveAt(page);
    await answer(page, /déjà le code/, 'Oui');
    // The next question has to be on screen before the rule is set: it works once, and a late
    // request from the previous answer could use it up.
    await question(page, /déjà réalisé/);
    await school.rule({ path, status: 401, body: { errors: ['expired'] }, times: 1 });
    await answer(page, /déjà réalisé/, 'Non');
    await giveEmail(page, 'code@ecole.test');
    await givePassword(page);
    // The address asked for 2, but this big_pack goes to the checkout with quantity=1.
    expect(await checkout(page)).toBe('/tunnel/paiement?offer_id=219&quantity=1');
    await expect(page.getByText('Inès, tu achètes')).toBeVisible();
  });
}

test('a reload goes on with the same wish, at the price of the newest answers', async ({
  page,
  school,
  context,
}) => {
  await page.goto('/tunnel-paiement/BVA/hour?phone=android');
  await liveAt(page, 'Mende');
  await question(page, /déjà le code/);
  // The reload keeps the wish from the address but not the town: it is asked for again, and the
  // basket must show Rhône, not the place given before the reload.
  await page.reload();
  await liveAt(page);
  await question(page, /déjà le code/);
  await button(page, 'Ton panier').click();
  await expect(page.locator('#pack-permis-text')).toContainText('Rhône');
  await button(page, 'Ton panier').click();
  // The answer that would bring the other zone's price is late.
  await page.goBack();
  await school.rule({ path: '/api/v3/tunnel/nodes', delay: 2000, times: 1 });
  await liveAt(page, 'Paris');
  await button(page, 'Ton panier').click();
  // While the reply is late, the basket shows the new zone without a price. An amount here would
  // be the one for the place chosen before.
  await expect(page.locator('#pack-permis-text')).not.toContainText('€');
  await expect(page.locator('#pack-permis-text')).toContainText('Île-de-France');
  await button(page, 'Ton panier').click();
  await answer(page, /déjà le code/, 'Oui');
  await question(page, /déjà réalisé/);
  await button(page, 'Ton panier').click();
  await expect(page.locator('#pack-permis-text')).toContainText('€');
  await button(page, 'Ton panier').click();
  await context.setOffline(true);
  await answer(page, /déjà réalisé/, 'Oui');
  await expect(page.getByText('hors ligne').first()).toBeVisible();
  await context.setOffline(false);
  await expect(button(page, 'Valider')).toBeEnabled();
  await button(page, 'Valider').click();
  await question(page, /nombre d'heure/);
  expect((await nodes(school)).at(-1)).toMatchObject({ gearbox_type: 'BVA', offer_type: 'hour' });
});

test('who has answered about tracking is asked about notifications', async ({ page, school }) => {
  await page.goto('/tunnel-paiement/code_premium?phone=ios');
  await expect(field(page, 'Adresse e-mail')).toBeVisible();
  const config = (await stored(page, 'quorna-phone'))['AppConfig'] as object;
  // The spread keeps the rest of the stored configuration; an object with the flag alone would
  // lack it. There is a configuration to read because the first visit has already rendered its
  // form.
  await store(page, { AppConfig: { ...config, iOSATTAnswered: true } }, 'quorna-phone');
  await page.goto('/tunnel-paiement/code_premium');
  await giveEmail(page, 'eloise@ecole.test');
  await fillAccount(page);
  await page.keyboard.press('Enter');
  await expect(page.getByText('On te coache jusqu’au permis')).toBeVisible({ timeout: 20_000 });
  await button(page, 'Activer les notifications').dblclick();
  await expect(page.frameLocator('iframe').getByRole('button', { name: 'Payer' })).toBeVisible();
  // A double tap on the notification button must still lead to one checkout.
  expect(await school.asked('/api/v1/token')).toHaveLength(1);
  expect(JSON.stringify(await sentEvents(page))).toContain('activate_notifications');
});
