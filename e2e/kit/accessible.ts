import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

const BOTTOM_BARS = 'footer-nav-component, results-bar, page-frame > main > .actions';

/** What shows now has no serious fault for who reads by ear, sees badly or aims badly. */
export async function expectAccessible(page: Page, { soft = false } = {}): Promise<void> {
  // Half-way through a fade every text is too pale.
  await page.waitForFunction(() =>
    document
      .getAnimations()
      .every((it) => it.playState !== 'running' || it.effect?.getTiming().iterations === Infinity),
  );
  // A row that is scrolling under a bar at the bottom is not a small target: they are measured apart.
  const apart = await page.addStyleTag({
    content: `${BOTTOM_BARS} { position: static !important }`,
  });
  const { violations } = await new AxeBuilder({ page })
    .setLegacyMode()
    .options({
      iframes: false,
      resultTypes: ['violations'],
      rules: { 'target-size': { enabled: true } },
    })
    .analyze();
  await apart.evaluate((style: Element) => style.remove());
  const found = violations
    .filter(({ id, impact }) => impact === 'serious' || impact === 'critical' || id === 'region')
    // Pins overlap where their places lie close: zooming parts them.
    .map(({ id, nodes }) => ({
      id,
      nodes: nodes.filter(({ html }) => id !== 'target-size' || !html.includes('map-pin')),
    }))
    .flatMap(({ id, nodes }) => nodes.map((it) => `${id}: ${it.html} ${it.failureSummary}`));
  expect.configure({ soft })(found, page.url()).toEqual([]);
}
