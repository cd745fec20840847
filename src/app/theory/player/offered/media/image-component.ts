import { Component, input, linkedSignal, output, signal } from '@angular/core';
import { NO_PICTURE } from './media-sources';

/** One picture; another one says that it is missing. */
@Component({
  selector: 'image-comp',
  template: `
    @if (!loaded()) {
      <span class="spinner orange" aria-hidden="true"></span>
    }
    <img [src]="shown()" [alt]="alt()" (load)="show()" (error)="miss()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: 100%;
      place-items: center;
    }
    :host > * {
      grid-area: 1 / 1;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
      /* Drawn as soon as it is there; its name is for those who can't see it. */
      color: transparent;
    }
    /* A picture that is there already comes before it. */
    .spinner {
      animation:
        late 0.3s step-end,
        turn 1s linear infinite;
    }
    @keyframes late {
      from {
        opacity: 0;
      }
    }
    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }
  `,
})
export class ImageComponent {
  readonly src = input.required<string>();
  readonly alt = input('');
  readonly imageLoaded = output();
  readonly failed = output();

  protected readonly shown = linkedSignal(this.src);
  protected readonly loaded = signal(false);

  protected show(): void {
    this.loaded.set(true);
    this.imageLoaded.emit();
  }

  protected miss(): void {
    this.failed.emit();
    if (this.shown() === NO_PICTURE) this.show();
    else this.shown.set(NO_PICTURE);
  }
}
