import { ErrorHandler, inject, Service } from '@angular/core';
import { TZDate } from '@date-fns/tz';
import { subMonths } from 'date-fns';
import { TraceMethods } from '../../../core/debug/trace-methods';
import type { AccountRecordKey } from '../../../core/records/account-copies';
import { AccountRecord, ofAccount } from '../../../core/records/account-record';
import { models, type ServerDocument } from '../../../core/records/documents';
import type { Result } from '../../../core/result';
import { DrivingLesson } from './driving-lesson';
import { isKnown } from './lesson-status';

const CONFIRMED = 'lessons/?state=confirmed';
const UNRATED = 'lessons/?rated=false&state=confirmed';

export type LessonChange = Partial<Pick<DrivingLesson, 'status' | 'teacher_reported_absent'>>;

/** The server may say more: "cancelled by student not due". */
export const hasChanged = (lesson: object, change: LessonChange): boolean =>
  Object.entries(change).every(([name, value]) =>
    String((lesson as Record<string, unknown>)[name]).startsWith(String(value)),
  );

const isNot =
  (lessonId: string) =>
  ({ id }: { id: string }) =>
    id !== lessonId;

/** The last three months of the Paris calendar. */
export function ratingWindow(now: number): string {
  const utc = (time: number) => new Date(time).toISOString();
  const from = subMonths(new TZDate(now, 'Europe/Paris'), 3).getTime();
  return `&ends_at_ge=${utc(from)}&ends_at_le=${utc(now)}`;
}

/** Nobody drives, nor rates, a lesson to which no instructor came. */
const isGiven = (lesson: DrivingLesson) => !lesson.teacher_reported_absent;

/** The student's lessons. Each list is asked when it is first read; `LessonActions` changes them. */
@TraceMethods('LessonsService')
@Service()
export class LessonsService {
  readonly #errors = inject(ErrorHandler);
  readonly #reported = new Set<string>();
  #nextFilter = '';
  readonly #rated = new Set<string>();
  readonly #isToRate = (lesson: DrivingLesson) => isGiven(lesson) && !this.#rated.has(lesson.id);

  readonly lessonsRecord = this.#list('lessons', () => 'lessons');
  readonly confirmedLessonsRecord = this.#list('confirmedLessons', () => CONFIRMED, isGiven);
  /** Those to come too. */
  readonly unratedLessonsRecord = this.#list('unratedLessons', () => UNRATED, this.#isToRate);
  /** Those that the student is asked to rate. */
  readonly newUnratedLessonsRecord = this.#list(
    'newUnratedLessons',
    () => UNRATED + ratingWindow(Date.now()),
    this.#isToRate,
  );
  readonly #nextLessonsRecord = this.#list(
    'nextLessons',
    () => CONFIRMED + this.#nextFilter,
    isGiven,
  );

  get lessons(): readonly DrivingLesson[] {
    return this.lessonsRecord.list();
  }
  /** The list at hand, for who doesn't follow the record. */
  get confirmedLessons(): readonly DrivingLesson[] {
    return this.confirmedLessonsRecord.list();
  }
  get newUnratedLessons(): readonly DrivingLesson[] {
    return this.newUnratedLessonsRecord.list();
  }

  /** It is not offered for a rating again, even if the server still lists it. */
  async dropFromUnrated(lessonId: string): Promise<void> {
    this.#rated.add(lessonId);
    const records = [this.unratedLessonsRecord, this.newUnratedLessonsRecord];
    await Promise.all(
      records.map((record) => record.changeDocuments((all) => all.filter(isNot(lessonId)))),
    );
  }

  /** The server has agreed to this change: the lists at hand follow, and so does what is kept. */
  async changeLesson(lessonId: string, change: LessonChange): Promise<void> {
    let confirmed: ServerDocument[] = [];
    await this.lessonsRecord.changeDocuments((all) => {
      const list = all.map((one) =>
        one.id === lessonId && !hasChanged(one.attributes, change)
          ? { ...one, attributes: { ...one.attributes, ...change } }
          : one,
      );
      confirmed = list.filter(
        (one) => one.id === lessonId && one.attributes['status'] === 'confirmed',
      );
      return list;
    });
    await this.confirmedLessonsRecord.changeDocuments((all) => [
      ...all.filter(isNot(lessonId)),
      ...confirmed,
    ]);
    if (change.teacher_reported_absent) await this.dropFromUnrated(lessonId);
  }

  /** The confirmed lessons, asked anew; from a day on, given as "2026-03-05", or all of them. */
  fetchNextLessonsByUserId(
    startsAfter = '',
    endsAfter = '',
  ): Promise<Result<readonly DrivingLesson[]>> {
    const filter =
      (startsAfter && `&starts_at_ge=${startsAfter}`) + (endsAfter && `&ends_at_ge=${endsAfter}`);
    if (!filter) return this.confirmedLessonsRecord.reload();
    this.#nextFilter = filter;
    return this.#nextLessonsRecord.reload();
  }
  #list(
    key: AccountRecordKey,
    path: () => string,
    counts: (lesson: DrivingLesson) => boolean = () => true,
  ) {
    return new AccountRecord<DrivingLesson>({
      address: (remoteId) => ofAccount(path())(remoteId),
      key,
      build: (answer) => {
        const lessons = models(DrivingLesson)(answer);
        for (const { status } of lessons) if (!isKnown(status)) this.#report(status);
        return lessons.filter(counts);
      },
    });
  }

  #report(status: string): void {
    if (this.#reported.has(status)) return;
    this.#reported.add(status);
    this.#errors.handleError(new Error(`Lesson status "${status}" is not known`));
  }
}
