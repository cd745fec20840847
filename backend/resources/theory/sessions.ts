/*
 * Opens sessions on a serie, takes answers into them and shows them with their counts. A client
 * first confirms the version of the bank, begins a session and then posts answers one at a time;
 * take checks each request and leaves marking, outcome and saving to play. Corrections of mistakes
 * go into a session of the type Zaz::ErrorSession, which the reading routes create when it is
 * missing. A reset empties the tables that sessions, mistakes and thematic series live in.
 */
import { accounts, BANK_VERSION } from '../../school/accounts.ts';
import { Refusal, type Resource, type StudentCall } from '../../server/api.ts';
import { questionById } from '../../bank/documents.ts';
import { type Contract, NO_BODY } from '../../server/contract.ts';
import { type TheoryAnswer, type TheorySession, theorySessions } from '../theory-sessions.ts';
import { text } from '../../server/values.ts';
import { newSession, play, rightOnes } from './play.ts';
import { mistakes, MISTAKES_SERIE, serieOf, thematicSeries } from './series-of.ts';

const TYPES = ['Zaz::TrainingSession', 'Zaz::ExamSession'] as const;

const ANSWER: Contract = {
  body: {
    question_id: 'string',
    serie_id: 'string',
    session_id: 'string',
    answer: 'array',
    created_at: 'string',
    timespent: 'null',
  },
};

/**
 * The stored answer does not know its serie or session, so both ids are added from the session
 * that holds it.
 */
function answerDocument({ id, ...answer }: TheoryAnswer, session: TheorySession) {
  const attributes = {
    ...answer,
    serie_id: session.serie_id,
    session_id: session.id,
    timespent: null,
  };
  return { id, type: 'answer', attributes };
}

/**
 * The counts are worked out from the answers each time: 40 answers with 35 right give 35 and 5.
 * The answers themselves go along only when a single session is asked for.
 */
function sessionDocument(session: TheorySession, withAnswers: boolean) {
  const { id, answers, ...attributes } = session;
  const right = rightOnes(session);
  return {
    id,
    type: 'session',
    attributes: {
      ...attributes,
      answers_count: answers.length,
      stats: { right, false: answers.length - right },
      ...(withAnswers && {
        answers: { data: answers.map((answer) => answerDocument(answer, session)) },
      }),
    },
  };
}

/** The sessions, series by series; only those answered since a date when one is given. */
function grouped(call: StudentCall) {
  const { school, student, own, query } = call;
  // Called for its effect: it creates the error session if there is none, so that the loop below
  // finds it.
  mistakesSession(call);
  // A missing or unreadable date becomes NaN, which is falsy and switches the filter off.
  const since = Date.parse(query['updated_at'] ?? '');
  const groups = new Map<string, TheorySession[]>();
  for (const session of own(theorySessions).all()) {
    // With a date given, a session without an answer is skipped: its own date is NaN, and no
    // comparison with NaN holds.
    if (since && !(Date.parse(session.last_answered_at ?? '') > since)) continue;
    groups.set(session.serie_id, [...(groups.get(session.serie_id) ?? []), session]);
  }
  // A serie that can no longer be found is reported as a StaticSerie, so its sessions stay in the
  // list.
  return [...groups].map(([serie_id, sessions]) => ({
    serie_id,
    serie_type: `Zaz::${serieOf(school, student.id, serie_id)?.type ?? 'StaticSerie'}`,
    sessions: { data: sessions.map((session) => sessionDocument(session, false)) },
  }));
}

function begin({ school, student, params, body, forms }: StudentCall) {
  const serie = serieOf(school, student.id, params['serie']!);
  if (!serie) throw new Refusal(404, { errors: ['Série inconnue'] });
  // An absent or unknown type means training. The serie of mistakes overrides the request, because
  // play leaves only error sessions without an end.
  const asked = TYPES.find((type) => type === body['session_type']) ?? TYPES[0];
  const type = serie.type === 'Error' ? 'Zaz::ErrorSession' : asked;
  const { id } = newSession(school, student.id, serie.id, type);
  // Both forms carry the new id, one as text inside data and the other as a bare number.
  return forms.either({ data: { id } }, { id: Number(id) });
}

/** The one session in which mistakes are corrected; it never ends. */
function mistakesSession({ school, student, own }: StudentCall): TheorySession {
  const found = own(theorySessions)
    .all()
    .find(({ type }) => type === 'Zaz::ErrorSession');
  return found ?? newSession(school, student.id, MISTAKES_SERIE, 'Zaz::ErrorSession');
}

function take({ school, student, own, body, now }: StudentCall) {
  // Comes before any lookup: until PUT user_version has stored the current version, no answer is
  // taken.
  if (student.info.user_zaz_version !== BANK_VERSION) {
    throw new Refusal(422, { message: 'User needs to update zaz version' });
  }
  const session = own(theorySessions).get(text(body['session_id']));
  if (!session) throw new Refusal(404, { message: 'Session inconnue' });
  const question = questionById(text(body['question_id']));
  if (!question) throw new Refusal(422, { message: 'Question inconnue' });

  // The bank's own id as a string, so that the comparison with stored answers is between equal
  // types.
  const question_id = String(question.id);
  // Elsewhere a question counts once per session, and the refusal carries the answer already
  // stored. An error session takes the same question again, and a right answer there removes it
  // from the mistakes.
  const earlier = session.answers.find((answer) => answer.question_id === question_id);
  if (earlier && session.type !== 'Zaz::ErrorSession') {
    throw new Refusal(406, { data: answerDocument(earlier, session) });
  }
  const letters = (body['answer'] as unknown[]).map(text);
  const given = { question_id, answer: letters, updated_at: now.toISOString() };
  // play also saves the session. One answer goes in, so exactly one comes back.
  const [answer] = play(school, student.id, session, [given]);
  return { data: answerDocument(answer!, session) };
}

export const theorySessionsResource: Resource = (routes) => {
  routes.student('GET /v2/account/:account/sessions', grouped);
  routes.student('GET /v1/account/:account/sessions', grouped);
  routes.student('GET /v1/account/:account/sessions/:session', ({ own, params }) => {
    const session = own(theorySessions).get(params['session']!);
    if (!session) throw new Refusal(404, { errors: ['Session inconnue'] });
    return { data: sessionDocument(session, true) };
  });
  routes.student('GET /v1/error_session', (call) => ({
    data: sessionDocument(mistakesSession(call), true),
  }));
  routes.student(
    'POST /v1/account/:account/series/:serie/session',
    { body: { session_type: ['string', 'absent'] } },
    begin,
  );
  routes.student('POST /v1/account/:account/answers', ANSWER, take);

  /** Everything from the beginning. */
  routes.student('POST /v3/sessions/reset', NO_BODY, ({ own, forms }) => {
    // The sudden death record is in another table and keeps its scores.
    for (const list of [theorySessions, mistakes, thematicSeries])
      own<{ id: string }>(list).clear();
    return forms.unread({ success: true });
  });

  // Records that the student has the current bank, which take demands before it accepts an answer.
  routes.student('PUT /v3/zaz/user_version', NO_BODY, ({ school, student, forms }) => {
    student.info.user_zaz_version = BANK_VERSION;
    school.list(accounts).save(student);
    return forms.unread({ success: true });
  });
};
