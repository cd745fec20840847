import { DestroyRef, inject } from '@angular/core';
import type { ServiceError } from '../../../core/errors/service-error';
import { NetworkService } from '../../../core/network/network-service';
import { type Notice, Notices, type ToasterOptions } from '../../../core/ports/notices';
import { isRecord } from '../../../core/util/json';

const AGAIN = 'réessaie dans quelques minutes';

const FAILURES = {
  points: 'Impossible d’afficher les points de rendez-vous. Cherche une adresse.',
  teacher: `La récupération des informations du moniteur a échoué, ${AGAIN}`,
  reviews: `La récupération des avis du moniteur a échoué, ${AGAIN}`,
  noMoreReviews: 'Aucun autre avis trouvé pour ce moniteur',
  addFavorite: `L'ajout aux favoris a échoué, ${AGAIN}`,
  removeFavorite: `La suppression des favoris a échoué, ${AGAIN}`,
  slots: `La récupération des disponibilités a échoué, ${AGAIN}`,
  nextSlots: `La récupération des prochaines disponibilités a échoué, ${AGAIN}`,
  other: `Une erreur s’est produite, ${AGAIN}`,
};

/** What the server has to say about a refusal; empty when it says nothing. */
export function serverText({ body }: ServiceError): string {
  return isRecord(body) && typeof body['error'] === 'string' ? body['error'].trim() : '';
}

/** The booking page's toasts; none shows once their maker is gone. */
export class BookingToasts {
  readonly #notices = inject(Notices);
  readonly #network = inject(NetworkService);
  readonly #maker = inject(DestroyRef);
  #told?: Notice;

  show(text: string, kind: ToasterOptions['kind']): void {
    if (this.#maker.destroyed) return;
    this.triesAgain();
    this.#told = this.#notices.toast({ text, kind, duration: 5000 });
  }

  /** What was said of the try before must not stand above a success. */
  triesAgain(): void {
    this.#told?.close();
  }

  failed(what: keyof typeof FAILURES, error?: ServiceError): void {
    if (!error?.offline) this.show(FAILURES[what], 'failed');
    else if (!this.#maker.destroyed) this.#network.tellOffline();
  }

  refused(error: ServiceError): void {
    // The session's end has a window of its own.
    if (error.status === 401 && error.body) return;
    const text = serverText(error);
    if (text) this.show(text, 'failed');
    else this.failed('other', error);
  }
}
