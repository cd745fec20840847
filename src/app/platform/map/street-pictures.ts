import { environment } from '../../../environments/environment';
import { part } from '../part';
import { fetchFeatures } from './features';
import type { Position } from './position';

export interface StreetPicture {
  address: string;
  /** Where the middle of the picture looks, in degrees from north. */
  azimuth: number;
  /** Author and licence, which must stand with the picture. */
  credit: string;
}

export interface StreetPictures {
  /** Null when there is none, or the service didn't answer. */
  at(position: Position, signal?: AbortSignal): Promise<StreetPicture | null>;
}

interface Feature {
  assets?: { sd?: { href?: string } };
  providers?: { name?: string }[];
  properties?: { 'view:azimuth'?: number; license?: string };
}

class OpenStreetPictures implements StreetPictures {
  async at({ lat, lng }: Position, signal?: AbortSignal): Promise<StreetPicture | null> {
    const query = { place_position: `${lng},${lat}`, place_distance: '0-50', limit: '1' };
    const search = `${environment.maps.streetPictures}/search`;
    const found = (await fetchFeatures<Feature>(search, query, signal))?.[0];
    const address = found?.assets?.sd?.href;
    if (!address) return null;
    const credit = [found.providers?.[0]?.name, found.properties?.license].filter(Boolean);
    return { address, azimuth: found.properties?.['view:azimuth'] ?? 0, credit: credit.join(', ') };
  }
}

export const STREET_PICTURES = part<StreetPictures>(
  'street pictures',
  () => new OpenStreetPictures(),
);
