import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ServiceError } from '../../core/errors/service-error';
import { chooseOffer, hasPricingZone } from '../../core/records/offer-choice';
import { OffersService } from '../../core/records/offers-service';
import { failure, success } from '../../core/result';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { Checkout } from '../../shell/checkout/checkout';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { offlineGuard } from '../../shell/page/offline-guard';
import { isToldAlready } from '../../shell/page/refusal-text';
import { ExamenCodeService } from '../offered/examen-code-service';
import { type BookingEnd, CodeExamReservation } from './code-exam-reservation';
import { ExamBookingService } from './exam-booking-service';
import type { BookedTest, CodeExamReservationBasket } from './exam-center';
import { ExamWizard } from './exam-wizard';
import { refusalOutcome } from './wizard-rules';

const NO_OFFER = "Un problème est survenu, l'offre n'a pas été trouvée";

/** From the recap to the result: at most one payment and one booking, whatever comes twice. */
@Injectable()
export class ExamCheckout {
  readonly #wizard = inject(ExamWizard);
  readonly #booking = inject(ExamBookingService);
  readonly #reservation = inject(CodeExamReservation);
  readonly #tests = inject(ExamenCodeService);
  readonly #credits = inject(CreditStocksService);
  readonly #offers = inject(OffersService);
  readonly #current = inject(CurrentStudent);
  readonly #navigation = inject(NavigationService);
  readonly #device = inject(Device);
  readonly #isOffline = offlineGuard();

  readonly #isBooking = signal(false);
  readonly #unknown = signal<BookedTest | null>(null);
  /** The slot for which this very page or tab has opened the checkout: no other is booked without a tap. */
  readonly #paidFor = signal<object | null>(null);

  readonly payment = new Checkout({
    sold: 'codeExam',
    isSettled: async () => {
      const error = await this.#readAccount({ quietly: true });
      return error ? failure(error) : success(this.#tests.isBooked() || this.hasCredit() === true);
    },
    settled: (hasPaid) => void this.#paid(hasPaid),
  });

  /** The booking is on its way, and nothing takes it back. */
  readonly isBooking = this.#isBooking.asReadonly();
  readonly isBusy = computed(() => this.#wizard.isBusy() || this.payment.isBusy());
  /** Null while nobody knows: the credits did not come. */
  readonly hasCredit = computed(() => {
    if ((this.#current.creditStocks['codeExam']?.quantity ?? 0) > 0) return true;
    return this.#credits.progress.error() ? null : false;
  });
  /** The slot on the screen is booked as soon as the payment has come. */
  readonly booksWhenPaid = computed(
    () =>
      this.payment.isOwn() &&
      this.#paidFor() !== null &&
      this.#paidFor() === this.#wizard.selectedSession(),
  );
  /** Nobody knows yet whether this test is booked. */
  readonly unknown = computed(() => this.#reservation.checking() ?? this.#unknown());

  readonly #ends = this.#reservation.ends
    .pipe(takeUntilDestroyed())
    .subscribe((end) => void this.#onEnd(end));

  /** The page is on its way out: from now on a notice tells how a booking ends. */
  leave(): void {
    this.#ends.unsubscribe();
  }

  /** The button of the recap. Nobody books or pays before the account has been read again. */
  async validateReservation(): Promise<void> {
    if (this.isBusy() || this.#isOffline()) return;
    // The button said that it leads to the payment.
    if (this.hasCredit() === false) return this.payment.pay((isHere) => this.#pay(isHere));
    const error = await this.#wizard.onThisStep(this.#readAccount());
    if (this.#tests.isBooked()) return this.showHeld();
    if (error) return isToldAlready(error) ? undefined : this.#wizard.tellFailure(error);
    if (this.hasCredit()) return this.#book();
  }

  /** Back from the checkout, with the choice that a browser has kept meanwhile. */
  async resume(basket: CodeExamReservationBasket): Promise<void> {
    this.#wizard.restore(basket);
    const isOwn = this.#booking.isOwnPayment();
    if (isOwn) this.#paidFor.set(this.#wizard.selectedSession());
    await this.payment.look();
    // Another tab has seen the payment come before this one was back.
    if (!isOwn || this.payment.state() || !this.hasCredit()) return;
    await this.payment.forget();
    await this.#book();
  }

  /** Tells which test is booked already, with its day and place. */
  async showHeld(): Promise<void> {
    const held = await this.#wizard.onThisStep(this.#reservation.held());
    void this.#booking.forgetPayment();
    if (!held) return this.#navigation.goOn('code');
    this.#show(held);
    this.#reservation.follow();
  }

  /** A credit is there, or a test is booked. */
  async #paid(hasPaid: boolean): Promise<void> {
    if (this.#wizard.step() !== 'recap' || this.isBooking()) return;
    if (this.#tests.isBooked()) return this.showHeld();
    if (!hasPaid || this.booksWhenPaid()) await this.#book();
  }

  /** Null when it is known what the student has. */
  async #readAccount(options?: { quietly: boolean }): Promise<ServiceError | null> {
    const { examensRecord } = this.#tests;
    await Promise.all([this.#credits.reload(options), examensRecord.reload(options)]);
    // Start-up may have asked again meanwhile, and only its answers count then.
    await Promise.all([this.#credits.progress.whenLoaded(), examensRecord.whenLoaded()]);
    return examensRecord.error() ?? (this.hasCredit() ? null : this.#credits.progress.error());
  }

  /** Unless the student has gone on to another slot meanwhile. */
  async #pay(isHere: () => boolean): Promise<void> {
    const slot = this.#wizard.selectedSession();
    const isOnSlot = () =>
      isHere() && this.#wizard.step() === 'recap' && slot === this.#wizard.selectedSession();
    if (!isOnSlot() || !(await this.#reservation.mayPay()) || !isOnSlot()) return;
    const { student } = this.#current;
    const offers = await (hasPricingZone(student)
      ? this.#offers.fetchStudentCustomOffers()
      : this.#offers.fetchOffers());
    if (!isOnSlot()) return;
    const offer = chooseOffer(student, this.#offers, { type: 'code_exam' });
    if (offer) return this.#openCheckout(offer.id);
    this.#wizard.tellFailure(null, NO_OFFER);
    if (offers.ok) await this.#navigation.goOn('code');
  }

  async #openCheckout(offerId: string): Promise<void> {
    const selectedExamCenter = this.#wizard.selectedExamCenter()!;
    const selectedSession = this.#wizard.selectedSession()!;
    const { isPhone, kind } = this.#device;
    if (!isPhone) await this.#booking.keepBasket({ selectedExamCenter, selectedSession });
    this.#paidFor.set(selectedSession);
    const deviceAndPath = `${isPhone ? kind : 'desktop'}:reservation-examen-code`;
    await this.#navigation.open('paiementCodeExamReservation', { offerId, deviceAndPath });
  }

  async #book(): Promise<void> {
    const chosen = this.#wizard.chosen();
    if (!chosen || this.#wizard.step() !== 'recap' || this.#isOffline()) return;
    this.#paidFor.set(null);
    this.#isBooking.set(true);
    void this.#booking.forgetBasket();
    await this.#wizard.onThisStep(this.#reservation.book(chosen));
    this.#isBooking.set(false);
  }

  async #onEnd(end: BookingEnd): Promise<void> {
    const isOwn = this.isBooking();
    this.#isBooking.set(false);
    this.#unknown.set(end.ended === 'unknown' ? end.test : null);
    if (end.ended === 'done') return this.#show(end.test);
    if (end.ended === 'unknown') return;
    if (end.ended !== 'refused' || !isOwn) return this.#reservation.notice(end);
    await this.#wizard.onThisStep(this.#readAccount());
    if (this.#tests.isBooked()) return this.showHeld();
    this.#wizard.finish(refusalOutcome(end.error));
  }

  #show(test: BookedTest): void {
    const chosen = this.#wizard.chosen();
    const isChosen = test.starts_at === chosen?.starts_at && test.center === chosen.center;
    this.#wizard.finish(isChosen || !chosen ? 'booked' : 'other', test);
  }
}
