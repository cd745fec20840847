import { ErrorHandler, inject, Injector, Service, signal } from '@angular/core';
import {
  NavigationCancel,
  NavigationError,
  NavigationStart,
  RouteConfigLoadStart,
  Router,
} from '@angular/router';
import { Subject } from 'rxjs';
import { PageLoaderService } from '../../core/loading/page-loader-service';
import type { Links, NavigationOptions } from '../../core/ports/links';
import type { ModalType } from '../../core/ports/modal-types';
import { OneVisit } from '../page/one-visit';
import type { LinkOpener } from './link-opener';

/** A page of ours that the student opened. */
export interface Visit {
  link: string;
  target: 'app';
}

/**
 * The only one that navigates. `open` takes the path of one of our pages or a name of
 * named-links.ts, and shows it where it belongs: here, over the page, or in a browser.
 */
@Service()
export class NavigationService implements Links {
  readonly #router = inject(Router);
  readonly #injector = inject(Injector);
  readonly #loader = inject(PageLoaderService);
  readonly #visits = inject(OneVisit);

  /** When the student asked for the present page, and which: they time the page view. */
  timestamp: number | null = null;
  lastLink: string | null = null;
  /** The pages opened so far; back buttons read it. */
  userNavigation: Visit[] = [];
  /** The page that a link from outside asked for; the splash page opens it. */
  universalLink: string | null = null;
  /** The page that a guest leaves for the sign-in: it must not lead elsewhere meanwhile. */
  givenUp: string | null = null;
  /** Where a new account comes from. */
  queryStringOrigin = 'spa';

  /** Where the phone's Back leads from the present page, if that has a way of its own. */
  wayOut: (() => void) | undefined;

  /** A page of the school's sites is showing over ours. */
  readonly iframeAlreadyOpen = signal(false);
  readonly #closedIframe = new Subject<{ isSentBack: boolean }>();
  /** The student is back from a web page, over ours or in a window: once a visit. */
  readonly closedIframeObs$ = this.#closedIframe.asObservable();

  /** Its code comes with start-up's; the splash page does without. */
  opener: LinkOpener | null = null;

  constructor() {
    const errors = inject(ErrorHandler);
    this.#router.events.subscribe((event) => {
      // Nobody else hears of it: whoever waited for the page just goes on.
      if (event instanceof NavigationError) errors.handleError(event.error);
      // A page's code may take a while: the bar at the top answers the tap.
      if (event instanceof RouteConfigLoadStart) this.#loader.setSteps(1, 5);
      if (event instanceof NavigationError || event instanceof NavigationCancel) {
        this.#loader.stepsDone();
      }
      if (!(event instanceof NavigationStart) || event.navigationTrigger !== 'popstate') return;
      this.asked(event.url.replace(/^\//, ''));
    });
  }

  /** The present address, without its first "/". */
  get route(): string {
    return this.#router.url.replace(/^\//, '');
  }

  /** Fails only for a direct address that nothing on the device can open. */
  async open(link: string | null | undefined, options?: NavigationOptions): Promise<void> {
    await (await this.#ready()).open(link, options);
  }

  /** Shows one of our pages, whatever the student's account; without a link it goes back. */
  async navigationControllerOpen(link: string): Promise<void> {
    if (!link) return history.back();
    this.remember(link);
    await this.#router.navigateByUrl(`/${link}`);
  }

  /** The next step of what the present page began: going back skips this one. */
  async goOn(link: string): Promise<void> {
    this.asked(link);
    await this.#replace(link);
  }

  /** The same for a page that shows its next step already: it stays, and gets that step's address. */
  async rename(link: string): Promise<void> {
    this.#visits.staysFor = link;
    await this.#replace(link).finally(() => (this.#visits.staysFor = null));
  }

  async #replace(link: string): Promise<void> {
    if (this.userNavigation.at(-1)?.link === this.route) this.userNavigation.pop();
    this.remember(link);
    await this.#router.navigateByUrl(`/${link}`, { replaceUrl: true });
  }

  remember(link: string): void {
    if (this.userNavigation.at(-1)?.link === link) return;
    this.userNavigation.push({ link, target: 'app' });
  }

  /** Back to the page before; `otherwise` when this is the first one. */
  async back(otherwise: string): Promise<void> {
    const before = this.checkUserNavigation()?.url;
    // The present page leaves the list, or going back from the next one would lead here again.
    if (before) this.userNavigation.splice(this.#lastVisit() - 1);
    await this.open(before ?? otherwise);
  }

  /** The page from which the student came to the present one. */
  checkUserNavigation(): { url: string } | null {
    const url = this.userNavigation[this.#lastVisit() - 1]?.link;
    return url ? { url } : null;
  }

  #lastVisit(): number {
    return this.userNavigation.findLastIndex(({ link }) => link === this.route);
  }

  /** Comes back to the present page once there is a connection; `modalToOpenOnReload`: what it was to show. */
  async saveLinkToReload(options?: { modalToOpenOnReload?: string }): Promise<void> {
    await (await this.#ready()).saveLinkToReload(options);
  }
  /** What the page was to show when it was saved; only once. */
  async takeModalToOpen(): Promise<string | null> {
    return (await this.#ready()).takeModalToOpen();
  }
  /** Tries again what the lost connection stopped. */
  async reloadLink(): Promise<void> {
    await (await this.#ready()).reloadLink();
  }

  /** A full phone can't take series: says so, and gives true, for a link that needs room. */
  async checkStorageLock(link: string, notice: ModalType): Promise<boolean> {
    return (await this.#ready()).checkStorageLock(link, notice);
  }

  asked(link: string | null): void {
    this.timestamp = link === null ? null : Date.now();
    this.lastLink = link;
  }

  /** `isSentBack`: the page has closed itself, and not the student. */
  cameBack(isSentBack: boolean): void {
    this.#closedIframe.next({ isSentBack });
  }

  async #ready(): Promise<LinkOpener> {
    return this.opener ?? this.#injector.get((await import('./link-opener')).LinkOpener);
  }
}
