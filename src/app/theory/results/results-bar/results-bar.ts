import { Component, input, output } from '@angular/core';
import { AppScroller } from '../../../ui/scroll-bar/app-scroller';

/** What to do next, at the bottom of the window. What stands between its tags hides while the student reads on. */
@Component({
  selector: 'results-bar',
  imports: [AppScroller],
  template: `
    <div class="bar-below" [appScrollerInApp]="scroller">
      <div class="inner">
        <div class="more"><ng-content /></div>
        <button
          type="button"
          class="btn primary"
          [attr.aria-busy]="busy() || null"
          (click)="chosen.emit()"
        >
          @if (busy()) {
            <i class="spinner" role="status" aria-label="Chargement"></i>
          } @else {
            {{ label() }}
          }
        </button>
      </div>
      <ng-content select="[beside]" />
    </div>
  `,
  styleUrl: './results-bar.css',
})
export class ResultsBar {
  readonly label = input.required<string>();
  readonly busy = input(false);
  readonly chosen = output();

  protected readonly scroller = { absolute: true, class: 'compact' };
}
