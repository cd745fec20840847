import { Component, effect, input, output, signal } from '@angular/core';
import { timeOf } from '../taps/tap-guard';

/** Nobody has read what an act costs, and decided, in less; in milliseconds, as the style has it. */
const DECISION = 800;

/**
 * Sends what costs something or can't be undone. For its first 800 ms, and again when it says
 * something else, it fills up and does nothing, whoever presses it and however; so it does once it
 * has sent the act, which makes a double tap one.
 */
@Component({
  selector: 'act-button',
  template: `
    <button
      type="button"
      [class]="'btn ' + look()"
      [disabled]="disabled()"
      [attr.aria-disabled]="(waits() && !busy()) || null"
      [attr.aria-busy]="busy() || null"
      (click)="press($event)"
    >
      <span class="label">{{ label() }}</span>
      @if (busy()) {
        <i class="spinner"></i>
      } @else if (waits() && !disabled()) {
        <i class="wait"></i>
      }
    </button>
  `,
  styleUrl: './act-button.css',
})
export class ActButton {
  readonly label = input.required<string>();
  readonly look = input<'primary' | 'secondary'>('primary');
  readonly disabled = input(false);
  /** The act is on its way. */
  readonly busy = input(false);
  readonly act = output();

  protected readonly waits = signal(true);
  readonly #acts = signal(0);
  #readAt = Infinity;

  constructor() {
    effect((onCleanup) => {
      this.label();
      this.#acts();
      this.waits.set(true);
      this.#readAt = Infinity;
      let timer: ReturnType<typeof setTimeout>;
      // Before it is drawn, nobody reads it.
      const frame = requestAnimationFrame(() => {
        this.#readAt = performance.now() + DECISION;
        timer = setTimeout(() => this.waits.set(false), DECISION);
      });
      onCleanup(() => {
        cancelAnimationFrame(frame);
        clearTimeout(timer);
      });
    });
  }

  protected press(event: Event): void {
    if (this.busy() || timeOf(event) < this.#readAt) return;
    this.#readAt = Infinity;
    this.#acts.update((acts) => acts + 1);
    this.act.emit();
  }
}
