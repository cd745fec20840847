import type { RoadScene } from '../scene.ts';
import { circle, path, rect, stroke } from '../svg.ts';
import { text, textWidth } from '../text.ts';
import { insideMirror, outsideMirror } from './mirrors.ts';
import { telltale } from './telltales.ts';

const [CX, H] = [372, 326];

function instruments(scene: RoadScene): string {
  let s = '';
  if (scene.speed !== undefined)
    s +=
      rect(324, 286, 96, 33, '#0B3C6F', 10) +
      text(String(scene.speed), 365, 309, 20, '#fff', { anchor: 'end' }) +
      text('km/h', 370, 309, 12, '#fff', { anchor: 'start', medium: true });
  const on = scene.indicator;
  if (on === 'left' || on === 'hazard') s += telltale('left', 300, 302, 30);
  if (on === 'right' || on === 'hazard') s += telltale('right', 444, 302, 30);
  (scene.telltales ?? []).forEach((name, i) => (s += telltale(name, 486 + i * 40, 303, 32)));
  if (scene.display) {
    const w = Math.min(190, textWidth(scene.display, 15) + 24);
    s +=
      rect(274 - w, 288, w, 29, '#0B3C6F', 8) +
      text(scene.display, 274 - w / 2, 308, 15, '#fff', { max: w - 14 });
  }
  return s;
}

const handlebars = () =>
  stroke(`M120 ${H + 6}Q200 270 300 282h144q100-12 180 50`, '#23262D', 15) +
  rect(300, 262, 144, 70, '#2A2D34', 22) +
  stroke('M210 282L160 214M534 282l50-68', '#3A3F48', 6) +
  rect(104, 180, 88, 46, '#23262D', 20) +
  rect(552, 180, 88, 46, '#23262D', 20) +
  rect(111, 186, 74, 34, '#CDEBF8', 15) +
  rect(559, 186, 74, 34, '#CDEBF8', 15) +
  path('M132 220l14-16h8l12 16zM580 220l14-16h8l12 16z', '#6B7280') +
  circle(170, 300, 1, '#23262D');

/** What we see of our own vehicle. */
export function cockpit(scene: RoadScene): string {
  if (scene.from === 'outside') return '';
  if (scene.from === 'motorcycle') return handlebars() + instruments(scene);
  const inside = scene.mirror === false ? '' : insideMirror(scene.mirror ?? {}, scene);
  const outside =
    (scene.leftMirror ? outsideMirror(scene.leftMirror, scene, true) : '') +
    (scene.rightMirror ? outsideMirror(scene.rightMirror, scene, false) : '');
  return (
    inside +
    outside +
    path(`M0 ${H + 2}v-24C90 284 210 276 ${CX} 276s300 8 395 28v24z`, '#2A2D34') +
    path(`M0 ${H + 2}v-12c90-18 220-28 ${CX}-28s300 10 395 28v12z`, '#1B1D22') +
    instruments(scene)
  );
}
