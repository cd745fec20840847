/*
 * Draws a standing car from the side with the extras its scene asks for, such as an open door, a
 * load or a caravan. Each extra is a function that returns SVG text in the car's own coordinates,
 * given the paint so that doors and lids match the body. Two tables tell how far the wide extras
 * reach, and from these the scale and the position of the car are worked out. The car and its
 * extras are then joined as text, later pieces lying over earlier ones, and placed once together
 * with kerb and slope.
 */
import { GLASS, INK, PAINT } from '../colours.ts';
import { figure } from '../people/index.ts';
import type { ThingScene } from '../scene.ts';
import { symbol } from '../signs/symbols.ts';
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import { sideView } from '../vehicles/index.ts';
import { carSide } from '../vehicles/sides.ts';

export type CarThing = Extract<ThingScene, { thing: 'car' }>;
/**
 * The list of extras is optional in the scene, so undefined is taken off before the type of one
 * entry is read.
 */
type Shows = NonNullable<CarThing['shows']>[number];

/**
 * Three boards of equal length, shifted against each other so that their ends are uneven:
 * planks(-110, 350) lays them from -110 to 340, -100 to 350 and -115 to 335. The two posts come
 * last and stand in front of the boards.
 */
const planks = (from: number, to: number) =>
  rect(from, -168, to - from - 10, 10, '#C99A6B', 1) +
  rect(from + 10, -177, to - from - 10, 9, '#B98A5E', 1) +
  rect(from - 5, -185, to - from - 10, 8, '#D9B48A', 1) +
  [-60, 60].map((x) => rect(x, -187, 8, 41, '#5E6672')).join('');

/** From the back of the car to the end of its load. */
const overhang = (words: string) =>
  stroke('M212-130v24m0-12H350m0-12v24', INK, 3) + text(words, 281, -74, 30, INK);

/** Cars' own coordinates: centimetres, facing left, their foot at 0. */
const EXTRAS: Partial<Record<Shows, (paint: string) => string>> = {
  'door-open': (paint) =>
    path('M-104-98l36-34h64v96h-92z', '#3A3F48') +
    rect(-60, -84, 44, 44, '#5E6672', 8) +
    path('M-104-98l-40 22-6 70 54-34z', paint, 'stroke="#23262D" stroke-width="2"') +
    path('M-108-92l-32 18-2 22 34-16z', GLASS) +
    line(
      [
        [-116, -50],
        [-126, -45],
      ],
      '#23262D',
      4,
    ),
  'driver-gets-out': (paint) =>
    EXTRAS['door-open']!(paint) + place(figure({ kind: 'adult', walks: 'none' }), -30, 10),
  'bonnet-open': (paint) =>
    path('M-206-78l64-16 28 8v40h-92z', '#3A3F48') +
    rect(-190, -78, 60, 26, '#5E6672', 4) +
    circle(-150, -82, 6, '#F5B82E') +
    path('M-112-98l-74-70 12-8 70 66z', paint, 'stroke="#23262D" stroke-width="2"') +
    line(
      [
        [-180, -80],
        [-160, -146],
      ],
      '#5E6672',
      3,
    ),
  'boot-open': (paint) =>
    path('M112-112l94 24v52h-74z', '#3A3F48') +
    rect(132, -84, 40, 38, '#D64532', 5) +
    rect(172, -74, 30, 28, '#F5B82E', 4) +
    path('M92-142l92-40 10 10-84 44z', paint, 'stroke="#23262D" stroke-width="2"') +
    line(
      [
        [128, -110],
        [166, -168],
      ],
      '#5E6672',
      3,
    ),
  'roof-box': () =>
    path('M-76-156q6-36 46-38h120q30 4 34 38z', '#2A2D34') +
    stroke('M-72-166h192', '#4A515C', 3) +
    rect(-40, -156, 8, 12, '#5E6672') +
    rect(54, -156, 8, 12, '#5E6672'),
  'roof-bikes': () =>
    symbol('bicycle', 8, -192, 130, '#23262D') + rect(-54, -152, 126, 6, '#5E6672'),
  // Whitens the windows, then sets small six-armed stars on them, each a level stroke crossed by
  // two slanting ones. The thick white line along the bonnet, roof and boot comes last.
  frost: () =>
    path('M-106-98l38-32q4-4 12-4h42v36zM-4-134h50q10 0 16 6l34 30H-4z', '#F7FCFE') +
    [
      [-66, -110],
      [-38, -118],
      [14, -118],
      [44, -114],
      [68, -104],
    ]
      .map(([x, y]) =>
        stroke(
          `M${x! - 7} ${y}h14M${x! - 4} ${y! - 6}l8 12M${x! + 4} ${y! - 6}l-8 12`,
          '#9CC7DC',
          2,
        ),
      )
      .join('') +
    stroke('M-198-86l72-16 48-38q8-6 24-6h104q14 0 24 8l50 42 68 8', '#fff', 7),
  'snow-roof': () =>
    path('M-62-138q10-26 60-24 60-10 100 10 10 12 14 18-80-12-174-4z', '#fff') +
    path('M-206-80q40-22 92-20l-6 10z', '#fff'),
  // Each triple is the middle and radius of one puff; being half clear, the puffs grow darker
  // where they overlap.
  smoke: () =>
    [
      [-180, -110, 26],
      [-160, -150, 34],
      [-200, -180, 30],
      [-150, -206, 40],
    ]
      .map(([x, y, r]) => circle(x!, y!, r!, '#8B939C', 'opacity=".6"'))
      .join(''),
  // The smaller, paler flame follows the larger one so that it shows as its core.
  fire: () =>
    place(symbol('fire', 0, 0, 90, '#FF7A1A', '#FFD23D'), -164, -120) +
    place(symbol('fire', 0, 0, 50, '#FFCB1F', '#FFCB1F'), -164, -102) +
    circle(-180, -190, 34, '#5E636E', 'opacity=".5"'),
  'beams-too-high': () => path('M-206-76l-184-96-16 84z', '#FFF3C4', 'opacity=".6"'),
  'flat-tyre': () => path('M-158-22q-22 14-18 22h96q4-8-18-22l-14 8h-32z', '#23262D'),
  // The cable leaves the post at its left edge, sags and ends by the car at 196; the green dot is
  // drawn after it and hides that end. The post ends at 320, which the 325 in BEHIND has to cover.
  charging: () =>
    rect(268, -170, 52, 170, '#F4F5F6', 8) +
    rect(278, -156, 32, 28, '#0A55B5', 3) +
    symbol('plug', 294, -96, 34, '#0B7F4B') +
    stroke('M268-110Q220-30 196-70', '#23262D', 7) +
    circle(194, -74, 8, '#2FD566'),
  washing: () =>
    [
      [-160, -110, 20],
      [-120, -130, 14],
      [-60, -150, 22],
      [20, -152, 26],
      [80, -140, 18],
      [150, -110, 22],
      [-20, -80, 18],
      [60, -70, 14],
    ]
      .map(([x, y, r]) => circle(x!, y!, r!, '#fff', 'opacity=".9"'))
      .join('') +
    path('M250-60h64l-8 60h-48z', '#3B82C4') +
    ellipse(282, -60, 32, 9, '#fff'),
  // Fill is none, so the road shows through the middle. The foot bar ends at 368, just within the
  // 370 of BEHIND.
  triangle: () =>
    path(
      'M330-56L362 0h-64z',
      'none',
      'stroke="#D5202E" stroke-width="12" stroke-linejoin="round"',
    ) +
    line(
      [
        [292, 4],
        [368, 4],
      ],
      '#3A3F48',
      5,
    ),
  'child-behind': () => place(figure({ kind: 'child' }), 268, 0) + circle(236, -14, 13, '#F5B82E'),
  'cyclist-behind': () => place(sideView({ kind: 'bicycle', colour: 'red' }), 350, 0),
  'open-windows': () =>
    path('M-106-98l38-32q4-4 12-4h42v36zM-4-134h50q10 0 16 6l34 30H-4z', '#3A3F48') +
    stroke('M-130-150q-30-10-60 0M-120-170q-40-14-80 0', '#fff', 5),
  'air-conditioning': () =>
    stroke(
      'M-46-124v22M-56-118l20 10M-36-118l-20 10M24-126v22M14-120l20 10M34-120l-20 10',
      '#0A55B5',
      4,
    ),
  leak: () =>
    ellipse(-190, 10, 56, 10, '#8A5A1E') + path('M-186-30q12 18 0 24-12-6 0-24z', '#8A5A1E'),
  planks: () => planks(-110, 350),
  'planks-marked': (paint) =>
    EXTRAS.planks!(paint) +
    rect(330, -186, 44, 56, '#fff', 3) +
    path('M330-186h14l-14 16zM358-186h16l-44 50v-18zM374-170v18l-19 22h-16z', '#D5202E') +
    circle(352, -194, 8, '#FF2A1A'),
  'planks-ahead': () => planks(-290, 150),
  // Puffs grow as they drift back and up. The last one, i = 3, lies at 316 with radius 36 and so
  // ends at 352, which is why BEHIND holds 355.
  exhaust: () =>
    [0, 1, 2, 3]
      .map((i) => circle(232 + i * 28, -34 - i * 12, 12 + i * 8, '#23262D', 'opacity=".7"'))
      .join(''),
  'tow-rope': () =>
    line(
      [
        [-212, -46],
        [-330, -46],
      ],
      '#D5202E',
      5,
    ) + place(sideView({ kind: 'car', colour: 'white' }), -540, 0),
  // The tow bar runs from the car's back at 212 to the body at 262. The body is 400 long and ends
  // at 662, within the 670 of BEHIND.
  caravan: () =>
    line(
      [
        [212, -40],
        [262, -40],
      ],
      '#3A3F48',
      8,
    ) +
    rect(262, -230, 400, 196, '#F4F5F6', 34) +
    rect(300, -190, 110, 70, GLASS, 10) +
    rect(470, -200, 70, 160, '#E1E5E9', 6) +
    rect(262, -96, 400, 14, '#E8A13C') +
    circle(470, -30, 31, '#23262D') +
    circle(470, -30, 15, '#B9C0C7'),
  // Shares the tow bar of the caravan but ends at 262 + 210 = 472, so 480 is enough in BEHIND.
  trailer: () =>
    line(
      [
        [212, -40],
        [262, -40],
      ],
      '#3A3F48',
      8,
    ) +
    rect(262, -100, 210, 62, '#9AA3AD', 4) +
    rect(280, -140, 90, 42, '#B98A5E', 3) +
    rect(376, -126, 70, 28, '#3D6F62', 3) +
    circle(370, -28, 29, '#23262D') +
    circle(370, -28, 14, '#B9C0C7'),
};

/** How far things reach before and behind the middle of the car. */
const AHEAD: Partial<Record<Shows, number>> = {
  'tow-rope': 760,
  'beams-too-high': 410,
  'planks-ahead': 300,
};
/**
 * Measured in the car's centimetres from its middle. An extra with no entry counts as 0 and falls
 * under the least reach of 225, so one that is drawn further out needs an entry here or it may be
 * cut off at the picture's edge.
 */
const BEHIND: Partial<Record<Shows, number>> = {
  caravan: 670,
  trailer: 480,
  'cyclist-behind': 440,
  triangle: 370,
  planks: 370,
  exhaust: 355,
  'planks-marked': 385,
  charging: 325,
  washing: 325,
  'child-behind': 325,
};

/** A car at rest, its whole train fitted into the picture. */
export function parkedCar(scene: CarThing): string {
  const shows = scene.shows ?? [];
  const has = (what: Shows) => shows.includes(what);
  const paint = PAINT[scene.colour ?? 'orange'];
  // The least reach of 225 holds the car itself, whose ends lie near 212, and leaves a little air.
  // Of several extras the one that reaches furthest decides.
  const left = Math.max(225, ...shows.map((what) => AHEAD[what] ?? 0));
  const right = Math.max(225, ...shows.map((what) => BEHIND[what] ?? 0));
  // The whole train gets at most 720 of the picture's 767. A bare car would allow 720 / 450 = 1.6
  // and is held at 1.18; with a caravan it is 720 / 895, about 0.80.
  const scale = Math.min(1.18, 720 / (left + right));
  // Moves the car off centre so that the train, not the car, is centred. With a caravan: 383 -
  // 222.5 × 0.80 is about 204, and the train runs from about 23 to 743.
  const middle = 383 + ((left - right) / 2) * scale;
  // A positive turn is clockwise, and the car faces left, so its back sinks.
  const lean = has('heavy-boot') ? 2.5 : 0;
  const indicator = has('hazard') ? 'hazard' : undefined;
  // Kerb, slope, hazard lights and heavy boot have no drawing in EXTRAS and give empty text here;
  // they act through has instead.
  const extras = shows.map((what) => EXTRAS[what]?.(paint) ?? '').join('');
  // The extras are turned by the same lean about the same origin as they are added, so that they
  // follow the body.
  const inner =
    carSide({ paint, indicator }, 'car', lean) +
    (lean ? place(extras, 0, 0, 1, lean) : extras) +
    (scene.overhang ? overhang(scene.overhang) : '');
  // Turning clockwise by 8 lifts the nose on the left, which is uphill. If both are asked for,
  // uphill wins.
  const slope = has('uphill') ? 8 : has('downhill') ? -8 : 0;
  const kerb = has('kerb')
    ? rect(-700, -70, 1400, 50, '#E9DFD3') + rect(-700, -24, 1400, 12, '#F7F3EE')
    : '';
  // Far wider than the picture, so that no end of the ground shows once it is turned and scaled.
  // Road and grass overlap by 2 to hide a seam.
  const ground = slope
    ? path('M-700-70H700V-20H-700z', '#9CCB8C') + path('M-700-22H700V500H-700z', '#6B7280')
    : '';
  // The green band behind a slope stays level, since it lies outside the turned group. Ground and
  // kerb come before the car in the text and so lie behind it.
  return (
    (slope ? rect(0, 190, 767, 136, '#9CCB8C') : '') +
    place(ground + kerb + inner, middle, slope ? 244 : 270, scale, slope)
  );
}
