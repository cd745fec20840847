/*
 * Asks the student to confirm, then has SeriesService forget the collected mistakes. The button
 * sets `asking`, which shows the modal, and "Oui" runs resetErrors(). That method holds `busy`
 * during the request and closes the modal whatever the answer. It ends with a toast and a change
 * of page, with a link saved for later when offline, or with an error toast.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { NetworkService } from '../../../core/network/network-service';
import { Notices } from '../../../core/ports/notices';
import { CurrentStudent } from '../../../core/student/current-student';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { refusalToast } from '../../../shell/page/refusal-text';
import { ModalComponent } from '../../../ui';
import { ActButton } from '../../../ui/act-button/act-button';
import { SeriesService } from '../../engine/offered/series-service';

const partying =
  '<img src="quorna-assets/pictures/partying-face.svg" alt="🥳" width="20" height="20">';

/** Forgets all mistakes, once the student is sure. */
@Component({
  selector: 'mistakes-reset',
  imports: [ActButton, ModalComponent],
  template: `
    <button type="button" class="btn secondary" (click)="asking.set(true)">
      Réinitialiser mon compteur
    </button>
    @if (asking()) {
      <modal-comp [compOptions]="modal" (escaped)="busy() || asking.set(false)">
        <p>Ton compteur d'erreurs sera remis à zéro.</p>
        <div class="ways">
          <button
            type="button"
            class="btn secondary"
            [disabled]="busy()"
            (click)="asking.set(false)"
          >
            Non
          </button>
          <act-button label="Oui" [busy]="busy()" (act)="resetErrors()" />
        </div>
      </modal-comp>
    }
  `,
  styles: `
    .ways {
      display: grid;
      grid-template-columns: 1fr 1fr;
      align-items: center;
      gap: var(--space-3);
      margin-top: var(--space-5);
    }
  `,
})
export class MistakesReset {
  readonly #students = inject(CurrentStudent);
  readonly #series = inject(SeriesService);
  readonly #network = inject(NetworkService);
  readonly #notices = inject(Notices);
  readonly #navigation = inject(NavigationService);
  readonly #leaving = inject(DestroyRef);

  protected readonly modal = {
    id: 'customModalResetErrors',
    title: 'Souhaites-tu réinitialiser tes erreurs\u00a0?',
    closable: false,
  };
  protected readonly asking = signal(false);
  /**
   * True while the request runs. It disables "Non" and makes the modal ignore `escaped`, so the
   * question cannot be dismissed before the answer is in.
   */
  protected readonly busy = signal(false);

  protected async resetErrors(): Promise<void> {
    this.busy.set(true);
    // Needs a current student: the `!` silences the compiler and checks nothing at run time.
    const reset = await this.#series.resetErrors(this.#students.student!);
    // The student may have left the page during the request. The reset is not undone, but a toast
    // or a jump to another page would now disturb them elsewhere.
    if (this.#leaving.destroyed) return;
    this.busy.set(false);
    this.asking.set(false);
    if (reset.ok) {
      this.#notices.toast({
        text: `Tes erreurs ont été remises à zéro ${partying}`,
        kind: 'done',
        duration: 3000,
      });
      // Leaves the page, whose launch was found before the reset and may still carry the old
      // number of mistakes.
      await this.#navigation.open('code');
    } else if (this.#network.isOffline()) {
      // Being offline is handled apart from a refusal: the link is kept for a reload and no error
      // toast is shown here.
      await this.#navigation.saveLinkToReload();
    } else {
      this.#notices.toast({
        ...refusalToast(reset.error, { otherwise: 'Une erreur est survenue !' }),
        duration: 5000,
      });
    }
  }
}
