import type { Locator, Page } from '@playwright/test';

export const button = (within: Page | Locator, name: string) =>
  within.getByRole('button', { name, exact: true });

/** Types a registration certificate; the two lists are left as they are. */
export async function declare(page: Page, number: string, born = '2004-02-14'): Promise<void> {
  await page.getByLabel('Premier prénom uniquement').fill(' Zoë ');
  await page.getByLabel('Nom de famille').fill('D’Arc');
  await page.getByLabel('Date de naissance').fill(born);
  await page.getByRole('textbox', { name: 'Numéro NEPH' }).fill(number);
}

/** The school does what these requests ask, and its answer is lost on the way. */
export async function loseAnswers(page: Page, method: string, address: string): Promise<void> {
  await page.route(address, async (route) => {
    if (route.request().method() !== method) return route.fallback();
    await route.fetch();
    await route.abort();
  });
}
