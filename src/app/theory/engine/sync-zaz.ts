/*
 * Fetches what a phone needs to play theory offline, one step after the other: sessions, series,
 * questions, then themes and the student's mistakes. The start-up hook checks whether a sync is
 * wanted and not already begun, then runs it for the student it found. That student is passed
 * through the steps and compared with the current one between requests, so that a change of
 * student cuts the work short. Sessions must come before series, since the choice of series to
 * fetch depends on how they were played. Failures are reported and not thrown to whoever started
 * the sync.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import type { FailedService } from '../../core/errors/failed-service';
import { SentryService } from '../../core/errors/sentry-service';
import { UserErrorHandlerService } from '../../core/errors/user-error-handler-service';
import { NetworkService } from '../../core/network/network-service';
import { StorageService } from '../../core/store/storage-service';
import { GUEST_ID, type Student } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { QuestionsService } from './offered/questions-service';
import { isOpenTo, type Serie } from './offered/serie';
import { themeOf } from './offered/serie-themes';
import { SeriesContext } from './offered/series-context';
import type { Session } from './offered/session';
import { latest } from './offered/session-rules';
import { SessionsContext } from './offered/sessions-context';
import { SessionsSync } from './offered/sessions-sync';
import { ZazVersionService } from './offered/zaz-version-service';
import { TheoryShelves } from './theory-shelves';

/** Brings a phone's theory up to date, so that series can be played without a network. */
@TraceMethods('SyncZAZ')
@Service()
export class SyncZaz {
  readonly #device = inject(Device);
  readonly #network = inject(NetworkService);
  readonly #storage = inject(StorageService);
  readonly #student = inject(CurrentStudent);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #sentry = inject(SentryService);
  readonly #version = inject(ZazVersionService);
  readonly #sessions = inject(SessionsContext);
  readonly #sync = inject(SessionsSync);
  readonly #series = inject(SeriesContext);
  readonly #questions = inject(QuestionsService);
  readonly #shelves = inject(TheoryShelves);
  /**
   * Student and beginning of the last sync that was started, whether or not it succeeded.
   */
  #synced = '';

  /** Goes on in the background: nobody waits for it. A sign-in link ends start-up twice. */
  async onInit(): Promise<void> {
    const { student } = this.#student;
    try {
      if (!student || !(await this.#isWanted())) return;
      // The key is compared and noted with no await in between. When two calls overlap, the first
      // to get here notes it and the second finds it and stops.
      const what = `${student.remoteId} ${this.#shelves.beginnings}`;
      if (what === this.#synced) return;
      this.#synced = what;
      await this.sync(student);
    } catch (error) {
      this.#report('sync-zaz', 20, 'scss', error, 'device');
      this.#sentry.sendToSentry(`Sync ZAZ: Failed: ${String(error)}`, student);
    }
  }

  async sync(student: Student): Promise<void> {
    // A guest gets series and questions, but no sessions, themes or mistakes.
    const isGuest = student.remoteId === GUEST_ID;
    if (!isGuest) await this.#syncSessions(student);
    await this.#syncSeries(student, isGuest);
    await this.#questions.fetchQuestions();
    if (isGuest || this.#hasLeft(student)) return;
    await this.#series.getThemes(student);
    const mistakes = await this.#series.getErrorSerie(student, false);
    // The session of mistakes is asked for when the serie of mistakes has at least one question.
    if (mistakes.ok && mistakes.value?.nbQuestions) await this.#sessions.getErrorSession(student);
  }

  /** Whoever is here now has a sync of their own: nothing more is asked for this one. */
  #hasLeft({ remoteId }: Student): boolean {
    // Compared by id, since the record passed along may be older than the current one of the same
    // student.
    return this.#student.remoteId !== remoteId;
  }

  /**
   * Evaluation stops at the first check that says no, so storage is asked last. A student who must
   * first move to the newer question bank gets no sync; a guest is never held back by that check.
   */
  async #isWanted(): Promise<boolean> {
    return (
      this.#device.isPhone &&
      !this.#network.isOffline() &&
      !this.#version.isMajRequired() &&
      (await this.#storage.checkEnoughSpace()) &&
      !(await this.#storage.get('transformed'))
    );
  }

  async #syncSessions(student: Student): Promise<void> {
    const behind = await this.#sync.syncSessions(student);
    // Without the list of ids there is nothing to fetch here, but the sync still goes on to the
    // series.
    if (!behind.ok) return this.#report('fetchSessions', 30, 'ssfss', behind.error);
    // One at a time, so that a change of student is noticed between two requests. A session that
    // fails is reported and the next one is tried.
    for (const id of behind.value) {
      if (this.#hasLeft(student)) return;
      const whole = await this.#sessions.fetchSession(id, student);
      if (!whole.ok) this.#report('fetchSession', 30, 'ssfs', whole.error);
    }
  }

  async #syncSeries(student: Student, isGuest: boolean): Promise<void> {
    if (this.#hasLeft(student)) return;
    const changed = await this.#series.refreshList(student);
    if (!changed.ok) return this.#report('fetchSeries', 20, 'ssfss', changed.error);
    // Ids that the refresh reported as changed: these are fetched, the others are asked of the
    // context.
    const isNew = new Set(changed.value.map(({ id }) => id));
    const series = await this.#series.getSeriesList(student);
    const sessions = await this.#sessions.getSessions(student);
    if (!series.ok) return;
    // If the sessions can't be read, an empty list is used. No thematic serie then has a known
    // last session, so all of them are left out, while the other types are still brought up to
    // date.
    for (const serie of neededOffline(series.value, sessions.ok ? sessions.value : [])) {
      if (this.#hasLeft(student)) return;
      if (!isOpenTo(serie, isGuest)) continue;
      // One that fails keeps what the phone holds of it.
      if (isNew.has(serie.id)) await this.#series.fetchSerie(serie.id, student);
      else await this.#series.getSerie(serie.id, student, true);
    }
  }

  #report(
    service: FailedService,
    criticity: number,
    errorCode: string,
    data: unknown,
    platform: 'both' | 'device' = 'both',
  ): void {
    this.#errors.addError({ criticity, service, platform, data, errorCode });
  }
}

/** Of the thematic series that are over, only the last one of each theme is looked at again. */
export function neededOffline(series: readonly Serie[], sessions: readonly Session[]): Serie[] {
  const known = new Map(sessions.map((session) => [session.id, session]));
  const played = (serie: Serie) => known.get(serie.lastSessions[0] ?? '');
  // A thematic serie counts as over unless its last session is known and pending. One that was
  // never played counts as over too.
  const isOver = (serie: Serie) => serie.type === 'Thematic' && played(serie)?.state !== 'pending';
  const last = new Map<string, Session>();
  for (const serie of series.filter(isOver)) {
    const theme = themeOf(serie);
    // The best so far competes with this serie's session; undefined ones are taken out first, as a
    // theme may have no entry yet and a serie no session.
    const newest = latest([last.get(theme), played(serie)].filter((one) => one !== undefined));
    if (newest) last.set(theme, newest);
  }
  // With sessions of 5 May and 4 May in the same theme, the entry holds the one of 5 May, and just
  // the serie it belongs to passes. Series that are not over pass whatever their theme.
  return series.filter((serie) => !isOver(serie) || last.get(themeOf(serie))?.serieId === serie.id);
}
