import { inject, Service, signal } from '@angular/core';
import { filter, fromEvent, map, merge, Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Notices, type ToasterOptions } from '../../core/ports/notices';
import { PaymentsService } from '../../core/records/payments-service';
import { success, type Result } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import { SessionService } from '../../core/student/session-service';
import { MINUTE } from '../../core/util/durations';
import { atMost, pause } from '../../core/util/waits';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { offlineGuard } from '../page/offline-guard';
import { isToldAlready } from '../page/refusal-text';
import { isSame, type OpenCheckout, OpenCheckouts, type Sold } from './open-checkouts';
import { accountTells, isPaymentFor } from './payment-for';

export interface Sale {
  sold: Sold;
  /** The student has it, or needs it no longer: as the servers say now, never from a kept copy. */
  isNeedless?: () => Promise<Result<boolean>>;
  /** Shows the checkout. If it has to wait before that, it asks whether the student still `isHere`. */
  open: (isHere: () => boolean) => Promise<unknown>;
  /** The theory test that is to be booked with it. */
  slot?: string;
}

/** "awaited": the student has paid, and the payment is being looked for. */
export type SaleEnd = 'opened' | 'needless' | 'awaited' | 'stopped';

export const PAID: ToasterOptions = { text: 'Ton paiement est bien reçu\u00a0!', kind: 'done' };
export const NOTHING_TO_PAY: ToasterOptions = {
  text: 'C’est déjà réglé\u00a0: tu n’as rien à payer.',
  kind: 'done',
  duration: 5000,
};
const UNCHECKED = 'Impossible de charger ton compte. Vérifie ta connexion, puis réessaie.';

const PATIENCE = 20_000;
const OFTEN = 3000;
const SELDOM = 10_000;

/**
 * The one way to the school's checkout. Most who open one only look at the price: they find
 * everything as it was. Who was sent back by the shop has paid, and reads that it is being checked,
 * until the servers have a payment that they did not have before.
 *
 *     await this.checkouts.pay({ sold: 'theoryPack', isNeedless, open: () => this.openLink(…) });
 */
@Service()
export class Checkouts {
  readonly #open = inject(OpenCheckouts);
  readonly #current = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #payments = inject(PaymentsService).paymentsRecord;
  readonly #navigation = inject(NavigationService);
  readonly #sites = inject(SiteOpener);
  readonly #notices = inject(Notices);
  readonly #appInitService = inject(AppInitService);
  readonly #isOffline = offlineGuard();
  readonly #busy = signal<Sold | null>(null);
  readonly #awaited = perStudent<readonly OpenCheckout[]>([]);
  readonly #arrived = new Subject<OpenCheckout>();
  #looks = 0;
  /** A browser shows the shop in the application's place: this very start may be the way back. */
  #started: Promise<void> | null = inject(Device).isPhone ? Promise.resolve() : null;

  /** What is being sold: the student's account is read, or the checkout on its way. */
  readonly busy = this.#busy.asReadonly();
  /** Paid, and not counted by the servers yet. */
  readonly awaited = this.#awaited.asReadonly();
  /** It counts by now. */
  readonly arrived = this.#arrived.asObservable();
  /** What the student answers to "As-tu déjà payé ?". */
  answer: boolean | null = null;

  constructor() {
    merge(
      this.#navigation.closedIframeObs$.pipe(map(({ isSentBack }) => isSentBack)),
      // Out of the browser's memory, or from another window.
      merge(
        fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(filter((it) => it.persisted)),
        fromEvent(document, 'visibilitychange').pipe(
          filter(() => !document.hidden && !this.#sites.isShowing),
        ),
      ).pipe(map(() => false)),
    ).subscribe((isSentBack) => void this.#open.comeBack(isSentBack).then(() => this.look()));
  }

  isAwaited(...sold: readonly Sold[]): boolean {
    return this.awaited().some((one) => !sold.length || sold.includes(one.sold));
  }

  /** For a page that sells, or shows what was bought: ends once it is known what is awaited. */
  async look(): Promise<void> {
    await this.#start();
    const look = ++this.#looks;
    if (await this.#isOpen()) void this.#follow(look);
  }

  /** Nothing is sold twice: see `SaleEnd`. What is needless, the page tells. */
  async pay(sale: Sale): Promise<SaleEnd> {
    if (this.#busy() || this.#isOffline()) return 'stopped';
    this.#busy.set(sale.sold);
    return this.#pay(sale).finally(() => this.#busy.set(null));
  }

  async #pay({ sold, isNeedless, open, slot }: Sale): Promise<SaleEnd> {
    const [isPresent, { route }] = [this.#current.presence(), this.#navigation];
    const isHere = () => isPresent() && route === this.#navigation.route;
    const needless = isNeedless ? await atMost(PATIENCE, isNeedless()) : success(false);
    if (!isHere()) return 'stopped';
    if (!needless?.ok) {
      const isTold = needless && isToldAlready(needless.error);
      if (!isTold) this.#notices.toast({ text: UNCHECKED, kind: 'failed', duration: 5000 });
      return 'stopped';
    }
    if (needless.value) return 'needless';
    await this.#start();
    const before = sold !== 'hours' && (await this.#open.list()).findLast((it) => it.sold === sold);
    // Nobody has come back from it yet: a second tap while the shop's page loads.
    const isLoading = before && this.#open.isFromHere(before) && !before.backAt;
    if (before && !isLoading) {
      const hasPaid = await this.#ask();
      if (hasPaid) return this.#await(before);
      if (hasPaid === null || !isHere()) return 'stopped';
    }
    await this.#open.begin(sold, slot);
    const { opened } = this.#sites;
    if (isHere()) await open(isHere);
    if (isLoading || this.#sites.isShowing || this.#sites.opened > opened) return 'opened';
    await this.#open.drop(sold);
    return 'stopped';
  }

  #start(): Promise<void> {
    return (this.#started ??= this.#open.comeBack(isSentByLink()));
  }

  async #ask(): Promise<boolean | null> {
    this.answer = null;
    await this.#notices.modal('modalHasPaid').closed;
    return this.answer;
  }

  async #await(one: OpenCheckout): Promise<SaleEnd> {
    await this.#open.note(one, { hasPaid: true, hasCome: false, backAt: Date.now() });
    await this.look();
    return 'awaited';
  }

  async #follow(look: number): Promise<void> {
    do {
      const isNew = this.awaited().some((one) => Date.now() - (one.backAt ?? 0) < MINUTE);
      await pause(isNew ? OFTEN : SELDOM);
    } while (look === this.#looks && (await this.#isOpen()));
  }

  /** Looks once; false when there is nothing more to look for. */
  async #isOpen(): Promise<boolean> {
    const isHere = this.#current.presence();
    const before = this.awaited();
    // Who came back by themselves hears of it only should a payment come soon.
    const isFollowed = (one: OpenCheckout) =>
      one.hasPaid || (this.#open.isFromHere(one) && Date.now() - (one.backAt ?? 0) < MINUTE);
    // Another tab may have seen it first.
    const open = (await this.#open.list()).filter(
      (one) => before.some(isSame(one)) || (!one.hasCome && isFollowed(one)),
    );
    const found = await Promise.all(open.map((one) => this.#find(one)));
    if (!isHere()) return false;
    const waiting = open.filter((_, at) => !found[at]);
    this.#awaited.set(waiting.filter(({ hasPaid }) => hasPaid));
    const come = open.filter((_, at) => found[at]);
    for (const one of come) await this.#open.note(one, { hasCome: true });
    if (come.length) this.#notices.toast(PAID);
    for (const one of come) this.#arrived.next(one);
    if (found.includes('news') && !this.#appInitService.running)
      void this.#appInitService.runLightInit();
    return waiting.length > 0;
  }

  /** "known": the application had read it before it was looked for. */
  async #find(one: OpenCheckout): Promise<'known' | 'news' | null> {
    const tells = accountTells[one.sold];
    if (tells) {
      if (!tells(this.#current)) await this.#session.isSignedInHard({ quietly: true });
      return tells(this.#current) ? 'known' : null;
    }
    const isIt = isPaymentFor(one);
    await this.#payments.whenLoaded();
    if (this.#payments.list().some(isIt)) return 'known';
    const held = await this.#payments.isHeld(isIt);
    return held.ok && held.value ? 'news' : null;
  }
}

/** The shop's link has led here: not Back or a reload, a bookmark, or a way over the public site. */
function isSentByLink(): boolean {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const { referrer } = document;
  const isFromShop = referrer !== '' && !referrer.startsWith(`${environment.cmsBase}/`);
  return start?.type === 'navigate' && isFromShop;
}
