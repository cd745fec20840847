/*
 * Turns an offer into the texts that the recap shows, leaving the offer itself unchanged. The
 * price covers all units: 39 euros with a quantity of 5 gives 195. Key points are split at line
 * breaks and blank lines are dropped.
 */
import { GEARBOX_KINDS, gearboxes } from '../../../core/records/gearbox';
import { euros } from '../../../core/util/money';
import { counted } from '../../../core/util/plural';
import { GEARBOXES } from '../gearboxes';
import { hoursOf, titleCase, type DrivingOfferRecommendation } from '../recommendation';

const VALID = 'Les crédits seront valables pendant un an.';
const PACK = `Le nombre idéal de leçons pour commencer à se sentir prêt pour l'examen. ${VALID}`;
const HOURS = `La base pour apprendre à conduire et se présenter à l’examen. ${VALID}`;

/** An offer in the words of the recap. */
export function recapOf(offer: DrivingOfferRecommendation) {
  // The content decides here, not offer_type. The same flag picks the text about the hours.
  const isPack = Boolean(offer.offer_content?.includes('big_pack'));
  // Falls back to 'bva' when no gearbox has the offer's training type.
  const gearbox = gearboxes.find((one) => GEARBOXES[one].training === offer.training_type) ?? 'bva';
  // Only the first coupon is used; an empty list, or a coupon without a name, gives null below.
  const [coupon] = offer.eligible_coupons ?? [];
  return {
    title: titleCase(offer.title),
    price: euros(offer.offer_amount * offer.quantity),
    department: offer.department,
    gearbox: GEARBOX_KINDS[gearbox].name,
    hours: offer.offer_hours == null ? 'Heures de conduite' : counted(hoursOf(offer), 'heure'),
    aboutHours: isPack ? PACK : HOURS,
    isPack,
    contents: (offer.key_points ?? '').split('\r\n').filter((line) => line.trim()),
    coupon: coupon?.name ? { name: coupon.name, discount: euros(coupon.discount) } : null,
  };
}
