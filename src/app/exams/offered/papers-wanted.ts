import { computed, inject, Service } from '@angular/core';
import { CurrentStudent } from '../../core/student/current-student';
import { PurchasesState } from '../../core/student/purchases-state';
import { StudentDocumentsService } from './student-documents-service';

/** Whether a home page shows the NEPH card: to a buyer of whom it is known that they sent no paper. */
@Service()
export class PapersWanted {
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #documents = inject(StudentDocumentsService);
  readonly #noneSent = this.#documents.noneSent;
  readonly #isBuyer = computed(() => this.#purchases.summary().anyPurchases());

  readonly shown = computed(() => this.#isBuyer() && this.#noneSent.value() === true);
  /** The card may come, and this device can't tell. */
  readonly isOpen = computed(() => this.#isBuyer() && this.#noneSent.value() === null);

  /** The last answer holds until the next one has come. */
  recall(): Promise<void> {
    return this.#noneSent.recall();
  }

  async load(): Promise<void> {
    if (!this.#current.isGuest()) await this.#documents.fetchSummary(this.#current.student);
  }
}
