import { NgComponentOutlet } from '@angular/common';
import { Component, DestroyRef, inject, signal, type Type } from '@angular/core';
import { CurrentStudent } from '../../../core/student/current-student';
import { atMost } from '../../../core/util/waits';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { ExamProgress } from '../exam-progress';

/** A reservation that is slower than this does not hold the student. */
const PATIENCE = 2000;

/**
 * The way from an exam card to the follow-up page: `open()` tells first their position to a student
 * who waits in a queue.
 */
@Component({
  selector: 'exam-queue-modal',
  imports: [NgComponentOutlet],
  template: `<ng-container [ngComponentOutlet]="window()" />`,
})
export class ExamQueueModal {
  readonly #progress = inject(ExamProgress);
  readonly #current = inject(CurrentStudent);
  readonly #navigation = inject(NavigationService);
  readonly #leaving = inject(DestroyRef);
  readonly #opening = signal(false);

  /** The reservation is being asked: the card shows that its tap counted. */
  readonly opening = this.#opening.asReadonly();

  /** Few wait in a queue: its code comes with the tap. */
  protected readonly window = signal<Type<unknown> | null>(null);

  async open(): Promise<void> {
    if (this.#opening() || this.window()) return;
    const isHere = this.#current.presence();
    const asked = this.#progress.loadReservation();
    this.#opening.set(true);
    if (!this.#progress.queue()) await atMost(PATIENCE, asked);
    const code = this.#progress.queue() && (await import('./exam-queue-window').catch(() => null));
    this.#opening.set(false);
    if (this.#leaving.destroyed || !isHere()) return;
    if (code) this.window.set(code.ExamQueueWindow);
    else this.goOn();
  }

  close(): void {
    this.window.set(null);
  }

  goOn(): void {
    this.close();
    void this.#navigation.open('mon-inscription-examen');
  }
}
