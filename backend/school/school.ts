import { type RecordList, Store, type Stored, type Table, table } from '../server/store.ts';

/** A message that the school would have sent. */
export interface Mail extends Stored {
  to: string;
  subject: string;
  text: string;
  link: string | null;
  sent_at: string;
}

const mails = table<Mail>('mails');

/** What all resources share: the records, the clock and the letter box. */
export class School {
  readonly store: Store;
  readonly #seed: (school: School) => void;
  #ahead = 0;
  /** How long a payment takes to count, in milliseconds. */
  #paymentsTake = 0;
  #uncounted = new Set<() => void>();

  /** An empty store gets the seed data at once. */
  constructor(store: Store, seed: (school: School) => void) {
    this.store = store;
    this.#seed = seed;
    if (store.isEmpty) this.reset();
  }

  now(): Date {
    return new Date(Date.now() + this.#ahead);
  }

  /** The clock goes on from there. */
  setNow(now: Date): void {
    this.#ahead = now.getTime() - Date.now();
  }

  list<T extends Stored>(of: Table<T>, owner?: string): RecordList<T> {
    return this.store.list(of, owner);
  }

  /** What follows from a payment: at once, unless this is a slow day. */
  countPayment(count: () => void): void {
    if (!this.#paymentsTake) return count();
    this.#uncounted.add(count);
    setTimeout(() => this.#uncounted.delete(count) && count(), this.#paymentsTake).unref();
  }

  /** Zero also counts what waits. */
  setPaymentsTake(time: number): void {
    this.#paymentsTake = time;
    if (time) return;
    for (const count of this.#uncounted) count();
    this.#uncounted.clear();
  }

  send(mail: Pick<Mail, 'to' | 'subject' | 'text'> & { link?: string }): void {
    const sent_at = this.now().toISOString();
    this.list(mails).add({ ...mail, link: mail.link ?? null, sent_at });
  }

  mails(): Mail[] {
    return this.list(mails).all();
  }

  /** The state of a first start, today or at another time. */
  reset(now?: Date): void {
    this.#ahead = now ? now.getTime() - Date.now() : 0;
    this.#paymentsTake = 0;
    this.#uncounted.clear();
    this.store.transaction(() => {
      this.store.clear();
      this.#seed(this);
    });
  }
}
