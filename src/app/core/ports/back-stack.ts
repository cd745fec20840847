import { Service } from '@angular/core';
import { Subject } from 'rxjs';

/** What Back does before it leaves the page: close what lies on top, then go to the screen before. */
@Service()
export class BackStack {
  readonly #ways: (() => void)[] = [];
  /** From now on Back has something to do in the page. */
  readonly added = new Subject<void>();

  get isEmpty(): boolean {
    return this.#ways.length === 0;
  }

  /** Gives a way to take it off again. `beneath`: for the page's own screens. */
  add(back: () => void, { beneath = false } = {}): () => void {
    const way = () => back();
    if (beneath) this.#ways.unshift(way);
    else this.#ways.push(way);
    this.added.next();
    return () => {
      if (this.#ways.includes(way)) this.#ways.splice(this.#ways.indexOf(way), 1);
    };
  }

  /** False when there was nothing to do. */
  back(): boolean {
    const way = this.#ways.at(-1);
    way?.();
    return way !== undefined;
  }
}
