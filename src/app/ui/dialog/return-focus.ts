import { contentOf } from '../scroll-bar/content-of';

/**
 * Gives the focus back once a window of the kit has `gone`; call it before the window opens. The kit
 * would scroll the page to whatever has the focus: now it finds that done.
 */
export function returnFocus(gone: Promise<unknown>): void {
  const before = document.activeElement;
  void gone.then(() => {
    if (document.activeElement !== document.body) return;
    // What opened by itself, or out of a window that is closed too, gives the focus to its page.
    const isThere = before !== document.body && before?.isConnected;
    const to = isThere ? before : contentOf(document.body);
    if (to instanceof HTMLElement) to.focus({ preventScroll: true });
  });
}
