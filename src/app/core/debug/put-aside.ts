import type { StorageService } from '../store/storage-service';

/** All that was on the device before a report took its place. No report tells of it: it has a "-". */
export const OWN = 'device-own';

export type Entries = Record<string, unknown>;

/** Wipes the device's data. Those of a report make room for what was there before. */
export async function wipe(storage: StorageService): Promise<void> {
  const own = await storage.get<Entries>(OWN);
  await storage.clearKeeping(own ? [OWN] : []);
  if (!own) return;
  await fill(storage, own);
  await storage.remove(OWN);
}

export async function fill(
  storage: StorageService,
  entries: Entries,
  but: string[] = [],
): Promise<void> {
  for (const [key, value] of Object.entries(entries)) {
    if (!but.includes(key)) await storage.set(key, value);
  }
}
