import { Subject } from 'rxjs';
import type { DeviceKind } from '../where';
import { within } from '../within';
import {
  exchangeScript,
  InAppBrowser,
  type InAppWindow,
  type LeftByPage,
  type WindowEvent,
} from './in-app-browser';

/** No address bar; a toolbar whose button leads back here. */
const LOOK = 'location=no,toolbar=yes,closebuttoncaption=Retour,zoom=no,clearcache=yes';

/** A page that gives way to another one never answers. */
const ANSWER = 1000;

export class PhoneInAppBrowser extends InAppBrowser {
  constructor(private readonly kind: DeviceKind) {
    super();
  }

  /** Always a window of its own: with another target the page could take the application's place. */
  open(address: string): InAppWindow {
    const events = new Subject<WindowEvent>();
    const opened = pluginReady().then(() => {
      const shown = cordova.InAppBrowser.open(address, '_blank', LOOK);
      shown.addEventListener('loadstart', ({ url }) => events.next({ type: 'loadstart', url }));
      shown.addEventListener('loaderror', ({ code = 0, message }) =>
        events.next({ type: 'loaderror', code, message }),
      );
      shown.addEventListener('exit', () => events.next({ type: 'exit' }));
      return shown;
    });
    opened.catch((error: unknown) => {
      events.next({ type: 'loaderror', code: 0, message: String(error) });
      events.next({ type: 'exit' });
    });
    const code = exchangeScript(this.kind === 'ios');
    return {
      events,
      exchange: async () => {
        const shown = await opened;
        const answer = new Promise<(LeftByPage | null)[] | undefined>((resolve) =>
          shown.executeScript({ code }, resolve),
        );
        return (await within(ANSWER, answer))?.[0] ?? null;
      },
      close: () => void opened.then((shown) => shown.close()).catch(() => undefined),
    };
  }

  async openOutside(address: string): Promise<void> {
    const { AppLauncher } = await import('@capacitor/app-launcher');
    const { completed } = await AppLauncher.openUrl({ url: address });
    if (!completed) throw new Error('No application of this phone opens the address');
  }
}

/** Who listens after the event is told at once. */
function pluginReady(): Promise<unknown> {
  return new Promise((resolve) => document.addEventListener('deviceready', resolve));
}
