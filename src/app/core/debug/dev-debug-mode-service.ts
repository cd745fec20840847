import { inject, Service } from '@angular/core';
import { HttpService } from '../http/http-service';
import { SESSION } from '../http/shared-session';
import { contentBase, segment } from '../http/own-servers';
import { StorageService } from '../store/storage-service';
import { isRecord, parsed } from '../util/json';
import { showCopy } from './show-copy';

type Snapshot = Record<string, unknown>;

/** Shows the support what a student saw: a report's copy of the store takes the place of ours. */
@Service()
export class DevDebugModeService {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);

  /** The store holds a replayed snapshot. */
  transformed = false;
  report: Record<string, unknown> | null = null;

  async init(): Promise<void> {
    this.transformed = Boolean(await this.#storage.get('transformed'));
    this.report = this.transformed ? await this.#storage.get('report') : null;
  }

  /** The report's copy of the store; null when there is no such report. */
  async fetchLogs(id: string): Promise<Snapshot | null> {
    // It comes from a link that anybody can write.
    if (!/^[\w-]+$/.test(id)) return null;
    const address = `${contentBase()}/debug_report/${segment(id)}`;
    const answer = await this.#http.get<{ data?: { attributes?: { report?: string } } }>(address, {
      name: 'Support Report',
    });
    const report = answer.ok ? parsed(String(answer.value?.data?.attributes?.report)) : null;
    if (!isRecord(report) || !isRecord(report['storage'])) return null;
    this.report = report;
    return report['storage'];
  }

  /** True when the snapshot is in place; otherwise nothing has changed. */
  async transformStorageData(id: string): Promise<boolean> {
    const snapshot = await this.fetchLogs(id);
    if (!snapshot) return false;
    if (!(await showCopy(this.#storage, snapshot, SESSION))) return false;
    await this.#storage.set('report', this.report);
    this.transformed = true;
    return true;
  }
}
