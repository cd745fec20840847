import type { Page } from '@playwright/test';

/** The server takes the next such request, and its reply does not come back. */
export async function loseReply(page: Page, address: string): Promise<void> {
  await page.route(address, (route) => route.fetch().then(() => route.abort()), { times: 1 });
}

/** The same for every request of one method. */
export async function loseAnswers(page: Page, method: string, address: string): Promise<void> {
  await page.route(address, async (route) => {
    if (route.request().method() !== method) return route.fallback();
    await route.fetch();
    await route.abort();
  });
}
