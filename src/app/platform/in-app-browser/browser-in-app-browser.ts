/*
 * Opens addresses in a new tab, or in place of the application when that is blocked.
 */
import { InAppBrowser, type InAppWindow } from './in-app-browser';

export class BrowserInAppBrowser extends InAppBrowser {
  open(_address: string): InAppWindow {
    throw new Error('A browser shows web pages by itself');
  }

  openOutside(address: string, target = '_blank'): Promise<void> {
    // '_system' is a target for phones; a browser would take it for a window's name.
    const opened = window.open(address, target === '_system' ? '_blank' : target);
    // Blocked: better here than not at all.
    if (opened) opened.opener = null;
    else this.replace(address);
    return Promise.resolve();
  }
}
