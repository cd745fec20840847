import type { Browser, CDPSession, Page } from '@playwright/test';
import { slowDown, studentPage } from './visits.ts';
import type { Yardstick } from './yardstick.ts';

/**
 * Answers the question on screen and goes on, all within the page: a driver from outside would keep
 * every element that it touches in memory. Gives the times from "Valider" to the correction, and from
 * "Continuer" to the next question.
 */
export function playOn(page: Page, reading: number): Promise<{ verdict: number; next: number }> {
  return page.evaluate(async (reading) => {
    const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const title = () => document.querySelector('h1')?.textContent ?? '';
    const button = (name: string) =>
      [...document.querySelectorAll('button')].find((one) => one.textContent.trim() === name);
    const seen = async <T>(find: () => T | null | undefined | false): Promise<T> => {
      for (let frames = 0; frames < 1200; frames++) {
        const found = find();
        if (found) return found;
        // Cheers and badges come over the page now and then.
        const besides = document.querySelector('[role="dialog"]');
        if (besides && !button('Série suivante')) besides.querySelector('button')?.click();
        await frame();
      }
      throw new Error(`Stuck at "${title()}" for ${String(find)}`);
    };

    const before = title();
    (await seen(() => document.querySelector<HTMLElement>('.answer'))).click();
    const given = performance.now();
    button('Valider')!.click();
    const goOn = await seen(() => button('Continuer'));
    await frame();
    const verdict = performance.now() - given;
    await new Promise((resolve) => setTimeout(resolve, reading));
    const start = performance.now();
    goOn.click();
    const isNext = () =>
      title() !== before && title().includes('Question') && document.querySelector('.answer');
    const found = await seen(() => isNext() || button('Série suivante'));
    await frame();
    const next = performance.now() - start;
    if (found.tagName === 'BUTTON') {
      (found as HTMLElement).click();
      await seen(isNext);
    }
    return { verdict, next };
  }, reading);
}

async function play(page: Page, count: number, reading: number): Promise<void> {
  for (let i = 0; i < count; i++) await playOn(page, reading);
}

/** From the tap on a launch page to the first eight corrections. */
function openResults(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const way = [...document.querySelectorAll('button')].find((one) =>
      one.textContent.includes('Dernier résultat'),
    );
    const start = performance.now();
    way!.click();
    while (document.querySelectorAll('question-review').length < 8) await frame();
    await frame();
    return performance.now() - start;
  });
}

async function memory(wire: CDPSession): Promise<number> {
  // Compiled code that is no longer used goes after a few rounds.
  for (let round = 0; round < 8; round++) await wire.send('HeapProfiler.collectGarbage');
  const { metrics } = await wire.send('Performance.getMetrics');
  return metrics.find(({ name }) => name === 'JSHeapUsedSize')!.value;
}

/** Ten questions come first, and the way to the next series: all code has run by then. */
async function begin(browser: Browser, address: string): Promise<{ page: Page; wire: CDPSession }> {
  const page = await studentPage(browser, address);
  const wire = await page.context().newCDPSession(page);
  await launchSerie(page, address);
  return { page, wire };
}

/** One that nobody of the sample students has played. */
export async function launchSerie(page: Page, address: string): Promise<void> {
  await page.goto(`${address}/series/entrainements/5/buffer`);
  await page.getByRole('button', { name: 'Lancer la série' }).click();
  await page.locator('.answer').first().waitFor();
}

export async function measureTraining(browser: Browser, address: string, work: Yardstick) {
  const { page } = await begin(browser, address);
  await play(page, 10, 400);
  await slowDown(page);
  const works: number[] = [];
  const next: number[] = [];
  for (let i = 0; i < 10; i++) {
    works.push(await work());
    next.push((await playOn(page, 1200)).next);
  }
  await slowDown(page, 1);
  await play(page, 30, 0);

  const results: number[] = [];
  // Each time after a new start: its code has never run.
  for (let round = 0; round < 5; round++) {
    await page.goto(`${address}/series/entrainements/1/buffer`);
    await page.getByRole('button', { name: 'Dernier résultat' }).waitFor();
    await page.waitForTimeout(1000);
    await slowDown(page);
    works.push(await work());
    results.push(await openResults(page));
    await slowDown(page, 1);
  }
  await page.close();
  return { works, next, results };
}

/** Percent more after 200 questions than after 20. */
export async function measureMemory(browser: Browser, address: string): Promise<number> {
  const { page, wire } = await begin(browser, address);
  await wire.send('Performance.enable');
  // Slowly enough for what a start fetches later to be there.
  await play(page, 20, 400);
  const before = await memory(wire);
  await play(page, 180, 50);
  return 100 * ((await memory(wire)) / before - 1);
}
