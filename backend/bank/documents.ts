/*
 * Turns bank questions into the documents and drawings that a client reads. Loading it joins the
 * themes' lists into one bank, passing each question through `finished`, and indexes the result by
 * id. `questionDocument` then asks `picture`, `sound` and `video` for the media, and each gives an
 * absolute URL under the caller's `origin`, or null. Pictures are drawn from their scenes on first
 * demand; the SVG is then kept in `drawings` while the process runs, so a document and a direct
 * call to `drawing` share one result.
 */
import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { finished, type BankQuestion } from './question.ts';
import { questions as accidents } from './questions/accidents-secours/index.ts';
import { questions as others } from './questions/autres-usagers/index.ts';
import { questions as traffic } from './questions/circulation/index.ts';
import { questions as driver } from './questions/conducteur/index.ts';
import { questions as various } from './questions/divers/index.ts';
import { questions as environment } from './questions/environnement/index.ts';
import { questions as mechanics } from './questions/mecanique/index.ts';
import { questions as leaving } from './questions/prendre-quitter/index.ts';
import { questions as road } from './questions/route/index.ts';
import { questions as safety } from './questions/securite-passagers/index.ts';
import { questions as signs } from './questions/signalisation/index.ts';
import { draw } from './scenes/draw.ts';

/** The whole bank, theme after theme. */
export const bank: readonly BankQuestion[] = [
  ...signs,
  ...traffic,
  ...road,
  ...others,
  ...driver,
  ...various,
  ...leaving,
  ...safety,
  ...mechanics,
  ...environment,
  ...accidents,
].map(finished);

/**
 * Keys are strings, so question 5464 is found under '5464'. If two questions had the same id, the
 * later one would win here, while `bank` would still hold both.
 */
const byId = new Map(bank.map((question) => [String(question.id), question]));
export const questionById = (id: string): BankQuestion | undefined => byId.get(id);

/** When the bank last changed. */
export const BANK_DATE = '2026-12-26T21:00:00+01:00';

const SIZE = { width: 767, height: 326 };

interface Media {
  data: {
    links: { url: string };
    attributes: {
      type: string;
      attachment_file_size: number;
      geometries: Record<string, { width: number; height: number }> | null;
    };
  };
}

function media(url: string, type: string, size = 0): Media {
  const geometries = type === 'image' ? { original: SIZE, medium: SIZE } : null;
  return {
    data: { links: { url }, attributes: { type, attachment_file_size: size, geometries } },
  };
}

const drawings = new Map<string, string>();

/** A question's first or second picture, or that of its correction. */
export type Place = '1' | '2' | 'reponse';

/** Undefined when the question has no such picture. */
export function drawing(id: string, place: Place): string | undefined {
  const question = byId.get(id);
  const scene = place === '2' ? question?.secondPicture : question?.picture;
  // A correction is the first picture with marks on it. Places 1 and 2 get an empty list, which
  // passes the check below, as only undefined stops there. So a question without `correction` has
  // no 'reponse' picture, and an unknown id leaves nothing in the cache.
  const marks = place === 'reponse' ? question?.correction : [];
  if (!scene || !marks) return undefined;
  const key = `${id}-${place}`;
  let svg = drawings.get(key);
  if (!svg) drawings.set(key, (svg = draw(scene, marks)));
  return svg;
}

/**
 * Ends with a slash, which `sound` needs because it appends its relative path directly.
 */
const FOLDER = fileURLToPath(new URL('./media/', import.meta.url));

function sound(origin: string, name: string): Media | null {
  const file = `sound/${name}.mp3`;
  // The disk is asked at each call, so a question without a recording gets null rather than a URL
  // that leads nowhere.
  return existsSync(FOLDER + file) ? media(`${origin}/media/${file}`, 'audio') : null;
}

function video(origin: string, name: string | undefined): Media | null {
  return name ? media(`${origin}/media/video/original/${name}.mp4`, 'video') : null;
}

function picture(origin: string, id: string, place: Place): Media | null {
  const svg = drawing(id, place);
  const url = `${origin}/media/questions/original/${id}-${place}.svg`;
  return svg ? media(url, 'image', svg.length) : null;
}

/** Lines are parted by a backslash and an "n", as the school's servers do. */
const lines = (...texts: string[]): string => texts.join('\\n');

/**
 * In a two-part question such as 5464, `text_1` joins the shared text and the first part, and
 * `text_2` is the second part. The letters are split, 'BD' giving ['B', 'D'], and a question with
 * three answers has null for `answer_d`.
 */
export function questionDocument(question: BankQuestion, origin: string) {
  const { text, parts, answers, right, why, theme } = question;
  const id = String(question.id);
  return {
    id,
    type: 'question',
    attributes: {
      text_1: parts ? lines(text, parts[0]) : text,
      text_2: parts ? parts[1] : null,
      answer_a: answers[0] ?? null,
      answer_b: answers[1] ?? null,
      answer_c: answers[2] ?? null,
      answer_d: answers[3] ?? null,
      correct_answer: [...right],
      correction: lines(...why),
      updated_at: BANK_DATE,
      themes: [theme],
      question_img_1: picture(origin, id, '1'),
      question_img_2: picture(origin, id, '2'),
      question_audio: sound(origin, id),
      question_video: video(origin, question.film),
      answer_img_1: picture(origin, id, 'reponse'),
      answer_img_2: null,
      answer_audio: sound(origin, `${id}-reponse`),
      answer_video: null,
    },
  };
}
