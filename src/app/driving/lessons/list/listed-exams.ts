import { inject, signal } from '@angular/core';
import type { Result } from '../../../core/result';
import type { DrivingExam } from '../offered/driving-exam';
import { ExamenConduiteService } from '../offered/examen-conduite-service';

/** The exams behind the accompaniments of a list, each asked once; a failure stays with its exam. */
export class ListedExams {
  readonly #service = inject(ExamenConduiteService);
  readonly #asked = new Set<string>();
  readonly #answers = signal<Readonly<Record<string, Result<DrivingExam | null> | undefined>>>({});

  of(id: string | null): DrivingExam | null {
    const answer = id && this.#answers()[id];
    return answer && answer.ok ? answer.value : null;
  }

  hasFailed(id: string): boolean {
    const answer = this.#answers()[id];
    return answer?.ok === false && !answer.error.offline;
  }

  /** One that has failed is asked again. */
  async ask(id: string): Promise<void> {
    if (this.#asked.has(id)) return;
    this.#asked.add(id);
    const answer = await this.#service.fetchDrivingExamenById(id);
    if (!answer.ok) this.#asked.delete(id);
    this.#answers.update((answers) => ({ ...answers, [id]: answer }));
  }
}
