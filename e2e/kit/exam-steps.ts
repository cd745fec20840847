/*
 * Takes a student through booking an exam as far as a test needs. `chooseSlot` searches for Lyon,
 * picks one centre and clicks its first free time. From there `reachFee` declares papers and stops
 * at the fee, `reachCheckout` goes on from that fee to payment, and `reachRecap` expects the phone
 * field straight away. The chosen time is handed back for later checks.
 */
import type { Page } from '@playwright/test';
import { button, heading } from './find';
import { declare } from './papers';
import { expect, type School } from './school';

export const BOOKING = 'reservation-examen-code';
export const booked = (page: Page) => heading(page, 'Ton examen est réservé');
export const slots = (page: Page) => page.getByRole('button', { name: /^\d\d:\d\d$/ });
export const bookings = async (school: School) =>
  (await school.asked('/api/v1/code_exams')).filter(({ method }) => method === 'POST');

export async function searchLyon(page: Page): Promise<void> {
  const address = page.getByRole('combobox', { name: 'Renseigner mon adresse' });
  await address.fill('Lyon');
  await address.press('Enter');
}

/** Gives it in words: what is free first depends on the day. */
export async function chooseSlot(page: Page): Promise<string> {
  await searchLyon(page);
  await page.getByRole('button', { name: 'Lyon Gare' }).click();
  await button(page, 'Confirmer ce centre').click();
  // Read before the click, because the locator looks the button up anew on each use. A label of
  // 09:30 gives "09h30 (Lyon Gare)".
  const time = await slots(page).first().innerText();
  await slots(page).first().click();
  return `${time.trim().replace(':', 'h')} (Lyon Gare)`;
}

/** For a student without certificate and credit. */
export async function reachFee(page: Page): Promise<string> {
  const slot = await chooseSlot(page);
  await declare(page, '123456789012');
  await page.getByLabel('Sexe').selectOption({ label: 'Femme' });
  await button(page, 'Envoyer').click();
  await expect(heading(page, 'Frais d’inscription')).toBeVisible();
  return slot;
}

export async function reachCheckout(page: Page): Promise<void> {
  await reachFee(page);
  await button(page, 'Valider et payer').click();
}

export async function reachRecap(page: Page): Promise<string> {
  const slot = await chooseSlot(page);
  await expect(page.getByLabel('Téléphone')).toBeVisible();
  // The second click tries a repeated send; `bookings` shows how many POST requests came of it.
  await button(page, 'Valider').dblclick();
  await expect(heading(page, 'Lyon Gare')).toBeVisible();
  return slot;
}
