import { inject, Service } from '@angular/core';
import { Router, type ActivatedRouteSnapshot } from '@angular/router';
import { PHONE_FRAME } from '../../platform/phone-parts';
import { backTarget } from './back-target';
import { LinkOpener } from './link-opener';
import { NavigationService } from './navigation-service';

/** Whatever lies over a page; each closes by Escape, unless the student has to choose. */
const OVER_THE_PAGE = [
  'ion-modal:not(.overlay-hidden)',
  'ion-alert',
  'ion-action-sheet',
  'modal-comp',
  'qrn-modal',
].join();

/** The phone's back button closes what is open with its closing steps, else it goes back. */
@Service()
export class PhoneBack {
  readonly #navigation = inject(NavigationService);
  readonly #opener = inject(LinkOpener);
  readonly #router = inject(Router);
  readonly #frame = inject(PHONE_FRAME);

  /** The present page's, when it has several screens to go back through. */
  ownWay: (() => void) | null = null;

  init(): void {
    this.#frame.back.subscribe(() => void this.press());
  }

  async press(): Promise<void> {
    if (this.#opener.closeEmbeddedPage()) return;
    if (document.querySelector(OVER_THE_PAGE)) {
      const escape = new KeyboardEvent('keydown', { key: 'Escape', bubbles: true });
      (document.activeElement ?? document.body).dispatchEvent(escape);
      return;
    }
    if (this.ownWay) return this.ownWay();
    const { userNavigation, route } = this.#navigation;
    const target = backTarget(userNavigation, route, this.#questionIndex());
    if (!target) return;
    userNavigation.splice(-2);
    await this.#navigation.open(target);
  }

  #questionIndex(): number {
    let page: ActivatedRouteSnapshot | null = this.#router.routerState.snapshot.root;
    while (page?.firstChild) page = page.firstChild;
    return Number(page?.params['questionIndex'] ?? 0);
  }
}
