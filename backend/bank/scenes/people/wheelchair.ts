/*
 * Draws a wheelchair and its user in centimetres above the ground, once from the end and once from
 * the side. The end view serves both directions: from behind, the backrest is added and the legs
 * are left out; from the front, legs and face appear. Colours come from the Clothes passed in,
 * while skin and shoes are shared with the walking figures.
 */
import { circle, ellipse, line, path, rect } from '../svg.ts';
import type { Clothes } from './figures.ts';
import { SHOES, SKIN } from './figures.ts';

/** A wheelchair from behind or from the front. */
export const wheelchairEnd = (c: Clothes, back: boolean) =>
  ellipse(0, -1, 36, 5, '#000', 'opacity=".18"') +
  (back
    ? ''
    : line(
        [
          [-10, -52],
          [-11, -12],
        ],
        c.legs,
        15,
      ) +
      line(
        [
          [10, -52],
          [11, -12],
        ],
        c.legs,
        15,
      )) +
  path('M-22-108q0-10 10-10h24q10 0 10 10l-2 52h-40z', c.top) +
  line(
    [
      [-22, -104],
      [-32, -70],
    ],
    c.sleeve,
    11,
  ) +
  line(
    [
      [22, -104],
      [32, -70],
    ],
    c.sleeve,
    11,
  ) +
  (back
    ? rect(-22, -92, 44, 44, '#3A3F48', 5) +
      line(
        [
          [-22, -100],
          [-22, -88],
        ],
        '#5E636E',
        5,
      ) +
      line(
        [
          [22, -100],
          [22, -88],
        ],
        '#5E636E',
        5,
      )
    : '') +
  rect(-34, -58, 7, 57, '#23262D', 3) +
  rect(27, -58, 7, 57, '#23262D', 3) +
  (back
    ? circle(0, -132, 14, c.hair)
    : circle(0, -132, 14, SKIN) + path('M-15-132q-1-18 15-18t15 18q-4-9-15-9t-15 9z', c.hair));

/**
 * Faces left; the caller mirrors it for the other way. Wheels and frame are painted before the
 * legs and body, so the user sits in front of them, and the head comes last.
 */
export const wheelchair = (c: Clothes) =>
  circle(8, -30, 28, 'none', 'stroke="#2A2D34" stroke-width="5"') +
  circle(-38, -10, 8, 'none', 'stroke="#2A2D34" stroke-width="4"') +
  line(
    [
      [22, -92],
      [20, -46],
      [-18, -46],
      [-34, -14],
    ],
    '#5E636E',
    5,
  ) +
  line(
    [
      [6, -54],
      [-24, -54],
      [-32, -16],
    ],
    c.legs,
    16,
  ) +
  line(
    [
      [-32, -14],
      [-44, -13],
    ],
    SHOES,
    9,
  ) +
  line(
    [
      [10, -98],
      [8, -60],
    ],
    c.top,
    32,
  ) +
  line(
    [
      [4, -100],
      [-8, -76],
      [4, -58],
    ],
    c.sleeve,
    10,
  ) +
  circle(8, -130, 14, SKIN) +
  path('M-4-134c3-20 30-18 29 8l-9 4c2-10-6-14-20-12z', c.hair);
