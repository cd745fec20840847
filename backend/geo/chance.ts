/** A number from 0 up to 1 that is always the same for the same keys. */
export function chance(...keys: (string | number)[]): number {
  const text = keys.join();
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  hash = Math.imul(hash ^ (hash >>> 13), 3266489909);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

export function oneOf<T>(choices: readonly T[], ...keys: (string | number)[]): T {
  return choices[Math.floor(chance(...keys) * choices.length)]!;
}
