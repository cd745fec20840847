/*
 * Composes a picture of 767 by 326: a backdrop, then signs and lights on poles side by side.
 * Boards come in sizes of their own and are scaled here to share the width. Signs go before lights
 * in the list, and the counting on the stage relies on that order.
 */
import type { SignScene } from '../scene.ts';
import { spotOf, type Stage } from '../stage.ts';
import { n, path, place, rect, stroke } from '../svg.ts';
import { post, type Board } from './index.ts';
import { light } from './lights.ts';

const [W, H] = [767, 326];

/** Soft shapes far behind the signs. */
function backdrop(scene: SignScene): string {
  const night = scene.time === 'night';
  // Returns early, so a plain backdrop looks the same by day and by night.
  if (scene.place === 'plain') return rect(0, 0, W, H, '#E2F1FB');
  const [sky, hill, near] = night
    ? ['#16233F', '#1D2E4C', '#22344F']
    : ['#CDEBF8', '#A9D49A', '#9CCB8C'];
  const clouds = night
    ? ''
    : path(
        'M90 70a18 18 0 0 1 6-35 26 26 0 0 1 50-5 21 21 0 0 1 15 40zM610 96a14 14 0 0 1 4-27 20 20 0 0 1 38-4 16 16 0 0 1 12 31z',
        '#fff',
      );
  // The walls end at y = 250, where the near ground begins.
  const houses =
    scene.place === 'city'
      ? [
          [0, 110, 130],
          [126, 140, 104],
          [260, 120, 150],
          [376, 150, 118],
          [520, 116, 140],
          [630, 140, 112],
        ]
          .map(
            ([x, w, h], i) =>
              rect(
                x!,
                250 - h!,
                w!,
                h!,
                night ? '#27375A' : ['#FBE3C6', '#F6CDB4', '#FFF4E2'][i % 3]!,
              ) +
              path(
                `M${x! - 6} ${250 - h!}l18-26h${w! - 24}l18 26z`,
                night ? '#1F2C49' : '#D98B63',
              ) +
              [0.2, 0.6]
                .map((t) =>
                  rect(x! + w! * t, 250 - h! + 26, 24, 34, night ? '#FFE9A8' : '#DDF0F7', 3),
                )
                .join(''),
          )
          .join('')
      : path(`M0 236c110-60 210-60 330-24 130-54 280-50 437 10v104H0z`, hill);
  const road =
    scene.place === 'motorway'
      ? path('M0 326l250-76h270l247 76z', '#6B7280') + path('M376 326l4-76h6l8 76z', '#fff')
      : '';
  return rect(0, 0, W, H, sky) + clouds + houses + rect(0, 250, W, 76, near) + road;
}

/** One to three posts, as large as fits. */
export function signScene(scene: SignScene, stage: Stage): string {
  const boards: Board[] = [
    ...scene.signs.map((it) => (typeof it === 'string' ? post(it) : post(it.sign, it.panel))),
    ...(scene.lights ?? []).map(light),
  ];
  // The divisor is at least 1, so a scene without boards doesn't divide by zero.
  const room = (W - 40) / Math.max(1, boards.length);
  const many = boards.length > 1;
  const parts = boards.map((board, i) => {
    // The tightest limit wins: the height, the width less a gap of 30, or 2.9. A single ring of 90
    // by 90 could grow 2.93 times by height, so 2.9 holds and it becomes 261 high.
    const scale = Math.min(264 / board.h, (room - 30) / board.w, 2.9);
    const [w, h] = [board.w * scale, board.h * scale];
    const x = 20 + room * (i + 0.5);
    const y = Math.max(14, (290 - h) / 2);
    // The spot is the board less 5% on each side.
    stage.count(
      i < scene.signs.length ? 'sign' : 'light',
      spotOf(x - w * 0.45, y + h * 0.05, w * 0.9, h * 0.9),
    );
    // The pole starts at the middle of the board, which is painted after it and hides its top.
    return (
      stroke(`M${n(x)} ${n(y + h / 2)}V${H}`, '#8B939C', many ? 9 : 11, 'stroke-linecap="butt"') +
      place(board.svg, x - w / 2, y, scale)
    );
  });
  return backdrop(scene) + parts.join('');
}
