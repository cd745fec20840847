/*
 * Builds the layers of weather and light that are laid over a road picture, each as an SVG string.
 * Some follow the View, so haze, headlight pool and low sun move with the horizon; the others are
 * fixed to the picture's pixels. Functions for weather that does not apply return an empty string,
 * so results can be joined without a check. Scattered drops and flakes come from remainders, not
 * random numbers, so a scene looks the same each time.
 */
import type { RoadScene } from '../scene.ts';
import { n, path, rect, stroke } from '../svg.ts';
import { CX, H, W, type View } from './view.ts';

/**
 * Fog and heavy rain count as dark even by day; plain rain, snow and low sun do not.
 */
export const isDark = (scene: RoadScene) =>
  scene.time === 'night' ||
  scene.time === 'dusk' ||
  scene.place === 'tunnel' ||
  scene.place === 'garage' ||
  ['fog', 'heavy-rain'].includes(scene.weather ?? '');

/** A veil between us and all that lies further away. */
export function veil(scene: RoadScene, v: View, Z: number, opacity: number): string {
  const colour = scene.weather === 'snow' ? '#EDF2F6' : '#D9DEE2';
  // Height in the picture of the ground at this distance. From a car on a level road without zoom,
  // 50 metres gives 132 + 400 * 1.25 / 50 = 142.
  const y = v.at(0, 0, Z)[1];
  // The distance is part of the id so that several veils in one picture keep their own gradients;
  // they must differ after rounding.
  const id = `veil${Math.round(Z)}`;
  // Full strength down to y, then fading out over the next 70 pixels. Offsets are shares of the
  // rectangle's height: for y 142 the fade starts at 142 / 212 = 0.67.
  return (
    `<defs><linearGradient id="${id}" x2="0" y2="1"><stop offset="${(y / (y + 70)).toFixed(2)}" stop-color="${colour}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient></defs>` +
    rect(0, 0, W, y + 70, `url(#${id})`)
  );
}
/**
 * From far to near, and weaker as they come closer. With all four fog veils over it, a thing
 * beyond 60 metres keeps about 4% of its own colour.
 */
export const VEILS: Record<string, [at: number, opacity: number][]> = {
  fog: [
    [60, 0.75],
    [38, 0.6],
    [24, 0.45],
    [14, 0.25],
  ],
  snow: [
    [50, 0.4],
    [25, 0.18],
  ],
  'heavy-rain': [
    [50, 0.4],
    [25, 0.12],
  ],
};

/** Dark, with a pool of light before us; what shines is drawn above it. */
export function night(scene: RoadScene, v: View): string {
  const beams = scene.beams ?? 'low';
  const reach = { none: 0, side: 0.15, low: 0.62, high: 1 }[beams];
  // Opacity of the darkness outside the beams, so street lamps lower it.
  const lit = scene.lamps ? 0.5 : 0.76;
  // The low pool stays 12 pixels under the horizon (78 - 66); the high one rises 94 above it (120
  // - 26).
  const y = beams === 'high' ? v.horizon + 26 : v.horizon + 78;
  const [rx, ry] = beams === 'high' ? [300, 120] : [250, 66];
  // A unit circle stretched into an ellipse. Without lamps its middle has opacity 0.31 for low
  // beams and 0.04 for high ones; with 'none' it equals the surroundings, so no pool shows.
  const gradient = `<radialGradient id="night" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="translate(${CX + 10} ${n(y)}) scale(${rx} ${ry})"><stop offset=".25" stop-color="#0B1730" stop-opacity="${(lit * (1 - reach * 0.95)).toFixed(2)}"/><stop offset="1" stop-color="#0B1730" stop-opacity="${lit}"/></radialGradient>`;
  return `<defs>${gradient}</defs>` + rect(0, 0, W, H, 'url(#night)');
}

/** Over open land, on a clear night. */
export function stars({ place, weather }: RoadScene): string {
  // Any weather given, even 'sun', leaves the stars out. The time is not tested here, so the
  // caller must do it.
  if (weather || !['country', 'motorway', 'expressway', 'coast'].includes(place ?? '')) return '';
  return (
    stroke(
      'M250 22h0M300 60h0M352 16h0M405 48h0M440 14h0M486 34h0M215 50h0M330 84h0',
      '#DDE6F5',
      2.5,
    ) + path('M280 14a16 16 0 1 0 16 22 14 14 0 0 1-16-22z', '#F4F1DC')
  );
}

/** In the rain: drops where the wipers don't reach, and one wiper on its way. */
export function windscreen({ weather, from = 'car' }: RoadScene): string {
  if (from !== 'car' || (weather !== 'rain' && weather !== 'heavy-rain')) return '';
  // Keeps drops more than 270 pixels from both wiper pivots: (149, 67) stays, (127, 112) is 250
  // from the left one and goes.
  const drops = Array.from({ length: 90 }, (_, i) => [(i * 149) % 767, (i * 67) % 290] as const)
    .filter(([x, y]) => Math.hypot(x - 250, y - 330) > 270 && Math.hypot(x - 500, y - 330) > 270)
    .map(([x, y]) => `M${x} ${y}v3`);
  // These arcs have the same radius of 270 and meet at (375, 90), midway between the pivots;
  // change them together with the filter above.
  return (
    path('M0 0h767v300A270 270 0 0 0 375 90 270 270 0 0 0 0 230z', '#DCE6EE', 'opacity=".3"') +
    stroke(drops.join(''), '#F4F9FC', 7, 'opacity=".7"') +
    stroke('M250 300L110 262M560 300L440 266', '#1B1D22', 5) +
    stroke('M190 274L40 244M510 276L370 252', '#1B1D22', 7)
  );
}

export const dusk = () => rect(0, 0, W, H, '#2B2F5A', 0, 'opacity=".24"');

export function lowSun(v: View): string {
  const y = v.horizon - 22;
  return (
    `<defs><radialGradient id="sun" gradientUnits="userSpaceOnUse" cx="430" cy="${n(y)}" r="330"><stop offset="0" stop-color="#fff"/><stop offset=".12" stop-color="#FFF6D8" stop-opacity=".96"/><stop offset=".45" stop-color="#FFE3A0" stop-opacity=".55"/><stop offset="1" stop-color="#FFD27A" stop-opacity=".12"/></radialGradient></defs>` +
    rect(0, 0, W, H, 'url(#sun)')
  );
}

/** Drops, flakes or gusts in front of all. */
export function falling(scene: RoadScene): string {
  // The counts stay below the prime 773, so no two spots share an x. Spot 4 lies at (11, 67).
  const spots = (count: number) =>
    Array.from({ length: count }, (_, i) => [((i * 197) % 773) - 4, ((i * 89) % 283) - 6] as const);
  switch (scene.weather) {
    case 'rain':
      return stroke(
        spots(70)
          .map(([x, y]) => `M${x} ${y}l-4 15`)
          .join(''),
        '#EAF3F9',
        1.6,
        'opacity=".7"',
      );
    case 'heavy-rain':
      return stroke(
        spots(170)
          .map(([x, y]) => `M${x} ${y}l-7 24`)
          .join(''),
        '#EAF3F9',
        2,
        'opacity=".75"',
      );
    // A line of no length shows only through its cap, as a dot as wide as the stroke.
    case 'snow':
      return stroke(
        spots(110)
          .map(([x, y]) => `M${x} ${y}h0`)
          .join(''),
        '#fff',
        5,
      );
    case 'wind':
      return (
        stroke(
          'M40 60h120q22 0 20-16t-18-10M90 84h170q20 0 18 14t-16 8M430 46h130q22 0 20-16t-18-10M480 70h90',
          '#fff',
          4,
          'opacity=".85"',
        ) +
        path('M300 100l10-5 2 8zM560 120l10-6 3 8zM210 140l9-6 4 8zM640 96l10-5 2 8z', '#C97B2E')
      );
    default:
      return '';
  }
}
