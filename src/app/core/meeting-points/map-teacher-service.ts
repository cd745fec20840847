/*
 * Asks the account servers for meeting points and turns their answers into typed records. The
 * public methods differ only in path, query and reader; `#ask` sends them through `pointRequests`,
 * which answers without a request when offline and reports what can't be read. Failures come back
 * inside the `Result`, so callers check `ok` rather than catch.
 */
import { Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import type { QueryParameters } from '../http/http-service';
import { accountBase, segment } from '../http/own-servers';
import { dataOf } from '../records/documents';
import type { Result } from '../result';
import { fieldsOf, isRecord } from '../util/json';
import type { GearboxType, MeetingPoint, MeetingPointDetails } from './meeting-point';
import { pointRequests } from './point-requests';
import { pointsOf, weekOf } from './read-points';

/** The meeting points of the map page and the booking page. Where a student looks is not traced. */
@TraceMethods('MapTeacherService', { secret: ['fetchNearest'] })
@Service()
export class MapTeacherService {
  readonly #get = pointRequests();

  fetchLocations(): Promise<Result<MeetingPoint[]>> {
    return this.#ask('fetchLocations', 'locations', pointsOf<MeetingPoint>);
  }

  fetchNearest(
    longitude: number,
    latitude: number,
    gearbox_type: GearboxType,
  ): Promise<Result<MeetingPoint[]>> {
    const query = { longitude, latitude, gearbox_type };
    return this.#ask('fetchNearest', 'locations/nearest', pointsOf<MeetingPoint>, query);
  }

  fetchAvaibility(locationId: string): Promise<Result<MeetingPointDetails>> {
    const path = `availabilities/index_by_location/${segment(locationId)}`;
    return this.#ask('fetchAvaibility', path, (data) => {
      // Throwing is how a reader refuses an answer: `readAnswer` makes a failed `Result` of it,
      // and `pointRequests` reports it.
      if (!isRecord(data)) throw new Error('No meeting point');
      return { location: fieldsOf(data['location']), ...weekOf(data) };
    });
  }

  #ask<T>(what: string, path: string, read: (data: unknown) => T, query?: QueryParameters) {
    const options = { query, name: `MapTeacherService ${what}` };
    // The reader gets what `dataOf` takes out of the body, not the body itself.
    return this.#get(`${accountBase('3')}/${path}`, options, (body) => read(dataOf(body)));
  }
}
