// Vehicles from behind and from the front, in centimetres above the point where they stand.
import { GLASS } from '../colours.ts';
import { symbol } from '../signs/symbols.ts';
import { circle, ellipse, line, path, rect } from '../svg.ts';
import { text } from '../text.ts';
import { backLamps, beaconBar, frontLamps, type Look } from './lamps.ts';

const TYRE = '#23262D';
const AMBER = '#FF9A1F';
/**
 * Centred on the standing point and 8 cm wider than the vehicle on either side, so its ends stay
 * in sight beyond the tyres, which stop 4 cm inside the width.
 */
const shadow = (w: number) => ellipse(0, 0, w / 2 + 8, 9, '#000', 'opacity=".22"');
/**
 * The tyres reach from 30 cm up to 1 cm below the ground line. For w = 178 and size 26 the left
 * one covers -85 to -59 and the right one 59 to 85. Bodies are drawn afterwards and hide the
 * topmost centimetres, so callers put this near the start.
 */
const wheels = (w: number, size = 26) =>
  rect(-w / 2 + 4, -30, size, 31, TYRE, 5) + rect(w / 2 - size - 4, -30, size, 31, TYRE, 5);
/**
 * `y` is the top edge, from which the plate hangs 12 cm down. The blue strips lie inside the 50 cm
 * width, the right one from 19 to 25.
 */
const plate = (y: number) =>
  rect(-25, y, 50, 12, '#fff', 2) +
  rect(-25, y, 6, 12, '#0A55B5', 1) +
  rect(19, y, 6, 12, '#0A55B5', 1);

/**
 * Keyed by the value of `look.disc`; the functions centre the disc on the point they get.
 * 'learner' has no entry, as roofSign draws that one. The three digits of 100 use size 12 instead
 * of 15 to fit the same circle.
 */
const DISCS: Record<string, (x: number, y: number) => string> = {
  A: (x, y) => circle(x, y, 12, '#fff') + text('A', x, y + 7, 20, '#D5202E'),
  'conduite-accompagnee': (x, y) =>
    circle(x, y, 13, '#fff') +
    circle(x, y, 13, 'none', 'stroke="#0A55B5" stroke-width="2"') +
    symbol('steering-wheel', x, y, 18, '#0A55B5'),
  '80': (x, y) =>
    circle(x, y, 13, '#fff', 'stroke="#1B1D22" stroke-width="2"') +
    text('80', x, y + 5, 15, '#1B1D22'),
  '90': (x, y) =>
    circle(x, y, 13, '#fff', 'stroke="#1B1D22" stroke-width="2"') +
    text('90', x, y + 5, 15, '#1B1D22'),
  '100': (x, y) =>
    circle(x, y, 13, '#fff', 'stroke="#1B1D22" stroke-width="2"') +
    text('100', x, y + 5, 12, '#1B1D22'),
};
/**
 * Gives an empty string both when there is no disc and when DISCS has no entry for it. Callers
 * join the result with `+`, so undefined would end up as a word in the drawing.
 */
const disc = (look: Look, x: number, y: number) => (look.disc && DISCS[look.disc]?.(x, y)) || '';
const roofSign = (look: Look, h: number) =>
  look.disc === 'learner'
    ? rect(-34, -h - 20, 68, 20, '#fff', 3) +
      text('AUTO-ÉCOLE', 0, -h - 6, 11, '#0A55B5', { max: 62 })
    : '';
/**
 * The 'roof' and 'loose' loads are measured from the roof line -h; the loose one is turned 9
 * degrees about the middle of that line. 'bikes' ignore h and are centred 75 cm above the ground,
 * so they cover the body. Other loads give an empty string here; boxBack handles 'sticks-out'
 * itself.
 */
const roofLoad = (look: Look, h: number) =>
  look.load === 'roof'
    ? rect(-62, -h - 34, 124, 34, '#8A5A3C', 4) + rect(-50, -h - 52, 70, 20, '#3D6F62', 4)
    : look.load === 'loose'
      ? `<g transform="rotate(-9 0 ${-h})">${rect(-80, -h - 30, 150, 26, '#B98A5E', 3)}</g>`
      : look.load === 'bikes'
        ? symbol('bicycle', 0, -75, 170, '#1B1D22')
        : '';

/**
 * `w` and `h` are in centimetres like the drawings, `l` in metres like distances on the road, so
 * mixing them needs a division by 100.
 */
export interface Size {
  w: number;
  h: number;
  /** Length in metres, for its visible side. */
  l: number;
}

/**
 * SVG paints in document order, so the parts are joined from far to near. In the body path the
 * sideways steps add up to w. The minus before `h - 101` stands in the template: a height below
 * 101 would give a double minus and break the path. The window ends 99 cm up whatever the height:
 * with h = 146 it starts at 137 and drops by 38.
 */
export function carBack(look: Look, { w, h }: Size): string {
  const a = w / 2;
  return (
    shadow(w) +
    wheels(w) +
    path(
      `M${-a}-26v-50q0-12 8-18l12-${h - 101}q3-8 12-8h${w - 64}q9 0 12 8l12 ${h - 101}q8 6 8 18v50z`,
      look.paint,
    ) +
    path(`M${-a + 23}-${h - 9}h${w - 46}l11 ${h - 108}H${-a + 12}z`, GLASS) +
    rect(-a, -42, w, 16, '#000', 4, 'opacity=".18"') +
    plate(-62) +
    backLamps(look, a - 12, -80) +
    (look.brake
      ? ellipse(0, -h + 6, 34, 14, '#FF2A1A', 'opacity=".45"') +
        rect(-22, -h + 2, 44, 8, '#FF2A1A', 3)
      : '') +
    disc(look, -a + 38, -46) +
    roofSign(look, h) +
    roofLoad(look, h)
  );
}

/**
 * Built like carBack with other measures: the window starts at h - 8 and drops by h - 103, so it
 * ends at 95 cm. The grey head and shoulders are centred on a - 62, because the driver's left is
 * on our right, and come after the glass, which would cover them otherwise.
 */
export function carFront(look: Look, { w, h }: Size): string {
  const a = w / 2;
  return (
    shadow(w) +
    wheels(w) +
    path(
      `M${-a}-24v-38q0-16 10-24l16-${h - 94}q4-8 12-8h${w - 76}q8 0 12 8l16 ${h - 94}q10 8 10 24v38z`,
      look.paint,
    ) +
    path(`M${-a + 31}-${h - 8}h${w - 62}l13 ${h - 103}H${-a + 18}z`, GLASS) +
    circle(a - 62, -h + 34, 11, '#5B6470') +
    path(`M${a - 78}-${92}q2-16 16-16t16 16z`, '#5B6470') +
    rect(-34, -58, 68, 10, '#23262D', 4) +
    rect(-a, -38, w, 14, '#000', 4, 'opacity=".18"') +
    plate(-42) +
    frontLamps(look, a - 20, -62) +
    roofSign(look, h) +
    roofLoad(look, h)
  );
}

/** Vans, lorries, buses, caravans from behind. */
export function boxBack(look: Look, { w, h }: Size, kind: string): string {
  const a = w / 2;
  // The body stops 42 cm above the ground. The dark strip in `base` spans 50 to 28 cm and is drawn
  // first, so the two overlap by 8 cm and no gap opens between them.
  const body = rect(
    -a,
    -h,
    w,
    h - 42,
    look.paint,
    kind === 'lorry' ? 3 : 14,
    'stroke="rgba(0,0,0,.15)" stroke-width="2"',
  );
  const base = shadow(w) + wheels(w, 34) + rect(-a, -50, w, 22, '#3A3F48', 3);
  const window = rect(-a + 18, -h + 26, w - 36, h * 0.27, GLASS, 8);
  // Functions, not strings, so just the details of the requested kind are built. A key must equal
  // the `art` name that endView passes, such as 'works', not the vehicle kind; an unlisted name
  // adds no details.
  const details: Record<string, () => string> = {
    lorry: () =>
      rect(-1.5, -h + 8, 3, h - 60, '#000', 0, 'opacity=".2"') +
      rect(-a + 6, -64, w - 12, 9, '#FFCB1F') +
      rect(-a + 6, -64, w - 12, 9, 'none', 0, 'stroke="#D5202E" stroke-width="3"') +
      (look.load === 'sticks-out'
        ? rect(-30, -h + 70, 60, 34, '#B98A5E') +
          rect(-30, -h + 70, 60, 34, 'none', 0, 'stroke="#D5202E" stroke-width="6"')
        : ''),
    // The tank end follows the height: with h = 350 its centre is at 195 and its half height 141,
    // so it runs from 336, which is 14 below the roof, down to 54.
    tanker: () =>
      ellipse(0, -h / 2 - 20, a - 6, h / 2 - 34, '#DDE2E7') +
      rect(-32, -150, 64, 40, '#F08A1D', 2, 'stroke="#1B1D22" stroke-width="3"') +
      text('33', 0, -132, 17, '#1B1D22') +
      text('1203', 0, -114, 17, '#1B1D22') +
      rect(-32, -130.5, 64, 2, '#1B1D22'),
    bus: () =>
      window +
      text('12', 0, -h + 18, 17, '#fff') +
      rect(-60, -120, 120, 40, '#000', 6, 'opacity=".15"'),
    'school-bus': () =>
      window +
      rect(-a + 20, -150, 52, 52, '#FFCB1F', 3, 'stroke="#D5202E" stroke-width="5"') +
      symbol('children', -a + 46, -124, 44),
    // The disc is set in a copy of the look, so a coach shows 100 whatever its own `disc` says.
    coach: () =>
      window +
      rect(-70, -130, 140, 50, '#000', 6, 'opacity=".12"') +
      disc({ ...look, disc: '100' }, a - 26, -90),
    tram: () =>
      window +
      rect(-a + 10, -150, w - 20, 10, '#fff') +
      line(
        [
          [0, -h],
          [-22, -h - 34],
          [22, -h - 44],
        ],
        '#3A3F48',
        5,
      ),
    // Two door windows with a 16 cm gap around the seam: for w = 200 they run from -84 to -8 and
    // from 8 to 84.
    van: () =>
      rect(-1.5, -h + 12, 3, h - 66, '#000', 0, 'opacity=".2"') +
      rect(-a + 16, -h + 24, a - 24, 55, GLASS, 5) +
      rect(8, -h + 24, a - 24, 55, GLASS, 5) +
      plate(-74),
    ambulance: () =>
      rect(-a + 16, -h + 24, a - 24, 50, GLASS, 5) +
      rect(8, -h + 24, a - 24, 50, GLASS, 5) +
      text('AMBULANCE', 0, -h + 100, 24, '#D5202E', { max: w - 30 }) +
      rect(-a, -96, w, 14, '#D5202E') +
      beaconBar(0, -h, look.beacon, '#2F6BFF', 120),
    'fire-engine': () =>
      rect(-a, -110, w, 16, '#FFCB1F') +
      text('POMPIERS', 0, -h + 70, 34, '#fff', { max: w - 40 }) +
      rect(-a + 20, -h + 90, w - 40, 80, '#B9C0C7', 4) +
      beaconBar(0, -h, look.beacon, '#2F6BFF', 140),
    campervan: () =>
      rect(-a + 30, -h + 40, w - 60, 70, GLASS, 12) + rect(-a, -130, w, 12, '#E8A13C') + plate(-74),
    caravan: () =>
      rect(-a + 26, -h + 36, w - 52, 74, GLASS, 12) + rect(-a, -110, w, 10, '#7FB0C4') + plate(-74),
    // The slanted stripes run from 76 to 100 cm, exactly the height of the white band under them.
    works: () =>
      rect(-a, -100, w, 24, '#fff') +
      [-80, -40, 0, 40, 80].map((x) => path(`M${x - 10}-76l14-24h14l-14 24z`, '#D5202E')).join('') +
      beaconBar(0, -h, look.beacon, AMBER, 90),
    wide: () =>
      rect(-a + 4, -h - 30, w - 8, 34, '#fff', 3, 'stroke="#D5202E" stroke-width="4"') +
      text('CONVOI EXCEPTIONNEL', 0, -h - 6, 24, '#D5202E', { max: w - 24 }) +
      beaconBar(-a + 30, -h - 32, look.beacon, AMBER, 34) +
      beaconBar(a - 30, -h - 32, look.beacon, AMBER, 34),
    bin: () =>
      rect(-a + 20, -h + 60, w - 40, h - 150, '#3A3F48', 6) +
      beaconBar(0, -h, look.beacon, AMBER, 80),
  };
  // Lamps, disc and brake strip come after the details, some of which span the whole width and
  // could cover them.
  return (
    base +
    body +
    (details[kind]?.() ?? '') +
    backLamps(look, a - 16, -74, 1.1) +
    disc(look, a - 26, -110) +
    (look.brake ? rect(-18, -h + 8, 36, 6, '#FF2A1A', 2) : '')
  );
}

export function boxFront(look: Look, { w, h }: Size, kind: string): string {
  const a = w / 2;
  const high = kind === 'bus' || kind === 'school-bus' || kind === 'coach' || kind === 'tram';
  const glass = high
    ? rect(-a + 12, -h + 36, w - 24, h * 0.46, GLASS, 10)
    : rect(-a + 14, -h * 0.8, w - 28, h * 0.3, GLASS, 8);
  const words: Record<string, string> = {
    bus: '12 CENTRE',
    'school-bus': 'SCOLAIRE',
    tram: 'A GARE',
    coach: 'VOYAGES',
  };
  // The remaining kinds get a cab of 86% of h, with a pale box showing above it. A lorry of 375 cm
  // has a cab of 322.5, which leaves 52.5 cm of the box in sight.
  const cabTop =
    high || kind === 'van' || kind === 'ambulance' || kind === 'campervan' ? h : h * 0.86;
  // These two carry a blue bar even when the beacon is off, and 'works', 'bin' and 'wide' an amber
  // one; other kinds get a bar just when the beacon is on.
  const blue = kind === 'ambulance' || kind === 'fire-engine';
  return (
    shadow(w) +
    wheels(w, 34) +
    (cabTop < h ? rect(-a, -h, w, h * 0.4, '#D9DEE3', 4) : '') +
    rect(-a, -cabTop, w, cabTop - 28, look.paint, 14) +
    glass +
    rect(-a, -44, w, 18, '#3A3F48', 4) +
    rect(-a + 40, -84, w - 80, 16, '#23262D', 5) +
    (words[kind]
      ? rect(-a + 30, -h + 8, w - 60, 22, '#23262D', 3) +
        text(words[kind], 0, -h + 25, 18, '#FFCB1F', { max: w - 70 })
      : '') +
    plate(-46) +
    (kind === 'school-bus'
      ? rect(-a + 16, -136, 46, 46, '#FFCB1F', 3, 'stroke="#D5202E" stroke-width="5"') +
        symbol('children', -a + 39, -113, 38)
      : '') +
    (kind === 'ambulance'
      ? text('AMBULANCE', 0, -100, 24, '#D5202E', { max: w - 50 })
      : kind === 'fire-engine'
        ? text('POMPIERS', 0, -h * 0.47, 26, '#fff', { max: w - 60 })
        : '') +
    (blue
      ? beaconBar(0, -cabTop, look.beacon, '#2F6BFF', 140)
      : look.beacon || ['works', 'bin', 'wide'].includes(kind)
        ? beaconBar(0, -cabTop, look.beacon, AMBER, 80)
        : '') +
    (kind === 'wide'
      ? rect(-a, -h - 26, w, 30, '#fff', 3, 'stroke="#D5202E" stroke-width="4"') +
        text('CONVOI EXCEPTIONNEL', 0, -h - 4, 22, '#D5202E', { max: w - 16 })
      : '') +
    frontLamps(look, a - 26, -66, 1.1)
  );
}

/**
 * Takes no Size: the measures are fixed, so the 210 by 280 in SHAPES has to agree with what is
 * drawn here.
 */
export function tractor(look: Look, back: boolean): string {
  const tyre = (x: number, w: number, h: number) =>
    rect(x - w / 2, -h, w, h, TYRE, 10) +
    [0.2, 0.4, 0.6, 0.8].map((t) => rect(x - w / 2, -h * t, w, 5, '#454A54')).join('');
  const cab =
    rect(-62, -280, 124, 12, look.paint, 4) +
    rect(-56, -270, 112, 110, GLASS, 5, `stroke="${look.paint}" stroke-width="7"`) +
    rect(-34, -100, 68, 52, '#3A3F48', 5) +
    rect(-58, -166, 116, 70, look.paint, 6);
  // From behind, the big tyres are nearest and cover the cab. From the front they are farthest and
  // come first, followed by cab, bonnet and the small front tyres. A missing beacon counts as lit;
  // an explicit false turns it off.
  return (
    shadow(210) +
    (back
      ? cab + tyre(-78, 46, 165) + tyre(78, 46, 165)
      : tyre(-84, 34, 165) +
        tyre(84, 34, 165) +
        cab +
        rect(-34, -150, 68, 100, look.paint, 8) +
        rect(-24, -130, 48, 60, '#23262D', 4) +
        tyre(-62, 28, 95) +
        tyre(62, 28, 95)) +
    beaconBar(34, -280, look.beacon ?? true, AMBER, 20) +
    (back ? backLamps(look, 44, -140) : frontLamps(look, 28, -160))
  );
}
