import { DestroyRef, inject, signal } from '@angular/core';
import { theoryTest } from '../../../environments/exam-rules';
import { Countdown } from './offered/media/countdown';

/** The answer is taken one second after the button is full. */
const TIME_TO_ANSWER = (theoryTest.seconds + 1) * 1000;

/** The time that the student has for an answer, in mock exams and sudden death. */
export class AnswerTime {
  /** Null before it runs. */
  readonly state = signal<'running' | 'paused' | null>(null);
  #countdown: Countdown | null = null;

  constructor(private readonly over: () => void) {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start(): void {
    if (this.state()) return;
    this.#countdown = new Countdown(TIME_TO_ANSWER, this.over);
    this.resume();
  }
  pause(): void {
    if (!this.#countdown) return;
    this.#countdown.pause();
    this.state.set('paused');
  }
  resume(): void {
    if (!this.#countdown) return;
    this.#countdown.resume();
    this.state.set('running');
  }
  /** For good: an answer that was not taken can be sent again without haste. */
  stop(): void {
    this.pause();
    this.#countdown = null;
  }
}
