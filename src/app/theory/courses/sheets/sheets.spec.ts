/*
 * Checks the ways between sheets at the edges of both groups, and the cutting of a marked text
 * into runs.
 */
import { runsOf } from './sheet';
import { following, groupList, waysFrom } from './sheet-order';

const sheets = groupList.flatMap((group) => group.sheets);
/** Sheets 1 to 8 are the themes, 9 to 16 the advice; 0 is the list. */
const numberOf = (sheet: unknown) => sheets.findIndex((it) => it === sheet) + 1;

// The rows take the first and last sheet of each group, and one whose strip wraps round to the
// start.
test.each([
  [1, 'Retour 0', 'Suivant 2', [2, 3, 4, 5]],
  [6, 'Précédent 5', 'Suivant 7', [7, 8, 1, 2]],
  [8, 'Précédent 7', 'Conseils pratiques 9', [1, 2, 3, 4]],
  [9, 'Retour 0', 'Suivant 10', [10, 11, 12, 13]],
  [16, 'Précédent 15', 'Quitter 0', [9, 10, 11, 12]],
])('from sheet %i: %s, %s', (number, previous, next, strip) => {
  const sheet = sheets[number - 1]!;
  // The order rests on `waysFrom` naming `previous` before `next`. A null target is not found, so
  // -1 + 1 gives 0, the list.
  const ways = Object.values(waysFrom(sheet)).map(({ label, to }) => `${label} ${numberOf(to)}`);
  expect(ways).toEqual([previous, next]);
  expect(following(sheet, 4).map(numberOf)).toEqual(strip);
});

test('marks become looks, and signs stay with their words', () => {
  // A figure can end inside a number: `^5^0` gives two runs, and the space before the unit still
  // becomes unbreakable.
  expect(runsOf('À ^5^0 km/h : *stop* ! [page]')).toEqual([
    { look: 'plain', text: 'À ' },
    { look: 'figure', text: '5' },
    { look: 'plain', text: '0\u00a0km/h\u00a0: ' },
    { look: 'bold', text: 'stop' },
    { look: 'plain', text: '\u00a0! ' },
    { look: 'link', text: 'page' },
  ]);
});
