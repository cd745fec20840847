/*
 * Keeps the state of the map search in signals and turns each answer of the meeting-point service
 * into cards, one active card and a frame for the map. Searches and pin choices draw their numbers
 * from one shared counter, so an answer that comes after a newer request changes nothing. The pins
 * are loaded apart from that and are checked against the gearbox they were asked for. An instance
 * must be created in an injection context, because its fields inject.
 */
import { computed, inject, signal } from '@angular/core';
import { pinTitle } from '../../../../core/meeting-points/formats';
import type { MeetingPointSummary } from '../../../../core/meeting-points/meeting-point';
import { PointsDeRendezVousService } from '../../../../core/meeting-points/points-de-rendez-vous-service';
import { GEOCODER } from '../../../../platform/map/geocoder';
import { samePosition, type Position } from '../../../../platform/map/position';
import type { MapFrame } from '../../../../ui/map/map-frame';
import { wideMap } from '../../map/map-layout';
import type { MapNoticeKind } from '../map-notice';
import { cardOfPin, cardOfResult, type ResultCard } from './result-card';

const FRAMED_POINTS = 5;
const TOWN_ZOOM = 12;
/** On a phone a point stands so much higher, above the cards. */
const LIFT = { expanded: 133.5, collapsed: 50 };

/** What the finder shows: pins, the search, its cards, and the one of them that is active. */
export class Finder {
  readonly #service = inject(PointsDeRendezVousService);
  readonly #geocoder = inject(GEOCODER);
  readonly #wide = wideMap();
  readonly #points = signal<readonly MeetingPointSummary[]>([]);
  /** The pin whose card is on its way. */
  readonly #opening = signal<string | null>(null);
  /** A change of gearbox repeats only a search that the visitor typed. */
  #searched: { position: Position; typed: boolean } | null = null;
  /** Counts what was asked for the cards: only the last answer shows. */
  #asked = 0;

  readonly gearbox = signal('all');
  readonly text = signal('');
  readonly searching = signal(false);
  readonly here = signal<Position | null>(null);
  readonly cards = signal<readonly ResultCard[]>([]);
  readonly activeCard = signal<ResultCard | null>(null);
  /** On a phone the cards show their tabs. */
  readonly expanded = signal(false);
  readonly frame = signal<MapFrame>({ points: [] });
  readonly notice = signal<MapNoticeKind | null>(null);

  readonly busy = computed(() => this.searching() || this.#opening() !== null);
  readonly pins = computed(() =>
    this.#points().map((point) => ({ ...point, title: pinTitle(point) })),
  );
  /**
   * Cards carry no pin id, so the active card's pin is found by its position. A pin still loading
   * goes first, which marks it before its card exists.
   */
  readonly activePin = computed(() => {
    const position = this.activeCard()?.position ?? null;
    const pin = this.#points().find((point) => samePosition(point.position, position));
    return this.#opening() ?? pin?.id ?? null;
  });

  async loadPoints(): Promise<void> {
    const gearbox = this.gearbox();
    const answer = await this.#service.fetchLocations(gearbox);
    // The gearbox changed during the request, so this answer is outdated; the call that setGearbox
    // started for the new value fills the pins.
    if (gearbox !== this.gearbox()) return;
    if (answer.ok) this.#points.set(answer.value.filter(({ active }) => active));
    else this.notice.set('locationError');
  }

  /** Around the position that the public site names. Its address, if it has one, goes into the field. */
  async searchGiven(position: Position): Promise<void> {
    // Runs synchronously up to its first await, so #searched already holds this very object when
    // the geocoder is asked.
    void this.search(position, false);
    const places = await this.#geocoder.reverse(position);
    // Compares by reference: after another search or a reset the address no longer belongs to what
    // is shown, and a text already in the field is kept.
    const stands = this.#searched?.position === position && !this.text();
    if (stands && places?.[0]) this.text.set(places[0].label);
  }

  async search(position: Position, typed = true): Promise<void> {
    const current = this.#ask();
    this.#searched = { position, typed };
    this.searching.set(true);
    const { lat, lng } = position;
    const answer = await this.#service.fetchByCoordinates(lat, lng, false, this.gearbox());
    if (!current()) return;
    this.searching.set(false);
    // A failed or empty answer returns before the cards and the frame are touched, so what was
    // found earlier stays behind the notice.
    if (!answer.ok) return this.notice.set('searchError');
    if (!answer.value.length) return this.notice.set('noResults');
    const cards = answer.value.map(cardOfResult);
    const framed = cards.slice(0, FRAMED_POINTS).flatMap((card) => card.position ?? []);
    this.here.set(position);
    this.expanded.set(false);
    this.#show(cards);
    this.frame.set({ points: [position, ...framed] });
  }

  async choosePin(id: string): Promise<void> {
    const point = this.#points().find((one) => one.id === id);
    if (!point) return;
    // Also true for a pin whose card is still loading, so a second tap only centres it and sends
    // no second request.
    if (id === this.activePin()) return this.#centre(point.position);
    // Outdates a search still under way, whose cards would otherwise replace the chosen one. The
    // cards expand before anything is centred, because #centre reads that state for its lift.
    const current = this.#ask();
    this.expanded.set(true);
    const known = this.cards().find((card) => samePosition(point.position, card.position));
    if (known) return this.chooseCard(known);

    this.#opening.set(id);
    const answer = await this.#service.fetchByLocationId(id, this.gearbox());
    if (!current()) return;
    this.#opening.set(null);
    if (!answer.ok) return this.notice.set('searchError');
    // The new card comes first because #show makes the first one active. After a search the
    // earlier cards follow it; without one it stands alone.
    this.#show([cardOfPin(point, answer.value), ...(this.#searched ? this.cards() : [])]);
    if (!this.#searched || !this.#wide()) this.#centre(point.position);
  }

  chooseCard(card: ResultCard): void {
    this.activeCard.set(card);
    if (card.position) this.#centre(card.position);
  }

  setGearbox(gearbox: string): void {
    this.gearbox.set(gearbox);
    this.#points.set([]);
    this.#empty();
    void this.loadPoints();
    // Has to come after #empty, which takes a number of its own and would outdate this search.
    if (this.#searched?.typed) void this.search(this.#searched.position);
  }

  reset(): void {
    if (this.#searched) this.frame.set({ points: [] });
    this.#searched = null;
    this.text.set('');
    this.#empty();
  }

  #empty(): void {
    this.#ask();
    this.#show([]);
    this.here.set(null);
    this.expanded.set(false);
  }

  #show(cards: readonly ResultCard[]): void {
    this.cards.set(cards);
    this.activeCard.set(cards[0] ?? null);
  }

  #centre(position: Position): void {
    const lift = this.expanded() ? LIFT.expanded : LIFT.collapsed;
    const zoom = this.#searched ? 'kept' : TOWN_ZOOM;
    // A wide map gets a zoom and a narrow one a lift, never both. After a search the zoom stays as
    // it is; before one the map goes to the town zoom.
    this.frame.set({ points: [position], ...(this.#wide() ? { zoom } : { lift }) });
  }

  /** Gives up what is on its way; tells later whether this is still the last thing asked for. */
  #ask(): () => boolean {
    // If one request gets 4 and the next gets 5, the first one's function compares 4 with 5 and
    // answers false.
    const nth = ++this.#asked;
    // An outdated request returns without clearing its own flags, so they are cleared here;
    // otherwise busy could stay true.
    this.searching.set(false);
    this.#opening.set(null);
    return () => nth === this.#asked;
  }
}
