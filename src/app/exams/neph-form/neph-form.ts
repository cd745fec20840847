/*
 * Collects the fields of a registration certificate, checks them with signal form rules and passes
 * the paper to the `send` function that the parent supplies. A submission runs `#submit`, which
 * tidies the values, waits for the answer and sorts a failure into one of two signals: `objection`
 * when the server refused the content, `unanswered` when there is no clear refusal. The values
 * live in a model, so the parent can both supply and follow them.
 */
import { Component, computed, inject, input, linkedSignal, model, signal } from '@angular/core';
import {
  disabled,
  form,
  FormField,
  FormRoot,
  pattern,
  required,
  validate,
} from '@angular/forms/signals';
import type { ServiceError } from '../../core/errors/service-error';
import { mayHaveArrived } from '../../core/http/settle';
import type { Result } from '../../core/result';
import { readBirthDate } from '../../core/util/birth-date';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { offlineGuard } from '../../shell/page/offline-guard';
import { RefusalModal } from '../../shell/page/refusal-modal/refusal-modal';
import { isToldAlready } from '../../shell/page/refusal-text';
import { NoticeDialog } from '../../ui';
import { LoadingButtonComponent } from '../../ui/loading-button/loading-button-component';
import { QrnField } from '../../ui/field/qrn-field';
import { QrnSelect } from '../../ui/select/qrn-select';
import { filled } from '../../ui/field/field-rules';
import {
  BLANK_CERTIFICATE,
  CAR_LICENSE,
  fieldsInError,
  genderList,
  licenseList,
  type Objection,
  objectionOf,
  regexFirstName,
  regexNEPHNumber,
  tidied,
} from '../certificate-rules';
import {
  documentTypeRegistrationCertificate,
  type OfficialPaperInput,
} from '../offered/official-paper';
import { NephObjection } from './neph-objection';

/** The student declares the registration certificate. What is typed stays after a refusal. */
@Component({
  selector: 'neph-form',
  imports: [
    FormField,
    FormRoot,
    LoadingButtonComponent,
    NephObjection,
    NoticeDialog,
    QrnField,
    QrnSelect,
    RefusalModal,
  ],
  templateUrl: './neph-form.html',
  styleUrl: '../paper-forms.css',
})
export class NephForm {
  readonly values = model(BLANK_CERTIFICATE);
  /** It corrects the stored certificate, whose number stays. */
  readonly isUpdate = input(false);
  /** Sends the paper and goes on; the form tells why it failed. */
  readonly send = input.required<(paper: OfficialPaperInput) => Promise<Result<unknown>>>();

  protected readonly navigationService = inject(NavigationService);
  readonly #isOffline = offlineGuard();

  protected readonly genderList = genderList;
  protected readonly licenseList = licenseList;
  protected readonly registrationCertificateForm = form(
    this.values,
    (path) => {
      for (const name of [path.firstName, path.lastName]) {
        filled(name);
        pattern(name, regexFirstName);
      }
      required(path.gender);
      required(path.birthdate);
      // An empty date is left to `required`, so it doesn't get a second error; a filled one must
      // be readable by `readBirthDate`.
      validate(path.birthdate, ({ value }) =>
        value() && !readBirthDate(value()) ? { kind: 'pattern' } : null,
      );
      required(path.NEPHNumber);
      pattern(path.NEPHNumber, regexNEPHNumber);
      // A function, so that the field follows the input. Signal forms skip the validation of a
      // disabled field, so a stored number can't block the submission by failing the pattern.
      disabled(path.NEPHNumber, { when: () => this.isUpdate() });
      required(path.license);
    },
    { submission: { action: () => this.#submit() } },
  );

  protected readonly showsHelp = signal(false);
  /** Opens with each choice of a category that the school does not teach. */
  protected readonly showsCategoryWarning = linkedSignal({
    source: computed(() => this.values().license),
    // An empty choice gives no warning. The linked signal can be set to false by hand and is
    // computed anew only when the licence changes, so typing in another field doesn't bring the
    // warning back.
    computation: (license) => license !== '' && license !== CAR_LICENSE,
  });
  protected readonly objection = signal<Objection | null>(null);
  protected readonly unanswered = signal<ServiceError | null>(null);

  async #submit(): Promise<void> {
    // Offline, the submission ends before anything is sent, and neither failure signal is set.
    if (this.#isOffline()) return;
    const values = tidied(this.values());
    const answer = await this.send()({ type: documentTypeRegistrationCertificate, ...values });
    // Success needs nothing more here, since `send` itself goes on; an error that was already told
    // must not open a second message.
    if (answer.ok || isToldAlready(answer.error)) return;
    // A status alone isn't enough: when the request may have arrived all the same, the failure
    // must not be shown as a refusal of the content.
    const isAnswered = answer.error.status && !mayHaveArrived(answer.error);
    if (isAnswered) this.objection.set(objectionOf(fieldsInError(answer.error)));
    else this.unanswered.set(answer.error);
  }
}
