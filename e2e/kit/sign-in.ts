import type { Page } from '@playwright/test';
import { button, field, heading } from './find';
import { expect } from './school';

/** With email and password, as a student does it. */
export async function signIn(page: Page, email: string, password = 'permis2026'): Promise<void> {
  await page.goto('/login');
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
