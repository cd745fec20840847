import type { ModalType } from '../../core/ports/modal-types';
import type { Serie } from '../engine/offered/serie';
import type { Session } from '../engine/offered/session';
import type { ScoredType } from './after-serie';

export interface LeavingPitch {
  modal: ModalType;
  properties?: Record<string, unknown>;
}

export interface Leaving {
  type: ScoredType;
  /** The results were looked at again, not fresh. */
  isPast: boolean;
  serie: Pick<Serie, 'type'>;
  session: Pick<Session, 'stats'>;
  /** The student has an account, and no training yet. */
  isRegistered: boolean;
}

/** What the school offers as the student goes on: after an exam, and after past results. */
export function offerOnLeaving(leaving: Leaving): LeavingPitch | null {
  const { type, isPast, serie, session, isRegistered } = leaving;
  const offers = isPast ? type !== 'thematiques' : type === 'examens';
  if (!offers || !isRegistered || serie.type === 'Discovery') return null;
  const { goodAnswers: nbGoodAnswers } = session.stats;
  if (!nbGoodAnswers) return { modal: 'modalPermisSerie' };
  return { modal: 'modalPubEntrainenements', properties: { nbGoodAnswers } };
}
