/*
 * Draws blocks as headed sections with a button for each row, and emits the link of the one
 * tapped; opening it is left to the parent. Sections get the ids cours1, cours2 and so on by
 * position, the form of id that the course reader scrolls to when its link carries a number.
 */
import { Component, input, output } from '@angular/core';
import { ucfirst } from '../../../core/util/utils';
import { QrnIcon } from '../../../ui';
import type { Block } from '../course-outline';

/** The subthemes of a theme with their lessons, or the lessons of a subtheme with their paragraphs. */
@Component({
  selector: 'lesson-lists',
  imports: [QrnIcon],
  template: `
    @for (block of blocks(); track block.name) {
      <section class="card-list" [id]="'cours' + ($index + 1)">
        <header>
          <h2>
            @if (block.link; as link) {
              <button type="button" (click)="chosen.emit(link)">{{ ucfirst(block.name) }}</button>
            } @else {
              {{ ucfirst(block.name) }}
            }
          </h2>
          @if (block.count) {
            <span class="chip text sky">{{ block.count }}&nbsp;cours</span>
          }
        </header>
        @for (row of block.rows; track $index) {
          <button type="button" class="card list-row" (click)="chosen.emit(row.link)">
            <h3>{{ ucfirst(row.name) }}</h3>
            <qrn-icon name="Chevron" />
          </button>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-6);
      padding-top: var(--space-3);
    }
    section {
      scroll-margin-top: var(--below-bar);
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
    }
    button {
      min-height: 44px;
      text-align: start;
    }
    .list-row {
      min-height: 60px;
      padding-left: var(--space-4);
    }
  `,
})
export class LessonLists {
  /**
   * Sections are tracked by name, so names must differ; the grouping in course-outline gives one
   * block a name. Rows are tracked by position, since two paragraphs may share a title.
   */
  readonly blocks = input.required<readonly Block[]>();
  /** The link of what was tapped. */
  readonly chosen = output<string>();

  /**
   * A template reaches only members of its class, hence this copy of the import.
   */
  protected readonly ucfirst = ucfirst;
}
