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
  /** The tab that opened it. */
  tab: string;
  /** How many payments the account had; null when that was not known. */
  payments: number | null;
}

/** So long a payment may take to count; a checkout from before was given up. */
const LASTS = 600_000;
const TAB = 'qrn_tab';

/** It outlives a visit to the checkout in this very tab. */
function thisTab(): string {
  const known = sessionStorage.getItem(TAB);
  if (known) return known;
  const fresh = Math.random().toString(36).slice(2);
  sessionStorage.setItem(TAB, fresh);
  return fresh;
}

/** The checkouts that the student has opened and that nothing has come of yet, for all tabs. */
@Service()
export class OpenCheckouts {
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #payments = inject(PaymentsService).paymentsRecord;

  /** Notes that one opens now. False when another is open for the same: then it must not. */
  begin(sold: Sold): Promise<boolean> {
    const payments = this.#payments.known() ? this.#payments.list().length : null;
    const fresh = { sold, openedAt: Date.now(), tab: thisTab(), payments };
    return this.#change((open) => {
      const others = open.filter((one) => one.sold !== sold);
      return others.length < open.length && sold !== 'hours' ? open : [...others, fresh];
    });
  }

  /** The payment has arrived, or there was none. */
  async end(sold: Sold): Promise<void> {
    await this.#change((open) => open.filter((one) => one.sold !== sold));
  }

  async find(sold: Sold): Promise<OpenCheckout | null> {
    return (await this.all()).find((one) => one.sold === sold) ?? null;
  }

  /** The last one comes last. */
  async all(): Promise<readonly OpenCheckout[]> {
    const kept = await this.#storage.get<OpenCheckout[]>(this.#key);
    return (kept ?? []).filter(({ openedAt }) => Math.abs(Date.now() - openedAt) < LASTS);
  }

  isOwn({ tab }: OpenCheckout): boolean {
    return tab === thisTab();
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
