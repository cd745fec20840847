/*
 * Draws a list of facts as rows of a card, in the order given. A row that opens something is a
 * button that emits what it opens, and the parent decides what to do with it; other rows are plain
 * blocks. Nothing is kept here between renderings.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { QrnIcon } from '../../../ui';
import { QrnAvatar } from '../../../ui/avatar/qrn-avatar';
import type { ExamFact } from '../follow-up-rules';

/**
 * The words template sits inside the loop so that it can read the row's own fact, and the button
 * and the plain block share it. The phone link stands beside the button, as a link may not be
 * nested in one. Rows are tracked by label, so labels must differ within a list.
 */
@Component({
  selector: 'exam-facts',
  imports: [NgTemplateOutlet, QrnAvatar, QrnIcon],
  template: `
    <ul class="card">
      @for (fact of facts(); track fact.label) {
        <li>
          @if (fact.opens; as opens) {
            <button type="button" class="fact" (click)="opened.emit(opens)">
              <ng-container [ngTemplateOutlet]="words" />
              <qrn-icon name="Chevron" />
            </button>
          } @else {
            <div class="fact"><ng-container [ngTemplateOutlet]="words" /></div>
          }
          @if (fact.phone) {
            <a class="icon-btn" [href]="fact.phone" [attr.aria-label]="'Appeler ' + fact.value">
              <qrn-icon name="Phone" color="primary-2" />
            </a>
          }
          <ng-template #words>
            @if (fact.picture) {
              <qrn-avatar alt="" [src]="fact.picture" />
            } @else {
              <qrn-avatar
                type="icon"
                [class.plain]="fact.plain"
                [icon]="fact.icon ?? ''"
                [color]="fact.color"
              />
            }
            <span class="words">
              <small>{{ fact.label }}</small>
              <span>
                <b>{{ fact.value }}</b> {{ fact.rest }}
              </span>
            </span>
          </ng-template>
        </li>
      }
    </ul>
  `,
  styleUrl: './exam-facts.css',
})
export class ExamFacts {
  readonly facts = input.required<readonly ExamFact[]>();
  /**
   * Emits a dialog or an address, never undefined, since the button exists only where the fact has
   * something to open.
   */
  readonly opened = output<NonNullable<ExamFact['opens']>>();
}
