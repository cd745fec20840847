// npm run bench: what the application weighs and how quick it is, beside an empty shell of its stack.
// `-- weights start questions taps memory` measures some of it. Times need a quiet machine.
import { findChromium, install, run } from './set-up.mjs';

install();
process.env.CHROMIUM = findChromium() ?? '';
if (!process.env.CHROMIUM) {
  console.error('No Chromium found: install it, or name it in the variable CHROMIUM.');
  process.exit(1);
}
console.log('Building…');
for (const [command, ...args] of [
  ['node', 'tools/build.mjs'],
  ['ng', 'build', 'empty-shell'],
]) {
  const { code, output } = await run(command, args);
  if (code !== 0) {
    console.error(output);
    process.exit(code);
  }
}
const { code } = await run(
  'node',
  ['--disable-warning=ExperimentalWarning', 'tools/bench/measure.ts', ...process.argv.slice(2)],
  {
    stdio: 'inherit',
  },
);
process.exit(code);
