import type { Question } from './question';

/** The letters ticked for the first or only part of a question, and for the second one. */
export interface AnswerForm {
  question1?: readonly string[] | null;
  question2?: readonly string[] | null;
}

export const lettersOf = ({ question1, question2 }: AnswerForm): string[] => [
  ...(question1 ?? []),
  ...(question2 ?? []),
];

/** In whatever order, in capitals or not. */
export function sameLetters(some: readonly string[], others: readonly string[]): boolean {
  const written = (list: readonly string[]) =>
    [...new Set(list.map((one) => one.toUpperCase()))].sort().join();
  return written(some) === written(others);
}

/** Exactly the right letters. */
export function isRight(
  question: Pick<Question, 'correctAnswers'> | null,
  letters: readonly string[],
): boolean {
  return letters.length > 0 && sameLetters(letters, question?.correctAnswers ?? []);
}
