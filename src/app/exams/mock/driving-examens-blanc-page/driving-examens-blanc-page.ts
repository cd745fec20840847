/*
 * Lists the student's mock driving exams. Loading sends a visitor with a pending entrance to the
 * login, gives a guest an empty list, and otherwise fetches the exams into a signal. A second
 * signal follows the scrolling of the page's own element, independently of the loading.
 */
import { Component, inject, signal } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { CurrentStudent } from '../../../core/student/current-student';
import { LinkEntrance } from '../../../core/student/link-entrance';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { Screen } from '../../../ui';
import { QrnBannermessage } from '../../../ui/banner/qrn-bannermessage';
import { QrnMinichips } from '../../../ui/chip/qrn-minichips';
import { QrnAvatar } from '../../../ui/avatar/qrn-avatar';
import { DateAsPipe } from '../../../ui/pipes/french-dates';
import { CommaPipe } from '../../../ui/pipes/with-comma';
import { QrnTopNavigation } from '../../../ui/top-navigation/qrn-top-navigation';
import { faultsLabel, type PracticeExam } from '../practice-exam';
import { PracticeExamService } from '../practice-exam-service';

/** The student's mock driving exams. */
@TraceMethods('DrivingExamensBlancPage')
@Component({
  selector: 'examens-blancs',
  imports: [
    CommaPipe,
    DateAsPipe,
    PageFrame,
    QrnAvatar,
    QrnBannermessage,
    QrnMinichips,
    QrnTopNavigation,
  ],
  templateUrl: './driving-examens-blanc-page.html',
  styleUrl: './driving-examens-blanc-page.css',
  host: { '(scroll)': 'scrolled.set($any($event.target).scrollTop > 100)' },
})
export class DrivingExamensBlancPage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #entrance = inject(LinkEntrance);
  readonly #exams = inject(PracticeExamService);

  protected override readonly loadsAfter = 3;
  protected override readonly loadsAgain = false;
  protected override readonly countsAsView = false;
  protected readonly faultsLabel = faultsLabel;
  protected readonly desktop = inject(Screen).desktop;
  /**
   * Driven by the scroll listener on the host: 100 pixels still gives false, 101 gives true.
   * Scroll events of inner elements do not bubble, so the host itself has to be what scrolls.
   */
  protected readonly scrolled = signal(false);
  /**
   * Empty both before the first answer and for guests, so the list alone does not tell whether
   * loading has finished.
   */
  protected readonly exams = signal<readonly PracticeExam[]>([]);

  protected async load(): Promise<Loaded> {
    // Has to precede the guest test, which would otherwise end the loading with an empty list for
    // a visitor whose entrance is pending and who is still a guest.
    if (this.#entrance.isAwaited) return this.openLink('login', { replace: true });
    // Replaces any earlier list and sends no request.
    if (this.#current.isGuest()) return this.exams.set([]);
    const answer = await this.whileHere(this.#exams.fetchPracticeExams());
    // Only a successful answer replaces the list; after a failure the exams already shown remain,
    // and the answer itself goes back to the base page.
    if (answer.ok) this.exams.set(answer.value);
    return answer;
  }
}
