/*
 * Lets a student book with one favourite instructor, see the profile or remove the favourite. Both
 * requests run through #ask, which allows one at a time, tells failures as toasts and answers null
 * when the caller has to stop. Booking and profile first write their intent to reserverLeconAction
 * and then call #goOn; this order matters, as the host may open the booking page as soon as it
 * gets the link.
 */
import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { gearboxOf } from '../../../core/records/gearbox';
import { Notices } from '../../../core/ports/notices';
import { mayHaveArrived } from '../../../core/http/settle';
import type { Result } from '../../../core/result';
import { Device } from '../../../platform/device/device';
import { offlineGuard } from '../../../shell/page/offline-guard';
import { isToldAlready } from '../../../shell/page/refusal-text';
import { ModalComponent, QrnIcon, Screen } from '../../../ui';
import { InstructorPhoto } from '../../../ui/map/instructor-photo';
import {
  FAVORITES_NOT_KNOWN,
  ReserverLeconService,
} from '../../../driving/booking/offered/reserver-lecon-service';
import {
  type FavoriteTeacher,
  type Id,
  type TeacherLocation,
} from '../../../driving/booking/offered/teachers';
import { FavTeacherModalComponent } from './fav-teacher-modal-component';

/**
 * The keys also name the requests: busy and #ask take their type from here, so a new request needs
 * a text first.
 */
const FAILURES = {
  book: 'La récupération des informations du moniteur a échoué, réessaie dans quelques minutes',
  remove: 'La suppression des favoris a échoué, réessaie dans quelques minutes',
};

/** What a student can do with one favourite instructor; to book, they may have to choose where. */
@Component({
  selector: 'teacher-shortcuts',
  imports: [FavTeacherModalComponent, InstructorPhoto, ModalComponent, QrnIcon],
  templateUrl: './teacher-shortcuts.html',
  styleUrl: './teacher-shortcuts.css',
})
export class TeacherShortcuts {
  readonly teacher = input.required<FavoriteTeacher>();
  readonly booked = output<string>();
  readonly closed = output();

  readonly #booking = inject(ReserverLeconService);
  readonly #notices = inject(Notices);
  readonly #isOffline = offlineGuard();
  readonly #leaving = inject(DestroyRef);

  protected readonly desktop = inject(Screen).desktop;
  protected readonly isPhone = inject(Device).isPhone;
  protected readonly gearboxOf = gearboxOf;
  /**
   * The request under way, or null. It is also the lock that #ask checks.
   */
  protected readonly busy = signal<keyof typeof FAILURES | null>(null);
  /** To choose from; null before that. */
  protected readonly locations = signal<readonly TeacherLocation[] | null>(null);

  protected async reserverLecon(): Promise<void> {
    const details = await this.#ask('book', (id) => this.#booking.fetchTeacherDetails(id));
    // Covers both null and a failure; what there was to tell the student has been told in #ask.
    if (!details?.ok) return;
    const { locations } = details.value;
    // A single place leaves nothing to choose, so the booking goes on with it. Any other number,
    // zero included, is stored in locations.
    if (locations.length === 1) this.setSelectedLocation(locations[0]!.id);
    else this.locations.set(locations);
  }

  protected setSelectedLocation(locationId: Id): void {
    const { id, automatic_car } = this.teacher();
    this.#booking.reserverLeconAction = { teacherId: id, locationId };
    // An automatic car gives reserver-lecon/BVA, any other reserver-lecon/BVM.
    this.#goOn(`reserver-lecon/${automatic_car ? 'BVA' : 'BVM'}`);
  }

  protected voirTeacherProfil(): void {
    // Unlike a booking, this intent names no place and the link no gearbox.
    this.#booking.reserverLeconAction = { teacherId: this.teacher().id };
    this.#goOn('reserver-lecon');
  }

  protected async removeFavoriteTeacher(): Promise<void> {
    const removed = await this.#ask('remove', (id) => this.#booking.removeTeacherToFavorite(id));
    // After a failure the window stays open, so the student can try again from it.
    if (removed?.ok) this.closed.emit();
  }

  /** On a phone the choice lay over the first window. */
  protected hideModalReserverLecon(): void {
    if (this.desktop()) this.closed.emit();
    else this.locations.set(null);
  }

  #goOn(link: string): void {
    // Goes out before closed, on which FavoriteTeachers drops this component.
    this.booked.emit(link);
    this.closed.emit();
  }

  /** Null when nothing was asked, or the window has been closed meanwhile. */
  async #ask<T>(
    what: keyof typeof FAILURES,
    request: (id: Id) => Promise<Result<T>>,
  ): Promise<Result<T> | null> {
    // No await stands between this check and the setting of busy, so two quick taps cannot both
    // get through.
    if (this.busy() || this.#isOffline()) return null;
    this.busy.set(what);
    // Failures are expected inside the Result: a rejected promise would leave before busy is
    // cleared and keep the lock shut.
    const answer = await request(this.teacher().id);
    this.busy.set(null);
    // A removal whose error does not rule out that it arrived has an unknown outcome. The toast
    // then says so, instead of claiming that the removal failed.
    const isOpen = what === 'remove' && !answer.ok && mayHaveArrived(answer.error);
    if (isOpen) this.#notices.toast({ text: FAVORITES_NOT_KNOWN, kind: 'told', duration: 5000 });
    else if (!answer.ok && !isToldAlready(answer.error))
      this.#notices.toast({ text: FAILURES[what], kind: 'failed', duration: 5000 });
    // Toasts are shown even if the window has gone, but the callers get null then: emitting an
    // output of a destroyed component throws in Angular.
    return this.#leaving.destroyed ? null : answer;
  }
}
