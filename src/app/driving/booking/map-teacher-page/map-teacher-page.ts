/*
 * Joins the map of meeting points, the address search with its shortcuts, and the sheet of one
 * point. A pin or a row opens the sheet at once with what is known, and the service's answer then
 * completes it. Two things can be overtaken by a later choice: locating the visitor, guarded by a
 * counter, and loading a sheet, guarded by the identity of the object shown meanwhile. The
 * purchase leads to different places depending on whether the visitor came from the public site.
 */
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { gearboxShown } from '../../../core/meeting-points/formats';
import { MapTeacherService } from '../../../core/meeting-points/map-teacher-service';
import type { GearboxType, MeetingPoint } from '../../../core/meeting-points/meeting-point';
import { NetworkService } from '../../../core/network/network-service';
import { gearboxes } from '../../../core/records/gearbox';
import { funnelPath } from '../../../shell/navigation/funnel-path';
import { GEOLOCATION } from '../../../platform/geolocation/geolocation';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import type { AddressShortcut } from '../../../ui/map/address-field/qrn-address-field';
import { applicationAddress, isFramed, licencePage, sendTopWindow } from '../embedded/top-window';
import { wideMap } from '../map/map-layout';
import { MeetingPointMap } from '../map/meeting-point-map/meeting-point-map';
import { PointResults } from '../map/point-results/point-results';
import { PointSearch } from '../map/point-search';
import { locationDetails, type LocationDetails } from './location-details';
import { LocationHistory } from './location-history';
import { PointSheet } from './point-sheet/point-sheet';

/**
 * Recognised by identity in takeShortcut, so the field has to hand back this very object and not a
 * copy.
 */
const AROUND_ME: AddressShortcut = { label: 'Autour de moi', icon: 'Target' };
/**
 * Keyed by the lower-case gearbox, as gearboxType holds it; a value from the query that isn't
 * listed finds nothing, and buy then takes the licence page.
 */
const FUNNELS = new Map<string, string>([
  ['all', funnelPath()],
  ...gearboxes.map((one): [string, string] => [
    one,
    funnelPath({ gearbox: one.toUpperCase(), offerType: 'big_pack' }),
  ]),
]);

/** All meeting points, for anyone; without its bars inside the public site. */
@TraceMethods('MapTeacherPage', { secret: ['takeShortcut', 'remember'] })
@Component({
  selector: 'map-teacher-page',
  imports: [MeetingPointMap, PageFrame, PointResults, PointSheet],
  templateUrl: './map-teacher-page.html',
  styleUrl: './map-teacher-page.css',
})
export class MapTeacherPage extends BasePage {
  readonly #service = inject(MapTeacherService);
  readonly #geolocation = inject(GEOLOCATION);
  /**
   * The route's parameters emit on subscription, which requireSync needs; the fields below read
   * them while the page is being constructed.
   */
  readonly #query = toSignal(inject(ActivatedRoute).queryParamMap, { requireSync: true });
  readonly #history = new LocationHistory();
  private readonly map = viewChild.required(MeetingPointMap);
  /** The point whose sheet is open, or on its way. */
  #opened: MeetingPoint | null = null;
  #locatings = 0;

  protected override readonly loadsAfter = 'nothing';
  protected readonly wide = wideMap();
  protected readonly framed = isFramed();
  protected readonly fromCMS =
    (this.#query().get('origin') ?? this.navigationService.queryStringOrigin) === 'cms';
  /**
   * Can be set by the visitor, but a change of the query puts it back to the parameter's value.
   */
  protected readonly gearboxType = linkedSignal(
    () => this.#query().get('gearbox_type')?.toLowerCase() || 'all',
  );
  protected readonly locations = signal<readonly MeetingPoint[]>([]);
  protected readonly locationDetails = signal<LocationDetails | null>(null);
  protected readonly locating = signal<'asking' | 'failed' | null>(null);
  /**
   * The service takes the longitude first. It is asked for every gearbox, and rows filters the
   * results, so a change of gearbox needs no new search.
   */
  protected readonly search = new PointSearch(({ lat, lng }) =>
    this.#service.fetchNearest(lng, lat, 'all'),
  );
  protected readonly rows = computed(() =>
    this.search.results().filter((point) => gearboxShown(this.gearboxType(), point.gearbox_type)),
  );
  protected readonly shortcuts = computed(() => [
    AROUND_ME,
    ...this.#history.addresses().map((label) => ({ label, icon: 'Clock' })),
  ]);

  constructor() {
    super();
    // A load that failed offline is repeated when the network is back; load itself returns early
    // once there are pins.
    this.follow(inject(NetworkService).isBack$.subscribe(() => void this.load()));
  }

  /** Without the pins the search still works. */
  protected async load(): Promise<void> {
    if (this.locations().length) return;
    const locations = await this.whileHere(this.#service.fetchLocations());
    if (locations.ok) this.locations.set(locations.value);
  }

  protected setGearBoxType(type: GearboxType): void {
    this.gearboxType.set(type);
    this.search.here.set(null);
  }

  protected remember(address: string): void {
    // An address now counts more than a position still being asked for, which would otherwise move
    // the map away from it.
    this.#stopLocating();
    void this.#history.add(address);
  }

  protected async takeShortcut(shortcut: AddressShortcut): Promise<void> {
    if (shortcut !== AROUND_ME) return this.map().searchAddress(shortcut.label);
    // The first request is still waiting, so another tap doesn't start a second one.
    if (this.locating() === 'asking') return;
    const nth = ++this.#locatings;
    this.locating.set('asking');
    const position = await this.whileHere(this.#geolocation.current());
    // Something else was chosen during the wait, and #stopLocating has already reset the state.
    if (nth !== this.#locatings) return;
    // A text in place of a position means that locating failed.
    if (typeof position === 'string') return this.locating.set('failed');
    this.locating.set(null);
    this.map().leaveField();
    this.map().searchAround(position);
  }

  protected chooseRow(point: MeetingPoint): void {
    this.search.show(point);
    void this.fetchAvaibilityById(point);
  }

  protected async fetchAvaibilityById(point: MeetingPoint): Promise<void> {
    // The sheet of this point is open or loading, so a repeated tap asks for nothing.
    if (this.#opened?.id === point.id) return;
    this.#stopLocating();
    // Only a point among the search results has a distance; for any other pin it stays undefined.
    const distance = this.search.results().find(({ id }) => id === point.id)?.distance;
    const opened = { name: point.name, distance };
    this.#opened = point;
    this.locationDetails.set(opened);
    const answer = await this.whileHere(this.#service.fetchAvaibility(point.id));
    // The sheet was closed or another point opened during the request, so this object is no longer
    // the one shown and the answer is dropped.
    if (this.locationDetails() !== opened) return;
    if (!answer.ok) {
      // Also forgets the opened point, so that tapping it again makes a new attempt.
      this.closeLocationDetails();
      const text = 'Impossible d’afficher ce point de rendez-vous. Réessaie dans quelques minutes.';
      return void this.launchToaster({ text, kind: 'failed' });
    }
    this.locationDetails.set(locationDetails(answer.value, opened, this.gearboxType()));
    // On a narrow screen the results give way once the sheet is filled; after a failure they are
    // still there.
    if (!this.wide()) this.search.clear({ stays: true });
  }

  protected closeLocationDetails(): void {
    this.#opened = null;
    this.locationDetails.set(null);
    this.search.active.set(null);
  }

  protected buy(): void {
    // Visitors from elsewhere stay in the application; only those from the public site have the
    // whole window sent on.
    if (!this.fromCMS) return void this.openLink(this.wide() ? funnelPath() : 'permis');
    const funnel = FUNNELS.get(this.gearboxType());
    sendTopWindow(funnel ? applicationAddress(funnel) : licencePage());
  }

  /** A position that comes after the student has chosen something else moves nothing. */
  #stopLocating(): void {
    // Counting up is enough to outdate a pending request: if it holds 1 and the counter goes to 2,
    // its position is ignored.
    this.#locatings++;
    this.locating.set(null);
  }
}
