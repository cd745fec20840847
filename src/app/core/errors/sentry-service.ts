import { inject, Service } from '@angular/core';
import { CrashReports } from '../../platform/crash/crash-reports';
import { NetworkService } from '../network/network-service';
import type { Student } from '../student/student';

/** Reports an unexpected state. */
@Service()
export class SentryService {
  readonly #crashes = inject(CrashReports);
  readonly #network = inject(NetworkService);

  sendToSentry(value: unknown, student: Student | null = null): void {
    if (this.#network.isOffline()) return;
    console.error('SentryService :', value);
    const error = (value as { originalError?: unknown } | null)?.originalError ?? value;
    this.#crashes.capture(error, { id: student?.remoteId ?? 'guest' });
  }
}
