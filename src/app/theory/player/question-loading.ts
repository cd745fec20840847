/*
 * Resolves the parts of an address into a question to show, a better address or an error, and
 * afterwards fetches what is likely to come next. Sudden death goes its own way, as it has no run.
 * For the other types the launcher first prepares a run, and the question is fetched once the
 * address proves to fit that run.
 */
import { inject, Service } from '@angular/core';
import type { ServiceError } from '../../core/errors/service-error';
import { CurrentStudent } from '../../core/student/current-student';
import { QuestionsService } from '../engine/offered/questions-service';
import { linkOf, SerieLauncher, type Run } from '../engine/offered/serie-launcher';
import { firstUnanswered } from '../engine/offered/session-rules';
import { SuddenDeathRun } from '../engine/offered/sudden-death-run';
import { theoryModes, type RouteType } from '../engine/offered/theory-modes';
import { QuestionsAhead } from './offered/questions-ahead';
import type { QuestionVisit, Shown } from './question-visit';

/** What an address leads to: a question, another address, or nothing. */
export type Opened = Shown | { instead: string } | { error: ServiceError | null };

/** Finds the question of an address, which somebody may have typed, kept or opened as a guest. */
@Service()
export class QuestionLoading {
  readonly #student = inject(CurrentStudent);
  readonly #launcher = inject(SerieLauncher);
  readonly #questions = inject(QuestionsService);
  readonly #ahead = inject(QuestionsAhead);
  readonly #suddenDeath = inject(SuddenDeathRun);

  async open(type: RouteType, serieId: string, place: string, sessionId: string): Promise<Opened> {
    // "7" gives 7; an empty string, "-1" or "results" gives -1, which no question has. Fifteen
    // digits stay below 2^53, so the number is exact.
    const asked = /^\d{1,15}$/.test(place) ? Number(place) : -1;
    if (type === 'crashtest') {
      // An unreadable place means the first question here, not a redirection.
      const index = Math.max(0, asked);
      const drawn = await this.#suddenDeath.question(index);
      if (!drawn.ok) return { error: drawn.error };
      // No question without a failure is told apart from an error by the null.
      return drawn.value ? { question: drawn.value, run: null, index } : { error: null };
    }
    const prepared = await this.#launcher.prepare(type, serieId, this.#student.student, sessionId);
    if (!prepared.ok) return { error: prepared.error };
    const run = prepared.value;
    // In mistakes the first is always the next one, whatever place the address names.
    const index = type === 'erreurs' ? 0 : asked;
    // Both must hold: the run uses the session that was asked for, and the question has no answer
    // yet. Otherwise the student is sent to the address of the prepared run.
    const isNext = run.session.id === sessionId && isOpen(run, index);
    if (!isNext) return { instead: linkOf(run) };
    const question = await this.#questions.getQuestion(run.serie.questions[index]!);
    return question.ok ? { question: question.value, run, index } : { error: question.error };
  }

  /** Fetches what the student will see next; in sudden death nobody knows that before the answer. */
  lookAhead(visit: QuestionVisit): void {
    const [question, run, index] = [visit.question(), visit.run(), visit.index()];
    if (!question || !run) return;
    const answered = new Set(run.session.answers.map(({ questionId }) => questionId));
    const { questions } = run.serie;
    // The questions after this one come first, then those before it: at index 2 of 5 the order is
    // 3, 4, 0, 1.
    const next = [...questions.slice(index + 1), ...questions.slice(0, index)];
    // A mistake can come back after its answer, so there the answered ones stay in the list.
    const open = run.session.isOfMistakes ? next : next.filter((id) => !answered.has(id));
    const corrects = theoryModes[run.type].correction;
    void this.#ahead.fetch(question, open, { sound: !visit.muted(), corrects });
  }
}

/**
 * The check on the sign comes first, since an unreadable place arrives as -1.
 */
const isOpen = ({ serie, session }: Run, index: number): boolean =>
  index >= 0 && firstUnanswered(serie, session, index) === index;
