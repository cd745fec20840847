/** A word's ending after this number: in French 0 takes the singular, like 1. */
export const plural = (count: number, ending = 's'): string => (count > 1 ? ending : '');

/** "1 jour", "3 jours", "2 crédits restants": each of the words takes its "s". */
export const counted = (count: number, words: string): string =>
  `${count} ${words.replace(/\S+/g, (word) => word + plural(count))}`;
