import { signal } from '@angular/core';
import { randomMinMax } from '../../core/util/utils';

const TURN = 2000;

/** What `waiting-modal` says: another sentence every two seconds, all of them before one comes again. */
export class Waiting {
  /** Both sides of the box, and how often it has turned. */
  readonly faces = signal({ front: '', back: '', turns: 0 });
  /** What the student waits for is there. */
  readonly done = signal(false);
  readonly #sentences: readonly string[];
  #left: string[] = [];
  #atTurn: (() => void) | null = null;
  readonly #clock = setInterval(() => (this.#atTurn ?? (() => this.#turn(this.#draw())))(), TURN);

  constructor(first: string, sentences: readonly string[]) {
    this.#sentences = sentences;
    this.faces.set({ front: first, back: '', turns: 0 });
  }

  /** The last words, now. */
  end(words: string): void {
    this.stop();
    this.done.set(true);
    this.#turn(words);
  }

  /** The last words when the box turns next, so that nothing is cut short. */
  endAtTurn(words: string): Promise<void> {
    return new Promise((resolve) => {
      this.#atTurn = () => {
        this.end(words);
        resolve();
      };
    });
  }

  stop(): void {
    clearInterval(this.#clock);
  }

  #draw(): string {
    if (!this.#left.length) this.#left = [...this.#sentences];
    return this.#left.splice(randomMinMax(0, this.#left.length - 1), 1)[0]!;
  }

  #turn(words: string): void {
    this.faces.update(({ front, back, turns }) =>
      turns % 2
        ? { front: words, back, turns: turns + 1 }
        : { front, back: words, turns: turns + 1 },
    );
  }
}
