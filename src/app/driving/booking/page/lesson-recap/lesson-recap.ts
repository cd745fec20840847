/*
 * Shows the student the chosen lesson with its end, gearbox, price in credits and late-booking
 * state. The lesson arrives as an input, so most values are computed from it again when it
 * changes, while credits come from SlotChoice and the order itself from LessonOrder, both shared
 * with the page that provides them. Picking another slot goes back through LessonOrder, not
 * through a local copy.
 */
import {
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { GEARBOX_KINDS, gearboxOf } from '../../../../core/records/gearbox';
import { PaymentsService } from '../../../../core/records/payments-service';
import { CurrentStudent } from '../../../../core/student/current-student';
import { QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { ActButton } from '../../../../ui/act-button/act-button';
import { InstructorPhoto } from '../../../../ui/map/instructor-photo';
import { tapsBelongTo } from '../../../../ui/taps/tap-guard';
import { FREE_HOURS, isBookedLate } from '../../../lessons/offered/free-cancellation';
import { wideMap } from '../../map/map-layout';
import { BookingLayer } from '../booking-layer/booking-layer';
import { creditsExpiry, creditsFor } from '../credit-rules';
import { LessonOrder } from '../lesson-order';
import { SlotChoice } from '../slot-choice';
import { endOfSlot } from '../../offered/asked-lesson';
import type { ChosenLesson, FreeSlot } from '../slot-rules';

/** What the student is about to book, and what it costs. */
@Component({
  selector: 'lesson-recap',
  imports: [ActButton, BookingLayer, DateAsPipe, InstructorPhoto, QrnIcon],
  templateUrl: './lesson-recap.html',
  styleUrls: ['../steps.css', './lesson-recap.css'],
})
export class LessonRecap {
  readonly lesson = input.required<ChosenLesson>();
  /** With the link to the hours that are missing. */
  readonly shopAsked = output<string>();

  readonly #current = inject(CurrentStudent);
  readonly #payments = inject(PaymentsService);
  readonly #slots = inject(SlotChoice);
  private readonly when = viewChild.required<ElementRef<HTMLElement>>('when');
  protected readonly order = inject(LessonOrder);
  protected readonly wide = wideMap();

  protected readonly end = computed(() => endOfSlot(this.lesson()));
  protected readonly freeHours = FREE_HOURS;
  protected readonly isLate = computed(() => isBookedLate(this.lesson().start, Date.now()));
  /**
   * An instructor's own car decides the gearbox. Only when the teacher is null, meaning any
   * instructor, does the gearbox that was asked for count.
   */
  protected readonly gearbox = computed(() => {
    const { teacher, gearbox } = this.lesson();
    return (teacher ? gearboxOf(teacher.automatic) : GEARBOX_KINDS[gearbox]).name;
  });
  protected readonly creditAvailable = computed(() => {
    const credits = this.#slots.credits();
    // Three states reach the template: '…' while loading, 'N/A' after a failure, and the count for
    // this lesson's gearbox once known. A guest counts as known too.
    if (credits !== 'known') return credits === 'loading' ? '…' : 'N/A';
    return creditsFor(this.#current.creditStocks, this.lesson().gearbox);
  });
  protected readonly expiry = computed(() =>
    creditsExpiry(this.#payments.creditsProvisionsHistory, this.lesson().gearbox),
  );

  constructor() {
    // "Acheter" comes up where "Valider" was.
    tapsBelongTo(() => this.order.lack() !== null);
  }

  protected takeInstead(slot: FreeSlot): void {
    // The order takes the new slot first, then focus moves to the 'when' element, so the keyboard
    // goes on there.
    this.order.choose(slot);
    this.when().nativeElement.focus();
  }
}
