import { computed, inject, Service } from '@angular/core';
import type { Quietly } from '../../core/http/http-service';
import { AccountRecords } from '../../core/records/account-record';
import { type Result, success } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import {
  ExamReservationService,
  waitsForCredits,
} from '../../core/student/exam-reservation-service';
import { KeptAnswer } from '../../core/student/kept-answer';
import { perStudent } from '../../core/student/per-student';
import { SessionService } from '../../core/student/session-service';
import { Clock } from '../../core/util/clock';
import { isOld } from '../../core/util/just-asked';
import type { DrivingLesson } from '../../driving/lessons/offered/driving-lesson';
import { LessonsService } from '../../driving/lessons/offered/lessons-service';
import {
  examLesson,
  type ExamRecords,
  ExamState,
  examState,
  mapExamStateToUi,
  queueOf,
  ReservationStatus,
} from './exam-state';
import { ExamenConduiteService } from '../../driving/lessons/offered/examen-conduite-service';

type Booked = Pick<ExamRecords, 'exam'> & { lesson: DrivingLesson | null };

/** What has not come is left out. */
type Held = Partial<ExamRecords & Booked>;

/**
 * The student's way to the driving exam, the same for every page. What came last shows until the
 * next answer, and stays when none comes; the device keeps only whether credits were missing.
 */
@Service()
export class ExamProgress {
  readonly #current = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #reservations = inject(ExamReservationService);
  readonly #exams = inject(ExamenConduiteService);
  readonly #lessons = inject(LessonsService).lessonsRecord;
  readonly #clock = inject(Clock);
  readonly #held = perStudent<Held>({});
  readonly #newest = { reservation: 0, exam: 0 };
  #askedAt = 0;
  readonly #lackedCredits = new KeptAnswer('examLackedCredits');
  /** The reservation was answered, well or not. */
  readonly #isAnswered = perStudent(false);
  readonly #awaitsReservation = computed(() => {
    const { student } = this.#current;
    const mayCome = student?.eligibleForRDVP && student.examReservation;
    return Boolean(mayCome) && !this.#isAnswered();
  });

  readonly reservation = computed(() => this.#held().reservation ?? null);
  readonly exam = computed(() => this.#held().exam ?? null);
  /** The lesson that leads to the exam. */
  readonly lesson = computed(() => this.#held().lesson ?? null);
  readonly queue = computed(() => queueOf(this.reservation()));
  /** It follows the clock. */
  readonly state = computed(() =>
    examState({ reservation: this.reservation(), exam: this.exam() }, this.#clock.now().getTime()),
  );
  /** Both records have come: "no exam" is no exam. */
  readonly complete = computed(
    () => this.#held().reservation !== undefined && this.#held().exam !== undefined,
  );
  /** For the exam's card; null while the state can't be told. */
  readonly status = computed(() =>
    this.complete() || this.state() !== ExamState.none ? mapExamStateToUi(this.state()) : null,
  );
  /** For the banner of the home pages; "likely" holds its room: they were missing last time. */
  readonly waitsForCredits = computed(() => {
    if (this.#awaitsReservation()) return this.#lackedCredits.value() ? 'likely' : false;
    return Boolean(this.#current.student?.eligibleForRDVP) && waitsForCredits(this.reservation());
  });
  /** The banner may come, and this device can't tell. */
  readonly isBannerOpen = computed(
    () => this.#awaitsReservation() && this.#lackedCredits.value() === null,
  );

  constructor() {
    inject(AccountRecords).renewed.subscribe(() => {
      if (isOld(this.#askedAt)) void this.loadIfEligible({ quietly: true });
    });
  }

  recall(): Promise<void> {
    return this.#lackedCredits.recall();
  }

  /** For a home page, which asks only for a student who may have a place reserved. */
  async loadIfEligible(options?: Quietly): Promise<void> {
    if (!this.#current.isGuest() && this.#current.student?.eligibleForRDVP)
      await this.load(options);
  }

  /** Asks for both records; a failure when one of them did not come. `quietly`: nobody waits for them. */
  async load(options?: Quietly): Promise<Result<unknown>> {
    const [reservation, exam] = await Promise.all([
      this.loadReservation(options),
      this.#loadExam(options),
    ]);
    if (!reservation.ok) return reservation;
    // The school may have booked the exam since the lessons came.
    const isBooked = this.reservation()?.attributes?.status === ReservationStatus.booked;
    const lacksExam = exam.ok && isBooked && this.state() === ExamState.none;
    return lacksExam ? this.#loadExam(options, this.#lessons.reload(options)) : exam;
  }

  /** With the profile and the lessons, which name both records and may be days old on a phone. */
  async loadAfresh(): Promise<Result<unknown>> {
    const before = this.#current.student?.examReservation;
    const [, exam, asked] = await Promise.all([
      this.#session.isSignedInHard(),
      this.#loadExam({}, this.#lessons.reload()),
      this.loadReservation(),
    ]);
    const isSame = this.#current.student?.examReservation === before;
    const reservation = isSame ? asked : await this.loadReservation();
    return reservation.ok ? exam : reservation;
  }

  async loadReservation(options?: Quietly): Promise<Result<unknown>> {
    const { remoteId } = this.#current;
    const answered = this.#isAnswered.keeper();
    this.#askedAt = Date.now();
    void this.recall();
    const ended = await this.#keep('reservation', async () => {
      const answer = await this.#reservations.fetchStudentExamReservation(options);
      return answer.ok ? success({ reservation: answer.value }) : answer;
    });
    answered(() => true);
    if (ended.ok) this.#lackedCredits.keep(remoteId, waitsForCredits(this.reservation()));
    return ended;
  }

  #loadExam(
    options?: Quietly,
    list = this.#lessons.error() ? this.#lessons.reload(options) : Promise.resolve(),
  ): Promise<Result<unknown>> {
    return this.#keep('exam', async (): Promise<Result<Booked>> => {
      await list;
      const lessons = await this.#lessons.whenLoaded();
      if (!lessons.ok) return lessons;
      const lesson = examLesson(lessons.value);
      if (!lesson?.driving_exam_id) return success({ exam: null, lesson: null });
      const exam = await this.#exams.fetchDrivingExamenById(lesson.driving_exam_id, options);
      return exam.ok ? success({ exam: exam.value, lesson }) : exam;
    });
  }

  /** Only the newest answer counts. */
  async #keep(
    what: 'reservation' | 'exam',
    ask: () => Promise<Result<Held>>,
  ): Promise<Result<unknown>> {
    const keep = this.#held.keeper();
    const request = ++this.#newest[what];
    const answer = await ask();
    const isOvertaken = request < this.#newest[what] && this.#held()[what] !== undefined;
    if (answer.ok && !isOvertaken) keep((held) => ({ ...held, ...answer.value }));
    return answer;
  }
}
