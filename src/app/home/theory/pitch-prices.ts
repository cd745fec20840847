/*
 * Writes the price of the pack, its hours and the cost of one hour as text, from the offers chosen
 * for the student or else from the usual figures.
 */
import {
  chooseOffer,
  presentPrice,
  USUAL_HOUR_PRICE,
  USUAL_PACK_HOURS,
  USUAL_PACK_PRICE,
} from '../../core/records/offer-choice';
import type { DateService } from '../../core/util/date-service';
import { euros, hourlyPrice } from '../../core/util/money';

export interface PitchPrices {
  packPermisPrice: string;
  packPermisHours: string;
  minHourPrice: string;
}

const HOURS = 30;

/** The prices that the page names; the usual ones where the catalogue has none. */
export function pitchPrices(
  student: Parameters<typeof chooseOffer>[0],
  lists: Parameters<typeof chooseOffer>[1],
  dates: DateService,
): PitchPrices {
  const pack = chooseOffer(student, lists, { type: 'big_pack' });
  const hours = chooseOffer(student, lists, { type: 'hour_pack', quantity: HOURS });
  // A price or credits of 0 also falls back. The last price is a total for 30 hours, hence the
  // multiplication.
  return {
    packPermisPrice: euros(presentPrice(pack, dates) || USUAL_PACK_PRICE),
    packPermisHours: `${pack?.credits || USUAL_PACK_HOURS}h`,
    minHourPrice: hourlyPrice(presentPrice(hours, dates) || USUAL_HOUR_PRICE * HOURS, HOURS),
  };
}
