/*
 * Checks which credits pay for a lesson, which explanation and shop link a shortage gives, and
 * which expiry date is picked from the payment history. The stocks are built from raw server data,
 * so the cases also depend on that conversion.
 */
import type { CreditsProvision } from '../../../core/records/payment';
import { buildCreditStocksFromRawData } from '../../../core/student/credit-stock';
import { checkUserCredits, creditsExpiry } from './credit-rules';

/**
 * The total stays at 9 while the part available for lessons varies: a check that counted the total
 * would wrongly pass the cases of shortage.
 */
const stocks = (manual: number, automatic: number) =>
  buildCreditStocksFromRawData({
    manual_driving: { quantity: 9, quantity_details: { available_for_lessons: manual } },
    automatic_driving: { quantity: 9, quantity_details: { available_for_lessons: automatic } },
  });

describe('the credits of a lesson', () => {
  it.each([
    [2, 0, 'bvm', 2],
    [1, 0, 'bvm', 1],
    [0, 1.5, 'bva', 1],
  ] as const)('%d manual and %d automatic pay for %s, %d h', (manual, automatic, box, hours) => {
    expect(checkUserCredits(stocks(manual, automatic), box, hours)).toBeNull();
  });

  // In the first row 1 of 2 hours is covered, so one is sold, and the 5 automatic credits don't
  // matter. In the second, 2 - 1.5 leaves 0.5, which rounds to 1.
  it.each([
    [1, 5, 'bvm', 2, /^Crédits insuffisants.*un seul crédit/, 'bvm/hour/1'],
    [0, 1.5, 'bva', 2, /^Crédits insuffisants.*un seul crédit/, 'bva/hour/1'],
    [0, 0, 'bvm', 2, /^Crédits insuffisants.*d’abord acheter/, 'bvm/hour/2'],
    [0, 0, 'bva', 1, /^Crédits insuffisants.*d’abord acheter/, 'bva/hour/1'],
    [0, 3, 'bvm', 1, /^Crédits non adaptés.*boîte manuelle,/, 'bvm/hour/1'],
    [4, 0, 'bva', 2, /^Crédits non adaptés.*boîte automatique,/, 'bva/hour/2'],
  ] as const)('%d and %d lack for %s, %d h', (manual, automatic, box, hours, words, path) => {
    const lack = checkUserCredits(stocks(manual, automatic), box, hours)!;
    expect(`${lack.title} ${lack.text}`).toMatch(words);
    expect(lack.shop).toBe(`tunnelpaiementv2/${path}`);
  });

  it('sells one hour to who has no stock at all', () => {
    expect(checkUserCredits({}, 'bvm', 2)?.shop).toBe('tunnelpaiementv2/bvm/hour/1');
  });

  it('takes the last expiry of the gearbox', () => {
    const expiring = (credit_type: string, expires_at: string) => ({
      expired_at: [{ credit_type, expires_at }],
    });
    // The dates are plain words because the order in the history decides, not a comparison. The
    // empty entry and the later exam credit must both be passed over.
    const history = [
      expiring('automatic_driving', 'first'),
      {},
      expiring('automatic_driving', 'second'),
      expiring('code_exam', 'other'),
    ] as CreditsProvision[];
    expect(creditsExpiry(history, 'bva')).toBe('second');
    expect(creditsExpiry(history, 'bvm')).toBeUndefined();
  });
});
