/*
 * Times, on pages whose processor is slowed, how long a student waits after a tap and how smoothly
 * things follow a drag. The yardstick is read just before each timed tap, so its list can be set
 * against the times. The homes are measured first on several fresh starts, then in rounds on the
 * last of those pages, which stays open for the two drags. The funnel has a page of its own and
 * goes back and forth over one step.
 */
import type { Browser, Page } from '@playwright/test';
import { DRIVING_HOME, newPage, slowDown, studentPage, THEORY_HOME } from './visits.ts';
import { timeTap, type Yardstick } from './yardstick.ts';

const STARTS = 5;
const ROUNDS = 8;
/** The student reads, in milliseconds; after a start the code of the tabs comes meanwhile. */
const READING = { page: 800, firstPage: 7000 };

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).first();

/** Milliseconds from frame to frame, on average, while something is dragged upwards from a point. */
async function timeDrag(page: Page, x: number, y: number): Promise<number> {
  await page.waitForTimeout(READING.page);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // A handle keeps the counter in the page: the later evaluate reaches the same object that the
  // ticks are changing, where a plain return value would be a copy.
  const count = await page.evaluateHandle(() => {
    const count = { frames: 0, since: performance.now(), goesOn: true };
    // The count is at least 1 here, so only `goesOn` can end the chain of frames.
    const tick = () => ++count.frames && count.goesOn && requestAnimationFrame(tick);
    requestAnimationFrame(tick);
    return count;
  });
  // 240 px in 80 steps, so 3 px a move.
  await page.mouse.move(x, y - 240, { steps: 80 });
  // Read before the button is released, so that what follows the drag is not counted: 60 frames in
  // 1000 ms give 16.7.
  const time = await count.evaluate((count) => {
    count.goesOn = false;
    return (performance.now() - count.since) / count.frames;
  });
  await page.mouse.up();
  return time;
}

async function search(page: Page): Promise<void> {
  await page.getByRole('combobox', { name: 'Adresse' }).fill('14 rue de Sèze, Lyon');
  await page.keyboard.press('Enter');
}

/**
 * Each call of `go` adds three readings to `works` and one time to each of the other lists.
 */
class Rounds {
  readonly works: number[] = [];
  readonly theory: number[] = [];
  readonly driving: number[] = [];
  readonly map: number[] = [];

  /** To the theory home, to the driving home and to the map of a booking. */
  async go(page: Page, work: Yardstick): Promise<void> {
    const tab = (name: string) => page.getByLabel('Onglets').getByRole('link', { name });
    // The order matters: the booking button is looked for once the driving home is there, and the
    // map comes last. Locators search only when used, so all three can be made beforehand.
    for (const [times, tapped, seen] of [
      [this.theory, tab('Code'), THEORY_HOME],
      [this.driving, tab('Conduite'), DRIVING_HOME],
      [this.map, button(page, /^Réserver une leçon/), 'qrn-map img[src*="/tiles/"]'],
    ] as const) {
      await page.waitForTimeout(READING.page);
      this.works.push(await work());
      times.push(await timeTap(tapped, seen));
    }
    await page.waitForTimeout(READING.page);
  }
}

export async function measureHomes(browser: Browser, address: string, work: Yardstick) {
  const start = async () => {
    const page = await studentPage(browser, address);
    await page.goto(`${address}/dashboard`);
    await page.waitForTimeout(READING.firstPage);
    return page;
  };
  // Opened side by side, so that the long first reading is waited for once and not five times.
  const pages = await Promise.all(Array.from({ length: STARTS }, start));
  const [first, again] = [new Rounds(), new Rounds()];
  for (const page of pages) {
    await slowDown(page);
    await first.go(page, work);
    // The last page stays open for the rounds and drags below.
    if (page !== pages.at(-1)) await page.close();
  }
  const page = pages.at(-1)!;
  // With slow servers: what shows comes from the device.
  const rules = `${address}/control/rules`;
  await page.request.post(rules, { data: { path: '/api', delay: 150 } });
  for (let round = 0; round < ROUNDS; round++) {
    // Each pass ended on the map, so this leaves it and the next tap on the booking button has to
    // open it anew.
    await page.goBack();
    await again.go(page, work);
  }
  // The rule is kept by the server, not the page, and would slow whatever is measured next.
  await page.request.delete(rules);

  await search(page);
  await page.getByRole('button', { name: /^Gare de la Part-Dieu.* km/ }).waitFor();
  const panning = await timeDrag(page, 30, 330);
  await page.waitForTimeout(READING.page);
  // The drag starts from the middle of the handle: at x 160 and 40 wide, that is 180.
  const grabber = (await page.getByRole('button', { name: /le volet$/ }).boundingBox())!;
  const panel = await timeDrag(page, grabber.x + grabber.width / 2, grabber.y + grabber.height / 2);
  await page.close();
  return { first, again, panning, panel };
}

export async function measureFunnel(browser: Browser, address: string, work: Yardstick) {
  const page = await newPage(browser);
  await page.goto(`${address}/tunnelpaiementv2/bvm/hour/20`);
  await search(page);
  await button(page, 'Continuer').click();
  // Who comes back to a question goes on with "Continuer".
  await button(page, 'Oui').click();
  await slowDown(page);
  const works: number[] = [];
  const steps: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    await page.waitForTimeout(READING.page);
    // Back to the question before, so that every round times the same "Continuer", until the
    // heading's text changes.
    await page.goBack();
    await page.waitForTimeout(READING.page);
    works.push(await work());
    steps.push(await timeTap(button(page, 'Continuer'), 'h1'));
  }
  await page.close();
  return { works, steps };
}
