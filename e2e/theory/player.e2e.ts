/*
 * Plays theory series in a browser, as a guest and as signed-in students, and checks the questions
 * shown, the address, what the device stores and the requests that `school.asked` lists. The
 * helpers at the top find the heading and the buttons and send an answer; the tests chain them as
 * question, answer, `Continuer`. A rule of the school, a route or a lost reply has to be set up
 * before the click whose request it should change. The sudden death tests also share `right`,
 * which a route handler fills as questions are drawn.
 */
import type { Page } from '@playwright/test';
import { questionById } from '../../backend/bank/documents.ts';
import { bankSeries } from '../../backend/bank/series.ts';
import { sentEvents, stored } from '../kit/device';
import { loseReply } from '../kit/network';
import { expect, expectAccessible, test, type School } from '../kit/school';

/**
 * The total is part of the awaited name, so a series of ten needs `of` = 10. The name matches as a
 * part of the heading, yet "Question 1/40" is not found in "Question 11/40", as the slash follows
 * the number directly.
 */
const question = (page: Page, n: number, of = 40) =>
  page.getByRole('heading', { name: `Question ${n}/${of}` });
const submit = (page: Page) => page.getByRole('button', { name: 'Valider' });
/**
 * Without `exact` the name would also match "Continuer l'entraînement", the button that
 * `passOffers` clicks, and a click on two matches fails.
 */
const goOn = (page: Page) => page.getByRole('button', { name: 'Continuer', exact: true });

/**
 * Signs in before opening the path, so the series loads for a known account. Tests that come
 * through here look for its requests under `/account/102/`.
 */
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
  // Whichever answer stands first is ticked, right or wrong, so this suits tests that do not
  // depend on the score. Those that do use `tick` with `rightOf`.
  await page.locator('.answer').first().click();
  await submit(page).click();
}

/**
 * Clicks the label around the input whose id ends in the letter. A string is walked letter by
 * letter, so 'AC' ticks A and then C, and an empty one ticks nothing. A click toggles a checkbox:
 * a letter that is already ticked would be unticked.
 */
async function tick(page: Page, letters: Iterable<string>): Promise<void> {
  for (const letter of letters) await page.locator(`label:has([id$="_${letter}"])`).click();
}

/**
 * The index counts from 0 while the headings count from 1: question 1 is `rightOf('3', 0)`. An
 * unknown series throws here, which stops the test at the cause instead of at a wrong score later.
 */
const rightOf = (serie: string, index: number): string =>
  questionById(bankSeries.find(({ id }) => id === serie)!.questions[index]!)!.right;

/** An offer comes at a question drawn by lot. */
async function passOffers(page: Page): Promise<void> {
  // The handler runs whenever the offer is in view as Playwright is about to act or check, so no
  // test has to know at which question it comes. It has to be registered before the first question
  // is answered.
  const offer = page.getByRole('button', { name: "Continuer l'entraînement" });
  await page.addLocatorHandler(offer, () => offer.click());
}

test('a guest answers three questions, then is asked to sign up', async ({ page }) => {
  await page.goto('/series/entrainements/5/0/0');
  for (const n of [1, 2, 3]) {
    await expect(question(page, n, 10)).toBeVisible();
    // Ticks of the question before must not carry over to this one.
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
    await answer(page);
    await expect(page.getByText('Tu as répondu')).toBeVisible();
    await goOn(page).click();
  }
  await expect(page.getByText('Connecte-toi gratuitement pour continuer')).toBeVisible();
  // The stored address has no leading slash, so it is cut off here to compare the two. The third
  // question has index 2, hence `/5/2/` in the pattern.
  const address = new URL(page.url()).pathname.slice(1);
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
    // The keys below count on this focus: from the group one Tab reaches an answer, Space ticks it
    // and Enter sends it. Pressed earlier, Tab would start from somewhere else. An exam goes
    // straight to the next question, so `Continuer` is not pressed.
    await expect(page.getByRole('group').first()).toBeFocused();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Space');
    await page.keyboard.press('Enter');
  }
  await expect(page).toHaveURL(/\/series\/examens\/2\/results\/\d+$/);
  // One request for each of the 40 questions: an answer sent twice would show here as 41.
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
  // Set only after the first answer has gone through, so it is the second one that is lost.
  await school.rule({ path: '/api/v1/account/102/answers/', method: 'POST', drop: true });
  await answer(page);
  await expect(page.getByText('Ta réponse n’est peut-être pas enregistrée')).toBeVisible();
  await expect(page.getByText('Tu as répondu')).toBeHidden();
  await school.endRules();
  // Nothing is ticked again: the choice made before the failure must still be there to be sent.
  await submit(page).click();
  await expect(page.getByText('Tu as répondu')).toBeVisible();
  // Long before it would have gone by itself.
  await expect(page.getByText('Ta réponse n’est peut-être pas enregistrée')).toBeHidden({
    timeout: 1500,
  });
  await expectAccessible(page);
  await goOn(page).click();
  await expect(question(page, 3)).toBeVisible();
});

test('of an answer after the end of the session only the end is told', async ({ page, school }) => {
  await passOffers(page);
  await signIn(page, school, '/series/entrainements/3/0/0');
  const body = { errors: ['expired'] };
  await school.rule({ path: '/api/v1/account/102/answers/', method: 'POST', status: 401, body });
  await answer(page);
  await expect(page.getByRole('heading', { name: 'Session expirée' })).toBeVisible();
  // Checked after the heading is there, since a check for something hidden passes at once on a
  // page that has not reacted yet.
  await expect(page.getByText('peut-être pas enregistrée')).toBeHidden();
});

test('after a lost reply the answer that the server holds is the one that shows and counts', async ({
  page,
  school,
}) => {
  await passOffers(page);
  await signIn(page, school, '/series/entrainements/3/0/0');
  await loseReply(page, '**/answers/');
  // Sent with nothing ticked, so the server holds an empty, wrong answer whose reply the page
  // never sees.
  await submit(page).click();
  await expect(page.getByText('Ta réponse n’est peut-être pas enregistrée')).toBeVisible();
  // Now the right letters are ticked and sent, but the first answer stands: the page says so,
  // shows that nothing was answered, and counts 1 answer with 0 good ones.
  await tick(page, rightOf('3', 0));
  await submit(page).click();
  await expect(page.getByText('Tu as déjà répondu à cette question')).toBeVisible();
  await expect(page.getByRole('heading', { name: "Tu n'as pas répondu" })).toBeVisible();
  await expect
    .poll(async () => (await stored(page))['102-badgesSerieInfo'])
    .toMatchObject({ answers: 1, goodAnswers: 0 });
  await goOn(page).click();
  await expect(page.getByText('Tu as déjà répondu')).toBeHidden({ timeout: 1500 });
});

test('forty questions at full speed: one address, one page view and one answer each', async ({
  page,
  school,
}) => {
  // No offers for who has bought the training, and no cheers after the first series.
  await school.signIn(page, 'conduite@ecole.test', { at: 'series/entrainements/3/0/0' });
  await page.goto('/series/entrainements/4/0/0');
  await expect(question(page, 1)).toBeVisible();
  // The length before the first answer is the yardstick: moving from question to question must
  // replace the entry in the history, not add one.
  const entries = await page.evaluate(() => history.length);
  // The last part of the address is the session. With it the 40 expected addresses can be built
  // beforehand, with indexes 0 to 39.
  const session = page.url().split('/').at(-1)!;
  const links = Array.from({ length: 40 }, (_, i) => `series/entrainements/4/${i}/${session}`);
  for (const [i, link] of links.entries()) {
    await expect(question(page, i + 1)).toBeVisible();
    await expect(page).toHaveURL(`/${link}`);
    await expect(page.getByRole('group').first()).toBeFocused();
    await expect(page.locator('input:checked')).toHaveCount(0);
    // Questions with index 0, 10, 20 and 30 are sent with nothing ticked and are wrong. The other
    // 36 are right, which is the 36 on the score card below.
    if (i % 10) await tick(page, rightOf('4', i));
    await submit(page).press('Enter');
    await expect(goOn(page)).toBeFocused();
    // The next question waits outside the document.
    await expect(page.locator('answer-form')).toHaveCount(0);
    expect(await page.evaluate(() => history.length)).toBe(entries);
    // After the last question Enter is held back, so that the step to the results can be taken
    // offline.
    if (i < 39) await page.keyboard.press('Enter');
  }
  // The code of the results does not come over a line that is broken, and then it does.
  await page.context().setOffline(true);
  // The wait starts before the key is pressed, since the request could fail before a later wait
  // begins. It is awaited only after the key, as nothing would fail until then.
  const lost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('.js'));
  await page.keyboard.press('Enter');
  await lost;
  await expect(page.getByText('Tu es hors ligne').first()).toBeVisible();
  await page.context().setOffline(false);
  await goOn(page).click();
  await expect(page).toHaveURL(`/series/entrainements/4/results/${session}`);
  await expect(page.locator('score-card')).toContainText('36');
  // The badge's window adds the spare entry with which Back closes it.
  await expect(page.getByText('1 série réussie')).toBeVisible();
  expect(await page.evaluate(() => history.length)).toBe(entries + 1);
  const views = (await sentEvents(page)).filter(({ name }) => name === 'page:view');
  const seen = views.map(({ payload }) => payload?.['page']);
  // Only the views of this series are compared, in order. A question viewed twice would make the
  // list longer than 40 and one left out would make it shorter.
  expect(seen.filter((link) => links.includes(link as string))).toEqual(links);
  expect(await school.asked('/api/v1/account/*/answers/')).toHaveLength(40);
});

test('the word about a short serie fits into a line of the narrowest phone', async ({
  page,
  school,
}) => {
  await page.setViewportSize({ width: 320, height: 700 });
  // After the first serie no cheers come between the questions.
  await school.signIn(page, 'conduite@ecole.test', { at: 'series/entrainements/3/0/0' });
  await page.goto('/series/entrainements/5/0/0');
  for (let n = 1; n <= 10; n++) {
    await expect(question(page, n, 10)).toBeVisible();
    // All but one are right.
    if (n > 1) await tick(page, rightOf('5', n - 1));
    await submit(page).click();
    // By the end its typeface is there.
    if (n === 10) await page.route('**/bangers*', (route) => route.abort());
    await goOn(page).click();
  }
  const word = page.getByRole('heading', { name: 'Impressionnant' });
  await expect(word).toBeVisible();
  // Height divided by line height gives the number of lines: with lines of 48 px, a heading 96 px
  // high has 2. Padding would count as well, since `clientHeight` includes it.
  const lines = word.evaluate(
    (it) => it.clientHeight / parseFloat(getComputedStyle(it).lineHeight),
  );
  expect(await lines).toBe(1);
});

test('a double tap on "Continuer" does not answer the next question', async ({ page, school }) => {
  // Installed before the page loads, so that the timers of the page run on this clock from the
  // start.
  await page.clock.install();
  await school.signIn(page, 'conduite@ecole.test', { at: 'series/entrainements/4/0/0' });
  await answer(page);
  await expect(goOn(page)).toBeVisible();
  // However long the next question takes here, the second tap comes 150 ms after the first.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  await goOn(page).click();
  await page.clock.runFor(150);
  await expect(question(page, 2)).toBeVisible();
  // The mouse has not moved since the click on `Continuer`, so this press lands on whatever now
  // lies there. The click count of 2 marks it as the second half of a double click.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await page.clock.resume();
  // One tick must give exactly one checked box. Had the second tap ticked another answer, there
  // would be 2; had it ticked A, this click would clear it and leave 0.
  await tick(page, 'A');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1);
  expect(await school.asked('/api/v1/account/*/answers/')).toHaveLength(1);
});

test.describe('sudden death', () => {
  const CHECK = '**/sudden_death/check_answer';
  const at = (page: Page, n: number) =>
    expect(page.getByRole('heading', { name: `Crashtest - Question ${n}` })).toBeVisible();
  /** The right letters of the question that the server drew last. */
  let right: string[] = [];

  // Waits for question `n` before ticking, because `right` changes with each draw and must belong
  // to the question on the page.
  async function pass(page: Page, n: number): Promise<void> {
    await at(page, n);
    await tick(page, right);
    await submit(page).click();
  }
  async function go(page: Page): Promise<void> {
    await page.goto('/series/crashtest/buffer');
    await page.getByRole('button', { name: 'Go !' }).click();
  }
  // Sends the same question once more. The button has to lose `aria-busy` first, so that the press
  // does not fall into the sending that has just failed. More than one notice may be in the page,
  // hence `last()`.
  async function again(page: Page): Promise<void> {
    await expect(page.getByText('Ta réponse n’est peut-être pas enregistrée').last()).toBeVisible();
    await expect(submit(page)).not.toHaveAttribute('aria-busy');
    await submit(page).click();
  }

  test.use({ viewport: { width: 1280, height: 800 } });
  test.beforeEach(async ({ page, school }) => {
    // Passes the server's reply on unchanged and notes its right letters. They are stored before
    // the page gets the reply, so `right` is ready when the question appears. The route must be in
    // place before `go` starts the first draw.
    await page.route('**/random_questions', async (route) => {
      const response = await route.fetch();
      right = (await response.json()).data[0].attributes.correct_answer;
      await route.fulfill({ response });
    });
    await school.signIn(page, 'nouveau@ecole.test');
    await go(page);
  });

  test('a lost reply counts once, and questions are drawn after the answer', async ({
    page,
    school,
  }) => {
    await pass(page, 1);
    await at(page, 2);
    await loseReply(page, CHECK);
    await pass(page, 2);
    await again(page);
    await at(page, 3);
    await loseReply(page, CHECK);
    // Question 3 is sent empty and its reply is lost. The right letters sent next come too late:
    // two right answers, then a crash, leave the score at 2.
    await submit(page).click();
    await tick(page, right);
    await again(page);
    await expect(page.getByText('Tu as déjà répondu à cette question')).toBeVisible();
    await expect(page.locator('score-star')).toHaveText('2');
    await expect(page.getByText('Mon max2')).toBeVisible();
    await expect(page.getByText('Mes crash1')).toBeVisible();
    const asked = await school.asked('/api/v3/zaz/sudden_death');
    const steps = asked.map(({ path }) => path.split('/').at(-1));
    // `Valider` is pressed five times, yet only three `check_answer` may be listed, each after its
    // own draw. The `survival_mode` requests are left out as they can fall anywhere between.
    expect(steps.filter((step) => step !== 'survival_mode').join(' ')).toBe(
      'random_questions check_answer '.repeat(3).trim(),
    );
    const views = (await sentEvents(page)).filter(({ name }) => name === 'page:view');
    expect(views.at(-1)?.payload?.['page']).toBe('series/crashtest/0/2/0');
  });

  test('a reload dodges no question, and a new run starts at 0', async ({ page }) => {
    await pass(page, 1);
    await at(page, 2);
    const asked = await page.locator('answer-form').innerText();
    await page.reload();
    await expect(page.locator('answer-form')).toHaveText(asked, { useInnerText: true });
    await pass(page, 2);
    await at(page, 3);
    await page.getByRole('button', { name: 'Quitter la série' }).click();
    // The run before reached 2. This one gets question 1 right and sends question 2 empty, so the
    // star shows 1 while the maximum stays at 2.
    await go(page);
    await pass(page, 1);
    await at(page, 2);
    await submit(page).click();
    await expect(page.locator('score-star')).toHaveText('1');
    await expect(page.getByText('Mon max2')).toBeVisible();
  });
});

test('after a reload in the middle the series goes on at the next question', async ({
  page,
  school,
}) => {
  await passOffers(page);
  await signIn(page, school, '/series/entrainements/3/0/0');
  await answer(page);
  await expect(page.getByText('Tu as répondu')).toBeVisible();
  // Reloaded without pressing `Continuer`: the answer is already in, so the page must come back at
  // question 2 and not ask question 1 again.
  await page.reload();
  await expect(question(page, 2)).toBeVisible();
  // One step back must leave the series, not return to one of its questions.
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
  // Cut off only after at least 40 pictures were asked for. Sooner, a later question could lack
  // its picture.
  await context.setOffline(true);
  for (const n of [1, 2, 3, 4]) {
    await expect(question(page, n)).toBeVisible();
    await answer(page);
    await expect(page.getByText('Tu as répondu')).toBeVisible();
    await goOn(page).click();
  }
  await context.setOffline(false);
  // Four answers were given offline. Back on the network the series must stand at question 5, not
  // fall back to an earlier state.
  await expect(question(page, 5)).toBeVisible();
});
