import type { Page } from '@playwright/test';
import { button, field, heading } from './find';
import { expect } from './school';

/** With email and password, as a student does it. */
export async function signIn(page: Page, email: string, password?: string): Promise<void> {
  await page.goto('/login');
  await signInHere(page, email, password);
}

/** On the sign-in to which a page has led. */
export async function signInHere(
  page: Page,
  email: string,
  password = 'permis2026',
): Promise<void> {
  await button(page, 'Me connecter').click();
  await field(page, 'Email').fill(email);
  await field(page, 'Mot de passe').fill(password);
  await page.keyboard.press('Enter');
  await expect(page).not.toHaveURL(/login/, { timeout: 20_000 });
}

/** In a browser it ends on the public site, whose session ends too. */
export async function signOut(page: Page, name: string): Promise<void> {
  await page.goto('/profil');
  await expect(heading(page, name)).toBeVisible();
  await page.getByRole('link', { name: 'Déconnexion' }).click();
  await expect(heading(page, 'Site de l’école de conduite')).toBeVisible();
}

/** As a new student, whose password is "secret". */
export async function signUp(page: Page, email: string): Promise<void> {
  await field(page, 'Prénom').fill('Éloïse');
  await field(page, 'Nom').fill("N'Guyên-Đỗ");
  await button(page, 'Suivant').dblclick();
  await expect(page.getByRole('combobox')).toBeFocused();
  await page.getByRole('combobox').fill('69003');
  await page.getByRole('option', { name: /69003/ }).click();
  await button(page, 'Suivant').click();
  await field(page, 'Téléphone').fill('+336 12 34 56 78');
  await button(page, 'Suivant').click();
  await field(page, 'Email').fill(email);
  await field(page, 'Mot de passe').fill('secret');
  await button(page, 'Suivant').click();
  await page.getByRole('radio', { name: 'Non' }).check();
  await button(page, 'Suivant').click();
  await page.getByRole('radio', { name: /En zone 30/ }).check();
  await button(page, 'Valider').click();
  await expect(heading(page, /Faites le bon choix/)).toBeVisible({ timeout: 20_000 });
}
