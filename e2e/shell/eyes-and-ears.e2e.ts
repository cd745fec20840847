/*
 * Checks what people perceive who use no mouse, hold a phone sideways, have large letters set or
 * listen to the page. The evidence is measured in the live page: outlines from computed styles,
 * positions from bounding boxes in CSS pixels, and the description a button carries for a screen
 * reader. The keyboard test is driven by nextStop, which leaves a mark on each element it reaches
 * and so needs a freshly loaded document for each page. Tests that depend on the window's size set
 * their own or count on the configured width of 375.
 */
import type { Page } from '@playwright/test';
import { button, heading } from '../kit/find';
import { expect, test } from '../kit/school';

const HUBS = ['accueil', 'code', 'conduite', 'offres', 'profil'];

/** The next stop of the Tab key: its words, and whether a line is drawn around it; null after the last. */
async function nextStop(page: Page) {
  await page.keyboard.press('Tab');
  return page.evaluate(() => {
    const now = document.activeElement;
    // The round is over when the focus falls back to the body or comes upon an element already
    // marked, as it does when Tab starts again from the top.
    if (!now || now === document.body || now.hasAttribute('data-reached')) return null;
    now.setAttribute('data-reached', '');
    // The line may be drawn around the label that encloses a field instead of the field itself. It
    // has to be wider than 2 pixels: “3px” counts, “2px” does not.
    const isDrawn = [now, now.closest('label')].some((it) => {
      if (!it) return false;
      const { outlineStyle, outlineWidth } = getComputedStyle(it);
      return outlineStyle !== 'none' && parseInt(outlineWidth) > 2;
    });
    return { words: now.getAttribute('aria-label') ?? now.textContent.trim(), isDrawn };
  });
}

for (const forcedColors of ['none', 'active'] as const) {
  test(`who has no mouse sees where they are (forced colours: ${forcedColors})`, async ({
    page,
    school,
  }) => {
    await page.emulateMedia({ forcedColors, reducedMotion: 'reduce' });
    await school.signIn(page, 'conduite@ecole.test');
    for (const at of HUBS) {
      // Loading the page anew also removes the marks that nextStop left.
      await page.goto(`/${at}`);
      await expect(page.getByRole('main')).toBeFocused();
      await expect(page.locator('.ion-page .bone')).toHaveCount(0);
      // From the bar's first link on.
      await page.locator('top-nav-component a').first().focus();
      // nextStop presses Tab before it looks, so the focus must stand one step ahead of the first
      // link for that link to be counted.
      await page.keyboard.press('Shift+Tab');
      const unseen: string[] = [];
      let count = 0;
      for (let stop = await nextStop(page); stop; stop = await nextStop(page)) {
        count++;
        if (!stop.isDrawn) unseen.push(stop.words);
      }
      // A round that broke off early would find nothing unseen either, hence the least number of
      // stops.
      expect(count, at).toBeGreaterThan(10);
      expect(unseen, at).toEqual([]);
    }
  });
}

test('a laptop shows a question with its last answer above the button, and a large picture where there is room', async ({
  page,
  school,
}) => {
  await page.setViewportSize({ width: 1366, height: 625 });
  await school.signIn(page, 'code@ecole.test', { at: 'series/entrainements/3/0/0' });
  const picture = page.locator('.media');
  const last = await page.locator('.answer').last().boundingBox();
  const send = await button(page, 'Valider').boundingBox();
  // The lower edge of the last answer against the upper edge of the button: an answer at 400 that
  // is 60 high ends at 460, and the button must begin below that.
  expect(last!.y + last!.height).toBeLessThan(send!.y);
  // The sixth has two short answers, the seventh three right ones.
  for (const [index, least] of [
    [5, 240],
    [6, 200],
  ] as const) {
    // The lookahead picks the number before the last one, which is the question's index counted
    // from 0: for the sixth question “3/0/0” becomes “3/5/0”, and the session at the end stays.
    await page.goto(page.url().replace(/\d+(?=\/\d+$)/, String(index)));
    await page.locator('.answer').first().click();
    const { height } = (await picture.boundingBox())!;
    expect(height).toBeGreaterThan(least);
    // A ratio of 1 asks for the whole button, not just an edge of it.
    await expect(button(page, 'Valider')).toBeInViewport({ ratio: 1 });
    await button(page, 'Valider').click();
    // The reasons begin without scrolling, and the picture stays as it was.
    const why = await page.locator('correction-block p').first().boundingBox();
    const verdict = await page.locator('.verdict').boundingBox();
    // The verdict takes up the bottom of the 625 pixels, and at least 20 pixels of the first
    // reason must show above it. With a verdict 200 high, the text must begin before 405.
    expect(why!.y + 20).toBeLessThan(625 - verdict!.height);
    expect((await picture.boundingBox())!.height).toBe(height);
  }
});

test('a phone held sideways shows a question with its picture, its button and its verdict', async ({
  page,
  school,
}) => {
  await page.setViewportSize({ width: 667, height: 375 });
  await school.signIn(page, 'code@ecole.test', { at: 'series/entrainements/3/0/0' });
  const all = { ratio: 1 };
  const picture = page.getByRole('img', { name: 'Image de la question' });
  await expect(picture).toBeInViewport(all);
  await expect(heading(page, 'Je viens de marquer l’arrêt')).toBeInViewport(all);
  await expect(button(page, 'Valider')).toBeInViewport(all);
  // The selection is made after the checks above, because clicking may scroll the page and bring
  // into view what was hidden at first.
  await page.locator('.answer').last().click();
  await button(page, 'Valider').click();
  await expect(picture).toBeInViewport(all);
  await expect(button(page, 'Continuer')).toBeInViewport(all);
});

test('a phone held sideways reaches the last link of the menu', async ({ page, school }) => {
  await page.setViewportSize({ width: 844, height: 340 });
  await school.signIn(page, 'conduite@ecole.test', { at: 'conduite' });
  await button(page, 'Menu').click();
  // Playwright scrolls to a link before it clicks, so this fails if the low window cuts the menu
  // off where it can't be scrolled.
  await page.getByRole('navigation').getByRole('link', { name: 'Profil' }).click();
  await expect(page).toHaveURL(/profil/);
});

test('a beginner reads and hears that the first answer was wrong', async ({ page, school }) => {
  await school.signIn(page, 'nouveau@ecole.test', { at: 'series/entrainements/3/0/0' });
  await page.locator('.answer').first().click();
  await button(page, 'Valider').click();
  await expect(heading(page, 'Première erreur (rien de grave)')).toBeVisible();
  const next = button(page, 'Continuer');
  // The focus moves to the button by itself, and a screen reader then speaks its description. That
  // is how the verdict is heard without searching for it.
  await expect(next).toBeFocused();
  await expect(next).toHaveAccessibleDescription('Première erreur (rien de grave) Tu as répondu A');
});

test('with letters twice as large every tab and every mark stays in the window', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'lecons@ecole.test', { at: 'notation' });
  // The marks must be there before the letters are enlarged, as elements that came later would
  // keep their size.
  await expect(page.getByRole('radio')).toHaveCount(5);
  // As a phone's setting does it: the letters grow, and nothing else.
  await page.evaluate(() => {
    // First the sizes of all elements are read, and only then is one written. In a single pass a
    // child would inherit its parent's doubled size and double it again: 16 would become 32, then
    // 64.
    for (const element of document.querySelectorAll<HTMLElement>('.ion-page *')) {
      const { fontSize, lineHeight } = getComputedStyle(element);
      element.dataset['large'] = `${2 * parseFloat(fontSize)}px/${2 * parseFloat(lineHeight)}px`;
    }
    for (const element of document.querySelectorAll<HTMLElement>('[data-large]')) {
      const [size, line] = element.dataset['large']!.split('/');
      Object.assign(element.style, { fontSize: size, lineHeight: line });
    }
  });
  const things = [page.getByRole('radio'), page.getByLabel('Onglets').getByRole('link')];
  for (const thing of things) {
    const boxes = await thing.evaluateAll((all) =>
      all.map((it) => it.getBoundingClientRect().right),
    );
    expect(boxes).toHaveLength(5);
    // The right edge of the outermost one must lie within the window, whose configured width is
    // 375.
    expect(Math.max(...boxes)).toBeLessThanOrEqual(375);
  }
});
