import { Component, inject } from '@angular/core';
import { PageLoaderService } from '../core/loading/page-loader-service';
import { BasePage } from '../shell/page/base-page';

/** The first thing that everyone sees. */
@Component({
  selector: 'splash-page',
  templateUrl: './splash-page.html',
  styleUrl: './splash-page.css',
})
export class SplashPage extends BasePage {
  protected readonly percent = inject(PageLoaderService).percent;

  protected load(): void {
    // Nothing of its own to fetch.
  }
}
