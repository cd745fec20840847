/*
 * Checks what a student is told about the driving exam at its different stages, on the dashboard,
 * on the driving hub and on the exam page. Most stages are prepared in the accounts; the tests
 * after the table reach the rest by failing a request, altering an answer, holding a payment back
 * or moving the clock. A shorter part covers mock exams, where the list and the report are loaded
 * separately and can fail separately. Checks that something is absent come after a check that the
 * page has loaded, since an empty page would satisfy them too.
 */
import type { Page } from '@playwright/test';
import { tapLink } from '../kit/device';
import { buttonWith as button, heading, pay } from '../kit/find';
import { expect, expectAccessible, test } from '../kit/school';

const at = 'mon-inscription-examen';
const main = (page: Page) => page.getByRole('main');

test.use({ viewport: { width: 375, height: 812 }, reducedMotion: 'reduce' });

/**
 * One row for each stage: the part of the e-mail address before the @, the words on the card, and
 * fragments that must all be in the main part of the exam page. A new stage needs only a new row
 * and its account.
 */
const STATES: [account: string, onCard: string, onPage: string[]][] = [
  ['examen-annule', "Comment m'inscrire", ['Aucun examen prévu', 'plus en recherche de place']],
  ['examen-credits', 'Crédits manquants', ['2 crédits', '69, Rhône', 'Créditer mon compte']],
  ['examen-mandat', 'Attente transfert mandat', ['transfert de mandat', 'Non renseigné']],
  ['examen-remplacant', 'Recherche de remplaçant', ['enseignant remplaçant', 'Automatique']],
  ['examen', 'Examen confirmé', ['Examen confirmé', '9h05', 'Léa M.', 'Vénissieux']],
  ['examen-resultat', 'En attente de résultat', ['nous croisons les doigts']],
  ['examen-reussi', 'Examen terminé', ['Tu as obtenu ton permis de conduire']],
];

// The tests are made while the file loads. Playwright refuses two tests with the same title, so an
// account can have one row only.
for (const [account, onCard, onPage] of STATES) {
  test(`${account} reads the same state on both cards and on its page`, async ({
    page,
    school,
  }) => {
    await school.signIn(page, `${account}@ecole.test`, { at: 'dashboard' });
    await expect(button(page, onCard)).toBeVisible();
    // The card on the dashboard is only looked at; the one on this hub is also followed to the
    // page.
    await page.goto('/conduite');
    await button(page, onCard).click();
    await expect(page.getByRole('heading', { name: 'Ton examen', exact: true })).toBeVisible();
    for (const text of onPage) await expect(main(page)).toContainText(text);
    await expectAccessible(page);
  });
}

test('while another instructor is sought, nothing says that all is ready', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'examen-remplacant@ecole.test', { at });
  await button(page, 'Voir le détail de mon examen').click();
  await expect(heading(page, 'Tu dois apporter')).toBeVisible();
  // Holds at once on a page that is still loading, so the heading above has to be awaited first.
  await expect(heading(page, 'Tout est prêt')).toBeHidden();
});

test('who waits for a place is told their position first', async ({ page, school }) => {
  await school.signIn(page, 'examen-attente@ecole.test', { at: 'conduite' });
  const card = button(page, /En attente de place.*2 crédits/);
  const window = page.getByRole('dialog');
  await card.click();
  await expect(window).toContainText('Estimation de ta position');
  // Escape must not close this window, as the check two lines below shows, while going back in the
  // history does.
  await page.keyboard.press('Escape');
  await expectAccessible(page);
  await expect(window).toBeVisible();
  await page.goBack();
  await expect(window).toBeHidden();

  await card.click();
  // The window opens with an estimate and the position follows later, hence the long wait.
  await expect(window).toContainText('Tu es 3ème/12', { timeout: 20_000 });
  await expect(window).toContainText('+ 2 places depuis une semaine');
  await button(page, 'Voir les détails de ma demande').click();
  await expect(main(page)).toContainText(/liste de ton enseignant\s*3\s*\/ 12/);
});

test('missing credits are bought in the shop, and the page moves on', async ({ page, school }) => {
  await school.signIn(page, 'examen-credits@ecole.test', { at, phone: 'android' });
  await button(page, 'Crédits manquants').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Créditer mon compte' }).click();
  // Holds the credit back from before the payment until countPayments, so that the checking state
  // lasts long enough to be seen on the exam page and on the hub.
  await school.delayPayments();
  await pay(page);
  await page.frameLocator('iframe').getByRole('link', { name: 'Continuer' }).press('Enter');
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
  // Neither do the hubs ask for it again.
  await tapLink(page, 'conduite');
  await button(page, /Vérification de ton paiement/).click();
  await expect(heading(page, 'Vérification de ton paiement')).toBeVisible();
  await school.countPayments();
  await expect(main(page)).toContainText('En attente de place');
  await expect(button(page, 'Créditer mon compte')).toBeHidden();
});

test('an exam that did not come is not "no exam"', async ({ page, school }) => {
  await school.signIn(page, 'examen@ecole.test');
  // Set after signing in, so that the failure meets the exam page and not the sign-in.
  await school.rule({ path: '/api/v1/driving_exam/', status: 500 });
  await page.goto(`/${at}`);
  await expect(button(page, 'Réessayer')).toBeVisible({ timeout: 15_000 });
  // Means something only once the retry button is there; before that the text would be missing
  // anyway.
  await expect(main(page)).not.toContainText('Aucun examen prévu');
  await school.endRules();
  await button(page, 'Réessayer').click();
  await button(page, 'Voir le détail de mon examen').click();
  await expect(page).toHaveURL(/lecons\/\d+$/);
});

test('a place that was asked for since the application started shows', async ({ page, school }) => {
  // Lets the school answer, then empties one field on the way: "exam_reservation":"12" becomes
  // "exam_reservation":null. The application thus starts without knowing of a request that the
  // school does have.
  await page.route('**/v1/students/*', async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace(/("exam_reservation":)"\d+"/, '$1null');
    await route.fulfill({ response, body });
  });
  await school.signIn(page, 'examen-attente@ecole.test', { at: 'conduite' });
  const card = button(page, "Comment m'inscrire");
  await expect(card).toBeVisible();
  // Lifted before the card is pressed, so that the exam page can learn of the reservation from an
  // unaltered answer.
  await page.unrouteAll();
  await card.click();
  await expect(main(page)).toContainText(/liste de ton enseignant\s*3\s*\/ 12/);
});

test('a confirmed exam waits for its result once its time has passed', async ({ page, school }) => {
  await school.signIn(page, 'examen@ecole.test', { at });
  await expect(main(page)).toContainText('Examen confirmé');
  // The original function is kept aside, or the new one would call itself without end. Thirteen
  // days are added to Date.now alone; `new Date()` without arguments still gives the real time.
  // The event makes the page look again, as when its tab is brought back to the front.
  await page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() + 13 * 86_400_000;
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect(main(page)).toContainText('En attente de résultat');
  await expect(button(page, 'Voir le détail de mon examen')).toBeHidden();
});

test('a guest has no mock exam', async ({ page, school }) => {
  await page.goto('/examens-blancs');
  await expect(main(page)).toContainText("Tu n'as pas encore d'examen blanc.");
  expect(await school.asked('/api/v3/practice_exams')).toEqual([]);
});

test.describe('on a phone in Réunion', () => {
  // Réunion is two or three hours ahead of Paris, depending on the season. An exam at 10h30 would
  // read 12h30 or 13h30 if the phone's own zone were used.
  test.use({ timezoneId: 'Indian/Reunion' });

  test('mock exams are listed in Paris time, each with its report', async ({ page, school }) => {
    await school.signIn(page, 'examen@ecole.test', { at: 'conduite' });
    await button(page, 'Mes examens blancs').click();
    const exams = page.getByRole('article');
    // A list here asks for exactly three articles in this order, one pattern for each.
    await expect(exams).toHaveText([
      /10h30.*26,5 \/ 31\s*Réussite\s*Voir/,
      /24 \/ 31\s*Échec\s*Faute éliminatoire\s: 1/,
      /Fautes éliminatoires\s: 2/,
    ]);
    const title = page.getByText('Tes examens blancs');
    // At the end of the list the title must still be in view, so it may not scroll away with the
    // exams.
    await exams.last().scrollIntoViewIfNeeded();
    await expect(title.first()).toBeInViewport();

    // The list is already loaded, so the single failure falls on the report, and the retry gets
    // through.
    await school.rule({ path: '/api/v3/practice_exams/', status: 500, times: 1 });
    await exams.nth(1).getByRole('button').click();
    await button(page, 'Réessayer').click();
    await expect(main(page)).toContainText(/Échoué\s*Résultat obtenu\s: 24\s*\/ 31/);
    await expect(page.getByRole('listitem').filter({ hasText: 'réglementation' })).toContainText(
      /E\/3\s*Éliminé/,
    );
    await button(page, 'Fermer').click();
    await expect(exams).toHaveCount(3);

    const before = await school.asked('/api/v3/practice_exams');
    // Decoded, the last part reads ../../v1/offers, and in the path of a request it would lead
    // away from the mock exams. The page has to say that there is no such exam, and the count
    // below must not grow.
    await page.goto('/examens-blancs/..%2F..%2Fv1%2Foffers');
    await expect(main(page)).toContainText('introuvable');
    expect(await school.asked('/api/v3/practice_exams')).toHaveLength(before.length);
  });
});
