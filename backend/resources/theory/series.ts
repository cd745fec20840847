/*
 * Lists the series, shows one, and makes thematic series from chosen questions. The same handlers
 * serve guests and students: without a student, seriesOf gives the common series and no sessions
 * are read. Each serie goes through serieDocument, which adds the number of questions and links to
 * the sessions answered last. The answers to GET requests are put together anew, so a cleared list
 * of mistakes shows at once.
 */
import { type Call, Refusal, type Resource, type StudentCall } from '../../server/api.ts';
import { bank, questionById, questionDocument } from '../../bank/documents.ts';
import { THEMES } from '../../bank/question.ts';
import type { TheorySession } from '../theory-sessions.ts';
import { mistakes, playedBy, seriesOf, thematicSeries, type TheorySerie } from './series-of.ts';

const link = (session: TheorySession | undefined) => ({
  data: session ? { id: session.id } : null,
});

/** The session of a serie that was answered last; one without an answer only when there is no other. */
function last(played: TheorySession[], serie: string, exam: boolean): TheorySession | undefined {
  // An unanswered session counts as time 0 and so sorts behind the answered ones.
  const at = ({ last_answered_at: date }: TheorySession): number => (date ? Date.parse(date) : 0);
  // Whatever is not an exam counts as training here, error sessions included.
  return played
    .filter(({ serie_id }) => serie_id === serie)
    .filter(({ type }) => (type === 'Zaz::ExamSession') === exam)
    .sort((a, b) => at(b) - at(a))[0];
}

/**
 * Takes the ids of the questions out of the attributes and sends their number instead; one() adds
 * the questions where they are wanted.
 */
function serieDocument(serie: TheorySerie, played: TheorySession[]) {
  const { id, questions, ...attributes } = serie;
  return {
    id,
    type: 'serie',
    attributes: {
      ...attributes,
      questions_count: questions.length,
      last_session: { training: link(last(played, id, false)), exam: link(last(played, id, true)) },
    },
  };
}

/**
 * A serie updated exactly at the given date is left out. Without a date all pass; with an
 * unreadable one none does, since the comparison with NaN is false.
 */
const since = (date: string | undefined) => (serie: TheorySerie) =>
  !date || Date.parse(serie.updated_at) > Date.parse(date);

function list({ school, student, query, forms }: Call) {
  const played = student ? playedBy(school, student.id) : [];
  const series = seriesOf(school, student?.id).filter(since(query['updated_at']));
  return forms.list(series.map((serie) => serieDocument(serie, played)));
}

/**
 * A guest who asks for a thematic serie or for the mistakes gets a 404, as seriesOf does not give
 * them without an owner. Any non-empty with_questions adds the documents, "0" included.
 */
function one({ school, student, params, query, origin }: Call) {
  const serie = seriesOf(school, student?.id).find(({ id }) => id === params['serie']);
  if (!serie) throw new Refusal(404, { errors: ['Série inconnue'] });
  const document = serieDocument(serie, student ? playedBy(school, student.id) : []);
  // Ids that the bank does not know are dropped from the documents, though the relationships still
  // name them.
  const questions = serie.questions.map((id) => questionById(id)).filter((found) => !!found);
  return {
    data: {
      ...document,
      attributes: {
        ...document.attributes,
        ...(query['with_questions'] && {
          questions: { data: questions.map((question) => questionDocument(question, origin)) },
        }),
      },
      relationships: {
        questions: { data: serie.questions.map((id) => ({ id, type: 'question' })) },
      },
    },
  };
}

/** A series of one theme, from questions that the application drew. */
function create({ body, own, now, school, student, forms }: StudentCall) {
  // Ids may come as numbers; they are stored as strings, as in the other series.
  const asked = (body['questions'] as unknown[]).map(String);
  const questions = asked.map((id) => questionById(id)).filter((found) => !!found);
  // Unknown ids were filtered out above, so a shorter list gives them away: three asked and two
  // found is refused. An empty list is refused too.
  if (body['serie_type'] !== 'Zaz::Thematic' || !asked.length || questions.length < asked.length) {
    throw new Refusal(422, { message: 'Ces questions ne font pas une série.' });
  }
  // The serie carries a theme only when its questions share one; a mixture gets null.
  const themes = new Set(questions.map(({ theme }) => theme));
  const serie = own(thematicSeries).add({
    type: 'Thematic',
    position: own(thematicSeries).all().length,
    scope: 'registered',
    theme: themes.size === 1 ? questions[0]!.theme : null,
    updated_at: now.toISOString(),
    questions: asked,
  });
  const { attributes, ...document } = serieDocument(serie, playedBy(school, student.id));
  // In one of the two forms the count is undefined, and JSON then leaves the key out.
  const questions_count = forms.either(attributes.questions_count, undefined);
  return { data: { ...document, attributes: { ...attributes, questions_count } } };
}

export const theorySeriesResource: Resource = (routes) => {
  for (const version of ['v1', 'v2']) {
    routes.anyone(`GET /${version}/series`, list);
    routes.student(`GET /${version}/account/:account/series`, list);
    routes.anyone(`GET /${version}/series/:serie`, one);
    routes.student(`GET /${version}/account/:account/series/:serie`, one);
  }
  routes.student(
    'POST /v1/account/:account/serie',
    { body: { serie_type: 'string', questions: 'array' } },
    create,
  );

  // The mistakes serie is built from this table, so it becomes empty. Sessions and their answers
  // stay.
  routes.student('DELETE /v1/error_serie', ({ own }) => {
    own(mistakes).clear();
    return { success: true };
  });

  // A theme's id is its place in THEMES counted from 1, so reordering that list changes the ids.
  routes.anyone('GET /v1/question/themes', () => ({
    data: THEMES.map((name, i) => ({
      id: String(i + 1),
      type: 'theme',
      attributes: { name },
      relationships: {
        questions: {
          data: bank
            .filter(({ theme }) => theme === name)
            .map(({ id }) => ({ id: String(id), type: 'question' })),
        },
      },
    })),
  }));
};
