import type { Page, Request } from '@playwright/test';

/** The application's store on this device, as it lies there; a simulated phone has "quorna-phone". */
export function stored(page: Page, name = 'quorna'): Promise<Record<string, unknown>> {
  return page.evaluate(async (store) => {
    const database = await new Promise<IDBDatabase>((resolve, reject) => {
      const asked = indexedDB.open(store);
      asked.onsuccess = () => resolve(asked.result);
      asked.onerror = () => reject(asked.error);
    });
    const values = database.transaction('values').objectStore('values');
    const all = <T>(asked: IDBRequest<T>) =>
      new Promise<T>((resolve) => (asked.onsuccess = () => resolve(asked.result)));
    const [keys, found] = await Promise.all([all(values.getAllKeys()), all(values.getAll())]);
    database.close();
    return Object.fromEntries(keys.map((key, i) => [String(key), found[i]]));
  }, name);
}

/** Whose application it is, as the store says. */
export async function remoteId(page: Page): Promise<string | undefined> {
  return ((await stored(page))['Student'] as { _remoteId: string } | undefined)?._remoteId;
}

/** Puts values there before the application starts again; `reload` the page afterwards. */
export function store(page: Page, values: Record<string, unknown>, name = 'quorna'): Promise<void> {
  return page.evaluate(
    async ({ given, store }) => {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const asked = indexedDB.open(store);
        asked.onsuccess = () => resolve(asked.result);
      });
      const change = database.transaction('values', 'readwrite');
      for (const [key, value] of Object.entries(given))
        change.objectStore('values').put(value, key);
      await new Promise((resolve) => (change.oncomplete = resolve));
      database.close();
    },
    { given: values, store: name },
  );
}

/** Whoever is signed in has to sign in again: the next student's link asks nothing. */
export async function endSession(page: Page): Promise<void> {
  if (!page.url().startsWith('http')) return;
  const names = await page.evaluate(async () =>
    (await indexedDB.databases()).flatMap(({ name }) => (name?.startsWith('quorna') ? name : [])),
  );
  for (const name of names) await store(page, { jwtToken: null }, name);
}

/** A tap on somebody else's sign-in link, and the answer to what it asks. */
export async function changeStudent(page: Page, link: string): Promise<void> {
  await tapLink(page, `${link}&user_agent=phone`);
  await page.getByRole('button', { name: 'Changer de compte' }).click();
}

/** Until a whole answer is here: the browser calls some failed that the page has read to their end. */
export function wholeAnswer(page: Page, address: RegExp): Promise<unknown> {
  const isIt = (request: Request) => address.test(request.url());
  return Promise.race([
    page.waitForEvent('requestfinished', isIt),
    page.waitForEvent('requestfailed', isIt),
  ]);
}

/** What the application told its analytics. */
export function sentEvents(
  page: Page,
): Promise<{ name: string; payload?: Record<string, unknown> }[]> {
  return page.evaluate(() => (globalThis as never as { sentEvents: never[] }).sentEvents);
}

/** Those of one name. */
export async function events(page: Page, name: string) {
  return (await sentEvents(page)).filter((event) => event.name === name);
}

/** A tap on a link in another application of the simulated phone: one of our names, or an address. */
export async function tapLink(page: Page, link: string): Promise<void> {
  await page.waitForFunction(() => 'openLink' in globalThis);
  await page.evaluate(
    (address) => (globalThis as unknown as { openLink(link: string): void }).openLink(address),
    link.includes('?') ? link : `https://www.quorna.example/ul/${link}`,
  );
}

/** The simulated phone's Back button. */
export async function pressBack(page: Page): Promise<void> {
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
}

/** A little after its first page the application does things by itself, and asks for this first. */
export const worksByItself = (page: Page) =>
  page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('last_version')),
  );

/** In the open application too, to which the student comes back if it `wakes`. */
export async function letPass(page: Page, time: number, { wakes = true } = {}): Promise<void> {
  await worksByItself(page);
  await moveClock(page, time);
  await page.evaluate(
    ([by, looks]) => {
      const { now } = Date;
      Date.now = () => now() + by;
      if (looks) document.dispatchEvent(new Event('visibilitychange'));
    },
    [time, wakes] as const,
  );
}

/** From the next page on. Under `page.clock` a `Date` can't be extended, and Paris time is lost. */
export async function moveClock(page: Page, ahead: number): Promise<void> {
  await page.addInitScript((by) => {
    const { now } = Date;
    Date.now = () => now() + by;
  }, ahead);
}
