import { Component, input, linkedSignal } from '@angular/core';
import { instructorPhoto } from '../../core/meeting-points/formats';
import { QrnIcon } from '../icon/qrn-icon';

/** An instructor's portrait, 48 px unless its host says otherwise; an icon where there is none. */
@Component({
  selector: 'instructor-photo',
  imports: [QrnIcon],
  template: `
    @if (photo(); as address) {
      <img alt="" loading="lazy" draggable="false" [src]="address" (error)="photo.set(null)" />
    } @else {
      <qrn-icon name="User" />
    }
  `,
  styles: `
    :host {
      overflow: hidden;
      color: var(--color-secondary-1);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  host: { class: 'tile small sky' },
})
export class InstructorPhoto {
  /** The server's `picture_url`. */
  readonly picture = input.required<string | null | undefined>();

  protected readonly photo = linkedSignal(() => instructorPhoto(this.picture()));
}
