/*
 * Asks for confirmation, has DeviceDataService reset the statistics, and reports the outcome in a
 * toast. resetStats() replaces the question with a waiting modal that offers sentences to read,
 * and removes it before the toast appears.
 */
import { Component, inject, input, signal } from '@angular/core';
import { Notices } from '../../../../core/ports/notices';
import { CurrentStudent } from '../../../../core/student/current-student';
import { offlineGuard } from '../../../../shell/page/offline-guard';
import { refusalToast } from '../../../../shell/page/refusal-text';
import { ModalComponent, QrnPicture } from '../../../../ui';
import { ActButton } from '../../../../ui/act-button/act-button';
import { WaitingModal } from '../../../../ui/waiting/waiting-modal/waiting-modal';
import { Waiting } from '../../../../ui/waiting/waiting';
import { DeviceDataService } from '../../../engine/offered/device-data-service';
import { tips } from '../../tips';

const DONE = { text: 'Tes séries ont bien été réinitialisées.', kind: 'done' } as const;
const REFUSED =
  'Tes statistiques ont résisté, et avec un petit souci en cours de route, on n’a pas pu les réinitialiser.';

/** "On repart à zéro ?": begins all series anew, once the student is sure. */
@Component({
  selector: 'stats-reset',
  imports: [ActButton, ModalComponent, QrnPicture, WaitingModal],
  templateUrl: './stats-reset.html',
  styleUrl: './stats-reset.css',
})
export class StatsReset {
  /** Read meanwhile. */
  readonly sentences = input<readonly string[]>(tips);

  readonly #data = inject(DeviceDataService);
  readonly #current = inject(CurrentStudent);
  readonly #isOffline = offlineGuard();
  readonly #notices = inject(Notices);

  protected readonly asking = signal(false);
  protected readonly waiting = signal<Waiting | null>(null);

  protected async resetStats(): Promise<void> {
    // The waiting object doubles as a lock against a second reset. When offline the method stops
    // before `asking` is cleared, so the question stays open.
    if (this.waiting()) return;
    if (this.#isOffline()) return;
    this.asking.set(false);
    // Taken before the request starts, so that it can tell afterwards whether the student who
    // asked is still there. If not, the toast is dropped.
    const isHere = this.#current.presence();
    const waiting = new Waiting('Mise à jour de vos données en cours', this.sentences());
    this.waiting.set(waiting);
    const reset = await this.#data.resetStats();
    // On success the waiting modal is given time to end with its closing text; after a failure it
    // goes at once.
    if (reset.ok) await waiting.endAtTurn('Mise à jour terminée\u00a0!');
    this.waiting.set(null);
    if (!isHere()) return;
    const toast = reset.ok ? DONE : refusalToast(reset.error, { otherwise: REFUSED });
    this.#notices.toast({ ...toast, duration: 5000 });
  }
}
