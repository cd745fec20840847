import { inject, Service } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter } from 'rxjs';
import { HttpService } from '../../core/http/http-service';
import { accountBase } from '../../core/http/own-servers';
import { NetworkService } from '../../core/network/network-service';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { Arrival } from '../../core/student/arrival';
import { LinkEntrance } from '../../core/student/link-entrance';
import { HOUR } from '../../core/util/durations';
import { pause } from '../../core/util/waits';
import { TABS } from '../../platform/tabs/tabs';
import { reachesSite } from '../navigation/link-opener';
import { NavigationService } from '../navigation/navigation-service';
import { ScreenCover } from '../screen-cover';
import { isTab } from './account-renewal';

/** Between two looks for the servers, in milliseconds. */
const AGAIN = 3000;
const BREATH = 50;

const ACTS = ['pointerdown', 'keydown', 'wheel'];
/** Any of these says that somebody is here. */
const SIGNS = ['visibilitychange', 'pageshow', 'pointermove', 'scroll', ...ACTS];
/** A search is soon typed again, but for a form's town. */
const FORM_FIELD =
  'textarea, .qrn_inputSearch, input:not([type="checkbox"], [type="radio"], [role="combobox"])';
/** A question, by its number, and what is read from top to bottom: the student would lose their place. */
const IN_THE_MIDST = /^series\/[^/]+\/[^/]+\/(\d+|(last-)?results)\/|^cours\/[^/]+\//;
/** What is told step by step, and what the first visit begins with. */
const STEP_BY_STEP = /^tunnel|^notation|^login\/register|^eligibilite-cpf|^splash/;

/**
 * Who comes back after an hour or more finds the application as if it had just been opened: the same
 * page, with today's data. It loads again once the servers have answered. Where something is unfinished,
 * or the student is quicker, it waits for the next tab.
 */
@Service()
export class NewStart {
  readonly #navigation = inject(NavigationService);
  readonly #router = inject(Router);
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #storage = inject(StorageService);
  readonly #startUp = inject(AppInitService);
  readonly #links = inject(LinkEntrance);
  readonly #arrival = inject(Arrival);
  readonly #cover = inject(ScreenCover);
  readonly #tabs = inject(TABS);
  /** By the calendar: other clocks stand still while a device sleeps. */
  #seenAt = this.#arrival.time;
  #due: 'no' | 'now' | 'atTab' = 'no';
  #isLooking = false;
  #nextLook?: ReturnType<typeof setTimeout>;
  #hasBegun = false;
  readonly #fields = new Set<HTMLInputElement>();

  init(): void {
    for (const sign of SIGNS) addEventListener(sign, ({ type }) => this.#seen(type), true);
    addEventListener('input', ({ target }) => this.#typed(target as HTMLInputElement), true);
    this.#network.networkStatusObs$.pipe(filter(Boolean)).subscribe(() => void this.#look());
    this.#router.events.subscribe((event) => {
      if (event instanceof NavigationStart && isTab(event.url)) this.#atTab();
      // The browser's Back, which is no tap, breaks off the loading: its page is the one to load.
      if (event instanceof NavigationEnd && this.#hasBegun) this.#tabs.reload();
    });
    // Who left in the midst of the start may be back already.
    this.#seen('pageshow');
  }

  #seen(sign: string): void {
    const now = Date.now();
    const isBack = now - this.#seenAt >= HOUR;
    this.#seenAt = now;
    if (isBack) this.#due = 'now';
    if (ACTS.includes(sign)) this.#acts();
    if (isBack || sign === 'visibilitychange') void this.#look();
  }

  #acts(): void {
    if (this.#due === 'now') this.#due = 'atTab';
    if (!this.#hasBegun) return;
    // The line is slow, and the student has gone on with this page.
    stop();
    this.#arrival.handOver(null);
    this.#hasBegun = false;
    this.#due = 'atTab';
  }

  #typed(field: HTMLInputElement): void {
    if (field.matches(FORM_FIELD)) this.#fields.add(field);
  }

  #atTab(): void {
    if (this.#due === 'atTab') this.#due = 'now';
    void this.#look();
  }

  async #look(): Promise<void> {
    if (this.#due !== 'now' || this.#isLooking) return;
    if (document.hidden || !this.#storage.isLasting) return;
    clearTimeout(this.#nextLook);
    this.#isLooking = true;
    if (await this.#isReached()) await this.#begin();
    else this.#nextLook = setTimeout(() => void this.#look(), AGAIN);
    this.#isLooking = false;
  }

  async #isReached(): Promise<boolean> {
    if (this.#network.isOffline()) return false;
    // What both guests and students may ask, and is soon told.
    const address = `${accountBase()}/offers/user_custom_info`;
    const asked = this.#http.get(address, { quietly: true, name: 'New Start' });
    return (await reachesSite()) && (await asked).ok;
  }

  async #begin(): Promise<void> {
    while (this.#isBusy) await pause(BREATH);
    if (document.hidden) return;
    if (this.#isUnfinished) this.#due = 'atTab';
    if (this.#due !== 'now') return;
    this.#due = 'no';
    this.#hasBegun = true;
    this.#arrival.handOver(this.#navigation.userNavigation.map(({ link }) => link));
    this.#tabs.reload();
  }

  /** Something is under way that soon ends by itself. */
  get #isBusy(): boolean {
    return (
      this.#router.currentNavigation() !== null ||
      this.#http.isChanging ||
      this.#links.isFollowing ||
      this.#startUp.running
    );
  }

  get #isUnfinished(): boolean {
    // A chosen file leaves its field empty.
    const isFilled = (it: HTMLInputElement) => it.isConnected && (it.value || it.type === 'file');
    const hasTyped = [...this.#fields].some(isFilled);
    const { route } = this.#navigation;
    const isPage = IN_THE_MIDST.test(route) || STEP_BY_STEP.test(route);
    return hasTyped || this.#cover.hasWindow || isPage;
  }
}
