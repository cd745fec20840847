/*
 * Turns a scene and its correction marks into one SVG string. Marks that change or replace the
 * scene are folded into it first; inner then picks the drawer for its view, and overlay adds its
 * part on top. One Stage passes through both calls.
 */
import { cabin } from './cabin/index.ts';
import { dashboard } from './cockpit/dashboard.ts';
import { onGround } from './correction/ground.ts';
import { overlay } from './correction/index.ts';
import type { Mark } from './marks.ts';
import { sideBySide } from './pair.ts';
import { road } from './road/index.ts';
import type { Scene } from './scene.ts';
import { signScene } from './signs/scene.ts';
import { Stage } from './stage.ts';
import { thingScene } from './things/index.ts';
import { junction } from './top/junction.ts';
import { street } from './top/street.ts';

/** The picture of a scene as SVG text, 767 × 326; with marks, that of a correction. */
export function draw(asked: Scene, marks: readonly Mark[] = []): string {
  const scene = marks.reduce(changed, asked);
  const stage = new Stage();
  // inner has to run first: drawers such as sideBySide record spots on the stage, and overlay is
  // handed that same stage.
  const svg = inner(scene, stage, marks) + overlay(marks, stage, scene);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 767 326">${svg}</svg>`;
}

function changed(scene: Scene, mark: Mark): Scene {
  if (mark.mark === 'instead') return mark.scene;
  return mark.mark === 'change' ? ({ ...scene, ...mark.change } as Scene) : scene;
}

function inner(scene: Scene, stage: Stage, marks: readonly Mark[]): string {
  switch (scene.view) {
    case 'road':
      return road(scene, stage, (v) => marks.map((mark) => onGround(mark, v, scene)).join(''));
    case 'top':
      return (/^(crossroads|T|roundabout)/.test(scene.layout) ? junction : street)(scene, stage);
    case 'dashboard':
      return dashboard(scene, stage);
    case 'sign':
      return signScene(scene, stage);
    case 'cabin':
      return cabin(scene, stage);
    case 'thing':
      return thingScene(scene, stage);
    case 'pair':
      // A half gets its own Stage and no marks, so what it records stays out of the outer
      // picture's numbering.
      return sideBySide(scene, stage, (half) => inner(half, new Stage(), []));
  }
}
