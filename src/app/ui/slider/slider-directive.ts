import { Component, input, ViewEncapsulation } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { Slider } from './slider';
import type { SliderConfig } from './slider-config';

/** A carousel, or a strip of cards, made of the elements of its host. */
@Component({
  selector: '[appSlider]',
  exportAs: 'SliderDirective',
  imports: [QrnIcon],
  templateUrl: './slider.html',
  styleUrl: './slider.css',
  encapsulation: ViewEncapsulation.None,
})
export class SliderDirective extends Slider {
  readonly sliderConfig = input.required<SliderConfig | ''>({ alias: 'appSlider' });
  protected override readonly given = this.sliderConfig;
}
