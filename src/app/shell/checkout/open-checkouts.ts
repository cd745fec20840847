import { inject, Service } from '@angular/core';
import { PaymentsService } from '../../core/records/payments-service';
import { StorageService } from '../../core/store/storage-service';
import { tabStorage } from '../../core/store/tab-storage';
import { CurrentStudent } from '../../core/student/current-student';
import { GUEST_ID } from '../../core/student/student';
import { HOUR, MINUTE } from '../../core/util/durations';

/** What a checkout sells. */
export type Sold =
  | 'codeExam'
  /** What the driving exam lacks, wherever it is asked for. */
  | 'examCredits'
  | 'instalment'
  | 'licencePack'
  | 'theoryPack'
  | 'premiumTheoryPack'
  /** Anybody may buy more of them, and is asked nothing. */
  | 'hours';

export interface OpenCheckout {
  sold: Sold;
  /** The tab that opened it. */
  tab: string;
  /** The student's id. A guest who pays signs in at the shop. */
  buyer: string;
  openedAt: number;
  /** The payments that the account had; null when they were not known. */
  had: readonly string[] | null;
  /** The theory test that is to be booked with it. */
  slot?: string;
  backAt?: number;
  /** As the shop says by sending the student back, or as they say themselves. */
  hasPaid?: boolean;
  /** The payment counts. */
  hasCome?: boolean;
}

/** A bank takes its time; who comes back later has given it up. */
const OPEN = HOUR;
/** So long a payment may take to count. */
const BACK = 10 * MINUTE;
const KEY = 'OpenCheckouts';
const TAB = 'qrn_tab';

const isFresh = ({ openedAt, backAt }: OpenCheckout): boolean =>
  Math.abs(Date.now() - (backAt ?? openedAt)) < (backAt ? BACK : OPEN);

export const isSame = (one: OpenCheckout) => (other: OpenCheckout) =>
  one.tab === other.tab && one.openedAt === other.openedAt;

/** The checkouts that were opened on this device, for all its tabs. */
@Service()
export class OpenCheckouts {
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #payments = inject(PaymentsService).paymentsRecord;
  readonly #tab = nameOfTab();

  async begin(sold: Sold, slot?: string): Promise<void> {
    const isKnown = !this.#current.isGuest() && this.#payments.known();
    const had = isKnown ? this.#payments.list().map(({ id }) => id) : null;
    const { remoteId: buyer } = this.#current;
    const one = { sold, tab: this.#tab, buyer, openedAt: Date.now(), had, ...(slot && { slot }) };
    await this.drop(sold);
    await this.#change((all) => [...all, one]);
  }

  /** It did not open. */
  drop(sold: Sold): Promise<void> {
    return this.#change((all) => all.filter((one) => one.sold !== sold || !this.isFromHere(one)));
  }

  /** The student is back in this tab. `hasPaid`: the shop has sent them. */
  comeBack(hasPaid: boolean): Promise<void> {
    const isLeft = (one: OpenCheckout) => this.isFromHere(one) && !one.backAt;
    return this.#change((all) =>
      all.map((one) => (isLeft(one) ? { ...one, hasPaid, backAt: Date.now() } : one)),
    );
  }

  note(noted: OpenCheckout, change: Partial<OpenCheckout>): Promise<void> {
    const isIt = isSame(noted);
    return this.#change((all) => all.map((one) => (isIt(one) ? { ...one, ...change } : one)));
  }

  /** Those of the student who is here now, the last one at the end. */
  async list(): Promise<readonly OpenCheckout[]> {
    const { remoteId } = this.#current;
    const isTheirs = ({ buyer, hasPaid }: OpenCheckout) =>
      buyer === remoteId || (buyer === GUEST_ID && hasPaid);
    return (await this.#all()).filter(isTheirs);
  }

  isFromHere({ tab }: OpenCheckout): boolean {
    return tab === this.#tab;
  }

  async #all(): Promise<readonly OpenCheckout[]> {
    return ((await this.#storage.get<OpenCheckout[]>(KEY)) ?? []).filter(isFresh);
  }

  #change(change: (all: readonly OpenCheckout[]) => readonly OpenCheckout[]): Promise<void> {
    return this.#storage.alone(async () => {
      const before = await this.#all();
      const after = change(before);
      if (before.length || after.length) await this.#storage.set(KEY, after);
    });
  }
}

/** It outlives a visit to the shop in this tab's place. */
function nameOfTab(): string {
  const name = tabStorage.get<string>(TAB) ?? `${Date.now()} ${Math.random()}`;
  tabStorage.set(TAB, name);
  return name;
}
