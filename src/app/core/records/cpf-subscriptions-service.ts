/*
 * Holds the subscriptions paid by the training account, acknowledges their welcome and asks how
 * far a request for funding is. The list sits in an `AccountRecord`; an accepted acknowledgement
 * makes that record load again, so `video_displayable` comes from the server and is never changed
 * here. The funding step is fetched at each call and isn't stored.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { UserErrorHandlerService } from '../errors/user-error-handler-service';
import { HttpService } from '../http/http-service';
import { accountBase, segment } from '../http/own-servers';
import { NetworkService } from '../network/network-service';
import { success, type Result } from '../result';
import type { Student } from '../student/student';
import { AccountRecord, ofAccount } from './account-record';
import {
  buildCPFSubscriptionsFromRawData,
  type CPFEligibilityStep,
  type CPFSubscription,
} from './cpf-subscription';

/**
 * Shared by the record and the step request, so failures of both carry the same service and code.
 */
const REPORT = { service: 'cpf-subscriptions', errorCode: 'gsfgbuid' } as const;

@TraceMethods('CPFSubscriptionsService', { secret: ['getCPFEligibilitySteps'] })
@Service()
export class CPFSubscriptionsService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #errors = inject(UserErrorHandlerService);

  readonly CPFSubscriptionsRecord = new AccountRecord<CPFSubscription>({
    address: ofAccount('cpf_subscriptions'),
    key: 'CPFSubscriptions',
    build: buildCPFSubscriptionsFromRawData,
    report: REPORT,
  });

  get CPFSubscriptions(): readonly CPFSubscription[] {
    return this.CPFSubscriptionsRecord.list();
  }

  /** The student has seen the welcome of these subscriptions; without network nothing is sent. */
  async updateExamReservationDisplayed(
    { remoteId }: Student,
    ids: readonly string[],
  ): Promise<Result<unknown>> {
    // Callers see a success here although the server knows nothing of it, so the welcome remains
    // due there.
    if (this.#network.isOffline()) return success(null);
    const address = ofAccount('cpf_subscriptions/display_modal')(remoteId);
    const seen = { cpf_subscription_ids: ids };
    const answer = await this.#http.post(address, seen, { quietly: true });
    // Not awaited: the caller gets its answer at once, and the list follows when the reload ends.
    // After a refusal there is nothing new to load.
    if (answer.ok) void this.CPFSubscriptionsRecord.reload({ quietly: true });
    return answer;
  }

  /** `secureId` comes from the link that the student got; null when there is no way to ask. */
  async getCPFEligibilitySteps(secureId: string): Promise<Result<CPFEligibilityStep | null>> {
    if (!secureId || this.#network.isOffline()) return success(null);
    // The id in the link identifies the request, so this address needs no student, unlike those
    // built with `ofAccount`.
    const address = `${accountBase()}/cpf_subscription/${segment(secureId)}/step`;
    const answer = await this.#http.get<{ data?: CPFEligibilityStep }>(address);
    // A good answer without `data` gives null, the same as having no way to ask.
    if (answer.ok) return success(answer.value?.data ?? null);
    // Reported here and also returned, so a caller that shows the failure itself should know that
    // it was already added.
    this.#errors.addError({ criticity: 1, platform: 'both', data: answer.error, ...REPORT });
    return answer;
  }
}
