/*
 * Asks the content server for the latest version number and, on a phone outside a frame, for
 * messages about the running version. `onInit` starts both requests together. Messages that pass
 * the checks are added to a list and announced on a subject. Publishing doesn't mark them as seen:
 * that takes a separate call to `markMessageAsSeen`, without which they come again at the next
 * fetch.
 */
import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device/device';
import { TraceMethods } from '../debug/trace-methods';
import { SentryService } from '../errors/sentry-service';
import type { ServiceError } from '../errors/service-error';
import { HttpService } from '../http/http-service';
import { contentBase } from '../http/own-servers';
import { StorageService } from '../store/storage-service';
import { isRecord } from '../util/json';

export interface VersionMessage {
  id: string | number;
  /** Markup. */
  message: string;
  action: string;
  /** The student can't go on without the update. */
  force_update: boolean;
  cta_name: string;
}

/**
 * The message with id 7 is remembered under 'version_message_seen_7'.
 */
const seenKey = (id: string | number) => `version_message_seen_${id}`;

/** What the school has to say to students with this version of the phone application. */
@TraceMethods('MessageInfoVersionService')
@Service()
export class MessageInfoVersionService {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #device = inject(Device);
  readonly #crashes = inject(SentryService);

  readonly versionMessages: VersionMessage[] = [];
  /**
   * A Subject doesn't repeat past values; whoever subscribes late finds the earlier messages in
   * `versionMessages`.
   */
  readonly versionMessagesObs$ = new Subject<VersionMessage>();
  readonly versionString = environment.version;
  /**
   * Null until the version has been fetched, and also when that fails.
   */
  lastVersion: number[] | null = null;

  async onInit(): Promise<void> {
    const ours = this.#device.isPhone && !this.isRunningInIframe();
    // Both requests are waited for, so `lastVersion` is set only after the messages have been
    // handled.
    const [last] = await Promise.all([
      this.fetchVersion(),
      ours ? this.fetchVersionMessages(this.versionString) : null,
    ]);
    this.lastVersion = this.extractVersion(last);
  }

  async fetchVersion(): Promise<string | null> {
    const address = `${contentBase()}/versions/last_version`;
    const answer = await this.#http.get<{ data?: { attributes?: { number?: string } } }>(address, {
      quietly: true,
    });
    // An answer without a number gives null and no report; only a failed request is reported.
    if (answer.ok) return answer.value?.data?.attributes?.number ?? null;
    this.#report('version', answer.error);
    return null;
  }

  extractVersion(text: string | null): number[] | null {
    // '5.12.3' becomes [5, 12, 3], so that parts compare as numbers and 12 ranks above 9. A part
    // that is no number becomes NaN.
    return text ? text.split('.').map(Number) : null;
  }

  /** Publishes those that this device has not shown yet, and all that force an update. */
  async fetchVersionMessages(version: string): Promise<void> {
    // `onInit` gets here on phones only; 'desktop' is for other callers.
    const platform = this.#device.isPhone ? this.#device.kind : 'desktop';
    const address = `${contentBase()}/versions/info`;
    const answer = await this.#http.get<{ data?: unknown }>(address, {
      query: { version, platform },
    });
    if (!answer.ok) return this.#report('version messages', answer.error);
    const entries = answer.value?.data;
    // Anything but an array counts as no messages. Entries are handled one after another, which
    // keeps the server's order.
    for (const entry of Array.isArray(entries) ? entries : []) {
      const message = versionMessage(entry);
      // Forced messages skip the look into storage, so having been seen doesn't hold them back.
      if (!message || (!message.force_update && (await this.hasMessageBeenSeen(message.id)))) {
        continue;
      }
      this.versionMessages.push(message);
      this.versionMessagesObs$.next(message);
    }
  }

  async hasMessageBeenSeen(id: string | number): Promise<boolean> {
    return Boolean(await this.#storage.get(seenKey(id)));
  }
  async markMessageAsSeen(id: string | number): Promise<void> {
    await this.#storage.set(seenKey(id), true);
  }

  isRunningInIframe(): boolean {
    try {
      return window.self !== window.top;
    } catch {
      // If the comparison throws, the application counts as framed and `onInit` asks for no
      // messages.
      return true;
    }
  }

  #report(what: string, { errorMessage, status }: ServiceError): void {
    const failed = JSON.stringify({ errorMessage, status });
    this.#crashes.sendToSentry(`SoftDeploy: Fail to fetch ${what} ${failed}`);
  }
}

function versionMessage(entry: unknown): VersionMessage | null {
  // Entries without an id, attributes, message or action are dropped one by one; the rest of the
  // answer still counts.
  if (!isRecord(entry) || !entry['id'] || !isRecord(entry['attributes'])) return null;
  const { message, action, force_update, cta_name } = entry['attributes'];
  if (!message || !action) return null;
  return {
    id: entry['id'] as string,
    message: String(message),
    action: String(action),
    force_update: Boolean(force_update),
    cta_name: String(cta_name || ''),
  };
}
