import type { ThingScene } from '../scene.ts';
import { symbol } from '../signs/symbols.ts';
import { circle, ellipse, line, path, place, poly, rect, stroke } from '../svg.ts';
import { text, textBox } from '../text.ts';
import { picto } from './objects.ts';

type Of<K extends ThingScene['thing']> = Extract<ThingScene, { thing: K }>;
const [INK, GREY] = ['#1B1D22', '#8B939C'];

const FUELS: Record<string, string> = {
  petrol: '#2F8A5B',
  diesel: '#F5B82E',
  charging: '#0A55B5',
  lpg: '#3B82C4',
  hydrogen: '#4FB3BF',
};
const SHAPES: Record<string, 'circle' | 'square' | 'diamond'> = {
  E5: 'circle',
  E10: 'circle',
  E85: 'circle',
  B7: 'square',
  B10: 'square',
  XTL: 'square',
  LPG: 'diamond',
  CNG: 'diamond',
  H2: 'diamond',
};
const fuelLabel = (name: string, x: number, y: number) => {
  const shape = {
    circle: circle(x, y, 36, '#fff', `stroke="${INK}" stroke-width="5"`),
    square: rect(x - 34, y - 34, 68, 68, '#fff', 4, `stroke="${INK}" stroke-width="5"`),
    diamond: poly(
      [
        [x, y - 44],
        [x + 44, y],
        [x, y + 44],
        [x - 44, y],
      ],
      '#fff',
      `stroke="${INK}" stroke-width="5"`,
    ),
  }[SHAPES[name]!];
  return shape + text(name, x, y + 10, name.length > 2 ? 24 : 30, INK);
};

export function fuel(it: Of<'fuel'>): string {
  const kind = it.kind ?? 'petrol';
  const labels = it.labels ?? [];
  const colour = FUELS[kind]!;
  const pump =
    rect(90, 36, 170, 264, '#F4F5F6', 14) +
    rect(90, 36, 170, 54, colour, 14) +
    rect(108, 104, 134, 56, INK, 6) +
    text(kind === 'charging' ? 'kWh' : '42,10 €', 175, 142, 26, '#7DF0A0', { max: 120 }) +
    symbol(kind === 'charging' ? 'plug' : 'gas-pump', 175, 64, 40, '#fff') +
    stroke('M260 130q60 0 56 70t50 60', INK, 11) +
    place(
      rect(-10, -14, 70, 28, colour, 8) +
        line(
          [
            [56, 0],
            [92, 14],
          ],
          GREY,
          11,
        ),
      368,
      256,
      1,
      -28,
    ) +
    rect(78, 296, 194, 12, GREY, 4);
  const right = labels.length
    ? labels
        .map((one, i) =>
          fuelLabel(
            one,
            476 + (i % 3) * 104,
            labels.length > 3 ? 100 + Math.floor(i / 3) * 112 : 150,
          ),
        )
        .join('')
    : path('M470 326V150q40-50 140-50h157v226z', '#D64532') +
      rect(500, 176, 96, 96, '#B93A29', 14) +
      circle(548, 224, 30, INK) +
      circle(548, 224, 18, '#3A3F48');
  return (
    pump +
    right +
    (it.smoker ? picto('cigarette', 660, 90, 96) : '') +
    (it.phone ? picto('phone', 660, 90, 96) : '')
  );
}

/** The colour of the triangle and what stands beside it, at each level. */
const WARNINGS = {
  1: ['#FFD21F', 'Soyez prudent|Ne pas conduire|sans avoir lu|la notice'],
  2: ['#F5921E', 'Soyez très prudent|Ne pas conduire|sans l’avis d’un|professionnel de santé'],
  3: ['#D5202E', 'Attention, danger :|ne pas conduire'],
} as const;

export function medicine(it: Of<'medicine'>): string {
  const [colour, words] = WARNINGS[it.level];
  const triangle =
    poly(
      [
        [264, 126],
        [330, 236],
        [198, 236],
      ],
      colour,
      `stroke="${INK}" stroke-width="7" stroke-linejoin="round"`,
    ) +
    symbol('car', 264, 202, 62, INK) +
    text(`Niveau ${it.level}`, 264, 269, 26, INK);
  return (
    ellipse(390, 296, 280, 14, '#000', 'opacity=".12"') +
    path('M140 60l40-30h470l-30 30z', '#DDE2E7') +
    path('M620 60l30-30v230l-30 36z', '#C9D0D6') +
    rect(140, 60, 480, 236, '#fff', 4) +
    rect(140, 60, 480, 38, '#3D8C7A') +
    text(it.name ?? 'Médicament', 186, 87, 24, '#fff', { anchor: 'start', max: 390 }) +
    rect(186, 112, 394, 168, '#fff', 8, `stroke="${INK}" stroke-width="3"`) +
    (it.wordless ? place(triangle, 119, 0) : triangle + textBox(words, 344, 118, 228, 156, INK, 30))
  );
}
