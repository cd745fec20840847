/*
 * Answers one question and checks that its correction brings a picture and a sound of its own, the
 * picture only once the answer is confirmed.
 */
import { expect, test } from '../kit/school';

test('a correction shows its own picture and is read aloud', async ({ page }) => {
  // An image that is still loading or has failed is 0 wide, so a larger width proves that the
  // drawing arrived.
  const loaded = (name: string) =>
    page
      .locator(`img[src$="${name}"]`)
      .first()
      .evaluate((img: HTMLImageElement) => img.naturalWidth);
  await page.goto('/series/entrainements/5/0/0');
  await page.locator('.answer').first().click();
  await expect.poll(() => loaded('5001-1.svg')).toBeGreaterThan(0);
  await expect(page.locator('img[src$="-reponse.svg"]:visible')).toHaveCount(0);
  await page.getByRole('button', { name: 'Valider' }).click();
  await expect(page.locator('img[src$="5001-reponse.svg"]').first()).toBeVisible();
  await expect.poll(() => loaded('5001-reponse.svg')).toBeGreaterThan(0);
  const spoken = page.waitForResponse(/5001-reponse\.mp3/);
  await page.getByRole('button', { name: 'Son', exact: true }).click();
  expect((await spoken).ok()).toBe(true);
});
