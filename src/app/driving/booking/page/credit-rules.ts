/*
 * Decides whether a student's credits cover a lesson and, if not, explains why and links to the
 * purchase of what is missing. Credits of the other gearbox never pay; they just change the
 * explanation. A separate lookup finds the expiry date in the payment history.
 */
import { type Gearbox, GEARBOX_KINDS } from '../../../core/records/gearbox';
import type { CreditsProvision } from '../../../core/records/payment';
import { listOf } from '../../../core/records/documents';
import type { CreditStocks } from '../../../core/student/credit-stock';
import { funnelPath } from '../../../shell/navigation/funnel-path';

/**
 * `type` is matched against the history's `credit_type`, `word` goes into the message, and `other`
 * names the opposite gearbox.
 */
const KINDS = {
  bvm: { type: 'manual_driving', word: 'manuelle', other: 'bva' },
  bva: { type: 'automatic_driving', word: 'automatique', other: 'bvm' },
} as const;

/** Why a lesson can't be paid, and the link to what is missing. */
export interface CreditLack {
  title: string;
  text: string;
  shop: string;
}

/** One credit pays one hour. */
export function creditsFor(stocks: CreditStocks, gearbox: Gearbox): number {
  // A missing stock, missing details or a missing count all give 0.
  return stocks[GEARBOX_KINDS[gearbox].stock]?.quantityDetails?.available_for_lessons || 0;
}

/** Null when the credits are enough. */
export function checkUserCredits(
  stocks: CreditStocks,
  gearbox: Gearbox,
  hours: number,
): CreditLack | null {
  const own = creditsFor(stocks, gearbox);
  if (own >= hours) return null;
  // At least one hour is offered: 1 - 0.75 would round to 0. Without any stock it is one hour,
  // whatever the length of the lesson.
  const missing = Object.keys(stocks).length ? Math.max(1, Math.round(hours - own)) : 1;
  const shop = funnelPath({ gearbox, offerType: 'hour', quantity: missing });
  const { word, other } = KINDS[gearbox];
  // Just for who has nothing of the right kind: with 1 manual and 5 automatic credits, a manual
  // lesson of 2 h gets the "insufficient" text instead.
  if (own <= 0 && creditsFor(stocks, other) > 0) {
    const text = `Tu n’as pas de crédits pour boîte ${word}, tu peux en acheter depuis l’onglet “Offres” de l’application.`;
    return { title: 'Crédits non adaptés', text, shop };
  }
  const text =
    own > 0
      ? 'Tu ne peux pas prendre 2h de leçons car il ne te reste qu’un seul crédit.\nTu peux acheter des crédits supplémentaires, ou réserver seulement 1h de leçon.'
      : 'Pour pouvoir réserver une leçon tu dois d’abord acheter des crédits.';
  return { title: 'Crédits insuffisants', text, shop };
}

/** The last date that the history names for the credits of this gearbox. */
export function creditsExpiry(
  history: readonly CreditsProvision[],
  gearbox: Gearbox,
): string | undefined {
  // Last means last in the order of the history; the dates themselves are not compared. Undefined
  // when no entry fits.
  return history
    .flatMap(({ expired_at }) => listOf(expired_at))
    .findLast(({ credit_type }) => credit_type === KINDS[gearbox].type)?.expires_at;
}
