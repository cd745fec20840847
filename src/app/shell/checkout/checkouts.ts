import { effect, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, map, merge, Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { absolute, urlOf } from '../../core/http/own-servers';
import { type Notice, Notices, type ToasterOptions } from '../../core/ports/notices';
import { PaymentsService } from '../../core/records/payments-service';
import { success, type Result } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import { SessionService } from '../../core/student/session-service';
import { MINUTE } from '../../core/util/durations';
import { atMost, pause } from '../../core/util/waits';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { offlineGuard } from '../page/offline-guard';
import { isToldAlready } from '../page/refusal-text';
import {
  isFor,
  isRecent,
  isSame,
  type OpenCheckout,
  OpenCheckouts,
  sinceReturn,
  type Sold,
  type Wish,
} from './open-checkouts';
import { isInProfile, signFor, signsOf } from './payment-for';

export interface Sale extends Wish {
  /** The student has it, or needs it no longer: as the servers say now, never from a kept copy. */
  isNeedless?: () => Promise<Result<boolean>>;
  /** Shows the checkout. If it has to wait before that, it asks whether the student still `isHere`. */
  open: (isHere: () => boolean) => Promise<unknown>;
}

/** "awaited": the student has paid, and the payment is being looked for, or has just come. */
export type SaleEnd = 'opened' | 'needless' | 'awaited' | 'stopped';

export const PAID: ToasterOptions = { text: 'Ton paiement est bien reçu\u00a0!', kind: 'done' };
export const NOTHING_TO_PAY: ToasterOptions = {
  text: 'C’est déjà réglé\u00a0: tu n’as rien à payer.',
  kind: 'done',
  duration: 5000,
};
/** For who could not be booked their theory test at once: it has its page. */
export const TO_BOOK: ToasterOptions = {
  text: 'Ton paiement est bien reçu\u00a0! Il te reste à réserver ton examen.',
  kind: 'done',
  duration: 8000,
};
const BOOKING = 'reservation-examen-code';
const UNCHECKED = 'Impossible de charger ton compte. Vérifie ta connexion, puis réessaie.';

const PATIENCE = 20_000;
const OFTEN = 3000;
const SELDOM = 10_000;

/**
 * The one way to the school's checkout. Most who open one only look at the price: they find
 * everything as it was. What the account has now, and had not when it opened, is a payment, however
 * the student came back. Who was sent back by the shop reads meanwhile that it is being checked.
 *
 *     await this.checkouts.pay({ sold: 'theoryPack', isNeedless, open: () => this.openLink(…) });
 */
@Service()
export class Checkouts {
  readonly #open = inject(OpenCheckouts);
  readonly #current = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #credits = inject(CreditStocksService).progress;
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
  /** Nothing is being booked yet. */
  #isFirstLook = true;
  #lastLook: Promise<unknown> = Promise.resolve();
  /** Whether this one is paid is being asked. */
  #asked: OpenCheckout | null = null;
  /** The shop may have stood in the application's place, or outlived it: this very start is the way back. */
  #started: Promise<void> | null = null;

  /** What is being sold: the student's account is read, or the checkout on its way. */
  readonly busy = this.#busy.asReadonly();
  /** Paid, and not counted by the servers yet. */
  readonly awaited = this.#awaited.asReadonly();
  /** It counts by now. */
  readonly arrived = this.#arrived.asObservable();
  /** What the student answers to "As-tu déjà payé ?". */
  answer: boolean | null = null;
  /** Waits for the student, until the page that it leads to shows. */
  toBook: Notice | null = null;

  constructor() {
    // Booked meanwhile, perhaps in another tab.
    effect(() => {
      const isSpent = !signsOf.codeExam({ student: this.#current, payments: [] }).length;
      if (isSpent) this.toBook?.close();
    });
    merge(
      this.#navigation.closedIframeObs$.pipe(
        map(({ isSentBack }) => isSentBack && this.#sites.isCheckout),
      ),
      // Out of the browser's memory.
      fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
        filter(({ persisted }) => persisted),
        map(() => false),
      ),
    )
      .pipe(takeUntilDestroyed())
      .subscribe((hasPaid) => void this.#open.comeBack(hasPaid).then(() => this.look()));
    fromEvent(document, 'visibilitychange')
      .pipe(
        filter(() => !document.hidden && !this.#sites.isShowing),
        takeUntilDestroyed(),
      )
      .subscribe(async () => {
        // In the application's place the shop's page may still be on its way: a glance is no return.
        if (this.#sites.isOutside) await this.#open.comeBack(false);
        await this.look();
      });
  }

  isAwaited(...sold: readonly Sold[]): boolean {
    return this.awaited().some((one) => !sold.length || sold.includes(one.sold));
  }

  /** For a page that sells, or shows what was bought: ends once it is known what is awaited. */
  async look(): Promise<void> {
    await this.#start();
    const look = ++this.#looks;
    const next = await this.#lookOnce();
    if (next) void this.#follow(look, next);
  }

  /** Nothing is sold twice: see `SaleEnd`. What is needless, the page tells. */
  async pay(sale: Sale): Promise<SaleEnd> {
    if (this.#busy() || this.#isOffline()) return 'stopped';
    this.#busy.set(sale.sold);
    return this.#pay(sale).finally(() => this.#busy.set(null));
  }

  async #pay({ isNeedless, open, ...wish }: Sale): Promise<SaleEnd> {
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
    const before = (await this.#open.list()).findLast(
      (one) => isFor(wish)(one) && !one.hasCome && isRecent(one),
    );
    // Nobody has come back from it yet: a second tap while the shop's page loads.
    const isLoading = before && this.#open.isFromHere(before) && !before.backAt;
    if (before && !isLoading) {
      const end = await this.#ask(before);
      if (end || !isHere()) return end ?? 'stopped';
    }
    const begun = await this.#open.begin(wish);
    const { opened } = this.#sites;
    if (isHere()) {
      this.#sites.sells = true;
      await open(isHere).finally(() => (this.#sites.sells = false));
    }
    if (isLoading || this.#sites.isShowing || this.#sites.opened > opened) {
      this.#sites.isCheckout = true;
      return 'opened';
    }
    await this.#open.drop(isSame(begun));
    return 'stopped';
  }

  #start(): Promise<void> {
    return (this.#started ??= this.#open.comeBack(isSentByLink() && this.#sites.isCheckout));
  }

  /** "As-tu déjà payé ?", until the payment has come; null when the student says "Non". */
  async #ask(before: OpenCheckout): Promise<SaleEnd | null> {
    this.answer = null;
    this.#asked = before;
    const question = this.#notices.modal('modalHasPaid');
    let hasCome = false;
    const news = this.#arrived.pipe(filter(isSame(before))).subscribe(() => {
      hasCome = true;
      question.close();
    });
    void this.look();
    await question.closed;
    news.unsubscribe();
    this.#asked = null;
    if (hasCome) return 'awaited';
    if (this.answer) return this.#await(before);
    return this.answer === null ? 'stopped' : null;
  }

  async #await(one: OpenCheckout): Promise<SaleEnd> {
    await this.#open.note(one, { hasPaid: true, backAt: Date.now() });
    await this.look();
    return 'awaited';
  }

  async #follow(look: number, next: number | null): Promise<void> {
    while (next) {
      await pause(next);
      next = look === this.#looks ? await this.#lookOnce() : null;
    }
  }

  /** Looks once, and never beside another look: what has come is told once. */
  #lookOnce(): Promise<number | null> {
    const find = () => this.#findAll();
    const look = this.#lastLook.then(find, find);
    this.#lastLook = look;
    return look;
  }

  /** How soon to look again; null when there is nothing more to look for. */
  async #findAll(): Promise<number | null> {
    const isHere = this.#current.presence();
    const before = this.awaited();
    const isAsked = (one: OpenCheckout) => this.#asked !== null && isSame(this.#asked)(one);
    const isOver = (one: OpenCheckout) => Boolean(one.backAt) && this.#open.isFromHere(one);
    const all = await this.#open.list();
    // Another tab may have seen it first.
    const open = all.filter(
      (one) =>
        before.some(isSame(one)) || (!one.hasCome && (one.hasPaid || isOver(one) || isAsked(one))),
    );
    const taken: string[] = [];
    const signOf = (one: OpenCheckout) => {
      const payments = this.#payments.list().filter(({ id }) => !taken.includes(id));
      return signFor(one, { student: this.#current, payments });
    };
    if (!open.every(isInProfile)) await this.#payments.whenLoaded();
    const unseen = open.filter((one) => !signOf(one) && isRecent(one));
    const payments = unseen.filter((one) => !isInProfile(one));
    await Promise.all([
      payments.length > 0 && this.#payments.reload({ fresh: true, quietly: true }),
      payments.length < unseen.length && this.#readProfile(),
    ]);
    if (!isHere()) return null;
    // One payment is for one checkout: rather for who was sent back, or else for the last one.
    const order = (one: OpenCheckout) => (one.hasPaid ? 2 : 1) * one.openedAt;
    const come = [...open]
      .sort((one, other) => order(other) - order(one))
      .filter((one) => {
        const sign = signOf(one);
        if (sign) taken.push(sign);
        return sign !== undefined;
      });
    const waiting = open.filter((one) => !come.includes(one));
    this.#awaited.set(waiting.filter((one) => one.hasPaid && isRecent(one)));
    if (come.length) await this.#open.settle(come, taken);
    // Who went elsewhere, or closed the tab at the shop. If it is still open, it books by itself.
    const isLeft = (one: OpenCheckout) => one.sold === 'codeExam' && signOf(one) !== undefined;
    this.#thank(all.filter((one) => come.includes(one) || (this.#isFirstLook && isLeft(one))));
    this.#isFirstLook = false;
    for (const one of come) this.#arrived.next(one);
    // The rest of the account was read before it came.
    if (payments.some((one) => come.includes(one)) && !this.#appInitService.running)
      void this.#appInitService.runLightInit();
    if (waiting.some((one) => isAsked(one) || sinceReturn(one) < MINUTE)) return OFTEN;
    return this.awaited().length ? SELDOM : null;
  }

  #thank(come: readonly OpenCheckout[]): void {
    if (come.some(({ sold }) => sold !== 'codeExam')) this.#notices.toast(PAID);
    // The booking page goes on by itself, or says what is left to do.
    else if (come.length && !this.#navigation.route.startsWith(BOOKING)) {
      const way = { type: 'sticky', ctaText: 'RÉSERVER', ctaLink: BOOKING } as const;
      this.toBook = this.#notices.toast({ ...TO_BOOK, ...way });
    }
  }

  async #readProfile(): Promise<void> {
    await this.#session.isSignedInHard({ quietly: true });
    // Start-up may have asked again meanwhile, and only its answer counts then.
    await this.#credits.whenLoaded();
  }
}

/** A link of the shop's site has led here: not Back or a reload, a bookmark, or another site. */
function isSentByLink(): boolean {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const shop = absolute(environment.legacyBase).origin;
  return start?.type === 'navigate' && urlOf(document.referrer)?.origin === shop;
}
