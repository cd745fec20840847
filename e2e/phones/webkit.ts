// The iPhones' engine as the system's packages have it, steered through WebDriver.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { writeFileSync } from 'node:fs';
import { createServer, type AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { expect, test as journey } from '../kit/school';

export const ENTER = '\uE007';
/**
 * The first retry comes after 100 ms, later ones 250 ms apart, for up to 30 seconds.
 */
const PATIENCE = { timeout: 30_000, intervals: [100, 250] };

type Ask = (method: string, path: string, body?: object) => Promise<unknown>;

/**
 * One WebDriver session seen as a browser tab. Its steps retry until they succeed or the time is
 * up, so callers need no pauses between them.
 */
export class Tab {
  constructor(
    private readonly ask: Ask,
    private readonly site: string,
  ) {}

  /** Ends when the page before has gone. */
  async goto(address: string): Promise<void> {
    // Marks the document that is about to go. The null keeps the driver from having to serialize
    // the global object that assign returns.
    await this.run(() => Object.assign(globalThis, { left: true }) && null);
    await this.ask('POST', '/url', { url: new URL(address, this.site).href });
    // The session doesn't wait for loading, so the request above may return while the old page is
    // still there. A document without the mark is the new one.
    await this.until(() => !('left' in globalThis));
  }

  run<A extends unknown[], T>(script: (...args: A) => T, ...args: A): Promise<Awaited<T>> {
    // The function travels as source text, so it can't use variables from around it; what it needs
    // must come in through args. A promise it returns is awaited by the driver.
    const body = { script: `return (${script})(...arguments)`, args };
    return this.ask('POST', '/execute/sync', body) as Promise<Awaited<T>>;
  }

  async until(script: () => unknown): Promise<void> {
    // A script that throws, as it may while documents change, is tried again just like one that
    // gives a false value.
    await expect(async () => expect(await this.run(script), String(script)).toBeTruthy()).toPass(
      PATIENCE,
    );
  }

  async sees(text: string | RegExp, timeout = PATIENCE.timeout): Promise<void> {
    // A failed reading counts as an empty page, so the poll goes on while one document replaces
    // another.
    const shown = () => this.run(() => document.body.innerText).catch(() => '');
    await expect.poll(shown, { ...PATIENCE, timeout }).toMatch(text);
  }

  /** A true press on the first one that shows this text or has this label; again while it moves. */
  press(css: string, name = /(?:)/): Promise<void> {
    return this.#on(css, name, 'click', {});
  }

  type(css: string, text: string): Promise<void> {
    return this.#on(css, /(?:)/, 'value', { text });
  }

  async screenshot(): Promise<Buffer> {
    return Buffer.from((await this.ask('GET', '/screenshot')) as string, 'base64');
  }

  /**
   * Search and action are retried together, so an element that was replaced or covered in between
   * is looked up anew.
   */
  #on(css: string, name: RegExp, action: string, body: object): Promise<void> {
    // Runs inside the page, where a RegExp can't be sent. Only its source arrives, so flags on the
    // pattern have no effect.
    const find = (selector: string, pattern: string) => {
      const found = [...document.querySelectorAll<HTMLElement>(selector)].find(
        (one) =>
          one.getClientRects().length &&
          !one.closest('[inert], :disabled, [aria-disabled=true]') &&
          new RegExp(pattern).test(one.ariaLabel ?? one.innerText.trim()),
      );
      // Nobody presses what is not drawn yet, and the page takes no such press.
      return new Promise<HTMLElement | undefined>((resolve) =>
        requestAnimationFrame(() => resolve(found)),
      );
    };
    return expect(async () => {
      const found = await this.run(find, css, name.source);
      if (!found) throw new Error(`No ${css} like ${name}`);
      // The driver hands out an element as an object with a single key, whose value is the id
      // needed in the path.
      await this.ask('POST', `/element/${Object.values(found)[0]}/${action}`, body);
    }).toPass(PATIENCE);
  }
}

/**
 * Port 0 lets the system choose. The server is fully closed before the number is given out, so
 * that the driver can listen there.
 */
async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  await once(server.close(), 'close');
  return port;
}

function driverAt(base: string): Ask {
  return async (method, path, body) => {
    const signal = AbortSignal.timeout(PATIENCE.timeout);
    const answer = await fetch(base + path, { method, body: body && JSON.stringify(body), signal });
    const { value } = await answer.json();
    // The driver tells of its errors in the body. Thrown as errors, they set off the retries in
    // Tab.
    if (!answer.ok) throw new Error(`${value.error}: ${value.message}`);
    return value;
  };
}

/** Each journey has a window of its own, with nothing stored, on a screen that nobody sees. */
export const test = journey.extend<{ tab: Tab }>({
  tab: async ({ baseURL }, use, info) => {
    const port = await freePort();
    // The -a option picks a free screen number, so two workers can run side by side. Detached, the
    // process leads a group of its own, which the minus sign at the end needs.
    const driver = spawn('xvfb-run', ['-a', 'WebKitWebDriver', `--port=${port}`], {
      env: { ...process.env, GDK_BACKEND: 'x11', GTK_USE_PORTAL: '0', NO_AT_BRIDGE: '1' },
      stdio: 'ignore',
      detached: true,
    });
    try {
      const base = `http://127.0.0.1:${port}`;
      // The driver takes a moment to listen, and a session asked for before that would be refused.
      await expect(() => driverAt(base)('GET', '/status')).toPass(PATIENCE);
      const binary = fileURLToPath(new URL('webkit-window.py', import.meta.url));
      const alwaysMatch = {
        pageLoadStrategy: 'none',
        'webkitgtk:browserOptions': { binary, args: [] },
      };
      const session = await driverAt(base)('POST', '/session', { capabilities: { alwaysMatch } });
      const { sessionId } = session as { sessionId: string };
      const tab = new Tab(driverAt(`${base}/session/${sessionId}`), baseURL!);
      await use(tab);
      // Taken before the finally block ends the window, and only when the test went otherwise than
      // expected.
      if (info.status !== info.expectedStatus) {
        writeFileSync(info.outputPath('last-screen.png'), await tab.screenshot());
      }
    } finally {
      // Screen, driver and window are one group.
      process.kill(-driver.pid!);
    }
  },
});
