/*
 * Lets one student play the same serie in a tab and on a phone, and checks how each catches up
 * with the other without losing an answer. `play` answers questions in order, and `playOnBoth`
 * leaves the tab two questions behind the phone. `launchLate` then takes the tab to the launch
 * page with a list of sessions that arrives only when the test says so, which lets a tap fall
 * before or after it.
 */
import type { Browser, Page } from '@playwright/test';
import { button, buttonWith } from '../kit/find';
import { expect, test, type School } from '../kit/school';

const SERIE = 'series/entrainements/3';
const question = (page: Page, n: number) => page.getByRole('heading', { name: `Question ${n}/40` });

/** What the application asks or offers between two questions. */
async function passWindows(page: Page): Promise<void> {
  const away = button(page, /^(Continuer l'entraînement|Plus tard)$/);
  // Playwright calls the handler whenever such a window stands in the way of an action, so it must
  // be registered before the first question is played.
  await page.addLocatorHandler(away, () => away.click());
}

async function play(page: Page, ...numbers: number[]): Promise<void> {
  for (const n of numbers) {
    await expect(question(page, n)).toBeVisible();
    await page.locator('.answer').first().click();
    await button(page, 'Valider').click();
    // The exact name matters: "Continuer" would otherwise also match "Continuer l'entraînement".
    await page.getByRole('button', { name: 'Continuer', exact: true }).click();
  }
}

test('a start at which the lists come empty takes nothing from a phone', async ({
  page,
  school,
  context,
}) => {
  await passWindows(page);
  await school.signIn(page, 'code@ecole.test', { phone: 'android', at: `${SERIE}/0/0` });
  await play(page, 1);
  // The second answer is given offline, so the empty lists below are met by a phone that knows
  // more than the server tells it.
  await context.setOffline(true);
  await play(page, 2);
  await context.setOffline(false);

  await school.rule({ path: '/api/v2/account/*/sessions', body: [] });
  await school.rule({ path: '/api/v2/account/*/series', body: { data: [] } });
  const asked = async () => (await school.asked('/api/v1/questions')).length;
  const before = await asked();
  await page.goto(`/${SERIE}/buffer`);
  // The last thing that a start brings up to date.
  await expect.poll(asked).toBeGreaterThan(before);
  // Starts again after the empty lists have come in. Question 3 shows that both answers are still
  // there, the one given offline included.
  await page.reload();
  await expect(page.getByText('Question 3/40')).toBeVisible();
});

/** The first question in a tab, then the next two on a phone. */
async function playOnBoth(page: Page, school: School, browser: Browser): Promise<Page> {
  await school.signIn(page, 'code@ecole.test', { at: `${SERIE}/0/0` });
  await passWindows(page);
  await play(page, 1);
  // A page made by the browser gets a context and a storage of its own, as a second device has. It
  // does not take over the address of the school, which is therefore passed in.
  const phone = await browser.newPage({ baseURL: school.address });
  await passWindows(phone);
  await school.signIn(phone, 'code@ecole.test', { phone: 'android', at: `${SERIE}/buffer` });
  await button(phone, 'Reprendre la série').click();
  await play(phone, 2, 3);
  return phone;
}

test('a tab goes on where the phone has got to meanwhile', async ({ page, school, browser }) => {
  const phone = await playOnBoth(page, school, browser);
  await phone.close();
  // The tab still stands at question 2, which the phone has answered along with 3. After this one
  // answer it must go on at 4.
  await play(page, 2);
  await expect(question(page, 4)).toBeVisible();
});

/**
 * To the launch page from the first questions, with a list of sessions that is old. The new one comes
 * once what this gives is called.
 */
async function launchLate(page: Page, list?: unknown): Promise<() => void> {
  await button(page, 'Quitter la série').click();
  // Moves the clock on by two minutes, which makes the known list old. This lasts only as long as
  // the document, so the launch page has to be reached without a reload.
  await page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() + 120_000;
    // A page waits for the list for a second: however long a tap takes here, it falls into that time.
    const later = setTimeout;
    const patient = (act: () => void, time?: number) => later(act, time === 1000 ? 30_000 : time);
    Object.assign(globalThis, { setTimeout: patient });
  });
  // The promise runs its function at once, so `come` is the real resolver by the time it is
  // returned.
  let come: () => void = () => undefined;
  const due = new Promise<void>((resolve) => (come = resolve));
  // On a second call for the same page the newer route goes first, so the list waits again
  // although the earlier promise is settled.
  await page.route(/\/v2\/account\/\d+\/sessions/, async (route) => {
    await due;
    await (list ? route.fulfill({ json: list }) : route.continue());
  });
  await buttonWith(page, /^Série 3/).click();
  return come;
}

test('a launch page shows at once what is known, and then what the phone has played', async ({
  page,
  school,
  browser,
}) => {
  const phone = await playOnBoth(page, school, browser);
  let listComes = await launchLate(page);
  await expect(page.getByText('Question 2/40')).toBeVisible();
  // Tapped while only the tab's own answer is known. The list comes after the tap and still
  // decides where the serie goes on: at 4, not at 2.
  await button(page, 'Reprendre la série').click();
  listComes();
  await expect(question(page, 4)).toBeVisible();

  await play(phone, 4);
  await phone.close();
  listComes = await launchLate(page);
  await expect(page.getByText('Question 4/40')).toBeVisible();
  listComes();
  await expect(page.getByText('Question 5/40')).toBeVisible();
});

test('a serie that the phone has finished meanwhile begins anew only at another tap', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: `${SERIE}/0/0` });
  await passWindows(page);
  await play(page, 1);
  await expect(question(page, 2)).toBeVisible();
  // The id is taken from the tab's address, so the list reports as finished, with all 40 answers,
  // the very session that the tab is playing.
  const finished = {
    id: page.url().split('/').at(-1),
    attributes: { type: 'Zaz::TrainingSession', state: 'right', answers_count: 40 },
  };
  const ofSerie = { serie_id: '3', serie_type: 'Zaz::StaticSerie', sessions: { data: [finished] } };
  const listComes = await launchLate(page, [ofSerie]);
  await button(page, 'Reprendre la série').click();
  listComes();
  const launch = button(page, 'Lancer la série');
  await expect(launch).toHaveAttribute('aria-busy', 'false');
  const begun = async () =>
    (await school.asked('/api/v1/account')).filter(({ path }) => path.endsWith('/session')).length;
  // The one request is from the first start. The tap on "Reprendre la série" must not begin a new
  // session by itself; only the tap on "Lancer la série" brings the count to 2.
  expect(await begun()).toBe(1);
  await launch.click();
  await expect.poll(begun).toBe(2);
});
