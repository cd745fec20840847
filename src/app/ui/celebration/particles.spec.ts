/*
 * Runs the particle effects frame by frame without a canvas, counting calls to `step`, which
 * returns false once nothing is left to draw.
 */
import { Confetti, falls } from './confetti';
import { Firework } from './firework';

const width = 375;
const height = 800;

/** How many frames until none is left; at most `most`. */
function frames(confetti: Confetti, most: number): number {
  // Gives the number of the step that returned false, so an effect that is empty from the start
  // gives 1.
  for (let frame = 1; frame <= most; frame++) if (!confetti.step(width, height)) return frame;
  return Infinity;
}

test('a shower ends by itself, the rain when it is wound down', () => {
  const shower = new Confetti(falls.shower);
  shower.throw(falls.shower.count(width), width, height);
  expect(shower.particles).toHaveLength(125);
  expect(new Set(shower.particles.slice(0, 10).map(({ color }) => color)).size).toBe(1);
  expect(frames(shower, 300)).toBeLessThan(300);

  const rain = new Confetti(falls.rain);
  rain.throw(falls.rain.count(width), width, height);
  // The rain must outlast all 1000 frames; only after `deactivate` may the same instance run dry.
  expect(frames(rain, 1000)).toBe(Infinity);
  rain.deactivate();
  expect(frames(rain, 300)).toBeLessThan(300);

  const none = new Confetti(falls.shower);
  none.throw(0, 2, height);
  expect(frames(none, 1)).toBe(1);
});

test('a burst has 1200 streaks at most and fades in 84 frames', () => {
  const firework = new Firework();
  firework.burst(100, 100, 5000, false);
  expect(firework.particles).toHaveLength(1200);
  // Starts at 1 because the step that returns false is counted too: 83 true steps make 84.
  let shown = 1;
  while (firework.step()) shown++;
  expect(shown).toBe(84);
});
