/*
 * Gathers purchases, credits, lessons and exam records into the values the driving home shows. The
 * main path runs through `cards`, which packs them into HomeFacts and lets homeCards choose the
 * groups; the other computed values answer single questions about prices and lessons. refresh only
 * starts the reloads, and their results arrive through the records. The promotion is the one value
 * written here, by checkPromoCards, and it is kept per student.
 */
import { computed, inject, Injectable } from '@angular/core';
import {
  promotionFor,
  type PromoTemplate,
  runningPromotion,
} from '../../commerce/offered/promotions';
import { drivingStocks } from '../../core/records/gearbox';
import {
  chooseOffer,
  hasPricingZone,
  presentPrice,
  USUAL_PACK_PRICE,
} from '../../core/records/offer-choice';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import { PurchasesState } from '../../core/student/purchases-state';
import { UserProperties } from '../../core/student/user-properties';
import { Clock } from '../../core/util/clock';
import { DateService } from '../../core/util/date-service';
import { euros } from '../../core/util/money';
import { ExamProgress } from '../../exams/offered/exam-progress';
import { startOf } from '../../driving/lessons/offered/driving-lesson';
import { LessonsService } from '../../driving/lessons/offered/lessons-service';
import { homeCards, type HomeFacts } from './home-cards';

/** What the driving home shows, from the records at hand; it follows them as they come. */
@Injectable()
export class HomeState {
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #stocks = inject(CreditStocksService);
  readonly #lessons = inject(LessonsService);
  readonly #exam = inject(ExamProgress);
  readonly #properties = inject(UserProperties);
  readonly #clock = inject(Clock);
  readonly #dates = inject(DateService);
  readonly #promotion = perStudent<PromoTemplate | null>(null);

  readonly promotion = this.#promotion.asReadonly();
  readonly hasHours = computed(() => this.#purchases.summary().hasHours());
  readonly hasBoughtDriving = computed(
    () => this.hasHours() || this.#purchases.summary().isPackPermis(),
  );
  /** Null until it can be told: nothing is sold to a student whose purchases have not come. */
  readonly cards = computed(() => {
    const { student, lifeCycle } = this.#current;
    const hasBoughtDriving = this.hasBoughtDriving();
    // A purchase already seen is enough to go on, but "nothing bought" has to wait for atHand().
    // Otherwise a student who has paid would get the cards of a 'prospect' while the purchases
    // load.
    if (!student || !(hasBoughtDriving || this.#purchases.atHand())) return null;
    return homeCards({
      lifeCycle,
      hasBoughtDriving,
      credits: {
        forLessons: this.#stocks.drivingCredits(),
        forExam: this.#creditsForExam(),
      },
      hasLessons: this.#lessons.lessons.length > 0,
      elearning: Boolean(student.elearningEligibility),
      exam: student.eligibleForRDVP ? this.#examFacts() : null,
    });
  });

  readonly hasPricingZone = computed(() => hasPricingZone(this.#current.student));
  readonly packPermisPrice = computed(() => {
    const pack = chooseOffer(this.#current.student, this.#purchases.summary(), {
      type: 'big_pack',
    });
    // With || a price of 0 also gives way to USUAL_PACK_PRICE, so the pack is never presented as
    // free.
    return euros(presentPrice(pack, this.#dates, this.#clock.now()) || USUAL_PACK_PRICE);
  });

  readonly nbLessonsToRate = computed(() => this.#lessons.newUnratedLessons.length);
  /**
   * A lesson stops counting at the moment it starts, even if the student never confirmed it.
   */
  readonly nbLessonsAwaitingUserConfirmation = computed(() => {
    const now = this.#clock.now().getTime();
    return this.#lessons.lessons.filter(
      (lesson) => lesson.status === 'awaiting student confirmation' && startOf(lesson) > now,
    ).length;
  });
  /**
   * One failed list among the three is enough.
   */
  readonly fetchLessonFailed = computed(() => this.#lists().some((list) => list.error()));
  /** It is known that the student has no confirmed lesson. */
  readonly isBeginner = computed(() => {
    // The confirmed list decides once it is known. Until then an empty list of all lessons proves
    // the same, while a filled one gives false, as it does not tell whether a lesson is confirmed.
    // A failed list gives false too, so false also covers "not known".
    const { confirmedLessonsRecord: confirmed, lessonsRecord: all } = this.#lessons;
    const list = confirmed.known() ? confirmed : all;
    return list.known() && !list.error() && list.list().length === 0;
  });

  /** An application stays open for days: lessons have ended meanwhile, or been called off. */
  refresh(): void {
    void this.#stocks.refresh();
    for (const list of this.#lists()) void list.refresh();
  }

  async checkPromoCards(): Promise<void> {
    const { student, lifeCycle } = this.#current;
    // Taken before the await, while the student the question is about is still the current one.
    const keep = this.#promotion.keeper();
    const prospect = {
      isGuest: lifeCycle.isUserGuest,
      postalCode: student?.postalCode,
      // A function rather than a value, so the properties are fetched only if promotionFor asks
      // for them.
      properties: () => this.#properties.fetchUserProperties(),
    };
    // A student past registration who has bought driving gets no running promotion, but
    // promotionFor is still asked, with null.
    const isWooed = prospect.isGuest || lifeCycle.isUserRegistered || !this.hasBoughtDriving();
    const running = isWooed ? runningPromotion('conduite', Date.now()) : null;
    const promotion = await promotionFor(prospect, running);
    keep(() => promotion);
  }

  #lists() {
    const { lessonsRecord, confirmedLessonsRecord, newUnratedLessonsRecord } = this.#lessons;
    return [lessonsRecord, confirmedLessonsRecord, newUnratedLessonsRecord];
  }

  /**
   * Adds up the credits blocked for an exam over the driving stocks. A stock that is missing or
   * has no details counts as 0, so blocked amounts of 2 and nothing give 2.
   */
  #creditsForExam(): number {
    const { creditStocks } = this.#current;
    const count = (name: string) => creditStocks[name]?.quantityDetails?.blocked_for_exam || 0;
    return drivingStocks.reduce((sum, name) => sum + count(name), 0);
  }

  /** The student's record tells that there is a reservation before that has come. */
  #examFacts(): HomeFacts['exam'] {
    const { status, driving_exam_starts_at } = this.#exam.reservation()?.attributes ?? {};
    // While the reservation is awaited, the result is an object with an undefined status and an
    // empty day instead of null. homeCards takes that as an exam asked for: the group comes first,
    // and a card without a status title reads "Mon examen".
    const isAwaited = this.#current.student?.examReservation && !this.#exam.complete();
    const day = driving_exam_starts_at
      ? this.#dates.write(driving_exam_starts_at, '05/03/2024')
      : '';
    return {
      status: this.#exam.status(),
      reservation: this.#exam.reservation() || isAwaited ? { status, day } : null,
    };
  }
}
