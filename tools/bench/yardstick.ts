import type { Browser, Locator } from '@playwright/test';
import { newPage, slowDown } from './visits.ts';

/** Milliseconds from a tap until an element is drawn that was not there, or said something else. */
export function timeTap(tapped: Locator, seen: string): Promise<number> {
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

/** Milliseconds of the same piece of work each time it is called. */
export type Yardstick = () => Promise<number>;

/**
 * What times are judged by: a fixed piece of work in the empty shell, done in turns with them. A slower
 * machine, a noisy moment or another browser moves both.
 */
export async function openYardstick(browser: Browser, shell: string): Promise<Yardstick> {
  const page = await newPage(browser);
  await page.goto(shell);
  const work = () => timeTap(page.locator('.work'), 'work-card');
  // Until the browser has compiled it as well as it will.
  for (let round = 0; round < 30; round++) await work();
  await slowDown(page);
  return work;
}
