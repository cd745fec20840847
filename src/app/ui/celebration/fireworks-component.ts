import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { wantsLessMotion } from '../../platform/less-motion';
import { Firework } from './firework';
import { ParticleCanvas } from './particle-canvas';

export interface FireworksOptions {
  /** How many streaks; by default more on a wider window. */
  maxParticles?: number;
  /** From the middle of the window, in pixels. */
  addX?: number;
  addY?: number;
  /** Milliseconds before the burst. */
  startAt?: number;
  /** A burst wherever the element is pressed, and none by itself. */
  activateOnclick?: boolean;
}

/** A burst of coloured streaks over the window. Taps go through to what lies below. */
@Component({
  selector: 'fireworks-comp',
  template: `<canvas #canvas width="1920" height="950" aria-hidden="true"></canvas>`,
  styleUrl: './canvas.css',
  host: { '(window:resize)': 'onResize()', '(pointerdown)': 'onPress($event)' },
})
export class FireworksComponent {
  /** Read once, at the start. */
  readonly compOptions = input<FireworksOptions | null>();

  protected readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  readonly #firework = new Firework();
  #canvas: ParticleCanvas | null = null;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    const x = Math.floor(innerWidth / 2);
    const y = Math.floor(innerHeight / 2);
    afterNextRender(() => {
      this.#canvas = new ParticleCanvas(this.canvas().nativeElement, (context) => {
        this.#firework.draw(context);
        return this.#firework.step();
      });
      const { activateOnclick, addX = 0, addY = 0, startAt = 0 } = this.compOptions() ?? {};
      if (activateOnclick) return;
      this.#timer = setTimeout(() => this.#burst(x + addX, y + addY), startAt);
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.#timer);
      this.#canvas?.stop();
    });
  }

  protected onResize(): void {
    this.#canvas?.fit();
  }

  protected onPress({ clientX, clientY }: PointerEvent): void {
    if (this.compOptions()?.activateOnclick) this.#burst(clientX, clientY);
  }

  #burst(x: number, y: number): void {
    if (wantsLessMotion()) return;
    const count = this.compOptions()?.maxParticles ?? Math.round(0.6 * innerWidth);
    this.#firework.burst(x, y, count, innerWidth <= 545);
    this.#canvas?.start();
  }
}
