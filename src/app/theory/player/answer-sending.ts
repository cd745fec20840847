import { inject, Service } from '@angular/core';
import { CurrentStudent } from '../../core/student/current-student';
import { type Answer, type Untaken, whyUntaken } from '../engine/offered/answer';
import { AnswerService, type CrashTestResult } from '../engine/offered/answer-service';
import type { Session } from '../engine/offered/session';
import { SessionsService } from '../engine/offered/sessions-service';
import { SuddenDeathRun } from '../engine/offered/sudden-death-run';
import { theoryModes } from '../engine/offered/theory-modes';
import type { QuestionVisit } from './question-visit';

/** What became of an answer; the one that counts may be an earlier one. */
export type Sent =
  | { taken: true; session: Session; answer: Answer }
  | { taken: true; verdict: CrashTestResult }
  | { taken: false; why: Untaken };

/** Sends the answer and counts it, also when the student leaves meanwhile. */
@Service()
export class AnswerSending {
  readonly #answers = inject(AnswerService);
  readonly #sessions = inject(SessionsService);
  readonly #suddenDeath = inject(SuddenDeathRun);
  readonly #student = inject(CurrentStudent);

  async send(visit: QuestionVisit, trigger: string): Promise<Sent> {
    const [question, run, form] = [visit.question(), visit.run(), visit.form()];
    if (!question) return { taken: false, why: 'error' };
    if (!run) {
      const verdict = await this.#suddenDeath.answer(question, form);
      if (!verdict.ok) return { taken: false, why: whyUntaken(verdict.error) };
      return { taken: true, verdict: verdict.value };
    }
    const { student } = this.#student;
    const { type, serie } = run;
    let { session } = run;
    // The network has come back while the first question was read.
    if (this.#sessions.givesWay(session, student)) {
      const { asked: mode } = theoryModes[type];
      const known = await this.#sessions.openSessionBySerie(serie, student, { mode });
      if (!known.ok) return { taken: false, why: whyUntaken(known.error) };
      session = known.value;
      visit.run.set({ ...run, session });
    }
    const answer = await this.#answers.sendAnswer(
      form,
      student,
      question,
      session.id,
      serie.id,
      trigger,
    );
    if (typeof answer === 'string') return { taken: false, why: answer };
    const saved = await this.#answers.saveAnswer(answer, session.id);
    return {
      taken: true,
      session: saved ?? session.with({ answers: [...session.answers, answer] }),
      answer,
    };
  }

  /** The student has read the correction, and with it what was said of the answer. */
  read(): void {
    this.#answers.unsayRepeated();
  }

  end(verdict: CrashTestResult): void {
    this.#answers.crashTestAnswerObs.next(verdict);
  }
}
