import { inject, Service } from '@angular/core';
import { Device } from '../../platform/device/device';
import { NetworkService } from '../network/network-service';
import type { ModalType } from '../ports/modal-types';
import { Notices, type Notice } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import { pause } from '../util/waits';
import type { FailedService } from './failed-service';
import { ServiceError } from './service-error';

export interface UserErrorReport {
  /** The lowest is told first. */
  criticity: number;
  /** The operation that failed: it decides what the student is told. */
  service: FailedService;
  platform: 'both' | 'device' | 'browser';
  data: unknown;
  errorCode: string;
  /** The device has a copy of what did not come. */
  isKept?: boolean;
  /** Asks once more; true when it has come. */
  again?: () => Promise<boolean>;
}

const OLD_DATA = 'Le contenu affiché peut ne pas être à jour';
const OLD_ACCOUNT = `Nous ne sommes pas parvenus à récupérer tes données les plus récentes. ${OLD_DATA}`;

/** Between two questions behind the notice that blocks, in milliseconds. */
const AGAIN = 10_000;

interface Told {
  text: string;
  once?: boolean;
  /** Not after the list of series has failed too. */
  unlessSeriesFailed?: boolean;
}

const TOASTS: Partial<Record<FailedService, Told>> = {
  'sync-zaz': { text: 'Nous ne sommes pas parvenus à synchroniser tes données' },
  coupon_usages: { text: OLD_ACCOUNT },
  badges: {
    text: `Nous ne sommes pas parvenus à récupérer tes réussites les plus récentes. ${OLD_DATA}`,
    once: true,
  },
  fetchSessions: {
    text: `Nous ne sommes pas parvenus à récupérer l'historique de tes séries. ${OLD_DATA}`,
    once: true,
    unlessSeriesFailed: true,
  },
  fetchSession: {
    text: "Nous ne sommes pas parvenus à récupérer l'historique de ta série",
    unlessSeriesFailed: true,
  },
  fetchSerie: { text: 'Nous ne sommes pas parvenus à récupérer cette série' },
  getSerie: { text: 'Nous ne sommes pas parvenus à récupérer cette série' },
  fetchExamenCodeByUserId: {
    text: "Nous ne sommes pas parvenus à récupérer tes informations liées à l'examen du code",
    once: true,
  },
  fetchDrivingExamenById: {
    text: `Nous ne sommes pas parvenus à récupérer tes données liées à l'examen de la conduite. ${OLD_DATA}`,
    once: true,
  },
};

/** Without these, or a copy of them, a browser is blocked. */
const ACCOUNT_DATA: FailedService[] = ['student', 'user_properties', 'gifts', 'payments'];

const OTHERS: FailedService[] = ['getSeries', 'getSeriesList', 'siteOpener', 'getSecuredUrl'];

/** What nobody is told of must not take the place of what matters. */
const isTold = (service: FailedService): boolean =>
  service in TOASTS || ACCOUNT_DATA.includes(service) || OTHERS.includes(service);

/** That a session has ended, and that there is a maintenance: only what was tapped then is told of. */
function isToldElsewhere({ service, data }: UserErrorReport): boolean {
  const status = data instanceof ServiceError ? data.status : undefined;
  return status === 401 || (status === 503 && !OTHERS.includes(service));
}

/** Tells the student of the most important failure, once start-up is done. */
@Service()
export class UserErrorHandlerService {
  readonly #notices = inject(Notices);
  readonly #network = inject(NetworkService);
  readonly #device = inject(Device);
  readonly #told = new Set<string>();
  /** What keeps a browser blocked, and how to ask for it again. */
  readonly #missing = new Map<FailedService, () => Promise<boolean>>();
  #reports: UserErrorReport[] = [];
  #initDone = false;
  #seriesListFailed = false;
  #lastToast: Notice | null = null;

  /** The blocking notice was shown: the student signs in again or creates an account. */
  isCriticalFlow = false;
  /** A page of the school's sites could not be shown; the dashboard reads it once. */
  siteOpenerFailed = false;

  constructor() {
    inject(AppInitService)
      .onStepChange()
      .subscribe(({ initDone }) => {
        if (!initDone) return;
        this.#initDone = true;
        this.handleErrors();
      });
  }

  addError(report: UserErrorReport): void {
    const { service, again, isKept } = report;
    if (again && !isKept && ACCOUNT_DATA.includes(service)) this.#missing.set(service, again);
    if (this.#notices.modalOpen || isToldElsewhere(report) || !isTold(report.service)) return;
    this.#reports.push(report);
    if (this.#initDone && !this.isCriticalFlow) this.handleErrors();
  }

  resetErrors(): void {
    this.#reports = [];
  }

  /** Only the most important one is told; what happened offline is not. */
  handleErrors(): void {
    const [first] = this.#reports.sort(
      (a, b) => a.criticity - b.criticity || Number(a.isKept ?? 0) - Number(b.isKept ?? 0),
    );
    this.resetErrors();
    if (first && !this.#network.isOffline()) this.#tell(first);
  }

  #tell(report: UserErrorReport): void {
    const { service } = report;
    if (ACCOUNT_DATA.includes(service)) return this.#tellOfAccount(report);
    if (service === 'getSeries' || service === 'getSeriesList') {
      this.#seriesListFailed = true;
      return;
    }
    if (service === 'siteOpener' || service === 'getSecuredUrl') {
      this.siteOpenerFailed = true;
      this.#block('unavaibleExternalContent', report);
      return;
    }
    const told = TOASTS[service];
    if (!told || (told.unlessSeriesFailed && this.#seriesListFailed)) return;
    if (told.once && this.#told.has(service)) return;
    this.#told.add(service);
    this.#toast(told.text);
  }

  /** Without the account's data there is nothing to show; a phone has its stored copy. */
  #tellOfAccount(report: UserErrorReport): void {
    const { isPhone } = this.#device;
    if (report.platform === (isPhone ? 'browser' : 'device')) return;
    if (isPhone || report.isKept) return this.#toast(OLD_ACCOUNT);
    this.isCriticalFlow = true;
    const notice = this.#block('critical', report);
    if (report.again) void this.#unblock(notice);
  }

  /** The notice goes by itself once all that was missing has come. */
  async #unblock(notice: Notice): Promise<void> {
    const gone = new AbortController();
    void notice.closed.then(() => gone.abort());
    while (this.#missing.size) {
      await pause(AGAIN);
      for (const [service, again] of this.#missing) {
        // Who signs in again is asked for anew.
        if (gone.signal.aborted) return this.#missing.clear();
        if (await again()) this.#missing.delete(service);
      }
    }
    if (gone.signal.aborted) return;
    this.isCriticalFlow = false;
    notice.close();
  }

  /** What was told of a lesser failure does not lie over it. */
  #block(type: ModalType, error: UserErrorReport): Notice {
    this.#lastToast?.close();
    return this.#notices.modal(type, { error, closable: false });
  }

  #toast(text: string): void {
    this.#lastToast = this.#notices.toast({ text, kind: 'failed', duration: 5000 });
  }
}
