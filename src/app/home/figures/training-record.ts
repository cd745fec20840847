/*
 * Keeps one reading of the student's series and sessions for whoever shows figures of them. `load`
 * joins a reading already under way for the same student, or else fetches both lists together and
 * publishes them through `training`; a refreshed list of series starts it over.
 */
import { inject, Service } from '@angular/core';
import { filter } from 'rxjs';
import { AppInitService } from '../../core/start-up/app-init-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import type { Student } from '../../core/student/student';
import type { Serie } from '../../theory/engine/offered/serie';
import { SeriesContext } from '../../theory/engine/offered/series-context';
import type { Session } from '../../theory/engine/offered/session';
import { SessionsService } from '../../theory/engine/offered/sessions-service';

/** Null stands for a list that did not come. */
export interface Training {
  series: readonly Serie[] | null;
  sessions: readonly Session[] | null;
}

/** What the student has played: read once for all that show figures of it. */
@Service()
export class TrainingRecord {
  readonly #current = inject(CurrentStudent);
  readonly #series = inject(SeriesContext);
  readonly #sessions = inject(SessionsService);
  readonly #read = perStudent<Training | null>(null);
  #running: { student: Student | null; done: Promise<Training> } | null = null;

  /** Each end of start-up, and the last one at once: the moments to load. */
  readonly due$ = inject(AppInitService)
    .onStepChange()
    .pipe(filter(({ initDone }) => initDone));

  /** Null until the present student's has been read. */
  readonly training = this.#read.asReadonly();

  constructor() {
    this.#series.refreshed$.subscribe(() => {
      // Nothing is fetched for a record nobody has asked for. Otherwise `#running` is cleared
      // first, or `load` would join the reading begun before the refresh.
      if (!this.#read() && !this.#running) return;
      this.#running = null;
      void this.load();
    });
  }

  load(): Promise<Training> {
    const { student } = this.#current;
    if (this.#running?.student === student) return this.#running.done;
    const last = this.#read();
    // A full record stays visible while it is read again; one with a null list is emptied, so that
    // a retry shows as loading and not as failed.
    if (!last?.series || !last.sessions) this.#read.set(null);
    const keep = this.#read.keeper();
    const done: Promise<Training> = this.#fetch(student).then((training) => {
      // A reading that has been overtaken still answers its own callers but does not overwrite the
      // newer one.
      if (this.#running?.done !== done) return training;
      this.#running = null;
      keep(() => training);
      return training;
    });
    this.#running = { student, done };
    return done;
  }

  async #fetch(student: Student | null): Promise<Training> {
    const [sessions, series] = await Promise.all([
      this.#sessions.sessionsOrReport(student),
      this.#series.getSeriesList(student),
    ]);
    // One test serves both lists, so that sessions and series are counted on the same footing.
    const counts = ({ type }: Serie | Session) => type !== 'Discovery';
    return {
      series: series.ok ? series.value.filter(counts) : null,
      sessions: sessions?.filter(counts) ?? null,
    };
  }
}
