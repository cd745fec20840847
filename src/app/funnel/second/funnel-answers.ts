import { computed, signal } from '@angular/core';
import type { Gearbox } from '../../core/records/gearbox';
import { locationAnswer, onlyGearbox, type Surroundings } from './active-points';
import { sellsPack, type RouteValues } from './funnel-steps';
import { countOf, offerOf, sameHours, type DrivingOfferRecommendation } from './recommendation';
import type { Criteria } from './recommendations';

/** What the student has answered, and the purchase that it comes to among the offers. */
export class FunnelAnswers {
  readonly surroundings = signal<Surroundings | null>(null);
  readonly hasCode = signal<boolean | null>(null);
  readonly hasDriven = signal<boolean | null>(null);
  readonly gearbox = signal<Gearbox | null>(null);
  readonly hours = signal<DrivingOfferRecommendation | null>(null);

  readonly point = computed(() => this.surroundings()?.points[0] ?? null);
  readonly gearboxFromLocation = computed(() => onlyGearbox(this.surroundings()?.points ?? []));
  readonly gearboxType = computed(
    () => this.route.gearboxType ?? this.gearboxFromLocation() ?? this.gearbox(),
  );
  readonly offer = computed(() => {
    const [offers, chosen] = [this.offers(), this.hours()];
    if (chosen) return sameHours(offers, chosen);
    const named = offers.filter(({ id }) => String(id) === this.route.offerId);
    const wanted = named.length ? named : offers;
    if (sellsPack(this.route)) return wanted[0] ?? null;
    return offerOf(wanted, this.route.offerType, this.route.quantity);
  });
  /** The address names a pack of hours that is on offer: nobody is asked for it again. */
  readonly hoursSettled = computed(
    () => this.route.offerType === 'hour_pack' && !this.hours() && this.offer() !== null,
  );

  constructor(
    private readonly route: RouteValues,
    private readonly offers: () => readonly DrivingOfferRecommendation[],
  ) {}

  /** As the recap counts it. A licence pack is bought once, whatever the address says. */
  get quantity(): number {
    const offer = this.offer();
    return offer ? countOf(offer) : sellsPack(this.route) ? 1 : this.route.quantity;
  }

  get criteria(): Criteria | null {
    const zipcode = this.point()?.zipcode;
    const gearbox_type = this.gearboxType();
    const has_code = this.route.hasCode ?? this.hasCode();
    if (!zipcode || !gearbox_type || has_code === null) return null;
    return { zipcode, offer_type: this.route.offerType ?? 'big_pack', gearbox_type, has_code };
  }

  /** As the server and the store take them: a member for each screen that was answered. */
  get byScreen(): object {
    const [point, hasCode, hasDriven] = [this.point(), this.hasCode(), this.hasDriven()];
    const gearbox = this.gearboxFromLocation() ? null : this.gearbox();
    return {
      ...(point && { locationv2: locationAnswer(point) }),
      ...(hasCode !== null && { already_codev2: { zaz_obtained: hasCode } }),
      ...(hasDriven !== null && { already_drivev2: { already_driving_hours: hasDriven } }),
      ...(gearbox && { select_gearbox: { transmitionType: gearbox } }),
      ...(this.hours() && this.offer() && { select_hourv2: { selectedOffer: this.offer() } }),
    };
  }
}
