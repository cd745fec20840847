export const clamp = (value: number, min: number, max: number) =>
  Math.min(Math.max(value, min), max);

/** The place of a carousel's position among its elements. */
export const indexOf = (position: number, count: number) =>
  count ? ((position % count) + count) % count : 0;

/** How many rounds an element moves on, to stand where the carousel looks: it has no end. */
export const rounds = (position: number, index: number, count: number) =>
  Math.round((position - index) / count) || 0;

/** Past an end, the strip follows the finger only in part. */
export function stretched(offset: number, min: number): number {
  const within = clamp(offset, min, 0);
  return within + (offset - within) * 0.4;
}

interface Flick {
  /** The way from press to release, in px, and its time. */
  distance: number;
  seconds: number;
  /** The last step of the finger, with its sign. */
  lastStep: number;
  windowWidth: number;
}

/** How far a strip runs on after a flick: its speed, then steps that get smaller every 20 ms. */
export function coast({ distance, seconds, lastStep, windowWidth }: Flick): number {
  if (!lastStep || seconds <= 0) return 0;
  const [brake, lasting] = windowWidth > 768 ? [1.5, 20] : windowWidth > 375 ? [1.25, 30] : [1, 40];
  const steps = Math.max(0, Math.abs(lastStep) / brake - 1) * (lasting - 1);
  return Math.sign(lastStep) * (distance / seconds + steps);
}
