/*
 * Turns the percent and the done flag of the page loader into a bar that grows and then fades out.
 * Both pass through a linked signal, which needs its own last value to tell a new load from
 * progress in the running one.
 */
import { Component, inject, linkedSignal } from '@angular/core';
import { PageLoaderService } from '../../core/loading/page-loader-service';

interface Load {
  nth: number;
  percent: number;
  done: boolean;
}

/** The thin bar at the top of the window. It never goes back while a page loads. */
@Component({
  selector: 'qrn-load-bar',
  template: `
    @for (load of [bar()]; track load.nth) {
      <i [class.done]="load.done" [style.--reached]="load.percent / 100"></i>
    }
  `,
  styles: `
    i {
      position: fixed;
      inset: 0 0 auto;
      height: 3px;
      z-index: 100000;
      background: var(--color-bright);
      transform: scaleX(var(--reached));
      transform-origin: left;
      transition:
        transform 0.2s ease-out,
        opacity 0.2s 0.1s;
      pointer-events: none;
    }
    i.done {
      opacity: 0;
    }
    @starting-style {
      i {
        transform: scaleX(0);
      }
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class LoadBar {
  readonly #loader = inject(PageLoaderService);

  protected readonly bar = linkedSignal<Omit<Load, 'nth'>, Load>({
    source: () => ({ percent: this.#loader.percent(), done: this.#loader.done() }),
    computation: (now, previous) => {
      // Starting as done makes the first unfinished state open load 1.
      const before = previous?.value ?? { nth: 0, percent: 0, done: true };
      // Keeps number and percent, so the bar fades where it stands. Reports of 30, 20 and 60 show
      // 30, 30 and 60; after done, a 10 opens the next load at 10.
      if (now.done) return { ...before, done: true };
      return before.done
        ? { ...now, nth: before.nth + 1 }
        : { ...before, percent: Math.max(before.percent, now.percent) };
    },
  });
}
