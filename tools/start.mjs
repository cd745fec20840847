// npm start: builds the application and serves it with a stand-in for the school's servers.
// npm run dev: the same, and the page follows every change.
import { existsSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { install, root, run, start } from './set-up.mjs';

const given = process.argv.slice(2);
const live = given.includes('--live');
install();

let builder;
if (live) {
  // The server waits for the first build: a change during it would be missed.
  const page = join(root, 'dist/quorna/browser/index.html');
  rmSync(page, { force: true });
  builder = start('ng', ['build', 'quorna', '--configuration', 'live', '--watch']);
  while (!existsSync(page)) await setTimeout(500);
} else {
  console.log('Building…');
  const { code, output } = await run('node', ['tools/build.mjs']);
  if (code !== 0) {
    console.error(output);
    process.exit(code);
  }
}
const server = start('node', [
  '--disable-warning=ExperimentalWarning',
  'backend/start.ts',
  '--links',
  ...given,
]);
server.on('close', (code) => {
  builder?.kill();
  process.exit(code ?? 0);
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
