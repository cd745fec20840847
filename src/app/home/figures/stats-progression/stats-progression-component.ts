/*
 * Lets the student page through the scores of one kind of session. The state is a chain of
 * signals: the training record and the chosen kind give the scores, new scores put the page back
 * to 1, and both together give the slice shown. Page numbers grow towards the past, which is why
 * the left arrow key adds 1 and the right one takes 1 away. Loading is started by the record's own
 * due$ stream.
 */
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CurrentStudent } from '../../../core/student/current-student';
import { keptOptions, QrnIcon, Screen } from '../../../ui';
import { SwipeDirective } from '../../../ui/gestures/swipe-directive';
import { CustomRadioComponent } from '../../../ui/radio/custom-radio-component';
import type { SessionMode } from '../../../theory/engine/offered/session';
import { TrainingRecord } from '../training-record';
import { fakeForNoDatas, pageOf, scoresOf } from './chart';
import { ScorePlot } from './score-plot';

export interface StatsProgressionOptions {
  /** On the dashboard: no card, no title, a lower chart. */
  calledFrom: 'stats' | 'dashboard';
}

/** The student's scores over time, eight a page. It loads them by itself. */
@Component({
  selector: 'stats-progression-comp',
  imports: [CustomRadioComponent, QrnIcon, ScorePlot, SwipeDirective],
  templateUrl: './stats-progression-component.html',
  styleUrls: ['../stats-block.css', './stats-progression-component.css'],
  host: {
    '[class.card]': 'isOnPage()',
    '(document:keydown.arrowLeft)': 'handleKeyboardEvent($event, 1)',
    '(document:keydown.arrowRight)': 'handleKeyboardEvent($event, -1)',
  },
})
export class StatsProgressionComponent {
  readonly compOptions = input<Partial<StatsProgressionOptions> | null>();

  readonly #record = inject(TrainingRecord);
  readonly #screen = inject(Screen);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #injector = inject(Injector);
  protected readonly current = inject(CurrentStudent);

  readonly #options = keptOptions<StatsProgressionOptions>(this.compOptions, {
    calledFrom: 'stats',
  });
  protected readonly isOnPage = computed(() => this.#options().calledFrom === 'stats');
  protected readonly kinds = computed(() => ({
    options: [
      { value: 'Zaz::TrainingSession', text: 'Entraînements' },
      {
        value: 'Zaz::ExamSession',
        text: this.#screen.width() > 767 ? 'Examens blancs' : 'Examens',
      },
    ],
    isSmall: true,
  }));
  readonly #kind = signal<SessionMode>('Zaz::TrainingSession');
  protected readonly sample = fakeForNoDatas;

  protected readonly training = this.#record.training;
  /**
   * A guest has no scores here, even if the record holds sessions.
   */
  readonly #scores = computed(() => {
    const sessions = this.current.isGuest() ? null : this.training()?.sessions;
    return scoresOf(sessions ?? [], this.#kind());
  });
  /**
   * Starts again at the newest scores when the kind changes or sessions are loaded, since page 3
   * of one list may not exist in the other.
   */
  protected readonly page = linkedSignal({ source: this.#scores, computation: () => 1 });
  /**
   * Null without scores, as pageOf would divide by zero for the average. With 20 scores, page 1
   * holds the last 8, page 2 the 8 before, and page 3 the first 4.
   */
  protected readonly shown = computed(() =>
    this.#scores().length ? pageOf(this.#scores(), this.page()) : null,
  );

  constructor() {
    // takeUntilDestroyed without an argument needs an injection context, so this has to stay in
    // the constructor.
    this.#record.due$.pipe(takeUntilDestroyed()).subscribe(() => void this.#record.load());
  }

  protected getCustomRadioSelection(value: unknown): void {
    // The value is not checked: it has to be one of those offered in `kinds`.
    this.#kind.set(value as SessionMode);
  }

  /** 1 for older scores, -1 for newer ones. */
  protected changePage(delta: 1 | -1): void {
    // Stops at both ends. With 20 scores, page 3 has nothing older and page 1 nothing newer;
    // without scores `shown` is null and no step to older ones is possible.
    if (delta > 0 ? !this.shown()?.hasOlder : this.page() === 1) return;
    this.page.update((page) => page + delta);
    // Focus outside the chart is left alone, as when the keys turn the page merely because the
    // pointer is over it.
    if (!this.#hasFocus()) return;
    // The arrow or the point that had it may be gone.
    afterNextRender(
      () => this.#hasFocus() || this.#element.querySelector<HTMLElement>('footer button')?.focus(),
      { injector: this.#injector },
    );
  }

  /** In a switch or a field the arrow keys have their own work. */
  protected handleKeyboardEvent({ target }: Event, delta: 1 | -1): void {
    if (target instanceof HTMLInputElement && target.matches(':focus-visible')) return;
    // The keys are listened for on the whole document, so without this test an arrow pressed
    // anywhere would turn the page.
    if (this.#hasFocus() || this.#element.matches(':hover')) this.changePage(delta);
  }

  #hasFocus(): boolean {
    return this.#element.contains(document.activeElement);
  }
}
