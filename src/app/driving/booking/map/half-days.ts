/*
 * Draws two rows of half-days, one for mornings and one for the rest of the day, with a cell for
 * each day passed in. Each row carries a key, and that key picks the flag to read from a day. A
 * true flag colours the cell and adds the word "libre", a false one adds "complet", so the state
 * does not rest on colour alone.
 */
import { Component, inject, input } from '@angular/core';
import { DateService } from '../../../core/util/date-service';

export interface HalfDay {
  /** "2026-03-02" */
  date: string;
  am: boolean;
  pm: boolean;
}

/** The free mornings and afternoons of the next days. With the class `stacked` each name has its own line. */
@Component({
  selector: 'half-days',
  template: `
    @for (half of halves; track half.key) {
      <span>{{ half.name }}</span>
      <span class="days">
        @for (day of days(); track day.date) {
          <b [class.free]="day[half.key]">
            {{ dates.write(day.date, 'Mar. 5') }}
            <span class="spoken">{{ day[half.key] ? 'libre' : 'complet' }}</span>
          </b>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto 1fr;
      align-items: center;
      gap: var(--space-1) var(--space-2);
      color: var(--color-neutral-2);
      font: var(--type-label);
    }
    :host(.stacked) {
      grid-template-columns: 1fr;
    }
    .days {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: var(--space-1);
    }
    b {
      position: relative;
      min-width: 58px;
      padding: var(--space-1) 0;
      border-radius: 8px;
      font-weight: 400;
      text-align: center;
    }
    :host(.stacked) b {
      flex: 1;
    }
    .free {
      background: var(--free-ground, var(--color-primary-4));
      color: var(--color-primary-1);
      font-weight: 700;
    }
    /* A name and three days no longer fit on a line. */
    @media (width < 372px) {
      :host {
        grid-template-columns: 1fr;
      }
      b {
        flex: 1;
      }
    }
  `,
})
export class HalfDays {
  /**
   * Cells keep the order given here, and each is tracked by its date, so a date should come once.
   * An empty list leaves the two names without cells.
   */
  readonly days = input.required<readonly HalfDay[]>();

  protected readonly dates = inject(DateService);
  /**
   * The keys must stay literal types: widened to string, they could no longer index a HalfDay in
   * the template.
   */
  protected readonly halves = [
    { key: 'am', name: 'Matin' },
    { key: 'pm', name: 'Après-midi / soir' },
  ] as const;
}
