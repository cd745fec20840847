/**
 * Where the keyboard and a screen reader go on in a page: after its bars. A page whose content
 * can't take the focus takes it itself.
 */
export const contentOf = (page: HTMLElement): HTMLElement =>
  page.querySelector<HTMLElement>('main[tabindex]') ?? page;
