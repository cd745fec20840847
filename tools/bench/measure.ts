/*
 * Serves the application and the empty shell side by side, measures the parts asked for and prints
 * each figure beside its budget. Each part gathers its figures with helpers and hands them to
 * line, directly or, for times set against a fixed piece of work, through compare. A figure over
 * its budget only sets the exit code, so the remaining parts still run. The servers and the main
 * browser are shared by the parts and closed at the end, whatever happened; the application is
 * reset before each part.
 */
import { chromium } from '@playwright/test';
import { createServer } from '../../backend/server/server.ts';
import { BareBrowser } from './bare-browser.ts';
import { heaviestPages } from './page-code.ts';
import { measureFunnel, measureHomes } from './taps.ts';
import { measureMemory, measureTraining } from './training.ts';
import { DESKTOP, DRIVING_HOME, newPage, SLOWER, studentPage, THEORY_HOME } from './visits.ts';
import { weigh, weighAlone } from './weights.ts';
import { measureYears } from './years.ts';
import { openYardstick } from './yardstick.ts';

/**
 * With 9 runs, compare takes the third quickest time of the page and the median of the work.
 */
const RUNS = 9;
const LOGIN = 'login-page :is(h1, h2)';
/** Most of what grows over many questions is code that the browser compiles: without it, leaks show. */
const NO_COMPILERS = '--js-flags=--no-opt --no-maglev --no-sparkplug';

/**
 * Port 0 gives each server a free port, so the two can run at once.
 */
async function serve(site: string): Promise<{ address: string; stop: () => Promise<void> }> {
  const server = createServer({ site, quiet: true, control: true });
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  return { address: address.replace('127.0.0.1', 'localhost'), stop: () => server.close() };
}

/** A figure above its budget fails the run. */
function line(what: string, figure: number, unit: string, budget: number, note = ''): void {
  // Rounded before it is compared, so what is printed is what is judged: 130.4 kB passes a budget
  // of 130, and 2.206 becomes 2.21 and fails one of 2.2.
  const value = unit === '×' ? Number(figure.toFixed(2)) : Math.round(figure);
  const isWithin = value <= budget;
  if (!isWithin) process.exitCode = 1;
  const verdict = `${isWithin ? 'at most' : 'OVER   '} ${budget} ${note}`.trim();
  console.log(`${what.padEnd(66)}${String(value).padStart(5)} ${unit.padEnd(3)} ${verdict}`);
}

const launch = (...args: string[]) =>
  chromium.launch({ executablePath: process.env['CHROMIUM'], args });
const browser = await launch();
const [ours, shell] = await Promise.all([
  serve('dist/quorna/browser'),
  serve('dist/empty-shell/browser'),
]);
const { address } = ours;

async function weights(): Promise<void> {
  // Functions, not pages: each row of the table below calls one and so gets a page of its own.
  const [guest, student] = [() => newPage(browser), () => studentPage(browser, address)];
  const atDesk = () => studentPage(browser, address, DESKTOP);
  const empty = await weighAlone(await guest(), shell.address, '.first');
  const splash = await weighAlone(await guest(), address, 'splash-page');
  const beside = `(empty shell: ${Math.round(empty.weight)})`;
  line('Scripts and styles before the splash page', splash.weight, 'kB', 130, beside);
  // A set over all the visits, so a file that is fetched twice on several pages counts once.
  const twice = new Set<string>();
  for (const [name, visitor, path, seen] of [
    ['the welcome', guest, '', 'splash-page :is(h1, h2)'],
    ['the login', guest, 'login', LOGIN],
    ['the theory home', student, 'code', THEORY_HOME],
    ['the driving home', student, '', DRIVING_HOME],
    ['the dashboard', student, 'dashboard', 'dashboard-page small-cards button'],
    ['the dashboard of a desktop', atDesk, 'dashboard', 'dashboard-page stats-text-comp'],
  ] as const) {
    const load = await weigh(await visitor(), `${address}/${path}`, seen);
    // The desktop is told apart by the function itself, so a further row with atDesk gets its
    // wider budgets too: 250 kB and 13 files.
    line(`Scripts and styles up to ${name}`, load.weight, 'kB', visitor === atDesk ? 250 : 236);
    line(`Files up to ${name}`, load.files, '', visitor === atDesk ? 13 : 11);
    for (const one of load.twice) twice.add(one.replace(address, ''));
  }
  const { own, all } = await heaviestPages(await guest(), address);
  line("A page's own code, the heaviest", own.weight, 'kB', 20, `(${own.path})`);
  line('The same with the code that it shares with others', all.weight, 'kB', 102, `(${all.path})`);
  // The budget is 0, so a single file fails the run; the note names the files.
  line('Fetched twice at a start', twice.size, '', 0, [...twice].join(' '));
}

/**
 * The value at a share of the sorted list: of 5, 1, 9 and 3, a quarter is index 1, so 3. The share
 * has to stay below 1 and the list must not be empty. The caller's list keeps its order.
 */
const part = (all: number[], share: number): number =>
  all.toSorted((a, b) => a - b)[Math.floor(all.length * share)]!;

/**
 * A time in proportion to the empty shell's, in the same minute: its budget holds on any machine, and
 * lies about a third above what a nearly quiet one gave.
 */
function compare(what: string, times: number[], works: number[], budget: number): void {
  // What else the machine does only adds time, and more to a page than to the work: the quick ones count.
  const [time, work] = [part(times, 1 / 4), part(works, 1 / 2)];
  // A page of 660 ms beside a work of 300 gives 2.2 ×. The milliseconds are only a note; the ratio
  // is judged.
  line(what, time / work, '×', budget, `(${Math.round(time)} ms beside ${Math.round(work)})`);
}

async function start(): Promise<void> {
  const bare = await new BareBrowser().open();
  const empty: number[] = [];
  const full: number[] = [];
  try {
    // Shell and application take turns, so a slow spell of the machine falls on both and not on
    // one side of the ratio.
    for (let run = 0; run < RUNS; run++) {
      empty.push(await bare.timeUntil(shell.address, '.first', SLOWER));
      full.push(await bare.timeUntil(`${address}/login`, LOGIN, SLOWER));
    }
  } finally {
    // Also after a failed timing, or the browser would go on running.
    bare.close();
  }
  compare("The first page, beside the empty shell's", full, empty, 2.2);
}

async function questions(): Promise<void> {
  const work = await openYardstick(browser, shell.address);
  const { works, next, results } = await measureTraining(browser, address, work);
  compare('From "Continuer" to the next question', next, works, 1);
  compare('From a tap to the results of 40 questions', results, works, 2.9);
}

async function taps(): Promise<void> {
  const work = await openYardstick(browser, shell.address);
  const { first, again, panning, panel } = await measureHomes(browser, address, work);
  // First visits and returns are each set beside the works measured with them, and have budgets of
  // their own: 5 × against 1.3 × for the theory home.
  compare('From its tab to the theory home, the first time', first.theory, first.works, 5);
  compare('From its tab to the driving home, the first time', first.driving, first.works, 3.4);
  compare("From a tap to the booking map's tiles, the first time", first.map, first.works, 7.5);
  compare('From its tab back to the theory home', again.theory, again.works, 1.3);
  compare('From its tab back to the driving home', again.driving, again.works, 1.5);
  compare("From a tap to the booking map's tiles again", again.map, again.works, 1.4);
  const { works, steps } = await measureFunnel(browser, address, work);
  compare('A step of a funnel', steps, works, 0.6);
  // The display sets the pace of frames, and a machine four times slower still keeps it.
  line('A frame while the map is panned', panning, 'ms', 20);
  line('A frame while its panel is dragged', panel, 'ms', 20);
}

async function years(): Promise<void> {
  // The application is compared with itself here, not with the shell: times after 10 series and
  // after 1,000. Both take the lower quarter, so 120 ms beside 100 gives 1.2 ×, within the budget
  // of 1.3.
  const all = await measureYears(browser, address, [10, 1000]);
  const [few, many] = all.map((times) => part(times, 1 / 4)) as [number, number];
  const beside = `(${Math.round(many)} ms beside ${Math.round(few)})`;
  line(
    '"Valider" on a phone after 1,000 series, beside one after 10',
    many / few,
    '×',
    1.3,
    beside,
  );
}

async function memory(): Promise<void> {
  // A browser of its own, because these flags can only be given at the launch. It is closed even
  // if the measuring fails.
  const plain = await launch(NO_COMPILERS);
  const growth = await measureMemory(plain, address).finally(() => plain.close());
  line('More memory after 200 questions than after 20', growth, '%', 10);
}

/**
 * The names are the words that the command line takes, and their order here is the order of the
 * run, whatever order they are asked in.
 */
const parts = { weights, start, questions, taps, years, memory };
const asked = process.argv.slice(2);
try {
  // Checked before anything is measured, so a slip in the last name does not cost a long run.
  // hasOwn also refuses inherited names such as "toString".
  const unknown = asked.find((name) => !Object.hasOwn(parts, name));
  if (unknown) throw new Error(`"${unknown}" is none of ${Object.keys(parts).join(', ')}`);
  for (const [name, measure] of Object.entries(parts)) {
    // Without arguments every part runs.
    if (asked.length && !asked.includes(name)) continue;
    // Each part starts from the same state, whichever parts ran before it.
    await fetch(`${address}/control/reset`, { method: 'POST' });
    await measure();
  }
} finally {
  // The browser goes first, so no page is still asking when the servers stop. An error from above
  // goes on after this and still fails the run.
  await browser.close();
  await Promise.all([ours.stop(), shell.stop()]);
}
