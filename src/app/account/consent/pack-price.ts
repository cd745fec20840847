import { chooseOffer, hasPricingZone, USUAL_PACK_PRICE } from '../../core/records/offer-choice';
import type { Student } from '../../core/student/student';
import type { Purchases } from '../../core/student/purchases';
import { euros } from '../../core/util/money';

/** What the licence pack costs: a student whose home has a pricing zone pays its price. */
export function packPrice(
  student: Pick<Student, 'driving_department'> | null,
  lists: Pick<Purchases, 'offers' | 'studentCustomOffers'>,
): string {
  const pack = chooseOffer(student, lists, { type: 'big_pack' });
  const words = hasPricingZone(student) ? 'Pour seulement' : 'À partir de';
  return `${words} ${euros(pack?.amount || USUAL_PACK_PRICE)}`;
}
