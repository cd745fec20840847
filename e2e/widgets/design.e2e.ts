/*
 * Checks the focus rules of the dialog at /design and the scrolling bar at /top-navigation. The
 * dialog tests follow the focus from the opener into the dialog and back, since keyboard users
 * depend on it. The window size is set before the page loads wherever the layout or a click
 * position depends on it.
 */
import { expect, widgetTest as test } from '../kit/school';

test('a dialog holds the focus, closes by Escape and gives the focus back', async ({ page }) => {
  await page.goto('/design');
  const opener = page.getByRole('button', { name: 'Ouvrir', exact: true });
  await opener.press('Enter');
  const dialog = page.getByRole('dialog', { name: 'Mes erreurs' });
  await expect(dialog).toBeFocused();
  // The dialog itself has the focus here, so going back must wrap to its last control, and the Tab
  // after it to the first, without leaving for the page behind.
  await page.keyboard.press('Shift+Tab');
  await expect(dialog.getByRole('button', { name: 'Fermer' })).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(dialog.getByRole('link', { name: 'Ajouter mes documents' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
  await expect(opener).toBeFocused();
});

test('the bar replaces the floating buttons while a phone is scrolled', async ({ page }) => {
  await page.setViewportSize({ width: 375, height: 812 });
  await page.goto('/top-navigation');
  const progress = page.getByRole('progressbar', { name: 'Progression' });
  await expect(progress).toBeHidden();
  await page.getByText('Ligne 20').scrollIntoViewIfNeeded();
  await expect(progress).toBeInViewport();
  await page.getByRole('button', { name: 'Fermer' }).click();
  await expect(page.getByText('Ligne 20 close')).toBeVisible();
});

test('Escape closes a dialog after a click on its veil too', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/design');
  await page.getByRole('button', { name: 'Ouvrir', exact: true }).click();
  await expect(page.getByRole('dialog')).toBeFocused();
  // Presses near the left edge, beside the dialog, so that Escape is tried after a click outside
  // its content.
  await page.mouse.click(20, 400);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
});
