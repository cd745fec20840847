/*
 * Keeps the offers for the present criteria in one signal, which holds either the list or a word
 * for loading, failed or unpriced; loading, offers and problem are read from it. follow() decides
 * whether a request is needed, and #ask() sends it, tidies the answer and writes the outcome. A
 * counter makes overtaken answers fall away. An instance has to be created in an injection
 * context.
 */
import { computed, inject, signal } from '@angular/core';
import { SentryService } from '../../core/errors/sentry-service';
import { HttpService } from '../../core/http/http-service';
import { accountBase, lookUp } from '../../core/http/own-servers';
import { recordsOf } from '../../core/meeting-points/read-points';
import { dataOf, withNumbers } from '../../core/records/documents';
import { CurrentStudent } from '../../core/student/current-student';
import { isRecord } from '../../core/util/json';
import type { Problem } from '../kit/step-problem';
import type { RouteValues } from './funnel-steps';
import type { GearboxValue } from './gearboxes';
import type { DrivingOfferRecommendation } from './recommendation';

/** What decides which offers are recommended. */
export interface Criteria {
  zipcode: string;
  offer_type: NonNullable<RouteValues['offerType']>;
  gearbox_type: GearboxValue;
  has_code: boolean;
}

const NAME = 'fetchDrivingOfferRecommendations';
/**
 * These may come as text, such as '809', but are compared and multiplied as numbers.
 */
const NUMBERS = ['offer_amount', 'quantity', 'offer_hours'];
/**
 * The passing flag is what lets follow() ask again for unchanged criteria. NONE has it false, so
 * there only other criteria lead to a new request.
 */
const FAILED = {
  text: 'Impossible de charger ton offre. Vérifie ta connexion, puis réessaie.',
  passing: true,
};
const UNPRICED = {
  text: 'Impossible d’afficher le prix de ton offre.',
  passing: true,
};
const NONE = {
  text: 'Aucune offre ne correspond encore à tes choix. Essaie une autre adresse ou une autre boîte de vitesses.',
  passing: false,
};

/** The offers for the present answers, and never those for earlier ones. */
export class Recommendations {
  readonly #http = inject(HttpService);
  readonly #sentry = inject(SentryService);
  readonly #student = inject(CurrentStudent);
  readonly #state = signal<
    readonly DrivingOfferRecommendation[] | 'loading' | 'failed' | 'unpriced'
  >([]);
  #askedFor = '';
  /**
   * The promise of the last request, shared by callers that follow the same criteria.
   */
  #answered = Promise.resolve();
  #newest = 0;

  /** The server's name for a visitor who has no account yet. */
  guestUid: string | null = null;
  readonly loading = computed(() => this.#state() === 'loading');
  readonly offers = computed(() => {
    const state = this.#state();
    return typeof state === 'string' ? [] : state;
  });
  readonly problem = computed((): Problem | null => {
    if (this.#state() === 'failed') return FAILED;
    if (this.#state() === 'unpriced') return UNPRICED;
    // An empty list counts as NONE whether the server sent nothing or nothing was asked.
    return this.loading() || this.offers().length ? null : NONE;
  });

  /**
   * Asks only when the criteria have changed or the last request failed, and ends once the answer is
   * here; null while a criterion is missing.
   */
  follow(criteria: Criteria | null): Promise<void> {
    // Null becomes 'null', which differs from the initial empty text, so it goes through #ask()
    // too. While a request runs problem() is null, so a repeated call gets the running promise
    // instead of a second request.
    const askedFor = JSON.stringify(criteria);
    if (askedFor !== this.#askedFor || this.problem()?.passing) {
      this.#askedFor = askedFor;
      this.#answered = this.#ask(criteria);
    }
    return this.#answered;
  }

  async #ask(criteria: Criteria | null): Promise<void> {
    // Missing criteria take a number as well, so that an answer still under way can't fill the
    // emptied list.
    const request = ++this.#newest;
    this.#state.set(criteria ? 'loading' : []);
    if (!criteria) return;
    const address = `${accountBase('3')}/driving_offers/anonymous_recommendations`;
    const asked = lookUp('anonymous_recommendations', { ...criteria, quantity: 0 });
    const answer = await this.#http.get(address, { ...asked, name: NAME });
    // Has to stay ahead of the lines that write: an overtaken answer changes neither the state nor
    // guestUid, and is not reported.
    if (request !== this.#newest) return;
    const data = answer.ok ? dataOf(answer.value) : null;
    if (!isRecord(data)) {
      const why = answer.ok ? 'no data' : answer.error.status;
      this.#sentry.sendToSentry(`TunnelPaiement ${NAME} failed ${why}`, this.#student.student);
      return this.#state.set('failed');
    }
    // An answer that names no guest leaves the earlier name in place.
    if (data['guest_uid']) this.guestUid = String(data['guest_uid']);
    const offers = recordsOf(data['offers'])
      .filter(({ id }) => id)
      .map((one) => withNumbers(one, NUMBERS) as unknown as DrivingOfferRecommendation);
    // Nobody pays what they have not seen.
    const sold = offers.filter(({ offer_amount }) => offer_amount > 0);
    // A missing quantity or 0 counts as one unit, since price and hours are multiplied by it.
    const counted = sold.map((offer) => ({ ...offer, quantity: offer.quantity || 1 }));
    // Offers that all lack a price give 'unpriced', which may be asked again; an answer with no
    // offers gives an empty list and so NONE. One priced offer is enough for a list.
    this.#state.set(offers.length && !sold.length ? 'unpriced' : counted);
  }
}
