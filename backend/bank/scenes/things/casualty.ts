/*
 * Draws a person lying on the ground, with a kneeling helper and a vehicle behind if the scene
 * names them. Person and helper share one set of coordinates, in centimetres with the head on the
 * left, so a helper's hands are aimed straight at points of the body. The pieces are SVG text
 * joined from back to front, and a single placement scales person, helper and blanket together.
 * The vehicle is placed on its own, outside that scale.
 */
import type { ThingScene } from '../scene.ts';
import { symbol } from '../signs/symbols.ts';
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';
import { sideView } from '../vehicles/index.ts';

type Casualty = Extract<ThingScene, { thing: 'casualty' }>;
/**
 * Names and colours are matched by position, so both lists have to change together.
 */
const [SKIN, HAIR, LEGS, SHOES, TOP, HELPER] = [
  '#F3C7A1',
  '#5B3322',
  '#1B4A86',
  '#2A2D34',
  '#F5B82E',
  '#2F8A5B',
];

/**
 * Extra attributes for skin drawn on skin: without this thin darker line the helper's hands would
 * melt into the face.
 */
const EDGE = 'stroke="#C98F66" stroke-width="1.2"';

/**
 * In the car's own coordinates, and joined to the car before it is placed, so that the fire
 * shrinks and moves with it. The smoke comes first and stays behind the flames.
 */
const FLAMES =
  circle(-150, -220, 50, '#5E636E', 'opacity=".6"') +
  symbol('fire', -150, -140, 140, '#FF7A1A', '#FFD23D') +
  symbol('fire', -50, -160, 90, '#FF7A1A', '#FFD23D');

// Around 0, for a face that looks up.
const openEye = circle(0, 0, 2.8, '#fff') + circle(0, -0.6, 1.7, '#3A2A22');
/**
 * Drawn around the same origin as openEye, so lying can set either of them with one placement.
 */
const closedEye = stroke('M0-3q2.5 3 0 6', '#3A2A22', 1.6);

/** The recovery position, facing us: the upper knee and the lower arm rest on the ground before the body. */
const ON_SIDE =
  ellipse(4, 2, 104, 12, '#000', 'opacity=".2"') +
  stroke('M26-14L66-10L104-8', '#12305A', 17) +
  stroke('M106-8l3 10', SHOES, 11) +
  stroke('M-42-4L-46 13H-78', '#E0A01E', 11) +
  circle(-83, 13, 5, SKIN) +
  stroke('M-38-22L16-19', TOP, 42) +
  stroke('M24-26L28 8L68 6', LEGS, 19) +
  stroke('M73 5l2 10', SHOES, 11) +
  stroke('M-36-34L-30-4L-60-1', '#E0A01E', 11) +
  ellipse(-69, 0, 9, 4, SKIN) +
  circle(-73, -17, 15, SKIN) +
  path('M-76-33C-96-32-96-2-76-2q-9-15 0-31z', HAIR) +
  stroke('M-75-26q3 3 0 6M-75-14q3 3 0 6', '#3A2A22', 1.6) +
  ellipse(-65, -17, 2, 3.5, '#B5542C');

/** One hand on the forehead, two fingers under the chin: over the casualty, whose skin they stand out from. */
const HANDS_ON_HEAD =
  stroke('M-44-84L-72-66L-90-34', '#256E48', 12) +
  place(ellipse(0, 0, 10, 6, SKIN, EDGE), -86, -25, 1, 60) +
  place(rect(-15, -4, 18, 7, SKIN, 3.5, EDGE) + circle(3, 0, 8, SKIN, EDGE), -51, -29, 1, -48);

/** Lies on the back, the head on the left. Centimetres. */
function lying(state: NonNullable<Casualty['state']>, headBack: boolean): string {
  // In other states, such as an unconscious one, the eye is closed. The recovery position never
  // gets here, as casualty draws it from ON_SIDE.
  const awake =
    state === 'awake' || state === 'bleeding' || state === 'trapped' || state === 'helmet';
  // The helmet replaces the whole head, face and hair included; its light patch is the visor, on
  // the upper side because the person looks up.
  const head =
    state === 'helmet'
      ? circle(-72, -15, 19, '#23262D') + rect(-80, -36, 20, 11, '#9CC7DC', 5)
      : circle(-72, -14, 15, SKIN) +
        path('M-74-28l5-6 3 7z', SKIN) +
        path('M-81-27C-96-18-88 4-70 1q-2-9-9-11 2-9-2-17z', HAIR) +
        place(awake ? openEye : closedEye, -75, -22) +
        stroke('M-64-25l1 4', '#B5542C', 1.6);
  // Lies on the thigh around x = 48, the point at which the helper who presses aims the hands.
  // Move both together.
  const wound =
    state === 'bleeding'
      ? path('M38-24q10-8 18 2l4 10-18 4z', '#D5202E') + ellipse(56, 2, 26, 5, '#B3141F')
      : '';
  // The far leg is darker and comes before the near one, whose knee is slightly raised. To tilt
  // the head back it is moved until the neck at -60, -14 is the origin, turned by -16 degrees and
  // moved back; turned about 0 it would swing away from the body. The load on a trapped person
  // comes last and hides the legs.
  return (
    ellipse(4, 2, 104, 6, '#000', 'opacity=".2"') +
    line(
      [
        [26, -11],
        [64, -9],
        [102, -8],
      ],
      '#12305A',
      17,
    ) +
    line(
      [
        [26, -15],
        [62, -20],
        [100, -10],
      ],
      LEGS,
      17,
    ) +
    line(
      [
        [104, -8],
        [106, -20],
      ],
      SHOES,
      11,
    ) +
    line(
      [
        [-40, -15],
        [20, -14],
      ],
      TOP,
      34,
    ) +
    line(
      [
        [-40, -12],
        [-16, -4],
        [12, -4],
      ],
      '#E0A01E',
      11,
    ) +
    circle(16, -4, 5, SKIN) +
    (headBack ? place(place(head, 60, 14), -60, -14, 1, -16) : head) +
    wound +
    (state === 'trapped' ? rect(20, -70, 90, 60, '#9AA3AD', 8) : '')
  );
}

/** Kneels behind the casualty; hands at `to`. */
function kneeling(x: number, to: [number, number], phone = false): string {
  // Which way the helper faces: -1 to the left, 1 to the right, and 1 as well when the hands are
  // straight below. Legs, head and eye are set off from x by it.
  const d = to[0] < x ? -1 : 1;
  // The elbow is bent 14 towards the hands, except when they are right below the shoulder: massage
  // goes from -26 to -26 and so gets straight, upright arms.
  const hands =
    line([[x, -84], [x + (to[0] === x ? 0 : d * 14), -58], to], '#1B5537', 12) +
    circle(to[0], to[1] - 2, 8, SKIN);
  // A second arm that bends away from the casualty and back up to the ear. For x = -24 facing left
  // the elbow is at -2 and the phone at -14 to -6, on the rim of the head.
  const call = phone
    ? line(
        [
          [x - 4, -84],
          [x - d * 22, -72],
          [x - d * 14, -104],
        ],
        '#256E48',
        11,
      ) + rect(x - d * 14 - 4, -122, 8, 20, '#23262D', 2)
    : '';
  // Arms come after the trunk and head, or the body would hide them.
  return (
    line(
      [
        [x, -40],
        [x + d * 26, -12],
        [x - d * 16, -6],
      ],
      '#3A4A66',
      19,
    ) +
    line(
      [
        [x - d * 16, -5],
        [x - d * 28, -8],
      ],
      SHOES,
      10,
    ) +
    line(
      [
        [x, -84],
        [x, -44],
      ],
      HELPER,
      36,
    ) +
    rect(x - 18, -74, 36, 6, '#E6F03C') +
    rect(x - 18, -56, 36, 6, '#E6F03C') +
    circle(x + d * 3, -114, 15, SKIN) +
    path(`M${x - 15}-112q-2-22 17-22t17 20q-12-8-20-6-6 8-14 8z`, '#8A5A2E') +
    circle(x + d * 11, -112, 2, '#3A2A22') +
    hands +
    call
  );
}

/** Somebody on the ground, at the roadside. */
export function casualty(scene: Casualty): string {
  const state = scene.state ?? 'awake';
  // Functions, so that only the vehicle that is asked for gets drawn.
  const nearby = {
    car: () =>
      place(sideView({ kind: 'car', colour: 'grey', indicator: 'hazard' }), 600, 214, 0.72),
    'burning-car': () => place(sideView({ kind: 'car', colour: 'grey' }) + FLAMES, 560, 240, 0.85),
    motorcycle: () => fallen('motorcycle'),
    bicycle: () => fallen('bicycle'),
  };
  // The first number is where the helper kneels, the pair where the hands go. The two massages
  // differ only in place: -26 is on the chest, 14 on the belly.
  const helpers: Record<NonNullable<Casualty['helper']>, string> = {
    none: '',
    'opens-airway': kneeling(-40, [-49, -29]),
    phones: kneeling(-24, [-44, -28], true),
    massage: kneeling(-26, [-26, -32]),
    'massage-belly': kneeling(14, [14, -32]),
    presses: kneeling(24, [48, -24]),
    covers: kneeling(-10, [-30, -34]),
  };
  // Starts below the head at -44 and runs past the feet to 104, leaving the face free. Its upper
  // edge meets the covering helper's hands at -30, -34.
  const blanket =
    scene.helper === 'covers'
      ? path('M-44-34q60-10 140 6l8 24H-46z', '#F5D46A') +
        stroke('M-20-32l8 26M20-32l8 28M60-30l8 26', '#E0B63A', 3)
      : '';
  const headBack = scene.helper === 'opens-airway';
  // The helper comes before the casualty and so kneels behind; only the hands on the head and the
  // blanket lie over the body. At 1.9 the person's shadow spans about 140 to 535, which leaves the
  // right of the picture to the vehicle.
  return (
    (scene.nearby ? nearby[scene.nearby]() : '') +
    place(
      helpers[scene.helper ?? 'none'] +
        (state === 'on-side' ? ON_SIDE : lying(state, headBack)) +
        (headBack ? HANDS_ON_HEAD : '') +
        blanket,
      330,
      282,
      1.9,
    )
  );
}

/** A two-wheeler that lies on the road, without its rider. */
function fallen(kind: 'motorcycle' | 'bicycle'): string {
  const big = kind === 'motorcycle';
  // Wider than high, as a round wheel looks when it lies almost flat. The thickness of the line
  // alone tells a motorcycle's tyre from a bicycle's.
  const wheel = (x: number) =>
    ellipse(x, 0, 34, 20, 'none', `stroke="#23262D" stroke-width="${big ? 13 : 5}"`);
  // Fits between wheels at -56 and 56; if those move, the frame has to be drawn anew.
  const frame = big
    ? path('M-50-12l30-16h60l30 10-20 20H-30z', '#D64532') +
      line(
        [
          [-60, 0],
          [-40, -34],
          [-24, -42],
        ],
        '#3A3F48',
        7,
      )
    : line(
        [
          [54, 0],
          [16, 4],
          [-34, -20],
          [14, -24],
          [16, 4],
          [8, -32],
        ],
        '#D64532',
        5,
      ) +
      line(
        [
          [14, -24],
          [54, 0],
        ],
        '#D64532',
        5,
      ) +
      line(
        [
          [-52, 0],
          [-36, -32],
          [-50, -38],
        ],
        '#3A3F48',
        5,
      );
  // The frame is joined after the wheels and lies over them. Position and size are set here, so
  // the caller adds the result as it is.
  return place(wheel(-56) + wheel(56) + frame, 630, 236, 1.15, 6);
}
