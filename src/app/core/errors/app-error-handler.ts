import { inject, Service, type ErrorHandler } from '@angular/core';
import { CrashReports, type CrashUser } from '../../platform/crash/crash-reports';
import { EasyDebugLogger } from '../debug/easy-debug-logger';
import type { NetworkService } from '../network/network-service';
import type { StudentService } from '../student/student-service';

/** Takes every error that nobody caught to the console and to crash reporting. */
@Service()
export class AppErrorHandler implements ErrorHandler {
  readonly #crashes = inject(CrashReports);
  #network: NetworkService | null = null;
  #student: StudentService | null = null;

  /** From step 3 on the report says whose it is. */
  init(network: NetworkService, student: StudentService): void {
    this.#network = network;
    this.#student = student;
  }

  handleError(error: unknown): void {
    const message = error instanceof Error ? error.message : String(error);
    EasyDebugLogger.getInstance().logError('Error', message);
    if (this.#network?.isOffline()) return;
    console.error(error);
    const original = (error as { originalError?: unknown } | null)?.originalError;
    const user: CrashUser = { id: this.#student?.student?.remoteId ?? 'guest' };
    this.#crashes.capture(original ?? error, user);
  }
}
