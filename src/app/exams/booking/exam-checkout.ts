import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ServiceError } from '../../core/errors/service-error';
import { Notices } from '../../core/ports/notices';
import { chooseOffer, hasPricingZone } from '../../core/records/offer-choice';
import { OffersService } from '../../core/records/offers-service';
import { failure, success } from '../../core/result';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { Checkouts, TO_BOOK } from '../../shell/checkout/checkouts';
import { type OpenCheckout, OpenCheckouts } from '../../shell/checkout/open-checkouts';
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
  readonly #checkouts = inject(Checkouts);
  readonly #open = inject(OpenCheckouts);
  readonly #notices = inject(Notices);
  readonly #isOffline = offlineGuard();

  readonly #isBooking = signal(false);
  readonly #unknown = signal<BookedTest | null>(null);
  /** The booking is on its way, and nothing takes it back. */
  readonly isBooking = this.#isBooking.asReadonly();
  readonly isBusy = computed(() => this.#wizard.isBusy() || this.#checkouts.busy() !== null);
  /** Null while nobody knows: the credits did not come. */
  readonly hasCredit = computed(() => {
    if ((this.#current.creditStocks['codeExam']?.quantity ?? 0) > 0) return true;
    return this.#credits.progress.error() ? null : false;
  });
  /** Paid, and not counted by the school yet. */
  readonly isAwaited = computed(() => this.#checkouts.isAwaited('codeExam'));
  readonly isToPay = computed(() => this.hasCredit() === false && !this.isAwaited());
  /** The slot on the screen is booked as soon as the payment has come. */
  readonly booksWhenPaid = computed(() => this.#checkouts.awaited().some(this.#isForSlot));
  /** Nobody knows yet whether this test is booked. */
  readonly unknown = computed(() => this.#reservation.checking() ?? this.#unknown());

  readonly #ends = this.#reservation.ends
    .pipe(takeUntilDestroyed())
    .subscribe((end) => void this.#onEnd(end));

  constructor() {
    const arrived = this.#checkouts.arrived.pipe(takeUntilDestroyed());
    arrived.subscribe((one) => one.sold === 'codeExam' && void this.#arrived(one));
  }

  /** The page is on its way out: from now on a notice tells how a booking ends. */
  leave(): void {
    this.#ends.unsubscribe();
  }

  /** The button of the recap. Nobody books or pays before the account has been read again. */
  async validateReservation(): Promise<void> {
    if (this.isBusy() || this.#isOffline()) return;
    // The button said that it leads to the payment.
    if (this.hasCredit() === false) return this.#pay();
    const error = await this.#wizard.onThisStep(this.#readAccount());
    if (this.#tests.isBooked()) return this.showHeld();
    if (error) return isToldAlready(error) ? undefined : this.#wizard.tellFailure(error);
    if (this.hasCredit()) return this.#book();
  }

  /** Back from the checkout, with the choice that was kept meanwhile. */
  async resume(basket: CodeExamReservationBasket): Promise<void> {
    this.#wizard.restore(basket);
    // Its payment may have come before, with no time left to book.
    const come = (await this.#open.list()).find((one) => one.hasCome && this.#isForSlot(one));
    await this.#checkouts.look();
    if (come) await this.#arrived(come);
  }

  /** Tells which test is booked already, with its day and place. */
  async showHeld(): Promise<void> {
    const held = await this.#wizard.onThisStep(this.#reservation.held());
    void this.#booking.forgetPayment();
    if (!held) return this.#navigation.goOn('code');
    this.#show(held);
    this.#reservation.follow();
  }

  /** Only this tab, and for this slot: it was opened for no other. */
  readonly #isForSlot = (one: OpenCheckout): boolean =>
    this.#open.isFromHere(one) && one.slot === String(this.#wizard.selectedSession()?.id);

  /** One fee, and two windows that may have paid it: then the student says which test it is for. */
  async #isClear(): Promise<boolean> {
    const open = await this.#open.list();
    return open.every((one) => one.sold !== 'codeExam' || this.#open.isFromHere(one));
  }

  async #arrived(one: OpenCheckout): Promise<void> {
    const isClear = one.hasPaid || (await this.#isClear());
    const step = this.#wizard.step();
    const books = isClear && step === 'recap' && this.#isForSlot(one);
    if (!books && step !== 'result' && !this.isBooking()) this.#notices.toast(TO_BOOK);
    await this.#paid(books);
  }

  /** A credit is there, or a test is booked. */
  async #paid(books: boolean): Promise<void> {
    if (this.#wizard.step() !== 'recap' || this.isBooking()) return;
    await this.#readAccount({ quietly: true });
    if (this.#tests.isBooked()) return this.showHeld();
    if (!books || !this.hasCredit()) return;
    if (this.#wizard.step() === 'recap') await this.#book();
    // The student has gone back to the slots meanwhile.
    else this.#notices.toast(TO_BOOK);
  }

  /** Null when it is known what the student has. */
  async #readAccount(options?: { quietly: boolean }): Promise<ServiceError | null> {
    const { examensRecord } = this.#tests;
    await Promise.all([this.#credits.reload(options), examensRecord.reload(options)]);
    // Start-up may have asked again meanwhile, and only its answers count then.
    await Promise.all([this.#credits.progress.whenLoaded(), examensRecord.whenLoaded()]);
    return examensRecord.error() ?? (this.hasCredit() ? null : this.#credits.progress.error());
  }

  async #pay(): Promise<void> {
    const slot = this.#wizard.selectedSession();
    const isOnSlot = () =>
      this.#wizard.step() === 'recap' && slot === this.#wizard.selectedSession();
    const end = await this.#checkouts.pay({
      sold: 'codeExam',
      slot: String(slot?.id),
      isNeedless: async () => {
        const error = await this.#readAccount({ quietly: true });
        return error ? failure(error) : success(this.#tests.isBooked() || !!this.hasCredit());
      },
      open: (isHere) => this.#showShop(() => isHere() && isOnSlot()),
    });
    if (end === 'needless' && isOnSlot()) await this.#paid(true);
  }

  /** Unless the student has gone on to another slot meanwhile. */
  async #showShop(isHere: () => boolean): Promise<void> {
    if (!isHere() || !(await this.#reservation.mayPay()) || !isHere()) return;
    const { student } = this.#current;
    const offers = await (hasPricingZone(student)
      ? this.#offers.fetchStudentCustomOffers()
      : this.#offers.fetchOffers());
    if (!isHere()) return;
    const offer = chooseOffer(student, this.#offers, { type: 'code_exam' });
    if (offer) return this.#openCheckout(offer.id);
    this.#wizard.tellFailure(null, NO_OFFER);
    if (offers.ok) await this.#navigation.goOn('code');
  }

  async #openCheckout(offerId: string): Promise<void> {
    const selectedExamCenter = this.#wizard.selectedExamCenter()!;
    const selectedSession = this.#wizard.selectedSession()!;
    const { isPhone, kind } = this.#device;
    this.#booking.keepBasket({ selectedExamCenter, selectedSession });
    const deviceAndPath = `${isPhone ? kind : 'desktop'}:reservation-examen-code`;
    await this.#navigation.open('paiementCodeExamReservation', { offerId, deviceAndPath });
  }

  async #book(): Promise<void> {
    const chosen = this.#wizard.chosen();
    if (!chosen || this.#wizard.step() !== 'recap' || this.#isOffline()) return;
    this.#isBooking.set(true);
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
