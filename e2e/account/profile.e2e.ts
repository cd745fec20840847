/*
 * Tests the pages where students change their profile, picture, address and password, sign out or
 * delete their account. Most tests sign a sample account in with `open`, set rules that make the
 * school's server fail, wait or drop the connection, then compare what the page says with the
 * requests that arrived and with what the device has stored. A rule with `times` wears off by
 * itself; one without it holds until `endRules` or the end of the test. `read` closes each message
 * before the next step.
 */
import type { Page } from '@playwright/test';
import { sentEvents, stored } from '../kit/device';
import { button, field } from '../kit/find';
import { DOT } from '../kit/papers';
import { expect, test, type School } from '../kit/school';

/** Signs in by a link, then opens the page. */
async function open(
  page: Page,
  school: School,
  email: string,
  route: string,
  phone?: 'ios' | 'android',
) {
  // Signing in comes first, since these pages are for a signed-in student. `phone` makes the
  // browser pass for a phone application.
  await school.signIn(page, email, { phone });
  await page.goto(`/${route}`);
}

async function read(page: Page, reason: string | RegExp) {
  const modal = page.getByRole('dialog').filter({ hasText: reason });
  await expect(modal).toBeVisible();
  await button(page, 'J’ai compris').click();
  // Waiting until it is gone keeps the next `read` from finding this same window.
  await expect(modal).toBeHidden();
}

test.describe('in another time zone', () => {
  // Midnight in Tokyo on 5 March is still 4 March, 16:00, in Paris. A date of birth converted from
  // the device's time would slip by a day.
  test.use({ timezoneId: 'Asia/Tokyo' });

  test('the profile is saved when the server says so, and what is typed stays until then', async ({
    page,
    school,
  }) => {
    await open(page, school, 'nouveau@ecole.test', 'edit-profil');
    await expect(field(page, 'Prénom')).toHaveValue('Emma');
    await button(page, 'Valider').click();
    await expect(page.getByText('car certains champs sont invalides')).toBeVisible();
    // The sample account lacks exactly one required value, so a second notice would be a fault in
    // the form.
    await expect(page.getByText('Ce champ est obligatoire')).toHaveCount(1);

    // The blanks around the name must be gone from the request below.
    await field(page, 'Prénom').fill(' Maëlys-Anne ');
    await field(page, 'Nom').fill("D'Açeau");
    await field(page, 'Date de naissance').fill('2001-03-05');
    await field(page, 'Téléphone').fill('01 23 45 67 89');
    await expect(page.getByText('car certains champs sont invalides')).toBeHidden();
    await field(page, 'Téléphone').fill('06 12 34 56 78');
    await page.getByRole('radio', { name: 'Femme' }).check();

    const path = '/api/v1/students/101/profile';
    // The first of three failures, each with its own message: an error of the server, a lost
    // connection and a refusal with a reason.
    await school.rule({ method: 'PUT', path, status: 503, times: 1 });
    // Enter in a field has to submit the form just as the button does.
    await field(page, 'Téléphone').press('Enter');
    await read(page, 'pas encore si c’est fait. Réessaie');
    // Has no `times`, so even a request that is repeated by itself fails until `endRules`.
    await school.rule({ method: 'PUT', path, drop: true });
    await button(page, 'Valider').click();
    await read(page, 'Vérifie ta connexion');
    await school.endRules();
    // The text in `msg` is shown to the student as it is.
    await school.rule({ method: 'PUT', path, status: 406, body: { msg: 'Non, merci' }, times: 1 });
    await button(page, 'Valider').click();
    await read(page, 'Non, merci');
    await expect(field(page, 'Nom')).toHaveValue("D'Açeau");
    // After three failed attempts the form still holds the new values, while the store keeps the
    // old name: it changes only once the server has agreed.
    expect((await stored(page))['Student']).toMatchObject({ _firstName: 'Emma' });

    await button(page, 'Valider').dblclick();
    await expect(page.getByText('Ton profil a bien été mis à jour')).toBeVisible();
    // Leaves out the failed attempts. One entry must remain, although the button was clicked
    // twice.
    const sent = (await school.asked(path)).filter(({ status }) => status === 200);
    // The date goes out as midnight with the offset `+0100`, whatever the zone of the device, and
    // the unset department as `null`.
    expect(sent.map(({ body }) => body)).toEqual([
      {
        first_name: 'Maëlys-Anne',
        last_name: "D'Açeau",
        dob: 'Mon Mar 05 2001 00:00:00 GMT+0100',
        gender: 'f',
        phone: '06 12 34 56 78',
        postal_code: '44000',
        driving_department_postal_code: null,
      },
    ]);
    // A complete profile is worth a badge.
    await expect(page.getByText('Tu as débloqué une nouvelle réussite !')).toBeVisible();
    await page.getByRole('dialog').getByRole('button', { name: 'Fermer' }).click();

    await page.reload();
    // The way back must not shift the day either.
    await expect(field(page, 'Date de naissance')).toHaveValue('2001-03-05');
    await page.goto('/profil');
    await expect(page.getByRole('heading', { name: 'Maëlys-Anne' })).toBeVisible();
  });
});

test('a town that could not be looked up is not lost', async ({ page, school }) => {
  // Holds for the whole test, so the town of the stored postal code is never found.
  await school.rule({ path: '/api/v1/cities', status: 500 });
  await open(page, school, 'conduite@ecole.test', 'edit-profil');
  // Enters the search field and leaves it without typing, which must not empty the value.
  await field(page, 'Rechercher un code postal...').focus();
  await field(page, 'Téléphone').focus();
  await button(page, 'Valider').click();
  await expect(page.getByText('Ton profil a bien été mis à jour')).toBeVisible();
  const [asked] = await school.asked('/api/v1/students/104/profile');
  // The postal code that the account already had is sent, though no town could be shown for it.
  expect(asked?.body).toMatchObject({ postal_code: '69003' });
});

test('a new postal code is saved once its town is there, and nothing in its place', async ({
  page,
  school,
}) => {
  await open(page, school, 'conduite@ecole.test', 'edit-profil');
  const town = page.getByRole('combobox');
  // The first lookup must have ended before the rule below, or it would fail as well.
  await expect(town).toHaveValue(/69003/);
  await school.rule({ path: '/api/v1/cities', status: 500 });
  await button(page, 'Effacer').click();
  await town.pressSequentially('44000');
  // Without a town the typed code is not accepted, and the form says so instead of saving the old
  // one.
  await button(page, 'Valider').click();
  await expect(page.getByText('La recherche a échoué')).toBeVisible();
  await expect(page.getByText('car certains champs sont invalides')).toBeVisible();
  await school.endRules();
  // Several towns.
  await town.fill('Saint');
  // `nth` counts from 0, so this waits for a second option: with several towns to choose from,
  // none may be taken by itself.
  await expect(page.getByRole('option').nth(1)).toBeVisible();
  await button(page, 'Valider').click();
  await expect(page.getByText('car certains champs sont invalides')).toBeVisible();
  // Holds the answer back for a second, so that the button is clicked while the town is still
  // being looked up. The save has to wait for it.
  await school.rule({ path: '/api/v1/cities', delay: 1000, times: 1 });
  await town.fill('44000');
  await button(page, 'Valider').click();
  await expect(page.getByText('Ton profil a bien été mis à jour')).toBeVisible();
  await expect(town).toHaveValue('Nantes (44000)');
  const saved = await school.asked('/api/v1/students/104/profile');
  // The array must match in length too: one request in all, so neither of the refused attempts
  // sent anything.
  expect(saved.map(({ body }) => body)).toMatchObject([{ postal_code: '44000' }]);
});

test('a picture is taken or turned down with the reason', async ({ page, school }) => {
  await open(page, school, 'conduite@ecole.test', 'edit-profil');
  const choose = async (mimeType: string, buffer: Buffer) => {
    // Listens before the click that opens the chooser; the other way round the event could be
    // missed.
    const chooser = page.waitForEvent('filechooser');
    await button(page, 'Changer ma photo').click();
    await (await chooser).setFiles({ name: 'moi', mimeType, buffer });
  };
  // A truly heavy one takes a busy machine longer than a window is waited for.
  const path = '/api/v1/students/104/profilepic';
  // The small picture gets the answer meant for a heavy one. The rule is used up by it, so the
  // same picture passes further down.
  await school.rule({ method: 'PUT', path, status: 413, times: 1 });
  await choose('image/png', DOT);
  await read(page, 'ton image dépasse 5Mo');
  // The name has no extension, so only the type and the content tell that this is no image.
  await choose('text/plain', Buffer.from('rien'));
  await read(page, 'Ce fichier n’est pas une image.');

  await choose('image/png', DOT);
  const picture = page.locator('student-picture img');
  await expect(picture).toHaveAttribute('src', /\/media\/students\/104-/);
  await expect(page.getByText('Tu as débloqué une nouvelle réussite !')).toBeVisible();
  // After a reload the picture can't come from the memory of the page.
  await page.reload();
  await expect(picture).toHaveAttribute('src', /\/media\/students\/104-/);
});

test('the address changes with the right password, and a mail confirms it', async ({
  page,
  school,
}) => {
  await open(page, school, 'conduite@ecole.test', 'edit-email');
  await expect(button(page, 'Valider')).toBeDisabled();
  // Belongs to another sample account, and has blanks around it. With the wrong password the
  // message is about the password alone; that the address is taken comes out only with the right
  // one.
  await field(page, 'Ton nouvel email').fill(' code@ecole.test ');
  await field(page, 'Ton mot de passe actuel').fill('permis2025');
  await button(page, 'Valider').click();
  await read(page, 'Ton mot de passe est incorrect.');
  await field(page, 'Ton mot de passe actuel').fill('permis2026');
  await button(page, 'Valider').click();
  await read(page, 'Adresse mail déjà utilisée');
  await field(page, 'Ton nouvel email').fill('lucas@ecole.test');
  await field(page, 'Ton nouvel email').press('Enter');
  await expect(page.getByText("Un email t'a été envoyé")).toBeVisible();
  await expect(field(page, 'Ton nouvel email')).toHaveValue('');
  // The old address stays in force until the link in the mail has been followed.
  await expect(field(page, 'Email actuel')).toHaveValue('conduite@ecole.test');
  const mails = (await school.mails()) as { to: string }[];
  expect(mails.at(-1)?.to).toBe('lucas@ecole.test');
});

test('the password changes, and the student stays signed in', async ({ page, school, context }) => {
  await open(page, school, 'conduite@ecole.test', 'edit-password');
  const old = field(page, 'Ancien mot de passe');
  const next = field(page, 'Nouveau mot de passe');
  const again = field(page, 'Confirmer mon nouveau mot de passe');
  await old.fill('permis2025');
  await next.fill('permis2027');
  // Five characters, one too few. The next value is long enough but differs from the new password,
  // which brings up the other message.
  await again.fill('permi');
  await expect(page.getByText('Doit contenir au moins 6 caractères')).toBeVisible();
  await again.fill('permis2028');
  await expect(page.getByText('Les mots de passe ne correspondent pas')).toBeVisible();
  await expect(button(page, 'Valider')).toBeDisabled();
  // Now the form is valid, and it is the server that turns down the old password.
  await again.fill('permis2027');
  await button(page, 'Valider').click();
  await read(page, /mot de passe/);
  await old.fill('permis2026');
  // Nothing has left the device: it can't be done already.
  await context.setOffline(true);
  await button(page, 'Valider').click();
  await read(page, 'Tu es hors ligne');
  await context.setOffline(false);
  // Nothing is typed again: the form must have kept its values through both failures.
  await button(page, 'Valider').click();
  await expect(page.getByText('Ton mot de passe a bien été mis à jour')).toBeVisible();
  await expect(old).toHaveValue('');
  // Loads the application anew, which would show a student who had been signed out.
  await page.goto('/edit-email');
  await expect(field(page, 'Email actuel')).toHaveValue('conduite@ecole.test');
});

test('an account is deleted once its student has said why, and nothing else goes', async ({
  page,
  school,
}) => {
  await open(page, school, 'code@ecole.test', 'delete-account');
  const reason = page.getByRole('combobox', { name: 'Choisis un motif' });
  await reason.click();
  await page.getByRole('option', { name: 'Autre raison' }).click();
  // This reason alone is not enough: it has to be put into words first.
  await expect(button(page, 'Supprimer mon compte')).toBeDisabled();
  await field(page, 'Précise la raison').fill("J'ai déménagé");
  await school.rule({ path: '/api/v1/account/delete', status: 422, times: 1 });
  await button(page, 'Supprimer mon compte').click();
  await read(page, "Nous n'avons pas pu supprimer ton compte");
  // The first click came back with 422, so the form must still be usable. The double click may add
  // only one request.
  await button(page, 'Supprimer mon compte').dblclick();
  await expect(page.getByText('Ton compte a bien été supprimé')).toBeVisible();
  await expect(reason).toBeHidden();
  const sent = await school.asked('/api/v1/account/delete');
  // Two requests in all: the refused one and a single one for the double click.
  expect(sent.map(({ body }) => body)).toEqual(Array(2).fill({ reason: "J'ai déménagé" }));
  const kept = await stored(page);
  expect(kept['jwtToken']).toBeUndefined();
  // The device falls back to a guest: the token and all keys that start with the account's id are
  // gone, but there is still a `Student`.
  expect(kept['Student']).toMatchObject({ _remoteId: 'GUEST' });
  expect(Object.keys(kept).filter((key) => key.startsWith('102-'))).toEqual([]);

  await page.goto('/delete-account');
  await expect(page).toHaveURL(/\/login$/);
});

test('who has passed the theory test is congratulated before the deletion', async ({
  page,
  school,
}) => {
  await open(page, school, 'code@ecole.test', 'delete-account');
  await page.getByRole('combobox', { name: 'Choisis un motif' }).click();
  await page.getByRole('option', { name: "J'ai obtenu mon code" }).click();
  await button(page, 'Valider').click();
  await expect(page.getByText('Félicitations pour ton code')).toBeVisible();
  // The first button only leads to the congratulations; nothing may be sent before the student
  // confirms.
  expect(await school.asked('/api/v1/account/delete')).toEqual([]);
  // The browser asks again by itself, and is refused: there is no such account any more.
  await school.rule({ path: '/api/v1/account/delete', works: true, drop: true, times: 1 });
  await button(page, 'Supprimer mon compte').click();
  await expect(page.getByText('Ton compte a bien été supprimé')).toBeVisible();
  // The refusal of the repeated request must not be taken for an expired session.
  await expect(page.getByText('Session expirée')).toBeHidden();
  await expect(button(page, 'Supprimer mon compte')).toBeHidden();
});

test('who has left the page hears that the account is deleted', async ({ page, school }) => {
  await open(page, school, 'code@ecole.test', 'delete-account');
  await page.getByRole('combobox', { name: 'Choisis un motif' }).click();
  await page.getByRole('option', { name: "J'ai un autre compte" }).click();
  // Long enough to leave the page before the answer is there.
  await school.rule({ path: '/api/v1/account/delete', delay: 8000 });
  await button(page, 'Supprimer mon compte').click();
  // Goes through a link of the application, as loading a new address would end the page that waits
  // for the answer.
  await page.getByRole('link', { name: 'Code' }).click();
  await expect(page).toHaveURL(/\/code$/);
  await expect(page.getByText('Ton compte a bien été supprimé')).toBeVisible();
});

test('a refused sign-out leaves the student signed in, the next one does not', async ({
  page,
  school,
}) => {
  await open(page, school, 'conduite@ecole.test', 'profil', 'android');
  await expect(page.getByRole('link', { name: 'Parrainage' })).toBeVisible();
  await school.rule({ path: '/api/v3/auth/revoke_jwt', status: 422 });
  const out = page.getByRole('link', { name: 'Déconnexion' });
  await out.click();
  await read(page, "Nous n'avons pas pu te déconnecter");
  await expect(page.getByRole('heading', { name: 'Lucas' })).toBeVisible();
  await school.endRules();
  // The server does revoke the token, yet answers with 504. One click must still end in a
  // sign-out, without a second attempt by the student.
  await school.rule({ path: '/api/v3/auth/revoke_jwt', works: true, status: 504, times: 1 });
  await out.click();
  await expect(page.getByText('Déconnexion terminée !')).toBeVisible();
  await expect(page).toHaveURL(/\/login$/);
  // As a phone, the application keeps its values in a store of another name.
  expect((await stored(page, 'quorna-phone'))['jwtToken']).toBeUndefined();
});

test('a training account is welcomed once the server has heard of it', async ({ page, school }) => {
  await open(page, school, 'cpf@ecole.test', 'profil');
  // Fails only the first time, so the second round of the same clicks is noted.
  await school.rule({
    path: '/api/v1/account/106/cpf_subscriptions/display_modal',
    status: 500,
    times: 1,
  });
  const welcome = page.getByRole('dialog', { name: 'Très bon choix' });
  await button(page, 'Découvrir ma formation').click();
  await button(page, 'Fermer').click();
  // The server has not noted it: nobody is held, and it comes back.
  await expect(welcome).toBeHidden();
  await page.reload();
  await button(page, 'Découvrir ma formation').click();
  await button(page, 'Fermer').click();
  await expect(welcome).toBeHidden();
  const events = (await sentEvents(page)).filter(({ name }) => name.startsWith('modal:'));
  // One display and one start, in this order.
  expect(events.map(({ name }) => name)).toEqual(['modal:display_cpf', 'modal:start_cpf']);
  expect(events[0]?.payload).toMatchObject({ cpf_offer_price: '1099.00' });
  await page.reload();
  // Shows that the profile has loaded; the missing welcome would prove nothing on an empty page.
  await expect(page.getByRole('heading', { name: 'Nadia' })).toBeVisible();
  // The welcome would be there by then.
  await expect
    .poll(async () => (await sentEvents(page)).map(({ name }) => name))
    .toContain('page:view');
  await expect(welcome).toBeHidden();
});
