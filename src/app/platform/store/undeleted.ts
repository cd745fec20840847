const KEY = 'undeleted';

/**
 * Keys that a full or damaged store did not delete. They are noted beside it, so that the next start
 * shows nobody what a student took back.
 */
export function undeleted(): string[] {
  try {
    const keys: unknown = JSON.parse(localStorage.getItem(KEY) ?? '[]');
    return Array.isArray(keys) ? keys.map(String) : [];
  } catch {
    return [];
  }
}

export function noteUndeleted(key: string, isThere: boolean): void {
  const before = undeleted();
  if (before.includes(key) === isThere) return;
  const keys = isThere ? [...before, key] : before.filter((one) => one !== key);
  try {
    if (keys.length > 0) localStorage.setItem(KEY, JSON.stringify(keys));
    else localStorage.removeItem(KEY);
  } catch {
    // Then it counts for this run.
  }
}
