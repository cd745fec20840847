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

/** An address has texts where a point of interest has lists of them, and no label. */
interface Feature {
  geometry?: { coordinates?: unknown };
  properties?: Partial<Record<'label' | 'name' | 'postcode' | 'city', string | string[]>>;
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
    const places = (await fetchFeatures<Feature>(address, query, signal))?.flatMap(placeOf);
    const isFirst = (place: Place, i: number, all: Place[]) =>
      all.findIndex(({ label }) => label === place.label) === i;
    return places?.filter(isFirst) ?? null;
  }
}

function placeOf({ geometry, properties = {} }: Feature): Place[] {
  const first = (value?: string | string[]) => [value].flat()[0] || null;
  const position = positionOfPair(geometry?.coordinates);
  const [name, postcode, city] = [properties.name, properties.postcode, properties.city].map(first);
  // Many towns share their name with another.
  const label =
    name && name === city
      ? [name, postcode && `(${postcode})`].filter(Boolean).join(' ')
      : (first(properties.label) ?? [name, city].filter(Boolean).join(', '));
  return position && label ? [{ label, position, postcode: postcode!, city: city! }] : [];
}

export const GEOCODER = part<Geocoder>('geocoder', () => new NationalGeocoder());
