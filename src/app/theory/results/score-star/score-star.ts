/*
 * Draws a number over a stack of star polygons whose count and rays grow with the level that
 * levelOf gives the score. A score of 20 is level 3, so it gets two stars of 11 rays, with radii
 * 40 and 46.
 */
import { Component, computed, input } from '@angular/core';
import { levelOf } from '../sudden-death';

const colours = ['accent-2', 'bright', 'white', 'secondary-1'];

/** A number on a star that grows richer with it. */
@Component({
  selector: 'score-star',
  template: `
    <svg viewBox="-60 -60 120 120" width="112" height="112" aria-hidden="true">
      @for (star of stars(); track star.colour) {
        <polygon [attr.points]="star.points" [style.fill]="star.colour" />
      }
      <circle r="32" />
    </svg>
    <b>{{ score() }}</b>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
    }
    :host > * {
      grid-area: 1 / 1;
    }
    circle {
      fill: var(--color-accent-4);
    }
    b {
      color: var(--color-neutral-1);
      font: var(--type-cheer);
    }
  `,
})
export class ScoreStar {
  readonly score = input.required<number>();

  /**
   * Slicing caps the stack at four colours, although level 8 asks for five. Radii grow by 6 up to
   * 58, which still fits the view box of 60 on each side. The reversal paints the largest star
   * first; otherwise it would cover the smaller ones.
   */
  protected readonly stars = computed(() => {
    const level = levelOf(this.score());
    return colours
      .slice(0, Math.ceil((level + 1) / 2))
      .map((colour, i) => ({
        colour: `var(--color-${colour})`,
        points: star(8 + level, 40 + 6 * i),
      }))
      .reverse();
  });
}

/**
 * Alternates tips and notches, the notches 8 nearer the centre, starting with a tip at the top.
 */
function star(rays: number, radius: number): string {
  return Array.from({ length: 2 * rays }, (_, i) => {
    const angle = (Math.PI * i) / rays;
    const far = i % 2 ? radius - 8 : radius;
    return `${(far * Math.sin(angle)).toFixed(1)},${(-far * Math.cos(angle)).toFixed(1)}`;
  }).join(' ');
}
