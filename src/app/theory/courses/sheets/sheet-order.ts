/*
 * Puts the sheets in two ordered groups and works out from a sheet's place in its group which ones
 * come before and after it.
 */
import { adviceSheets } from './advice-sheets';
import { rulesSheets } from './rules-sheets';
import { safetySheets } from './safety-sheets';
import type { Sheet } from './sheet';

const themeSheets = [...rulesSheets, ...safetySheets];

export const groupList = [
  { name: 'Thématiques', sheets: themeSheets },
  { name: 'Conseils pratiques', sheets: adviceSheets },
];

/** Where a sheet leads; null is the list. */
export interface Ways {
  previous: { label: string; to: Sheet | null };
  next: { label: string; to: Sheet | null };
}

const groupOf = (sheet: Sheet) => (themeSheets.includes(sheet) ? themeSheets : adviceSheets);

export function waysFrom(sheet: Sheet): Ways {
  const sheets = groupOf(sheet);
  // Before the first sheet and past the last the index falls outside the array, so the value is
  // undefined and the fallbacks below apply.
  const [before, after] = [-1, 1].map((step) => sheets[sheets.indexOf(sheet) + step]);
  const beyond = sheets === themeSheets ? adviceSheets[0] : undefined;
  return {
    previous: { label: before ? 'Précédent' : 'Retour', to: before ?? null },
    next: {
      label: after ? 'Suivant' : beyond ? 'Conseils pratiques' : 'Quitter',
      to: after ?? beyond ?? null,
    },
  };
}

/** The sheets after this one in its own group, which begins again after its last. */
export function following(sheet: Sheet, count: number): Sheet[] {
  const sheets = groupOf(sheet);
  const from = sheets.indexOf(sheet) + 1;
  // The doubled list lets the slice run over the end: for the sixth of eight, `from` is 6 and four
  // sheets give 7, 8, 1, 2. It holds for counts up to the group's length.
  return [...sheets, ...sheets].slice(from, from + count);
}
