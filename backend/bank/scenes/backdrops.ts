/*
 * Names ready-made road settings and builds a full scene from one of them plus a question's own
 * details.
 */
import type { RoadScene } from './scene.ts';

/**
 * `view` is left out because `on` sets it. The merge there is shallow: for 'roundabout', giving a
 * new `junction` replaces the whole object, `at: 12` included, while `giveWayLine` stays at 11.6
 * unless it is given as well. `satisfies` checks each backdrop yet keeps the exact keys, so a
 * misspelt name fails to compile.
 */
type Parts = Omit<RoadScene, 'view'>;

/** Places ready to drive in. */
export const BACKDROPS = {
  motorway: { place: 'motorway', lanes: 3, speed: 120 },
  roundabout: {
    place: 'suburb',
    high: true,
    junction: { kind: 'roundabout', at: 12 },
    giveWayLine: 11.6,
    speed: 20,
  },
  village: { place: 'village', centre: 'none', speed: 40 },
  boulevard: { place: 'boulevard', speed: 45 },
  mountain: { place: 'mountain', bend: 'right', centre: 'solid', speed: 50 },
  night: { place: 'country', time: 'night', speed: 80 },
  rain: { place: 'forest', weather: 'rain', speed: 70 },
  carpark: { place: 'carpark', speed: 10 },
  garage: { place: 'garage', speed: 5 },
  tunnel: { place: 'tunnel', centre: 'solid', speed: 70 },
  crossing: { place: 'city', high: true, junction: { kind: 'crossroads', at: 13 }, speed: 30 },
  railway: {
    place: 'country',
    high: true,
    railway: { at: 12, barriers: 'up', lights: 'off' },
    speed: 30,
  },
  street: { place: 'city', rightLane: 'parking', speed: 30 },
  country: { place: 'country', speed: 80 },
} satisfies Record<string, Parts>;

/** A road scene on one of the backdrops; what is given replaces what the backdrop has. */
export const on = (backdrop: keyof typeof BACKDROPS, parts: Parts = {}): RoadScene => ({
  view: 'road',
  ...BACKDROPS[backdrop],
  ...parts,
});
