import { inject, Service } from '@angular/core';
import { NavigationEnd, Router, type Params } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import { TraceMethods } from '../../core/debug/trace-methods';
import { AppInitService, type InitStepState } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { Arrival } from '../../core/student/arrival';
import { CurrentStudent } from '../../core/student/current-student';
import { LinkEntrance } from '../../core/student/link-entrance';
import { Device } from '../../platform/device/device';
import { DEEP_LINKS, PHONE_FRAME } from '../../platform/phone-parts';
import { OWN_RELOAD } from '../embedded-page/page-ending';
import { firstPage } from './first-page';
import { leadsOut, routeOf } from './link-address';
import { LinkOpener } from './link-opener';
import { NavigationService } from './navigation-service';
import { PhoneBack } from './phone-back';
import { SiteOpener } from './site-opener';

/** The ways into the application: its first address, links on the phone, the school's sites. */
@TraceMethods('Entrances', { secret: ['follow'] })
@Service()
export class Entrances {
  readonly #navigation = inject(NavigationService);
  readonly #opener = inject(LinkOpener);
  readonly #siteOpener = inject(SiteOpener);
  readonly #phoneBack = inject(PhoneBack);
  readonly #appInitService = inject(AppInitService);
  readonly #student = inject(CurrentStudent);
  readonly #signInLinks = inject(LinkEntrance);
  readonly #configUser = inject(ConfigUserService);
  readonly #storage = inject(StorageService);
  readonly #arrival = inject(Arrival);
  readonly #router = inject(Router);
  readonly #device = inject(Device);
  readonly #links = inject(DEEP_LINKS);
  readonly #frame = inject(PHONE_FRAME);
  #newRegistration = false;
  #started = false;
  #configReady = false;

  async init(): Promise<void> {
    if (this.#started) return;
    this.#started = true;
    // The router never sees those of a sign-in link.
    this.#readParameters(Object.fromEntries(new URL(this.#arrival.address).searchParams));
    this.#router.routerState.root.queryParams.subscribe((given) => this.#readParameters(given));
    void this.#when(({ init, stepDone }) => init >= 2 && stepDone).then(() =>
      this.#firstRedirect(),
    );
    void this.#storage.set('platform', this.#device.kind);
    const { visits } = this.#arrival;
    for (const link of visits ?? []) this.#navigation.remember(link);
    if (!this.#device.isPhone) return;

    this.#phoneBack.init();
    this.#siteOpener.return$.subscribe((event) => {
      if (event.type === 'done') void this.#backFromSite(this.#unlessWaiting(event.link));
      else if (event.type === 'exit' && !event.done) void this.#backFromSite(null);
    });
    // Fetched while there is a connection: without one it is too late.
    void this.#when(({ initDone }) => initDone)
      .then(() => import('../offline/disconnected-page'))
      .catch(() => undefined);
    this.#links.opened.subscribe((address) => void this.follow(address));
    const [launch] = await Promise.all([this.#links.start(), this.#frame.ready()]);
    // Phones name it again to a page that takes the place of another.
    if (launch && !visits) void this.follow(launch);
  }

  /** A link that the phone hands over: the support's signs a student in, another names a page. */
  async follow(address: string): Promise<void> {
    if (address.includes('user_agent')) {
      await this.#opener.endWebPage();
      if (await this.#signInLinks.follow(address)) await this.#navigation.open('code');
      return;
    }
    const route = routeOf(address);
    if (!route) return;
    // As the application starts nobody is known yet: then the first redirect decides.
    if (firstPage(route, address, !this.#opener.isGuest) === 'login') {
      await this.#storage.set('redirectAfterLogIn', route);
      return this.#opener.openFromOutside('login');
    }
    // The splash page goes there too; a web page opens only once.
    if (!leadsOut(route)) this.#navigation.universalLink = route;
    await this.#opener.openFromOutside(route);
  }

  /** The questions that follow a registration on another site; due before the first page shows. */
  async markNewRegistration(): Promise<void> {
    this.#configReady = true;
    if (!this.#newRegistration) return;
    this.#newRegistration = false;
    await this.#configUser.update(this.#student.student, { showPostRegistration: true });
    // Once: the address would ask again after a reload, or on the way back.
    const address = this.#router.parseUrl(this.#router.url);
    if (!address.queryParams['new_registration'] || this.#router.currentNavigation()) return;
    delete address.queryParams['new_registration'];
    await this.#navigation.rename(String(address).slice(1));
  }

  /** A page that waits for the student's return would lose its state if it were opened again. */
  #unlessWaiting(link: string | null): string | null {
    return link === this.#navigation.route && OWN_RELOAD.includes(link) ? null : link;
  }

  #readParameters({ origin, new_registration: registered }: Params): void {
    if (origin) this.#navigation.queryStringOrigin = String(origin);
    if (!registered) return;
    this.#newRegistration = true;
    if (this.#configReady) void this.markNewRegistration();
  }

  async #firstRedirect(): Promise<void> {
    // The code of the first page may arrive after the student is known, and so may that of a link's.
    const { universalLink } = this.#navigation;
    if (!this.#router.navigated || (universalLink && this.#router.currentNavigation())) {
      await firstValueFrom(this.#router.events.pipe(filter((it) => it instanceof NavigationEnd)));
    }
    const { route } = this.#navigation;
    const arrived = universalLink ?? routeOf(this.#arrival.address);
    if (route === 'splash' && leadsOut(arrived)) return this.#opener.open(arrived);
    const signedIn = !this.#student.isGuest();
    // The routes send who asks for the mistakes on to a page that is open to guests too.
    const asked = route.startsWith(`${arrived}/`) ? arrived : route;
    const next = firstPage(asked, this.#arrival.address, signedIn);
    if (next === 'open') await this.#opener.startOn(route);
    if (next !== 'login') return;
    this.#navigation.givenUp = route;
    await this.#storage.set('redirectAfterLogIn', route);
    await this.#navigation.open('login', { replace: true });
    this.#navigation.givenUp = null;
    // Without the code of the sign-in the student is still there.
    if (this.#navigation.route === route) this.#appInitService.tellAgain();
  }

  /** What the student did there may have changed the account. */
  async #backFromSite(link: string | null): Promise<void> {
    if (!link) return this.#appInitService.init2();
    await this.#appInitService.runLightInit();
    await this.#navigation.open(link);
  }

  #when(condition: (state: InitStepState) => boolean): Promise<unknown> {
    return firstValueFrom(this.#appInitService.onStepChange().pipe(filter(condition)));
  }
}
