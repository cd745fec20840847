/*
 * Offers the update of the question bank in a modal and emits `closed` when the student may go on.
 * A tap runs the update through `ZazVersionService`, while `busy` marks the run and `failed`
 * records that one did not succeed. Both feed the modal's options and its contents. There are two
 * ways out: an update that succeeds or, after a failure, the modal's own close control.
 */
import { Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { ZazVersionService } from '../../theory/engine/offered/zaz-version-service';
import { QrnButton } from '../../ui/button/qrn-button';
import { ModalComponent } from '../../ui/modal/modal-component';
import { QrnPicture } from '../../ui/picture/qrn-picture';

/** Takes a student with an older question bank to the present one. Once that has failed, they may leave it. */
@Component({
  selector: 'bank-update',
  imports: [ModalComponent, QrnButton, QrnPicture],
  template: `
    <modal-comp [compOptions]="window()" (canClose)="closed.emit()">
      @if (failed()) {
        <h2>Une erreur est survenue</h2>
        <p role="alert">Essaye à nouveau de mettre à jour l’application</p>
      } @else {
        <span class="tile big"><qrn-picture name="ok-hand" /></span>
        <h2>Nouvelles questions disponibles&nbsp;!</h2>
        @if (onDashboard()) {
          <p>
            Mets à jour ton application pour afficher les nouvelles questions de code.<br />
            Tes sessions seront remises à jour.
          </p>
        } @else {
          <p>
            Clique sur “Mettre à jour” et découvre nos nouvelles séries et questions, toujours 100%
            conformes à l’examen
          </p>
        }
      }
      <div class="way">
        <qrn-button
          [buttonData]="{ type: 'primaryButton', label: 'Mettre à jour', loading: busy() }"
          (click)="majCode2023()"
        />
      </div>
    </modal-comp>
  `,
  styles: `
    .tile {
      margin-inline: auto;
    }
    h2 {
      font: var(--type-title);
      text-wrap: balance;
    }
    .way {
      display: grid;
    }
  `,
})
export class BankUpdate {
  /** It has words of its own. */
  readonly onDashboard = input(false);
  readonly closed = output();

  readonly #version = inject(ZazVersionService);
  readonly #leaving = inject(DestroyRef);
  protected readonly busy = signal(false);
  /**
   * Never reset: during a second try the error text stays.
   */
  protected readonly failed = signal(false);
  /**
   * Recomputed from both signals. At first `failed` is false and the modal cannot be closed; after
   * a failure it can; during the next try `busy` is true and it cannot again.
   */
  protected readonly window = computed(() => ({
    id: 'customModalMajCode2023',
    dynamicHeight: true,
    closable: this.failed() && !this.busy(),
  }));

  protected async majCode2023(): Promise<void> {
    // The button stays in place during the wait, so a second tap would otherwise start a second
    // update.
    if (this.busy()) return;
    this.busy.set(true);
    const isDone = await this.#version.handleMajCode2023();
    this.busy.set(false);
    // The update may outlast this component, and an Angular output that emits after its component
    // is destroyed throws.
    if (!isDone) this.failed.set(true);
    else if (!this.#leaving.destroyed) this.closed.emit();
  }
}
