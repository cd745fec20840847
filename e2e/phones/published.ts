// The production build on a host of its own; the stand-in plays the school's servers on other origins.
import { cpSync, globSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { environment } from '../../src/environments/environment';
import { open, test } from '../kit/school';

const { apiBase } = environment.token_auth_config;
/** What the stand-in plays, and where. */
const SERVERS = [
  [apiBase, 'localhost', '/api'],
  [environment.cmsBase, 'ecole.localhost', ''],
  [environment.legacyBase, 'ancien.localhost', ''],
] as const;
const FOLDER = 'dist/results/published';

/** The page's own origin is that host. */
export const publishedTest = test.extend({
  baseURL: async ({ school }, use) => {
    cpSync('dist/phone/browser', FOLDER, { recursive: true });
    for (const file of globSync('*.js', { cwd: FOLDER }).map((name) => join(FOLDER, name))) {
      let code = readFileSync(file, 'utf8');
      for (const [address, host, path] of SERVERS) {
        code = code.replaceAll(address, school.address.replace('localhost', host) + path);
      }
      writeFileSync(file, code);
    }
    const host = await open(resolve(FOLDER));
    await school.reset();
    await use(host.address);
    host.stop();
  },
});
