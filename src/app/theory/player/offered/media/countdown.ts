/** Runs out once; the time spent paused does not count, however slowly a hidden page ticks. */
export class Countdown {
  #left: number;
  #since = 0;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    time: number,
    private readonly end: () => void,
  ) {
    this.#left = time;
  }

  resume(): void {
    if (this.#timer) return;
    this.#since = Date.now();
    this.#timer = setTimeout(this.end, this.#left);
  }

  pause(): void {
    if (!this.#timer) return;
    clearTimeout(this.#timer);
    this.#timer = undefined;
    this.#left -= Date.now() - this.#since;
  }
}
