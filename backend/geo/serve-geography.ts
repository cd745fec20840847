/*
 * Answers the map and geocoding routes under /geo. Each handler checks its input, asks the
 * address, meeting point or drawing functions, and wraps the result as GeoJSON features or as an
 * SVG. Bad input ends in a Refusal with its status, thrown before anything is searched or drawn.
 */
import type { FastifyInstance, FastifyReply } from 'fastify';
import { Refusal } from '../server/api.ts';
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

/**
 * Up to this zoom tiles show the country's outlines; from 11 on they show streets.
 */
const LAST_COUNTRY_ZOOM = 10;

/**
 * Browsers and proxies may keep a drawing for a day, so a changed one can show late.
 */
const drawing = (reply: FastifyReply, svg: string) =>
  reply.header('cache-control', 'public, max-age=86400').type('image/svg+xml').send(svg);

const collection = (features: object[]) => ({ type: 'FeatureCollection', features });

function spotOf(latitude?: string, longitude?: string): Spot {
  // Number('') is 0, which would place an empty value on the equator. As NaN it fails both
  // comparisons below and is refused, like any text that isn't a number.
  const spot = { latitude: Number(latitude || NaN), longitude: Number(longitude || NaN) };
  if (Math.abs(spot.latitude) <= 90 && Math.abs(spot.longitude) <= 180) return spot;
  throw new Refusal(400, { message: 'Not a position' });
}

/**
 * The score only mirrors the order: 0.95, 0.9, 0.85 and so on. The list must therefore come with
 * the best match first.
 */
const byScore = (features: { properties: object }[]) =>
  collection(
    features.map((one, rank) => ({
      ...one,
      properties: { ...one.properties, score: 0.95 - rank / 20 },
    })),
  );

/**
 * GeoJSON puts the longitude first, the other way round from most of the calls here.
 */
const pointAt = ({ latitude, longitude }: Spot, properties: object) => ({
  type: 'Feature',
  geometry: { type: 'Point', coordinates: [longitude, latitude] },
  properties,
});

/** A point of interest has lists where an address has texts, and no label. */
function feature(address: Address) {
  const { type, name, postcode, city } = address;
  const label = type === 'municipality' ? name : `${name} ${postcode} ${city}`;
  return type === 'station'
    ? pointAt(address, { toponym: name, name: [name], postcode: [postcode], city: [city] })
    : pointAt(address, { label, name, postcode, city, type });
}

/** Among the points of interest a town has all its postal codes, and no city. */
function townFeature({ town }: Address) {
  // Taken from the town itself, so the position is its centre even when the address found was for
  // another of its postal codes.
  const { name, postcodes: postcode } = town;
  const category = ['administratif', 'commune'];
  return pointAt(town, { toponym: name, name: [name], postcode, category });
}

/** What the state's public services answer in life: tiles, addresses, street pictures. */
export function serveGeography(app: FastifyInstance): void {
  app.get<Asked>('/geo/tiles/:z/:x/:y.svg', async ({ params }, reply) => {
    const [zoom = NaN, x = NaN, y = NaN] = [params['z'], params['x'], params['y']].map(Number);
    // Zoom 2 has columns and rows 0 to 3. Missing or unreadable parts are NaN, which is no
    // integer, and end in the 404 as well.
    const exists = (n: number, count: number) => Number.isInteger(n) && n >= 0 && n < count;
    if (!exists(zoom, 20) || !exists(x, 2 ** zoom) || !exists(y, 2 ** zoom)) {
      throw new Refusal(404, { message: 'No such tile' });
    }
    // The corner in pixels of the whole map at this zoom.
    const tile = { zoom, left: x * SIZE, top: y * SIZE };
    return drawing(reply, zoom > LAST_COUNTRY_ZOOM ? streetTile(tile) : countryTile(tile));
  });

  app.get<Asked>('/geo/geocodage/search', async ({ query }) => {
    const { q = '', limit = '10', index = 'address' } = query;
    if (!/^[\p{L}\d].{2,199}$/u.test(q)) {
      throw new Refusal(400, { message: 'q must hold 3 to 200 signs, a letter or digit first' });
    }
    const found = findAddresses(q, Number(limit));
    // The index is a list with commas; without "poi" in it stations are left out.
    if (!index.split(',').includes('poi')) {
      return byScore(found.filter(({ type }) => type !== 'station').map(feature));
    }
    const towns = found.filter(({ type }) => type === 'municipality').map(townFeature);
    // A town stands here twice, as a point of interest and as an address, so the joined list is
    // cut to the limit again.
    return byScore([...towns, ...found.map(feature)].slice(0, Number(limit)));
  });

  app.get<Asked>('/geo/geocodage/reverse', async ({ query: { lat, lon } }) =>
    byScore(addressAt(spotOf(lat, lon)).map(feature)),
  );

  // Two meeting points out of three have been photographed; the second has not.
  app.get<Asked>('/geo/pictures/search', async ({ query, protocol, host }) => {
    // Longitude comes first here too. Without the parameter neither part is a number, and spotOf
    // refuses it.
    const [longitude, latitude] = String(query['place_position']).split(',');
    // Only a point within 50 metres counts as being at this place.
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
    // The size in the path isn't read: an SVG scales, so every size gets the same drawing.
    const one = instructor(params['id']);
    if (!one) throw new Refusal(404, { message: 'No such instructor' });
    return drawing(reply, portrait(one));
  });
}
