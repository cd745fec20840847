/*
 * Shows one paper with its state, its files and the actions still open. What it displays is
 * computed from the paper input, so a new paper from the host updates the card. Edit and delete
 * carry no data: the host knows which paper it passed in.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { DateService } from '../../../core/util/date-service';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { QrnIcon } from '../../../ui';
import type { OfficialPaper } from '../../offered/official-paper';
import { paperView } from '../paper-view';

/** A paper that the school has: how it stands, and what the student can still do with it. */
@Component({
  selector: 'sent-paper',
  imports: [QrnIcon],
  templateUrl: './sent-paper.html',
  styleUrl: './sent-paper.css',
})
export class SentPaper {
  readonly paper = input.required<OfficialPaper>();
  readonly edit = output();
  readonly delete = output();

  readonly #dates = inject(DateService);
  readonly #navigation = inject(NavigationService);

  protected readonly view = computed(() => paperView(this.paper()));
  protected readonly since = computed(() => {
    // Gives " le 05/03/2024", with a space in front to follow other text. Without a date the empty
    // result is returned, so no lone "le" appears.
    const day = this.#dates.write(this.paper().confirmed_at, '05/03/2024');
    return day && ` le ${day}`;
  });

  protected show(url: string): void {
    void this.#navigation.open(url, { target: '_system', forceOutLink: true });
  }
}
