/*
 * Holds what the cabin views share: canvas size, colours, small readers of the scene, and the
 * drawings of the landscape, a seat and things held in the hand.
 */
import type { Bust } from '../people/busts.ts';
import type { CabinScene } from '../scene.ts';
import { circle, path, rect, stroke } from '../svg.ts';

export const [W, H] = [767, 326];
export const [TRIM, SEAT, SEAM, FRAME] = ['#3A3F48', '#5E6672', '#4A515C', '#23262D'];

/**
 * `low` is the height where the hills start at the left edge, so a smaller value raises them; the
 * night version ignores it.
 */
export const outside = (scene: CabinScene, low = 150) =>
  scene.time === 'night'
    ? rect(0, 0, W, H, '#16233F') + circle(640, 50, 16, '#F4F5F6')
    : rect(0, 0, W, H, '#CDEBF8') + path(`M0 ${low}q180-60 380-16 200-54 387 6v320H0z`, '#A9D49A');

/**
 * A missing driver is mapped to 'calm' because 'none' is not a mood.
 */
export const mood = (scene: CabinScene): Bust['mood'] =>
  scene.driver === 'none' ? 'calm' : scene.driver;
/**
 * A scene without a `with` list counts as having nothing.
 */
export const has = (scene: CabinScene, what: NonNullable<CabinScene['with']>[number]) =>
  !!scene.with?.includes(what);
/**
 * Sunglasses win when both kinds are listed.
 */
export const glasses = (scene: CabinScene) =>
  has(scene, 'sunglasses')
    ? ('dark' as const)
    : has(scene, 'glasses')
      ? ('clear' as const)
      : undefined;

/**
 * `x` is the seat's middle and `y` the top of its backrest; the headrest rises 48 above that.
 * `colour` leaves the inner panel unchanged.
 */
export const seat = (x: number, y: number, w = 150, colour = SEAT) =>
  rect(x - w / 2, y, w, 260, colour, 26) +
  rect(x - w / 2 + 18, y + 20, w - 36, 240, SEAM, 16) +
  rect(x - 34, y - 48, 68, 42, colour, 14) +
  rect(x - 20, y - 10, 6, 14, '#B9C0C7') +
  rect(x + 14, y - 10, 6, 14, '#B9C0C7');

/**
 * Each object is drawn around its own origin, so callers must `place` it. The Record type makes a
 * new kind of held object fail to compile until it has a drawing.
 */
export const HELD: Record<NonNullable<CabinScene['holds']>, string> = {
  phone: rect(-15, -36, 30, 52, FRAME, 5) + rect(-12, -31, 24, 40, '#9CC7DC', 2),
  'phone-ear': rect(-8, -30, 15, 50, FRAME, 5),
  drink: path('M-12-40h24l-4 50h-16z', '#F5B82E') + rect(-14, -46, 28, 8, '#fff', 3),
  food:
    rect(-28, -22, 56, 14, '#D9984F', 7) +
    rect(-27, -12, 54, 6, '#6AA557') +
    rect(-28, -8, 56, 12, '#D9984F', 6),
  cigarette:
    rect(-4, -42, 7, 36, '#fff') +
    rect(-4, -46, 7, 7, '#FF7A1A') +
    stroke('M0-54q-10-12 0-22t0-18', '#C9D0D6', 4),
  tablet: rect(-38, -60, 76, 56, FRAME, 6) + rect(-33, -55, 66, 46, '#9CC7DC', 2),
  'make-up': rect(-5, -40, 10, 34, FRAME, 3) + rect(-4, -52, 8, 14, '#D5202E', 3),
};
