/** What belongs to this very tab, until it is closed. A browser may refuse it: then nothing is kept. */
export const tabStorage = {
  get<T>(key: string): T | null {
    return quietly(() => JSON.parse(sessionStorage.getItem(key) ?? 'null') as T | null);
  },
  set(key: string, value: unknown): void {
    quietly(() => sessionStorage.setItem(key, JSON.stringify(value)));
  },
  remove(key: string): void {
    quietly(() => sessionStorage.removeItem(key));
  },
};

function quietly<T>(work: () => T): T | null {
  try {
    return work();
  } catch {
    return null;
  }
}
