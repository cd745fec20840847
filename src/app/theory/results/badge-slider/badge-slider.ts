/*
 * Opens or locks the badges by the best score, and keeps one place in their row, which starts from
 * the latest score. The offset and both arrows derive from that place, so a turn only has to
 * replace it.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { QrnPicture, Screen } from '../../../ui';
import { QrnButton } from '../../../ui/button/qrn-button';
import { runBadges, startPlace, turned } from '../sudden-death';

/** The badges of sudden death: to scroll, and page by page on wide windows. */
@Component({
  selector: 'badge-slider',
  imports: [QrnButton, QrnPicture],
  templateUrl: './badge-slider.html',
  styleUrl: './badge-slider.css',
})
export class BadgeSlider {
  /** Of the run that has just ended. */
  readonly score = input.required<number>();
  /** Unlocks the badges. */
  readonly best = input.required<number>();

  readonly #width = inject(Screen).width;
  protected readonly isWide = computed(() => this.#width() >= 1280);
  /**
   * The limit itself unlocks: a badge with `from` 10 is open at a best of 10 and locked at 9.
   */
  protected readonly badges = computed(() =>
    runBadges.map((badge) => ({ ...badge, locked: badge.from > this.best() })),
  );
  protected readonly pressed = signal<number | null>(null);

  /**
   * `turn` may write it, but a new score sets it back to the start place of that score.
   */
  readonly #place = linkedSignal(() => startPlace(this.score()));
  protected readonly left = computed(() => this.#place().left);
  protected readonly arrows = computed(() =>
    ([-1, 1] as const).map((direction) => {
      // Compared by identity: an arrow is disabled when `turned` hands back the same object, and
      // an equal copy would leave it enabled.
      const ends = turned(this.#place(), direction) === this.#place();
      return {
        direction,
        button: {
          type: 'navigationButton',
          label: '',
          iconName: direction < 0 ? 'ArrowLeft' : 'ArrowRight',
          iconColor: ends ? 'neutral-2' : 'black',
          backgroundColor: 'white',
          disable: ends,
        } as const,
      };
    }),
  );

  protected turn(direction: 1 | -1): void {
    this.#place.update((place) => turned(place, direction));
  }
}
