import type { TopScene, TopVehicle } from '../scene.ts';
import type { Stage } from '../stage.ts';
import { circle, line, poly, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import { LANE, blind, manoeuvre } from './manoeuvres.ts';
import { fromAbove, length, noteVehicle } from './vehicles.ts';

const [W, H] = [767, 326];
const TAR = '#6B7280';
const MID = 150;

const dashes = (y: number, pattern = '26 18', width = 4) =>
  line(
    [
      [0, y],
      [W, y],
    ],
    '#fff',
    width,
    `stroke-linecap="butt"${pattern && ` stroke-dasharray="${pattern}"`}`,
  );

interface Layout {
  ground: string;
  /** Height of a lane, or of a place. */
  y: (it: TopVehicle) => number;
  turn?: (it: TopVehicle) => number;
}

const trees = (clear = false) =>
  [
    [60, 26, 20],
    [190, 34, 15],
    [430, 24, 18],
    [680, 30, 22],
    [120, 300, 18],
    [560, 302, 16],
    [700, 296, 20],
  ]
    .filter(([x, y]) => !clear || y! < 100 || x === 560)
    .map(
      ([x, y, r]) => circle(x!, y!, r!, '#7DB668') + circle(x! - 5, y! - 5, r! * 0.55, '#93C77E'),
    )
    .join('');
const ground = (scene: TopScene) =>
  rect(
    0,
    0,
    W,
    H,
    scene.layout.startsWith('parking') || scene.place === 'city' ? '#E9DFD3' : '#B4D69B',
  ) + (scene.layout.startsWith('parking') ? '' : trees(scene.layout.startsWith('motorway')));

function twoWay(scene: TopScene): Layout {
  const oneWay = scene.layout === 'one-way';
  const centre = scene.centre ?? 'dashed';
  const lines = oneWay
    ? dashes(MID)
    : centre === 'dashed'
      ? dashes(MID)
      : centre === 'solid'
        ? dashes(MID, '')
        : centre === 'solid-south'
          ? dashes(MID + 4, '') + dashes(MID - 4)
          : dashes(MID - 4, '') + dashes(MID + 4);
  return {
    ground:
      ground(scene) +
      rect(0, MID - LANE, W, 2 * LANE, TAR) +
      dashes(MID - LANE + 3, '16 14', 3) +
      dashes(MID + LANE - 3, '16 14', 3) +
      lines,
    y: (it) => {
      const back = it.from === 'east' && !oneWay;
      const own = it.lane === 'wrong' || (oneWay && it.lane === 2) ? -1 : 1;
      return it.lane === 'shoulder'
        ? MID + (back ? -1 : 1) * (LANE + 22)
        : MID + (back ? -own : own) * (LANE / 2);
    },
  };
}

function motorway(scene: TopScene): Layout {
  const entry = scene.layout === 'motorway-entry';
  const [top, low] = [70, 70 + 2 * LANE];
  const ramp = entry
    ? [
        [-20, 330],
        [-20, 262],
        [170, low],
        [560, low],
        [650, low],
        [560, low + LANE],
        [250, low + LANE],
        [40, 330],
      ]
    : [
        [787, 330],
        [787, 262],
        [590, low],
        [210, low],
        [120, low],
        [210, low + LANE],
        [510, low + LANE],
        [720, 330],
      ];
  return {
    ground:
      ground(scene) +
      poly(ramp as [number, number][], TAR) +
      rect(0, top, W, 2 * LANE, TAR) +
      rect(0, top - 14, W, 8, '#D5DADF') +
      dashes(top + LANE) +
      dashes(top + 3, '', 3) +
      (entry
        ? line(
            [
              [0, low - 2],
              [170, low - 2],
            ],
            '#fff',
            5,
          ) +
          line(
            [
              [170, low - 2],
              [640, low - 2],
            ],
            '#fff',
            5,
            'stroke-dasharray="16 12" stroke-linecap="butt"',
          ) +
          line(
            [
              [650, low - 2],
              [W, low - 2],
            ],
            '#fff',
            5,
          )
        : line(
            [
              [0, low - 2],
              [120, low - 2],
            ],
            '#fff',
            5,
          ) +
          line(
            [
              [130, low - 2],
              [590, low - 2],
            ],
            '#fff',
            5,
            'stroke-dasharray="16 12" stroke-linecap="butt"',
          ) +
          line(
            [
              [600, low - 2],
              [W, low - 2],
            ],
            '#fff',
            5,
          )),
    y: (it) =>
      it.us && it.lane === undefined && entry
        ? low + LANE / 2
        : it.lane === 2
          ? top + LANE / 2
          : it.lane === 'shoulder'
            ? low + LANE / 2
            : it.lane === 1 || !entry || !it.us
              ? top + LANE * 1.5
              : low + LANE / 2,
  };
}

function parking(scene: TopScene): Layout {
  const kind = scene.layout.slice(8);
  const [top, low] = [44, 44 + 2 * LANE];
  const deep = kind === 'parallel' ? 42 : 84;
  const [step, lean] = kind === 'parallel' ? [96, 0] : kind === 'bays' ? [46, 0] : [58, 44];
  const marks = Array.from({ length: Math.ceil(W / step) + 2 }, (_, i) =>
    line(
      [
        [i * step + 8, low],
        [i * step + 8 - lean, low + deep],
      ],
      '#fff',
      3.5,
    ),
  ).join('');
  return {
    ground:
      ground(scene) +
      rect(0, top, W, 2 * LANE + deep, TAR) +
      rect(0, top - 6, W, 6, '#F7F3EE') +
      rect(0, low + deep, W, 6, '#F7F3EE') +
      dashes(top + LANE) +
      marks,
    y: (it) =>
      it.lane === 'place' ? low + deep / 2 : it.from === 'east' ? top + LANE / 2 : low - LANE / 2,
    turn: (it) => (it.lane !== 'place' || kind === 'parallel' ? 0 : kind === 'bays' ? 90 : 118),
  };
}

/** The middle of the place nearest to where a car was put. */
function snap(scene: TopScene, x: number): number {
  const step = { 'parking-parallel': 96, 'parking-bays': 46, 'parking-angled': 58 }[
    scene.layout as 'parking-bays'
  ];
  return (
    Math.floor((x - 8) / step) * step + 8 + step / 2 - (scene.layout === 'parking-angled' ? 22 : 0)
  );
}

/** Straight roads, motorway slip roads and parking places from above. */
export function street(scene: TopScene, stage: Stage): string {
  const layout = scene.layout.startsWith('motorway')
    ? motorway(scene)
    : scene.layout.startsWith('parking')
      ? parking(scene)
      : twoWay(scene);
  const all = (scene.vehicles ?? []).map((it, i) => {
    const x = ((it.along ?? 25 + i * 30) / 100) * W;
    const [px, y, ahead] = [
      it.lane === 'place' ? snap(scene, x) : x,
      layout.y(it),
      it.from === 'east' ? -1 : 1,
    ];
    noteVehicle(stage, it, px, y, layout.turn?.(it) ?? 0);
    return {
      it,
      x: px,
      y,
      ahead,
      svg: fromAbove(it, px, y, (ahead < 0 ? 180 : 0) + (layout.turn?.(it) ?? 0), 1.15),
    };
  });
  let s = layout.ground;
  const us = all.find((one) => one.it.us) ?? all.find((one) => one.it.kind === 'lorry');
  const watched = all.find((one) => one.it.kind === 'lorry' || one.it.kind === 'bus') ?? us;
  if (scene.blindSpots && watched) s += blind(watched.it, watched.x, watched.y, watched.ahead);
  s +=
    all.map(({ it, x, y, ahead }) => manoeuvre(it, x, y, ahead, layout.y)).join('') +
    all.map((one) => one.svg).join('');
  const [first, second] = [...all].sort((a, b) => a.x - b.x);
  if (scene.gap && first && second) {
    const side = Math.abs(first.x - second.x) < 90;
    const [x1, x2] = [first.x + length(first.it) * 0.6, second.x - length(second.it) * 0.6];
    const [y1, y2] = [Math.min(first.y, second.y) + 18, Math.max(first.y, second.y) - 14];
    const x = (first.x + second.x) / 2;
    s += side
      ? stroke(
          `M${x} ${y1}V${y2}M${x - 6} ${y1 + 7}l6-7 6 7M${x - 6} ${y2 - 7}l6 7 6-7`,
          '#FFCB1F',
          4,
        ) +
        rect(x + 40, (y1 + y2) / 2 - 18, 96, 36, '#fff', 8) +
        text(scene.gap, x + 88, (y1 + y2) / 2 + 8, 22, '#1B1D22', { max: 86 })
      : stroke(
          `M${x1} ${first.y}H${x2}M${x1 + 9} ${first.y - 8}l-9 8 9 8M${x2 - 9} ${first.y - 8}l9 8-9 8`,
          '#FFCB1F',
          5,
        ) +
        rect((x1 + x2) / 2 - 50, first.y - 20, 100, 40, '#fff', 8) +
        text(scene.gap, (x1 + x2) / 2, first.y + 8, 22, '#1B1D22', { max: 88 });
  }
  return s;
}
