/*
 * Checks how a card gets its week, its distance and its gearbox kind, and how a rating becomes
 * icons. The fixtures hold only the fields that these functions read.
 */
import { cardOfPin, cardOfResult, starsOf } from './result-card';

/**
 * The distance is in kilometres: 0.045 must read as 45m.
 */
const location = { name: 'Gare', distance: 0.045, position: null };
const teacher = (automatic_car: boolean) => ({
  first_name: 'A',
  rating: 4,
  nb_rating: 1,
  automatic_car,
});

describe('a result card', () => {
  it('lists the week from Monday, but no empty week of a search', () => {
    const day_of_week = ['0-Sunday', '1-Monday'].map((key) => ({
      key,
      min_hour: '8:00',
      max_hour: '9:00',
    }));
    // Sunday is given first and must still come last; the five days without hours become dashes.
    const { horaires } = cardOfResult({ location, day_of_week, teachers: [] });
    expect(horaires.map(({ horaire }) => horaire).join('|')).toBe(
      '8:00 - 9:00|-|-|-|-|-|8:00 - 9:00',
    );
    // The same empty week gives no rows for a search result but seven for a pin.
    const empty = { day_of_week: [], teachers: [] };
    expect(cardOfResult({ location, ...empty })).toMatchObject({ horaires: [], distance: '45m' });
    expect(cardOfPin(location, empty).horaires).toHaveLength(7);
  });

  it.each([
    [[], null],
    [[true, true], 'BVA'],
    [[false], 'BVM'],
    [[false, true], 'ALL'],
  ])('with automatic cars %j is of the kind %s', (cars, kind) => {
    const week = { day_of_week: [], teachers: cars.map(teacher) };
    expect(cardOfPin(location, week).gearboxTypeOnLocation).toBe(kind);
  });

  it('draws half a star', () => {
    expect(starsOf(3.5).join(' ')).toBe('StarFill StarFill StarFill StarHalf Star');
  });
});
