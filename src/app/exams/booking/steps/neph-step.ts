import { Component, inject, signal } from '@angular/core';
import { CurrentStudent } from '../../../core/student/current-student';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { BlocErrorComponent, ModalComponent, QrnButton, QrnPicture } from '../../../ui';
import { CAR_LICENSE, genderList } from '../../certificate-rules';
import { NephForm } from '../../neph-form/neph-form';
import { ExamWizard } from '../exam-wizard';

@Component({
  selector: 'neph-step',
  imports: [BlocErrorComponent, ModalComponent, NephForm, QrnButton, QrnPicture],
  templateUrl: './neph-step.html',
  styleUrls: ['../../paper-forms.css', './step.css'],
  styles: `
    h1 {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }
  `,
})
export class NephStep {
  protected readonly wizard = inject(ExamWizard);
  readonly #navigation = inject(NavigationService);
  readonly #gender = inject(CurrentStudent).student?.gender;

  protected readonly presets = {
    gender: genderList.find(({ value }) => value === this.#gender)?.value ?? '',
    license: CAR_LICENSE,
  };
  protected readonly showsHowTo = signal(false);

  protected open(link: string): void {
    void this.#navigation.open(link, { target: '_system' });
  }
}
