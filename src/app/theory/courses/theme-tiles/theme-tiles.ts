/*
 * Builds what the first screen of the courses shows from the lessons it is given, the student's
 * life cycle, the screen's width and the reading history. Everything is derived through computed
 * signals, so the tiles and the resume card follow when the lessons arrive or the screen changes.
 * Without lessons, blank tiles hold the place and there is nothing to resume.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Links } from '../../../core/ports/links';
import { CurrentStudent } from '../../../core/student/current-student';
import { ucfirst } from '../../../core/util/utils';
import { QrnIcon, Screen } from '../../../ui';
import { tileLayout } from '../course-outline';
import { courseLink } from '../offered/course-links';
import { courseThemes, themeIllustration, themesOf } from '../offered/course-themes';
import { ReadingHistory } from '../offered/reading-history';
import { PROMOTION, SquareCardComponent } from '../offered/square-card/square-card-component';
import type { ZazLesson } from '../offered/zaz-lesson';

/** The reader's first screen: where to go on, and a tile for each theme. */
@Component({
  selector: 'theme-tiles',
  imports: [QrnIcon, SquareCardComponent],
  templateUrl: './theme-tiles.html',
  styleUrl: './theme-tiles.css',
})
export class ThemeTiles {
  /** Empty while they come: grey tiles stand in. */
  readonly lessons = input.required<readonly ZazLesson[]>();

  readonly #current = inject(CurrentStudent);
  readonly #screen = inject(Screen);
  readonly #history = inject(ReadingHistory);
  protected readonly links = inject(Links);

  /**
   * A guest sees the promotion from the start, a registered user only once there are lessons, so
   * the grey tiles of the latter never count it.
   */
  readonly #promotes = computed(() => {
    const { isUserGuest, isUserRegistered } = this.#current.lifeCycle;
    return isUserGuest || (isUserRegistered && this.lessons().length > 0);
  });
  readonly #size = computed(() => tileLayout(this.#screen.width()).size);
  protected readonly perRow = computed(() => tileLayout(this.#screen.width()).perRow);

  protected readonly tiles = computed(() => {
    const size = { width: this.#size(), height: this.#size() };
    if (!this.lessons().length) {
      // The boolean counts as 0 or 1: one more grey tile where the promotion will stand, so that
      // the grid does not grow when the lessons come.
      const length = courseThemes.length + Number(this.#promotes());
      return Array.from({ length }, () => ({ text: '', ...size }));
    }
    const promotion = { text: PROMOTION, link: 'tunnelpaiementv2', index: 0, ...size };
    const themes = themesOf(this.lessons()).map((theme, index) => ({
      text: ucfirst(theme),
      link: courseLink(theme),
      index,
      ...size,
    }));
    return this.#promotes() ? [promotion, ...themes] : themes;
  });

  protected readonly resume = computed(() => {
    // The history is asked only once there are lessons, so the card never shows beside grey tiles.
    const resume = this.lessons().length ? this.#history.resume() : null;
    if (!resume) return null;
    const { theme, lessonName, rank, url } = resume;
    return { theme: ucfirst(theme), name: ucfirst(lessonName), url, img: themeIllustration(rank) };
  });
}
