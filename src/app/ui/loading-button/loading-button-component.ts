import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { keptOptions } from '../options/kept-options';

export interface LoadingButtonOptions {
  debug: boolean;
  id?: string | null;
  disabled: boolean | null;
  /** Classes, added for good. One of our looks ("secondary", "black", "blue"…) replaces the orange. */
  customClass: string[] | null;
  /** A class. */
  spinnerColor: string | null;
  text: string | null;
  /** Without it the text stays. */
  loadingText?: string | null;
  type: 'button' | 'submit' | null;
  spinner: IonSpinner['name'] | null;
  iconPosition: 'left' | 'right' | null;
  showText: boolean | null;
  loading: boolean | null;
}

const defaults: LoadingButtonOptions = {
  debug: false,
  id: null,
  disabled: false,
  customClass: [],
  spinnerColor: '',
  text: 'Valider',
  loadingText: null,
  type: 'button',
  spinner: 'bubbles',
  iconPosition: 'right',
  showText: true,
  loading: false,
};

const looks = ['secondary', 'black', 'blue', 'green', 'white', 'subtle'];

/** The button of a form or a modal; it ignores taps while the page waits for the server. */
@Component({
  selector: 'loading-button-comp',
  imports: [IonSpinner],
  templateUrl: './loading-button-component.html',
  styleUrl: './loading-button-component.css',
})
export class LoadingButtonComponent {
  /** Pages may hand over keys of their own, such as `valid`. */
  readonly compOptions = input<(Partial<LoadingButtonOptions> & Record<string, unknown>) | null>();
  readonly loadingButtonClicked = output<true>();

  protected readonly options = keptOptions<LoadingButtonOptions>(this.compOptions, defaults, {
    nullable: Object.keys(defaults) as (keyof LoadingButtonOptions)[],
  });
  protected readonly label = computed(() => {
    const { loading, loadingText, text } = this.options();
    return (loading && loadingText) || text;
  });
  protected readonly turning = computed(() => this.options().loading && !this.options().disabled);
  readonly #added = linkedSignal<string[] | null, string[]>({
    source: () => this.options().customClass,
    computation: (now, before) => [...new Set([...(before?.value ?? []), ...(now ?? [])])],
  });
  protected readonly classes = computed(() => {
    const names = ['btn', 'qrn-loading-btn', ...this.#added()];
    if (!names.some((name) => looks.includes(name))) names.push('primary');
    if (this.options().loading && !this.options().showText) names.push('content-center');
    return names.join(' ');
  });

  protected clicked(event: Event): void {
    if (this.options().loading) event.preventDefault();
    else this.loadingButtonClicked.emit(true);
  }
}
