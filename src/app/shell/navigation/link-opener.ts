import { inject, Service } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { ConfigUserService } from '../../core/config/config-user-service';
import { TraceMethods } from '../../core/debug/trace-methods';
import type { FailedService } from '../../core/errors/failed-service';
import { UserErrorHandlerService } from '../../core/errors/user-error-handler-service';
import { NetworkService } from '../../core/network/network-service';
import { StatsService } from '../../core/outlets/stats-service';
import { ZendeskService } from '../../core/outlets/zendesk-service';
import type { NavigationOptions } from '../../core/ports/links';
import type { ModalType } from '../../core/ports/modal-types';
import { Notices, type Notice } from '../../core/ports/notices';
import type { ServiceError } from '../../core/errors/service-error';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { ToasterService } from '../../ui/toast/toaster-service';
import { KeptLink } from './kept-link';
import { baseAddress, linkName, namedLink } from './link-address';
import { decide, type Decision } from './link-decision';
import { NavigationService } from './navigation-service';
import { PendingLink } from './pending-link';
import { SiteOpener } from './site-opener';

/** They need room on the phone. */
const lockedFeatures = ['series/', 'statistiques'];
/** The window over the application found no connection. */
const NO_CONNECTION = [-2, -1009];

/** What browsers say of a page whose code they could not fetch. */
const CODE_DID_NOT_COME = /module script|imported module|MIME type/i;
const PROBE = 4000;

/** A browser calls itself online on a line that carries nothing. */
export function reachesSite(): Promise<boolean> {
  const asked = fetch(document.baseURI, {
    cache: 'no-store',
    signal: AbortSignal.timeout(PROBE),
  });
  return asked.then(({ ok }) => ok).catch(() => false);
}

/** Does what `decide` says of a link. */
@TraceMethods('LinkOpener', { secret: ['open'] })
@Service()
export class LinkOpener {
  readonly #router = inject(Router);
  readonly #navigation = inject(NavigationService);
  readonly #siteOpener = inject(SiteOpener);
  readonly #pending = inject(PendingLink);
  readonly #kept = inject(KeptLink);
  readonly #student = inject(CurrentStudent);
  readonly #network = inject(NetworkService);
  readonly #storage = inject(StorageService);
  readonly #configUser = inject(ConfigUserService);
  readonly #support = inject(ZendeskService);
  readonly #device = inject(Device);
  readonly #notices = inject(Notices);
  readonly #toasts = inject(ToasterService);
  readonly #stats = inject(StatsService);
  readonly #errors = inject(UserErrorHandlerService);
  #outside: { link: string; options: NavigationOptions } | null = null;
  #embedded: Notice | null = null;

  constructor() {
    this.#navigation.opener = this;
    this.#router.events.subscribe((event) => {
      if (event instanceof NavigationError) void this.#pageDidNotCome(event);
    });
    this.#siteOpener.return$.subscribe((event) => {
      if (event.type !== 'error' || !NO_CONNECTION.includes(event.code) || !this.#outside) return;
      void this.#keepOutside(this.#outside.link, this.#outside.options);
    });
  }

  async open(link: string | null | undefined, options: NavigationOptions = {}): Promise<void> {
    if (link === null || link === undefined) {
      console.error('NavigationService: No link!');
      return;
    }
    const decision = this.#decide(link, options);
    if (options.replace && decision.do === 'show') return this.#navigation.goOn(decision.link);
    await this.#do(decision);
  }

  /** A link that the phone hands over: what it shows must not lie beneath a web page. */
  async openFromOutside(link: string): Promise<void> {
    const decision = this.#decide(link, {});
    const opensElsewhere =
      decision.do === 'contact' ||
      (decision.do === 'leave' && decision.options.target === '_system');
    if (!opensElsewhere) await this.endWebPage();
    await this.open(link);
  }

  get isGuest(): boolean {
    return Boolean(this.#student.student?.isGuest());
  }

  /** The page with which the application started, now that the student is known. */
  async startOn(route: string): Promise<void> {
    const decision = this.#decide(route, {});
    const stays = decision.do === 'show' && decision.link === route;
    if (stays) this.#navigation.remember(route);
    else await this.open(route, { replace: true });
  }

  async saveLinkToReload({ modalToOpenOnReload }: { modalToOpenOnReload?: string } = {}) {
    await this.#kept.keep({
      type: 'app',
      link: this.#navigation.route,
      ...(modalToOpenOnReload ? { modalToOpenOnReload } : {}),
    });
    if (!this.#network.isOffline()) return;
    await this.#navigation.navigationControllerOpen('disconnected');
    // Going back must not end on the page that could not load, and here again.
    this.#navigation.userNavigation.pop();
  }

  takeModalToOpen(): Promise<string | null> {
    return this.#kept.takeModalToOpen();
  }

  async reloadLink(): Promise<void> {
    const kept = await this.#kept.read();
    if (kept?.type === 'app') return this.open(kept.link);
    if (this.#network.isOffline()) return this.open('disconnected');
    if (kept?.link && kept.options) return this.open(kept.link, kept.options);
    return this.open('dashboard');
  }

  async checkStorageLock(link: string, notice: ModalType): Promise<boolean> {
    const needsRoom = lockedFeatures.some((feature) => link.includes(feature));
    if (!needsRoom || !this.#device.isPhone || (await this.#storage.checkEnoughSpace())) {
      return false;
    }
    this.#notices.modal(notice);
    return true;
  }

  /** Closes the web page over ours as its own button does; false when none is showing. */
  closeEmbeddedPage(): boolean {
    this.#embedded?.close();
    return this.#embedded !== null;
  }

  /** The same, or the window that an iPhone has in its place, until it has gone. */
  async endWebPage(): Promise<void> {
    const closed = this.#embedded?.closed;
    await (this.closeEmbeddedPage() ? closed : this.#siteOpener.endWindow());
  }

  #decide(link: string, options: NavigationOptions): Decision {
    return decide({
      link,
      options,
      device: this.#device.kind,
      offline: this.#network.isOffline(),
      route: this.#navigation.route,
      owes: this.#student.owes,
    });
  }

  #do(decision: Decision): Promise<void> {
    switch (decision.do) {
      case 'show':
        this.#navigation.asked(decision.link);
        return this.#navigation.navigationControllerOpen(decision.link);
      case 'contact':
        return this.#contactSupport();
      case 'keep':
        return this.#keepOutside(decision.link, decision.options);
      case 'embed':
        return this.#embed(decision.link, decision.options);
      case 'leave':
        return this.#leave(decision.link, decision.options);
    }
  }

  /** Open to everybody, also to a student whose account is frozen. */
  async #contactSupport(): Promise<void> {
    this.#navigation.asked(null);
    this.#stats.send({ name: 'page:view', payload: { page: '/zendesk' } });
    // Kept without a token: one is asked when it opens.
    if (this.#network.isOffline()) return this.#keepOutside('zendesk', { target: '_system' });
    const token = await this.#pending.wait('zendesk', () =>
      this.#support.fetchZendeskMessagingUserJWT(),
    );
    if (!token || this.#pending.opensAgain('zendesk')) return;
    const zendeskToken = token.ok ? token.value : '';
    await this.#leave('zendeskContactPage', { target: '_system', zendeskToken });
  }

  async #keepOutside(link: string, options: NavigationOptions): Promise<void> {
    const given = Object.keys(options).length > 0 ? options : null;
    await this.#kept.keep({
      type: 'siteopener',
      from: this.#navigation.route,
      link,
      options: given,
    });
    await this.#navigation.navigationControllerOpen('disconnected');
  }

  async #embed(link: string, options: NavigationOptions): Promise<void> {
    if (this.#embedded) return;
    const url = await this.#pending.wait(linkName(link, options), async () => {
      this.#toasts.removeSticky();
      // The notice of an unpaid instalment comes again after a visit to the shop.
      await this.#configUser.update(this.#student.student, { impayesStickyToasterShown: false });
      return this.#siteOpener.getSecuredUrl(link, options);
    });
    if (!url) return;
    if (!url.ok) return this.#report('getSecuredUrl', 'nsgsu', url.error);
    this.#navigation.iframeAlreadyOpen.set(true);
    let isSentBack = false;
    const closesItself = () => (isSentBack = true);
    this.#embedded = this.#notices.modal('iframe', { url: url.value, closesItself });
    void this.#embedded.closed.then(() => {
      this.#embedded = null;
      this.#navigation.iframeAlreadyOpen.set(false);
      this.#navigation.cameBack(isSentBack);
    });
  }

  async #leave(link: string, options: NavigationOptions): Promise<void> {
    this.#outside = { link, options };
    const direct = Boolean(options['isDirectUrl']);
    if (!direct) {
      this.#navigation.asked(null);
      const named = options.forceOutLink ? null : namedLink(link);
      const pageRedirect = named ? baseAddress(named.base) + named.path : 'undefined';
      this.#stats.send({ name: 'page:redirect', payload: { pageRedirect } });
    }
    const opened = await this.#siteOpener.open(link, options);
    if (opened.ok) return;
    if (direct) throw new Error('Nothing here opens this address', { cause: opened.error });
    this.#report('siteOpener', 'nsso', opened.error);
  }

  /** Without a network the student is told; with one, a newer version has replaced the files. */
  async #pageDidNotCome({ error, url }: NavigationError): Promise<void> {
    if (!CODE_DID_NOT_COME.test(String(error))) return;
    const from = this.#router.url;
    const replaces = this.#router.currentNavigation()?.extras.replaceUrl;
    if (!(await reachesSite())) this.#notices.toast(this.#network.offToastConf);
    // Only from a page that works: a start that fails must not begin again for ever.
    else if (this.#router.navigated && this.#router.url === from)
      location[replaces ? 'replace' : 'assign'](url);
  }

  #report(service: FailedService, errorCode: string, data: ServiceError): void {
    // The student is told already that the session has expired.
    if (data.status === 401) return;
    this.#errors.addError({ criticity: 10, service, platform: 'both', data, errorCode });
  }
}
