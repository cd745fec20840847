/*
 * Shows the error block in its two modes and opens the error modal from two buttons. The button's
 * type goes to fail(), which creates the modal through Ionic's controller and then presents it.
 */
import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { BlocErrorComponent } from '../../src/app/ui/error/bloc-error-component';
import { ModalErrorComponent } from '../../src/app/ui/error/modal-error-component';

/** What stands in place of a content that failed, and the modal for worse. */
@Component({
  selector: 'errors-widgets',
  imports: [BlocErrorComponent],
  template: `
    <bloc-error-comp />
    <bloc-error-comp [compOptions]="{ lightMode: true }" />
    <button type="button" class="btn secondary" (click)="fail('critical')">Erreur critique</button>
    <button type="button" class="btn secondary" (click)="fail('unavaibleExternalContent')">
      Page indisponible
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
      padding: 16px;
    }
  `,
})
export class ErrorsWidgets {
  readonly #modals = inject(ModalController);

  protected async fail(type: string): Promise<void> {
    const modal = await this.#modals.create({
      component: ModalErrorComponent,
      componentProps: { type, error: { errorCode: 'nsso' }, closable: type !== 'critical' },
      backdropDismiss: false,
    });
    // Resolves once the modal is shown, not when it is dismissed, so fail() ends while the modal
    // is still open.
    await modal.present();
  }
}
