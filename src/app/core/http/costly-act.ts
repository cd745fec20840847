import { inject, signal } from '@angular/core';
import { type ServiceError, STUDENT_LEFT } from '../errors/service-error';
import { AccountRecords } from '../records/account-record';
import type { Result } from '../result';
import { StorageService } from '../store/storage-service';
import { atMost, pause } from '../util/waits';
import { isOver, LOOK, LOOKS, mayHaveArrived, PAUSE, settle, settleLater, WRITING } from './settle';

export interface CostlyActOptions<What> {
  /** Under which an act that is not known yet is kept, after the student's remote id and a hyphen. */
  key: string;
  send: (what: What) => Promise<Result<unknown>>;
  /** Whether the servers hold this very one, as they say now: never from a kept copy. */
  isHeld: (what: What) => Promise<Result<boolean>>;
  /**
   * An act that was not known has arrived after all, or has not; nobody was waiting for it. After a
   * "no" a slow server may still do it: then it is told once more.
   */
  cameOut: (what: What, isDone: boolean) => void;
}

/**
 * "done", "refused" by the servers, or "unknown": no look says yet what became of `what`, which is
 * this act or an earlier one that has to be known first. "earlier": that one is done, and this one
 * was not sent.
 */
export type Ending<What> =
  | { ended: 'done' }
  | { ended: 'refused'; error: ServiceError }
  | { ended: 'unknown' | 'earlier'; what: What };

interface Open<What> {
  what: What;
  /** `REFUSED` after a "no" that no look has confirmed: the browser may have sent it twice. */
  sentAt: number;
  /** "No" has counted: another may be sent. */
  isDenied?: true;
}

const REFUSED = 0;

/**
 * An act that costs money or credits. While one is not known, also after a reload, it may be tried
 * again, and another of its kind is sent only once the servers have told what became of the first.
 * `What` is kept on the device: plain values.
 */
export class CostlyAct<What> {
  readonly #storage = inject(StorageService);
  readonly #remoteId = inject(AccountRecords).remoteId;
  readonly #checking = signal<What | null>(null);
  readonly #options: CostlyActOptions<What>;
  /** Those that are still looked for, by what was asked. */
  readonly #denied = new Map<string, Open<What>>();
  #tries = 0;
  /** So many wait for an answer. */
  #waiting = 0;

  /** The earlier act that the student is waiting for, before the one they have just asked for. */
  readonly checking = this.#checking.asReadonly();

  constructor(options: CostlyActOptions<What>) {
    this.#options = options;
  }

  do(what: What): Promise<Ending<What>> {
    return this.#whileWaiting(() => this.#do(what));
  }

  /** For what must not stand beside an act that is not known, such as a payment: null once it may. */
  whenKnown(): Promise<Ending<What> | null> {
    return this.#whileWaiting(async () => {
      const key = this.#key();
      const open = await this.#storage.get<Open<What>>(key);
      const ending = await this.#conclude(key, open, false);
      if (!open || ending) return ending;
      await this.#deny(key, open);
      void this.#lookOn(key, open);
      return null;
    });
  }

  /** Goes on looking for an act that is not known, such as one from before a reload. */
  async follow(): Promise<void> {
    if (this.#waiting) return;
    const [key, tries] = [this.#key(), ++this.#tries];
    const open = await this.#storage.get<Open<What>>(key);
    if (!open) return;
    if (open.isDenied) return this.#lookOn(key, open);
    const { what, sentAt } = open;
    const isHeld = () => this.#options.isHeld(what);
    // Until somebody asks for themselves, or somebody else is here.
    const isOpen = () => tries === this.#tries && key === this.#key();
    const isDone = await settleLater({ sentAt, isHeld, isOpen });
    if (isDone === null) return;
    // The student has read already why it was refused.
    const isTold = !isDone && sentAt === REFUSED;
    const isOurs = await (isDone || isTold ? this.#forget(key, open) : this.#deny(key, open));
    if (!isOurs || isTold) return;
    this.#options.cameOut(what, isDone);
    if (!isDone) await this.#lookOn(key, open);
  }

  /** For as long again, unless the same is asked for once more. */
  async #lookOn(key: string, open: Open<What>): Promise<void> {
    const { what, sentAt } = open;
    const name = JSON.stringify(what);
    this.#denied.set(name, open);
    const isOpen = () => this.#denied.get(name) === open && key === this.#key();
    const isHeld = () => this.#options.isHeld(what);
    const isDone = await settleLater({ sentAt: sentAt + WRITING, isHeld, isOpen });
    if (!isOpen()) return;
    await this.#forget(key, open);
    if (isDone) this.#options.cameOut(what, true);
  }

  /** Whoever waits hears the end from this alone. What is not known by then is followed. */
  async #whileWaiting<E extends Ending<What> | null>(work: () => Promise<E>): Promise<E> {
    const key = this.#key();
    this.#tries++;
    this.#waiting++;
    const ending = await work().finally(() => this.#waiting--);
    if (ending && key === this.#key()) void this.follow();
    return ending;
  }

  async #do(what: What): Promise<Ending<What>> {
    const { send, isHeld } = this.#options;
    const key = this.#key();
    this.#denied.delete(JSON.stringify(what));
    const open = await this.#storage.get<Open<What>>(key);
    const isSame = JSON.stringify(open?.what) === JSON.stringify(what);
    const before = await this.#conclude(key, open, isSame);
    if (before) return before;
    if (open && !isSame) void this.#lookOn(key, open);
    const now = { what, sentAt: Date.now() };
    await this.#storage.set(key, now);
    const triedBefore = isSame && open?.sentAt !== REFUSED;
    let isSeen = false;
    const look = async () => {
      const held = await isHeld(what);
      isSeen = held.ok;
      return held;
    };
    const answer = await settle(send(what), look, { triedBefore });
    const isOpen = !answer.ok && (mayHaveArrived(answer.error) || answer.error === STUDENT_LEFT);
    if (isOpen) return { ended: 'unknown', what };
    if (answer.ok || isSeen) await this.#forget(key, now);
    else await this.#storage.set(key, { what, sentAt: REFUSED });
    return answer.ok ? { ended: 'done' } : { ended: 'refused', error: answer.error };
  }

  /** What became of an earlier act; null when nothing stands in the way of the next. */
  async #conclude(
    key: string,
    open: Open<What> | null,
    isSame: boolean,
  ): Promise<Ending<What> | null> {
    if (!open) return null;
    const { what } = open;
    if (!isSame) this.#checking.set(what);
    const isDone = await this.#look(key, open, isSame).finally(() => this.#checking.set(null));
    if (isDone === false) return null;
    if (isDone === null) {
      // Whoever hears that now has to hear its end as well, also if it was denied before.
      if (open.isDenied) await this.#storage.set(key, { what, sentAt: open.sentAt });
      return { ended: 'unknown', what };
    }
    await this.#forget(key, open);
    return isSame ? { ended: 'done' } : { ended: 'earlier', what };
  }

  /**
   * Null when no look could tell, or somebody else is here by now. Before another act "no" counts
   * only once the servers can't be at work on it any more; the same one is no danger to itself.
   */
  async #look(key: string, { what, sentAt }: Open<What>, isSame: boolean): Promise<boolean | null> {
    for (let look = 0; look < LOOKS; look++) {
      if (look > 0) await pause(PAUSE);
      const counts = isSame || isOver(sentAt);
      const held = await atMost(LOOK, this.#options.isHeld(what));
      if (key !== this.#key()) return null;
      if (!held?.ok) return sentAt === REFUSED ? false : null;
      if (held.value || counts) return held.value;
    }
    return null;
  }

  /** Unless another tab has begun one of its own meanwhile. */
  async #forget(key: string, { what, sentAt }: Open<What>): Promise<boolean> {
    this.#denied.delete(JSON.stringify(what));
    const isStill = (await this.#storage.get<Open<What>>(key))?.sentAt === sentAt;
    if (isStill) await this.#storage.remove(key);
    return isStill;
  }

  /** Unless another tab has done so, or begun one of its own. */
  async #deny(key: string, open: Open<What>): Promise<boolean> {
    const now = await this.#storage.get<Open<What>>(key);
    const isStill = now?.sentAt === open.sentAt && !now.isDenied;
    if (isStill) await this.#storage.set(key, { ...open, isDenied: true });
    return isStill;
  }

  #key(): string {
    return `${this.#remoteId()}-${this.#options.key}`;
  }
}
