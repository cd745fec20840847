/*
 * Loads the confirmed lessons, the coming ones and the booklet, and counts the driving figures
 * once all three are there. load writes to a single per-student value, which is 'loading',
 * 'failed' or the complete data; `figures` passes the two words on and counts the rest together
 * with the credits.
 */
import { computed, inject, Injectable } from '@angular/core';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { perStudent } from '../../../core/student/per-student';
import { Clock } from '../../../core/util/clock';
import { BookletService } from '../../../driving/lessons/offered/booklet-service';
import { LessonsService } from '../../../driving/lessons/offered/lessons-service';
import { drivingFigures, type Driving } from './figures';

/** What the driving figures are counted from. */
@Injectable()
export class DrivingRecord {
  readonly #lessons = inject(LessonsService);
  readonly #booklet = inject(BookletService);
  readonly #credits = inject(CreditStocksService);
  readonly #clock = inject(Clock);
  readonly #read = perStudent<Driving | 'loading' | 'failed'>('loading');
  /**
   * The number of the latest load. One that was overtaken sees another number after its wait and
   * drops its answers.
   */
  #newest = 0;

  readonly figures = computed(() => {
    const read = this.#read();
    if (typeof read === 'string') return read;
    return drivingFigures(read, this.#credits.drivingCredits(), Number(this.#clock.now()));
  });

  async load(): Promise<void> {
    const request = ++this.#newest;
    void this.#credits.refresh();
    const keep = this.#read.keeper();
    const today = new Date(Date.now()).toISOString().slice(0, 10);
    const again = this.#read() === 'failed' ? 'reload' : 'whenLoaded';
    // Only a retry after a failure shows 'loading' again; otherwise figures already shown stay
    // until the new ones replace them.
    if (again === 'reload') this.#read.set('loading');
    const [confirmed, toCome, booklet] = await Promise.all([
      this.#lessons.confirmedLessonsRecord[again](),
      this.#lessons.fetchNextLessonsByUserId(today),
      this.#booklet.bookletsRecord[again](),
    ]);
    if (request !== this.#newest) return;
    // One failed answer fails the whole, so no figure is counted from partial data.
    keep(() =>
      confirmed.ok && toCome.ok && booklet.ok
        ? { confirmed: confirmed.value, toCome: toCome.value, booklet: booklet.value }
        : 'failed',
    );
  }
}
