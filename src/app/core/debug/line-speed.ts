/**
 * Estimates the speed of the connection by timing the download of a picture whose size is known in
 * advance. Load, error or timer, whichever comes first, settles the promise, and a failure gives
 * null, not a rejection.
 */
export interface LineSpeed {
  bps: string;
  kbps: string;
  Mbps: string;
}

/** Bytes of the picture that is fetched to measure. */
const SIZE = 367_000;
const PATIENCE = 20_000;

/** Null when the picture does not come, or takes too long. */
export function lineSpeed(picture: string): Promise<LineSpeed | null> {
  if (!picture) return Promise.resolve(null);
  return new Promise((resolve) => {
    const started = Date.now();
    const image = new Image();
    const timer = setTimeout(() => resolve(null), PATIENCE);
    const ended = (speed: LineSpeed | null) => {
      clearTimeout(timer);
      resolve(speed);
    };
    image.onload = () => ended(speedOf(Date.now() - started));
    image.onerror = () => ended(null);
    // The start time in the address makes it new each time, so the browser's cache does not
    // answer.
    image.src = `${picture}?nnn=${started}`;
  });
}

export function speedOf(milliseconds: number): LineSpeed {
  // At least 1 ms, against a division by zero. 1000 ms gives 2936000.00 bps, 2867.19 kbps and 2.80
  // Mbps.
  const bits = ((SIZE * 8) / (Math.max(milliseconds, 1) / 1000)).toFixed(2);
  const kilobits = (Number(bits) / 1024).toFixed(2);
  const megabits = (Number(kilobits) / 1024).toFixed(2);
  return { bps: `${bits} bps`, kbps: `${kilobits} kbps`, Mbps: `${megabits} Mbps` };
}
