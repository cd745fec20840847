/*
 * Tests drags, touches, wheel and keys at /gestures. drag() moves the mouse from the middle of an
 * element, while fingers() sends raw touch events for what a mouse can't do, such as pinching.
 * What the widgets report is read from the list named "said", whose exact content also shows that
 * nothing else was reported. Distances are chosen on both sides of the point where a gesture
 * counts.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, widgetTest as test } from '../kit/school';

async function drag(page: Page, from: Locator, x: number, y = 0): Promise<void> {
  // Mouse positions are relative to the window, so the element must be in view before it is
  // measured.
  await from.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const box = (await from.boundingBox())!;
  const [left, top] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(left, top);
  await page.mouse.down();
  // Eight steps give a series of moves: from a middle at 200, x = -170 ends at 30.
  await page.mouse.move(left + x, top + y, { steps: 8 });
  await page.mouse.up();
}

/** Fingers on the screen, each at [x, y]; none lifts them. */
async function fingers(
  page: Page,
): Promise<(type: string, ...at: [number, number][]) => Promise<void>> {
  // Talks to the browser over the Chrome DevTools Protocol, so this works in Chromium only.
  const device = await page.context().newCDPSession(page);
  return async (type, ...at) => {
    // A finger's place in the list is its id, so keep the same order from one call to the next.
    // The cast merely satisfies the type; other event names pass through too.
    const touchPoints = at.map(([x, y], id) => ({ x, y, id }));
    await device.send('Input.dispatchTouchEvent', { type: type as 'touchStart', touchPoints });
  };
}

test('a dragged card does not open, a tapped one does, a late one shows', async ({ page }) => {
  await page.goto('/gestures');
  const strip = page.getByRole('region', { name: 'strip' });
  const said = page.getByRole('list', { name: 'said' }).getByRole('listitem');
  // The space after the number keeps "Carte 1" from matching cards 10 to 13.
  const card = (n: number) => strip.getByRole('button', { name: new RegExp(`Carte ${n} `) });

  await card(2).click();
  await expect(said).toHaveText(['true', 'Carte 2']);
  await drag(page, card(2), -170);
  await expect(card(1)).not.toBeInViewport();
  // The drag adds "false" and "true" but no card name, which would have meant that the card
  // opened.
  await expect(said).toHaveText(['true', 'Carte 2', 'false', 'true']);

  await strip.getByRole('button', { name: 'One more card' }).click();
  await card(13).focus();
  // Leaves the card and comes back, so the Tab key itself has to bring the late card fully into
  // view.
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Tab');
  await expect(card(13)).toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Enter');
  await card(13).click();
  // Enter reports the card alone, and the click puts a "true" before it. The first two lines were
  // checked above, so a letter of each is enough.
  await expect(said).toHaveText([/t/, /2/, 'false', 'true', 'Carte 13', 'true', 'Carte 13']);
});

test('a carousel goes round by finger, key and bullet', async ({ page }) => {
  await page.goto('/gestures');
  // Two cards are the tight case: the same card lies on either side of the one shown.
  for (const [name, last] of [
    ['carousel', 'Offre 4'],
    ['two', 'Deux'],
  ] as const) {
    const carousel = page.getByRole('region', { name, exact: true });
    const card = carousel.locator('.big-card');
    const shows = (text: string) =>
      expect(card.filter({ hasText: text })).toBeInViewport({ ratio: 1 });
    const first = name === 'two' ? 'Une' : 'Offre 1';
    // 100 px is too short and the first card stays; the 150 px that follow go back past it to the
    // last.
    await drag(page, carousel.locator('.dirslider'), 100);
    await shows(first);
    await drag(page, carousel.locator('.dirslider'), 150);
    await shows(last);
    await expect(carousel.getByRole('button', { name: /^Élément/ }).last()).toHaveAttribute(
      'aria-current',
      'true',
    );
    await page.keyboard.press('ArrowRight');
    await shows(first);
    await carousel.getByRole('button', { name: 'Élément 2' }).click();
    await shows(name === 'two' ? 'Deux' : 'Offre 2');
  }
});

test.describe('by touch', () => {
  // Touch has to be enabled when the browser context is created, so these tests form a group of
  // their own.
  test.use({ hasTouch: true });

  test('a strip leaves vertical moves to the page; two fingers enlarge a picture', async ({
    page,
  }) => {
    await page.goto('/gestures');
    const touch = await fingers(page);
    const card = page.getByRole('button', { name: /Carte 1 / });
    const { x, y } = (await card.boundingBox())!;
    await touch('touchStart', [x + 60, y + 90]);
    // Ten moves of 10 px, as a finger would slide. The card must rise with the page by more than
    // 50 px, while its x stays exactly the same.
    for (let way = 10; way <= 100; way += 10) await touch('touchMove', [x + 60, y + 90 - way]);
    await touch('touchEnd');
    await expect.poll(async () => (await card.boundingBox())!.y).toBeLessThan(y - 50);
    expect((await card.boundingBox())!.x).toBe(x);

    const picture = page.getByRole('region', { name: 'touch' }).locator('.zoom');
    await picture.scrollIntoViewIfNeeded();
    // The enlarged picture is a second element placed directly in the body, and it must be gone
    // once the fingers lift.
    const copy = page.locator('body > .zoom');
    const at = (await picture.boundingBox())!;
    const [left, top] = [at.x + 150, at.y + 90];
    await touch('touchStart', [left - 20, top], [left + 20, top]);
    // The fingers go from 40 to 120 px apart, evenly on both sides, so their middle stays put.
    await touch('touchMove', [left - 60, top], [left + 60, top]);
    // 80 px further apart on 812: 1 + 7 × 80 / 812.
    await expect
      .poll(async () => (await copy.boundingBox())!.width / at.width)
      .toBeCloseTo(1.69, 1);
    await touch('touchEnd');
    await expect(copy).toHaveCount(0);
  });
});

test('a bar gets out of the way of what is read', async ({ page }) => {
  await page.goto('/gestures');
  const go = page.getByRole('button', { name: 'Continuer' });
  // The wheel acts where the mouse is, so the pointer is first placed over the content.
  await page.getByText('Carousel of two').hover();
  await page.mouse.wheel(0, 300);
  await expect(go).not.toBeInViewport();
  // 250 back out of 300: the bar returns on the way up, before the page has reached its earlier
  // position.
  await page.mouse.wheel(0, -250);
  await expect(go).toBeInViewport({ ratio: 1 });
});

test('swipes, explains and guides', async ({ page }) => {
  await page.goto('/gestures');
  const said = page.getByRole('list', { name: 'said' }).getByRole('listitem');
  const field = page.getByText('Glisse à gauche ou à droite');
  await drag(page, field, 100);
  await drag(page, field, -140);
  await drag(page, field, 130, 10);
  // The first drag, of 100 px, is too short and reports nothing. The third still counts as a swipe
  // although it drifts 10 px down.
  await expect(said).toHaveText(['left', 'right']);

  await page.getByRole('button', { name: 'Survole-moi' }).hover();
  // The tags are expected as visible characters: the explanation is shown as text, not read as
  // HTML.
  await expect(page.getByText('Du texte <b>tel quel</b>')).toBeInViewport({ ratio: 1 });

  await page.getByRole('button', { name: 'Visite' }).click();
  const dialog = page.getByRole('dialog', { name: 'Tes cartes' });
  await expect(dialog).toBeInViewport({ ratio: 1 });
  await expect(dialog.getByRole('button', { name: 'Étape précédente' })).toBeDisabled();
  await dialog.getByRole('button', { name: 'Étape suivante' }).click();
  await expect(page.getByRole('dialog', { name: 'Au doigt' })).toBeInViewport({ ratio: 1 });
  await expect(page).not.toHaveTitle('pris');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await page.getByRole('button', { name: 'Focus' }).click();
  await expect(page.getByRole('textbox', { name: 'Adresse' })).toBeFocused();
});
