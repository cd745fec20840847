import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  type Signal,
} from '@angular/core';
import type { ToasterOptions } from '../../core/ports/notices';
import { QrnIcon } from '../icon/qrn-icon';

type Position = NonNullable<ToasterOptions['position']>;

export interface Toast extends ToasterOptions {
  position: Position;
  sticky: boolean;
  leaving: Signal<boolean>;
  close(): void;
  /** Closes the toast and does what its `ctaLink` asks for. */
  act(): void;
}

const places: Position[] = ['tl', 'tr', 'bl', 'br', 'tc', 'bc'];

/** The six places of the window where toasts come up, each a column in the order of arrival. */
@Component({
  selector: 'qrn-toaster-container',
  imports: [QrnIcon],
  templateUrl: './toaster-container.html',
  styleUrl: './toaster-container.css',
  host: { id: 'qrn_toaster_container', class: 'qrn_toaster_container', 'aria-live': 'polite' },
})
export class ToasterContainer {
  readonly toasts = input.required<readonly Toast[]>();

  protected readonly parts = computed(() =>
    places.map((place) => ({
      place,
      toasts: this.toasts().filter((toast) => toast.position === place),
    })),
  );

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const leaving = inject(DestroyRef);
    afterNextRender(() => {
      if (typeof ResizeObserver === 'undefined') return;
      const column = element.querySelector<HTMLElement>('.qrn_tc_part_bl > .column')!;
      // A lasting toast lies over the end of the page, which leaves as much room below.
      const observer = new ResizeObserver(() => {
        const isShown = column.querySelector<HTMLElement>('.qrn_toaster_sticky')?.offsetHeight;
        document.body.style.setProperty('--toast-room', `${isShown ? column.offsetHeight : 0}px`);
      });
      observer.observe(column);
      leaving.onDestroy(() => observer.disconnect());
    });
  }
}
