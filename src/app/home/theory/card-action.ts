/*
 * Decides what a tap on a card leads to, from the link and what is known of the student, and
 * leaves it to the caller to act. The order matters: guests are met with an offer first, then the
 * book is checked, and from there any link but that of the mistakes is simply opened.
 */
import type { ModalType } from '../../core/ports/modal-types';
import { MISTAKES } from './cards';

/** How many questions wait to be corrected. */
export type Mistakes = number | 'counting' | 'failed';

export interface Tapper {
  isGuest: boolean;
  isFrozen: boolean;
  hasFailedInstalment: boolean;
  /** Is known to have no driving hours. */
  lacksHours: boolean;
  mistakes: Mistakes;
}

export type CardAction =
  | { do: 'open'; link: string }
  | { do: 'offer'; type: ModalType }
  | { do: 'tell'; notice: 'noErrors' | 'seriesFailed' }
  | { do: 'nothing' };

/** What a guest is shown in place of what needs an account. */
const forGuests: Record<string, ModalType> = {
  'series/examens': 'modalSeriesGuest',
  'series/thematiques': 'modalSeriesGuest',
  [MISTAKES]: 'modalSeriesGuest',
  modalSeriesGuest: 'modalSeriesGuest',
  'series/crashtest/buffer': 'marketingRegister',
  marketingRegister: 'marketingRegister',
};

export function cardAction(link: string, who: Tapper): CardAction {
  const offer = who.isGuest && forGuests[link];
  if (offer) return { do: 'offer', type: offer };
  if (link === 'livret' && (who.isGuest || who.lacksHours)) {
    return { do: 'offer', type: 'marketingRegularLivretZAZ' };
  }
  // `Number` makes NaN of 'counting' and 'failed', and NaN > 0 is false: 3 opens the series, while
  // 0 and both words go on to the cases below.
  if (link !== MISTAKES || Number(who.mistakes) > 0) return { do: 'open', link };
  if (who.isFrozen) {
    return who.hasFailedInstalment ? { do: 'open', link: 'impayes' } : { do: 'nothing' };
  }
  if (who.mistakes === 'counting') return { do: 'nothing' };
  return { do: 'tell', notice: who.mistakes === 'failed' ? 'seriesFailed' : 'noErrors' };
}
