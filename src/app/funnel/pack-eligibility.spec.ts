/*
 * Checks `blockingReason` with one row for each case, covering owned, refunded and funded packs as
 * well as lists that are empty or null.
 */
import { blockingReason, type PackHistory } from './pack-eligibility';

/**
 * The refunds 0.7 and 0.1 add up to 0.7999999999999999, just under 0.8, so that row passes only
 * with the tolerance.
 */
const paid = (offer_type: string, refunds: number[] = [], offer_name = '') => ({
  payments: [
    { offer_type, offer_name, amount: 0.8, refunds: refunds.map((amount) => ({ amount })) },
  ],
});

it.each<[object, string | null]>([
  [{}, null],
  [paid('big_pack'), 'existing_pack'],
  [paid('big_pack', [0.4]), 'existing_pack'],
  [paid('big_pack', [0.7, 0.1]), null],
  [paid('hour_pack'), null],
  [paid('hour_pack', [], 'Pack Sans Code'), 'existing_pack'],
  [{ subscriptions: [{ state: 'IN_TRAINING' }] }, 'cpf_formation'],
  [{ subscriptions: [{ state: 'rejected' }, {}] }, null],
  [{ offers: [{ offer_type: 'hour' }] }, 'existing_pack'],
  [{ offers: null }, null],
  [{ offers: null, ...paid('big_pack') }, 'existing_pack'],
])('%j is blocked by %s', (given, reason) => {
  // This base blocks nothing, so a reason can come only from the row spread over it.
  const clean = { offers: [{ offer_type: 'big_pack' }], subscriptions: [], payments: [] };
  expect(blockingReason({ ...clean, ...given } as PackHistory)).toBe(reason);
});
