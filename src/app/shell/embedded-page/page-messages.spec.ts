/*
 * Runs readMessage over two tables of messages and compares the whole result, so a wish too many
 * or too few fails its row. The first table is what must be understood, the second what must come
 * back as null.
 */
import { readMessage } from './page-messages';

const link = 'https://ecole.test/dashboard?id=12&token=t';

describe('readMessage', () => {
  it.each([
    [
      { action: 'closeModalIframe', value: 'x' },
      { wishes: { justClose: true }, closes: true },
    ],
    [{ action: 'backBtn', value: 'show' }, { backButton: true }],
    [{ action: 'backBtn', value: 'hide' }, { backButton: false }],
    [{ action: 'userLogged', value: link }, { wishes: { signInLink: link } }],
    [
      { action: 'forceUserToLog', value: link },
      { wishes: { signInLink: link, ownPath: true }, closes: true },
    ],
    [
      { action: 'userPpuResolved', value: link },
      { wishes: { signInLink: link, signInAgain: true } },
    ],
    [{ action: 'iframeSource', value: link }, { source: link }],
    [
      { action: 'siteOpener', value: link },
      { wishes: { outside: link, ownPath: true }, closes: true },
    ],
    [{ action: 'updateStudent' }, { wishes: { restart: true } }],
    [{ action: 'typeformRedirect' }, { wishes: { finishRegistration: true }, closes: true }],
    [
      { action: 'redirect', route: '/a', url: '/b', id: '7' },
      { redirect: { action: 'redirect', route: '/a', url: '/b', id: '7' } },
    ],
  ])('hears %j', (message, heard) => {
    // Rows are written as objects and turned into JSON here, as readMessage parses strings only.
    expect(readMessage(JSON.stringify(message))).toEqual(heard);
  });

  // Data goes in raw here, so the first row is refused for being an object although its action is
  // known. "constructor" is inherited by every plain object: without the Object.hasOwn checks in
  // readMessage, the lookup would find a function there and call it.
  it.each([
    ['an object', { action: 'updateStudent' }],
    ['no JSON', 'updateStudent'],
    ['nothing', ''],
    ['a list', '[]'],
    ['no action', '{"value":"x"}'],
    ['an unknown action', '{"action":"constructor","value":"x"}'],
    ['no value', '{"action":"closeModalIframe","value":""}'],
    ['another word for the back button', '{"action":"backBtn","value":"maybe"}'],
    ['a redirect without a route', '{"action":"redirect","url":"/b"}'],
    ['a redirect to nowhere', '{"action":"redirect","route":"/a","url":""}'],
  ])('ignores %s', (_what, data) => expect(readMessage(data)).toBeNull());
});
