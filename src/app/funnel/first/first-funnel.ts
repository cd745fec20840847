/*
 * Leads a student from the screens that the server names to a checkout for the offer their answers
 * come to. `start` fetches the list and loads the first screen; `next` and `back` then move an
 * index through it, and the address, analytics and content follow in `#shown`. Answers gather in
 * one record, which goes along with the later requests and is handed in whole by `finish`.
 * Requests run one after another through a shared promise, and replies that come too late for the
 * current answers do not touch the basket.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Consent, type ConsentScreen } from '../../account/offered/consent';
import { SentryService } from '../../core/errors/sentry-service';
import { mayHaveArrived } from '../../core/http/settle';
import { PointsDeRendezVousService } from '../../core/meeting-points/points-de-rendez-vous-service';
import type { Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { offlineGuard } from '../../shell/page/offline-guard';
import { refusalText } from '../../shell/page/refusal-text';
import { FunnelCheckout } from '../funnel-checkout';
import { FunnelVisit } from '../funnel-visit';
import { PointLookup } from '../kit/point-lookup';
import { FunnelLogin } from '../login/funnel-login';
import type { HourChoice, PurchaseSummary, TunnelDataLayer, TunnelNode } from '../tunnel-contract';
import { TunnelPaiementService } from '../tunnel-paiement-service';
import { reachOf } from './first-location';
import { lastResort } from './last-resort';
import {
  boughtAtOnce,
  productOf,
  screenAfter,
  screenBefore,
  screensOf,
  wishFor,
} from './screen-order';
import { isScreen, SCREENS, type Slug } from './screens';

/**
 * Stands in when the server's node brings no selection. These choices have no price, so the hours
 * step shows no price bar for them.
 */
const defaultHours = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30].map((quantity) => ({
  resume_text: String(quantity),
  quantity,
}));

/** One way through the funnel whose screens the server names. */
@Injectable()
export class FirstFunnel {
  readonly #service = inject(TunnelPaiementService);
  readonly #points = inject(PointsDeRendezVousService);
  readonly #student = inject(CurrentStudent);
  readonly #consent = inject(Consent);
  readonly #visit = inject(FunnelVisit);
  readonly #sentry = inject(SentryService);
  readonly #isOffline = offlineGuard();
  readonly #lastResort = lastResort();
  readonly #screens = signal<readonly Slug[]>([]);
  readonly #at = signal(0);
  /**
   * Keyed by slug. An entry is replaced as a whole and never changed in place, which is why a
   * shallow copy is enough for a request.
   */
  readonly #answers: Record<string, object> = {};
  #beganSignedIn = false;
  #dataLayer: TunnelDataLayer | null = null;
  /** Grows with each answer that differs from the one before: older nodes hold other prices. */
  #changes = 0;
  /** The server hears the answers in the order in which they were given. */
  #asked: Promise<unknown> = Promise.resolve();

  /**
   * The kept wish comes first because the funnel overwrites the address with the name of a screen,
   * from which the product can no longer be read after a reload.
   */
  readonly product = productOf(this.#visit.keptWish ?? inject(ActivatedRoute).snapshot.params);
  readonly checkout = new FunnelCheckout(this.product.offerType);
  readonly state = signal<'loading' | 'running' | 'failed'>('loading');
  /** The checkout is being opened. */
  readonly busy = signal(false);
  /**
   * Undefined before the list has arrived.
   */
  readonly slug = computed(() => this.#screens()[this.#at()]);
  readonly screen = computed(() =>
    this.slug() === 'login' ? `login/${this.login.screen()}` : (this.slug() ?? ''),
  );
  /**
   * Login has steps of its own: at index 0, `login/email` is first, but a later login step is not,
   * so Back stays inside the funnel.
   */
  readonly isFirst = computed(() => this.#at() === 0 && !/^login\/(?!email)/.test(this.screen()));
  /** Null while the answers may come to another price than the last one. */
  readonly basket = signal<PurchaseSummary | null>({});
  readonly consentScreens = signal<readonly ConsentScreen[]>([]);

  readonly lookup = new PointLookup((at) => reachOf(this.#points, at, this.product.gearboxType));
  readonly hasCode = signal<boolean | null>(null);
  readonly hasDriven = signal<boolean | null>(null);
  /** Null while they are asked for: their prices follow the address. */
  readonly hourChoices = signal<readonly HourChoice[] | null>(null);
  readonly hours = signal<number | null>(null);
  readonly login: FunnelLogin = new FunnelLogin({
    moved: (afterEmail) => void this.#shown(afterEmail ? this.login.screen() : null),
    entered: (how) => void this.#entered(how),
  });

  async start(): Promise<void> {
    this.#beganSignedIn = !this.#student.isGuest();
    const entries = await this.#visit.whileHere(this.#service.fetchTunnelEntry(this.product));
    // A failure does not end the method. It leaves no slugs, so the offer is chosen without the
    // server, and `#checkOut` passes on to the checkout because no screen is running.
    if (!entries.ok) this.state.set('failed');
    const slugs = entries.ok ? entries.value.map(({ slug }) => String(slug)) : [];
    if (slugs[0]?.includes('payment')) {
      this.#visit.tell(`Erreur : Wrong slug: ${slugs[0]}`);
      return this.state.set('failed');
    }
    const unknown = slugs.filter((slug) => !isScreen(slug)).join();
    if (unknown) this.#sentry.sendToSentry(`TunnelPaiement: no screen for ${unknown}`);
    const screens = screensOf(slugs);
    const [first] = screens;
    if (!first) {
      const offer = await this.#visit.whileHere(this.#lastResort(this.product));
      return this.#checkOut(offer?.id);
    }
    // Not awaited: whether the student has the product already is looked up while the first screen
    // loads.
    void this.checkout.arrive();
    this.#screens.set(screens);
    // The first node is loaded before anything shows, so `#shown` below gets null and only writes
    // the address and counts the view.
    if (!(await this.#load(first))) return;
    this.state.set('running');
    this.#visit.started(this.#dataLayer, this.product.offerType);
    await this.#shown(null);
  }

  /** The next screen shows at once; its content follows. */
  next(): void {
    // Null stops here, as the question is still open; undefined goes on, as the screen asks
    // nothing.
    if (this.busy() || this.#answer() === null) return;
    const at = screenAfter(this.#screens(), this.#at(), this.hasCode() === true);
    const slug = this.#screens()[at];
    // Without the server nobody knows which hours are sold.
    if (slug === 'select_hour' && this.#isOffline()) return;
    // Must come before the index moves, since the answer is read from the current screen.
    this.#keepAnswer();
    if (!slug) return void this.finish();
    this.#at.set(at);
    void this.#shown(slug);
  }

  /** Also from the error screen, so that a failure loses no answer. */
  back(): void {
    if (this.busy()) return;
    if (this.isFirst()) return this.exit();
    this.state.set('running');
    // Login goes back through its own steps first; the index moves only when it reports that it
    // has not.
    if (this.slug() === 'login' && this.login.back()) return;
    this.#at.set(screenBefore(this.#screens(), this.#at()));
    void this.#shown(null);
  }

  exit(): void {
    const toSite = this.#visit.cameFromSite && this.state() === 'running';
    void this.#visit.leave(toSite ? 'home' : 'code');
  }

  /** Hands in all the answers, for the offer that they come to. */
  async finish(): Promise<void> {
    this.consentScreens.set([]);
    // While a screen is running there is something to stay on, so a lost connection only brings a
    // message and the student can try again. Otherwise a failure leads out of the funnel.
    const canWait = this.state() === 'running';
    if (canWait && this.#isOffline()) return this.busy.set(false);
    this.#visit.hush();
    this.busy.set(true);
    const node = await this.#ask('save_data', this.#answers);
    if (node.ok) {
      const offerId = node.value.resume_purchase_info?.offer_id;
      if (!(await this.#hasExpired())) {
        await this.#checkOut(this.#student.isGuest() ? null : offerId);
      }
    } else if (canWait && (node.error.offline || mayHaveArrived(node.error))) {
      this.#visit.tell(refusalText(node.error, 'payment'));
    } else {
      this.state.set('failed');
      this.#visit.tell('Erreur : API Node Fail');
      await this.#visit.leave('code');
    }
    this.busy.set(false);
    // After `busy` is cleared, because `next` does nothing while it is set. With the session over,
    // the login screen has been added behind the questions, and this moves on to it.
    if (await this.#visit.whileHere(this.#hasExpired())) this.next();
  }

  /** The server named no login screens, and the session has ended since: the answers are not lost. */
  async #hasExpired(): Promise<boolean> {
    const isExpired = this.#beganSignedIn && (await this.#visit.hasExpired());
    if (isExpired && !this.#screens().includes('login')) {
      this.#screens.update((now) => [...now, 'login']);
    }
    return isExpired;
  }

  #keepAnswer(): void {
    const [slug, answer] = [this.slug(), this.#answer()];
    // Before the early returns, so that the hours picked reach the product even if the answer is
    // the same as before. No hours leave the old quantity.
    if (slug === 'select_hour') this.product.quantity = this.hours() || this.product.quantity;
    if (!slug || !answer) return;
    // An answer confirmed again unchanged keeps the basket and the change count, so replies under
    // way stay valid.
    if (JSON.stringify(answer) === JSON.stringify(this.#answers[slug])) return;
    this.#answers[slug] = answer;
    this.#changes++;
    this.basket.set(null);
  }

  /** Null before the student has answered; undefined where nothing is asked. */
  #answer(): object | null | undefined {
    const slug = this.slug();
    return slug && SCREENS[slug].answer?.(this);
  }

  /** A view is counted with the data that its node brings. */
  async #shown(node: string | null): Promise<void> {
    // The path is taken before the wait: the view is counted for this screen even if the student
    // has moved on by then.
    const path = this.#writeAddress();
    if (node) await this.#load(node, this.#answers);
    this.#visit.countView(path, this.#dataLayer);
  }

  #writeAddress(): string {
    const path = `/tunnel-paiement/${this.screen()}`;
    this.#visit.writeAddress(path, wishFor(this.product));
    return path;
  }

  async #load(slug: string, answers?: object): Promise<boolean> {
    if (slug === 'select_hour') this.hourChoices.set(null);
    // Remembered before the wait and compared after it. If the count was 1 when asking and is 2 at
    // the reply, the hours and prices in it are dropped.
    const [screen, changes] = [this.screen(), this.#changes];
    const node = await this.#ask(slug, answers);
    const { data, datalayer, resume_purchase_info } = node.ok ? node.value : ({} as TunnelNode);
    if (node.ok && changes === this.#changes) {
      if (slug === 'select_hour') this.hourChoices.set(data?.selection ?? defaultHours);
      // A node without purchase info keeps the former summary; after null it becomes an empty
      // object, which ends the loading placeholder.
      this.basket.update((before) => resume_purchase_info ?? before ?? {});
    }
    this.#dataLayer = datalayer ?? this.#dataLayer;
    // Whoever has gone on does not miss this screen's content.
    const isMissed = screen === this.screen() && !this.busy() && !this.login.flow.waiting();
    if (!node.ok && isMissed) this.state.set('failed');
    return node.ok;
  }

  #ask(slug: string, answers?: object): Promise<Result<TunnelNode>> {
    // Copied now, because the request may wait its turn while the product and the answers change.
    const [product, given] = [{ ...this.product }, answers && { ...answers }];
    const ask = () => this.#service.fetchTunnelNodes(slug, product, given);
    const asked = this.#asked.then(async () => {
      // Asked a second time only if the session turns out to have ended, and then the second
      // result stands, good or bad.
      const node = await ask();
      // A guest is answered too, and signs in at the end.
      return !node.ok && (await this.#hasExpired()) ? ask() : node;
    });
    // The queue holds the bare promise. The one from `whileHere` may never settle and would block
    // what comes after it.
    this.#asked = asked;
    return this.#visit.whileHere(asked);
  }

  /** The last question comes back: should the checkout not open, its button leads there. */
  async #entered(how: 'signIn' | 'signUp'): Promise<void> {
    // Cut before the index moves. With location, already_drive and login at index 2, the first two
    // remain and the index becomes 1.
    const questions = this.#screens().slice(0, this.#at());
    this.#at.set(Math.max(0, screenBefore(this.#screens(), this.#at())));
    this.#screens.set(questions);
    if (questions.length) this.#writeAddress();
    else this.state.set('loading');
    this.busy.set(true);
    // Only a new account is asked for consent. If there are screens to show, `busy` stays set and
    // `finish` has to be called once they are done.
    const asked = how === 'signUp' ? await this.#visit.whileHere(this.#consent.oneScreen()) : [];
    if (asked.length) this.consentScreens.set(asked);
    else await this.finish();
  }

  async #checkOut(offerId: string | number | null | undefined): Promise<void> {
    if (!offerId) return this.#visit.leave('code');
    const values = { offerId, offerQuantity: boughtAtOnce(this.product, this.hours()) };
    // With no running screen to return to, the checkout replaces the funnel instead of opening
    // over it.
    const way = this.state() === 'running' ? 'open' : 'passOn';
    await this.checkout[way]('tunnelPaiement', values, 'code');
  }
}
