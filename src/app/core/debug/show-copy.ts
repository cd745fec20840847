import type { StorageService } from '../store/storage-service';
import { fill, OWN, type Entries } from './put-aside';

const REPLAYING = 'transformed';

/**
 * A report's copy of a store takes the place of ours, which stays whole beside it; false if there is
 * no room for both. `session`: keys of the one that is open, which comes to its end with the copy.
 */
export async function showCopy(
  storage: StorageService,
  copy: Entries,
  session: { token: string; student: string },
): Promise<boolean> {
  const keys = await storage.keys();
  if (!keys.includes(OWN)) {
    const lasting = keys.filter((key) => !Object.values(session).includes(key));
    const values = await Promise.all(lasting.map((key) => storage.get(key)));
    const own = Object.fromEntries(lasting.map((key, i) => [key, values[i]]));
    if (!(await storage.set(OWN, own))) {
      await storage.remove(OWN);
      return false;
    }
  }
  // First: whoever is cut off from here on gets their own back.
  await storage.set(REPLAYING, true);
  const kept = [session.token, OWN, REPLAYING];
  await storage.clearKeeping(kept);
  await fill(storage, copy, kept);
  return true;
}
