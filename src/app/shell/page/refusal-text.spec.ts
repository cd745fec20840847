/*
 * Pins down the words a student gets for a refused request. Errors are built by hand and given
 * straight to the functions of `refusal-text`, so no server or component takes part.
 */
import { ServiceError } from '../../core/errors/service-error';
import { refusalText, refusalToast, serverReasons, type Asked } from './refusal-text';

/**
 * Code and message are the same for every case; only status, body and the offline flag vary.
 */
const refused = (status: number, body?: unknown, offline = false) =>
  new ServiceError('E301', 'refused', undefined, status, body, offline);

// Patterns between `^` and `$` demand the whole sentence, so nothing may be added to a server's
// reason; the others look for a telling part. Some rows guard an order of checks: a 503 with
// "Closed" must not repeat that word, and a picture's 406 with "Too big" must give the sentence
// about size.
test.each<[string, Asked, ServiceError, RegExp]>([
  ['a list', 'signIn', refused(401, { errors: ['Un', 'Deux'] }), /^Un$/],
  ['full messages', 'signUp', refused(422, { errors: { full_messages: ['Un', 'Deux'] } }), /^Un$/],
  ['a message', 'save', refused(406, { msg: 'Non' }), /^Non$/],
  ['after an empty list', 'save', refused(422, { errors: [], message: 'Non' }), /^Non$/],
  ['an error', 'save', refused(422, { error: 'Non' }), /^Non$/],
  ['a sentence of the page', { otherwise: 'Raté' }, refused(413), /^Raté$/],
  ['an empty list', 'signIn', refused(401, { errors: [] }), /pas pu te connecter/],
  ['no reason', 'signUp', refused(422), /pas pu créer ton compte/],
  ['a page of markup', 'reset', refused(404, '<html>'), /pas pu t.envoyer/],
  ['too late', 'deletion', refused(408, { msg: 'Request timeout' }), /si c’est fait. Réessaie/],
  [
    'maintenance',
    { otherwise: 'Raté' },
    refused(503, { msg: 'Closed' }),
    /si c’est fait. Réessaie/,
  ],
  ['a heavy picture', 'picture', refused(406, { msg: 'Too big' }), /dépasse 5Mo/],
  ['a cut connection', 'save', refused(0), /si c’est fait. Vérifie ta connexion/],
  ['a line that went on the way', 'save', refused(0, undefined, true), /si c’est fait. Vérifie/],
  ['no network', 'save', ServiceError.offline('it'), /hors ligne/],
  ['a sign-in that was cut', 'signIn', refused(0), /^Aucune réponse pour le moment. Vérifie/],
  ['a payment that did not open', 'payment', refused(504), /^Nous n'avons pas pu ouvrir/],
  ['a sign-in that failed', 'signIn', refused(500, { msg: 'No' }), /pas pu te connecter/],
])('%s is told', (_, asked, error, text) => {
  expect(refusalText(error, asked)).toMatch(text);
});

// Status 0 appears twice on purpose: for `save` the outcome is unknown, hence "told", while
// `signIn` is exempt from that and stays "failed".
test.each<[Asked, ServiceError, string]>([
  ['save', refused(0), 'told'],
  ['save', refused(500), 'told'],
  ['save', refused(422), 'failed'],
  ['save', ServiceError.offline('it'), 'failed'],
  ['signIn', refused(0), 'failed'],
])('only what failed looks like an error: %s, %s', (asked, error, kind) => {
  expect(refusalToast(error, asked).kind).toBe(kind);
});

test('all reasons can be had', () => {
  const error = refused(422, { errors: { full_messages: ['Un', 'Deux'] } });
  // `refusalText` takes the first entry, so the server's order matters here too.
  expect(serverReasons(error)).toEqual(['Un', 'Deux']);
});
