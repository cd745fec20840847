import { computed, inject, Service, signal } from '@angular/core';
import { CurrentStudent } from '../../core/student/current-student';
import { PurchasesState } from '../../core/student/purchases-state';
import { StudentDocumentsService } from './student-documents-service';

/** Whether a home page shows the NEPH card: to a buyer of whom it is known that they sent no paper. */
@Service()
export class PapersWanted {
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #documents = inject(StudentDocumentsService);
  /** The remote id of the student who has sent none. */
  readonly #of = signal<string | null>(null);

  readonly shown = computed(
    () => this.#of() === this.#current.remoteId && this.#purchases.summary().anyPurchases(),
  );

  /** The last answer holds until the next one has come. */
  async load(): Promise<void> {
    const { student, remoteId } = this.#current;
    if (this.#current.isGuest()) return;
    const papers = await this.#documents.fetchSummary(student);
    if (remoteId !== this.#current.remoteId) return;
    this.#of.set(papers.ok && papers.value.noneSent ? remoteId : null);
  }
}
