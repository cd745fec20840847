import { contentOf } from '../scroll-bar/content-of';

/**
 * Gives the focus back once a window of the kit has `gone`; call it before the window opens. The kit
 * would scroll the page to whatever has the focus: now it finds that done.
 */
export function returnFocus(gone: Promise<unknown>): void {
  const before = document.activeElement;
  void gone.then(() => {
    if (document.activeElement !== document.body) return;
    // What opened by itself gives the focus to its page.
    const to = before === document.body ? contentOf(document.body) : before;
    if (to instanceof HTMLElement) to.focus({ preventScroll: true });
  });
}
