import { Component } from '@angular/core';
import { QrnPicture } from '../../ui';
import { BasePage } from '../page/base-page';
import { PageFrame } from '../page/page-frame/page-frame';

/** For an address that leads nowhere. */
@Component({
  selector: 'notfound-page',
  imports: [PageFrame, QrnPicture],
  templateUrl: './not-found-page.html',
  styleUrl: './not-found-page.css',
})
export class NotFoundPage extends BasePage {
  protected override readonly loadsAfter = 'nothing';

  protected load(): void {
    // Nothing to fetch: whoever is lost sees the way out at once.
  }
}
