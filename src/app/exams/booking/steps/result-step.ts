/*
 * Tells the student how the visit ended and offers one button to go on. The outcome picks an entry
 * of the results table, which supplies the picture, the texts and what the button does. The wizard
 * adds the test concerned, when it knows one that the student has not just seen.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { ucfirst } from '../../../core/util/utils';
import { EmojiText } from '../../../ui/text/emoji-text';
import { CodeExamReservation } from '../code-exam-reservation';
import { ExamWizard } from '../exam-wizard';
import type { Outcome } from '../wizard-rules';
import { results } from './results';

/**
 * Paragraphs are tracked by their own text, so those of one screen should differ from each other.
 */
@Component({
  selector: 'result-step',
  imports: [EmojiText],
  template: `
    @let shown = screen();
    <div class="words" role="status">
      <img alt="" [src]="shown.picture" [class.joy]="outcome() === 'booked'" />
      <h1>
        {{ shown.title }} <em>{{ shown.highlight }}</em>
      </h1>
      @if (unread(); as test) {
        <p class="card">
          <b>{{ test }}</b>
        </p>
      }
      @for (text of shown.paragraphs; track text) {
        <p><emoji-text [text]="text" /></p>
      }
    </div>
    <button type="button" class="btn primary" (click)="goOn()">{{ shown.button }}</button>
  `,
  styleUrl: './step.css',
  styles: `
    .words {
      display: grid;
      justify-items: center;
      gap: var(--space-3);
      margin-block: auto;
      text-align: center;
    }
    img {
      width: 96px;
      height: 96px;
    }
    .joy {
      width: 200px;
      height: 200px;
    }
  `,
})
export class ResultStep {
  readonly outcome = input.required<Outcome>();

  readonly #wizard = inject(ExamWizard);
  readonly #navigation = inject(NavigationService);
  readonly #reservation = inject(CodeExamReservation);
  protected readonly screen = computed(() => results[this.outcome()]);
  /** A test that is not the one which the student has just read on the recap. */
  protected readonly unread = computed(() => {
    // With outcome 'booked' and a chosen slot this is truthy, so the card stays away. With
    // 'other', or when nothing was chosen in this visit, it is falsy and the booked test is shown,
    // if there is one.
    const isRead = this.outcome() !== 'other' && this.#wizard.chosen();
    const test = this.#wizard.booked();
    return !isRead && test && ucfirst(this.#reservation.inWords(test));
  });

  protected goOn(): void {
    // Both are read before the reset, which clears the outcome that this screen was picked by.
    const { resets, link } = this.screen();
    // Comes before the navigation, so a student who returns to this wizard starts again at the
    // address. Without a link, the reset alone takes the student there.
    if (resets) this.#wizard.reset();
    if (link === 'code') void this.#navigation.goOn(link);
    else if (link) void this.#navigation.open(link);
  }
}
