/*
 * Passes a state that the caller finds wrong on to the crash reports, with a line on the console,
 * unless the device is offline.
 */
import { inject, Service } from '@angular/core';
import { NetworkService } from '../network/network-service';
import type { Student } from '../student/student';
import { AppErrorHandler } from './app-error-handler';

/** Reports an unexpected state. */
@Service()
export class SentryService {
  readonly #errors = inject(AppErrorHandler);
  readonly #network = inject(NetworkService);

  sendToSentry(value: unknown, student: Student | null = null): void {
    if (this.#network.isOffline()) return;
    console.error('SentryService :', value);
    // Not awaited: the caller goes on at once.
    void this.#errors.report(value, student);
  }
}
