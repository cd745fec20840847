/*
 * Connects a Finder, which holds the search, with the address field, the list of cards, the notice
 * and the way to the purchase. Loading takes the position from the query and starts the search and
 * the purchase address in the background, while only the pins are awaited. The purchase address
 * begins as the licence page and becomes that of an offer once the application is initialised and
 * the offers are loaded. Buying replaces it with an address for one gearbox where the choice or
 * the card gives one.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { environment } from '../../../../../../environments/environment';
import { TraceMethods } from '../../../../../core/debug/trace-methods';
import { StatsService } from '../../../../../core/outlets/stats-service';
import { gearboxes } from '../../../../../core/records/gearbox';
import { chooseOffer, hasPricingZone } from '../../../../../core/records/offer-choice';
import { OffersService } from '../../../../../core/records/offers-service';
import { CurrentStudent } from '../../../../../core/student/current-student';
import { BasePage } from '../../../../../shell/page/base-page';
import { QrnIcon } from '../../../../../ui';
import {
  QrnAddressField,
  type UnplacedText,
} from '../../../../../ui/map/address-field/qrn-address-field';
import { GearboxToggle } from '../../../../../ui/map/gearbox-toggle';
import { QrnMap } from '../../../../../ui/map/map/qrn-map';
import { wideMap } from '../../../map/map-layout';
import { MapNotice } from '../../map-notice';
import { queryPosition } from '../../query-position';
import { applicationAddress, isFramed, licencePage, sendTopWindow } from '../../top-window';
import { CardSlider } from '../card-slider/card-slider';
import { Finder } from '../finder';
import { PointCard } from '../point-card/point-card';
import type { ResultCard } from '../result-card';

const INVALID_NOTICE = 1000;
/** What the panel and the cards cover of the map. */
const WIDE_MARGINS = { top: 70, right: 50, bottom: 20, left: 450 };
const NARROW_MARGINS = { top: 210, right: 50, bottom: 170, left: 50 };

/** The public site's finder: an address, the meeting points near it, the way to the purchase. */
@TraceMethods('PointsDeRendezVousPage', { secret: ['unplaced'] })
@Component({
  selector: 'gmap-new',
  imports: [CardSlider, GearboxToggle, MapNotice, PointCard, QrnAddressField, QrnIcon, QrnMap],
  templateUrl: './points-de-rendez-vous-page.html',
  styleUrl: './points-de-rendez-vous-page.css',
  host: { '[class.wide]': 'wide()' },
})
export class PointsDeRendezVousPage extends BasePage {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  readonly #current = inject(CurrentStudent);
  readonly #offers = inject(OffersService);
  readonly #stats = inject(StatsService);
  private readonly field = viewChild.required(QrnAddressField);
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');
  /** Where a point without instructors leads. */
  #packPermisUrl = licencePage();

  protected override readonly loadsAfter = 'nothing';
  protected readonly finder = new Finder();
  protected readonly wide = wideMap();
  protected readonly framed = isFramed();
  protected readonly invalidAddress = signal<string | null>(null);
  protected readonly margins = computed(() => (this.wide() ? WIDE_MARGINS : NARROW_MARGINS));
  /**
   * Cards are compared by identity, so the active card must be the same object as in the list;
   * without one the index is -1.
   */
  protected readonly activeIndex = computed(() =>
    this.finder.cards().findIndex((card) => card === this.finder.activeCard()),
  );

  constructor() {
    super();
    // Lower case, so that "BVA" and "bva" mean the same choice; a missing or an empty parameter
    // both become 'all'.
    this.finder.gearbox.set(this.#query.get('gearbox_type')?.toLowerCase() || 'all');
    // Runs after rendering because offsetTop needs the card to be laid out. It relies on the
    // list's children standing in the order of the cards. With no list, or with index -1, no
    // element is found and nothing scrolls.
    afterRenderEffect(() => {
      const list = this.finder.activeCard() && this.list()?.nativeElement;
      const card = list?.children[this.activeIndex()] as HTMLElement | undefined;
      if (card) list?.scrollTo({ top: card.offsetTop - 16 });
    });
  }

  protected async load(): Promise<void> {
    const position = queryPosition(this.#query);
    // Not awaited, so a slow search doesn't hold up the pins.
    if (position) void this.finder.searchGiven(position);
    void this.#getPackPermisUrl();
    await this.finder.loadPoints();
  }

  protected unplaced({ text, failed }: UnplacedText): void {
    // A lookup that failed says nothing about the address, so the text stays in the field and only
    // the notice appears.
    if (failed) return this.finder.notice.set('searchError');
    this.field().blur();
    this.invalidAddress.set(text);
    this.after(INVALID_NOTICE, () => {
      this.invalidAddress.set(null);
      // Whoever has typed something else in the meantime keeps it; only the text that was rejected
      // is cleared.
      if (this.finder.text() === text) this.#resetInput();
    });
  }

  protected closeNotice(): void {
    // Read before the notice is cleared. Only a search without results leads back to an empty
    // field; after an error the visitor's search stays.
    const again = this.finder.notice() === 'noResults';
    this.finder.notice.set(null);
    // Once the notice has given the focus back.
    if (again) this.after(0, () => this.#resetInput());
  }

  protected mapTouched(): void {
    this.field().blur();
    this.finder.expanded.set(false);
  }

  /** The keyboard brings a card of the slider into view as it gets there. */
  protected cardFocused(card: ResultCard, { target }: FocusEvent): void {
    const byKey = (target as Element).matches(':focus-visible');
    // Focus that doesn't match :focus-visible, as after most clicks, is left alone, and a card
    // that is already active isn't centred again.
    if (byKey && card !== this.finder.activeCard()) this.finder.chooseCard(card);
  }

  protected buy({ gearboxTypeOnLocation }: ResultCard): void {
    const chosen = this.finder.gearbox().toUpperCase();
    // The visitor's choice wins: 'bvm' on a card of kind 'ALL' gives BVM. With 'all' the card
    // decides, so a card of kind 'BVA' gives BVA. A card without instructors gives null, which
    // matches neither branch below, and the address at hand is used.
    const gearbox = chosen === 'ALL' ? gearboxTypeOnLocation : chosen;
    if (gearboxes.some((one) => one.toUpperCase() === gearbox)) {
      this.#packPermisUrl = applicationAddress(`tunnel-paiement/${gearbox}/big_pack`);
    } else if (gearbox === 'ALL') this.#packPermisUrl = licencePage();
    sendTopWindow(this.#packPermisUrl);
  }

  #resetInput(): void {
    this.finder.reset();
    this.field().focus();
  }

  async #getPackPermisUrl(): Promise<void> {
    const steps = this.appInitService.onStepChange();
    // The student is read only after this, since the price zone decides which of the two sets of
    // offers has to be loaded.
    await this.whileHere(firstValueFrom(steps.pipe(filter(({ initDone }) => initDone))));
    const { student } = this.#current;
    const { catalogue, studentCustomOffersRecord } = this.#offers;
    const offers = hasPricingZone(student) ? studentCustomOffersRecord : catalogue;
    await this.whileHere<unknown>(offers.whenLoaded());
    const offer = chooseOffer(student, this.#offers, { type: 'big_pack' });
    // Without an offer the address stays as it was, so the button still leads somewhere.
    if (!offer) return;
    const guest = this.#current.isGuest();
    this.#stats.send({ name: guest ? 'add_to_cart:big_pack' : 'initiate_checkout:big_pack' });
    // Encoded so that a character such as & in the id can't end the parameter early.
    this.#packPermisUrl = `${environment.cmsBase}/tunnel?offer_id=${encodeURIComponent(offer.id)}`;
  }
}
