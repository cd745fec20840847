import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { HttpService } from '../../../core/http/http-service';
import { accountBase, segment } from '../../../core/http/own-servers';
import { ofAccount } from '../../../core/records/account-record';
import { failure, type Result, success } from '../../../core/result';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../../core/student/current-student';
import type { DrivingLesson } from './driving-lesson';
import { cancellation } from './lesson-view';
import { LessonsService } from './lessons-service';

export interface LessonRating {
  id: string;
  /** 1 to 5. */
  rate: number;
  comment: string;
  anonymous: 1 | false;
  tags: readonly string[];
}

type Change = Partial<Pick<DrivingLesson, 'status' | 'teacher_reported_absent'>>;

/** A lesson that was rated before, or is gone, is no longer offered. */
export const CANNOT_BE_RATED = [403, 404];

/** Several megabytes take their time on a poor network. */
const UPLOAD_PATIENCE = 60_000;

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

  postAcceptLesson({ id }: DrivingLesson): Promise<Result<unknown>> {
    return this.#settle(id, this.#post(id, 'confirm'), { status: 'confirmed' });
  }

  postDeclineLesson({ id }: DrivingLesson): Promise<Result<unknown>> {
    return this.#settle(id, this.#post(id, 'decline'), { status: 'declined by student' });
  }

  postCancelLesson(lesson: DrivingLesson): Promise<Result<unknown>> {
    const status = cancellation(lesson, Date.now())?.due
      ? 'cancelled by student after deadline'
      : 'cancelled by student not due';
    return this.#settle(lesson.id, this.#post(lesson.id, 'cancel'), { status }, (held) =>
      held.status.startsWith('cancelled by student'),
    );
  }

  /** `assets`: the proofs, as data URLs. */
  reportTeacherNotFound(assets: readonly string[], id: string): Promise<Result<unknown>> {
    const address = `${accountBase('3')}/lessons/${segment(id)}/cancel_absent_teacher`;
    const options = { name: 'reportTeacherNotFound', slowAfter: UPLOAD_PATIENCE };
    const request = this.#http.post(address, { assets }, options);
    const change = { teacher_reported_absent: true };
    return this.#settle(id, request, change, (held) => held.teacher_reported_absent);
  }

  async postUserNotation(lesson: LessonRating): Promise<Result<unknown>> {
    const name = 'postUserNotation';
    const address = `${accountBase()}/ratings`;
    const answer = await this.#http.post<{ rating_id?: unknown } | null>(
      address,
      { lesson },
      { name },
    );
    if (answer.ok && !answer.value?.rating_id) return unexpected(name, answer.value);
    if (answer.ok || CANNOT_BE_RATED.includes(answer.error.status ?? 0)) {
      this.#lessons.dropFromUnrated(lesson.id);
    } else if (answer.error.status === 0 && !answer.error.offline) {
      // Only the reply may have been lost.
      const held = await this.#lessons.newUnratedLessonsRecord.reload();
      if (held.ok && !held.value.some(({ id }) => id === lesson.id)) return success(null);
    }
    return answer;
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

  /** A reply can get lost, now or at an earlier try: after a failure, what the server holds decides. */
  async #settle(
    id: string,
    request: Promise<Result<unknown>>,
    change: Change,
    isDone = (held: DrivingLesson) => held.status === change.status,
  ): Promise<Result<unknown>> {
    const { lessonsRecord, confirmedLessonsRecord } = this.#lessons;
    const answer = await request;
    if (answer.ok) {
      lessonsRecord.change((list) => list.map((it) => (it.id === id ? it.with(change) : it)));
    } else if (answer.error.offline || answer.error.status === 401) {
      return answer;
    }
    const fresh = lessonsRecord.reload();
    void confirmedLessonsRecord.reload();
    void this.#credits.reload();
    if (answer.ok) return answer;
    const held = await fresh;
    return held.ok && held.value.some((it) => it.id === id && isDone(it)) ? success(null) : answer;
  }
}
