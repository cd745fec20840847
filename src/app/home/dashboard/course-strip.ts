/*
 * Shows a strip of tiles that lead to the themes of the course. Until loading is over, blank tiles
 * of the same size hold the place; afterwards come the themes or, if there are none, a message.
 * The constructor lowers `#loading` once the course service has settled, and `tiles` follows from
 * it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { numberToArray, ucfirst } from '../../core/util/utils';
import { courseLink } from '../../theory/courses/offered/course-links';
import { themesOf } from '../../theory/courses/offered/course-themes';
import { SquareCardComponent } from '../../theory/courses/offered/square-card/square-card-component';
import { ZazLessonsService } from '../../theory/courses/offered/zaz-lessons-service';
import { SliderDirective } from '../../ui/slider/slider-directive';

const SIZE = { width: 168, height: 152 };
/**
 * Ten tiles with a size but no text or link.
 */
const placeholders = numberToArray(10).map(() => SIZE);

/** A tile for each theme of the course. */
@Component({
  selector: 'course-strip',
  imports: [SliderDirective, SquareCardComponent],
  template: `
    @if (tiles().length) {
      <div [appSlider]="{ inline: true, arrows: true }">
        @for (tile of tiles(); track $index) {
          <square-card-comp [compOptions]="tile" />
        }
      </div>
    } @else {
      <p class="banner">Impossible de charger les cours.</p>
    }
  `,
  styles: `
    .dirslider {
      gap: var(--space-4);
    }
  `,
})
export class CourseStrip {
  readonly #course = inject(ZazLessonsService);
  readonly #loading = signal(true);

  protected readonly tiles = computed(() => {
    const themes = themesOf(this.#course.zazLessons);
    // Themes already at hand are shown at once, even during loading. An empty list is returned
    // just when loading has ended, and that is what brings up the message.
    if (!themes.length && this.#loading()) return placeholders;
    return themes.map((theme, index) => ({
      ...SIZE,
      text: ucfirst(theme),
      link: courseLink(theme),
      index,
    }));
  });

  constructor() {
    // A constructor cannot wait, so the promise is left to run and `void` marks that as intended.
    void this.#course.whenLoaded().then(() => this.#loading.set(false));
  }
}
