import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Gearbox } from '../../../core/records/gearbox';
import { MapTeacherService } from '../../../core/meeting-points/map-teacher-service';
import type { MeetingPoint } from '../../../core/meeting-points/meeting-point';
import { NetworkService } from '../../../core/network/network-service';
import { type Result, success } from '../../../core/result';
import type { Position } from '../../../platform/map/position';
import { PointSearch } from '../map/point-search';
import { ReserverLeconService } from '../offered/reserver-lecon-service';
import type { AvailablePoint, Id, LocationTeacher } from '../offered/teachers';
import { BookingToasts } from './booking-toasts';
import { teacherDetails, type TeacherDetails } from './teacher-details';

export interface OpenPoint {
  id: string;
  name: string;
  city: string;
  distance?: number;
}

/** Where the lesson starts, with which gearbox and with whom. An answer to an earlier choice is dropped. */
@Injectable()
export class PlaceChoice {
  readonly #service = inject(ReserverLeconService);
  readonly #points = inject(MapTeacherService);
  readonly #toasts = new BookingToasts();
  readonly #gearbox = signal<Gearbox>('bvm');
  readonly #locations = signal<readonly MeetingPoint[]>([]);
  readonly #point = signal<OpenPoint | null>(null);
  readonly #teachers = signal<Result<readonly LocationTeacher[]> | null>(null);
  readonly #sheet = signal<{ teacher?: TeacherDetails } | null>(null);

  readonly gearboxType = this.#gearbox.asReadonly();
  readonly point = this.#point.asReadonly();
  /** Of the open point; null while they are on their way. */
  readonly teachers = this.#teachers.asReadonly();
  /** The open sheet; without an instructor while it is on its way. */
  readonly sheet = this.#sheet.asReadonly();
  readonly search = new PointSearch((position) => this.#nearest(position));
  readonly locationsLoaded = this.#fetchLocations();
  /** Where the list of all did not come, those that were found have a pin still. */
  readonly locations = computed<readonly MeetingPoint[]>(() =>
    this.#locations().length
      ? this.#locations()
      : this.search.results().map((found) => ({ ...found, gearbox_type: 'all' })),
  );

  constructor() {
    const { isBack$ } = inject(NetworkService);
    isBack$.pipe(takeUntilDestroyed()).subscribe(() => {
      if (!this.#locations().length) void this.#fetchLocations();
    });
  }

  /** An open sheet stays: it is its instructor's car that decides then. */
  setGearBoxType(gearbox: Gearbox): void {
    if (gearbox === this.#gearbox()) return;
    this.#gearbox.set(gearbox);
    this.closePoint();
    void this.search.again();
  }

  async openPoint({ id, name, city }: OpenPoint): Promise<void> {
    const distance = this.search.results().find((found) => found.id === id)?.distance;
    const point = { id, name, city, distance };
    this.#point.set(point);
    this.#teachers.set(null);
    const teachers = await this.#service.fetchAvaibility(id, this.#gearbox());
    if (this.#point() === point) this.#teachers.set(teachers);
  }

  /** For a point that was not chosen on the map: the map goes there too. */
  async goToPoint(point: OpenPoint): Promise<void> {
    void this.openPoint(point);
    await this.locationsLoaded;
    const pin = this.locations().find(({ id }) => id === point.id);
    if (pin && this.#point()?.id === pin.id) this.search.show(pin);
  }

  closePoint(): void {
    this.#point.set(null);
    this.search.active.set(null);
  }

  /** Gives the instructor, if their sheet has opened. */
  async openSheet(id: Id): Promise<TeacherDetails | null> {
    const waiting = {};
    this.#sheet.set(waiting);
    const profile = await this.#service.fetchTeacherDetails(id);
    if (this.#sheet() !== waiting) return null;
    if (!profile.ok) this.#toasts.failed('teacher', profile.error);
    const teacher = profile.ok ? teacherDetails(id, profile.value) : null;
    this.#sheet.set(teacher && { teacher });
    return teacher;
  }

  closeSheet(): void {
    this.#sheet.set(null);
  }

  async #fetchLocations(): Promise<void> {
    const locations = await this.#points.fetchLocations();
    if (locations.ok) this.#locations.set(locations.value);
    else if (!this.#locations().length) this.#toasts.failed('points', locations.error);
  }

  async #nearest({ lat, lng }: Position): Promise<Result<AvailablePoint[]>> {
    const found = await this.#service.fetchNearest(lng, lat, this.#gearbox());
    if (!found.ok) return found;
    const tenths = (km?: number) => (km ? Math.max(0.1, Math.round(km * 10) / 10) : undefined);
    return success(found.value.map((point) => ({ ...point, distance: tenths(point.distance) })));
  }
}
