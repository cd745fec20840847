import { computed, inject, Injectable, signal } from '@angular/core';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { DateService } from '../../../core/util/date-service';
import { ReserverLeconService } from '../offered/reserver-lecon-service';
import { BookingToasts } from './booking-toasts';
import { checkUserCredits, type CreditLack } from './credit-rules';
import {
  type ChosenLesson,
  dayAfter,
  type FreeDay,
  freeDays,
  oneHourRule,
  type SlotSource,
} from './slot-rules';

/** Hours never stand without the source that they were asked for. */
export interface Slots {
  source: SlotSource;
  /** Null while the first ones are on their way. */
  days: readonly FreeDay[] | null;
  more?: 'available' | 'loading';
  /** One hour is advised. */
  advised?: boolean;
}

/** The free hours on show, the lesson's length, and whether the student can pay for it. */
@Injectable()
export class SlotChoice {
  readonly #service = inject(ReserverLeconService);
  readonly #current = inject(CurrentStudent);
  readonly #stocks = inject(CreditStocksService);
  readonly #dates = inject(DateService);
  readonly #toasts = new BookingToasts();
  readonly #list = signal<Slots | null>(null);

  readonly list = this.#list.asReadonly();
  /** Stays from one list to the next. */
  readonly hours = signal(2);

  readonly credits = computed(() => {
    const { loading, error } = this.#stocks.progress;
    if (!this.#current.student) return 'loading';
    if (this.#current.isGuest()) return 'known';
    if (loading()) return 'loading';
    return error() ? 'failed' : 'known';
  });
  readonly lack = computed(() => {
    const gearbox = this.#list()?.source.gearbox;
    return gearbox ? this.lackFor({ gearbox, hours: this.hours() }) : null;
  });

  /** Only credits that are known can lack; about the others the server decides. */
  lackFor({ gearbox, hours }: Pick<ChosenLesson, 'gearbox' | 'hours'>): CreditLack | null {
    if (this.credits() !== 'known') return null;
    return checkUserCredits(this.#current.creditStocks, gearbox, hours);
  }

  /** A failure closes the list. While that lies beneath a success, the student is not told. */
  async open(
    { point, teacher, gearbox }: SlotSource,
    isBeneath: () => boolean = () => false,
  ): Promise<void> {
    const source = { point, teacher, gearbox };
    const waiting = { source, days: null };
    this.#list.set(waiting);
    const teacherId = teacher?.id ?? null;
    const answer = await this.#service.fetchTeacherAvailabilities(point.id, teacherId, gearbox, {
      quietly: isBeneath(),
    });
    if (this.#list() !== waiting) return;
    if (!answer.ok) {
      this.close();
      return isBeneath() ? undefined : this.#toasts.failed('slots', answer.error);
    }
    const { data, more_availabilities, show_one_hour_notice } = answer.value;
    const days = freeDays(data, this.#dates, 'Mardi 5 mars');
    const advised = this.#advise(days, show_one_hour_notice);
    this.#list.set({ source, days, advised, more: more_availabilities ? 'available' : undefined });
  }

  close(): void {
    this.#list.set(null);
  }

  async showMore(): Promise<void> {
    const list = this.#list();
    const last = list?.days?.at(-1);
    if (!last || list?.more !== 'available') return;
    const next = await this.#daysFrom(list, dayAfter(last.rawDate));
    if (next && !next.ok) this.#toasts.failed('nextSlots', next.error);
    if (!next?.ok) return;
    const advised = this.#advise(next.value, Boolean(list.advised));
    this.#list.update((now) => now && { ...now, advised });
  }

  /** The hours from that day on, and the credits, as they are now. */
  async refresh(rawDate: string): Promise<void> {
    void this.#stocks.reload({ quietly: true });
    const list = this.#list();
    if (list?.days) await this.#daysFrom(list, rawDate);
  }

  /** Puts the days from this one on in the list, and gives them; null when another list shows by then. */
  async #daysFrom(list: Slots, from: string) {
    const waiting: Slots = { ...list, more: list.more && 'loading' };
    this.#list.set(waiting);
    const { point, teacher, gearbox } = list.source;
    const who = teacher?.id ?? null;
    const answer = await this.#service.fetchNextTeacherAvailabilities(point.id, who, from, gearbox);
    if (this.#list() !== waiting) return null;
    if (!answer.ok) {
      this.#list.set({ ...list, more: list.more && 'available' });
      return answer;
    }
    const earlier = (list.days ?? []).filter(({ rawDate }) => rawDate < from);
    const value = freeDays(answer.value.data, this.#dates, 'Mardi 05 mars')
      .filter(({ rawDate }) => rawDate >= from)
      .map((day) => {
        const shown = list.days?.find(({ rawDate }) => rawDate === day.rawDate);
        return { ...day, label: (shown ?? day).label };
      });
    const more = answer.value.more_availabilities ? 'available' : undefined;
    this.#list.set({ ...list, days: [...earlier, ...value], more });
    return { ok: true, value } as const;
  }

  #advise(days: readonly FreeDay[], asked: boolean): boolean {
    const { advised, choosesOneHour } = oneHourRule(days, asked);
    if (choosesOneHour) this.hours.set(1);
    return advised;
  }
}
