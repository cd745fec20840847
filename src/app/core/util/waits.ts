import { within } from '../../platform/within';

export function pause(time: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, time));
}

/** The work's value, or null once `time` milliseconds have passed without one. The work goes on. */
export const atMost = <T>(time: number, work: Promise<T>): Promise<T | null> =>
  within(time, work, () => null);
