/*
 * Shows what the student has left and the history of purchases, and lets them buy an offer again.
 * The history decides what the page can show: with a copy at hand, a failed reload does not count
 * as a failure. Buying fetches the current offers first and then either opens a link or starts the
 * checkout.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import type { Offer } from '../../../core/records/offer';
import { chooseOffer, hasPricingZone } from '../../../core/records/offer-choice';
import { OffersService } from '../../../core/records/offers-service';
import { PaymentsService } from '../../../core/records/payments-service';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { PurchasesState } from '../../../core/student/purchases-state';
import { sales } from '../../../funnel/offered/sale';
import { CheckoutNotice } from '../../../shell/checkout/checkout-notice';
import { Checkouts } from '../../../shell/checkout/checkouts';
import { funnelPath } from '../../../shell/navigation/funnel-path';
import type { Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { isToldAlready } from '../../../shell/page/refusal-text';
import { SignedInPage } from '../../../shell/page/signed-in-page';
import { QrnIcon, QrnPicture } from '../../../ui';
import { OFFER_GONE, type OfferLink, OFFERS_FAILED, ownLinkOf } from '../../offer-link';
import { CreditList } from '../credit-list/credit-list';
import { PurchaseEntry } from '../purchase-entry/purchase-entry';

/**
 * An offer with a gearbox leads into the funnel with its smallest quantity filled in; one without
 * goes by its own link.
 */
function refillLink(offer: Offer): OfferLink {
  const { offer_credit_type: gearbox, offer_type: offerType, min_quantity: quantity } = offer;
  return gearbox ? { link: funnelPath({ gearbox, offerType, quantity }) } : ownLinkOf(offer);
}

/** What the student has left, and what was bought. */
@TraceMethods('AchatsPage')
@Component({
  selector: 'achats-page',
  imports: [CheckoutNotice, CreditList, PageFrame, PurchaseEntry, QrnIcon, QrnPicture],
  templateUrl: './achats-page.html',
  styleUrl: './achats-page.css',
})
export class AchatsPage extends SignedInPage {
  readonly #payments = inject(PaymentsService);
  readonly #record = this.#payments.creditsProvisionsHistoryRecord;
  readonly #purchases = inject(PurchasesState);
  readonly #stocks = inject(CreditStocksService);
  readonly #offers = inject(OffersService);

  readonly #saleOf = sales();

  protected readonly checkouts = inject(Checkouts);
  protected readonly history = this.#record.list;
  /** The place of the purchase whose expiry dates show. */
  protected readonly opened = signal<number | null>(null);
  /**
   * The id of the offer being bought, which also blocks a second purchase meanwhile.
   */
  protected readonly buying = signal<number | null>(null);

  /** What shows is the device's copy. */
  protected readonly isStale = computed(() =>
    Boolean(this.#record.error() ?? this.#stocks.progress.error()),
  );
  /**
   * Credits need a history and a formula to belong to. While the purchases are not known, the
   * history alone is enough, so an owner's credits are not hidden by a slow or failed answer.
   */
  protected readonly showsCredits = computed(() => {
    const owned = this.#purchases.summary();
    const ownsCode = owned.isPackCode() || owned.isPackCodePremium();
    const hasFormula = ownsCode || owned.isHourOnly() || owned.isPackPermis();
    return this.history().length > 0 && (hasFormula || !this.#purchases.known());
  });
  /** What has just been paid is among the payments before it is in the history. */
  protected readonly isComing = computed(
    () =>
      this.checkouts.isAwaited() ||
      (!this.history().length && this.#payments.paymentsRecord.list().length > 0),
  );

  /**
   * The reload, the purchases and the checkout's state are awaited together, and only the
   * history's result can make the arrival fail.
   */
  protected override async arrive(): Promise<Loaded> {
    // Nobody who has just paid reads first that they have nothing.
    const [history] = await this.whileHere(
      Promise.all([this.#record.reload(), this.#purchases.whenLoaded(), this.checkouts.look()]),
    );
    // An old copy without any purchase does not say that there is none.
    return this.history().length ? undefined : history;
  }

  /**
   * The stocks are not part of `arrive`, so they are reloaded here; otherwise their error would
   * keep `isStale` on after a successful retry.
   */
  override retry(): Promise<void> {
    void this.#stocks.reload();
    return super.retry();
  }

  protected toggleDetails(place: number): void {
    // At most one purchase is open: with 2 open, a tap on 2 closes it and a tap on 3 moves on to
    // 3.
    this.opened.update((now) => (now === place ? null : place));
  }

  protected async selectOffer(offerId: number): Promise<void> {
    if (this.buying() !== null) return;
    this.buying.set(offerId);
    try {
      await this.#open(offerId);
    } finally {
      // Runs after refusals and errors too, so the buttons do not stay blocked.
      this.buying.set(null);
    }
  }

  async #open(offerId: number): Promise<void> {
    const student = this.student();
    // A student with a pricing zone is offered their own prices, others the general list.
    const sold = await this.whileHere(
      hasPricingZone(student)
        ? this.#offers.fetchStudentCustomOffers('all')
        : this.#offers.fetchOffers(),
    );
    if (!sold.ok) {
      // No second toast for an error the student has already been told about.
      if (!isToldAlready(sold.error)) this.launchToaster(OFFERS_FAILED);
      return;
    }
    // Just one list was fetched, so it fills both places, and `chooseOffer` finds it whichever it
    // reads for this student.
    const lists = { offers: sold.value, studentCustomOffers: sold.value };
    // Both ids are turned into numbers, so '12' and 12 match.
    const offer = chooseOffer(student, lists, ({ id }) => Number(id) === Number(offerId));
    if (!offer) return void this.launchToaster(OFFER_GONE);
    const { link, options } = refillLink(offer);
    const open = () => this.openLink(link, options);
    if (link !== 'tunnelOffer') return open();
    // Only a 'tunnelOffer' link gets here; the checkout takes the offer's id as a string and
    // `open` as the way to the link itself.
    await this.checkouts.pay({ ...this.#saleOf(offer.offer_type), offer: String(offer.id), open });
  }
}
