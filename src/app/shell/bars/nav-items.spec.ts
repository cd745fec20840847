/*
 * Pins down which audience follows from the stage, the purchases and whether these have come, and
 * which entries both bars then show, by title and order.
 */
import { audienceOf, tabItems, topItems, type Audience } from './nav-items';

const stage = { isUserGuest: false, isUserRegistered: false };
const nothing = {
  isPackCode: () => false,
  isPackCodePremium: () => false,
  isPackPermis: () => false,
  hasHours: () => false,
};
const licence = { ...nothing, isPackPermis: () => true };

// The order of the checks matters here: the registration stage outweighs an owned licence, and an
// owned licence counts even before the purchases have come. Only when nothing is owned yet does
// the answer wait for them.
test.each<[string, Parameters<typeof audienceOf>, Audience | null]>([
  ['a guest', [{ ...stage, isUserGuest: true }, nothing, false], 'guest'],
  ['a registered owner', [{ ...stage, isUserRegistered: true }, licence, true], 'registered'],
  ['an owner whose payments are coming', [stage, nothing, false], null],
  ['an owner known from the last visit', [stage, licence, false], 'owner'],
  ['a student who owns nothing', [stage, nothing, true], 'registered'],
])('%s', (_, given, expected) => {
  expect(audienceOf(...given)).toBe(expected);
});

test('each audience has its entries', () => {
  const titles = (items: readonly { title: string }[]) => items.map(({ title }) => title).join();
  expect(titles(topItems.guest)).toBe(
    'Code de la route,Permis de conduire,Offres,Aide,Se connecter',
  );
  // Guests and registered students read the same title here, so only the link tells the two
  // entries apart.
  expect(topItems.guest[0]?.link).toBe('code-de-la-route-gratuit');
  expect(titles(topItems.registered)).toBe(
    'Code de la route,Permis de conduire,Offres,Aide,Profil',
  );
  expect(titles(topItems.owner)).toBe('Accueil,Code de la route,Conduite,Offres,Aide,Profil');
  expect(titles(tabItems.guest)).toBe('Code,Permis,Offres,Profil');
  expect(titles(tabItems.owner)).toBe('Accueil,Code,Conduite,Offres,Profil');
});
