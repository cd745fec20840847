import { colourCycle, drawStreak, integer } from './particle-canvas';

const colours = [
  'DodgerBlue',
  'OliveDrab',
  'Gold',
  'pink',
  'SlateBlue',
  'lightblue',
  'Violet',
  'PaleGreen',
  'SteelBlue',
  'SandyBrown',
  'Chocolate',
  'Crimson',
];

/** How confetti come down. */
export interface Fall {
  /** How many for a window of this width. */
  count: (width: number) => number;
  /** So far to the left of the window they start. */
  left: number;
  speed: number;
  /** The higher, the less neighbours differ in their flutter. */
  flutter: number;
  /** Those that leave the window come back at the top, until `deactivate`. */
  endless: boolean;
}

const tenth = (width: number): number => Math.floor(width / 10);

export const falls = {
  shower: {
    count: (width) => Math.floor(width / (width > 767 ? 5 : 3)),
    left: 35,
    speed: 6,
    flutter: 6,
    endless: false,
  },
  rain: { count: tenth, left: 35, speed: 3, flutter: 3, endless: true },
  fastShower: { count: tenth, left: 0, speed: 30, flutter: 3, endless: false },
} satisfies Record<string, Fall>;

export interface ConfettiParticle {
  x: number;
  y: number;
  readonly r: number;
  readonly d: number;
  tilt: number;
  tiltAngle: number;
  readonly tiltAngleIncremental: number;
  readonly color: string;
}

/** Confetti in the air, over a window of `width` and `height`. */
export class Confetti {
  readonly #fall: Fall;
  readonly #colour = colourCycle(colours);
  #angle = 0;
  #active = true;
  particles: ConfettiParticle[] = [];

  constructor(fall: Fall) {
    this.#fall = fall;
  }

  throw(count: number, width: number, height: number): void {
    this.#active = true;
    this.particles = Array.from({ length: count }, () => ({
      x: Math.random() * width - this.#fall.left,
      y: Math.random() * height - height,
      r: integer(15, 30),
      d: Math.random() * tenth(width) + 10,
      tilt: integer(-10, -1),
      tiltAngle: 0,
      tiltAngleIncremental: 0.07 * Math.random() + 0.05,
      color: this.#colour(),
    }));
  }

  /** No more come; those in sight finish their fall. */
  deactivate(): void {
    this.#active = false;
  }

  draw(context: CanvasRenderingContext2D): void {
    for (const particle of this.particles) drawStreak(context, particle, particle.r);
  }

  /** One frame further; false when none is left in the air. */
  step(width: number, height: number): boolean {
    this.#angle += 0.01;
    let inPlay = false;
    this.particles.forEach((particle, i) => {
      if (!this.#active && particle.y < -15) {
        particle.y = height + 100;
        return;
      }
      this.#move(particle, i);
      inPlay ||= particle.y <= height;
      if (this.#fall.endless && this.#active) this.#bringBack(particle, i, width, height);
    });
    return inPlay;
  }

  #move(particle: ConfettiParticle, i: number): void {
    const { speed, flutter } = this.#fall;
    particle.tiltAngle += particle.tiltAngleIncremental;
    particle.y += (Math.cos(this.#angle + particle.d) + speed + particle.r / 2) / 2;
    particle.x += Math.sin(this.#angle);
    particle.tilt = 15 * Math.sin(particle.tiltAngle - i / flutter);
  }

  /** Nine in ten at the top, the others from the side towards which all drift. */
  #bringBack(particle: ConfettiParticle, i: number, width: number, height: number): void {
    const { x, y } = particle;
    if (x <= width + 20 && x >= -20 && y <= height) return;
    particle.tilt = integer(-10, -1);
    if (i % 5 > 0 || i % 2 === 0) {
      particle.x = Math.random() * width;
      particle.y = -10;
    } else {
      particle.x = Math.sin(this.#angle) > 0 ? -5 : width + 5;
      particle.y = Math.random() * height;
    }
  }
}
