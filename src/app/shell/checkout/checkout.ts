import { computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { Notices, type ToasterOptions } from '../../core/ports/notices';
import type { Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { atMost, pause } from '../../core/util/waits';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { offlineGuard } from '../page/offline-guard';
import { isToldAlready } from '../page/refusal-text';
import { type OpenCheckout, OpenCheckouts, type Purchased } from './open-checkouts';

export interface CheckoutOptions {
  /** "anything" for a page that lists what was bought; what it sells may be bought twice. */
  sold: Purchased;
  /**
   * Whether it has arrived, or is no longer needed, as the servers say now: never from a kept copy.
   * `open`: the checkout that was opened for it.
   */
  isSettled: (open: OpenCheckout | null) => Promise<Result<boolean>>;
  /** It is: the page shows it. Without `hasPaid` the student was about to pay, and hears why not. */
  settled: (hasPaid: boolean) => unknown;
}

export const NOTHING_TO_PAY: ToasterOptions = {
  text: 'C’est déjà réglé\u00a0: tu n’as rien à payer.',
  kind: 'done',
  duration: 5000,
};
const UNCHECKED = 'Impossible de charger ton compte. Vérifie ta connexion, puis réessaie.';

const PATIENCE = 20_000;
/** So long the student reads that the payment is being checked; then that it may take a moment. */
const WHILE = 60_000;
const PAUSE = 3000;
const LONG_PAUSE = 10_000;

/**
 * The one way to the school's checkout for what is needed once. It opens only after a look at what
 * the student has; from then on nobody pays again before the payment has come, or the student says
 * that there was none. A page makes its own, calls `look` in its `load`, and shows a
 * `checkout-notice` in place of its button while there is a `state`:
 *
 *     readonly checkout = new Checkout({
 *       sold: 'theoryPack',
 *       isSettled: async () => …,
 *       settled: (hasPaid) => …,
 *     });
 *     this.checkout.pay(() => this.openLink('tunnelOffer', { offerId }));
 */
export class Checkout {
  readonly #checkouts = inject(OpenCheckouts);
  readonly #current = inject(CurrentStudent);
  readonly #navigation = inject(NavigationService);
  readonly #sites = inject(SiteOpener);
  readonly #notices = inject(Notices);
  readonly #isOffline = offlineGuard();
  readonly #life = inject(DestroyRef);
  readonly #options: CheckoutOptions;
  readonly #state = linkedSignal<string, 'checking' | 'late' | null>({
    source: computed(() => this.#current.remoteId),
    computation: () => null,
  });
  readonly #isBusy = signal(false);
  readonly #isOwn = signal(false);
  #follows = 0;

  /** A checkout is open: the payment is being looked for, or has not come within a minute. */
  readonly state = this.#state.asReadonly();
  /** What the student has is being read, before the checkout opens. */
  readonly isBusy = this.#isBusy.asReadonly();
  /** The checkout whose payment is looked for, or has just come, was opened by this very tab. */
  readonly isOwn = this.#isOwn.asReadonly();

  constructor(options: CheckoutOptions) {
    this.#options = options;
    // A checkout may end without a word: by Back, in another tab, after a detour by the bank.
    merge(this.#navigation.closedIframeObs$, fromEvent(document, 'visibilitychange'))
      .pipe(takeUntilDestroyed())
      .subscribe(() => document.hidden || void this.look());
  }

  /** Goes on with a checkout that was opened before, here or in another tab: then there is a `state`. */
  async look(): Promise<void> {
    if (!this.#state()) await this.lookAgain();
  }

  /** The student reads once more that the payment is being checked. */
  async lookAgain(): Promise<void> {
    const isOver = this.#leaves(++this.#follows);
    const { sold } = this.#options;
    // Nobody waits for hours before buying more of them.
    const open = sold === 'hours' ? null : await this.#checkouts.find(sold);
    if (isOver()) return;
    this.#state.set(open && 'checking');
    if (open) void this.#follow(open, isOver);
  }

  /**
   * `open` opens the checkout, unless what it sells has become needless or may be paid for already. If
   * it has to wait before that, it asks whether the student still `isHere`.
   */
  async pay(open: (isHere: () => boolean) => Promise<unknown>): Promise<void> {
    if (this.#isBusy() || this.#isOffline()) return;
    this.#isBusy.set(true);
    await this.#pay(open).finally(() => this.#isBusy.set(false));
  }

  /** There was no payment, says the student, or its end has been told elsewhere. */
  async forget(): Promise<void> {
    this.#follows++;
    await this.#checkouts.end(this.#options.sold);
    this.#state.set(null);
  }

  /** Until the payment has come, the note of it has gone or the student has left. */
  async #follow(first: OpenCheckout, isOver: () => boolean): Promise<void> {
    let began = Date.now();
    let open: OpenCheckout | null = first;
    while (open) {
      this.#isOwn.set(this.#checkouts.isOwn(open));
      // Still paying, perhaps by way of the bank's application.
      if (this.#sites.isShowing) began = Date.now();
      const isLate = Date.now() - began > WHILE;
      if (isLate) this.#state.set('late');
      const isThere = await this.#isThere(open);
      if (isOver()) return;
      if (isThere) return this.#settle(true, open.sold);
      await pause(isLate ? LONG_PAUSE : PAUSE);
      const before: OpenCheckout = open;
      open = await this.#checkouts.find(this.#options.sold);
      // Another tab has seen it arrive, or heard that there was none.
      const hasCome = !open && !isOver() && (await this.#isThere(before));
      if (isOver()) return;
      if (hasCome) return this.#settle(true, before.sold);
    }
    this.#state.set(null);
  }

  async #pay(open: (isHere: () => boolean) => Promise<unknown>): Promise<void> {
    const { isSettled } = this.#options;
    const sold = this.#options.sold === 'anything' ? 'hours' : this.#options.sold;
    const isOver = this.#leaves();
    const settled = await atMost(PATIENCE, isSettled(null));
    if (isOver()) return;
    if (!settled?.ok) {
      const isTold = settled && isToldAlready(settled.error);
      if (!isTold) this.#notices.toast({ text: UNCHECKED, kind: 'failed', duration: 5000 });
      return;
    }
    if (settled.value) return this.#settle(false);
    if (!(await this.#checkouts.begin(sold))) return this.lookAgain();
    const before = this.#sites.opened;
    if (!isOver()) await open(() => !isOver());
    if (!this.#sites.isShowing && this.#sites.opened === before) await this.#checkouts.end(sold);
  }

  async #isThere(open: OpenCheckout): Promise<boolean> {
    const settled = await atMost(PATIENCE, this.#options.isSettled(open));
    return Boolean(settled?.ok && settled.value);
  }

  #settle(hasPaid: boolean, sold = this.#options.sold): void {
    this.#follows++;
    this.#state.set(null);
    void this.#checkouts.end(sold);
    this.#options.settled(hasPaid);
  }

  /** Whether the student has left since, or this look has been followed by a newer one. */
  #leaves(look?: number): () => boolean {
    const { remoteId } = this.#current;
    return () =>
      this.#life.destroyed ||
      remoteId !== this.#current.remoteId ||
      (look !== undefined && look !== this.#follows);
  }
}
