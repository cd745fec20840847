import type { Page } from '@playwright/test';
import { stored } from './device';
import { button } from './find';
import { expect, type School } from './school';

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const LESSONS = '/api/v1/account/*/lessons';

interface Lesson {
  id: string;
  start: number;
}

export const confirm = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true });
export const cards = (page: Page) =>
  page.getByRole('list', { name: 'Leçons' }).getByRole('listitem');
export const proposals = (page: Page) =>
  page.getByRole('list', { name: 'En attente de ta confirmation' }).getByRole('listitem');
export const posts = async (school: School, path: string) =>
  (await school.asked(path)).filter(({ method }) => method === 'POST');

/** Lucas at his list; gives his lessons to come: tomorrow, the proposal, in six and in nine days. */
export async function lucas(page: Page, school: School, phone?: 'android'): Promise<Lesson[]> {
  await school.signIn(page, 'conduite@ecole.test', { at: 'lecons', phone });
  const kept = async () =>
    (await stored(page, phone && 'quorna-phone'))['104-lessons'] as {
      data: { id: string; attributes: { starts_at: string } }[];
    };
  await expect.poll(kept).toBeTruthy();
  return (await kept()).data
    .map(({ id, attributes }) => ({ id, start: Date.parse(attributes.starts_at) }))
    .filter(({ start }) => start > Date.now());
}

/** Manon, who has put off rating her lessons. */
export async function manon(page: Page, school: School, at: string): Promise<void> {
  await school.signIn(page, 'lecons@ecole.test');
  await button(page, 'Plus tard').click();
  await page.goto(`/${at}`);
}

/** Moves the school's clock and the browser's, whose timers do not notice. */
export async function travel(page: Page, school: School, time: number): Promise<void> {
  await school.now(new Date(time).toISOString());
  await page.clock.setSystemTime(time);
}
