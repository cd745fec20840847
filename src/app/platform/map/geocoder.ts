import { environment } from '../../../environments/environment';
import { part } from '../part';
import { fetchFeatures } from './features';
import { positionOfPair, type Position } from './position';

export interface Place {
  /** The whole address, as one would write it. */
  label: string;
  position: Position;
  postcode: string | null;
  city: string | null;
}

/** Places of France, the best first. An empty list: there is none. Null: the service didn't answer. */
export interface Geocoder {
  search(text: string, signal?: AbortSignal): Promise<Place[] | null>;
  reverse(position: Position): Promise<Place[] | null>;
}

/** The service refuses shorter texts. */
export const SHORTEST_SEARCH = 3;
const LONGEST_SEARCH = 200;

/**
 * An address has texts where a point of interest has lists of them, and mostly no label. A town stands
 * among both: as a point of interest it has all its postal codes, but no city.
 */
interface Feature {
  geometry?: { coordinates?: unknown };
  properties?: Partial<
    Record<'label' | 'name' | 'postcode' | 'city' | 'category', string | string[]>
  >;
}

class NationalGeocoder implements Geocoder {
  async search(text: string, signal?: AbortSignal): Promise<Place[] | null> {
    // It also refuses a text that begins with a sign.
    const q = text.replace(/^[^\p{L}\d]+|\s+$/gu, '').slice(0, LONGEST_SEARCH);
    if (q.length < SHORTEST_SEARCH) return [];
    return this.#ask('search', { q, limit: '5', index: 'address,poi' }, signal);
  }

  reverse({ lat, lng }: Position): Promise<Place[] | null> {
    return this.#ask('reverse', { lat: String(lat), lon: String(lng) });
  }

  async #ask(path: string, query: Record<string, string>, signal?: AbortSignal) {
    const address = `${environment.maps.geocoder}/${path}`;
    const features = await fetchFeatures<Feature>(address, query, signal);
    return features && placesOf(features, query['q']);
  }
}

/** Each place once. A town is written with the postal code that was asked for, or its first. */
export function placesOf(features: readonly Feature[], text = ''): Place[] {
  const known = new Set<string>();
  return features.flatMap(({ geometry, properties = {} }) => {
    const textsOf = (field: keyof typeof properties) => [properties[field] ?? []].flat();
    const position = positionOfPair(geometry?.coordinates);
    const [name = ''] = textsOf('name');
    const isTown = textsOf('category').includes('commune') || textsOf('city')[0] === name;
    const city = isTown ? name : textsOf('city')[0];
    const postcodes = textsOf('postcode');
    const postcode = postcodes.find((code) => text.includes(code)) ?? postcodes[0];

    // Many towns share their name with another, and so do stations.
    const withCode = (code?: string) => (name && code ? `${name} (${code})` : name);
    const whole = textsOf('label')[0] ?? (city ? `${name}, ${city}` : withCode(postcode));
    const label = isTown ? withCode(postcode) : whole;
    const names = isTown ? [label, ...postcodes.map(withCode)] : [label];
    const isNew = !names.some((one) => known.has(one));
    names.forEach((one) => known.add(one));
    if (!position || !label || !isNew) return [];
    return [{ label, position, postcode: postcode ?? null, city: city ?? null }];
  });
}

export const GEOCODER = part<Geocoder>('geocoder', () => new NationalGeocoder());
