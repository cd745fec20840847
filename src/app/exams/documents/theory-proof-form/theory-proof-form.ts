/*
 * Collects a file, a date and a ticked box in one signal form, and sends the first two as a
 * driving theory certificate. The rules given beside the initial value decide whether the form is
 * valid, and a submission reaches the private submit method only once they hold. That method reads
 * the current values, shapes them into one record and hands it to the sender inherited from the
 * base class.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, FormRoot, required, validate } from '@angular/forms/signals';
import { DateService } from '../../../core/util/date-service';
import { NoticeDialog, QrnPicture } from '../../../ui';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { QrnCheckbox } from '../../../ui/checkbox/qrn-checkbox';
import { QrnField } from '../../../ui/field/qrn-field';
import type { ChosenFile } from '../../../ui/file-field/chosen-file';
import { FileField } from '../../../ui/file-field/file-field';
import { documentTypeDrivingTheoryCertificate } from '../../offered/official-paper';
import { dataOfFile, FileForm, hasFile } from '../file-form';

const REASONS = [
  {
    picture: 'automobile',
    title: 'Accéder à la conduite',
    text: 'Une fois la théorie validée, place à la pratique\u00a0! Ton justificatif prouve que tu as les connaissances requises pour prendre la route.',
  },
  {
    picture: 'graduation-cap',
    title: 'Passer ton examen',
    text: 'Pour passer l’examen du permis, ton justificatif de code doit dater de moins de 5 ans. Si tu n’es pas en règle, ton examinateur ne te laissera pas prendre le volant et ton examen sera annulé.',
  },
  {
    picture: 'magnifying-glass-tilted-right',
    title: 'Vigilance constante\u00a0!',
    text: 'Nos équipes se réservent le droit de vérifier tes documents. Si ton justificatif n’est pas valide, nous devrons bloquer ton accès à la conduite jusqu’à régularisation de tes informations.',
  },
];

/** The proof of a passed theory test: a file, the date, and the student's word. */
@Component({
  selector: 'theory-proof-form',
  imports: [
    FileField,
    FormField,
    FormRoot,
    LoadingButtonComponent,
    NoticeDialog,
    QrnCheckbox,
    QrnField,
    QrnPicture,
  ],
  templateUrl: './theory-proof-form.html',
  styleUrls: ['../../paper-forms.css', './theory-proof-form.css'],
})
export class TheoryProofForm extends FileForm {
  protected readonly reasons = REASONS;
  /**
   * Written once, when the component is created, in the style of the sample date. The date rule
   * below compares typed values with this string, so both must keep the same year-first,
   * zero-padded layout.
   */
  protected readonly maxDate = inject(DateService).write(Date.now(), '2024-03-05');
  protected readonly showsReasons = signal(false);

  protected readonly drivingTheoryCertificateForm = form(
    signal({ file: [] as ChosenFile[], date: '', optin: false }),
    (path) => {
      hasFile(path.file);
      required(path.date);
      // In that layout the order of the text is the order of the dates: with a limit of
      // 2024-03-05, 2024-03-06 is refused. The length test catches longer years: 12024-01-01 would
      // sort before the limit as text, but has 11 characters instead of 10. An empty date passes
      // here and is left to the required rule.
      validate(path.date, ({ value }) =>
        value().length > this.maxDate.length || value() > this.maxDate ? { kind: 'pattern' } : null,
      );
      // An unticked box holds false, which the required rule counts as missing. The value only
      // gates the submission and is not sent.
      required(path.optin);
    },
    { submission: { action: () => this.#submit() } },
  );

  /**
   * The promise goes back to the form, which counts as submitting until it settles.
   */
  #submit(): Promise<void> {
    const { file, date } = this.drivingTheoryCertificateForm().value();
    return this.send()({
      type: documentTypeDrivingTheoryCertificate,
      drivingTheoryCertificateDate: date,
      drivingTheoryCertificateFile: dataOfFile(file),
    });
  }
}
