/*
 * Checks the funnel's route logic: which steps are asked for an address, which come before and
 * after a given step, and where the cross leads. Addresses are written as short paths that
 * `valuesOf` turns into route values. The last cases test `funnelPath`, which writes such
 * addresses.
 */
import { funnelPath } from '../../shell/navigation/funnel-path';
import { routeValues, stepAfter, stepBefore, stepsFor, wayOut } from './funnel-steps';

/**
 * A path of one segment is read as the offer type, a longer one starts with the gearbox. Screen
 * names such as "login/email" thus land in those two places, where `routeValues` refuses them.
 */
function valuesOf(path: string) {
  const values = path.split('/');
  const [gearbox_type, offer_type, quantity, has_code] = values[1] ? values : ['', path];
  return routeValues({ gearbox_type, offer_type, quantity, has_code });
}
const nothing = { gearbox: false, hours: false, signedIn: false };
/**
 * Shortens the step names to keep the table readable: "already_codev2" becomes "code".
 */
const short = (steps: string[]) => steps.join(' ').replace(/already_|select_|v2/g, '');

// Only all lower or all upper case is accepted, so "Bvm" still leads to the gearbox question. In
// "BVM/big_pack/1/false" the final false is a known answer and drops the code question.
it.each([
  ['locationv2', {}, 'location code drive gearbox recap login'],
  ['login/email', { signedIn: true }, 'location code drive gearbox recap'],
  ['hour', {}, 'location code drive gearbox hour recap login'],
  ['hour', { gearbox: true }, 'location code drive hour recap login'],
  ['Bvm/big_pack', {}, 'location code drive gearbox recap login'],
  ['BVM/big_pack/1/false', {}, 'location drive recap login'],
  ['bva/hour_pack/20', { hours: true, signedIn: true }, 'location code drive recap'],
])('%s with %j asks: %s', (path, settled, asked) => {
  expect(short(stepsFor(valuesOf(path), { ...nothing, ...settled }))).toBe(asked);
});

// A licence pack has no hours step, yet its neighbours are found, because positions are compared
// in the full order and not in the filtered list.
it('finds the neighbours of a step, also of one that has left the list', () => {
  const steps = stepsFor(valuesOf('BVM/big_pack/1/true'), nothing);
  expect(stepAfter(steps, 'select_hourv2')).toBe('recap');
  expect(stepBefore(steps, 'login')).toBe('recap');
  expect(stepBefore(steps, 'already_drivev2')).toBe('locationv2');
  expect([stepBefore(steps, 'locationv2'), stepAfter(steps, 'login')]).toEqual([null, null]);
});

// "1e99" is a number but no safe integer; like the others it becomes 0, which stands for none
// given.
it.each(['abc', '-1', '1.5', '1&offer_id=9', '1e99'])('"%s" is no quantity', (quantity) => {
  expect(routeValues({ quantity }).quantity).toBe(0);
});

// The page before is preferred, then the first page of the run, and 'code' when both are empty or
// inside a funnel. Both spellings of the funnel's address count as inside.
it.each([
  ['/offres', '/code', 'offres'],
  ['/tunnelpaiementv2/hour', '/profil', 'profil'],
  ['/tunnel-paiement/hour', '/tunnel-paiement/hour', 'code'],
  ['', '/tunnelpaiementv2/hour', 'code'],
])('coming from "%s" in a run that began at %s, the cross leads to %s', (from, first, link) => {
  expect(wayOut(from, first)).toBe(link);
});

// The parts are positional, so a value behind a gap is left out: the first link loses its 5 for
// want of a gearbox, the second its code for want of a quantity.
it.each([
  [{ offerType: 'hour', quantity: 5 }, '/hour'],
  [{ gearbox: 'BVA', offerType: 'hour', hasCode: true }, '/BVA/hour'],
  [{ gearbox: 'BVM', offerType: 'big_pack', quantity: 1, hasCode: false }, '/BVM/big_pack/1/false'],
])('the link for %j', (wish, path) => {
  expect(funnelPath(wish)).toBe(`tunnelpaiementv2${path}`);
});
