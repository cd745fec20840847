import {
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { until } from '../../core/util/until';
import { closeOnBack } from '../../ui/back/close-on-back';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { keptOptions } from '../../ui/options/kept-options';
import { Screen } from '../../ui/screen/screen';
import { AccountNotices } from './account-notices';
import { topItems } from './nav-items';
import { NavState } from './nav-state';

export interface BarOptions {
  /** The entry to highlight: "code", "conduite", "offres", "profil" or "dashboard". */
  active: string;
  /** The page's title, shown nowhere. */
  page: string;
}

/**
 * The bar at the top of a page: the logo and the main links, which fold into a menu on narrow
 * windows. First child of the page; `footer-nav-component` is its last.
 */
@Component({
  selector: 'top-nav-component',
  imports: [QrnIcon],
  templateUrl: './top-nav-component.html',
  styleUrl: './top-nav-component.css',
  host: {
    '(document:pointerdown)': 'leave($event.target)',
    '(focusout)': 'leave($event.relatedTarget)',
    '(keydown.escape)': 'closeByKey()',
  },
})
export class TopNavComponent {
  readonly compOptions = input<Partial<BarOptions> | null>();
  /** The links can be used. */
  readonly initDone = output<true>();

  protected readonly state = inject(NavState);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly #width = inject(Screen).width;
  protected readonly options = keptOptions<BarOptions>(this.compOptions, {
    active: 'Dashboard',
    page: '',
  });
  protected readonly navOpened = signal(false);
  protected readonly menu = viewChild.required<ElementRef<HTMLElement>>('menu');
  protected readonly isDesktop = computed(() => this.#width() > 900);
  protected readonly items = computed(() => {
    const audience = this.state.audience();
    return audience && topItems[audience];
  });

  constructor() {
    const notices = inject(AccountNotices);
    closeOnBack(() => this.navOpened.set(false), this.navOpened);
    void until(() => this.items() !== null, inject(Injector)).then(() => {
      this.initDone.emit(true);
      void notices.raise();
    });
  }

  protected toggleNav(): void {
    this.navOpened.update((opened) => !opened);
  }

  protected closeByKey(): void {
    if (!this.navOpened()) return;
    this.navOpened.set(false);
    this.menu().nativeElement.focus();
  }

  /** The student goes on elsewhere. */
  protected leave(target: EventTarget | null): void {
    if (target && !this.#element.nativeElement.contains(target as Node)) this.navOpened.set(false);
  }
}
