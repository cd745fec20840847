import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { BACKDROPS, on } from './backdrops.ts';
import { SIGNS, type Sign } from './codes.ts';
import { draw } from './draw.ts';
import { change, go, ring } from './marks.ts';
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

describe('backdrops', () => {
  it('are all different, in every look and from every seat', () => {
    const names = Object.keys(BACKDROPS) as (keyof typeof BACKDROPS)[];
    for (const variant of [0, 1, 2, 3] as const)
      for (const from of ['car', 'motorcycle', 'bicycle', 'pavement'] as const) {
        const all = names.map((name) => draw(on(name, { variant, from })));
        assert.equal(new Set(all).size, names.length);
        for (const svg of all) assert.doesNotMatch(svg, /NaN|undefined|Infinity/);
      }
  });
});

describe('corrections', () => {
  const scene = on('country', {
    vehicles: [
      { kind: 'car', at: 8 },
      { kind: 'car', lane: -1, at: 20 },
    ],
  });
  /** The left edge of the ring, which is drawn last. */
  const ringed = (svg: string) => Number([...svg.matchAll(/<rect x="([-\d.]+)"/g)].at(-1)![1]);

  it('count things as the scene lists them, not as they are drawn', () => {
    assert.ok(ringed(draw(scene, [ring('vehicle2')])) < ringed(draw(scene, [ring('vehicle1')])));
  });

  it('refuse a mark that points at nothing, unless a change brings it in', () => {
    assert.throws(() => draw(scene, [ring('person1')]), /no "person1", only: .*vehicle2/);
    draw(scene, [change({ people: [{ kind: 'child' }] }), ring('person1')]);
    assert.throws(() => draw({ view: 'sign', signs: ['AB4'] }, [go('left')]), /needs a road/);
  });
});
