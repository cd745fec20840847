/*
 * Draws lamps, indicators and beacons as SVG strings for the vehicle drawings, which pass in a
 * Look and the lamps' position. Both lamp functions mirror one lamp about the middle, then add the
 * indicators. Left and right are the driver's, so they swap sides between back and front.
 */
import type { Vehicle } from '../scene.ts';
import { circle, rect, stroke } from '../svg.ts';

export type Look = Pick<
  Vehicle,
  | 'heading'
  | 'indicator'
  | 'brake'
  | 'reversing'
  | 'beacon'
  | 'lights'
  | 'disc'
  | 'door'
  | 'arm'
  | 'noHelmet'
  | 'load'
> & { paint: string; dark?: boolean };

const ORANGE = '#FF9A1F';
/**
 * Points to the left, for a lamp left of the middle; blink flips it when x is 0 or more.
 */
const RAYS = 'M-17-13l-9-7M-21 0h-12M-17 13l-9 7';

/** A lit indicator: bright, with rays on its outer side. */
export const blink = (x: number, y: number, r = 8) =>
  circle(x, y, r * 2, ORANGE, 'opacity=".35"') +
  circle(x, y, r, ORANGE) +
  `<g transform="translate(${x} ${y}) scale(${x < 0 ? 1 : -1} 1)">${stroke(RAYS, ORANGE, 5)}</g>`;

/**
 * `x` is the middle and `y` the bottom edge, so a roof height can be passed directly. When off,
 * the bar is still drawn, in a dull blue whatever the colour.
 */
export const beaconBar = (
  x: number,
  y: number,
  on: boolean | undefined,
  colour = '#2F6BFF',
  w = 70,
) =>
  rect(x - w / 2, y - 11, w, 11, on ? colour : '#5E7FB8', 4) +
  (on
    ? circle(x - w / 3, y - 6, 20, colour, 'opacity=".4"') +
      circle(x + w / 3, y - 6, 20, colour, 'opacity=".4"') +
      stroke(
        `M${x - w / 2 - 12} ${y - 16}l-12-8M${x + w / 2 + 12} ${y - 16}l12-8M${x} ${y - 22}v-14`,
        colour,
        5,
      )
    : '');

/** Lights of the back. `x` is the distance of the lamps from the middle, `y` their height. */
export function backLamps(look: Look, x: number, y: number, size = 1): string {
  // Braking outranks darkness: its glow has radius 33 instead of 18 and appears by day too. In the
  // dark the housings are bright unless the lights are 'off'.
  const red = look.brake ? '#FF2A1A' : '#B3261E';
  const lamp = (side: number) =>
    (look.brake || (look.dark && look.lights !== 'off')
      ? circle(
          side * x,
          y,
          (look.brake ? 33 : 18) * size,
          '#FF2A1A',
          `opacity="${look.brake ? 0.6 : 0.3}"`,
        )
      : '') +
    rect(
      side * x - 9 * size,
      y - 10 * size,
      18 * size,
      20 * size,
      look.dark && look.lights !== 'off' ? '#FF2A1A' : red,
      4 * size,
    ) +
    (look.brake ? circle(side * x, y, 7 * size, '#FFD9C9') : '') +
    (look.reversing
      ? circle(side * x * 0.8, y + 4, 7 * size, '#fff') +
        circle(side * x * 0.8, y + 4, 13 * size, '#fff', 'opacity=".5"')
      : '');
  const on = look.indicator;
  return (
    lamp(-1) +
    lamp(1) +
    (on === 'left' || on === 'hazard' ? blink(-x, y, 9 * size) : '') +
    (on === 'right' || on === 'hazard' ? blink(x, y, 9 * size) : '') +
    (look.lights === 'rear-fog'
      ? circle(-x * 0.7, y + 28, 9, '#FF2A1A') +
        circle(-x * 0.7, y + 28, 22, '#FF2A1A', 'opacity=".4"')
      : '')
  );
}

/** Lights of the front: its driver's left is on our right. */
export function frontLamps(look: Look, x: number, y: number, size = 1): string {
  const glare = look.lights === 'dazzle';
  // Dazzling lights count as lit even by day, while darkness alone lights the lamps unless they
  // are 'off'.
  const lit = glare || look.lights === 'on' || (look.dark && look.lights !== 'off');
  const lamp = (side: number) =>
    (glare
      ? circle(side * x, y, 95, '#FFF7D6', 'opacity=".35"') +
        circle(side * x, y, 55, '#FFF7D6', 'opacity=".6"')
      : lit
        ? circle(side * x, y, 28 * size, '#FFF3C4', 'opacity=".5"')
        : '') + circle(side * x, y, (glare ? 24 : 11) * size, lit ? '#FFFBE8' : '#FFF3C4');
  // The driver's right is at negative x here, the reverse of backLamps; 'hazard' satisfies both
  // tests.
  const on = look.indicator;
  return (
    lamp(-1) +
    lamp(1) +
    (on === 'right' || on === 'hazard' ? blink(-x - 8, y + 12, 8 * size) : '') +
    (on === 'left' || on === 'hazard' ? blink(x + 8, y + 12, 8 * size) : '')
  );
}
