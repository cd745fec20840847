import { Component, computed, ElementRef, inject, input, model, signal } from '@angular/core';
import { AT_REST, riseOf, stopAfterDrag, type PanelStop } from './panel-stops';

/** A press that moves less than this, in pixels, is a tap. */
const SLACK = 4;

/** The panel over a phone's map; a plain column when it is `fixed`. */
@Component({
  selector: 'sliding-panel',
  template: `
    @if (!fixed()) {
      <button
        type="button"
        class="grabber"
        [aria-label]="stop() === 'full' ? 'Réduire le volet' : 'Agrandir le volet'"
        (pointerdown)="press($event)"
        (pointermove)="move($event)"
        (pointerup)="release()"
        (pointercancel)="release()"
        (click)="step($event)"
      ></button>
    }
    <div class="inside"><ng-content /></div>
  `,
  styleUrl: './sliding-panel.css',
  host: {
    '[class.sliding]': '!fixed()',
    '[class.held]': 'held()',
    '[attr.data-stop]': 'stop()',
    '[style.--shown.px]': 'atRest + risen()',
    '[style.--whole.px]': 'atRest + highest()',
    '(window:resize)': 'measure()',
  },
})
export class SlidingPanel {
  readonly stop = model<PanelStop>('low');
  /** It holds a meeting point, for which its middle stop is higher. */
  readonly pointOpen = input(false);
  readonly fixed = input(false);

  readonly #style = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.style;
  readonly #windowHeight = signal(innerHeight);
  #drag: { from: number; risen: number; upwards: boolean } | null = null;
  #dragged = false;

  protected readonly atRest = AT_REST;
  protected readonly held = signal(false);
  protected readonly highest = computed(() =>
    // In a very low window the grabber stays within reach.
    Math.min(
      riseOf('full', this.#windowHeight()),
      Math.max(this.#windowHeight() - AT_REST - 80, 0),
    ),
  );
  protected readonly risen = computed(() =>
    Math.min(riseOf(this.stop(), this.#windowHeight()), this.highest()),
  );

  protected measure(): void {
    this.#windowHeight.set(innerHeight);
  }

  protected press(event: PointerEvent): void {
    (event.target as Element).setPointerCapture(event.pointerId);
    this.#drag = { from: event.clientY, risen: this.risen(), upwards: false };
    this.#dragged = false;
  }

  protected move({ clientY }: PointerEvent): void {
    const drag = this.#drag;
    if (!drag || (!this.#dragged && Math.abs(drag.from - clientY) < SLACK)) return;
    const wanted = this.risen() + drag.from - clientY;
    const risen = Math.min(Math.max(wanted, 0), this.highest());
    drag.upwards = risen === drag.risen ? drag.upwards || wanted > risen : risen > drag.risen;
    drag.risen = risen;
    this.#dragged = true;
    this.held.set(true);
    this.#style.transform = `translateY(${this.highest() - risen}px)`;
  }

  protected release(): void {
    const drag = this.#drag;
    this.#drag = null;
    if (!drag || !this.#dragged) return;
    this.stop.set(stopAfterDrag(drag.risen, drag.upwards, this.pointOpen()));
    this.held.set(false);
    // Together with the new stop, or the panel would first jump back to the old one.
    requestAnimationFrame(() => (this.#style.transform = ''));
  }

  /** For who can't drag: up a stop, and from the top all the way down. */
  protected step({ detail }: MouseEvent): void {
    if (this.#dragged && detail > 0) return;
    const atTop = this.risen() === this.highest();
    this.stop.set(atTop ? 'low' : stopAfterDrag(this.risen(), true, this.pointOpen()));
  }
}
