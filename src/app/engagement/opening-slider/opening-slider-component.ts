/*
 * Shows one testimonial drawn at random and reports to the statistics that its offer was viewed or
 * clicked. Both events carry the same `#item`, tagged with the testimonial drawn. The student then
 * goes on to `tunnelpaiementv2` or closes the page, and `#home` decides where closing or going
 * back leads.
 */
import { Location } from '@angular/common';
import { Component, DestroyRef, inject } from '@angular/core';
import { first } from 'rxjs';
import { StatsService } from '../../core/outlets/stats-service';
import { AppInitService } from '../../core/start-up/app-init-service';
import { ownsTraining } from '../../core/student/owns-training';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { QrnPicture } from '../../ui/picture/qrn-picture';
import { SceneComponent } from '../../ui/scene/scene';
import { testimonials } from './testimonials';

/** What a student says of the school, for one who has not bought any driving yet. */
@Component({
  selector: 'opening-slider-comp',
  imports: [QrnIcon, QrnPicture, SceneComponent],
  templateUrl: './opening-slider-component.html',
  styleUrl: './opening-slider-component.css',
})
export class OpeningSliderComponent {
  readonly #navigation = inject(NavigationService);
  readonly #location = inject(Location);
  readonly #stats = inject(StatsService);
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);

  /**
   * Drawn once, so the page and the events agree. `Math.random()` stays below 1 and the index in
   * range: of 4 testimonials, 0.99 picks index 3. The list must not be empty, and this field must
   * stand before `#item`, which reads its tag.
   */
  protected readonly shown = testimonials[Math.floor(testimonials.length * Math.random())]!;
  protected readonly stars = Array.from({ length: 5 }, (_, i) => i);
  readonly #item = {
    item_id: 'big_pack',
    item_promo_type: 'regular',
    item_location_id: 'marketingopen',
    item_location_format: 'modale',
    item_promo_content: this.shown.tag,
  };

  constructor() {
    // Events count from the end of start-up on.
    const viewed = inject(AppInitService)
      .onStepChange()
      .pipe(first(({ initDone }) => initDone))
      .subscribe(() => this.#stats.send({ name: 'item:viewed', payload: { item: this.#item } }));
    // A student who leaves before start-up has ended is not reported as having viewed the offer.
    inject(DestroyRef).onDestroy(() => viewed.unsubscribe());
  }

  protected learnMore(): void {
    this.#stats.send({ name: 'item:clicked', payload: { item: this.#item } });
    // Going back from there leads home.
    this.#location.replaceState(this.#home);
    // Comes after `replaceState`, which rewrites the present history entry; the other way round it
    // could hit the entry of the page being opened.
    void this.#navigation.open('tunnelpaiementv2');
  }

  protected close(): void {
    void this.#navigation.open(this.#home, { replace: true });
  }

  get #home(): string {
    // Read at each call, so a purchase made meanwhile counts. `accueil` needs both conditions: a
    // prospect gets `code` whatever the purchases say.
    const owns = ownsTraining(this.#purchases.summary());
    return !this.#student.isProspect && owns ? 'accueil' : 'code';
  }
}
