/*
 * Starts a headless Chromium and speaks its DevTools protocol over a plain WebSocket, to time how
 * long a page takes to show an element. open has to be awaited first, since it finds the address
 * and connects the socket that the other methods use. Each timing then gets a browser context of
 * its own, into which a small watcher is put before the page loads; the watcher notes the time
 * inside the page and timeUntil asks for it. Requests and replies are matched by number, and close
 * ends the browser and then clears its profile.
 */
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/**
 * A browser that nobody watches: test drivers follow every request with a stack trace, which costs a
 * large script hundreds of milliseconds on a slow processor.
 */
export class BareBrowser {
  #socket!: WebSocket;
  #asked = 0;
  readonly #answers = new Map<number, (result: never) => void>();
  /**
   * Has to stand before the process: fields are set in order, and the arguments below use this
   * folder.
   */
  readonly #profile = mkdtempSync(join(tmpdir(), 'bench-'));
  /**
   * Port 0 lets the browser choose a free one. It prints the address on its error output, the only
   * stream that is kept. Chromium does not start as root with its sandbox on.
   */
  readonly #process = spawn(
    process.env['CHROMIUM']!,
    [
      ...['--headless', '--disable-gpu', '--no-first-run', '--disable-background-networking'],
      ...['--disable-component-update', '--disable-sync', '--window-size=375,812'],
      ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
      ...['--remote-debugging-port=0', `--user-data-dir=${this.#profile}`],
    ],
    { stdio: ['ignore', 'ignore', 'pipe'] },
  );

  async open(): Promise<this> {
    const address = await new Promise<string>((resolve) => {
      this.#process.stderr.on('data', (text: Buffer) => {
        // The listener stays after the address is found, which keeps the pipe from filling up;
        // further calls of resolve do nothing.
        const [found] = /ws:\/\/\S+/.exec(String(text)) ?? [];
        if (found) resolve(found);
      });
    });
    this.#socket = new WebSocket(address);
    // Events of the protocol have no id, so they find no entry and are dropped.
    this.#socket.onmessage = ({ data }) => {
      const { id, result } = JSON.parse(String(data)) as { id: number; result: never };
      this.#answers.get(id)?.(result);
    };
    await new Promise((resolve) => (this.#socket.onopen = resolve));
    return this;
  }

  /** Milliseconds from the start of a new visitor's page until an element is drawn. */
  async timeUntil(address: string, selector: string, slower: number): Promise<number> {
    // A new context shares no cookies or cache with earlier ones, so every run is a first visit.
    const { browserContextId } = await this.#ask<{ browserContextId: string }>(
      'Target.createBrowserContext',
    );
    const { targetId } = await this.#ask<{ targetId: string }>('Target.createTarget', {
      url: 'about:blank',
      browserContextId,
    });
    const { sessionId } = await this.#ask<{ sessionId: string }>('Target.attachToTarget', {
      targetId,
      flatten: true,
    });
    const ask = <T>(method: string, params: object) => this.#ask<T>(method, params, sessionId);
    // The function travels as text, so it can use nothing from this module; the selector is
    // written in as a literal.
    const source = `(${watch.toString()})(${JSON.stringify(selector)})`;
    await ask('Page.enable', {});
    await ask('Page.addScriptToEvaluateOnNewDocument', { source });
    await ask('Emulation.setCPUThrottlingRate', { rate: slower });
    // Comes last, so that the watcher and the slower processor are in place when the page begins.
    await ask('Page.navigate', { url: address });
    let time: number | undefined;
    // At most 100 looks, 200 ms apart, so about 20 seconds. The pause does not blur the result,
    // since the page itself has noted the time.
    for (let tries = 0; time === undefined && tries < 100; tries++) {
      await new Promise((resolve) => setTimeout(resolve, 200));
      const expression = 'globalThis.drawnAt';
      const found = await ask<{ result?: { value?: number } }>('Runtime.evaluate', { expression });
      time = found.result?.value;
    }
    // Before the check, so a page that never showed the element is closed too.
    await this.#ask('Target.disposeBrowserContext', { browserContextId });
    if (time === undefined) throw new Error(`${selector} never came`);
    return time;
  }

  close(): void {
    // The browser writes to its profile until it ends, so the folder goes only after that.
    this.#process.on('close', () => rmSync(this.#profile, { recursive: true, force: true }));
    // Not by a signal: what we started may be only a script that started the browser.
    void this.#ask('Browser.close');
  }

  /**
   * The entry is made after sending, yet in time: no message is handled until this code has
   * returned. Without a sessionId, JSON leaves the field out and the command goes to the browser
   * itself.
   */
  #ask<T>(method: string, params: object = {}, sessionId?: string): Promise<T> {
    const id = ++this.#asked;
    this.#socket.send(JSON.stringify({ id, method, params, sessionId }));
    return new Promise((resolve) => this.#answers.set(id, resolve as (result: never) => void));
  }
}

/** Runs in the page, before its own scripts. */
function watch(selector: string): void {
  const look = () => {
    if (!document.querySelector(selector)) return requestAnimationFrame(look);
    // One frame later, when the frame in which the element was found has been drawn.
    // performance.now counts from the start of the navigation.
    return requestAnimationFrame(() => {
      Object.assign(globalThis, { drawnAt: performance.now() });
    });
  };
  look();
}
