import type { Page } from '@playwright/test';
import { sentEvents, stored } from './device';
import { button } from './find';
import { loseReply } from './network';
import { expect, expectAccessible, type School, test } from './school';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const LESSONS = '/api/v1/account/*/lessons';
/**
 * The bytes are plain text, not a picture; only the name and the MIME type say PNG.
 */
const PROOF = { name: 'appels.png', mimeType: 'image/png', buffer: Buffer.from('appels') };

interface Lesson {
  id: string;
  start: number;
}

const confirm = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true });
const cards = (page: Page) => page.getByRole('list', { name: 'Leçons' }).getByRole('listitem');
const proposals = (page: Page) =>
  page.getByRole('list', { name: 'En attente de ta confirmation' }).getByRole('listitem');
/**
 * The school also records reads of the same path, so only POST requests count as something the
 * student has sent.
 */
const posts = async (school: School, path: string) =>
  (await school.asked(path)).filter(({ method }) => method === 'POST');

/** Lucas at his list; gives his lessons to come: tomorrow, the proposal, in six and in nine days. */
async function lucas(page: Page, school: School, phone?: 'android'): Promise<Lesson[]> {
  await school.signIn(page, 'conduite@ecole.test', { at: 'lecons', phone });
  // Without `phone` the second argument is undefined; with it, the lessons are read from the store
  // named here.
  const kept = async () =>
    (await stored(page, phone && 'quorna-phone'))['104-lessons'] as {
      data: { id: string; attributes: { starts_at: string } }[];
    };
  // The page may be shown before its lessons are stored, so this polls until they are there.
  await expect.poll(kept).toBeTruthy();
  // Keeps the stored order, on which the tests rely when they take lessons by position. "To come"
  // is judged by the clock of the test process, not by the page's.
  return (await kept()).data
    .map(({ id, attributes }) => ({ id, start: Date.parse(attributes.starts_at) }))
    .filter(({ start }) => start > Date.now());
}

/** Manon, who has put off rating her lessons. */
async function manon(page: Page, school: School, at: string): Promise<void> {
  await school.signIn(page, 'lecons@ecole.test');
  // The request to rate has to be put off before the next route is opened.
  await button(page, 'Plus tard').click();
  await page.goto(`/${at}`);
}

/** Moves the school's clock and the browser's, whose timers do not notice. */
async function travel(page: Page, school: School, time: number): Promise<void> {
  await school.now(new Date(time).toISOString());
  await page.clock.setSystemTime(time);
}

test('a week: a proposal accepted, a lesson cancelled in time, one too late, one rated', async ({
  page,
  school,
}) => {
  test.slow();
  // The fourth lesson, in nine days, is not needed here.
  const [tomorrow, proposal, later] = await lucas(page, school);
  // Four lessons are to come, but the proposal stands in a list of its own, which leaves three
  // cards.
  await expect(cards(page)).toHaveCount(3);
  await expectAccessible(page);
  await button(page, 'Accepter').click();
  // The delay keeps the first request under way while the second click lands. Without it the check
  // for a single POST below would prove less.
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
  // Three cards again: the accepted proposal made it four, and this cancellation takes one away.
  await expect(cards(page)).toHaveCount(3);

  await page.goto(`/lecons/${tomorrow!.id}`);
  await button(page, 'Annuler la leçon hors délai').click();
  await confirm(page, 'Annuler la leçon hors délai').click();
  await page.getByLabel('Confirmées').uncheck();
  await page.getByLabel('Annulées').check();
  // A list of texts must match the cards in number and order: exactly three cancelled lessons, of
  // which only the middle one is charged.
  await expect(cards(page)).toContainText(['(non due)', '(due)', '(non due)']);
  await cards(page).last().click();
  await expect(page.getByRole('dialog')).toContainText("Tes crédits t'ont été restitués.");

  // Three hours after its start the accepted lesson lies in the past for both clocks and can be
  // rated. The page is then opened anew, since moving the clock sets off no timers.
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
  // 48 hours and 59 seconds before the start, cancelling is still free, and the window opens with
  // that offer.
  await page.clock.setFixedTime(lesson!.start - 48 * HOUR - 59_000);
  await page.goto(`/lecons/${lesson!.id}`);
  await page.getByRole('button', { name: 'Annuler la leçon' }).click();
  // Now exactly 48 hours remain while the window is still open. That already counts as too late,
  // so the click must bring the warning instead of a request.
  await page.clock.setFixedTime(lesson!.start - 48 * HOUR);
  await page.getByRole('dialog').getByRole('button', { name: 'Annuler la leçon' }).click();
  await expect(page.getByRole('dialog')).toContainText('ne seront pas remboursés');
  // The first confirmation only changed the text of the window; nothing has been sent so far.
  expect(await posts(school, LESSONS)).toEqual([]);

  // The student now agrees to the late cancellation, but the request fails. The page must report
  // that and keep all three lessons.
  await school.rule({ method: 'POST', path: LESSONS, drop: true });
  await confirm(page, 'Annuler la leçon hors délai').click();
  await expect(page.getByText("L'annulation de cette leçon a échoué")).toBeVisible();
  await expect(cards(page)).toHaveCount(3);
});

test('a free cancellation is not sent once an instructor has accepted within 48 hours', async ({
  page,
  school,
}) => {
  const [lesson] = await lucas(page, school);
  await page.clock.setFixedTime(lesson!.start - 10 * HOUR);
  // Changes the status only on its way to the browser: the page believes that no instructor has
  // accepted, while the school holds the lesson as confirmed.
  await page.route('**/lessons', async (route) => {
    const held = await (await route.fetch()).text();
    await route.fulfill({ body: held.replaceAll('"confirmed"', '"awaiting confirmation"') });
  });
  await page.goto(`/lecons/${lesson!.id}`);
  await expect(page.getByText('car aucun enseignant')).toBeVisible();
  // Set up before the click, because a response that arrives earlier would be missed.
  const refreshed = page.waitForResponse('**/lessons');
  await button(page, 'Annuler la leçon').click();
  await refreshed;
  // From here the page gets the school's true status. Waiting for handlers still at work keeps a
  // changed reply from arriving after this point.
  await page.unrouteAll({ behavior: 'wait' });
  await confirm(page, 'Annuler la leçon').click();
  await expect(page.getByRole('dialog')).toContainText('ne seront pas remboursés');
  // The page has to learn of the acceptance before it sends anything, so the school must not have
  // seen a cancellation.
  expect(await posts(school, LESSONS)).toEqual([]);
});

test('a lost reply counts when the server took the answer', async ({ page, school }) => {
  await lucas(page, school);
  // The school carries out the refusal, but the browser sees a failed request. Only one request is
  // caught, so whatever the page asks afterwards gets through.
  await loseReply(page, '**/decline');
  await button(page, 'Refuser').click();
  await confirm(page, 'Refuser').click();
  await expect(page.getByText('Ta leçon a bien été refusée !')).toBeVisible();
  await expect(proposals(page)).toHaveCount(0);
});

test('a proposal that has run out says why, and leaves', async ({ page, school }) => {
  const [, proposal] = await lucas(page, school);
  await button(page, 'Accepter').click();
  // Only the school's clock moves, to one hour before the lesson. The browser still takes the
  // proposal for valid, so the refusal has to come from the server.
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
  // The lesson must have been refreshed before the clock moves; otherwise the page could learn of
  // the cancellation too early.
  await (await refresh).response();
  // The browser's clock stays behind, so the page still offers to cancel and finds out only
  // through the click. No window may open then.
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
  // Reading is for the test itself, which compares the copied address further down.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const [lesson] = await lucas(page, school);
  // Installed before the page opens, so that the page's timers run on this clock and can be wound
  // forward.
  await page.clock.install({ time: lesson!.start - 5 * MINUTE });
  await page.goto(`/lecons/${lesson!.id}`);
  await expect(button(page, 'Annuler la leçon hors délai')).toBeVisible();
  // Five minutes before the start plus ten gives five minutes after it. The page has to change by
  // its own timers, as it is not reloaded.
  await page.clock.fastForward(10 * MINUTE);
  await button(page, 'Enseignant introuvable').click();
  await expect(button(page, 'Annuler la leçon hors délai')).toBeHidden();
  // Five minutes after the start the absence can be looked into but not yet reported.
  await expect(button(page, "Signaler l'absence")).toBeDisabled();
  await page.getByRole('button', { name: 'Copier l’adresse' }).click();
  await expect(page.getByText('Copié dans le presse-papier')).toBeVisible();
  expect(await page.evaluate('navigator.clipboard.readText()')).toMatch(/ - 69003 Lyon$/);
  await expectAccessible(page);

  await page.clock.fastForward(11 * MINUTE);
  // Winding forward moves only the browser: 5 + 11 makes 16 minutes after the start, and the
  // school has to be set to the same time.
  await school.now(new Date(lesson!.start + 16 * MINUTE).toISOString());
  await button(page, "Signaler l'absence").click();
  // One byte more than ten million, the smallest size above the limit.
  const large = { name: 'gros.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(10_000_001) };
  await page.getByLabel('Ajouter une image').setInputFiles(large);
  await expect(page.getByText('dépasse la limite autorisée de 10Mo.')).toBeVisible();
  await expect(button(page, 'Confirmer l’absence')).toBeDisabled();
  await button(page, 'Retirer gros.pdf').click();
  await expect(page.getByText('Ce champ est obligatoire')).toBeVisible();
  await page.getByLabel('Ajouter une image').setInputFiles(PROOF);

  // A stray Escape does not throw the proofs away.
  await page.keyboard.press('Escape');
  // Each fault meets the same open form, and the button is pressed again without adding the file
  // anew. Ending the rules after each round keeps the first fault from covering the second, and
  // lets the last attempt through.
  for (const [fault, told] of [
    [{ drop: true }, 'Une erreur est survenue, réessaie plus tard'],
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
  // The failed attempts may be on record too, so the last request counts. It must carry the very
  // bytes chosen before Escape and both faults.
  expect((await posts(school, '/api/v3/lessons')).at(-1)).toMatchObject({
    status: 200,
    body: { assets: [`data:image/png;base64,${PROOF.buffer.toString('base64')}`] },
  });
  // Events without this field add nothing to the list. The report then appears once although the
  // button was pressed three times, so failed attempts are not counted as validated.
  const told = (await sentEvents(page)).flatMap((it) => it.payload?.['teacher_not_found_id'] ?? []);
  expect(told).toEqual(['teacher_not_found_button', 'missing_teacher_report_validated']);
});

test('a cold start ends on the lesson, also when lessons come late and purchases not at all', async ({
  page,
  school,
  browser,
}) => {
  const [lesson] = await lucas(page, school);
  // This page has a browser context of its own and shares no storage with the first. The test
  // opened it, so the test closes it.
  const other = await browser.newPage({ baseURL: school.address });
  await school.rule({ path: '/api/v1/account/*/payments', status: 500 });
  await school.rule({ path: '/api/v1/account/*/gifts', status: 500 });
  await school.rule({ path: '/api/v1/account/*/coupon_usages', status: 500 });
  await school.signIn(other, 'conduite@ecole.test', { phone: 'android' });
  // Set after the sign-in, so that the slow answer falls on the start that opens the lesson
  // directly.
  await school.rule({ path: LESSONS, delay: 4000 });
  await other.goto(`/lecons/${lesson!.id}`);
  await expect(other.getByRole('heading', { name: 'Rendez-vous' })).toBeVisible();
  await other.close();
});

test('lessons that did not come are not "none"; kept ones show, and say so', async ({
  page,
  school,
}) => {
  // In force before the sign-in, so that no lessons have been stored yet and the page has nothing
  // to show in their place.
  await school.rule({ path: LESSONS, status: 500 });
  await school.signIn(page, 'conduite@ecole.test', { at: 'lecons' });
  await expect(page.getByText('Ce contenu est indisponible')).toBeVisible();
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(cards(page)).toHaveCount(3);

  // The reload below can only fall back on lessons that have been stored, so this waits for them.
  await expect.poll(async () => Object.keys(await stored(page))).toContain('104-lessons');
  await school.rule({ path: LESSONS, status: 500 });
  await page.reload();
  await expect(page.getByText('elles ont peut-être changé')).toBeVisible();
  await expect(cards(page)).toHaveCount(3);
  await page.goto('/notation');
  await expect(page.getByText('Ce contenu est indisponible')).toBeVisible();
});

test('a phone without network shows the lessons, changes nothing, and Back closes the window', async ({
  page,
  school,
  context,
}) => {
  await lucas(page, school, 'android');
  await button(page, 'Accepter').click();
  // The network goes only once the window is open, so that the confirmation itself meets the
  // missing connection.
  await context.setOffline(true);
  await confirm(page, 'Accepter').click();
  await expect(page.getByText(/^Tu es hors ligne/).first()).toBeVisible();
  // Back must close the window and stay on the list, whose three cards are checked next.
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(cards(page)).toHaveCount(3);
  // This question to the school comes from the test process, which the browser's offline state
  // does not touch.
  expect(await posts(school, LESSONS)).toEqual([]);
});

for (const [email, at] of [
  ['code@ecole.test', 'lecons'],
  ['examen@ecole.test', 'lecons/1001'],
] as const) {
  test(`${email} has no access to ${at}`, async ({ page, school }) => {
    await school.signIn(page, email, { at });
    await expect(page.getByText('Oups ! Tu n’as pas accès à cette page')).toBeVisible();
    // Both students end on the same page, whichever route they asked for.
    await expect(page).toHaveURL('/conduite');
  });
}

test('a guest signs in first', async ({ page }) => {
  await page.goto('/lecons/1001');
  await expect(page).toHaveURL('/login');
  // Stored without the leading slash, though the route was opened with one.
  await expect.poll(async () => (await stored(page))['redirectAfterLogIn']).toBe('lecons/1001');
});

test('a long list has pages; an exam that fails keeps to itself', async ({ page, school }) => {
  await school.rule({ path: '/api/v1/driving_exam/1001', status: 500 });
  await manon(page, school, 'lecons');
  await expect(proposals(page).first()).toContainText('Centre de Lyon Gerland');
  await page.getByLabel('Passées').check();
  // The 32 past lessons fill one page of 25 and leave 7 for the second.
  await expect(cards(page)).toHaveCount(25);
  await expect(page.getByText('Ce contenu est indisponible')).toBeVisible();
  await button(page, 'Page suivante').click();
  await expect(cards(page)).toHaveCount(7);
  await expect(page.getByText('32 leçons')).toBeVisible();

  await cards(page).last().click();
  await expect(page.getByText("Heure exacte du début de l'examen : 10h05")).toBeVisible();
  await expect(button(page, 'Certificat d’assurance')).toBeVisible();
  await expectAccessible(page);
  // Waits for the new tab from before the click, since it may open at once.
  const convocation = page.context().waitForEvent('page');
  await button(page, 'Ma convocation').click();
  await expect(await convocation).toHaveURL(/documents\/convocation/);

  await button(page, 'Retour').click();
  await cards(page).filter({ hasText: 'En attente de crédit' }).click();
  await button(page, 'Créditer mon compte').click();
  // The pattern asks for one digit followed by 11, such as 211, and not for eleven digits.
  await expect(page).toHaveURL(/boutique\/paiement\/\d11\?quantity=1/);
});

test('three ratings in a row, the second failing', async ({ page, school }) => {
  await manon(page, school, 'notation');
  await expect(page.getByRole('heading', { name: 'Leçons à noter : 3' })).toBeVisible();
  await expect(page.getByText('Ta leçon avec Sophie')).toBeVisible();
  await page.getByRole('radio', { name: '2' }).check();
  await page.getByRole('textbox').fill('En retard');
  // The comment has nine characters and no reason is chosen yet. What is sent later has ten
  // characters and two reasons.
  await expect(button(page, 'Valider')).toBeDisabled();
  await expectAccessible(page);
  await page.getByRole('textbox').fill('En retard.');
  // The second click on "Professionnalisme" takes it back, so only the other two may be in the
  // request.
  for (const reason of ['Ponctualité', 'Professionnalisme', 'Conseils', 'Professionnalisme']) {
    await button(page, reason).click();
  }
  await page.getByLabel("Publier en tant qu'anonyme").check();
  await school.rule({ path: '/api/v1/ratings', delay: 300, times: 1 });
  await button(page, 'Valider').dblclick();
  await expect(page.getByText('Ta leçon avec Karim')).toBeVisible();
  // The list must match in length as well, so the double click may have sent one rating only.
  expect(await posts(school, '/api/v1/ratings')).toMatchObject([
    {
      body: {
        lesson: { rate: 2, comment: 'En retard.', anonymous: 1, tags: ['Ponctualité', 'Conseils'] },
      },
    },
  ]);
  await expect(page.getByRole('textbox')).toBeEmpty();
  await expect(button(page, 'Valider')).toBeDisabled();

  await page.getByRole('radio', { name: '4' }).check();
  await school.rule({ path: '/api/v1/ratings', drop: true });
  // Fails without a reply: the count stays at 2, that is 3 less the one rated, and the choice of 4
  // stays for the next attempt.
  await button(page, 'Valider').click();
  await expect(page.getByText('Vérifie ta connexion')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Leçons à noter : 2' })).toBeVisible();
  await school.endRules();
  // This time the school takes the rating and only its reply is lost, so the page must go on to
  // the next lesson.
  await loseReply(page, '**/ratings');
  await button(page, 'Valider').click();
  await expect(page.getByText('Ta leçon avec Léa')).toBeVisible();

  await page.getByRole('radio', { name: '5' }).check();
  // The page takes a 403 to mean that the lesson is already rated, and moves on instead of asking
  // again.
  await school.rule({ path: '/api/v1/ratings', status: 403 });
  const refreshed = page.waitForResponse(/rated=false/);
  await button(page, 'Valider').click();
  await expect(page.getByText('Cette leçon a déjà été notée')).toBeVisible();
  await expect(page).toHaveURL('/conduite');
  // The server still lists it.
  await refreshed;
  // The school has refused the last rating and would still offer the lesson; the page must leave
  // it out all the same.
  await button(page, 'Noter mes leçons').click();
  await expect(page.getByText('Tu n’as pas de leçon à noter')).toBeVisible();
});

test('the advice before a first lesson leads to the booking', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'premiere-lecon' });
  await expectAccessible(page);
  await button(page, 'Réserver ma leçon').click();
  await expect(page).toHaveURL('/reserver-lecon');
});
