/** How far a flick carries on, in milliseconds of its speed. */
const GLIDE = 150;

/** The stop at which a sheet comes to rest; 0 closes it. Speed is height gained a millisecond. */
export function restingStop(stops: readonly number[], height: number, speed: number): number {
  const aim = height + speed * GLIDE;
  return [0, ...stops].reduce((best, stop) =>
    Math.abs(stop - aim) < Math.abs(best - aim) ? stop : best,
  );
}
