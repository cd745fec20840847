import { Component } from '@angular/core';
import { QrnPicture } from '../../ui';
import { FooterNavComponent } from '../bars/footer-nav-component';
import { TopNavComponent } from '../bars/top-nav-component';
import { BasePage } from '../page/base-page';

/** For an address that leads nowhere. */
@Component({
  selector: 'notfound-page',
  imports: [FooterNavComponent, QrnPicture, TopNavComponent],
  templateUrl: './not-found-page.html',
  styleUrl: './not-found-page.css',
})
export class NotFoundPage extends BasePage {
  protected readonly bar = { page: 'Page not found', active: '404' };
  protected override readonly loadsAfter = 'nothing';

  protected load(): void {
    // Nothing to fetch: whoever is lost sees the way out at once.
  }
}
