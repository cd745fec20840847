/*
 * Checks the calendars at /date-picker by the values they emit, which the page lists in order. The
 * first test goes through a date and then a clock, and the second checks the height of a header
 * under a frozen time.
 */
import { expect, widgetTest as test } from '../kit/school';

test('picks a day, then a time on the clock', async ({ page }) => {
  await page.goto('/date-picker');
  const date = page.getByRole('region', { name: 'date', exact: true });
  const told = page.getByRole('listitem');
  await expect(told).toHaveText(['01-31-2024']);
  await date.getByRole('button', { name: 'Mois suivant' }).click();
  await date.getByRole('button', { name: 'jeudi 29 février 2024' }).click();
  await expect(told).toHaveText(['01-31-2024', '02-29-2024']);
  await date.getByRole('button', { name: 'Février 2024', exact: true }).click();
  await date.getByRole('button', { name: '2023', exact: true }).click();
  // 29 February does not exist in 2023, so the selection has to fall back to the 28th.
  await expect(date.getByRole('button', { name: 'mardi 28 février 2023' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );

  const time = page.getByRole('region', { name: 'time', exact: true });
  const pick = async (half: string, hour: string, minutes: string) => {
    await time.getByRole('button', { name: half }).press('Enter');
    await time.getByRole('button', { name: `${hour} heures`, exact: true }).click();
    await time.getByRole('button', { name: `${minutes} minutes` }).click();
  };
  await pick('pm', '12', '05');
  await pick('am', '12', '00');
  await pick('am', '9', '30');
  await pick('pm', '1', '00');
  // Noon stays 12, midnight becomes 00 and 1 pm becomes 13. Six lines in all also means that
  // changing the year above told nothing.
  await expect(told).toHaveText([/^01/, /^02/, '12:05', '00:00', '09:30', '13:00']);
});

test('the header of a popup stays on one line', async ({ page }) => {
  // Set before the page loads, so that what it reads from the clock is the same on every run.
  await page.clock.setFixedTime('2026-09-15T10:00:00Z');
  await page.goto('/date-picker');
  const header = page.getByRole('region', { name: 'popup' }).locator('header');
  await expect(header).toHaveCSS('height', '44px');
});
