import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import type { ServiceError } from '../../../core/errors/service-error';
import { mayHaveArrived } from '../../../core/http/settle';
import { CurrentStudent } from '../../../core/student/current-student';
import { DateService } from '../../../core/util/date-service';
import { atMost } from '../../../core/util/waits';
import { offlineGuard } from '../../../shell/page/offline-guard';
import { LessonsService } from '../../lessons/offered/lessons-service';
import { ReserverLeconService } from '../offered/reserver-lecon-service';
import { BookingToasts } from './booking-toasts';
import { SlotChoice } from './slot-choice';
import { bookingRequest, type ChosenLesson, type FreeSlot, isAmong } from './slot-rules';

/** How long the student waits for their lessons, to learn what became of a booking. */
const PATIENCE = 10_000;
const NEXT_SLOTS = 3;

/** From the tap on an hour to the booked lesson, exactly one. */
@Injectable()
export class LessonOrder {
  readonly #service = inject(ReserverLeconService);
  readonly #lessons = inject(LessonsService);
  readonly #current = inject(CurrentStudent);
  readonly #slots = inject(SlotChoice);
  readonly #dates = inject(DateService);
  readonly #page = inject(DestroyRef);
  readonly #isOffline = offlineGuard();
  readonly #toasts = new BookingToasts();
  readonly #lesson = signal<ChosenLesson | null>(null);
  readonly #step = signal<'recap' | 'posting' | 'booked'>('recap');
  /** The starts of bookings whose reply got lost. */
  readonly #unsure = new Set<number>();

  readonly lesson = this.#lesson.asReadonly();
  readonly step = this.#step.asReadonly();
  /** Once the chosen hour is no longer free: the next ones of its length. */
  readonly instead = computed(() => {
    const [lesson, days] = [this.#lesson(), this.#slots.list()?.days];
    if (!lesson || !days) return null;
    const later = days
      .flatMap(({ slots }) => slots)
      .filter(({ start, hours }) => hours === lesson.hours && start >= lesson.start);
    return later.some(({ start }) => start === lesson.start) ? null : later.slice(0, NEXT_SLOTS);
  });

  choose(slot: FreeSlot): void {
    const source = this.#slots.list()?.source;
    if (!source || this.#slots.lack() || this.#step() === 'posting') return;
    this.#lesson.set({ ...source, ...slot });
  }

  /** To the list of hours; not while the server is being asked. */
  back(): void {
    if (this.#step() !== 'posting') this.close();
  }

  close(): void {
    this.#lesson.set(null);
    this.#step.set('recap');
  }

  async validateLesson(): Promise<void> {
    const lesson = this.#lesson();
    if (!lesson || this.#step() !== 'recap' || this.#isOffline()) return;
    const { remoteId } = this.#current;
    this.#step.set('posting');
    const outcome = await this.#book(lesson);
    if (remoteId !== this.#current.remoteId) return this.close();
    if (outcome === 'booked') void this.#slots.reloadAccount();
    if (this.#page.destroyed || this.#lesson() !== lesson) return;
    this.#step.set(outcome === 'booked' ? 'booked' : 'recap');
    const { point, teacher, gearbox, start } = lesson;
    if (outcome === 'booked') return this.#slots.open({ point, teacher, gearbox });
    if (outcome === 'unknown') return this.#toasts.failed('lostReply');
    this.#toasts.refused(outcome);
    if (!mayHaveArrived(outcome)) await this.#slots.refresh(this.#dates.write(start, '2024-03-05'));
  }

  /** After a lost reply the student's lessons tell, and nothing is sent again before they have. */
  async #book(lesson: ChosenLesson): Promise<'booked' | 'unknown' | ServiceError> {
    const triedBefore = this.#unsure.has(lesson.start);
    const before = triedBefore ? await this.#lookUp(lesson) : 'absent';
    if (before !== 'absent') return before;
    const answer = await this.#service.sendLesson(bookingRequest(lesson, this.#dates));
    if (answer.ok) return 'booked';
    if (!mayHaveArrived(answer.error) && !triedBefore) return answer.error;
    this.#unsure.add(lesson.start);
    const after = await this.#lookUp(lesson);
    // A server that answered with its own failure has said more than the lessons did.
    return after === 'booked' || (after === 'unknown' && !answer.error.status)
      ? after
      : answer.error;
  }

  async #lookUp(lesson: ChosenLesson): Promise<'booked' | 'absent' | 'unknown'> {
    const held = await atMost(PATIENCE, this.#lessons.lessonsRecord.reload());
    if (!held?.ok) return 'unknown';
    return isAmong(held.value, lesson) ? 'booked' : 'absent';
  }
}
