import { Component } from '@angular/core';

/** Covers a page whose data are on their way. */
@Component({
  selector: 'page-loader-comp',
  template: `<span class="ring" role="progressbar" aria-label="Chargement"></span>`,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      z-index: 10;
      display: grid;
      place-items: center;
      background: var(--color-neutral-5);
    }
    .ring {
      width: 40px;
      height: 40px;
      border: 4px solid var(--color-neutral-4);
      border-top-color: var(--color-neutral-3);
      border-radius: 50%;
      animation: turn 0.9s linear infinite;
    }
    @keyframes turn {
      to {
        transform: rotate(1turn);
      }
    }
    @media (width > 767px) {
      :host {
        animation: appear 0.3s;
      }
    }
    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class PageLoaderComponent {}
