/*
 * Shows the lesson or exam named in the route, and lets the student cancel it, open its papers or
 * buy the missing credit. The lesson is looked up in the list that the base page holds, so a
 * reload of that list renews the view, the papers and the terms of cancelling. An exam's own
 * record is loaded on top, upon entering. Most steps wait for the network, so they check
 * afterwards that the student is still here and that what they read still holds.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TraceMethods } from '../../../../core/debug/trace-methods';
import { mayHaveArrived } from '../../../../core/http/settle';
import { hasPricingZone } from '../../../../core/records/offer-choice';
import { OffersService } from '../../../../core/records/offers-service';
import { type Result, success } from '../../../../core/result';
import { atMost } from '../../../../core/util/waits';
import { CerfaService } from '../../../../core/records/cerfa-service';
import { awaitsCredit, type DrivingExam, seeksTeacher } from '../../offered/driving-exam';
import { ExamenConduiteService } from '../../offered/examen-conduite-service';
import { Checkouts, NOTHING_TO_PAY } from '../../../../shell/checkout/checkouts';
import type { Loaded } from '../../../../shell/page/base-page';
import { PageFrame } from '../../../../shell/page/page-frame/page-frame';
import { QrnIcon, QrnPicture } from '../../../../ui';
import { AbsenceReport } from '../../absence/absence-report/absence-report';
import { LessonsPage } from '../../lessons-page';
import type { Cancellation } from '../../offered/lesson-view';
import { StaleLessons } from '../../stale-lessons';
import { CancelLesson } from '../cancel-lesson/cancel-lesson';
import { ExamAdvice } from '../exam-advice/exam-advice';
import { ExamMeeting } from '../exam-meeting/exam-meeting';
import { examDocuments, hourOffer, type LessonDocument } from '../exam-rules';
import { LessonMeeting } from '../lesson-meeting/lesson-meeting';
import { TeacherCard } from '../teacher-card/teacher-card';

/** How long the student waits to learn what a cancellation costs. */
const PATIENCE = 10_000;
/**
 * "Cette liste" is the list of lessons, where `sendCancelLesson` leads after the answer.
 */
const NOT_KNOWN =
  'Nous ne savons pas encore si ta leçon est annulée. Regarde cette liste dans une minute.';

/** One lesson, or one exam accompaniment. */
@TraceMethods('LeconPage')
@Component({
  selector: 'lecon-page',
  imports: [
    AbsenceReport,
    CancelLesson,
    ExamAdvice,
    ExamMeeting,
    LessonMeeting,
    PageFrame,
    QrnIcon,
    QrnPicture,
    StaleLessons,
    TeacherCard,
  ],
  templateUrl: './lecon-page.html',
  styleUrls: ['../../lessons-page.css', './lecon-page.css'],
})
export class LeconPage extends LessonsPage {
  readonly #exams = inject(ExamenConduiteService);
  readonly #cerfa = inject(CerfaService);
  readonly #offers = inject(OffersService);
  readonly #lessonId = inject(ActivatedRoute).snapshot.paramMap.get('lessonId');

  /**
   * False for a missing id or one that isn't a number, as null becomes 0 and "abc" NaN; `enter`
   * then looks for no lesson.
   */
  protected readonly namesLesson = Number(this.#lessonId) > 0;
  protected readonly view = computed(() => this.views().find(({ id }) => id === this.#lessonId));
  protected readonly exam = signal<DrivingExam | null>(null);
  protected readonly awaitingCredit = computed(() => awaitsCredit(this.exam()));
  protected readonly seeksTeacher = seeksTeacher;
  /**
   * Empty until both the exam and its lesson are there. The Cerfa's address is read only without a
   * `neph`, the one case in which `examDocuments` offers that paper.
   */
  protected readonly documents = computed(() => {
    const [exam, view] = [this.exam(), this.view()];
    const { neph, eligibleForRDVP } = this.current.student ?? {};
    if (!exam || !view) return [];
    const cerfaUrl = neph ? null : this.#cerfa.cerfa?.recto_url;
    return examDocuments(exam, view.started, { neph, eligibleForRDVP, cerfaUrl });
  });
  protected readonly cancelling = signal(false);
  /** The terms of a cancellation are those of now; null while that is being asked. */
  protected readonly isSure = linkedSignal<boolean | null>(() =>
    this.record.loadEnded() ? !this.record.error() : null,
  );
  readonly #checkouts = inject(Checkouts);

  /**
   * A reload may take the terms away while the window is open; it then closes by itself.
   */
  protected isConfirming(): boolean {
    return this.cancelling() && Boolean(this.view()?.cancellation);
  }
  protected hasContent(): boolean {
    return this.view() !== undefined;
  }

  /**
   * Shows a lesson from the list already held, and checks in the background that it still exists.
   * Only an exam needs a further request.
   */
  protected async enter(): Promise<Loaded> {
    if (!this.namesLesson) return;
    const view = this.view();
    if (!view) return this.turnAway();
    void this.#leaveIfGone();
    if (!view.examId) return;
    void this.#checkouts.look();
    const exam = await this.whileHere(this.#loadExam(view.examId));
    // A failure counts only while there is no exam to show; one loaded earlier stays on the page.
    return this.exam() ? undefined : exam;
  }

  /**
   * Opening the window asks for the terms afresh, so that the student reads those of now.
   */
  protected setCancelling(open: boolean): void {
    this.cancelling.set(open);
    if (open) void this.#look();
  }

  /**
   * Sends the cancellation under the terms that the student has `read`, and never under worse ones
   * that are known here.
   */
  protected async sendCancelLesson(read: Cancellation): Promise<void> {
    if (this.sending() || this.isOffline()) return;
    // It is free only while no instructor accepts. Where no look can tell, the window says so, and the
    // student decides: waiting for one might cost the credits.
    const isTold = read.due || this.isSure() === false;
    // Goes straight on if the window said that it costs something or that nobody can tell, or if
    // the list is sure and `moreThan48h` holds. Otherwise the list is asked once more. If that
    // fails, `isSure` becomes false, the window says so, and the next confirmation passes.
    if (!isTold && !(this.isSure() && read.moreThan48h)) {
      this.sending.set(true);
      const isSure = await this.#look();
      this.sending.set(false);
      if (!isSure) return;
    }
    // The wait may have carried the lesson past a limit, so the time is renewed before the terms
    // are read again.
    this.lookAtTheTime();
    const view = this.view();
    // It would cost more than the window said: the student reads it again.
    if (!view?.cancellation || (view.cancellation.due && !read.due)) return;
    await this.whileHere(
      this.send(
        () => this.actions.postCancelLesson(view.lesson),
        (outcome) => {
          if (outcome.ok) return { text: 'Ta leçon a bien été annulée !', kind: 'done' };
          if (mayHaveArrived(outcome.error))
            return { text: NOT_KNOWN, kind: 'told', duration: 8000 };
          // A refusal may mean that the lesson was called off already; its state is then told
          // instead of a failure.
          const held = this.view();
          return held?.calledOff
            ? { text: held.state.text, kind: 'told' }
            : { text: "Erreur : L'annulation de cette leçon a échoué !", kind: 'failed' };
        },
      ),
    );
    // Reached after a failed answer too, not just a success.
    await this.navigationService.goOn('lecons');
  }

  protected openBooklet(): void {
    void this.openLink('livret-apprentissage', { userId: this.current.remoteId });
  }

  /**
   * The address goes in under the name of the link's own placeholder, such as `convocationUrl`.
   */
  protected openDocument({ link, option, address, missing }: LessonDocument): void {
    if (address) void this.openLink(link, { [option]: address, target: '_system' });
    else this.launchToaster({ text: missing, kind: 'failed', duration: 5000 });
  }

  /**
   * Has the hour paid for, unless a fresh look at the exam shows that no credit is missing any
   * more.
   */
  protected async crediterCompte(automatic: boolean): Promise<void> {
    const end = await this.#checkouts.pay({
      sold: 'examCredits',
      // A failed look is handed on as it is, so that it doesn't pass for "nothing to pay".
      isNeedless: async () => {
        const exam = await this.#loadExam(this.view()?.examId ?? '');
        return exam.ok ? success(!awaitsCredit(exam.value)) : exam;
      },
      open: (isHere) => this.#openShop(automatic, isHere),
    });
    // Other endings need nothing more from this page.
    if (end !== 'needless') return;
    this.launchToaster(NOTHING_TO_PAY);
    // The list may still show the exam as waiting for credit.
    await this.record.reload({ quietly: true });
  }

  /**
   * Waits for the list that applies to this student, their own offers with a pricing zone and the
   * catalogue without, as `hourOffer` can't choose from a list that isn't loaded.
   */
  async #openShop(automatic: boolean, isHere: () => boolean): Promise<void> {
    const { student } = this.current;
    const offers = hasPricingZone(student)
      ? this.#offers.studentCustomOffersRecord
      : this.#offers.catalogue;
    await offers.whenLoaded();
    // Someone who left during the wait must not be taken to a payment page.
    if (!isHere()) return;
    const offer = hourOffer(student, this.#offers, automatic);
    if (offer) await this.openLink('paiement1hour', { paiementId: offer.id });
    else
      this.launchToaster({ text: 'Une erreur est survenue, réessaie plus tard', kind: 'failed' });
  }

  /**
   * Keeps the earlier exam on failure, and returns the result so that callers can tell the two
   * apart.
   */
  async #loadExam(id: string | number): Promise<Result<DrivingExam | null>> {
    const exam = await this.#exams.fetchDrivingExamenById(id);
    if (exam.ok) this.exam.set(exam.value);
    return exam;
  }

  /** The limit may have passed, or an instructor have accepted. */
  async #look(): Promise<boolean> {
    // Null shows that the answer is being asked for, and keeps an older one from being taken for
    // it.
    this.isSure.set(null);
    const asked = this.record.reload({ fresh: true, quietly: true });
    const list = await this.whileHere(atMost(PATIENCE, asked));
    // Done even without a list, as time has passed either way.
    this.lookAtTheTime();
    // A list that failed or took longer than `PATIENCE` counts as not sure.
    this.isSure.set(Boolean(list?.ok));
    return Boolean(list?.ok);
  }

  /** The device may have kept a lesson that the server no longer has. */
  async #leaveIfGone(): Promise<void> {
    // Waits for the load to end, as a lesson absent before that proves nothing.
    await this.whileHere(this.record.whenLoaded());
    if (!this.view()) await this.turnAway();
  }
}
