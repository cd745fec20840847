// Things in a row: what lies in the car, drinks, bars and pictograms.
import type { Picto, ThingScene } from '../scene.ts';
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import { picto } from './objects.ts';

type Of<K extends ThingScene['thing']> = Extract<ThingScene, { thing: K }>;
const [INK, GREY, RED, YELLOW] = ['#1B1D22', '#8B939C', '#D5202E', '#F5B82E'];
const BLUE = '#3B82C4';

/** Around 0, standing on y = 75, about 130 wide. */
const KIT: Record<Of<'kit'>['items'][number], string> = {
  triangle:
    path('M0-50L58 54H-58z', 'none', `stroke="${RED}" stroke-width="17" stroke-linejoin="round"`) +
    path('M0-22L32 38h-64z', 'none', 'stroke="#FF8A6B" stroke-width="5" stroke-linejoin="round"') +
    line(
      [
        [-60, 72],
        [60, 72],
      ],
      '#3A3F48',
      8,
    ) +
    line(
      [
        [0, 54],
        [0, 72],
      ],
      '#3A3F48',
      8,
    ),
  vest:
    path('M-54-66l32-10 22 24 22-24 32 10 6 50-14 4v86h-92v-86l-14-4z', '#E6F03C') +
    rect(-46, 0, 92, 13, '#F4F5F6', 0, 'stroke="#B9C0C7" stroke-width="1.5"') +
    rect(-46, 34, 92, 13, '#F4F5F6', 0, 'stroke="#B9C0C7" stroke-width="1.5"') +
    line(
      [
        [0, -52],
        [0, 74],
      ],
      '#C2CC1E',
      4,
    ),
  extinguisher:
    rect(-28, -34, 56, 108, RED, 18) +
    rect(-12, -52, 24, 20, INK, 4) +
    path('M-12-60h50l-6 12h-44z', INK) +
    stroke('M-14-50Q-60-40-44 20', INK, 8) +
    rect(-28, 0, 56, 26, '#fff') +
    circle(14, -42, 7, '#fff'),
  'first-aid':
    rect(-58, -40, 116, 114, '#F4F5F6', 14) +
    rect(-24, -58, 48, 22, 'none', 8, `stroke="${GREY}" stroke-width="9"`) +
    path('M-11-16h22v22h22v22H11v22h-22V28h-22V6h22z', '#2F8A5B'),
  jack:
    path('M-60 74h120l-14-16h-92z', GREY) +
    stroke('M-50 58L0-20 50 58M-50 20L0 66 50 20', '#5E6672', 12) +
    rect(-26, -38, 52, 16, INK, 4) +
    line(
      [
        [50, 18],
        [76, 8],
      ],
      GREY,
      7,
    ),
  'spare-wheel':
    circle(0, 8, 66, INK) +
    circle(0, 8, 38, '#C9D0D6') +
    [0, 72, 144, 216, 288]
      .map((a) =>
        circle(22 * Math.cos((a * Math.PI) / 180), 8 + 22 * Math.sin((a * Math.PI) / 180), 5, GREY),
      )
      .join('') +
    circle(0, 8, 10, GREY),
  lamp:
    rect(-60, -16, 84, 32, INK, 8) +
    path('M24-16l32-16v64L24 16z', '#5E6672') +
    path('M56-30l50-20V50L56 30z', '#FFE9A8', 'opacity=".9"') +
    circle(-24, -4, 6, YELLOW),
  chains:
    circle(0, 6, 58, 'none', `stroke="${GREY}" stroke-width="9" stroke-dasharray="16 7"`) +
    circle(0, 6, 30, 'none', `stroke="${GREY}" stroke-width="7" stroke-dasharray="12 6"`) +
    [0, 60, 120, 180, 240, 300]
      .map(
        (a) =>
          `<g transform="rotate(${a} 0 6)">${line(
            [
              [0, -24],
              [0, -50],
            ],
            '#5E6672',
            7,
          )}</g>`,
      )
      .join(''),
  cables:
    stroke('M-50-40c0 80 40 90 60 40s50-10 40 60', RED, 9) +
    stroke('M-20-50c0 70 30 80 50 40s50 0 20 80', INK, 9) +
    rect(-62, -62, 24, 28, RED, 5) +
    rect(-32, -70, 24, 28, INK, 5),
  scraper:
    rect(-9, -20, 18, 92, BLUE, 8) +
    path('M-46-58h92l-12 42h-68z', '#7FC4E8') +
    rect(-46, -64, 92, 8, '#fff'),
  gloves:
    path(
      'M-52 74V-10q0-30 10-30t10 24v-34q0-14 10-14t10 14v-8q0-14 10-14t10 14v16q0-12 9-12t9 14v22l10-16q12-8 14 6L24 40v34z',
      '#3A3F48',
    ) + rect(-54, 50, 80, 24, RED, 5),
  helmet:
    path('M-60 40V0q4-60 62-60t58 64v22q0 14-14 14H-44q-16 0-16 0z', RED) +
    path('M-60-4q2-24 14-30h64q16 8 16 34l-6 14h-88z', INK) +
    path('M-50-10q2-14 10-16h40l-12 28h-38z', '#9CC7DC'),
  bulbs: [-34, 30]
    .map(
      (x) =>
        circle(x, -10, 28, '#FFF3C4', `stroke="${GREY}" stroke-width="4"`) +
        rect(x - 12, 16, 24, 30, GREY, 4) +
        stroke(`M${x - 8} 14V-8l8 8 8-8V14`, '#F08A1D', 3.5),
    )
    .join(''),
  defibrillator:
    rect(-60, -50, 120, 124, '#2F8A5B', 16) +
    path('M0 44C-60 4-38-34-14-30q10 2 14 12 4-10 14-12C38-34 60 4 0 44z', '#fff') +
    path('M6-18l-18 30h14l-6 22 20-30H2z', '#2F8A5B'),
  breathalyser:
    rect(-34, -40, 68, 114, INK, 14) +
    rect(-22, -26, 44, 32, '#BFE8C8', 4) +
    text('– – –', 0, -4, 18, INK) +
    circle(0, 40, 13, YELLOW) +
    rect(-10, -74, 20, 36, '#fff', 5, `stroke="${GREY}" stroke-width="2"`),
  mirror:
    rect(-64, -40, 128, 74, INK, 24) +
    rect(-54, -30, 108, 54, '#BFE3F2', 16) +
    rect(-8, 34, 16, 36, INK),
};

/**
 * Spreads the items evenly on a shelf whose top is at y = 252, centred on x = 383. An empty list
 * leaves the bare shelf.
 */
export const kit = (it: Of<'kit'>) => {
  // Width of one item's slot: five items get 128 each, and the first is centred at 383 - 2 * 128 =
  // 127.
  const room = 640 / it.items.length;
  // The pieces are about 130 wide, so dividing by 150 keeps a gap between them. Up to three items
  // reach the cap of 1.35; five are drawn at about 0.85. Their feet lie 75 below their origin,
  // hence the 75 * scale taken off the shelf height, which keeps them standing on it at any scale.
  const scale = Math.min(1.35, room / 150);
  return (
    rect(40, 252, 687, 20, '#B98A5E', 4) +
    rect(40, 272, 687, 10, '#8A5A3C', 3) +
    it.items
      .map((one, i) =>
        place(KIT[one], 383 + (i - (it.items.length - 1) / 2) * room, 252 - 75 * scale, scale),
      )
      .join('')
  );
};

/** Glasses on a table: their foot at 0. */
const GLASSES: Record<Of<'drinks'>['items'][number], string> = {
  beer:
    path('M-34-130h68l-8 130h-52z', '#fff', 'opacity=".8"') +
    path('M-31-106h62l-7 100h-48z', '#F5B82E') +
    rect(-34, -126, 68, 24, '#fff', 10),
  wine:
    path('M-34-140q-4 74 34 76 38-2 34-76z', '#fff', 'opacity=".8"') +
    path('M-33-110q4 42 33 42t33-42z', '#8A2B3C') +
    line(
      [
        [0, -64],
        [0, -6],
      ],
      '#fff',
      7,
    ) +
    ellipse(0, -4, 30, 6, '#fff'),
  spirits:
    path('M-30-70h60l-5 70h-50z', '#fff', 'opacity=".8"') +
    path('M-28-30h56l-3 26h-50z', '#C97B2E') +
    rect(-14, -46, 18, 18, '#DDF0F7', 3),
  cocktail:
    path('M-48-130h96L0-64z', '#fff', 'opacity=".8"') +
    path('M-38-116h76L0-66z', '#F28AA5') +
    line(
      [
        [0, -66],
        [0, -6],
      ],
      '#fff',
      7,
    ) +
    ellipse(0, -4, 30, 6, '#fff') +
    circle(36, -132, 13, '#F5921E') +
    line(
      [
        [10, -80],
        [34, -158],
      ],
      '#2F8A5B',
      4,
    ),
  water:
    path('M-28-110h56l-6 110h-44z', '#fff', 'opacity=".8"') +
    path('M-26-86h52l-5 82h-42z', '#9CD3EE'),
  coffee:
    path('M-36-56h72l-8 50q-28 12-56 0z', '#fff') +
    ellipse(0, -56, 36, 9, '#6B4426') +
    stroke('M36-44q24 0 18 18t-24 10', '#fff', 7) +
    stroke('M-10-74q-8-12 0-22t0-18M12-74q-8-12 0-22t0-18', '#C9D0D6', 4),
  juice:
    path('M-28-120h56l-6 120h-44z', '#fff', 'opacity=".8"') +
    path('M-26-96h52l-5 92h-42z', '#F5921E') +
    line(
      [
        [4, -40],
        [22, -150],
      ],
      RED,
      5,
    ),
};

/**
 * Works like kit, but the glasses have their foot at 0, so y = 262 needs no correction for the
 * scale. The optional text is written on the front of the table, below the glasses.
 */
export const drinks = (it: Of<'drinks'>) => {
  const room = 600 / it.items.length;
  // A slot of 112 gives full size: six drinks have 100 each and shrink to about 0.89, while one to
  // three stop at 1.35.
  const scale = Math.min(1.35, room / 112);
  return (
    rect(0, 254, 767, 72, '#B98A5E') +
    rect(0, 254, 767, 8, '#C99A6B') +
    it.items
      .map((one, i) =>
        place(GLASSES[one], 383 + (i - (it.items.length - 1) / 2) * room, 262, scale),
      )
      .join('') +
    (it.text ? text(it.text, 383, 304, 30, '#fff', { max: 700 }) : '')
  );
};

/**
 * The fallback colours in bars are keys of this table too, so a name removed here must go there as
 * well.
 */
const BARS = {
  orange: '#F4661B',
  blue: '#3B82C4',
  green: '#2F8A5B',
  red: RED,
  grey: GREY,
} as const;

/**
 * Draws one row per bar: the label ends at x = 210, the bar starts at 226 and its value is written
 * inside or just after it. An empty list draws nothing but the title.
 */
export function bars(it: Of<'bars'>): string {
  // The longest bar sets the measure for the others, and its size must be above zero because each
  // width is divided by it.
  const most = Math.max(...it.bars.map((one) => one.size));
  const top = it.title ? 66 : 24;
  // Rows share the height down to y = 306 but are never more than 96 apart. With a title, two bars
  // keep 96 and five get 240 / 5 = 48.
  const step = Math.min(96, (306 - top) / it.bars.length);
  return (
    (it.title ? text(it.title, 383, 44, 28, INK, { max: 700 }) : '') +
    it.bars
      .map((one, i) => {
        // The longest bar is 470 wide and ends at 696. A quarter of its size gives 117.5, and very
        // small ones are held at 30 so that they stay visible, which means their length is no
        // longer to scale.
        const [y, w] = [top + i * step, Math.max(30, (one.size / most) * 470)];
        // The remaining third or so of the row is the gap to the next bar.
        const h = step * 0.66;
        // A wide bar carries its value in white, 14 from its right end. At 130 or less the value
        // moves out to the right in dark ink, 12 after the bar, since it would hardly fit inside.
        const inside = w > 130;
        // A bar without a colour takes one by its position, and the fifth starts again at blue.
        // Red is not in that cycle, so it appears just where a scene asks for it. Bars with their
        // own colour still count in the position.
        return (
          text(one.label, 210, y + h * 0.5 + 8, 23, INK, { anchor: 'end', max: 186 }) +
          rect(
            226,
            y,
            w,
            h,
            BARS[one.colour ?? (['blue', 'orange', 'green', 'grey'] as const)[i % 4]!],
            10,
          ) +
          text(
            one.value,
            inside ? 226 + w - 14 : 238 + w,
            y + h * 0.5 + 9,
            26,
            inside ? '#fff' : INK,
            { anchor: inside ? 'end' : 'start', max: inside ? w - 24 : 130 },
          )
        );
      })
      .join('')
  );
}

/**
 * Puts pictograms side by side on pale discs, each with an optional caption, below an optional
 * title.
 */
export function pictos(it: Of<'pictos'>): string {
  // An entry may be a bare name or an object with a text. Bare names become objects with an empty
  // text, so the code below handles one shape.
  const list = it.pictos.map((one) =>
    typeof one === 'string' ? { picto: one as Picto, text: '' } : one,
  );
  // One caption is enough to make the whole row smaller and higher, which keeps all pictograms the
  // same size and on one line.
  const words = list.some((one) => one.text);
  const top = it.title ? 64 : 0;
  const room = 680 / list.length;
  // The disc is 1.36 times as wide as the pictogram, so 0.72 of the slot keeps neighbours apart:
  // with five entries a slot is 136, the pictogram about 98 and the disc about 133.
  const size = Math.min(words ? 150 : 190, room * 0.72, 236 - top * 0.7);
  // Middle of the space under the title, raised by 20 to make room for captions. With a title,
  // captions and size 150, y is 64 + 131 - 20 = 175, the disc ends at 277 and the caption's
  // baseline is at 311, still inside the height of 326.
  const y = top + (326 - top) / 2 - (words ? 20 : 0);
  return (
    (it.title ? text(it.title, 383, 50, 30, INK, { max: 700 }) : '') +
    list
      .map((one, i) => {
        // Counts from the middle of the row, so an odd number puts one entry on x = 383 and an
        // even number leaves the centre between two.
        const x = 383 + (i - (list.length - 1) / 2) * room;
        return (
          circle(x, y, size * 0.68, '#fff', 'opacity=".85"') +
          picto(one.picto, x, y, size) +
          (one.text ? text(one.text, x, y + size * 0.68 + 34, 25, INK, { max: room - 16 }) : '')
        );
      })
      .join('')
  );
}
