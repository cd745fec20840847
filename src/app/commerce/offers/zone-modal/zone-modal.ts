/*
 * Lets the student search an address on a map and hands the zone found to the parent. The address
 * field starts `ZoneSearch`, whose signals drive the pins, the map's frame and whether the button
 * may be used. Gearbox, zone and closing go out as outputs, and the parent answers through
 * `gearbox` and `busy`.
 */
import {
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import {
  type Gearbox,
  GEARBOX_KINDS,
  type GearType,
  isAutomatic,
} from '../../../core/records/gearbox';
import { environment } from '../../../../environments/environment';
import { PointsDeRendezVousService } from '../../../core/meeting-points/points-de-rendez-vous-service';
import { BackPressed, ModalComponent, QrnIcon } from '../../../ui';
import { QrnButton } from '../../../ui/button/qrn-button';
import {
  QrnAddressField,
  type UnplacedText,
} from '../../../ui/map/address-field/qrn-address-field';
import { GearboxToggle } from '../../../ui/map/gearbox-toggle';
import type { MapFrame } from '../../../ui/map/map-frame';
import type { MapPin } from '../../../ui/map/map/pin-element';
import { QrnMap } from '../../../ui/map/map/qrn-map';
import type { PricingZone } from '../pricing-zone';
import { ZoneSearch } from '../zone-search';

/** How long an address that does not exist stays in the field. */
const UNKNOWN_STAYS = 1000;

/** Asks where the student wants to drive. Nothing is applied here. */
@Component({
  selector: 'zone-modal',
  imports: [
    BackPressed,
    GearboxToggle,
    ModalComponent,
    QrnAddressField,
    QrnButton,
    QrnIcon,
    QrnMap,
  ],
  templateUrl: './zone-modal.html',
  styleUrl: './zone-modal.css',
})
export class ZoneModal {
  readonly gearbox = input.required<GearType>();
  protected readonly gearboxName = computed(() =>
    GEARBOX_KINDS[this.gearbox().toLowerCase() as Gearbox].name.toLowerCase(),
  );
  readonly isGuest = input.required<boolean>();
  /** The zone is being applied. */
  readonly busy = input(false);

  readonly gearboxChosen = output<string>();
  /** Null: a guest goes on without one. */
  readonly validated = output<PricingZone | null>();
  /** By the student's close button, or by anybody's Back; a slow server holds nobody here. */
  readonly left = output();

  readonly #points = inject(PointsDeRendezVousService);
  #emptying?: ReturnType<typeof setTimeout>;

  /**
   * The gearbox is read at each lookup and not here, where the required input has no value yet.
   */
  readonly search = new ZoneSearch(({ lat, lng }) =>
    this.#points.fetchNearestLocation(lat, lng, this.gearbox()),
  );
  protected readonly userAddress = signal('');
  protected readonly phone = environment.callCenterPhone;
  protected readonly margins = { top: 75, right: 50, bottom: 50, left: 50 };

  /**
   * The nearest point gets a pin even without name or zip code; the others need both. Ids are
   * places in the full list: if the second of three is left out, the pins are '0' and '2', and '0'
   * still means the nearest.
   */
  protected readonly pins = computed(() =>
    this.search.points().flatMap(({ name, zipcode, position }, place): MapPin[] => {
      if (!position || (place > 0 && !(name && zipcode))) return [];
      const activeLook = isAutomatic(this.gearbox()) ? 'automatic' : undefined;
      return [{ id: String(place), position, title: name, activeLook }];
    }),
  );
  /**
   * Follows the search, yet can be written to, which `centreOn` needs.
   */
  protected readonly frame = linkedSignal((): MapFrame => {
    const points = [this.search.here(), this.search.nearest()?.position];
    return { points: points.filter((point) => !!point) };
  });
  protected readonly farPoint = computed(() => {
    const nearest = this.search.nearest();
    return nearest?.more_15km_radius ? nearest : null;
  });
  /** A guest has no other way out, and goes on whatever the search gave. */
  protected readonly canValidate = computed(() =>
    this.isGuest()
      ? ['found', 'failed'].includes(this.search.state())
      : this.search.zone() !== null,
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#emptying));
  }

  protected switchTo(gearbox: string): void {
    // The points found were for the former gearbox, so the address has to be given again.
    this.userAddress.set('');
    this.search.clear();
    this.gearboxChosen.emit(gearbox);
  }

  protected unplaced({ text, failed }: UnplacedText): void {
    this.search.clear(failed ? 'failed' : 'empty');
    // Before the early return, so an older timer cannot empty the field after a failed lookup,
    // whose text stays.
    clearTimeout(this.#emptying);
    if (failed) return;
    // Empties the field only if it still holds the rejected text: 'Lyom' corrected to 'Lyon'
    // within the second stays.
    this.#emptying = setTimeout(
      () => this.userAddress.update((now) => (now === text ? '' : now)),
      UNKNOWN_STAYS,
    );
  }

  protected centreOn(pin: string): void {
    // A copy with the same points is a new value for the signal, so the map is told to frame them
    // again.
    if (pin === '0') this.frame.update((frame) => ({ ...frame }));
  }

  protected validate(): void {
    // For a guest this may emit null, when the search failed or the nearest point has no priced
    // zone.
    if (this.canValidate() && !this.busy()) this.validated.emit(this.search.zone());
  }
}
