/*
 * Decides whether a student may buy a licence pack, from three lists: offers, training
 * subscriptions and payments. The service fetches the lists together and hands them to the pure
 * function `blockingReason`, which gives the first reason that applies or null. Failed lists are
 * replaced by neutral values first, so a reason can still be found in the others. Only when no
 * reason turns up does a failed offers or payments list become the result.
 */
import { inject, Service } from '@angular/core';
import type { CPFSubscription } from '../core/records/cpf-subscription';
import { CPFSubscriptionsService } from '../core/records/cpf-subscriptions-service';
import type { Offer } from '../core/records/offer';
import { OffersService } from '../core/records/offers-service';
import type { Payment } from '../core/records/payment';
import { PaymentsService } from '../core/records/payments-service';
import { success, type Result } from '../core/result';
import { CurrentStudent } from '../core/student/current-student';
import { isLicencePack } from '../core/student/offer-contents';

export type BlockingReason = 'existing_pack' | 'cpf_formation';

export interface PackHistory {
  /** The student's own; null when they did not come. */
  offers: readonly Pick<Offer, 'offer_type'>[] | null;
  subscriptions: readonly Pick<CPFSubscription, 'state'>[];
  payments: readonly Pick<Payment, 'offer_name' | 'offer_type' | 'amount' | 'refunds'>[];
}

/**
 * Written in lower case because states go through `small` before the lookup: "IN_TRAINING"
 * matches, while "rejected" or a missing state does not.
 */
const FUNDED = [
  'accepted',
  'in_training',
  'terminated',
  'service_done_declared',
  'service_done_validated',
];

const small = (text: unknown) => String(text ?? '').toLowerCase();

/**
 * A partial refund leaves the pack owned: of 0.8 paid, 0.4 given back is not enough. `refunded >
 * 0` is needed for a payment of zero without refunds, which would otherwise pass the comparison
 * and count as refunded.
 */
export function isOwnedPack(payment: PackHistory['payments'][number]): boolean {
  const { amount, refunds } = payment;
  const refunded = refunds.reduce((sum, refund) => sum + refund.amount, 0);
  // Sums of cents are not exact.
  const isRefunded = refunded > 0 && refunded + 0.001 >= (amount || 0);
  return isLicencePack(payment) && !isRefunded;
}

/** A licence pack is bought once, and not beside a training that the CPF pays. */
export function blockingReason(history: PackHistory): BlockingReason | null {
  const { offers, subscriptions, payments } = history;
  // `every` is true for an empty list, so a student whose offers came back empty is blocked too.
  // Null gives undefined here and falls through to the other two lists.
  if (offers?.every(({ offer_type }) => !small(offer_type).includes('big_pack'))) {
    return 'existing_pack';
  }
  // Comes before the payments, so a student with both a funded training and a paid pack gets
  // 'cpf_formation'.
  if (subscriptions.some(({ state }) => FUNDED.includes(small(state)))) return 'cpf_formation';
  return payments.some(isOwnedPack) ? 'existing_pack' : null;
}

@Service()
export class PackEligibilityService {
  readonly #student = inject(CurrentStudent);
  readonly #offers = inject(OffersService);
  readonly #subscriptions = inject(CPFSubscriptionsService).CPFSubscriptionsRecord;
  readonly #payments = inject(PaymentsService).paymentsRecord;

  /**
   * Null for who may buy a licence pack. What did not come may be the very list that tells, but for
   * the training account's: most have none.
   */
  async checkPackEligibility(): Promise<Result<BlockingReason | null>> {
    // A guest is answered before any request is sent.
    if (this.#student.isGuest()) return success(null);
    const now = { fresh: true, quietly: true };
    // The three requests run side by side, and each result is tested by its own `ok` below.
    const [offers, subscriptions, payments] = await Promise.all([
      this.#offers.fetchStudentCustomOffers(),
      this.#subscriptions.reload(now),
      this.#payments.reload(now),
    ]);
    const reason = blockingReason({
      offers: offers.ok ? offers.value : null,
      subscriptions: subscriptions.ok ? subscriptions.value : [],
      payments: payments.ok ? payments.value : [],
    });
    // The subscriptions are left out on purpose: their failure counts as having none.
    const missing = [offers, payments].find((list) => !list.ok);
    // A reason that was found outweighs a failed list: if the offers fail but the payments show a
    // pack, the answer is still 'existing_pack'.
    return reason === null && missing ? missing : success(reason);
  }
}
