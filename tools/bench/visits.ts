import type { Browser, Page } from '@playwright/test';

/** Whoever has bought the training is not interrupted by offers. */
const STUDENT = 'conduite@ecole.test';
export const STUDENT_ID = '104';

export const THEORY_HOME = 'code-home-page .tile-grid .card';
export const DRIVING_HOME = 'conduite-page home-card';

const PHONE = { width: 375, height: 812 };
export const DESKTOP = { width: 1280, height: 800 };

/** A new visitor's. */
export const newPage = (browser: Browser, viewport = PHONE): Promise<Page> =>
  browser.newPage({ viewport });

export async function signInLink(address: string): Promise<string> {
  const asked = await fetch(`${address}/control/link?email=${STUDENT}`);
  const { link } = (await asked.json()) as { link: string };
  return new URL(link, address).href;
}

/** Signed in, at the driving home. */
export async function studentPage(
  browser: Browser,
  address: string,
  viewport = PHONE,
): Promise<Page> {
  const page = await newPage(browser, viewport);
  await page.goto(await signInLink(address));
  await page.locator(DRIVING_HOME).first().waitFor();
  return page;
}

/** A cheap phone's processor is so many times slower. */
export const SLOWER = 4;

export async function slowDown(page: Page, rate = SLOWER): Promise<void> {
  const wire = await page.context().newCDPSession(page);
  await wire.send('Emulation.setCPUThrottlingRate', { rate });
}
