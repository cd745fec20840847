import type { BankQuestion } from './question.ts';
import { bankSeries } from './series.ts';

/** Whatever a mock exam may ask: its time runs from the end of the sound. */
export const spokenQuestions = (): string[] => bankSeries.flatMap(({ questions }) => questions);

const spoken = (text: string): string =>
  text
    .replace(/\u202f|\u00a0/g, ' ')
    .replace(/ ?km\/h/g, ' kilomètres-heure')
    .replace(/(\d) (\d{3})\b/g, '$1$2')
    .replace(/(\d) ?m\b/g, '$1 mètres')
    .replace(/(\d),(\d)/g, '$1 virgule $2')
    .replace(/g\/l/g, 'gramme par litre')
    .replace(/[«»]/g, ' ')
    .trim();

/** What is read aloud: the question, then each answer after its letter. */
export function speechOf({ text, parts, answers }: BankQuestion): string {
  const answer = (i: number) => `Réponse ${'ABCD'[i]}. ${spoken(answers[i] ?? '')}.`;
  const all = answers.map((_, i) => answer(i));
  if (!parts) return [spoken(text), ...all].join('\n');
  return [
    spoken(text),
    spoken(parts[0]),
    ...all.slice(0, 2),
    spoken(parts[1]),
    ...all.slice(2),
  ].join('\n');
}
