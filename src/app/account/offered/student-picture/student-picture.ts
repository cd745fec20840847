import { Component, input, linkedSignal } from '@angular/core';

/** The student's picture on a tile; the mascot stands in for one that is missing or does not load. */
@Component({
  selector: 'student-picture',
  template: `
    @if (shown(); as address) {
      <img [src]="address" alt="" (error)="shown.set(null)" />
    } @else {
      <img class="none" src="quorna-assets/mascot.svg" alt="" />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      flex: none;
      width: var(--size, 70px);
      height: var(--size, 70px);
      overflow: hidden;
      border-radius: var(--radius);
      background: var(--color-secondary-4);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .none {
      width: 60%;
      height: 60%;
      object-fit: contain;
    }
  `,
  host: { '[style.--size]': 'size() + "px"' },
})
export class StudentPicture {
  readonly address = input<string | null>();
  /** In pixels. */
  readonly size = input(70);

  protected readonly shown = linkedSignal(() => this.address() || null);
}
