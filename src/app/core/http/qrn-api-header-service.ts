import { inject, Service } from '@angular/core';
import { EasyDebugLogger } from '../debug/easy-debug-logger';
import { Notices, type Notice } from '../ports/notices';

/** What the student is told of our servers' health: one notice for all requests together. */
@Service()
export class QrnApiHeaderService {
  readonly #notices = inject(Notices);
  #slow: Notice | null = null;
  #maintenance: Notice | null = null;

  /** For modals that must not open over it. */
  get modalShown(): boolean {
    return this.#slow !== null;
  }

  tooSlow(): void {
    if (this.#slow) return;
    const notice = this.#notices.modal('modalTimeout');
    this.#slow = notice;
    void notice.closed.then(() => {
      if (this.#slow === notice) this.#slow = null;
    });
  }

  /** Some request has ended: the servers are there. */
  answered(): void {
    this.#slow?.close();
    this.#slow = null;
  }

  inMaintenance(): void {
    if (this.#maintenance) return;
    EasyDebugLogger.getInstance().logError('Error', 'Maintenance 503');
    this.#maintenance = this.#notices.toast({
      text: 'Une maintenance est en cours, certaines fonctionnalités peuvent être inaccessibles',
      kind: 'failed',
      duration: 8000,
    });
  }

  working(): void {
    if (!this.#maintenance) return;
    this.#maintenance.close();
    this.#maintenance = null;
    this.#notices.toast({
      text: 'Ton accès aux fonctionnalités est rétabli !',
      kind: 'done',
      duration: 8000,
    });
  }
}
