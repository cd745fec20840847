/*
 * Drives the support recording from one stream of modes. Each mode that arrives goes to `#follow`,
 * which marks the body, logs, sends the report or clears the device; these steps in turn set the
 * next mode, so the work moves on through the stream and not by direct calls. The template reads
 * the same stream as a signal.
 */
import { Component, computed, ErrorHandler, inject, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EasyDebugLogger } from '../../core/debug/easy-debug-logger';
import { EasyDebugService, type RecordingMode } from '../../core/debug/easy-debug-service';
import { SupportReport } from '../../core/debug/support-report';
import { Links } from '../../core/ports/links';
import { Notices } from '../../core/ports/notices';
import { SessionService } from '../../core/student/session-service';
import { ModalComponent, type ModalOptions } from '../../ui/modal/modal-component';

/** Says that everything is being recorded for the support, and sends it when the student is ready. */
@Component({
  selector: 'recording-component',
  imports: [ModalComponent],
  templateUrl: './recording-component.html',
  styleUrl: './recording-component.css',
  // The page makes room for the bar.
  encapsulation: ViewEncapsulation.None,
  host: { '(document:click)': 'record($event)' },
})
export class RecordingComponent {
  readonly #debug = inject(EasyDebugService);
  readonly #report = inject(SupportReport);
  readonly #session = inject(SessionService);
  readonly #links = inject(Links);
  readonly #notices = inject(Notices);
  readonly #errors = inject(ErrorHandler);
  readonly #logger = EasyDebugLogger.getInstance();

  /**
   * `requireSync` throws unless the stream gives a value on subscription, so it must hold a
   * current mode.
   */
  readonly #changes = toSignal(this.#debug.recordingModeChanged$, { requireSync: true });
  protected readonly mode = computed(() => this.#changes().recordingMode);
  protected readonly sending: Partial<ModalOptions> = {
    id: 'customModalDebugMode',
    title: '',
    closable: false,
  };

  constructor() {
    this.#debug.recordingModeChanged$
      .pipe(takeUntilDestroyed())
      .subscribe(({ recordingMode }) => void this.#follow(recordingMode));
  }

  protected record(event: Event): void {
    // The path has to be read during the event; once dispatch is over it is empty.
    this.#logger.logListener('Click', event.composedPath());
  }

  protected sendReport(): void {
    // Only changes the mode; the sending starts when the stream brings "send" back to `#follow`.
    this.#debug.setRecordingMode('send');
  }

  async #follow(mode: RecordingMode): Promise<void> {
    document.body.classList.toggle('recording-mode', mode === 'record');
    if (mode === 'record') this.#logger.isEasyDebugActive = true;
    if (mode === 'send') await this.#send();
    if (mode === 'sended') await this.#startAfresh();
    // `mode` is the value this call began with. When `#send` fails it sets "failed", and the toast
    // comes from the new call that this causes, while the "send" call ends here.
    if (mode !== 'failed') return;
    this.#logger.isEasyDebugActive = false;
    this.#notices.toast({
      text: "Une erreur est survenue au moment de l'envoi du rapport d'erreur. Réessaie plus tard",
      kind: 'failed',
      duration: 5000,
    });
  }

  async #send(): Promise<void> {
    try {
      // The report is generated first; a failure there or in the sending ends in the same `catch`.
      await this.#debug.sendReport(await this.#report.generate());
    } catch (error) {
      this.#errors.handleError(error);
      this.#debug.setRecordingMode('failed');
    }
  }

  /** The support has it all: the device forgets everything, the student included. */
  async #startAfresh(): Promise<void> {
    // Logging stops before the list is emptied, so that no late click fills it again.
    this.#logger.isEasyDebugActive = false;
    this.#logger.logs = [];
    this.#debug.setRecordingMode(null);
    // Awaited, so that `splash` opens only once the session has been forgotten.
    await this.#session.forgetAll();
    await this.#links.open('splash');
  }
}
