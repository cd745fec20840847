// What the bank holds, theme by theme, and where that falls short of what an edition aims at.
import { bank } from '../../backend/bank/documents.ts';
import { THEMES, type BankQuestion } from '../../backend/bank/question.ts';
import { SIGNS } from '../../backend/bank/scenes/codes.ts';

/** A theme's series takes forty. */
const A_THEME = 42;

const count = (questions: readonly BankQuestion[], has: (one: BankQuestion) => unknown) =>
  questions.filter(has).length;
/**
 * Right in the first answer of one pair and the second of the other; 'AC' and 'BD' are not
 * crosswise.
 */
const crosswise = ({ right }: BankQuestion) => right === 'AD' || right === 'BC';
/**
 * Questions in two parts also have four answers, so they are kept out here.
 */
const hasFour = ({ parts, answers }: BankQuestion) => !parts && answers.length === 4;

/**
 * Each picture gets one label and the first match wins: a rainy junction at night counts as
 * "night", a rainy junction by day as "rain". A road picture with nothing special falls back on
 * its place, then "city".
 */
function backdrop({ picture }: BankQuestion): string {
  if (picture.view !== 'road') return picture.view;
  if (picture.time === 'night') return 'night';
  if (picture.weather?.endsWith('rain')) return 'rain';
  if (picture.junction) return picture.junction.kind === 'roundabout' ? 'roundabout' : 'crossing';
  return picture.place ?? 'city';
}

/**
 * Counts equal values, most frequent first: AC, AD, AC gives "AC 2, AD 1".
 */
function tally(values: string[]): string {
  const groups = Object.entries(Object.groupBy(values, (value) => value));
  return groups
    .sort(([, a], [, b]) => b!.length - a!.length)
    .map(([value, same]) => `${value} ${same!.length}`)
    .join(', ');
}

export function figures(): string[] {
  const themes = THEMES.flatMap((theme) => {
    const own = bank.filter((one) => one.theme === theme);
    // The `right` letters of this theme's questions that pass the test.
    const rights = (has: (one: BankQuestion) => unknown) =>
      own.filter(has).map(({ right }) => right);
    return [
      `${theme}: ${own.length} questions, ${count(own, (one) => one.law)} with their law, ` +
        `${count(own, (one) => one.correction)} correction pictures, ${count(own, (one) => one.twinOf)} twins`,
      `  two parts: ${tally(rights((one) => one.parts))} | right of four: ${tally(rights(hasFour).map(({ length }) => `${length}×`))}` +
        ` | the one right answer: ${tally(rights(({ right }) => right.length === 1))}`,
      `  ${tally(own.map(backdrop))}`,
    ];
  });
  // All pictures become one text in which sign codes are searched.
  const drawn = JSON.stringify(bank.map(({ picture, secondPicture }) => [picture, secondPicture]));
  // A code that ends in a colon is followed by a value, so only its opening quote is matched. The
  // others need both quotes, or a short code would be found inside a longer one.
  const unasked = Object.keys(SIGNS).filter(
    (code) => !drawn.includes(code.endsWith(':') ? `"${code}` : `"${code}"`),
  );
  // The empty array drops pictures that are not of the road.
  const seats = bank.flatMap(({ picture }) =>
    picture.view === 'road' ? [picture.from ?? 'car'] : [],
  );
  return [
    ...themes,
    `Backdrops: ${tally(bank.map(backdrop))}`,
    `Seen from: ${tally(seats)}`,
    `Signs never shown: ${unasked.join(' ')}`,
  ];
}

/**
 * Lines for `check.ts`, which treats each as a fault or only prints it; an empty list means that
 * every aim is met.
 */
export function shortfalls(): string[] {
  const twoParts = bank.filter(({ parts }) => parts);
  const fours = bank.filter(hasFour);
  const lawless = count(bank, ({ law }) => !law);
  const [across, two] = [
    count(twoParts, crosswise),
    count(fours, ({ right }) => right.length === 2),
  ];
  const corrected = count(bank, ({ correction }) => correction);
  const small = THEMES.filter((theme) => count(bank, (one) => one.theme === theme) < A_THEME);
  // Each condition is a comparison, not a bare count, because the filter removes only `false` and
  // would let a 0 through. The limits themselves pass: of 50 two-part questions, 30 crosswise are
  // accepted and 31 reported.
  return [
    small.length > 0 && `under ${A_THEME} questions: ${small.join(', ')}`,
    lawless > 0 && `${lawless} questions name no law`,
    across > twoParts.length * 0.6 &&
      `${across} of ${twoParts.length} two-part questions are right crosswise`,
    two > fours.length * 0.6 &&
      `${two} of ${fours.length} questions with four answers have two right`,
    corrected < bank.length / 2 && `only ${corrected} of ${bank.length} corrections have a picture`,
  ].filter((line) => line !== false);
}
