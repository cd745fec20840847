/** Fast screens show more frames than the particles are made for. */
const SHORTEST_FRAME = 10;

/** Colours in turn, each for ten particles. */
export function colourCycle(colours: readonly string[]): () => string {
  let given = 0;
  return () => colours[Math.floor(given++ / 10) % colours.length] ?? '';
}

export const integer = (from: number, to: number): number =>
  Math.floor(Math.random() * (to - from + 1) + from);

/** A canvas as large as the window, and its frames: `draw` says whether another one follows. */
export class ParticleCanvas {
  readonly #canvas: HTMLCanvasElement;
  readonly #draw: (context: CanvasRenderingContext2D) => boolean;
  #context: CanvasRenderingContext2D | null = null;
  #frame = 0;

  constructor(canvas: HTMLCanvasElement, draw: (context: CanvasRenderingContext2D) => boolean) {
    this.#canvas = canvas;
    this.#draw = draw;
    this.fit();
  }

  get width(): number {
    return this.#canvas.width;
  }
  get height(): number {
    return this.#canvas.height;
  }

  fit(): void {
    this.#canvas.width = innerWidth;
    this.#canvas.height = innerHeight;
  }

  /** False where nothing can be drawn. */
  start(): boolean {
    this.stop();
    const context = (this.#context ??= this.#canvas.getContext('2d'));
    if (!context) return false;
    let last = -Infinity;
    const next = (time: number): void => {
      this.#frame = requestAnimationFrame(next);
      if (time - last < SHORTEST_FRAME) return;
      last = time;
      context.clearRect(0, 0, this.width, this.height);
      if (!this.#draw(context)) this.stop();
    };
    this.#frame = requestAnimationFrame(next);
    return true;
  }

  stop(): void {
    cancelAnimationFrame(this.#frame);
    this.#context?.clearRect(0, 0, this.width, this.height);
  }
}

/** A short streak, `size` thick at most, from the right of `x` down to the left. */
export function drawStreak(
  context: CanvasRenderingContext2D,
  { x, y, tilt, color }: { x: number; y: number; tilt: number; color: string },
  size: number,
): void {
  context.beginPath();
  context.lineWidth = size / 2;
  context.strokeStyle = color;
  context.moveTo(x + tilt + size / 4, y);
  context.lineTo(x + tilt, y + tilt + size / 4);
  context.stroke();
}
