import { Component } from '@angular/core';
import { PageLoaderComponent } from '../../../ui/loading/page-loader';
import { BasePage } from '../../page/base-page';
import { PageFrame } from '../../page/page-frame/page-frame';

/** The skeleton of a page: copy it to begin a new one. */
@Component({
  selector: 'template-page',
  imports: [PageFrame, PageLoaderComponent],
  template: `
    <page-frame [page]="this" heading="Template" tab="profil">
      <ng-template #content>Template Page</ng-template>
      <ng-template #bones>
        @if (longLoading()) {
          <p class="bone"></p>
        } @else {
          <page-loader-comp />
        }
      </ng-template>
    </page-frame>
  `,
})
export class TemplatePage extends BasePage {
  protected override readonly loadsAfter = 3;

  protected load(): void {
    // Fetch here what the page shows.
  }
}
