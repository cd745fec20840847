import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, first, firstValueFrom } from 'rxjs';
import { ConfigService } from '../config/config-service';
import { TraceMethods } from '../debug/trace-methods';
import { StatsService } from '../outlets/stats-service';
import { WonderPushService } from '../outlets/wonder-push-service';
import { Notices } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import { SessionExpiry } from './session-expiry';
import { SharedSession } from './shared-session';

/** Tells the student that the session has ended, where that matters. */
@TraceMethods('UserSessionService')
@Service()
export class UserSessionService {
  readonly #expiry = inject(SessionExpiry);
  readonly #session = inject(SharedSession);
  readonly #appInitService = inject(AppInitService);
  readonly #config = inject(ConfigService);
  readonly #notices = inject(Notices);
  readonly #stats = inject(StatsService);
  readonly #push = inject(WonderPushService);
  readonly #router = inject(Router);
  #following = false;

  /** The funnels ask whoever buys to sign in, and keep their answers. */
  readonly blackListedPath = ['login', 'other', 'splash', 'tunnel-paiement', 'tunnelpaiementv2'];
  showingDisconnectedModal = false;
  /** The student is being told, or was on a page where it does not matter: once is enough. */
  disconnectedModalCheckAllowed = false;

  /** Once for the application's life. An expiry during start-up is told when that is done. */
  onInit(): void {
    if (this.#following) return;
    this.#following = true;
    this.#appInitService
      .onStepChange()
      .pipe(first(({ initDone }) => initDone))
      .subscribe(() => void this.subscribeToExpiredSessionEvent());
  }

  async subscribeToExpiredSessionEvent(): Promise<void> {
    this.#expiry.ended.subscribe((page) => void this.onExpiredSession(page));
    if (this.#expiry.endedBefore) await this.#tell('/');
  }

  async onExpiredSession(page: string): Promise<void> {
    this.#stats.send({ name: 'user:logout' });
    void this.#push.setUser(null);
    await this.#tell(page);
  }

  /** `page`: where the session ended. The way from there to the login may be quicker than the notice. */
  async #tell(page: string): Promise<void> {
    if (this.disconnectedModalCheckAllowed) return;
    this.disconnectedModalCheckAllowed = true;
    await this.#firstPage();
    const path = isFirst(routeOf(page)) ? routeOf(this.#router.url) : routeOf(page);
    // A link may have signed somebody in since: the next expiry is theirs.
    if (await this.#session.stored()) this.disconnectedModalCheckAllowed = false;
    else if (await this.isAllowedToShowHere(path)) await this.showDisconnectedModal();
    this.#expiry.told();
  }

  async isAllowedToShowHere(path: string): Promise<boolean> {
    if (!path || this.blackListedPath.includes(path)) return false;
    // Another tab may be telling already, but not whoever looks at this one.
    if (this.#expiry.endedBefore) return true;
    const { sessionExpired } = await this.#config.getAppConfig();
    return !sessionExpired || this.showingDisconnectedModal;
  }

  async showDisconnectedModal(): Promise<void> {
    this.showingDisconnectedModal = true;
    await this.#config.update({ sessionExpired: true });
    const notice = this.#notices.modal('sessionExpired');
    // A link signs somebody in meanwhile: start-up runs again, for them.
    const runs = this.#appInitService.onStepChange().subscribe(async () => {
      if (await this.#session.stored()) notice.close();
    });
    await notice.closed;
    runs.unsubscribe();
    this.showingDisconnectedModal = false;
    this.disconnectedModalCheckAllowed = false;
    await this.#config.update({ sessionExpired: false });
  }

  /** The page that the student will see follows the splash page, or its code is still on its way. */
  async #firstPage(): Promise<void> {
    const isThere = () => !isFirst(routeOf(this.#router.url));
    if (isThere()) return;
    const arrived = (event: unknown) => event instanceof NavigationEnd && isThere();
    await firstValueFrom(this.#router.events.pipe(filter(arrived)));
  }
}

/** The route of an address, without its parameters. */
const routeOf = (url: string): string => url.split(/[/?#]/)[1] ?? '';

/** The splash page, which another one follows by itself. */
const isFirst = (route: string): boolean => ['', 'splash'].includes(route);
