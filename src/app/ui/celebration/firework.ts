/*
 * Computes a burst of streaks and draws it, but keeps no clock: the owner calls `burst`, then
 * `draw` and `step` for each frame until `step` returns false. The particles carry all the state
 * between frames, and `step` changes them in place.
 */
import { colourCycle, drawStreak, integer } from './particle-canvas';

const POWER = 32;
/**
 * Added at each step after friction, so falling speed tends towards 0.3 / 0.01 = 30 pixels a
 * frame.
 */
const GRAVITY = 0.3;
const FRICTION = 0.99;
/**
 * 1 / 0.012 is 83.3, so the 84th step brings the opacity to 0.
 */
const FADE = 0.012;
/**
 * The default of 0.6 streaks per pixel of width reaches this at 2000 pixels.
 */
const MOST = 1200;

export interface FireworkParticle {
  x: number;
  y: number;
  readonly velocity: { x: number; y: number };
  readonly r: number;
  tilt: number;
  tiltAngle: number;
  readonly tiltAngleIncremental: number;
  opacity: number;
  readonly color: string;
}

/** Streaks that fly out from a point in every direction, fall, and fade in 84 frames. */
export class Firework {
  readonly #colour = colourCycle(['#0075F2', '#85BDCB', '#EA5B0C', '#FFE548']);
  particles: FireworkParticle[] = [];

  /** Takes the place of the burst before. */
  burst(x: number, y: number, wanted: number, small: boolean): void {
    const count = Math.min(MOST, wanted);
    this.particles = Array.from({ length: count }, (_, i) => {
      // Even steps round the circle: 4 streaks get 0, 90, 180 and 270 degrees. The two random
      // factors below then bend each direction within its quarter.
      const direction = ((2 * Math.PI) / count) * i;
      return {
        x,
        y,
        velocity: {
          x: Math.cos(direction) * Math.random() * POWER,
          y: Math.sin(direction) * Math.random() * POWER,
        },
        r: integer(15, 30) / (small ? 2 : 1),
        tilt: integer(-10, -1),
        tiltAngle: 0,
        tiltAngleIncremental: 0.1 * Math.random() + 0.1,
        opacity: 1,
        color: this.#colour(),
      };
    });
  }

  draw(context: CanvasRenderingContext2D): void {
    for (const particle of this.particles) {
      context.globalAlpha = particle.opacity;
      drawStreak(context, particle, particle.r);
    }
    // The alpha stays set on the context, so later drawing would be faint without this.
    context.globalAlpha = 1;
  }

  /** One frame further; false when the last streak has faded. */
  step(): boolean {
    this.particles = this.particles.filter((particle, i) => {
      const { velocity } = particle;
      particle.tiltAngle += particle.tiltAngleIncremental;
      velocity.x *= FRICTION;
      velocity.y = velocity.y * FRICTION + GRAVITY;
      particle.x += velocity.x;
      particle.y += velocity.y;
      particle.tilt = 15 * Math.sin(particle.tiltAngle - i / 2);
      particle.opacity = Math.max(0, particle.opacity - FADE);
      return particle.opacity > 0;
    });
    return this.particles.length > 0;
  }
}
