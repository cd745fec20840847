import { environment } from '../../../environments/environment';
import type { DataProperties } from '../../core/student/user-properties';

export type PromoTemplate = 'default' | 'happygift';

interface PromoDate {
  /** Both included, by the device's clock. */
  start_at: string;
  end_at: string;
  template: PromoTemplate;
  /** It runs whatever the date. */
  forceDemo?: boolean;
}

/** `giftEnd`: the first gift has its own last day on each home page. */
const promoDates = (giftEnd: string): readonly PromoDate[] => [
  { start_at: '2020-12-16T00:00:00', end_at: '2020-12-28T23:59:59', template: 'default' },
  { start_at: '2021-01-12T00:00:00', end_at: giftEnd, template: 'happygift' },
  { start_at: '2021-02-22T00:00:00', end_at: '2021-03-10T23:59:59', template: 'happygift' },
];

const datesOf = {
  code: promoDates('2021-02-05T23:59:59'),
  conduite: promoDates('2021-01-27T23:59:59'),
};

export const CHRISTMAS = {
  call: 'Qui dit Noël, dit cadeau 🎁\u00a0!',
  offer: `${environment.promoOffer} ${environment.promoCoupon}.`,
};

/** Of the licence pack, while "happygift" runs. */
export const GIFT_PRICE = '699€';

const GIFT_DEPARTMENTS = /^(75|77|78|91|92|93|94|95|59|67|35|44|69|38|33|31|34)/;

export interface Prospect {
  isGuest: boolean;
  postalCode: string | null | undefined;
  properties(): Promise<DataProperties | null>;
}

export function runningPromotion(home: keyof typeof datesOf, now: number): PromoTemplate | null {
  const running = datesOf[home].findLast(
    ({ start_at, end_at, forceDemo }) =>
      forceDemo || (Date.parse(start_at) <= now && now <= Date.parse(end_at)),
  );
  return running?.template ?? null;
}

/** "happygift" is for guests, and for students of the large towns who have no driving school yet. */
export async function promotionFor(
  who: Prospect,
  running: PromoTemplate | null,
): Promise<PromoTemplate | null> {
  if (running !== 'happygift' || who.isGuest) return running;
  if (!GIFT_DEPARTMENTS.test(who.postalCode ?? '')) return null;
  const properties = await who.properties();
  const isNew = properties && properties['declared_registered_in_driving_school'] !== true;
  return isNew ? running : null;
}
