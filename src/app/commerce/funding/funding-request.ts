import { computed, signal } from '@angular/core';
import type { CPFEligibilityStep } from '../../core/records/cpf-subscription';
import type { Result } from '../../core/result';

type Status = CPFEligibilityStep['status'];
type Reading = Result<Partial<CPFEligibilityStep> | null>;

const STEPS: Record<Status, 1 | 2 | 3> = {
  'typeform to complete': 1,
  'contract to sign': 2,
  'not eligible': 3,
  validated: 3,
  accepted: 3,
  canceled: 3,
};
const PAUSE = 2000;
const READINGS = 3;
/** The answers that speak against the id; any other failure is ours. */
const WRONG_ID = [400, 403, 404, 422];

const isStep = (record: Partial<CPFEligibilityStep> | null): record is CPFEligibilityStep =>
  Object.hasOwn(STEPS, record?.status ?? '');

/** How far a request for funding is. The server needs a moment, so it is read up to three times. */
export class FundingRequest {
  readonly #read: () => Promise<Reading>;
  readonly #after: (time: number, work: () => void) => void;
  readonly #record = signal<CPFEligibilityStep | null>(null);
  readonly #error = signal<'secureId' | 'empty' | null>(null);
  readonly #stalled = signal(false);
  readonly #checking = signal(false);
  #newest = 0;

  /** Null until it has come, and after an error. */
  readonly record = computed(() => (this.#error() ? null : this.#record()));
  /** Final for the visit. */
  readonly error = this.#error.asReadonly();
  /** The form that the student has sent did not move the request on. */
  readonly stalled = this.#stalled.asReadonly();
  readonly checking = this.#checking.asReadonly();
  readonly activeStep = computed(() => STEPS[this.#record()?.status ?? 'typeform to complete']);

  constructor(read: () => Promise<Reading>, after: (time: number, work: () => void) => void) {
    this.#read = read;
    this.#after = after;
  }

  /** Ends with the first reading; the others follow by themselves. */
  start(): Promise<void> {
    this.#checking.set(true);
    return this.#check(++this.#newest);
  }

  /** The student has sent the form. */
  sent(): void {
    if (this.#error()) return;
    const series = ++this.#newest;
    this.#checking.set(true);
    this.#stalled.set(false);
    this.#after(PAUSE, () => void this.#check(series));
  }

  /** The student looks at the page again, and may have signed meanwhile, or not yet. */
  cameBack(): void {
    if (this.#checking() || this.record()?.status !== 'contract to sign') return;
    this.#checking.set(true);
    void this.#check(++this.#newest, true);
  }

  async #check(series: number, mayRest = false, nth = 1): Promise<void> {
    if (series !== this.#newest) return;
    const reading = await this.#read();
    if (series !== this.#newest) return;
    const record = reading.ok && isStep(reading.value) ? reading.value : null;
    const hasMoved = record !== null && record.status !== this.#record()?.status;
    const isWrongId = !reading.ok && WRONG_ID.includes(reading.error.status ?? 0);
    if (!hasMoved && !isWrongId && nth < READINGS) {
      return this.#after(PAUSE, () => void this.#check(series, mayRest, nth + 1));
    }
    this.#checking.set(false);
    if (mayRest && !hasMoved) return;
    // Each new record brings a fresh form.
    if (record) this.#record.set({ ...record });
    else this.#error.set(isWrongId ? 'secureId' : 'empty');
    this.#stalled.set(!hasMoved);
  }
}
