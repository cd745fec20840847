/*
 * Asks for an address and hands the position of the chosen one to the wizard, which looks up the
 * exam centers and moves on; the field shows as busy while that request is awaited.
 */
import { Component, inject } from '@angular/core';
import { QrnAddressField } from '../../../ui/map/address-field/qrn-address-field';
import { PrivacyLine } from '../../privacy-line';
import { ExamWizard } from '../exam-wizard';

@Component({
  selector: 'address-step',
  imports: [PrivacyLine, QrnAddressField],
  template: `
    <h1>Réserver mon <em>examen</em> du code de la route</h1>
    <qrn-address-field
      inputId="geoloc-input"
      label="Renseigner mon adresse"
      placeholder="Renseigner mon adresse"
      [busy]="wizard.isBusy()"
      (chosen)="wizard.selectAddress($event.position)"
    />
    <privacy-line class="last" />
  `,
  styleUrl: './step.css',
})
export class AddressStep {
  protected readonly wizard = inject(ExamWizard);
}
