import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { counted } from '../../../core/util/plural';
import { BackPressed, HoldFocus, QrnIcon, QrnPicture } from '../../../ui';
import { ExamProgress } from '../exam-progress';
import { ExamQueueModal } from './exam-queue-modal';

const STEPS = [
  'On compte les élèves en attente dans ta zone',
  'On cherche les places dispo autour de toi',
  'On calcule les délais moyens de tes centres',
];
/** How long a step runs, and how long it then shows as done. */
const BEATS = STEPS.flatMap(() => [2500, 1000]);

/** The student's position among those who wait for a place at the driving exam. */
@Component({
  selector: 'exam-queue-window',
  imports: [BackPressed, HoldFocus, QrnIcon, QrnPicture],
  templateUrl: './exam-queue-window.html',
  styleUrl: './exam-queue-window.css',
})
export class ExamQueueWindow {
  protected readonly modal = inject(ExamQueueModal);
  readonly #beat = signal(0);
  #timer?: ReturnType<typeof setTimeout>;

  protected readonly estimating = computed(() => this.#beat() < BEATS.length);
  protected readonly queue = inject(ExamProgress).queue;
  protected readonly steps = computed(() =>
    STEPS.map((text, i) => {
      const passed = this.#beat() - 2 * i;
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
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#timer));
    this.#play(0);
  }

  #play(beat: number): void {
    // The newest answer may have taken the student out of the queue.
    if (!this.queue()) return this.modal.goOn();
    this.#beat.set(beat);
    if (beat < BEATS.length) this.#timer = setTimeout(() => this.#play(beat + 1), BEATS[beat]);
  }
}
