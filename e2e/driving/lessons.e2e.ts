/*
 * Follows single lessons through their life: accepting or declining a proposal, cancelling free or
 * at a cost, rating, and reporting an absent instructor. Two times matter here, the browser's, set
 * through page.clock, and the school's, set through school.now; travel is used where a test jumps
 * ahead as a whole. Most of the tests open a window first, change the time or the answers behind
 * it and only then confirm, as the page has to check again before it acts. What was really sent is
 * read back through posts.
 */
import { freeUntil } from '../../src/app/driving/lessons/offered/free-cancellation';
import { sentEvents } from '../kit/device';
import { button } from '../kit/find';
import {
  cards,
  confirm,
  HOUR,
  LESSONS,
  lucas,
  manon,
  MINUTE,
  posts,
  proposals,
  travel,
} from '../kit/lesson-steps';
import { loseReply } from '../kit/network';
import { DOT } from '../kit/papers';
import { expect, expectAccessible, test } from '../kit/school';

const PROOF = { name: 'appels.png', mimeType: 'image/png', buffer: DOT };

test('a week: a proposal accepted, a lesson cancelled in time, one too late, one rated', async ({
  page,
  school,
}) => {
  test.slow();
  // In order: a confirmed lesson soon to come, an open proposal, and a lesson far enough away to
  // be cancelled free.
  const [tomorrow, proposal, later] = await lucas(page, school);
  await expect(cards(page)).toHaveCount(3);
  await expectAccessible(page);
  await button(page, 'Accepter').click();
  // Keeps the acceptance open during the second click, so the single request counted below means
  // something.
  await school.rule({ method: 'POST', path: LESSONS, delay: 300 });
  await confirm(page, 'Accepter').dblclick();
  await expect(page.getByText('Ta leçon a bien été acceptée !')).toBeVisible();
  await expect(page).toHaveURL(`/lecons/${proposal!.id}`);
  expect(await posts(school, LESSONS)).toHaveLength(1);

  await page.goto(`/lecons/${later!.id}`);
  await expect(page.getByText("Tu as jusqu'à")).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Annuler la leçon').click();
  await expect(page.getByRole('dialog')).toContainText('te seront restitués');
  await confirm(page, 'Annuler la leçon').click();
  await expect(page.getByText('Ta leçon a bien été annulée !')).toBeVisible();
  // The 3 confirmed cards gain the accepted proposal and lose the cancelled lesson: 3 + 1 - 1 = 3.
  await expect(cards(page)).toHaveCount(3);

  await page.goto(`/lecons/${tomorrow!.id}`);
  await button(page, 'Annuler la leçon hors délai').click();
  await confirm(page, 'Annuler la leçon hors délai').click();
  await page.getByLabel('Confirmées').uncheck();
  await page.getByLabel('Annulées').check();
  // An array checks number and order as well. The late cancellation in the middle is the one that
  // is charged, and the other two are not.
  await expect(cards(page)).toContainText(['(non due)', '(due)', '(non due)']);
  await cards(page).last().click();
  await expect(page.getByRole('dialog')).toContainText("Tes crédits t'ont été restitués.");

  // Three hours after its start the accepted proposal is over and can be rated.
  await travel(page, school, proposal!.start + 3 * HOUR);
  await page.goto('/lecons');
  await button(page, 'Noter mes leçons').click();
  await page.getByRole('radio', { name: '5' }).check();
  await button(page, 'Valider').click();
  await expect(page.getByText('Ta leçon a bien été notée')).toBeVisible();
  await expect(page).toHaveURL('/conduite');
});

test('a cancellation is never charged without saying so, nor announced without the server', async ({
  page,
  school,
}) => {
  const [lesson] = await lucas(page, school);
  // 59 seconds before the limit the cancellation is still free, and the window promises the
  // credits back.
  await page.clock.setFixedTime(freeUntil(lesson!.start) - 59_000);
  await page.goto(`/lecons/${lesson!.id}`);
  await button(page, 'Annuler la leçon').click();
  await expect(page.getByText('te seront restitués')).toBeVisible();
  // The limit itself no longer counts as free. The window is still open with its old promise, so
  // confirming must not send anything; it has to change to the paid wording and ask again.
  await page.clock.setFixedTime(freeUntil(lesson!.start));
  await confirm(page, 'Annuler la leçon').click();
  await expect(page.getByRole('dialog')).toContainText('ne seront pas remboursés');
  expect(await posts(school, LESSONS)).toEqual([]);

  // The paid cancellation fails on the server. The page may only express doubt, and the lesson
  // keeps its place among the 3 cards.
  await school.rule({ method: 'POST', path: LESSONS, status: 500 });
  await confirm(page, 'Annuler la leçon hors délai').click();
  await expect(page.getByText('pas encore si ta leçon est annulée')).toBeVisible();
  await expect(cards(page)).toHaveCount(3);
});

test('without a look at the lessons no refund is promised, and the student decides', async ({
  page,
  school,
}) => {
  const [, , later] = await lucas(page, school);
  await page.goto(`/lecons/${later!.id}`);
  await expect(page.getByText("Tu as jusqu'à")).toBeVisible();
  // Only reading the lessons fails, while a cancellation can still be sent. The page cannot check
  // the terms, so it must leave the choice to the student.
  await school.rule({ method: 'GET', path: LESSONS, status: 500 });
  await button(page, 'Annuler la leçon').click();
  await expect(page.getByRole('dialog')).toContainText('Impossible de vérifier');
  await expectAccessible(page);
  await confirm(page, 'Annuler quand même').click();
  await expect.poll(() => posts(school, LESSONS)).toHaveLength(1);
  await expect(page).toHaveURL('/lecons');
  // What the server has agreed to is kept too, as far as it is known.
  await page.reload();
  await expect(page.getByText('elles ont peut-être changé')).toBeVisible();
  // 3 confirmed lessons less the cancelled one. With the cancelled ones shown there are 4: these
  // 2, the one just cancelled and one that was cancelled before.
  await expect(cards(page)).toHaveCount(2);
  await page.getByLabel('Annulées').check();
  await expect(cards(page)).toHaveCount(4);
});

test('a free cancellation is not sent once an instructor has accepted within the limit', async ({
  page,
  school,
}) => {
  const [lesson] = await lucas(page, school);
  // Ten hours ahead the cancellation is free for one reason only: no instructor has accepted the
  // lesson yet.
  await page.clock.setFixedTime(lesson!.start - 10 * HOUR);
  // Lets the page believe that nobody has accepted, though the school holds the lesson as
  // confirmed. The real answer is fetched and only this state is rewritten.
  await page.route('**/lessons', async (route) => {
    const held = await (await route.fetch()).text();
    await route.fulfill({ body: held.replaceAll('"confirmed"', '"awaiting confirmation"') });
  });
  await page.goto(`/lecons/${lesson!.id}`);
  await expect(page.getByText('car aucun enseignant')).toBeVisible();
  // Opening the window asks for the lessons once more. That answer must still be the rewritten
  // one, so it is awaited before the route is removed.
  const refreshed = page.waitForResponse('**/lessons');
  await button(page, 'Annuler la leçon').click();
  await refreshed;
  // Waits for handlers still at work. From here on the page gets the real state, as if an
  // instructor had accepted while the window was open.
  await page.unrouteAll({ behavior: 'wait' });
  await confirm(page, 'Annuler la leçon').click();
  await expect(page.getByRole('dialog')).toContainText('ne seront pas remboursés');
  // The promise of a refund no longer holds, so the confirmation must turn into a new question and
  // send nothing.
  expect(await posts(school, LESSONS)).toEqual([]);
});

test('a lost reply counts when the server took the answer', async ({ page, school }) => {
  await lucas(page, school);
  // The page never sees the reply to its refusal. It still has to report the success and take the
  // proposal off the list.
  await loseReply(page, '**/decline');
  await button(page, 'Refuser').click();
  await confirm(page, 'Refuser').click();
  await expect(page.getByText('Ta leçon a bien été refusée !')).toBeVisible();
  await expect(proposals(page)).toHaveCount(0);
});

test('a refusal does not stand above the success that follows it, on whatever page', async ({
  page,
  school,
}) => {
  await lucas(page, school);
  // The message is sent percent-encoded, with a space as %20, and the page has to show it as
  // readable text.
  const body = { errors: [encodeURI("Tu n'as pas assez de crédits")] };
  await school.rule({ method: 'POST', path: LESSONS, status: 422, body, times: 1 });
  await button(page, 'Accepter').click();
  await confirm(page, 'Accepter').click();
  const refusal = page.getByText("Tu n'as pas assez de crédits");
  await expect(refusal).toBeVisible();
  // Another visit of the list.
  await cards(page).first().click();
  await button(page, 'Retour').click();
  await button(page, 'Accepter').click();
  // The refusal is still there after a visit to another page and a newly opened window. Only the
  // success below may remove it, and within a second.
  await expect(refusal).toBeVisible();
  await confirm(page, 'Accepter').click();
  await expect(page.getByText('Ta leçon a bien été acceptée !')).toBeVisible();
  await expect(refusal).toBeHidden({ timeout: 1000 });
});

test('a proposal that has run out says why, and leaves', async ({ page, school }) => {
  const [, proposal] = await lucas(page, school);
  await button(page, 'Accepter').click();
  // Time moves on while the window is open, to one hour before the lesson. The page offered the
  // proposal in good faith and learns only on confirming that it has run out.
  await school.now(new Date(proposal!.start - HOUR).toISOString());
  await confirm(page, 'Accepter').click();
  await expect(page.getByText('Cette proposition n’est plus valable.')).toBeVisible();
  await expect(proposals(page)).toHaveCount(0);
});

test('a lesson that its instructor has cancelled meanwhile says so', async ({ page, school }) => {
  await manon(page, school, 'lecons');
  await expect(cards(page).nth(2)).toBeVisible();
  // The lesson's own request, not one of the list that is still under way.
  const refresh = page.waitForRequest(
    (it) => it.url().endsWith('/lessons') && /lecons\/\d/.test(page.url()),
  );
  await cards(page).nth(2).click();
  // The lesson's own refresh must be finished before time jumps. Otherwise it could already bring
  // the cancellation, and the button clicked below would be gone.
  await (await refresh).response();
  // 25 hours later the lesson has been cancelled on the instructor's side, which the open page
  // does not know until the student tries to cancel.
  await school.now(new Date(Date.now() + 25 * HOUR).toISOString());
  await button(page, 'Annuler la leçon').click();
  await expect(page.getByText("Leçon annulée par l'enseignant")).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByRole('link', { name: 'Profil' })).toBeVisible();
});

test('an open page follows a lesson to its absent instructor; a broken report keeps its proofs', async ({
  page,
  school,
  context,
}) => {
  test.slow();
  // The test reads the clipboard back, which the browser allows only with this permission.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const [lesson] = await lucas(page, school);
  // Installed before the page loads, so that its timers run on this clock. It starts at 5 minutes
  // before the lesson; 10 minutes forward make it 5 past, and 11 more make it 16 past.
  await page.clock.install({ time: lesson!.start - 5 * MINUTE });
  await page.goto(`/lecons/${lesson!.id}`);
  await expect(button(page, 'Annuler la leçon hors délai')).toBeVisible();
  // Ten minutes are too long for a request on its way.
  await page.waitForLoadState('networkidle');
  await page.clock.fastForward(10 * MINUTE);
  await button(page, 'Enseignant introuvable').click();
  await expect(button(page, 'Annuler la leçon hors délai')).toBeHidden();
  // Five minutes after the start the absence cannot be reported yet; at 16 minutes it can.
  await expect(button(page, "Signaler l'absence")).toBeDisabled();
  await page.getByRole('button', { name: 'Copier l’adresse' }).click();
  await expect(page.getByText('Copié dans le presse-papier')).toBeVisible();
  expect(await page.evaluate('navigator.clipboard.readText()')).toMatch(/ - 69003 Lyon$/);
  await expectAccessible(page);

  await page.clock.fastForward(11 * MINUTE);
  // The school's time is brought to the same 16 minutes past, so that both sides agree that the
  // report is due.
  await school.now(new Date(lesson!.start + 16 * MINUTE).toISOString());
  await button(page, "Signaler l'absence").click();
  // One byte more than ten million, just over the limit that the message names.
  const large = { name: 'gros.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(10_000_001) };
  await page.getByLabel('Ajouter une image').setInputFiles(large);
  await expect(page.getByText('dépasse la limite autorisée de 10Mo.')).toBeVisible();
  await expect(button(page, 'Confirmer l’absence')).toBeDisabled();
  // Removing the only file leaves the required field empty, and the page must say so.
  await button(page, 'Retirer gros.pdf').click();
  await expect(page.getByText('Ce champ est obligatoire')).toBeVisible();
  await page.getByLabel('Ajouter une image').setInputFiles(PROOF);

  // A stray Escape does not throw the proofs away.
  await page.keyboard.press('Escape');
  // A failure of the server and a refusal with a reason each get their own message. The window and
  // its file stay after both, so the same button can simply be pressed again.
  for (const [fault, told] of [
    [{ status: 500 }, 'pas encore si ton signalement est enregistré'],
    [{ status: 422, body: { error: 'Illisible' } }, '"Illisible"'],
  ] as const) {
    await school.rule({ path: '/api/v3/lessons', ...fault });
    await button(page, 'Confirmer l’absence').click();
    await expect(page.getByText(told)).toBeVisible();
    await school.endRules();
  }
  await button(page, 'Confirmer l’absence').click();
  await button(page, 'Voir mes leçons').click();
  await expect(page).toHaveURL('/lecons');
  // The last request is the one that succeeded. It carries the small image, chosen once before
  // both failures, and no trace of the file that was too large.
  expect((await posts(school, '/api/v3/lessons')).at(-1)).toMatchObject({
    status: 200,
    body: { assets: [`data:image/png;base64,${PROOF.buffer.toString('base64')}`] },
  });
  // Events without this field become an empty list and vanish. Of three attempts to report only
  // the successful one may be counted, hence exactly one "validated" after the button's own event.
  const told = (await sentEvents(page)).flatMap((it) => it.payload?.['teacher_not_found_id'] ?? []);
  expect(told).toEqual(['teacher_not_found_button', 'missing_teacher_report_validated']);
});
