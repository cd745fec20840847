/*
 * Drives the page at /cards through mouse, keyboard and scripted pointer events, loading it anew
 * before each test. Outcomes are read from the status region or from ARIA attributes, so the tests
 * hold whatever the components do inside. The last test builds its own tap, because the order of
 * press, repaint and click is what it checks.
 */
import { expect, widgetTest as test } from '../kit/school';

test.beforeEach(({ page }) => page.goto('/cards'));

test('Enter clicks a card, whose id may be a record', async ({ page }) => {
  await page.getByRole('link', { name: 'Ma leçon' }).press('Enter');
  await expect(page.getByRole('status')).toHaveText('{"lesson":7} "click"');
});

test('after a drag, cards take the first tap and the Tab key', async ({ page }) => {
  const card = (n: number) => page.locator('card-comp', { hasText: `Conseil ${n}` });
  await card(2).hover();
  await page.mouse.down();
  await page.mouse.move(100, (await card(2).boundingBox())!.y + 10, { steps: 6 });
  await page.mouse.up();
  await expect(page.getByRole('link', { name: 'Conseil 3' })).toHaveAttribute('tabindex', '0');
  await card(3).click();
  await expect(page.getByRole('status')).toHaveText('3');
});

test('the tapped panel opens, though another one closes above it', async ({ page }) => {
  const panel = (n: number) => page.getByRole('button', { name: `Question ${n}` });
  await panel(1).click();
  await expect(panel(1)).toHaveAttribute('aria-expanded', 'true');
  // A phone may draw between the finger's lifting and its click, which goes to what is there then.
  await panel(2).evaluate(async (header) => {
    header.scrollIntoView({ block: 'center' });
    const { x, y } = header.getBoundingClientRect();
    for (const type of ['pointerdown', 'pointerup'])
      header.dispatchEvent(new PointerEvent(type, { bubbles: true }));
    // The old value is tested before it drops, so this waits for two frames: it runs on 2 and on
    // 1, and stops on 0.
    for (let frames = 2; frames--;) await new Promise(requestAnimationFrame);
    // The point was measured before the frames. If closing panel 1 had moved the header meanwhile,
    // another element would take this click and panel 2 would stay shut.
    (document.elementFromPoint(x + 100, y + 20) as HTMLElement).click();
  });
  await expect(panel(2)).toHaveAttribute('aria-expanded', 'true');
  await expect(panel(1)).toHaveAttribute('aria-expanded', 'false');
});
