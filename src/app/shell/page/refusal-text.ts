import type { ServiceError } from '../../core/errors/service-error';
import { mayHaveArrived } from '../../core/http/settle';
import type { ToasterOptions } from '../../core/ports/notices';
import { isRecord } from '../../core/util/json';

const AGAIN = 'merci de réessayer plus tard';
const offline = 'Tu es hors ligne : certaines actions sont indisponibles';
const checkLine = 'Vérifie ta connexion, puis réessaie.';
/** It did not fail, as far as we know: the servers may have done what was asked, or still do it. */
const notKnownYet = 'Nous ne savons pas encore si c’est fait.';

/** What the student hears when the server gave no reason that can be read. */
const reasons = {
  signIn: `Nous n'avons pas pu te connecter, ${AGAIN}`,
  signUp: `Nous n'avons pas pu créer ton compte, ${AGAIN}`,
  reset: `Nous n'avons pas pu t'envoyer l'email, ${AGAIN}`,
  payment: `Nous n'avons pas pu ouvrir la page de paiement, ${AGAIN}`,
  save: `Nous n'avons pas pu enregistrer tes informations, ${AGAIN}`,
  picture: `Nous n'avons pas pu éditer tes informations, ${AGAIN}`,
  deletion: `Nous n'avons pas pu supprimer ton compte, ${AGAIN}`,
  signOut: `Nous n'avons pas pu te déconnecter, ${AGAIN}`,
};

/** What the servers answer to a heavy picture wins over their words. */
const TOO_HEAVY = [406, 413];
const tooHeavy = "Nous n'avons pas pu enregistrer ton fichier car ton image dépasse 5Mo";

/** What was asked for, or a page's own sentence for a refusal without a reason. */
export type Asked = keyof typeof reasons | { otherwise: string };

/** The session's end has a notice of its own. */
export const isToldAlready = ({ status }: ServiceError): boolean => status === 401;

/** The server's own reasons: `errors` as a list or with `full_messages`, `msg`, `message` or `error`. */
export function serverReasons({ body }: ServiceError): string[] {
  if (!isRecord(body)) return [];
  const { errors, msg, message, error } = body;
  const places = [isRecord(errors) ? errors['full_messages'] : errors, msg, message, error];
  return places.map(sentences).find((found) => found.length > 0) ?? [];
}

const sentences = (given: unknown): string[] =>
  [given].flat().filter((it): it is string => typeof it === 'string' && it.trim() !== '');

/** What isn't known yet is shown as no error. The two others do nothing that the student does not see. */
export const isNotKnownYet = (error: ServiceError, asked: Asked): boolean =>
  mayHaveArrived(error) && asked !== 'signIn' && asked !== 'payment';

/** The same words as `refusalText`, and how a toast or a banner looks that says them. */
export const refusalToast = (
  error: ServiceError,
  asked: Asked,
): Pick<ToasterOptions, 'text' | 'kind'> => ({
  text: refusalText(error, asked),
  kind: isNotKnownYet(error, asked) ? 'told' : 'failed',
});

/** Why something was refused, in words for the student: there are always some. */
export function refusalText(error: ServiceError, asked: Asked): string {
  const otherwise = typeof asked === 'string' ? reasons[asked] : asked.otherwise;
  if (asked === 'picture' && TOO_HEAVY.includes(error.status ?? 0)) return tooHeavy;
  // The line broke, or the server was too late or at fault.
  const isCut = error.status === 0;
  if (isNotKnownYet(error, asked))
    return `${notKnownYet} ${isCut ? checkLine : 'Réessaie dans quelques minutes.'}`;
  if (mayHaveArrived(error))
    return isCut ? `Aucune réponse pour le moment. ${checkLine}` : otherwise;
  if (error.offline) return offline;
  return serverReasons(error)[0] ?? otherwise;
}
