import { part } from '../part';
import type { Position } from './position';

/** In pixels. */
export interface Margins {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

/** Something that stands on the map. */
export interface Marker {
  key: string;
  position: Position;
  /** Above the others, and never left out where they crowd. */
  onTop: boolean;
}

export interface MapOptions {
  /** One finger scrolls the page, two move the map. */
  twoFingers: boolean;
  /** Makes a marker's element, which is laid with its top left corner on the position. */
  draw(key: string): HTMLElement;
  markerClicked(key: string): void;
  /** A click beside the markers, or the start of a drag. */
  touched(): void;
  moved(): void;
}

export interface MapView {
  readonly zoom: number;
  setZoom(zoom: number): void;
  setZoomLimits(min: number, max: number): void;
  /** Shows the position so many pixels to the right of and below the middle. */
  moveTo(position: Position, zoom: number, offset: { x: number; y: number }): void;
  fit(positions: readonly Position[], margins: Margins): void;
  setMarkers(markers: readonly Marker[]): void;
  /** Its element has another size. */
  resized(): void;
  destroy(): void;
}

export interface Maps {
  /** Shows nothing until it is first moved. Rejects when the map's code doesn't come. */
  create(element: HTMLElement, options: MapOptions): Promise<MapView>;
}

export const MAPS = part<Maps>('maps', () => {
  // Kept: even of code that is there already, `import()` answers only in a later task.
  let code: typeof import('./leaflet-map') | undefined;
  return {
    create: async (element, options) => {
      code ??= await import('./leaflet-map');
      return new code.LeafletMap(element, options);
    },
  };
});
