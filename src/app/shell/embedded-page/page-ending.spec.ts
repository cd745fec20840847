/*
 * Pins down which single ending follows from the wishes an embedded page has sent, given the
 * current route and whether the student is signed in. Several rows set competing wishes at once,
 * so the table also fixes their order of precedence. A second table covers the path taken from a
 * sign-in link.
 */
import { endingOf, ownPath } from './page-ending';
import { noWishes, type Wishes } from './page-messages';

/**
 * Holds an escaped ampersand; the expected link in signIn has a plain one, so endingOf must
 * unescape it.
 */
const signInLink = 'https://ecole.test/mes/achats?id=12&amp;token=t';
const outside = 'https://ecole.test/a';
const signIn = { do: 'signIn', link: 'https://ecole.test/mes/achats?id=12&token=t' };
const booking = 'reservation-examen-code';

describe('endingOf', () => {
  // Each row gives a title, the wishes that differ from noWishes, the route, whether the student
  // is signed in, and the ending. The same link and outside address give a sign-in for a guest but
  // leave the app for a student who is signed in.
  it.each<[string, Partial<Wishes>, string, boolean, object]>([
    ['nothing', {}, 'code', true, { do: 'close' }],
    ['"close" before all', { justClose: true, signInLink }, 'code', false, { do: 'close' }],
    ['a page that reloads by itself', { signInLink, outside }, booking, false, { do: 'close' }],
    [
      'the registration before a sign-in',
      { finishRegistration: true, signInLink },
      'code',
      false,
      { do: 'open', link: 'terminer-mon-inscription' },
    ],
    ['a sign-in for a guest', { signInLink, outside }, 'code', false, signIn],
    ['a sign-in again', { signInLink, signInAgain: true }, 'code', true, signIn],
    ['a whole restart', { signInLink, restart: true, outside }, 'code', true, { do: 'restart' }],
    ['an address', { signInLink, outside }, 'code', true, { do: 'leave', address: outside }],
    ['an address alone', { outside }, 'code', false, { do: 'leave', address: outside }],
    ['a refresh', { signInLink }, 'code', true, { do: 'refresh' }],
    ['a restart without a sign-in link', { restart: true }, 'code', true, { do: 'close' }],
  ])('%s', (_what, wishes, route, signedIn, ending) => {
    expect(endingOf({ ...noWishes, ...wishes }, route, signedIn)).toEqual(ending);
  });
});

// The path loses its leading slash and its query, and is empty unless both the flag and a link are
// there.
it.each([
  [{ ownPath: true, signInLink }, 'mes/achats'],
  [{ ownPath: true, signInLink: 'https://ecole.test/?id=1' }, ''],
  [{ ownPath: true }, ''],
  [{ signInLink }, ''],
])('the own path of %j', (wishes, path) => {
  expect(ownPath({ ...noWishes, ...wishes })).toBe(path);
});
