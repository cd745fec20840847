import { Subject } from 'rxjs';
import { phonePlugin } from '../phone-plugin';
import type { DeviceKind } from '../where';
import {
  exchangeScript,
  InAppBrowser,
  type InAppWindow,
  type LeftByPage,
  type WindowEvent,
} from './in-app-browser';

/** What we need of the phone's side. */
interface InAppBrowserPlugin {
  open(options: { url: string; target: string; options: string }): Promise<void>;
  /** Runs a script in the window's page. */
  executeScript(options: { code: string }): Promise<{ values: unknown[] }>;
  close(): Promise<void>;
  addListener(
    event: WindowEvent['type'],
    listener: (event: { url?: string; code?: number; message?: string }) => void,
  ): Promise<{ remove(): Promise<void> }>;
}

/** No address bar; a toolbar whose button leads back here. */
const LOOK = 'location=no,toolbar=yes,closebuttoncaption=Retour,zoom=no,clearcache=yes';

export class PhoneInAppBrowser extends InAppBrowser {
  constructor(private readonly kind: DeviceKind) {
    super();
  }

  open(address: string, target = '_blank'): InAppWindow {
    const events = new Subject<WindowEvent>();
    const asked = phonePlugin<InAppBrowserPlugin>('InAppBrowser');
    this.#show(asked, address, target, events).catch((error: unknown) =>
      events.next({ type: 'loaderror', code: 0, message: String(error) }),
    );
    const code = exchangeScript(this.kind === 'ios');
    return {
      events,
      exchange: async () => {
        const { plugin } = await asked;
        return (await plugin.executeScript({ code })).values[0] as LeftByPage | null;
      },
      close: () => void asked.then(({ plugin }) => plugin.close()),
    };
  }

  async openOutside(address: string): Promise<void> {
    const { plugin } = await phonePlugin<InAppBrowserPlugin>('InAppBrowser');
    await plugin.open({ url: address, target: '_system', options: LOOK });
  }

  async #show(
    asked: Promise<{ plugin: InAppBrowserPlugin }>,
    address: string,
    target: string,
    events: Subject<WindowEvent>,
  ): Promise<void> {
    const { plugin } = await asked;
    const listeners = await Promise.all([
      plugin.addListener('loadstart', ({ url = '' }) => events.next({ type: 'loadstart', url })),
      plugin.addListener('loaderror', ({ code = 0, message = '' }) =>
        events.next({ type: 'loaderror', code, message }),
      ),
      plugin.addListener('exit', () => {
        events.next({ type: 'exit' });
        for (const listener of listeners) void listener.remove();
      }),
    ]);
    await plugin.open({ url: address, target, options: LOOK });
  }
}
