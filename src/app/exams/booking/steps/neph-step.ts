/*
 * Backs the certificate step, whose markup is in neph-step.html: it offers that template the
 * wizard, the minimum age, a switch for the how-to and a way to open links.
 */
import { Component, inject, signal } from '@angular/core';
import { theoryTest } from '../../../../environments/exam-rules';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { ModalComponent, QrnPicture } from '../../../ui';
import { BlocErrorComponent } from '../../../ui/error/bloc-error-component';
import { NephForm } from '../../neph-form/neph-form';
import { ExamWizard } from '../exam-wizard';

@Component({
  selector: 'neph-step',
  imports: [BlocErrorComponent, ModalComponent, NephForm, QrnPicture],
  templateUrl: './neph-step.html',
  styleUrls: ['../../paper-forms.css', './step.css'],
  styles: `
    h1 {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }
    .bone {
      height: 400px;
      border-radius: var(--radius);
    }
    modal-comp .btn {
      padding-inline: var(--space-2);
      font-size: 16px;
    }
  `,
})
export class NephStep {
  protected readonly wizard = inject(ExamWizard);
  /**
   * The same value that the wizard compares the birth date with, so the age shown and the age
   * checked cannot drift apart.
   */
  protected readonly minimumAge = theoryTest.minimumAge;
  readonly #navigation = inject(NavigationService);

  /**
   * Starts as false with each new instance of the step, so it does not outlive a change of step.
   */
  protected readonly showsHowTo = signal(false);

  protected open(link: string): void {
    // The result is not waited for, so the step stays usable meanwhile.
    void this.#navigation.open(link, { target: '_system' });
  }
}
