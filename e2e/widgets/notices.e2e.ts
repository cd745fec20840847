/*
 * Checks modals and toasts as a student meets them: by keyboard, by pointer and by their place on
 * the screen. The modals of the page are tested for focus and for closing, the toasts for order,
 * overlap and leaving. The system modals are followed through the log in `#heard`, which tells
 * whether one was open at its start and at its end.
 */
import { expect, widgetTest as test } from '../kit/school';

test('a modal holds the focus, closes by Escape and gives the focus back', async ({ page }) => {
  await page.goto('/modals');
  const opener = page.getByRole('button', { name: 'titre' });
  // The opener is focused and pressed by keyboard, so that there is a known element for the focus
  // to return to at the end.
  await opener.focus();
  await page.keyboard.press('Enter');
  const modal = page.getByRole('dialog', { name: 'Mes erreurs' });
  await expect(modal).toBeFocused();
  // Goes four steps forward and three back, to pass the ends of the modal in both directions. The
  // locator matches elements inside the dialog, so a focus that escapes to the page, or rests on
  // the dialog itself, counts 0.
  for (const key of ['Tab', 'Tab', 'Tab', 'Tab', 'Shift+Tab', 'Shift+Tab', 'Shift+Tab']) {
    await page.keyboard.press(key);
    await expect(modal.locator(':focus')).toHaveCount(1);
  }
  await page.keyboard.press('Escape');
  await expect(modal).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test('a modal that the student may not close stays', async ({ page }) => {
  await page.goto('/modals');
  await page.getByRole('button', { name: 'fermé' }).click();
  const modal = page.getByRole('dialog');
  await expect(modal.getByRole('button', { name: 'Fermer' })).toHaveCount(0);
  // Neither Escape nor a click in the corner may close it; the tap that follows works only if the
  // modal is still there.
  await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  await modal.getByRole('button', { name: 'J’ai compris' }).click();
  await expect(modal).toHaveCount(0);
});

test('thirty toasts at once stay readable and leave the page usable', async ({ page }) => {
  await page.goto('/toasts');
  await page.getByRole('button', { name: 'trente' }).click();
  const toasts = page.locator('.qrn_toaster');
  // Given an array, `toHaveText` checks the number and the order of the toasts as well as their
  // texts.
  await expect(toasts).toHaveText(Array.from({ length: 30 }, (_, i) => `Message ${i + 1} sur 30`));
  await expect(page.getByText('Message 30 sur 30')).toBeInViewport({ ratio: 1 });
  // `toJSON` turns each rectangle into plain data that can leave the page.
  const boxes = await toasts.evaluateAll((all) =>
    all.map((one) => one.getBoundingClientRect().toJSON()),
  );
  // After `slice(1)` index i means the next toast: at i = 0 the top of the second is compared with
  // the bottom of the first.
  boxes.slice(1).forEach((box, i) => expect(box.top).toBeGreaterThanOrEqual(boxes[i].bottom));
  await page.getByText('Message 1 sur 30').scrollIntoViewIfNeeded();
  await expect(page.getByText('Message 1 sur 30')).toBeInViewport({ ratio: 1 });
  await expect(toasts).toHaveCount(0);
});

test('a system modal ends by its buttons or by the application', async ({ page }) => {
  await page.goto('/modals');
  const modals = page.locator('ion-modal');
  const heard = page.locator('#heard');
  const tap = (name: string) => page.getByRole('button', { name }).click();

  await tap('trop tard');
  await expect(heard).toHaveText('"critical true" "critical false"');
  await expect(modals).toHaveCount(0);

  await tap('unavaibleExternalContent');
  await expect(modals).toHaveCount(1);
  // Escape must leave this modal open, or the button tapped next would be gone.
  await page.keyboard.press('Escape');
  await tap('Revenir à l’accueil');
  // Anchored at the end only, since the log still begins with the entries of the critical modal.
  await expect(heard).toHaveText(
    /"unavaibleExternalContent true" "unavaibleExternalContent false"$/,
  );
  await expect(modals).toHaveCount(0);
  expect(await page.evaluate('openedLinks')).toEqual(['accueil']);

  await tap('part seul');
  await expect(page.getByText('Créer un compte gratuit')).toBeVisible();
  await expect(modals).toHaveCount(0);
});
