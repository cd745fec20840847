/*
 * Splits the flat text and answer fields of a question into one or two parts, ready to be listed.
 */
import type { Question } from '../../../engine/offered/question';

export interface QuestionPart {
  name: 'question1' | 'question2';
  text: string | null;
  answers: readonly { letter: string; text: string }[];
}

type Texts = Pick<Question, 'text1' | 'text2' | 'answer_a' | 'answer_b' | 'answer_c' | 'answer_d'>;

/** A question in two parts gives its first two answers to the first one. */
export function partsOf(question: Texts): QuestionPart[] {
  const { text1, text2, answer_a, answer_b, answer_c, answer_d } = question;
  // Letters are given before empty answers are removed, so the remaining ones keep theirs: without
  // a B, the third answer is still C.
  const answers = [answer_a, answer_b, answer_c, answer_d]
    .map((text, i) => ({ letter: 'ABCD'[i]!, text: text ?? '' }))
    .filter(({ text }) => text);
  // Without a second text, all answers belong to a single part.
  if (!text2) return [{ name: 'question1', text: text1, answers }];
  return [
    { name: 'question1', text: text1, answers: answers.slice(0, 2) },
    { name: 'question2', text: text2, answers: answers.slice(2) },
  ];
}
