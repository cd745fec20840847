/*
 * Lays its pictures over each other in one grid cell and makes one visible at a time, swapping
 * them by timer unless stop is set. It reports imageLoaded once, when as many loads have come as
 * there are pictures, and passes failures on.
 */
import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { ImageComponent } from './image-component';

/** Two pictures in turn, a second each, from when both are there. */
@Component({
  selector: 'gif-comp',
  imports: [ImageComponent],
  template: `
    @for (src of pictures(); track $index) {
      <image-comp
        [src]="src"
        [alt]="alt()"
        [class.hidden]="$index !== turn()"
        (imageLoaded)="count()"
        (failed)="failed.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    image-comp {
      grid-area: 1 / 1;
      min-height: 0;
    }
    .hidden {
      visibility: hidden;
    }
  `,
})
export class GifComponent {
  readonly pictures = input.required<readonly string[]>();
  readonly alt = input('');
  readonly stop = input(false);
  readonly imageLoaded = output();
  readonly failed = output();

  /**
   * The second picture shows first; 1 - turn then swaps between index 0 and 1, so this works for
   * two pictures.
   */
  protected readonly turn = signal(1);
  #loaded = 0;

  constructor() {
    const timer = setInterval(() => {
      if (!this.stop()) this.turn.update((turn) => 1 - turn);
    }, 1000);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
  }

  protected count(): void {
    if (++this.#loaded === this.pictures().length) this.imageLoaded.emit();
  }
}
