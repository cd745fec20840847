/*
 * Runs the store against a fake IndexedDB whose values lie in a map the tests can reach. A test
 * opens the store and writes a token, then breaks the connection for a moment or for good, and
 * looks at what the store still answers. Stubbed globals are put back after each test.
 */
import { BrowserStore } from './browser-store';

/** As much of IndexedDB as the store uses; `lose()` ends all connections that are open. */
function fakeDatabase() {
  const values = new Map<string, unknown>();
  // A connection keeps the age at which it was opened. After lose() the age goes from 0 to 1, so
  // the old connection throws while one opened now works; with reachable false, a new one throws
  // too.
  const state = { age: 0, reachable: true, values, lose: () => state.age++ };
  type Told = Partial<Record<'onsuccess' | 'oncomplete', () => void>>;
  const answer = (result?: unknown) => {
    const request: Told & { result: unknown } = { result };
    // Answers a turn later, since the caller sets onsuccess after it has received the request.
    setTimeout(() => request.onsuccess?.());
    return request;
  };
  const connection = (age: number) => ({
    transaction() {
      // The name matters: the store connects again for UnknownError, but passes on errors with
      // names it doesn't list.
      if (age !== state.age || !state.reachable) throw new DOMException('Lost', 'UnknownError');
      const objectStore = () => ({
        transaction: Object.assign(answer(), { commit: vi.fn() }),
        get: (key: string) => answer(values.get(key)),
        getAllKeys: () => answer([...values.keys()]),
        put: (value: unknown, key: string) => values.set(key, value),
        delete: (key: string) => values.delete(key),
      });
      return { objectStore };
    },
  });
  vi.stubGlobal('indexedDB', { open: () => answer(connection(state.age)) });
  return state;
}

async function storeWithToken() {
  const database = fakeDatabase();
  const store = new BrowserStore('test');
  await store.open();
  await store.set('token', 'first');
  return { database, store };
}

afterEach(() => vi.unstubAllGlobals());

it('opens a lost database anew, to read and to write', async () => {
  const { database, store } = await storeWithToken();
  // Memory still holds 'first', so this value can come from the database alone.
  database.values.set('token', 'of another tab');
  database.lose();
  expect(await store.get('token')).toBe('of another tab');
  database.lose();
  await store.set('token', 'second');
  expect(database.values.get('token')).toBe('second');
});

it('answers from memory while it stays lost, but not with what was removed or never read', async () => {
  const { database, store } = await storeWithToken();
  database.reachable = false;
  expect(await store.get('token')).toBe('first');
  await expect(store.get('other')).rejects.toThrow('Lost');
  // The removal fails, yet the remembered value goes, which leaves the next get nothing to fall
  // back on.
  await expect(store.remove('token')).rejects.toThrow('Lost');
  await expect(store.get('token')).rejects.toThrow('Lost');
});
