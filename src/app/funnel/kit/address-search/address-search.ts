import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import type { Place } from '../../../platform/map/geocoder';
import { closeOnBack, Screen } from '../../../ui';
import { QrnAddressField } from '../../../ui/map/address-field/qrn-address-field';
import type { PointLookup } from '../point-lookup';
import { StepProblem } from '../step-problem';

/** The address field of a funnel, and why it led to nothing. */
@Component({
  selector: 'address-search',
  imports: [QrnAddressField, StepProblem],
  templateUrl: './address-search.html',
  styleUrl: './address-search.css',
  host: { '(keydown.escape)': 'typing.set(false)' },
})
export class AddressSearch {
  readonly lookup = input.required<PointLookup<unknown>>();
  readonly placeholder = input.required<string>();
  /** On a phone it fills the screen while the student types: the keyboard leaves little room. */
  readonly sheet = input(false);

  readonly #desktop = inject(Screen).desktop;
  private readonly field = viewChild.required(QrnAddressField);
  protected readonly typing = signal(false);
  protected readonly fills = computed(() => this.sheet() && this.typing() && !this.#desktop());

  constructor() {
    closeOnBack(() => this.cancel(), this.fills);
  }

  protected choose(place: Place): void {
    this.typing.set(false);
    void this.lookup().search(place);
  }

  protected cancel(): void {
    this.field().blur();
    this.typing.set(false);
  }

  /** The Tab key must not lead behind the sheet. */
  protected left({ currentTarget, relatedTarget }: FocusEvent): void {
    const isBehind =
      relatedTarget instanceof HTMLButtonElement &&
      !(currentTarget as Element).contains(relatedTarget);
    if (isBehind) this.typing.set(false);
  }
}
