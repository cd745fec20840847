// npm test: everything that must hold before a change lands. `npm test -- unit` runs a part of it.
import { findChromium, hasWebKit, install, run } from './set-up.mjs';

install();
const chromium = findChromium();
if (!chromium) {
  console.error('No Chromium found: install it, or name it in the variable CHROMIUM.');
  process.exit(1);
}

const node = ['--disable-warning=ExperimentalWarning'];
const checks = {
  format: ['prettier', ['--check', '--log-level', 'warn', '.']],
  lint: ['eslint', ['.', '--max-warnings', '0']],
  types: ['tsc', ['-b', 'backend', 'e2e', 'tools']],
  bank: ['node', [...node, 'tools/bank/check.ts']],
  backend: ['node', [...node, '--test', 'backend/**/*.spec.ts']],
  unit: ['ng', ['test', '--watch=false']],
  build: ['node', ['tools/build.mjs']],
  widgets: ['ng', ['build', 'widgets']],
};
const playwright = (config, ...more) => ['playwright', ['test', '--config', config, ...more]];
/** They come after the others, and go through what those built from the present code. */
const later = {
  journeys: playwright('e2e/playwright.config.ts'),
  webkit: playwright('e2e/phones/playwright.config.ts', '--project', 'webkit'),
  phones: playwright('e2e/phones/playwright.config.ts', '--project', 'phones'),
};

const asked = process.argv.slice(2);
const names = Object.keys({ ...checks, ...later });
const unknown = asked.filter((name) => !names.includes(name));
if (unknown.length) {
  console.error(`Unknown: ${unknown.join(', ')}. There are ${names.join(', ')}.`);
  process.exit(1);
}
if (asked.includes('journeys')) asked.push('build', 'widgets');
if (asked.includes('webkit')) asked.push('build');
const wanted = (name) => asked.length === 0 || asked.includes(name);
const total = { passed: 0, failed: 0 };
const failedChecks = [];

async function check(name, [command, args]) {
  const began = Date.now();
  const { code, output } = await run(command, args);
  const seconds = ((Date.now() - began) / 1000).toFixed(0);
  const plain = output.replace(/\x1b\[[\d;]*m/g, '');
  const [passed, failed] = countsIn(plain);
  total.passed += passed || (code === 0 ? 1 : 0);
  total.failed += failed || (code === 0 ? 0 : 1);
  console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`);
  if (code !== 0) failedChecks.push(name);
  const flaky = /^ +\d+ flaky(\n {4}.*)+/m.exec(plain)?.[0];
  if (code !== 0 || flaky) console.log(code === 0 ? flaky : output);
}

/** How many tests a runner says that it ran; what needed one more try has passed. */
function countsIn(plain) {
  const sum = (...patterns) =>
    patterns.reduce((n, pattern) => n + Number(pattern.exec(plain)?.[1] ?? 0), 0);
  return [
    sum(
      /^ *Tests .*?(\d+) passed/m,
      /^# pass (\d+)/m,
      /^ℹ pass (\d+)/m,
      /^ +(\d+) passed \(/m,
      /^ +(\d+) flaky$/m,
    ),
    sum(/^ *Tests .*?(\d+) failed/m, /^# fail (\d+)/m, /^ℹ fail (\d+)/m, /^ +(\d+) failed$/m),
  ];
}

process.env.CHROMIUM = chromium;
// As quick as many. In a fresh clone what one file of tests leaves to the next shows each time.
process.env.VITEST_MAX_WORKERS = '1';
if (wanted('webkit') && !hasWebKit()) {
  console.log('– webkit passed over: it needs the packages that tools/set-up.mjs names');
  delete later.webkit;
}

/** Side by side. */
async function checkAll(some) {
  const chosen = Object.entries(some).filter(([name]) => wanted(name));
  await Promise.all(chosen.map(([name, what]) => check(name, what)));
}
const { journeys, ...onPhones } = later;
await checkAll(checks);
if (failedChecks.includes('build') || failedChecks.includes('widgets')) {
  console.log('– no journeys: there is nothing built to go through');
} else {
  await checkAll({ journeys });
  await checkAll(onPhones);
}

const where = failedChecks.length ? ` (${failedChecks.join(', ')})` : '';
console.log(`${total.passed} passed, ${total.failed} failed${where}`);
process.exit(failedChecks.length ? 1 : 0);
