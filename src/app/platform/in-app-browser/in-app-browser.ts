import type { Observable } from 'rxjs';

export type WindowEvent =
  /** The window begins to load a page. */
  | { type: 'loadstart'; url: string }
  | { type: 'loaderror'; code: number; message?: string }
  /** It has been closed, by the student or by us. */
  | { type: 'exit' };

/** What a page of the school's sites leaves for us in its session storage. */
export interface LeftByPage {
  url: string | null;
  done: string | null;
  close: string | null;
}

/** A browser window over the application. */
export interface InAppWindow {
  readonly events: Observable<WindowEvent>;
  /** Tells the page where it is, keeps its links in this window, and gives what it left for us. */
  exchange(): Promise<LeftByPage | null>;
  close(): void;
}

/** Shows web pages outside our own. */
export abstract class InAppBrowser {
  /** A window over the application; only phones have one. */
  abstract open(address: string, target?: string): InAppWindow;
  /** The device's own browser, or a new window of the present one. Fails when nothing opens. */
  abstract openOutside(address: string, target?: string): Promise<void>;
  /** In place of the application. */
  replace(address: string): void {
    location.assign(address);
  }
}

/** Runs in the page: an object with what it left. Pages hide on iOS what the window's own bar shows. */
export function exchangeScript(ios: boolean): string {
  return `(() => {
    sessionStorage.setItem('siteOpener', 'true');
    for (const link of document.querySelectorAll('a[target="_blank"]')) link.target = '_self';
    ${ios ? "for (const part of document.querySelectorAll('.toHide')) part.style.display = 'none';" : ''}
    const left = (key) => sessionStorage.getItem(key);
    return { url: left('url'), done: left('done'), close: left('close') };
  })()`;
}
