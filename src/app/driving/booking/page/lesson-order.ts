import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CurrentStudent } from '../../../core/student/current-student';
import { DateService } from '../../../core/util/date-service';
import { offlineGuard } from '../../../shell/page/offline-guard';
import type { DrivingLesson } from '../../lessons/offered/driving-lesson';
import type { AskedLesson } from '../offered/asked-lesson';
import { LessonBooking } from '../offered/lesson-booking';
import { BookingToasts } from './booking-toasts';
import { SlotChoice } from './slot-choice';
import { askedLesson, type ChosenLesson, type FreeSlot } from './slot-rules';

const NEXT_SLOTS = 3;

/** From the tap on an hour to the booked lesson, exactly one. */
@Injectable()
export class LessonOrder {
  readonly #booking = inject(LessonBooking);
  readonly #current = inject(CurrentStudent);
  readonly #slots = inject(SlotChoice);
  readonly #dates = inject(DateService);
  readonly #page = inject(DestroyRef);
  readonly #isOffline = offlineGuard();
  readonly #toasts = new BookingToasts();
  readonly #lesson = signal<ChosenLesson | null>(null);
  readonly #step = signal<'recap' | 'posting' | 'booked'>('recap');
  readonly #found = signal<DrivingLesson | undefined>(undefined);
  readonly #open = signal<{ ended: 'unknown' | 'earlier'; what: AskedLesson } | null>(null);

  readonly lesson = this.#lesson.asReadonly();
  readonly step = this.#step.asReadonly();
  /** What stands at the hour that was booked; nothing where the servers have just agreed to it. */
  readonly found = this.#found.asReadonly();
  /** What the student has to know of this lesson, or of the one that they asked for before. */
  readonly word = computed(() => {
    const [checking, open] = [this.#booking.checking(), this.#open()];
    if (checking) return `Nous vérifions d’abord ta leçon du ${this.#booking.when(checking)}…`;
    if (!open) return null;
    const [when, isThis] = [this.#booking.when(open.what), this.#isThis(open.what)];
    if (open.ended === 'earlier')
      return `Ta leçon du ${when} est bien réservée. Celle-ci ne l’est pas encore\u00a0: valide à nouveau si tu la veux aussi.`;
    const unknown = `Nous ne savons pas encore si ta leçon du ${when} est réservée.`;
    return isThis
      ? `${unknown} Nous vérifions. Tu peux valider à nouveau\u00a0: elle ne sera réservée qu’une fois.`
      : `${unknown} Celle-ci n’est pas réservée\u00a0: réessaie dans quelques minutes.`;
  });
  /** The credits for it, spent elsewhere meanwhile; not while it may itself have taken them. */
  readonly lack = computed(() => {
    const lesson = this.#lesson();
    const isFree = this.#step() === 'recap' && this.#open()?.ended !== 'unknown';
    return lesson && isFree ? this.#slots.lackFor(lesson) : null;
  });
  /** Once the chosen hour is no longer free: the next ones of its length. */
  readonly instead = computed(() => {
    const [lesson, days] = [this.#lesson(), this.#slots.list()?.days];
    if (!lesson || !days) return null;
    const later = days
      .flatMap(({ slots }) => slots)
      .filter(({ start, hours }) => hours === lesson.hours && start >= lesson.start);
    return later.some(({ start }) => start === lesson.start) ? null : later.slice(0, NEXT_SLOTS);
  });

  constructor() {
    this.#booking.cameOut.pipe(takeUntilDestroyed()).subscribe(({ lesson, isDone }) => {
      if (this.#step() !== 'recap') return;
      this.#open.set(null);
      if (isDone && this.#isThis(lesson)) this.#booked();
      else if (isDone) this.#refreshSlots(lesson);
    });
  }

  choose(slot: FreeSlot): void {
    const source = this.#slots.list()?.source;
    if (!source || this.#slots.lack() || this.#step() === 'posting') return;
    this.#open.set(null);
    this.#lesson.set({ ...source, ...slot });
  }

  /** To the list of hours; not while the server is being asked. */
  back(): void {
    if (this.#step() !== 'posting') this.close();
  }

  /** From the booked lesson to the hours that are left. */
  again(): void {
    const lesson = this.#lesson();
    this.close();
    if (lesson && !this.#slots.list()) void this.#slots.open(lesson);
  }

  close(): void {
    this.#lesson.set(null);
    this.#open.set(null);
    this.#step.set('recap');
  }

  async validateLesson(): Promise<void> {
    const lesson = this.#lesson();
    if (!lesson || this.#step() !== 'recap' || this.#isOffline()) return;
    this.#toasts.triesAgain();
    const isHere = this.#current.presence();
    const asked = askedLesson(lesson);
    this.#step.set('posting');
    this.#open.set(null);
    const ending = await this.#booking.book(asked);
    if (!isHere()) return this.close();
    if (this.#page.destroyed) {
      if (ending.ended === 'earlier') this.#booking.tell(ending.what, true);
      if (ending.ended !== 'unknown') this.#booking.tell(asked, ending.ended === 'done');
      return;
    }
    if (this.#lesson() !== lesson) return;
    if (ending.ended === 'done') return this.#booked();
    this.#step.set('recap');
    if (ending.ended === 'refused') {
      this.#toasts.refused(ending.error);
      return this.#refreshSlots(asked);
    }
    this.#open.set(ending);
    if (ending.ended === 'earlier') this.#refreshSlots(ending.what);
  }

  /** An hour has turned out to be taken, by the student or somebody else. */
  #refreshSlots({ start }: AskedLesson): void {
    void this.#slots.refresh(this.#dates.write(start, '2024-03-05'));
  }

  #booked(): void {
    const lesson = this.#lesson()!;
    this.#found.set(this.#booking.found(askedLesson(lesson)));
    this.#step.set('booked');
    void this.#slots.open(lesson, () => this.#step() === 'booked');
  }

  #isThis(asked: AskedLesson): boolean {
    const lesson = this.#lesson();
    return lesson !== null && JSON.stringify(askedLesson(lesson)) === JSON.stringify(asked);
  }
}
