import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { success, type Result } from '../../../core/result';
import { AppInitService } from '../../../core/start-up/app-init-service';
import { TheoryApi } from '../theory-api';
import type { Question } from './question';

/** The questions of the bank. Each is asked for once and stays until start-up begins anew. */
@TraceMethods('QuestionsService')
@Service()
export class QuestionsService {
  readonly #api = inject(TheoryApi);
  readonly #asked = new Map<string, Promise<Result<Question>>>();

  constructor() {
    inject(AppInitService)
      .onStepChange()
      .subscribe(({ init, stepDone }) => {
        if (init === 2 && !stepDone) this.#asked.clear();
      });
  }

  /** Call it ahead for the question that comes next. A failure is asked again. */
  getQuestion(id: string): Promise<Result<Question>> {
    const known = this.#asked.get(id);
    if (known) return known;
    const asked = this.#api.question(id);
    this.#asked.set(id, asked);
    void asked.then(({ ok }) => {
      if (!ok && this.#asked.get(id) === asked) this.#asked.delete(id);
    });
    return asked;
  }

  /** From now on they are known. */
  keep(questions: readonly Question[]): void {
    for (const question of questions) {
      this.#asked.set(question.id, Promise.resolve(success(question)));
    }
  }

  /** The whole bank, for those who will play without a network. */
  async fetchQuestions(): Promise<Result<readonly Question[]>> {
    const bank = await this.#api.questions();
    if (bank.ok) this.keep(bank.value);
    return bank;
  }

  /** Asked for anew after each answer of sudden death: the first one is played. */
  fetchCrashTestQuestions(): Promise<Result<readonly Question[]>> {
    return this.#api.suddenDeathQuestions();
  }
}
