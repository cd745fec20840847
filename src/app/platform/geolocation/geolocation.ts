import type { Position } from '../map/position';
import { part } from '../part';

export interface Geolocation {
  /** Where the device is. `failed`: refused, unknown, or not told within `patience` milliseconds. */
  current(patience?: number): Promise<Position | 'unsupported' | 'failed'>;
}

/** Long enough to read the browser's question. */
const PATIENCE = 20_000;

/** A phone's web view has it too. */
class BrowserGeolocation implements Geolocation {
  async current(patience = PATIENCE): Promise<Position | 'unsupported' | 'failed'> {
    if (!navigator.geolocation) return 'unsupported';
    return new Promise((resolve) => {
      // The browser's own time limit doesn't run while its question is open.
      const timer = setTimeout(resolve, patience, 'failed');
      const end = (answer: Position | 'failed') => {
        clearTimeout(timer);
        resolve(answer);
      };
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => end({ lat: coords.latitude, lng: coords.longitude }),
        () => end('failed'),
      );
    });
  }
}

export const GEOLOCATION = part<Geolocation>('geolocation', () => new BrowserGeolocation());
