import { cabin } from './cabin/index.ts';
import { dashboard } from './cockpit/dashboard.ts';
import { road } from './road/index.ts';
import type { Scene } from './scene.ts';
import { signScene } from './signs/scene.ts';
import { thingScene } from './things/index.ts';
import { junction } from './top/junction.ts';
import { street } from './top/street.ts';

/** The picture of a scene as SVG text, 767 × 326. */
export function draw(scene: Scene): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 767 326">${inner(scene)}</svg>`;
}

function inner(scene: Scene): string {
  switch (scene.view) {
    case 'road':
      return road(scene);
    case 'top':
      return /^(crossroads|T|roundabout)/.test(scene.layout) ? junction(scene) : street(scene);
    case 'dashboard':
      return dashboard(scene);
    case 'sign':
      return signScene(scene);
    case 'cabin':
      return cabin(scene);
    case 'thing':
      return thingScene(scene);
  }
}
