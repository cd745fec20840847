import { inject, Service } from '@angular/core';
import { PaymentsService } from '../../core/records/payments-service';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';

/** What a checkout sells: while one is open, no other opens for the same. */
export type Sold =
  | 'codeExam'
  /** What the driving exam lacks, wherever it is asked for. */
  | 'examCredits'
  | 'instalment'
  | 'licencePack'
  | 'theoryPack'
  /** Anybody may buy them twice: they are noted, and never held back. */
  | 'hours';

export interface OpenCheckout {
  sold: Sold;
  openedAt: number;
  /** How many payments the account had; null when that was not known. */
  payments: number | null;
}

/** So long a payment may take to count; a checkout from before was given up. */
const LASTS = 600_000;
/** It outlives a visit to the checkout, and belongs to this very tab. */
const OPENED_HERE = 'qrn_checkout';

/** The checkouts that the student has opened and that nothing has come of yet, for all tabs. */
@Service()
export class OpenCheckouts {
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #payments = inject(PaymentsService).paymentsRecord;

  /** Notes that one opens now. False when another is open for the same: then it must not. */
  async begin(sold: Sold): Promise<boolean> {
    const payments = this.#payments.known() ? this.#payments.list().length : null;
    const fresh = { sold, openedAt: Date.now(), payments };
    const begins = await this.#change((open) => {
      const others = open.filter((one) => one.sold !== sold);
      return others.length < open.length && sold !== 'hours' ? open : [...others, fresh];
    });
    if (begins) sessionStorage.setItem(OPENED_HERE, sold);
    return begins;
  }

  /** The payment has arrived, or there was none. */
  async end(sold: Sold): Promise<void> {
    if (this.openedHere(sold)) sessionStorage.removeItem(OPENED_HERE);
    await this.#change((open) => open.filter((one) => one.sold !== sold));
  }

  /** By this very tab, and its student has not heard yet what came of it. */
  openedHere(sold: Sold): boolean {
    return sessionStorage.getItem(OPENED_HERE) === sold;
  }

  async find(sold: Sold): Promise<OpenCheckout | null> {
    return (await this.all()).find((one) => one.sold === sold) ?? null;
  }

  /** The last one comes last. */
  async all(): Promise<readonly OpenCheckout[]> {
    const kept = await this.#storage.get<OpenCheckout[]>(this.#key);
    return (kept ?? []).filter(({ openedAt }) => Math.abs(Date.now() - openedAt) < LASTS);
  }

  get #key(): string {
    return `${this.#current.remoteId}-OpenCheckouts`;
  }

  #change(change: (open: readonly OpenCheckout[]) => readonly OpenCheckout[]): Promise<boolean> {
    const key = this.#key;
    return this.#storage.alone(async () => {
      const before = await this.all();
      const after = change(before);
      if (after !== before) await this.#storage.set(key, after);
      return after !== before;
    });
  }
}
