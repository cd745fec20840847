/*
 * Checks that only the newest search of a `PointLookup` may set its result: two searches are
 * answered in reverse order, and a third is forgotten before its answer.
 */
import { success, type Result } from '../../core/result';
import { PointLookup } from './point-lookup';

const place = { label: 'Lyon', position: { lat: 45, lng: 4 }, postcode: null, city: null };

it('shows neither a late answer nor one for a text that was changed since', async () => {
  const answers: ((found: Result<string>) => void)[] = [];
  // Keeps the resolver of each call, so the test decides when and in which order the searches end.
  const lookup = new PointLookup<string>(() => new Promise((answer) => answers.push(answer)));
  const searches = [lookup.search(place), lookup.search(place)];
  answers[1]!(success('second'));
  answers[0]!(success('first'));
  await Promise.all(searches);
  expect(lookup.found()).toBe('second');

  const third = lookup.search(place);
  expect(lookup.found()).toBeNull();
  lookup.forget();
  answers[2]!(success('third'));
  await third;
  expect([lookup.found(), lookup.busy()]).toEqual([null, false]);
});
