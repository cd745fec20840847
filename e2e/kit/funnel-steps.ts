/*
 * Fills in the sign-up funnel and sends its answers, often with Enter as a keyboard user would.
 * Most steps return without waiting for what follows, so a test puts `question` between them,
 * which waits up to 15 seconds for the next main heading. `checkout` waits for the end of the way,
 * and `nodes` gives what the server received.
 */
import type { Page } from '@playwright/test';
import { button, field } from './find';
import { expect, type School } from './school';

export const PHONE = { width: 375, height: 812 };
export const LYON = '14 rue de Sèze, Lyon';

export const question = (page: Page, name: RegExp | string) =>
  expect(page.getByRole('heading', { level: 1, name })).toBeVisible({ timeout: 15_000 });

/** With the Tab key to the button, then Enter. */
export async function press(page: Page, name: string): Promise<void> {
  await expect(button(page, name)).toBeEnabled();
  // Each Tab moves the focus one stop, and the loop ends only once the button has it. A disabled
  // button takes no focus, which is why it must be enabled first.
  while (!(await button(page, name).evaluate((it) => it === document.activeElement))) {
    await page.keyboard.press('Tab');
  }
  await page.keyboard.press('Enter');
}

export async function search(page: Page, address: string): Promise<void> {
  await page.getByRole('combobox', { name: 'Adresse' }).fill(address);
  await page.keyboard.press('Enter');
}

export async function liveAt(page: Page, address = LYON): Promise<void> {
  await search(page, address);
  // Far from any meeting point the first funnel's button has another name.
  await button(page, /^(Continuer|Acheter le Vadi Zidera)$/).click();
}

export async function giveEmail(page: Page, email: string): Promise<void> {
  await field(page, 'Adresse e-mail').fill(email);
  await page.keyboard.press('Enter');
}

export async function givePassword(page: Page, password = 'permis2026'): Promise<void> {
  await field(page, 'Mot de passe').fill(password);
  await page.keyboard.press('Enter');
}

export async function fillAccount(page: Page): Promise<void> {
  await field(page, 'Prénom *').fill('Éloïse');
  await field(page, 'Nom *').fill('Martin');
  // Key by key, since `fill` sets the text without any key events.
  await page.getByRole('combobox').pressSequentially('69003');
  await page.getByRole('option', { name: /69003/ }).click();
  await field(page, 'Téléphone *').fill('06 12 34 56 78');
  await field(page, 'Mot de passe *').fill('secret');
}

/** Waits for the school's checkout, and gives its path with the query. */
export async function checkout(page: Page): Promise<string> {
  await page.waitForURL(/ancien\.localhost.*\/paiement\?/, { timeout: 20_000 });
  const { pathname, search } = new URL(page.url());
  return pathname + search;
}

export const nodes = async (school: School) =>
  (await school.asked('/api/v3/tunnel/nodes')).map(({ body }) => body as Record<string, unknown>);
