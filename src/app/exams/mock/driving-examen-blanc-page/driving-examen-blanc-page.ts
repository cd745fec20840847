/*
 * Shows the report of a single mock driving exam, chosen by the id in the route. Loading first
 * deals with visitors who cannot have a report yet, then fetches the exam and puts it in a signal.
 * The verdict on the points is computed from that signal, so it follows the report without being
 * set separately.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { DRIVING_PASS_MARK } from '../../../../environments/exam-rules';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { CurrentStudent } from '../../../core/student/current-student';
import { LinkEntrance } from '../../../core/student/link-entrance';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon } from '../../../ui';
import { QrnMinichips } from '../../../ui/chip/qrn-minichips';
import { CommaPipe } from '../../../ui/pipes/with-comma';
import { faultsLabel, type PracticeExamDetails } from '../practice-exam';
import { PracticeExamService } from '../practice-exam-service';

/** The report of one mock driving exam. */
@TraceMethods('DrivingExamenBlancPage')
@Component({
  selector: 'examen-blanc',
  imports: [CommaPipe, PageFrame, QrnIcon, QrnMinichips],
  templateUrl: './driving-examen-blanc-page.html',
  styleUrl: './driving-examen-blanc-page.css',
})
export class DrivingExamenBlancPage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #entrance = inject(LinkEntrance);
  readonly #exams = inject(PracticeExamService);
  /**
   * Taken from the route's snapshot, so it is read once and stays fixed for the life of this page
   * instance.
   */
  readonly #examId = inject(ActivatedRoute).snapshot.paramMap.get('examId') ?? '';

  protected override readonly loadsAfter = 3;
  protected override readonly loadsAgain = false;
  protected override readonly countsAsView = false;
  protected readonly faultsLabel = faultsLabel;
  protected readonly examDetails = signal<PracticeExamDetails | null>(null);
  /** The points would have done, even where a fault eliminated the student. */
  protected readonly isEnough = computed(() => {
    // False until a report is there. A score equal to the pass mark is enough, and a successful
    // exam counts without looking at its score.
    const exam = this.examDetails();
    return exam !== null && (exam.isSuccess || exam.totalScore >= DRIVING_PASS_MARK);
  });

  protected async load(): Promise<Loaded> {
    // Checked before the guest test: someone whose entrance by link is still awaited goes to the
    // login, not to an empty report.
    if (this.#entrance.isAwaited) return this.openLink('login', { replace: true });
    if (this.#current.isGuest()) return this.examDetails.set(null);
    const answer = await this.whileHere(this.#exams.fetchPracticeExamById(this.#examId));
    // A failed answer leaves the signal as it was and is still returned below, so the base page
    // learns of the failure.
    if (answer.ok) this.examDetails.set(answer.value);
    return answer;
  }
}
