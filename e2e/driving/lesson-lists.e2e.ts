/*
 * Checks the pages that list lessons, open one or ask for ratings, above all when answers are
 * late, missing or refused. Helpers sign a known student in and open a page, school.rule then
 * spoils chosen requests, and the page must tell "nothing there" from "could not be loaded". Some
 * tests also look at what the browser has stored, since kept lessons are shown when the server
 * fails. Waits for a response or a new tab are set up before the click that causes them.
 */
import { stored } from '../kit/device';
import { button } from '../kit/find';
import { cards, confirm, LESSONS, lucas, manon, posts, proposals } from '../kit/lesson-steps';
import { loseReply } from '../kit/network';
import { expect, expectAccessible, test } from '../kit/school';

test('a cold start ends on the lesson, also when lessons come late and purchases not at all', async ({
  page,
  school,
  browser,
}) => {
  const [lesson] = await lucas(page, school);
  // browser.newPage opens a context of its own, so nothing that the first page stored can help
  // this one.
  const other = await browser.newPage({ baseURL: school.address });
  await school.rule({ path: '/api/v1/account/*/payments', status: 500 });
  await school.rule({ path: '/api/v1/account/*/gifts', status: 500 });
  await school.rule({ path: '/api/v1/account/*/coupon_usages', status: 500 });
  await school.signIn(other, 'conduite@ecole.test', { phone: 'android' });
  // The delay comes after the sign-in, so it meets the load of the lesson's own address. That page
  // must wait four seconds for the lessons and not decide that the lesson does not exist.
  await school.rule({ path: LESSONS, delay: 4000 });
  await other.goto(`/lecons/${lesson!.id}`);
  await expect(other.getByRole('heading', { name: 'Rendez-vous' })).toBeVisible();
  await other.close();
});

test('lessons that did not come are not "none"; kept ones show, and say so', async ({
  page,
  school,
}) => {
  await school.rule({ path: LESSONS, status: 500 });
  await school.signIn(page, 'conduite@ecole.test', { at: 'lecons' });
  await expect(page.getByText('Ce contenu est indisponible')).toBeVisible();
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(cards(page)).toHaveCount(3);

  // The copy is written some time after the cards appear. Reloading before it is there would leave
  // nothing to show once the server fails.
  await expect.poll(async () => Object.keys(await stored(page))).toContain('104-lessons');
  await school.rule({ path: LESSONS, status: 500 });
  await page.reload();
  await expect(page.getByText('elles ont peut-être changé')).toBeVisible();
  await expect(cards(page)).toHaveCount(3);
  // The page for ratings must report the failure too, instead of claiming that nothing is left to
  // rate.
  await page.goto('/notation');
  await expect(page.getByText('Ce contenu est indisponible')).toBeVisible();
});

test('a phone without network shows the lessons, changes nothing, and Back closes the window', async ({
  page,
  school,
  context,
}) => {
  await lucas(page, school, 'android');
  // The window is opened with the network still there, so it is the confirmation that meets the
  // missing connection.
  await button(page, 'Accepter').click();
  await context.setOffline(true);
  await confirm(page, 'Accepter').click();
  await expect(page.getByText(/^Tu es hors ligne/).first()).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(cards(page)).toHaveCount(3);
  // The answer must not have reached the server, nor be announced as if it had.
  expect(await posts(school, LESSONS)).toEqual([]);
  await context.setOffline(false);
  await expect(page.getByText('Tu es de retour en ligne')).toBeVisible();
  // Being back online removes the older message within a second, so the two do not contradict each
  // other.
  await expect(page.getByText(/^Tu es hors ligne/)).toHaveCount(0, { timeout: 1000 });
});

for (const [email, at] of [
  ['code@ecole.test', 'lecons'],
  ['examen@ecole.test', 'lecons/1001'],
] as const) {
  test(`${email} has no access to ${at}`, async ({ page, school }) => {
    await school.signIn(page, email, { at });
    await expect(page.getByText('Oups ! Tu n’as pas accès à cette page')).toBeVisible();
    await expect(page).toHaveURL('/conduite');
  });
}

test('a guest signs in first', async ({ page }) => {
  await page.goto('/lecons/1001');
  await expect(page).toHaveURL('/login');
  // The wanted page is kept without its leading slash. The write may come after the change of
  // address, hence the repeated look.
  await expect.poll(async () => (await stored(page))['redirectAfterLogIn']).toBe('lecons/1001');
});

test('a long list has pages; an exam that fails keeps to itself', async ({ page, school }) => {
  // The details of one exam fail, and the rest of the list has to appear regardless.
  await school.rule({ path: '/api/v1/driving_exam/1001', status: 500 });
  await manon(page, school, 'lecons');
  await expect(proposals(page).first()).toContainText('Centre de Lyon Gerland');
  await page.getByLabel('Passées').check();
  // 32 past lessons make a page of 25 and a second one of 7.
  await expect(cards(page)).toHaveCount(25);
  await expect(page.getByText('Ce contenu est indisponible')).toBeVisible();
  await button(page, 'Page suivante').click();
  await expect(cards(page)).toHaveCount(7);
  await expect(page.getByText('32 leçons')).toBeVisible();

  await cards(page).last().click();
  await expect(page.getByText("Heure exacte du début de l'examen : 10h05")).toBeVisible();
  await expect(button(page, 'Certificat d’assurance')).toBeVisible();
  await expectAccessible(page);
  // The document opens in a new tab; the wait begins before the click, or the tab could open
  // unseen.
  const convocation = page.context().waitForEvent('page');
  await button(page, 'Ma convocation').click();
  await expect(await convocation).toHaveURL(/documents\/convocation/);

  await button(page, 'Retour').click();
  await cards(page).filter({ hasText: 'En attente de crédit' }).click();
  await button(page, 'Créditer mon compte').click();
  // The manual hour of her zone.
  await expect(page).toHaveURL(/boutique\/paiement\/211\?quantity=1/);
  // Has to come before the payment, so that it is still being verified when the lessons are opened
  // below.
  await school.delayPayments();
  await button(page, 'Payer').click();
  await page.getByRole('link', { name: 'Continuer' }).click();
  await expect(page.getByText('Vérification de ton paiement')).toBeVisible();
  // An exam that lacks no credit says nothing of this one's.
  await page.goto('/lecons/1052');
  await expect(button(page, 'Certificat d’assurance')).toBeVisible();
  // In contrast, this lesson shows the pending check as its heading, even after a full load of the
  // page.
  await page.goto('/lecons/1050');
  await expect(page.getByRole('heading', { name: 'Vérification de ton paiement' })).toBeVisible();
});

test('three ratings in a row, the second failing', async ({ page, school }) => {
  await manon(page, school, 'notation');
  await expect(page.getByRole('heading', { name: 'Leçons à noter : 3' })).toBeVisible();
  await expect(page.getByText('Ta leçon avec Sophie')).toBeVisible();
  await page.getByRole('radio', { name: '2' }).check();
  await page.getByRole('textbox').fill('En retard');
  // "En retard" has 9 characters and keeps the button disabled. The full stop added below makes it
  // 10, and together with the reasons the rating can be sent.
  await expect(button(page, 'Valider')).toBeDisabled();
  await expectAccessible(page);
  await page.getByRole('textbox').fill('En retard.');
  // A second click takes a reason back: "Professionnalisme" is chosen and dropped, which leaves
  // the two tags expected in the request.
  for (const reason of ['Ponctualité', 'Professionnalisme', 'Conseils', 'Professionnalisme']) {
    await button(page, reason).click();
  }
  await page.getByLabel("Publier en tant qu'anonyme").check();
  // Slows the first rating only, so that the double click falls into the open request. The list
  // checked below must hold a single one.
  await school.rule({ path: '/api/v1/ratings', delay: 300, times: 1 });
  await button(page, 'Valider').dblclick();
  await expect(page.getByText('Ta leçon avec Karim')).toBeVisible();
  expect(await posts(school, '/api/v1/ratings')).toMatchObject([
    {
      body: {
        lesson: { rate: 2, comment: 'En retard.', anonymous: 1, tags: ['Ponctualité', 'Conseils'] },
      },
    },
  ]);
  // Nothing of the first rating may slip into that of the next lesson.
  await expect(page.getByRole('textbox')).toBeEmpty();
  await expect(button(page, 'Valider')).toBeDisabled();

  await page.getByRole('radio', { name: '4' }).check();
  await page.getByRole('textbox').fill('Très clair');
  await school.rule({ path: '/api/v1/ratings', status: 500 });
  await button(page, 'Valider').click();
  const doubt = page.getByText('pas encore si ta note est enregistrée');
  await expect(doubt).toBeVisible();
  // After a failure the lesson still counts as unrated, and the text stays in place for another
  // attempt.
  await expect(page.getByRole('heading', { name: 'Leçons à noter : 2' })).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('Très clair');
  await school.endRules();
  // This time the reply gets lost on its way back. The page must still move on to the next lesson
  // and drop its doubt.
  await loseReply(page, '**/ratings');
  await button(page, 'Valider').click();
  await expect(doubt).toBeHidden({ timeout: 2000 });
  await expect(page.getByText('Ta leçon avec Léa')).toBeVisible();

  await page.getByRole('radio', { name: '5' }).check();
  await school.rule({ path: '/api/v1/ratings', status: 403 });
  // The refusal makes the page ask again for the unrated lessons. Waiting for that answer shows
  // that it does not bring the refused lesson back.
  const refreshed = page.waitForResponse(/rated=false/);
  await button(page, 'Valider').click();
  await expect(page.getByText('Cette leçon a déjà été notée')).toBeVisible();
  await expect(page).toHaveURL('/conduite');
  // The server still lists it.
  await refreshed;
  await button(page, 'Noter mes leçons').click();
  // A lesson refused as already rated stays out of the page, whatever the list says.
  await expect(page.getByText('Tu n’as pas de leçon à noter')).toBeVisible();
});

test('the advice before a first lesson leads to the booking', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'premiere-lecon' });
  await expectAccessible(page);
  // The button must lead straight into the booking page.
  await button(page, 'Réserver ma leçon').click();
  await expect(page).toHaveURL('/reserver-lecon');
});
