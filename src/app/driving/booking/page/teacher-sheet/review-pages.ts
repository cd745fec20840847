/*
 * Gathers an instructor's reviews in signals, ten at a time, through `next`. `close` empties the
 * list and makes an answer still on its way count for nothing.
 */
import { inject, signal } from '@angular/core';
import { ReserverLeconService } from '../../offered/reserver-lecon-service';
import type { Id, TeacherReview } from '../../offered/teachers';
import { BookingToasts } from '../booking-toasts';

const PER_PAGE = 10;

/** All reviews of an instructor, page after page. They show once there are some. */
export class ReviewPages {
  readonly #service = inject(ReserverLeconService);
  readonly #toasts = new BookingToasts();
  #page = 1;
  /**
   * Number of the latest request. `close` raises it too, so an older answer finds another number
   * and is dropped.
   */
  #asked = 0;

  readonly all = signal<readonly TeacherReview[]>([]);
  readonly hasMore = signal(false);
  readonly loading = signal(false);

  async next(teacherId: Id): Promise<void> {
    if (this.loading()) return;
    this.loading.set(true);
    const nth = ++this.#asked;
    const answer = await this.#service.fetchTeacherAvis(teacherId, this.#page, PER_PAGE);
    if (nth !== this.#asked) return;
    this.loading.set(false);
    if (!answer.ok) return this.#toasts.failed('reviews', answer.error);
    const { data, pagination } = answer.value;
    if (!data.length) return this.#toasts.failed('noMoreReviews');
    // Moves on only after a page with reviews, so a failed page is asked for again.
    this.#page++;
    this.all.update((before) => [...before, ...data]);
    // Without pagination both sides are NaN, and the comparison gives false.
    this.hasMore.set(Number(pagination?.current_page) < Number(pagination?.number_of_pages));
  }

  close(): void {
    this.#asked++;
    this.#page = 1;
    this.all.set([]);
    this.loading.set(false);
  }
}
