/** Where the keyboard and a screen reader go on in a page: after its bars. */
export const contentOf = (page: HTMLElement): HTMLElement => page.querySelector('main') ?? page;
