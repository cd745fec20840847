/*
 * Shows the meeting points as pins and, when the query gives a position, frames the map around it
 * and the points found there. The pins and the search load independently, and the computed pins
 * join both as they arrive. On the unserved route the first point found becomes a pin of its own
 * and may lower the smallest zoom.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TraceMethods } from '../../../../core/debug/trace-methods';
import { pinTitle } from '../../../../core/meeting-points/formats';
import type {
  MeetingPointAvailability,
  MeetingPointSummary,
} from '../../../../core/meeting-points/meeting-point';
import { PointsDeRendezVousService } from '../../../../core/meeting-points/points-de-rendez-vous-service';
import { Device } from '../../../../platform/device/device';
import { samePosition, type Position } from '../../../../platform/map/position';
import { BasePage } from '../../../../shell/page/base-page';
import type { MapFrame } from '../../../../ui/map/map-frame';
import type { MapPin } from '../../../../ui/map/map/pin-element';
import { QrnMap } from '../../../../ui/map/map/qrn-map';
import { wideMap } from '../../map/map-layout';
import { MapNotice, type MapNoticeKind } from '../map-notice';
import { queryPosition } from '../query-position';
import { isFramed } from '../top-window';

/**
 * So many found points at most are framed, so that distant ones don't shrink the map.
 */
const FRAMED_POINTS = 10;
/** Kilometres beyond which the map must zoom out further than France. */
const OVERSEAS = 1000;

/** The bare map of the public site. With the route's `unserved` it shows the one nearest point, however far. */
@TraceMethods('GMapPage')
@Component({
  selector: 'gmap',
  imports: [MapNotice, QrnMap],
  templateUrl: './g-map-page.html',
  styles: `
    qrn-map {
      position: absolute;
      inset: 0;
    }
  `,
})
export class GMapPage extends BasePage {
  readonly #service = inject(PointsDeRendezVousService);
  readonly #route = inject(ActivatedRoute).snapshot;
  readonly #unserved = this.#route.data['unserved'] === true;
  readonly #position = queryPosition(this.#route.queryParamMap);
  readonly #wide = wideMap();
  readonly #points = signal<readonly MeetingPointSummary[]>([]);
  readonly #found = signal<readonly MeetingPointAvailability['location'][]>([]);

  protected override readonly loadsAfter = 'nothing';
  protected readonly isPhone = inject(Device).isPhone;
  protected readonly framed = isFramed();
  protected readonly here = signal<Position | null>(null);
  protected readonly active = signal<string | null>(null);
  protected readonly frame = signal<MapFrame>({ points: [] });
  protected readonly notice = signal<MapNoticeKind | null>(null);

  /**
   * Stays undefined on the ordinary route, which therefore keeps the smallest zoom at 5 and gets
   * no extra pin.
   */
  readonly #nearest = computed(() => (this.#unserved ? this.#found()[0] : undefined));
  /**
   * A nearest point at 1500 km allows zoom 3; one at exactly 1000 km, or of unknown distance,
   * still gives 5.
   */
  protected readonly minZoom = computed(() =>
    (this.#nearest()?.distance ?? 0) > OVERSEAS ? 3 : 5,
  );
  protected readonly pins = computed((): MapPin[] => {
    const pins = this.#points()
      .filter(({ active }) => active)
      .map((point) => ({ id: point.id, position: point.position, title: pinTitle(point) }));
    const nearest = this.#nearest();
    const position = nearest?.position;
    if (!position) return pins;
    // The nearest point may also be among the loaded ones; that one is left out so that two pins
    // don't lie on each other.
    const others = pins.filter((pin) => !samePosition(pin.position, position));
    return [{ id: 'nearest', position, title: pinTitle(nearest) }, ...others];
  });

  protected async load(): Promise<void> {
    // Not awaited: the search and the pins arrive in either order and neither needs the other.
    if (this.#position) void this.#searchAround(this.#position);
    const points = await this.whileHere(this.#service.fetchLocations());
    // A failure shows no notice here; the map just stays without these pins.
    if (points.ok) this.#points.set(points.value);
  }

  /** A first tap marks the pin, a second one goes there. */
  protected choose(id: string): void {
    if (id !== this.active()) return this.active.set(id);
    // Holds one position, or none if the pin has gone since.
    const points = this.pins().flatMap((pin) => (pin.id === id ? [pin.position] : []));
    // With a position in the query the map already has a zoom that suits the search, so it is
    // kept; otherwise a wide map goes closer to the pin.
    const zoom = this.#position ? 'kept' : 12;
    this.frame.set(this.#wide() ? { points, zoom } : { points });
  }

  async #searchAround(position: Position): Promise<void> {
    const { lat, lng } = position;
    const answer = await this.whileHere(this.#service.fetchByCoordinates(lat, lng, this.#unserved));
    // Both early returns leave the frame and the marked pin as they are.
    if (!answer.ok) return this.notice.set('searchError');
    if (!answer.value.length) return this.notice.set('noResults');
    const found = answer.value.slice(0, FRAMED_POINTS).map(({ location }) => location);
    this.#found.set(found);
    // The found points can change the set of pins, so a mark made before the answer is dropped.
    this.active.set(null);
    this.here.set(position);
    // The searched position is always part of the frame; found points without a position add
    // nothing.
    this.frame.set({ points: [position, ...found.flatMap((point) => point.position ?? [])] });
  }
}
