import type { Page } from '@playwright/test';

/** The start's two files have names of their own, and so are not counted. */
const FILE = /chunk-[\w-]+\.js/;
const IMPORTED = /(?<=(?:from|import)\s*["'`]\.\/)chunk-[\w-]+\.js/g;

/** The path of each page, by the file that its route asks for. */
async function pagesOf(page: Page, address: string): Promise<Map<string, string>> {
  await page.goto(address);
  const loaders = await page.evaluate(() => {
    const { routes } = globalThis as { routes?: { path: string; loadComponent?: () => void }[] };
    return routes!.flatMap(({ path, loadComponent }) =>
      loadComponent ? { path, code: String(loadComponent) } : [],
    );
  });
  await page.close();
  return new Map(loaders.toReversed().map(({ path, code }) => [FILE.exec(code)![0], path]));
}

/**
 * The heaviest page, in kB on the wire beyond what every start fetches: by the files that no other
 * page needs, and by all that it needs. What it fetches later by itself, such as the map, is apart.
 */
export async function heaviestPages(page: Page, address: string) {
  const weights = new Map<string, number>();
  const pages: { path: string; files: Set<string> }[] = [];
  for (const [entry, path] of await pagesOf(page, address)) {
    const files = new Set([entry]);
    for (const file of files) {
      const answer = await fetch(`${address}/${file}`, { headers: { 'accept-encoding': 'br' } });
      weights.set(file, Number(answer.headers.get('content-length')) / 1000);
      for (const [one] of (await answer.text()).matchAll(IMPORTED)) files.add(one);
    }
    pages.push({ path, files });
  }
  const heaviest = (counts: (file: string) => boolean) =>
    pages
      .map(({ path, files }) => ({
        path,
        weight: [...files].filter(counts).reduce((sum, file) => sum + weights.get(file)!, 0),
      }))
      .reduce((most, one) => (one.weight > most.weight ? one : most));
  return {
    own: heaviest((file) => pages.filter(({ files }) => files.has(file)).length === 1),
    all: heaviest(() => true),
  };
}
