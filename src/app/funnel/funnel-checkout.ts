import { inject, Injector, signal } from '@angular/core';
import { filter, firstValueFrom, fromEvent } from 'rxjs';
import { until } from '../core/util/until';
import { Checkout } from '../shell/checkout/checkout';
import { NavigationService } from '../shell/navigation/navigation-service';
import { SiteOpener } from '../shell/navigation/site-opener';
import { FunnelVisit } from './funnel-visit';
import { OWNED, PAID, saleOf } from './offered/sale';

/** The checkout covers a phone's screen before the page beneath it changes, in milliseconds. */
const COVERED = 1000;

/** The browser's Back has brought the application out of its memory, as it was left. */
const restored = () =>
  fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(filter(({ persisted }) => persisted));

/** Where a funnel leads. A pack is sold once: who has one already, or may have just paid, hears so. */
export class FunnelCheckout {
  readonly #visit = inject(FunnelVisit);
  readonly #navigation = inject(NavigationService);
  readonly #sites = inject(SiteOpener);
  readonly #injector = inject(Injector);
  readonly #sale;
  #isOver = false;

  readonly payment: Checkout;
  /** The student can't buy a licence pack. */
  readonly refused = signal(false);

  constructor(offerType: string | null) {
    this.#sale = saleOf(offerType);
    this.payment = new Checkout({ ...this.#sale, settled: (hasPaid) => this.#end(hasPaid) });
  }

  /** A window stands over the funnel. */
  isHeld(): boolean {
    return this.refused() || this.payment.state() !== null;
  }

  /** Nobody answers all the questions for what they have already. */
  async arrive(): Promise<void> {
    await this.#visit.whileHere(this.payment.look());
    if (this.payment.state()) return;
    const has = await this.#visit.whileHere(this.#sale.isSettled(null));
    if (has.ok && has.value) this.#end(false);
  }

  /** On a phone `home` then takes the funnel's place, unless the checkout did not open. */
  async open(link: string, values: Record<string, unknown>, home: string): Promise<void> {
    if (this.#visit.isLeaving) return;
    const encoded = Object.entries(values).map(([name, value]) => [
      name,
      encodeURIComponent(String(value)),
    ]);
    const open = async () =>
      this.#visit.isLeaving || this.#navigation.open(link, Object.fromEntries(encoded));
    await this.#visit.whileHere(this.payment.pay(open));
    if (!this.#sites.isShowing) return;
    await this.#visit.pause(COVERED);
    await this.#visit.leave(home);
  }

  /** For a funnel without a screen to come back to: `home` follows whatever becomes of the checkout. */
  async passOn(link: string, values: Record<string, unknown>, home: string): Promise<void> {
    if (this.#visit.isLeaving) return;
    // Back from the checkout must not lead to an address that opens it again.
    this.#visit.writeAddress(`/${home}`);
    const before = this.#sites.opened;
    await this.#visit.whileHere(this.open(link, values, home));
    if (this.#sites.opened > before) {
      await this.#visit.whileHere(firstValueFrom(restored()));
      return this.#visit.leave(home);
    }
    if (this.payment.state()) {
      // Who says that there was no payment is led on.
      const isFree = until(() => this.payment.state() === null, this.#injector);
      await this.#visit.whileHere(isFree);
      if (!this.#isOver) return this.passOn(link, values, home);
    }
    if (!this.#isOver && !this.refused()) await this.#visit.leave(home);
  }

  close(): void {
    void this.#visit.leave(this.refused() ? 'offres' : 'achats');
  }

  #end(hasPaid: boolean): void {
    if (this.#isOver) return;
    if (!hasPaid && this.#sale.sold === 'licencePack') return this.refused.set(true);
    this.#isOver = true;
    const { text, kind } = hasPaid ? PAID : OWNED;
    this.#visit.tell(text, kind);
    void this.#visit.leave('achats');
  }
}
