/*
 * Puts payment records into the words that stand beside a purchase: the name of a credit type, its
 * first refund, the state of an instalment. These are plain functions without state, and the
 * instalment's text relies on the refund lookup.
 */
import { listOf } from '../../core/records/documents';
import type { CreditsProvision, Instalment } from '../../core/records/payment';
import { eurosOfCents } from '../../core/util/money';

const CREDIT_TYPES: Record<string, string | undefined> = {
  manual_driving: 'boîte manuelle',
  automatic_driving: 'boîte automatique',
  code_exam: 'examen du code',
  driving_exam: 'examen de la conduite',
};

/**
 * An unknown type gives an empty string, so no "undefined" reaches the page.
 */
export const creditTypeName = (type: string): string => CREDIT_TYPES[type] ?? '';

interface Refund {
  amount?: number | string;
  total_amount?: number | string;
  refunded_at?: string;
}

/** The servers send a list of refunds, or a single one that may name its total. */
export function firstRefund({ refunds }: Pick<CreditsProvision | Instalment, 'refunds'>) {
  const [first] = listOf<Refund>(refunds);
  // An `amount` of 0 still wins over `total_amount`: only null or undefined gives way.
  return first ? { amount: first.amount ?? first.total_amount, at: first.refunded_at } : null;
}

/**
 * `look` is absent for an unpaid, canceled, refunded or unknown state.
 */
export interface InstalmentState {
  text: string;
  look?: 'paid' | 'failed';
}

/** What stands beside an instalment's date. */
export function instalmentState(instalment: Instalment): InstalmentState {
  switch (instalment.status) {
    case 'unpaid':
      return { text: String(instalment.amount ?? '') };
    case 'failed':
      return { text: 'Échec de paiement', look: 'failed' };
    case 'canceled':
      return { text: 'Annulé' };
    case 'paid': {
      const refund = firstRefund(instalment);
      return refund
        ? { text: `${eurosOfCents(refund.amount)} remboursé` }
        : { text: 'Payé', look: 'paid' };
    }
    default:
      return { text: '' };
  }
}
