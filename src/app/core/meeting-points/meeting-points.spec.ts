/*
 * Checks the two meeting point services and the text helpers against a stubbed `HttpService`.
 * Requests run through the real `pointRequests` and readers, so the cases cover how coordinates
 * are read, when an answer counts as a failure, and which parameters are sent. The helpers are
 * tested directly, with values on both sides of their limits.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HttpService, type RequestOptions } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { success } from '../result';
import { distanceText, gearboxShown, instructorPhoto, pinTitle, ratingOrNew } from './formats';
import { MapTeacherService } from './map-teacher-service';
import { PointsDeRendezVousService } from './points-de-rendez-vous-service';

/**
 * Must run before anything is injected, since it configures the test module. The function it
 * returns gives the options of the latest request, so call it after the service has asked.
 */
function serverAnswering(answer: unknown, offline = false) {
  const get = vi.fn(async (_address: string, _options: RequestOptions) => success(answer));
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { get } },
      { provide: NetworkService, useValue: { isOffline: () => offline } },
    ],
  });
  return () => get.mock.lastCall![1];
}

describe('meeting points', () => {
  it('reads decimal texts, and leaves out what has no place', async () => {
    const point = { id: 3, latitude: '45.76', longitude: '4.86' };
    // Of three items only `point` stays: null is filtered out, and id 4 has no usable coordinates.
    // One readable item is enough for the list to succeed.
    serverAnswering({ data: [null, point, { id: 4, latitude: '', longitude: null }] });
    expect(await TestBed.inject(MapTeacherService).fetchLocations()).toEqual(
      success([{ ...point, id: '3', position: { lat: 45.76, lng: 4.86 } }]),
    );
  });

  it('fails, and reports it, when no item of a list can be read', async () => {
    // The coordinates sit under `attributes.geo`, where neither reader looks. Null is not counted,
    // so one item remains, none is understood, and `readList` throws.
    const unknown = { id: 3, attributes: { geo: { lat: 45.76, lng: 4.86 } } };
    serverAnswering([null, unknown]);
    const handleError = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    const service = TestBed.inject(PointsDeRendezVousService);
    for (const answer of [await service.fetchLocations(), await service.fetchByCoordinates(1, 2)]) {
      // The request itself went well, hence status 200: the failure comes from reading the answer.
      expect(answer).toMatchObject({ ok: false, error: { status: 200 } });
      expect(handleError.mock.lastCall![0]).toBeInstanceOf(Error);
    }
    expect(handleError).toHaveBeenCalledTimes(2);
  });

  it('asks nothing without a network, and takes that for a failure', async () => {
    // With a network this empty list would be a success, so the failure can only come from the
    // offline check.
    serverAnswering({ data: [] }, true);
    const answer = await TestBed.inject(MapTeacherService).fetchLocations();
    expect(answer).toMatchObject({ ok: false, error: { offline: true } });
    expect(TestBed.inject(HttpService).get).not.toHaveBeenCalled();
  });

  it('reads pairs with the longitude first, the nearest point first', async () => {
    // The pair is longitude 4, then latitude 45, the reverse of the order in which
    // `fetchByCoordinates` takes them.
    const at = (distance: number) => ({ location: { distance, coordinates: [4, 45] } });
    const asked = serverAnswering([at(12), at(3)]);
    const service = TestBed.inject(PointsDeRendezVousService);
    expect(await service.fetchByCoordinates(45, 4, true, 'bva')).toMatchObject(
      success([{ location: { distance: 3, position: { lat: 45, lng: 4 } }, teachers: [] }, {}]),
    );
    // The gearbox is not among the query's keys: it travels in `attached`.
    expect(Object.keys(asked().query!)).toEqual(['lat', 'lng', 'without_distance', 'nb_location']);
    expect(asked().attached).toEqual({ gearbox_type: 'bva' });
  });

  it.each([
    ['Bvm', 'bvm'],
    ['BVA', 'bva'],
    ['ALL', undefined],
    [null, undefined],
  ])('asks the nearest point for %s as %s, and fails when there is none', async (given, sent) => {
    // An empty list passes `readList`, which throws only when there were items. The error expected
    // here is the one that `fetchNearestLocation` makes itself.
    const asked = serverAnswering({ data: [] });
    const service = TestBed.inject(PointsDeRendezVousService);
    expect(await service.fetchNearestLocation(45, 4, given)).toMatchObject({
      error: { errorMessage: 'FetchNearestLocation Service data failed' },
    });
    expect(asked().query!['gearbox_type']).toBe(sent);
  });

  it('writes distances', () => {
    // Rounding happens after the unit is chosen: 0.9996 is below 1, so it becomes 1000m and not
    // 1km. 12.96 rounds to 13.0, and the conversion back to a number drops the zero.
    const texts = [0, 0.005, 0.045, 0.9996, 1, 10.04, 12.34, 12.96].map(distanceText);
    expect(texts).toEqual(['0m', '5m', '45m', '1000m', '1km', '10km', '12,3km', '13km']);
    // A distance of 0 is falsy, so the title is the name alone.
    expect(pinTitle({ name: 'Gare', distance: 0 })).toBe('Gare');
    expect(pinTitle({ name: 'Gare', distance: 0.45 })).toBe('Gare - 450m');
  });

  it.each([
    ['all', 'all bvm bva'],
    ['bvm', 'all bvm'],
    ['bva', 'all bva'],
    ['auto', ''],
  ])('shows under %s: %s', (filter, shown) => {
    // "auto" is not a known gearbox: it shows under no filter, not even "all", and as a filter it
    // shows nothing.
    const types = ['all', 'bvm', 'bva', 'auto'].filter((type) => gearboxShown(filter, type));
    expect(types.join(' ')).toBe(shown);
  });

  it('presents instructors', () => {
    const pictures = ['/original/original.png', '/original/default.png', 'missing_avatar.png'];
    // Only the first "original" is replaced, so the folder changes and the file name stays.
    expect(pictures.map(instructorPhoto)).toEqual(['/thumb/original.png', pictures[1], null]);
    // 49 ratings are one short of `ENOUGH_RATINGS`; 50 are enough.
    expect(ratingOrNew({ rating: 4.5, nb_rating: 49, gender: 'f' })).toBe('Nouvelle');
    expect(ratingOrNew({ rating: 4.5, nb_rating: 50, gender: 'f' })).toBe('4,5 (50)');
  });
});
