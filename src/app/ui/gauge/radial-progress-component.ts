/*
 * Draws a score as an SVG ring: a full track with an arc over it. Options may come in parts; they
 * are completed first, and `drawRing` then turns them into the figures that the template binds.
 * Both steps are computed signals, so a new input redraws the ring.
 */
import { Component, computed, input } from '@angular/core';
import { keptOptions } from '../options/kept-options';

export interface GaugeOptions {
  /** Radius in pixels. */
  size: number;
  /**
   * Above `scoreMax` it is drawn and written as `scoreMax`.
   */
  score: number;
  /**
   * Must be above zero, as the score is divided by it.
   */
  scoreMax: number;
  /** A class for the whole gauge. */
  color: string;
  /** Writes the score in the middle. */
  showData: boolean;
  /** Thickness in pixels. */
  border: number;
}

/** A score as a ring. What stands between its tags is written in the middle. */
@Component({
  selector: 'radial-progress-comp',
  template: `
    @let ring = drawing();
    <div [class]="'qrn-radial-percent ' + options().color" [attr.data-size]="options().size">
      <svg [attr.width]="ring.side" [attr.height]="ring.side" aria-hidden="true">
        <circle
          [attr.cx]="options().size"
          [attr.cy]="options().size"
          [attr.r]="options().size"
          [attr.stroke-width]="options().border"
          [style.transform]="ring.turn"
        />
        @if (ring.percent > 0) {
          <circle
            class="percent-bar active"
            [attr.cx]="options().size"
            [attr.cy]="options().size"
            [attr.r]="options().size"
            [attr.stroke-width]="ring.arcWidth"
            [attr.stroke-dasharray]="ring.length"
            [attr.stroke-dashoffset]="ring.offset"
            [style.transform]="ring.turn"
          />
        }
      </svg>
      <div class="number">
        @if (options().showData) {
          <h3>{{ ring.score }}</h3>
          <p>/{{ options().scoreMax }}</p>
        }
        <ng-content />
      </div>
    </div>
  `,
  styleUrl: './radial-progress-component.css',
})
export class RadialProgressComponent {
  readonly compOptions = input<Partial<GaugeOptions> | null>();

  /**
   * An option left out keeps its last value, except size and score, which return to the defaults
   * given here.
   */
  protected readonly options = keptOptions<GaugeOptions>(
    this.compOptions,
    { size: 100, score: 0, scoreMax: 40, color: '', showData: true, border: 12 },
    { fallBack: ['size', 'score'] },
  );
  protected readonly drawing = computed(() => drawRing(this.options()));
}

/** The arc is thinner than its track, starts at the top and runs clockwise. */
export function drawRing({ size, border, scoreMax, score }: GaugeOptions) {
  const shown = Math.min(score, scoreMax);
  // Rounded up so that the smallest score still shows: 0.1 of 40 is 0.25 %, which becomes 1.
  const percent = Math.ceil((shown / scoreMax) * 100);
  const length = Math.floor(2 * Math.PI * size);
  // What the arc loses in thickness, held between 2 and 8 pixels: a border of 12 loses 4, one of 5
  // loses 2, one of 30 loses 8.
  const thinner = Math.min(8, Math.max(2, border - Math.floor(border / 1.5)));
  // One dash is as long as the circle, and the offset hides the part not reached: 376 long at 88 %
  // leaves 45. The shift applies before the turn, so the circle ends up centred in a square of
  // `side`.
  return {
    score: shown,
    percent,
    length,
    offset: Math.floor(length - (length * percent) / 100),
    arcWidth: border - thinner,
    side: 2 * size + border,
    turn: `rotate(-90deg) translate(${-(2 * size + border / 2)}px, ${border / 2}px)`,
  };
}
