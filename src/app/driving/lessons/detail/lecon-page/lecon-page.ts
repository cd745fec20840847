import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TraceMethods } from '../../../../core/debug/trace-methods';
import { OffersService } from '../../../../core/records/offers-service';
import { CerfaService } from '../../../../exams/offered/cerfa-service';
import { awaitsCredit, type DrivingExam } from '../../../../exams/offered/driving-exam';
import { ExamenConduiteService } from '../../../../exams/offered/examen-conduite-service';
import type { Loaded } from '../../../../shell/page/base-page';
import { PageFrame } from '../../../../shell/page/page-frame/page-frame';
import { QrnIcon, QrnPicture } from '../../../../ui';
import { statusText } from '../../../../ui/date-picker/lesson-marks';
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

  protected readonly namesLesson = Number(this.#lessonId) > 0;
  protected readonly view = computed(() => this.views().find(({ id }) => id === this.#lessonId));
  protected readonly exam = signal<DrivingExam | null>(null);
  protected readonly awaitingCredit = computed(() => awaitsCredit(this.exam()));
  protected readonly documents = computed(() => {
    const [exam, view] = [this.exam(), this.view()];
    const { neph, eligibleForRDVP } = this.current.student ?? {};
    if (!exam || !view) return [];
    const cerfaUrl = neph ? null : this.#cerfa.cerfa?.recto_url;
    return examDocuments(exam, view.started, { neph, eligibleForRDVP, cerfaUrl });
  });
  protected readonly cancelling = signal(false);
  protected readonly statusText = statusText;

  protected isConfirming(): boolean {
    return this.cancelling() && Boolean(this.view()?.cancellation);
  }
  protected hasContent(): boolean {
    return this.view() !== undefined;
  }

  protected async enter(): Promise<Loaded> {
    if (!this.namesLesson) return;
    const view = this.view();
    if (!view) return this.turnAway();
    void this.#leaveIfGone();
    if (!view.examId) return;
    const exam = await this.whileHere(this.#exams.fetchDrivingExamenById(view.examId));
    if (exam.ok) this.exam.set(exam.value);
    return this.exam() ? undefined : exam;
  }

  /** The terms are those of now: the limit may have passed, or an instructor have accepted. */
  protected setCancelling(open: boolean): void {
    this.cancelling.set(open);
    if (!open) return;
    this.lookAtTheTime();
    void this.record.reload();
  }

  protected async sendCancelLesson(read: Cancellation): Promise<void> {
    if (this.sending() || this.isOffline()) return;
    if (read.waitingForConfirm && !read.moreThan48h) {
      // It is free only for as long as no instructor accepts.
      this.sending.set(true);
      await this.whileHere(this.record.reload());
      this.sending.set(false);
    }
    this.lookAtTheTime();
    const view = this.view();
    // It would cost more than the window said: the student reads it again.
    if (!view?.cancellation || (view.cancellation.due && !read.due)) return;
    await this.whileHere(
      this.send(
        () => this.actions.postCancelLesson(view.lesson),
        ({ ok }) => {
          if (ok) return { text: 'Ta leçon a bien été annulée !', kind: 'done' };
          const held = this.view();
          return held?.calledOff
            ? { text: statusText(held.status), kind: 'told' }
            : { text: "Erreur : L'annulation de cette leçon a échoué !", kind: 'failed' };
        },
      ),
    );
    await this.navigationService.goOn('lecons');
  }

  protected openBooklet(): void {
    void this.openLink('livret-apprentissage', { userId: this.current.remoteId });
  }

  protected openDocument({ link, option, address, missing }: LessonDocument): void {
    if (address) void this.openLink(link, { [option]: address, target: '_system' });
    else this.launchToaster({ text: missing, kind: 'failed', duration: 5000 });
  }

  protected crediterCompte(automatic: boolean): void {
    const offer = hourOffer(this.#offers.offers, automatic);
    if (offer) void this.openLink('paiement1hour', { paiementId: offer.id });
    else
      this.launchToaster({ text: 'Une erreur est survenue, réessaie plus tard', kind: 'failed' });
  }

  /** The device may have kept a lesson that the server no longer has. */
  async #leaveIfGone(): Promise<void> {
    await this.whileHere(this.record.whenLoaded());
    if (!this.view()) await this.turnAway();
  }
}
