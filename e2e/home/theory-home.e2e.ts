/*
 * Runs the home pages of the driving-theory and driving sections in a real browser, as a guest, as
 * prepared students and on simulated phones. A test signs in or opens an address, acts through
 * roles and visible texts, then reads the page, the device's store or the requests that the school
 * received. Many tests bend the network first, with a delay, a refusal or an answer held back by a
 * promise, so that they can look at the page before and after an answer arrives. Such a rule has
 * to be in place before the step that sends the request.
 */
import type { Page } from '@playwright/test';
import { endSession, sentEvents, store, stored, tapLink } from '../kit/device';
import { buttonWith as button, heading } from '../kit/find';
import { expect, expectAccessible, pageShown, test } from '../kit/school';

/**
 * Without a name it matches whichever dialog is open, so `toBeHidden()` on it means that none is
 * left, and `toHaveCount(1)` that no second one lies over the first.
 */
const dialog = (page: Page, name?: string | RegExp) => page.getByRole('dialog', { name });
const PITCH = /^Vadi Zidera/;
const PUSH = 'Une formation aux petits oignons';

// Several button names below hold for this narrow layout only; a test that needs a wider one
// resizes the page itself.
test.use({ viewport: { width: 375, height: 812 } });

test('a guest is invited, and trains with what is free', async ({ page }) => {
  await page.goto('/code');
  await expect(button(page, /^Crée gratuitement ton compte/)).toBeVisible();
  // Comes after the wait for the invitation: a count of zero would also pass on a page that has
  // drawn nothing yet.
  await expect(button(page, /Jours d’affilée|Terminer mon inscription/)).toHaveCount(0);
  for (const card of ['Examens blancs', 'Réserver mon examen', 'Recevoir le livre de code']) {
    await button(page, card).click();
    await button(page, 'Fermer').click();
    // The next card is clicked only once the dialog has gone, or the click could land on what is
    // still closing.
    await expect(dialog(page)).toBeHidden();
  }
  await button(page, 'Séries simples').click();
  await expect(page).toHaveURL('/series/entrainements');
});

test('a learner sees the streak and the mistakes to correct', async ({ page, school }) => {
  await school.signIn(page, 'assidu@ecole.test', { at: 'code' });
  await expect(button(page, PITCH)).toBeVisible();
  const title = heading(page, 'Code de la route');
  const place = await title.boundingBox();
  await button(page, 'Jours d’affilée 8').click();
  await expect(dialog(page, "Mes jours d'entraînement")).toContainText(/Meilleure série\s*8 jours/);
  // Compares x, y, width and height with those from before the click, so a page that jumps or
  // loses its scrollbar's width behind the dialog fails.
  expect(await title.boundingBox()).toEqual(place);
  await expectAccessible(page);
  await page.goBack();
  await expect(dialog(page)).toBeHidden();
  await page.setViewportSize({ width: 431, height: 812 });
  // At 375 pixels the same button reads "Jours d’affilée 8", at 431 the number comes first. The
  // apostrophe differs too, and both have to be typed as the page has them.
  await expect(button(page, "8 jours d'affilée")).toBeVisible();
  await button(page, /^Mes erreurs \d+$/).click();
  await expect(page).toHaveURL('/series/erreurs/buffer');
});

test('late answers never offer what the student has', async ({ page, school }) => {
  // Runs in each new document before the application's own scripts, so wording that shows for a
  // moment only is recorded too. Every page load starts with an empty set.
  await page.addInitScript(() => {
    const seen = new Set<string>();
    Object.assign(globalThis, { seen });
    new MutationObserver(() => {
      const text = document.querySelector('code-home-page')?.textContent ?? '';
      for (const [words] of text.matchAll(/Réserver mon examen|formation code \+ permis/g)) {
        seen.add(words);
      }
    }).observe(document, { childList: true, subtree: true });
  });
  // Spread into an array because a Set does not come through `evaluate` with its members.
  const seen = () => page.evaluate(() => [...(globalThis as never as { seen: string[] }).seen]);
  for (const path of ['theory_tests', 'payments']) {
    await school.rule({ path: `/api/v1/account/*/${path}`, delay: 1500 });
  }
  await school.signIn(page, 'convoque@ecole.test', { at: 'code' });
  await expect(button(page, 'Ma convocation')).toBeVisible();
  // Read once, without retries, so it must follow the wait for the button above: before that, the
  // delayed answers might still be on their way and the set would prove nothing.
  expect(await seen()).not.toContain('Réserver mon examen');

  // Drops what the first student left on the device. The call only asks for the deletion, which
  // waits while a page holds the database open; moving to the blank page lets go of it before the
  // next sign-in.
  await page.evaluate(() => indexedDB.deleteDatabase('quorna'));
  await page.goto('about:blank');
  await school.signIn(page, 'conduite@ecole.test', { at: 'code' });
  await expect(button(page, "Mes résultats d'examen")).toBeVisible();
  expect(await seen()).toEqual([]);
});

test('what did not come says so, and sells nothing', async ({ page, school }) => {
  for (const path of [
    'v2/account/*/series',
    'v1/account/*/daily_streaks',
    'v1/account/*/payments',
  ]) {
    await school.rule({ path: `/api/${path}`, status: 500 });
  }
  await school.signIn(page, 'nouveau@ecole.test', { at: 'code', phone: 'android' });
  await button(page, 'Mes erreurs indisponible').click();
  await expect(dialog(page, 'Mes erreurs')).toContainText('Ce mode est indisponible');
  await button(page, 'J’ai compris').click();
  await expect(page.locator('top-card, streak-strip')).toHaveCount(0);
});

test('the banner about missing credits is in its place at once, from the second visit', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'examen-credits@ecole.test', { at: 'code' });
  const banner = button(page, 'crédit(s) manquant(s)');
  await expect(banner).toBeVisible();
  await button(page, 'Fiches récap').click();
  // A handler that neither continues nor fulfils leaves the request hanging, so on the way back
  // the banner can't owe its presence to a new answer.
  await page.route('**/exam_reservations/*', () => undefined);
  await button(page, 'Retour').click();
  await expect(banner).toBeVisible();
});

for (const at of ['code', 'conduite']) {
  for (const [account, late] of [
    ['examen-credits', 'crédit(s) manquant(s)'],
    ['debut', 'Renseigne ton NEPH'],
  ] as const) {
    // Two pages times two accounts give four tests. The title carries both values because titles
    // in one file must differ.
    test(`on ${at}, "${late}" pushes no card down`, async ({ page, school }) => {
      const last = button(page, 'Un doute');
      const staysPut = async (delay: number) => {
        // Registered anew at each call: the latest matching route runs first, so the second call
        // waits 300 ms and no longer 2500. The `catch` is for a request whose page has moved on
        // when the timer fires.
        await page.route(/exam_reservations\/|official_papers/, (route) => {
          setTimeout(() => route.continue().catch(() => undefined), delay);
        });
        await page.goto(`/${at}`);
        // Waits until the button exists, then measures it. If the late card were inserted above it
        // afterwards, its y would grow and the comparison below would fail.
        const place = await last.boundingBox();
        await expect(button(page, late)).toBeVisible();
        expect(await last.boundingBox()).toEqual(place);
      };
      await school.signIn(page, `${account}@ecole.test`, { at });
      await expect(button(page, late)).toBeVisible();
      await staysPut(2500);
      // As on a device that has never had these answers.
      const keys = Object.keys(await stored(page)).filter((key) => /noPapers|Lacked/.test(key));
      // Overwrites the matching entries with null and leaves the rest, the session included. The
      // application sees it at the next load, which `staysPut` does.
      await store(page, Object.fromEntries(keys.map((key) => [key, null])));
      await staysPut(300);
    });
  }
}

test('the wish for a rating comes over no window, and stays due', async ({ page, school }) => {
  await school.signIn(page, 'assidu@ecole.test', { at: 'code', phone: 'android', isAsked: true });
  await expect(dialog(page, PUSH)).toBeVisible();
  // The code that asks is on its way while the student opens their streak.
  const late = Promise.withResolvers<void>();
  await page.route('**/*.js', (route) => late.promise.then(() => route.continue()));
  // Listening starts before the click; a request sent at once would otherwise be missed and the
  // wait would never end.
  const asked = page.waitForRequest('**/*.js');
  await button(page, 'Peut-être plus tard').click();
  await asked;
  await button(page, 'Jours d’affilée 8').click();
  await expect(dialog(page, "Mes jours d'entraînement")).toBeVisible();
  // The alert may be made and removed between two looks of the test, so an observer leaves a
  // lasting mark. Without it, the count of zero below would also pass if the alert had not come
  // yet.
  await page.evaluate(() => {
    new MutationObserver(() => {
      if (document.querySelector('ion-alert')) Object.assign(globalThis, { alertWasMade: true });
    }).observe(document.body, { childList: true, subtree: true });
  });
  late.resolve();
  await page.waitForFunction(() => 'alertWasMade' in globalThis);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  // Polled since the store is written in its own time. The step still at 0 is what lets the
  // question come again after the reload.
  await expect
    .poll(async () => JSON.stringify(await stored(page, 'quorna-phone')))
    .toContain('"appRatingStepDone":0');
  await page.reload();
  await expect(page.getByRole('alertdialog')).toContainText('Que penses-tu de Quorna');
  await button(page, 'Plus tard').click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(page.locator('top-nav-component')).toBeInViewport({ ratio: 1 });
});

test('the questions after a registration come alone, and once', async ({ page, school }) => {
  await school.signIn(page, 'cpf@ecole.test');
  await page.goto('/code?new_registration=true');
  await page.getByRole('radio', { name: 'Non' }).check();
  await expect(dialog(page)).toHaveCount(1);
  await expectAccessible(page);
  await button(page, 'Valider').click();
  await page.getByRole('radio', { name: '20 min/jour' }).check();
  // Set between the two steps, for one request: the first "Valider" here is refused, the second
  // press goes through with the same choices.
  await school.rule({ path: '/api/v1/tunnel_answers', status: 500, times: 1 });
  await button(page, 'Valider').click();
  await expect(page.getByText('Tes réponses ne sont peut-être pas enregistrées')).toBeVisible();
  await button(page, 'Valider').click();
  await expect(dialog(page, /Faites le bon choix/)).toContainText(/Pour seulement \d+€/);
  // The last request must carry the answers of both steps: "Non" became 'false' and "20 min/jour"
  // became 'strong'.
  expect((await school.asked('/api/v1/tunnel_answers')).at(-1)?.body).toEqual({
    registred_with_driving_school: 'false',
    code_motivation: 'strong',
  });
  // They are not asked again of who has answered and reads no further.
  const again = await page.context().newPage();
  // A page of the same context shares the store, so it opens as the same student and goes straight
  // to the result.
  await again.goto('/code');
  await expect(dialog(again, 'Très bon choix')).toBeVisible();
  await again.close();
  await button(page, 'Commencer le code').click();
  await expect(page).toHaveURL(/serie-discovery|series\//);
  await page.goBack();
  await expect(dialog(page, 'Très bon choix')).toBeVisible();
  // The pattern ends at the path, so it also checks that `new_registration=true` has left the
  // address.
  await expect(page).toHaveURL(/\/code$/);

  // The school's site may sign in whom it has just registered.
  const link = await school.signInLink('nouveau@ecole.test');
  await endSession(page);
  // Keeps the link's own query and changes only its path: "/?a=1" becomes
  // "/code?a=1&new_registration=true".
  await page.goto(`${link.replace('/?', '/code?')}&new_registration=true`);
  await expect(page.getByText('es-tu déjà inscrit')).toBeVisible();
});

test('the book waits for what the student owns, and is then offered with a pack', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'cours' });
  const { promise: asked, resolve: answer } = Promise.withResolvers<void>();
  // In place before the home loads, so the click on the book happens while the payments are
  // unknown; `answer` then lets the request go.
  await page.route('**/payments*', (route) => asked.then(() => route.continue()));
  await page.goto('/code');
  await button(page, 'Recevoir le livre de code').click();
  await expect(page.getByText('Ouverture de la page')).toBeVisible();
  answer();
  await expect(dialog(page, 'Passe la seconde')).toBeVisible();
});

test('on Android the prompts come one after the other', async ({ page, school }) => {
  await school.signIn(page, 'cpf@ecole.test', { phone: 'android', isAsked: true });
  await button(page, 'Découvrir ma formation').click();
  await expect(dialog(page, 'Vidéo')).toBeVisible();
  await expect(dialog(page)).toHaveCount(1);
  await button(page, 'Fermer').click();
  await expect(dialog(page, PUSH)).toBeVisible();
  await button(page, 'Peut-être plus tard').click();
  await expect(dialog(page)).toBeHidden();
  expect(await sentEvents(page)).toContainEqual({
    name: 'item:viewed',
    payload: { item: { item_location_id: expect.stringMatching(/_opt_in$/) } },
  });
});

test('no prompt covers a web page that lies over the home', async ({ page, school }) => {
  await page.goto('/cours?phone=android');
  await pageShown(page);
  await tapLink(page, 'cgu');
  const site = page.locator('modal-iframe-component iframe');
  await expect(site).toBeVisible();
  // As the funnel does behind its checkout.
  await page
    .getByRole('link', { name: 'Code', exact: true, includeHidden: true })
    .dispatchEvent('click');
  // Attached, not visible, as the home is drawn beneath the web page. This wait and the next two
  // show that the home is at work and the site still open, which gives the absence of the prompt
  // its meaning.
  await expect(page.getByText('Crée gratuitement ton compte')).toBeAttached();
  await expect.poll(async () => (await school.asked('/api/v2/series')).length).toBeGreaterThan(0);
  await expect(site.contentFrame().getByRole('heading').first()).toBeVisible();
  await expect(page.getByText(PUSH)).toHaveCount(0);
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(dialog(page, PUSH)).toBeVisible();
});

test('an iPhone is asked about tracking first', async ({ page }) => {
  await page.goto('/code?phone=ios');
  await dialog(page, 'Avant de continuer').getByRole('button', { name: 'Suivant' }).click();
  await expect(dialog(page, PUSH)).toBeVisible();
});

test('an older question bank is updated, at the second try', async ({ page, school }) => {
  await school.signIn(page, 'version@ecole.test', { at: 'code' });
  await school.rule({ path: '/api/v3/zaz/user_version', status: 500, times: 1 });
  await button(page, 'Mettre à jour').click();
  await expect(dialog(page, 'Une erreur est survenue')).toBeVisible();
  await button(page, 'Mettre à jour').click();
  await expect(page.getByText('L’application est bien à jour')).toBeVisible();
  await expect(dialog(page)).toBeHidden();
  await expect(button(page, /^Mes erreurs \d+$/)).toBeVisible();
});

test('a phone without network shows the home that it has kept', async ({
  page,
  school,
  context,
}) => {
  await school.signIn(page, 'convoque@ecole.test', { phone: 'android', at: 'code' });
  await expect(button(page, 'Ma convocation')).toBeVisible();
  await button(page, 'Statistiques').click();
  await expect(page.getByRole('heading', { name: 'Progression' })).toBeVisible();
  await context.setOffline(true);
  await page.getByRole('link', { name: 'Code', exact: true }).click();
  await expect(button(page, 'Ma convocation')).toBeVisible();
  await expect(button(page, /^Jours d’affilée/)).toBeVisible();
});

test('a phone follows what its student does in a browser', async ({ page, school, browser }) => {
  const figures = (where: Page) => where.locator('stats-text-comp');
  await school.signIn(page, 'code@ecole.test', { phone: 'android', at: 'statistiques' });
  await page.getByRole('radio', { name: 'Total' }).check();
  await expect(figures(page)).toContainText('Note moyenne');

  // A page made by the browser itself gets a context of its own, with separate storage: a second
  // device for the same student.
  const web = await browser.newPage({ baseURL: school.address });
  await school.signIn(web, 'code@ecole.test', { at: 'statistiques' });
  await button(web, 'On repart à zéro').click();
  await button(web, 'Confirmer').click();
  await expect(figures(web)).toContainText('Lancer une série');
  await web.close();
  // Its own copy stands in for a slow answer. By text: the wish for a rating may lie over it.
  const { promise: asked, resolve: answer } = Promise.withResolvers<void>();
  await page.route('**/account/*/sessions*', (route) => asked.then(() => route.continue()));
  await page.goto('/series/entrainements');
  const begun = page.getByText(/^(commencée|terminée)$/);
  // Three marks while the answer is held can only come from the phone's own copy, since the
  // browser has just reset the results. Once it is released they must go.
  await expect(begun).toHaveCount(3);
  answer();
  await expect(begun).toHaveCount(0);
  await page.goto('/statistiques');
  await page.getByRole('radio', { name: 'Total' }).check();
  await expect(figures(page)).toContainText('Lancer une série');

  const attributes = { type: 'Error', scope: 'registered', position: 0, questions_count: 7 };
  const body = { data: { id: '9', attributes } };
  // The count of 7 in this body is the number expected on the button below.
  await school.rule({ path: '/api/v2/account/*/series/9', body });
  await page.getByRole('link', { name: 'Code', exact: true }).click();
  await expect(button(page, 'Mes erreurs 7')).toBeVisible();
});

test('a lesson left half way is offered again, on a phone only', async ({ page, school }) => {
  await school.signIn(page, 'nouveau@ecole.test', { at: 'cours' });
  await button(page, 'Prendre/quitter le véhicule').click();
  await button(page, 'Arrêt ou stationnement').click();
  await button(page, 'Suivant').click();
  await button(page, 'Fermer').first().click();
  await page.getByRole('link', { name: 'Code', exact: true }).click();
  const resume = button(page, 'Reprendre la lecture');
  await expect(resume).toContainText('Arrêt ou stationnement');
  await expect(page.locator('streak-strip')).toHaveCount(0);
  await expectAccessible(page);
  await page.setViewportSize({ width: 768, height: 812 });
  await expect(resume).toBeHidden();
  await expectAccessible(page);
  await page.setViewportSize({ width: 375, height: 812 });
  // A course that is slow to come moves no card.
  await page.route('**/zaz_lessons', () => undefined);
  await page.reload();
  await expect(resume).toBeVisible();
  await expect(page.locator('streak-strip')).toHaveCount(0);
  // Takes away the handler that never answers, so that the next reload gets the lessons.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await page.reload();
  await resume.click();
  // "Suivant" was pressed once before closing, so reading resumes at the second page.
  await expect(page.getByRole('heading', { name: '2. De quel côté' })).toBeVisible();
});
