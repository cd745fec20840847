/*
 * Checks the driving tab on a phone-sized screen, from the sales page of a guest to the cards of
 * students with lessons, credits and favourite instructors. The tests put a rule or a changed
 * answer between page and school, then look at what the cards claim while data is late, missing or
 * refused. What is unknown must not be shown as zero or as nothing bought. Many steps open a
 * window over the cards and leave it by going back, so the browser's history is under test as
 * well.
 */
import type { Page } from '@playwright/test';
import { letPass, moveClock, sentEvents, stored } from '../kit/device';
import { buttonWith as button } from '../kit/find';
import { expect, expectAccessible, pageShown, test } from '../kit/school';

const at = 'conduite';
/**
 * Keeps to the open window, because a card behind it can have the same name: "Réserver une leçon"
 * is both a card and a button of the instructor's window.
 */
const inWindow = (page: Page, name: string | RegExp) =>
  page.getByRole('dialog').getByRole('button', { name });
const groups = (page: Page) => page.getByRole('main').getByRole('heading', { level: 2 });
/**
 * Gives the payloads of one event in the order in which they were sent, so a test can compare the
 * whole list, its length included.
 */
const payloads = async (page: Page, event: string) =>
  (await sentEvents(page)).filter(({ name }) => name === event).map(({ payload }) => payload);

test.use({ viewport: { width: 375, height: 812 }, reducedMotion: 'reduce' });

test('a guest gets the sales page, with its film and its offer', async ({ page }) => {
  await page.goto(`/${at}`);
  await expect(button(page, 'Découvrir le Vadi Zidera')).toContainText(/à partir de\s+\d+€/);
  await expect(groups(page)).toHaveText([
    'Les leçons de conduite',
    'Pour devenir balèze',
    'Examen de la conduite',
  ]);
  await expectAccessible(page);

  await button(page, 'Voir la vidéo').click();
  await expect(page.locator('video')).toBeVisible();
  await page.goBack();
  await expect(page.locator('video')).toBeHidden();

  await button(page, 'Réserver mon examen').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  // An array must match in length too: the earlier click on the film has sent no event of this
  // name.
  expect(await payloads(page, 'item:clicked')).toMatchObject([
    { item: { item_location_id: 'conduite_top', item_location_format: 'promo_card' } },
  ]);
});

test('nothing is sold to a student whose purchases did not come', async ({ page, school }) => {
  await school.rule({ path: '/api/v1/account/*/cpf_subscriptions', status: 500 });
  await school.signIn(page, 'code@ecole.test', { at });
  await expect(button(page, 'Réessayer')).toBeVisible();
  // Looked at only once the retry button shows, when the failure is known; before that the offer
  // could be missing just because the page is still loading.
  await expect(button(page, 'Découvrir le Vadi Zidera')).toBeHidden();
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(button(page, 'Découvrir le Vadi Zidera')).toContainText('pour seulement');
});

test('during a promotion the pitch names the price that the shop asks', async ({
  page,
  school,
}) => {
  // The pack's last one ended a month ago.
  const ago = -45 * 24 * 60 * 60 * 1000;
  await school.now(new Date(Date.now() + ago).toISOString());
  // School and page must agree on the day before the sign-in, since the one sets the shop's price
  // and the other may choose the pitch.
  await moveClock(page, ago);
  await school.signIn(page, 'code@ecole.test', { at });
  await expect(button(page, 'Découvrir le Vadi Zidera')).toContainText('pour seulement 759€');
  await page.goto('/offres');
  await expect(page.getByText('759€')).toBeVisible();
});

test('the cards show from the stored copy, and stay put as the rest comes', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at });
  // The copy has to be written before the reload, which would otherwise have nothing to show while
  // the answers are held back.
  await expect.poll(() => stored(page)).toHaveProperty('104-drivingHome');
  for (const path of ['/api/v3/', '/api/v1/account/*/lessons', '/api/v1/account/*/payments']) {
    await school.rule({ path, delay: 4000 });
  }
  await page.reload();
  const lessons = button(page, /Voir mes leçons\s*1/);
  await expect(lessons).toBeVisible();
  await expect(button(page, 'Ma route vers le permis')).toContainText('7 heures réalisées');
  await expect(button(page, 'Léa')).toBeHidden();
  // Measured while the favourites are still missing. Equal boxes afterwards mean that their
  // arrival has not pushed the card aside.
  const place = await lessons.boundingBox();
  // Leaves time for several answers of four seconds that wait for one another.
  await expect(button(page, 'Léa')).toBeVisible({ timeout: 20_000 });
  expect(await lessons.boundingBox()).toEqual(place);
});

test('"Noter mes leçons" tells nothing to rate from lessons that did not come', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at });
  // Makes sure that the lessons have come, so that "nothing to rate" is an answer here and not a
  // guess.
  await expect.poll(() => stored(page)).toHaveProperty('104-newUnratedLessons');
  await button(page, 'Noter mes leçons').click();
  await expect(page.getByRole('dialog')).toContainText('Tu n’as pas de leçon à noter');

  await school.rule({ path: '/api/v1/account/*/lessons', status: 500 });
  await school.signIn(page, 'examen@ecole.test', { at });
  await button(page, /Noter mes leçons\s*Indisponible/).click();
  await expect(page.getByRole('dialog')).toContainText('Ce mode est indisponible');
  await inWindow(page, 'J’ai compris').click();
  // Nor is she taken for a beginner.
  await button(page, 'Réserver une leçon').click();
  // A beginner's address ends in premiere-lecon instead, as the last test shows.
  await expect(page).toHaveURL(/reserver-lecon$/);
});

test('lessons that ended while the application stayed open are counted, and credits given back', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at });
  await button(page, /Voir mes leçons\s*1/).click();
  const stock = { quantity: 21, quantity_details: { total: 21, available_for_lessons: 21 } };
  const body = { data: { manual_driving: stock } };
  // Put in place before time moves, so that the credits asked for after the jump are already the
  // 21.
  await school.rule({ path: '/api/v1/account/*/credit_stocks', status: 200, body });
  const later = 4 * 86_400_000;
  await school.now(new Date(Date.now() + later).toISOString());
  // Listened for before the clock moves: the jump of four days makes the application load anew,
  // and that load may be over by the time letPass returns.
  const begun = page.waitForEvent('load');
  await letPass(page, later);
  await begun;
  await pageShown(page);
  await button(page, 'Retour').click();
  // The wish to rate the lesson may lie over them.
  const toRate = { name: /Noter mes leçons\s*1/, includeHidden: true };
  await expect(page.getByRole('button', toRate)).toBeVisible();
  await expect(page.getByText('21 crédits restants')).toBeVisible();
});

test('the reminder of a contract does not lie on the panel of the map', async ({
  page,
  school,
}) => {
  await page.route('**/api/v1/students/104', async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    const due = { show_learning_contract: true, learning_contract_accepted_at: null };
    // Changes two attributes of the school's real answer and leaves the rest. The data may lie in
    // a body or at the top, so both forms are accepted.
    Object.assign((json.body ?? json).data.attributes, due);
    await route.fulfill({ response, json });
  });
  await school.signIn(page, 'conduite@ecole.test', { at });
  await expect(button(page, 'Signer')).toBeVisible();
  await button(page, 'Réserver une leçon').click();
  // A click waits until the element itself would receive it, so a reminder lying over the panel
  // would make this step fail.
  await page.getByRole('combobox').click();
  await page.goBack();
  await expect(button(page, 'Signer')).toBeVisible();
});

test('credits that did not come are not "0 crédit"', async ({ page, school }) => {
  await school.rule({ path: '/api/v1/account/*/credit_stocks', status: 500 });
  await school.signIn(page, 'conduite@ecole.test', { at });
  // A string given to toHaveText must match the whole text, so any added number of credits would
  // fail here.
  await expect(button(page, 'Réserver une leçon')).toHaveText('Réserver une leçon');
});

test('a favourite instructor is booked at the chosen meeting point', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at });
  await button(page, /Sophie\s*Boîte automatique/).click();
  await expectAccessible(page);
  // Fails once only: the same button, in a window that must still be open, works at the second
  // press.
  await school.rule({ path: '/api/v3/teachers/', status: 500, times: 1 });
  await inWindow(page, 'Réserver une leçon').click();
  await expect(page.getByText('informations du moniteur a échoué')).toBeVisible();

  const choice = page.getByRole('heading', { name: 'À quel point de rendez-vous' });
  await inWindow(page, 'Réserver une leçon').click();
  await expect(choice).toBeVisible();
  // Going back closes the choice of the meeting point but not the instructor's window, from which
  // the choice is opened again.
  await page.goBack();
  await inWindow(page, 'Réserver une leçon').click();
  await expect(choice).toBeVisible();
  await page.getByRole('dialog').getByRole('button').last().click();
  await expect(page).toHaveURL(/reserver-lecon\/BVA$/);
});

test('a favourite leaves only when the server agrees', async ({ page, school, context }) => {
  await school.signIn(page, 'conduite@ecole.test', { at });
  const remove = inWindow(page, 'Retirer des favoris');
  await button(page, 'Léa').click();
  await school.rule({ method: 'DELETE', path: '/api/v3/favorite_teachers', status: 500, times: 1 });
  await remove.click();
  await expect(page.getByText('pas encore si tes favoris sont à jour')).toBeVisible();
  await remove.click();
  // The singular tells that one of the two favourites is left. Only the second request was
  // accepted by the school.
  await expect(groups(page).first()).toHaveText('Enseignant favori');

  await button(page, 'Sophie').click();
  await context.setOffline(true);
  await remove.click();
  await expect(page.getByText('certaines actions sont indisponibles').first()).toBeVisible();
  // Still there once the notice has shown, so nothing was removed on the phone alone.
  await expect(remove).toBeVisible();
});

test('a buyer without papers or lessons is led to both', async ({ page, school }) => {
  await school.signIn(page, 'debut@ecole.test', { at });
  await expect(button(page, 'Ma route vers le permis')).toContainText('0 heure réalisée');
  await button(page, 'Renseigne ton NEPH').click();
  await expectAccessible(page);
  await inWindow(page, "Je n'ai jamais été inscrit").click();
  await expect(page.getByTitle('S’inscrire sur l’ANTS')).toBeVisible();
  await page.goBack();
  await inWindow(page, "J'ai déjà été inscrit").click();
  await expect(page).toHaveURL(/documents$/);
  // Compares the full list in order: the empty ending is the card itself, the two others are the
  // answers given in its window, as in card_neph_conduite_page_already_registered_AE.
  expect(await payloads(page, 'item:neph_card_click')).toEqual(
    ['', '_never_been_registered_AE', '_already_registered_AE'].map((end) => ({
      neph_card_button_id: `card_neph_conduite_page${end}`,
    })),
  );

  await page.goto(`/${at}`);
  // The way to the first lesson depends on knowing that there are none, so the click waits until
  // the lessons are stored.
  await expect.poll(() => stored(page)).toHaveProperty('188-confirmedLessons');
  await button(page, 'Réserver une leçon').click();
  await expect(page).toHaveURL(/premiere-lecon$/);
});
