/*
 * Goes through the lists and launch pages from which a series is started, taken up again or reset,
 * for a student and for a guest. `button` finds what to press, and `sessions` counts the sessions
 * that were begun, which shows whether a double tap or a second visit started one too many. At a
 * phone's width a countdown stands between the launch and the first question; tests that do not
 * deal with it set a wide window before launching.
 */
import type { Page } from '@playwright/test';
import { expect, test, type School } from '../kit/school';

/**
 * A string matches as a part of the name, so "Série 1" would also fit "Série 10". `first()` takes
 * the one that comes first in the page, and the order of the list therefore matters.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
/**
 * Only a POST whose path ends in `/session` begins one. Reading a session or sending answers is
 * left out.
 */
const sessions = async (school: School) =>
  (await school.asked('/api/v1/account')).filter(
    ({ method, path }) => method === 'POST' && path.endsWith('/session'),
  );

test('a serie goes on at the question that its launch page names', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test');
  await page.goto('/code');
  await button(page, 'Séries simples').click();
  await button(page, /Série 4.*commencée/).click();
  await expect(page.getByText('Question 16/40')).toBeVisible();
  await button(page, 'Reprendre la série').dblclick();
  // The address counts from 0, so question 16 has index 15.
  await expect(page).toHaveURL(/series\/entrainements\/4\/15\/\w+$/);
  await expect(page.getByRole('heading', { name: /Question 16\/40/ })).toBeVisible();
  // Taking up a series uses the session it already has, so not even a double click may begin one.
  expect(await sessions(school)).toHaveLength(0);
});

test('a new serie counts down on a phone’s width; two quick taps begin one session', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test');
  await page.goto('/series/entrainements/3/buffer');
  await expect(page.getByText('Série classique')).toBeVisible();
  // The delay keeps the first request open while the second tap arrives. `times` is 2 so that a
  // wrongly sent second request would be slowed as well.
  await school.rule({ method: 'POST', path: '/api/v1/account/*/session', delay: 300, times: 2 });
  // The wait is set up before the launch and fulfilled before the countdown is skipped, which
  // proves that pictures are fetched while it still runs.
  const picture = page.waitForRequest(/\/media\/questions\//);
  await button(page, 'Lancer la série').dblclick();
  await picture;
  await button(page, 'Passer le compte à rebours').click();
  await expect(page.getByRole('heading', { name: /Question 1\/40/ })).toBeVisible();
  expect(await sessions(school)).toHaveLength(1);

  // Nothing answered yet: that session is the one that begins.
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/series/entrainements/3/buffer');
  await button(page, 'Lancer la série').click();
  await expect(page.getByRole('heading', { name: /Question 1\/40/ })).toBeVisible();
  expect(await sessions(school)).toHaveLength(1);
});

test('a launch that fails says so, and can be tried again', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test');
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/series/examens/2/buffer');
  // Fails once only, so the second press on the same button gets the ordinary reply.
  await school.rule({ method: 'POST', path: '/api/v1/account/*/session', status: 500, times: 1 });
  await button(page, 'Lancer la série').click();
  await expect(page.getByText('Une erreur est survenue, réessaie plus tard.')).toBeVisible();
  await button(page, "J'ai compris").click();
  await button(page, 'Lancer la série').click();
  await expect(page).toHaveURL(/series\/examens\/2\/0\/\w+$/);
});

test('a theme draws a serie, and takes it up again', async ({ page, school }) => {
  // Builds a theme as the server would send it, with question ids counted up from `first`: 5001
  // and 40 give '5001' to '5040', 5441 and 14 give '5441' to '5454'.
  const theme = (name: string, first: number, length: number) => ({
    attributes: { name },
    relationships: {
      questions: { data: Array.from({ length }, (_, i) => ({ id: String(first + i) })) },
    },
  });
  await school.rule({
    path: '/api/v1/question/themes',
    body: { data: [theme('Signalisation', 5001, 40), theme('Environnement', 5441, 14)] },
  });
  await school.signIn(page, 'code@ecole.test');
  await page.goto('/series/thematiques');
  await button(page, 'Signalisation').click();
  // The part between `thematiques` and `buffer` is the series that was drawn. It differs from run
  // to run, so only its shape is checked.
  await expect(page).toHaveURL(/series\/thematiques\/\w+\/buffer$/);
  await expect(page.getByRole('heading', { name: 'Signalisation' })).toBeVisible();
  await button(page, 'Retour').click();
  // Too few questions for one serie.
  await button(page, 'Environnement').click();
  await expect(page.getByText(/pas encore assez de questions/)).toBeVisible();
});

test('all series begin anew once the student is sure', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test');
  await page.goto('/series/entrainements');
  await button(page, 'On repart à zéro ?').click();
  // Cancelling must leave everything as it was: a series that was begun is still marked so. Only
  // the second round confirms.
  await button(page, 'Annuler').click();
  await expect(button(page, /commencée/)).toBeVisible();
  await button(page, 'On repart à zéro ?').click();
  await button(page, 'Confirmer').click();
  await expect(page.getByText('Mise à jour de vos données en cours')).toBeVisible();
  await expect(page.getByText('Tes séries ont bien été réinitialisées.')).toBeVisible();
  await expect(button(page, /Série 4/)).toBeVisible();
  await expect(button(page, /commencée|terminée/)).toBeHidden();
});

test('mistakes are counted, played and forgotten', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test');
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/series/erreurs/buffer');
  // The pattern wants a first digit from 1 to 9, so a count of 0 does not pass. There have to be
  // mistakes for the launch and the reset below to mean anything.
  await expect(page.getByText(/À corriger : [1-9]/)).toBeVisible();
  await button(page, 'Lancer la série').click();
  await expect(page).toHaveURL(/series\/erreurs\/\w+\/0\/\w+$/);
  // Back to the launch page by address, since the reset button is there and not among the
  // questions.
  await page.goto('/series/erreurs/buffer');
  await button(page, 'Réinitialiser mon compteur').click();
  await button(page, 'Oui').click();
  await expect(page.getByText('Tes erreurs ont été remises à zéro')).toBeVisible();
  await button(page, 'Mes erreurs').click();
  await expect(page.getByText("Tu n'as pas fait d'erreur... Bravo !")).toBeVisible();
});

test('a guest plays what is free, and is asked to sign up for the rest', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  const pitch = page.getByRole('heading', { name: /Crée ton compte/ });
  await page.goto('/series/entrainements');
  await button(page, 'Série 2').click();
  await expect(pitch).toBeVisible();
  // `as const` keeps each entry a pair of address and button name. Every round loads a new page,
  // so the invitation that is seen belongs to this click and not to the one before.
  for (const [address, name] of [
    ['/series/entrainements/2/buffer', 'Lancer la série'],
    ['/series/erreurs/buffer', 'Débloquer'],
    ['/series/crashtest/buffer', 'Go !'],
  ] as const) {
    await page.goto(address);
    await button(page, name).click();
    await expect(pitch).toBeVisible();
  }
  await page.goto('/series/entrainements');
  await button(page, 'Série 1').click();
  await button(page, 'Lancer la série').click();
  // A guest gets this series with 10 questions, where the students above see 40.
  await expect(page.getByRole('heading', { name: /Question 1\/10/ })).toBeVisible();
});
