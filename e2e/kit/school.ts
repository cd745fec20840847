import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { test as base, expect, type Page } from '@playwright/test';
import type { Rule } from '../../backend/server/control.ts';
import { endSession, moveClock, sentEvents } from './device';

const ROOT = fileURLToPath(new URL('../..', import.meta.url));

export interface Asked {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  status: number;
  time: number;
}

interface SignIn {
  at?: string;
  phone?: 'ios' | 'android';
  /** The journey answers the phone's questions itself. */
  isAsked?: boolean;
}

/** Gets past what a hub asks on a new phone, whenever it is in the way. */
export async function passPhoneQuestions(
  page: Page,
  questions: readonly (readonly [name: string | RegExp, way: string])[] = [
    ['Une formation aux petits oignons', 'Peut-être plus tard'],
    [/^(Avant de continuer|Ravis de te revoir)/, 'Suivant'],
  ],
): Promise<void> {
  for (const [name, way] of questions) {
    const question = page.getByRole('dialog', { name }).or(page.getByRole('alertdialog', { name }));
    // It also goes unanswered, with the page that asked it.
    await page.addLocatorHandler(question, () =>
      Promise.race([
        page.getByRole('button', { name: way }).click(),
        question.waitFor({ state: 'hidden' }),
      ]),
    );
  }
}

/** Closes the word that says whose account a link has opened, whenever it is in the way. */
async function passWelcome(page: Page, email: string): Promise<void> {
  const toasts = page.locator('[id^="qrn_toaster_container"]');
  const welcome = toasts.getByText(`Tu es sur le compte ${email}`);
  await page.addLocatorHandler(welcome, () =>
    Promise.race([
      toasts.getByRole('button', { name: 'Fermer' }).first().click(),
      welcome.waitFor({ state: 'hidden' }),
    ]),
  );
}

/** Since the application last started, a page has loaded. */
export async function pageShown(page: Page): Promise<void> {
  const names = async () => (await sentEvents(page).catch(() => []))?.map(({ name }) => name) ?? [];
  await expect.poll(names, { timeout: 15_000 }).toContain('page:view');
}

/** A stand-in of the worker's own: its data, its faults and what it was asked. */
export class School {
  constructor(
    readonly address: string,
    readonly stop: () => void,
  ) {}

  /** The next matching requests get this answer. */
  rule(rule: Rule): Promise<unknown> {
    return this.#control('POST', 'rules', rule);
  }
  endRules(): Promise<unknown> {
    return this.#control('DELETE', 'rules');
  }
  /** The sample data again, as of now or of another time. */
  reset(iso?: string): Promise<unknown> {
    return this.#control('POST', 'reset', { iso });
  }
  /** For what depends on the day and the hour: sample data and both clocks begin at this time. */
  async beginAt(page: Page, iso: string): Promise<void> {
    await this.reset(iso);
    await moveClock(page, Date.parse(iso) - Date.now());
  }
  /** The address of the application that signs this account in, once. */
  async signInLink(email: string): Promise<string> {
    const { link } = (await this.#control('GET', `link?email=${email}`)) as { link: string };
    return link;
  }
  /** Signs in by link and waits for the first page; with `at`, opens that route afterwards. */
  async signIn(page: Page, email: string, { at, phone, isAsked }: SignIn = {}): Promise<void> {
    if (phone && !isAsked) await passPhoneQuestions(page);
    await passWelcome(page, email);
    // The application of the student before must not start anew meanwhile.
    if (page.url().startsWith('http')) await page.goto(`${this.address}/favicon.svg`);
    await endSession(page);
    await page.goto((await this.signInLink(email)) + (phone ? `&phone=${phone}` : ''));
    await pageShown(page);
    if (at === undefined) return;
    await page.goto(`/${at}`);
    await pageShown(page);
  }
  /** Sets the stand-in's clock; the browser's is `page.clock`. */
  now(iso: string): Promise<unknown> {
    return this.#control('POST', 'now', { iso });
  }
  /** What is paid from now on counts only once `countPayments` is called. */
  delayPayments(): Promise<unknown> {
    return this.#control('POST', 'payments', { take: 600_000 });
  }
  countPayments(): Promise<unknown> {
    return this.#control('POST', 'payments', { take: 0 });
  }
  asked(path = '/api'): Promise<Asked[]> {
    return this.#control('GET', `requests?path=${encodeURIComponent(path)}`) as Promise<Asked[]>;
  }
  /** What the school's office, the exam operator or another device does: see `backend/school/office.ts`. */
  office(what: string, order: object): Promise<unknown> {
    return this.#control('POST', what, order);
  }
  mails(): Promise<unknown> {
    return this.#control('GET', 'mails');
  }

  async #control(method: string, what: string, body?: unknown): Promise<unknown> {
    const answer = await fetch(`${this.address}/control/${what}`, {
      method,
      headers: body ? { 'content-type': 'application/json' } : {},
      body: JSON.stringify(body),
    });
    const text = await answer.text();
    return text ? JSON.parse(text) : null;
  }
}

export function open(site: string, otherForms = false): Promise<School> {
  const args = ['backend/start.ts', '--port', '0', '--control', '--quiet', '--data', ':memory:'];
  if (otherForms) args.push('--other-forms');
  const server = spawn('node', [...args, '--site', site], {
    cwd: ROOT,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  return new Promise((resolve, reject) => {
    server.stdout.on('data', (text: Buffer) => {
      const [address] = /http:\/\/localhost:\d+/.exec(String(text)) ?? [];
      if (address) resolve(new School(address, () => server.kill()));
    });
    server.on('exit', () => reject(new Error('The stand-in did not start')));
  });
}

function journeys(site: string) {
  return base.extend<{ policy: void; routes: void }, { school: School; otherForms: boolean }>({
    otherForms: [false, { scope: 'worker', option: true }],
    school: [
      async ({ otherForms }, use) => {
        const school = await open(site, otherForms);
        await use(school);
        school.stop();
      },
      // On a busy machine its start must not take the first journey's time.
      { scope: 'worker', timeout: 120_000 },
    ],
    /** What the application needs, its content policy allows; a handler in a hostile text it does not. */
    policy: [
      async ({ context }, use) => {
        const refused: string[] = [];
        context.on('console', (message) => {
          const text = message.text();
          if (/(?<!event handler) violates .*Content Security Policy/.test(text))
            refused.push(text);
        });
        await use();
        expect(refused).toEqual([]);
      },
      { auto: true },
    ],
    /** What a journey answers by itself may still be on its way when it ends. */
    routes: [
      async ({ context }, use) => {
        await use();
        const end = { behavior: 'ignoreErrors' } as const;
        await Promise.all(context.pages().map((page) => page.unrouteAll(end)));
      },
      { auto: true },
    ],
    baseURL: async ({ school }, use) => {
      await school.endRules();
      await school.reset();
      await use(school.address);
    },
  });
}

/** For journeys through the application. */
export const test = journeys(process.env['SITE'] ?? 'dist/quorna/browser');
/** For checks of single widgets. */
export const widgetTest = journeys(process.env['WIDGETS'] ?? 'dist/widgets/browser');
export { expect };
export { expectAccessible } from './accessible';
