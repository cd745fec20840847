/*
 * Shows how far the registration for the driving exam has come and lets the student act on it.
 * Loading fills a shared progress service; the state is computed from its records and the time,
 * and the chip, facts, information and main action follow from that state. Links from facts,
 * dialogs and this class's other actions go through one method, which also notes whether the
 * student has left for another window. When such a window or an embedded one is left, the account
 * is read again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import type { NavigationOptions } from '../../../core/ports/links';
import { CurrentStudent } from '../../../core/student/current-student';
import { Clock } from '../../../core/util/clock';
import { DateService } from '../../../core/util/date-service';
import { mapTerm } from '../../../driving/lessons/offered/lesson-display';
import { Device } from '../../../platform/device/device';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { CheckoutNotice } from '../../../shell/checkout/checkout-notice';
import { Checkouts } from '../../../shell/checkout/checkouts';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { BackPressed, QrnPicture } from '../../../ui';
import { QrnBannermessage } from '../../../ui/banner/qrn-bannermessage';
import { QrnButton } from '../../../ui/button/qrn-button';
import { QrnMinichips } from '../../../ui/chip/qrn-minichips';
import { QrnText } from '../../../ui/text/qrn-text';
import { QrnAccordion } from '../../../ui/accordion/qrn-accordion';
import { QrnModal } from '../../../ui/dialog/qrn-modal';
import { ExamCredits } from '../../offered/exam-credits';
import { ExamProgress } from '../../offered/exam-progress';
import { ExamState, examState, mapExamStateToUi } from '../../offered/exam-state';
import { ExamFacts } from '../exam-facts/exam-facts';
import { examCentres, type ExamFact, examFacts, opensOutside } from '../follow-up-rules';
import {
  ADD_CREDITS,
  type ExamDialog,
  importantInformation,
  REGISTRATION_STEPS,
  WHY_NO_LONGER,
} from '../follow-up-texts';

/**
 * Opening this link goes through the credits service. The missing credits dialog uses the same
 * string as its link, and must keep doing so for its button to take that path.
 */
const SHOP = 'examRegalurization';

/** Where the registration for the driving exam stands, and what the student can do about it. */
@TraceMethods('MonInscriptionExamenPage')
@Component({
  selector: 'mon-inscription-examen-page',
  imports: [
    BackPressed,
    CheckoutNotice,
    ExamFacts,
    PageFrame,
    QrnAccordion,
    QrnBannermessage,
    QrnButton,
    QrnMinichips,
    QrnModal,
    QrnPicture,
    QrnText,
  ],
  templateUrl: './mon-inscription-examen-page.html',
  styleUrl: './mon-inscription-examen-page.css',
  host: { '(document:visibilitychange)': 'lookAgain()' },
})
export class MonInscriptionExamenPage extends BasePage {
  readonly #progress = inject(ExamProgress);
  readonly #current = inject(CurrentStudent);
  readonly #clock = inject(Clock);
  readonly #dates = inject(DateService);
  readonly #device = inject(Device);
  readonly #credits = inject(ExamCredits);
  readonly #checkouts = inject(Checkouts);
  /**
   * Pairs the two records so that the state and the facts are worked out from the same reservation
   * and exam.
   */
  readonly #records = computed(() => ({
    reservation: this.#progress.reservation(),
    exam: this.#progress.exam(),
  }));
  /** A link has opened in another window, of whose end nothing tells. */
  #wentOutside = false;

  protected readonly State = ExamState;
  protected readonly steps = REGISTRATION_STEPS;
  protected readonly whyNoLonger = WHY_NO_LONGER;
  protected readonly state = computed(() =>
    examState(this.#records(), this.#clock.now().getTime(), { strict: true }),
  );
  protected readonly chip = computed(() => mapExamStateToUi(this.state()));
  /**
   * The arrow function keeps the date service as the receiver; passing its write method bare would
   * lose it.
   */
  protected readonly facts = computed(() =>
    examFacts(this.state(), this.#records(), (date, form) => this.#dates.write(date, form)),
  );
  protected readonly important = computed(() => importantInformation(this.state()));
  protected readonly centres = computed(() => examCentres(this.#progress.reservation()));
  protected readonly examCanceled = computed(
    () => this.#current.student?.lastExamCancelledForRegulation,
  );
  /**
   * Missing credits come first, whether or not there is a lesson. Otherwise a button needs both a
   * booked state and a lesson: confirmed with lesson 42 leads to lecons/42, and confirmed without
   * a lesson gives null.
   */
  protected readonly action = computed(() => {
    const [state, lesson] = [this.state(), this.#progress.lesson()];
    if (state === ExamState.creditsMissing) {
      return { label: ADD_CREDITS, link: SHOP };
    }
    const isBooked = state === ExamState.seekingTeacher || state === ExamState.confirmed;
    return isBooked && lesson
      ? { label: 'Voir le détail de mon examen', link: `lecons/${lesson.id}` }
      : null;
  });
  protected readonly modalToShow = signal<ExamDialog | null>(null);
  /** The link that is being opened. */
  protected readonly opening = signal<string | null>(null);

  constructor() {
    super();
    this.follow(this.navigationService.closedIframeObs$.subscribe(() => this.#readAccount()));
  }

  /**
   * Guests are sent on to another page before anything is requested, with replace so that this
   * page is not left in the history.
   */
  protected async load(): Promise<Loaded> {
    if (this.#current.isGuest()) return this.openLink('code', { replace: true });
    // Not awaited, so the look at the checkouts does not hold up the exam.
    void this.#checkouts.look();
    const afterStartUp = this.withInit || this.loaded();
    // The request starts before the check for complete records. When these are already there, the
    // method returns at once and the answer updates the page through the signals later.
    const loading = afterStartUp ? this.#progress.load() : this.#progress.loadAfresh();
    // What another page has just been told shows meanwhile.
    if (this.#progress.complete()) return;
    // The state is read after this wait, so it already reflects whatever arrived. A failed answer
    // is passed on only if that state is still none.
    const loaded = await this.whileHere(loading);
    // What did come is enough to show, unless it would say that there is no exam.
    return this.state() === ExamState.none ? loaded : undefined;
  }

  protected async open(link: string, options: NavigationOptions = {}): Promise<void> {
    const outside = opensOutside(link, this.#device.kind);
    // The target comes after the spread, so for an outside link it wins over a target in the
    // options. Wrapped in a function because the credits service is handed the opening itself, not
    // its result.
    const opens = () => this.openLink(link, outside ? { ...options, target: '_system' } : options);
    // Set before the opening starts, as the page may be hidden straight away. Once true it stays
    // true, so a later link inside the app does not clear it.
    this.#wentOutside ||= outside;
    this.opening.set(link);
    // Cleared on success and on failure alike, so a link that fails to open does not stay marked
    // as opening.
    await (link === SHOP ? this.#credits.pay(opens) : opens()).finally(() =>
      this.opening.set(null),
    );
  }

  protected openFact(what: NonNullable<ExamFact['opens']>): void {
    // The address property tells the two kinds apart: a fact with one leads to the map, and
    // anything else is a dialog to show here.
    if ('address' in what) void this.open('google-map', { term: mapTerm(what.address) });
    else this.modalToShow.set(what);
  }

  protected handleModalClick(event: string, { link }: ExamDialog): void {
    // Any event closes the dialog, before its link is looked at; only the primary button goes on
    // to the link.
    this.modalToShow.set(null);
    if (event === 'primaryButton' && link) void this.open(link);
  }

  protected lookAgain(): void {
    // The event fires both when the page is hidden and when it comes back; only the return counts,
    // and only after a link went outside.
    if (this.#wentOutside && document.visibilityState === 'visible') this.#readAccount();
  }

  /** The end of that run loads the page again. */
  #readAccount(): void {
    // Skipped during a run, so a closing embedded window and a returning page do not each start
    // one while another is under way.
    if (!this.appInitService.running) void this.appInitService.runLightInit();
  }
}
