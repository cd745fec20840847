/*
 * Checks when `isPromotionOn` holds: at the campaign's last second, one second later, and under
 * another name.
 */
import { Offer } from '../../core/records/offer';
import { DateService } from '../../core/util/date-service';
import { isPromotionOn } from './prices';

const offer = (offer_type: string, amount: number, name = '') =>
  new Offer({
    offer_type,
    amount,
    offer_campaign: name
      ? [{ name, starts_at: '2026-03-01 00:00:00', ends_at: '2026-03-10 12:00:00' }]
      : [],
  });

describe('isPromotionOn', () => {
  afterEach(() => vi.useRealTimers());
  // The end at 12:00:00 is 11:00:00Z, an hour ahead of UTC, and that second still counts.
  it.each([
    ['2026-03-10T11:00:00Z', 'Promo Vadi Zidera', true],
    ['2026-03-10T11:00:01Z', 'Promo Vadi Zidera', false],
    ['2026-03-05T11:00:00Z', 'Promo conduite', false],
  ])('at %s, "%s": %s', (now, name, on) => {
    vi.useFakeTimers({ now: new Date(now) });
    expect(isPromotionOn([offer('big_pack', 749, name)], new DateService())).toBe(on);
  });
});
