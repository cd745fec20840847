/*
 * Shows a price and two ways out of the sign-up, and emits the link chosen, leaving it to the
 * parent to open it. Both ways pass through one private method that reports the click and lets
 * only the first choice through. The price is computed from the offers, the student and the
 * purchases.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { StatsService } from '../../../core/outlets/stats-service';
import { OffersService } from '../../../core/records/offers-service';
import { PurchasesState } from '../../../core/student/purchases-state';
import { CurrentStudent } from '../../../core/student/current-student';
import { DateService } from '../../../core/util/date-service';
import { QrnPicture, SceneComponent } from '../../../ui';
import { AutoFocus } from '../../../ui/scroll-bar/auto-focus';
import { packPrice } from '../pack-price';

/** Ends the sign-up: on to the free theory training, or a look at the offers. */
@Component({
  selector: 'good-choice',
  imports: [AutoFocus, QrnPicture, SceneComponent],
  templateUrl: './good-choice.html',
  styleUrl: './good-choice.css',
})
export class GoodChoice {
  /** A link to open. */
  readonly chosen = output<string>();

  readonly #stats = inject(StatsService);
  readonly #student = inject(CurrentStudent);
  readonly #offers = inject(OffersService);
  readonly #purchases = inject(PurchasesState);
  readonly #dates = inject(DateService);
  /**
   * Goes from false to true and is not reset, so one instance of the component emits at most one
   * link.
   */
  readonly #left = signal(false);

  /** Until their own offers are here it is only known from which price on. */
  protected readonly price = computed(() => {
    // `packPrice` gets null while the offers are not known, even if the student is already loaded.
    const buyer = this.#offers.studentCustomOffersRecord.known() ? this.#student.student : null;
    return packPrice(buyer, this.#purchases.summary(), this.#dates);
  });
  protected readonly lines = [
    { picture: 'open-book', text: 'Un livret de code papier' },
    { picture: 'graduation-cap', text: 'Un accès illimité à nos experts du code' },
    {
      picture: 'automobile',
      text: 'Tes heures de conduite sur boîte manuelle ou automatique',
    },
  ];

  protected redirectToCode(): void {
    this.#leave('vers_code', 'serie-discovery');
  }

  protected redirectToPermis(): void {
    this.#leave('vers_pack_permis', 'offres');
  }

  #leave(label: string, link: string): void {
    // The flag is set before anything is sent, so a double tap, or a tap on the other button,
    // neither counts twice nor opens a second link.
    if (this.#left()) return;
    this.#left.set(true);
    this.#stats.send({ name: 'button:click', payload: { category: 'register', label } });
    this.chosen.emit(link);
  }
}
