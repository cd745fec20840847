import { inject, Service } from '@angular/core';
import { PaymentsService } from '../../core/records/payments-service';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { GUEST_ID } from '../../core/student/student';

/** What a checkout sells: while one is open, no other opens for the same. */
export type Sold =
  | 'codeExam'
  /** What the driving exam lacks, wherever it is asked for. */
  | 'examCredits'
  | 'instalment'
  | 'licencePack'
  | 'theoryPack'
  | 'premiumTheoryPack'
  /** Anybody may buy them twice: they are noted, and never held back. */
  | 'hours';

/** For a page that lists what was bought. */
export type Purchased = Sold | 'anything';
/** The list of payments doesn't tell when these are settled: their own pages end the checkout. */
const ELSEWHERE: readonly Sold[] = ['instalment', 'codeExam', 'examCredits'];

export interface OpenCheckout {
  sold: Sold;
  /** The student's id. A guest signs in at the checkout: whoever comes back is that guest. */
  buyer: string;
  openedAt: number;
  /** How many payments the account had; null when that was not known. */
  payments: number | null;
}

/** So long a payment may take to count; a checkout from before was given up. */
const LASTS = 600_000;
const KEY = 'OpenCheckouts';
/** It outlives a visit to the checkout, and belongs to this very tab. */
const OPENED_HERE = 'qrn_checkout';
/** A browser that keeps nothing lets its student pay all the same. */
function openedHere(): string | null {
  try {
    return sessionStorage.getItem(OPENED_HERE);
  } catch {
    return null;
  }
}
function noteHere(name: string): void {
  try {
    sessionStorage.setItem(OPENED_HERE, name);
  } catch {
    // Then nothing is booked without a tap.
  }
}
const nameOf = ({ sold, openedAt }: OpenCheckout) => `${sold} ${openedAt}`;

/** The checkouts that the student has opened and that nothing has come of yet, for all tabs. */
@Service()
export class OpenCheckouts {
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #payments = inject(PaymentsService).paymentsRecord;

  /** Notes that one opens now. False when another is open for the same: then it must not. */
  async begin(sold: Sold): Promise<boolean> {
    const payments = this.#payments.known() ? this.#payments.list().length : null;
    const buyer = this.#current.remoteId;
    const fresh = { sold, buyer, openedAt: Date.now(), payments };
    const begins = await this.#change(sold, (others, isOpen) =>
      isOpen && sold !== 'hours' ? null : [...others, fresh],
    );
    if (begins) noteHere(nameOf(fresh));
    return begins;
  }

  /** The payment has arrived, or there was none. */
  async end(sold: Purchased): Promise<void> {
    if (this.openedHere(sold)) noteHere('');
    await this.#change(sold, (others, isOpen) => (isOpen ? others : null));
  }

  /** By this very tab, and its student has not heard yet what came of it. */
  openedHere(sold: Purchased): boolean {
    return Boolean(openedHere()?.startsWith(`${sold} `));
  }

  /** This very one, and not another that was opened for the same once it had been given up. */
  isOwn(open: OpenCheckout): boolean {
    return openedHere() === nameOf(open);
  }

  /** The last one that was opened. */
  async find(sold: Purchased): Promise<OpenCheckout | null> {
    const isOne = this.#isOne(sold);
    return (await this.#kept()).findLast(isOne) ?? null;
  }

  async #kept(): Promise<readonly OpenCheckout[]> {
    const kept = await this.#storage.get<OpenCheckout[]>(KEY);
    return (kept ?? []).filter(({ openedAt }) => Math.abs(Date.now() - openedAt) < LASTS);
  }

  /** Of the student who is here now. */
  #isOne(wanted: Purchased): (one: OpenCheckout) => boolean {
    const buyers = [this.#current.remoteId, GUEST_ID];
    return ({ buyer, sold }) =>
      buyers.includes(buyer) &&
      (wanted === 'anything' ? !ELSEWHERE.includes(sold) : sold === wanted);
  }

  /** `change` gets all but those; null leaves everything as it is. */
  #change(
    sold: Purchased,
    change: (others: readonly OpenCheckout[], isOpen: boolean) => readonly OpenCheckout[] | null,
  ): Promise<boolean> {
    const isOne = this.#isOne(sold);
    return this.#storage.alone(async () => {
      const kept = await this.#kept();
      const others = kept.filter((one) => !isOne(one));
      const after = change(others, others.length < kept.length);
      if (after) await this.#storage.set(KEY, after);
      return after !== null;
    });
  }
}
