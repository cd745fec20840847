// Makes new series of forty from the questions that stand in none yet. Existing series stay as they are.
import { writeFileSync } from 'node:fs';
import { bank } from '../../backend/bank/documents.ts';
import { THEMES, type BankQuestion } from '../../backend/bank/question.ts';
import placed from '../../backend/bank/series.json' with { type: 'json' };
import { MISTAKES_SERIE } from '../../backend/resources/theory/series-of.ts';

const LENGTH = 40;
const all: Record<string, number[]> = { ...placed };
const taken = new Set(Object.values(all).flat());
const free = bank.filter(({ id }) => !taken.has(id));
const family = ({ id, twinOf }: BankQuestion) => twinOf ?? id;

/** Every stretch of a series holds its share of each theme. */
const mixed = (questions: BankQuestion[]): number[] =>
  THEMES.flatMap((theme) =>
    questions
      .filter((one) => one.theme === theme)
      .map(({ id }, i, own) => ({ id, place: (i + 0.5) / own.length })),
  )
    .sort((a, b) => a.place - b.place)
    .map(({ id }) => id);

// Dealt like cards, theme after theme: neighbours and twins go to different series.
// A theme's first questions are dealt before any theme's later ones, so each series has all themes.
const hands = Array.from({ length: Math.floor(free.length / LENGTH) }, (): BankQuestion[] => []);
const ofTheme = (questions: BankQuestion[], { theme }: BankQuestion) =>
  questions.filter((one) => one.theme === theme);
const rank = (question: BankQuestion) => ofTheme(free, question).indexOf(question);
for (const question of free.toSorted((a, b) => rank(a) - rank(b))) {
  hands
    .filter((hand) => hand.length < LENGTH && hand.every((one) => family(one) !== family(question)))
    .sort(
      (a, b) => ofTheme(a, question).length - ofTheme(b, question).length || a.length - b.length,
    )[0]
    ?.push(question);
}

const complete = hands.filter(
  (hand) =>
    hand.length === LENGTH && new Set(hand.map(({ theme }) => theme)).size === THEMES.length,
);
for (const hand of complete) {
  let id = Math.max(...Object.keys(all).map(Number)) + 1;
  if (String(id) === MISTAKES_SERIE) id++;
  all[id] = mixed(hand);
}
writeFileSync(
  new URL('../../backend/bank/series.json', import.meta.url),
  `${JSON.stringify(all)}\n`,
);
console.log(
  `${complete.length} new series; ${free.length - complete.length * LENGTH} questions stand in none.`,
);
if (complete.length)
  console.log('Now: npx prettier --write backend/bank/series.json && npx node tools/bank/speak.ts');
