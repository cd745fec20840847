import { EnvironmentInjector, ErrorHandler, inject, Service } from '@angular/core';
import { delay, first } from 'rxjs';
import { environment } from '../../environments/environment';
import type { ModalType } from '../core/ports/modal-types';
import type { Notice, Notices, ToasterOptions } from '../core/ports/notices';
import { AppInitService } from '../core/start-up/app-init-service';

/** Long enough for the first page to fetch what it needs, in milliseconds. */
const FIRST_PAGE = 3000;

/** One promise for all who ask, so that notices come up in the order in which they were made. */
function once<T>(load: () => Promise<T>): () => Promise<T> {
  let loading: Promise<T> | null = null;
  return () =>
    (loading ??= load().catch((error: unknown) => {
      loading = null;
      throw error;
    }));
}

const toasts = once(() => import('../ui/toast/toaster-service'));
const modals = once(() => import('./system-modals'));

/** Toasts and system modals. The code of toasts comes with start-up's, that of modals after the first page. */
@Service()
export class AppNotices implements Notices {
  readonly #injector = inject(EnvironmentInjector);
  readonly #errors = inject(ErrorHandler);
  readonly #modals = new Set<AbortSignal>();

  constructor() {
    if (environment.env === 'local') Object.assign(globalThis, { notices: this });
    // A notice often tells of a connection that has just gone: too late to fetch its code then.
    const steps = inject(AppInitService).onStepChange();
    steps
      .pipe(first(({ stepDone }) => stepDone))
      .subscribe(() => void toasts().catch(() => undefined));
    steps
      .pipe(
        first(({ initDone }) => initDone),
        delay(FIRST_PAGE),
      )
      .subscribe(() => void modals().catch(() => undefined));
  }

  /** One that was told to close no longer counts, though it is still fading. */
  get modalOpen(): boolean {
    return (
      [...this.#modals].some((closing) => !closing.aborted) ||
      document.querySelector('ion-modal:not(.overlay-hidden, .qrn_system_modal)') !== null
    );
  }

  toast(options: ToasterOptions): Notice {
    return this.#notice(async ({ signal: closing }) => {
      const { ToasterService } = await toasts();
      if (closing.aborted) return;
      const toast = this.#injector.get(ToasterService).create(options);
      closing.addEventListener('abort', () => toast.close());
      await toast.closed;
    });
  }

  modal(type: ModalType, properties: Record<string, unknown> = {}): Notice {
    return this.#notice(async (closing) => {
      this.#modals.add(closing.signal);
      try {
        const { present } = await modals();
        await present(this.#injector, type, properties, closing);
      } finally {
        this.#modals.delete(closing.signal);
      }
    });
  }

  #notice(show: (closing: AbortController) => Promise<void>): Notice {
    const closing = new AbortController();
    return {
      close: () => closing.abort(),
      closed: show(closing).catch((error: unknown) => this.#errors.handleError(error)),
    };
  }
}
