// Takes the README's pictures from the running application. By hand, when its look has changed:
//   npm run build && CHROMIUM=… npx node tools/readme-pictures.ts
import { mkdir } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import { chromium, type Page } from '@playwright/test';
import sharp from 'sharp';
import { createServer } from '../backend/server/server.ts';

/**
 * Serves the built application from the project's own backend and saves one WebP picture per
 * entry, named after its key. Each entry's email is exchanged for a link, which is opened before
 * the entry's path and its optional steps. Entries run one after another; a failure ends the run,
 * yet browser and server are still closed.
 */
const folder = fileURLToPath(new URL('../docs/pictures/', import.meta.url));
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

/** Whose screen it is, where it is opened, and what is done there. */
const pictures: Record<string, [string, string, ((page: Page) => Promise<unknown>)?]> = {
  theory: ['code@ecole.test', 'code'],
  question: [
    'code@ecole.test',
    'series/entrainements/5/0/0',
    async (page) => {
      await page.locator('.answer').first().click();
      await button(page, 'Valider').click();
    },
  ],
  driving: ['conduite@ecole.test', 'conduite'],
  meeting: [
    'conduite@ecole.test',
    'reserver-lecon',
    async (page) => {
      await page.getByRole('combobox', { name: 'Adresse' }).fill('14 rue de Sèze, Lyon');
      await page.keyboard.press('Enter');
      await button(page, /^Gare de la Part-Dieu.* km/).press('Enter');
    },
  ],
  badges: ['assidu@ecole.test', 'reussites'],
};

const server = createServer({ site: 'dist/quorna/browser', quiet: true, control: true });
// Port 0 lets the system pick a free port, so the real one is read from the socket once it
// listens.
await server.listen({ port: 0, host: '127.0.0.1' });
const address = `http://localhost:${(server.server.address() as { port: number }).port}`;
const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
/**
 * No scale factor is set, so each picture measures 375 by 812 pixels. The fixed time zone keeps
 * the browser's local times independent of the machine.
 */
const settings = { viewport: { width: 375, height: 812 }, timezoneId: 'Europe/Paris' };
await mkdir(folder, { recursive: true });
try {
  for (const [name, [email, path, way]] of Object.entries(pictures)) {
    // Each newPage call brings its own browser context, so one account's cookies and storage don't
    // reach the next picture.
    const page = await browser.newPage(settings);
    const asked = await fetch(`${address}/control/link?email=${email}`);
    const { link } = (await asked.json()) as { link: string };
    // A relative link is resolved against the address; an absolute one stays as it is.
    await page.goto(new URL(link, address).href);
    await page.waitForLoadState('networkidle');
    await page.goto(`${address}/${path}`);
    await page.waitForLoadState('networkidle');
    await way?.(page);
    // Whatever moves has come to rest.
    await page.waitForTimeout(2000);
    await sharp(await page.screenshot())
      .webp({ quality: 80 })
      .toFile(`${folder}${name}.webp`);
    await page.close();
  }
} finally {
  await browser.close();
  await server.close();
}
