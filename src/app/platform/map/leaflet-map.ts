/*
 * Draws a map with Leaflet and keeps on it just the markers that are near the view and have room.
 * Moves asked for from outside go through one gate, which holds them back while a zoom is being
 * animated. When the library reports the end of a movement, the markers are drawn again, the owner
 * is told, and then the move that waited is made. Until a first move has given the map a centre
 * and a zoom, nothing is drawn and the owner hears of no movement.
 */
import * as L from 'leaflet/dist/leaflet-src.esm.js';
import styles from 'leaflet/dist/leaflet.css' with { loader: 'text' };
import { environment } from '../../../environments/environment';
import { wantsLessMotion } from '../less-motion';
import type { MapOptions, MapView, Margins, Marker } from './maps';
import type { Position } from './position';
import { uncrowded } from './uncrowded';

/** From this zoom on every marker is drawn, however near the next one stands. */
const STREET_ZOOM = 16;
/** Markers are ready this far around the view, as a share of its size. */
const AROUND = 0.5;
/** What margins must leave of a small map, in pixels. */
const LEAST_ROOM = 80;

// In a layer, so that every rule of ours comes before the library's.
const sheet = document.createElement('style');
// A browser without layers would skip the whole block, so it gets the plain styles; knowing
// "revert-layer" is the sign that it has layers.
sheet.textContent = CSS.supports('color: revert-layer') ? `@layer map { ${styles} }` : styles;
// First in the head: without layers, a later rule of equal weight still wins over the library's.
document.head.prepend(sheet);

export class LeafletMap implements MapView {
  readonly #map: L.Map;
  readonly #options: MapOptions;
  /**
   * By key, the markers that are on the map now. They are kept from one drawing to the next, so an
   * element is made only when its key comes into reach.
   */
  readonly #drawn = new Map<string, L.Marker>();
  #markers: readonly Marker[] = [];
  /** The markers that have room at a zoom. */
  #roomy: { zoom: number; markers: readonly Marker[] } | null = null;
  /**
   * Set by the first move. Before it the map has no view, and asking for its bounds would throw.
   */
  #placed = false;
  #zooming = false;
  /** The library drops a move that is asked for while it zooms. */
  #nextMove: (() => void) | null = null;

  constructor(element: HTMLElement, options: MapOptions) {
    this.#options = options;
    const calm = wantsLessMotion();
    this.#map = L.map(element, {
      zoomControl: false,
      attributionControl: false,
      trackResize: false,
      dragging: !(options.twoFingers && matchMedia('(pointer: coarse)').matches),
      zoomAnimation: !calm,
      fadeAnimation: !calm,
      inertia: !calm,
    });
    L.tileLayer(environment.maps.tiles, { maxZoom: 19, updateWhenIdle: false }).addTo(this.#map);
    this.#map
      .on('click dragstart', options.touched)
      .on('zoomanim', () => (this.#zooming = true))
      .on('moveend', () => this.#settled());
  }

  get zoom(): number {
    return this.#map.getZoom();
  }

  setZoom(zoom: number): void {
    this.#move(() => this.#map.setZoom(zoom));
  }

  setZoomLimits(min: number, max: number): void {
    this.#map.setMinZoom(min).setMaxZoom(max);
  }

  moveTo(position: Position, zoom: number, { x, y }: { x: number; y: number }): void {
    // The centre goes the opposite way: with x = 100 it lies 100 pixels left of the position,
    // which then appears 100 pixels right of the middle.
    const centre = this.#map.unproject(this.#map.project(position, zoom).subtract([x, y]), zoom);
    this.#move(() => this.#map.setView(centre, zoom));
  }

  fit(positions: readonly Position[], { top, right, bottom, left }: Margins): void {
    const size = this.#map.getSize();
    // The part of the margins that can be granted. In a room of 300 pixels, margins of 440 are
    // scaled by (300 - 80) / 440 = 0.5 to 220, which leaves 80; smaller ones stay whole.
    const share = (room: number, taken: number) =>
      Math.min(1, Math.max(room - LEAST_ROOM, 0) / (taken || 1));
    const [x, y] = [share(size.x, left + right), share(size.y, top + bottom)];
    this.#move(() =>
      this.#map.fitBounds(L.latLngBounds([...positions]), {
        paddingTopLeft: [left * x, top * y],
        paddingBottomRight: [right * x, bottom * y],
      }),
    );
  }

  setMarkers(markers: readonly Marker[]): void {
    this.#markers = markers;
    this.#roomy = null;
    // During a zoom the drawing is left to the end of the movement, which finds the new list.
    if (this.#placed && !this.#zooming) this.#drawMarkers();
  }

  resized(): void {
    this.#map.invalidateSize();
  }

  destroy(): void {
    this.#nextMove = null;
    // Keeps the movement that is still ending from drawing markers or calling the owner.
    this.#placed = false;
    // The timer that ends a zoom would fail on a map that is gone.
    if (this.#zooming) this.#map.once('moveend', () => setTimeout(() => this.#map.remove()));
    else this.#map.remove();
  }

  #move(move: () => void): void {
    this.#placed = true;
    // One move waits at most: a later one takes its place.
    if (this.#zooming) this.#nextMove = move;
    else move();
  }

  #settled(): void {
    this.#zooming = false;
    if (!this.#placed) return;
    this.#drawMarkers();
    this.#options.moved();
    const move = this.#nextMove;
    this.#nextMove = null;
    move?.();
  }

  #drawMarkers(): void {
    const view = this.#map.getBounds();
    const near = view.pad(AROUND);
    const wanted = this.#withRoom().filter(({ position }) => near.contains(position));
    const keys = new Set(wanted.map(({ key }) => key));
    for (const [key, drawn] of this.#drawn) {
      if (keys.has(key)) continue;
      drawn.remove();
      this.#drawn.delete(key);
    }
    for (const { key, position, onTop } of wanted) {
      // A marker that is already drawn isn't drawn anew, even if its position or height has
      // changed; these are adjusted below.
      const drawn = this.#drawn.get(key) ?? this.#add(key, position);
      const height = onTop ? 10_000 : 0;
      if (!drawn.getLatLng().equals(position)) drawn.setLatLng(position);
      if (drawn.options.zIndexOffset !== height) drawn.setZIndexOffset(height);
      // The keyboard doesn't go to what can't be seen.
      const element = drawn.getElement()!.firstElementChild as HTMLElement;
      element.tabIndex = view.contains(position) ? 0 : -1;
    }
  }

  #withRoom(): readonly Marker[] {
    const { zoom } = this;
    if (zoom >= STREET_ZOOM) return this.#markers;
    // Distances in pixels between markers change with the zoom but not when the map is dragged, so
    // the choice holds until the zoom or the list changes.
    if (this.#roomy?.zoom !== zoom) {
      // Markers on top take no part in the crowding: they are never left out, and they push no
      // other out.
      const spots = this.#markers
        .filter(({ onTop }) => !onTop)
        .map((marker) => ({ marker, ...this.#map.project(marker.position, zoom) }));
      const onTop = this.#markers.filter(({ onTop }) => onTop);
      this.#roomy = { zoom, markers: [...onTop, ...uncrowded(spots).map(({ marker }) => marker)] };
    }
    return this.#roomy.markers;
  }

  #add(key: string, position: Position): L.Marker {
    const icon = L.divIcon({ html: this.#options.draw(key), className: '', iconSize: [0, 0] });
    const marker = L.marker(position, { icon, keyboard: false, riseOnHover: true })
      .on('click', () => this.#options.markerClicked(key))
      .addTo(this.#map);
    this.#drawn.set(key, marker);
    return marker;
  }
}
