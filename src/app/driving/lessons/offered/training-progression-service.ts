/*
 * Fetches the training progression and evens out the gaps in the answer, so that callers get a
 * number and a list. A failure is handed on untouched, and an empty answer is a success that holds
 * null.
 */
import { inject, Service } from '@angular/core';
import { HttpService } from '../../../core/http/http-service';
import { accountBase } from '../../../core/http/own-servers';
import { type Result, success } from '../../../core/result';

export interface TrainingProgression {
  totalHoursDone: number;
  steps: readonly unknown[];
}

/**
 * Each part may be absent or null, and the hours may come as text.
 */
interface Sent {
  values?: { total_hours_done?: number | string | null } | null;
  steps?: unknown[] | null;
}

@Service()
export class TrainingProgressionService {
  readonly #http = inject(HttpService);

  /** Null when the server has nothing to say. */
  async fetchTrainingProgression(): Promise<Result<TrainingProgression | null>> {
    const address = `${accountBase('3')}/training_progression`;
    const answer = await this.#http.get<Sent | null>(address, { name: 'Training Progression' });
    if (!answer.ok) return answer;
    if (!answer.value) return success(null);
    const { values, steps } = answer.value;
    // "12.5" becomes 12.5. A missing value or unreadable text gives NaN, which `|| 0` turns into
    // 0.
    return success({ totalHoursDone: Number(values?.total_hours_done) || 0, steps: steps ?? [] });
  }
}
