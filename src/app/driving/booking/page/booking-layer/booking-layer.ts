import {
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import { HoldFocus, QrnIcon } from '../../../../ui';
import { InstructorPhoto } from '../../../../ui/map/instructor-photo';
import { wideMap } from '../../map/map-layout';

/**
 * One step of a booking, over the page: the whole screen of a phone, a window on a desktop.
 * What is marked `headerEnd` stands in its header, what is marked `bar` stays at its bottom.
 */
@Component({
  selector: 'booking-layer',
  imports: [HoldFocus, InstructorPhoto, QrnIcon],
  templateUrl: './booking-layer.html',
  styleUrl: './booking-layer.css',
  host: { '[class.window]': 'isWindow()', '[class.beneath]': 'beneath()' },
})
export class BookingLayer {
  readonly label = input.required<string>();
  /** The header shows the label, and these beside it; "bare": the arrow alone. */
  readonly header = input<'titled' | 'bare' | 'none'>('titled');
  readonly secondLine = input<string>();
  readonly photo = input<string | null>();
  /** It covers a desktop's page as well. */
  readonly covering = input(false, { transform: booleanAttribute });
  /** A later step shows in its place; it keeps its scroll position and its focus for the way back. */
  readonly beneath = input(false);
  /** By its own control, Escape or Back. */
  readonly closed = output();

  readonly #wide = wideMap();
  protected readonly isWindow = computed(() => this.#wide() && !this.covering());
  protected lastFocused: EventTarget | null = null;
  private readonly dialog = viewChild.required<ElementRef<HTMLElement>>('dialog');

  constructor() {
    afterRenderEffect(() => {
      const last = this.lastFocused;
      if (this.beneath() || !(last instanceof HTMLElement)) return;
      (last.isConnected ? last : this.dialog().nativeElement).focus({ preventScroll: true });
    });
  }
}
