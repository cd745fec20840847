import { inject, Service } from '@angular/core';
import { success, type Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import type { Serie } from '../engine/offered/serie';
import { linkOf, SerieLauncher } from '../engine/offered/serie-launcher';
import { themeOf } from '../engine/offered/serie-themes';
import { SeriesService } from '../engine/offered/series-service';
import { SessionsService } from '../engine/offered/sessions-service';
import { SessionsSync } from '../engine/offered/sessions-sync';
import { theoryModes, type RouteType } from '../engine/offered/theory-modes';

/** The types of which a serie has a score. */
export type ScoredType = Extract<RouteType, 'entrainements' | 'examens' | 'thematiques'>;

export const isScoredType = (type: unknown): type is ScoredType =>
  type === 'entrainements' || type === 'examens' || type === 'thematiques';

/** What can be played after a serie; gives the address, with the session ready. */
@Service()
export class AfterSerie {
  readonly #students = inject(CurrentStudent);
  readonly #series = inject(SeriesService);
  readonly #sessions = inject(SessionsService);
  readonly #launcher = inject(SerieLauncher);
  readonly #sync = inject(SessionsSync);

  /** What other devices have played meanwhile comes while the results are read. */
  lookAhead(): void {
    void this.#sync.catchUp(this.#students.student);
  }

  /** The serie that follows in the list; `atLaunch`: its launch page, where no time runs yet. */
  next(type: ScoredType, serie: Serie, atLaunch: boolean): Promise<Result<string>> {
    return this.#launcher.next(type, serie, this.#students.student, atLaunch);
  }

  /** The launch page of the same serie, on a new session. */
  async again(type: ScoredType, serie: Serie): Promise<Result<string>> {
    const { student } = this.#students;
    const mode = theoryModes[type].asked;
    const session = await this.#sessions.createSessionBySerie(serie, student, { mode });
    if (!session.ok) return session;
    return success(`series/${type}/${serie.id}/buffer/0/${session.value.id}`);
  }

  /** A new serie of the same theme. */
  async sameTheme(serie: Serie): Promise<Result<string>> {
    const { student } = this.#students;
    const questions = await this.#series.generateThematicSerie(themeOf(serie), student);
    const made = await this.#series.createSerie('Thematic', questions, student);
    if (!made.ok) return made;
    const run = await this.#launcher.prepare('thematiques', made.value.id, student);
    return run.ok ? success(linkOf(run.value)) : run;
  }
}
