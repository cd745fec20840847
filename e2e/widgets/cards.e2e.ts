import { expect, widgetTest as test } from '../school';

test.beforeEach(({ page }) => page.goto('/cards'));

test('Enter clicks a card, whose id may be a record', async ({ page }) => {
  await page.getByRole('link', { name: 'Ma leçon' }).press('Enter');
  await expect(page.getByRole('status')).toHaveText('{"lesson":7} "click"');
});

test('after a drag, cards take the first tap and the Tab key', async ({ page }) => {
  const card = (n: number) => page.getByText(`Conseil ${n}`);
  await card(2).hover();
  await page.mouse.down();
  await page.mouse.move(100, (await card(2).boundingBox())!.y + 10, { steps: 6 });
  await page.mouse.up();
  await expect(page.getByRole('link', { name: 'Conseil 3' })).toHaveAttribute('tabindex', '0');
  await card(3).click();
  await expect(page.getByRole('status')).toHaveText('3');
});

test.describe('by touch', () => {
  test.use({ hasTouch: true });

  test('the tapped panel opens, though another one closes above it', async ({ page }) => {
    const panel = (n: number) => page.getByRole('button', { name: `Question ${n}` });
    await panel(1).tap();
    await expect(panel(1)).toHaveAttribute('aria-expanded', 'true');
    await panel(2).tap();
    await expect(panel(2)).toHaveAttribute('aria-expanded', 'true');
    await expect(panel(1)).toHaveAttribute('aria-expanded', 'false');
  });
});
