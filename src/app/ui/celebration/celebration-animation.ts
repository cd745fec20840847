/*
 * Shows the mascot with fireworks and, where `held` gives one for the name, a small picture at the
 * upper right. The name also becomes the host's class. The movement is plain CSS inside a media
 * query, so with reduced motion both pictures stand in their final place from the start.
 */
import { Component, computed, inject, input } from '@angular/core';
import { QrnPicture } from '../picture/qrn-picture';
import { Screen } from '../screen/screen';
import { FireworksComponent } from './fireworks-component';

/** What Kivo holds up. */
const held = {
  'heureux-kivo': '',
  tracking: 'mobile-phone',
  notifications: 'bell',
  'thumbs-up': 'thumbs-up',
  'high-five': 'clapping-hands',
  'signe-wux': 'ok-hand',
} as const;

/**
 * Taken from the keys of `held`, so a new entry there is at once a valid name.
 */
export type CelebrationName = keyof typeof held;

/** Kivo arrives and is glad, once, with a burst of fireworks behind him. */
@Component({
  selector: 'celebration-animation',
  imports: [FireworksComponent, QrnPicture],
  template: `
    <fireworks-comp [compOptions]="fireworks()" />
    <img src="quorna-assets/mascot-joy.svg" alt="" width="254" height="254" />
    @if (picture(); as name) {
      <qrn-picture [name]="name" [size]="72" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      width: min(254px, 31vh);
      aspect-ratio: 1;
    }
    img {
      width: 100%;
      height: 100%;
    }
    qrn-picture {
      position: absolute;
      top: -8%;
      right: -16%;
    }
    @media (prefers-reduced-motion: no-preference) {
      img {
        transform-origin: 50% 97%;
        animation: arrive 1.6s ease-out both;
      }
      qrn-picture {
        animation: pop 0.5s 0.9s cubic-bezier(0.2, 1.6, 0.4, 1) both;
      }
    }
    @keyframes arrive {
      0% {
        opacity: 0;
        transform: translateX(-60%);
      }
      35% {
        opacity: 1;
        transform: translateX(0) rotate(4deg);
      }
      50% {
        transform: translateY(-9%) rotate(-3deg);
      }
      65%,
      85% {
        transform: none;
      }
      75% {
        transform: translateY(-4%);
      }
    }
    @keyframes pop {
      from {
        opacity: 0;
        transform: scale(0.3);
      }
    }
  `,
  host: { '[class]': 'name()' },
})
export class CelebrationAnimation {
  readonly name = input.required<CelebrationName>();
  /** Milliseconds before the fireworks. */
  readonly startAt = input<number>();

  /**
   * The signal itself, not its value: it is read inside `fireworks`, which therefore follows the
   * screen.
   */
  readonly #desktop = inject(Screen).desktop;
  protected readonly picture = computed(() => held[this.name()]);
  /**
   * The burst starts 80 pixels above the middle: at y = 320 in a window 800 high. A `startAt` of 0
   * is kept, since `??` replaces only null and undefined. The fireworks read their delay once,
   * after the first render, so a later change does not move the burst.
   */
  protected readonly fireworks = computed(() => ({
    addY: -80,
    startAt: this.startAt() ?? (this.#desktop() ? 450 : 750),
  }));
}
