import type { Page } from '@playwright/test';
import { stored } from '../kit/device';
import { button, field, heading } from '../kit/find';
import { DOT } from '../kit/papers';
import { expect, test, type School } from '../kit/school';
import { signIn, signOut, signUp } from '../kit/sign-in';

async function latestLetter(school: School, to: string): Promise<string> {
  const letters = (await school.mails()) as { to: string; link: string }[];
  return letters.findLast((letter) => letter.to === to)!.link;
}

/**
 * Follows the link in the same tab and ends back in the application, where the next step goes on.
 */
async function confirm(page: Page, school: School, email: string): Promise<void> {
  await page.goto(await latestLetter(school, email));
  await expect(heading(page, 'Ton adresse est confirmée')).toBeVisible();
  await page.getByRole('link', { name: 'Retourner dans l’application' }).click();
}

/** The student whom the device knows, and the keys of what it keeps of their account. */
async function kept(page: Page): Promise<{ id: string; of: (id: string) => string[] }> {
  const values = await stored(page);
  const { _remoteId: id } = values['Student'] as { _remoteId: string };
  // The dash ends the id, so `10` does not match the keys of `104`. `of` takes any id, which lets
  // a test look for an account that is no longer the current one.
  return { id, of: (one) => Object.keys(values).filter((key) => key.startsWith(`${one}-`)) };
}

async function finishRegistration(page: Page): Promise<void> {
  await page.goto('/terminer-mon-inscription');
  // The form lives in an iframe, which locators of the page itself don't reach.
  const form = page.frameLocator('#typeform-inscription iframe');
  await form.getByLabel('Tu es…').selectOption('Étudiant');
  await form.getByLabel('Tu veux passer…').selectOption('Le permis');
  await form.getByRole('button', { name: 'Envoyer' }).click();
  await expect(page).toHaveURL(/\/code$/);
}

async function changeProfile(page: Page): Promise<void> {
  await page.goto('/profil');
  await expect(heading(page, 'Éloïse')).toBeVisible();
  // Lucas used this browser before: neither his name nor, below, his date of birth may show up in
  // the new profile.
  await expect(page.getByText('Lucas')).toBeHidden();
  await page.getByRole('link', { name: /Voir mon profil/ }).click();
  await expect(field(page, 'Nom')).toHaveValue("N'Guyên-Đỗ");
  await expect(field(page, 'Date de naissance')).toHaveValue('');
  await field(page, 'Prénom').fill('Zoé');
  await field(page, 'Date de naissance').fill('2007-02-28');
  // A double click must not open two windows: the locators below fail when they match more than
  // one element.
  await button(page, 'Valider').dblclick();
  await expect(page.getByText('Ton profil a bien été mis à jour')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Fermer' }).click();

  // The wait starts before the click, or the event could pass unseen.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Changer ma photo').click();
  await (await chooser).setFiles({ name: 'moi.png', mimeType: 'image/png', buffer: DOT });
  await page.getByRole('dialog').getByRole('button', { name: 'Fermer' }).click();
  // The picture must come from the server's address, not from the chosen file.
  await expect(page.locator('student-picture img')).toHaveAttribute('src', /\/media\/students\//);
}

async function changeSignIn(page: Page, school: School): Promise<void> {
  // Needs the page on which `changeProfile` has ended.
  await page.getByRole('link', { name: 'Modifier mon email' }).click();
  await field(page, 'Ton nouvel email').fill('zoe@ecole.test');
  await field(page, 'Ton mot de passe actuel').fill('secret');
  await button(page, 'Valider').click();
  await expect(page.getByText("Un email t'a été envoyé")).toBeVisible();
  await confirm(page, school, 'zoe@ecole.test');

  await page.goto('/edit-password');
  await field(page, 'Ancien mot de passe').fill('secret');
  await field(page, 'Nouveau mot de passe').fill('secret2');
  await field(page, 'Confirmer mon nouveau mot de passe').fill('secret2');
  await button(page, 'Valider').click();
  await expect(page.getByText('Ton mot de passe a bien été mis à jour')).toBeVisible();
}

async function choosePassword(page: Page, school: School, password: string): Promise<void> {
  await page.goto('/login/signIn');
  await field(page, 'Email').fill('zoe@ecole.test');
  await button(page, 'Mot de passe oublié ?').click();
  await button(page, 'Réinitialiser').click();
  await expect(page.getByText(/Un email a été envoyé/)).toBeVisible();
  await page.goto(await latestLetter(school, 'zoe@ecole.test'));
  await page.getByLabel(/Nouveau mot de passe/).fill(password);
  await button(page, 'Enregistrer').click();
  await expect(heading(page, 'Ton mot de passe est changé')).toBeVisible();
}

// Several waits are there on purpose, such as the last sentence of each sign-in.
test.setTimeout(120_000);

test('the life of an account, on a browser that another student uses too', async ({
  page,
  school,
}) => {
  await page.goto(await school.signInLink('conduite@ecole.test'));
  await expect(page).not.toHaveURL(/token|splash/);
  await signOut(page, 'Lucas');

  await page.goto('/login');
  await button(page, 'Créer un compte gratuit').click();
  await signUp(page, 'eloise@ecole.test');
  // Read while the account exists: after the deletion the store no longer names this student.
  const { id } = await kept(page);
  await confirm(page, school, 'eloise@ecole.test');
  await finishRegistration(page);
  await changeProfile(page);
  await changeSignIn(page, school);
  // The name is the one that `changeProfile` has saved.
  await signOut(page, 'Zoé');
  await choosePassword(page, school, 'secret3');
  // Proves both changes at once: the new address and the password from the reset.
  await signIn(page, 'zoe@ecole.test', 'secret3');

  await page.goto('/delete-account');
  await page.getByRole('combobox', { name: 'Choisis un motif' }).click();
  // The second tap falls on the button that has come up there.
  await page.getByRole('option', { name: "J'ai obtenu mon permis" }).dblclick({ delay: 90 });
  await expect(button(page, 'Supprimer mon compte')).toBeEnabled();
  await button(page, 'Supprimer mon compte').dblclick();
  await expect(heading(page, 'Ton compte a bien été supprimé')).toBeVisible();
  // `kept` reads the store afresh, but `id` is still that of the deleted account.
  expect((await kept(page)).of(id)).toEqual([]);

  await signIn(page, 'conduite@ecole.test');
  await page.goto('/edit-profil');
  await expect(field(page, 'Prénom')).toHaveValue('Lucas');
  await expect(field(page, 'Date de naissance')).not.toHaveValue('2007-02-28');
  // Checked once more, as another sign-in must not bring the old keys back.
  expect((await kept(page)).of(id)).toEqual([]);
});
