// Two-wheelers with their riders, in centimetres.
import type { VehicleKind } from '../scene.ts';
import { circle, ellipse, line, path, rect } from '../svg.ts';
import { backLamps, beaconBar, blink, frontLamps, type Look } from './lamps.ts';

const [TYRE, SKIN, HAIR, TROUSERS] = ['#23262D', '#F3C7A1', '#5B3322', '#1B4A86'];
type Rider = Extract<
  VehicleKind,
  'motorcycle' | 'scooter' | 'bicycle' | 'cargo-bike' | 'e-scooter' | 'police-motorcycle'
>;
/**
 * Must hold the same kinds as the 'rider' entries of SHAPES: end views go by that art name,
 * sideView by this list. `satisfies` rejects a name that is not a Rider but does not notice a
 * missing one. The string type lets `includes` accept other kinds.
 */
export const RIDERS: readonly string[] = [
  'motorcycle',
  'scooter',
  'bicycle',
  'cargo-bike',
  'e-scooter',
  'police-motorcycle',
] satisfies Rider[];

/**
 * Decides between motorcycle and bicycle drawing for the frame, the lamps and the helmet. The
 * e-scooter counts as neither and is tested separately where it matters.
 */
const motor = (kind: string) =>
  kind === 'motorcycle' || kind === 'police-motorcycle' || kind === 'scooter';
const jacket = (look: Look, kind: string) =>
  kind === 'police-motorcycle' ? '#1D3E75' : look.paint;

const head = (look: Look, kind: string, x: number, y: number, face: 'back' | 'front' | 'side') => {
  // Comes first, so `noHelmet` bares the head on a bicycle as well as on a motorcycle. From behind
  // just hair is drawn; the other views get a face with hair over it.
  if (look.noHelmet || kind === 'e-scooter')
    return (
      circle(x, y, 12, face === 'back' ? HAIR : SKIN) +
      (face === 'back' ? '' : path(`M${x - 13} ${y}a13 13 0 0 1 26 0q-4-8-13-8t-13 8z`, HAIR))
    );
  // Bicycle helmet: a cap over the upper head that leaves the face free.
  if (!motor(kind))
    return (
      circle(x, y + 2, 11, face === 'back' ? HAIR : SKIN) +
      path(`M${x - 14} ${y}q1-17 14-17t14 17z`, '#E4572E')
    );
  // A full helmet with a visor. From the side the visor covers the left half alone, since the
  // rider faces left.
  return (
    circle(x, y, 15, kind === 'police-motorcycle' ? '#fff' : '#2A2D34') +
    (face === 'back'
      ? ''
      : rect(face === 'side' ? x - 16 : x - 11, y - 5, face === 'side' ? 16 : 22, 10, '#9CC7DC', 4))
  );
};

/** From behind or from the front. */
export function rider(look: Look, kind: string, back: boolean): string {
  const big = motor(kind);
  const standing = kind === 'e-scooter';
  // Whoever stands on an e-scooter has torso, shoulders and head 22 cm higher than a seated rider:
  // the head is at 192 instead of 170.
  const up = standing ? 22 : 0;
  // Turns the driver's left and right into picture sides: they agree from behind and swap from the
  // front.
  const s = back ? 1 : -1;
  const machine = standing
    ? rect(-5, -18, 10, 18, TYRE, 3) +
      line(
        [
          [0, -18],
          [0, -112],
        ],
        '#3A3F48',
        5,
      ) +
      line(
        [
          [-22, -112],
          [22, -112],
        ],
        '#3A3F48',
        5,
      )
    : big
      ? rect(-9, -62, 18, 62, TYRE, 7) +
        path('M-26-50l6-42h40l6 42-10 14h-32z', kind === 'police-motorcycle' ? '#fff' : '#3A3F48') +
        line(
          [
            [-38, -108],
            [38, -108],
          ],
          '#3A3F48',
          6,
        ) +
        circle(-42, -118, 7, '#3A3F48') +
        circle(42, -118, 7, '#3A3F48')
      : rect(-3.5, -68, 7, 68, TYRE, 3) +
        line(
          [
            [-27, -102],
            [27, -102],
          ],
          '#3A3F48',
          5,
        ) +
        (kind === 'cargo-bike' ? rect(-32, -84, 64, 46, '#B98A5E', 4) : '');
  // Height of the feet: on the deck of the e-scooter, otherwise near 30 cm on rests or pedals.
  const foot = standing ? -8 : big ? -30 : -28;
  // One leg drawn twice, with x as the sign that mirrors it. Seated legs bend outwards at a knee,
  // further on a motorcycle because its body is wider; standing legs are straight.
  const legs = [-1, 1]
    .map(
      (x) =>
        line(
          standing
            ? [
                [x * 8, -96],
                [x * 9, -16],
              ]
            : [
                [x * 12, -92],
                [x * (big ? 27 : 15), -62],
                [x * (big ? 24 : 12), foot],
              ],
          TROUSERS,
          14,
        ) + rect(x * (standing ? 9 : big ? 24 : 12) - 7, foot - 4, 14, 9, TYRE, 3),
    )
    .join('');
  const arm = (side: -1 | 1) => {
    // True for the one arm that signals. With arm 'left' seen from the front, -1 times -1 gives 1,
    // so the arm on our right stretches out to 78 cm with a hand at its end; the other keeps to
    // the handlebar.
    const out = look.arm && (look.arm === 'left' ? -1 : 1) * s === side;
    return (
      line(
        out
          ? [
              [side * 20, -142 - up],
              [side * 78, -138 - up],
            ]
          : [
              [side * 21, -140 - up],
              [side * 30, -120 - up / 2],
              [side * 25, -104],
            ],
        jacket(look, kind),
        11,
      ) + (out ? circle(side * 83, -138 - up, 7, SKIN) : '')
    );
  };
  // At x = 0.01 both lamps of the pair fall on practically the same spot and look like a single
  // one. The indicator is removed from the copy because it would blink there too; `turn` draws it
  // 30 cm out. Bicycles and e-scooters have a small lamp of their own that glows in the dark.
  const lamps = big
    ? back
      ? backLamps({ ...look, indicator: undefined }, 0.01, -76, 0.8)
      : frontLamps({ ...look, indicator: undefined }, 0.01, -88)
    : look.dark && look.lights !== 'off'
      ? circle(0, -76, 20, back ? '#FF2A1A' : '#FFF3C4', 'opacity=".4"') +
        circle(0, -76, 5, back ? '#FF2A1A' : '#FFFBE8')
      : back
        ? circle(0, -74, 4, '#D5202E')
        : '';
  // Left from behind and right from the front both land at -30, the other two cases at 30. Without
  // an indicator this is undefined, hence the `|| ''` where it is joined.
  const turn = look.indicator && blink((look.indicator === 'left') === back ? -30 : 30, -84, 7);
  // For a seated rider the lower edge is at 146 - 54 = 92 cm, where the legs begin.
  const torso = path(`M-22-${146 + up}q0-8 10-8h24q10 0 10 8l-5 ${54}h-34z`, jacket(look, kind));
  // From behind, the machine goes under the legs; from the front it is nearest to us and is drawn
  // over legs, arms and torso. Lamps and head follow, so neither is covered by it.
  return (
    ellipse(0, 0, 34, 5, '#000', 'opacity=".22"') +
    (back ? machine + legs : legs) +
    arm(-1) +
    arm(1) +
    torso +
    (kind === 'police-motorcycle' ? rect(-21, -128, 42, 8, '#fff') : '') +
    (back ? '' : machine) +
    lamps +
    (turn || '') +
    head(look, kind, 0, -170 - up, back ? 'back' : 'front') +
    (kind === 'police-motorcycle' ? beaconBar(28, -100, look.beacon, '#2F6BFF', 16) : '')
  );
}

/** From the side, riding to the left. */
export function riderSide(look: Look, kind: string): string {
  const big = motor(kind);
  // Has its own complete drawing and returns early: the frame, pose and beacon below apply to the
  // other kinds.
  if (kind === 'e-scooter') {
    return (
      circle(-44, -10, 10, TYRE) +
      circle(44, -10, 10, TYRE) +
      line(
        [
          [-42, -14],
          [44, -14],
        ],
        '#3A3F48',
        6,
      ) +
      line(
        [
          [-44, -12],
          [-32, -112],
          [-24, -112],
        ],
        '#3A3F48',
        5,
      ) +
      line(
        [
          [8, -98],
          [4, -20],
        ],
        TROUSERS,
        14,
      ) +
      line(
        [
          [14, -98],
          [24, -20],
        ],
        '#12305A',
        14,
      ) +
      path('M-4-162q14-8 24 2l2 62H0z', look.paint) +
      line(
        [
          [6, -150],
          [-10, -122],
          [-28, -114],
        ],
        look.paint,
        10,
      ) +
      head(look, kind, 4, -182, 'side')
    );
  }
  // A ring standing on the ground line: the stroke is centred on r - 3, and motorcycles get a
  // thick tyre of 13 instead of 5.
  const wheel = (x: number, r: number) =>
    circle(x, -r, r - 3, 'none', `stroke="${TYRE}" stroke-width="${big ? 13 : 5}"`);
  const r = big ? 32 : 34;
  // The front is at negative x, so handlebar, headlamp and the box of the cargo bike are on the
  // left.
  const frame = big
    ? wheel(-62, r) +
      wheel(62, r) +
      path(
        'M-48-74l14-18h30l10 10h44l16 14-18 10H44l-16 24h-44l-12-26z',
        kind === 'police-motorcycle' ? '#fff' : look.paint,
      ) +
      line(
        [
          [-62, -32],
          [-42, -100],
          [-30, -104],
        ],
        '#3A3F48',
        7,
      ) +
      circle(-50, -86, 8, '#FFF3C4')
    : wheel(-52, r) +
      wheel(52, r) +
      line(
        [
          [52, -34],
          [18, -34],
          [-38, -82],
          [10, -82],
          [18, -34],
          [8, -92],
        ],
        look.paint,
        5,
      ) +
      line(
        [
          [10, -82],
          [52, -34],
        ],
        look.paint,
        5,
      ) +
      line(
        [
          [-52, -34],
          [-36, -98],
          [-46, -102],
        ],
        '#3A3F48',
        5,
      ) +
      (kind === 'cargo-bike' ? rect(-104, -70, 62, 42, '#B98A5E', 4) : '');
  // Shared by the leg and the torso lines, so the two stay joined when the seat position changes.
  const hip: [number, number] = big ? [18, -94] : [8, -100];
  // The frame comes first and the near leg, torso and arm cover it. Unlike in the view from an
  // end, the beacon is drawn just when it is lit.
  return (
    ellipse(0, 0, 90, 6, '#000', 'opacity=".2"') +
    frame +
    line([hip, [-16, -72], big ? [0, -38] : [8, -30]], TROUSERS, 15) +
    line(
      [
        [-8, big ? -34 : -26],
        [8, big ? -34 : -26],
      ],
      TYRE,
      9,
    ) +
    line(
      [hip, [-4, -146]],
      big && kind === 'police-motorcycle' ? '#1D3E75' : big ? '#3A3F48' : '#F5B82E',
      30,
    ) +
    line(
      [
        [-6, -144],
        [-16, -116],
        [-36, big ? -106 : -102],
      ],
      big ? '#2A2D34' : '#E0A01E',
      10,
    ) +
    head(look, kind, -12, -174, 'side') +
    (look.beacon ? beaconBar(60, -94, true, '#2F6BFF', 14) : '')
  );
}
