/*
 * Shows one modal, whose wording is looked up in `screens` by the `type` input and filled with
 * figures about the student. Once start-up is done the modal counts as viewed. A pressed button
 * goes through `take`, which runs an operation, opens a link or just closes. Closing first does
 * the leaving steps, then dismisses the surrounding modal; destruction from outside does the same
 * leaving steps. Two kept promises, `#closing` and `#left`, make each of these happen once however
 * many paths lead there.
 */
import { Component, computed, ElementRef, inject, input, type OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { first } from 'rxjs';
import { environment } from '../../../environments/environment';
import { TraceMethods } from '../../core/debug/trace-methods';
import { StatsService } from '../../core/outlets/stats-service';
import { chooseOffer, presentPrice } from '../../core/records/offer-choice';
import { Links, type NavigationOptions } from '../../core/ports/links';
import { AppInitService } from '../../core/start-up/app-init-service';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { DateService } from '../../core/util/date-service';
import { randomMinMax } from '../../core/util/utils';
import { ActButton } from '../../ui/act-button/act-button';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { QrnPicture } from '../../ui/picture/qrn-picture';
import { dismissAround } from '../dismiss-around';
import { ModalStats } from '../modal-stats';
import { UnpaidNotice } from '../unpaid-notice';
import { MarkedText } from './marked-text';
import { ModalOperations } from './modal-operations';
import { OfferComparison } from './offer-comparison/offer-comparison';
import { PushConsent } from './push-consent';
import type { Given, Way } from './screen';
import { screens } from './screens';

/** The analytics item of a promotion. */
export interface BannerInfo {
  item_id?: string;
  item_promo_type?: string;
  item_location_id?: string;
  item_location_format?: string;
  item_promo_content?: string;
}

/** One of the system's notices or offers, by its type: screens.ts has them all. */
@TraceMethods('ModalMarketingComponent')
@Component({
  selector: 'modal-marketing-component',
  imports: [ActButton, MarkedText, OfferComparison, QrnIcon, QrnPicture],
  templateUrl: './modal-marketing-component.html',
  styleUrl: './modal-marketing-component.css',
})
export class ModalMarketingComponent implements OnDestroy {
  readonly type = input('');
  readonly bannerInfo = input<BannerInfo | null>();
  readonly nbGoodAnswers = input<number | string>();
  readonly accounts = input<readonly string[]>([]);

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #links = inject(Links);
  readonly #operations = inject(ModalOperations);
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #consent = inject(PushConsent);
  readonly #unpaid = inject(UnpaidNotice);
  readonly #modalStats = inject(ModalStats);
  readonly #stats = inject(StatsService);
  readonly #dates = inject(DateService);
  /**
   * Drawn once per modal, so the headline stays the same when the computed values run again.
   */
  readonly #headline = randomMinMax(1, 4);
  #viewed = false;
  /**
   * Set from the first request to close; `take` also reads it to ignore later taps.
   */
  #closing: Promise<void> | null = null;
  /**
   * Kept apart from `#closing`, since a modal destroyed from outside leaves without having been
   * closed here.
   */
  #left: Promise<void> | null = null;

  readonly #given = computed<Given>(() => {
    // Read only by who names a price: it asks the server, and any answer ends the notice of a wait.
    const priceOf = (type: 'big_pack' | 'code') => {
      const offer = chooseOffer(this.#student.student, this.#purchases.summary(), { type });
      // An empty price becomes null too, so the wording has one case to test for "no price known".
      return presentPrice(offer, this.#dates) || null;
    };
    return {
      count: Number(this.nbGoodAnswers() ?? 0),
      accounts: this.accounts(),
      feminine: this.#student.student?.gender === 'f',
      get packPermisPrice() {
        return priceOf('big_pack');
      },
      get codeQuornaPrice() {
        return priceOf('code');
      },
      headline: this.#headline,
    };
  });
  /**
   * Undefined for a type that `screens` does not have; the words and headline below then are
   * undefined as well.
   */
  protected readonly screen = computed(() => screens[this.type()]);
  protected readonly words = computed(() => this.screen()?.words(this.#given()));
  protected readonly headline = computed(() => this.screen()?.headline?.(this.#given()));
  protected readonly phone = `tel:${environment.callCenterPhone.replace(/\s/g, '')}`;

  constructor() {
    // Start-up may be done already and emit during construction, before the inputs are set. The
    // microtask lets them arrive first, or the view would be counted under an empty type. A modal
    // destroyed before start-up is done drops the subscription.
    inject(AppInitService)
      .onStepChange()
      .pipe(
        first(({ initDone }) => initDone),
        takeUntilDestroyed(),
      )
      .subscribe(() => queueMicrotask(() => this.#onViewed()));
  }

  /** However the modal went: a tap beside it and the phone's back button count too. */
  ngOnDestroy(): void {
    // Angular does not wait for this hook, so the steps finish after the component is gone. After
    // a normal close it only gets the kept promise.
    void this.#leave();
  }

  closeModalPack(): Promise<void> {
    // Every caller gets the same promise, so a second call waits for the first closing.
    return (this.#closing ??= this.#close());
  }

  async openLink(link: string, options?: NavigationOptions): Promise<void> {
    // The modal has to be gone before the link opens, or the next page would come up beneath it.
    await this.closeModalPack();
    this.#sendBanner('item:clicked');
    await this.#links.open(link, options);
  }

  protected async take({ link, run, act }: Way): Promise<void> {
    // The second of two quick taps: a sign-in link works only once.
    if (this.#closing) return;
    // `run` wins over `act`, and either wins over a link. An operation decides by itself whether
    // the modal closes: if it does not, `#closing` stays null and the buttons work again.
    const operation = run ?? act;
    if (operation) await this.#operations.run(operation, this);
    else if (link) await this.openLink(link);
    else await this.closeModalPack();
  }

  #onViewed(): void {
    this.#viewed = true;
    this.#modalStats.viewed(this.type());
    this.#sendBanner('item:viewed');
    if (this.type() === 'modalConsentPush') void this.#consent.asked();
  }

  async #close(): Promise<void> {
    // The leaving steps come before the dismissal, so that they are complete when the modal
    // disappears.
    await this.#leave();
    await dismissAround(this.#element);
  }

  #leave(): Promise<void> {
    return (this.#left ??= this.#finish());
  }

  async #finish(): Promise<void> {
    if (this.type() === 'modalConsentPush') await this.#consent.closed();
    if (this.type() === 'modalImpayes') await this.#unpaid.modalClosed();
    // Leaving is counted only after a view was, which keeps the two in pairs. It comes after the
    // awaits above, so the consent or the unpaid notice is dealt with first.
    if (this.#viewed) this.#modalStats.left(this.type());
  }

  #sendBanner(name: 'item:viewed' | 'item:clicked'): void {
    const item = this.bannerInfo();
    // Modals without a banner send no promotion event.
    if (item) this.#stats.send({ name, payload: { item } });
  }
}
