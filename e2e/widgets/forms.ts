/*
 * Shows the form controls and overlays with sample data, and opens their state to the browser
 * tests. The paper form joins a choice, a file and a tick under one set of rules, while proofs
 * holds the files of a separate field. Further signals tell which overlay is open and whether an
 * answer is awaited.
 */
import { Component, signal } from '@angular/core';
import { form, FormField, required, validate } from '@angular/forms/signals';
import { NoticeDialog } from '../../src/app/ui';
import { QrnCheckbox } from '../../src/app/ui/checkbox/qrn-checkbox';
import { type ChosenFile, filesReady } from '../../src/app/ui/file-field/chosen-file';
import { FileField } from '../../src/app/ui/file-field/file-field';
import { QrnSelect } from '../../src/app/ui/select/qrn-select';
import { BottomSheet } from '../../src/app/ui/sheet/bottom-sheet';

/** Check boxes, drop-downs, file fields, sheets and notices. */
@Component({
  selector: 'forms-widgets',
  imports: [BottomSheet, FileField, FormField, NoticeDialog, QrnCheckbox, QrnSelect],
  templateUrl: './forms.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 340px), 1fr));
      gap: 32px 24px;
      align-items: start;
      padding: 16px;
    }
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
  `,
})
export class FormsWidgets {
  protected readonly long = 'Anticonstitutionnellement-interdépartementalisation';
  protected readonly hours = [1, 2, 5, 10, 15, 20, 25, 30].map((value) => ({
    label: `${value} h de conduite`,
    value,
  }));
  /**
   * Nothing is filled in at first, so the form starts invalid. For required(), an unticked false
   * counts as missing, just like null.
   */
  protected readonly paper = form(
    signal({ hours: null as number | null, proof: [] as ChosenFile[], sworn: false }),
    (path) => {
      required(path.hours);
      required(path.sworn);
      // Uses the kind 'required' so that a missing file is reported like any other missing value.
      validate(path.proof, ({ value }) => (filesReady(value()) ? null : { kind: 'required' }));
    },
  );
  /**
   * Outside the form, so a file too large here does not make the paper invalid.
   */
  protected readonly proofs = signal<ChosenFile[]>([]);
  protected readonly open = signal('');
  protected readonly asking = signal(false);
  protected readonly busy = signal(false);

  constructor() {
    // Reads the signals at each call, so held() gives the values of that moment. The form's fields
    // and proofs end up side by side in one object.
    Object.assign(globalThis, { held: () => ({ ...this.paper().value(), proofs: this.proofs() }) });
  }
}
