import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { CurrentStudent } from '../../../core/student/current-student';
import { counted } from '../../../core/util/plural';
import { atMost } from '../../../core/util/waits';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { BackPressed, HoldFocus, QrnIcon, QrnPicture } from '../../../ui';
import { ExamProgress } from '../exam-progress';

const STEPS = [
  'On compte les élèves en attente dans ta zone',
  'On cherche les places dispo autour de toi',
  'On calcule les délais moyens de tes centres',
];
/** How long a step runs, and how long it then shows as done. */
const BEATS = STEPS.flatMap(() => [2500, 1000]);
/** A reservation that is slower than this does not hold the student. */
const PATIENCE = 2000;

/**
 * The way from an exam card to the follow-up page: `open()` tells first their position to a student
 * who waits in a queue.
 */
@Component({
  selector: 'exam-queue-modal',
  imports: [BackPressed, HoldFocus, QrnIcon, QrnPicture],
  templateUrl: './exam-queue-modal.html',
  styleUrl: './exam-queue-modal.css',
})
export class ExamQueueModal {
  readonly #progress = inject(ExamProgress);
  readonly #current = inject(CurrentStudent);
  readonly #navigation = inject(NavigationService);
  readonly #leaving = inject(DestroyRef);
  readonly #opening = signal(false);
  /** How many beats have passed; null while it is closed. */
  readonly #beat = signal<number | null>(null);
  #timer?: ReturnType<typeof setTimeout>;

  /** The reservation is being asked: the card shows that its tap counted. */
  readonly opening = this.#opening.asReadonly();

  protected readonly shown = computed(() => this.#beat() !== null);
  protected readonly estimating = computed(() => (this.#beat() ?? 0) < BEATS.length);
  protected readonly queue = this.#progress.queue;
  protected readonly steps = computed(() =>
    STEPS.map((text, i) => {
      const passed = (this.#beat() ?? 0) - 2 * i;
      return { text, running: passed === 0, done: passed > 0 };
    }),
  );
  protected readonly gain = computed(() => {
    const won = this.queue()?.variation_at_j7;
    if (won === null || won === undefined) return '';
    if (won <= 0) return "Mis à jour aujourd'hui";
    return `+ ${counted(won, 'place')} depuis une semaine\u00a0!`;
  });

  constructor() {
    this.#leaving.onDestroy(() => clearTimeout(this.#timer));
  }

  async open(): Promise<void> {
    if (this.#opening() || this.shown()) return;
    const { remoteId } = this.#current;
    const asked = this.#progress.loadReservation();
    if (!this.queue()) {
      this.#opening.set(true);
      await atMost(PATIENCE, asked);
      this.#opening.set(false);
      if (this.#leaving.destroyed || remoteId !== this.#current.remoteId) return;
    }
    if (this.queue()) this.#play(0);
    else this.goOn();
  }

  protected close(): void {
    clearTimeout(this.#timer);
    this.#beat.set(null);
  }

  protected goOn(): void {
    this.close();
    void this.#navigation.open('mon-inscription-examen');
  }

  #play(beat: number): void {
    // The newest answer may have taken the student out of the queue.
    if (!this.queue()) return this.goOn();
    this.#beat.set(beat);
    if (beat < BEATS.length) this.#timer = setTimeout(() => this.#play(beat + 1), BEATS[beat]);
  }
}
