/*
 * Puts the top navigation in a box 600 pixels high that scrolls by itself, and tells it through
 * signals whether that box is scrolled and whether the screen is a desktop's. The last button
 * tapped is written on every line.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { Screen } from '../../src/app/ui';
import { QrnTopNavigation } from '../../src/app/ui/top-navigation/qrn-top-navigation';

/** The floating buttons, and the bar that takes their place while a phone's page is scrolled. */
@Component({
  selector: 'top-navigation-widgets',
  imports: [QrnTopNavigation],
  template: `
    <div class="page" (scroll)="follow($event)">
      <qrn-top-navigation
        [showCloseButton]="true"
        [stickyTitle]="'Mes réussites'"
        [showProgressBar]="true"
        [progressValue]="3"
        [isScrolling]="scrolled()"
        [isDesktop]="desktop()"
        (backClicked)="tapped.set('back')"
        (closeClicked)="tapped.set('close')"
      />
      <h1>Mes réussites</h1>
      @for (line of lines; track $index) {
        <p class="card">Ligne {{ $index }} {{ tapped() }}</p>
      }
    </div>
  `,
  styles: `
    .page {
      position: relative;
      height: 600px;
      overflow: auto;
      border: 1px solid;
    }
    h1 {
      padding: 72px 16px 16px;
    }
    .card {
      margin: 12px 16px;
    }
  `,
})
export class TopNavigationWidgets {
  /**
   * Thirty empty slots: only the index is shown, and it is also the tracking key, as the values
   * are all undefined.
   */
  protected readonly lines = Array(30);
  protected readonly scrolled = signal(false);
  protected readonly tapped = signal('');
  /**
   * May name `#screen` before its declaration because a computed runs when first read, after the
   * fields are set.
   */
  protected readonly desktop = computed(() => this.#screen.desktop());
  readonly #screen = inject(Screen);

  protected follow(event: Event): void {
    // Back at 0 the flag is false again; from the first pixel on, further events set the same
    // value and notify nobody.
    this.scrolled.set((event.target as HTMLElement).scrollTop > 0);
  }
}
