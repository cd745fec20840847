import type { View } from './road/view.ts';

/** Where something lies in a picture: its middle, and half its width and height. */
export interface Spot {
  x: number;
  y: number;
  rx: number;
  ry: number;
}

export const spotOf = (left: number, top: number, w: number, h: number): Spot => ({
  x: left + w / 2,
  y: top + h / 2,
  rx: w / 2,
  ry: h / 2,
});

/** While a scene is drawn it notes here where its things are, for the marks of a correction. */
export class Stage {
  /** The perspective of a road scene. */
  view: View | undefined;
  readonly #spots = new Map<string, Spot>();

  name(name: string, spot: Spot): void {
    this.#spots.set(name, spot);
  }

  /** Things of a kind are numbered as they come: vehicle1, vehicle2… */
  count(kind: string, spot: Spot): void {
    let number = 1;
    while (this.#spots.has(kind + number)) number++;
    this.name(kind + number, spot);
  }

  all(): Spot[] {
    return [...this.#spots.values()];
  }

  find(name: string): Spot {
    const spot = this.#spots.get(name);
    if (spot) return spot;
    throw new Error(`The picture has no "${name}", only: ${[...this.#spots.keys()].join(', ')}`);
  }
}
