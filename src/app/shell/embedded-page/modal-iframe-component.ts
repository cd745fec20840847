import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
  type OnInit,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { first, firstValueFrom } from 'rxjs';
import { environment } from '../../../environments/environment';
import { TraceMethods } from '../../core/debug/trace-methods';
import { urlOf } from '../../core/http/own-servers';
import { AppInitService } from '../../core/start-up/app-init-service';
import { Device } from '../../platform/device/device';
import { analyticsClientId } from '../../platform/tags/web-analytics';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { dismissAround } from '../dismiss-around';
import { ModalStats } from '../modal-stats';
import { isSchoolSite } from '../navigation/link-address';
import { FrameAddress } from './frame-address';
import { noWishes, readMessage } from './page-messages';
import { pageRules } from './page-rules';
import { SheetDrag } from './sheet-drag';
import { VisitEnd } from './visit-end';

/** From the page's load event until it has drawn itself. */
const DRAWING = 300;
/** The bar grows by guesses until the page is there. */
const GUESS = { every: 600, atMost: 80, from: 5, to: 15 };

/** A page of the school's sites over ours. What it asks for happens when it closes. */
@TraceMethods('ModalIframeComponent', { secret: ['getPostMessage'] })
@Component({
  selector: 'modal-iframe-component',
  imports: [QrnIcon, SheetDrag],
  templateUrl: './modal-iframe-component.html',
  styleUrl: './modal-iframe-component.css',
  host: { '(window:message)': 'getPostMessage($event)' },
})
export class ModalIframeComponent implements OnInit {
  readonly type = input('iframe');
  readonly url = input('');
  /** Called when the page asks for its end, and not the student. */
  readonly closesItself = input<() => void>();
  /** Aborted when somebody else wants the page closed. */
  readonly closing = input<AbortSignal>();

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #sanitizer = inject(DomSanitizer);
  readonly #appInitService = inject(AppInitService);
  readonly #device = inject(Device);
  readonly #stats = inject(ModalStats);
  readonly #address = inject(FrameAddress);
  readonly #end = inject(VisitEnd);
  readonly #leaving = inject(DestroyRef);
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  readonly #shownAddress = signal('');
  readonly #parent = location.href;
  #wishes = noWishes;
  /** The origin that our messages go to: the frame's, until the page names another one. */
  #target = '';
  #closed = false;

  /** Made by us for one of the school's pages, or for an address that a server gave. */
  protected readonly source = computed(() => {
    const address = this.#shownAddress();
    return address ? this.#sanitizer.bypassSecurityTrustResourceUrl(address) : null;
  });
  protected readonly percent = signal(0);
  protected readonly loaded = signal(false);
  /** The page is ready to be seen; no longer once it is being left. */
  protected readonly shown = signal(false);
  protected readonly canGoBack = signal(false);

  async ngOnInit(): Promise<void> {
    const close = () => void this.closeModalIframe();
    this.closing()?.addEventListener('abort', close);
    if (this.closing()?.aborted) return close();
    await firstValueFrom(this.#appInitService.onStepChange().pipe(first((it) => it.initDone)));
    if (this.#leaving.destroyed) return;
    this.#guessProgress();
    this.#stats.viewed(this.type());
    this.#end.begin();
    const address = await this.#address.of(this.url(), this.#parent);
    this.#target = new URL(address).origin;
    this.#shownAddress.set(address);
  }

  /** Ends the visit, once, with all that the page asked for. Whoever won't wait for that closes again. */
  async closeModalIframe(): Promise<void> {
    if (this.#closed) return dismissAround(this.#element);
    this.#closed = true;
    this.#stats.left(this.type());
    await this.#end.finish(() => this.#wishes, {
      wait: () => this.shown.set(false),
      dismiss: () => dismissAround(this.#element),
    });
  }

  sendGoBackHistory(): void {
    this.#post({ action: 'goBack' });
  }

  sendActionsRules(): void {
    const platform = this.#device.isPhone ? this.#device.kind : 'browser';
    const platforms = [platform, this.#device.isPhone ? 'mobile' : 'desktop'];
    const clientId =
      this.#device.kind === 'ios' ? undefined : analyticsClientId(environment.webAnalyticsId);
    this.#post(pageRules({ clientId, platform, platforms }));
  }

  /** Only the school's own sites are heard. */
  getPostMessage({ origin, data }: MessageEvent<unknown>): void {
    const heard = isSchoolSite(origin) ? readMessage(data) : null;
    if (!heard) return;
    this.#wishes = { ...this.#wishes, ...heard.wishes };
    if (heard.backButton !== undefined) this.canGoBack.set(heard.backButton);
    if (heard.redirect) void this.#address.leave(heard.redirect);
    const source = urlOf(heard.source ?? '');
    if (source) {
      this.#target = source.origin;
      this.sendActionsRules();
    }
    if (!heard.closes || this.#closed) return;
    this.closesItself()?.();
    void this.closeModalIframe();
  }

  /** A frame without an address yet loads an empty page, which counts for nothing. */
  protected pageLoaded({ src }: HTMLIFrameElement): void {
    if (!src) return;
    this.loaded.set(true);
    this.percent.set(100);
    setTimeout(() => {
      if (this.#closed || this.#leaving.destroyed) return;
      this.shown.set(true);
      this.sendActionsRules();
    }, DRAWING);
  }

  #guessProgress(): void {
    const timer = setInterval(() => {
      if (this.loaded()) return clearInterval(timer);
      const step = GUESS.from + Math.floor(Math.random() * (GUESS.to - GUESS.from + 1));
      this.percent.update((percent) => Math.min(GUESS.atMost, percent + step));
    }, GUESS.every);
    this.#leaving.onDestroy(() => clearInterval(timer));
  }

  #post(message: object): void {
    if (this.#target) this.frame()?.nativeElement.contentWindow?.postMessage(message, this.#target);
  }
}
