import type { Telltale } from '../scene.ts';
import { symbol, type SymbolName } from '../signs/symbols.ts';
import { circle, line, path, place, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';

export const [RED, AMBER, GREEN, BLUE, WHITE] = [
  '#FF3B30',
  '#FFB020',
  '#2FD566',
  '#4C8DFF',
  '#F4F5F6',
];

type Art = (c: string) => string;
const icon =
  (name: SymbolName, size = 88): Art =>
  (c) =>
    symbol(name, 0, 0, size, c, '#14161A');
const arcs = (c: string) => stroke('M-34-26a44 44 0 0 0 0 52M34-26a44 44 0 0 1 0 52', c, 6);
const inCircle =
  (words: string, size = 34): Art =>
  (c) =>
    circle(0, 0, 26, 'none', `stroke="${c}" stroke-width="6"`) +
    arcs(c) +
    text(words, 0, size * 0.36, size, c, { max: 42 });
/** Head lamps shine to the left, rear ones to the right. */
const lamp =
  (rays: string, wave = false): Art =>
  (c) =>
    path(
      'M2-27h12a27 27 0 0 1 0 54H2z',
      'none',
      `stroke="${c}" stroke-width="7" stroke-linejoin="round"`,
    ) +
    stroke(rays, c, 6.5) +
    (wave ? stroke('M-22-32q9 11 0 21t0 21 0 22', c, 5.5) : '');
const SLANTED = 'M-9-20L-42-9M-9-3L-42 8M-9 14L-42 25';
const LEVEL = 'M-9-20H-42M-9-7H-42M-9 7H-42M-9 20H-42';
const arrow =
  (flip: boolean): Art =>
  (c) =>
    path('M-42 0L2-34v18h38v32H2v18z', c, flip ? 'transform="scale(-1 1)"' : '');
const heat =
  (frame: string): Art =>
  (c) =>
    stroke(frame, c, 6) +
    stroke('M-18 26q-9-12 0-22t0-24M0 26q-9-12 0-22t0-24M18 26q-9-12 0-22t0-24', c, 5);
const car = (c: string) =>
  path('M-30 4l5-24q2-7 10-7h30q8 0 10 7l5 24 4 5v20h-12v-7h-44v7h-12V9z', c) +
  path('M-19-2l4-15h30l4 15z', '#14161A');
const skid: Art = (c) =>
  place(car(c), 0, -12, 0.95) + stroke('M-16 18q-10 7 0 12t0 12M16 18q-10 7 0 12t0 12', c, 5);
const off =
  (art: Art): Art =>
  (c) =>
    place(art(c), 0, -10, 0.78) + text('OFF', 0, 43, 22, c);
const speedo = (c: string) => stroke('M-34 22a38 38 0 1 1 68 0', c, 7);

const ART: Record<Telltale, [colour: string, art: Art]> = {
  oil: [
    RED,
    (c) =>
      path('M-40-8l12-6 10 8h30l26-14 6 6-26 30h-40l-6-14-8 2z', c) +
      rect(-14, -24, 22, 6, c) +
      rect(-6, -20, 6, 12, c) +
      path('M40 14q8 12 0 16t-6-8z', c),
  ],
  battery: [
    RED,
    (c) =>
      rect(-40, -20, 80, 46, 'none', 4, `stroke="${c}" stroke-width="7"`) +
      rect(-30, -34, 16, 12, c) +
      rect(14, -34, 16, 12, c) +
      rect(-28, 0, 18, 5, c) +
      rect(12, 0, 18, 5, c) +
      rect(18.5, -6.5, 5, 18, c),
  ],
  coolant: [
    RED,
    (c) =>
      rect(-5, -42, 10, 50, c, 5) +
      circle(0, 10, 11, c) +
      stroke('M5-36h14M5-24h14M5-12h14', c, 5) +
      stroke('M-42 16q8-7 15 0t12 0M16 16q7-7 13 0t13 0M-42 34q10-8 20 0t21 0 21 0 21 0', c, 5.5),
  ],
  brake: [RED, inCircle('!', 46)],
  handbrake: [RED, inCircle('P', 40)],
  airbag: [
    RED,
    (c) => circle(-8, -30, 10, c) + stroke('M-20-12l-4 34h26l14 18', c, 12) + circle(20, -6, 16, c),
  ],
  belt: [RED, icon('seatbelt', 96)],
  door: [
    RED,
    (c) =>
      rect(-16, -36, 32, 72, c, 12) +
      rect(-11, -18, 22, 12, '#14161A', 3) +
      rect(-11, 14, 22, 9, '#14161A', 3) +
      line(
        [
          [-17, -8],
          [-40, 12],
        ],
        c,
        7,
      ) +
      line(
        [
          [17, -8],
          [40, 12],
        ],
        c,
        7,
      ),
  ],
  steering: [
    RED,
    (c) =>
      circle(-8, 0, 30, 'none', `stroke="${c}" stroke-width="7"`) +
      stroke('M-36-2h56M-8 0v28', c, 7) +
      text('!', 36, 18, 50, c),
  ],
  bonnet: [
    RED,
    (c) =>
      path('M-44 20V4l20-6h48q18 2 20 12v10z', c) +
      stroke('M-22-4L-46-30', c, 7) +
      circle(-24, 21, 9, c) +
      circle(26, 21, 9, c),
  ],
  engine: [AMBER, icon('engine', 96)],
  abs: [AMBER, inCircle('ABS', 21)],
  esp: [AMBER, skid],
  'esp-off': [AMBER, off(skid)],
  tyre: [
    AMBER,
    (c) =>
      stroke('M-20 28C-44-2-34-30-28-36M20 28C44-2 34-30 28-36M-22 28h44', c, 7) +
      stroke('M-14 30v8M0 30v8M14 30v8', c, 6) +
      text('!', 0, 16, 50, c),
  ],
  fuel: [AMBER, icon('gas-pump')],
  glow: [
    AMBER,
    (c) =>
      stroke(
        'M-44 14h12q-14-34 2-34t6 34q-8 2-6-6 0-28 10-28t8 34q-8 2-6-6 0-28 10-28t8 34q-8 2-6-6 0-28 12-28t2 34h14',
        c,
        6,
      ),
  ],
  'rear-fog': [AMBER, (c) => `<g transform="scale(-1 1)">${lamp(LEVEL, true)(c)}</g>`],
  washer: [
    AMBER,
    (c) =>
      path(
        'M-40 24q8-50 40-50t40 50q-40-16-80 0z',
        'none',
        `stroke="${c}" stroke-width="6.5" stroke-linejoin="round"`,
      ) + stroke('M0 12V-34M-6-38q-14 0-18 12M6-38q14 0 18 12', c, 5, 'stroke-dasharray="6 7"'),
  ],
  pads: [
    AMBER,
    (c) =>
      circle(0, 0, 26, 'none', `stroke="${c}" stroke-width="6"`) +
      stroke('M-34-26a44 44 0 0 0 0 52M34-26a44 44 0 0 1 0 52', c, 6, 'stroke-dasharray="9 8"'),
  ],
  adblue: [
    AMBER,
    (c) =>
      symbol('drop', -20, -10, 54, c) +
      stroke('M4 8q10-9 18 0t18 0', c, 6) +
      text('AdBlue', 0, 44, 18, c),
  ],
  'particle-filter': [
    AMBER,
    (c) =>
      rect(-34, -22, 50, 44, 'none', 8, `stroke="${c}" stroke-width="6"`) +
      stroke('M16 0h28M-44 0h10', c, 6) +
      [
        [-22, -8],
        [-10, 4],
        [0, -8],
        [-20, 10],
        [4, 10],
      ]
        .map(([x, y]) => circle(x!, y!, 4, c))
        .join(''),
  ],
  lane: [
    AMBER,
    (c) =>
      place(car(c), 0, -6, 0.8) +
      stroke('M-42 36L-28-34', c, 6, 'stroke-dasharray="14 9"') +
      stroke('M42 36L28-34', c, 6),
  ],
  ice: [
    AMBER,
    (c) =>
      stroke(
        'M0-38v76M-33-19l66 38M33-19l-66 38M-9-32L0-24l9-8M-9 32L0 24l9 8M-32-8l11-4-2-12M32 8l-11 4 2 12M32-8l-11-4 2-12M-32 8l11 4-2 12',
        c,
        5.5,
      ),
  ],
  'airbag-off': [
    AMBER,
    (c) =>
      ART.airbag[1](c) +
      line(
        [
          [-36, -40],
          [36, 40],
        ],
        c,
        7,
      ),
  ],
  bulb: [
    AMBER,
    (c) =>
      circle(0, -4, 22, 'none', `stroke="${c}" stroke-width="6"`) +
      rect(-9, 22, 18, 14, c, 3) +
      text('!', 0, 9, 34, c) +
      stroke('M-38-4h6M32-4h6M-27-31l4 4M27-31l-4 4', c, 5),
  ],
  'limited-power': [
    AMBER,
    (c) =>
      stroke('M-20-26c30-10 44 10 36 26s-30 14-34 26 10 14 30 8', c, 9) +
      line(
        [
          [-36, 0],
          [-12, 0],
        ],
        c,
        6,
      ),
  ],
  'side-lights': [
    GREEN,
    (c) =>
      path(
        'M-8-14v28a14 14 0 0 1 0-28zM8-14v28a14 14 0 0 0 0-28z',
        'none',
        `stroke="${c}" stroke-width="6"`,
      ) + stroke('M-28-14l-13-8M-30 0h-14M-28 14l-13 8M28-14l13-8M30 0h14M28 14l13 8', c, 5.5),
  ],
  'low-beam': [GREEN, lamp(SLANTED)],
  'front-fog': [GREEN, lamp(SLANTED, true)],
  left: [GREEN, arrow(false)],
  right: [GREEN, arrow(true)],
  hazard: [RED, (c) => stroke('M0-36L40 32H-40z', c, 7) + stroke('M0-12L19 20H-19z', c, 5.5)],
  cruise: [GREEN, (c) => speedo(c) + stroke('M0 10L-14-14M30-38l14-6-4 15', c, 6)],
  limiter: [GREEN, (c) => speedo(c) + stroke('M0 10L16-12', c, 6) + text('LIM', 0, 40, 21, c)],
  ready: [GREEN, (c) => text('READY', 0, 10, 30, c, { max: 94 })],
  eco: [GREEN, (c) => text('ECO', 0, 13, 38, c, { max: 90 })],
  'start-stop': [
    GREEN,
    (c) => stroke('M-26-22a34 34 0 1 1-6 32M-28-38v18h18', c, 6.5) + text('A', 2, 15, 42, c),
  ],
  'high-beam': [BLUE, lamp(LEVEL)],
  cold: [BLUE, (c) => ART.coolant[1](c)],
  'rear-heat': [WHITE, heat('M-40-28h80v56h-80z')],
  'front-heat': [WHITE, heat('M-42 28Q-38-34 0-34T42 28Q0 14-42 28z')],
  recirculation: [
    WHITE,
    (c) =>
      path(
        'M-46 20V2l14-4 16-18h36l14 18 12 4v18z',
        'none',
        `stroke="${c}" stroke-width="6" stroke-linejoin="round"`,
      ) + stroke('M14 10h-26q-10-1-10-9t10-9h16M6-16l-8 8 8 8', c, 5),
  ],
  fan: [WHITE, icon('fan')],
  wiper: [
    WHITE,
    (c) =>
      path('M-42 22Q-30-30 0-30T42 22Q0 8-42 22z', 'none', `stroke="${c}" stroke-width="6"`) +
      stroke('M0 34L-22-14', c, 6),
  ],
};

/** A lit tell-tale around a point. */
export function telltale(name: Telltale, x: number, y: number, size: number): string {
  const found = ART[name];
  if (!found) throw new Error(`No tell-tale "${name}"`);
  return place(found[1](found[0]), x, y, size / 100);
}
