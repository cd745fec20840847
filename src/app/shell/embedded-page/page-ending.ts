import { urlOf } from '../../core/http/own-servers';
import type { Wishes } from './page-messages';

/** How a visit of an embedded page ends, besides that it closes. */
export type Ending =
  | { do: 'close' }
  /** One of our pages. */
  | { do: 'open'; link: string }
  /** An address outside the application. */
  | { do: 'leave'; address: string }
  /** Sign in with the link, then go on. */
  | { do: 'signIn'; link: string }
  /** Run start-up again, whole or in part, and go on. */
  | { do: 'restart' }
  | { do: 'refresh' };

/** They load again by themselves when the student is back. */
export const OWN_RELOAD = ['reservation-examen-code', 'mon-inscription-examen'];

export function endingOf(wishes: Wishes, route: string, signedIn: boolean): Ending {
  if (wishes.justClose || OWN_RELOAD.includes(route)) return { do: 'close' };
  if (wishes.finishRegistration) return { do: 'open', link: 'terminer-mon-inscription' };
  if (wishes.signInLink && (!signedIn || wishes.signInAgain)) {
    return { do: 'signIn', link: withoutReferences(wishes.signInLink) };
  }
  if (wishes.signInLink && wishes.restart) return { do: 'restart' };
  if (wishes.outside) return { do: 'leave', address: wishes.outside };
  return { do: wishes.signInLink ? 'refresh' : 'close' };
}

/** The path of the sign-in link, where the page asked to go on there. */
export function ownPath({ ownPath, signInLink }: Wishes): string {
  const link = ownPath ? urlOf(withoutReferences(signInLink)) : null;
  return link?.pathname.replace(/^\/+/, '') ?? '';
}

const signs: Record<string, string | undefined> = { amp: '&', lt: '<', gt: '>', quot: '"' };

/** Pages take the link from their markup, where "&" reads "&amp;". */
function withoutReferences(text: string): string {
  return text.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (whole, decimal, hex, name) => {
    if (name) return signs[name.toLowerCase()] ?? whole;
    const code = decimal ? Number(decimal) : parseInt(hex, 16);
    return code <= 0x10ffff ? String.fromCodePoint(code) : whole;
  });
}
