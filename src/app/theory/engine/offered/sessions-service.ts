import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { UserErrorHandlerService } from '../../../core/errors/user-error-handler-service';
import { NetworkService } from '../../../core/network/network-service';
import { StatsService } from '../../../core/outlets/stats-service';
import { failure, success, type Result } from '../../../core/result';
import { GUEST_ID, type Student } from '../../../core/student/student';
import { randomMinMax } from '../../../core/util/utils';
import { TheoryApi } from '../theory-api';
import type { Serie } from './serie';
import { SeriesContext } from './series-context';
import { Session } from './session';
import { latest } from './session-rules';
import { SessionsContext } from './sessions-context';
import { isFixed, sessionModeOf, type AskedMode } from './theory-modes';

export interface SessionRequest {
  mode?: AskedMode | null;
}

/** Finds the session to play, or begins one: on the server, or here for a guest and without a network. */
@TraceMethods('SessionsService')
@Service()
export class SessionsService {
  readonly #api = inject(TheoryApi);
  readonly #network = inject(NetworkService);
  readonly #stats = inject(StatsService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #series = inject(SeriesContext);
  readonly sessionsContext = inject(SessionsContext);
  readonly #opening = new Map<string, Promise<Result<Session>>>();

  /** The student's sessions; a failure is reported, and counts as none. */
  async readSessions(student: Student | null): Promise<readonly Session[]> {
    return (await this.sessionsOrReport(student)) ?? [];
  }

  /** The same for those who tell a failure from none: null. */
  async sessionsOrReport(student: Student | null): Promise<readonly Session[] | null> {
    const sessions = await this.sessionsContext.getSessions(student);
    if (sessions.ok) return sessions.value;
    this.#errors.addError({
      criticity: 30,
      service: 'fetchSessions',
      platform: 'both',
      data: sessions.error,
      errorCode: 'ssfss',
    });
    return null;
  }

  /** The unfinished session of a serie with its answers, else a new one. A second tap gets the same. */
  openSessionBySerie(
    serie: Serie | null,
    student: Student | null,
    request: SessionRequest,
  ): Promise<Result<Session>> {
    const key = `${student?.remoteId} ${serie?.id} ${request.mode}`;
    const opening = this.#opening.get(key) ?? this.#open(serie, student, request);
    this.#opening.set(key, opening);
    const done = () => void this.#opening.delete(key);
    opening.then(done, done);
    return opening;
  }

  /** With a network only what the server knows counts: an empty session of this phone gives way to it. */
  givesWay(session: Session | null, student: Student | null): boolean {
    if (!session?.fakeId || session.answersCount > 0) return false;
    return student?.remoteId !== GUEST_ID && !this.#network.isOffline();
  }

  async #open(
    serie: Serie | null,
    student: Student | null,
    { mode }: SessionRequest,
  ): Promise<Result<Session>> {
    if (!serie || !student) return nothing('A session needs a serie and a student');
    const offline = this.#network.isOffline();
    const sessions = await this.sessionsContext.getSessions(student);
    if (!sessions.ok && !offline) return sessions;

    const wanted = mode ? sessionModeOf(mode) : null;
    const own = (sessions.ok ? sessions.value : []).filter(
      ({ serieId, state, mode, answersCount }) =>
        serieId === serie.id &&
        state === 'pending' &&
        wanted !== null &&
        mode === wanted &&
        answersCount < serie.nbQuestions,
    );
    // What was begun without a network goes on here.
    const begun =
      latest(own.filter(({ answersCount }) => answersCount > 0)) ??
      own.find((one) => !this.givesWay(one, student));
    if (begun) {
      const whole = await this.sessionsContext.getSession(begun.id, student);
      if (whole.ok && whole.value) return success(whole.value);
      // Its answers can't be had without a network, and nobody wants to give them twice.
      if (!whole.ok && !offline) return whole;
    }
    const created = await this.createSessionBySerie(serie, student, { mode });
    if (!created.ok) return created;
    const gone = own.filter((one) => this.givesWay(one, student));
    await Promise.all(gone.map(({ id }) => this.deleteSession(id, student)));
    return created;
  }

  async createSessionBySerie(
    serie: Serie | null,
    student: Student | null,
    { mode }: SessionRequest,
  ): Promise<Result<Session>> {
    if (!serie?.id || !student?.remoteId) return nothing('A session needs a serie and a student');
    const sessionMode = sessionModeOf(mode);
    const hereOnly = student.remoteId === GUEST_ID || this.#network.isOffline();
    const id = hereOnly
      ? success(await this.#unusedId(student))
      : await this.#api.begin(student, serie.id, sessionMode);
    if (!id.ok) return id;
    const session = new Session({
      id: id.value,
      fakeId: hereOnly ? 'offline' : null,
      type: serie.type,
      mode: sessionMode,
      state: 'pending',
      lastAnsweredAt: null,
      serieId: serie.id,
      answersCount: 0,
      answers: [],
      stats: { goodAnswers: 0, badAnswers: 0 },
    });
    this.#stats.send({ name: 'session:started', payload: { serie } });
    return success(await this.sessionsContext.setSession(session, student));
  }

  /** Goes on with the training: the unfinished session answered last, else the serie played least. */
  async resumeOrCreateSession(
    student: Student | null,
    request: SessionRequest,
  ): Promise<Result<Session>> {
    if (!student) return nothing('Nobody to resume a session for');
    const [sessions, series] = await Promise.all([
      this.sessionsContext.getSessions(student),
      this.#series.getSeriesList(student),
    ]);
    if (!sessions.ok) return sessions;
    if (!series.ok) return series;
    const played = sessions.value.filter(({ type }) => type !== 'Discovery');
    const mode = sessionModeOf(request.mode);
    const begun = latest(
      played.filter((one) => one.state === 'pending' && (!mode || one.mode === mode)),
    );
    if (begun) return success(begun);
    const serie = leastPlayed(series.value, played);
    if (!serie) return nothing('There is no serie to play');
    return this.createSessionBySerie(serie, student, request);
  }

  /** For a session that the server no longer knows. */
  async deleteSession(sessionId: string, student: Student | null): Promise<void> {
    if (student) await this.sessionsContext.removeSession(sessionId, student);
  }

  async #unusedId(student: Student): Promise<string> {
    const sessions = await this.sessionsContext.getSessions(student);
    const used = new Set(sessions.ok ? sessions.value.map(({ id }) => id) : []);
    let id: string;
    do id = String(randomMinMax(0, 999_999_999));
    while (used.has(id));
    return id;
  }
}

/** The first in the list of those with the fewest sessions. */
function leastPlayed(series: readonly Serie[], sessions: readonly Session[]): Serie | null {
  const times = ({ id }: Serie) => sessions.filter(({ serieId }) => serieId === id).length;
  return series
    .filter(isFixed)
    .reduce<Serie | null>((best, one) => (best && times(best) <= times(one) ? best : one), null);
}

function nothing(message: string): Result<never> {
  return failure(new ServiceError('E101', message));
}
