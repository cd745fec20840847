import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ServiceError } from '../../core/errors/service-error';
import { chooseOffer, hasPricingZone } from '../../core/records/offer-choice';
import { OffersService } from '../../core/records/offers-service';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { pause } from '../../core/util/waits';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { offlineGuard } from '../../shell/page/offline-guard';
import { isToldAlready } from '../../shell/page/refusal-text';
import { ExamenCodeService } from '../offered/examen-code-service';
import { type BookingEnd, CodeExamReservation } from './code-exam-reservation';
import { ExamBookingService } from './exam-booking-service';
import type { BookedTest } from './exam-center';
import { ExamWizard } from './exam-wizard';
import { refusalOutcome } from './wizard-rules';

/** A payment may take a moment to become a credit: the student waits for so many looks only. */
const LOOKS = 3;
const ALL_LOOKS = 40;
const PAUSE = 1500;
const LONG_PAUSE = 5000;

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
  readonly #awaitsPayment = signal(false);
  readonly #unknown = signal<BookedTest | null>(null);
  /** The slot that the student wants to pay for, or has paid for: no other is booked without a tap. */
  #paidFor: object | null = null;

  /** The booking is on its way, and nothing takes it back. */
  readonly isBooking = this.#isBooking.asReadonly();
  readonly hasCredit = computed(() => (this.#current.creditStocks['codeExam']?.quantity ?? 0) > 0);
  /** The checkout was opened, and no credit has come of it yet. */
  readonly awaitsPayment = computed(() => this.#awaitsPayment() && !this.hasCredit());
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
    if (this.#wizard.isBusy() || this.#isOffline()) return;
    const isTold = this.#awaitsPayment();
    const error = await this.#wizard.onThisStep(this.#readAccount());
    if (this.#tests.isBooked()) return this.#showHeld();
    if (error) return isToldAlready(error) ? undefined : this.#wizard.tellFailure(error);
    if (this.hasCredit()) return this.#book();
    await this.#wizard.onThisStep(this.recallPayment());
    return isTold || !this.#awaitsPayment() ? this.#pay() : this.awaitPayment();
  }

  /** For a payment before this visit, or in another window. */
  async recallPayment(): Promise<void> {
    if (await this.#booking.mayHavePaid()) this.#awaitsPayment.set(true);
  }

  /** Back from the checkout, or asked by the student: the slot that shows is booked once it is paid. */
  awaitPayment(): Promise<void> {
    this.#paidFor = this.#wizard.selectedSession();
    return this.lookForPayment();
  }

  /** Books the slot once the payment for it has arrived. */
  async lookForPayment(): Promise<void> {
    if (!this.#paidFor || this.#paidFor !== this.#wizard.selectedSession()) return;
    if (this.#wizard.step() !== 'recap' || this.isBooking()) return;
    this.#awaitsPayment.set(true);
    for (let look = 1; look <= ALL_LOOKS; look++) {
      const error = await this.#wizard.onThisStep(this.#readAccount(), { isQuiet: look > LOOKS });
      if (this.#tests.isBooked()) return this.#showHeld();
      if (!error && this.hasCredit()) return this.#book();
      const isQuiet = look >= LOOKS;
      await this.#wizard.onThisStep(pause(isQuiet ? LONG_PAUSE : PAUSE), { isQuiet });
    }
  }

  /** Null when it is known what the student has. */
  async #readAccount(): Promise<ServiceError | null> {
    const { examensRecord } = this.#tests;
    await Promise.all([this.#credits.reload(), examensRecord.reload()]);
    // Start-up may have asked again meanwhile, and only its answers count then.
    await Promise.all([this.#credits.progress.whenLoaded(), examensRecord.whenLoaded()]);
    return examensRecord.error() ?? (this.hasCredit() ? null : this.#credits.progress.error());
  }

  async #pay(): Promise<void> {
    if (!(await this.#wizard.onThisStep(this.#reservation.mayPay()))) return;
    const { student } = this.#current;
    const offers = await this.#wizard.onThisStep(
      hasPricingZone(student)
        ? this.#offers.fetchStudentCustomOffers()
        : this.#offers.fetchOffers(),
    );
    const offer = chooseOffer(student, this.#offers, { type: 'code_exam' });
    if (offer) return this.#wizard.onThisStep(this.#openCheckout(offer.id));
    this.#wizard.tellFailure(null, NO_OFFER);
    if (offers.ok) await this.#navigation.goOn('code');
  }

  async #openCheckout(offerId: string): Promise<void> {
    const selectedExamCenter = this.#wizard.selectedExamCenter()!;
    const selectedSession = this.#wizard.selectedSession()!;
    const { isPhone, kind } = this.#device;
    if (!isPhone) await this.#booking.keepBasket({ selectedExamCenter, selectedSession });
    await this.#booking.notePayment();
    this.#paidFor = selectedSession;
    const deviceAndPath = `${isPhone ? kind : 'desktop'}:reservation-examen-code`;
    await this.#navigation.open('paiementCodeExamReservation', { offerId, deviceAndPath });
    // The checkout lies over this page; a browser shows it in our place.
    if (isPhone) this.#awaitsPayment.set(true);
  }

  async #book(): Promise<void> {
    const chosen = this.#wizard.chosen();
    if (!chosen || this.#wizard.step() !== 'recap' || this.#isOffline()) return;
    this.#paidFor = null;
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
    if (this.#tests.isBooked()) return this.#showHeld();
    this.#wizard.finish(refusalOutcome(end.error));
  }

  async #showHeld(): Promise<void> {
    const held = await this.#wizard.onThisStep(this.#reservation.held());
    if (!held) return this.#navigation.goOn('code');
    this.#show(held);
    this.#reservation.follow();
  }

  #show(test: BookedTest): void {
    const chosen = this.#wizard.chosen();
    const isChosen = test.starts_at === chosen?.starts_at && test.center === chosen.center;
    this.#wizard.finish(isChosen || !chosen ? 'booked' : 'other', test);
  }
}
