/*
 * Holds the state of one passage through the funnel for its screens. #at is the step asked for,
 * #steps lists the steps that the answers leave, and step and screen are derived from both. next()
 * checks the current answer, starts the request for offers, moves on and stores the state; after
 * the last step it opens the checkout. Moves pass through #writeAddress, and #shown counts a view
 * only when the address has changed.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { RouteHistoryService } from '../../core/start-up/route-history-service';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { FunnelCheckout } from '../funnel-checkout';
import { FunnelVisit } from '../funnel-visit';
import { PointLookup } from '../kit/point-lookup';
import { FunnelLogin } from '../login/funnel-login';
import { TunnelPaiementSteps } from '../../shell/navigation/funnel-path';
import type { TunnelDataLayer } from '../tunnel-contract';
import { TunnelPaiementService } from '../tunnel-paiement-service';
import { dataLayerOf, visitValues } from './data-layer';
import { FunnelAnswers } from './funnel-answers';
import { FunnelLocationsService } from './funnel-locations-service';
import { routeValues, stepAfter, stepBefore, stepsFor } from './funnel-steps';
import { wayOut, type Step } from './funnel-steps';
import { Recommendations } from './recommendations';

const { TUNNEL } = TunnelPaiementSteps;

/** One way through the funnel that knows its screens itself and recommends an offer. */
@Injectable()
export class SecondFunnel {
  readonly #service = inject(TunnelPaiementService);
  readonly #locations = inject(FunnelLocationsService);
  readonly #student = inject(CurrentStudent);
  readonly #storage = inject(StorageService);
  readonly #history = inject(RouteHistoryService);
  readonly #visit = inject(FunnelVisit);
  readonly #device = inject(Device).kind;
  /** The page is made before the history has heard of it, unless it is the first. */
  readonly #cameFrom = inject(Router).currentNavigation()
    ? this.#history.getCurrentUrl()
    : this.#history.getCameFromUrl();
  readonly #opened = inject(ActivatedRoute).snapshot;
  /**
   * A kept wish replaces the parameters of the address as a whole; the two are not merged.
   */
  readonly #params = this.#visit.keptWish ?? {
    offer_id: this.#opened.queryParams['offer_id'],
    ...this.#opened.params,
  };
  readonly #at = signal<Step>('locationv2');
  /**
   * Computed only when read, so it may use route and answers, which are set further down. signedIn
   * stays false while the login is open, so that getting an account does not change the list
   * halfway through it.
   */
  readonly #steps = computed(() =>
    stepsFor(this.route, {
      gearbox: this.answers.gearboxFromLocation() !== null,
      hours: this.answers.hoursSettled(),
      signedIn: !this.#student.isGuest() && this.#at() !== 'login',
    }),
  );
  /**
   * Filled by #loginMoved once the server has sent a layer; until then the views use the one built
   * here.
   */
  #serversLayer: TunnelDataLayer | null = null;
  /**
   * The address last written. #writeAddress compares with it, so the same screen is not counted
   * twice in a row.
   */
  #address = '';

  /**
   * The order of these fields matters: the checkout, the answers and the login are built at once,
   * and the first two read route, while the answers also take the signal of recommendations.
   */
  readonly route = routeValues(this.#params);
  readonly checkout = new FunnelCheckout(this.route.offerType);
  readonly recommendations = new Recommendations();
  readonly answers = new FunnelAnswers(this.route, this.recommendations.offers);
  readonly lookup = new PointLookup((at) => this.#locations.around(at, this.route.gearboxType));
  readonly login: FunnelLogin = new FunnelLogin({
    moved: (afterEmail) => void this.#loginMoved(afterEmail),
    entered: () => this.#entered(),
  });

  /** The offers may settle the hours while their screen shows: the next one takes its place. */
  readonly step = computed(() => (this.#steps().includes(this.#at()) ? this.#at() : 'recap'));
  /**
   * The login has screens of its own, so a move inside it changes the screen and the address while
   * the step stays the same.
   */
  readonly screen = computed(() =>
    this.step() === 'login' ? `login/${this.login.screen()}` : this.step(),
  );
  /** The checkout is being opened. */
  readonly busy = signal(false);

  constructor() {
    // The stored answers last no longer than this instance.
    inject(DestroyRef).onDestroy(() => void this.#storage.remove(TUNNEL));
  }

  start(): void {
    if (!this.#student.isGuest()) void this.#service.startTunnel();
    void this.checkout.arrive();
    // Comes before #shown(), which counts the first view.
    this.#visit.started(this.#dataLayer, this.route.offerType);
    this.#shown();
  }

  /** The next screen shows at once; the offers are asked for while it is read. */
  next(): void {
    // Read before recommend(), which runs up to its first wait right here and may already empty
    // the offers, and with them change the steps.
    const from = this.step();
    // Only null stops the student. A plain no is false and counts as an answer, and the login has
    // no entry in #answer, which gives undefined.
    if (this.busy() || this.#answer(from) === null) return;
    // Set before recommend(), which reads the criteria from the answers.
    if (from === 'locationv2') this.answers.surroundings.set(this.lookup.found());
    const recommended = this.recommend();
    const step = stepAfter(this.#steps(), from);
    if (!step) return void this.#checkOut();
    this.#at.set(step);
    this.#keep();
    // The recap is counted with its offer.
    this.#shown(step === 'recap' ? recommended : undefined);
  }

  back(): void {
    // The login is asked first, as it may go back among its own screens; only when it does not
    // does the funnel move a step.
    if (this.busy() || (this.step() === 'login' && this.login.back())) return;
    this.#at.set(stepBefore(this.#steps(), this.step()) ?? 'locationv2');
    this.#shown();
  }

  close(): void {
    const before = wayOut(this.#cameFrom, this.#history.getOrigin());
    void this.#visit.leave(this.#visit.cameFromSite ? 'home' : before);
  }

  async recommend(): Promise<void> {
    await this.#visit.whileHere(this.recommendations.follow(this.answers.criteria));
    this.#keep();
    // New offers may have turned the step into the recap, whose address and view are then due.
    // With an unchanged address this does nothing.
    this.#shown();
  }

  /**
   * Built anew at each read, so it carries the answers and the offer of that moment.
   */
  get #dataLayer(): TunnelDataLayer {
    return dataLayerOf({
      route: this.route,
      origin: this.#cameFrom || null,
      device: this.#device,
      referer: document.referrer,
      department: this.answers.point()?.departement,
      offer: this.answers.offer(),
      guestUid: this.recommendations.guestUid,
    });
  }

  /** Null before the student has answered, or before there is an offer to read. */
  #answer(step: Step): unknown {
    const { hasCode, hasDriven, gearbox, offer } = this.answers;
    const answers: Partial<Record<Step, () => unknown>> = {
      locationv2: this.lookup.found,
      already_codev2: hasCode,
      already_drivev2: hasDriven,
      select_gearbox: gearbox,
      select_hourv2: offer,
      recap: offer,
    };
    // Only the signal of the given step is read. A step without an entry gives undefined, which
    // next() lets pass.
    return answers[step]?.();
  }

  #keep(): void {
    const state = { steps: this.answers.byScreen, recommendedOffer: this.answers.offer() };
    void this.#storage.set(TUNNEL, state);
  }

  /** False when it is the screen that the address names already. */
  #writeAddress(): boolean {
    const before = this.#address;
    this.#address = `/${TUNNEL}/${this.screen()}`;
    if (this.#address !== before) this.#visit.writeAddress(this.#address, this.#params);
    return this.#address !== before;
  }

  #shown(ready?: Promise<void>): void {
    if (!this.#writeAddress()) return;
    // Taken now, because the student may have moved on by the time ready settles. The data layer
    // is read after the wait, so that it can hold the offer.
    const [address, step] = [this.#address, this.step()];
    void Promise.resolve(ready).then(() => {
      const dataLayer = (step === 'login' && this.#serversLayer) || this.#dataLayer;
      this.#visit.countView(address, dataLayer);
      // The recap is counted a second time, under a name of its own.
      if (step === 'recap') this.#visit.countView(address, dataLayer, 'page:recap');
    });
  }

  /** The node only feeds the analytics: the screen does without it. */
  async #loginMoved(afterEmail: boolean): Promise<void> {
    // Comes before the request, so the view does not wait for the server.
    this.#shown();
    if (!afterEmail) return;
    const { gearboxType, quantity, byScreen } = this.answers;
    const product = { gearboxType: gearboxType(), offerType: this.route.offerType, quantity };
    const screen = this.login.screen();
    const node = await this.#service.fetchTunnelNodes(screen, product, byScreen, { quietly: true });
    // A failed answer or one without a layer leaves the former layer in place.
    if (node.ok && node.value.datalayer) this.#serversLayer = node.value.datalayer;
  }

  /** The recap comes back: should the checkout not open, its button leads there. */
  #entered(): void {
    this.#at.set('recap');
    // Unlike #shown(), this writes the address without counting a view.
    this.#writeAddress();
    void this.#checkOut();
  }

  async #checkOut(): Promise<void> {
    const { offer, quantity, hasDriven, point } = this.answers;
    const offerId = offer()?.id;
    // Without an offer nothing opens, and busy is left as it was.
    if (!offerId) return;
    // Holds off next() and back() until the checkout call has ended.
    this.busy.set(true);
    const values = {
      offerId,
      offerQuantity: quantity,
      alreadyDriven: hasDriven(),
      zipCode: point()?.zipcode || null,
      ...visitValues(this.#dataLayer, this.#serversLayer),
    };
    // Read before the checkout opens, as the session may end in the meantime.
    const wasSignedIn = !this.#student.isGuest();
    await this.checkout.open('tunnelPaiementRefonte', values, 'conduite');
    // Has to be false before the call of next() below, which returns at once while busy.
    this.busy.set(false);
    // Only a student who was signed in at the start is sent on this way. next() then reads the
    // steps afresh, so they reflect whether the student is now a guest.
    if (wasSignedIn && (await this.#visit.whileHere(this.#visit.hasExpired()))) this.next();
  }
}
