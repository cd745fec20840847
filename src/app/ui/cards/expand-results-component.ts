import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { QrnChevrons } from '../accordion/qrn-chevrons';
import { QrnIcon } from '../icon/qrn-icon';
import { keptOptions } from '../options/kept-options';

export interface ExpandResultsOptions {
  debug: boolean;
  id?: string | null;
  /** Without effect: the open panel always follows its content. */
  refresh?: boolean | null;
  icontitle: string | null;
  /** May hold markup. */
  title: string | null;
  counter?: number | null;
  countermax?: number | null;
  progressbar: boolean | null;
  /** Given back in every report. */
  ixElt?: unknown;
  /** A press outside does not close the panel. */
  keepopen: boolean | null;
  onlycontent: boolean | null;
  toggle?: boolean | null;
  /** The first `toggle` does not wait for its second. */
  atOnce?: boolean;
}

/** What an icon says to the eye alone. */
const verdicts: Record<string, string | undefined> = {
  'tick-white': 'Bonne réponse',
  'cross-white': 'Mauvaise réponse',
};

/** A panel that opens under its header. */
@Component({
  selector: 'expand-results-comp',
  imports: [QrnChevrons, QrnIcon],
  templateUrl: './expand-results-component.html',
  styleUrl: './expand-results-component.css',
})
export class ExpandResultsComponent {
  readonly compOptions = input<Partial<ExpandResultsOptions> | null>();
  readonly hasClosed = output<{ state: boolean; ix: unknown }>();

  protected readonly options = keptOptions<ExpandResultsOptions>(
    this.compOptions,
    {
      debug: false,
      icontitle: '',
      title: 'Voir plus',
      progressbar: false,
      keepopen: false,
      onlycontent: false,
    },
    {
      nullable: [
        ...(['id', 'refresh', 'icontitle', 'title', 'counter', 'countermax'] as const),
        ...(['progressbar', 'ixElt', 'keepopen', 'onlycontent'] as const),
      ],
      fallBack: ['id', 'refresh', 'counter', 'countermax'],
    },
  );
  /** Making markup safe takes time, and there are dozens of panels on a page. */
  protected readonly hasMarkup = computed(() => /[<&]/.test(this.options().title ?? ''));
  protected readonly spoken = computed(() => verdicts[this.options().icontitle ?? '']);
  protected readonly open = signal(false);
  protected readonly percentage = computed(() => {
    const { progressbar, counter, countermax } = this.options();
    return progressbar && counter && countermax ? Math.ceil((counter / countermax) * 100) : 0;
  });

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** What the first options that carry `toggle` ask for; it happens a second after the panel shows. */
  #asked: boolean | null = null;
  /** Set once later options have opened or closed the panel. */
  #held = false;
  #pressedInside = true;
  #closeAtRelease = false;

  constructor() {
    const stop = inject(DestroyRef);
    effect(() => {
      const wanted = this.compOptions()?.toggle;
      if (wanted !== undefined) untracked(() => this.#follow(!!wanted));
    });
    afterNextRender(() => {
      const timer = setTimeout(() => {
        if (this.#asked && !this.open()) this.toggle();
        this.#asked = false;
      }, 1000);
      stop.onDestroy(() => clearTimeout(timer));
    });
    // Not through the template: dozens of panels would each be checked at every press.
    const press = (event: Event) => this.#press(event);
    const release = () => this.#release();
    document.addEventListener('pointerdown', press);
    // Not at the release: a finger's click is aimed after it, at whatever has moved there.
    document.addEventListener('click', release, true);
    stop.onDestroy(() => {
      document.removeEventListener('pointerdown', press);
      document.removeEventListener('click', release, true);
    });
  }

  protected toggle(): void {
    this.open.update((open) => !open);
    this.hasClosed.emit({ state: !this.open(), ix: this.options().ixElt });
  }

  #follow(wanted: boolean): void {
    if (this.#asked === null && this.compOptions()?.atOnce) {
      this.#asked = false;
      this.open.set(wanted);
    } else if (this.#asked === null) this.#asked = wanted;
    else if (this.open() !== wanted) {
      this.#held = true;
      this.toggle();
    }
  }

  #press(event: Event): void {
    const inside = this.#pressedInside || this.#element.contains(event.target as Node);
    const { keepopen, onlycontent } = this.options();
    this.#closeAtRelease = !inside && this.open() && !keepopen && !onlycontent && !this.#held;
    this.#pressedInside = false;
  }

  #release(): void {
    if (this.#closeAtRelease && this.open()) this.toggle();
    this.#closeAtRelease = false;
  }
}
