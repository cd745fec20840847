/*
 * Turns loosely typed server records into the questions, series, sessions, answers and themes of
 * the engine. The readers accept `unknown`, and the small helpers at the top decide what a missing
 * or misshapen value becomes: an empty list or null. Questions, series and sessions pass through
 * `read`, which may refuse a record, and the list readers then drop what was refused. Answers and
 * themes skip that gate, so an incomplete record still gives an object. No state is kept between
 * calls.
 */
import { at, isRecord } from '../../core/util/json';
import { Answer } from './offered/answer';
import { Question } from './offered/question';
import { Serie, type Theme } from './offered/serie';
import { Session } from './offered/session';

/** The records of the theory, as its servers write them. What lacks an id or attributes gives none. */

type Fields = Record<string, unknown>;
const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
/**
 * Ids may arrive as numbers or strings and leave as strings: 5 gives '5'. The number 0 gives '0',
 * which is truthy and so survives the `||`.
 */
const text = (value: unknown): string | null =>
  typeof value === 'string' || typeof value === 'number' ? String(value) || null : null;
const present = <T>(values: readonly (T | null)[]): T[] => values.filter((value) => value !== null);

function read(document: unknown): { id: string; attributes: Fields } | null {
  const [id, attributes] = [text(at(document, 'id')), at(document, 'attributes')];
  return id && isRecord(attributes) ? { id, attributes } : null;
}

const ids = (documents: unknown): string[] =>
  present(list(documents).map((document) => text(at(document, 'id'))));

/** From the list of groups that the servers keep: one group a serie. */
export function sessionsFrom(groups: unknown): Session[] {
  return list(groups).flatMap((group) => {
    // A group without a serie id gives no sessions: null is passed on, and a default parameter
    // replaces only undefined, so `sessionFrom` does not fall back to the session's own attribute.
    const serieId = text(at(group, 'serie_id'));
    const documents = list(at(group, 'sessions', 'data'));
    // 'Zaz::StaticSerie' gives 'StaticSerie'; a name without '::' has no second piece and gives
    // null.
    const type = text(at(group, 'serie_type'))?.split('::')[1] ?? null;
    return present(documents.map((document) => sessionFrom(document, serieId, type)));
  });
}

/** The groups have come, and each of their sessions could be read. */
export function areWhole(groups: unknown, sessions: readonly Session[]): boolean {
  // `sessionsFrom` reads a group without a data array as empty, but here it fails the check.
  // Groups of 2 and 1 documents need 3 sessions; one unreadable document leaves 2, and the result
  // is false.
  const lists = list(groups).map((group) => at(group, 'sessions', 'data'));
  return (
    Array.isArray(groups) && lists.every(Array.isArray) && lists.flat().length === sessions.length
  );
}

export function sessionFrom(
  document: unknown,
  serieId = text(at(document, 'attributes', 'serie_id')),
  type: string | null = null,
): Session | null {
  const found = read(document);
  if (!found || !serieId) return null;
  const { id, attributes } = found;
  // A type given by the caller wins over the one derived from the attributes.
  return new Session({
    id,
    fakeId: null,
    type: type ?? (attributes['type'] === 'Zaz::ErrorSession' ? 'Error' : null),
    mode: attributes['type'] ?? null,
    state: attributes['state'] ?? 'pending',
    lastAnsweredAt: attributes['last_answered_at'] ?? null,
    serieId,
    answersCount: Number(attributes['answers_count'] ?? 0),
    answers: list(at(attributes, 'answers', 'data'))
      .filter(isRecord)
      .map(answerFrom),
    stats: {
      goodAnswers: Number(at(attributes, 'stats', 'right') ?? 0),
      badAnswers: Number(at(attributes, 'stats', 'false') ?? 0),
    },
  });
}

/**
 * Every absent attribute becomes null, and so may the id, since nothing is refused here.
 */
export function answerFrom(document: unknown): Answer {
  const of = (name: string) => at(document, 'attributes', name) ?? null;
  return new Answer({
    id: text(at(document, 'id')),
    state: of('state'),
    serieId: text(of('serie_id')),
    timespent: of('timespent'),
    updatedAt: of('updated_at'),
    sessionId: text(of('session_id')),
    questionId: text(of('question_id')),
    answer: list(of('answer')),
  });
}

/** The best score of sudden death and the number of crashes; 0 for who has not played. */
export const tallyFrom = (record: unknown) => ({
  max_score: Number(at(record, 'max_score')) || 0,
  sessions_count: Number(at(record, 'sessions_count')) || 0,
});

/**
 * `serieFrom` can be handed to `map` directly because it takes one parameter. `sessionFrom` could
 * not: the index would land in its `serieId`.
 */
export const seriesFrom = (documents: unknown): Serie[] => present(list(documents).map(serieFrom));

export function serieFrom(document: unknown): Serie | null {
  const found = read(document);
  if (!found) return null;
  const { id, attributes } = found;
  // Null when the serie has no last session in that mode. The pair below is ordered: training
  // first, then exam.
  const last = (mode: string) => text(at(attributes, 'last_session', mode, 'data', 'id'));
  // `??` keeps a position of 0, where `||` would lose it. The questions are only ids at this
  // stage.
  return new Serie({
    id,
    position: attributes['position'] ?? null,
    type: attributes['type'] ?? null,
    scope: attributes['scope'] ?? null,
    theme: attributes['theme'] || null,
    downloadState: 'none',
    size: 0,
    updatedAt: attributes['updated_at'] ?? null,
    questions: ids(at(document, 'relationships', 'questions', 'data')),
    lastSessions: [last('training'), last('exam')],
    nbQuestions: Number(attributes['questions_count'] ?? 0),
  });
}

export const themesFrom = (documents: unknown): Theme[] =>
  list(documents).map((document) => ({
    name: text(at(document, 'attributes', 'name')) ?? 'Autres',
    questions: ids(at(document, 'relationships', 'questions', 'data')),
  }));

export const questionsFrom = (documents: unknown): Question[] =>
  present(list(documents).map(questionFrom));

/** The servers part lines by a backslash and an "n", not by a line feed. */
const lines = (value: unknown): string[] => text(value)?.split('\\n') ?? [];

/**
 * Attribute names that `mediaOf` walks through; those with `img_` also get a type and geometries.
 */
const MEDIA = [
  'question_img_1',
  'question_img_2',
  'question_audio',
  'question_video',
  'answer_img_1',
  'answer_img_2',
  'answer_audio',
  'answer_video',
];

export function questionFrom(document: unknown): Question | null {
  const found = read(document);
  if (!found) return null;
  const { id, attributes } = found;
  // Only two lines are used, so a third is dropped. The first loses one space before a final
  // colon: 'Je tourne :' becomes 'Je tourne:'. The second is left as it came.
  const [statement, firstPart] = lines(attributes['text_1']);
  const correction = lines(attributes['correction']);
  return new Question({
    id,
    question_text: statement?.replace(/ :$/, ':') ?? null,
    text1: firstPart ?? null,
    text2: attributes['text_2'] || null,
    answer_a: attributes['answer_a'] ?? null,
    answer_b: attributes['answer_b'] ?? null,
    answer_c: attributes['answer_c'] ?? null,
    answer_d: attributes['answer_d'] ?? null,
    correctAnswers: list(attributes['correct_answer']).map((letter) => String(letter)),
    correction: correction.length ? correction : null,
    updatedAt: attributes['updated_at'] ?? null,
    themes: attributes['themes'] ?? null,
    ...mediaOf(attributes),
  });
}

/**
 * Gives each medium its link or null, and adds up the sizes of all of them.
 */
function mediaOf(attributes: Fields): Fields {
  const media: Fields = {};
  let size = 0;
  for (const name of MEDIA) {
    const data = at(attributes, name, 'data');
    // 'question_img_1' becomes 'question_img1', while 'question_audio' stays as it is. The test
    // below relies on that difference to tell images from sounds and videos.
    const field = name.replace('img_', 'img');
    media[field] = at(data, 'links', 'url') ?? null;
    if (field !== name) {
      media[`${field}_type`] = at(data, 'attributes', 'type') ?? null;
      media[`${field}_geometries`] = at(data, 'attributes', 'geometries') ?? null;
    }
    size += Number(at(data, 'attributes', 'attachment_file_size') ?? 0);
  }
  // A total of 0 is given as null, so no size and no media look the same to the caller.
  return { ...media, assets_size: size || null };
}
