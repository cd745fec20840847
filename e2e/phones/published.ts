// The production build on a host of its own; the stand-in plays the school's servers on other origins.
import { cpSync, globSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { open, test } from '../school';

export const API = 'https://api.quorna.example';
const SERVERS = {
  [API]: '',
  'https://www.quorna.example': 'ecole.',
  'https://ancien.quorna.example': 'ancien.',
};
const FOLDER = 'dist/results/published';

/** The page's own origin is that host. */
export const publishedTest = test.extend({
  baseURL: async ({ school }, use) => {
    cpSync('dist/phone/browser', FOLDER, { recursive: true });
    for (const file of globSync('*.js', { cwd: FOLDER }).map((name) => join(FOLDER, name))) {
      let code = readFileSync(file, 'utf8');
      for (const [server, site] of Object.entries(SERVERS)) {
        code = code.replaceAll(server, school.address.replace('localhost', `${site}localhost`));
      }
      writeFileSync(file, code);
    }
    const host = await open(resolve(FOLDER));
    await school.reset();
    await use(host.address);
    host.stop();
  },
});
