/*
 * Checks how addresses are built from the table of named links, completed with account or session
 * values, and judged before they are opened. The helpers keep no state, so each case stands by
 * itself. School addresses are built from the environment, so that the cases follow its bases.
 */
import { environment } from '../../../environments/environment';
import {
  isSchoolSite,
  linkAddress,
  namedLink,
  outsideAddress,
  sessionLink,
  withAccount,
  withQuery,
} from './link-address';

const { cmsBase, legacyBase, schoolDomain } = environment;
const address = (name: string, values = {}) => linkAddress(namedLink(name)!, values);

describe('link addresses', () => {
  // Placeholders are filled in a single pass through a function: a value that reads
  // `offerQuantity` is not filled again, and `$&` stays as it is. A null becomes the text null,
  // while a missing value leaves its placeholder standing.
  it.each([
    ['paiement', { paiementId: 12 }, `${legacyBase}/boutique/paiement/12`],
    [
      'tunnelPaiement',
      { offerId: 'offerQuantity', offerQuantity: '$&' },
      `${legacyBase}/tunnel/paiement?offer_id=offerQuantity&quantity=$&`,
    ],
    ['tunnelOffer', { offerId: null }, `${legacyBase}/tunnel?offer_id=null`],
    ['cgu', { target: '_system', cgu: 'x' }, `${cmsBase}/cgu`],
    ['evaluate', {}, `${legacyBase}/lesson/lessonId/rating`],
    [
      'convocationDriving',
      { convocationUrl: 'https://a.test/term?target=1' },
      'https://a.test/term?target=1',
    ],
  ])('%s', (name, values, expected) => {
    expect(address(name, values)).toBe(expected);
  });

  it('adds to the query before the fragment', () => {
    expect(withQuery('https://a.test/dossier#info', 'a=1')).toBe('https://a.test/dossier?a=1#info');
    expect(withQuery('https://a.test/?b=2', 'a=1')).toBe('https://a.test/?b=2&a=1');
  });

  it('tells the funding page whose account it is for, once', () => {
    const told = withAccount(address('cpf'), 'GUEST');
    expect(told).toBe(`${cmsBase}/demarches-et-informations/cpf-permis?user_id=GUEST`);
    // `user_id=` is there already, so 12 does not replace GUEST.
    expect(withAccount(told, '12')).toBe(told);
    expect(withAccount(address('cgu'), '12')).toBe(address('cgu'));
  });

  it('builds a session link only from all its values', () => {
    const page = `${legacyBase}/dossier?a=1`;
    // Encoded, the page keeps its own `?a=1` inside `path` instead of adding to the outer query.
    expect(sessionLink(page, '12', { token: 't', created_at: 'c' })).toBe(
      `${legacyBase}/api/v1/session/new?token=t&uid=12&client_id=12&path=${encodeURIComponent(page)}&created_at=c`,
    );
    expect(sessionLink(page, '12', { token: 't' })).toBeNull();
  });

  it.each([
    [`${cmsBase}/cgu`, true],
    [legacyBase, true],
    [cmsBase.replace('ecole.', 'ecole.localhost.autre.'), false],
    [`https://autre.test/?${cmsBase}`, false],
    ['javascript:alert(1)', false],
    ['', false],
  ])('%s is a school site: %s', (url, expected) => expect(isSchoolSite(url)).toBe(expected));

  // A complete address comes back as given, so its escapes and plus signs survive.
  it.each([
    ['javascript:alert(1)', null],
    ['data:text/html,x', null],
    ['', null],
    ['market://details?id=fr.quorna.eleve', 'market://details?id=fr.quorna.eleve'],
    ['https://a.test/%C3%A9?x=a+b', 'https://a.test/%C3%A9?x=a+b'],
  ])('%s may be opened as %s', (given, expected) => expect(outsideAddress(given)).toBe(expected));
});

// Subdomains count at several depths, but over https and after a dot; what stands before an @ is
// user data, so the host there is autre.test.
test.each([
  [`https://${schoolDomain}/a`, true],
  [`https://paiement.boutique.${schoolDomain}`, true],
  [`http://boutique.${schoolDomain}`, false],
  [`https://pas${schoolDomain}`, false],
  [`https://${schoolDomain}.autre.test`, false],
  [`https://${schoolDomain}@autre.test/.${schoolDomain}`, false],
])('%s is of the school’s domain: %s', (address, is) => {
  expect(isSchoolSite(address)).toBe(is);
});
