/*
 * Gives each element of a single horizontal row the same width, and switches off what suits only a
 * longer strip.
 */
import { Component, computed, input, ViewEncapsulation } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { Slider } from './slider';
import type { SliderConfig } from './slider-config';

/**
 * Leaves out the keys that the class sets itself.
 */
type LocalSliderConfig = Omit<
  SliderConfig,
  'bounce' | 'decelerate' | 'startAt' | 'forceRemoveArrows'
>;

/** The slider for small cards that all take the width of the widest one. */
@Component({
  selector: '[appSliderLocal]',
  exportAs: 'SliderLocalDirective',
  imports: [QrnIcon],
  templateUrl: './slider.html',
  styleUrl: './slider.css',
  encapsulation: ViewEncapsulation.None,
})
export class SliderLocalDirective extends Slider {
  readonly sliderConfig = input.required<LocalSliderConfig | ''>({ alias: 'appSliderLocal' });
  /**
   * The fixed values follow the spread, so that they win over the input's.
   */
  protected override readonly given = computed<SliderConfig>(() => ({
    ...(this.sliderConfig() || {}),
    bounce: false,
    decelerate: false,
    startAt: 0,
    forceRemoveArrows: false,
  }));
  /**
   * Makes `columns` the number of elements when there is one row.
   */
  protected override readonly evenRow = true;
}
