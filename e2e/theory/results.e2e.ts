/*
 * Opens the pages that follow a series or a sudden death and checks the score, the corrections and
 * the ways onward. Most tests start from a student with finished series, whose session numbers
 * stand at the end of the address, so no series has to be played first. Where a given score or a
 * failure is wanted, a rule of the school sets the reply, and it has to be there before the page
 * asks. Stored figures and listed requests show whether something was counted or begun twice.
 */
import type { Page } from '@playwright/test';
import { stored } from '../kit/device';
import { button, heading } from '../kit/find';
import { expect, pageShown, test, type School } from '../kit/school';

/**
 * Takes requests of any method on this path, so a test that expects one entry also rules out a
 * second look at the session.
 */
const begun = (school: School, serie: string) =>
  school.asked(`/api/v1/account/102/series/${serie}/session`);

/** Two trainings (29 and 33 right) and two exams (36 and 32) are behind this student. */
async function signIn(page: Page, school: School, path: string): Promise<void> {
  await school.signIn(page, 'code@ecole.test');
  await page.goto(path);
}

test('a result says what was right, why, and in which themes', async ({ page, school }) => {
  await signIn(page, school, '/series/examens/1/results/1003');
  await expect(heading(page, 'Tu es brillant')).toBeVisible();
  // The pattern is anchored at both ends and allows either verdict, so the 40 buttons must each
  // carry one. With 36 right, 4 are left for the two checks on wrong answers.
  await expect(button(page, /^Question \d+ (Bonne|Mauvaise) réponse$/)).toHaveCount(40);
  await expect(page.locator('.panel.wrong')).toHaveCount(4);
  await expect(button(page, /^Question \d+ Mauvaise réponse$/)).toHaveCount(4);
  await button(page, 'Question 10 Mauvaise réponse').click();
  await expect(page.getByText('Mauvaise réponse, cochée')).toHaveCount(1);
  await button(page, 'Correction').click();
  await button(page, 'Réponses').click();
  await expect(page.getByText('(Plusieurs réponses possibles)')).toBeVisible();

  await page.getByRole('radio', { name: 'Thématiques' }).check();
  const scores = page.locator('theme-scores b');
  await expect(scores.first()).toBeVisible();
  // A text such as "24/30" becomes [24, 30]. Added up over the themes, the first numbers must give
  // the 36 right answers and the second ones the 40 questions: a question missing from the themes
  // or counted in two would change the sums.
  const sums = (await scores.allTextContents()).map((one) => one.split('/').map(Number));
  expect(sums.reduce((sum, [right]) => sum + right!, 0)).toBe(36);
  expect(sums.reduce((sum, [, total]) => sum + total!, 0)).toBe(40);

  // Loaded again, it counts once.
  await page.reload();
  await expect(heading(page, 'Tu es brillant')).toBeVisible();
  await expect
    .poll(() => stored(page))
    .toMatchObject({ '102-badgesSerieInfo': { seriesCompleted: 1, seriesCompletedAndGood: 1 } });
});

test('two quick taps begin the serie anew once, at its first question', async ({
  page,
  school,
}) => {
  await signIn(page, school, '/series/entrainements/2/results/1002');
  // Both taps come before the new page is there, yet only one session may be asked for.
  await button(page, 'Recommencer').dblclick();
  await expect(page).toHaveURL(/series\/entrainements\/2\/buffer\/0\/\d+$/);
  expect(await begun(school, '2')).toHaveLength(1);
  // The session at the end of the launch page's address is kept, to check that the first question
  // is played in that same session and not in a further one.
  const session = new URL(page.url()).pathname.split('/').pop();
  await page.setViewportSize({ width: 1280, height: 800 });
  await button(page, 'Lancer la série').click();
  await expect(page).toHaveURL(new RegExp(`series/entrainements/2/0/${session}$`));
});

test('the next serie goes on where it was left', async ({ page, school }) => {
  await signIn(page, school, '/series/entrainements/1/results/1001');
  await button(page, 'Série suivante').click();
  await expect(heading(page, 'Série 2 - Question 1/40')).toBeVisible();
  await page.goto('/series/entrainements/1/last-results/1001');
  await expect(page.getByText('Et si tu battais ton dernier score')).toBeVisible();
  await button(page, 'Recommencer la série').click();
  await expect(page).toHaveURL(/series\/entrainements\/1\/buffer\/0\/\d+$/);
});

test('without its session a result says so, and the way out stays', async ({ page, school }) => {
  // This student has no session with that number. The page then offers no next series, but leaving
  // must still work.
  await signIn(page, school, '/series/entrainements/1/results/77777');
  await expect(page.getByText('Nous n’avons pas pu récupérer tes résultats.')).toBeVisible();
  await expect(button(page, 'Série suivante')).toBeHidden();
  await button(page, 'Quitter la série').click();
  await expect(page).toHaveURL(/series\/entrainements$/);
});

test('the score of a sudden death stays after a reload', async ({ page, school }) => {
  // The reply is fixed, so any ticked answer counts as wrong and the figures are known: score 12,
  // maximum 49. The rule is set before signing in, well before the answer is sent.
  await school.rule({
    method: 'PUT',
    path: '/api/v3/zaz/sudden_death/check_answer',
    body: { correct: false, current_score: 12, max_score: 49, sessions_count: 4 },
  });
  await signIn(page, school, '/series/crashtest/0/0/0');
  await page.locator('.answer').first().click();
  await button(page, 'Valider').click();
  // Runs twice: the first pass checks what the answer brought and then reloads, the second checks
  // that the same figures are still there.
  for (const again of [true, false]) {
    await expect(page.getByText('Mon max49')).toBeVisible();
    await expect(page.locator('score-star')).toHaveText('12');
    await expect(heading(page, 'Espoir du trottoir')).toBeVisible();
    await expect(heading(page, 'Pédale fatale')).toHaveCount(0);
    if (again) await page.reload();
  }
  await button(page, 'Rejouer !').click();
  await expect(page).toHaveURL(/series\/crashtest\/buffer$/);
});

test('figures of sudden death that did not come are not shown as 0', async ({ page, school }) => {
  const figures = page.getByRole('definition');
  await school.signIn(page, 'nouveau@ecole.test', { at: 'series/crashtest/buffer' });
  // First the true zeros of a new student, so that a 0 and a figure that did not come can be told
  // apart below.
  await expect(figures).toHaveText(['0', '0']);
  await school.rule({ path: '/api/v3/zaz/sudden_death/survival_mode', status: 500 });
  await page.reload();
  await pageShown(page);
  await expect(figures).toHaveText(['–', '–']);
  // Figures that are missing must not keep the student from playing.
  await expect(button(page, 'Go !')).toBeEnabled();
  await page.goto('/series/crashtest/0/results/0');
  await expect(figures).toHaveText(['–', '–']);
  // Without figures there is no ground for a badge, so none may be shown.
  await expect(page.locator('badge-slider')).toHaveCount(0);
});
