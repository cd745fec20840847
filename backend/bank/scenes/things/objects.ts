/*
 * Draws a tyre, an engine bay, a fluid level and an open boot as SVG strings in the fixed
 * coordinates of the scene. Each function turns the words of its scene, such as a state or a
 * level, into numbers through a small table and then joins shapes from back to front, so the order
 * of the pieces decides what covers what. Nothing is kept between calls. picto stands apart as a
 * helper that the rows of pictograms use.
 */
import { telltale } from '../cockpit/telltales.ts';
import { PICTOS } from '../pictos.ts';
import type { ThingScene } from '../scene.ts';
import { symbol } from '../signs/symbols.ts';
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';

type Of<K extends ThingScene['thing']> = Extract<ThingScene, { thing: K }>;
const [INK, DARK, GREY, RED, YELLOW] = ['#1B1D22', '#2A2D34', '#8B939C', '#D5202E', '#F5B82E'];
/**
 * Centres a pictogram on x, y, taking its drawing as 32 units wide: size 64 at 100, 100 gives a
 * shift to 68, 68 and a scale of 2.00. Rounding the scale to two decimals keeps the markup short
 * and moves an edge by a fraction of a unit.
 */
export const picto = (name: keyof typeof PICTOS, x: number, y: number, size: number) =>
  `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${(size / 32).toFixed(2)})">${PICTOS[name]}</g>`;

/**
 * The wheel from the side stands on the left. On the right comes the tread or, when a pressure is
 * given, the gauge in its place.
 */
export function tyre(it: Of<'tyre'>): string {
  const state = it.state ?? 'new';
  const [cx, cy] = [236, 166];
  // How far the tyre has sunk, negative when too hard. The cast just quiets the type check: states
  // without an entry give undefined and end as 0.
  const flat = { flat: 34, under: 16, over: -6 }[state as 'flat'] ?? 0;
  // The tyre is lowered by 0.6 of flat while its half height shrinks by 0.5 of it, so it stays on
  // the ground: at 34 it drops 20.4, the half height falls to 115 and the lowest point is about
  // 301, against 298 for a round one. The rim keeps its size, which brings it nearer the ground.
  // At -6 Math.max stops the squash and the wheel just rises by 3.6.
  const wheel =
    ellipse(cx, 300, 130, 10, '#000', 'opacity=".15"') +
    `<g transform="translate(0 ${flat * 0.6})">${ellipse(cx, cy, 132 + Math.max(0, flat) * 0.35, 132 - Math.max(0, flat) * 0.5, DARK)}${flat > 0 ? ellipse(cx, cy + 112 - flat * 0.5, 84 + flat, 22, DARK) : ''}${circle(cx, cy, 84, '#C9D0D6') + circle(cx, cy, 74, '#E1E6EA') + [0, 72, 144, 216, 288].map((a) => `<g transform="rotate(${a} ${cx} ${cy})">${path(`M${cx - 10} ${cy - 18}l-8-50h36l-8 50z`, GREY)}</g>`).join('') + circle(cx, cy, 20, GREY)}</g>` +
    (state === 'cut'
      ? path('M150 84q-34 34-30 92 28-40 30-92z', '#E9DDBF') +
        stroke('M136 104l10 4M129 120l14 5M124 137l13 5M122 153l8 3', '#8A5A3C', 2)
      : '');
  // the tread from the front: deep, worn down to the small bridges, or smooth
  const deep = { new: 1, under: 1, over: 1, cut: 1, flat: 1, limit: 0.4, worn: 0.12, uneven: 1 }[
    state
  ];
  // Seven rows of four blocks, 36 wide at a pitch of 46, which leaves grooves 10 wide. Uneven wear
  // shows as a lighter colour on the two right-hand columns.
  const blocks = Array.from({ length: 7 }, (_, row) =>
    [0, 1, 2, 3]
      .map((col) =>
        rect(
          470 + col * 46,
          26 + row * 40,
          36,
          30,
          state === 'uneven' && col > 1 ? '#565D68' : '#3A3F48',
          5,
        ),
      )
      .join(''),
  ).join('');
  // Despite the name this fades the blocks. Just 'worn', at 0.12, falls under 0.3; 'limit', at
  // 0.4, keeps its blocks at full strength.
  const grooves = deep < 0.3 ? 'opacity=".25"' : '';
  // Small bars across the grooves in rows 1 and 4. The first groove runs from 506 to 516 and its
  // bar from 504 to 518, so it touches both blocks. The yellow marks for 'limit' sit at the height
  // of these two rows.
  const bridges =
    state === 'limit' || state === 'worn'
      ? [1, 4]
          .map((row) =>
            [0, 1, 2]
              .map((col) => rect(504 + col * 46, 32 + row * 40, 14, 18, '#5E6672', 2))
              .join(''),
          )
          .join('')
      : '';
  const tread =
    rect(456, 10, 208, 306, state === 'worn' ? '#454B55' : '#14161A', 30) +
    `<g ${grooves}>${blocks}</g>` +
    bridges +
    (state === 'limit'
      ? path('M690 84l-28-12v24z', YELLOW) +
        line(
          [
            [690, 84],
            [728, 84],
          ],
          YELLOW,
          9,
        ) +
        path('M690 204l-28-12v24z', YELLOW) +
        line(
          [
            [690, 204],
            [728, 204],
          ],
          YELLOW,
          9,
        )
      : '');
  // Undefined when the scene has no label, which the last line turns into an empty string. The
  // plate is joined last and covers the middle of the tread or gauge.
  const label =
    it.label &&
    rect(500, 128, 120, 74, '#fff', 10) +
      text({ summer: 'ÉTÉ', winter: '3PMSF', 'all-season': 'M+S' }[it.label], 560, 176, 32, INK, {
        max: 104,
      });
  // The needle starts upright and turns 60 degrees for each unit away from 2, so '2,5' turns it 30
  // degrees to the right, exactly one tick. The comma has to become a point first, because
  // parseFloat would stop at it and read 2. The scale covers 0 to 4.
  const gauge =
    it.gauge &&
    circle(560, 164, 110, DARK) +
      circle(560, 164, 98, '#fff') +
      Array.from({ length: 9 }, (_, i) => {
        // Angles grow clockwise because y points down: the ticks start at 150 degrees, lower left,
        // pass the top at 270 with i = 4 and end at 390, lower right.
        const a = ((i * 30 + 150) * Math.PI) / 180;
        return line(
          [
            [560 + 84 * Math.cos(a), 164 + 84 * Math.sin(a)],
            [560 + 96 * Math.cos(a), 164 + 96 * Math.sin(a)],
          ],
          INK,
          4,
        );
      }).join('') +
      place(
        stroke('M0 0V-70', RED, 7),
        560,
        164,
        1,
        (parseFloat(it.gauge.replace(',', '.')) - 2) * 60,
      ) +
      circle(560, 164, 10, INK) +
      text(it.gauge, 560, 228, 30, INK, { max: 130 }) +
      stroke('M452 180Q400 250 330 236', DARK, 9);
  return wheel + (gauge || tread) + (label || '');
}

/**
 * Where the pointing ring goes, in the same coordinates as the parts drawn in engine. Moving a
 * part there means moving its entry here.
 */
const CAPS: Record<NonNullable<Of<'engine'>['mark']>, [x: number, y: number]> = {
  oil: [372, 132],
  coolant: [560, 120],
  washer: [656, 214],
  'brake-fluid': [568, 42],
  battery: [176, 116],
  'air-filter': [190, 226],
};

/**
 * Draws the whole bay each time, and the ring with its arrow last, so that no part covers them.
 */
export function engine(it: Of<'engine'>): string {
  // The arrow reaches 110 units from the centre of the ring. It normally comes from above, but the
  // brake fluid at y = 42 has no room there, so below 90 it is drawn underneath, pointing up.
  const at = it.mark && CAPS[it.mark];
  // Share of the coolant tank that is filled; the other fluids do not follow it. The bottom stays
  // at y = 202, so 'low' gives a strip 18.5 high starting at 183.5.
  const fluid = { low: 0.25, right: 0.6, high: 1 }[it.level ?? 'right'];
  return (
    rect(0, 0, 767, 326, '#D64532') +
    path('M60 10h647l30 306H30z', DARK) +
    rect(270, 70, 230, 200, '#5E6672', 18) +
    rect(290, 90, 190, 60, '#3A3F48', 10) +
    [0, 1, 2, 3].map((i) => rect(300 + i * 46, 180, 30, 70, '#3A3F48', 6)).join('') +
    circle(372, 132, 24, YELLOW) +
    symbol('drop', 372, 132, 26, INK) +
    stroke('M484 210q30 10 26 40', YELLOW, 7) +
    circle(512, 254, 10, 'none', `stroke="${YELLOW}" stroke-width="6"`) +
    rect(100, 86, 150, 90, INK, 8) +
    rect(116, 72, 26, 18, RED, 3) +
    rect(206, 72, 26, 18, '#3B82C4', 3) +
    text('+', 129, 118, 26, '#fff') +
    text('–', 219, 118, 26, '#fff') +
    rect(96, 196, 160, 90, '#3A3F48', 14) +
    [0, 1, 2, 3].map((i) => rect(112, 212 + i * 16, 128, 6, '#5E6672', 3)).join('') +
    rect(516, 122, 92, 80, 'rgba(255,255,255,.75)', 12) +
    rect(516, 202 - 74 * fluid, 92, 74 * fluid, '#F28AA5', 8) +
    circle(562, 116, 22, INK) +
    symbol('thermometer', 562, 116, 26, '#fff') +
    rect(540, 40, 56, 46, 'rgba(255,255,255,.75)', 8) +
    rect(540, 60, 56, 26, '#F0D48A', 6) +
    circle(568, 38, 20, INK) +
    telltale('brake', 568, 38, 32) +
    rect(622, 226, 70, 70, 'rgba(255,255,255,.75)', 10) +
    circle(656, 214, 22, '#3B82C4') +
    stroke('M642 215q14-8 28 0l-4 12h-20zM656 220v-16m0 0q-4-6-9-2m9 2q4-6 9-2', '#fff', 2.5) +
    (at
      ? `<g transform="translate(${at[0]} ${at[1]})">${circle(0, 0, 36, 'none', 'stroke="#fff" stroke-width="6"') + path(at[1] < 90 ? 'M0 42l22 34H9v34H-9V76h-13z' : 'M0-42l22-34H9v-34H-9v34h-13z', '#fff')}</g>`
      : '')
  );
}

/**
 * Shows a dipstick for oil and a jar with a telltale on its lid for the other fluids, with the
 * level set against the MAX and MIN marks.
 */
export function level(it: Of<'level'>): string {
  // Top of the liquid, and y grows downwards: 250 lies under the MIN mark at 226, 176 between the
  // marks and 82 above MAX at 112.
  const y = { low: 250, right: 176, high: 82 }[it.level];
  const marks = (x: number) =>
    line(
      [
        [x, 112],
        [x + 34, 112],
      ],
      INK,
      5,
    ) +
    text('MAX', x + 66, 119, 22, INK) +
    line(
      [
        [x, 226],
        [x + 34, 226],
      ],
      INK,
      5,
    ) +
    text('MIN', x + 64, 233, 22, INK);
  if (it.of === 'oil') {
    // The stick lies on its side with its tip at x = 582, and the oil covers it from there back to
    // wet. MIN is at 440 and MAX at 340, so 'low' at 466 stops short of MIN and 'high' at 292 goes
    // past MAX.
    const wet = { low: 466, right: 390, high: 292 }[it.level];
    return (
      circle(130, 163, 34, 'none', `stroke="${YELLOW}" stroke-width="18"`) +
      rect(162, 152, 420, 22, '#D9DEE3', 8) +
      rect(wet, 152, 582 - wet, 22, '#8A5A1E', 8) +
      line(
        [
          [340, 142],
          [340, 184],
        ],
        INK,
        6,
      ) +
      line(
        [
          [440, 142],
          [440, 184],
        ],
        INK,
        6,
      ) +
      text('MAX', 340, 128, 24, INK) +
      text('MIN', 440, 128, 24, INK)
    );
  }
  // Oil has returned by now, which narrows it.of to these three keys. The liquid is drawn between
  // the white jar and its outline, so the outline stays whole.
  const colour = { coolant: '#F28AA5', 'brake-fluid': '#F0D48A', washer: '#7FC4E8' }[it.of];
  return (
    rect(250, 60, 230, 240, '#fff', 34) +
    rect(256, y, 218, Math.max(0, 290 - y), colour, 20) +
    rect(250, 60, 230, 240, 'none', 34, `stroke="${GREY}" stroke-width="6"`) +
    rect(318, 18, 94, 44, it.of === 'washer' ? '#3B82C4' : INK, 10) +
    telltale(it.of === 'brake-fluid' ? 'brake' : it.of, 365, 40, 44) +
    marks(486)
  );
}

/**
 * Each piece has its own fixed place in the boot, so a list can combine them without any layout.
 * What stands on the floor ends at about y = 260, where the sill drawn afterwards begins at 262.
 */
const LOADS: Record<NonNullable<Of<'boot'>['load']>[number], string> = {
  suitcases:
    rect(220, 130, 120, 130, '#D64532', 12) +
    rect(256, 112, 48, 22, 'none', 8, `stroke="${INK}" stroke-width="8"`) +
    rect(346, 170, 104, 90, '#3B82C4', 10) +
    rect(376, 156, 44, 18, 'none', 7, `stroke="${INK}" stroke-width="7"`),
  'loose-boxes':
    place(
      rect(0, 0, 90, 70, '#B98A5E', 3) +
        line(
          [
            [45, 0],
            [45, 70],
          ],
          '#8A5A3C',
          6,
        ),
      440,
      96,
      1,
      12,
    ) +
    rect(466, 190, 90, 70, '#C99A6B', 3) +
    line(
      [
        [511, 190],
        [511, 260],
      ],
      '#8A5A3C',
      6,
    ),
  'on-shelf':
    rect(186, 128, 395, 12, GREY, 4) +
    rect(230, 76, 130, 52, '#3B82C4', 8) +
    rect(400, 82, 84, 46, '#C99A6B', 3) +
    rect(510, 84, 24, 44, '#2F8A5B', 6) +
    rect(517, 70, 10, 18, '#2F8A5B', 2),
  dog: place(
    ellipse(0, 70, 46, 56, '#A86F3C') +
      ellipse(0, 0, 36, 34, '#B98048') +
      ellipse(-34, 4, 11, 27, '#8A5A2E') +
      ellipse(34, 4, 11, 27, '#8A5A2E') +
      circle(-12, -5, 4, INK) +
      circle(12, -5, 4, INK) +
      ellipse(0, 11, 7, 5, INK),
    300,
    136,
  ),
  net: stroke(
    'M200 70v190M240 70v190M280 70v190M320 70v190M360 70v190M400 70v190M440 70v190M480 70v190M520 70v190M560 70v190M196 100h376M196 140h376M196 180h376M196 220h376',
    '#C9D0D6',
    3.5,
  ),
  triangle: path(
    'M262 176l46 78h-92z',
    'none',
    `stroke="${RED}" stroke-width="15" stroke-linejoin="round"`,
  ),
  vest:
    path('M330 170l22-8 16 16 16-16 22 8v92h-76z', '#E6F03C') +
    rect(330, 206, 76, 10, '#fff') +
    rect(330, 232, 76, 10, '#fff'),
  shopping:
    path('M440 190h70l-6 70h-58z', '#F3E7CB') +
    circle(462, 182, 16, '#6AA557') +
    rect(480, 150, 10, 44, '#D9984F', 5),
  'spare-wheel': circle(510, 214, 48, INK) + circle(510, 214, 24, '#C9D0D6'),
};

/** What hangs between the load and the passengers lies behind the load. */
const farthestFirst = (load: Of<'boot'>['load'] = []) =>
  load.toSorted((a, b) => Number(b === 'net') - Number(a === 'net'));

/**
 * The load goes in after the dark opening and before the sill. With above set, the upper panel
 * takes the colour of the opening and blends into it, otherwise it shows as a grey panel. An
 * absent load leaves the boot empty, and the sort works on a copy, so the scene's own list keeps
 * its order.
 */
export const boot = (it: Of<'boot'>) =>
  path('M120 0h527l40 60H80z', '#B93A29') +
  path('M160 0h447l16 44H144z', '#BFE3F2') +
  path('M110 60h547q40 60 40 150v116H70V210q0-90 40-150z', '#D64532') +
  path('M180 66h407q24 70 24 140v62H156v-62q0-70 24-140z', DARK) +
  rect(190, 70, 387, 70, it.above ? DARK : '#4A515C', 8) +
  farthestFirst(it.load)
    .map((one) => LOADS[one])
    .join('') +
  rect(150, 262, 467, 16, '#3A3F48') +
  rect(84, 170, 50, 70, '#FF5A4A', 10) +
  rect(633, 170, 50, 70, '#FF5A4A', 10) +
  rect(313, 290, 140, 28, '#fff', 4);
