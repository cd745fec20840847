import { computed, inject, Injectable, linkedSignal, type OnDestroy, signal } from '@angular/core';
import { theoryTest } from '../../../environments/exam-rules';
import type { ServiceError } from '../../core/errors/service-error';
import { NetworkService } from '../../core/network/network-service';
import { Notices } from '../../core/ports/notices';
import type { Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { DateService } from '../../core/util/date-service';
import type { Position } from '../../platform/map/position';
import { offlineGuard } from '../../shell/page/offline-guard';
import {
  birthDayOf,
  BLANK_CERTIFICATE,
  CAR_LICENSE,
  genderList,
  meetsMinimumAge,
} from '../certificate-rules';
import {
  documentTypeRegistrationCertificate,
  type OfficialPaperInput,
} from '../offered/official-paper';
import { firstOfType } from '../offered/papers-summary';
import { StudentDocumentsService } from '../offered/student-documents-service';
import { ExamBookingService } from './exam-booking-service';
import type {
  AskedTest,
  BookedTest,
  ChosenSession,
  CodeExamReservationBasket,
  ExamCenter,
} from './exam-center';
import { type Candidate, type Outcome, type Step, stepAfter, stepBefore } from './wizard-rules';

const TRY_LATER = 'Une erreur est survenue, réessaie plus tard.';

/** The steps of one visit, and what the student has chosen in them. `ExamCheckout` books it. */
@Injectable()
export class ExamWizard implements OnDestroy {
  readonly #booking = inject(ExamBookingService);
  readonly #documents = inject(StudentDocumentsService);
  readonly #current = inject(CurrentStudent);
  readonly #dates = inject(DateService);
  readonly #network = inject(NetworkService);
  readonly #notices = inject(Notices);
  readonly #isOffline = offlineGuard();

  readonly #step = signal<Step>('address');
  readonly #candidate = signal<Candidate>('unknown');
  readonly #examCenters = signal<readonly ExamCenter[]>([]);
  readonly #center = signal<ExamCenter | null>(null);
  readonly #session = signal<ChosenSession | null>(null);
  readonly #outcome = signal<Outcome | null>(null);
  readonly #usingBasket = signal(false);
  readonly #booked = signal<BookedTest | null>(null);
  /** The one request whose answer still counts. */
  readonly #awaited = signal<Promise<unknown> | null>(null);

  readonly step = this.#step.asReadonly();
  readonly candidate = this.#candidate.asReadonly();
  readonly examCenters = this.#examCenters.asReadonly();
  readonly selectedExamCenter = this.#center.asReadonly();
  readonly selectedSession = this.#session.asReadonly();
  readonly outcome = this.#outcome.asReadonly();
  /** The test that the outcome tells of; null when nothing more is known of it. */
  readonly booked = this.#booked.asReadonly();
  /** What the recap shows. */
  readonly chosen = computed<AskedTest | null>(() => {
    const [session, center] = [this.#session(), this.#center()];
    if (!session || !center) return null;
    return { id: session.id, starts_at: session.starts_at, center: center.site_name };
  });
  /** What is typed of the certificate outlives a step back to the slots. */
  readonly declaration = linkedSignal({
    source: computed(() => this.#current.student?.gender),
    computation: (known) => ({
      ...BLANK_CERTIFICATE,
      gender: genderList.find(({ value }) => value === known)?.value ?? '',
      license: CAR_LICENSE,
    }),
  });
  /** The step waits for an answer. */
  readonly isBusy = computed(() => this.#awaited() !== null);
  readonly wayBack = computed(() => stepBefore(this.step(), this.outcome(), this.#usingBasket()));

  /** The answer, unless the step was left or has asked again meanwhile: then nothing more happens. */
  onThisStep<T>(request: Promise<T>): Promise<T> {
    this.#awaited.set(request);
    return new Promise((resolve, reject) => {
      const end = (settle: () => void) => {
        if (this.#awaited() !== request) return;
        this.#awaited.set(null);
        settle();
      };
      request.then(
        (answer) => end(() => resolve(answer)),
        (error: unknown) => end(() => reject(error)),
      );
    });
  }

  ngOnDestroy(): void {
    this.#awaited.set(null);
  }

  tellFailure(error: ServiceError | null, otherwise = TRY_LATER): void {
    // Said already when the network went: it stands there once.
    const text = error?.offline ? this.#network.offToastConf.text : otherwise;
    this.#notices.toast({ text, kind: 'failed', duration: 5000 });
  }

  next(): void {
    this.#show(stepAfter(this.step(), this.candidate()));
  }

  back(): void {
    const way = this.wayBack();
    if (way === 'reset') this.reset();
    else if (way !== 'leave') this.#show(way);
  }

  reset(): void {
    this.#booking.forgetBasket();
    this.#examCenters.set([]);
    this.#center.set(null);
    this.#session.set(null);
    this.#outcome.set(null);
    this.#usingBasket.set(false);
    this.#show('address');
  }

  restore({ selectedExamCenter, selectedSession }: CodeExamReservationBasket): void {
    this.#center.set(selectedExamCenter);
    this.#session.set(selectedSession);
    this.#usingBasket.set(true);
    this.#show('recap');
  }

  finish(outcome: Outcome, booked: BookedTest | null = null): void {
    this.#outcome.set(outcome);
    this.#booked.set(booked);
    this.#show('result');
  }

  async selectAddress(position: Position): Promise<void> {
    if (this.#isOffline()) return;
    const found = await this.onThisStep(
      this.#booking.fetchNearbyExamCentersByCoordinates(position),
    );
    if (!found.ok) this.tellFailure(found.error);
    this.#examCenters.set(found.ok ? found.value : []);
    this.next();
  }

  selectExamCenter(center: ExamCenter): void {
    if (this.step() !== 'centers' || !center.first_session) return;
    this.#center.set(center);
    this.next();
  }

  /** Slots that did not come are not "no slot": the student can ask again. */
  async loadExamCenterSessions(): Promise<void> {
    const center = this.selectedExamCenter();
    if (!center || this.isBusy() || this.#isOffline()) return;
    const found = await this.onThisStep(this.#booking.fetchExamCentersSessions(center));
    if (!found.ok) return this.tellFailure(found.error);
    this.#center.set({ ...center, sessions: found.value });
    this.next();
  }

  selectSession(session: ChosenSession): void {
    if (this.step() !== 'slot') return;
    // What was paid for another one is booked only when the student says so.
    this.#booking.forgetBasket();
    this.#session.set(session);
    this.next();
    if (this.candidate() === 'unknown') void this.awaitCertificate();
  }

  async readCertificate(): Promise<void> {
    const papers = await this.#documents.fetchStudentsDocumentsByUserId(this.#current.student);
    // A late list knows nothing of a certificate that was declared meanwhile.
    if (!papers.ok || this.candidate() !== 'unknown') return;
    const certificate = firstOfType(papers.value, documentTypeRegistrationCertificate);
    this.#candidate.set(certificate ? this.#byAge(certificate) : 'undeclared');
  }

  /** For papers that are late or did not come: goes on as if the slot had just been chosen. */
  async awaitCertificate(): Promise<void> {
    if (this.isBusy() || this.#isOffline()) return;
    await this.onThisStep(this.readCertificate());
    this.#show(stepAfter('slot', this.candidate()));
  }

  readonly sendCertificate = async (paper: OfficialPaperInput): Promise<Result<unknown>> => {
    const sending = this.#documents.uploadDocument(paper, this.#current.remoteId);
    const answer = await this.onThisStep(
      sending.then((sent) => {
        // The school has it, also when the student has gone back meanwhile.
        if (sent.ok && 'birthdate' in paper) {
          this.#candidate.set(this.#byAge({ dob: paper.birthdate }));
        }
        return sent;
      }),
    );
    if (answer.ok) {
      this.#notices.toast({ text: 'Ton document a bien été importé et validé.', kind: 'told' });
      this.next();
    }
    return answer;
  };

  #byAge(certificate: { dob?: string }): Candidate {
    const today = this.#dates.write(Date.now(), '2024-03-05');
    return meetsMinimumAge(birthDayOf(certificate), theoryTest.minimumAge, today)
      ? 'eligible'
      : 'underAge';
  }

  #show(step: Step): void {
    this.#awaited.set(null);
    this.#step.set(step);
  }
}
