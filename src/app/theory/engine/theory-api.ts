/*
 * Asks the servers for sessions, series, themes and questions and turns their documents into
 * records. A method builds an address, sends the request and passes the answer to a reader from
 * the documents module. A reader that gives null makes the result a failure, while a single
 * session may be null and still succeed. Nothing is kept between calls, and failed requests come
 * back as results for the caller to examine.
 */
import { inject, Service } from '@angular/core';
import { ServiceError } from '../../core/errors/service-error';
import { HttpService, type RequestOptions } from '../../core/http/http-service';
import { accountBase, contentBase, segment } from '../../core/http/own-servers';
import { dataOf } from '../../core/records/documents';
import { failure, success, type Result } from '../../core/result';
import { GUEST_ID, type Student } from '../../core/student/student';
import { environment } from '../../../environments/environment';
import { isRecord } from '../../core/util/json';
import type { Question } from './offered/question';
import { areUnplayed, type Serie, type Theme } from './offered/serie';
import type { Session, SessionMode } from './offered/session';
import {
  areWhole,
  questionFrom,
  questionsFrom,
  serieFrom,
  seriesFrom,
  sessionFrom,
  sessionsFrom,
  themesFrom,
} from './theory-documents';

/**
 * Used for the lists of sessions and series and for one serie; the other addresses leave the
 * version to the default or name their own.
 */
const { apiOptiVersion } = environment;
/**
 * Statuses by which the server says that there is no such session for this student. Others, such
 * as 401 or 500, remain failures.
 */
const REFUSED = [400, 403, 404, 406, 410, 422];

/** Below the student's account; a guest asks for what is common to all. */
function owned({ remoteId }: Student, path: string, version?: string): string {
  // For student 7, 'sessions' gives the base followed by "/account/7/sessions"; for a guest, just
  // "/sessions".
  const account = remoteId === GUEST_ID ? '' : `/account/${segment(remoteId)}`;
  return `${contentBase(version)}${account}/${path}`;
}

/** What the theory asks its servers, as records. No series, themes or questions: that is a failure. */
@Service()
export class TheoryApi {
  readonly #http = inject(HttpService);

  /** Summaries, without answers. */
  sessions(student: Student): Promise<Result<Session[]>> {
    // An empty list is a success here, unlike for series: a student may not have played yet.
    return this.#get(owned(student, 'sessions', apiOptiVersion), 'sessions', sessionsFrom);
  }
  /** The same, for who does not wait long; `isWhole` when nothing of the answer was lost. */
  allSessions(student: Student): Promise<Result<{ sessions: Session[]; isWhole: boolean }>> {
    const address = owned(student, 'sessions', apiOptiVersion);
    // Sessions are read once and then held against the raw answer, since reading may yield fewer
    // than were sent.
    const read = (answer: unknown) => {
      const sessions = sessionsFrom(answer);
      return { sessions, isWhole: areWhole(answer, sessions) };
    };
    return this.#get(address, 'sessions', read, { quietly: true });
  }
  session(student: Student, id: string): Promise<Result<Session | null>> {
    // Null both for a refusal and for a document that can't be read as a session.
    return this.#session(owned(student, `sessions/${segment(id)}`), 'session');
  }
  errorSession(): Promise<Result<Session | null>> {
    // The address names no student, unlike that of the other sessions.
    return this.#session(`${contentBase()}/error_session`, 'error session');
  }

  /** Without their questions. */
  series(student: Student): Promise<Result<Serie[]>> {
    return this.#get(owned(student, 'series', apiOptiVersion), 'series', some(seriesFrom));
  }
  /** A list without sessions may be a reset, or a bad minute of the server: the series know. */
  async isUnplayed(student: Student): Promise<Result<boolean>> {
    // A failed request is passed on, so it can't be taken for a reset. An empty list of series has
    // already become a failure, so the check gets at least one serie.
    const series = await this.series(student);
    return series.ok ? success(areUnplayed(series.value)) : series;
  }
  /** With the ids of its questions, and the questions themselves where the server adds them. */
  serie(
    student: Student,
    id: string,
    whole: boolean,
  ): Promise<Result<{ serie: Serie; questions: Question[] }>> {
    const query = whole ? { with_questions: true } : {};
    const address = owned(student, `series/${segment(id)}`, apiOptiVersion);
    // The questions, if sent, lie under `attributes.questions.data`. Each level is checked before
    // the next is read, so a plain answer without them is still a valid serie.
    const read = (answer: unknown) => {
      const document = dataOf(answer);
      const serie = serieFrom(document);
      const attributes = isRecord(document) && document['attributes'];
      const inner = isRecord(attributes) && attributes['questions'];
      const questions = questionsFrom(isRecord(inner) && inner['data']);
      if (!serie) return null;
      // The serie's own ids come first and keep their order. Where it lists none, they are taken
      // from the questions that came with it, so that the two agree.
      const ids = serie.questions.length ? serie.questions : questions.map((one) => one.id);
      return { serie: serie.with({ questions: ids }), questions };
    };
    return this.#get(address, 'serie', read, { query });
  }
  themes(): Promise<Result<Theme[]>> {
    return this.#get(`${contentBase()}/question/themes`, 'themes', some(themesFrom));
  }

  question(id: string): Promise<Result<Question>> {
    return this.#get(`${contentBase()}/questions/${segment(id)}`, 'question', (answer) =>
      questionFrom(dataOf(answer)),
    );
  }
  questions(): Promise<Result<Question[]>> {
    return this.#get(`${contentBase()}/questions`, 'questions', some(questionsFrom));
  }
  suddenDeathQuestions(): Promise<Result<Question[]>> {
    const address = `${contentBase('3')}/zaz/sudden_death/random_questions`;
    // Read without `some`: `data` is unwrapped here, and an empty list passes as a success.
    return this.#get(address, 'sudden death questions', (answer) => questionsFrom(dataOf(answer)));
  }

  /** Gives the new session's id. */
  async begin(
    student: Student,
    serieId: string,
    mode: SessionMode | null,
  ): Promise<Result<string>> {
    // Built on the account server and not by `owned`, so the student's id is always part of the
    // path.
    const address = `${accountBase()}/account/${segment(student.remoteId)}/series/${segment(serieId)}/session`;
    // Without a mode the field is left out and not sent as null.
    const body = mode ? { session_type: mode } : {};
    const answer = await this.#http.post(address, body, { name: 'Theory begin session' });
    return readable(answer, 'begin session', (value) => {
      // The id is looked for in `data` if that is a record, otherwise in the answer itself. A
      // number such as 901 becomes "901"; a missing id makes the call a failure.
      const found = isRecord(dataOf(value)) ? dataOf(value) : value;
      return isRecord(found) && found['id'] ? String(found['id']) : null;
    });
  }
  async createSerie(
    student: Student,
    type: string,
    questions: readonly string[],
  ): Promise<Result<Serie>> {
    const address = `${accountBase()}/account/${segment(student.remoteId)}/serie`;
    // The prefix is added here, so callers pass the bare type: "Error" is sent as "Zaz::Error".
    const body = { serie_type: `Zaz::${type}`, questions };
    const answer = await this.#http.post(address, body, { name: 'Theory create serie' });
    return readable(answer, 'create serie', (value) => serieFrom(dataOf(value)));
  }

  /** Null when the server has none, or refuses it; a session that has ended is told elsewhere. */
  async #session(address: string, name: string): Promise<Result<Session | null>> {
    // Does not go through `readable`, which would turn a missing session into a failure.
    const answer = await this.#http.get(address, { name: `Theory ${name}` });
    if (answer.ok) return success(sessionFrom(dataOf(answer.value)));
    // An error without a status counts as 0, which is not in the list: a lost connection stays a
    // failure and is not mistaken for a missing session.
    return REFUSED.includes(answer.error.status ?? 0) ? success(null) : answer;
  }

  async #get<T>(
    address: string,
    name: string,
    read: (answer: unknown) => T | null,
    options: RequestOptions = {},
  ): Promise<Result<T>> {
    // The name comes after the options, so that they can't replace it.
    const answer = await this.#http.get(address, { ...options, name: `Theory ${name}` });
    return readable(answer, name, read);
  }
}

function readable<T>(
  answer: Result<unknown>,
  name: string,
  read: (answer: unknown) => T | null,
): Result<T> {
  // The error is handed on as it came, so that callers still see its status.
  if (!answer.ok) return answer;
  const value = read(answer.value);
  // Null alone means unreadable; an empty list or false is a value like any other.
  if (value !== null) return success(value);
  return failure(new ServiceError('E301', `Theory ${name} failed: no data in the answer`));
}

/** The school always has some: an empty list is no answer. */
const some =
  <T>(read: (documents: unknown) => T[]) =>
  (answer: unknown): T[] | null => {
    // Unwraps `data` before reading, so readers passed in get the bare documents. Null for an
    // empty list is what `readable` turns into a failure, and what was stored before need not give
    // way to nothing.
    const list = read(dataOf(answer));
    return list.length ? list : null;
  };
