import { inject, Service } from '@angular/core';
import { success, type Result } from '../../../core/result';
import { StorageService } from '../../../core/store/storage-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { AnswerService, type CrashTestResult } from './answer-service';
import { isRight, lettersOf, type AnswerForm } from './judge';
import type { Question } from './question';
import { QuestionsService } from './questions-service';
import { SeriesService, type SurvivalMode } from './series-service';

interface Kept {
  /** The best score and the crashes, as the server last told them. */
  tally?: SurvivalMode;
  /** The question that was drawn last, and how many were passed before it. */
  open?: { index: number; questionId: string } | null;
  /** An answer to it has gone out, whatever became of it. */
  sent?: boolean;
}

/**
 * The student's run of sudden death. The server keeps the score and knows no id of a run: for it a
 * run is a question drawn and its answer, in turns, and a question left unanswered ends it.
 */
@Service()
export class SuddenDeathRun {
  readonly #storage = inject(StorageService);
  readonly #student = inject(CurrentStudent);
  readonly #questions = inject(QuestionsService);
  readonly #answers = inject(AnswerService);
  readonly #series = inject(SeriesService);

  async tally(): Promise<Result<SurvivalMode>> {
    const { keep } = await this.#kept();
    const tally = await this.#series.fetchCrashTestData();
    if (tally.ok) await keep({ tally: tally.value });
    return tally;
  }

  /** The question after so many right answers: after a reload the same one. Null: the server has none. */
  async question(index: number): Promise<Result<Question | null>> {
    const { open, sent, keep } = await this.#kept();
    if (index > 0 && open?.index === index) return this.#questions.getQuestion(open.questionId);
    if (index === 0 && sent) {
      // The former run was left right after an answer: its next question ends it.
      const ended = await this.#questions.fetchCrashTestQuestions();
      if (!ended.ok) return ended;
    }
    const drawn = await this.#questions.fetchCrashTestQuestions();
    if (!drawn.ok) return drawn;
    const [question = null] = drawn.value;
    await keep({ open: question && { index, questionId: question.id }, sent: false });
    return success(question);
  }

  async answer(question: Question, form: AnswerForm): Promise<Result<CrashTestResult>> {
    const { keep, ...before } = await this.#kept();
    await keep({ sent: true });
    const earlier = before.sent ? await this.#verdictSince(before) : null;
    const verdict = earlier ?? (await this.#answers.sendCrashTestAnswer(question.id, form));
    if (!verdict.ok) return verdict;
    const { correct, max_score, sessions_count } = verdict.value;
    if (before.sent && correct !== isRight(question, lettersOf(form))) this.#answers.sayRepeated();
    const tally = { max_score, sessions_count };
    await keep(correct ? { tally } : { tally, open: null, sent: false });
    return verdict;
  }

  /** After a lost reply: a crash more, or a better best score, tells that the answer was taken. */
  async #verdictSince({ tally, open }: Kept): Promise<Result<CrashTestResult> | null> {
    if (!tally || !open) return null;
    const now = await this.#series.fetchCrashTestData();
    if (!now.ok) return null;
    const crashed = now.value.sessions_count > tally.sessions_count;
    if (!crashed && now.value.max_score <= tally.max_score) return null;
    const current_score = crashed ? open.index : now.value.max_score;
    return success({ ...now.value, correct: !crashed, current_score });
  }

  /** Of the student who is here now, whoever is there when a reply comes. */
  async #kept(): Promise<Kept & { keep: (change: Kept) => Promise<unknown> }> {
    const key = `${this.#student.remoteId}-SuddenDeath`;
    const read = () => this.#storage.get<Kept>(key);
    const keep = async (change: Kept) => this.#storage.set(key, { ...(await read()), ...change });
    return { ...(await read()), keep };
  }
}
