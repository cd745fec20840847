/*
 * Draws a car's instrument panel, either complete or as a few enlarged warning lights. `dashboard`
 * lays out two dials, a central display, the indicator arrows, rows of lights and an optional
 * gauge; `polar` gives the dials and the battery arc the same sweep. While drawing, it also
 * records positions on the stage: each light of the scene through `lit`, plus the display and the
 * right dial.
 */
import type { DashboardScene, Telltale } from '../scene.ts';
import { spotOf, type Stage } from '../stage.ts';
import { circle, line, path, rect, stroke } from '../svg.ts';
import { text, textBox } from '../text.ts';
import { AMBER, RED, telltale, WHITE } from './telltales.ts';

const [W, H] = [767, 326];
const polar = (x: number, y: number, r: number, turn: number): [number, number] => {
  // `turn` runs from 0 to 1 over 260 degrees, from lower left over the top to lower right. Half
  // way gives -90 degrees, straight up, so 110 on a dial to 220 points upwards.
  const a = ((turn * 260 - 220) * Math.PI) / 180;
  return [x + r * Math.cos(a), y + r * Math.sin(a)];
};

/** A dial from 0 to `top` with its needle. */
function dial(
  x: number,
  y: number,
  value: number,
  top: number,
  step: number,
  unit: string,
  red = Infinity,
): string {
  const r = 116;
  let s = circle(x, y, r + 8, '#2A2D34') + circle(x, y, r, '#14161A');
  // Marks come every half step and only whole steps get a number. The steps used here advance by
  // 10 and 0.5, which floating point adds exactly; a fraction such as 0.1 would drift and upset
  // both the remainder test and the last mark.
  for (let v = 0; v <= top; v += step / 2) {
    const whole = v % step === 0;
    const colour = v >= red ? RED : '#F4F5F6';
    s += line(
      [polar(x, y, r - 4, v / top), polar(x, y, r - (whole ? 17 : 11), v / top)],
      colour,
      whole ? 3.5 : 2,
    );
    if (whole) {
      const [a, b] = polar(x, y, r - 31, v / top);
      s += text(String(v), a, b + 5, 15, colour, { medium: true });
    }
  }
  // The needle is drawn over the marks and stops at the end of the scale if the value exceeds
  // `top`.
  return (
    s +
    line([[x, y], polar(x, y, r - 22, Math.min(1, value / top))], '#F4661B', 5) +
    circle(x, y, 13, '#F4661B') +
    circle(x, y, 7, '#14161A') +
    text(unit, x, y + 56, 15, '#B9C0C7', { medium: true })
  );
}

function gauge(
  x: number,
  y: number,
  value: number,
  ends: [string, string],
  warm: boolean,
  art: string,
): string {
  // True when the reading calls for a warning: a temperature above 0.85, shown in red, or fuel
  // below 0.14, shown in amber.
  const low = warm ? value > 0.85 : value < 0.14;
  // The value is rounded to eighths: 0.5 lights four bars, 0.1 lights one and 0.05 none.
  const bars = Array.from({ length: 8 }, (_, i) =>
    rect(
      x + i * 11,
      y,
      8,
      11,
      i < Math.round(value * 8) ? (low ? (warm ? RED : AMBER) : '#F4F5F6') : '#2F333B',
      2,
    ),
  ).join('');
  return (
    art +
    bars +
    text(ends[0], x - 9, y + 11, 13, '#F4F5F6', { medium: true }) +
    text(ends[1], x + 98, y + 11, 13, '#F4F5F6', { medium: true })
  );
}

const panel = () =>
  rect(0, 0, W, H, '#1B1D22') +
  path(`M0 ${H}V60Q0 0 70 0h627q70 0 70 60v${H - 60}z`, '#23262D') +
  rect(16, 14, W - 32, H - 28, '#0E1013', 46);

/**
 * Lights must go through here to be counted on the stage; the indicator arrows of the full panel
 * and the gauge symbols call `telltale` directly and are not.
 */
function lit(stage: Stage, name: Telltale, x: number, y: number, size: number): string {
  stage.count('telltale', { x, y, rx: size * 0.47, ry: size * 0.42 });
  return telltale(name, x, y, size);
}

/** Only the tell-tales, large. */
function large(stage: Stage, names: Telltale[]): string {
  // One light gets the maximum size of 210; four get 165 of room each and a size of about 140. An
  // empty list leaves just the panel.
  const room = 660 / names.length;
  const size = Math.min(210, room * 0.85);
  return (
    panel() +
    names
      .map((name, i) => lit(stage, name, 383 + (i - (names.length - 1) / 2) * room, 163, size))
      .join('')
  );
}

export function dashboard(scene: DashboardScene, stage: Stage): string {
  const names = scene.telltales ?? [];
  // Here the indicator joins the list as ordinary lights, with hazard adding both arrows. Speed,
  // gear and gauges are left out, and the two named spots below are not recorded.
  if (scene.only)
    return large(stage, [
      ...names,
      ...(scene.indicator === 'hazard'
        ? (['left', 'right'] as const)
        : scene.indicator
          ? [scene.indicator]
          : []),
    ]);
  // Compared with undefined so that a charge of 0 still counts as electric.
  const electric = scene.charge !== undefined;
  const on = scene.indicator;
  stage.name('display', spotOf(294, 96, 178, 88));
  stage.name('right-dial', spotOf(506, 66, 210, 180));
  // The centre shows one thing: display text first, then the gear, then the speed. A speed of 0 is
  // still shown.
  const middle = scene.display
    ? textBox(scene.display, 292, 98, 182, 82, WHITE, 22)
    : scene.gear
      ? text(scene.gear, 383, 168, 64, WHITE)
      : scene.speed !== undefined
        ? text(String(scene.speed), 383, 160, 62, WHITE) +
          text('km/h', 383, 184, 17, '#B9C0C7', { medium: true })
        : '';
  // Up to four lights share a row and each row is centred on its own count: six lights make a row
  // of four and a row of two. The column restarts after four and there are only two rows, so the
  // layout holds eight.
  const rows = names.map((name, i) => {
    const first = Math.min(names.length, 4);
    const row = i < 4 ? 0 : 1;
    const count = row ? names.length - 4 : first;
    const size = names.length > 3 ? 40 : names.length > 2 ? 50 : 66;
    return lit(
      stage,
      name,
      383 + ((i % 4) - (count - 1) / 2) * Math.max(48, size + 4),
      (names.length > 4 ? 206 : 199 + size / 2) + row * 44,
      size,
    );
  });
  // Without `rpm` the needle rests at 2 when moving and 0.8 when stopped. Unlit arrows are drawn
  // dark so the panel keeps its shape. Fuel and temperature use the same place, so a scene should
  // give one or the other.
  return (
    panel() +
    dial(156, 163, scene.speed ?? 0, 220, 20, 'km/h') +
    (electric
      ? power(611, 163, scene.charge!)
      : dial(611, 163, scene.rpm ?? (scene.speed ? 2 : 0.8), 7, 1, 'tr/min × 1000', 6)) +
    rect(286, 88, 194, 106, '#16233F', 12) +
    middle +
    (on === 'left' || on === 'hazard'
      ? telltale('left', 322, 54, 50)
      : path('M301 54l22-17v9h19v16h-19v9z', '#2F333B')) +
    (on === 'right' || on === 'hazard'
      ? telltale('right', 444, 54, 50)
      : path('M465 54l-22-17v9h-19v16h19v9z', '#2F333B')) +
    rows.join('') +
    (scene.fuel !== undefined
      ? gauge(340, 280, scene.fuel, ['0', '1'], false, telltale('fuel', 302, 286, 28))
      : '') +
    (scene.temperature !== undefined
      ? gauge(
          340,
          280,
          scene.temperature,
          ['C', 'H'],
          true,
          telltale(scene.temperature > 0.85 ? 'coolant' : 'cold', 302, 286, 28),
        )
      : '')
  );
}

/** Charge of an electric car. */
function power(x: number, y: number, charge: number): string {
  const arc = (to: number, colour: string) => {
    // 25 points make 24 short straight segments, which pass for a curve at this size.
    const pts = Array.from({ length: 25 }, (_, i) =>
      polar(x, y, 92, (i / 24) * to)
        .map((v) => v.toFixed(1))
        .join(' '),
    );
    return stroke(`M${pts.join('L')}`, colour, 18);
  };
  // The arc never drops under 0.02, so a flat battery still shows a sliver, while the text gives
  // the real percentage. Below 0.15 it turns amber.
  return (
    circle(x, y, 124, '#2A2D34') +
    circle(x, y, 116, '#14161A') +
    arc(1, '#2F333B') +
    arc(Math.max(0.02, charge), charge < 0.15 ? AMBER : '#2FD566') +
    text(`${Math.round(charge * 100)} %`, x, y + 14, 44, WHITE) +
    text('batterie', x, y + 44, 16, '#B9C0C7', { medium: true })
  );
}
