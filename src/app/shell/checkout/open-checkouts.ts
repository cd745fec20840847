import { inject, Service } from '@angular/core';
import { PaymentsService } from '../../core/records/payments-service';
import { StorageService } from '../../core/store/storage-service';
import { tabStorage } from '../../core/store/tab-storage';
import { CurrentStudent } from '../../core/student/current-student';
import { GUEST_ID } from '../../core/student/student';
import { HOUR, MINUTE } from '../../core/util/durations';
import { Device } from '../../platform/device/device';
import { isInProfile, signsOf } from './payment-for';
import { OPEN_CHECKOUTS as KEY } from './start-checkouts';

/** What a checkout sells. */
export type Sold =
  | 'codeExam'
  /** What the driving exam lacks, wherever it is asked for. */
  | 'examCredits'
  | 'instalment'
  | 'licencePack'
  | 'theoryPack'
  | 'premiumTheoryPack'
  /** Anybody may buy more of them. */
  | 'hours';

/** What a checkout is opened for. */
export interface Wish {
  sold: Sold;
  /** Which of them, and how many, where there are several. */
  offer?: string;
  /** The theory test that is to be booked with it. */
  slot?: string;
}

export interface OpenCheckout extends Wish {
  /** The tab that opened it. */
  tab: string;
  /** The student's id. A guest who pays signs in at the shop. */
  buyer: string;
  openedAt: number;
  /** The signs of a payment that the account had; null when they were not known. */
  had: readonly string[] | null;
  backAt?: number;
  /** As the shop says by sending the student back, or as they say themselves. */
  hasPaid?: boolean;
  /** The payment counts. */
  hasCome?: boolean;
}

/** So long a payment may come: a bank takes its time, and a Forward leads to the shop again. */
const OPEN = HOUR;
/** So long after the return it may have been made and not count yet. */
const BACK = 10 * MINUTE;
/** Nobody has paid so soon after the tap. */
const SOON = 5000;
const TAB = 'qrn_tab';

const isFresh = ({ openedAt, backAt }: OpenCheckout): boolean =>
  Math.abs(Date.now() - (backAt ?? openedAt)) < OPEN;

export const sinceReturn = ({ backAt }: OpenCheckout): number => (backAt ? Date.now() - backAt : 0);
export const isRecent = (one: OpenCheckout): boolean => sinceReturn(one) < BACK;

/** Not their slots: one fee serves any. */
export const isFor = (wish: Wish) => (one: Wish) =>
  one.sold === wish.sold && one.offer === wish.offer;

export const isSame = (one: OpenCheckout) => (other: OpenCheckout) =>
  one.tab === other.tab && one.openedAt === other.openedAt;

/** The checkouts that were opened on this device, for all its tabs. */
@Service()
export class OpenCheckouts {
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #payments = inject(PaymentsService).paymentsRecord;
  /** A phone has one, which does not outlive the application. */
  readonly #tab = inject(Device).isPhone ? 'phone' : nameOfTab();

  async begin(wish: Wish): Promise<OpenCheckout> {
    const isKnown = !this.#current.isGuest() && (isInProfile(wish) || this.#payments.known());
    const signs = signsOf[wish.sold]({ student: this.#current, payments: this.#payments.list() });
    const had = isKnown ? signs.map(({ id }) => id) : null;
    const { remoteId: buyer } = this.#current;
    const one = { ...wish, tab: this.#tab, buyer, openedAt: Date.now(), had };
    const isIt = isFor(wish);
    // A payment of the same that is still to come has a note of its own.
    const stays = (it: OpenCheckout) =>
      !isIt(it) || !this.isFromHere(it) || (it.hasPaid && !it.hasCome && !isInProfile(it));
    await this.#change((all) => [...all.filter(stays), one]);
    // For a pack the payments have just been read.
    if (buyer !== GUEST_ID && signsOf[wish.sold] === signsOf.hours) void this.#readAgain(one);
    return one;
  }

  /** It did not open, or what it sold is there. */
  drop(isIt: (one: OpenCheckout) => boolean): Promise<void> {
    return this.#change((all) => all.filter((one) => !isIt(one) || !this.isFromHere(one)));
  }

  /** The student is back in this tab. `hasPaid`: the shop has sent them, from the last one. */
  comeBack(hasPaid: boolean): Promise<void> {
    const backAt = Date.now();
    return this.#change((all) => {
      const last = all.findLast((one) => this.isFromHere(one));
      return all.map((one) => {
        if (hasPaid && one === last) return { ...one, hasPaid, backAt };
        return this.isFromHere(one) && !one.backAt ? { ...one, backAt } : one;
      });
    });
  }

  note(noted: OpenCheckout, change: Partial<OpenCheckout>): Promise<void> {
    const isIt = isSame(noted);
    return this.#change((all) => all.map((one) => (isIt(one) ? { ...one, ...change } : one)));
  }

  /** They are paid, by these payments: no other checkout is paid by them. */
  settle(come: readonly OpenCheckout[], payments: readonly string[]): Promise<void> {
    return this.#change((all) =>
      all.map((one) => {
        if (come.some(isSame(one))) return { ...one, hasCome: true };
        return one.had && !isInProfile(one) ? { ...one, had: [...one.had, ...payments] } : one;
      }),
    );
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

  /** Another device may have bought some since the payments were read. Nobody waits for it. */
  async #readAgain(one: OpenCheckout): Promise<void> {
    const payments = await this.#payments.reload({ fresh: true, quietly: true });
    if (!payments.ok || Date.now() - one.openedAt > SOON) return;
    const signs = signsOf[one.sold]({ student: this.#current, payments: payments.value });
    await this.note(one, { had: signs.map(({ id }) => id) });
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
