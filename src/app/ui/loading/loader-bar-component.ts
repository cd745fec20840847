import { Component, computed, input } from '@angular/core';
import { keptOptions } from '../options/kept-options';

export interface LoaderBarOptions {
  debug: boolean;
  /** The filled share, 0 to 100. */
  percent: number;
  rounded: boolean;
  whiteBg: boolean;
  /** Taken from the pages that still give it; the bar has no border of its own. */
  hasBorder: boolean;
  /** A badge at the right end pulses once when the bar is full. */
  animated: boolean;
}

/** A thin progress bar. */
@Component({
  selector: 'loader-bar-comp',
  templateUrl: './loader-bar-component.html',
  styleUrl: './loader-bar-component.css',
})
export class LoaderBarComponent {
  readonly compOptions = input<Partial<LoaderBarOptions> | null>();

  protected readonly options = keptOptions<LoaderBarOptions>(this.compOptions, {
    debug: false,
    percent: 0,
    rounded: false,
    whiteBg: false,
    hasBorder: false,
    animated: false,
  });
  protected readonly filled = computed(() =>
    Math.min(100, Math.max(0, Number(this.options().percent) || 0)),
  );
}
