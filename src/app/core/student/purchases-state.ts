import { computed, inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { CouponsService } from '../records/coupons-service';
import { CPFSubscriptionsService } from '../records/cpf-subscriptions-service';
import { GiftService } from '../records/gift-service';
import { OffersService } from '../records/offers-service';
import { PaymentsService } from '../records/payments-service';
import { Purchases } from './purchases';

/**
 * What the present student owns, always up to date. Before `loadEnded` an answer of "no" may only
 * mean that the records are on their way; with `incomplete` it may mean that they did not come.
 */
@Service()
export class PurchasesState {
  readonly #offers = inject(OffersService);
  readonly #payments = inject(PaymentsService);
  readonly #gifts = inject(GiftService);
  readonly #coupons = inject(CouponsService);
  readonly #subscriptions = inject(CPFSubscriptionsService);
  /** Those that say what is owned. */
  readonly #records = [
    this.#payments.paymentsRecord,
    this.#gifts.giftsRecord,
    this.#coupons.couponsRecord,
    this.#subscriptions.CPFSubscriptionsRecord,
  ];

  /** Payments have their offers, and a coupon that a payment has used up no longer counts. */
  readonly summary = computed(() =>
    new Purchases({
      gifts: this.#gifts.gifts,
      coupons: this.#coupons.coupons,
      payments: this.#payments.payments,
      offers: this.#offers.offers,
      studentCustomOffers: this.#offers.studentCustomOffers,
      cpfSubscriptions: this.#subscriptions.CPFSubscriptions,
    })
      .linkOffersToPayments()
      .removeCouponsIfPresentInPayments(),
  );
  readonly loadEnded = computed(() => this.#records.every((record) => record.loadEnded()));
  /** Each list is there, be it as the device has kept it. */
  readonly atHand = computed(() => this.#records.every((record) => record.known()));
  readonly incomplete = computed(() => this.#records.some((record) => record.error()));
  /** All has come: a "no" is a no. */
  readonly known = computed(() => this.loadEnded() && !this.incomplete());

  constructor() {
    if (environment.env === 'local') Object.assign(globalThis, { account: this });
  }

  /** Once no load is under way, such as that which follows a payment. */
  async whenLoaded(): Promise<void> {
    await Promise.all(this.#records.map((record) => record.whenLoaded()));
  }

  /** For "Réessayer"; `quietly` after a payment. */
  async reload(options?: { quietly: boolean }): Promise<void> {
    await Promise.all(this.#records.map((record) => record.reload(options)));
  }
}
