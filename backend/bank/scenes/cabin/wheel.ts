/*
 * Draws the driver from the side, facing right towards the wheel. The scene's seat setting becomes
 * a tilt and a shift, and chair, body, head, shoulder and elbow are all derived from these two, so
 * the posture changes as a whole. Each part is first built as a string, and the final expression
 * stacks them from back to front. `profile` supplies the head, with the driver's mood and whatever
 * is worn on it.
 */
import type { CabinScene } from '../scene.ts';
import { circle, ellipse, group, line, path, place, rect, stroke } from '../svg.ts';
import { FRAME, HELD, SEAT, TRIM, has, outside } from './parts.ts';
import { dog } from './passengers.ts';

/** The driver from the passenger's seat: the road lies to our right. */
export function wheel(scene: CabinScene): string {
  const gone = scene.driver === 'none';
  // Degrees of backward lean; only 'lying' tilts, and an unset seat counts as 'right'.
  const tilt = { right: 0, 'too-far': 0, 'too-close': 0, lying: 26 }[scene.seat ?? 'right'];
  // Sideways shift of chair and driver. The wheel stays at 520, so -70 moves them away from it and
  // 120 brings them close.
  const shift = { right: 0, 'too-far': -70, 'too-close': 120, lying: 10 }[scene.seat ?? 'right'];
  // The head is centred on y 96. A normal headrest spans 54 to 120, behind the head; a low one
  // starts at 96 and supports only the neck.
  const head =
    scene.headrest === 'none'
      ? ''
      : rect(206, scene.headrest === 'low' ? 96 : 54, 40, 66, SEAT, 14) +
        rect(220, 110, 8, 30, '#B9C0C7');
  // SVG applies the rotation first and the shift second, so the chair turns about its own base at
  // 250. The negative angle leans it to the left, backwards.
  const chair = `<g transform="translate(${shift} 0) rotate(${-tilt} 250 300)">${head}${path('M196 326l6-190q2-22 24-22h18q20 0 24 22l16 190z', SEAT)}</g>`;
  // The coat's colour takes priority over the elder's, and the near sleeve uses it as well.
  const top = has(scene, 'coat') ? '#D64532' : scene.driver === 'elder' ? '#8C7BA8' : '#3B82C4';
  const sleepy = scene.driver === 'tired';
  const hx = 300 + shift;
  // The nod lowers a tired driver's head by 12; `profile` also tips it forward when this is not
  // zero.
  const nod = sleepy ? 12 : 0;
  const face = gone ? '' : profile(scene, hx, 96, nod);
  // The arms are not part of the leaning group, so the shoulder of a reclined driver is placed by
  // hand. For 'lying' hx is 310 and the shoulder x 238, about where a 26 degree turn brings the
  // upright one.
  const shoulder: [number, number] = tilt ? [hx - 72, 190] : [hx - 14, 178];
  const stretched = scene.seat === 'too-far' || scene.seat === 'lying';
  // Height of the elbow: 190 makes the arm nearly straight for a distant seat, 280 folds it
  // sharply for a close one.
  const elbow = stretched ? 190 : scene.seat === 'too-close' ? 280 : 240;
  const onWheel: [number, number] = [500, 196];
  // The elbow lies midway between shoulder and hand, less 6. In a normal seat the shoulder at 286
  // and the hand at 500 put it at 387. `dark` shades the far arm, except under a coat.
  const arm = (to: [number, number], dark = false) =>
    line(
      [shoulder, [(shoulder[0] + to[0]) / 2 - 6, elbow], to],
      dark && !has(scene, 'coat') ? '#2F6FA8' : top,
      32,
    ) + circle(to[0] + 6, to[1], 16, '#F3C7A1');
  const held = scene.holds;
  // Where the near hand goes. At the ear it follows the head through `hx`; the other positions are
  // fixed.
  const spot: [number, number] =
    held === 'phone-ear'
      ? [hx + 4, 104]
      : held === 'phone'
        ? [444, 178]
        : held
          ? [400, 150]
          : onWheel;
  const body = gone ? '' : path(`M${hx - 62} 326l6-130q4-46 42-48h16q34 4 40 50l10 128z`, top);
  // Worn under the arm, the strap starts at 222 instead of 156, below the shoulder. A twist is the
  // normal strap with a white patch on it.
  const strap =
    gone || scene.belt === 'off'
      ? ''
      : scene.belt === 'under-arm'
        ? stroke(`M${hx - 52} 222L${hx + 40} 300`, FRAME, 13)
        : stroke(`M${hx - 40} 156Q${hx + 20} 200 ${hx + 44} 306`, FRAME, 13) +
          (scene.belt === 'twisted' ? path(`M${hx + 4} 196l22 10-8 22-16-8z`, '#fff') : '');
  // These parts already include the shift in their coordinates, so the pivot must include it too;
  // otherwise the body would part from the chair.
  const leaning = (part: string) => group(part, `transform="rotate(${-tilt} ${250 + shift} 300)"`);
  const steering =
    `<g transform="rotate(18 520 214)">${ellipse(520, 214, 20, 78, 'none', `stroke="${FRAME}" stroke-width="13"`)}</g>` +
    line(
      [
        [526, 216],
        [600, 250],
      ],
      FRAME,
      17,
    );
  // Accessories do not depend on the driver, so they also appear in an empty car. The dog sits at
  // x 90, behind the seat.
  const extras =
    (has(scene, 'satnav') || has(scene, 'phone-holder')
      ? line(
          [
            [640, 190],
            [640, 222],
          ],
          FRAME,
          8,
        ) +
        rect(592, 128, 98, 66, FRAME, 8) +
        rect(599, 135, 84, 52, '#DDF0D2', 4) +
        stroke('M612 182l18-22 18 6 22-26', '#0A55B5', 6) +
        circle(670, 140, 5, '#D5202E')
      : '') +
    (has(scene, 'loud-music')
      ? ['M640 90v-44l26-8v44', 'M560 66v-34l20-6v34']
          .map((d) => stroke(d, '#D64532', 5))
          .join('') +
        ellipse(633, 91, 9, 7, '#D64532') +
        ellipse(659, 83, 9, 7, '#D64532') +
        ellipse(554, 67, 7, 6, '#D64532') +
        ellipse(574, 61, 7, 6, '#D64532') +
        rect(610, 250, 110, 44, FRAME, 6) +
        rect(618, 258, 60, 28, '#9CC7DC', 3) +
        circle(700, 272, 11, '#F5B82E')
      : '') +
    (has(scene, 'coffee')
      ? path('M640 196h34l-6 44h-22z', '#fff') + rect(638, 190, 38, 8, '#8A5A3C', 3)
      : '') +
    (has(scene, 'dog') ? place(dog(), 90, 180, 0.9) : '');
  // The padded bands are drawn from the bottom up, so each overlaps the one below. They widen
  // downwards, from 134 at y 142 to 169.5 at y 284.
  const coat = has(scene, 'coat')
    ? [284, 248, 212, 176, 142]
        .map((y) =>
          rect(hx - 70, y, 134 + (y - 142) / 4, 48, top, 24, 'stroke="#8F2A1E" stroke-width="3"'),
        )
        .join('')
    : '';
  // The order gives the depth: far arm, wheel, body, then the near arm. A held object comes just
  // before its arm so that the hand covers it, and the strap goes last, over the sleeve. Without a
  // driver, `held` is ignored.
  return (
    outside(scene) +
    path('M0 0h767v30Q420 20 360 34L340 326H0z', '#C9CED4') +
    path(`M24 46h300L312 214H24z`, scene.time === 'night' ? '#1D2E4C' : '#BFE3F2') +
    path('M24 170q140-30 292-6l-4 50H24z', scene.time === 'night' ? '#22344F' : '#A9D49A') +
    stroke('M360 24Q470 60 600 232', '#AEB5BD', 20) +
    path('M0 220h330v106H0z', '#8B939C') +
    rect(250, 244, 60, 10, '#5E6672', 5) +
    path('M540 236q80-34 227-28v118H520z', TRIM) +
    path('M540 236q80-34 227-28v14q-140-6-222 28z', '#565E6A') +
    chair +
    (gone ? '' : arm(onWheel, true)) +
    steering +
    leaning(body + coat + face) +
    extras +
    (gone
      ? ''
      : held
        ? place(HELD[held], spot[0] + 12, spot[1] - 4, 1.05, held === 'phone' ? 12 : 0) + arm(spot)
        : arm(onWheel)) +
    leaning(strap)
  );
}

/** A head from the side, looking to the right. */
function profile(scene: CabinScene, x: number, y: number, nod: number): string {
  const kind = scene.driver ?? 'calm';
  const hair = kind === 'elder' ? '#DDE0E4' : '#5B3322';
  // The cast only satisfies the compiler: `kind` may be any mood, and one without an entry falls
  // through `??` to the plain round eye. The mouth works the same way.
  const eye =
    {
      tired: stroke('M17-4h11', '#3A2A22', 3),
      yawning: stroke('M16-3q6-5 11 0', '#3A2A22', 3),
      dazzled: stroke('M17-6l9 4-9 4', '#3A2A22', 3),
      happy: stroke('M16-3q6-6 11 0', '#3A2A22', 3),
      ill: stroke('M17-7l8 7M25-7l-8 7', '#3A2A22', 3),
    }[kind as 'tired'] ?? circle(22, -4, 3.4, '#3A2A22');
  const brow = kind === 'angry' ? stroke('M14-16l16 7', '#3A2A22', 4) : '';
  const mouth =
    {
      yawning: ellipse(25, 23, 8, 10, '#8F3B38'),
      happy: stroke('M16 20q10 6 16-2', '#3A2A22', 3),
      angry: rect(18, 17, 15, 8, '#fff', 2, 'stroke="#3A2A22" stroke-width="2"'),
    }[kind as 'yawning'] ?? stroke('M20 21h11', '#3A2A22', 3);
  // Both kinds of glasses share one frame and differ in the fill of the lens.
  const worn =
    (has(scene, 'glasses') || has(scene, 'sunglasses')
      ? stroke('M-8-5h22', '#23262D', 3) +
        rect(
          14,
          -12,
          19,
          16,
          has(scene, 'sunglasses') ? '#23262D' : 'none',
          6,
          'stroke="#23262D" stroke-width="3"',
        )
      : '') +
    (has(scene, 'earphones')
      ? circle(-8, 4, 5, '#fff') + stroke('M-8 8q-4 40 14 62', '#fff', 3)
      : '') +
    (has(scene, 'headset')
      ? stroke('M-8-2Q-16-50 8-46', '#23262D', 6) + circle(-8, 4, 12, '#23262D')
      : '');
  // The head is drawn around its own centre and then placed. A non-zero nod also turns it 16
  // degrees, and features come after skin and hair so they stay visible.
  return place(
    rect(-18, 26, 34, 40, '#E5B48C', 10) +
      ellipse(0, 0, 38, 42, '#F3C7A1') +
      path('M36-8l10 14-10 4z', '#F3C7A1') +
      path(
        'M-39 12C-48-56 30-62 36-20q-16-8-30-4-4 12-8 18-8-4-10 6 0 14-10 24-14-4-17-12z',
        hair,
      ) +
      ellipse(-8, 4, 6, 9, '#E5B48C') +
      eye +
      brow +
      mouth +
      worn,
    x,
    y + nod,
    1,
    nod ? 16 : 0,
  );
}
