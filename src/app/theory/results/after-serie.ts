import { inject, Service } from '@angular/core';
import { ServiceError } from '../../core/errors/service-error';
import { failure, success, type Result } from '../../core/result';
import { StudentService } from '../../core/student/student-service';
import { nextSerie, type Serie } from '../engine/offered/serie';
import { linkOf, SerieLauncher } from '../engine/offered/serie-launcher';
import { themeOf } from '../engine/offered/serie-themes';
import { SeriesContext } from '../engine/offered/series-context';
import { SeriesService } from '../engine/offered/series-service';
import { SessionsService } from '../engine/offered/sessions-service';
import { theoryModes, type RouteType } from '../engine/offered/theory-modes';

/** The types of which a serie has a score. */
export type ScoredType = Extract<RouteType, 'entrainements' | 'examens' | 'thematiques'>;

export const isScoredType = (type: unknown): type is ScoredType =>
  type === 'entrainements' || type === 'examens' || type === 'thematiques';

/** What can be played after a serie; gives the address, with the session ready. */
@Service()
export class AfterSerie {
  readonly #students = inject(StudentService);
  readonly #context = inject(SeriesContext);
  readonly #series = inject(SeriesService);
  readonly #sessions = inject(SessionsService);
  readonly #launcher = inject(SerieLauncher);

  /** The serie that follows in the list; `atLaunch`: its launch page, where no time runs yet. */
  async next(type: ScoredType, serie: Serie, atLaunch: boolean): Promise<Result<string>> {
    const list = await this.#context.getSeriesList(this.#students.student);
    if (!list.ok) return list;
    const next = nextSerie(list.value, serie);
    if (!next) return failure(new ServiceError('E101', `No serie follows ${serie.id}`));
    return atLaunch ? success(`series/${type}/${next.id}/buffer`) : this.#play(type, next.id);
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
    return made.ok ? this.#play('thematiques', made.value.id) : made;
  }

  async #play(type: ScoredType, id: string): Promise<Result<string>> {
    const run = await this.#launcher.prepare(type, id, this.#students.student);
    return run.ok ? success(linkOf(run.value)) : run;
  }
}
