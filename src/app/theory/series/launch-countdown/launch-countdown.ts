import { Component, DestroyRef, inject, input, output, signal, type OnInit } from '@angular/core';

const words = ['3', '2', '1', "C'est parti\u00a0!"];

/** Covers the screen and counts: "3", "2", "1". A tap goes on at once. */
@Component({
  selector: 'launch-countdown',
  template: `
    <button type="button" aria-label="Passer le compte à rebours" (click)="end()">
      <i class="disc" [style.--grow]="grow"></i>
      @for (word of words; track word; let i = $index) {
        <b [style.animation-delay.ms]="reveal() + i * beat()" [style.--beat]="beat() + 'ms'">{{
          word
        }}</b>
      }
    </button>
  `,
  styleUrl: './launch-countdown.css',
})
export class LaunchCountdown implements OnInit {
  /** Milliseconds until the screen is covered, and for each word. */
  readonly reveal = input.required<number>();
  readonly beat = input.required<number>();
  readonly over = output<void>();

  protected readonly words = words;
  /** From a disc of 66 px to one that reaches the corners. */
  protected readonly grow = Math.ceil((2 * Math.hypot(innerWidth, innerHeight)) / 66);
  readonly #ended = signal(false);
  readonly #leaving = inject(DestroyRef);

  ngOnInit(): void {
    const timer = setTimeout(() => this.end(), this.reveal() + words.length * this.beat());
    this.#leaving.onDestroy(() => clearTimeout(timer));
  }

  protected end(): void {
    if (this.#ended()) return;
    this.#ended.set(true);
    this.over.emit();
  }
}
