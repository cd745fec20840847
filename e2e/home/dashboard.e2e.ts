/*
 * Drives the student's dashboard in a real browser against a school server that the tests can slow
 * down, make fail or cut off. A test signs in an account whose data fixes what the cards must
 * show, then follows a card to its address or reads what the page has sent and stored. Rules of
 * the school stay in force until ended, so their place before or after a sign-in decides which
 * visit they touch. Several tests visit twice, to tell what is drawn from a kept copy from what is
 * fetched.
 */
import type { Page } from '@playwright/test';
import { events, stored } from '../kit/device';
import { expect, expectAccessible, test } from '../kit/school';
import { signIn } from '../kit/sign-in';

const at = 'dashboard';
const DESKTOP = { width: 1280, height: 800 };
const main = (page: Page) => page.getByRole('main');
/**
 * A string name matches any part of a button's accessible name, whatever its case, so a test can
 * quote just the beginning of a long card. A click still needs exactly one match within the main
 * area.
 */
const button = (page: Page, name: string | RegExp) => main(page).getByRole('button', { name });
/**
 * The visible filter leaves out a label that is in the page but not shown, so a count of 0 means
 * that no such tab can be seen.
 */
const tab = (page: Page, name: string) =>
  page.getByRole('navigation').getByText(name, { exact: true }).filter({ visible: true });

test('the next lesson leads to its page, and a second visit waits for nobody', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at });
  const lesson = button(page, /Ta prochaine leçon de 2h est prévue le .* à \d\dh00 avec Karim .\./);
  await expect(lesson).toBeVisible();
  await expect(main(page).locator('small-cards button')).toHaveText([
    'Réserver une leçon',
    'Découvrir nos offres',
    'Réviser mes cours',
  ]);
  expect(await events(page, 'page:view')).toHaveLength(1);
  expect((await stored(page))['104-DashboardCards']).toHaveLength(3);
  await expectAccessible(page);

  await lesson.click();
  await expect(page).toHaveURL(/\/lecons\/\d+$/);
  await expect(main(page)).toContainText('Karim');
  // Set only after the first visit has its data. With answers a minute away, the return has to
  // draw the lesson from what the application already holds.
  await school.rule({ path: '/api', delay: 60_000 });
  await page.goBack();
  await expect(lesson).toBeVisible();
  // Checked after the lesson is visible, since a count of 0 would also hold on a page that has
  // drawn nothing yet.
  await expect(main(page).locator('.bone')).toHaveCount(0);
});

test('a desktop adds figures, calendar and courses, all within reach of the keyboard', async ({
  page,
  school,
}) => {
  await page.setViewportSize(DESKTOP);
  await school.signIn(page, 'conduite@ecole.test', { at: 'accueil' });
  await expect(main(page).getByRole('heading', { level: 2 })).toHaveText([
    'Activité',
    'Conduite',
    'Cours',
  ]);
  await expect(main(page)).toContainText(/7\s*Heures réalisées/);
  await expect(main(page).locator('square-card-comp button')).toHaveCount(11);
  await expectAccessible(page);

  // At 767 pixels the headings are gone, and widening the window again must bring the tiles back
  // without a new load.
  await page.setViewportSize({ width: 767, height: 800 });
  await expect(main(page).getByRole('heading', { level: 2 })).toHaveCount(0);
  await page.setViewportSize(DESKTOP);
  await button(page, 'Signalisation').focus();
  // Starting on the first tile, eight presses (tile 1 to 8) put the focus on the ninth. The
  // focused element is never named: Enter goes to whatever has the focus, and the address then
  // proves which tile it was.
  for (let tile = 1; tile < 9; tile++) await page.keyboard.press('Tab');
  await expect(button(page, 'Mécanique/équipement').last()).toBeInViewport();
  await page.keyboard.press('Enter');
  // The slash of the course's name is encoded as %2F, so that the name stays one segment of the
  // path.
  await expect(page).toHaveURL(/\/cours\/m%C3%A9canique%2F%C3%A9quipement$/);
});

test('at the theory, the first card takes the training up again', async ({ page, school }) => {
  await school.signIn(page, 'motive@ecole.test', { at });
  await expect(button(page, 'Renseigner mon NEPH')).toBeVisible();
  await expect(button(page, 'Recevoir mon livret')).toBeVisible();
  await button(page, 'Tu aurais obtenu ton code à tes 2 derniers').click();
  // The fixed 4 and 10 show that a known training is resumed; a new one has buffer/0 in its
  // address.
  await expect(page).toHaveURL(/\/series\/entrainements\/4\/buffer\/10\/\d+$/);
});

test('a serie that could not be opened is told, and two taps open one', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'achats@ecole.test', { at });
  const start = button(page, "Démarrer l'entraînement");
  await school.rule({ method: 'POST', path: '/api/*session', status: 500 });
  await start.click();
  await expect(page.getByText('Impossible de lancer la série')).toBeVisible();
  // The failing rule must go before the slow one comes, so that the second attempt can succeed.
  await school.endRules();
  // Half a second without an answer leaves room for the second tap to arrive while the first
  // request is still under way. One started session in the events then proves that this tap was
  // ignored.
  await school.rule({ method: 'POST', path: '/api/*session', delay: 500 });
  await start.dblclick();
  await expect(page).toHaveURL(/\/series\/entrainements\/\d+\/buffer\/0\/\d+$/);
  expect(await events(page, 'session:started')).toHaveLength(1);
});

test('who comes back takes up a serie or sits an exam; a full phone asks for room', async ({
  page,
  school,
}) => {
  // Chance picks the first tip, the one about exams.
  await page.addInitScript(() => {
    // The original function is kept under its own name, because the replacement would otherwise
    // call itself without end. Results fall in 0 to 0.25: a draw of 0.8 becomes 0.2, and an index
    // taken as floor(0.2 * 4) is 0.
    const { random } = Math;
    Math.random = () => random() / 4;
  });
  await school.signIn(page, 'retour@ecole.test', { at, phone: 'android' });
  const resume = button(page, "Tu as 2 séries d'entraînement en cours");
  await resume.click();
  await expect(page).toHaveURL(/\/series\/entrainements\/2\/buffer\/12\/\d+$/);
  await page.goBack();
  await button(page, 'Réaliser un examen blanc').click();
  await expect(page).toHaveURL(/\/series\/examens\/\d+\/buffer\/0\/\d+$/);

  await page.goBack();
  // Changed only once series have been opened with room to spare, so the refusal that follows
  // comes from the lack of space alone. The address must stay on the dashboard.
  await page.evaluate('phone.freeSpace = 5000');
  await resume.click();
  await expect(page.getByText('Plus de place')).toBeVisible();
  await expect(page).toHaveURL(/\/dashboard$/);
});

test('without a network the training card leads to the list of series', async ({
  page,
  school,
  context,
}) => {
  // A real phone has the code of all pages; this one has those that it has shown.
  await school.signIn(page, 'achats@ecole.test', { at: 'series/entrainements', phone: 'android' });
  // Leaves the list by the tab, not by a new load, so its code stays loaded for the offline visit.
  await tab(page, 'Accueil').click();
  const start = button(page, "Démarrer l'entraînement");
  await expect(start).toBeVisible();
  await context.setOffline(true);
  // Waits until the page itself knows that the network is gone; a click before that could still
  // try to start a serie.
  await expect(page.getByText('Tu es hors ligne')).toBeVisible();
  await start.click();
  await expect(page).toHaveURL(/\/series\/entrainements$/);
});

/** The big card that needs nothing of the student. */
const LEFT = /Lire (l'article|les cours|notre fiche)/;

test('the cards follow when the figures are asked for again', async ({ page, school }) => {
  await page.setViewportSize(DESKTOP);
  await school.rule({ path: '/api/v2/account/*/sessions', status: 500 });
  await school.signIn(page, 'motive@ecole.test', { at });
  await expect(button(page, 'Réessayer')).toBeVisible();
  await expect(button(page, LEFT)).toBeVisible();
  await expect(button(page, 'Bienvenue')).toBeHidden();
  // Who else has asked gives up too: else the figures may come by themselves.
  let asked = 0;
  // The left side is read before the assignment on the right, so the old count is compared with
  // the new one. With 3 requests the first probe compares 0 with 3 and fails, the next compares 3
  // with 3 and passes: nothing was asked for two seconds.
  const isStill = async () =>
    asked === (asked = (await school.asked('/api/v2/account/*/sessions')).length);
  await expect.poll(isStill, { intervals: [2000] }).toBe(true);
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(button(page, 'Tu aurais obtenu ton code')).toBeVisible();
});

test('while the sessions are slow, the cards of the last visit stand in, and stay', async ({
  page,
  school,
}) => {
  // Chance picks the first ones, then the last ones.
  const pick = (from: number) =>
    page.addInitScript((from) => {
      // The start of the range comes in as an argument, since a script that runs in the page can't
      // see the test's variables. A start of 0 gives 0 to 0.25, and 0.75 gives 0.75 to 1.
      const { random } = Math;
      Math.random = () => from + random() / 4;
    }, from);
  const kept = async () => JSON.stringify((await stored(page))['140-DashboardCards']);
  await pick(0);
  await school.signIn(page, 'motive@ecole.test', { at });
  // The reload must wait for this: cards that were not stored yet could not stand in on the next
  // visit.
  await expect.poll(kept).toContain('card2_astuce0');
  await pick(0.75);
  await school.rule({ path: '/api/v2/account/*/sessions', delay: 3000 });
  await page.reload();
  await expect(button(page, 'Tu aurais obtenu ton code')).toBeVisible();
  const cards = main(page).locator('big-cards');
  // Read while the sessions are still held back. Once the new choice is stored, the same text must
  // still be on the screen, so the new cards are kept for a later visit.
  const shown = await cards.innerText();
  await expect.poll(kept).toContain('card2_astuce2');
  expect(await cards.innerText()).toBe(shown);
});

// Pairs a failing request with an account and with the big card that must remain for it. Where the
// failure takes away the card's own data, that is the card that needs nothing of the student.
for (const [path, account, left] of [
  ['v2/account/*/sessions', 'motive', LEFT],
  ['v1/account/*/lessons', 'conduite', LEFT],
  ['v1/account/*/payments', 'conduite', 'Ta prochaine leçon'],
  ['v1/students/*/exam_reservations', 'examen', 'Mon examen Examen confirmé'],
] as const) {
  test(`the rest stays when ${path} fails`, async ({ page, school }) => {
    await page.setViewportSize(DESKTOP);
    await school.rule({ path: `/api/${path}`, status: 500 });
    await school.signIn(page, `${account}@ecole.test`, { at, phone: 'android' });
    await expect(button(page, left)).toBeVisible();
    await expect(button(page, 'Réviser mes cours')).toBeVisible();
    await expect(main(page).locator('.bone')).toHaveCount(0);
    await expect(main(page)).not.toContainText('première');
  });
}

test('a guest signs in first; the registered are told, once, that it is not theirs', async ({
  page,
}) => {
  await page.goto('/accueil');
  await expect(page).toHaveURL(/\/login$/);
  // The page asked for is remembered under one name, whichever of its two addresses was used.
  expect(await stored(page)).toMatchObject({ redirectAfterLogIn: 'dashboard' });
  await signIn(page, 'code@ecole.test');
  await expect(page).toHaveURL(/\/code$/);
  await expect(page.getByText('Tu n’as pas accès à cette page')).toHaveCount(0, { timeout: 1000 });
  await page.goto('/dashboard');
  await expect(page).toHaveURL(/\/code$/);
  await expect(page.getByText('Tu n’as pas accès à cette page')).toHaveCount(1);
});

test('the training account is welcomed once, without the bars', async ({ page, school }) => {
  await school.signIn(page, 'cpf@ecole.test', { at });
  await expect(page.getByRole('dialog')).toContainText('Très bon choix');
  await expect(tab(page, 'Accueil')).toHaveCount(0);
  expect(await events(page, 'modal:display_cpf')).toHaveLength(1);
  // Sought in the whole page, since the helper for buttons looks in the main area only.
  await page.getByRole('button', { name: 'Découvrir ma formation' }).click();
  await page.getByRole('button', { name: 'Fermer' }).click();
  await expect(tab(page, 'Accueil')).toBeVisible();
});

test('the exam shows its missing credits, or the position in the queue', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'examen-credits@ecole.test', { at });
  await expect(button(page, 'crédit(s) manquant(s)')).toBeVisible();
  // A second account signs in on the same page, so the last check also proves that the first one's
  // card did not stay behind.
  await school.signIn(page, 'examen-attente@ecole.test', { at });
  await button(page, 'En attente de place').click();
  await expect(page.getByRole('dialog')).toContainText('Estimation de ta position');
  await expect(button(page, 'crédit(s) manquant(s)')).toHaveCount(0);
});

test('figures whose code did not come say so, and come at the next try', async ({
  page,
  school,
}) => {
  await page.route('**/chunk-*.js', async (route) => {
    const answer = await route.fetch();
    // The chunk is recognised by its text, so the test doesn't depend on the name that the build
    // gives it. Other chunks are passed on as they came.
    const isOfFigures = (await answer.text()).includes('dashboard-figures');
    await (isOfFigures ? route.abort() : route.fulfill({ response: answer }));
  });
  await page.setViewportSize(DESKTOP);
  await school.signIn(page, 'conduite@ecole.test', { at });
  await expect(main(page).getByRole('alert')).toContainText('Impossible d’afficher');
  await expect(button(page, 'Réserver une leçon')).toBeVisible();
  // Waits for handlers that are still running, so that none of them can touch the chunk when it is
  // asked for again.
  await page.unrouteAll({ behavior: 'wait' });
  await button(page, 'Réessayer').click();
  await expect(main(page).locator('dashboard-figures')).toBeVisible();
});
