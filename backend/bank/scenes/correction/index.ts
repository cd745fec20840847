// Marks that lie over the whole picture.
import { INK } from '../colours.ts';
import type { Mark, Target } from '../marks.ts';
import { H, W, type View } from '../road/view.ts';
import type { RoadScene, Scene } from '../scene.ts';
import { spotOf, type Spot, type Stage } from '../stage.ts';
import { line, path, place, rect, type Pt } from '../svg.ts';
import { text } from '../text.ts';
import { BRAKING, REACTION, track } from './ground.ts';
import { badge, Labels, TONES } from './labels.ts';

const around = ([x, y]: Pt, r: number): Spot => ({ x, y, rx: r, ry: r });

function find(stage: Stage, target: Target): Spot {
  if (typeof target === 'string') return stage.find(target);
  const [x, y, rx = 24, ry = rx] = target;
  return { x, y, rx, ry };
}
/** A little larger, but within the picture. */
function widened({ x, y, rx, ry }: Spot): Spot {
  const [dx, dy] = [Math.max(22, rx + 11), Math.max(22, ry + 11)];
  const [left, top] = [Math.max(4, x - dx), Math.max(4, y - dy)];
  return spotOf(left, top, Math.min(W - 4, x + dx) - left, Math.min(H - 4, y + dy) - top);
}

/** Where the line from the middle of one spot to another leaves the first. */
function rim(spot: Spot, towards: Spot): Pt {
  const [dx, dy] = [towards.x - spot.x, towards.y - spot.y];
  const part = Math.min(0.45, spot.rx / (Math.abs(dx) || 1), spot.ry / (Math.abs(dy) || 1));
  return [spot.x + dx * part, spot.y + dy * part];
}

function pointer(a: Pt, b: Pt, both: boolean): string {
  const turn = (Math.atan2(b[1] - a[1], b[0] - a[0]) * 180) / Math.PI;
  const head = path('M3 0L-15-11v22z', TONES.look, `stroke="${INK}" stroke-width="1.5"`);
  const inner = (p: Pt, q: Pt): Pt => [p[0] + (q[0] - p[0]) * 0.08, p[1] + (q[1] - p[1]) * 0.08];
  const shaft = [inner(a, b), inner(b, a)];
  return (
    line(shaft, INK, 9) +
    line(shaft, TONES.look, 6) +
    place(head, ...b, 1, turn) +
    (both ? place(head, ...a, 1, turn + 180) : '')
  );
}

/** The two parts of a stopping distance, to scale. */
function scale(reaction: number, braking: number): string {
  const part = Math.min(230, Math.max(150, (380 * reaction) / (reaction + braking)));
  const metres = (value: number) => `${String(value).replace('.', ',')} m`;
  const piece = (x: number, w: number, fill: string, words: string, ink: string) =>
    rect(x, 16, w, 38, fill) + text(words, x + w / 2, 43, 22, ink, { max: w - 10 });
  return (
    rect(8, 8, 556, 54, '#fff', 12) +
    piece(16, part, REACTION, `Réaction ${metres(reaction)}`, INK) +
    piece(16 + part, 380 - part, BRAKING, `Freinage ${metres(braking)}`, '#fff') +
    text(`Arrêt : ${metres(reaction + braking)}`, 480, 44, 25, INK, { max: 150 })
  );
}

function over(mark: Mark, stage: Stage, scene: Scene, labels: Labels): string {
  const view = (): View => {
    if (!stage.view) throw new Error(`The mark "${mark.mark}" needs a road scene`);
    return stage.view;
  };
  const say = (spot: Spot, tone: Parameters<Labels['write']>[2], on: boolean | 'only' = false) =>
    'text' in mark && mark.text ? labels.write(mark.text, spot, tone, on) : '';
  switch (mark.mark) {
    case 'ring': {
      const spot = widened(find(stage, mark.on));
      const hoop = (colour: string, width: number) =>
        rect(
          spot.x - spot.rx,
          spot.y - spot.ry,
          2 * spot.rx,
          2 * spot.ry,
          'none',
          Math.min(spot.rx, spot.ry, 30),
          `stroke="${colour}" stroke-width="${width}"`,
        );
      const corner = [
        Math.min(W - 22, spot.x + spot.rx * 0.8 + 8),
        Math.max(22, spot.y - spot.ry * 0.8 - 8),
      ] as const;
      return (
        hoop(mark.tone === 'look' ? INK : '#fff', 9) +
        hoop(TONES[mark.tone], 6) +
        // A ring as high as the picture carries its words on its lower edge.
        (spot.ry > 130 ? say(around([spot.x, H], 0), mark.tone, 'only') : say(spot, mark.tone)) +
        (mark.tone === 'look' || mark.text ? '' : badge(...corner, TONES[mark.tone], mark.tone))
      );
    }
    case 'order':
      return mark.of
        .map((target, i) => {
          const { x, y, ry } = find(stage, target);
          // From above the number lies on the roof; on the road it floats over it.
          const top = scene.view === 'top' && ry > 12 ? y : Math.max(22, y - ry - 20);
          labels.keepFree(around([x, top], 20));
          return badge(x, top, i ? '#0B3C6F' : TONES.good, String(i + 1));
        })
        .join('');
    case 'gap':
    case 'arrow': {
      const [from, to] = [find(stage, mark.from), find(stage, mark.to)];
      const [a, b] = [rim(from, to), rim(to, from)];
      const spot = spotOf(
        Math.min(a[0], b[0]) - 8,
        Math.min(a[1], b[1]) - 8,
        Math.abs(a[0] - b[0]) + 16,
        Math.abs(a[1] - b[1]) + 16,
      );
      labels.keepFree(spot);
      return pointer(a, b, mark.mark === 'gap') + say(spot, 'look');
    }
    case 'way': {
      const [x, z] = track(mark.way, scene as RoadScene)[
        mark.way === 'left' || mark.way === 'right' ? 2 : 6
      ]!;
      const spot = around(view().at(x, 0, z), 22);
      labels.keepFree({ ...spot, ry: 70 });
      return (
        (mark.tone === 'bad' ? badge(spot.x, spot.y, TONES.bad, 'bad') : '') + say(spot, mark.tone)
      );
    }
    case 'halt': {
      const spot = { ...around(view().at(0, 0, mark.at * 0.94), 6), rx: 1.7 * view().k(mark.at) };
      labels.keepFree({ ...spot, y: spot.y - 30, ry: 36 });
      return say(spot, 'bad');
    }
    case 'area': {
      const spot = around(
        view().at(view().laneX(mark.lane), 0, Math.sqrt(Math.max(4, mark.from) * mark.to)),
        14,
      );
      labels.keepFree({ ...spot, y: spot.y - 30, ry: 44 });
      return say(spot, mark.tone);
    }
    case 'stopping':
      return scale(mark.reaction, mark.braking);
    case 'note':
      return labels.write(mark.text, around([0, 0], 20), 'plain', true);
    default:
      return '';
  }
}

export function overlay(marks: readonly Mark[], stage: Stage, scene: Scene): string {
  const labels = new Labels();
  for (const spot of stage.all()) labels.keepFree(spot, 0.2);
  for (const mark of marks) {
    if (mark.mark === 'ring') labels.keepFree(widened(find(stage, mark.on)));
    if (mark.mark === 'order') for (const one of mark.of) labels.keepFree(find(stage, one));
    if (mark.mark === 'stopping') labels.keepFree(spotOf(8, 8, 556, 54));
    if ('from' in mark && mark.mark !== 'area')
      for (const one of [mark.from, mark.to]) labels.keepFree(find(stage, one));
  }
  return marks.map((mark) => over(mark, stage, scene, labels)).join('');
}
