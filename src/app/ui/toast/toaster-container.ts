import { Component, computed, input, type Signal } from '@angular/core';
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
}
