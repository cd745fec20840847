import type { Position } from '../map/position';
import { part } from '../part';
import { within } from '../within';

type Whereabouts = Position | 'unsupported' | 'failed';

export interface Geolocation {
  /** Where the device is. `failed`: refused, unknown, or not told within `patience` milliseconds. */
  current(patience?: number): Promise<Whereabouts>;
}

/** Long enough to read the device's question. */
const PATIENCE = 20_000;

const positionIn = ({ coords }: { coords: { latitude: number; longitude: number } }): Position => ({
  lat: coords.latitude,
  lng: coords.longitude,
});

async function askBrowser(): Promise<Whereabouts> {
  if (!navigator.geolocation) return 'unsupported';
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition((found) => resolve(positionIn(found)), reject),
  );
}

/** Through its web view an iPhone would ask twice, the second time in the name of "localhost". */
async function askPhone(timeout: number): Promise<Whereabouts> {
  const { Geolocation } = await import('@capacitor/geolocation');
  return positionIn(await Geolocation.getCurrentPosition({ timeout }));
}

export const GEOLOCATION = part<Geolocation>('geolocation', ({ kind, simulated }) => ({
  current: (patience = PATIENCE) => {
    const asked = kind === 'web' || simulated ? askBrowser() : askPhone(patience);
    // The device's own time limit doesn't run while its question is open.
    return within(patience, asked).catch(() => 'failed');
  },
}));
