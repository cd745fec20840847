import { computed, signal } from '@angular/core';
import type { Answer } from '../engine/offered/answer';
import type { Question } from '../engine/offered/question';
import type { QuestionsService } from '../engine/offered/questions-service';
import type { Serie } from '../engine/offered/serie';
import type { Session } from '../engine/offered/session';
import { themeScores } from './score';

/** One question of a finished serie, with what the student answered. */
export class Correction {
  readonly question = signal<Question | null>(null);
  readonly failed = signal(false);
  /** Why the answers are right, in the place of the answers. */
  readonly explained = signal(false);

  constructor(
    readonly questionId: string,
    /** In the serie, from 1. */
    readonly number: number,
    readonly answer: Answer | null,
    private readonly questions: Pick<QuestionsService, 'getQuestion'>,
  ) {}

  get isRight(): boolean {
    return this.answer?.state === 'right';
  }

  /** Does nothing once the question is here; a failure is tried again. */
  async load(): Promise<void> {
    if (this.question()) return;
    this.failed.set(false);
    const found = await this.questions.getQuestion(this.questionId);
    this.failed.set(!found.ok);
    if (found.ok) this.question.set(found.value);
  }
}

/** All questions of a finished serie. */
export class Corrections {
  readonly all: readonly Correction[];
  readonly answered: readonly Correction[];

  /** By theme, once all questions are here. */
  readonly themes = computed(() => {
    if (this.all.some((one) => one.failed())) return 'failed';
    const questions = this.all.map((one) => ({ right: one.isRight, question: one.question() }));
    if (questions.some(({ question }) => !question)) return 'loading';
    return themeScores(
      questions.map(({ right, question }) => ({ right, themes: question!.themes })),
    );
  });

  constructor(serie: Serie, session: Session, questions: Pick<QuestionsService, 'getQuestion'>) {
    this.all = serie.questions.map((id, i) => {
      const answer = session.answers.find(({ questionId }) => questionId === id) ?? null;
      return new Correction(id, i + 1, answer, questions);
    });
    this.answered = this.all.filter(({ answer }) => answer);
  }
}
