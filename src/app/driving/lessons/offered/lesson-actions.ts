import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { HttpService } from '../../../core/http/http-service';
import { accountBase, segment } from '../../../core/http/own-servers';
import { type IsHeld, mayHaveArrived, settle, untilKnown } from '../../../core/http/settle';
import { type Notice, Notices, type ToasterOptions } from '../../../core/ports/notices';
import { ofAccount } from '../../../core/records/account-record';
import { failure, type Result, success } from '../../../core/result';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { DateService } from '../../../core/util/date-service';
import { fieldsOf } from '../../../core/util/json';
import type { DrivingLesson } from './driving-lesson';
import type { LessonStatus } from './lesson-status';
import { hasChanged, type LessonChange, LessonsService } from './lessons-service';

export interface LessonRating {
  id: string;
  /** 1 to 5. */
  rate: number;
  comment: string;
  anonymous: 1 | false;
  tags: readonly string[];
}

/** A lesson that was rated before, or is gone, is no longer offered. */
export const CANNOT_BE_RATED = [403, 404];

/** Several megabytes take their time on a poor network. */
const UPLOAD_PATIENCE = 60_000;

const WORDS: Partial<Record<LessonStatus, string>> = {
  confirmed: 'acceptée',
  'declined by student': 'refusée',
  'cancelled by student': 'annulée',
};

const unexpected = (name: string, body: unknown) =>
  failure(new ServiceError('E301', `${name} Service failed`, undefined, 200, body));

/** What the student does about a lesson. The lists and the credits follow. */
@TraceMethods('LessonActions')
@Service()
export class LessonActions {
  readonly #http = inject(HttpService);
  readonly #current = inject(CurrentStudent);
  readonly #lessons = inject(LessonsService);
  readonly #credits = inject(CreditStocksService);
  readonly #notices = inject(Notices);
  readonly #dates = inject(DateService);
  /** The last change that was asked for of each lesson, until it is known how it ended. */
  readonly #sent = new Map<string, Promise<unknown>>();
  #told?: Notice;

  postAcceptLesson({ id }: DrivingLesson): Promise<Result<unknown>> {
    return this.#change(id, this.#post(id, 'confirm'), { status: 'confirmed' });
  }

  postDeclineLesson({ id }: DrivingLesson): Promise<Result<unknown>> {
    return this.#change(id, this.#post(id, 'decline'), { status: 'declined by student' });
  }

  postCancelLesson({ id }: DrivingLesson): Promise<Result<unknown>> {
    return this.#change(id, this.#post(id, 'cancel'), { status: 'cancelled by student' });
  }

  /** How the last change ended, until the next one: on whatever page, it must not stand above a success. */
  tell(toast: ToasterOptions): void {
    this.#told?.close();
    this.#told = this.#notices.toast(toast);
  }

  /** `assets`: the proofs, as data URLs. */
  async reportTeacherNotFound(assets: readonly string[], id: string): Promise<Result<unknown>> {
    this.#told?.close();
    const address = `${accountBase('3')}/lessons/${segment(id)}/cancel_absent_teacher`;
    const options = { name: 'reportTeacherNotFound', slowAfter: UPLOAD_PATIENCE };
    // Before the proofs are there, a look tells nothing.
    const answer = await this.#http.post(address, { assets }, options);
    return this.#change(id, Promise.resolve(answer), { teacher_reported_absent: true });
  }

  async postUserNotation(lesson: LessonRating): Promise<Result<unknown>> {
    const { newUnratedLessonsRecord } = this.#lessons;
    const isHere = this.#current.presence();
    let isRefused = false;
    const sent = this.#sendRating(lesson).then((answer) => {
      // "Rated already" may mean this very rating, which the browser has sent twice.
      isRefused = !answer.ok && !mayHaveArrived(answer.error) && answer.error.status !== 403;
      return answer;
    });
    const isRated = async () => {
      const isLeft = await newUnratedLessonsRecord.isHeld(({ id }) => id === lesson.id);
      // Nor is a lesson left that was cancelled meanwhile.
      return isLeft.ok ? success(!isLeft.value && !isRefused) : isLeft;
    };
    const outcome = await settle(sent, isRated, { isHere });
    if (outcome.ok || CANNOT_BE_RATED.includes(outcome.error.status ?? 0)) {
      await this.#lessons.dropFromUnrated(lesson.id);
    }
    return outcome;
  }

  /** Asks to be told when an instructor opens slots at a meeting point. */
  sendLessonDispoAlert(
    location: { id: string | number },
    automaticGearbox: boolean,
  ): Promise<Result<unknown>> {
    const body = { location_id: location.id, automatic_gearbox: automaticGearbox };
    const name = 'Send Lessons Dispo Alert Service';
    return this.#http.post(`${accountBase('3')}/period_alert_requests`, body, { name });
  }

  /** The server agrees with an empty answer. */
  async #post(id: string, name: 'confirm' | 'decline' | 'cancel'): Promise<Result<unknown>> {
    const address = ofAccount(`lessons/${segment(id)}/${name}`)(this.#current.remoteId);
    const answer = await this.#http.post(address, undefined, { name });
    return answer.ok && answer.value ? unexpected(name, answer.value) : answer;
  }

  async #sendRating(lesson: LessonRating): Promise<Result<unknown>> {
    const [address, name] = [`${accountBase()}/ratings`, 'postUserNotation'];
    const answer = await this.#http.post(address, { lesson }, { name });
    return answer.ok && !fieldsOf(answer.value)['rating_id']
      ? unexpected(name, answer.value)
      : answer;
  }

  async #change(
    id: string,
    sent: Promise<Result<unknown>>,
    change: LessonChange,
  ): Promise<Result<unknown>> {
    this.#told?.close();
    const triedBefore = this.#sent.has(id);
    const isHere = this.#current.presence();
    this.#sent.set(id, sent);
    const isHeld = () =>
      this.#lessons.lessonsRecord.isHeld((held) => held.id === id && hasChanged(held, change));
    const outcome = await settle(sent, isHeld, { triedBefore, isHere });
    if (outcome.ok) await this.#lessons.changeLesson(id, change);
    const fresh = this.#refresh();
    if (!outcome.ok && mayHaveArrived(outcome.error)) {
      void this.#follow(id, change, isHeld);
      return outcome;
    }
    this.#sent.delete(id);
    // Why it was refused may show there.
    if (!outcome.ok) await fresh;
    return outcome;
  }

  /** Whoever has heard that a change is not known yet hears what came of it, unless they try again. */
  async #follow(id: string, change: LessonChange, isHeld: IsHeld): Promise<void> {
    const [isHere, sent] = [this.#current.presence(), this.#sent.get(id)];
    const isOpen = () => isHere() && sent === this.#sent.get(id);
    const look = () => untilKnown({ sentAt: Date.now(), isHeld, isOpen });
    const tell = (isDone: boolean) => {
      void this.#refresh();
      this.#tell(id, change, isDone);
    };
    const isDone = await look();
    if (isDone === null) return;
    tell(isDone);
    // A server that is slower still may yet do it.
    if (!isDone && (await look())) tell(true);
    if (isOpen()) this.#sent.delete(id);
  }

  #tell(id: string, { status }: LessonChange, isDone: boolean): void {
    const start = this.#lessons.lessons.find((lesson) => lesson.id === id)?.starts_at;
    const what = status
      ? `Ta leçon du ${this.#dates.write(start, 'mardi 5 mars')} à ${this.#dates.write(start, '09h05')}`
      : 'L’absence de ton enseignant';
    const word = (status && WORDS[status]) ?? 'signalée';
    const text = isDone ? `a bien été ${word}\u00a0!` : `n’a pas été ${word}. Tu peux réessayer.`;
    this.#notices.toast({
      text: `${what} ${text}`,
      kind: isDone ? 'done' : 'failed',
      duration: 8000,
    });
  }

  #refresh(): Promise<unknown> {
    const quietly = { quietly: true };
    void this.#lessons.confirmedLessonsRecord.reload(quietly);
    void this.#credits.reload(quietly);
    return this.#lessons.lessonsRecord.reload(quietly);
  }
}
