/*
 * Creates a map view after the first render and then keeps it in step with the inputs through
 * signals. Pins, the active one and the own position become one keyed record of what is shown; an
 * effect hands it to the view, which calls back for the element of a key. Frames take a separate
 * path: each is applied once, and only while the map has a size. Clicks and drags come back from
 * the view as keys or events and leave as outputs.
 */
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { environment } from '../../../../environments/environment';
import { MAPS, type MapView, type Margins } from '../../../platform/map/maps';
import type { Position } from '../../../platform/map/position';
import { QrnIcon } from '../../icon/qrn-icon';
import { Screen } from '../../screen/screen';
import { MAX_ZOOM, viewOf, type MapFrame } from '../map-frame';
import { dress, pinElement, type MapPin, type ShownPin } from './pin-element';

const HERE = 'here';
/**
 * The prefix keeps a pin whose id is 'here' apart from the key of the own position. A click cuts
 * the prefix off again before the id is emitted.
 */
const keyOf = (id: string) => `pin ${id}`;

/** The one map: pins, the active one, "you are here". It fills the box that its host gives it. */
@Component({
  selector: 'qrn-map',
  imports: [QrnIcon],
  templateUrl: './qrn-map.html',
  styleUrl: './qrn-map.css',
  // The pins are made outside the template: there may be a thousand.
  encapsulation: ViewEncapsulation.None,
  host: { '[attr.data-zoom]': 'zoom()' },
})
export class QrnMap {
  /** Where they crowd, the earlier ones are drawn. */
  readonly pins = input<readonly MapPin[]>([]);
  readonly active = input<string | null>(null);
  readonly here = input<Position | null>(null);
  /** Whose title shows without being asked for, until the map is touched. */
  readonly tell = input<'here' | 'active' | null>(null);
  /** Each new record moves the map, also one that says the same. */
  readonly frame = input<MapFrame>({ points: [] });
  readonly margins = input<Margins>({ top: 50, right: 50, bottom: 50, left: 50 });
  readonly minZoom = input(5);
  readonly zoomButtons = input<'top' | 'bottom' | 'none'>('top');
  /** For a map in a page that scrolls. */
  readonly twoFingers = input(false);
  readonly label = input('Carte');

  readonly pinChosen = output<string>();
  /** A click beside the pins, or the start of a drag. */
  readonly touched = output();

  readonly #maps = inject(MAPS);
  readonly #screen = inject(Screen);
  readonly #life = inject(DestroyRef);
  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  readonly #view = signal<MapView | null>(null);
  /** A hidden map has no size to fit anything into. */
  readonly #visible = signal(false);
  /**
   * Elements handed to the view, by key, so that a change of look can restyle them in place.
   */
  readonly #elements = new Map<string, HTMLElement>();
  /**
   * The last frame applied, compared by identity and not by content.
   */
  #framed?: MapFrame;

  protected readonly credit = environment.maps.credit;
  protected readonly maxZoom = MAX_ZOOM;
  protected readonly zoom = signal<number | null>(null);
  protected readonly failed = signal(false);
  protected readonly oneFinger = signal(false);

  /**
   * Writable, yet set anew whenever one of the three inputs changes. `here` is read only for that:
   * after a touch has hidden the title, a new position brings it back if `tell` still asks for it.
   */
  readonly #told = linkedSignal({
    source: () => ({ tell: this.tell(), here: this.here(), active: this.active() }),
    computation: ({ tell, active }): string | null =>
      tell === 'here' ? HERE : tell && active && keyOf(active),
  });

  readonly #shown = computed(() => {
    const [active, told, here] = [this.active(), this.#told(), this.here()];
    const shown = new Map<string, ShownPin>();
    // Pins go in by their order, the own position last. A repeated id keeps its first place in the
    // map but takes the later pin's data.
    for (const { id, position, title, activeLook = 'active' } of this.pins()) {
      const look = id === active ? (activeLook as ShownPin['look']) : 'default';
      shown.set(keyOf(id), { position, title, look, told: told === keyOf(id) });
    }
    const title = 'Tu es ici';
    if (here) shown.set(HERE, { position: here, title, look: 'here', told: told === HERE });
    return shown;
  });

  constructor() {
    afterNextRender(() => void this.#create());
    effect(() => this.#view()?.setZoomLimits(this.minZoom(), MAX_ZOOM));
    effect(() => this.#followFrame());
    effect(() => {
      const [view, shown] = [this.#view(), this.#shown()];
      // Only the view and the shown pins should trigger this; signals read while markers are
      // placed must not become dependencies.
      if (view) untracked(() => this.#place(view, shown));
    });
  }

  protected zoomBy(step: number): void {
    const view = this.#view();
    view?.setZoom(view.zoom + step);
  }

  async #create(): Promise<void> {
    const ground = this.ground().nativeElement;
    try {
      const view = await this.#maps.create(ground, {
        twoFingers: this.twoFingers(),
        draw: (key) => this.#draw(key),
        markerClicked: (key) =>
          key === HERE ? this.#told.set(HERE) : this.pinChosen.emit(key.slice(keyOf('').length)),
        touched: () => {
          this.#told.set(null);
          this.touched.emit();
        },
        moved: () => this.zoom.set(view.zoom),
      });
      // The component may have gone while the map was being created. Its destroy hook is not
      // registered yet, so the view has to be released here.
      if (this.#life.destroyed) view.destroy();
      else this.#keep(view, ground);
    } catch {
      this.failed.set(true);
    }
  }

  #keep(view: MapView, ground: HTMLElement): void {
    const hasSize = () => ground.clientWidth > 0 && ground.clientHeight > 0;
    // The observer would say so only a frame later.
    this.#visible.set(hasSize());
    const size = new ResizeObserver(() => {
      // The view learns its new size before a waiting frame can be let through.
      if (hasSize()) view.resized();
      this.#visible.set(hasSize());
    });
    size.observe(ground);
    if (this.twoFingers()) {
      // True only while a single finger moves; a second finger, lifting or a cancelled touch
      // resets it. Passive listeners don't hold up the page's scrolling.
      const count = ({ type, touches }: TouchEvent) =>
        this.oneFinger.set(type === 'touchmove' && touches.length === 1);
      for (const type of ['touchmove', 'touchend', 'touchcancel'] as const) {
        ground.addEventListener(type, count, { passive: true });
      }
    }
    // The observer stops first, so it can't call `resized` on a destroyed view.
    this.#life.onDestroy(() => {
      size.disconnect();
      view.destroy();
    });
    this.#view.set(view);
    // The first tiles are asked for now, not when the effects run next.
    view.setZoomLimits(this.minZoom(), MAX_ZOOM);
    // The effect will run for the same frame later, but finds it in `#framed` and leaves the map
    // alone.
    this.#followFrame();
  }

  #followFrame(): void {
    const [view, frame] = [this.#view(), this.frame()];
    // While hidden, the frame isn't noted as done, so it is applied once the map gets a size.
    // Hiding and showing again with the same frame object doesn't undo the student's panning.
    if (!view || !this.#visible() || frame === this.#framed) return;
    this.#framed = frame;
    // Untracked, so that a change of margins, zoom or window width alone doesn't move the map.
    untracked(() => this.#show(view, frame));
  }

  #show(view: MapView, frame: MapFrame): void {
    if (frame.points.length > 1) return view.fit(frame.points, this.margins());
    // Before the view has reported a zoom, the lowest one stands in. With the default 5, a single
    // point without a wanted zoom is therefore shown at street level, 16.
    const { position, zoom, offset } = viewOf(frame, this.margins(), {
      zoom: this.zoom() ?? this.minZoom(),
      height: this.ground().nativeElement.clientHeight,
      wideWindow: this.#screen.desktop(),
    });
    view.moveTo(position, zoom, offset);
  }

  #place(view: MapView, shown: Map<string, ShownPin>): void {
    view.setMarkers(
      [...shown].map(([key, { position, look }]) => ({ key, position, onTop: look !== 'default' })),
    );
    // Restyles elements still in the document and forgets the rest, so that the map of elements
    // doesn't grow. Deleting the current entry during this loop is allowed for a Map.
    for (const [key, element] of this.#elements) {
      const pin = shown.get(key);
      if (pin && element.isConnected) dress(element, pin);
      else this.#elements.delete(key);
    }
  }

  /**
   * Called by the view when it needs a marker's element. If the pin has left the record meanwhile,
   * the button stays without look and title.
   */
  #draw(key: string): HTMLElement {
    const element = pinElement();
    const pin = this.#shown().get(key);
    if (pin) dress(element, pin);
    this.#elements.set(key, element);
    return element;
  }
}
