/*
 * Feeds hand-made features to placesOf and compares the labels, postal codes and cities of the
 * places that come out. No request is made: the helpers build features that share one position, so
 * only names and postal codes tell them apart.
 */
import { placesOf } from './geocoder';

const feature = (properties: object) => ({
  geometry: { coordinates: [4.85, 45.76] },
  properties,
});
const town = (name: string, ...postcode: string[]) =>
  feature({ toponym: name, name: [name], postcode, category: ['administratif', 'commune'] });
const written = (text: string, ...features: object[]) =>
  placesOf(features, text).map(({ label, postcode, city }) => [label, postcode, city]);

describe('the answers of the geocoder', () => {
  it('has a row for each town, with its postal code', () => {
    const address = { label: 'Lyon', name: 'Lyon', postcode: '69002', city: 'Lyon' };
    const lyon = [
      town('Lyon', '69001', '69002', '69003'),
      feature({ ...address, type: 'municipality' }),
    ];
    // The text holds no postal code, so the town takes its first, 69001. The second feature would
    // be "Lyon (69002)", a label the first has already claimed along with its other codes, and is
    // dropped.
    expect(written('lyon', ...lyon)).toEqual([['Lyon (69001)', '69001', 'Lyon']]);
    expect(written('Lyon (69003)', ...lyon)).toEqual([['Lyon (69003)', '69003', 'Lyon']]);
    // Same name but no postal code in common: both towns stay.
    const saints = [town('Saint-Denis', '97400'), town('Saint-Denis', '93200', '93210')];
    expect(written('saint-denis', ...saints).map(([label]) => label)).toEqual([
      'Saint-Denis (97400)',
      'Saint-Denis (93200)',
    ]);
  });

  it.each([
    [
      { label: '3 Rue Foch 48000 Mende', name: '3 Rue Foch', city: 'Mende' },
      '3 Rue Foch 48000 Mende',
    ],
    [{ name: ['Gare de Mende'], postcode: ['48000'], city: ['Mende'] }, 'Gare de Mende, Mende'],
    [{ name: ['Gare'], postcode: ['48000'] }, 'Gare (48000)'],
    [{ name: ['Lozère'] }, 'Lozère'],
    [{ postcode: '48000' }, undefined],
  ])('writes %o as %s', (properties, label) => {
    expect(placesOf([feature(properties)])[0]?.label).toBe(label);
  });
});
