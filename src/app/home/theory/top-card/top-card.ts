/*
 * Draws the pitch it is given as one large button and hands that same pitch back through `chosen`
 * when it is tapped. What a tap leads to is left to the parent. While the pitch is null, an empty
 * block of the same card class stands in its place and nothing can be tapped.
 */
import { Component, input, output } from '@angular/core';
import { CHRISTMAS, GIFT_PRICE, type PromoTemplate } from '../../../commerce/offered/promotions';
import { EmojiText } from '../../../ui/text/emoji-text';
import type { PitchPrices } from '../pitch-prices';

/**
 * A new template needs its own case in the switch: without one the button shows the mascot alone.
 */
export type Pitch = 'signUp' | 'pack' | PromoTemplate;

/** The one advertisement of the theory home. */
@Component({
  selector: 'top-card',
  imports: [EmojiText],
  template: `
    @if (pitch(); as shown) {
      <button type="button" class="big-card p3" (click)="chosen.emit(shown)">
        @switch (shown) {
          @case ('signUp') {
            Crée gratuitement ton compte pour accéder à de nouveaux modes d’entraînement
          }
          @case ('pack') {
            Vadi Zidera&nbsp;: la formation code + permis, accompagnée du début à la fin.
          }
          @case ('happygift') {
            <b
              >Vadi Zidera <s>{{ prices().packPermisPrice }}</s> {{ giftPrice }}</b
            >
            Livret de code<br />Assistance<br />{{ prices().packPermisHours }} de conduite
          }
          @case ('default') {
            <emoji-text [text]="christmas.call" />
            {{ christmas.offer }}
            <span class="btn white small">Profiter de l'offre</span>
          }
        }
        <img src="quorna-assets/mascot.svg" alt="" width="116" height="116" />
      </button>
    } @else {
      <i class="big-card bone"></i>
    }
  `,
  styleUrl: './top-card.css',
})
export class TopCard {
  /** Null keeps its room. */
  readonly pitch = input.required<Pitch | null>();
  /**
   * Only the 'happygift' text reads them, yet they are required for every pitch.
   */
  readonly prices = input.required<PitchPrices>();
  readonly chosen = output<Pitch>();

  /**
   * A template sees only the members of its class, so the imported constants pass through fields.
   */
  protected readonly christmas = CHRISTMAS;
  protected readonly giftPrice = GIFT_PRICE;
}
