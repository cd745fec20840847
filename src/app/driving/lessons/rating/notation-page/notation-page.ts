/*
 * Leads the student through the lessons to rate, one form at a time. `load` refreshes the record
 * and `#showNext` picks a lesson from it; the form's rating comes back to `sendNotation`, which
 * posts it and then shows the next lesson or leaves. `sending` guards the whole round, and on the
 * ways that leave the page it stays true on purpose, so nothing is posted twice.
 */
import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { TraceMethods } from '../../../../core/debug/trace-methods';
import type { ServiceError } from '../../../../core/errors/service-error';
import { mayHaveArrived } from '../../../../core/http/settle';
import { NetworkService } from '../../../../core/network/network-service';
import { failure } from '../../../../core/result';
import { BasePage, type Loaded } from '../../../../shell/page/base-page';
import { PageFrame } from '../../../../shell/page/page-frame/page-frame';
import { refusalText } from '../../../../shell/page/refusal-text';
import { tapsBelongTo } from '../../../../ui/taps/tap-guard';
import type { DrivingLesson } from '../../offered/driving-lesson';
import { CANNOT_BE_RATED, LessonActions, type LessonRating } from '../../offered/lesson-actions';
import { LessonsService } from '../../offered/lessons-service';
import { wayOut } from '../../way-out';
import { RatingForm } from '../rating-form/rating-form';
import { nextToRate } from '../rating-rules';

/**
 * 403 and 404 are settled by their status. After them comes the case where the rating may have
 * been received, which must not read like a plain failure.
 */
function whyNotRated(error: ServiceError): string {
  if (error.status === 403) return 'Cette leçon a déjà été notée';
  if (error.status === 404) return "Cette leçon n'existe pas !";
  if (mayHaveArrived(error))
    return 'Nous ne savons pas encore si ta note est enregistrée. Valide à nouveau\u00a0: elle ne comptera qu’une fois.';
  return refusalText(error, {
    otherwise: 'Une erreur s’est produite. Merci de réessayer plus tard',
  });
}

/** The lessons that have no rating yet, one after the other, the latest first. */
@TraceMethods('NotationPage')
@Component({
  selector: 'notation-page',
  imports: [PageFrame, RatingForm],
  template: `
    <page-frame [page]="this" [heading]="heading()" back="conduite" tab="conduite" bars="tabs">
      <ng-template #content>
        <!-- Each lesson gets a form of its own. -->
        @for (lesson of shown(); track lesson.id) {
          <rating-form [lesson]="lesson" [sending]="sending()" (rated)="sendNotation($event)" />
        }
      </ng-template>
    </page-frame>
  `,
})
export class NotationPage extends BasePage {
  readonly #record = inject(LessonsService).newUnratedLessonsRecord;
  readonly #actions = inject(LessonActions);
  readonly #network = inject(NetworkService);
  readonly #page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Made while the page is built, because `wayOut` injects services and notes who is here at that
   * moment.
   */
  readonly #wayOut = wayOut();
  readonly #count = signal(0);

  protected readonly shown = signal<readonly DrivingLesson[]>([]);
  protected readonly sending = signal(false);
  protected readonly heading = computed(() =>
    this.#count() ? `Leçons à noter : ${this.#count()}` : 'Leçons à noter',
  );

  constructor() {
    super();
    // The next lesson's reasons come up where "Valider" was.
    tapsBelongTo(() => this.shown()[0]?.id);
  }

  protected async load(): Promise<Loaded> {
    if (this.#network.isOffline()) return this.openLink('disconnected');
    void this.#record.reload();
    await this.whileHere(this.#record.whenLoaded());
    // A lesson at hand goes before an error: the error matters only when there is nothing to show.
    if (this.#showNext()) return;
    const error = this.#record.error();
    return error ? failure(error) : this.#wayOut('Aucune leçon à noter : tu vas être redirigé.');
  }

  protected async sendNotation(rating: LessonRating): Promise<void> {
    if (this.sending() || this.isOffline()) return;
    this.sending.set(true);
    const outcome = await this.outcomeOf(this.#actions.postUserNotation(rating));
    const leave = () => void this.navigationService.goOn('conduite');
    if (outcome.ok) {
      this.launchToaster({ text: 'Ta leçon a bien été notée', kind: 'done', duration: 8000 });
      // Moves on only if the rated lesson has left the record; while it is still listed,
      // `#showNext` keeps it.
      if (!this.#showNext()) return leave();
      this.sending.set(false);
      // The page itself stays for the next lesson, so it has to be scrolled back up. Focus goes to
      // the page, since the old form is replaced.
      this.#page.scrollTop = 0;
      this.#page.focus({ preventScroll: true });
      return;
    }
    const kind = mayHaveArrived(outcome.error) ? 'told' : 'failed';
    this.launchToaster({ text: whyNotRated(outcome.error), kind, duration: 8000 });
    // An error without a status counts as 0. When the lesson can't be rated, `sending` stays true
    // for the three seconds in which the message is read.
    if (CANNOT_BE_RATED.includes(outcome.error.status ?? 0)) this.after(3000, leave);
    // The student keeps what was written, and tries again.
    else this.sending.set(false);
  }

  /** A lesson that is being rated stays. */
  #showNext(): boolean {
    const lessons = this.#record.list();
    // With A on screen and a later B in the list, A stays and is replaced by the record's copy;
    // the same id keeps its form and what was typed. Once A is gone, the lesson that ended last is
    // taken.
    const next = lessons.find(({ id }) => id === this.shown()[0]?.id) ?? nextToRate(lessons);
    if (!next) return false;
    this.shown.set([next]);
    // Counts the lesson on screen too: with three left the heading says 3.
    this.#count.set(lessons.length);
    return true;
  }
}
