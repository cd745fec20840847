/*
 * Translates the link of a card into an action for the caller to carry out: open a link, show an
 * offer or apologise. Words that start a serie or an exam first wait for a session, because its id
 * and progress are part of the link. A failure on that path travels as a `Result` until `launch`
 * turns it into an apology. A link without a case of its own is handed on unchanged.
 */
import { inject, Service } from '@angular/core';
import { ServiceError } from '../../core/errors/service-error';
import { NetworkService } from '../../core/network/network-service';
import type { NavigationOptions } from '../../core/ports/links';
import type { ModalType } from '../../core/ports/modal-types';
import { failure, type Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { salesBanner } from '../../shell/sales-banner';
import { SeriesContext } from '../../theory/engine/offered/series-context';
import type { Session } from '../../theory/engine/offered/session';
import { SessionsService } from '../../theory/engine/offered/sessions-service';
import type { BigCardChoice } from './big-card-choice';

export type CardAction =
  | { do: 'open'; link: string; options?: NavigationOptions }
  | { do: 'offer'; type: ModalType; properties?: Record<string, unknown> }
  /** The serie could not be opened. */
  | { do: 'apologise' };

/**
 * Built once, when the module loads, and the same object is returned each time.
 */
const OFFER: CardAction = {
  do: 'offer',
  type: 'marketingRegular',
  properties: salesBanner('marketingregular'),
};

/** Where the link of a card leads; for a serie, once its session is open. */
@Service()
export class CardActions {
  readonly #current = inject(CurrentStudent);
  readonly #network = inject(NetworkService);
  readonly #series = inject(SeriesContext);
  readonly #sessions = inject(SessionsService);

  async of(link: string, card?: BigCardChoice): Promise<CardAction> {
    // Read at each call, so the action fits the student who is current at the tap.
    const { student, remoteId, isProspect } = this.#current;
    const resume = (mode: 'Training' | 'Exam') =>
      this.#sessions.resumeOrCreateSession(student, { mode });
    switch (link) {
      case 'freeSerie':
      case 'continueSerie':
        // Resuming needs the network; offline the list of trainings opens instead of an apology.
        if (this.#network.isOffline()) return { do: 'open', link: 'series/entrainements' };
        return launch('entrainements', await resume('Training'));
      case 'callSerieById':
        // A choice without `lastPendingSerie` gives `undefined`, which `#openSerie` answers with a
        // failure.
        return launch('entrainements', await this.#openSerie(card?.lastPendingSerie));
      case 'goToSerie1':
        return launch('entrainements', await this.#openSerie(await this.#firstSerie()));
      case 'startExamen':
        // Tested before `resume`, so that no exam session is asked for on behalf of a prospect.
        if (isProspect) return OFFER;
        return launch('examens', await resume('Exam'));
      case 'marketingRegular':
        return OFFER;
      case 'modalRegister':
        return { do: 'offer', type: 'marketingRegister' };
      case 'terminer-mon-inscription':
      case 'livret-apprentissage':
        return { do: 'open', link, options: { userId: remoteId } };
      default:
        return { do: 'open', link };
    }
  }

  /**
   * The first serie is the one at position 0, wherever it lies in the list. A list that fails and
   * a list without that position both give `undefined`, so the caller sees E101 and not the
   * original error.
   */
  async #firstSerie(): Promise<string | undefined> {
    const series = await this.#series.getSeriesList(this.#current.student);
    return series.ok ? series.value.find(({ position }) => position === 0)?.id : undefined;
  }

  async #openSerie(id: string | undefined): Promise<Result<Session>> {
    if (!id) return failure(new ServiceError('E101', 'The card names no serie'));
    const { student } = this.#current;
    const serie = await this.#series.getSerie(id, student, false);
    if (!serie.ok) return serie;
    return this.#sessions.openSessionBySerie(serie.value, student, { mode: 'Training' });
  }
}

function launch(type: 'entrainements' | 'examens', session: Result<Session>): CardAction {
  if (!session.ok) return { do: 'apologise' };
  const { serieId, answersCount, id } = session.value;
  // Five answers in session 9 of serie 3 give `series/entrainements/3/buffer/5/9`; a missing count
  // is written as 0, so the segment is never blank.
  return { do: 'open', link: `series/${type}/${serieId}/buffer/${answersCount || 0}/${id}` };
}
