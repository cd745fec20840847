import { Subject } from 'rxjs';
import { BrowserInAppBrowser } from './browser-in-app-browser';
import type { InAppWindow, LeftByPage, WindowEvent } from './in-app-browser';

/** What the pages of the stand-in tell this window, since no script of ours can run in them. */
interface PageMessage {
  inApp: LeftByPage;
  href: string;
}

/** A frame over the application that plays the phone's window. */
export class SimulatedInAppBrowser extends BrowserInAppBrowser {
  override open(address: string): InAppWindow {
    const events = new Subject<WindowEvent>();
    const pane = document.createElement('dialog');
    pane.setAttribute('aria-label', 'Navigateur');
    pane.style.cssText =
      'box-sizing:border-box;width:100%;height:100%;max-width:none;max-height:none;border:0;padding:0;background:#fff';
    const back = document.createElement('button');
    back.textContent = 'Retour';
    back.style.cssText = 'height:48px;padding:0 16px;font:inherit;color:var(--color-secondary-2)';
    const frame = document.createElement('iframe');
    frame.title = 'Page web';
    // Each window has a session of its own.
    frame.name = `in-app-${Date.now()}`;
    frame.style.cssText = 'display:block;width:100%;height:calc(100% - 48px);border:0';
    pane.append(back, frame);

    let page: { href: string; left: LeftByPage } | null = null;
    const heard = ({ source, origin, data }: MessageEvent<PageMessage | null>) => {
      if (source !== frame.contentWindow || !data?.inApp || !data.href.startsWith(`${origin}/`)) {
        return;
      }
      if (page?.href !== data.href) events.next({ type: 'loadstart', url: data.href });
      page = { href: data.href, left: data.inApp };
    };
    const close = () => {
      if (!pane.isConnected) return;
      removeEventListener('message', heard);
      pane.remove();
      events.next({ type: 'exit' });
    };
    back.addEventListener('click', close);
    pane.addEventListener('cancel', close);
    addEventListener('message', heard);
    document.body.append(pane);
    pane.showModal();
    // Whoever asked for the window listens only once it has it.
    setTimeout(() => {
      if (navigator.onLine) frame.src = address;
      else events.next({ type: 'loaderror', code: -1009, message: 'offline' });
    });
    return {
      events,
      exchange: () => {
        frame.contentWindow?.postMessage({ inApp: 'exchange' }, '*');
        return Promise.resolve(page?.left ?? null);
      },
      close,
    };
  }
}
