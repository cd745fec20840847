/*
 * Sets three formulas side by side with their current prices and gives the details of the selected
 * one. The purchases summary yields the offers, each formula's `fits` picks its own from them, and
 * the tiles turn those into price texts. Being computed signals, they follow the summary and
 * `activeOffer` by themselves. The class neither sets `activeOffer` nor emits `chosen` in its own
 * code; both are open to the template.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import type { Offer } from '../../../core/records/offer';
import { presentPrice } from '../../../core/records/offer-choice';
import { PurchasesState } from '../../../core/student/purchases-state';
import { DateService } from '../../../core/util/date-service';
import { euros } from '../../../core/util/money';
import { QrnIcon } from '../../../ui/icon/qrn-icon';
import { isPromotionOn, offersFor } from '../prices';

const questions = 'Entraîne-toi sur 1600 questions conformes à l’examen de 2019';
/**
 * Has no full stop, because the `code` formula continues the sentence with the exam centres.
 */
const seat = 'Réserve ta place d’examen quand tu veux';
const nearby = 'Conduis près de chez toi, 7j/7 de 7h à 23h';
const teachers = 'Réserve en ligne tes leçons de conduite avec des enseignants diplômés';

/**
 * The order here is the order of the tiles. `as const` keeps the names literal, which `Name` is
 * built on.
 */
const formulas = [
  {
    name: 'code',
    title: 'Formule code',
    fits: ({ offer_type }: Offer) => offer_type === 'code',
    details: [
      questions,
      'Révise avec plus de 140 cours, en 11 thèmes',
      'Avance à ton rythme et suis tes progrès jour après jour',
      `${seat}, dans l’un des centres partenaires de La Poste`,
    ],
    way: { label: 'Je passe le code', link: 'code-de-la-route' },
  },
  {
    name: 'heures',
    title: 'Heures de conduite',
    // An hour offer with a minimum of 20, say, is left out: this tile prices hours that can be
    // bought singly.
    fits: ({ offer_type, min_quantity }: Offer) => offer_type === 'hour' && min_quantity === 1,
    details: [
      teachers,
      nearby,
      'Avance à ton rythme, sans engagement',
      'Garde le même enseignant, ou changes-en quand tu veux',
    ],
    way: { label: 'Je réserve des heures', link: 'permis' },
  },
  {
    name: 'permis',
    title: 'Vadi Zidera',
    // `teachers` is put in lower case because it follows a comma here; a proper name added to it
    // would lose its capital.
    fits: ({ offer_type }: Offer) => offer_type === 'big_pack',
    details: [questions, seat, `Une fois le code en poche, ${teachers.toLowerCase()}`, nearby],
    way: { label: 'Je passe le permis 🚀', link: 'permis' },
  },
] as const;

type Name = (typeof formulas)[number]['name'];

/** Three ways to the licence side by side, and what the chosen one holds. */
@Component({
  selector: 'offer-comparison',
  imports: [QrnIcon],
  templateUrl: './offer-comparison.html',
  styleUrl: './offer-comparison.css',
})
export class OfferComparison {
  /** The link of the offer that the student goes on with. */
  readonly chosen = output<string>();

  readonly #purchases = inject(PurchasesState);
  readonly #dates = inject(DateService);

  readonly #offers = computed(() => offersFor(this.#purchases.summary()));

  protected readonly activeOffer = signal<Name>('code');
  /**
   * Looks through all the offers, whichever formula they belong to; `tiles` then shows the result
   * on `permis` alone.
   */
  protected readonly isPromo = computed(() => isPromotionOn(this.#offers(), this.#dates));
  protected readonly tiles = computed(() => {
    return formulas.map(({ name, title, fits }) => {
      const promotion = name === 'permis' && this.isPromo();
      // An offer of 749 now at 699 gives 699 as `now` and 749 as `before`. At an equal price
      // `before` is null, so no former price is claimed. A formula without a fitting offer keeps
      // its tile, with an empty price list.
      const prices = this.#offers()
        .filter(fits)
        .map((offer) => ({ price: presentPrice(offer, this.#dates), amount: offer.amount }))
        .map(({ price, amount }) => ({
          now: euros(price),
          before: price < amount ? euros(amount) : null,
        }));
      return { name, title, promotion, prices };
    });
  });
  /**
   * The `!` holds because `Name` is derived from `formulas`, so the search finds an entry for each
   * value the signal can take.
   */
  protected readonly active = computed(() =>
    formulas.find(({ name }) => name === this.activeOffer())!,
  );
}
