/*
 * Turns what several services know about the student into the values that the theory home
 * displays. `refresh` starts the requests; the cards, the pitch, the mistakes and the streak are
 * then derived from the services and from the signals kept here. All requests of one refresh share
 * a number, which keeps a late answer from replacing that of a newer refresh. `tapper` sums up the
 * same state for deciding what a tap does.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import {
  promotionFor,
  type PromoTemplate,
  runningPromotion,
} from '../../commerce/offered/promotions';
import { UserErrorHandlerService } from '../../core/errors/user-error-handler-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import { PurchasesState } from '../../core/student/purchases-state';
import { UserProperties } from '../../core/student/user-properties';
import { Clock } from '../../core/util/clock';
import { DateService } from '../../core/util/date-service';
import { ucfirst } from '../../core/util/utils';
import { GamificationService } from '../../engagement/offered/gamification-service';
import { ExamProgress } from '../../exams/offered/exam-progress';
import { ExamenCodeService } from '../../exams/offered/examen-code-service';
import { PapersWanted } from '../../exams/offered/papers-wanted';
import { ReadingHistory } from '../../theory/courses/offered/reading-history';
import { SeriesContext } from '../../theory/engine/offered/series-context';
import type { Mistakes, Tapper } from './card-action';
import { cardGroups } from './cards';
import { TrainingRecord } from '../figures/training-record';
import { asOfToday } from './daily-streak/streak-days';
import { pitchPrices } from './pitch-prices';
import type { Pitch } from './top-card/top-card';

/** What the theory home shows: at once what the device knows, then each answer as it comes. */
@Injectable()
export class HomeState {
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #tests = inject(ExamenCodeService);
  readonly #exam = inject(ExamProgress);
  readonly #papers = inject(PapersWanted);
  readonly #reading = inject(ReadingHistory);
  readonly #record = inject(TrainingRecord);
  readonly #series = inject(SeriesContext);
  readonly #gamification = inject(GamificationService);
  readonly #properties = inject(UserProperties);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #clock = inject(Clock);
  readonly #dates = inject(DateService);

  /** No request for the purchases is under way, such as that which follows a payment. */
  readonly #purchasesSettled = signal(false);
  readonly #promotion = signal<PromoTemplate | null>(null);
  readonly #counted = perStudent<Mistakes>('counting');
  /**
   * Number of the latest refresh.
   */
  #newest = 0;

  readonly asksForNeph = this.#papers.shown;
  /** That card or the banner about credits may come, and this device can't tell yet. */
  readonly isOpen = computed(() => this.#papers.isOpen() || this.#exam.isBannerOpen());
  readonly tests = this.#tests.standing;
  readonly toResume = this.#reading.resume;
  readonly prices = computed(() =>
    pitchPrices(this.#current.student, this.#purchases.summary(), this.#dates),
  );

  readonly groups = computed(() => {
    const owned = this.#purchases.summary();
    // A gift without credits, or with 0, doesn't count.
    const isGifted = owned.gifts.some(({ credits }) => credits);
    const lesson = this.toResume();
    // While the purchases are incomplete the student is taken to have hours, but not loose ones:
    // these must really be there, outside a pack and without gifted credits.
    return cardGroups({
      is: this.#current.lifeCycle,
      hasHours: owned.hasHours() || this.#purchases.incomplete(),
      hasLooseHours: owned.hasHours() && !owned.isPackPermis() && !isGifted,
      toResume: lesson && { name: ucfirst(lesson.lessonName), url: lesson.url },
      tests: this.tests(),
    });
  });

  /** Null while it is not known whether the student is a customer, "none" when they may be one. */
  readonly pitch = computed<Pitch | 'none' | null>(() => {
    // The order matters: a driving success silences even a promotion, and a promotion goes before
    // the invitation to sign up.
    if (this.#current.lifeCycle.isUserDrivingSuccess) return 'none';
    const promotion = this.#promotion();
    if (promotion) return promotion;
    if (this.#current.isGuest()) return 'signUp';
    // Hours already known settle the matter at once; their absence has to wait for the purchases
    // to settle.
    if (this.#purchases.summary().hasHours()) return 'none';
    if (!this.#purchasesSettled()) return null;
    return this.#purchases.known() ? 'pack' : 'none';
  });

  /** Before the server has counted them, "none" on this device says nothing. */
  readonly mistakes = computed<Mistakes>(() => {
    const training = this.#record.training();
    if (!training) return 'counting';
    // A record with no series at all is taken as a failure, not as zero mistakes.
    if (!training.series?.length) return 'failed';
    // The server's count wins, even when it is 0. Until then the size of the 'Error' series stands
    // in: 12 there gives 12, but 0 or no such series falls through to 'counting' or 'failed'.
    const counted = this.#counted();
    if (typeof counted === 'number') return counted;
    return training.series.find(({ type }) => type === 'Error')?.nbQuestions || counted;
  });

  /** Null while it comes; "none" for a guest, and when it did not come. */
  readonly streak = computed(() => {
    const { error, known } = this.#gamification.streakRecord;
    // Tested before `known`, so an error gives "none" even when a record is there.
    if (this.#current.isGuest() || error()) return 'none';
    return known() ? asOfToday(this.#gamification.dailyStreaks, this.#clock.now()) : null;
  });

  /**
   * Built anew on each read, so it holds the state of that moment. `lacksHours` stays false until
   * the purchases are known.
   */
  get tapper(): Tapper {
    return {
      isGuest: this.#current.isGuest(),
      isFrozen: this.#current.lifeCycle.isFrozen,
      hasFailedInstalment: this.#current.hasFailedInstalment,
      lacksHours: this.#purchases.known() && !this.#purchases.summary().hasHours(),
      mistakes: this.mistakes(),
    };
  }

  /** Asks for everything side by side; ends when it is known what stands between the cards. */
  async refresh(): Promise<void> {
    // If a second refresh starts while the first one waits, `request` is 1 and `#newest` is 2, so
    // the first one's answers are dropped.
    const request = ++this.#newest;
    const ifNewest =
      <T>(keep: (value: T) => void) =>
      (value: T) =>
        request === this.#newest && keep(value);
    // Reset first, so that `pitch` doesn't judge missing hours by a load that ended earlier.
    this.#purchasesSettled.set(false);
    void this.#purchases.whenLoaded().then(ifNewest(() => this.#purchasesSettled.set(true)));
    void this.#findPromotion().then(ifNewest((found) => this.#promotion.set(found)));
    void this.#reading.load();
    const keep = this.#counted.keeper();
    void this.#countMistakes().then(ifNewest((count) => keep(() => count)));
    // A guest's refresh ends here, while the requests above go on by themselves.
    if (this.#current.isGuest()) return;
    void this.#gamification.fetchDailyStreaks();
    void this.#checkTests();
    // Both loads start before the recalls are awaited, so they lose no time to them.
    const papers = this.#papers.load();
    const reservation = this.#current.student?.eligibleForRDVP && this.#exam.loadReservation();
    // The recalls come first because the next line reads what they may have settled. A part that
    // is no longer open puts false in the second wait, which then doesn't hold for its request.
    await Promise.all([this.#papers.recall(), this.#exam.recall()]);
    await Promise.all([this.#papers.isOpen() && papers, this.#exam.isBannerOpen() && reservation]);
  }

  async #countMistakes(): Promise<Mistakes> {
    const { student } = this.#current;
    const count = student ? await this.#series.countMistakes(student) : null;
    // Without a student `count` is null, which ends as 'failed' just like a failed request.
    return count?.ok ? count.value : 'failed';
  }

  async #checkTests(): Promise<void> {
    const tests = await this.#tests.examensRecord.whenLoaded();
    if (tests.ok) return;
    this.#errors.addError({
      criticity: 30,
      service: 'fetchExamenCodeByUserId',
      platform: 'both',
      data: tests.error,
      errorCode: 'ecsfecbui',
    });
  }

  async #findPromotion(): Promise<PromoTemplate | null> {
    const running = runningPromotion('code', Date.now());
    // A guest gets the running promotion as it is, with no look at purchases or postal code.
    if (!running || this.#current.isGuest()) return running;
    // `lacksHours` is false until the purchases are known, so without this wait an unregistered
    // student who has no hours would be turned away below.
    await this.#purchases.whenLoaded();
    if (!this.#current.lifeCycle.isUserRegistered && !this.tapper.lacksHours) return null;
    const postalCode = this.#current.student?.postalCode;
    // Passed as a function, so the properties are fetched only if `promotionFor` calls it.
    const properties = () => this.#properties.fetchUserProperties();
    return promotionFor({ isGuest: false, postalCode, properties }, running);
  }
}
