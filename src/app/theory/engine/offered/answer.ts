import type { ServiceError } from '../../../core/errors/service-error';
import { BaseModel } from '../../../core/records/base-model';
import { isToldAlready } from '../../../shell/page/refusal-text';

/**
 * Why an answer was not taken: "launchMaj" (the question bank must be updated), "delSession" (nobody
 * knows the session), "error" (not sent: it counts nowhere and can be sent again), "signedOut" (the
 * student is told already).
 */
export type Untaken = 'launchMaj' | 'delSession' | 'error' | 'signedOut';

export const whyUntaken = (error: ServiceError): Untaken =>
  isToldAlready(error) ? 'signedOut' : 'error';

/** The student's answer to one question of a session. */
export class Answer extends BaseModel {
  /** The server's; null for an answer kept on the device only. */
  declare readonly id: string | null;
  declare readonly state: 'right' | 'false';
  declare readonly serieId: string;
  declare readonly timespent: number | null;
  declare readonly updatedAt: string;
  declare readonly sessionId: string;
  declare readonly questionId: string;
  /** The chosen letters, in capitals or not. */
  declare readonly answer: readonly string[];
}
