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

/** Exactly the right letters, in whatever order. */
export function isRight(
  question: Pick<Question, 'correctAnswers'> | null,
  letters: readonly string[],
): boolean {
  const capitals = (list: readonly string[]) => new Set(list.map((one) => one.toUpperCase()));
  const [chosen, right] = [capitals(letters), capitals(question?.correctAnswers ?? [])];
  return chosen.size > 0 && chosen.size === right.size && [...chosen].every((it) => right.has(it));
}
