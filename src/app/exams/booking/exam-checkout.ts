import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ServiceError } from '../../core/errors/service-error';
import { mayHaveArrived } from '../../core/http/settle';
import { StatsService } from '../../core/outlets/stats-service';
import { chooseOffer, hasPricingZone } from '../../core/records/offer-choice';
import { OffersService } from '../../core/records/offers-service';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { atMost, pause } from '../../core/util/waits';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { offlineGuard } from '../../shell/page/offline-guard';
import { isToldAlready, refusalText } from '../../shell/page/refusal-text';
import { ExamenCodeService } from '../offered/examen-code-service';
import { ExamBookingService } from './exam-booking-service';
import { ExamWizard } from './exam-wizard';
import { refusalOutcome } from './wizard-rules';

/** A payment may take a moment to become a credit: so many looks, with a pause between them. */
const LOOKS = 3;
const PAUSE = 1500;
/** An account that has not come by then holds the student no longer. */
const PATIENCE = 12_000;

const NO_OFFER = "Un problème est survenu, l'offre n'a pas été trouvée";

/** From the recap to the result: at most one payment and one booking, whatever comes twice. */
@Injectable()
export class ExamCheckout {
  readonly #wizard = inject(ExamWizard);
  readonly #booking = inject(ExamBookingService);
  readonly #tests = inject(ExamenCodeService);
  readonly #credits = inject(CreditStocksService);
  readonly #offers = inject(OffersService);
  readonly #current = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #navigation = inject(NavigationService);
  readonly #stats = inject(StatsService);
  readonly #device = inject(Device);
  readonly #page = inject(DestroyRef);
  readonly #isOffline = offlineGuard();

  readonly #isBooking = signal(false);
  /** The slot for which the checkout was opened: no other is booked without a tap. */
  #paidFor: object | null = null;
  /** A booking got no answer: the school may hold it. */
  #isUnsure = false;
  /** While a booking from before this visit may still arrive. */
  #earlier: Promise<void> | null = null;

  /** The booking is on its way, and nothing takes it back. */
  readonly isBooking = this.#isBooking.asReadonly();
  readonly hasCredit = computed(() => (this.#current.creditStocks['codeExam']?.quantity ?? 0) > 0);

  /** The button of the recap. Nobody pays before the credits have been read again. */
  async validateReservation(): Promise<void> {
    if (this.#wizard.isBusy() || this.#isOffline()) return;
    if (this.#earlier) await this.#wizard.onThisStep(this.#earlier);
    if (this.hasCredit() && !this.#isUnsure) return this.#book();
    const error = await this.#wizard.onThisStep(this.#readAccount());
    if (this.#tests.bookedAhead()) return this.#alreadyBooked();
    if (!error) return this.hasCredit() ? this.#book() : this.#pay();
    if (!isToldAlready(error)) this.#wizard.tellFailure();
  }

  /** A reload cuts off a booking's answer, not the booking: no other is sent until that is settled. */
  awaitEarlierBooking(): void {
    this.#earlier = this.#lookForBooking().finally(() => (this.#earlier = null));
  }

  /** A browser has come back from the checkout and started the application afresh. */
  resume(): void {
    this.#paidFor = this.#wizard.selectedSession();
    void this.lookForPayment();
  }

  /** A page over ours has closed; if it was the checkout, no later one counts. */
  cameBack(): void {
    void this.lookForPayment();
    this.#paidFor = null;
  }

  /** Books the slot once the payment for it has arrived. */
  async lookForPayment(): Promise<void> {
    if (!this.#paidFor || this.#paidFor !== this.#wizard.selectedSession()) return;
    if (this.#wizard.step() !== 'recap' || this.isBooking()) return;
    for (let look = 1; look <= LOOKS; look++) {
      if (look > 1) await this.#wizard.onThisStep(pause(PAUSE));
      await this.#wizard.onThisStep(this.#readAccount());
      if (this.#tests.bookedAhead()) return this.#wizard.finish('booked');
      if (this.hasCredit()) return this.#book();
    }
  }

  async #lookForBooking(): Promise<void> {
    while (!this.#page.destroyed && (await this.#booking.mayStillBook())) {
      await pause(PAUSE);
      await atMost(PATIENCE, this.#tests.examensRecord.reload());
      if (!this.#tests.bookedAhead()) continue;
      this.#booked();
      return this.#wizard.finish('booked');
    }
  }

  /** Null when enough of it came to go on. */
  #readAccount(): Promise<ServiceError | null> {
    const late = pause(PATIENCE).then(() => new ServiceError('E301', 'The account did not come'));
    return Promise.race([this.#askAccount(), late]);
  }

  async #askAccount(): Promise<ServiceError | null> {
    const { examensRecord } = this.#tests;
    const [credits, tests] = await Promise.all([this.#credits.reload(), examensRecord.reload()]);
    // Start-up may have asked again meanwhile, and only its answers count then.
    await Promise.all([this.#credits.progress.whenLoaded(), examensRecord.whenLoaded()]);
    if (!credits.ok) return credits.error;
    return !tests.ok && this.#isUnsure ? tests.error : null;
  }

  async #alreadyBooked(): Promise<void> {
    if (!this.#isUnsure) return this.#navigation.goOn('code');
    this.#booked();
    this.#wizard.finish('booked');
  }

  async #pay(): Promise<void> {
    const { student } = this.#current;
    const offers = await this.#wizard.onThisStep(
      hasPricingZone(student)
        ? this.#offers.fetchStudentCustomOffers()
        : this.#offers.fetchOffers(),
    );
    const offer = chooseOffer(student, this.#offers, { type: 'code_exam' });
    if (offer) return this.#wizard.onThisStep(this.#openCheckout(offer.id));
    this.#wizard.tellFailure(NO_OFFER);
    if (offers.ok) await this.#navigation.goOn('code');
  }

  async #openCheckout(offerId: string): Promise<void> {
    const selectedExamCenter = this.#wizard.selectedExamCenter()!;
    const selectedSession = this.#wizard.selectedSession()!;
    const { isPhone, kind } = this.#device;
    if (!isPhone) await this.#booking.keepBasket({ selectedExamCenter, selectedSession });
    this.#paidFor = selectedSession;
    const deviceAndPath = `${isPhone ? kind : 'desktop'}:reservation-examen-code`;
    await this.#navigation.open('paiementCodeExamReservation', { offerId, deviceAndPath });
  }

  async #book(): Promise<void> {
    const session = this.#wizard.selectedSession();
    if (!session || this.#wizard.step() !== 'recap' || this.#isOffline()) return;
    this.#paidFor = null;
    this.#isBooking.set(true);
    const error = await this.#wizard.onThisStep(this.#send(session.id));
    this.#isBooking.set(false);
    if (!error) return this.#wizard.finish('booked');
    // Without an answer nothing is known of the slot: the same button tries again.
    if (!error.status) return this.#wizard.tellFailure(refusalText(error, 'save'));
    this.#wizard.finish(refusalOutcome(error));
  }

  /** Null when the school holds the booking, whatever became of its answer. */
  async #send(sessionId: string): Promise<ServiceError | null> {
    const answer = await this.#booking.createCodeExamReservation(sessionId);
    if (!answer.ok) {
      this.#isUnsure ||= mayHaveArrived(answer.error);
      await this.#readAccount();
      if (!this.#isUnsure || !this.#tests.bookedAhead()) return answer.error;
    }
    this.#booked();
    return null;
  }

  #booked(): void {
    this.#stats.send({ name: 'user:code_exam_booked' });
    void this.#tests.examensRecord.reload();
    void this.#session.isSignedInHard();
    if (!this.#device.isPhone) void this.#booking.takeBasket();
  }
}
