/*
 * Serves two kinds of data from one input. A string becomes the host's description and a card on
 * the body, which pointer or keyboard focus shows and `#hide` takes away. An object is a tour,
 * handed to `Tours` after rendering with this directive as its owner, so that the tour ends when
 * the directive is destroyed.
 */
import {
  afterRenderEffect,
  computed,
  Directive,
  ElementRef,
  inject,
  Injector,
  input,
  DestroyRef,
  untracked,
} from '@angular/core';
import { untilDestroyed } from '../gestures/until-destroyed';
import { placeCard } from './place-card';
import { Tours } from './tours';
import type { UserTour } from './user-tour';

/** A text that floats above the element while the pointer is over it, or a guided tour of the pages. */
@Directive({
  selector: '[appTooltip]',
  host: { '[attr.aria-description]': 'text() || null' },
})
export class TooltipDirective {
  readonly tooltipData = input<string | UserTour | null | undefined>(null, { alias: 'appTooltip' });
  /**
   * Empty for a tour, which keeps `#show` from drawing a card for it.
   */
  protected readonly text = computed(() => {
    const data = this.tooltipData();
    return typeof data === 'string' ? data : '';
  });

  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #card: HTMLElement | null = null;
  /** Ends what follows the window while the card shows. */
  #shown?: AbortController;

  constructor() {
    const listen = { signal: untilDestroyed() };
    const hide = () => this.#hide();
    this.#host.addEventListener('pointerenter', () => this.#show(), listen);
    this.#host.addEventListener('pointerleave', hide, listen);
    this.#host.addEventListener('focusin', () => this.#focus(), listen);
    this.#host.addEventListener('focusout', hide, listen);
    this.#host.addEventListener('keydown', (event) => event.key === 'Escape' && hide(), listen);
    // The card hangs on the body, not in the host, so it would outlive the host without this.
    inject(DestroyRef).onDestroy(hide);

    const injector = inject(Injector);
    let tours: Tours | null = null;
    // Runs again when the input changes, and only after rendering, since a tour looks up its
    // targets in the page.
    afterRenderEffect(() => {
      const tour = this.tooltipData();
      if (!tour || typeof tour === 'string') return;
      tours ??= injector.get(Tours);
      // Signals read during the launch must not become dependencies, or their changes would launch
      // the tour again.
      untracked(() => tours?.launch(tour, this));
    });
    inject(DestroyRef).onDestroy(() => tours?.left(this));
  }

  #show(): void {
    // Hover and focus can both ask for the card; the second request finds it there.
    if (!this.text() || this.#card) return;
    this.#card = document.createElement('div');
    this.#card.className = 'qrn_tooltip';
    this.#card.textContent = this.text();
    // The host has the text as its description.
    this.#card.ariaHidden = 'true';
    Object.assign(this.#card.style, {
      position: 'fixed',
      zIndex: '10003',
      maxWidth: 'min(280px, calc(100vw - 4px))',
      padding: '8px 12px',
      borderRadius: 'var(--radius-inner)',
      background: 'var(--color-black)',
      color: 'var(--color-white)',
      font: 'var(--type-label)',
      overflowWrap: 'anywhere',
      pointerEvents: 'none',
    });
    document.body.append(this.#card);
    // Needs the card in the document: its measured size decides where it goes.
    this.#place();
    this.#shown = new AbortController();
    const listen = { signal: this.#shown.signal };
    addEventListener('resize', () => this.#place(), listen);
    // Scroll events of inner elements don't bubble; capture hears them too.
    addEventListener('scroll', () => this.#hide(), { ...listen, capture: true });
  }

  #place(): void {
    if (!this.#card) return;
    const card = this.#card.getBoundingClientRect();
    const { left, top } = placeCard(this.#host.getBoundingClientRect(), card, innerWidth);
    Object.assign(this.#card.style, { left: `${left}px`, top: `${top}px` });
  }

  #focus(): void {
    // `focusin` also comes from elements inside the host, so the focused element itself is asked;
    // focus by mouse usually doesn't match.
    if (document.activeElement?.matches(':focus-visible')) this.#show();
  }

  #hide(): void {
    this.#shown?.abort();
    this.#card?.remove();
    this.#card = null;
  }
}
