import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { wantsLessMotion } from '../../platform/less-motion';
import { Confetti, falls } from './confetti';
import { ParticleCanvas } from './particle-canvas';

export interface ConfettisOptions {
  /** Every confetto falls once; else it rains until `deactivateConfetti`. */
  oneShoot?: boolean;
  /** A short shower of fewer confetti. */
  fast?: boolean;
}

/** Confetti over the window. Taps go through to what lies below. */
@Component({
  selector: 'confettis-comp',
  template: `<canvas #canvas width="1920" height="950" aria-hidden="true"></canvas>`,
  styleUrl: './canvas.css',
  host: { '(window:resize)': 'restartConfetti()' },
})
export class ConfettisComponent {
  /** Read once, at the start. */
  readonly compOptions = input<ConfettisOptions | null>();
  /** None is left in the air; told once. */
  readonly confettisFinished = output<true>();

  protected readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  #confetti: Confetti | null = null;
  #canvas: ParticleCanvas | null = null;
  #restart: ReturnType<typeof setTimeout> | undefined;
  #told = false;

  constructor() {
    afterNextRender(() => this.#start());
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.#restart);
      this.#canvas?.stop();
    });
  }

  /** Winds the rain down, for pages that stay; the present ones just remove it. */
  deactivateConfetti(): void {
    clearTimeout(this.#restart);
    this.#confetti?.deactivate();
  }

  /** Ends what falls and throws anew, for the window as it is then. */
  restartConfetti(): void {
    if (!this.#canvas) return;
    clearTimeout(this.#restart);
    this.#canvas.stop();
    this.#tell();
    this.#restart = setTimeout(() => this.#throw(), 100);
  }

  #start(): void {
    this.#confetti = new Confetti(this.#fall);
    this.#canvas = new ParticleCanvas(this.canvas().nativeElement, (context) => {
      this.#confetti!.draw(context);
      const goesOn = this.#confetti!.step(this.#canvas!.width, this.#canvas!.height);
      if (!goesOn) this.#tell();
      return goesOn;
    });
    this.#throw();
  }

  get #fall() {
    const { oneShoot, fast } = this.compOptions() ?? {};
    return fast ? falls.fastShower : oneShoot ? falls.shower : falls.rain;
  }

  #throw(): void {
    const canvas = this.#canvas!;
    canvas.fit();
    const count = wantsLessMotion() ? 0 : this.#fall.count(innerWidth);
    this.#confetti!.throw(count, canvas.width, canvas.height);
    if (!canvas.start()) this.#tell();
  }

  #tell(): void {
    if (this.#told) return;
    this.#told = true;
    this.confettisFinished.emit(true);
  }
}
