/*
 * Checks how badges are earned, kept, handed over and shown on the page of achievements. A guest's
 * badges live in the browser's storage under keys beginning with `GUEST-`, and move to the account
 * once a student is signed in and the server takes them. The tests write to that storage or change
 * the server's answer, then load the page again with `visit`, since the application has to start
 * afresh to read either.
 */
import type { Page } from '@playwright/test';
import { sentEvents, store, stored } from '../kit/device';
import { buttonWith as button, heading } from '../kit/find';
import { expect, test, type School } from '../kit/school';

const handOvers = (school: School) => school.asked('/api/v1/badges/grant_on');

/**
 * Just the part of the server's answer that the tests change; the rest passes through untouched.
 */
interface Catalogue {
  data: { attributes: { name: string; obtained_at: string | null } }[];
}

async function visit(page: Page): Promise<void> {
  await page.goto('/reussites');
  await expect(heading(page, 'Toutes les catégories')).toBeVisible();
}

test('a guest’s badges wait for the network, then go to the account once', async ({
  page,
  browser,
  school,
}) => {
  await visit(page);
  await expect(button(page, /Mes réussites 0 réussite obtenue/)).toBeVisible();
  // As after five right answers.
  const five = { answers: 5, goodAnswers: 5, goodAnswersInARow: 5 };
  // The storage belongs to the site, so a page of it must be open before this. The five answers
  // bring three badges at the next visit.
  await store(page, { 'GUEST-badgesSerieInfo': five });
  await visit(page);
  await expect(button(page, /Mes réussites 3 réussites obtenues/)).toBeVisible();

  // A page from `browser` has a context and storage of its own, so signing in there leaves the
  // guest's data alone. Only the student and the token are then copied over, which makes the
  // guest's badges and the account meet.
  const other = await browser.newPage({ baseURL: school.address });
  await school.signIn(other, 'nouveau@ecole.test');
  const { Student, jwtToken } = await stored(other);
  await other.close();

  await school.rule({ method: 'POST', path: '/api/v1/badges/grant_on', drop: true });
  await store(page, { Student, jwtToken });
  await visit(page);
  // Waits until the hand-over has been tried; otherwise the badges would still be stored simply
  // because nothing had happened yet.
  await expect.poll(async () => (await handOvers(school)).length).toBeGreaterThan(0);
  await expect(button(page, /Mes réussites 1 réussite obtenue/)).toBeVisible();
  expect(Object.keys(await stored(page))).toContain('GUEST-badges');

  await school.endRules();
  await visit(page);
  // The account's own badge and the guest's three: 1 + 3 = 4.
  await expect(button(page, /Mes réussites 4 réussites obtenues/)).toBeVisible();
  // Dropped attempts are listed as well, so only those answered with 200 count as taken.
  const taken = async () => (await handOvers(school)).filter(({ status }) => status === 200);
  expect((await taken())[0]!.body).toEqual({
    badges_id: [expect.any(String), expect.any(String), expect.any(String)],
  });
  await visit(page);
  await expect(button(page, /Mes réussites 4 réussites obtenues/)).toBeVisible();
  expect(await taken()).toHaveLength(1);
  // Covers both the badges and the counts they came from: if either stayed, a later visit could
  // hand the badges over again.
  expect(Object.keys(await stored(page)).filter((key) => /^GUEST-badge/.test(key))).toEqual([]);
});

test('the phone’s back button goes up level by level, then out of the page', async ({
  page,
  school,
}) => {
  // The phone's button reaches the application as this event on the document, not as a step back
  // in the browser's history.
  const back = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await school.signIn(page, 'code@ecole.test', { phone: 'android' });
  await visit(page);
  await button(page, /Réviser le code/).click();
  await button(page, /Par thème/).click();
  await expect(heading(page, 'Par thème')).toBeVisible();
  await expect(button(page, 'Lancer une série thématique')).toBeVisible();
  await back();
  await expect(heading(page, /^Réussites \(36\)/)).toBeVisible();
  await back();
  await expect(heading(page, 'Toutes les catégories')).toBeVisible();
  await back();
  await expect(page).not.toHaveURL(/reussites/);
  const views = (await sentEvents(page)).filter(({ name }) => name === 'page:view');
  // Neither the order nor other views matter here, only that each level was reported under its own
  // name.
  expect(views.map(({ payload }) => payload?.['page'])).toEqual(
    expect.arrayContaining([
      'reussites',
      '/reussites/code',
      '/reussites/code/start_zaz_serie_thematic',
    ]),
  );
});

test('all badges obtained: one card a group, its last level first', async ({ page, school }) => {
  // Months count from 0, so 2 is March. 22:30 UTC is 00:30 on the 30th at summer time's two hours
  // ahead; with winter time's one hour it would be 23:30 on the 29th, and the wrong day would
  // show.
  const at = Date.UTC(2026, 2, 29, 22, 30);
  await page.route('**/api/v1/badges', async (route) => {
    const json = (await (await route.fetch()).json()) as Catalogue;
    // One millisecond apart, so no two badges share a time.
    json.data.forEach(({ attributes }, i) => {
      attributes.obtained_at = new Date(at + i).toISOString();
    });
    await route.fulfill({ json });
  });
  await school.signIn(page, 'nouveau@ecole.test');
  await visit(page);
  await button(page, /Mes réussites 61 réussites obtenues/).click();
  await expect(heading(page, 'Mes réussites (61)')).toBeVisible();
  // The 61 badges include several levels of one group, and only one card may stand for each such
  // group.
  await expect(button(page, /NIVEAU/)).toHaveCount(8);
  await button(page, /100 jours d’affilée/).click();
  // Half past midnight in Paris, on the first summer-time night.
  await expect(page.getByText('Complété le 30/03/2026')).toBeVisible();
});

test('a guest is invited to create an account', async ({ page }) => {
  await visit(page);
  await button(page, /Mon compte/).click();
  await button(page, /Enchanté/).click();
  await button(page, 'Accéder à mon profil').click();
  await expect(page.getByText(/Crée ton compte pour profiter/)).toBeVisible();
});
