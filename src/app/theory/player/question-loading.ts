import { inject, Service } from '@angular/core';
import type { ServiceError } from '../../core/errors/service-error';
import { CurrentStudent } from '../../core/student/current-student';
import type { Question } from '../engine/offered/question';
import { QuestionsService } from '../engine/offered/questions-service';
import { linkOf, SerieLauncher, type Run } from '../engine/offered/serie-launcher';
import { firstUnanswered } from '../engine/offered/session-rules';
import type { RouteType } from '../engine/offered/theory-modes';
import { QuestionsAhead } from './questions-ahead';

export interface Shown {
  question: Question;
  run: Run | null;
  index: number;
}

/** What an address leads to: a question, another address, or nothing. */
export type Opened = Shown | { instead: string } | { error: ServiceError | null };

/** Finds the question of an address, which somebody may have typed, kept or opened as a guest. */
@Service()
export class QuestionLoading {
  readonly #student = inject(CurrentStudent);
  readonly #launcher = inject(SerieLauncher);
  readonly #questions = inject(QuestionsService);
  readonly #ahead = inject(QuestionsAhead);
  #ready: { link: string; shown: Shown } | null = null;

  /** While the student reads the correction: the next page is then drawn in one go. */
  async prepare(link: string): Promise<void> {
    const [, type, serieId = '', place = '', sessionId = ''] = link.split('/');
    const opened = await this.open(type as RouteType, serieId, place, sessionId);
    if ('question' in opened) this.#ready = { link, shown: opened };
  }
  /** Only once: afterwards the session has moved on. */
  takeReady(link: string): Shown | null {
    const ready = this.#ready;
    this.#ready = null;
    return ready?.link === link ? ready.shown : null;
  }

  async open(type: RouteType, serieId: string, place: string, sessionId: string): Promise<Opened> {
    const asked = /^\d{1,15}$/.test(place) ? Number(place) : -1;
    if (type === 'crashtest') {
      const question = await this.#ahead.suddenDeath();
      return question ? { question, run: null, index: Math.max(0, asked) } : { error: null };
    }
    const prepared = await this.#launcher.prepare(type, serieId, this.#student.student, sessionId);
    if (!prepared.ok) return { error: prepared.error };
    const run = prepared.value;
    const index = type === 'erreurs' ? 0 : asked;
    const isNext = run.session.id === sessionId && isOpen(run, index);
    if (!isNext) return { instead: linkOf(run) };
    const question = await this.#questions.getQuestion(run.serie.questions[index]!);
    return question.ok ? { question: question.value, run, index } : { error: question.error };
  }

  /** Fetches what the student will see next. */
  lookAhead(question: Question, run: Run | null, index: number, sound: boolean): void {
    if (!run) return void this.#ahead.prepareSuddenDeath(question, sound);
    const answered = new Set(run.session.answers.map(({ questionId }) => questionId));
    const { questions } = run.serie;
    const next = [...questions.slice(index + 1), ...questions.slice(0, index)];
    const open = run.session.isOfMistakes ? next : next.filter((id) => !answered.has(id));
    void this.#ahead.fetch(question, open, sound);
  }
}

const isOpen = ({ serie, session }: Run, index: number): boolean =>
  index >= 0 && firstUnanswered(serie, session, index) === index;
