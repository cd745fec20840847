import {
  chooseOffer,
  hasPricingZone,
  presentPrice,
  USUAL_PACK_PRICE,
} from '../../core/records/offer-choice';
import type { Student } from '../../core/student/student';
import type { Purchases } from '../../core/student/purchases';
import type { DateService } from '../../core/util/date-service';
import { euros } from '../../core/util/money';

/** What the licence pack costs: a student whose home has a pricing zone pays its price. */
export function packPrice(
  student: Pick<Student, 'driving_department'> | null,
  lists: Pick<Purchases, 'offers' | 'studentCustomOffers'>,
  dates: DateService,
): string {
  const pack = chooseOffer(student, lists, { type: 'big_pack' });
  const words = hasPricingZone(student) ? 'Pour seulement' : 'À partir de';
  return `${words} ${euros(presentPrice(pack, dates) || USUAL_PACK_PRICE)}`;
}
