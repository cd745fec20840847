import {
  ApplicationRef,
  createComponent,
  DestroyRef,
  inject,
  Injector,
  inputBinding,
  Service,
  signal,
} from '@angular/core';
import { Subject } from 'rxjs';
import { StorePage } from '../../core/outlets/store-page';
import { Links } from '../../core/ports/links';
import type { Notice, ToasterOptions } from '../../core/ports/notices';
import { toastMarkup } from './toast-markup';
import { ToasterContainer, type Toast } from './toaster-container';

const DURATION = 4000;
/** From the start of a toast's exit to its removal. */
const EXIT = 400;

/** Short messages over every screen. */
@Service()
export class ToasterService {
  readonly #app = inject(ApplicationRef);
  readonly #injector = inject(Injector);
  readonly #links = inject(Links);
  readonly #leaving = inject(DestroyRef);
  readonly #toasts = signal<readonly Toast[]>([]);
  readonly #learningContract = new Subject<true>();
  readonly #validateEmail = new Subject<true>();
  readonly #regulariserPayment = new Subject<true>();
  readonly #simpleToaster = new Subject<string>();
  #container = false;

  /** The student pressed the button of a sticky toast with that action. */
  readonly learningContractClicked$ = this.#learningContract.asObservable();
  readonly validateEmailClicked$ = this.#validateEmail.asObservable();
  readonly regulariserPaymentClicked$ = this.#regulariserPayment.asObservable();
  /** The `ctaLink` of a plain toast that was tapped, for pages that act on it; none does so far. */
  readonly simpleToasterClicked$ = this.#simpleToaster.asObservable();

  /** Shows a toast. Text from outside goes through `escapeHtml` first. */
  create(given: Partial<ToasterOptions> | string | null | undefined): Notice {
    const options = typeof given === 'string' ? { text: given } : given;
    if (!options?.text) return { close: () => undefined, closed: Promise.resolve() };
    this.#open();

    const sticky = options.type === 'sticky';
    const leaving = signal(false);
    let gone: (value?: unknown) => void;
    const closed = new Promise((resolve) => (gone = resolve));
    const close = () => {
      if (leaving()) return;
      leaving.set(true);
      clearTimeout(timer);
      setTimeout(() => {
        this.#toasts.update((toasts) => toasts.filter((other) => other !== toast));
        gone();
      }, EXIT);
    };
    const toast: Toast = {
      kind: 'done',
      ...options,
      text: toastMarkup(options.text),
      ctaText: toastMarkup(options.ctaText ?? ''),
      position: sticky ? 'bl' : options.position || 'tr',
      sticky,
      leaving,
      close,
      act: () => {
        close();
        this.#act(options.ctaLink ?? '', sticky);
      },
    };
    // Said again, it stands there once.
    for (const other of this.#toasts()) {
      const isSame = other.text === toast.text && other.ctaLink === toast.ctaLink;
      if (isSame && other.position === toast.position) other.close();
    }
    const timer = sticky ? undefined : setTimeout(close, Number(options.duration) || DURATION);
    this.#toasts.update((toasts) => [...toasts, toast]);
    return { close, closed };
  }

  /** Ends all toasts that wait for the student. */
  removeSticky(): void {
    for (const toast of this.#toasts()) if (toast.sticky) toast.close();
  }

  #act(link: string, sticky: boolean): void {
    if (!sticky) return this.#simpleToaster.next(link);
    if (link === 'learningContract') this.#learningContract.next(true);
    else if (link === 'validateEmail') this.#validateEmail.next(true);
    else if (link === 'regulariserPayment') this.#regulariserPayment.next(true);
    else if (link === 'store') void this.#injector.get(StorePage).open();
    else if (link !== 'close') void this.#links.open(link, { forceRoot: true });
  }

  /** Beside the application's own element, so that a toast can show before the first page. */
  #open(): void {
    if (this.#container) return;
    this.#container = true;
    const hostElement = document.body.appendChild(document.createElement('div'));
    const container = createComponent(ToasterContainer, {
      environmentInjector: this.#app.injector,
      hostElement,
      bindings: [inputBinding('toasts', this.#toasts)],
    });
    // Drawn empty at first: screen readers announce what comes into a region that they know.
    container.changeDetectorRef.detectChanges();
    this.#app.attachView(container.hostView);
    this.#leaving.onDestroy(() => hostElement.remove());
  }
}
