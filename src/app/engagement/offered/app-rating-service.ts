import { type DestroyRef, inject, Service } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import { BehaviorSubject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ConfigUserService } from '../../core/config/config-user-service';
import { TraceMethods } from '../../core/debug/trace-methods';
import { StorePage } from '../../core/outlets/store-page';
import { BackStack } from '../../core/ports/back-stack';
import type { Student } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { STORE_REVIEW } from '../../platform/review/store-review';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { ScreenCover } from '../../shell/screen-cover';
import type { Session } from '../../theory/engine/offered/session';
import { returnFocus } from '../../ui/dialog/return-focus';
import { dueStep, finishedSessions } from '../rating-rules';

/** The screens of the rating page: 0 and 1 ask the question. */
export const HAPPY = 2;
export const DISAPPOINTED = 3;

/** A phone that asks for stars says nothing when it doesn't: then its store opens. */
export const ASKED_IN_VAIN = 5000;

/** The page that asks. */
type Asker = Pick<DestroyRef, 'destroyed'>;

/** Asks a student on a phone what they think of the application, once a step on their way. */
@TraceMethods('AppRatingService')
@Service()
export class AppRatingService {
  readonly #config = inject(ConfigUserService);
  readonly #student = inject(CurrentStudent);
  readonly #navigation = inject(NavigationService);
  readonly #back = inject(BackStack);
  readonly #cover = inject(ScreenCover);
  readonly #alerts = inject(AlertController);
  readonly #store = inject(StorePage);
  readonly #device = inject(Device);
  readonly #rating = new BehaviorSubject(0);

  readonly launchReview = inject(STORE_REVIEW);
  /** Which of its screens the rating page shows. */
  readonly rating$ = this.#rating.asObservable();
  /** The question has led to the rating page. */
  launched = false;

  displayRatingSlider(screen: number): void {
    this.#rating.next(screen);
  }

  /** Pages don't wait for it. `sessions`: all of the student's. */
  async checkRating(
    student: Student | null,
    sessions: readonly Session[],
    page: Asker,
  ): Promise<void> {
    if (!sessions.length || !this.#device.isPhone) return;
    const finished = finishedSessions(sessions);
    let step: number | null = null;
    let done = 0;
    await this.#config.update(student, (now) => {
      done = now.appRatingStepDone ?? 0;
      step = now.appRatingDone ? null : dueStep(finished, done);
      return step === null ? {} : { appRatingStepDone: step };
    });
    if (step === null || (await this.launchAppRating(page))) return;
    await this.#config.update(student, () => ({ appRatingStepDone: done }));
  }

  /** False when the student has left the page or opened something meanwhile: it stays due. */
  async launchAppRating(page: Asker): Promise<boolean> {
    const alert = await this.#alerts.create({
      mode: 'ios',
      header: 'Que penses-tu de Quorna ?',
      message:
        "Ton avis nous intéresse ! Choisis l'une des réponses ci-dessous pour nous aider à améliorer l'application.",
      buttons: [
        { text: "J'adore", handler: () => void this.#answered(HAPPY) },
        { text: 'Je suis déçu-e', handler: () => void this.#answered(DISAPPOINTED) },
        { text: 'Plus tard', role: 'cancel' },
      ],
    });
    if (page.destroyed || this.#cover.isCovered) {
      alert.remove();
      return false;
    }
    const gone = alert.onDidDismiss();
    returnFocus(gone);
    void gone.then(this.#back.add(() => void alert.dismiss()));
    await alert.present();
    return true;
  }

  /** The phone's own question; where an iPhone doesn't ask it, its store opens. */
  async rate(): Promise<void> {
    if (!(await this.launchReview.isRatingSupported())) return;
    let waiting: ReturnType<typeof setTimeout> | undefined;
    this.launchReview.rating().subscribe({
      next: (status) => {
        clearTimeout(waiting);
        if (status === 'requested') waiting = setTimeout(() => this.openStore(), ASKED_IN_VAIN);
      },
      error: () => {
        clearTimeout(waiting);
        this.openStore();
      },
    });
  }

  openStore(): void {
    if (this.#device.kind === 'ios') void this.#store.open();
  }

  /** The school's own people go straight to the stars. */
  async #answered(screen: number): Promise<void> {
    const email = this.#student.student?.email ?? '';
    if (environment.staffEmails.some((part) => email.includes(part))) return this.rate();
    this.displayRatingSlider(screen);
    this.launched = true;
    await this.#navigation.open('rating', { forceRoot: true });
  }
}
