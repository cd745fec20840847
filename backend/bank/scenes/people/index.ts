/*
 * Puts people on the road or beside it. onFoot works out where somebody stands and which way they
 * walk, has figure draw them in centimetres around their feet, and scales the result to their
 * distance. figure chooses between the side view, the front or back view, a wheelchair, a group
 * and somebody who directs traffic. Side views face left and are mirrored for walking to the
 * right.
 */
import type { View } from '../road/view.ts';
import type { Person } from '../scene.ts';
import { circle, line, place, rect, stroke, type Pt } from '../svg.ts';
import { clothes, frontFigure, sideFigure } from './figures.ts';
import { wheelchair, wheelchairEnd } from './wheelchair.ts';

/**
 * Arm points run from shoulder to hand, as frontFigure expects; positive x is the right of the
 * picture.
 */
const UP: Pt[] = [
  [20, -136],
  [30, -160],
  [28, -200],
];
const DOWN: Pt[] = [
  [-20, -136],
  [-27, -112],
  [-25, -90],
];
const OUT = (side: 1 | -1): Pt[] => [
  [side * 20, -137],
  [side * 50, -138],
  [side * 82, -138],
];

/** A policeman or road worker who directs traffic. */
function signalling(who: Person): string {
  // Any kind but a worker becomes police here, so clothes, hat and hand colour follow from that.
  const person: Person = { ...who, kind: who.kind === 'worker' ? 'worker' : 'police' };
  switch (who.signal) {
    case 'arms-out':
      return frontFigure(person, false, [OUT(-1), OUT(1)]);
    case 'stop-all':
      return frontFigure(person, false, [DOWN, UP]);
    case 'slow':
      return (
        frontFigure(person, false, [
          DOWN,
          [
            [20, -137],
            [48, -132],
            [78, -122],
          ],
        ]) + stroke('M96-152q10 12 10 26t-10 26M90-152l6-1 2 7M90-101l7 2 1-7', '#FF7A1A', 5)
      );
    case 'come':
      return (
        frontFigure(person, false, [
          DOWN,
          [
            [20, -137],
            [52, -126],
            [36, -160],
          ],
        ]) + stroke('M54-176q14 10 14 26M60-158l8 8 7-9', '#FF7A1A', 5)
      );
    case 'lamp':
      return (
        frontFigure(person, false, [
          DOWN,
          [
            [20, -137],
            [46, -132],
            [66, -142],
          ],
        ]) +
        rect(64, -168, 8, 28, '#1B1D22', 3) +
        circle(68, -172, 24, '#FF2A1A', 'opacity=".4"') +
        circle(68, -172, 9, '#FF2A1A')
      );
    default: {
      // from the side, one arm towards us and one away: our way is free
      return (
        sideFigure({ ...person, walks: 'none' }) +
        rect(-13, -186, 32, 12, person.kind === 'police' ? '#14213D' : '#FFC82E', 4) +
        line(
          [
            [-13, -175],
            [-20, -175],
          ],
          '#14213D',
          4,
        )
      );
    }
  }
}

export function figure(who: Person): string {
  // A signal comes before everything else, so walks has no effect on such a figure and no size
  // factor is applied.
  if (who.signal) return signalling(who);
  if (who.kind === 'wheelchair' && (who.walks === 'ahead' || who.walks === 'towards'))
    return wheelchairEnd(clothes('adult'), who.walks === 'ahead');
  if (who.kind === 'wheelchair')
    return place(wheelchair(clothes('adult')), 0, 0, 1, 0, who.walks === 'to-right');
  // A fixed trio; the jogger's walking direction is set here and does not follow who.walks.
  if (who.kind === 'group')
    return (
      place(sideFigure({ kind: 'adult' }), -44, 0) +
      place(sideFigure({ kind: 'jogger', walks: 'to-left' }), 0, 0) +
      place(sideFigure({ kind: 'child' }), 42, 0, 0.72)
    );
  // Figures are drawn about 181 high, so 0.72 makes a child of roughly 130 cm and 0.94 an elder of
  // about 170 cm.
  const scale = who.kind === 'child' ? 0.72 : who.kind === 'elder' ? 0.94 : 1;
  if (who.walks === 'ahead' || who.walks === 'towards')
    return place(frontFigure(who, who.walks === 'ahead'), 0, 0, scale);
  return place(sideFigure(who), 0, 0, scale, 0, who.walks === 'to-right');
}

/** How far right somebody stands. */
export function personX(v: View, who: Person): number {
  // 'right' and 'left' stand 0.45 metres outside the road's edges, and 'crossing' is half a metre
  // right of lane 1's position; other places are left to laneX. The shift is added last, whatever
  // the place: with the edge at 3, a shift of -1 turns 3.45 into 2.45.
  const where = who.where ?? 'right';
  const kerb = 0.45;
  const X =
    where === 'right'
      ? v.edge + kerb
      : where === 'left'
        ? v.left - kerb
        : where === 'crossing'
          ? v.laneX(1) + 0.5
          : v.laneX(where);
  return X + (who.shift ?? 0);
}

/** Somebody on the road or beside it; by default about to cross. */
export function onFoot(v: View, who: Person): string {
  const [side, Z, where] = [personX(v, who), who.at ?? 10, who.where ?? 'right'];
  // Given no direction, people on the left face right and those on the right face left, towards
  // the road; on the shoulder they walk away from us.
  const walks =
    who.walks ??
    (where === 'left' || where === 'left-pavement'
      ? 'to-right'
      : where === 'shoulder'
        ? 'ahead'
        : 'to-left');
  // Beside the road the feet are 0.1 metres up; elsewhere they are on the road's level.
  const [x, y] = v.at(side, where === 'right' || where === 'left' ? 0.1 : 0, Z);
  return place(figure({ ...who, walks }), x, y, v.k(Z) / 100);
}
