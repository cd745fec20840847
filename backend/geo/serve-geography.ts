import type { FastifyInstance, FastifyReply } from 'fastify';
import { Refusal } from '../api.ts';
import { type Address, addressAt, findAddresses } from './addresses.ts';
import { countryTile } from './country-tile.ts';
import { portrait } from './instructors.ts';
import { instructor, nearestPoints } from './meeting-points.ts';
import { streetPicture } from './street-picture.ts';
import { streetTile } from './street-tile.ts';
import { SIZE } from './tile.ts';
import type { Spot } from './towns.ts';

interface Asked {
  Params: Record<string, string | undefined>;
  Querystring: Record<string, string | undefined>;
}

const LAST_COUNTRY_ZOOM = 10;

const drawing = (reply: FastifyReply, svg: string) =>
  reply.header('cache-control', 'public, max-age=86400').type('image/svg+xml').send(svg);

const collection = (features: object[]) => ({ type: 'FeatureCollection', features });

function spotOf(latitude?: string, longitude?: string): Spot {
  const spot = { latitude: Number(latitude || NaN), longitude: Number(longitude || NaN) };
  if (Math.abs(spot.latitude) <= 90 && Math.abs(spot.longitude) <= 180) return spot;
  throw new Refusal(400, { message: 'Not a position' });
}

/** A point of interest has lists where an address has texts, and no label. */
function feature({ type, name, postcode, city, latitude, longitude }: Address, rank: number) {
  const score = 0.95 - rank / 20;
  const label = type === 'municipality' ? name : `${name} ${postcode} ${city}`;
  return {
    type: 'Feature',
    geometry: { type: 'Point', coordinates: [longitude, latitude] },
    properties:
      type === 'station'
        ? { toponym: name, name: [name], postcode: [postcode], city: [city], score }
        : { label, name, postcode, city, score, type },
  };
}

/** What the state's public services answer in life: tiles, addresses, street pictures. */
export function serveGeography(app: FastifyInstance): void {
  app.get<Asked>('/geo/tiles/:z/:x/:y.svg', async ({ params }, reply) => {
    const [zoom = NaN, x = NaN, y = NaN] = [params['z'], params['x'], params['y']].map(Number);
    const exists = (n: number, count: number) => Number.isInteger(n) && n >= 0 && n < count;
    if (!exists(zoom, 20) || !exists(x, 2 ** zoom) || !exists(y, 2 ** zoom)) {
      throw new Refusal(404, { message: 'No such tile' });
    }
    const tile = { zoom, left: x * SIZE, top: y * SIZE };
    return drawing(reply, zoom > LAST_COUNTRY_ZOOM ? streetTile(tile) : countryTile(tile));
  });

  app.get<Asked>('/geo/geocodage/search', async ({ query: { q = '', limit } }) => {
    if (!/^[\p{L}\d].{2,199}$/u.test(q)) {
      throw new Refusal(400, { message: 'q must hold 3 to 200 signs, a letter or digit first' });
    }
    return collection(findAddresses(q, Number(limit ?? 10)).map(feature));
  });

  app.get<Asked>('/geo/geocodage/reverse', async ({ query: { lat, lon } }) =>
    collection(addressAt(spotOf(lat, lon)).map(feature)),
  );

  // Two meeting points out of three have been photographed; the second has not.
  app.get<Asked>('/geo/pictures/search', async ({ query, protocol, host }) => {
    const [longitude, latitude] = String(query['place_position']).split(',');
    const point = nearestPoints(spotOf(latitude, longitude), 'all', 0.05)[0];
    if (!point || point.id % 3 === 2) return collection([]);
    return collection([
      {
        type: 'Feature',
        assets: { sd: { href: `${protocol}://${host}/geo/pictures/${point.id}.svg` } },
        providers: [{ name: 'École de conduite', roles: ['producer'] }],
        properties: { 'view:azimuth': 0, license: 'CC-BY-SA-4.0' },
      },
    ]);
  });

  app.get<Asked>('/geo/pictures/:id.svg', async ({ params }, reply) =>
    drawing(reply, streetPicture(String(params['id']))),
  );

  app.get<Asked>('/geo/instructors/:size/:id.svg', async ({ params }, reply) => {
    const one = instructor(params['id']);
    if (!one) throw new Refusal(404, { message: 'No such instructor' });
    return drawing(reply, portrait(one));
  });
}
