/*
 * Renders one paragraph in two manners: with a number it stands alone under a larger heading such
 * as "2. Title", without one it is a part of a longer page under a lower heading. The picture is
 * left out when the paragraph has no photo or when loading it fails, and the text stays readable
 * either way.
 */
import { Component, computed, input, signal } from '@angular/core';
import { ucfirst } from '../../../core/util/utils';
import { ChangeOriginalToPipe, FormatZazLessonPipe } from '../../../ui/pipes/course-content';
import type { ZazLessonParagraph } from '../offered/zaz-lesson';

/** A paragraph of a lesson: title, picture, text. */
@Component({
  selector: 'lesson-paragraph',
  imports: [ChangeOriginalToPipe, FormatZazLessonPipe],
  template: `
    @if (number()) {
      <h2>{{ number() }}. {{ title() }}</h2>
    } @else {
      <h3>{{ title() }}</h3>
    }
    @if (paragraph().photo && !pictureFailed()) {
      <img
        [src]="paragraph().photo | changeOriginalTo: 'medium'"
        [alt]="paragraph().title"
        width="767"
        height="326"
        (error)="pictureFailed.set(true)"
      />
    }
    <div class="text" [innerHTML]="text() | formatZazLesson"></div>
  `,
  styles: `
    :host(:not([hidden])) {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
      scroll-margin-top: var(--below-bar);
    }
    h2,
    h3 {
      font: var(--type-title);
    }
    img {
      width: 100%;
      height: auto;
      border-radius: var(--radius);
      background: var(--color-neutral-4);
    }
    .text {
      overflow-wrap: anywhere;
    }
  `,
})
export class LessonParagraph {
  readonly paragraph = input.required<ZazLessonParagraph>();
  /** Its place in the lesson, when it stands alone. */
  readonly number = input<number>();

  /**
   * Capitalised for the heading only; the picture's alternative text takes the title as it is.
   */
  protected readonly title = computed(() => ucfirst(this.paragraph().title));
  /**
   * The capital is set on the raw text, before the template's pipe formats it.
   */
  protected readonly text = computed(() => ucfirst(this.paragraph().text));
  /** Without a network the words are read without it. */
  protected readonly pictureFailed = signal(false);
}
