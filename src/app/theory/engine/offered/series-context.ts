import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { NetworkService } from '../../../core/network/network-service';
import { failure, success, type Result } from '../../../core/result';
import type { Student } from '../../../core/student/student';
import { Device } from '../../../platform/device/device';
import { TheoryApi } from '../theory-api';
import { TheoryShelves } from '../theory-shelves';
import { QuestionsService } from './questions-service';
import type { Serie, Theme } from './serie';
import type { Session } from './session';
import { lastSessions } from './session-rules';
import { SessionsContext } from './sessions-context';

/** The series that the student may play, wherever they are kept. */
@TraceMethods('SeriesContext')
@Service()
export class SeriesContext {
  readonly #api = inject(TheoryApi);
  readonly #shelves = inject(TheoryShelves);
  readonly #sessions = inject(SessionsContext);
  readonly #questions = inject(QuestionsService);
  readonly #network = inject(NetworkService);
  readonly #isPhone = inject(Device).isPhone;
  readonly #refreshed = new Subject<void>();
  readonly #joined = lastOf(withLastSessions);

  /** The phone has taken the server's sessions and series. */
  readonly refreshed$ = this.#refreshed.asObservable();

  /** Without their questions. Their last sessions follow from the sessions known here. */
  async getSeriesList(student: Student | null): Promise<Result<readonly Serie[]>> {
    if (!student?.remoteId) return success([]);
    const [list, sessions] = await Promise.all([
      this.#shelves.seriesList(student).get(() => this.#api.series(student)),
      this.#sessions.getSessions(student),
    ]);
    if (!list.ok) return list;
    const series = list.value ?? [];
    return success(sessions.ok ? this.#joined(series, sessions.value) : series);
  }

  /** Asks the server only for what is not known here. */
  async getSerie(
    id: string,
    student: Student | null,
    withQuestions: boolean,
  ): Promise<Result<Serie>> {
    if (!student?.remoteId || !id) return missing(id);
    const whole = withQuestions ? this.#whole(id, student) : null;
    const listed = this.#listed(id, student);
    if (!whole) return (await listed) ?? this.#whole(id, student);
    const [found] = await Promise.all([whole, listed]);
    // Read again: the answer may have brought news of the list's entry.
    const entry = await this.#listed(id, student);
    if (!found.ok || !entry) return found;
    const { questions } = found.value;
    if (entry.value.type !== 'Error') return success(entry.value.with({ questions }));
    // The number of mistakes changes elsewhere too.
    if (entry.value.nbQuestions !== questions.length) {
      const fresh = await this.fetchSerie(id, student);
      if (fresh.ok) return fresh;
    }
    return success(entry.value.with({ questions, nbQuestions: questions.length }));
  }

  /** The student's mistakes; null for those who have no such serie. */
  async getErrorSerie(
    student: Student | null,
    withQuestions: boolean,
  ): Promise<Result<Serie | null>> {
    const list = await this.getSeriesList(student);
    if (!list.ok) return list;
    const entry = list.value.find(({ type }) => type === 'Error');
    return entry ? this.getSerie(entry.id, student, withQuestions) : success(null);
  }

  /** Each with the questions that no thematic serie has used yet. */
  async getThemes(student: Student | null): Promise<Result<readonly Theme[]>> {
    if (!student?.remoteId) return success([]);
    const found = await this.#shelves.themes(student).get(() => this.#api.themes());
    return found.ok ? success(found.value ?? []) : found;
  }
  async setThemeQuestions(
    name: string,
    questions: readonly string[],
    student: Student,
  ): Promise<void> {
    const used = (one: Theme) => ({ name, questions, size: one.size ?? one.questions.length });
    await this.#shelves
      .themes(student)
      .change((all) => all?.map((one) => (one.name === name ? used(one) : one)) ?? null);
  }

  /** Adds it to the list, or replaces the one with its id; its questions are kept where it has some. */
  async setSerie(serie: Serie, student: Student): Promise<void> {
    if (serie.questions.length || serie.type === 'Error') {
      await this.#shelves.serie(student, serie.id).change(() => serie);
    }
    await this.#list(serie, student);
  }

  /**
   * How many mistakes there are by the server's count: other devices make and correct some too. The
   * serie itself follows when it is played.
   */
  async countMistakes(student: Student): Promise<Result<number>> {
    const entry = await this.getErrorSerie(student, false);
    if (!entry.ok) return entry;
    if (!entry.value || this.#network.isOffline()) return success(entry.value?.nbQuestions ?? 0);
    const fresh = await this.#api.serie(student, entry.value.id, false);
    if (!fresh.ok) return fresh;
    const { nbQuestions } = fresh.value.serie;
    await this.#list(entry.value.with({ nbQuestions }), student);
    return success(nbQuestions);
  }

  /** Takes the server's list, and gives the series that have changed. */
  async refreshList(student: Student): Promise<Result<readonly Serie[]>> {
    const fresh = await this.#api.series(student);
    if (!fresh.ok) return fresh;
    const known = new Map<string, string | null>();
    await this.#shelves.seriesList(student).change((before) => {
      for (const { id, updatedAt } of before ?? []) known.set(id, updatedAt);
      return fresh.value;
    });
    this.#refreshed.next();
    return success(fresh.value.filter(({ id, updatedAt }) => known.get(id) !== updatedAt));
  }

  /** A right answer leaves the mistakes, a wrong one joins them at their end. */
  async answered(questionId: string, right: boolean, student: Student): Promise<void> {
    await this.#changeMistakes(student, (questions) => [
      ...questions.filter((id) => id !== questionId),
      ...(right ? [] : [questionId]),
    ]);
  }
  emptyMistakes(student: Student): Promise<void> {
    return this.#changeMistakes(student, () => []);
  }

  /** From the server, whatever is known here. */
  async fetchSerie(id: string, student: Student): Promise<Result<Serie>> {
    const fetched = await this.#fetch(id, student);
    if (fetched.ok) await this.#shelves.serie(student, id).change(() => fetched.value);
    return fetched;
  }

  async #listed(id: string, student: Student): Promise<{ ok: true; value: Serie } | null> {
    const list = await this.getSeriesList(student);
    const entry = list.ok && list.value.find((serie) => serie.id === id);
    return entry ? { ok: true, value: entry } : null;
  }

  /** A list that was never loaded stays so: it must not pass for a whole one. */
  async #list(serie: Serie, student: Student): Promise<void> {
    const entry = serie.with({ questions: [] });
    await this.#shelves.seriesList(student).change((all) => {
      if (!all) return null;
      const known = all.some(({ id }) => id === serie.id);
      return known ? all.map((one) => (one.id === serie.id ? entry : one)) : [...all, entry];
    });
  }

  #whole(id: string, student: Student): Promise<Result<Serie>> {
    return this.#shelves
      .serie(student, id)
      .get(() => this.#fetch(id, student))
      .then((found) => (found.ok ? (found.value ? success(found.value) : missing(id)) : found));
  }

  async #fetch(id: string, student: Student): Promise<Result<Serie>> {
    const fetched = await this.#api.serie(student, id, this.#isPhone);
    if (!fetched.ok) return fetched;
    const { serie, questions } = fetched.value;
    this.#questions.keep(questions);
    if (!serie.questions.length && (serie.type !== 'Error' || serie.nbQuestions))
      return missing(id);
    await this.#list(serie, student);
    return success(serie);
  }

  async #changeMistakes(
    student: Student,
    change: (questions: readonly string[]) => readonly string[],
  ): Promise<void> {
    const serie = await this.getErrorSerie(student, true);
    if (!serie.ok || !serie.value) return;
    let before = serie.value;
    const changed = await this.#shelves.serie(student, before.id).change((now) => {
      before = now ?? before;
      const questions = change(before.questions);
      return before.with({ questions, nbQuestions: questions.length });
    });
    if (changed.nbQuestions !== before.nbQuestions) await this.#list(changed, student);
  }
}

function withLastSessions(series: readonly Serie[], sessions: readonly Session[]): Serie[] {
  const last = lastSessions(sessions);
  return series.map((one) => one.with({ lastSessions: last(one.id) }));
}

/** The same result as long as it is asked for the same. */
function lastOf<A, B, R>(work: (a: A, b: B) => R): (a: A, b: B) => R {
  let last: { a: A; b: B; result: R } | null = null;
  return (a, b) => {
    if (last?.a !== a || last.b !== b) last = { a, b, result: work(a, b) };
    return last.result;
  };
}

function missing(id: string): Result<never> {
  return failure(new ServiceError('E101', `The serie ${id} has no questions`));
}
