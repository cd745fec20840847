import { inject, Service } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import { mayHaveArrived } from '../http/settle';
import { Links } from '../ports/links';
import { Notices } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import { StorageService } from '../store/storage-service';
import { Arrival } from './arrival';
import { SessionService } from './session-service';
import { readSignInLink } from './sign-in-link';
import { StudentStore } from './student-store';

/** How long a sign-in link may hold start-up, on a poor line. */
const LINK_PATIENCE = 45_000;

/** Signs in by the links that the school sends, and says so when the account does not come. */
@TraceMethods('LinkEntrance', { secret: ['follow'] })
@Service()
export class LinkEntrance {
  readonly #session = inject(SessionService);
  readonly #store = inject(StudentStore);
  readonly #arrival = inject(Arrival);
  readonly #appInitService = inject(AppInitService);
  readonly #storage = inject(StorageService);
  readonly #notices = inject(Notices);
  readonly #links = inject(Links);
  readonly #tried = new Set<string>();
  /** One that the phone handed over before anybody was known. */
  #waiting: string | null = null;
  /** The link whose account has not come. */
  #awaited: { link: string; leadsTo: string } | null = null;

  /** The guest is somebody whose account did not come: nothing can be said of what they have. */
  get isAwaited(): boolean {
    return this.#awaited !== null && (this.#store.student()?.isGuest() ?? true);
  }

  /** Finds out who the student is. */
  async onInit(): Promise<void> {
    // A link that worked has run this step, and those after it, already.
    if (await this.#appInitService.patiently(this.#beginByLink(), LINK_PATIENCE)) return;
    await this.#session.onInit();
  }

  /** One that the phone hands over. */
  async follow(link: string): Promise<void> {
    if (this.#store.student()) return void (await this.#signIn(link, 'code'));
    this.#waiting = link;
    await this.#whenStarted();
  }

  /** Once more, after the notice of an account that did not come. */
  async retry(): Promise<void> {
    const awaited = this.#awaited;
    if (!awaited) return;
    const text = 'Chargement de ton compte…';
    const notice = this.#notices.toast({ text, kind: 'told', duration: LINK_PATIENCE });
    const isHere = await this.#signIn(awaited.link, awaited.leadsTo);
    notice.close();
    if (isHere) await this.#links.open(awaited.leadsTo, { forceRoot: true });
  }

  /** Each link is tried once a run; a support's copy of a store is not signed out of. */
  async #beginByLink(): Promise<boolean> {
    const isReplaying = await this.#storage.get('transformed');
    const { address } = this.#arrival;
    const links = [this.#waiting, isReplaying ? null : address].filter((link) => link !== null);
    let isSignedIn = false;
    for (const link of links.filter((one) => readSignInLink(one) && !this.#tried.has(one))) {
      this.#tried.add(link);
      const leadsTo = link === address ? new URL(link).pathname.slice(1) : 'code';
      isSignedIn = (await this.#signIn(link, leadsTo || 'splash')) || isSignedIn;
    }
    return isSignedIn;
  }

  async #signIn(link: string, leadsTo: string): Promise<boolean> {
    this.#awaited = { link, leadsTo };
    const entered = await this.#session.autoLog(link);
    if (entered.ok) this.#awaited = null;
    else void this.#tell(link, entered.error);
    return entered.ok;
  }

  async #tell(link: string, error: ServiceError): Promise<void> {
    await this.#whenStarted();
    // Whoever is signed in already misses nothing.
    if (this.#isOwn(link)) return;
    const cause = error.errorOriginal instanceof ServiceError ? error.errorOriginal : error;
    if (cause.offline || mayHaveArrived(cause)) return void this.#notices.modal('modalLateAccount');
    this.#notices.toast({
      text: 'Ce lien de connexion n’est plus valable. Connecte-toi avec ton email et ton mot de passe.',
      kind: 'failed',
      duration: 8000,
    });
  }

  /** It names the student who is here, by id or email. */
  #isOwn(link: string): boolean {
    const { remoteId, email } = this.#store.student() ?? {};
    const named = readSignInLink(link);
    const names = [remoteId, email, email && encodeURIComponent(email)];
    return names.includes(named?.id ?? named?.email ?? '');
  }

  #whenStarted(): Promise<unknown> {
    const steps = this.#appInitService.onStepChange();
    return firstValueFrom(steps.pipe(filter(({ initDone }) => initDone)));
  }
}
