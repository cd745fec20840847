// What a correction draws into its question's picture.
import type { Lane, RoadScene, Scene, TopScene } from './scene.ts';

/**
 * A thing of the scene, numbered from 1 in the order in which the scene lists them (signs that share
 * a post count once); or a place in the picture, 767 × 326: x, y and a radius (or half a width and height).
 */
export type Target =
  | `${'vehicle' | 'person' | 'animal' | 'thing' | 'sign' | 'light' | 'telltale' | 'line' | 'half'}${number}`
  | 'us'
  | 'clue'
  | 'mirror'
  | 'left-mirror'
  | 'right-mirror'
  | 'speed'
  | 'display'
  | 'right-dial'
  | 'junction'
  | 'zebra'
  | 'centre'
  | [x: number, y: number, radius?: number, halfHeight?: number];

export type Tone = 'look' | 'good' | 'bad';
export type Way =
  'straight' | 'left' | 'right' | 'move-left' | 'move-right' | 'overtake' | 'u-turn';

export type Mark =
  | { mark: 'ring'; on: Target; tone: Tone; text?: string }
  | { mark: 'order'; of: Target[] }
  | { mark: 'gap' | 'arrow'; from: Target; to: Target; text?: string }
  | { mark: 'way'; way: Way; tone: Tone; text?: string }
  | { mark: 'halt'; at: number; text?: string }
  | { mark: 'area'; lane: Lane; from: number; to: number; tone: Tone; text?: string }
  | { mark: 'stopping'; reaction: number; braking: number }
  | { mark: 'note'; text: string }
  | { mark: 'change'; change: Partial<RoadScene> | Partial<TopScene> | Partial<Scene> }
  | { mark: 'instead'; scene: Scene };

/** A yellow ring around the clue. */
export const ring = (on: Target, text?: string): Mark => ({ mark: 'ring', on, tone: 'look', text });
/** A green ring with a tick. */
export const good = (on: Target, text?: string): Mark => ({ mark: 'ring', on, tone: 'good', text });
/** A red ring with a cross. */
export const bad = (on: Target, text?: string): Mark => ({ mark: 'ring', on, tone: 'bad', text });
/** 1, 2, 3: who goes first. */
export const order = (...of: Target[]): Mark => ({ mark: 'order', of });
/** A distance between two things. */
export const gap = (from: Target, to: Target, text: string): Mark => ({
  mark: 'gap',
  from,
  to,
  text,
});
/** Where somebody is about to go. */
export const arrow = (from: Target, to: Target, text?: string): Mark => ({
  mark: 'arrow',
  from,
  to,
  text,
});
/** A line of words at the top. */
export const note = (text: string): Mark => ({ mark: 'note', text });
/** The same scene a moment later, or with more in it: `change({ blindSpots: true })`. */
export const change = (to: Extract<Mark, { mark: 'change' }>['change']): Mark => ({
  mark: 'change',
  change: to,
});
/** Another scene, such as the same place from above. */
export const instead = (scene: Scene): Mark => ({ mark: 'instead', scene });

// On the ground of a road scene:

/** Our way, in green. */
export const go = (way: Way, text?: string): Mark => ({ mark: 'way', way, tone: 'good', text });
/** The way that we may not take, in red. */
export const noGo = (way: Way, text?: string): Mark => ({ mark: 'way', way, tone: 'bad', text });
/** Where we stop, in metres. */
export const halt = (at: number, text?: string): Mark => ({ mark: 'halt', at, text });
/** A stretch of a lane: what must stay free, what we can't see. */
export const area = (lane: Lane, from: number, to: number, tone: Tone, text?: string): Mark => ({
  mark: 'area',
  lane,
  from,
  to,
  tone,
  text,
});
/** The metres of reaction and of braking, and their sum. */
export const stopping = (reaction: number, braking: number): Mark => ({
  mark: 'stopping',
  reaction,
  braking,
});
