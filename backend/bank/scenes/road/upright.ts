/*
 * Draws the upright obstacles of a road scene as SVG strings, in a flat space whose origin lies on
 * the ground, so heights are negative y. A table maps an obstacle's kind to a function that joins
 * shapes, signs and side views of cars with +. Later shapes paint over earlier ones, so the order
 * of the terms is the stacking order. The functions take no input and keep no state, and nothing
 * here sizes the result for its distance. CONE is a plain string instead, built once when the
 * module loads.
 */
import { RED } from '../colours.ts';
import type { Obstacle } from '../scene.ts';
import { sign } from '../signs/index.ts';
import { symbol } from '../signs/symbols.ts';
import { circle, ellipse, line, path, place, poly, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import { sideView } from '../vehicles/index.ts';

/**
 * Taken from Obstacle, so a misspelt key in UPRIGHT fails to compile. UPRIGHT is Partial: a kind
 * without a drawing, such as 'pothole', gives undefined, which a lookup has to handle.
 */
type Kind = Obstacle['kind'];
export const CONE =
  path('M-15 0h30l-3-7h-4L3-62h-6L-8-7h-4z', '#F2601D') +
  path('M-5.6-28h11.2l-1.4-13h-8.4z', '#fff');
const GREY = '#8B939C';
/**
 * The index picks the colours: 0 is falsy, so the bin at x -45 gets a grey body and green lid, the
 * one at x 0 a green body and yellow lid. Each lid runs from -108 to -96 and covers the body's top
 * edge at -100. The wheel's centre is one radius above the ground, so it just touches it.
 */
const bins = () =>
  [-45, 0]
    .map(
      (x, i) =>
        rect(x, -100, 40, 92, i ? '#3D6F62' : '#5E636E', 5) +
        rect(x - 2, -108, 44, 12, i ? '#F5B82E' : '#3D6F62', 4) +
        circle(x + 8, -6, 6, '#23262D'),
    )
    .join('');

/** Standing things in centimetres above their foot. */
export const UPRIGHT: Partial<Record<Kind, () => string>> = {
  'works-barrier': () =>
    line(
      [
        [-90, 0],
        [-90, -100],
      ],
      GREY,
      7,
    ) +
    line(
      [
        [90, 0],
        [90, -100],
      ],
      GREY,
      7,
    ) +
    place(sign('K2').svg, -110, -104, 1.53) +
    circle(-90, -116, 9, '#FFB020') +
    circle(90, -116, 9, '#FFB020'),
  'works-chevrons': () =>
    line(
      [
        [-60, 0],
        [-60, -60],
      ],
      GREY,
      7,
    ) +
    line(
      [
        [60, 0],
        [60, -60],
      ],
      GREY,
      7,
    ) +
    place(`<g transform="translate(130 0) scale(-1 1)">${sign('K8').svg}</g>`, -98, -128, 1.5),
  digger: () =>
    rect(-100, -46, 200, 46, '#3A3F48', 22) +
    path('M-70-50h150v-70h-60v-70h-90z', '#FFC21A') +
    rect(-58, -178, 58, 56, '#DDF0F7', 4) +
    stroke('M-60-100L-180-230L-250-90', '#FFC21A', 22) +
    path('M-280-100h50l-6 50q-40 6-44-50z', '#5E636E'),
  crate: () =>
    rect(-45, -60, 90, 60, '#B98A5E', 3) +
    line(
      [
        [-45, -60],
        [45, 0],
      ],
      '#8A5A3C',
      6,
    ) +
    line(
      [
        [45, -60],
        [-45, 0],
      ],
      '#8A5A3C',
      6,
    ),
  rocks: () =>
    path('M-90 0l12-46 40-14 26 28 10 32z', '#8D8479') +
    path('M0 0l14-62 46-12 34 36 6 38z', '#A59C93') +
    path('M-20 0l10-20 24-4 10 24z', '#B7AFA6'),
  // The twigs come before the foliage, because each circle hides the end of one: the first twig
  // ends at (-110, -100), inside the circle of radius 30 around (-116, -108).
  branch: () =>
    stroke('M-160-20q90-50 190-16t130 0', '#7A5238', 20) +
    stroke('M-60-44l-50-56M30-40l40-64M90-30l50-50', '#7A5238', 9) +
    circle(-116, -108, 30, '#7DB668') +
    circle(74, -112, 36, '#6AA557') +
    circle(146, -84, 28, '#7DB668'),
  // The shadow goes first so that the ball covers its middle. Centre height and radius are both
  // 14, which makes the ball rest on y 0; change them together.
  ball: () =>
    ellipse(0, 0, 14, 3, '#000', 'opacity=".25"') +
    circle(0, -14, 14, RED) +
    stroke('M-13-16q13-8 26 0', '#fff', 4),
  triangle: () =>
    poly(
      [
        [0, -46],
        [28, 0],
        [-28, 0],
      ],
      'none',
      `stroke="${RED}" stroke-width="11" stroke-linejoin="round"`,
    ) +
    line(
      [
        [-34, 3],
        [34, 3],
      ],
      '#3A3F48',
      5,
    ),
  bins,
  bollards: () =>
    [-80, -25, 30, 85]
      .map((x) => rect(x - 6, -75, 12, 75, '#5E636E', 5) + rect(x - 6, -66, 12, 8, '#fff'))
      .join(''),
  // Here x is both position and colour switch: 0 is falsy, so the middle block is red and the
  // outer two are white. Each foot is 100 wide, the same as the spacing, so the blocks touch
  // without a gap from -150 to 150.
  barrier: () =>
    [-100, 0, 100].map((x) => path(`M${x - 50} 0l10-50h80l10 50z`, x ? '#F4F5F6' : RED)).join(''),
  'phone-post': () =>
    rect(-18, -190, 36, 190, '#FF8A1F', 5) +
    text('SOS', 0, -150, 17, '#fff') +
    symbol('phone', 0, -110, 26, '#fff'),
  'bus-shelter': () =>
    rect(-160, -250, 320, 14, '#3A3F48') +
    rect(-150, -236, 300, 190, '#DDF0F7', 0, 'opacity=".75"') +
    line(
      [
        [-150, 0],
        [-150, -240],
      ],
      '#3A3F48',
      7,
    ) +
    line(
      [
        [150, 0],
        [150, -240],
      ],
      '#3A3F48',
      7,
    ) +
    rect(-100, -60, 200, 10, '#8A5A3C') +
    place(sign('C6').svg, 168, -260, 0.7),
  // The box ends at -50, exactly where the post of height 50 begins; a change to one needs the
  // other.
  radar: () =>
    rect(-30, -170, 60, 120, '#B9C0C7', 5) +
    rect(-22, -160, 44, 36, '#23262D', 3) +
    circle(0, -142, 12, '#9CC7DC') +
    rect(-22, -112, 44, 20, '#F5B82E', 2) +
    rect(-8, -50, 16, 50, GREY),
  'exit-door': () =>
    rect(-75, -240, 150, 240, '#0B7F4B', 3) +
    rect(-58, -200, 116, 200, '#27A35A', 2) +
    place(sign('CE30a').svg, -70, -320, 1.27) +
    circle(40, -95, 6, '#fff'),
  extinguisher: () =>
    rect(-40, -180, 80, 110, '#fff', 4, `stroke="${RED}" stroke-width="6"`) +
    symbol('fire-extinguisher', 0, -125, 80, RED),
  // Rows are x, y and radius. The assertions hold because each row has three numbers. Where two
  // puffs overlap, the cover rises from 0.55 to about 0.8, which makes the middle look denser.
  smoke: () =>
    [
      [-60, -60, 60],
      [30, -90, 80],
      [90, -50, 55],
      [-20, -170, 90],
      [60, -230, 100],
    ]
      .map(([x, y, r]) => circle(x!, y!, r!, '#5E636E', 'opacity=".55"'))
      .join(''),
  // The sock flies to the right in three bands, red, white, red, that change at x 64 and 112.
  // Their upper edges meet there at -404 and -394, so moving one band means moving its neighbour.
  windsock: () =>
    line(
      [
        [0, 0],
        [0, -420],
      ],
      '#fff',
      9,
    ) +
    path('M4-416l60 12v30L4-362zM112-394l48 10v12l-48 8z', RED) +
    path('M64-404l48 10v30l-48 10z', '#fff'),
  hedge: () =>
    rect(-150, -140, 300, 140, '#6AA557', 30) +
    circle(-90, -130, 36, '#7DB668') +
    circle(20, -140, 40, '#7DB668') +
    circle(100, -128, 32, '#7DB668'),
  // The coping reaches down to -196, 4 below the top of the wall, so no gap shows between them.
  wall: () => rect(-150, -200, 300, 200, '#CDBDA9') + rect(-150, -212, 300, 16, '#B96C4C'),
  markers: () =>
    [-40, 40]
      .map((x) => rect(x - 6, -100, 12, 100, '#fff', 3) + rect(x - 6, -84, 12, 18, RED))
      .join(''),
  'charging-post': () =>
    rect(-24, -160, 48, 160, '#F4F5F6', 8) +
    rect(-16, -146, 32, 26, '#0A55B5', 3) +
    symbol('plug', 0, -90, 34, '#0B7F4B') +
    stroke('M24-110q40 30 10 70', '#23262D', 5),
  // The sign of x puts each chair's back on the side away from the table: the chair at 85 has it
  // at 101, the one at -85 at -101.
  terrace: () =>
    path('M-90-220L0-262l90 42z', '#E4572E') +
    line(
      [
        [0, -240],
        [0, 0],
      ],
      '#8A5A3C',
      6,
    ) +
    rect(-60, -80, 120, 8, '#8A5A3C', 3) +
    [-85, 85]
      .map(
        (x) =>
          rect(x - 18, -50, 36, 7, '#2F7A8C', 2) +
          line(
            [
              [x + (x > 0 ? 16 : -16), -90],
              [x + (x > 0 ? 16 : -16), 0],
            ],
            '#2F7A8C',
            5,
          ),
      )
      .join(''),
  school: () =>
    rect(-220, -330, 440, 330, '#F6CDB4') +
    path('M-240-330L0-430l240 100z', '#B96C4C') +
    rect(-120, -300, 240, 44, '#fff', 4) +
    text('ÉCOLE', 0, -266, 38, '#0A55B5') +
    rect(-45, -170, 90, 170, '#2C6E8F', 3) +
    [-170, 90].map((x) => rect(x, -200, 80, 80, '#DDF0F7', 4)).join(''),
  'electric-crash': () =>
    place(sideView({ kind: 'car', colour: 'white' }), 20, -6, 1, -3) +
    symbol('plug', 40, -62, 44, '#0B7F4B') +
    path('M-200-30l-6-44 30-16 20 8 26-12 34 6-6 52-30-14-34 22z', '#2A2D34') +
    path(
      'M-92-96l-50-62-34 6-22-20 8-8 22 16 32-6 54 70z',
      '#F4F5F6',
      'stroke="#5E636E" stroke-width="2"',
    ) +
    stroke('M-120-72q-50-14-70 20t-54 44M-130-58q-34 4-40 30t-34 28', '#FF7A00', 9),
  // The pale circles come last, so they lie half transparent over both cars.
  crash: () =>
    place(sideView({ kind: 'car', colour: 'grey' }), -170, -20, 1, 9) +
    place(sideView({ kind: 'small-car', colour: 'red' }), 190, 0, 1, -7, true) +
    circle(10, -120, 46, '#C9D0D6', 'opacity=".7"') +
    circle(40, -180, 60, '#C9D0D6', 'opacity=".5"'),
};
