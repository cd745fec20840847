import type { Question } from '../../../engine/offered/question';

/** Before the answer, with the correction, or on the results page; "answerResults" is as "answer". */
export type MediaScope = 'question' | 'answer' | 'results' | 'answerResults';

export interface MediaSources {
  video: string | null;
  /** One picture, or two that take turns. */
  pictures: readonly string[];
  audio: string | null;
}

export const NO_PICTURE = 'quorna-assets/no-picture.svg';

/** Addresses name the size in their path. */
const sized = (address: string | null, size: string): string | null =>
  address?.replace('original', size) ?? null;

const present = (...addresses: (string | null)[]): string[] =>
  addresses.map((one) => sized(one, 'medium')).filter((one) => one !== null);

export function sourcesOf(question: Question, scope: MediaScope): MediaSources {
  const before = scope === 'question' || scope === 'results';
  const asked = present(question.question_img1, question.question_img2);
  const answered = present(question.answer_img1, question.answer_img2);
  // A correction without a picture of its own speaks of the question's.
  const found = before || !answered.length ? asked : answered;
  if (scope === 'results') return { video: null, pictures: found, audio: null };
  return {
    video: scope === 'question' ? sized(question.question_video, 'large-mp4') : null,
    pictures: found.length ? found : [NO_PICTURE],
    audio: before ? question.question_audio : question.answer_audio,
  };
}

/** How long a muted sound would have lasted: so long does reading take. */
export function readingTime(question: Question): number {
  const { question_text, text1, text2, answer_a, answer_b, answer_c, answer_d } = question;
  const texts = [question_text, text1, text2, answer_a, answer_b, answer_c, answer_d];
  const letters = texts.join('').replace(/[^a-z\d]/gi, '');
  return (letters.length + 1) * 150;
}
