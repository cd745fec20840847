import { Component, computed, input, signal } from '@angular/core';
import { LoaderBarComponent } from '../../../ui/loading/loader-bar-component';
import { CustomRadioComponent } from '../../../ui/radio/custom-radio-component';
import type { ThemeFigures } from './theme-figures';

/** The results of the thematic series, theme by theme; before the first one, a taste of them. */
@Component({
  selector: 'theme-results',
  imports: [CustomRadioComponent, LoaderBarComponent],
  templateUrl: './theme-results.html',
  styleUrls: ['../../figures/stats-block.css', './theme-results.css'],
  host: { class: 'card' },
})
export class ThemeResults {
  /** Null while they load. */
  readonly themes = input.required<readonly ThemeFigures[] | null>();
  /** Some of what they are counted from did not come. */
  readonly failed = input(false);

  protected readonly kinds = {
    options: [
      { value: 'moyenne', text: 'Moyenne' },
      { value: 'avancement', text: 'Avancement' },
    ],
    isSmall: true,
  };
  protected readonly kind = signal<unknown>('moyenne');
  protected readonly isTeaser = computed(() => !this.themes()?.some(({ played }) => played));
  protected readonly rows = computed(() => this.themes()?.slice(0, this.isTeaser() ? 3 : Infinity));
}
