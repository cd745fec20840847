// Vehicles from the side, driving to the left, in centimetres around the middle of their foot.
import { GLASS } from '../colours.ts';
import { symbol } from '../signs/symbols.ts';
import { circle, ellipse, line, path, place, rect } from '../svg.ts';
import { text } from '../text.ts';
import { beaconBar, type Look } from './lamps.ts';

const TYRE = '#23262D';
/**
 * The centre is one radius up, so a wheel of any size touches the ground line.
 */
const wheel = (x: number, r = 32) => circle(x, -r, r, TYRE) + circle(x, -r, r * 0.5, '#B9C0C7');
const shadow = (w: number) => ellipse(0, 0, w / 2, 9, '#000', 'opacity=".22"');
/**
 * From the side we can't tell left from right, so whatever the indicator's value, the front and
 * rear lamps light together.
 */
const blinks = (look: Look, front: number, back: number, y: number) => {
  const at = (x: number) =>
    circle(x, y, 18, '#FF9A1F', 'opacity=".4"') + circle(x, y, 8, '#FF9A1F');
  return look.indicator ? at(front) + at(back) : '';
};
/** A vehicle that drives to the right is drawn mirrored; its words must still be read. */
const lettering = (look: Look, ...[words, x, ...rest]: Parameters<typeof text>) =>
  place(text(words, 0, ...rest), x, 0, 1, 0, look.heading === 'from-left');

/** `lean`: degrees by which a full boot lifts the nose; the wheels stay on the ground. */
export function carSide(look: Look, kind: string, lean = 0): string {
  // Extra roof height of an SUV. It is added to the pillars, the windows and the roof signs alike;
  // changing one without the others would tear them apart.
  const tall = kind === 'suv' ? 14 : 0;
  // Holds the taxi's roof sign and is empty for other kinds.
  const amber =
    kind === 'taxi'
      ? rect(-10, -162 - tall, 44, 14, '#fff', 3) +
        lettering(look, 'TAXI', 12, -151 - tall, 11, '#1B1D22')
      : '';
  // Whatever must tilt with `lean` belongs in here. The roof comes out at 147 cm, or 161 with
  // `tall`; sizes from SHAPES play no part.
  const body =
    path(
      `M-212-30v-34q2-16 20-22l66-14 50-${40 + tall}q8-7 22-7h104q16 0 26 9l48 42 60 8q24 4 26 22l2 36z`,
      look.paint,
    ) +
    path(
      `M-106-98l38-${32 + tall}q4-4 12-4h42v${36 + tall}zM-4-${134 + tall}h50q10 0 16 6l34 30H-4z`,
      GLASS,
    ) +
    line(
      [
        [-9, -98],
        [-9, -40],
      ],
      'rgba(0,0,0,.25)',
      2,
    ) +
    rect(4, -86, 18, 4, 'rgba(0,0,0,.35)', 2) +
    path('M-212-40h426v12h-426z', 'rgba(0,0,0,.2)') +
    path('M-212-66q2-12 18-15l8 0-4 16z', '#FFF3C4') +
    rect(200, -82, 12, 18, look.brake ? '#FF2A1A' : '#B3261E', 3) +
    amber +
    (kind === 'police'
      ? rect(-100, -72, 170, 14, '#0A55B5') +
        lettering(look, 'POLICE', 40, -60, 16, '#fff') +
        beaconBar(10, -146, look.beacon)
      : '') +
    (look.disc === 'learner'
      ? rect(-24, -166, 70, 19, '#fff', 3) + lettering(look, 'AUTO-ÉCOLE', 11, -152, 11, '#0A55B5')
      : '') +
    blinks(look, -200, 204, -74);
  // Shadow and wheels stay outside the turned part. With a lean of 0 the body is used as it is,
  // without a wrapper.
  return shadow(430) + (lean ? place(body, 0, 0, 1, lean) : body) + wheel(-128) + wheel(128);
}

export function vanSide(look: Look, kind: string): string {
  // Undefined for kinds without lettering, which then get neither stripe nor words.
  const marked = { ambulance: ['AMBULANCE', '#D5202E'], 'road-service': ['SERVICE', '#D5202E'] }[
    kind
  ];
  // One outline serves the whole group; window, stripe and beacon tell the kinds apart. The two
  // beacon kinds show their bar even when it is off.
  return (
    shadow(540) +
    path('M-262-30v-62q4-18 24-24l40-16 48-86q6-12 24-12h364q18 0 18 18v182z', look.paint) +
    path('M-176-136l40-74q4-6 12-6h44v80z', GLASS) +
    (kind === 'campervan' || kind === 'van' ? rect(0, -206, 80, 50, GLASS, 6) : '') +
    (kind === 'campervan' ? rect(-250, -104, 500, 12, '#E8A13C') : '') +
    (marked
      ? rect(-240, -110, 490, 14, marked[1]!) +
        lettering(look, marked[0]!, 110, -140, 42, marked[1]!, { max: 230 })
      : '') +
    wheel(-170, 35) +
    wheel(160, 35) +
    circle(-246, -82, 10, '#FFF3C4') +
    (kind === 'ambulance'
      ? beaconBar(-70, -230, look.beacon, '#2F6BFF', 100)
      : kind === 'road-service'
        ? beaconBar(-70, -230, look.beacon, '#FF9A1F', 60)
        : '') +
    blinks(look, -240, 250, -100)
  );
}

export function lorrySide(look: Look, kind: string): string {
  // Kinds without an entry, such as 'bin-lorry' or 'tow-truck', fall back to the box of 'lorry'.
  // As functions, the unused ones are not run.
  const cargo: Record<string, () => string> = {
    lorry: () => rect(-230, -370, 640, 290, '#E7EBEE', 4) + rect(-230, -200, 640, 34, look.paint),
    // Corners of 110 on a height of 240 make the ends of the tank nearly round.
    tanker: () => rect(-230, -330, 640, 240, '#C9D0D6', 110) + rect(60, -260, 60, 42, '#F08A1D'),
    'fire-engine': () =>
      rect(-230, -320, 640, 240, '#D5202E', 6) +
      rect(-180, -250, 540, 100, '#B9C0C7', 4) +
      rect(-230, -130, 640, 14, '#FFCB1F') +
      line(
        [
          [-200, -340],
          [400, -340],
        ],
        '#E7EBEE',
        10,
      ) +
      lettering(look, 'POMPIERS', 90, -270, 42, '#fff'),
  };
  // The fire engine's superstructure is a fixed red, so the cab ignores the chosen paint to match
  // it.
  const paint = kind === 'fire-engine' ? '#D5202E' : look.paint;
  // The cab is drawn over the front of the load. Apart from the plain lorry, the kinds here carry
  // a beacon bar, lit or not.
  return (
    shadow(860) +
    rect(-400, -92, 820, 34, '#3A3F48') +
    (cargo[kind] ?? cargo['lorry']!)() +
    path('M-420-60v-130l22-120q4-16 20-16h128v266z', paint) +
    path('M-398-196l16-90q2-8 10-8h66v98z', GLASS) +
    [-330, 120, 240, 350].map((x) => wheel(x, 48)).join('') +
    circle(-410, -90, 12, '#FFF3C4') +
    (kind !== 'lorry'
      ? beaconBar(-320, -326, look.beacon, kind === 'fire-engine' ? '#2F6BFF' : '#FF9A1F', 90)
      : '') +
    blinks(look, -410, 400, -130)
  );
}

export function busSide(look: Look, kind: string): string {
  const tram = kind === 'tram';
  // Half the length in centimetres: 1120 in all for a bus, 1600 for a tram.
  const half = tram ? 800 : 560;
  const count = tram ? 12 : 8;
  // The panes share the length less 40 cm, with 16 cm between them. A bus has a step of 1080 / 8 =
  // 135 and panes of 119, the first starting at -530 and the last ending at 534.
  const panes = Array.from({ length: count }, (_, i) =>
    rect(
      -half + 30 + (i * (half * 2 - 40)) / count,
      -260,
      (half * 2 - 40) / count - 16,
      96,
      GLASS,
      6,
    ),
  ).join('');
  // The pale door comes after the panes and lies over them near the front. A tram gets a dark
  // skirt and a current collector in place of wheels.
  return (
    shadow(half * 2) +
    rect(-half, -310, half * 2, 276, look.paint, tram ? 50 : 24) +
    panes +
    rect(-half, -120, half * 2, 18, '#fff') +
    rect(-half + 90, -262, 80, 220, 'rgba(255,255,255,.35)', 4) +
    (tram
      ? rect(-half + 60, -40, half * 2 - 120, 34, '#3A3F48') +
        line(
          [
            [0, -310],
            [40, -350],
            [-20, -390],
          ],
          '#3A3F48',
          8,
        )
      : wheel(-half + 230, 48) + wheel(half - 260, 48)) +
    (kind === 'school-bus'
      ? rect(half - 130, -110, 60, 60, '#FFCB1F', 4, 'stroke="#D5202E" stroke-width="6"') +
        symbol('children', half - 100, -80, 50)
      : '') +
    circle(-half + 12, -80, 12, '#FFF3C4') +
    blinks(look, -half + 14, half - 14, -110)
  );
}

/**
 * The large wheel is at the rear, on the right. The bar stands on the cab roof at 252 cm and, as
 * in the end views, is lit unless `beacon` is explicitly false.
 */
export const tractorSide = (look: Look) =>
  shadow(360) +
  path('M-170-70v-70q4-12 20-12h110v-90q0-10 10-10h110q12 0 14 12l14 130v50z', look.paint) +
  path('M-28-150v-80h90l12 80z', GLASS) +
  line(
    [
      [-100, -150],
      [-100, -210],
    ],
    '#3A3F48',
    8,
  ) +
  wheel(80, 84) +
  wheel(-130, 50) +
  beaconBar(30, -252, look.beacon ?? true, '#FF9A1F', 20);
