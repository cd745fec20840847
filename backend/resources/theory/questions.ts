/*
 * Serves the question bank and the sudden death game. The game keeps one record per student, under
 * the id "all": a draw closes the previous turn and opens the next by setting last to null, and an
 * answer is marked with isRight and stored there with its verdict. The score grows over the draws
 * until a mistake or a skipped turn.
 */
import { Refusal, type Resource } from '../../server/api.ts';
import { bank, BANK_DATE, questionById, questionDocument } from '../../bank/documents.ts';
import { type Stored, table } from '../../server/store.ts';
import { text } from '../../server/values.ts';
import { isRight } from './play.ts';

interface Verdict {
  correct: boolean;
  current_score: number;
  max_score: number;
  sessions_count: number;
}

/** A question drawn and its answer, in turns, until the first mistake. */
interface SuddenDeath extends Stored, Omit<Verdict, 'correct'> {
  /** The answer to the question drawn last; null while it is open. */
  last?: { question_id: string; verdict: Verdict } | null;
}

const suddenDeath = table<SuddenDeath>('sudden_death');
/**
 * Stands in until the first save, so a student without a record starts from zero.
 */
const NOTHING_YET: SuddenDeath = { id: 'all', current_score: 0, max_score: 0, sessions_count: 0 };
const RUN = 10;

export const theoryQuestionsResource: Resource = (routes) => {
  routes.anyone('GET /v1/questions', ({ query, origin }) => {
    const since = query['updated_at'];
    // The whole bank has one date, so the answer is all or nothing. A date that cannot be read
    // compares as false and gives an empty list.
    const changed = !since || Date.parse(BANK_DATE) > Date.parse(since);
    return { data: changed ? bank.map((question) => questionDocument(question, origin)) : [] };
  });
  routes.anyone('GET /v1/questions/:question', ({ params, origin }) => {
    const question = questionById(params['question']!);
    if (!question) throw new Refusal(404, { errors: ['Question inconnue'] });
    return { data: questionDocument(question, origin) };
  });

  routes.student('GET /v3/zaz/sudden_death/random_questions', ({ own, origin }) => {
    const before = own(suddenDeath).get('all') ?? NOTHING_YET;
    // A question that was left unanswered has ended its run.
    const current_score = before.last ? before.current_score : 0;
    own(suddenDeath).save({ ...before, current_score, last: null });
    // The question answered last is left out, because check_answer would return its old verdict
    // instead of marking it again.
    const left = bank.filter(({ id }) => String(id) !== before.last?.question_id);
    // splice takes each drawn question out, so none comes twice. The bank must hold at least 11
    // questions, ten after the exclusion above.
    const drawn = Array.from(
      { length: RUN },
      () => left.splice(Math.floor(Math.random() * left.length), 1)[0]!,
    );
    return { data: drawn.map((question) => questionDocument(question, origin)) };
  });
  routes.student(
    'PUT /v3/zaz/sudden_death/check_answer',
    { body: { question_id: 'string', answer: 'array' } },
    ({ own, body }) => {
      const id = text(body['question_id']);
      if (!questionById(id)) throw new Refusal(422, { message: 'Question inconnue' });
      const letters = Array.isArray(body['answer']) ? body['answer'].map(text) : [];
      const before = own(suddenDeath).get('all') ?? NOTHING_YET;
      // The same question sent again gets the stored verdict, so a repeated request does not score
      // twice or end a second run.
      if (before.last?.question_id === id) return before.last.verdict;
      const correct = isRight(id, letters);
      const current_score = before.current_score + (correct ? 1 : 0);
      const max_score = Math.max(before.max_score, current_score);
      const sessions_count = before.sessions_count + (correct ? 0 : 1);
      const verdict = { correct, current_score, max_score, sessions_count };
      // The verdict tells the score that was reached, while the record starts over after a
      // mistake. From a score of 3 and a best of 5, a wrong answer returns 3 and stores 0, with
      // one more session counted.
      own(suddenDeath).save({
        ...before,
        current_score: correct ? current_score : 0,
        max_score,
        sessions_count,
        last: { question_id: id, verdict },
      });
      return verdict;
    },
  );
  routes.student('GET /v3/zaz/sudden_death/survival_mode', ({ own, forms }) => {
    const { max_score, sessions_count } = own(suddenDeath).get('all') ?? NOTHING_YET;
    // One form of the answer says null for a student who has neither scored nor failed yet.
    if (forms.other && !max_score && !sessions_count) return { survival_mode: null };
    return { survival_mode: { max_score, sessions_count } };
  });
};
