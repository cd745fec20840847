/**
 * The work's outcome, or `late`'s once `time` milliseconds have passed without one: a failure, unless
 * it gives something else. The work goes on.
 */
export function within<T, Late = never>(
  time: number,
  work: Promise<T>,
  late: () => Late = () => {
    throw new Error(`No answer within ${time} ms`);
  },
): Promise<T | Late> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<void>((resolve) => (timer = setTimeout(resolve, time)));
  return Promise.race([work, limit.then(late)]).finally(() => clearTimeout(timer));
}
