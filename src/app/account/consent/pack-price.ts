import type { Offer } from '../../core/records/offer';
import { USUAL_PACK_PRICE } from '../../core/records/offer-choice';
import type { Student } from '../../core/student/student';
import type { Purchases } from '../../core/student/purchases';
import { euros } from '../../core/util/money';

/** What the licence pack costs: a student whose home has a pricing zone pays its price. */
export function packPrice(
  student: Pick<Student, 'driving_department'> | null,
  { offers, studentCustomOffers }: Pick<Purchases, 'offers' | 'studentCustomOffers'>,
): string {
  const isPack = ({ offer_type }: Offer) => offer_type === 'big_pack';
  if (student?.driving_department?.pricing_zone_id) {
    return `Pour seulement ${euros(studentCustomOffers.find(isPack)?.amount || USUAL_PACK_PRICE)}`;
  }
  const prices = offers.filter(isPack).map(({ amount }) => amount);
  return `A partir de ${euros(prices.length ? Math.min(...prices) : USUAL_PACK_PRICE)}`;
}
