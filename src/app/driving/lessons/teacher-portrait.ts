/*
 * Shows the picture at `src`, or else what the parent puts inside the tag, with the silhouette as
 * the default for that.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { QrnPicture } from '../../ui';

/** The instructor's picture; a silhouette when there is none, or it doesn't come. */
@Component({
  selector: 'teacher-portrait',
  imports: [QrnPicture],
  template: `
    @if (shown(); as src) {
      <img alt="" [src]="src" (error)="shown.set(null)" />
    } @else {
      <ng-content><qrn-picture name="bust-in-silhouette" /></ng-content>
    }
  `,
  styles: `
    :host {
      overflow: hidden;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  host: { class: 'tile small sky' },
})
export class TeacherPortrait {
  readonly src = input.required<string | null>();

  /**
   * A writable copy of the input: a failed image sets it to null, and a new `src` starts it
   * afresh, so one broken picture doesn't hide the next.
   */
  protected readonly shown = linkedSignal(this.src);
}
