// npm run bench: what the application weighs and how quick it is, beside an empty shell of its stack.
// `-- weights start questions taps years memory` measures some of it. Times are taken on a processor
// slowed four times, and judged by how many times (×) those of the shell they are: a budget holds on
// any machine that has little else to do.
import { findChromium, install, run } from './set-up.mjs';

install();
process.env.CHROMIUM = findChromium() ?? '';
if (!process.env.CHROMIUM) {
  console.error('No Chromium found: install it, or name it in the variable CHROMIUM.');
  process.exit(1);
}
console.log('Building…');
const builds = await Promise.all([
  run('node', ['tools/build.mjs']),
  run('ng', ['build', 'empty-shell']),
]);
const failed = builds.find(({ code }) => code !== 0);
if (failed) {
  console.error(failed.output);
  process.exit(failed.code);
}
const { code } = await run(
  'node',
  ['--disable-warning=ExperimentalWarning', 'tools/bench/measure.ts', ...process.argv.slice(2)],
  {
    stdio: 'inherit',
  },
);
process.exit(code);
