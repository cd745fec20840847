import type { Page } from '@playwright/test';

export interface Load {
  /** Scripts and styles on the wire, in kB. */
  weight: number;
  files: number;
  /** What was asked for more than once, up to a while after the page was drawn. */
  twice: string[];
}

/** What an address fetches, with nothing in the browser's store, until an element is there. */
export async function weigh(page: Page, address: string, seen: string): Promise<Load> {
  const wire = await page.context().newCDPSession(page);
  await wire.send('Network.clearBrowserCache');
  await page.addInitScript((seen) => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector(seen)) return;
      performance.mark('seen');
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true });
  }, seen);
  await page.goto(address, { waitUntil: 'commit' });
  await page.locator(seen).first().waitFor();
  await page.waitForTimeout(2000);
  const load = await page.evaluate(() => {
    const at = performance.getEntriesByName('seen')[0]!.startTime;
    const all = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const code = all.filter(({ name, startTime }) => /\.(js|css)$/.test(name) && startTime < at);
    const sent = all.filter(({ transferSize }) => transferSize > 0).map(({ name }) => name);
    return {
      weight: code.reduce((sum, { transferSize }) => sum + transferSize, 0) / 1000,
      files: code.length,
      twice: sent.filter((name, i) => sent.indexOf(name) < i),
    };
  });
  await page.close();
  return load;
}

/** The same with only the scripts that the document runs itself: the others never arrive. */
export async function weighAlone(page: Page, address: string, seen: string): Promise<Load> {
  const document = await (await fetch(address)).text();
  const isLater = ({ pathname }: URL) =>
    pathname.endsWith('.js') && !document.includes(`src="${pathname.slice(1)}"`);
  await page.route(isLater, () => undefined);
  return weigh(page, address, seen);
}
