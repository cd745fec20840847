import { computed, Directive, inject, Injector, signal } from '@angular/core';
import type { ToasterOptions } from '../../core/ports/notices';
import { failure } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { PurchasesState } from '../../core/student/purchases-state';
import { Clock } from '../../core/util/clock';
import { until } from '../../core/util/until';
import { BasePage, type Loaded } from '../../shell/page/base-page';
import { LessonActions } from './offered/lesson-actions';
import { lessonView } from './offered/lesson-view';
import { LessonsService } from './offered/lessons-service';
import { wayOut } from './way-out';

/** What the list and the detail share: the lessons as time passes, and who may see them. */
@Directive()
export abstract class LessonsPage extends BasePage {
  protected readonly current = inject(CurrentStudent);
  protected readonly actions = inject(LessonActions);
  protected readonly record = inject(LessonsService).lessonsRecord;
  protected readonly purchases = inject(PurchasesState);
  protected readonly injector = inject(Injector);
  readonly #clock = inject(Clock);
  readonly #wayOut = wayOut();
  readonly #looked = signal(Date.now());

  protected readonly views = computed(() => {
    const now = Math.max(this.#clock.now().getTime(), this.#looked());
    return this.record.list().map((lesson) => lessonView(lesson, now));
  });
  /** An answer of the student is on its way to the server. */
  protected readonly sending = signal(false);

  /** A window asks the student to confirm: the bars step back. */
  protected abstract isConfirming(): boolean;
  /** The lessons at hand make a page, whatever newer ones are on their way. */
  protected abstract hasContent(): boolean;
  /** The student may stay: the rest of the page's load. */
  protected abstract enter(): Promise<Loaded> | Loaded;

  protected async load(): Promise<Loaded> {
    if (this.current.isGuest()) return this.turnAway();
    if (!this.loaded()) this.isOffline();
    void this.record.reload();
    await this.whileHere(
      Promise.all([
        Promise.race([this.record.whenLoaded(), until(() => this.hasContent(), this.injector)]),
        Promise.race([this.purchases.whenLoaded(), until(() => this.#owns(), this.injector)]),
      ]),
    );
    const error = this.record.error();
    if (error && !this.hasContent()) return failure(error);
    return this.#owns() || !this.purchases.known() ? this.enter() : this.turnAway();
  }

  protected turnAway(): Promise<void> {
    return this.#wayOut('Oups ! Tu n’as pas accès à cette page', { comeBack: true });
  }

  /** The clock moves by the minute; what costs money is decided by the instant. */
  protected lookAtTheTime(): void {
    this.#looked.set(Date.now());
  }

  /** One request at a time. Its outcome is told also when the student has gone to another page. */
  protected async send<T>(request: () => Promise<T>, told: (outcome: T) => Told): Promise<T> {
    const isHere = this.current.presence();
    this.sending.set(true);
    const outcome = await request();
    this.sending.set(false);
    if (isHere()) this.actions.tell({ duration: 5000, ...told(outcome) });
    return outcome;
  }

  #owns(): boolean {
    const owned = this.purchases.summary();
    return owned.hasHours() || owned.isPackPermis();
  }
}

type Told = Pick<ToasterOptions, 'text' | 'kind' | 'duration'>;
