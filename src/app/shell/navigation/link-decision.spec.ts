/*
 * Puts links to `decide` for the kinds of device and compares the outcome as short text, the
 * action and then the link. `asked` supplies a plain start, connected, on the code page and
 * without debts, and each case changes just what it is about. A second table covers students who
 * owe, and the last test the target that a link receives.
 */
import type { DeviceKind } from '../../platform/where';
import { decide, type Asked } from './link-decision';

const asked = (link: string, more: Partial<Asked> = {}): Asked => ({
  link,
  options: {},
  device: 'web',
  offline: false,
  route: 'code',
  owes: false,
  ...more,
});
const system = { target: '_system' };
const address = 'https://signature.example/contrat';

describe('decide', () => {
  // A row checks just the devices it names. `constructor` must count as a page: namedLink looks at
  // the table's own keys, not at what objects inherit.
  it.each<[string, Partial<Record<DeviceKind, string>>, Partial<Asked>?]>([
    ['code', { web: 'show code', android: 'show code', ios: 'show code' }],
    ['code', { android: 'show code' }, { offline: true }],
    ['cgu', { web: 'leave cgu', android: 'embed cgu', ios: 'leave cgu' }],
    ['cgu', { android: 'keep cgu', ios: 'keep cgu' }, { offline: true }],
    ['paiement', { android: 'leave paiement' }, { options: system }],
    ['faq', { web: 'leave faq', android: 'leave faq', ios: 'leave faq' }],
    ['signOut', { web: 'leave signOut', android: 'leave signOut', ios: 'leave signOut' }],
    ['zendesk', { web: 'contact', android: 'contact' }, { owes: true }],
    [
      address,
      { web: `leave ${address}`, android: `embed ${address}` },
      { options: { forceOutLink: true } },
    ],
    [address, { android: `leave ${address}` }, { options: { isDirectUrl: true, ...system } }],
    [
      address,
      { android: `leave ${address}` },
      { owes: true, options: { forceOutLink: true, ...system } },
    ],
    ['constructor', { web: 'show constructor' }],
  ])('%s', (link, expected, more) => {
    for (const [device, outcome] of Object.entries(expected) as [DeviceKind, string][]) {
      const decision = decide(asked(link, { device, ...more }));
      // `do` and `link` come first in a decision, so the slice drops the options; `contact` has no
      // link.
      expect(Object.values(decision).slice(0, 2).join(' ')).toBe(outcome);
    }
  });

  // Links on neither allowed list lead to impayes, unless the student is on gmap;
  // regulariserPayment goes there even without debts when no `ppu` comes with it.
  it.each([
    ['reussites', 'code', 'impayes'],
    ['offres-cms', 'code', 'impayes'],
    ['documents', 'code', 'documents'],
    ['faq', 'code', 'faq'],
    ['cgv', 'impayes', 'cgv'],
    ['regulariserPayment', 'code', 'impayes'],
    ['gouvNEPH', 'code', 'gouvNEPH'],
    ['disconnected', 'disconnected', 'disconnected'],
    ['reussites', 'gmap', 'reussites'],
  ])('a student who owes asks for %s on %s and gets %s', (link, route, shown) => {
    expect(decide(asked(link, { route, owes: true }))).toMatchObject({ link: shown });
  });

  it('sends what never knows the student to the device’s own browser', () => {
    expect(decide(asked('faq'))).toMatchObject({ options: system });
    expect(decide(asked('cgu'))).toMatchObject({ options: {} });
  });
});
