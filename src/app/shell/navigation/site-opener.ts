import { inject, Service } from '@angular/core';
import { filter, firstValueFrom, Subject } from 'rxjs';
import { Device } from '../../platform/device/device';
import type { InAppWindow } from '../../platform/in-app-browser/in-app-browser';
import { IN_APP_BROWSER } from '../../platform/phone-parts';
import { TraceMethods } from '../../core/debug/trace-methods';
import { ServiceError } from '../../core/errors/service-error';
import { TokenService } from '../../core/http/token-service';
import type { NavigationOptions } from '../../core/ports/links';
import { failure, success, type Result } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { tabStorage } from '../../core/store/tab-storage';
import { AuthService } from '../../core/student/auth-service';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { atMost } from '../../core/util/waits';
import { followVisit, type SiteOpenerReturn } from './in-app-visit';
import {
  isSchoolSite,
  linkAddress,
  linkName,
  namedLink,
  opensInBrowser,
  outsideAddress,
  sessionLink,
  signsOut,
  withAccount,
  withQuery,
} from './link-address';
import { NavigationService } from './navigation-service';
import { PendingLink } from './pending-link';

/** A window that does not tell of its closing holds nobody up for longer. */
const CLOSING = 2000;
const CHECKOUT = 'qrn_checkout';

/** Shows web pages outside our own; the school's sites then know who the student is. */
@TraceMethods('SiteOpener', { secret: ['open', 'getSecuredUrl'] })
@Service()
export class SiteOpener {
  readonly #browser = inject(IN_APP_BROWSER);
  readonly #device = inject(Device);
  readonly #auth = inject(AuthService);
  readonly #tokens = inject(TokenService);
  readonly #student = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #storage = inject(StorageService);
  readonly #navigation = inject(NavigationService);
  readonly #pending = inject(PendingLink);
  readonly #return = new Subject<SiteOpenerReturn>();
  /** The window that lies over the application, and the name of its link. */
  #showing: { name: string; shown: InAppWindow } | null = null;

  /**
   * All that happens to windows over the application. Pages that only want to know when the student
   * is back follow `closedIframeObs$` of NavigationService, which tells it once a visit.
   */
  readonly return$ = this.#return.asObservable();

  /** How many web pages it has opened, in a window or in place of the application. */
  opened = 0;

  /** The last one has a tab or a browser of its own. */
  isOutside = false;
  /** A checkout is being opened: a tab of its own begins with what this one keeps. */
  sells = false;

  /** A web page lies over the application, embedded or in a window: nothing is asked meanwhile. */
  get isShowing(): boolean {
    return this.#showing !== null || this.#navigation.iframeAlreadyOpen();
  }

  /** The web page that this tab asked for last is the shop's checkout: a Forward leads there again. */
  get isCheckout(): boolean {
    return tabStorage.get<boolean>(CHECKOUT) ?? false;
  }
  set isCheckout(is: boolean) {
    tabStorage.set(CHECKOUT, is);
  }

  async open(link: string, options: NavigationOptions): Promise<Result<null>> {
    const name = linkName(link, options);
    if (this.#showing?.name === name) return success(null);
    const address = await this.#pending.wait(name, () => this.#address(link, options, false));
    if (!address) return success(null);
    if (!address.ok) return address;
    // A sign-out that failed may be tried again at once.
    if (!signsOut(address.value) && this.#pending.opensAgain(name)) return success(null);
    try {
      return await this.#show(address.value, options, name);
    } catch (error) {
      return failure(new ServiceError('E201', 'Open Site Opener Service error catched', error));
    }
  }

  /** Closes the window over the application as its own button does, until it has gone. */
  async endWindow(): Promise<void> {
    if (!this.#showing) return;
    const gone = firstValueFrom(this.return$.pipe(filter(({ type }) => type === 'exit')));
    this.#showing.shown.close();
    await atMost(CLOSING, gone);
  }

  /** The address that shows the embedded page to this student; it may hold a one-time token. */
  getSecuredUrl(link: string, options: NavigationOptions): Promise<Result<string>> {
    return this.#address(link, options, true);
  }

  async #address(
    link: string,
    options: NavigationOptions,
    embedded: boolean,
  ): Promise<Result<string>> {
    this.isCheckout = this.sells;
    const named = options.forceOutLink ? null : namedLink(link);
    const address = outsideAddress(named ? linkAddress(named, options) : link);
    if (!address) {
      return failure(new ServiceError('E101', 'Get Secured Url Site Opener Service missing path'));
    }
    const { student } = this.#student;
    // A replayed report may name any other one: it comes from somebody else.
    const isOurs =
      (named && linkAddress(named) === address) || isSchoolSite(address) || opensInBrowser(address);
    if (!isOurs && (await this.#storage.get('transformed'))) {
      return failure(new ServiceError('E101', 'An address of a report is not opened'));
    }
    const known = named && student && !opensInBrowser(address) && (await this.#auth.signedIn());
    if (!known) return success(address);
    if (named.base !== 'legacy') {
      // The server hears of these too, though they open without its answer.
      if (embedded || named.base !== 'cms') void this.#tokens.getTokenForSiteOpen(address, student);
      return success(withAccount(address, student.remoteId));
    }
    const token = await this.#tokens.getTokenForSiteOpen(address, student);
    if (!token.ok) return token;
    const signedIn = sessionLink(address, student.remoteId, token.value ?? {});
    if (signedIn) return success(signedIn);
    const message = 'Get Secured Url Site Opener Service missing token related data';
    return failure(new ServiceError('E101', message));
  }

  async #show(
    address: string,
    { target, isDirectUrl }: NavigationOptions,
    name: string,
  ): Promise<Result<null>> {
    if (signsOut(address)) return this.#signOut(address);
    this.isOutside = target === '_system' || (!!isDirectUrl && !this.#device.isPhone);
    if (this.isOutside) {
      await this.#browser.openOutside(address, target);
    } else if (this.#device.isPhone) this.#showInWindow(address, name, target);
    else this.#browser.replace(address);
    this.opened++;
    return success(null);
  }

  #showInWindow(address: string, name: string, target = '_blank'): void {
    const school = isSchoolSite(address) && !address.endsWith('/');
    const told = school ? withQuery(address, 'siteopener=true') : address;
    const shown = this.#browser.open(withAccount(told, this.#student.student?.remoteId), target);
    this.#showing = { name, shown };
    let isSentBack = false;
    followVisit(shown).subscribe((event) => {
      if (this.#showing?.shown === shown) this.#showing = null;
      this.#return.next(event);
      isSentBack ||= event.type === 'done' || event.type === 'close';
      if (event.type === 'done' || (event.type === 'exit' && !event.done)) {
        this.#navigation.cameBack(isSentBack);
      }
    });
  }

  /** Here too: the site's own page only ends the session there. */
  async #signOut(address: string): Promise<Result<null>> {
    const answer = await this.#session.signOut();
    if (!answer.ok) return answer;
    if (!this.#device.isPhone) this.#browser.replace(address);
    return success(null);
  }
}
