/*
 * Plays series of questions as a guest, as a student and as on a phone, and checks what the page
 * shows, stores and sends. A round is answer, then the wait for the page to confirm it, then goOn;
 * the mock exam skips the confirmation and goes on by itself. Training journeys of signed-in
 * students call passOffers first, since an offer may cover the page at an unknown question. The
 * school fixture records the answers and can lose them on request.
 */
import type { Page } from '@playwright/test';
import { sentEvents, stored } from './device';
import { expect, test, type School } from './school';

/**
 * The total is 40 unless given; the guest's training has 10.
 */
const question = (page: Page, n: number, of = 40) =>
  page.getByRole('heading', { name: `Question ${n}/${of}` });
const submit = (page: Page) => page.getByRole('button', { name: 'Valider' });
const goOn = (page: Page) => page.getByRole('button', { name: 'Continuer', exact: true });

async function signIn(
  page: Page,
  school: School,
  path: string,
  phone?: 'ios' | 'android',
): Promise<void> {
  await school.signIn(page, 'code@ecole.test', { phone });
  await page.goto(path);
}

/** Ticks the first answer and sends it. */
async function answer(page: Page): Promise<void> {
  await page.locator('.answer').first().click();
  await submit(page).click();
}

/** An offer comes at a question drawn by lot. */
async function passOffers(page: Page): Promise<void> {
  const offer = page.getByRole('button', { name: "Continuer l'entraînement" });
  // Playwright runs this whenever the offer is in the way of a step, so it must be in place before
  // the first question.
  await page.addLocatorHandler(offer, () => offer.click());
}

test('a guest answers three questions, then is asked to sign up', async ({ page }) => {
  await page.goto('/series/entrainements/5/0/0');
  for (const n of [1, 2, 3]) {
    await expect(question(page, n, 10)).toBeVisible();
    // A tick from the question before must not carry over to the next one.
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
    await answer(page);
    await expect(page.getByText('Tu as répondu')).toBeVisible();
    await goOn(page).click();
  }
  await expect(page.getByText('Connecte-toi gratuitement pour continuer')).toBeVisible();
  // Without its leading slash the path has the form in which the page stores the address for the
  // return after sign-in.
  const address = new URL(page.url()).pathname.slice(1);
  // The series began at 5/0 with the first question, so 5/2 is the third: the guest was not led on
  // to a fourth.
  expect(address).toMatch(/^series\/entrainements\/5\/2\//);
  expect(await stored(page)).toMatchObject({
    redirectAfterLogIn: address,
    'GUEST-badgesSerieInfo': { answers: 3 },
  });
});

test('a whole mock exam, sent by keyboard, ends with its results', async ({ page, school }) => {
  await signIn(page, school, '/series/examens/2/0/0');
  for (let n = 1; n <= 40; n++) {
    await expect(question(page, n)).toBeVisible();
    // Keys go to whatever has the focus. Pressed before the new question has it, they could be
    // lost or reach the one before.
    await expect(page.getByRole('group').first()).toBeFocused();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Space');
    await page.keyboard.press('Enter');
  }
  await expect(page).toHaveURL(/\/series\/examens\/2\/results\/\d+$/);
  // Exactly one request for each of the 40 questions, so an answer sent twice would show here.
  expect((await school.asked('/api/v1/account/102/answers/')).length).toBe(40);
  const events = (await sentEvents(page)).filter(({ name }) => name === 'session:completed');
  expect(events).toHaveLength(1);
});

test('an answer that does not arrive is said, counts nowhere and can be sent again', async ({
  page,
  school,
}) => {
  await passOffers(page);
  await signIn(page, school, '/series/entrainements/3/0/0');
  await answer(page);
  await goOn(page).click();
  await expect(question(page, 2)).toBeVisible();
  // Set once the first answer has gone through, so that only the second one is lost.
  await school.rule({ path: '/api/v1/account/102/answers/', method: 'POST', drop: true });
  await answer(page);
  await expect(page.getByText('Ta réponse n’est pas partie')).toBeVisible();
  await expect(page.getByText('Tu as répondu')).toBeHidden();
  await school.endRules();
  // Sent again without a new tick: the choice made before the failure must still be there.
  await submit(page).click();
  await expect(page.getByText('Tu as répondu')).toBeVisible();
  await goOn(page).click();
  await expect(question(page, 3)).toBeVisible();
});

test('after a reload in the middle the series goes on at the next question', async ({
  page,
  school,
}) => {
  await passOffers(page);
  await signIn(page, school, '/series/entrainements/3/0/0');
  await answer(page);
  // The reload must wait until the answer is confirmed, or it could cut off the request and the
  // series would still be at question 1.
  await expect(page.getByText('Tu as répondu')).toBeVisible();
  await page.reload();
  await expect(question(page, 2)).toBeVisible();
  // Going back must lead out of the series, not to the address of a question already answered.
  await page.goBack();
  await expect(page).not.toHaveURL(/entrainements\/3\/\d/);
});

test('a phone plays on without a network', async ({ page, school, context }) => {
  await passOffers(page);
  await signIn(page, school, '/series/entrainements/3/0/0', 'android');
  await expect(question(page, 1)).toBeVisible();
  // The pictures of the whole series come while the first question is read.
  await expect
    .poll(async () => (await school.asked('/media/questions')).length, { timeout: 20_000 })
    .toBeGreaterThan(39);
  // From here on the four questions, their pictures and the replies must come from what the page
  // already holds.
  await context.setOffline(true);
  for (const n of [1, 2, 3, 4]) {
    await expect(question(page, n)).toBeVisible();
    await answer(page);
    await expect(page.getByText('Tu as répondu')).toBeVisible();
    await goOn(page).click();
  }
  // The fifth question shows that the series goes on from there once the network is back.
  await context.setOffline(false);
  await expect(question(page, 5)).toBeVisible();
});
