/*
 * Checks the rules of navigation as tables of input and expected result: where Back leads, what
 * the first page does, and how an address is cleaned. The functions get all they need as
 * arguments, so no router or page is set up.
 */
import { backTarget } from './back-target';
import { firstPage } from './first-page';
import { OnePageUrls } from './one-page-urls';

const visits = (...links: string[]) => links.map((link) => ({ link, target: 'app' as const }));

describe('backTarget', () => {
  const question = 'series/entrainements/12/4/99';
  // Columns: visits, present route, index, expected target. A repeated page or the splash page
  // gives null, and question 5 leads back to the list, not to question 4.
  it.each([
    [['code', 'statistiques'], 'statistiques', 0, 'code'],
    [['splash', 'code'], 'code', 0, null],
    [['code'], 'code', 0, null],
    [['code', 'code'], 'code', 0, null],
    [['code', question], question, 3, 'code'],
    [
      [question, 'series/entrainements/12/5/99'],
      'series/entrainements/12/5/99',
      5,
      'series/entrainements',
    ],
    [
      [question, 'series/entrainements/12/results/99'],
      'series/entrainements/12/results/99',
      0,
      'series/entrainements',
    ],
    [
      ['series/erreurs/1/2/3', 'series/erreurs/1/results/3'],
      'series/erreurs/1/results/3',
      0,
      'series/erreurs/buffer',
    ],
    [[question, 'series/examens/1/last-results/3'], 'series/examens/1/last-results/3', 0, question],
  ])('%j on %s', (links, route, index, expected) => {
    expect(backTarget(visits(...links), route, index)).toBe(expected);
  });
});

describe('firstPage', () => {
  const home = 'https://app.test/';
  it.each([
    ['splash', home, true, 'stay'],
    ['code', `${home}?id=1&token=t&created_at=c`, true, 'stay'],
    ['dashboard', home, true, 'open'],
    ['dashboard', home, false, 'login'],
    ['documents?utm_source=mail', home, false, 'login'],
    ['code', home, false, 'open'],
  ])('%s from %s, signed in: %s', (route, arrival, signedIn, expected) => {
    expect(firstPage(route, arrival, signedIn)).toBe(expected);
  });
});

describe('an address', () => {
  // Only a leading "ul" goes; in a query or fragment it stays. Doubled slashes shrink to one,
  // since "//autre.test" would name another host, and a lone "%" becomes "%25".
  it.each([
    ['/ul/series/examens', '/series/examens'],
    ['//ul//code/?next=/ul//a/#/ul/', '/code?next=%2Ful%2F%2Fa%2F#/ul/'],
    ['/ul//autre.test', '/autre.test'],
    ['/ul', '/'],
    ['/ul/cours/100%/', '/cours/100%25'],
    ['/ul/%2F%2Fautre.test', '/%2F%2Fautre.test'],
  ])('%s leads to %s', (address, expected) => {
    const urls = new OnePageUrls();
    expect(urls.serialize(urls.parse(address))).toBe(expected);
  });
});
