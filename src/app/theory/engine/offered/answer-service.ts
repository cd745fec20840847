import { ErrorHandler, inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { SentryService } from '../../../core/errors/sentry-service';
import { ServiceError } from '../../../core/errors/service-error';
import { HttpService } from '../../../core/http/http-service';
import { accountBase, segment } from '../../../core/http/own-servers';
import { NetworkService } from '../../../core/network/network-service';
import { Notices, type Notice } from '../../../core/ports/notices';
import { failure, success, type Result } from '../../../core/result';
import { GUEST_ID, type Student } from '../../../core/student/student';
import { CurrentStudent } from '../../../core/student/current-student';
import { isRecord } from '../../../core/util/json';
import { atMost } from '../../../core/util/waits';
import { answerFrom, tallyFrom } from '../theory-documents';
import { Answer, type Untaken, whyUntaken } from './answer';
import { isRight, lettersOf, sameLetters, type AnswerForm } from './judge';
import type { Question } from './question';
import { SeriesContext } from './series-context';
import type { Session } from './session';
import { withAnswer } from './session-rules';
import { SessionsContext } from './sessions-context';

/** The server's verdict on an answer of sudden death. */
export interface CrashTestResult {
  correct: boolean;
  current_score: number;
  max_score: number;
  sessions_count: number;
}

/** Takes the student's answers: judged here, and posted where the server knows the session. */
@TraceMethods('AnswerService')
@Service()
export class AnswerService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #notices = inject(Notices);
  #repeated: Notice | null = null;
  readonly #router = inject(Router);
  readonly #sentry = inject(SentryService);
  readonly #errors = inject(ErrorHandler);
  readonly #student = inject(CurrentStudent);
  readonly #sessions = inject(SessionsContext);
  readonly #series = inject(SeriesContext);

  /** Posts without a reply, or with a gateway's: the server may have taken the answer. */
  readonly #unsure = new Set<string>();

  /** The verdict that ended the last run; null before the first one. */
  readonly crashTestAnswerObs = new BehaviorSubject<CrashTestResult | null>(null);
  /** For who follows the verdicts and gives none. */
  readonly crashTestAnswerObs$ = this.crashTestAnswerObs.asObservable();

  /** The answer as it was taken, to be counted with `saveAnswer`; or why it was not. */
  async sendAnswer(
    form: AnswerForm,
    student: Student | null,
    question: Question,
    sessionId: string,
    serieId: string,
    trigger: string,
  ): Promise<Answer | Untaken> {
    if (!student?.remoteId) {
      this.#sentry.sendToSentry('AnswerService POST : No student', this.#student.student);
      return 'error';
    }
    const letters = lettersOf(form);
    const answer = new Answer({
      id: null,
      state: isRight(question, letters) ? 'right' : 'false',
      serieId,
      sessionId,
      questionId: question.id,
      timespent: 0,
      updatedAt: new Date().toISOString(),
      answer: letters,
    });
    const sessions = await this.#sessions.getSessions(student);
    if (!sessions.ok) return whyUntaken(sessions.error);
    const session = sessions.value.find(({ id }) => id === sessionId);
    if (!session) return 'delSession';

    if (student.remoteId === GUEST_ID || session.fakeId || this.#network.isOffline()) {
      if (session.isOfMistakes) await this.#followMistakes(answer, student);
      return answer;
    }
    const posted = await this.#post(answer, student);
    if (!posted.ok) return this.#refused(answer, posted.error, student, trigger);
    const taken = takenFrom(posted.value, answer);
    if (!taken) return 'error';
    const followed = this.#followMistakes(taken, student);
    if (session.isOfMistakes) await followed;
    return taken;
  }

  /** Counts an answer in its session, once. Gives the session as it now is; null when there is none. */
  async saveAnswer(answer: Answer, sessionId: string): Promise<Session | null> {
    const { student } = this.#student;
    if (!student || !answer.serieId) return null;
    // The list may hold a summary only, and the answers must be whole before one is added.
    const [session, serie] = await Promise.all([
      this.#sessions.getSession(sessionId, student),
      this.#series.getSerie(answer.serieId, student, false),
    ]);
    if (!session.ok || !session.value || !serie.ok) return null;
    const now = new Date().toISOString();
    return this.#sessions.changeSession(sessionId, student, (one) =>
      withAnswer(one, answer, serie.value, now),
    );
  }

  async sendCrashTestAnswer(
    questionId: string,
    form: AnswerForm,
  ): Promise<Result<CrashTestResult>> {
    const body = { question_id: questionId, answer: lowerCase(lettersOf(form)) };
    const address = `${accountBase('3')}/zaz/sudden_death/check_answer`;
    const answer = await this.#http.put(address, body, { name: 'Sudden death answer' });
    if (!answer.ok) return answer;
    const { correct, current_score } = isRecord(answer.value) ? answer.value : NO_FIELDS;
    if (typeof correct !== 'boolean') {
      return failure(new ServiceError('E301', 'Sudden death answer failed: no verdict'));
    }
    return success({
      ...tallyFrom(answer.value),
      correct,
      current_score: Number(current_score) || 0,
    });
  }

  /** An earlier answer counts in the place of the one that is ticked. */
  sayRepeated(): void {
    const text = 'Tu as déjà répondu à cette question !';
    this.#repeated = this.#notices.toast({ text, kind: 'failed' });
  }

  /** That was said of the question before. */
  unsayRepeated(): void {
    this.#repeated?.close();
    this.#repeated = null;
  }

  #post(answer: Answer, { remoteId }: Student): Promise<Result<unknown>> {
    const body = {
      question_id: answer.questionId,
      serie_id: answer.serieId,
      created_at: answer.updatedAt,
      answer: lowerCase(answer.answer),
      session_id: answer.sessionId,
      timespent: null,
    };
    return this.#http.post(`${accountBase()}/account/${segment(remoteId)}/answers/`, body, {
      name: 'Answer',
    });
  }

  async #refused(
    answer: Answer,
    error: ServiceError,
    student: Student,
    trigger: string,
  ): Promise<Answer | Untaken> {
    const { status, body } = error;
    const key = `${answer.sessionId} ${answer.questionId}`;
    const message = isRecord(body) ? String(body['message']) : '';
    if (status === 422 && message.includes('User needs to update zaz version')) {
      return 'launchMaj';
    }
    if (status === 404) {
      const what =
        'Error 404: Post Answer in AnswerService while posting answer with session not existing in remote db';
      this.#sentry.sendToSentry(what, student);
      return 'delSession';
    }
    const earlier = status === 406 ? takenFrom(body, answer) : null;
    if (!earlier) {
      if (!status || status >= 500) this.#unsure.add(key);
      return whyUntaken(error);
    }
    // Over a line that breaks, browsers send it once more by themselves.
    const isThisOne = sameLetters(earlier.answer, answer.answer);
    const isOurs = this.#unsure.delete(key);
    if (isOurs || isThisOne) void this.#followMistakes(earlier, student);
    // Another device may have answered the next questions too.
    if (!isOurs) await atMost(1000, this.#sessions.fetchSession(answer.sessionId, student));
    if (isThisOne) return earlier;
    if (this.#router.url.startsWith('/splash')) {
      this.#sentry.sendToSentry(`Answer VADRACQ ${trigger}`, student);
    } else {
      this.sayRepeated();
    }
    return earlier;
  }

  /** The mistakes are no reason to hold the student up, nor to lose the answer. */
  async #followMistakes({ questionId, state }: Answer, student: Student): Promise<void> {
    try {
      await this.#series.answered(questionId, state === 'right', student);
    } catch (error) {
      this.#errors.handleError(error);
    }
  }
}

const NO_FIELDS: Record<string, unknown> = {};

const lowerCase = (letters: readonly string[]): string[] =>
  letters.map((letter) => letter.toLowerCase());

/** The server's record; what it leaves unsaid is as it was sent. */
function takenFrom(body: unknown, sent: Answer): Answer | null {
  const data = isRecord(body) ? body['data'] : null;
  if (!isRecord(data) || !data['id'] || !isRecord(data['attributes'])) return null;
  const taken = answerFrom(data);
  const state = taken.state ?? sent.state;
  const isUnsaid = !Array.isArray(data['attributes']['answer']) && state === sent.state;
  return taken.with({ state, answer: isUnsaid ? sent.answer : taken.answer });
}
