import { Component, computed, effect, inject, input, linkedSignal, output } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { Links } from '../../core/ports/links';
import { QrnIcon } from '../icon/qrn-icon';
import { LoaderBarComponent } from '../loading/loader-bar-component';
import { keptOptions } from '../options/kept-options';
import { Screen } from '../screen/screen';

export interface BlocHeaderOptions {
  title: string;
  isBackBtn: boolean;
  /** What the button and the title open; without it taps do nothing. */
  url?: string;
  navigate: string;
  /** Shows a cross, and taps report this value instead of opening `url`. */
  withOutputClose: string | false;
  /** Taps report this value instead of opening `url`. */
  withOutputBack: string | false;
  loading: boolean;
  showMute: boolean;
  muted: boolean;
  showLoaderBar: boolean;
  loaderBarPercent: number;
  hasBorder: boolean;
  whiteBg: boolean;
  loaderBarAnimated: boolean;
  /** A series is being played: the title is centred on phones. */
  serie?: unknown;
  isCrashTest: boolean;
  isMobile: boolean;
  isDesktop: boolean;
  debug: boolean;
}

export type BlocHeaderOutput = string | { action: string; value: boolean };

/** The slim bar at the top of a page: the way back, the title, and the sound of the question player. */
@TraceMethods('BlocHeaderComponent')
@Component({
  selector: 'bloc-header-comp',
  imports: [LoaderBarComponent, QrnIcon],
  templateUrl: './bloc-header-component.html',
  styleUrl: './bloc-header-component.css',
})
export class BlocHeaderComponent {
  readonly compOptions = input<(Partial<BlocHeaderOptions> & Record<string, unknown>) | null>();
  readonly outputHeader = output<BlocHeaderOutput>();

  readonly #links = inject(Links);
  readonly #desktop = inject(Screen).desktop;

  protected readonly options = keptOptions<BlocHeaderOptions>(
    this.compOptions,
    {
      title: 'Chargement...',
      isBackBtn: false,
      navigate: 'forward',
      withOutputClose: false,
      withOutputBack: false,
      loading: false,
      showMute: false,
      muted: false,
      showLoaderBar: false,
      loaderBarPercent: 0,
      hasBorder: false,
      whiteBg: false,
      loaderBarAnimated: false,
      isCrashTest: false,
      isMobile: true,
      isDesktop: true,
      debug: false,
    },
    { fallBack: ['loading'] },
  );
  /** Switched here at once; the page gives it back with its next options. */
  protected readonly muted = linkedSignal<Partial<BlocHeaderOptions> | null | undefined, boolean>({
    source: this.compOptions,
    computation: (given, before) => given?.muted ?? before?.value ?? false,
  });
  protected readonly shown = computed(() =>
    this.#desktop() ? this.options().isDesktop : this.options().isMobile,
  );
  protected readonly loading = computed(() => !this.compOptions() || this.options().loading);
  protected readonly centred = computed(
    () => Boolean(this.options().serie) || this.options().isCrashTest,
  );
  protected readonly barOptions = computed(() => {
    const { loaderBarPercent: percent, hasBorder, whiteBg, loaderBarAnimated } = this.options();
    return { percent, hasBorder, whiteBg, animated: loaderBarAnimated };
  });

  constructor() {
    effect(() => void this.muted());
  }

  protected openLink(url: string | undefined): void {
    if (!url) return;
    const { withOutputClose, withOutputBack, navigate } = this.options();
    if (withOutputClose) this.outputHeader.emit({ action: withOutputClose, value: true });
    else if (withOutputBack) this.outputHeader.emit(withOutputBack);
    else void this.#links.open(url, navigate === 'root' ? { forceRoot: true } : {});
  }

  protected muteMedia(): void {
    this.muted.update((muted) => !muted);
    this.outputHeader.emit({ action: 'mute', value: this.muted() });
  }
}
