import type { Browser, Locator, Page } from '@playwright/test';
import { DRIVING_HOME, median, newPage, slowDown, studentPage, THEORY_HOME } from './visits.ts';

const ROUNDS = 7;
/** The student reads, in milliseconds; after a start the code of the tabs comes meanwhile. */
const READING = { page: 1200, firstPage: 7000 };

/** Milliseconds from a tap until an element is drawn that was not there, or said something else. */
async function timeTap(tapped: Locator, seen: string): Promise<number> {
  await tapped.page().waitForTimeout(READING.page);
  return tapped.evaluate(async (element: HTMLElement, seen) => {
    const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const text = () => document.querySelector(seen)?.textContent;
    const [before, start] = [text(), performance.now()];
    element.click();
    while ([before, undefined].includes(text())) {
      if (performance.now() - start > 20_000) throw new Error(`${seen} never came`);
      await frame();
    }
    await frame();
    return performance.now() - start;
  }, seen);
}

/** The same again and again, with Back between. */
async function timeStep(tapped: Locator, seen: string): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    times.push(await timeTap(tapped, seen));
    if (round === ROUNDS - 1) break;
    await tapped.page().waitForTimeout(READING.page / 2);
    await tapped.page().goBack();
  }
  return median(times);
}

/** Milliseconds from frame to frame, on average, while something is dragged upwards from a point. */
async function timeDrag(page: Page, x: number, y: number): Promise<number> {
  await page.waitForTimeout(READING.page);
  await page.mouse.move(x, y);
  await page.mouse.down();
  const count = await page.evaluateHandle(() => {
    const count = { frames: 0, since: performance.now(), goesOn: true };
    const tick = () => ++count.frames && count.goesOn && requestAnimationFrame(tick);
    requestAnimationFrame(tick);
    return count;
  });
  await page.mouse.move(x, y - 240, { steps: 80 });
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

/** With servers that take a second: what shows comes from the device. */
export async function measureTabs(browser: Browser, address: string, slower: number) {
  const page = await studentPage(browser, address);
  const tab = (name: string) => page.getByLabel('Onglets').getByRole('link', { name });
  await page.waitForTimeout(READING.firstPage);
  await timeTap(tab('Code'), THEORY_HOME);
  await timeTap(tab('Conduite'), DRIVING_HOME);
  const rules = `${address}/control/rules`;
  await page.request.post(rules, { data: { path: '/api', delay: 1000 } });
  await slowDown(page, slower);
  const times = { theory: [] as number[], driving: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    times.theory.push(await timeTap(tab('Code'), THEORY_HOME));
    times.driving.push(await timeTap(tab('Conduite'), DRIVING_HOME));
  }
  await page.request.delete(rules);
  await page.close();
  return { theory: median(times.theory), driving: median(times.driving) };
}

export async function measureFunnel(browser: Browser, address: string, slower: number) {
  const page = await newPage(browser);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.goto(`${address}/tunnelpaiementv2/bvm/hour/20`);
  await search(page);
  await button('Continuer').click();
  // Who comes back to a question goes on with "Continuer".
  await timeTap(button('Oui'), 'h1');
  await page.goBack();
  await slowDown(page, slower);
  const step = await timeStep(button('Continuer'), 'h1');
  await page.close();
  return step;
}

export async function measureMap(browser: Browser, address: string, slower: number) {
  const page = await studentPage(browser, address);
  await slowDown(page, slower);
  const card = page.getByRole('button', { name: /^Réserver une leçon/ }).first();
  const tiles = await timeStep(card, 'qrn-map img[src*="/tiles/"]');
  await search(page);
  await page.getByRole('button', { name: /^Gare de la Part-Dieu.* km/ }).waitFor();
  const panning = await timeDrag(page, 30, 330);
  await page.waitForTimeout(READING.page);
  const grabber = (await page.getByRole('button', { name: /le panneau$/ }).boundingBox())!;
  const panel = await timeDrag(page, grabber.x + grabber.width / 2, grabber.y + grabber.height / 2);
  await page.close();
  return { tiles, panning, panel };
}
