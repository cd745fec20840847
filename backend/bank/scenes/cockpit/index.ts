/*
 * Draws the foreground of a road scene: the vehicle we ride in, its mirrors and its instruments.
 * `cockpit` chooses by `scene.from`, and the mirrors come first, then the bonnet or handlebars,
 * then the instruments on top. What is drawn is also named on the stage, so other code can find
 * the speed, display or mirrors by name.
 */
import type { RoadScene } from '../scene.ts';
import { circle, path, rect, stroke } from '../svg.ts';
import { text, textWidth } from '../text.ts';
import type { View } from '../road/view.ts';
import { spotOf, type Stage } from '../stage.ts';
import { insideMirror, outsideMirror, outsideSpot } from './mirrors.ts';
import { telltale } from './telltales.ts';

const [CX, H] = [372, 326];

function instruments(scene: RoadScene, stage: Stage): string {
  let s = '';
  // The spot is recorded only when a speed is shown; 0 counts as a speed.
  if (scene.speed !== undefined) stage.name('speed', spotOf(324, 290, 96, 22));
  if (scene.speed !== undefined)
    s +=
      rect(324, 286, 96, 33, '#0B3C6F', 10) +
      text(String(scene.speed), 365, 309, 20, '#fff', { anchor: 'end' }) +
      text('km/h', 370, 309, 12, '#fff', { anchor: 'start', medium: true });
  // Hazard lights both arrows.
  const on = scene.indicator;
  if (on === 'left' || on === 'hazard') s += telltale('left', 300, 302, 30);
  if (on === 'right' || on === 'hazard') s += telltale('right', 444, 302, 30);
  // Lights run rightwards from x 486, 40 apart, and their spots use the same step; change both
  // together.
  (scene.telltales ?? []).forEach((name, i) => {
    stage.count('telltale', spotOf(474 + i * 40, 291, 24, 24));
    s += telltale(name, 486 + i * 40, 303, 32);
  });
  if (scene.display) {
    // The box fits its text up to 190 wide. Its right edge stays at 274, clear of the left arrow,
    // so longer text grows to the left and is limited to the box width less 14.
    const w = Math.min(190, textWidth(scene.display, 15) + 24);
    stage.name('display', spotOf(274 - w, 291, w, 22));
    s +=
      rect(274 - w, 288, w, 29, '#0B3C6F', 8) +
      text(scene.display, 274 - w / 2, 308, 15, '#fff', { max: w - 14 });
  }
  return s;
}

/** A fist around a grip, with its sleeve. */
const fist = (x: number, side: number, glove: string, sleeve: string) =>
  stroke(`M${x + side * 8} 306l${side * 44} 60`, sleeve, 50) +
  rect(x - 27, 272, 54, 40, glove, 17) +
  stroke(`M${x - 13} 275v14m13-15v14m13-13v14`, 'rgba(0,0,0,.22)', 2);
/**
 * The two fists mirror each other around CX; `far` is half the distance between the grips.
 */
const fists = (far: number, glove: string, sleeve: string) =>
  fist(CX - far, -1, glove, sleeve) + fist(CX + far, 1, glove, sleeve);

/**
 * Functions, so only the handlebars in use are built. The hands are painted last to close over the
 * bar.
 */
const HANDLEBARS = {
  motorcycle: () =>
    path('M282 290q8-62 90-66 82 4 90 66z', '#DDF0F7', 'opacity=".4"') +
    stroke('M180 296l110-8h164l110 8', '#23262D', 15) +
    path('M262 330l24-50q86-30 172 0l24 50z', '#D64532') +
    rect(312, 278, 120, 60, '#23262D', 18) +
    fists(158, '#2A2D34', '#4A515C'),
  bicycle: () =>
    rect(CX - 7, 236, 14, 100, '#23262D', 7) +
    stroke('M190 294q90 4 130-6h104q40 10 130 6', '#B9C0C7', 12) +
    stroke('M240 278q80-50 126 30M504 278q-80-50-126 30', '#23262D', 2.5) +
    rect(CX - 12, 278, 24, 60, '#3B82C4', 8) +
    circle(296, 284, 13, '#F5B82E') +
    fists(160, '#F3C7A1', '#2F8A5B'),
  'e-scooter': () =>
    stroke('M230 292H514M372 292v50', '#3A3F48', 16) +
    rect(CX - 26, 274, 52, 40, '#23262D', 10) +
    fists(118, '#F3C7A1', '#F5B82E'),
};

/**
 * Both curves end at 372 + 395 = 767, the full width, and start 2 below the picture so that no gap
 * shows at the bottom.
 */
const BONNET =
  path(`M0 ${H + 2}v-24C90 284 210 276 ${CX} 276s300 8 395 28v24z`, '#2A2D34') +
  path(`M0 ${H + 2}v-12c90-18 220-28 ${CX}-28s300 10 395 28v12z`, '#1B1D22');

function mirrors(scene: RoadScene, v: View, stage: Stage): string {
  let s = '';
  // The view, not the scene, decides whether there is an inside mirror; the scene only says what
  // it reflects, and an absent setting becomes an empty object.
  if (v.mirror) {
    stage.name('mirror', v.mirror);
    s += insideMirror(scene.mirror || {}, scene, v, v.mirror);
  }
  // An outside mirror is drawn only if the scene describes that side.
  for (const left of [true, false]) {
    const view = left ? scene.leftMirror : scene.rightMirror;
    if (!view) continue;
    stage.name(left ? 'left-mirror' : 'right-mirror', outsideSpot(left));
    s += outsideMirror(view, scene, v, left);
  }
  return s;
}

/** What we see of our own vehicle. */
export function cockpit(scene: RoadScene, v: View, stage: Stage): string {
  const from = scene.from ?? 'car';
  // Named before the early return, so 'us' exists on the stage even for a viewer on foot, for whom
  // nothing is drawn.
  stage.name('us', spotOf(CX - 60, 272, 120, 50));
  if (from === 'outside' || from === 'pavement' || from === 'kerb') return '';
  // Past the return, `from` is either 'car' or a key of HANDLEBARS, which makes this lookup valid.
  const own = from === 'car' ? BONNET : HANDLEBARS[from]();
  const motor = from === 'car' || from === 'motorcycle';
  // A bicycle or e-scooter gets no instruments, so a speed set in its scene is not shown here.
  return mirrors(scene, v, stage) + own + (motor ? instruments(scene, stage) : '');
}
