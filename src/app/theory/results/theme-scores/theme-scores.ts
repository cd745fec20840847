/*
 * Shows one card per theme with its count and a bar, or a waiting or failure message in their
 * place. The parent passes the state and the list through one input, so the three views exclude
 * each other.
 */
import { Component, input } from '@angular/core';
import type { ThemeScore } from '../score';
import { MissingPart } from '../missing-part/missing-part';

/** The share of right answers by theme. */
@Component({
  selector: 'theme-scores',
  imports: [MissingPart],
  template: `
    @let shown = themes();
    @if (shown === 'loading') {
      <div class="waits" role="status">
        <i class="spinner orange"></i>
        <p>Calcul de la répartition de tes réponses en cours...</p>
      </div>
    } @else if (shown === 'failed') {
      <missing-part text="Nous n’avons pas pu calculer la répartition par thématique." />
    } @else {
      @for (theme of shown; track theme.name) {
        <div class="card">
          <h3>{{ theme.name }}</h3>
          <b>{{ theme.score }}/{{ theme.total }}</b>
          <div class="progress-bar"><i [style.--p]="theme.percent + '%'"></i></div>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }
    .card {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: var(--space-3);
    }
    h3 {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .progress-bar {
      grid-column: 1 / -1;
    }
    .waits {
      display: grid;
      justify-items: center;
      gap: var(--space-4);
      padding: var(--space-8) var(--space-4);
      text-align: center;
    }
  `,
})
export class ThemeScores {
  /**
   * The strings are tested first, and whatever remains is drawn as a list; an empty one draws
   * nothing. Names must be unique because they key the loop, which holds for themeScores as it
   * groups by name. Its percentages are rounded down: 2 of 3 fills 66% of the bar.
   */
  readonly themes = input.required<readonly ThemeScore[] | 'loading' | 'failed'>();
}
