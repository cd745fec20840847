/*
 * Holds a table with one function per operation, which `run` calls with the modal whose button was
 * pressed. The modal comes in as an argument, so this service keeps no modal of its own and each
 * operation chooses when to close it. Some close first and then act, others act first and close
 * only on success, so that a failure leaves the student in front of the same button. Results reach
 * the student through toasts, or through the page that opens next.
 */
import { inject, Service } from '@angular/core';
import { DevDebugModeService } from '../../core/debug/dev-debug-mode-service';
import { EasyDebugService } from '../../core/debug/easy-debug-service';
import type { NavigationOptions } from '../../core/ports/links';
import { Notices } from '../../core/ports/notices';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { LinkEntrance } from '../../core/student/link-entrance';
import { SessionService } from '../../core/student/session-service';
import { StudentService } from '../../core/student/student-service';
import { CurrentStudent } from '../../core/student/current-student';
import { isToldAlready, refusalToast } from '../page/refusal-text';
import { Checkouts } from '../checkout/checkouts';
import { UnpaidNotice } from '../unpaid-notice';
import { PushConsent } from './push-consent';
import type { Act, Operation } from './screen';

/** The modal whose button was pressed. */
export interface PressedModal {
  /**
   * Resolves when the modal has gone, its leaving steps included.
   */
  closeModalPack(): Promise<void>;
  /** Closes the modal first. */
  openLink(link: string, options?: NavigationOptions): Promise<void>;
}

const TERMS_REFUSED = 'Impossible d’enregistrer ton accord. Réessaie dans quelques minutes.';
/**
 * Arguments for openLink, spread at both places that send the student through the splash page; `as
 * const` keeps them a tuple, which the spread needs.
 */
const SPLASH = ['splash', { forceRoot: true }] as const;

/** What the buttons of the system's modals do, besides opening a link. */
@Service()
export class ModalOperations {
  readonly #debug = inject(EasyDebugService);
  readonly #snapshots = inject(DevDebugModeService);
  readonly #storage = inject(StorageService);
  readonly #session = inject(SessionService);
  readonly #signInLinks = inject(LinkEntrance);
  readonly #appInitService = inject(AppInitService);
  readonly #student = inject(CurrentStudent);
  readonly #account = inject(StudentService);
  readonly #notices = inject(Notices);
  readonly #unpaid = inject(UnpaidNotice);
  readonly #consent = inject(PushConsent);
  readonly #checkouts = inject(Checkouts);

  /**
   * The Record type asks for an entry for each Operation and Act, so a new name there does not
   * compile until it has a function here.
   */
  readonly #operations: Record<Operation | Act, (modal: PressedModal) => Promise<void>> = {
    launchDebugMode: async (modal) => {
      await modal.closeModalPack();
      this.#debug.setRecordingMode('record');
    },
    launchCleanStorage: async (modal) => {
      // Forgetting is awaited before the splash page opens, so the page does not start while the
      // old data is still being removed.
      await this.#session.forgetAll();
      await modal.openLink(...SPLASH);
    },
    goToCheckDiskSpace1: (modal) => this.#checkDiskSpace(modal),
    goToRegulariser: async (modal) => {
      await modal.closeModalPack();
      await this.#unpaid.settle();
    },
    readConditions: async (modal) => {
      const document = this.#student.student?.lastCgaacUrlDoc;
      // Without a document the modal stays open and only the console hears of it.
      if (!document) return console.error('Last CGAAC DOC URL not found!');
      await modal.openLink(document, { target: '_system', forceOutLink: true });
    },
    postCgaac: (modal) => this.#acceptTerms(modal),
    activatePushNotifs: async (modal) => {
      // Consent is accepted before closing, because closing the consent modal calls `closed` on
      // the same PushConsent.
      await this.#consent.accept();
      await modal.closeModalPack();
    },
    // Start-up fetches the theory content again.
    retryUpdate: async (modal) => {
      await modal.closeModalPack();
      await this.#appInitService.init2();
    },
    retrySignIn: async (modal) => {
      await modal.closeModalPack();
      await this.#signInLinks.retry();
    },
    hasPaid: (modal) => this.#answer(true, modal),
    hasNotPaid: (modal) => this.#answer(false, modal),
    replayReport: async (modal) => {
      await modal.closeModalPack();
      // The page reloads only when the stored report could be turned into app data; otherwise the
      // app stays as it is and a toast says so.
      if (await this.#snapshots.transformStorageData(this.#session.logId ?? '')) location.reload();
      else this.#notices.toast({ text: 'Impossible de charger ce rapport.', kind: 'failed' });
    },
  };

  run(operation: Operation | Act, modal: PressedModal): Promise<void> {
    return this.#operations[operation](modal);
  }

  async #answer(hasPaid: boolean, modal: PressedModal): Promise<void> {
    // Set before closing, so that whoever waits for the modal to go finds the answer there.
    this.#checkouts.answer = hasPaid;
    await modal.closeModalPack();
  }

  /** Measures again, as start-up does: with enough room nothing is locked any more. */
  async #checkDiskSpace(modal: PressedModal): Promise<void> {
    await this.#storage.init();
    // `init` has just renewed `storageLocked`. With room enough the splash page opens as root;
    // otherwise the modal stays, and the student can free space and press again.
    if (!this.#storage.storageLocked) return modal.openLink(...SPLASH);
    this.#notices.toast({
      text: 'Ton espace disque est saturé, libère au moins 25 Mo pour débloquer tes fonctionnalités',
      kind: 'failed',
      duration: 5000,
    });
  }

  async #acceptTerms(modal: PressedModal): Promise<void> {
    const accepted = await this.#account.acceptCgaac(this.#student.student?.remoteId ?? '');
    if (!accepted.ok) {
      // The student has already been told of this error, so no second toast appears. As with any
      // refusal here, the modal stays open and the terms can be accepted again.
      if (isToldAlready(accepted.error)) return;
      this.#notices.toast(refusalToast(accepted.error, { otherwise: TERMS_REFUSED }));
      return;
    }
    // The accepted terms are recorded before the thanks and the closing, so the student's record
    // is up to date by the time the modal goes.
    await this.#account.updateUserCgaac(accepted.value);
    this.#notices.toast({
      text: 'Merci d’avoir accepté les nouvelles conditions générales d’aide à l’apprentissage de la conduite.',
      kind: 'done',
    });
    await modal.closeModalPack();
  }
}
