/*
 * Asks for the mobile number and saves it to the profile when it has changed. Submitting the form
 * runs #submit, which sends the save through the wizard's onThisStep, so an answer that comes
 * after the student has left moves nothing. A failed save keeps the student on this step, and
 * either the parent or a toast tells of it. An unchanged number goes on without a request.
 */
import { Component, inject, output, signal } from '@angular/core';
import { form, FormField, FormRoot } from '@angular/forms/signals';
import type { ServiceError } from '../../../core/errors/service-error';
import { Notices } from '../../../core/ports/notices';
import type { Result } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import type { Student } from '../../../core/student/student';
import { profileFormOf, StudentService } from '../../../core/student/student-service';
import { offlineGuard } from '../../../shell/page/offline-guard';
import { refusalToast } from '../../../shell/page/refusal-text';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { QrnField } from '../../../ui/field/qrn-field';
import { isMobile } from '../../../ui/field/field-rules';
import { EmojiText } from '../../../ui/text/emoji-text';
import { ExamWizard } from '../exam-wizard';

@Component({
  selector: 'phone-step',
  imports: [EmojiText, FormField, FormRoot, LoadingButtonComponent, QrnField],
  template: `
    <h1>Renseigner mon <em>téléphone</em></h1>
    <emoji-text text="Nous t'enverrons un rappel par SMS la veille de ton examen 😊" />
    <form [formRoot]="userPhoneForm">
      <qrn-field
        label="Téléphone"
        type="tel"
        fieldId="profilTel"
        autocomplete="off"
        [patient]="true"
        [formField]="userPhoneForm.phoneNumber"
      />
      <loading-button-comp
        class="last"
        [compOptions]="{
          type: 'submit',
          disabled: userPhoneForm().invalid(),
          loading: userPhoneForm().submitting(),
        }"
      />
    </form>
  `,
  styleUrl: './step.css',
})
export class PhoneStep {
  /**
   * Emitted for the statuses 406 and 408; the parent has to handle these, as no toast is shown for
   * them here.
   */
  readonly refused = output<ServiceError>();

  readonly #wizard = inject(ExamWizard);
  readonly #current = inject(CurrentStudent);
  readonly #students = inject(StudentService);
  readonly #notices = inject(Notices);
  readonly #isOffline = offlineGuard();

  protected readonly userPhoneForm = form(
    signal({ phoneNumber: this.#current.student?.phone ?? '' }),
    (path) => isMobile(path.phoneNumber, { brief: true }),
    { submission: { action: () => this.#submit() } },
  );

  constructor() {
    // A number of the profile that is no mobile's: say at once why the button is off.
    const { phoneNumber } = this.userPhoneForm;
    // An empty field stays untouched, so a student without a number is not met with an error.
    if (phoneNumber().value()) phoneNumber().markAsTouched();
  }

  async #submit(): Promise<void> {
    const { student } = this.#current;
    const phone = this.userPhoneForm.phoneNumber().value().trim();
    // The step is checked because next() starts from whatever step is current: a late submit would
    // otherwise push the student one step too far.
    if (!student || this.#wizard.step() !== 'phone' || this.#isOffline()) return;
    // The typed number was trimmed, so ' 0612345678 ' equals a stored '0612345678' and nothing is
    // sent.
    if (phone !== student.phone) {
      // If the student goes back during the save, this await never resumes: no toast, no next().
      // The save itself still runs to its end.
      const answer = await this.#wizard.onThisStep(this.#save(student, phone));
      if (!answer.ok) return this.#tell(answer.error);
      this.#notices.toast({ text: 'Ton téléphone a bien été mis à jour', kind: 'told' });
    }
    this.#wizard.next();
  }

  #tell(error: ServiceError): void {
    if (error.status === 406 || error.status === 408) this.refused.emit(error);
    else this.#notices.toast({ ...refusalToast(error, 'save'), duration: 5000 });
  }

  /**
   * Sends the whole profile with the new phone put over the old one, and returns the answer of
   * updateProfile, which alone decides whether the step goes on.
   */
  async #save(student: Student, phone: string): Promise<Result<unknown>> {
    const profile = { ...profileFormOf(student), phone };
    // Taken before the request and asked again after it, so that updateUserProfil is skipped if
    // the student is no longer present by then.
    const isHere = this.#current.presence();
    const answer = await this.#students.updateProfile(profile, student.remoteId);
    if (answer.ok && isHere()) await this.#students.updateUserProfil(profile);
    return answer;
  }
}
