/*
 * Holds six read-only lists of what a student bought or was given, and answers from them which
 * packs are owned and how many driving hours they make. The yes-or-no questions leave out payments
 * refunded in full, as `counts` decides, whereas the hour totals take every payment. Nothing is
 * changed in place: linking offers and dropping used coupons each give a new instance. Dropping
 * has to come before the totals are read, or a coupon that a payment used adds its free credits as
 * well.
 */
import type { Coupon } from '../records/coupon';
import { CPFOfferType, type CPFSubscription } from '../records/cpf-subscription';
import type { Gift } from '../records/gift-service';
import { OfferType, type Offer } from '../records/offer';
import type { Payment } from '../records/payment';
import { isContained } from './offer-contents';

export interface PurchaseLists {
  readonly gifts: readonly Gift[];
  readonly coupons: readonly Coupon[];
  readonly payments: readonly Payment[];
  /** The public catalogue. */
  readonly offers: readonly Offer[];
  readonly studentCustomOffers: readonly Offer[];
  readonly cpfSubscriptions: readonly CPFSubscription[];
}

const { BigPack, Code, CodePremium, Hour, HourPack } = OfferType;
const { PackHours, ETGPackHours } = CPFOfferType;

/** What the student has bought or was given, and what that amounts to. It never changes. */
export class Purchases implements PurchaseLists {
  readonly gifts: readonly Gift[];
  readonly coupons: readonly Coupon[];
  readonly payments: readonly Payment[];
  readonly offers: readonly Offer[];
  readonly studentCustomOffers: readonly Offer[];
  readonly cpfSubscriptions: readonly CPFSubscription[];

  constructor(lists: PurchaseLists) {
    this.gifts = lists.gifts;
    this.coupons = lists.coupons;
    this.payments = lists.payments;
    this.offers = lists.offers;
    this.studentCustomOffers = lists.studentCustomOffers;
    this.cpfSubscriptions = lists.cpfSubscriptions;
  }

  /** The same, each payment with its offer from the catalogue. */
  linkOffersToPayments(): Purchases {
    const payments = this.payments.map((payment) => {
      const offer_associated = this.#offerOf(payment);
      return offer_associated ? payment.with({ offer_associated }) : payment;
    });
    // The spread copies the public fields, then `payments` replaces one of them. A further list
    // must be a field that the constructor sets, or it is lost here.
    return new Purchases({ ...this, payments });
  }

  /** The same without the coupons that a payment has used up: the payment counts already. */
  removeCouponsIfPresentInPayments(): Purchases {
    // Both sides become numbers, so that the ids '12' and 12 match. Missing ids are filtered out
    // first: `Number(undefined)` is NaN, which a Set would match with any coupon whose id is not
    // numeric.
    const used = new Set(this.payments.map(couponOf).filter(Boolean).map(Number));
    const coupons = this.coupons.filter(({ id }) => !used.has(Number(id)));
    return new Purchases({ ...this, coupons });
  }

  hasHours(): boolean {
    return this.#owns(BigPack, Hour, HourPack) || this.#isFunded() || this.#hasGiftedHours();
  }
  isHourOnly(): boolean {
    // A big pack or CPF funding rules this out, even where single hours were bought too; gifted
    // hours play no part.
    return this.#owns(Hour, HourPack) && !this.isPackPermis();
  }
  isPackCode(): boolean {
    return this.#owns(Code) || this.#hasGiftedCode();
  }
  isPackCodePremium(): boolean {
    return this.#owns(CodePremium) || this.#isFunded(ETGPackHours);
  }
  isPackPermis(): boolean {
    return this.#owns(BigPack) || this.#isFunded();
  }
  /** All that this offer gives for the theory, in whatever form it was bought. */
  contains(offer: OfferType): boolean {
    // Gifted code enters as one bare item of type `Code`, however many gifts carry it.
    const gifted = this.#hasGiftedCode() ? [{ offer_type: Code }] : [];
    const { coupons, cpfSubscriptions } = this;
    const payments = this.payments.filter(counts);
    return isContained(offer, [...payments, ...coupons, ...cpfSubscriptions, ...gifted]);
  }
  anyPurchases(): boolean {
    const { gifts, coupons, cpfSubscriptions } = this;
    return (
      this.payments.some(counts) || [gifts, coupons, cpfSubscriptions].some((list) => list.length)
    );
  }
  /** The support's chat is open to those who have bought something that it helps with. */
  canZendesk(): boolean {
    // Funded premium code needs no check of its own: `hasHours` accepts either CPF type.
    return this.hasHours() || this.isPackCode() || this.#owns(CodePremium);
  }

  /** Driving hours, those of refunded payments included; for figures that no page shows so far. */
  get nbHoursBought(): number {
    return (
      this.nbGiftedHours + this.nbCouponsHours + this.nbPaidHours + this.nbCPFSubscriptionsHours
    );
  }
  get nbGiftedHours(): number {
    return sum(this.gifts.map(({ credits }) => credits));
  }
  get nbCouponsHours(): number {
    return sum(this.coupons.map(({ free_credits }) => free_credits));
  }
  get nbCPFSubscriptionsHours(): number {
    return sum(this.cpfSubscriptions.map(({ credits }) => credits));
  }
  get nbPaidHours(): number {
    // The offer is looked up afresh, so `linkOffersToPayments` need not run first.
    return sum(this.payments.map((payment) => hoursOf(payment, this.#offerOf(payment))));
  }

  #owns(...types: OfferType[]): boolean {
    const isOne = ({ offer_type }: Payment | Coupon) => types.includes(offer_type!);
    return this.payments.filter(counts).some(isOne) || this.coupons.some(isOne);
  }
  #isFunded(...types: CPFOfferType[]): boolean {
    // No argument means either type; an empty list would match nothing.
    const wanted = types.length ? types : [PackHours, ETGPackHours];
    return this.cpfSubscriptions.some(({ offer_type }) => wanted.includes(offer_type));
  }
  #hasGiftedHours(): boolean {
    return this.gifts.some(({ credits }) => Boolean(credits));
  }
  #hasGiftedCode(): boolean {
    return this.gifts.some(({ code }) => Boolean(code));
  }
  #offerOf(payment: Payment): Offer | undefined {
    return this.offers.find(({ id }) => Number(id) === Number(payment.offer_id));
  }
}

/** Not refunded, or not exactly what was paid. */
export function counts({ amount, refunds }: Payment): boolean {
  if (!refunds?.length) return true;
  // A partial refund leaves the payment counting: of 49.90 paid, a refund of 20 gives 2000 against
  // 4990, hence true; a second one of 29.90 makes both 4990, hence false.
  return cents(sum(refunds.map((refund) => refund.amount))) !== cents(amount);
}

/** That of the plan, where the payment is part of one. */
function couponOf({ payment_plan_user, coupons }: Payment): string | number | undefined {
  return payment_plan_user?.data?.attributes?.coupons?.id ?? coupons?.id;
}

function hoursOf(payment: Payment, offer: Offer | undefined): number {
  const { id, offer_type, quantity } = payment;
  if (offer && offer.offer_type !== offer_type) {
    console.error(
      `Bought offer type ${offer.offer_type} (id: ${offer.id}) does not match payment offer type ${offer_type} (id: ${id})`,
    );
  }
  // The payment's own type decides, even when the catalogue offer disagrees, which is only logged.
  // Packs take their size from the offer and give 0 hours without one, while `Hour` uses the
  // quantity alone. An `HourPack` with a `min_quantity` of 5, bought twice, gives 5 * 2 = 10.
  switch (offer_type) {
    case OfferType.BigPack:
      return offer?.credits ?? 0;
    case OfferType.Hour:
      return Number(quantity);
    case OfferType.HourPack:
      return (offer?.min_quantity ?? 0) * quantity;
    case OfferType.Code:
    case OfferType.CodeExam:
    case OfferType.DrivingExam:
      return 0;
    case OfferType.Eval:
      console.error('Eval offer not implemented');
      return 0;
    case OfferType.SmallPack:
      console.error('Small pack not implemented');
      return 0;
    default:
      console.error(`${offer_type} not implemented`);
      return 0;
  }
}

/**
 * Rounding to whole cents lets sums be compared: 0.1 + 0.2 is slightly more than 0.3, yet both
 * give 30.
 */
const cents = (amount: number): number => Math.round(Number(amount) * 100);
/**
 * Null and undefined add 0. `Number` also keeps amounts that arrive as text from being joined
 * instead of added.
 */
const sum = (amounts: readonly (number | null | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + Number(amount ?? 0), 0);
