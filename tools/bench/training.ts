import type { CDPSession, Page } from '@playwright/test';

/** Whoever has bought the training is not interrupted by offers. */
const STUDENT = 'conduite@ecole.test';

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!;

/**
 * Answers the question on screen and goes on, all within the page: a driver from outside would keep
 * every element that it touches in memory. Gives the time from "Continuer" to the next question.
 */
function playOn(page: Page, reading: number): Promise<number> {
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
    button('Valider')!.click();
    const goOn = await seen(() => button('Continuer'));
    await new Promise((resolve) => setTimeout(resolve, reading));
    const start = performance.now();
    goOn.click();
    const isNext = () =>
      title() !== before && title().includes('Question') && document.querySelector('.answer');
    const next = await seen(() => isNext() || button('Série suivante'));
    await frame();
    const time = performance.now() - start;
    if (next.tagName === 'BUTTON') {
      (next as HTMLElement).click();
      await seen(isNext);
    }
    return time;
  }, reading);
}

async function play(page: Page, count: number, reading: number): Promise<number> {
  const times: number[] = [];
  for (let i = 0; i < count; i++) times.push(await playOn(page, reading));
  return median(times);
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

export interface Training {
  /** Milliseconds from "Continuer" to the next question, its data being there. */
  next: number;
  nextSlowed: number;
  /** Milliseconds from a tap to the results with their first corrections. */
  results: number;
  /** Percent more after 200 questions than after 20. */
  growth: number;
}

export async function measureTraining(
  page: Page,
  address: string,
  slower: number,
): Promise<Training> {
  const wire = await page.context().newCDPSession(page);
  await wire.send('Performance.enable');
  const asked = await fetch(`${address}/control/link?email=${STUDENT}`);
  const { link } = (await asked.json()) as { link: string };
  await page.goto(new URL(link, address).href);
  await page.locator('.ion-page h1, .ion-page h2').first().waitFor();
  await page.goto(`${address}/series/entrainements/5/buffer`);
  await page.getByRole('button', { name: 'Lancer la série' }).click();

  // Ten questions, and the way over the results: all code has run by then.
  const next = await play(page, 10, 600);
  await wire.send('Emulation.setCPUThrottlingRate', { rate: slower });
  const nextSlowed = await play(page, 10, 1500);
  await wire.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const before = await memory(wire);
  await play(page, 180, 0);
  const growth = 100 * ((await memory(wire)) / before - 1);

  await page.goto(`${address}/series/entrainements/2/buffer`);
  await page.getByRole('button', { name: 'Dernier résultat' }).waitFor();
  await page.waitForTimeout(1000);
  return { next, nextSlowed, results: await openResults(page), growth };
}
