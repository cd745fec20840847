import { INK } from '../colours.ts';
import type { Tone } from '../marks.ts';
import { H, W } from '../road/view.ts';
import type { Spot } from '../stage.ts';
import { circle, line, place, rect, stroke } from '../svg.ts';
import { textBox, textWidth } from '../text.ts';

export const TONES: Record<Tone, string> = { look: '#FFD21F', good: '#12A150', bad: '#E5232F' };
const SIZE = 24;

/** A round badge: a tick, a cross or a number. */
export function badge(x: number, y: number, colour: string, shows: string): string {
  const sign = { good: 'M-9 0l6 7L9-7', bad: 'M-7-7L7 7M7-7L-7 7' }[shows];
  return (
    circle(x, y, 19, colour, 'stroke="#fff" stroke-width="3"') +
    (sign
      ? place(stroke(sign, '#fff', 5), x, y)
      : textBox(shows, x - 15, y - 16, 30, 32, '#fff', 27))
  );
}

const covered = (a: Spot, b: Spot) =>
  Math.max(0, a.rx + b.rx + 3 - Math.abs(a.x - b.x)) *
  Math.max(0, a.ry + b.ry + 3 - Math.abs(a.y - b.y));
const within = (value: number, half: number, whole: number) =>
  Math.min(whole - half - 6, Math.max(half + 6, value));

/** Words beside things, each where it hides least of what is marked and of the other words. */
export class Labels {
  readonly #taken: { spot: Spot; weight: number }[] = [];

  keepFree(spot: Spot, weight = 1): void {
    this.#taken.push({ spot, weight });
  }

  /** `on`: upon the spot if there is room, otherwise beside it; 'only': never beside it. */
  write(words: string, spot: Spot, tone: Tone | 'plain', on: boolean | 'only' = false): string {
    const lines = words.split('|');
    const rx = Math.min(370, Math.max(...lines.map((one) => textWidth(one, SIZE))) / 2 + 12);
    const ry = lines.length * 14 + 5;
    const [dx, dy] = [spot.rx + rx + 12, spot.ry + ry + 12];
    const steps = [
      ...(on ? [[0, 0]] : []),
      [0, -1],
      [0, 1],
      [-1, 0],
      [1, 0],
      [-1, 1],
      [1, 1],
      [-1, -1],
      [1, -1],
      [0, 2],
      [0, -2],
    ];
    const hides = (one: Spot) =>
      this.#taken.reduce((sum, other) => sum + covered(one, other.spot) * other.weight, 0);
    const box = steps
      .slice(0, on === 'only' ? 1 : undefined)
      .map(([i, j]) => ({
        x: within(spot.x + i! * dx, rx, W),
        y: within(spot.y + j! * dy, ry, H),
        rx,
        ry,
      }))
      .reduce((best, one) => (hides(one) < hides(best) ? one : best));
    this.keepFree(box);
    const fill = tone === 'plain' ? '#0B3C6F' : TONES[tone];
    const far = Math.hypot((box.x - spot.x) / (spot.rx || 1), (box.y - spot.y) / (spot.ry || 1));
    const foot = [spot.x + (box.x - spot.x) / far, spot.y + (box.y - spot.y) / far] as const;
    return (
      (far > 1 && on !== 'only' && tone !== 'plain' ? line([foot, [box.x, box.y]], fill, 3) : '') +
      rect(box.x - rx, box.y - ry, 2 * rx, 2 * ry, fill, 12, 'stroke="#fff" stroke-width="2"') +
      textBox(
        words,
        box.x - rx + 10,
        box.y - ry + 3,
        2 * rx - 20,
        2 * ry - 6,
        tone === 'look' ? INK : '#fff',
        SIZE,
      )
    );
  }
}
