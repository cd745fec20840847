/*
 * Draws a heart that adds an instructor to the student's favourites or removes them. The service's
 * list decides how the heart starts, and a click goes through `toggle`, which lets one request run
 * at a time. The heart turns only after a successful answer, and the list is then fetched again.
 */
import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { mayHaveArrived } from '../../../../core/http/settle';
import { CurrentStudent } from '../../../../core/student/current-student';
import { QrnIcon } from '../../../../ui';
import { FAVORITES_NOT_KNOWN, ReserverLeconService } from '../../offered/reserver-lecon-service';
import { type Id, sameId } from '../../offered/teachers';
import { BookingToasts } from '../booking-toasts';

const FOR_STUDENTS = 'Connecte-toi pour ajouter un moniteur à tes favoris.';

@Component({
  selector: 'favorite-button',
  imports: [QrnIcon],
  template: `
    <button
      type="button"
      class="disc"
      [attr.aria-label]="isFavorite() ? 'Retirer des favoris' : 'Ajouter aux favoris'"
      [attr.aria-disabled]="waiting()"
      (click)="toggle()"
    >
      @if (waiting()) {
        <i class="spinner orange"></i>
      } @else if (isFavorite()) {
        <qrn-icon name="HeartFill" color="primary-2" />
      } @else {
        <qrn-icon name="Heart" />
      }
    </button>
  `,
})
export class FavoriteButton {
  readonly teacherId = input.required<Id>();

  readonly #service = inject(ReserverLeconService);
  readonly #current = inject(CurrentStudent);
  readonly #toasts = new BookingToasts();
  protected readonly waiting = signal(false);
  /**
   * Linked rather than computed, so that `toggle` can set it before the new list is there. Another
   * `teacherId` works it out afresh.
   */
  protected readonly isFavorite = linkedSignal(() =>
    this.#service.favoriteTeachers.some(({ id }) => sameId(id, this.teacherId())),
  );

  protected async toggle(): Promise<void> {
    // `aria-disabled` doesn't stop clicks, so a second one has to end here.
    if (this.waiting()) return;
    if (this.#current.isGuest()) return this.#toasts.show(FOR_STUDENTS, 'told');
    this.waiting.set(true);
    // Held before the wait, so that the answer is matched with what was asked.
    const adding = !this.isFavorite();
    const answer = adding
      ? await this.#service.addTeacherToFavorite(this.teacherId())
      : await this.#service.removeTeacherToFavorite(this.teacherId());
    this.waiting.set(false);
    if (answer.ok) {
      this.isFavorite.set(adding);
      // Not awaited: the heart has already turned.
      void this.#service.fetchFavoriteTeachers();
    } else if (mayHaveArrived(answer.error)) this.#toasts.show(FAVORITES_NOT_KNOWN, 'told');
    else this.#toasts.failed(adding ? 'addFavorite' : 'removeFavorite', answer.error);
  }
}
