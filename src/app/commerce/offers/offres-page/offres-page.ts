/*
 * Shows the offers for one gearbox and one pricing zone, and leads from a tapped card to its
 * purchase. Signed-in students get their own offers, with the device's copy as a fallback; guests
 * get a list only after asking on the map. `#offers` feeds the cards and is read again at the
 * purchase, so a card is checked against the newest list. Answers that come after a change of
 * student or of the guest's wish are left out of the state.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { type GearType, isAutomatic } from '../../../core/records/gearbox';
import { whichOfferFilm } from '../../../../environments/films-and-forms';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { StatsService } from '../../../core/outlets/stats-service';
import { mayHaveArrived, WRITING } from '../../../core/http/settle';
import { type Offer, OfferType } from '../../../core/records/offer';
import { isCampaignOn } from '../../../core/records/offer-choice';
import { OffersService } from '../../../core/records/offers-service';
import type { Result } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { PurchasesState } from '../../../core/student/purchases-state';
import { StudentService } from '../../../core/student/student-service';
import { UserProperties } from '../../../core/student/user-properties';
import { Clock } from '../../../core/util/clock';
import { DateService } from '../../../core/util/date-service';
import { atMost, pause } from '../../../core/util/waits';
import { ExamenCodeService } from '../../../exams/offered/examen-code-service';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { CheckoutNotice } from '../../../shell/checkout/checkout-notice';
import { Checkouts } from '../../../shell/checkout/checkouts';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { isToldAlready, refusalToast } from '../../../shell/page/refusal-text';
import { VideoOverlay } from '../../../shell/video/video-overlay';
import { VideoPanel } from '../../../shell/video/video-panel';
import { QrnIcon } from '../../../ui';
import { GearboxToggle } from '../../../ui/map/gearbox-toggle';
import { OFFER_GONE, OFFERS_FAILED, PRICE_CHANGED } from '../../offer-link';
import { OfferCardButton } from '../offer-card/offer-card-button';
import {
  buildOfferCards,
  cardWhichOfferVideo,
  fundingCard,
  type OfferCard,
  offerCard,
  onceEach,
} from '../offer-cards';
import { OfferCheckouts } from '../offer-checkouts';
import { isZoneKnown, type PricingZone, zoneLabel } from '../pricing-zone';
import { isHours, purchaseLink } from '../purchase-link';
import { SpecialOffer } from '../special-offer/special-offer';
import { ZoneModal } from '../zone-modal/zone-modal';

/**
 * For a refused zone without a more fitting text of its own.
 */
const ZONE_REFUSED = 'Impossible d’enregistrer ta zone. Réessaie dans quelques minutes.';
/** Only the words of the funding's card depend on who asks. */
const PATIENCE = 2000;

/** What the school sells, for one gearbox and at the prices of the student's zone. */
@TraceMethods('OffresPage')
@Component({
  selector: 'offres-page',
  imports: [
    CheckoutNotice,
    GearboxToggle,
    NgTemplateOutlet,
    OfferCardButton,
    PageFrame,
    QrnIcon,
    SpecialOffer,
    VideoPanel,
    ZoneModal,
  ],
  providers: [VideoOverlay],
  templateUrl: './offres-page.html',
  styleUrl: './offres-page.css',
  host: { '[class.automatic]': 'isAutomatic(switchOffers())' },
})
export class OffresPage extends BasePage {
  protected readonly current = inject(CurrentStudent);
  protected readonly video = inject(VideoOverlay);
  readonly #offersService = inject(OffersService);
  readonly #studentService = inject(StudentService);
  readonly #properties = inject(UserProperties);
  readonly #tests = inject(ExamenCodeService).examensRecord;
  readonly #purchases = inject(PurchasesState);
  readonly #stats = inject(StatsService);
  readonly #dates = inject(DateService);
  readonly #clock = inject(Clock);

  readonly #offers = signal<readonly Offer[]>([]);
  /** Whose offers show. */
  #whose: string | null = null;
  /** The student's offers are the device's copy, since the server's did not come. */
  #stale = false;
  /** What a guest has asked for; `#guestLabel` names the zone whose prices came. */
  #guestWish: { zone: PricingZone | null } | null = null;
  readonly #guestLabel = signal<string | null>(null);
  private readonly modal = viewChild(ZoneModal);

  readonly #checkouts = inject(Checkouts);
  /**
   * Its fields call `inject`, so it has to be created here, in a field initializer, and not later
   * in a handler.
   */
  readonly #sales = new OfferCheckouts();

  protected readonly showModalMap = signal(false);
  /** The offer that is being opened. */
  protected readonly opening = signal<string | null>(null);
  protected readonly applying = signal(false);
  /** The zone has changed, and its prices are on their way. */
  protected readonly repricing = signal(false);
  protected readonly cardCPF = signal(fundingCard(null));
  protected readonly cardWhichOfferVideo = cardWhichOfferVideo;
  protected readonly whichOfferFilm = whichOfferFilm;

  protected readonly isAutomatic = isAutomatic;
  protected readonly switchOffers = computed(() => this.#offersService.gearType ?? 'BVM');
  /**
   * The zone found in the open map comes first, then the one a guest's prices came for, then the
   * student's own department. Once the map closes, its search no longer counts.
   */
  protected readonly pricingZone = computed(
    () =>
      this.modal()?.search.zone()?.label ??
      this.#guestLabel() ??
      zoneLabel(this.current.student?.driving_department),
  );
  /**
   * Recomputed when the offers or the gearbox change, so switching the gearbox needs no new
   * request.
   */
  protected readonly cards = computed(() => {
    const wanted = this.#offers().filter((offer) => this.#sales.isWanted(offer));
    return buildOfferCards(wanted, this.switchOffers(), (offer) => this.#isOnPromotion(offer));
  });
  /**
   * Before the purchases are known nobody counts as undecided, since an empty summary would look
   * the same as owning nothing.
   */
  protected readonly isUndecided = computed(() => {
    const owned = this.#purchases.summary();
    return this.#purchases.known() && !owned.hasHours() && !owned.isPackPermis();
  });

  protected async load(): Promise<Loaded> {
    // Only another student than at the last load starts the page anew. A repeated load for the
    // same one keeps the offers on screen until newer ones come.
    if (this.#whose !== this.current.remoteId) this.#welcome();
    void this.video.replay();
    void this.#checkouts.look();
    if (this.current.isGuest()) return this.#fetchGuestOffers();
    const properties = atMost(PATIENCE, this.#properties.fetchUserProperties());
    // What is not wanted must not go from under a finger.
    const wanted = atMost(
      PATIENCE,
      Promise.all([this.#tests.whenLoaded(), this.#purchases.whenLoaded()]),
    );
    // All three are already under way, so the waits overlap instead of adding up. The two side
    // requests are bounded by PATIENCE, while the offers are waited for without such a limit here.
    const [offers, known] = await this.whileHere(
      Promise.all([this.#fetchOwnOffers(), properties, wanted]),
    );
    this.cardCPF.set(fundingCard(known));
    this.repricing.set(false);
    if (offers.ok) return offers;
    // The device's copy is better than nothing.
    if (!this.#offers().length) this.#offers.set(this.#offersService.studentCustomOffers);
    // A failed result is handed on when there is nothing to show or the page has already failed.
    // Otherwise the offers on screen stay, and the failure is kept back.
    return this.#offers().length && !this.failed() ? undefined : offers;
  }

  /**
   * The choice may come in lower case: 'bva' becomes 'BVA', and choosing the gearbox that already
   * shows does nothing.
   */
  protected setOffersDisplay(chosen: string, fromMap = false): void {
    const gearbox = chosen.toUpperCase() as GearType;
    if (gearbox === this.switchOffers()) return;
    this.#offersService.gearType = gearbox;
    const noneNear = !this.current.isGuest() && !this.current.student?.near_bva_location;
    // A signed-in student without an automatic meeting point on record is asked for a place. A
    // choice made in the map itself does not open it again.
    if (!fromMap && isAutomatic(gearbox) && noneNear) this.showModalMap.set(true);
  }

  protected async buy(card: OfferCard): Promise<void> {
    // One purchase at a time: `opening` is both the lock and the mark of the card in progress.
    if (this.opening() !== null) return;
    // Sent before the offer is checked, so a tap that ends in a toast is counted too.
    if (isHours(card.offer) && !this.current.isGuest()) {
      this.#stats.send({ name: 'initiate_checkout:hours' });
    }
    this.opening.set(card.offer.id);
    try {
      await this.#open(card);
    } finally {
      // Also after a thrown error, or no card could be bought until the page is built anew.
      this.opening.set(null);
    }
  }

  /**
   * Null has a meaning for guests only, who then get prices without a zone; for a signed-in
   * student it changes nothing. Offline, the map stays as it is.
   */
  protected async applyZone(zone: PricingZone | null): Promise<void> {
    if (this.isOffline()) return;
    this.applying.set(true);
    if (this.current.isGuest()) await this.#applyForGuest(zone);
    else if (zone) await this.#saveZone(zone);
    this.applying.set(false);
  }

  /** A guest without a zone has nothing to see here. */
  protected leaveMap(): void {
    this.showModalMap.set(false);
    // A guest who went on without a zone has a wish too, `{ zone: null }`, and therefore stays on
    // the page.
    if (!this.current.isGuest() || this.#guestWish) return;
    const before = this.navigationService.checkUserNavigation()?.url;
    void this.openLink(before || 'code', { replace: true });
  }

  /** The map opens by itself once for each student. */
  #welcome(): void {
    // Everything that belongs to the former student goes at once, so their prices and funding card
    // do not show while the new ones load.
    this.#whose = this.current.remoteId;
    this.#guestWish = null;
    this.#guestLabel.set(null);
    this.#offers.set([]);
    this.#stale = false;
    this.cardCPF.set(fundingCard(null));
    this.showModalMap.set(!isZoneKnown(this.current.student));
  }

  /** What the card said must still hold: an old copy is checked with the server first. */
  async #open(tapped: OfferCard): Promise<void> {
    // Read before the wait below, so the link fits the gearbox that showed at the tap even if it
    // is switched meanwhile.
    const gearbox = this.switchOffers();
    if (this.#stale && !(await this.#fetchOwnOffers()).ok) {
      return void this.launchToaster(OFFERS_FAILED);
    }
    // Looked up again by id, because the list may have been replaced since the card was drawn, and
    // the offer may be gone or hidden by now.
    const offer = this.#offers().find(
      ({ id, displayable }) => displayable && id === tapped.offer.id,
    );
    if (!offer) return void this.launchToaster(OFFER_GONE);
    // A theory test is booked on the student's name.
    if (offer.offer_type === OfferType.CodeExam && this.current.isGuest())
      return void this.openModalPack('marketingRegister');
    // The amount is worked out anew with the campaign's state at this moment. If the card said 30
    // and the offer now gives 35, the student gets a toast and no purchase starts.
    const { amount } = offerCard(offer, this.#isOnPromotion(offer));
    if (amount !== tapped.amount) return void this.launchToaster(PRICE_CHANGED);
    // The whole list goes along, hidden offers included: if another offer would lead to the same
    // link, this one's id is added to tell them apart.
    const link = purchaseLink(offer, this.#offers(), gearbox, this.current.student);
    await this.#sales.open(offer, link);
  }

  #isOnPromotion(offer: Offer): boolean {
    return isCampaignOn(offer, this.#dates, this.#clock.now());
  }

  async #fetchOwnOffers(): Promise<Result<unknown>> {
    const whose = this.#whose;
    const offers = await this.whileHere(this.#offersService.fetchStudentCustomOffers('all'));
    // The student changed during the request: the caller still gets the result, but neither the
    // list nor `#stale` may take it over.
    if (whose !== this.#whose) return offers;
    this.#stale = !offers.ok;
    if (offers.ok) this.#offers.set(offers.value);
    return offers;
  }

  async #fetchGuestOffers(): Promise<Loaded> {
    // The wish is compared by identity below. Each request from the map makes a new object, so
    // even asking twice for the same zone lets only the last answer count.
    const wish = this.#guestWish;
    if (!wish) return;
    const offers = await this.whileHere(this.#offersService.fetchOffers(wish.zone?.zipCode));
    if (!offers.ok || wish !== this.#guestWish) return offers;
    // Only the list fetched without a zone passes through `onceEach`.
    this.#offers.set(wish.zone ? offers.value : onceEach(offers.value));
    // Set together with the offers, so the zone named is the one whose prices show, not one still
    // being fetched.
    this.#guestLabel.set(wish.zone?.label ?? null);
    return offers;
  }

  async #applyForGuest(zone: PricingZone | null): Promise<void> {
    // Must come before the fetch, which reads the wish and does nothing without one.
    this.#guestWish = { zone };
    this.repricing.set(true);
    const offers = await this.#fetchGuestOffers();
    this.repricing.set(false);
    this.showModalMap.set(false);
    if (!offers?.ok) this.launchToaster(OFFERS_FAILED);
    // A failure takes over the page only when no earlier offers are left to show.
    this.failed.set(!offers?.ok && !this.#offers().length);
  }

  async #saveZone(zone: PricingZone): Promise<void> {
    const saving = this.#studentService.updateCP(zone.zipCode);
    // Hung on the request itself and not on `whileHere`, so the follow-up does not depend on this
    // page.
    void saving.then((saved) => this.#followZone(saved, zone));
    const saved = await this.whileHere(saving);
    if (!saved.ok) {
      if (isToldAlready(saved.error)) return;
      const toast = refusalToast(saved.error, { otherwise: ZONE_REFUSED });
      return void this.launchToaster({ ...toast, duration: 8000 });
    }
    this.showModalMap.set(false);
    // Nothing may be bought at the former zone's prices. `repricing` stays on until a `load` has
    // its answers.
    this.#offers.set([]);
    this.repricing.set(true);
  }

  /** All prices follow the zone, also when the student has left meanwhile. */
  async #followZone(saved: Result<unknown>, { department }: PricingZone): Promise<void> {
    // Three cases: a saved zone updates the student's department; an unclear failure waits for
    // WRITING, as the server may still have taken the zone; a plain refusal ends here and keeps
    // the stored offers.
    if (saved.ok) await this.#studentService.updateUserZone(department);
    else if (mayHaveArrived(saved.error)) await pause(WRITING);
    else return;
    // The stored offers carry the old zone's prices, so they are dropped before the app's data is
    // set up again.
    void this.#offersService.studentCustomOffersRecord.forget();
    void this.appInitService.init0();
  }
}
