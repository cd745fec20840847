/*
 * Picks an offer from the catalogue, or from the student's own offers, by matching it against the
 * wanted product.
 */
import { inject } from '@angular/core';
import type { Offer } from '../../core/records/offer';
import { chooseOffer, hasPricingZone } from '../../core/records/offer-choice';
import { OffersService } from '../../core/records/offers-service';
import { CurrentStudent } from '../../core/student/current-student';
import type { Product } from '../tunnel-contract';

const offersWithoutGearboxType = ['code_premium'];

export function isProduct(offer: Offer, { gearboxType, offerType, quantity }: Product): boolean {
  if (offer.offer_type !== offerType) return false;
  // Compared as text, since an address gives strings. A quantity of null counts as 1 and so
  // matches a `min_quantity` of 1.
  const hasQuantity = String(offer.min_quantity) === String(quantity || 1);
  if (offersWithoutGearboxType.includes(offerType)) return hasQuantity || !offer.min_quantity;
  return hasQuantity && offer.offer_credit_type?.toUpperCase() === gearboxType?.toUpperCase();
}

/** The offer that we choose ourselves when the server has no screens to show. */
export function lastResort(): (product: Product) => Promise<Offer | null> {
  // Injected here and not in the returned function, which runs later, outside an injection
  // context.
  const offers = inject(OffersService);
  const current = inject(CurrentStudent);
  return async (product) => {
    const { student } = current;
    // Without a pricing zone `own` is undefined, and the custom list below is empty.
    const own = hasPricingZone(student)
      ? await offers.fetchStudentCustomOffers(product.gearboxType ?? undefined)
      : void (await offers.catalogue.whenLoaded());
    const lists = { offers: offers.offers, studentCustomOffers: own?.ok ? own.value : [] };
    return chooseOffer(student, lists, (offer) => isProduct(offer, product));
  };
}
