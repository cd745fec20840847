/*
 * Draws an animal of a road scene as SVG at its place on the road. Each kind has a function in ART
 * that returns a drawing in centimetres, with the feet near y = 0 and negative y upwards. animal
 * takes the sideways position from animalX, asks the view where that point of the ground lands in
 * the picture, and scales the drawing to that distance. Nothing is kept between calls.
 */
import type { View } from '../road/view.ts';
import type { RoadScene } from '../scene.ts';
import { circle, ellipse, line, path, place, rect } from '../svg.ts';

/**
 * Taken from the scene's own list, so a new kind there fails to compile until ART has a drawing
 * for it.
 */
type Animal = NonNullable<RoadScene['animals']>[number];
/**
 * One bent line per entry of xs. The knee sits at half height and shifts 4 to the left for even
 * indexes, 4 to the right for odd ones, which gives a walking look. With x = -42 and top = -66 the
 * line runs through (-42, -66), (-46, -33) and (-42, -3).
 */
const legs = (xs: number[], top: number, colour: string, w: number) =>
  xs
    .map((x, i) =>
      line(
        [
          [x, top],
          [x + (i % 2 ? 4 : -4), top / 2],
          [x, -3],
        ],
        colour,
        w,
      ),
    )
    .join('');
const shade = (w: number) => ellipse(0, 0, w, 5, '#000', 'opacity=".2"');

/** In centimetres, walking to the left. */
const ART: Record<Animal['kind'], () => string> = {
  // The order of the parts is the order of painting. The shadow and legs come first so that the
  // body covers the tops of the legs; the eye comes after the head, which would hide it otherwise.
  deer: () =>
    shade(70) +
    legs([-42, -32, 34, 44], -66, '#8F5B34', 8) +
    ellipse(2, -78, 58, 20, '#A86F42') +
    path('M-52-84l-24-40 12-6 30 32z', '#A86F42') +
    ellipse(-76, -130, 17, 9, '#A86F42') +
    circle(-82, -133, 2, '#1B1D22') +
    line(
      [
        [-66, -136],
        [-56, -146],
      ],
      '#8F5B34',
      6,
    ) +
    line(
      [
        [-70, -138],
        [-74, -164],
        [-66, -180],
      ],
      '#6B4426',
      4,
    ) +
    line(
      [
        [-73, -158],
        [-88, -172],
      ],
      '#6B4426',
      4,
    ) +
    line(
      [
        [-66, -138],
        [-56, -162],
        [-46, -172],
      ],
      '#6B4426',
      4,
    ) +
    circle(58, -84, 7, '#F3E3D0'),
  // The white stroke and the white dot lie inside the head's outline, so they must stay after that
  // path.
  boar: () =>
    shade(60) +
    legs([-34, -24, 28, 38], -36, '#3A302A', 10) +
    ellipse(4, -48, 54, 28, '#54463D') +
    path('M-36-70l-44 28 4 12 38-2z', '#54463D') +
    path('M-44-70l-4-14 14 8z', '#3A302A') +
    line(
      [
        [-66, -34],
        [-70, -44],
      ],
      '#fff',
      4,
    ) +
    circle(-56, -50, 2.5, '#fff'),
  cow: () =>
    shade(100) +
    legs([-66, -50, 58, 72], -66, '#F4F0EA', 13) +
    ellipse(4, -92, 84, 34, '#F4F0EA') +
    path(
      'M-30-124q30-6 44 4 4 24-20 30-30-2-24-34zM42-110q30-6 40 10 2 20-18 22-24-6-22-32z',
      '#7A4B30',
    ) +
    path('M-74-112l-34-14-14 14 6 20 16 4 26-4z', '#7A4B30') +
    ellipse(-114, -94, 10, 9, '#F0C4B0') +
    line(
      [
        [-96, -126],
        [-104, -138],
      ],
      '#E8DCC8',
      5,
    ) +
    circle(-106, -112, 3, '#1B1D22'),
  // The two circles share the body's colour and melt into it, which makes the back bumpy without
  // an outline.
  sheep: () =>
    shade(44) +
    legs([-24, -14, 20, 28], -36, '#3A3F48', 7) +
    ellipse(0, -52, 40, 25, '#F1ECE2') +
    circle(-22, -62, 16, '#F1ECE2') +
    circle(20, -64, 16, '#F1ECE2') +
    ellipse(-42, -64, 13, 9, '#3A3F48'),
  dog: () =>
    shade(34) +
    legs([-20, -14, 16, 22], -26, '#8A5A2E', 6) +
    ellipse(0, -34, 28, 11, '#A86F3C') +
    path('M-20-38l-12-22 14-4 12 20z', '#A86F3C') +
    ellipse(-33, -58, 13, 7, '#A86F3C') +
    line(
      [
        [26, -38],
        [42, -54],
      ],
      '#A86F3C',
      6,
    ) +
    line(
      [
        [-24, -62],
        [-18, -50],
      ],
      '#6B4426',
      6,
    ),
  cat: () =>
    shade(24) +
    legs([-14, -8, 12, 16], -16, '#5E636E', 4) +
    ellipse(0, -22, 19, 8, '#6B7280') +
    circle(-20, -30, 8, '#6B7280') +
    path('M-27-34l1-9 6 5zM-19-38l6-6 1 9z', '#6B7280') +
    line(
      [
        [18, -24],
        [32, -42],
      ],
      '#6B7280',
      4,
    ),
  // ridden along our way: from behind
  'horse-rider': () =>
    shade(40) +
    [-20, 20]
      .map(
        (x) =>
          line(
            [
              [x, -90],
              [x * 1.05, -50],
              [x * 0.95, -4],
            ],
            '#6B4426',
            14,
          ) +
          line(
            [
              [x * 0.95 - 4, -3],
              [x * 0.95 + 4, -3],
            ],
            '#2A2D34',
            9,
          ),
      )
      .join('') +
    ellipse(0, -112, 36, 42, '#8A5A34') +
    path('M-7-138q7-8 14 0l5 74q-12 10-24 0z', '#3A2A22') +
    [-1, 1]
      .map(
        (x) =>
          line(
            [
              [x * 18, -156],
              [x * 40, -128],
              [x * 40, -92],
            ],
            '#3A4A66',
            14,
          ) +
          line(
            [
              [x * 40, -90],
              [x * 44, -84],
            ],
            '#23262D',
            11,
          ),
      )
      .join('') +
    path('M-22-208q0-9 10-9h24q10 0 10 9l-4 58h-36z', '#E6F03C') +
    rect(-21, -186, 42, 7, '#fff') +
    line(
      [
        [-21, -206],
        [-28, -176],
        [-14, -164],
      ],
      '#D64532',
      10,
    ) +
    line(
      [
        [21, -206],
        [28, -176],
        [14, -164],
      ],
      '#D64532',
      10,
    ) +
    circle(0, -232, 13, '#5B3322') +
    path('M-16-232q0-20 16-20t16 20z', '#23262D'),
};

/**
 * A given x wins over the lane, even when it is 0; with neither, the animal stands in lane 1.
 */
export const animalX = (v: View, it: Animal): number => it.x ?? v.laneX(it.lane ?? 1);

export function animal(v: View, it: Animal): string {
  // Without a distance the animal is 14 metres ahead. v.k gives picture units per metre and ART is
  // in centimetres, hence the division by 100: at k = 50 the scale is 0.5, and antlers 180 high
  // take up 90 units.
  const Z = it.at ?? 14;
  const [x, y] = v.at(animalX(v, it), 0, Z);
  return place(ART[it.kind](), x, y, v.k(Z) / 100);
}
