/*
 * Fetches the feature flags of the current account and holds them per student. `init` empties the
 * flags, asks the content server and stores the answer, while `flags` gives whatever is held at
 * that moment.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { HttpService } from '../http/http-service';
import { contentBase, segment } from '../http/own-servers';
import { GUEST_ID } from '../student/student';
import { CurrentStudent } from '../student/current-student';
import { perStudent } from '../student/per-student';
import { isRecord } from '../util/json';

export type FeatureFlags = Record<string, unknown>;

/** What is switched on for the present account. */
@TraceMethods('FeatureFlagsService')
@Service()
export class FeatureFlagsService {
  readonly #http = inject(HttpService);
  readonly #student = inject(CurrentStudent);
  readonly #flags = perStudent<FeatureFlags>({});

  get flags(): FeatureFlags {
    return this.#flags();
  }

  /** Until the answer is there, nothing is switched on. */
  async init(): Promise<void> {
    // Emptied before the request, so that old flags don't stay on while the answer is awaited or
    // after it fails.
    this.#flags.set({});
    const keep = this.#flags.keeper();
    const flags = await this.fetchFeatureFlags();
    keep(() => flags);
  }

  async fetchFeatureFlags(): Promise<FeatureFlags> {
    const remoteId = this.#student.student?.remoteId;
    // Without a remote id, or with the guest's, there is no account to ask about, and no request
    // is made.
    if (!remoteId || remoteId === GUEST_ID) return {};
    const address = `${contentBase()}/account/${segment(remoteId)}/features`;
    const options = { name: 'Feature Flags', quietly: true };
    const answer = await this.#http.get<unknown>(address, options);
    // A failed request and an answer that is no record both count as no flags.
    return answer.ok && isRecord(answer.value) ? answer.value : {};
  }
}
