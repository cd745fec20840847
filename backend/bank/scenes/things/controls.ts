/*
 * Draws one control from inside the car, or a part such as a mirror or headrest, chosen from a
 * table of drawing functions. Unlike things placed by their own middle, these are drawn straight
 * in the coordinates of the picture, 767 wide and 326 high. A function mostly starts with a
 * backdrop that fills the picture, adds the control and ends with the hand, since later text lies
 * on top. The scene's wording and its askew mark are passed to each function, which takes only
 * what it needs.
 */
import { telltale } from '../cockpit/telltales.ts';
import { bust, hand } from '../people/busts.ts';
import type { ThingScene } from '../scene.ts';
import { circle, line, path, place, rect, stroke } from '../svg.ts';
import { text, textBox } from '../text.ts';

type Control = Extract<ThingScene, { thing: 'control' }>;
/**
 * Matched by position, so a colour added in the middle shifts the names after it.
 */
const [INK, DARK, MID, LIGHT, RED] = ['#1B1D22', '#2A2D34', '#4A515C', '#8B939C', '#D5202E'];

/**
 * Two curved bands of the same shape, the second 20 lower, leave a lighter rim along the top of
 * the dashboard.
 */
const inside = () =>
  rect(0, 0, 767, 326, '#C9CED4') +
  path('M0 90q380-50 767 0v236H0z', MID) +
  path('M0 110q380-50 767 0v216H0z', '#3A3F48');
/**
 * A panel between 230 and 537 with a lighter inner face; what is drawn on it should stay within
 * 250 to 517 unless it is meant to stick out, as the handbrake does.
 */
const console_ = () =>
  rect(0, 0, 767, 326, '#5E6672') +
  rect(230, 0, 307, 326, DARK, 24) +
  rect(250, 12, 267, 302, '#3A3F48', 18);
/**
 * The white mark is drawn pointing straight up and then turned about the knob's own middle, so
 * turn is in degrees clockwise from the top: -40 points to the upper left. With r = 44 the mark
 * runs from 34 to 18 off the middle.
 */
const knob = (x: number, y: number, r: number, turn: number) =>
  circle(x, y, r, INK) +
  circle(x, y, r - 7, MID) +
  `<g transform="rotate(${turn} ${x} ${y})">${line(
    [
      [x, y - r + 10],
      [x, y - r + 26],
    ],
    '#fff',
    5,
  )}</g>`;
/**
 * The signs come last to lie on the dark sleeve between 450 and 570. The wiper stalk is this
 * drawing mirrored, which puts the sleeve at 197 to 317; it passes no signs and adds its symbol
 * after the mirroring, or the symbol would be reversed too.
 */
const stalk = (signs: string) =>
  inside() +
  circle(180, 210, 150, 'none', `stroke="${INK}" stroke-width="30"`) +
  circle(180, 210, 46, INK) +
  path('M250 176l330-46q30 0 34 28t-26 34l-330 24z', INK) +
  rect(450, 136, 120, 60, DARK, 14) +
  signs;

/** A foot on a pedal, seen by the driver. */
const shoe = (x: number) =>
  path(`M${x - 40} 326l8-70h64l8 70z`, '#1B4A86') +
  path(`M${x - 34} 266q-6-60 4-96 6-26 30-26t30 26q10 36 4 96-34 14-68 0z`, '#F4F5F6') +
  path(`M${x - 28} 172q6-24 28-24t28 24q-28 14-56 0z`, '#D5202E') +
  [196, 212, 228]
    .map((y) =>
      line(
        [
          [x - 15, y],
          [x + 15, y],
        ],
        LIGHT,
        5,
      ),
    )
    .join('');

/** What fills a mirror that is badly set. */
const CEILING =
  path('M0 0h399v122h-70l-10-22H80l-10 22H0z', '#C9CED4') +
  rect(80, 100, 239, 22, '#BFE3F2') +
  rect(160, 34, 80, 26, '#FFF3C4', 10);
/**
 * In the coordinates of the outside mirror's glass, 278 by 148. It takes the place of the narrow
 * strip of bodywork a well-set mirror shows and covers the glass from about 50 to the right edge,
 * so hardly any road is left.
 */
const OWN_FLANK =
  path('M278 0H76L50 148h228z', '#D64532') +
  path('M278 8H100L90 62h188z', '#7FA9BD') +
  rect(150, 86, 60, 12, INK, 6);

/**
 * The key type demands a drawing for each kind of control. Words are empty when the scene gives
 * none, and several drawings take that as their sign to show a default; the airbag switch turns
 * its pointer left for ON, right for OFF and leaves it upright for anything else.
 */
const ART: Record<Control['of'], (words: string, askew: boolean) => string> = {
  // The lever rises out of its dark base to the release button at 594, 106; the hand comes last
  // and closes over it.
  handbrake: () =>
    console_() +
    rect(300, 210, 170, 70, INK, 20) +
    path('M330 246L560 90q24-14 38 6t-6 34L380 270z', INK) +
    circle(594, 106, 13, LIGHT) +
    hand(510, 140, 1.5, -32),
  // With words it is an automatic: blanks are dropped and the letters stand one below the other,
  // 56 apart, the first one in orange as the chosen position. Four letters have their feet at 84,
  // 140, 196 and 252, beside a slot that ends at 266. Without words it is a manual gate, whose
  // figures sit at 310, 384 and 458 to match the three upright slots.
  gear: (words) =>
    console_() +
    (words
      ? [...words.replace(/\s/g, '')]
          .map((one, i) => text(one, 305, 84 + i * 56, 38, i ? '#fff' : '#FFB020'))
          .join('') +
        rect(340, 46, 26, 220, INK, 13) +
        line(
          [
            [353, 130],
            [420, 110],
          ],
          INK,
          16,
        ) +
        rect(390, 60, 84, 96, INK, 26) +
        circle(432, 92, 9, LIGHT)
      : stroke('M310 110v120M384 110v120M458 110v120M310 170h148', LIGHT, 7) +
        ['1', '3', '5'].map((one, i) => text(one, 310 + i * 74, 96, 28, '#fff')).join('') +
        ['2', '4', 'R'].map((one, i) => text(one, 310 + i * 74, 262, 28, '#fff')).join('') +
        circle(384, 170, 44, INK) +
        circle(372, 158, 12, MID)),
  // The positions are dark letters on the light ring between the radii 30 and 74, so they have to
  // follow that disc. Blade, grip and ring of the key come after the lock, and the hand after the
  // key.
  ignition: () =>
    inside() +
    circle(383, 190, 92, INK) +
    circle(383, 190, 74, LIGHT) +
    circle(383, 190, 30, INK) +
    text('0', 318, 180, 20, INK) +
    text('I', 354, 140, 20, INK) +
    text('II', 412, 140, 20, INK) +
    rect(376, 168, 90, 16, '#D9DEE3', 3) +
    rect(450, 134, 110, 84, INK, 22) +
    circle(536, 176, 12, '#3A3F48') +
    stroke('M548 176q40 10 30 70', LIGHT, 5) +
    circle(582, 262, 24, '#F4661B') +
    hand(520, 196, 1.5, 18),
  'start-button': () =>
    inside() +
    circle(383, 190, 92, LIGHT) +
    circle(383, 190, 80, INK) +
    text('START', 383, 180, 26, '#fff') +
    text('STOP', 383, 210, 26, '#fff') +
    rect(363, 226, 40, 6, '#2FD566', 3) +
    hand(500, 226, 1.5, 14),
  // The rim runs through 253 and 513 at the height of the hub, and the hands sit close to those
  // points, the left one being the right one turned by 180 degrees. The spokes end under the rim,
  // so no gap shows.
  wheel: () =>
    inside() +
    circle(383, 200, 130, 'none', `stroke="${INK}" stroke-width="28"`) +
    line(
      [
        [262, 200],
        [504, 200],
      ],
      INK,
      30,
    ) +
    line(
      [
        [383, 200],
        [383, 320],
      ],
      INK,
      30,
    ) +
    circle(383, 200, 48, INK) +
    hand(258, 180, 1.15, 180) +
    hand(508, 180, 1.15, 0),
  // The two pads are given as left edge and width, 230 with 84 and 360 with 100, which puts their
  // middles at 272 and 410. The shoes at the end use these middles, so a pad that moves needs its
  // shoe moved as well. The long pedal on the right has no foot on it.
  pedals: () =>
    rect(0, 0, 767, 326, MID) +
    path('M0 220h767v106H0z', '#3A3F48') +
    [
      [230, 84],
      [360, 100],
    ]
      .map(
        ([x, w]) =>
          line(
            [
              [x! + w! / 2, 0],
              [x! + w! / 2, 96],
            ],
            INK,
            14,
          ) +
          rect(x!, 90, w!, 76, INK, 10) +
          [0, 1, 2, 3].map((i) => rect(x! + 10, 102 + i * 15, w! - 20, 6, LIGHT, 3)).join(''),
      )
      .join('') +
    line(
      [
        [560, 0],
        [560, 80],
      ],
      INK,
      14,
    ) +
    rect(530, 70, 60, 160, INK, 12) +
    [0, 1, 2, 3, 4, 5, 6, 7].map((i) => rect(540, 84 + i * 17, 40, 6, LIGHT, 3)).join('') +
    shoe(272) +
    shoe(410),
  'lights-stalk': () =>
    stalk(telltale('low-beam', 484, 160, 38) + telltale('side-lights', 536, 154, 38)) +
    hand(620, 150, 1.2, -8),
  'wiper-stalk': () =>
    `<g transform="translate(767 0) scale(-1 1)">${stalk('')}</g>` +
    telltale('wiper', 262, 160, 46) +
    hand(150, 150, 1.2, 188),
  'inside-mirror': (_, askew) =>
    rect(0, 0, 767, 326, '#CDEBF8') +
    path('M0 220q380-70 767 0v106H0z', '#A9D49A') +
    rect(0, 0, 767, 34, LIGHT) +
    rect(360, 20, 46, 60, INK, 10) +
    rect(170, 70, 427, 150, INK, 44) +
    `<svg x="184" y="84" width="399" height="122" viewBox="0 0 399 122">${rect(0, 0, 399, 122, '#BFE3F2', 32) + path('M0 70h399v52H0z', '#B4D69B') + path('M185 60h30l110 62H75z', '#6B7280') + path('M0 0h44L90 122H0zM399 0h-44l-46 122h90z', '#8B939C') + rect(176, 62, 48, 30, '#3B82C4', 8) + (askew ? CEILING : '')}</svg>` +
    hand(596, 176, 1.5, 12),
  'outside-mirror': (_, askew) =>
    rect(0, 0, 767, 326, '#CDEBF8') +
    path('M0 190q380-60 767 0v136H0z', '#A9D49A') +
    path('M520 0h247v326H430z', '#D64532') +
    path('M550 0h217v150H506z', '#BFE3F2') +
    rect(420, 170, 90, 40, INK, 10) +
    rect(130, 80, 310, 180, INK, 50) +
    `<svg x="146" y="96" width="278" height="148" viewBox="0 0 278 148">${rect(0, 0, 278, 148, '#BFE3F2', 36) + path('M0 70h278v78H0z', '#B4D69B') + path('M110 66h24l110 82H10z', '#6B7280') + rect(84, 80, 54, 34, '#3B82C4', 8) + (askew ? OWN_FLANK : path('M278 0h-24l-18 148h42z', '#D64532'))}</svg>`,
  // The orange double arrow spans 74 to 150, about the height of the headrest at 70 to 154, and
  // shows that it is moved up and down. The head beside it gives the height to compare with.
  headrest: () =>
    rect(0, 0, 767, 326, '#E2F1FB') +
    rect(210, 176, 150, 190, '#5E6672', 34) +
    rect(250, 140, 10, 46, LIGHT) +
    rect(300, 140, 10, 46, LIGHT) +
    rect(222, 70, 120, 84, '#5E6672', 26) +
    stroke('M180 150V74M168 90l12-16 12 16M168 134l12 16 12-16', '#F4661B', 8) +
    bust({ top: '#3B82C4' }, 530, 122, 1.5) +
    hand(344, 106, 1.4, 0),
  'belt-buckle': () =>
    rect(0, 0, 767, 326, '#5E6672') +
    rect(0, 230, 767, 96, MID) +
    path('M120-10h70l190 180-40 44z', INK) +
    path('M330 150l50 50 60-8-8-52-52-44z', '#D9DEE3') +
    rect(430, 180, 130, 70, INK, 12) +
    rect(446, 192, 40, 46, RED, 6) +
    text('PRESS', 466, 221, 10, '#fff') +
    path('M556 214l90 112h70L580 190z', INK) +
    hand(330, 140, 1.5, 210),
  // The brackets are centred on 250 and 516. The two arms of the child seat, 28 wide from 236 and
  // 502, have the same middles, so they point straight into the brackets; a change to one pair has
  // to be made to the other.
  isofix: () =>
    rect(0, 0, 767, 326, '#5E6672') +
    rect(0, 0, 767, 170, MID) +
    rect(0, 170, 767, 24, INK) +
    [250, 516]
      .map(
        (x) =>
          rect(x - 50, 164, 100, 40, INK, 8) +
          stroke(`M${x - 22} 204v-22h44v22`, '#D9DEE3', 9) +
          rect(x - 42, 100, 84, 34, '#fff', 5) +
          text('ISOFIX', x, 124, 20, '#0A55B5'),
      )
      .join('') +
    path('M200 326l30-80h306l30 80z', '#3A4A66') +
    rect(236, 206, 28, 50, '#B9C0C7', 5) +
    rect(502, 206, 28, 50, '#B9C0C7', 5),
  'airbag-switch': (words) =>
    inside() +
    rect(250, 90, 266, 190, INK, 24) +
    circle(383, 196, 54, LIGHT) +
    place(path('M0-50l16 26H7v70H-7v-70h-9z', INK), 383, 196, 1, { ON: -90, OFF: 90 }[words] ?? 0) +
    text('ON', 302, 204, 26, '#fff') +
    text('OFF', 466, 204, 26, '#fff') +
    (words === 'ON' ? '' : telltale('airbag-off', 466, 150, 50)) +
    text('AIRBAG', 383, 122, 22, '#fff'),
  'hazard-button': (words) =>
    inside() +
    (words
      ? rect(283, 100, 200, 160, INK, 30) +
        rect(298, 115, 170, 130, RED, 22) +
        textBox(words, 310, 125, 146, 110, '#fff', 64)
      : rect(283, 100, 200, 160, INK, 30) +
        rect(298, 115, 170, 130, '#8F1620', 22) +
        path(
          'M383 132l56 94H327z',
          'none',
          'stroke="#fff" stroke-width="9" stroke-linejoin="round"',
        ) +
        path(
          'M383 166l24 42h-48z',
          'none',
          'stroke="#fff" stroke-width="7" stroke-linejoin="round"',
        )) +
    hand(520, 230, 1.4, 20),
  'child-lock': () =>
    rect(0, 0, 767, 326, '#CDEBF8') +
    rect(160, 0, 300, 326, '#D64532') +
    rect(440, 0, 60, 326, '#B93A29') +
    rect(450, 60, 40, 90, INK, 6) +
    circle(470, 220, 26, LIGHT) +
    rect(466, 200, 8, 40, INK, 3) +
    place(
      rect(0, 0, 150, 90, '#fff', 10) +
        circle(45, 34, 15, '#F3C7A1') +
        rect(27, 50, 36, 32, '#0A55B5', 10) +
        path('M92 46v-12q0-14 14-14t14 14v12h6v34H86V46z', INK),
      540,
      176,
    ),
  // Words replace the usual reading in the left display and are set larger, 36 instead of 24; max
  // narrows long ones to 150, inside the display's 167. The knobs differ only in their turn, and
  // the two symbols stand midway between them, at 317 and 450.
  heating: (words) =>
    inside() +
    rect(170, 80, 427, 200, INK, 26) +
    rect(200, 100, 167, 50, '#16233F', 8) +
    text(words || 'AUTO 21 °C', 283, 137, words ? 36 : 24, '#fff', { max: 150 }) +
    rect(400, 100, 167, 50, '#16233F', 8) +
    text('A/C', 483, 134, 26, '#4FB3FF') +
    knob(250, 215, 44, -40) +
    knob(383, 215, 44, 10) +
    knob(516, 215, 44, 60) +
    telltale('fan', 317, 256, 26) +
    telltale('recirculation', 450, 256, 28),
};

/** Something inside the car, with a hand on it where one is needed. */
export const control = (scene: Control) => ART[scene.of](scene.text ?? '', !!scene.askew);
