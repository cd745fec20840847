import type { ServiceError } from '../../core/errors/service-error';
import { isRecord } from '../../core/util/json';
import { fieldsInError } from '../certificate-rules';

export const STEPS = [
  'address',
  'centers',
  'map',
  'slot',
  'neph',
  'phone',
  'recap',
  'result',
] as const;
export type Step = (typeof STEPS)[number];

/** What the student's registration certificate allows; "unknown" when the papers did not come. */
export type Candidate = 'eligible' | 'underAge' | 'undeclared' | 'unknown';

export const percentOf = (step: Step): number =>
  Math.floor((100 * (STEPS.indexOf(step) + 1)) / STEPS.length);

/** Only an eligible candidate gets past the NEPH; one who has just declared it skips the phone. */
export function stepAfter(step: Step, candidate: Candidate): Step {
  if (step === 'slot') return candidate === 'eligible' ? 'phone' : 'neph';
  if (step === 'neph') return candidate === 'eligible' ? 'recap' : 'neph';
  return STEPS[STEPS.indexOf(step) + 1] ?? step;
}

/** "other": the school holds another test than the one chosen. */
export type Outcome =
  'booked' | 'other' | 'slot_gone' | 'poste_unavailable' | 'neph_error' | 'neph_form_error';

/** Where Back leads. A choice that was restored after a payment has no steps behind it. */
export function stepBefore(
  step: Step,
  outcome: Outcome | null,
  usingBasket: boolean,
): Step | 'leave' | 'reset' {
  if (step === 'address' || outcome === 'booked' || outcome === 'other') return 'leave';
  if (step === 'result' || usingBasket) return 'reset';
  return step === 'phone' ? 'slot' : STEPS[STEPS.indexOf(step) - 1]!;
}

const MAINTENANCE = /Le service est (momentanément )?indisponible/;
const NEPH_DATA = ['nom', 'prenom', 'genre', 'dateNaissance'];

/** The school or its operator says why: no gateway's word for an answer that did not come. */
export const hasReason = (error: ServiceError): boolean =>
  Boolean(isRecord(error.body) && error.body['msg']) || fieldsInError(error).length > 0;

/** A message goes before the fields; of these, the last one that we know decides. */
export function refusalOutcome(error: ServiceError): Outcome {
  const message = isRecord(error.body) && error.body['msg'];
  if (message) return MAINTENANCE.test(String(message)) ? 'poste_unavailable' : 'slot_gone';
  const field = fieldsInError(error).findLast((it) => it === 'neph' || NEPH_DATA.includes(it));
  if (!field) return 'slot_gone';
  return field === 'neph' ? 'neph_error' : 'neph_form_error';
}
