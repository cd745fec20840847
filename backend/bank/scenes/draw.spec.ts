import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { SIGNS, type Sign } from './codes.ts';
import { draw } from './draw.ts';
import type { RoadScene } from './scene.ts';

const show = (sign: string) => draw({ view: 'sign', signs: [sign as Sign] });
/** How far right each part of a picture was put. */
const places = (svg: string) =>
  [...svg.matchAll(/translate\(([-\d.]+) /g)].map((m) => Number(m[1]));

describe('pictures', () => {
  it('has a drawing for every sign', () => {
    for (const code of Object.keys(SIGNS)) show(code.endsWith(':') ? `${code}50` : code);
  });

  it('names the sign that it does not know', () => {
    assert.throws(() => show('B99'), /"B99"/);
    assert.throws(() => show('B14'), /needs a text/);
  });

  it('draws words as outlines, whatever their spaces', () => {
    const svg = show('EB10:Saint\u00a0Julien\u202f!');
    assert.doesNotMatch(svg, /<text|Julien/);
    assert.throws(() => show('EB10:<b>'), /no letter "<"/);
  });

  it('keeps to the right: oncoming traffic is on our left', () => {
    const at = (it: NonNullable<RoadScene['vehicles']>[number]) =>
      places(draw({ view: 'road', mirror: false, place: 'country', vehicles: [it] })).at(-1)!;
    const ours = at({ kind: 'bicycle', at: 20 });
    assert.ok(at({ kind: 'bicycle', at: 20, lane: -1 }) < ours);
    assert.ok(at({ kind: 'bicycle', at: 20, lane: 'shoulder' }) > ours);
  });
});
