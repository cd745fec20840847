/*
 * Joins a serie and a session into one object with score and corrections, provided that they
 * belong together. The ids are checked first, then both are fetched side by side, and a failed
 * result turns into null instead of an error for the caller.
 */
import { inject, Service } from '@angular/core';
import { CurrentStudent } from '../../core/student/current-student';
import { QuestionsService } from '../engine/offered/questions-service';
import type { Serie } from '../engine/offered/serie';
import { SeriesContext } from '../engine/offered/series-context';
import type { Session } from '../engine/offered/session';
import { SessionsContext } from '../engine/offered/sessions-context';
import { isPlainId } from '../engine/offered/theory-modes';
import { Corrections } from './corrections';
import { scoreIn, type Score } from './score';

export interface Results {
  serie: Serie;
  session: Session;
  score: Score;
  corrections: Corrections;
}

/** Gets what a results page shows, from the ids in its address. */
@Service()
export class ResultsFinder {
  readonly #students = inject(CurrentStudent);
  readonly #series = inject(SeriesContext);
  readonly #sessions = inject(SessionsContext);
  readonly #questions = inject(QuestionsService);

  /** The serie may be there without results. */
  async find(
    serieId: string | null,
    sessionId: string | null,
  ): Promise<{ serie: Serie | null; results: Results | null }> {
    const { student } = this.#students;
    // One bad id is enough to fetch nothing, so a bad session id leaves the serie null too.
    if (!isPlainId(serieId) || !isPlainId(sessionId)) return { serie: null, results: null };
    const [foundSerie, foundSession] = await Promise.all([
      this.#series.getSerie(serieId, student, true),
      this.#sessions.getSession(sessionId, student),
    ]);
    const serie = foundSerie.ok ? foundSerie.value : null;
    const session = foundSession.ok ? foundSession.value : null;
    // A session of another serie counts as not played, like one without answers. Without a session
    // the left side is undefined, which never equals the id.
    const isPlayed = session?.serieId === serieId && session.answers.length > 0;
    if (!serie || !isPlayed) return { serie, results: null };
    const score = scoreIn(serie, session);
    // Holds no questions yet: each correction fetches its own when its `load` is called.
    const corrections = new Corrections(serie, session, this.#questions);
    return { serie, results: { serie, session, score, corrections } };
  }
}
