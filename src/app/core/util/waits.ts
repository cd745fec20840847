export function pause(time: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, time));
}

/** The work's value, or null once `time` milliseconds have passed without one. The work goes on. */
export function atMost<T>(time: number, work: Promise<T>): Promise<T | null> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(resolve, time, null);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
