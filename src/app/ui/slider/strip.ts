import { rounds } from './motion';

/** The element that moves under its window: by transform alone, so that no frame lays out the page. */
export class Strip {
  readonly element: HTMLElement;
  readonly #vertical: () => boolean;

  constructor(element: HTMLElement, vertical: () => boolean) {
    this.element = element;
    this.#vertical = vertical;
  }

  get gliding(): boolean {
    return this.element.getAnimations().length > 0;
  }

  /** At once, or under the finger. */
  put(offset: number): void {
    this.element.classList.add('dirslider_noTransition');
    this.#move(offset);
  }

  glide(offset: number, time = ''): void {
    this.element.style.transition = time && `transform ${time}`;
    this.element.classList.remove('dirslider_noTransition');
    this.#move(offset);
  }

  /** Where it is now, on its way. */
  seen(): number {
    const now = new DOMMatrix(getComputedStyle(this.element).transform);
    return this.#vertical() ? now.m42 : now.m41;
  }

  /** Brings each element of a carousel to the round in which the strip shows it. */
  turn(items: HTMLElement[], position: number): void {
    items.forEach((item, index) => {
      const turns = rounds(position, index, items.length);
      const translate = turns ? `${turns * items.length * 100}%` : '';
      if (item.style.translate !== translate) item.style.translate = translate;
    });
  }

  #move(offset: number): void {
    const way = this.#vertical() ? `0, ${offset}px` : `${offset}px, 0`;
    this.element.style.transform = `translate3d(${way}, 0)`;
  }
}
