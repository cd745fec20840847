// People in centimetres above their feet. From the side they walk to the left.
import type { Person } from '../scene.ts';
import { circle, ellipse, line, path, rect, type Pt } from '../svg.ts';

export const [SKIN, HAIR, SHOES] = ['#F3C7A1', '#5B3322', '#2A2D34'];
/**
 * Also a marker: sideFigure darkens the rear leg when the trousers have exactly this colour.
 */
const LIMB = '#1B4A86';

export interface Clothes {
  top: string;
  sleeve: string;
  legs: string;
  hair: string;
}
const plain: Clothes = { top: '#FFC23D', sleeve: '#F2AE1E', legs: LIMB, hair: HAIR };
/**
 * Kinds without an entry, such as 'adult', fall back to plain through clothes.
 */
export const CLOTHES: Partial<Record<Person['kind'], Clothes>> = {
  child: { top: '#E4572E', sleeve: '#C9451F', legs: '#2C6E8F', hair: '#8A5A2E' },
  elder: { top: '#8C7BA8', sleeve: '#77658F', legs: '#5E636E', hair: '#DDE0E4' },
  'white-cane': { top: '#3D8C7A', sleeve: '#31705F', legs: '#3A3F48', hair: '#2F2A28' },
  worker: { top: '#FF8A1F', sleeve: '#E67612', legs: '#3A4A66', hair: HAIR },
  police: { top: '#1D3E75', sleeve: '#17325E', legs: '#14213D', hair: HAIR },
  jogger: { top: '#4FB3BF', sleeve: SKIN, legs: '#2A2D34', hair: '#B5542C' },
  pram: { top: '#C75B7A', sleeve: '#AE4866', legs: '#3A4A66', hair: HAIR },
  phone: { top: '#5B9A68', sleeve: '#4A8156', legs: '#2A3E63', hair: '#2F2A28' },
};
export const clothes = (kind: Person['kind']) => CLOTHES[kind] ?? plain;

/**
 * x is the middle of the chest: 6 in the side view, 0 from the front.
 */
const vest = (x: number) =>
  path(`M${x - 19}-134h38v44h-38z`, '#E6F03C') +
  rect(x - 19, -116, 38, 6, '#F4F5F6') +
  rect(x - 19, -101, 38, 6, '#F4F5F6');

/** Walking to the left. */
export function sideFigure(who: Person, c = clothes(who.kind)): string {
  // Running, or being a jogger, is tested first and so wins over walks 'none'. Standing still
  // leaves a quarter stride, which keeps the two legs apart.
  const stride = who.runs || who.kind === 'jogger' ? 1.5 : who.walks === 'none' ? 0.25 : 1;
  // A step runs the gait as a cosine: 0 gives the full stride, 0.5 brings the feet together, 1
  // swaps the legs, and 2 is back at the start. Without a step the full stride is shown.
  const swing = who.step === undefined ? 1 : Math.cos(who.step * Math.PI);
  const foot = (x: number, y: number) =>
    line(
      [
        [x, y],
        [x - 11, y + 1],
      ],
      SHOES,
      11,
    );
  // Hip, knee and foot, in that order; the foot is read back as index 2 when the shoes are drawn.
  const front: Pt[] = [
    [4, -86],
    [-16 * stride * swing, -50],
    [-20 * stride * swing, -6],
  ];
  // A long stride lifts the rear foot. At stride 1.5 and swing 1 the front foot is at (-30, -6)
  // and the rear one at (30, -24); at stride 1 the rear foot stays down at -5.
  const back: Pt[] = [
    [8, -86],
    [16 * stride * swing, -46],
    [20 * stride * swing, stride > 1.2 ? -24 : -5],
  ];
  // The phone is held up near the face, so the arm ends higher there. The sleeve and the hand's
  // circle both use this point.
  const hand: Pt = who.kind === 'phone' ? [-16, -140] : [-32, -100];
  // All entries are built on every call, but just the one for who.kind is used.
  const extras: Partial<Record<Person['kind'], string>> = {
    adult: line(
      [
        [26, -130],
        [30, -102],
      ],
      '#2F7A20',
      23,
    ),
    child: line(
      [
        [22, -128],
        [25, -106],
      ],
      '#0A55B5',
      22,
    ),
    'white-cane':
      line(
        [
          [-34, -98],
          [-78, -3],
        ],
        '#fff',
        5,
      ) +
      line(
        [
          [-72, -16],
          [-78, -3],
        ],
        '#D5202E',
        5,
      ) +
      rect(-13, -170, 14, 6, '#1B1D22', 2),
    elder: line(
      [
        [-32, -96],
        [-36, -2],
      ],
      '#7A4526',
      5,
    ),
    phone: rect(-24, -152, 7, 13, '#1B1D22', 2),
    pram:
      path('M-108-74q4-34 36-34l8 34zM-108-72h62l-10 26h-42z', '#3D6F62') +
      line(
        [
          [-52, -70],
          [-32, -100],
        ],
        '#3A3F48',
        5,
      ) +
      circle(-98, -14, 13, 'none', 'stroke="#2A2D34" stroke-width="5"') +
      circle(-58, -14, 13, 'none', 'stroke="#2A2D34" stroke-width="5"') +
      line(
        [
          [-92, -46],
          [-62, -20],
        ],
        '#3A3F48',
        4,
      ),
  };
  // Painted from back to front: shadow, rear leg, front leg, shoes, torso, arm, head. What an
  // adult or child carries goes in before the torso, which partly covers it; the other kinds'
  // extras go in after it, so that they lie in front.
  return (
    ellipse(0, -1, 34, 5, '#000', 'opacity=".18"') +
    line(back, c.legs === LIMB ? '#12305A' : c.legs, 17) +
    line(front, c.legs, 17) +
    foot(back[2]![0], back[2]![1]) +
    foot(front[2]![0], front[2]![1]) +
    (who.kind === 'adult' || who.kind === 'child' ? extras[who.kind]! : '') +
    line(
      [
        [6, -132],
        [6, -92],
      ],
      c.top,
      36,
    ) +
    (who.vest ? vest(6) : '') +
    (who.kind === 'adult' || who.kind === 'child' ? '' : (extras[who.kind] ?? '')) +
    line([[0, -134], [-18, -112], hand], c.sleeve, 11) +
    circle(hand[0] - 2, hand[1], 6, SKIN) +
    circle(4, -166, 15, SKIN) +
    path('M-8-171C-4-193 25-190 25-162q-1 8-6 14l-9-3c4-12-2-20-18-20z', c.hair) +
    (who.kind === 'worker' ? path('M-14-170q2-20 20-20t20 20z', '#FFC82E') : '')
  );
}

/** Facing us, or seen from behind. */
export function frontFigure(
  who: Person,
  back = false,
  arms?: [Pt[], Pt[]],
  c = clothes(who.kind),
): string {
  // Each arm lists its points from shoulder to hand, the arm on the left of the picture first.
  // Callers replace both arms together or neither.
  const [left, right] = arms ?? [
    [
      [-20, -136],
      [-27, -112],
      [-25, -90],
    ],
    [
      [20, -136],
      [27, -112],
      [25, -90],
    ],
  ];
  // The last point becomes the hand, so an arm needs at least one point.
  const arm = (pts: Pt[]) =>
    line(pts, c.sleeve, 11) +
    circle(pts.at(-1)![0], pts.at(-1)![1], 6, who.kind === 'police' ? '#fff' : SKIN);
  // The cast is there for the lookup alone: other kinds find nothing and get an empty string. From
  // behind, the police cap loses its peak and badge.
  const hat =
    {
      police:
        rect(-17, -185, 34, 12, '#14213D', 4) +
        (back ? '' : rect(-14, -175, 28, 4, '#1B1D22', 2) + circle(0, -180, 3, '#FFCB1F')),
      worker: path('M-18-172q0-20 18-20t18 20z', '#FFC82E'),
    }[who.kind as 'police' | 'worker'] ?? '';
  // A worker gets the vest here even when who.vest is unset. The white police belt is left out
  // under a vest, and the hat comes last so that it sits on the hair.
  return (
    ellipse(0, -1, 30, 5, '#000', 'opacity=".18"') +
    line(
      [
        [-9, -86],
        [-11, -7],
      ],
      c.legs,
      17,
    ) +
    line(
      [
        [9, -86],
        [11, -7],
      ],
      c.legs,
      17,
    ) +
    line(
      [
        [-15, -3],
        [-8, -3],
      ],
      SHOES,
      10,
    ) +
    line(
      [
        [8, -3],
        [15, -3],
      ],
      SHOES,
      10,
    ) +
    arm(left) +
    arm(right) +
    path('M-24-136q0-10 12-10h24q12 0 12 10l-5 54h-38z', c.top) +
    (who.vest || who.kind === 'worker' ? vest(0) : '') +
    (who.kind === 'police' && !who.vest ? rect(-22, -120, 44, 7, '#fff') : '') +
    (back
      ? circle(0, -166, 15, c.hair)
      : circle(0, -164, 14, SKIN) +
        path('M-15-164q-1-18 15-18t15 18q-4-9-15-9t-15 9z', c.hair) +
        circle(-5, -163, 1.6, '#1B1D22') +
        circle(5, -163, 1.6, '#1B1D22')) +
    hat
  );
}
