import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { HoldFocus } from '../dialog/hold-focus';
import { QrnIcon } from '../icon/qrn-icon';
import { Screen } from '../screen/screen';
import { restingStop } from './stops';

/** A finger that has rested this long lets go without a flick. */
const RESTED = 100;

/**
 * Comes up from the bottom of a phone, where it is dragged by its top; a dialog from 768 px.
 * Its host shows it with `@if` and drops it on `closed`.
 */
@Component({
  selector: 'bottom-sheet',
  imports: [HoldFocus, QrnIcon],
  templateUrl: './bottom-sheet.html',
  styleUrl: './bottom-sheet.css',
})
export class BottomSheet {
  /** Its name for a screen reader. */
  readonly label = input.required<string>();
  /** Heights as parts of the window's. Without any it is as high as its content. */
  readonly stops = input<readonly number[]>([]);
  /** The stop at which it opens; the highest when left out. */
  readonly initialStop = input<number>();
  readonly closed = output();

  readonly #desktop = inject(Screen).desktop;
  readonly #stops = computed(() => this.stops().map((stop) => Math.min(stop, 1)));
  readonly #stop = linkedSignal(() => this.initialStop() ?? Math.max(0, ...this.#stops()));
  #grip?: { from: number; height: number; y: number; at: number; speed: number };

  /** While a finger holds it. */
  protected readonly held = signal<number | null>(null);
  protected readonly height = computed(() => {
    const part = this.#desktop() ? 0 : (this.held() ?? this.#stop());
    return part ? `${Math.min(part, 1) * 100}%` : null;
  });

  protected grab(event: PointerEvent, sheet: HTMLElement): void {
    (event.target as Element).setPointerCapture(event.pointerId);
    const { clientY: y, timeStamp: at } = event;
    this.#grip = { from: y, height: sheet.offsetHeight / innerHeight, y, at, speed: 0 };
  }

  protected drag({ clientY: y, timeStamp: at }: PointerEvent): void {
    const grip = this.#grip;
    if (!grip) return;
    const speed = (grip.y - y) / innerHeight / Math.max(1, at - grip.at);
    this.#grip = { ...grip, y, at, speed };
    const highest = Math.max(grip.height, ...this.#stops());
    this.held.set(Math.max(0.01, Math.min(highest, grip.height + (grip.from - y) / innerHeight)));
  }

  protected release({ timeStamp }: PointerEvent): void {
    const [grip, height, stops] = [this.#grip, this.held(), this.#stops()];
    this.#grip = undefined;
    if (!grip || height === null) return;
    const speed = timeStamp - grip.at < RESTED ? grip.speed : 0;
    const stop = restingStop(stops.length ? stops : [grip.height], height, speed);
    if (!stop) return this.closed.emit();
    if (stops.length) this.#stop.set(stop);
    this.held.set(null);
  }
}
