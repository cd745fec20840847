/** The work's outcome, or a failure once `time` milliseconds have passed without one. */
export function within<T>(time: number, work: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`No answer within ${time} ms`)), time);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
