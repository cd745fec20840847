import { Component, computed, inject } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { CurrentStudent } from '../../../core/student/current-student';
import { SessionService } from '../../../core/student/session-service';
import { Checkouts } from '../../../shell/checkout/checkouts';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon } from '../../../ui';
import { ExamenCodeService } from '../../offered/examen-code-service';
import { ExamBookingService } from '../exam-booking-service';
import { ExamCheckout } from '../exam-checkout';
import { ExamWizard } from '../exam-wizard';
import { AddressStep } from '../steps/address-step';
import { CentersStep } from '../steps/centers-step';
import { MapStep } from '../steps/map-step';
import { NephStep } from '../steps/neph-step';
import { PhoneStep } from '../steps/phone-step';
import { RecapStep } from '../steps/recap-step';
import { ResultStep } from '../steps/result-step';
import { CalendarCodeExamReservationComponent } from '../week-strip/calendar-code-exam-reservation-component';
import { percentOf } from '../wizard-rules';

/** Leads from an address to a booked theory test. */
@TraceMethods('CodeExamReservationPage')
@Component({
  selector: 'code-exam-reservation-page',
  imports: [
    AddressStep,
    CalendarCodeExamReservationComponent,
    CentersStep,
    MapStep,
    NephStep,
    PageFrame,
    PhoneStep,
    QrnIcon,
    RecapStep,
    ResultStep,
  ],
  providers: [ExamWizard, ExamCheckout],
  templateUrl: './code-exam-reservation-page.html',
  styleUrl: './code-exam-reservation-page.css',
})
export class CodeExamReservationPage extends BasePage {
  protected readonly wizard = inject(ExamWizard);
  protected readonly checkout = inject(ExamCheckout);
  readonly #booking = inject(ExamBookingService);
  readonly #checkouts = inject(Checkouts);
  readonly #tests = inject(ExamenCodeService);
  readonly #session = inject(SessionService);
  readonly #current = inject(CurrentStudent);
  readonly #isFirstPage = !this.navigationService.checkUserNavigation();

  /** Who may book is decided once: afterwards the test that is booked is this visit's own. */
  protected override readonly loadsAgain = false;
  protected override readonly screens = {
    current: this.wizard.step,
    // Behind a booked test a browser may have the checkout: its Back leads on like the others.
    isFirst: () => this.wizard.step() === 'address',
    back: () => {
      if (this.wizard.wayBack() === 'leave') this.screens.leave();
      else if (!this.checkout.isBooking()) this.wizard.back();
    },
    leave: () => void this.navigationService.goOn('code'),
  };
  protected readonly percent = computed(() => percentOf(this.wizard.step()));

  constructor() {
    super();
    this.follow(this.#session.expired.subscribe(this.screens.leave));
  }

  protected async load(): Promise<void> {
    // Needed four steps later: nobody waits for it now.
    void this.wizard.readCertificate();
    // The notice of a payment has led here.
    const { toBook } = this.#checkouts;
    toBook?.close();
    this.#checkouts.toBook = null;
    const [basket] = await this.whileHere(
      Promise.all([
        this.#isFirstPage || toBook ? this.#booking.recallBasket() : null,
        this.#tests.examensRecord.reload(),
        // Start-up has just fetched the profile and the credits by itself.
        this.withInit || this.#session.isSignedInHard(),
      ]),
    );
    // A booking from before this visit has just ended, and the page tells how.
    if (this.wizard.step() === 'result') return;
    const isBooked = this.#tests.isBooked();
    const needsNone = this.#current.isGuest() || this.#tests.hasPassed();
    if (needsNone || (isBooked && !basket)) {
      this.checkout.leave();
      await this.navigationService.goOn('code');
    } else if (isBooked) {
      // Back from the checkout: another tab has booked a test meanwhile.
      await this.checkout.showHeld();
    } else if (basket) {
      void this.checkout.resume(basket);
    } else {
      void this.#checkouts.look();
    }
  }
}
