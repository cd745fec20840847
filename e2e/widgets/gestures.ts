/*
 * Shows gesture, slider, tooltip and tour widgets on one page, fed by signals held in the
 * component. The query parameters are read once from the route's snapshot, so a later change of
 * the address does not alter a strip already built. The methods log a word, add a card or set the
 * tour, and they replace a signal's value instead of mutating it, which is what makes the view
 * follow.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { QrnPicture } from '../../src/app/ui';
import { AppScroller } from '../../src/app/ui/scroll-bar/app-scroller';
import { AutoFocus } from '../../src/app/ui/scroll-bar/auto-focus';
import { SwipeDirective } from '../../src/app/ui/gestures/swipe-directive';
import { ZoomDirective } from '../../src/app/ui/gestures/zoom-directive';
import { SliderDirective } from '../../src/app/ui/slider/slider-directive';
import { SliderLocalDirective } from '../../src/app/ui/slider/slider-local-directive';
import { TooltipDirective } from '../../src/app/ui/tooltip/tooltip-directive';
import type { UserTour } from '../../src/app/ui/tooltip/user-tour';

/** Sliders, pinch, swipe, the bar that hides, tooltip and tour. `?cards=200` sets the length of the strip. */
@Component({
  selector: 'gestures-widgets',
  imports: [
    AppScroller,
    AutoFocus,
    QrnPicture,
    SliderDirective,
    SliderLocalDirective,
    SwipeDirective,
    TooltipDirective,
    ZoomDirective,
  ],
  templateUrl: './gestures.html',
  styleUrl: './gestures.css',
  host: { class: 'ion-page' },
})
export class GesturesWidgets {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  /**
   * Without `cards` the strip runs from "Carte 1" to "Carte 12"; `?cards=0` gives an empty one,
   * since `??` falls back on null only.
   */
  protected readonly cards = signal(
    Array.from({ length: Number(this.#query.get('cards') ?? 12) }, (_, i) => `Carte ${i + 1}`),
  );
  /**
   * Only the presence of the parameter counts: `?auto=false` turns it on too.
   */
  protected readonly auto = this.#query.has('auto');
  protected readonly said = signal<string[]>([]);
  protected readonly tour = signal<UserTour | null>(null);
  protected readonly focused = signal(false);

  protected say(word: unknown): void {
    this.said.update((said) => [...said, String(word)]);
  }
  protected later(): void {
    // The next number comes from the length, so twelve cards are followed by "Carte 13".
    this.cards.update((cards) => [...cards, `Carte ${cards.length + 1}`]);
  }
  protected start(): void {
    this.tour.set({
      launch: true,
      step: 0,
      tour: [
        {
          id: 'tour-strip',
          url: 'gestures',
          title: 'Tes cartes',
          text: 'Fais-les <b>glisser</b><img src="x" onerror="document.title = \'pris\'">',
        },
        { id: 'tour-swipe', url: 'gestures', title: 'Au doigt', text: 'À gauche, à droite.' },
      ],
    });
  }
}
