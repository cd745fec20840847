import { inject, Service } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { HttpService } from '../http/http-service';
import { contentBase } from '../http/own-servers';
import type { Result } from '../result';
import { safeJson, withoutSecrets } from './secrets';
import type { DebugReport } from './support-report';

/** "record" while it runs, "send" while the report is on its way, then "sended" or "failed". */
export type RecordingMode = 'record' | 'send' | 'sended' | 'failed' | null;

/** Recording for the support: whether it runs, and where its report goes. */
@Service()
export class EasyDebugService {
  readonly #http = inject(HttpService);
  #report: DebugReport | null = null;

  readonly recordingModeChanged$ = new BehaviorSubject<{ recordingMode: RecordingMode }>({
    recordingMode: null,
  });

  constructor() {
    if (environment.env !== 'local') return;
    Object.assign(globalThis, { recordForSupport: () => this.setRecordingMode('record') });
  }

  setRecordingMode(recordingMode: RecordingMode): void {
    this.recordingModeChanged$.next({ recordingMode });
  }

  /** Without a report it sends the last one again. */
  async sendReport(report: DebugReport | null = this.#report): Promise<void> {
    this.#report = report;
    const answer = await this.postLogs(report);
    this.setRecordingMode(answer.ok ? 'sended' : 'failed');
  }

  postLogs(report: DebugReport | null): Promise<Result<unknown>> {
    const body = { debug_report: { report: withoutSecrets(safeJson(report)) } };
    return this.#http.post(`${contentBase()}/debug_report`, body, { name: 'Support Report' });
  }
}
