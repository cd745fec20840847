/*
 * Walks through the booking of a driving lesson, for tests that start at one of its steps.
 * `toPoint`, `toSlots` and `toRecap` each expect the page where the one before left it, and
 * `lucasAtRecap` chains them after a sign-in. They stop at the summary, without confirming the
 * lesson.
 */
import type { Page } from '@playwright/test';
import { button } from './find';
import { expect, type School } from './school';

export const LUCAS = 'conduite@ecole.test';
export const BOOK = '/api/v3/lessons';
export const STOCKS = '/api/v1/account/*/credit_stocks';
export const LESSONS = '/api/v1/account/104/lessons';
export const FREE = '/api/v3/locations/1/teachers_availabilities';
export const HOUR = /^\d\d:\d\d$/;

/**
 * Exact, because a name otherwise matches as a part of a longer one.
 */
export const step = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
export const sheet = (page: Page) => step(page, 'Moniteur');
export const slots = (page: Page) => step(page, 'Réserver une leçon');
export const recap = (page: Page) => step(page, 'Confirmation de la leçon');
export const booked = (page: Page) => step(page, 'Leçon confirmée');
export const days = (page: Page) => slots(page).getByRole('group', { name: /\d/ });
export const panel = (page: Page) => page.getByRole('region', { name: 'Point de rendez-vous' });
/**
 * Reading the same path is no booking, so only POST requests count.
 */
export const bookings = async (school: School) =>
  (await school.asked(BOOK)).filter(({ method }) => method === 'POST');

export async function toPoint(page: Page): Promise<void> {
  await page.getByRole('combobox', { name: 'Adresse' }).fill('14 rue de Sèze, Lyon');
  await page.keyboard.press('Enter');
  await button(page, /^Gare de la Part-Dieu.* km/).press('Enter');
}

export async function toSlots(page: Page, who: string): Promise<void> {
  await button(panel(page), new RegExp(`^${who}`)).press('Enter');
  // With "Sans" the slots open without this button.
  if (who !== 'Sans') await button(page, 'Voir les créneaux disponibles').press('Enter');
}

/** The first hour of a day that can still be cancelled for free; gives the day's name and the hour. */
export async function toRecap(page: Page): Promise<{ day: string; hour: string }> {
  const day = days(page).nth(4);
  await day.getByRole('button').press('Enter');
  const badge = button(day, HOUR).first();
  // Read before the press, while the slot is still on screen. The summary writes the hour
  // differently: "09:30" is looked for as "De 09h30 à".
  const chosen = { day: (await day.getAttribute('aria-label'))!, hour: await badge.innerText() };
  await badge.press('Enter');
  await expect(recap(page)).toContainText(`De ${chosen.hour.replace(':', 'h')} à`);
  return chosen;
}

export async function lucasAtRecap(page: Page, school: School, who = 'Léa') {
  await school.signIn(page, LUCAS, { at: 'reserver-lecon' });
  await toPoint(page);
  await toSlots(page, who);
  return toRecap(page);
}
