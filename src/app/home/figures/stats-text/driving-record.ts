import { computed, inject, Injectable, signal } from '@angular/core';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { Clock } from '../../../core/util/clock';
import { BookletService } from '../../../driving/lessons/offered/booklet-service';
import { LessonsService } from '../../../driving/lessons/offered/lessons-service';
import { drivingFigures, type Driving } from './figures';

/** What the driving figures are counted from. */
@Injectable()
export class DrivingRecord {
  readonly #current = inject(CurrentStudent);
  readonly #lessons = inject(LessonsService);
  readonly #booklet = inject(BookletService);
  readonly #credits = inject(CreditStocksService);
  readonly #clock = inject(Clock);
  readonly #read = signal<{ of: string; driving: Driving | null } | null>(null);
  #newest = 0;

  readonly figures = computed(() => {
    const read = this.#read();
    if (read?.of !== this.#current.remoteId) return 'loading';
    if (!read.driving) return 'failed';
    return drivingFigures(read.driving, this.#credits.drivingCredits(), Number(this.#clock.now()));
  });

  async load(): Promise<void> {
    const request = ++this.#newest;
    void this.#credits.refresh();
    const of = this.#current.remoteId;
    const today = new Date(Date.now()).toISOString().slice(0, 10);
    const again = this.figures() === 'failed' ? 'reload' : 'whenLoaded';
    if (again === 'reload') this.#read.set(null);
    const [confirmed, toCome, booklet] = await Promise.all([
      this.#lessons.confirmedLessonsRecord[again](),
      this.#lessons.fetchNextLessonsByUserId(today),
      this.#booklet.bookletsRecord[again](),
    ]);
    if (request !== this.#newest) return;
    const driving =
      confirmed.ok && toCome.ok && booklet.ok
        ? { confirmed: confirmed.value, toCome: toCome.value, booklet: booklet.value }
        : null;
    this.#read.set({ of, driving });
  }
}
