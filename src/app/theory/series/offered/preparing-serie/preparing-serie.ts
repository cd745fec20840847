/*
 * Shows a spinner and a waiting text in a small modal.
 */
import { Component } from '@angular/core';
import { ModalComponent } from '../../../../ui';

/** Covers the page while a serie of a theme is drawn. */
@Component({
  selector: 'preparing-serie',
  imports: [ModalComponent],
  template: `
    <modal-comp [compOptions]="options">
      <div role="status">
        <i class="spinner orange"></i>
        <p>Chargement de ta série en cours...</p>
      </div>
    </modal-comp>
  `,
  styles: `
    div {
      display: grid;
      justify-items: center;
      gap: var(--space-4);
      padding: var(--space-2);
    }
  `,
})
export class PreparingSerie {
  /**
   * Not closable, and the component has no output either: whoever shows it has to take it away
   * once the work is done.
   */
  protected readonly options = {
    id: 'customModalGenerateThematicSerie',
    size: 'small',
    closable: false,
  } as const;
}
