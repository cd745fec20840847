/*
 * Asks for meeting points by list, by id or by coordinates, and gives each answer one typed form.
 * Most requests go through `#ask`, which attaches the gearbox beside the query;
 * `fetchNearestLocation` calls `#get` itself because its server version, its wrapped answer and
 * its gearbox parameter differ. Both ways end in `pointRequests`, so offline requests and
 * unreadable answers fail alike, as a `Result`.
 */
import { Service } from '@angular/core';
import { gearboxes } from '../records/gearbox';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import type { RequestOptions } from '../http/http-service';
import { accountBase, segment } from '../http/own-servers';
import { dataOf } from '../records/documents';
import { failure, success, type Result } from '../result';
import { isRecord } from '../util/json';
import type {
  MeetingPointAvailability,
  MeetingPointSummary,
  MeetingPointWeek,
  NearestMeetingPoint,
} from './meeting-point';
import { pointRequests } from './point-requests';
import { placed, pointsOf, readList, weekOf } from './read-points';

/**
 * Wider than the `Gearbox` of the records: callers may pass any text here, in any case.
 */
type Gearbox = string | null;

/** The meeting points of the public site's maps, the first funnel and the offers. */
@TraceMethods('PointsDeRendezVousService', {
  secret: ['fetchByCoordinates', 'fetchNearestLocation'],
})
@Service()
export class PointsDeRendezVousService {
  /**
   * `pointRequests` calls `inject`, so it has to run while the service is being constructed, as a
   * field initializer does.
   */
  readonly #get = pointRequests();

  /** Also those that are not `active`. */
  fetchLocations(gearbox?: Gearbox): Promise<Result<MeetingPointSummary[]>> {
    return this.#ask('FetchLocations', 'locations', pointsOf<MeetingPointSummary>, gearbox);
  }

  fetchByLocationId(locationId: string, gearbox?: Gearbox): Promise<Result<MeetingPointWeek>> {
    const path = `availability_group_by_day/${segment(locationId)}`;
    return this.#ask('FetchByLocationId', path, weekOf, gearbox);
  }

  /** The nearest first. `nearestOnly`: one point, however far. */
  fetchByCoordinates(
    lat: number,
    lng: number,
    nearestOnly = false,
    gearbox?: Gearbox,
  ): Promise<Result<MeetingPointAvailability[]>> {
    // Spreading `false` adds nothing, so without `nearestOnly` the query holds just `lat` and
    // `lng`.
    const query = { lat, lng, ...(nearestOnly && { without_distance: true, nb_location: 1 }) };
    // Points without a `location` record are left out, but those whose position can't be read
    // stay, with a null `position`.
    const read = (answer: unknown) =>
      readList(answer, (one): MeetingPointAvailability | null =>
        isRecord(one['location']) ? { location: placed(one['location']), ...weekOf(one) } : null,
      ).sort((a, b) => a.location.distance - b.location.distance);
    return this.#ask('FetchByCoordinates', 'availability', read, gearbox, query);
  }

  /** The nearest point, however far, and some after it. An answer without any is a failure. */
  async fetchNearestLocation(
    lat: number,
    lng: number,
    gearbox?: Gearbox,
  ): Promise<Result<[NearestMeetingPoint, ...NearestMeetingPoint[]]>> {
    const name = 'FetchNearestLocation Service';
    // "BVA" becomes "bva"; "ALL", null or an unknown text finds no match and leaves the parameter
    // undefined.
    const gearbox_type = gearboxes.find((known) => known === gearbox?.toLowerCase());
    const query = { lat, lng, gearbox_type };
    const read = (answer: unknown) =>
      readList(dataOf(answer), ({ attributes }) =>
        isRecord(attributes) ? placed<NearestMeetingPoint>(attributes) : null,
      );
    const answer = await this.#get(`${accountBase('2')}/locations/nearest`, { query, name }, read);
    if (!answer.ok) return answer;
    const [nearest, ...others] = answer.value;
    // An empty list was read without an error, so the failure is made here, after `pointRequests`
    // is done: it is returned but not reported to the `ErrorHandler`. The check also gives callers
    // a first point they need not test for.
    return nearest
      ? success([nearest, ...others])
      : failure(new ServiceError('E301', `${name} data failed`, answer.value));
  }

  #ask<T>(
    what: string,
    path: string,
    read: (answer: unknown) => T,
    gearbox?: Gearbox,
    query?: RequestOptions['query'],
  ): Promise<Result<T>> {
    const name = `${what} Service`;
    // An empty or missing gearbox is attached as null, not left out. Other texts go as they were
    // given, with no change of case.
    const options = { query, attached: { gearbox_type: gearbox || null }, name };
    return this.#get(`${accountBase()}/${path}`, options, read);
  }
}
