import {
  afterNextRender,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  ErrorHandler,
  inject,
  Injector,
  runInInjectionContext,
  signal,
  type OnInit,
} from '@angular/core';
import { Router } from '@angular/router';
import type { Subscription } from 'rxjs';
import type { ServiceError } from '../../core/errors/service-error';
import { PageLoaderService } from '../../core/loading/page-loader-service';
import { StatsService } from '../../core/outlets/stats-service';
import type { NavigationOptions } from '../../core/ports/links';
import type { ModalType } from '../../core/ports/modal-types';
import { Notices, type Notice, type ToasterOptions } from '../../core/ports/notices';
import type { Result } from '../../core/result';
import { AppInitService, type InitStepState } from '../../core/start-up/app-init-service';
import { contentOf } from '../../ui/scroll-bar/content-of';
import { TapGuard } from '../../ui/taps/tap-guard';
import { NavigationService } from '../navigation/navigation-service';
import { offlineGuard } from './offline-guard';
import { followScreens, type PageScreens } from './page-screens';
import { type Asked, isToldAlready, refusalToast } from './refusal-text';

/** A page counts as slow after this time, and shows the shape of what will come. */
const SLOW = 3000;
/** After this time the student may try again; what comes later still shows. */
const PATIENCE = 30_000;
const STEPS_WITH_START_UP = 7;

/** What `load()` gives: a failure becomes the page's state. */
export type Loaded = Result<unknown> | void;

/**
 * One visit of a page: it waits for start-up, loads what it needs in `load()`, drives the loading
 * bar and sends its page view. After a wait nothing goes on once the student has left:
 *
 *     protected async load() {
 *       const offers = await this.whileHere(this.offersService.load());
 *       if (offers.ok) this.offers.set(offers.value);
 *       return offers;
 *     }
 */
@Directive({ host: { class: 'ion-page', tabindex: '-1' } })
export abstract class BasePage implements OnInit {
  protected readonly appInitService = inject(AppInitService);
  protected readonly navigationService = inject(NavigationService);
  readonly #loader = inject(PageLoaderService);
  readonly #stats = inject(StatsService);
  readonly #notices = inject(Notices);
  readonly #errors = inject(ErrorHandler);
  readonly #taps = inject(TapGuard);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly #injector = inject(Injector);
  readonly #leaving = inject(DestroyRef);
  readonly #route = inject(Router).url.replace(/^\//, '');
  /** The page came with start-up, be its code the later of the two. */
  protected readonly withInit = !this.appInitService.done || !inject(Router).navigated;
  readonly #steps = this.withInit ? STEPS_WITH_START_UP : 2;
  #loads = 0;
  readonly #retrying = signal(false);
  #modal: { name: ModalType; notice: Notice } | null = null;
  #refusal?: Notice;

  protected readonly storageNotice: 'modalStorage1' | 'modalStorage2' = 'modalStorage1';
  /** The step of start-up that the page's data need; "done" for all of it, "nothing" for none. */
  protected readonly loadsAfter: 'nothing' | 2 | 3 | 4 | 'done' = 'done';
  /** Load again whenever start-up ends again, after a change of student or of the account's data. */
  protected readonly loadsAgain: boolean = true;
  /** The analytics hear of the visit. */
  protected readonly countsAsView: boolean = true;

  /** For a page with several screens: all three Backs go through them, each starts at its top. */
  protected readonly screens: PageScreens | null = null;

  /** The first load has ended, well or not. */
  readonly loaded = signal(false);
  /** The data did not come: say so in their place. */
  readonly failed = signal(false);
  /** Still loading after three seconds. */
  readonly longLoading = signal(false);
  /** The load failed since no answer came. */
  readonly isCutOff = signal(false);
  /** What `page-frame` draws. */
  readonly pageState = computed(() => {
    if (this.#retrying()) return 'loading';
    if (this.failed()) return 'failed';
    return this.loaded() ? 'ready' : 'loading';
  });
  /** What the server turned down, until the student has read why; `page-frame` shows it. */
  readonly refusal = signal<{ error: ServiceError; asked: Asked } | null>(null);

  /** Fetches what the page shows; called when start-up has come far enough. */
  protected abstract load(): Promise<Loaded> | Loaded;

  ngOnInit(): void {
    this.#taps.renew();
    const { screens } = this;
    if (screens) runInInjectionContext(this.#injector, () => followScreens(screens));
    if (this.withInit) {
      this.navigationService.timestamp ??= Date.now();
      this.navigationService.lastLink ??= this.#route;
    } else {
      this.#loader.setSteps(1, this.#steps);
    }
    this.after(SLOW, () => this.longLoading.set(!this.loaded()));
    if (this.loadsAfter === 'nothing') void this.#load();
    else this.follow(this.appInitService.onStepChange().subscribe((state) => this.#onStep(state)));
  }

  /** Loads again, with grey shapes in place of the page. */
  async retry(): Promise<void> {
    if (this.#retrying()) return;
    this.#retrying.set(true);
    await this.#load();
  }

  /** The page's own Back: to the screen before, else to `link`; `retrace`: rather to the page before. */
  goBack(link = 'dashboard', retrace = false): void {
    if (this.screens && !this.screens.isFirst()) this.screens.back();
    else if (this.screens?.leave) this.screens.leave();
    else void (retrace ? this.navigationService.back(link) : this.openLink(link));
  }

  /** True without network, and then the student is told: ask before anything is changed. */
  protected isOffline(): boolean {
    // What was said of the try before must not stand above a success.
    this.#refusal?.close();
    return runInInjectionContext(this.#injector, offlineGuard)();
  }

  /** Says why the server turned something down: in a window, or to who is elsewhere by now in a toast. */
  protected refuse(error: ServiceError, asked: Asked = 'save'): void {
    if (isToldAlready(error)) return;
    if (!this.#leaving.destroyed) return this.refusal.set({ error, asked });
    this.launchToaster({ ...refusalToast(error, asked), duration: 8000 });
  }

  /** What became of a change, as `whileHere`; who is elsewhere by then still hears that it failed. */
  protected outcomeOf<T>(change: Promise<Result<T>>, asked?: Asked): Promise<Result<T>> {
    void change.then((it) => !it.ok && this.#leaving.destroyed && this.refuse(it.error, asked));
    return this.whileHere(change);
  }

  /** The value of a wait, if the student is still here; else nothing more happens. */
  protected whileHere<T>(work: PromiseLike<T>): Promise<T> {
    return new Promise((resolve, reject) => {
      work.then(
        (value) => this.#leaving.destroyed || resolve(value),
        (error: unknown) => this.#leaving.destroyed || reject(error),
      );
    });
  }

  /** Runs something later, unless the student has left. Gives a way to call it off. */
  protected after(time: number, work: () => void): () => void {
    const timer = setTimeout(work, time);
    const off = () => clearTimeout(timer);
    this.#leaving.onDestroy(off);
    return off;
  }

  /** Ends a subscription with the visit. */
  protected follow(subscription: Subscription): void {
    this.#leaving.onDestroy(() => subscription.unsubscribe());
  }

  /** Opens any link; one that needs room on a full phone brings the notice about it instead. */
  async openLink(link: string, options?: NavigationOptions): Promise<void> {
    if (await this.navigationService.checkStorageLock(link, this.storageNotice)) return;
    await this.navigationService.open(link, options);
  }
  /** A system modal by its type, such as "marketingRegular". */
  openModalPack(type?: ModalType, properties?: Record<string, unknown>): Notice {
    const name = type || 'marketingRegular';
    // Its code may take a while, and who taps again meanwhile wants it once.
    if (this.#modal?.name === name) return this.#modal.notice;
    const notice = this.#notices.modal(name, properties);
    const modal = { name, notice };
    this.#modal = modal;
    void notice.closed.then(() => {
      if (this.#modal === modal) this.#modal = null;
    });
    return notice;
  }
  launchToaster(options: ToasterOptions): Notice {
    const notice = this.#notices.toast(options);
    if (options.kind !== 'done') this.#refusal = notice;
    return notice;
  }

  #onStep({ init, stepDone, initDone }: InitStepState): void {
    if (this.withInit && !this.loaded() && stepDone && init >= 1) {
      this.#loader.setSteps(init + 1, this.#steps);
    }
    // A shorter run ends before some steps: "done" is enough for all.
    const enough = initDone || init >= Number(this.loadsAfter);
    if (!stepDone || !enough || (this.#loads > 0 && !(this.loadsAgain && initDone))) return;
    if (this.navigationService.givenUp === this.#route) return;
    void this.#load();
  }

  async #load(): Promise<void> {
    const nth = ++this.#loads;
    const end = (failed: boolean, isCutOff = false) => {
      // A later load has the last word.
      if (nth < this.#loads && (this.loaded() || this.#retrying())) return;
      this.failed.set(failed);
      this.isCutOff.set(isCutOff);
      this.#retrying.set(false);
    };
    const inTime = this.after(PATIENCE, () => this.pageState() === 'loading' && end(true, true));
    try {
      const loading = this.load();
      // What needs no wait is drawn at once, without grey shapes before it.
      const result = loading instanceof Promise ? await this.whileHere(loading) : loading;
      const error = result && !result.ok ? result.error : null;
      end(error !== null, error?.isUnanswered);
    } catch (error) {
      end(true);
      this.#errors.handleError(error);
    }
    inTime();
    this.#shown();
  }

  #shown(): void {
    if (this.loaded()) return;
    this.loaded.set(true);
    this.#loader.setSteps(this.#steps, this.#steps);
    this.after(300, () => this.#loader.stepsDone());
    if (this.countsAsView) this.sendPageView(this.withInit);
    afterNextRender(() => this.#takeFocus(), { injector: this.#injector });
  }

  /** A page that goes on to another address by itself (`rename`) is seen once more. */
  protected sendPageView(withInit = false): void {
    const { timestamp, lastLink } = this.navigationService;
    if (timestamp === null || !lastLink) return;
    const loadTime = Date.now() - timestamp;
    this.#stats.send({
      name: 'page:view',
      payload: { page: lastLink, loadTime, withInit },
    });
  }

  /** A screen reader goes on at the new page; whoever is typing already is left alone. */
  #takeFocus(): void {
    const page = this.#element.nativeElement;
    const at = document.activeElement;
    const isFree = !at || at === document.body || !document.contains(at);
    if (isFree) contentOf(page).focus({ preventScroll: true });
  }
}
