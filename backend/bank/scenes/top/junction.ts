import { OURS } from '../colours.ts';
import type { Arm, TopScene, TopVehicle } from '../scene.ts';
import { sign } from '../signs/index.ts';
import { light } from '../signs/lights.ts';
import { spotOf, type Stage } from '../stage.ts';
import { circle, line, n, path, place, rect } from '../svg.ts';
import { fromAbove, length, noteVehicle } from './vehicles.ts';

const [W, H, CX, CY] = [767, 326, 383, 163];
const HALF = 46;
const LANE = 23;
const TAR = '#6B7280';
const RING = { out: 104, in: 44, way: 74 };

/** Direction from the middle towards an arm, and the heading of who drives there. */
const OUT: Record<Arm, [x: number, y: number, heading: number]> = {
  south: [0, 1, 90],
  north: [0, -1, -90],
  east: [1, 0, 0],
  west: [-1, 0, 180],
};
const ARMS: Record<string, Arm[]> = {
  crossroads: ['south', 'north', 'east', 'west'],
  roundabout: ['south', 'north', 'east', 'west'],
  T: ['south', 'east', 'west'],
  'T-left': ['south', 'north', 'west'],
  'T-right': ['south', 'north', 'east'],
};

/** A point on an arm: `far` from the middle, on the side of who comes in or goes out. */
function onArm(arm: Arm, far: number, coming: boolean): [number, number] {
  const [dx, dy] = OUT[arm];
  const side = coming ? LANE : -LANE;
  return [CX + dx * far + dy * side, CY + dy * far - dx * side];
}

function way(it: TopVehicle, from: Arm, to: Arm, start: number, round: boolean): string {
  const colour = it.us ? OURS : '#fff';
  const end = onArm(to, to === 'north' || to === 'south' ? 138 : 190, false);
  const a = onArm(from, start, true);
  if (round) {
    const angle = (arm: Arm) => (Math.atan2(OUT[arm][1], OUT[arm][0]) * 180) / Math.PI;
    const at = (deg: number) =>
      [
        CX + RING.way * Math.cos((deg * Math.PI) / 180),
        CY + RING.way * Math.sin((deg * Math.PI) / 180),
      ] as const;
    const first = it.where === 'inside' ? angle(from) - 50 : angle(from) - 32;
    let turn = (((angle(from) - angle(to)) % 360) + 360) % 360 || 360;
    turn -= it.where === 'inside' ? 82 : 64;
    const last = first - turn;
    const [p, q] = [at(first), at(last)];
    const bend = (arm: Arm, coming: boolean) =>
      onArm(arm, RING.out - 14, coming)
        .map(n)
        .join(' ');
    const enter = it.where === 'inside' ? 'M' : `M${a.map(n).join(' ')}Q${bend(from, true)} `;
    const ring = `${p.map(n).join(' ')}A${RING.way} ${RING.way} 0 ${turn > 180 ? 1 : 0} 0 ${q.map(n).join(' ')}`;
    const d = `${enter}${ring}Q${bend(to, false)} ${end.map(n).join(' ')}`;
    return arrowEnd(d, onArm(to, RING.out - 14, false), end, colour);
  }
  const b = end;
  if (OUT[from][0] === -OUT[to][0] && OUT[from][1] === -OUT[to][1])
    return arrowEnd(`M${a.map(n).join(' ')}L${b.map(n).join(' ')}`, a, b, colour);
  const corner: [number, number] = OUT[from][0] === 0 ? [a[0], b[1]] : [b[0], a[1]];
  const near = (p: readonly [number, number], t: number): [number, number] => {
    const d2 = Math.hypot(p[0] - corner[0], p[1] - corner[1]) || 1;
    return [
      corner[0] + ((p[0] - corner[0]) / d2) * Math.min(t, d2),
      corner[1] + ((p[1] - corner[1]) / d2) * Math.min(t, d2),
    ];
  };
  const [c1, c2] = [near(a, 26), near(b, 26)];
  return arrowEnd(
    `M${a.map(n).join(' ')}L${c1.map(n).join(' ')}Q${corner.map(n).join(' ')} ${c2.map(n).join(' ')}L${b.map(n).join(' ')}`,
    c2,
    b,
    colour,
  );
}

export function arrowEnd(
  d: string,
  from: readonly [number, number],
  to: readonly [number, number],
  colour: string,
): string {
  const long = Math.hypot(to[0] - from[0], to[1] - from[1]) || 1;
  const [ux, uy] = [(to[0] - from[0]) / long, (to[1] - from[1]) / long];
  const tip = `M${n(to[0] + ux * 17)} ${n(to[1] + uy * 17)}L${n(to[0] - uy * 11)} ${n(to[1] + ux * 11)}L${n(to[0] + uy * 11)} ${n(to[1] - ux * 11)}z`;
  return (
    `<path d="${d}" fill="none" stroke="${colour}" stroke-width="6" stroke-dasharray="13 7" stroke-linejoin="round"/>` +
    path(tip, colour)
  );
}

function across(arm: Arm, kind: string, edge: number): string {
  const [dx, dy] = OUT[arm];
  const turned = (inner: string) =>
    `<g transform="translate(${CX} ${CY}) rotate(${(Math.atan2(dy, dx) * 180) / Math.PI})">${inner}</g>`;
  // local: x away from the middle; who comes in drives on the side of negative y
  if (kind === 'zebra')
    return turned([-40, -24, -8, 8, 24].map((y) => rect(edge + 8, y, 26, 10, '#fff')).join(''));
  return turned(
    line(
      [
        [edge + 4, -HALF + 3],
        [edge + 4, -2],
      ],
      '#fff',
      7,
      `stroke-linecap="butt"${kind === 'give-way' ? ' stroke-dasharray="8 5"' : ''}`,
    ),
  );
}

function island(): string {
  return (
    circle(CX, CY, RING.in + 3, '#F7F3EE') +
    circle(CX, CY, RING.in, '#8CBF78') +
    circle(CX, CY, RING.in * 0.6, '#9CCB8C') +
    circle(CX, CY, 9, '#F5B82E')
  );
}

/** Crossroads, T and roundabout from above; traffic keeps to the right. */
export function junction(scene: TopScene, stage: Stage): string {
  const arms = ARMS[scene.layout]!;
  const round = scene.layout === 'roundabout';
  const edge = round ? RING.out : HALF;
  const city = scene.place === 'city';
  let s = rect(0, 0, W, H, city ? '#E9DFD3' : '#B4D69B');
  const corners = [
    [0, 0],
    [1, 0],
    [0, 1],
    [1, 1],
  ].map(([i, j]) => [i ? CX + HALF + 60 : 0, j ? CY + HALF + 40 : 0] as const);
  if (city)
    s += corners
      .map(
        ([x, y], i) =>
          rect(
            x ? x + 20 : -10,
            y ? y + 10 : -10,
            W - CX - HALF - 62,
            84,
            ['#F6CDB4', '#FBE3C6', '#E7EDE4', '#FFF4E2'][i]!,
            4,
          ) +
          rect(
            x ? x + 30 : 0,
            y ? y + 20 : 0,
            W - CX - HALF - 82,
            64,
            ['#D98B63', '#C97B57', '#8E9BA6', '#D98B63'][i]!,
            3,
          ),
      )
      .join('');
  else
    s += [
      [90, 50, 26],
      [160, 70, 18],
      [640, 54, 28],
      [90, 276, 22],
      [680, 270, 30],
      [600, 290, 18],
    ]
      .map(
        ([x, y, r]) =>
          circle(x!, y!, r!, '#7DB668') +
          circle(x! - r! * 0.25, y! - r! * 0.25, r! * 0.55, '#93C77E'),
      )
      .join('');
  const strips = (grow: number, colour: string) =>
    arms
      .map((arm) => {
        const [dx, dy] = OUT[arm];
        return dx
          ? rect(
              dx > 0 ? CX - HALF : 0,
              CY - HALF - grow,
              dx > 0 ? W - CX + HALF : CX + HALF,
              2 * (HALF + grow),
              colour,
            )
          : rect(
              CX - HALF - grow,
              dy > 0 ? CY - HALF : 0,
              2 * (HALF + grow),
              dy > 0 ? H - CY + HALF : CY + HALF,
              colour,
            );
      })
      .join('');
  s +=
    strips(4, '#F7F3EE') +
    (round ? circle(CX, CY, RING.out + 4, '#F7F3EE') : '') +
    strips(0, TAR) +
    (round
      ? circle(CX, CY, RING.out, TAR) + island()
      : rect(CX - HALF, CY - HALF, 2 * HALF, 2 * HALF, TAR));
  for (const arm of arms) {
    const [dx, dy] = OUT[arm];
    const away = edge + (scene.lines?.[arm] ? 38 : 12);
    s += line(
      [
        [CX + dx * away, CY + dy * away],
        [CX + dx * 400, CY + dy * 400],
      ],
      '#fff',
      3.5,
      'stroke-linecap="butt" stroke-dasharray="20 14"',
    );
    const across_ = scene.lines?.[arm] ?? (round ? 'give-way' : undefined);
    if (across_ && across_ !== 'none') s += across(arm, across_, edge);
  }
  const placed = (scene.vehicles ?? []).map((it) => {
    const from = it.from ?? 'south';
    const [, , outward] = OUT[from];
    if (it.where === 'inside' && round) {
      const angle = outward - 32;
      const a = (angle * Math.PI) / 180;
      const at = [CX + RING.way * Math.cos(a), CY + RING.way * Math.sin(a), angle - 90] as const;
      noteVehicle(stage, it, ...at);
      return {
        it,
        from,
        start: 0,
        svg: fromAbove(it, ...at),
      };
    }
    const far =
      it.where === 'inside' ? 10 : edge + 12 + length(it) / 2 + (it.where === 'far' ? 80 : 0);
    const [x, y] = onArm(from, far, true);
    noteVehicle(stage, it, x, y, outward);
    return { it, from, start: far - length(it) / 2, svg: fromAbove(it, x, y, outward + 180) };
  });
  s +=
    placed
      .filter(({ it }) => it.to)
      .sort((a, b) => Number(!!a.it.us) - Number(!!b.it.us))
      .map(({ it, from, start }) => way(it, from, it.to!, start, round))
      .join('') + placed.map((one) => one.svg).join('');
  for (const [arm, code] of Object.entries(scene.signs ?? {})) {
    const board = sign(code);
    const [x, y] = beside(arm as Arm, edge + 26, 34);
    stage.count('sign', spotOf(x - 24, y - 24, 48, 48));
    s += place(board.svg, x - board.w * 0.26, y - board.h * 0.26, 0.52);
  }
  for (const [arm, colour] of Object.entries(scene.lights ?? {})) {
    const board = light({ colour });
    const [x, y] = beside(arm as Arm, edge + 14, 24);
    stage.count('light', spotOf(x - 12, y - 26, 24, 52));
    s += place(board.svg, x - board.w * 0.3, y - board.h * 0.3, 0.6);
  }
  for (const who of scene.people ?? []) {
    const [x, y] = who.kind === 'police' ? [CX, CY] : beside(who.arm, edge + 22, -2 * HALF - 12);
    stage.count('person', spotOf(x - 11, y - 11, 22, 22));
    s +=
      circle(x, y, 11, who.kind === 'police' ? '#1D3E75' : '#FFC23D') +
      circle(x, y, 7, who.kind === 'police' ? '#fff' : '#5B3322');
  }
  return s;
}

/** Next to the road, on the right of who comes in. */
function beside(arm: Arm, far: number, off: number): [number, number] {
  const [dx, dy] = OUT[arm];
  return [CX + dx * far + dy * (HALF + off), CY + dy * far - dx * (HALF + off)];
}
