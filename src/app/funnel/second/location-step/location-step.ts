/*
 * Presents the result of the funnel's address lookup in one of two ways: a map when the nearest
 * point is far, or news of the instructors when points are near. Both derive from the same lookup,
 * so they are never set together.
 */
import { Component, computed, inject } from '@angular/core';
import { AddressSearch } from '../../kit/address-search/address-search';
import { FarMap } from '../../kit/far-map';
import { PointCard } from '../../kit/point-card';
import { StepAction } from '../../kit/step-action';
import { availabilityNews } from '../active-points';
import { SecondFunnel } from '../second-funnel';

/** Where the student wants to drive, and who teaches there. */
@Component({
  selector: 'app-funnel-location-step',
  imports: [AddressSearch, FarMap, PointCard, StepAction],
  templateUrl: './location-step.html',
  styleUrls: ['../../kit/step.css', './location-step.css'],
  host: { '[class.far]': 'far()' },
})
export class LocationStep {
  protected readonly funnel = inject(SecondFunnel);
  protected readonly lookup = this.funnel.lookup;
  /**
   * Needs the place as well as the points, because the map shows both. It is null otherwise, which
   * also removes the `far` class from the host.
   */
  protected readonly far = computed(() => {
    const [found, place] = [this.lookup.found(), this.lookup.place()];
    return found?.isFar && place ? { points: found.points, here: place.position } : null;
  });
  /**
   * Can be null even for near points, when no instructors are counted.
   */
  protected readonly news = computed(() => {
    const found = this.lookup.found();
    return found && !found.isFar ? availabilityNews(found) : null;
  });
}
