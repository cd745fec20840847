import { createServer } from '../../backend/server.ts';
import { chromium, type Browser, type Page } from '@playwright/test';
import { BareBrowser } from './bare-browser.ts';
import { measureTraining } from './training.ts';

interface Load {
  /** Scripts and styles on the wire, in kB. */
  weight: number;
  files: number;
}

const SLOWER = 4;
const RUNS = 9;
const FIRST_PAGE = '.ion-page h1, .ion-page h2';

async function serve(site: string): Promise<{ address: string; stop: () => Promise<void> }> {
  const server = createServer({ site, quiet: true, control: true });
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  return { address: address.replace('127.0.0.1', 'localhost'), stop: () => server.close() };
}

/** A new visitor's page, on a slow processor, that weighs what arrives. */
async function visit(browser: Browser): Promise<{ page: Page; load: () => Load }> {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } });
  const page = await context.newPage();
  const wire = await context.newCDPSession(page);
  await wire.send('Network.enable');
  await wire.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const code = new Set<string>();
  let bytes = 0;
  wire.on('Network.responseReceived', ({ requestId, type }) => {
    if (type === 'Script' || type === 'Stylesheet') code.add(requestId);
  });
  wire.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (code.has(requestId)) bytes += encodedDataLength;
  });
  return { page, load: () => ({ weight: Math.round(bytes / 1000), files: code.size }) };
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!;

/** What a new visitor's page has loaded when something is drawn. */
async function weigh(browser: Browser, address: string, seen: string): Promise<Load> {
  const { page, load } = await visit(browser);
  await page.goto(address, { waitUntil: 'commit' });
  await page.locator(seen).first().waitFor();
  const loaded = load();
  await page.context().close();
  return loaded;
}

/** How much later the first page is drawn than that of the empty shell, run beside run. */
async function lateness(ours: string, shell: string): Promise<number> {
  const browser = await new BareBrowser().open();
  const times: { ours: number; shell: number }[] = [];
  for (let run = 0; run < RUNS; run++) {
    times.push({
      shell: await browser.timeUntil(shell, '.first', SLOWER),
      ours: await browser.timeUntil(ours, FIRST_PAGE, SLOWER),
    });
  }
  browser.close();
  return median(times.map((run) => run.ours)) - median(times.map((run) => run.shell));
}

function line(what: string, value: string, budget: string): void {
  console.log(`${what.padEnd(58)}${value.padStart(12)}   ${budget}`);
}

const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
const [ours, shell] = await Promise.all([
  serve('dist/quorna/browser'),
  serve('dist/empty-shell/browser'),
]);
try {
  const empty = await weigh(browser, shell.address, '.first');
  const splash = await weigh(browser, ours.address, 'splash-page');
  line(
    'Scripts and styles before the splash page',
    `${splash.weight} kB`,
    `170 (empty shell: ${empty.weight})`,
  );
  const first = await weigh(browser, `${ours.address}/login`, FIRST_PAGE);
  line('Scripts and styles up to the first page', `${first.weight} kB`, '270');
  line('Files up to the first page', String(first.files), '20');
  const late = Math.round(await lateness(`${ours.address}/login`, shell.address));
  line(`First page later than the empty shell, processor ${SLOWER} × slowed`, `${late} ms`, '400');

  const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
  const training = await measureTraining(page, ours.address, SLOWER);
  const next = 'From "Continuer" to the next question';
  line(next, `${Math.round(training.next)} ms`, '50');
  line(`${next}, processor ${SLOWER} × slowed`, `${Math.round(training.nextSlowed)} ms`, '100');
  line('From a tap to the results of 40 questions', `${Math.round(training.results)} ms`, '100');
  line('More memory after 200 questions than after 20', `${Math.round(training.growth)} %`, '10');
} finally {
  await browser.close();
  await Promise.all([ours.stop(), shell.stop()]);
}
