import { inject, Service } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import { mayHaveArrived } from '../http/settle';
import { Links } from '../ports/links';
import { Notices, type Notice } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import { StorageService } from '../store/storage-service';
import { escapeHtml } from '../util/escape-html';
import { plainPath } from '../util/plain-path';
import { Arrival } from './arrival';
import { SessionService } from './session-service';
import { readSignInLink } from './sign-in-link';
import type { Student } from './student';
import { isKnown, StudentStore } from './student-store';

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
  /** Those that have not had their turn; the address of this run may be the first. */
  readonly #waiting = [this.#arrival.address].filter((address) => readSignInLink(address));
  #turn: Promise<unknown> = Promise.resolve();
  #turns = 0;
  /** The link whose account has not come, or waits for the student to leave their own for it. */
  #awaited: { link: string; leadsTo: string } | null = null;
  /** The link of a question that is open. */
  #asked: string | null = null;
  /** The window about the last link: its button is for that one. */
  #window: Notice | null = null;

  /** The guest is somebody whose account did not come: nothing can be said of what they have. */
  get isAwaited(): boolean {
    const isGuest = this.#store.student()?.isGuest() ?? true;
    return this.#awaited !== null && this.#awaited.link !== this.#asked && isGuest;
  }

  /** A link is being used up: its account must come. */
  get isFollowing(): boolean {
    return this.#turns > 0;
  }

  /** Finds out who the student is. */
  async onInit(): Promise<void> {
    // A link that worked has run this step, and those after it, already.
    if (await this.#appInitService.patiently(this.#followNext(), LINK_PATIENCE)) return;
    await this.#session.onInit();
  }

  /** One that the phone hands over. False while the student who is here has to agree. */
  async follow(link: string): Promise<boolean> {
    this.#waiting.push(link);
    await this.#inTurn(async () => {
      // Start-up takes the first one along.
      if (!this.#store.student()) await this.#whenStarted();
      return this.#followNext();
    });
    return this.#asked !== link;
  }

  /** The student wants this account after all. */
  async retry(): Promise<void> {
    const awaited = this.#awaited;
    if (!awaited) return;
    const text = 'Chargement de ton compte…';
    const notice = this.#notices.toast({ text, kind: 'told', duration: LINK_PATIENCE });
    const isHere = await this.#inTurn(() => this.#signIn(awaited.link, awaited.leadsTo));
    notice.close();
    if (isHere) await this.#links.open(awaited.leadsTo, { forceRoot: true });
  }

  /** The one before may be opening an account, which the next must not take away unasked. */
  #inTurn(work: () => Promise<boolean>): Promise<boolean> {
    const turn = this.#turn.then(work, work);
    this.#turn = turn;
    this.#turns++;
    return turn.finally(() => this.#turns--);
  }

  async #followNext(): Promise<boolean> {
    const link = this.#waiting.shift();
    if (!link) return false;
    if (link !== this.#arrival.address) return this.#enter(link, 'code');
    // A support's copy of a store is not signed out of.
    if (await this.#storage.get('transformed')) return false;
    return this.#enter(link, plainPath(new URL(link).pathname).slice(1) || 'splash');
  }

  /** Anybody can send a link: it takes nobody out of their own account unasked, and is not used up before. */
  async #enter(link: string, leadsTo: string): Promise<boolean> {
    this.#window?.close();
    const isSomebody = await this.#session.isSignedInSoft();
    if (!isSomebody || isOwn(link, await this.#store.getProfil())) {
      return this.#signIn(link, leadsTo);
    }
    this.#awaited = { link, leadsTo };
    this.#asked = link;
    void this.#ask(link);
    return false;
  }

  async #ask(link: string): Promise<void> {
    await this.#whenStarted();
    const student = this.#store.student();
    // Their session may have ended meanwhile.
    if (!student || !isKnown(student)) return this.retry();
    const accounts = [student.email, emailIn(link)];
    this.#window = this.#notices.modal('modalOtherAccount', { accounts });
    await this.#window.closed;
    // It goes with the student whom it asks: nobody is left to answer once their session has ended.
    if (this.#store.student()?.isGuest()) await this.retry();
  }

  async #signIn(link: string, leadsTo: string): Promise<boolean> {
    this.#awaited = { link, leadsTo };
    this.#asked = null;
    const before = await this.#store.getProfil();
    const entered = await this.#session.autoLog(link);
    if (entered.ok) {
      this.#awaited = null;
      if (entered.value.remoteId !== before.remoteId) void this.#welcome(entered.value);
    } else void this.#tell(link, entered.error);
    return entered.ok;
  }

  /** Whoever opened somebody else's link sees whose account this is. */
  async #welcome({ email }: Student): Promise<void> {
    await this.#whenStarted();
    if (!email || this.#store.student()?.email !== email) return;
    this.#notices.toast({ text: `Tu es sur le compte ${escapeHtml(email)}`, kind: 'told' });
  }

  async #tell(link: string, error: ServiceError): Promise<void> {
    await this.#whenStarted();
    // Whoever is signed in already misses nothing.
    if (isOwn(link, this.#store.student())) return;
    const cause = error.errorOriginal instanceof ServiceError ? error.errorOriginal : error;
    if (cause.offline || mayHaveArrived(cause)) {
      this.#window = this.#notices.modal('modalLateAccount');
      return;
    }
    this.#notices.toast({
      text: 'Ce lien de connexion n’est plus valable. Connecte-toi avec ton email et ton mot de passe.',
      kind: 'failed',
      duration: 8000,
    });
  }

  #whenStarted(): Promise<unknown> {
    const steps = this.#appInitService.onStepChange();
    return firstValueFrom(steps.pipe(filter(({ initDone }) => initDone)));
  }
}

/** It names this student, by id or email. */
function isOwn(link: string, student: Student | null): boolean {
  const id = readSignInLink(link)?.id;
  if (id) return id === student?.remoteId;
  return emailIn(link).toLowerCase() === (student?.email?.toLowerCase() ?? null);
}

/** Whose account it opens, as far as the link says; whoever wrote it may have put anything there. */
function emailIn(link: string): string {
  const given = readSignInLink(link)?.email?.replaceAll('+', '%2B') ?? '';
  const email = new URLSearchParams(`email=${given}`).get('email') ?? '';
  return /^[^\s@*]{1,64}@[\w.-]{1,64}$/.test(email) ? email : '';
}
