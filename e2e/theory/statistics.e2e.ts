/*
 * Checks the statistics page with a student who has two weeks of training behind, and once with a
 * guest. The tests read the figures, the themes and the chart, then erase them, or let requests
 * fail to see which parts still show. The number of score buttons in the chart serves throughout
 * as the sign of what is loaded or erased. Rules of the school decide which replies fail and how
 * often, so their order and their `times` must fit the clicks that follow.
 */
import type { Page } from '@playwright/test';
import { buttonWith as button } from '../kit/find';
import { expect, expectAccessible, test } from '../kit/school';

const figures = (page: Page) => page.locator('stats-text-comp').getByRole('listitem');
/**
 * The scores in the chart are buttons whose names end in "sur 40". The anchor keeps out names that
 * only contain these words.
 */
const scores = (page: Page) => button(page, / sur 40$/);
const LEARNER = 'assidu@ecole.test';
const RESET = '/api/v3/sessions/reset';

test('two weeks of training are told in figures, by theme and on the chart', async ({
  page,
  school,
}) => {
  await school.signIn(page, LEARNER, { at: 'statistiques' });
  await page.getByRole('radio', { name: 'Total' }).check();
  // A list of patterns fixes the number of items and their order too: a seventh figure or two
  // swapped ones would fail.
  await expect(figures(page)).toHaveText([
    /25\/40\s*Note moyenne/,
    /37\/40\s*Meilleure note/,
    /520\s*Questions/,
    /8 jours\s*Plus longue série/,
    /11\s*Entraînements/,
    /2\s*Examens blancs/,
  ]);
  const themes = page.locator('theme-results').getByRole('listitem');
  await expect(themes.nth(0)).toContainText('24/40');
  await expect(themes.nth(2)).toContainText('—/40');
  await page.getByRole('radio', { name: 'Avancement' }).check();
  await expect(themes.nth(0)).toContainText(/\d+%/);
  await expectAccessible(page);

  const chart = page.locator('stats-progression-comp');
  await expect(scores(page)).toHaveCount(8);
  // Before anything is pointed at, the tip shows 37. Hovering over the first score must change it
  // to 17.
  await expect(chart.locator('.tip b')).toHaveText('37');
  await expect(chart).toContainText(/28\s*Bonnes réponses en moyenne/);
  await scores(page).first().hover();
  await expect(chart.locator('.tip b')).toHaveText('17');
  await page.keyboard.press('Tab');
  await button(page, 'Scores plus anciens').press('Enter');
  // The 11 trainings are split over two views, 8 recent and 3 older.
  await expect(scores(page)).toHaveCount(3);
  // Once the older scores show, focus must be on the way back, or the arrow key pressed next would
  // have nothing to act on.
  await expect(button(page, 'Scores plus récents')).toBeFocused();
  await page.keyboard.press('ArrowRight');
  await expect(scores(page)).toHaveCount(8);

  const { x, y } = (await chart.locator('score-plot').boundingBox())!;
  // Drags 160 px to the right, in four steps so that the chart sees movement and not one jump.
  // This brings the 3 older scores back into view.
  await page.mouse.move(x + 60, y + 150);
  await page.mouse.down();
  await page.mouse.move(x + 220, y + 150, { steps: 4 });
  await page.mouse.up();
  await expect(scores(page)).toHaveCount(3);
  await page.getByRole('radio', { name: /^Examens/ }).check();
  // Matches the 2 mock exams among the figures above.
  await expect(scores(page)).toHaveCount(2);
});

test('a reset erases it all, and the student begins again', async ({ page, school }) => {
  await school.signIn(page, LEARNER, { at: 'statistiques' });
  // Refuses the first reset only. The loop then goes through the same clicks twice: the first pass
  // is told of the failure, the second of the success. Each starts with 8 scores, so the refused
  // reset must have erased nothing.
  await school.rule({ path: RESET, status: 422, times: 1 });
  for (const told of ['Tes statistiques ont résisté', 'Tes séries ont bien été réinitialisées.']) {
    await expect(scores(page)).toHaveCount(8);
    await button(page, 'On repart à zéro').click();
    await button(page, 'Confirmer').click();
    await expect(page.getByText(told)).toBeVisible();
  }
  await expect(scores(page)).toHaveCount(0);
  await expect(page.getByText('Tes progrès seront enregistrés')).toBeVisible();
  await expect(page.getByText("C'est ici que tu retrouveras les résultats")).toBeVisible();
  await button(page, 'Lancer une série').dblclick();
  await expect(page).toHaveURL(/series\/entrainements\/\w+\/buffer\/0\/\w+$/);
});

test('a reset is asked once, and counts though its reply is lost', async ({ page, school }) => {
  await school.signIn(page, LEARNER, { at: 'statistiques' });
  // Counted beforehand, so that the check at the end rests only on what this test adds.
  const before = (await school.asked(RESET)).length;
  // The reset is carried out although the reply is a 504, so the page has to find out that it
  // worked without asking for it again.
  await school.rule({ path: RESET, works: true, status: 504 });
  await button(page, 'On repart à zéro').click();
  await expect(button(page, 'Confirmer')).toBeEnabled();
  // Both clicks happen in one call inside the page, so nothing can be drawn or disabled between
  // them. Two clicks by Playwright would leave time for that.
  await button(page, 'Confirmer').evaluate((it: HTMLElement) => [it.click(), it.click()]);
  await expect(page.getByText('Tes séries ont bien été réinitialisées.')).toBeVisible();
  await expect(scores(page)).toHaveCount(0);
  expect(await school.asked(RESET)).toHaveLength(before + 1);
});

test('what did not come says so; the rest shows', async ({ page, school }) => {
  const noStreak = { path: '/api/v1/account/*/daily_streaks', status: 500 };
  const noThemes = { path: '/api/v1/question/themes', status: 500 };
  await school.rule(noStreak);
  await school.rule(noThemes);
  await school.rule({ path: '/api/v2/account/*/sessions', status: 500 });
  await school.signIn(page, LEARNER, { at: 'statistiques' });
  await expect(page.getByText('Impossible de charger tes scores.')).toBeVisible();
  // Ends all three failures, then sets two of them anew: the streak keeps failing, the themes fail
  // once more and the scores come through.
  await school.endRules();
  await school.rule(noStreak);
  await school.rule({ ...noThemes, times: 1 });
  await button(page, 'Réessayer').click();
  await page.getByRole('radio', { name: 'Total' }).check();
  await expect(figures(page).nth(1)).toContainText('37/40');
  await expect(figures(page).nth(3)).toContainText('Indisponible');
  await expect(scores(page)).toHaveCount(8);
  // The single failure of the themes was used up by the first retry, so this one brings them.
  await button(page, 'Réessayer').click();
  await expect(page.locator('theme-results')).toContainText('24/40');
});

test('a guest sees what an account would show', async ({ page }) => {
  await page.goto('/statistiques');
  await expect(button(page, 'Débloquer')).toBeVisible();
  // A guest has no scores and nothing to reset, so neither kind of button may be there.
  await expect(button(page, /sur 40|On repart/)).toHaveCount(0);
  await button(page, 'Créer mon compte gratuit').click();
  await expect(page).toHaveURL('/login/register');
});
