/*
 * Checks the geography from the geocoder's answers to the meeting points, partly by direct calls
 * and partly through the API. The expected texts depend on the derived values, so a change to the
 * hash, its keys or the order of streets and towns can break them.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { Client, type Json } from '../tests/testing.ts';
import { findAddresses } from './addresses.ts';
import { meetingPoints, nearestPoints } from './meeting-points.ts';
import { towns } from './towns.ts';

/**
 * Shared by the tests of this file; its server must be closed at the end.
 */
const client = new Client();
after(() => client.server.close());

test('the geocoder places what people type', () => {
  // Typed text, then the first answer as name, postal code and city; undefined where nothing may
  // be found.
  const cases: [string, string | undefined][] = [
    ['lyon', 'Lyon|69001|Lyon'],
    ['Lyon (69003)', 'Lyon|69003|Lyon'],
    ['75011', 'Paris|75011|Paris'],
    ['st etienne', 'Saint-Étienne|42000|Saint-Étienne'],
    ['14 rue de Sèze, Lyon', '14 Rue de Sèze|69006|Lyon'],
    ['14 Rue de Sèze 69006 Lyon', '14 Rue de Sèze|69006|Lyon'],
    ['3 avenue victor hugo 48000', '3 Avenue Victor Hugo|48000|Mende'],
    ['2 rue de la paix mende', '2 Rue de la Paix|48000|Mende'],
    ['10 rue de Sèze', '10 Rue de Sèze|75012|Paris'],
    ['gare de Mende', 'Gare de Mende|48000|Mende'],
    ['14 rue', '14 Rue de la République|75012|Paris'],
    ['zzzz qqqq', undefined],
    ['12 rue des zzz qqqq', undefined],
  ];
  for (const [text, wanted] of cases) {
    const [first] = findAddresses(text, 5);
    // Without an answer the left side stays undefined and is compared as such.
    assert.equal(first && `${first.name}|${first.postcode}|${first.city}`, wanted, text);
  }
});

test('every larger town has both gearboxes nearby, and Mende has nothing', () => {
  for (const town of towns.filter((one) => one.population > 50_000 && one.latitude > 41)) {
    // The two spellings also check that the case of the gearbox doesn't matter.
    assert.ok(nearestPoints(town, 'bvm').length && nearestPoints(town, 'BVA').length, town.name);
  }
  assert.deepEqual(nearestPoints(towns.find(({ name }) => name === 'Mende')!), []);
  assert.ok(meetingPoints.every(({ departement }) => departement));
});

test('a point has the same coordinates in the list and in a search', async () => {
  const all = await client.ask('GET /api/v1/locations gearbox_type=bva');
  const near = await client.ask('GET /api/v1/availability?lat=45.76&lng=4.85 gearbox_type=bva');
  // Without this an empty answer would pass, as the loop would check nothing.
  assert.ok(near.body.length > 3);
  for (const { location, teachers } of near.body) {
    // Points are matched by name, so names must be unique among those compared.
    const listed = all.body.find(({ name }: Json) => name === location.name);
    assert.deepEqual(listed.coordinates, location.coordinates);
    assert.ok(teachers.every(({ automatic_car }: Json) => automatic_car));
  }
  assert.equal((await client.ask('GET /api/v3/locations/nearest?lat=45&lng=4')).status, 422);
});
