// What every command needs first. Plain JavaScript for whatever Node is installed; the rest runs on
// the Node that the project brings itself.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const bin = join(root, 'node_modules', '.bin');
const env = () => ({
  ...process.env,
  PATH: `${bin}${delimiter}${process.env.PATH}`,
  NG_CLI_ANALYTICS: 'false',
});

/** Installs the packages when they are missing or others than the lock file says. */
export function install() {
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  const stamp = join(root, 'node_modules', '.installed');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing packages…');
  const options = {
    cwd: root,
    stdio: ['ignore', 'ignore', 'inherit'],
    shell: process.platform === 'win32',
  };
  const { status } = spawnSync(
    'npm',
    ['ci', '--no-audit', '--no-fund', '--loglevel=error'],
    options,
  );
  if (status !== 0) {
    console.error('The packages could not be installed: see above.');
    process.exit(1);
  }
  writeFileSync(stamp, lock);
}

/** Starts a program of the project. */
export function start(command, args, options = {}) {
  return spawn(command, args, { cwd: root, env: env(), stdio: 'inherit', ...options });
}

/** Runs one to its end: its exit code and what it printed. */
export function run(command, args, options = {}) {
  return new Promise((resolve) => {
    const child = start(command, args, { stdio: ['ignore', 'pipe', 'pipe'], ...options });
    let output = '';
    child.stdout?.on('data', (text) => (output += text));
    child.stderr?.on('data', (text) => (output += text));
    child.on('error', (error) => resolve({ code: 1, output: String(error) }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

/** The browser for checks: `CHROMIUM`, or one on the PATH, or Debian's, installed where that is allowed. */
export function findChromium() {
  const names = [
    process.env.CHROMIUM,
    'chromium-headless-shell',
    'chromium',
    'chromium-browser',
    'google-chrome',
    'chrome',
  ];
  const find = () => names.filter(Boolean).map(onPath).find(Boolean);
  if (!find()) installFromDebian('Chromium', ['chromium-headless-shell']);
  return find() ?? null;
}

/** Whether journeys can run in the iPhones' engine; installed from Debian where that is allowed. */
export function hasWebKit() {
  const window = ['-c', "import gi; gi.require_version('WebKit2', '4.1')"];
  const isThere = () =>
    ['WebKitWebDriver', 'xvfb-run', 'xauth'].every(onPath) &&
    spawnSync('/usr/bin/python3', window).status === 0;
  if (isThere()) return true;
  installFromDebian('WebKit', [
    ...['webkit2gtk-driver', 'gir1.2-webkit2-4.1', 'python3-gi', 'xvfb', 'xauth'],
    ...['gstreamer1.0-plugins-good', 'gstreamer1.0-libav'],
  ]);
  return isThere();
}

function onPath(name) {
  return spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim();
}

function installFromDebian(what, packages) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log(`Installing ${what}…`);
  const quietly = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
  spawnSync('apt-get', ['update'], quietly);
  spawnSync('apt-get', ['install', '-y', '--no-install-recommends', ...packages], quietly);
}
