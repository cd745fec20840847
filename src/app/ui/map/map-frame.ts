import type { Margins } from '../../platform/map/maps';
import type { Position } from '../../platform/map/position';

/** What a map is to show: all these points; France when there is none. */
export interface MapFrame {
  points: readonly Position[];
  /** For one point. Without it a close zoom stays, and from afar the map goes down to the street. */
  zoom?: number | 'kept';
  /** For one point: so many pixels above the middle of what the margins leave. */
  lift?: number;
}

export const FRANCE: Position = { lat: 46.927638, lng: 1.713749 };
export const MAX_ZOOM = 18;
const CLOSE_ZOOM = 11;
const STREET_ZOOM = 16;
/** The height of the active pin. */
const PIN = 74;

/** Where a frame of one point, or none, puts the map. */
export function viewOf(
  { points: [point], zoom, lift = 0 }: MapFrame,
  { top, right, bottom, left }: Margins,
  map: { zoom: number; height: number; wideWindow: boolean },
): { position: Position; zoom: number; offset: { x: number; y: number } } {
  if (!point) return { position: FRANCE, zoom: map.wideWindow ? 6 : 5, offset: { x: 0, y: 0 } };
  const kept = zoom === 'kept' || (zoom === undefined && map.zoom >= CLOSE_ZOOM);
  const highest = Math.min(PIN - map.height / 2, 0);
  return {
    position: point,
    zoom: kept ? map.zoom : (zoom ?? STREET_ZOOM),
    offset: { x: (left - right) / 2, y: Math.max((top - bottom) / 2 - lift, highest) },
  };
}
