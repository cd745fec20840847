/*
 * Collects both sides of a licence, with its number and category for one type, and hands them to
 * the host as one paper. The base class brings the send input; the schema says what must be filled
 * in, and the form's submission runs #submit, which builds the paper from the form's value. The
 * type input decides whether the details take part.
 */
import { Component, computed, input, signal } from '@angular/core';
import { form, FormField, FormRoot, hidden, required } from '@angular/forms/signals';
import { NoticeDialog } from '../../../ui';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { QrnField } from '../../../ui/field/qrn-field';
import type { ChosenFile } from '../../../ui/file-field/chosen-file';
import { FileField } from '../../../ui/file-field/file-field';
import { QrnSelect } from '../../../ui/select/qrn-select';
import { filled } from '../../../ui/field/field-rules';
import { licenseList } from '../../certificate-rules';
import { documentTypeDrivingLicenseNEPH, type LicenseType } from '../../offered/official-paper';
import { dataOfFile, FileForm, hasFile } from '../file-form';

/** Both sides of a driving licence and, where the school asks for them, its number and category. */
@Component({
  selector: 'license-form',
  imports: [
    FileField,
    FormField,
    FormRoot,
    LoadingButtonComponent,
    NoticeDialog,
    QrnField,
    QrnSelect,
  ],
  templateUrl: './license-form.html',
  styleUrl: '../../paper-forms.css',
})
export class LicenseForm extends FileForm {
  readonly type = input.required<LicenseType>();

  protected readonly licenseList = licenseList;
  protected readonly withNumber = computed(() => this.type() === documentTypeDrivingLicenseNEPH);
  protected readonly showsHelp = signal(false);

  protected readonly drivingLicenseForm = form(
    signal({
      recto: [] as ChosenFile[],
      verso: [] as ChosenFile[],
      details: { licenseNumber: '', license: '' },
    }),
    (path) => {
      hasFile(path.recto);
      hasFile(path.verso);
      // A hidden field does not count towards the validity of the form, so the two rules below do
      // not hold back a licence that is sent without its number.
      hidden(path.details, { when: () => !this.withNumber() });
      filled(path.details.licenseNumber);
      required(path.details.license);
    },
    { submission: { action: () => this.#submit() } },
  );

  #submit(): Promise<void> {
    // The value is whole, hidden details included: for a type without a number they go along as
    // they stand, blank unless they were filled in.
    const { recto, verso, details } = this.drivingLicenseForm().value();
    // The promise goes back to the form, which counts as submitting until the host's send has
    // settled.
    return this.send()({
      type: this.type(),
      drivingLicenseRectoFile: dataOfFile(recto),
      drivingLicenseVersoFile: dataOfFile(verso),
      licenseNumber: details.licenseNumber.trim(),
      license: details.license,
    });
  }
}
