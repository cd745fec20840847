/*
 * Finds the active meeting points around a position by asking the server up to twice. The first
 * request covers the 15 km around; only if it succeeds without a usable point does a second one
 * look beyond. Both go through `#ask`, which turns the answer into a `Surroundings`, or into null
 * when no point is left. A failed request is handed back as it is.
 */
import { inject, Service } from '@angular/core';
import { HttpService } from '../../core/http/http-service';
import { accountBase, lookUp } from '../../core/http/own-servers';
import { gearboxShown } from '../../core/meeting-points/formats';
import { placed, recordsOf } from '../../core/meeting-points/read-points';
import { dataOf } from '../../core/records/documents';
import { success, type Result } from '../../core/result';
import { isRecord } from '../../core/util/json';
import type { Position } from '../../platform/map/position';
import { gearboxOf, type ActiveMeetingPoint, type Surroundings } from './active-points';

/**
 * The keys also go into the request's address, so renaming one changes the URL.
 */
const names = { within: 'FetchByCoordinates Service', beyond: 'FetchNearestLocation Service' };

/** The active meeting points around an address. */
@Service()
export class FunnelLocationsService {
  readonly #http = inject(HttpService);

  /** Only those that have this gearbox, if one is named; null when there is none, however far. */
  async around(position: Position, gearbox: string | null): Promise<Result<Surroundings | null>> {
    // A failure here must not lead to the second request, or a point far away would be shown
    // though nearer ones may exist. Null also results when points are near but none passes the
    // gearbox filter.
    const near = await this.#ask('within', position, gearbox);
    return near.ok && !near.value ? this.#ask('beyond', position, gearbox) : near;
  }

  async #ask(
    where: keyof typeof names,
    { lat, lng }: Position,
    gearbox: string | null,
  ): Promise<Result<Surroundings | null>> {
    const address = `${accountBase('3')}/locations/nearest_active_locations_${where}_15_km`;
    const asked = lookUp('nearest_active_locations', {
      latitude: lat,
      longitude: lng,
      gearbox_type: gearbox || 'all',
    });
    // The name tells the two requests apart, since the rest of their options is the same for a
    // given position and gearbox.
    const answer = await this.#http.get(address, { ...asked, name: names[where] });
    if (!answer.ok) return answer;
    const data = dataOf(answer.value);
    // Data that is no record is read as an empty one, so both members are undefined and the
    // destructuring does not throw.
    const { locations, number_of_active_teachers } = isRecord(data) ? data : ({} as never);
    // The gearbox is checked again on the points received, in lower case on both sides. `map` and
    // `filter` keep the order, and the first point left is taken as the nearest.
    const [nearest, ...others] = recordsOf(locations)
      .map((record) => placed<ActiveMeetingPoint>(record))
      .filter((point) => !gearbox || gearboxShown(gearbox.toLowerCase(), gearboxOf(point)));
    if (!nearest) return success(null);
    const isFar = where === 'beyond';
    // A missing or unreadable number becomes 0, for which `availabilityNews` gives null.
    const teachers = Number(number_of_active_teachers) || 0;
    // Taking `nearest` apart proves to the type that the list is not empty. Beyond 15 km only that
    // one point is kept.
    return success({ points: isFar ? [nearest] : [nearest, ...others], isFar, teachers });
  }
}
