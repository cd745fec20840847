/*
 * Each press that the phone's frame reports is offered in turn to the embedded page, to the back
 * stack and to a way out that the navigation may hold, and the first to take it ends the press.
 * Only after these is a target worked out from the history, the route and the question index, and
 * opened.
 */
import { inject, Service } from '@angular/core';
import { Router, type ActivatedRouteSnapshot } from '@angular/router';
import { BackStack } from '../../core/ports/back-stack';
import { PHONE_FRAME } from '../../platform/phone-parts';
import { backTarget } from './back-target';
import { LinkOpener } from './link-opener';
import { NavigationService } from './navigation-service';

/** The phone's back button closes what is open with its closing steps, else it goes back. */
@Service()
export class PhoneBack {
  readonly #navigation = inject(NavigationService);
  readonly #opener = inject(LinkOpener);
  readonly #router = inject(Router);
  readonly #frame = inject(PHONE_FRAME);
  readonly #stack = inject(BackStack);

  init(): void {
    this.#frame.back.subscribe(() => void this.press());
  }

  async press(): Promise<void> {
    if (this.#opener.closeEmbeddedPage()) return;
    if (this.#stack.back()) return;
    if (this.#navigation.wayOut) return this.#navigation.wayOut();
    const { userNavigation, route } = this.#navigation;
    const target = backTarget(userNavigation, route, this.#questionIndex());
    if (!target) return;
    // Without a target the history stays as it is; with one, its last two entries go before the
    // opening starts.
    userNavigation.splice(-2);
    await this.#navigation.open(target);
  }

  #questionIndex(): number {
    let page: ActivatedRouteSnapshot | null = this.#router.routerState.snapshot.root;
    while (page?.firstChild) page = page.firstChild;
    return Number(page?.params['questionIndex'] ?? 0);
  }
}
