/*
 * Connects the address search and the map of far points to the lookup that the funnel holds, so a
 * found place is still there when the student comes back to this step.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { AddressSearch } from '../../kit/address-search/address-search';
import { FarMap } from '../../kit/far-map';
import { PointCard } from '../../kit/point-card';
import { StepAction } from '../../kit/step-action';
import { FirstFunnel } from '../first-funnel';

/** Where the student wants to drive; far from any meeting point, the nearest ones show. */
@Component({
  selector: 'tunnel-location-comp',
  imports: [AddressSearch, FarMap, PointCard, StepAction],
  templateUrl: './location-step.html',
  styleUrl: '../../kit/step.css',
})
export class LocationStep {
  protected readonly funnel = inject(FirstFunnel);
  protected readonly lookup = this.funnel.lookup;
  protected readonly far = computed(() => this.lookup.found()?.far ?? []);
  /**
   * Falls back to the first point whenever the list changes, so an old index never points into a
   * new list.
   */
  protected readonly active = linkedSignal({ source: this.far, computation: () => 0 });
}
