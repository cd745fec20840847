/*
 * Draws the inside of a car as one SVG string, from one of three viewpoints. `cabin` picks the
 * viewpoint, records on the stage where the faces are, and hands the scene to `front`, `back` or
 * `wheel`. Pieces are painted in the order they are joined, so later ones cover earlier ones.
 */
import { bust, hand } from '../people/busts.ts';
import type { CabinScene } from '../scene.ts';
import { spotOf, type Stage } from '../stage.ts';
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';
import { FRAME, H, HELD, SEAM, SEAT, TRIM, W, glasses, has, mood, outside, seat } from './parts.ts';
import { passenger } from './passengers.ts';
import { wheel } from './wheel.ts';

/**
 * One arm with its hand on the rim; `side` mirrors the offsets. For x 520 and side -1 the hand
 * lands at 440, close to the rim's left edge at 438.
 */
const grip = (x: number, side: 1 | -1) =>
  line(
    [
      [x + side * 62, 216],
      [x + side * 92, 276],
      [x + side * 82, 252],
    ],
    '#256E48',
    24,
  ) + circle(x + side * 80, 246, 15, '#F3C7A1');

/** Driver and passenger through the windscreen; the driver sits on our right. */
function front(scene: CabinScene): string {
  // Only the first passenger is used in this view.
  const beside = scene.passengers?.[0];
  const [dx, px] = [520, 250];
  // Translates the scene's belt into the names `bust` takes, on the driver's side. A scene that
  // says nothing about the belt gets it worn properly.
  const belt =
    scene.belt === 'off'
      ? undefined
      : scene.belt === 'under-arm'
        ? 'under-right'
        : scene.belt === 'twisted'
          ? 'twisted-right'
          : 'right';
  const driver =
    scene.driver === 'none'
      ? ''
      : bust({ mood: mood(scene), belt, glasses: glasses(scene), top: '#2F8A5B' }, dx, 142, 1.15);
  // The wheel stays when there is no driver. A held object frees the hand on side 1, and the other
  // keeps its grip.
  const wheel =
    ellipse(dx, 268, 82, 52, 'none', `stroke="${FRAME}" stroke-width="14"`) +
    line(
      [
        [dx - 76, 266],
        [dx + 76, 266],
      ],
      FRAME,
      12,
    ) +
    (scene.driver === 'none' ? '' : grip(dx, -1) + (scene.holds ? '' : grip(dx, 1)));
  const held = scene.holds
    ? scene.holds === 'phone-ear'
      ? place(HELD['phone-ear'], dx + 37, 146) + hand(dx + 48, 156, 0.6, 60, '#2F8A5B')
      : place(HELD[scene.holds], dx + 92, 206) + hand(dx + 94, 216, 0.62, 30, '#2F8A5B')
    : '';
  // The red bodywork is painted after the people: with the even-odd rule its inner outline is a
  // hole, so they show only through the windscreen. The passenger's belt reacts to 'off' alone;
  // the other belt faults are the driver's.
  return (
    rect(0, 0, W, H, '#B8DCEC') +
    rect(70, 30, W - 140, 260, '#8FA3B0', 40) +
    seat(px, 120) +
    seat(dx, 120) +
    (beside ? passenger(beside, px, 142, scene.belt === 'off' ? undefined : 'left', 1.15) : '') +
    driver +
    wheel +
    held +
    (has(scene, 'satnav') || has(scene, 'phone-holder')
      ? rect(362, 214, 60, 40, FRAME, 6) + rect(367, 219, 50, 30, '#9CC7DC', 3)
      : '') +
    path(
      `M0 0h${W}v${H}H0zM84 268L120 44q4-14 20-14h487q16 0 20 14l36 224q2 20-20 20H104q-22 0-20-20z`,
      '#D64532',
      'fill-rule="evenodd"',
    ) +
    path('M104 288h559l50 38H54z', '#B93A29') +
    rect(338, 26, 92, 26, FRAME, 10) +
    stroke('M150 300L300 272M400 300L550 272', FRAME, 5) +
    path('M150 44l60-14-90 190 2-30z', '#fff', 'opacity=".25"')
  );
}

/** The back seat, seen from the front seats. */
function back(scene: CabinScene): string {
  const seats = scene.passengers ?? ['empty', 'empty', 'empty'];
  // Counting at least two places keeps a lone seat at 280 wide instead of the full 560. Three
  // seats get about 187 each, centred near 196, 383 and 570.
  const room = 560 / Math.max(2, seats.length);
  const at = (i: number) => 383 + (i - (seats.length - 1) / 2) * room;
  const pillars = path('M0 0h767v34H0zM0 0h64L28 326H0zM703 0h64v326h-28z', '#C9CED4');
  // All the seats come before all the people, so no seat covers a neighbour's arm. The last
  // passenger's belt runs on the other side from the rest.
  return (
    outside(scene, 90) +
    rect(96, 34, 575, 84, 'none', 20, 'stroke="#C9CED4" stroke-width="16"') +
    pillars +
    rect(60, 120, 647, 220, SEAT, 34) +
    seats
      .map(
        (_, i) =>
          rect(at(i) - room / 2 + 14, 134, room - 28, 200, SEAM, 18) +
          rect(at(i) - 34, 76, 68, 44, SEAT, 14),
      )
      .join('') +
    seats
      .map((kind, i) =>
        passenger(
          kind,
          at(i),
          132,
          scene.belt === 'off' ? undefined : i === seats.length - 1 ? 'right' : 'left',
          1.12,
        ),
      )
      .join('') +
    rect(0, 304, W, 22, TRIM)
  );
}

export function cabin(scene: CabinScene, stage: Stage): string {
  // Giving passengers without `seen` selects the back seat; the wheel view does not draw them.
  const seen = scene.seen ?? (scene.passengers ? 'back' : 'wheel');
  // Noted so that a correction's words keep off them.
  stage.name('faces', seen === 'wheel' ? spotOf(200, 50, 260, 100) : spotOf(130, 100, 510, 90));
  return seen === 'front' ? front(scene) : seen === 'back' ? back(scene) : wheel(scene);
}
