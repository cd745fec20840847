import {
  PathLocationStrategy,
  PlatformLocation,
  type LocationChangeListener,
} from '@angular/common';
import { inject, Service } from '@angular/core';
import { BackStack } from '../../core/ports/back-stack';

/** What we note in each entry of the browser's history. */
interface Entry {
  /** How many entries of ours lie before it. */
  depth?: number;
  /** It is only there so that Back stays in the application, and stands for the one after it. */
  isSpare?: boolean;
}

/**
 * The browser's Back closes what lies on top before it leaves the page: its step is undone, and the
 * router never hears of it. An entry for each window would not do, since browsers skip the entries
 * that a page adds right after Back.
 */
@Service()
export class BrowserBack extends PathLocationStrategy {
  readonly #stack = inject(BackStack);
  #depth = (history.state as Entry | null)?.depth ?? 0;
  #address = location.href;
  #undoing = false;

  constructor() {
    super(inject(PlatformLocation));
    this.#stack.added.subscribe(() => this.#keepSpare());
  }

  override pushState(state: object | null, title: string, url: string, query: string): void {
    super.pushState({ ...state, depth: ++this.#depth }, title, url, query);
    this.#address = location.href;
  }

  override replaceState(state: object | null, title: string, url: string, query: string): void {
    super.replaceState({ ...state, depth: this.#depth }, title, url, query);
    this.#address = location.href;
  }

  override onPopState(tellRouter: LocationChangeListener): void {
    super.onPopState((event) => {
      if (event.type === 'popstate' && !this.#takes(event.state as Entry | null)) tellRouter(event);
    });
  }

  #takes(entry: Entry | null): boolean {
    // A link to an anchor makes an entry that is not ours yet.
    const depth = entry?.depth ?? this.#depth + 1;
    if (this.#undoing) {
      this.#undoing = depth < this.#depth;
      if (this.#undoing) history.forward();
      else this.#stack.back();
      return true;
    }
    if (depth === this.#depth - 1 && !this.#stack.isEmpty) {
      this.#undoing = true;
      history.forward();
      return true;
    }
    const isSpare = Boolean(entry?.isSpare) && this.#depth === 1;
    // A page that gave its entry to the one before it has left that one there twice.
    const isTwin = depth === this.#depth - 1 && location.href === this.#address;
    const leaves = isSpare || isTwin;
    this.#depth = depth;
    if (isSpare) history.replaceState({ depth }, '', this.#address);
    if (leaves) history.back();
    this.#address = location.href;
    return leaves;
  }

  /** From the first entry Back would leave the application, and could not be undone. */
  #keepSpare(): void {
    if (this.#depth > 0) return;
    const state = history.state as object | null;
    history.replaceState({ depth: 0, isSpare: true }, '');
    history.pushState({ ...state, depth: ++this.#depth }, '');
  }
}
