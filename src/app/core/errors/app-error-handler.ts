/*
 * Takes uncaught errors to the debug log, the console and crash reporting. Crash reporting starts
 * in the constructor, so errors before `init` are reported too, as a guest's. Once `init` has
 * handed over the services, being offline stops the sending and the report can carry the user's
 * details.
 */
import { inject, Service, type ErrorHandler } from '@angular/core';
import { environment } from '../../../environments/environment';
import { CrashReports, type CrashUser } from '../../platform/crash/crash-reports';
import { EasyDebugLogger } from '../debug/easy-debug-logger';
import { withoutSecrets } from '../debug/secrets';
import type { NetworkService } from '../network/network-service';
import type { StatsService } from '../outlets/stats-service';
import type { Student } from '../student/student';
import type { CurrentStudent } from '../student/current-student';

interface Known {
  network: NetworkService;
  student: CurrentStudent;
  stats: StatsService;
}

/** Takes every error that nobody caught to the console and to crash reporting. */
@Service()
export class AppErrorHandler implements ErrorHandler {
  readonly #crashes = inject(CrashReports);
  /**
   * Handed over later rather than injected; null until then, which the methods below allow for.
   */
  #known: Known | null = null;

  constructor() {
    const { sentryAddr: address, env, version } = environment;
    this.#crashes.start({ address, environment: env, version, clean: withoutSecrets });
  }

  /** From step 3 on the report says whose it is. */
  init(known: Known): void {
    this.#known = known;
  }

  handleError(error: unknown): void {
    const message = error instanceof Error ? error.message : String(error);
    // Before the offline check, so that the debug log also has what is not sent.
    EasyDebugLogger.getInstance().logError('Error', message);
    if (this.#known?.network.isOffline()) return;
    console.error('send to sentry error handler =>', error);
    void this.report(error, this.#known?.student.student ?? null);
  }

  /** Never fails: the report of an error must not become the next one. */
  async report(error: unknown, student: Student | null): Promise<void> {
    if (!environment.sentryAddr) return;
    // A wrapper's cause says more than the wrapper; the optional access also bears a thrown null.
    const original = (error as { originalError?: unknown } | null)?.originalError;
    this.#crashes.capture(original ?? error, await this.#user(student));
  }

  async #user(student: Student | null): Promise<CrashUser> {
    if (!this.#known || !student?.remoteId) return { id: 'guest' };
    const id = student.remoteId;
    if (student.isGuest()) return { id };
    // If the details cannot be had, the id alone goes with the report.
    return { id, ...(await this.#known.stats.processUser().catch(() => ({}))) };
  }
}
