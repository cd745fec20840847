import { inject, signal } from '@angular/core';
import { filter, firstValueFrom, fromEvent } from 'rxjs';
import { Checkouts } from '../shell/checkout/checkouts';
import { NavigationService } from '../shell/navigation/navigation-service';
import { SiteOpener } from '../shell/navigation/site-opener';
import { FunnelVisit } from './funnel-visit';
import { OWNED, sales } from './offered/sale';

/** The checkout covers a phone's screen before the page beneath it changes, in milliseconds. */
const COVERED = 1000;

/** The browser's Back has brought the application out of its memory, as it was left. */
const restored = () =>
  fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(filter(({ persisted }) => persisted));

/** Where a funnel leads. A pack is sold once: who has one already, or has just paid, hears so. */
export class FunnelCheckout {
  readonly #visit = inject(FunnelVisit);
  readonly #navigation = inject(NavigationService);
  readonly #sites = inject(SiteOpener);
  readonly #checkouts = inject(Checkouts);
  readonly #sale;

  /** The student can't buy a licence pack. */
  readonly refused = signal(false);

  constructor(offerType: string | null) {
    this.#sale = sales()(offerType);
  }

  /** Nobody answers all the questions for what they have already. */
  async arrive(): Promise<void> {
    const { sold, isNeedless } = this.#sale;
    if (!isNeedless) return;
    await this.#visit.whileHere(this.#checkouts.look());
    if (this.#checkouts.isAwaited(sold)) return this.#visit.leave('achats');
    const has = await this.#visit.whileHere(isNeedless());
    if (has.ok && has.value) await this.#refuse();
  }

  /** On a phone `home` then takes the funnel's place. False: the funnel goes on. */
  async open(link: string, values: Record<string, unknown>, home: string): Promise<boolean> {
    if (this.#visit.isLeaving) return true;
    const encoded = Object.entries(values).map(([name, value]) => [
      name,
      encodeURIComponent(String(value)),
    ]);
    const open = async () =>
      this.#visit.isLeaving || this.#navigation.open(link, Object.fromEntries(encoded));
    const offer = `${String(values['offerQuantity'])} × ${String(values['offerId'])}`;
    const end = await this.#visit.whileHere(this.#checkouts.pay({ ...this.#sale, offer, open }));
    if (end === 'needless') await this.#refuse();
    // It tells of the payment.
    if (end === 'awaited') await this.#visit.leave('achats');
    if (end === 'opened' && this.#sites.isShowing) {
      await this.#visit.pause(COVERED);
      await this.#visit.leave(home);
    }
    return end !== 'stopped';
  }

  /** For a funnel without a screen to come back to: `home` follows whatever becomes of the checkout. */
  async passOn(link: string, values: Record<string, unknown>, home: string): Promise<void> {
    if (this.#visit.isLeaving) return;
    // Back from the checkout must not lead to an address that opens it again.
    this.#visit.writeAddress(`/${home}`);
    const before = this.#sites.opened;
    const isOver = await this.#visit.whileHere(this.open(link, values, home));
    if (this.#sites.opened > before) await this.#visit.whileHere(firstValueFrom(restored()));
    else if (isOver) return;
    await this.#visit.leave(home);
  }

  close(): void {
    void this.#visit.leave('offres');
  }

  async #refuse(): Promise<void> {
    if (this.#sale.sold === 'licencePack') return this.refused.set(true);
    this.#visit.tell(OWNED.text, OWNED.kind);
    await this.#visit.leave('achats');
  }
}
