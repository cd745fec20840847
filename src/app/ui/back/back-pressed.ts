import { afterNextRender, Directive, output, signal } from '@angular/core';
import { closeOnBack } from './close-on-back';

/** For a window that Escape leaves open: `(backPressed)` tells of the browser's and the phone's Back. */
@Directive({ selector: '[backPressed]' })
export class BackPressed {
  readonly backPressed = output();

  constructor() {
    // Once drawn, so as to lie above the window's own claim to Back.
    const drawn = signal(false);
    afterNextRender(() => drawn.set(true));
    closeOnBack(() => this.backPressed.emit(), drawn);
  }
}
