/*
 * Follows a visitor through the registration, and known students through the sign-in, up to the
 * first page each of them should reach. Two helpers fill the registration in order: introduce goes
 * as far as the address and password, and finish continues from exactly there, so a test can step
 * in between them. Rules on the school delay, fail or drop answers along the way. What was sent is
 * compared with what was typed, and the device is checked for what should be kept or forgotten.
 */
import type { Page } from '@playwright/test';
import { sentEvents, store, stored } from '../kit/device';
import { button, heading } from '../kit/find';
import { expect, pageShown, test, type School } from '../kit/school';

const PASSWORD = 'permis2026';
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/**
 * Expects the form to be open already and doesn't wait for a result, so the same helper serves
 * sign-ins that succeed and those that are refused.
 */
async function signIn(page: Page, email: string, password = PASSWORD): Promise<void> {
  await field(page, 'Email').fill(email);
  await field(page, 'Mot de passe').fill(password);
  await button(page, 'Me connecter').click();
}

/** A student who is signed in already. */
async function arrive(page: Page, school: School): Promise<void> {
  // Waiting for the button lets the sign-in finish; a caller that moved on at once could cut it
  // short.
  await page.goto(await school.signInLink('nouveau@ecole.test'));
  await expect(button(page, 'En savoir plus')).toBeVisible();
}

/** As far as the screen with the address and the password. */
async function introduce(page: Page): Promise<void> {
  await page.goto('/login/register');
  await field(page, 'Prénom').fill('Éloïse');
  // A phone's "OK" leads on, and reproaches nothing.
  await page.keyboard.press('Enter');
  // The first Enter moves on from the first name without complaint. The second one meets an empty
  // name and is told so, while the focus stays, which is why the typing below needs no field.
  await expect(field(page, 'Nom')).toBeFocused();
  await expect(page.getByText('Ce champ est obligatoire')).toBeHidden();
  await page.keyboard.press('Enter');
  await expect(page.getByText('Ce champ est obligatoire')).toBeVisible();
  await page.keyboard.type("D'Artagnan");
  await page.keyboard.press('Enter');
  // Sent key by key, as a person types, so that the suggestions appear; the town is then picked
  // from them.
  await page.getByRole('combobox').pressSequentially('69003');
  await page.getByRole('option', { name: /69003/ }).click();
  await page.keyboard.press('Enter');
  // Keys go to whatever has the focus, so the screen with the telephone has to be there before the
  // number is typed.
  await expect(heading(page, /téléphone/)).toBeVisible();
  await page.keyboard.type('06 12 34 56 78');
  await page.keyboard.press('Enter');
  await expect(heading(page, /inscris-toi/)).toBeVisible();
}

async function finish(page: Page, email: string): Promise<void> {
  await field(page, 'Email').fill(email);
  await field(page, 'Mot de passe').fill('secret');
  await page.keyboard.press('Enter');
  await page.getByRole('radio', { name: 'Non' }).check();
  await button(page, 'Suivant').click();
  await page.getByRole('radio', { name: /En zone 30/ }).check();
  // A double click, because an impatient tap must not create two accounts. The tests that read
  // created would see the second request.
  await button(page, 'Valider').dblclick();
}

/**
 * Asking for this path also brings deeper ones such as /api/auth/sign_in, so the exact comparison
 * leaves the creations alone.
 */
const created = async (school: School) =>
  (await school.asked('/api/auth')).filter(({ path }) => path === '/api/auth');

test('the tap that leaves the field of the town leads on, also before its answer', async ({
  page,
  school,
}) => {
  await page.goto('/login/register');
  await field(page, 'Prénom').fill('Éloïse');
  await field(page, 'Nom').fill('Martin');
  await button(page, 'Suivant').click();
  const town = page.getByRole('combobox');
  // Several towns: one of them has to be picked.
  await town.pressSequentially('Saint');
  // A second option means that the choice is open, and the button stays disabled. With 44000 a
  // single town is left, and the button leads on without a pick.
  await expect(page.getByRole('option').nth(1)).toBeVisible();
  await expect(button(page, 'Suivant')).toBeDisabled();
  await town.fill('44000');
  await expect(page.getByRole('option')).toHaveCount(1);
  await button(page, 'Suivant').click();
  await expect(heading(page, /téléphone/)).toBeVisible();

  await button(page, 'Retour').click();
  await button(page, 'Effacer').click();
  await expect(button(page, 'Suivant')).toBeDisabled();
  await town.pressSequentially('69');
  await expect(page.getByRole('option').nth(1)).toBeVisible();
  // Set once the list for 69 is there, so that the lookup after the remaining digits is the slow
  // one. The forced double click below doesn't wait for the button to be enabled, so it falls into
  // that second, and the step has to follow when the answer comes.
  await school.rule({ path: '/api/v1/cities', delay: 1000 });
  await town.pressSequentially('003');
  // At once: a student doesn't wait for the button.
  await button(page, 'Suivant').dblclick({ force: true });
  await expect(heading(page, /téléphone/)).toBeVisible();
});

test('a visitor becomes a student, by keyboard, and starts the theory', async ({
  page,
  school,
}) => {
  await introduce(page);
  // The spaces around the address are deliberate: the body below has to arrive without them,
  // whereas the telephone number keeps the spaces that were typed.
  await finish(page, ' eloise@ecole.test ');
  await expect(heading(page, /Faites le bon choix/)).toBeVisible({ timeout: 20_000 });
  await expect(page.getByText('Pour seulement')).toBeVisible();

  // An array has to match in length too, so this also says that the double click in finish created
  // one account.
  expect(await created(school)).toMatchObject([
    {
      body: {
        email: 'eloise@ecole.test',
        additionalData: {
          first_name: 'Éloïse',
          last_name: "D'Artagnan",
          phone: '06 12 34 56 78',
          nl_subscribed: true,
          user_signup_type: 'spa',
        },
      },
    },
  ]);
  // The answers picked in finish arrive in the school's own terms: "Non" as the string 'false',
  // and "En zone 30" as 'weak'.
  expect(await school.asked('/api/v1/tunnel_answers')).toMatchObject([
    { status: 200, body: { registred_with_driving_school: 'false', code_motivation: 'weak' } },
  ]);
  expect(await school.mails()).toMatchObject([{ to: 'eloise@ecole.test' }]);
  const payload = { isSignUpGeo: true, sign_up_optin: true };
  expect(await sentEvents(page)).toContainEqual({ name: 'user:register', payload });

  await button(page, 'Découvrir nos offres').click();
  await expect(page).toHaveURL(/\/offres$/);
  // Back from the offers goes to the theory, so the finished registration is no longer in the way.
  await page.goBack();
  await expect(page).toHaveURL(/\/code$/);
});

test('what was typed survives a reload, and a lost answer can be tried again', async ({
  page,
  school,
}) => {
  await introduce(page);
  await field(page, 'Email').fill('nouveau@ecole.test');
  await expect(page.getByText('Adresse mail déjà utilisée.')).toBeVisible();
  await expect(button(page, 'Suivant')).toBeDisabled();
  await field(page, 'Email').fill('eloise@gmial.com');
  await button(page, 'eloise@gmail.com').click();
  // The draft outlives the reload with the corrected address, but the password is not kept and has
  // to be typed again.
  await page.reload();
  await expect(field(page, 'Email')).toHaveValue('eloise@gmail.com');
  await expect(field(page, 'Mot de passe')).toHaveValue('');

  // The school creates the account, but nobody hears of it.
  await school.rule({ method: 'GET', path: '/api/v1/students/', drop: true });
  await finish(page, 'eloise@gmail.com');
  await expect(page.getByText(/Vérifie ta connexion/)).toBeVisible();
  await school.endRules();
  // Late enough for its window to be seen.
  await school.rule({ path: '/api/auth/sign_in', delay: 3000, drop: true });
  // The account exists since the first attempt, so this creation is refused and the sign-in that
  // follows gets no answer either. The student is told that the outcome is still unknown.
  await button(page, 'Valider').click();
  const window = page.getByRole('dialog');
  await expect(window).toBeVisible();
  await expect(window).toBeHidden();
  // Playwright refuses a locator with several matches in such a check, so the last message is
  // taken in case more than one is on the page.
  const why = page.getByText(/^Nous ne savons pas encore/).last();
  await expect(why).toBeVisible();
  await school.endRules();
  await button(page, 'Valider').click();
  await expect(why).toBeHidden();
  await expect(heading(page, /Faites le bon choix/)).toBeVisible({ timeout: 20_000 });
  // One entry for each tap on the button: 200 for the account whose answer was lost, 422 when the
  // sign-in after it was dropped, and 422 again when that sign-in came through. A refused creation
  // therefore doesn't end the registration.
  expect((await created(school)).map(({ status }) => status)).toEqual([200, 422, 422]);
});

test('an iPhone asks its questions once, and a lost answer leads on all the same', async ({
  page,
  school,
}) => {
  await page.goto('/?phone=ios');
  // The last answers fail with a 500, yet the screens that follow have to come as usual.
  await school.rule({ path: '/api/v1/tunnel_answers', status: 500 });
  await introduce(page);
  await finish(page, 'eloise@ecole.test');
  await expect(heading(page, "On t'accompagne !")).toBeVisible({ timeout: 20_000 });
  await button(page, 'Suivant').click();
  await expect(heading(page, /On te coache/)).toBeVisible();
  await button(page, 'Activer les notifications').click();
  await expect(heading(page, /Faites le bon choix/)).toBeVisible();
  const kept = await stored(page, 'quorna-phone');
  expect(kept['AppConfig']).toMatchObject({ pushNotifConsent: true, iOSATTFirstTime: false });
  // The draft of the registration has served its purpose and must not greet the next visitor.
  expect(kept['signup']).toBeUndefined();
});

// Each row holds the address, the page asked for before the sign-in and the page reached; null
// means that nothing was asked. The lessons are granted to the second student, whereas the last
// one asks for the profile and still lands on the theory.
for (const [email, asked, path] of [
  ['nouveau@ecole.test', null, 'code'],
  ['conduite@ecole.test', null, 'dashboard'],
  ['conduite@ecole.test', 'lecons', 'lecons'],
  ['code@ecole.test', 'profil', 'code'],
] as const) {
  test(`${email} signs in, was on ${asked} and lands on ${path}`, async ({ page, school }) => {
    await school.rule({ path: '/api/v1/account/*/payments', delay: 2500 });
    await page.goto('/login/signIn');
    await expect(button(page, 'Me connecter')).toBeDisabled();
    // Stored after the form has loaded and before it is sent. The entry must be gone afterwards
    // even in the row where it is not followed, or it would steer a later sign-in.
    if (asked) await store(page, { redirectAfterLogIn: asked });
    await signIn(page, email);
    await expect(page).toHaveURL(new RegExp(`/${path}$`), { timeout: 15_000 });
    expect((await stored(page))['redirectAfterLogIn']).toBeUndefined();
  });
}

test('an unpaid instalment is told of over the next page', async ({ page }) => {
  await page.goto('/login/signIn');
  await signIn(page, 'impaye@ecole.test');
  const notice = page.getByRole('dialog', { name: 'Tu es en impayé' });
  await expect(notice).toBeVisible({ timeout: 15_000 });
  // The notice alone could also stand over the form, so the address has to show that the sign-in
  // led on.
  await expect(page).not.toHaveURL(/login/);
});

test('Enter with a mistyped address leads back to it, and says so', async ({ page }) => {
  await page.goto('/login/signIn');
  await field(page, 'Email').fill('nouveau@ecole');
  await field(page, 'Mot de passe').fill(PASSWORD);
  await page.keyboard.press('Enter');
  await expect(field(page, 'Email')).toBeFocused();
  await expect(page.getByText("Ce champ n'est pas valide")).toBeVisible();
  // Nobody is told so in the middle of a word.
  await page.keyboard.type('.t');
  await expect(page.getByText("Ce champ n'est pas valide")).toBeHidden();
  await page.keyboard.press('Enter');
  await expect(page.getByText("Ce champ n'est pas valide")).toBeVisible();
});

test('a refused sign-in says why and keeps what was typed', async ({ page, school }) => {
  await page.goto('/login/signIn');
  await signIn(page, 'nouveau@ecole.test', 'faux12');
  await expect(page.getByRole('alert')).toHaveText(/incorrect/);
  // The same form now fails for another reason, so the alert has to change its words instead of
  // keeping the first ones.
  await school.rule({ path: '/api/auth/sign_in', drop: true });
  await button(page, 'Me connecter').click();
  await expect(page.getByRole('alert')).toHaveText(/Vérifie ta connexion/);
  await expect(field(page, 'Mot de passe')).toHaveValue('faux12');
  await school.endRules();

  await button(page, 'Mot de passe oublié ?').click();
  // The form before it has a field of the same name.
  await expect(button(page, 'Réinitialiser')).toBeVisible();
  await field(page, 'Email').fill('personne@ecole.test');
  await button(page, 'Réinitialiser').click();
  await expect(page.getByText('Aucun compte n’utilise cette adresse.')).toBeVisible();
  await field(page, 'Email').fill('nouveau@ecole.test');
  await button(page, 'Réinitialiser').click();
  await expect(page.getByText('Un email a été envoyé à ‘nouveau@ecole.test’')).toBeVisible();
  // A single mail: the unknown address before it was turned down and sent none.
  expect(await school.mails()).toMatchObject([{ to: 'nouveau@ecole.test' }]);
});

test('five taps on the version begin anew', async ({ page }) => {
  await page.goto('/login');
  await pageShown(page);
  // Planted so that there is something to lose: the fifth tap has to empty the storage, and not
  // just lead back to the first screen.
  await store(page, { '104-Sessions': [] });
  for (let tap = 0; tap < 5; tap++) await page.getByText(/^Version \d/).click();
  await expect(heading(page, /Décrocher ton permis/)).toBeVisible({ timeout: 15_000 });
  expect((await stored(page))['104-Sessions']).toBeUndefined();
});

test('a new student finishes the registration in the form of another service', async ({
  page,
  school,
}) => {
  await arrive(page, school);
  await page.goto('/terminer-mon-inscription');
  const form = page.frameLocator('#typeform-inscription iframe');
  await form.getByLabel('Tu es…').selectOption('Étudiant');
  await form.getByLabel('Tu veux passer…').selectOption('Le permis');
  await form.getByRole('button', { name: 'Envoyer' }).click();
  await expect(page).toHaveURL(/\/code$/);
  // A second visit has to find the answer already recorded instead of offering the form again.
  await page.goto('/terminer-mon-inscription');
  await expect(heading(page, 'Ta réponse a bien été enregistrée !')).toBeVisible();
});

test('neither the check of the address nor the last answers hold a new student up', async ({
  page,
  school,
}) => {
  // Both delays are far longer than the waits below, so the test can pass only if the registration
  // goes on without these answers.
  await school.rule({ path: '/api/v1/users/check_email', delay: 50_000 });
  await school.rule({ path: '/api/v1/tunnel_answers', delay: 50_000 });
  await introduce(page);
  await finish(page, 'eloise@ecole.test');
  const window = page.getByText('Création du compte terminée !');
  await expect(window).toBeVisible();
  await expect(window).toBeHidden();
  // count reads the page at once and doesn't retry, so the button has to be gone by the time the
  // window closes; a form that came back for a moment would be noticed.
  expect(await button(page, 'Valider').count()).toBe(0);
  await expect(heading(page, /Faites le bon choix/)).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});
