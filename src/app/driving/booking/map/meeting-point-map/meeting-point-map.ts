import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  contentChild,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { gearboxShown } from '../../../../core/meeting-points/formats';
import type { GearboxType, MeetingPoint } from '../../../../core/meeting-points/meeting-point';
import { Notices } from '../../../../core/ports/notices';
import type { Place } from '../../../../platform/map/geocoder';
import type { Position } from '../../../../platform/map/position';
import { closeOnBack } from '../../../../ui';
import {
  QrnAddressField,
  type AddressShortcut,
  type UnplacedText,
} from '../../../../ui/map/address-field/qrn-address-field';
import { GearboxToggle } from '../../../../ui/map/gearbox-toggle';
import { QrnMap } from '../../../../ui/map/map/qrn-map';
import { TapGuard } from '../../../../ui/taps/tap-guard';
import { wideMap } from '../map-layout';
import type { PointSearch } from '../point-search';
import { AT_REST, riseOf, type PanelStop } from '../sliding-panel/panel-stops';
import { SlidingPanel } from '../sliding-panel/sliding-panel';

/** On a phone a chosen point stands so much higher, above the raised panel. */
const LIFT = 187;
/** What the open point's card covers of a wide map. */
const CARD = 338;
/** A keyboard takes at least this much of the window. */
const KEYBOARD = 150;

/**
 * The map of meeting points with its search panel. It fills the rest of a full-width page.
 *
 *     <meeting-point-map [search]="search" [points]="points()" [gearbox]="gearbox()" [open]="…">
 *       <point-results [search]="search" … />         below the field and the toggle
 *       <ng-template #point>…</ng-template>           the open point: a card, on a phone in the panel
 *     </meeting-point-map>
 */
@Component({
  selector: 'meeting-point-map',
  imports: [GearboxToggle, NgTemplateOutlet, QrnAddressField, QrnMap, SlidingPanel],
  templateUrl: './meeting-point-map.html',
  styleUrl: './meeting-point-map.css',
  host: { '[class.wide]': 'wide()' },
})
export class MeetingPointMap {
  readonly search = input.required<PointSearch>();
  /** All of them: those of the gearbox get a pin. */
  readonly points = input.required<readonly MeetingPoint[]>();
  readonly gearbox = input.required<string>();
  /** The toggle's name for both gearboxes; without it there is no such choice. */
  readonly allGearboxes = input('');
  /** A meeting point is open. */
  readonly open = input(false);
  /** On a phone the open point covers the whole map. */
  readonly covering = input(false);
  readonly shortcuts = input<readonly AddressShortcut[]>([]);
  readonly shortcutNote = input('');
  readonly busy = input(false);
  /** For a map in a page that scrolls. */
  readonly twoFingers = input(false);

  /** A pin was tapped; it is marked and in view already. */
  readonly pointChosen = output<MeetingPoint>();
  /** The open point is to close: Back, Escape, a new search or the delete button. */
  readonly closed = output();
  readonly gearboxChosen = output<GearboxType>();
  /** An address was confirmed, whether it could be placed or not. */
  readonly addressChosen = output<string>();
  readonly shortcutChosen = output<AddressShortcut>();

  readonly #notices = inject(Notices);
  readonly #taps = inject(TapGuard);
  protected readonly wide = wideMap();
  protected readonly point = contentChild('point', { read: TemplateRef });
  private readonly field = viewChild.required(QrnAddressField);
  private readonly card = viewChild<ElementRef<HTMLElement>>('card');

  protected readonly typing = signal(false);
  /** On a phone the open point takes the place of the search. */
  protected readonly replaced = computed(() => this.open() && !this.wide());
  protected readonly inPanel = computed(() => this.replaced() && !this.covering());
  protected readonly stop = linkedSignal<boolean, PanelStop>({
    source: this.inPanel,
    computation: (inPanel) => (inPanel ? 'mid-results' : 'low'),
  });

  /** The results come first, and so keep their pins where these crowd. */
  protected readonly pins = computed(() => {
    const found = new Set(
      this.search()
        .results()
        .map(({ id }) => id),
    );
    return this.points()
      .filter(({ gearbox_type }) => gearboxShown(this.gearbox(), gearbox_type))
      .map(({ id, name, position }) => ({ id, title: name, position }))
      .sort((a, b) => Number(found.has(b.id)) - Number(found.has(a.id)));
  });
  protected readonly frame = computed(() => {
    const frame = this.search().frame();
    return this.wide() ? frame : { ...frame, lift: LIFT };
  });
  protected readonly margins = computed(() => {
    const left = this.wide() && this.search().active() ? CARD : 50;
    // On a phone all results show above the panel once it is half-way down.
    const risen = !this.wide() && this.frame().points.length > 1 ? riseOf('mid', innerHeight) : 0;
    return { top: 70, right: 50, bottom: AT_REST + risen + 16, left };
  });

  constructor() {
    closeOnBack(() => this.closed.emit(), this.open);
    this.#followKeyboard();
    // Who chose by keyboard goes on in the open point, and afterwards where they were.
    afterRenderEffect((onCleanup) => {
      const card = this.card()?.nativeElement;
      if (!card) return;
      const before = document.activeElement as HTMLElement | null;
      card.focus({ preventScroll: true });
      onCleanup(() => {
        if (document.activeElement === document.body) before?.focus({ preventScroll: true });
      });
    });
  }

  /** Searches around a written address. */
  searchAddress(text: string): Promise<void> {
    return this.field().search(text);
  }

  searchAround(position: Position): void {
    this.closed.emit();
    this.stop.set('full');
    void this.search().search(position);
  }

  leaveField(): void {
    this.field().blur();
  }

  protected placeChosen({ label, position }: Place): void {
    this.addressChosen.emit(label);
    this.searchAround(position);
  }

  protected unplaced({ text }: UnplacedText): void {
    this.addressChosen.emit(text);
    const failure = 'La géolocalisation a échoué, réessaie dans quelques minutes';
    this.#notices.toast({ text: failure, kind: 'failed', duration: 5000 });
  }

  protected cleared(): void {
    this.closed.emit();
    this.search().clear();
  }

  protected focusChanged(typing: boolean): void {
    this.typing.set(typing);
    if (typing) this.raise();
    // Whoever looked for nothing gets the map back.
    else if (this.search().state() === 'none') this.stop.set('low');
  }

  /** Without the focus in the field the panel slides away: not from under a finger. */
  protected holdPanel(event: MouseEvent): void {
    const isButton = !(event.target as Element).closest('qrn-address-field, .scroller');
    if (this.typing() && !this.wide() && isButton) event.preventDefault();
  }

  protected chooseGearbox(gearbox: GearboxType): void {
    this.leaveField();
    // The second half of a double tap would hit the map.
    this.#taps.renew();
    this.gearboxChosen.emit(gearbox);
  }

  /** By the student's hand: there it stays. */
  protected panelMoved(stop: PanelStop): void {
    this.leaveField();
    this.stop.set(stop);
  }

  protected raise(): void {
    if (this.stop() === 'low') this.stop.set('mid');
  }

  protected pinChosen(id: string): void {
    const point = this.points().find((one) => one.id === id);
    if (!point) return;
    this.search().show(point);
    this.pointChosen.emit(point);
    if (this.wide()) return;
    this.search().clear({ stays: true });
    this.mapTouched();
  }

  protected mapTouched(): void {
    this.leaveField();
    this.stop.set('low');
  }

  /** Half-way up, the suggestions would lie under a phone's keyboard. */
  #followKeyboard(): void {
    const view = globalThis.visualViewport;
    let whole = view?.height ?? 0;
    let isUp = false;
    const makeRoom = () => {
      // A phone was turned.
      if (!this.typing()) whole = view!.height;
      const wasUp = isUp;
      isUp = this.typing() && whole - view!.height > KEYBOARD;
      // In a browser it lies over the page. In the application the page shrinks.
      if (isUp && innerHeight - view!.height > KEYBOARD) this.stop.set('full');
      // Android puts it away and stays in the field.
      if (isUp || !wasUp) return;
      if (!this.search().text() && !this.shortcuts().length) this.leaveField();
    };
    view?.addEventListener('resize', makeRoom);
    inject(DestroyRef).onDestroy(() => view?.removeEventListener('resize', makeRoom));
  }
}
