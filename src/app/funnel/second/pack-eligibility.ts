/*
 * Works out whether a licence pack may be sold to the student. checkPackEligibility fetches three
 * lists at once, turns a failed one into null or an empty list, and hands them to blockingReason,
 * which makes no requests and returns the first reason that applies. Texts from the records are
 * compared in lower case.
 */
import { inject, Service } from '@angular/core';
import type { CPFSubscription } from '../../core/records/cpf-subscription';
import { CPFSubscriptionsService } from '../../core/records/cpf-subscriptions-service';
import type { Offer } from '../../core/records/offer';
import { OffersService } from '../../core/records/offers-service';
import type { Payment } from '../../core/records/payment';
import { PaymentsService } from '../../core/records/payments-service';
import { CurrentStudent } from '../../core/student/current-student';

/** "unchecked": the student's own offers did not come, and no pack is sold without them. */
export type BlockingReason = 'existing_pack' | 'cpf_formation' | 'unchecked';

export interface PackHistory {
  offers: readonly Pick<Offer, 'offer_type'>[] | null;
  subscriptions: readonly Pick<CPFSubscription, 'state'>[];
  payments: readonly Pick<Payment, 'offer_name' | 'offer_type' | 'amount' | 'refunds'>[];
}

/**
 * Compared with the whole state: a state that is not in this list does not block.
 */
const FUNDED = [
  'accepted',
  'in_training',
  'terminated',
  'service_done_declared',
  'service_done_validated',
];
const PACKS = [
  'big_pack',
  'pack_permis',
  'permis_complet',
  'pack_permis_sans_code',
  'conduite_seule',
  'sans_code',
];

const small = (text: unknown) => String(text ?? '').toLowerCase();

function isOwnedPack(payment: PackHistory['payments'][number]): boolean {
  const { offer_name, offer_type, amount, refunds } = payment;
  const isPack = small(offer_name).includes('sans code') || PACKS.includes(small(offer_type));
  // Part refunds are added up, so several can cancel one payment: 0.1 + 0.7 gives
  // 0.7999999999999999, which the margin below still takes for the full 0.8. Without a refund the
  // payment stays owned, even when its amount is 0.
  const refunded = refunds.reduce((sum, refund) => sum + refund.amount, 0);
  // Sums of cents are not exact.
  const isRefunded = refunded > 0 && refunded + 0.001 >= (amount || 0);
  return isPack && !isRefunded;
}

/** A licence pack is bought once, and not beside a training that the CPF pays. */
export function blockingReason(history: PackHistory): BlockingReason | null {
  const { offers, subscriptions, payments } = history;
  // A pack must still be among the student's offers, or one counts as owned. An empty list blocks
  // too, since every() is true for it; null skips this test.
  if (offers?.every(({ offer_type }) => !small(offer_type).includes('big_pack'))) {
    return 'existing_pack';
  }
  if (subscriptions.some(({ state }) => FUNDED.includes(small(state)))) return 'cpf_formation';
  if (payments.some(isOwnedPack)) return 'existing_pack';
  // Missing offers are reported last, so a funded training or a paid pack is named even when the
  // offers did not come.
  return offers ? null : 'unchecked';
}

@Service()
export class PackEligibilityService {
  readonly #student = inject(CurrentStudent);
  readonly #offers = inject(OffersService);
  readonly #subscriptions = inject(CPFSubscriptionsService).CPFSubscriptionsRecord;
  readonly #payments = inject(PaymentsService).paymentsRecord;

  /** Null for who may buy a licence pack. Subscriptions and payments that don't come block nobody. */
  async checkPackEligibility(): Promise<BlockingReason | null> {
    // Guests pass without a single request.
    if (this.#student.isGuest()) return null;
    const [offers, subscriptions, payments] = await Promise.all([
      this.#offers.fetchStudentCustomOffers(),
      this.#subscriptions.reload(),
      this.#payments.reload(),
    ]);
    return blockingReason({
      offers: offers.ok ? offers.value : null,
      subscriptions: subscriptions.ok ? subscriptions.value : [],
      payments: payments.ok ? payments.value : [],
    });
  }
}
