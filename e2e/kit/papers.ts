import type { Page } from '@playwright/test';

/** A picture of one dot. */
export const DOT = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/** Types a registration certificate; the two lists are left as they are. */
export async function declare(page: Page, number: string, born = '2004-02-14'): Promise<void> {
  await page.getByLabel('Premier prénom uniquement').fill(' Zoë ');
  await page.getByLabel('Nom de famille').fill('D’Arc');
  await page.getByLabel('Date de naissance').fill(born);
  await page.getByRole('textbox', { name: 'Numéro NEPH' }).fill(number);
}
