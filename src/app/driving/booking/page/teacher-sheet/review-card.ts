/*
 * Shows one review: name, words, rate and date. A review without a comment gets a stock sentence
 * if its rate has one, in grey to set it apart from a student's own words.
 */
import { Component, computed, input } from '@angular/core';
import { QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import type { TeacherReview } from '../../offered/teachers';

const SILENT = "L'élève n'a pas laissé de commentaire mais sa note de";
/**
 * Rates without an entry give undefined, and the template then leaves the paragraph out: a silent
 * 3 shows its stars and date alone.
 */
const WITHOUT_COMMENT: Partial<Record<number, string>> = {
  5: `${SILENT} 5/5 en dit long. Tout roule !`,
  4: `${SILENT} 4/5 indique que tous les feux sont au vert !`,
};

@Component({
  selector: 'review-card',
  imports: [DateAsPipe, QrnIcon],
  template: `
    <b>{{ review().student_name }}</b>
    @if (words()) {
      <p [class.grey]="!review().comment">{{ words() }}</p>
    }
    <p class="stars">
      <qrn-icon name="StarFill" size="smallIcon" />{{ review().rate }}
      <span class="grey">Le {{ review().posted_at | dateAs: '05/03/2024' }}</span>
    </p>
  `,
  styleUrl: '../steps.css',
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
      overflow-wrap: anywhere;
    }
    span {
      margin-left: var(--space-2);
    }
  `,
  host: { role: 'article' },
})
export class ReviewCard {
  readonly review = input.required<TeacherReview>();

  /**
   * `||` and not `??`, so that an empty comment also gives way to the stock sentence.
   */
  protected readonly words = computed(
    () => this.review().comment || WITHOUT_COMMENT[this.review().rate],
  );
}
