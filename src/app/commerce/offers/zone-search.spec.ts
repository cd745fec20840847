/*
 * Checks `ZoneSearch` with lookups that the test answers by hand, so it decides in which order
 * they arrive.
 */
import type { NearestMeetingPoint } from '../../core/meeting-points/meeting-point';
import { success, type Result } from '../../core/result';
import { ZoneSearch } from './zone-search';

const here = { lat: 45, lng: 4 };
const point = (zipcode: string, pricing_zone_id: number | null = 1) =>
  success([
    { zipcode, departement: { number: zipcode.slice(0, 2), department: 'Ici', pricing_zone_id } },
  ] as NearestMeetingPoint[]);

it('holds the zone of the last address only', async () => {
  const answers: ((points: Result<NearestMeetingPoint[]>) => void)[] = [];
  const search = new ZoneSearch(() => new Promise((answer) => answers.push(answer)));
  const both = Promise.all([search.search(here), search.search(here)]);
  // The second search is answered first; the late answer for 69003 must not replace 77100, whose
  // '77' gives the label.
  answers[1]!(point('77100'));
  answers[0]!(point('69003'));
  await both;
  expect(search.zone()).toMatchObject({ label: 'Île-de-France', zipCode: '77100' });

  const unpriced = search.search(here);
  // Without a pricing zone the search still succeeds, but there is no zone.
  answers[2]!(point('48000', null));
  await unpriced;
  expect([search.state(), search.zone()]).toEqual(['found', null]);
});
