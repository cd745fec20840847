import { inject, signal } from '@angular/core';
import { type ServiceError, STUDENT_LEFT } from '../errors/service-error';
import { AccountRecords } from '../records/account-record';
import type { Result } from '../result';
import { StorageService } from '../store/storage-service';
import { mayHaveArrived, settle, untilKnown, WRITING } from './settle';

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

/**
 * "sent": nobody knows yet what became of it. "refused": the student has read why, but no look has
 * confirmed it, and the browser may have sent it twice. "denied": "no" has counted, and another may
 * be sent; a slow server may still do it.
 */
type Stage = 'sent' | 'refused' | 'denied';

interface Open<What> {
  what: What;
  sentAt: number;
  stage: Stage;
}

/** As it was kept before the stages had names. */
type Stored<What> = Omit<Open<What>, 'stage'> & { stage?: Stage; isDenied?: true };

/**
 * An act that makes something new each time it arrives, and takes credits for it. While one is not
 * known, also after a reload, it may be tried again, and another of its kind is sent only once the
 * servers have told what became of the first. `What` is kept on the device: plain values.
 */
export class CostlyAct<What> {
  readonly #storage = inject(StorageService);
  readonly #remoteId = inject(AccountRecords).remoteId;
  readonly #checking = signal<What | null>(null);
  readonly #options: CostlyActOptions<What>;
  /** The last one that was looked for while nobody waited, by what was asked. */
  readonly #followed = new Map<string, Open<What>>();
  /** So many wait for an answer. */
  #waiting = 0;

  /** The earlier act that the student is waiting for, before the one they have just asked for. */
  readonly checking = this.#checking.asReadonly();

  constructor(options: CostlyActOptions<What>) {
    this.#options = options;
  }

  do(what: What): Promise<Ending<What>> {
    return this.#whileWaiting((key) => this.#do(key, what));
  }

  /** For what must not stand beside an act that is not known, such as a payment: null once it may. */
  whenKnown(): Promise<Ending<What> | null> {
    return this.#whileWaiting(async (key) => {
      const open = await this.#read(key);
      const ending = await this.#conclude(key, open, false);
      if (open?.stage === 'sent' && !ending) await this.#move(key, open, 'denied');
      return ending;
    });
  }

  /** Goes on looking for an act that is not known, such as one from before a reload. */
  async follow(): Promise<void> {
    const key = this.#key();
    const open = await this.#read(key);
    // Whoever waits hears the end from that alone.
    if (open && !this.#waiting) await this.#follow(key, open);
  }

  /** Until somebody asks for themselves, or somebody else is here. */
  async #follow(key: string, open: Open<What>): Promise<void> {
    const { what, sentAt, stage } = open;
    const name = JSON.stringify(what);
    this.#followed.set(name, open);
    const isOpen = () => this.#followed.get(name) === open && key === this.#key();
    const isDone = await untilKnown({
      sentAt: stage === 'denied' ? sentAt + WRITING : sentAt,
      isOver: stage === 'refused',
      isHeld: () => this.#options.isHeld(what),
      isOpen,
    });
    if (!isOpen() || (isDone === null && stage !== 'denied')) return;
    // Only a first "no" is news, and may yet become a "yes".
    const next = !isDone && stage === 'sent' ? 'denied' : null;
    const isOurs = await this.#move(key, open, next);
    // Beside one that was denied, the store may hold another act.
    const isTold = !isOurs && stage !== 'denied';
    if ((isDone || next) && !isTold) this.#options.cameOut(what, Boolean(isDone));
    if (next && isOurs) await this.#follow(key, { ...open, stage: next });
  }

  async #whileWaiting<E>(work: (key: string) => Promise<E>): Promise<E> {
    const key = this.#key();
    this.#waiting++;
    const ending = await work(key).finally(() => this.#waiting--);
    if (key === this.#key()) void this.follow();
    return ending;
  }

  async #do(key: string, what: What): Promise<Ending<What>> {
    const { send, isHeld } = this.#options;
    const name = JSON.stringify(what);
    this.#followed.delete(name);
    const open = await this.#read(key);
    const isSame = JSON.stringify(open?.what) === name;
    const before = await this.#conclude(key, open, isSame);
    if (before) return before;
    if (open && !isSame) void this.#follow(key, { ...open, stage: 'denied' });
    const now: Open<What> = { what, sentAt: Date.now(), stage: 'sent' };
    await this.#storage.set(key, now);
    const triedBefore = isSame && open?.stage !== 'refused';
    let isSeen = false;
    const look = async () => {
      const held = await isHeld(what);
      isSeen = held.ok;
      return held;
    };
    const answer = await settle(send(what), look, { triedBefore });
    const isOpen = !answer.ok && (mayHaveArrived(answer.error) || answer.error === STUDENT_LEFT);
    if (isOpen) return { ended: 'unknown', what };
    await this.#move(key, now, answer.ok || isSeen ? null : 'refused');
    return answer.ok ? { ended: 'done' } : { ended: 'refused', error: answer.error };
  }

  /** What became of an earlier act; null when nothing stands in the way of the next. */
  async #conclude(
    key: string,
    open: Open<What> | null,
    isSame: boolean,
  ): Promise<Ending<What> | null> {
    if (!open) return null;
    const { what, sentAt, stage } = open;
    this.#followed.delete(JSON.stringify(what));
    if (!isSame) this.#checking.set(what);
    const isDone = await untilKnown({
      sentAt,
      // The same one is no danger to itself.
      isOver: isSame || stage !== 'sent',
      isHeld: () => this.#options.isHeld(what),
      // Nobody is kept waiting for servers that don't answer.
      isOpen: (isAnswered) => isAnswered && key === this.#key(),
    }).finally(() => this.#checking.set(null));
    if (isDone) {
      await this.#move(key, open, null);
      return isSame ? { ended: 'done' } : { ended: 'earlier', what };
    }
    const isInNobodysWay = isDone === false || (stage === 'refused' && key === this.#key());
    if (isInNobodysWay) return null;
    // Whoever hears that now has to hear its end as well, also if it was denied before.
    if (stage === 'denied') await this.#move(key, open, 'sent');
    return { ended: 'unknown', what };
  }

  /** On to this stage, or over: false when another tab has done so, or begun one of its own. */
  async #move(key: string, { what, sentAt }: Open<What>, stage: Stage | null): Promise<boolean> {
    const now = await this.#read(key);
    const isStill = now?.sentAt === sentAt && now.stage !== stage;
    if (isStill && stage) await this.#storage.set(key, { what, sentAt, stage });
    else if (isStill) await this.#storage.remove(key);
    return isStill;
  }

  async #read(key: string): Promise<Open<What> | null> {
    const stored = await this.#storage.get<Stored<What>>(key);
    if (!stored) return null;
    const { what, sentAt, isDenied } = stored;
    const unnamed = isDenied ? 'denied' : sentAt ? 'sent' : 'refused';
    return { what, sentAt, stage: stored.stage ?? unnamed };
  }

  #key(): string {
    return `${this.#remoteId()}-${this.#options.key}`;
  }
}
