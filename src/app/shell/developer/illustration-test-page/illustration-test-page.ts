import { Component } from '@angular/core';
import { BlocHeaderComponent, QrnIcon } from '../../../ui';
import { FooterNavComponent } from '../../bars/footer-nav-component';
import { TopNavComponent } from '../../bars/top-nav-component';
import { BasePage } from '../../page/base-page';

/** For developers: a drawing in layers, some of which move. */
@Component({
  selector: 'testpage-page',
  imports: [BlocHeaderComponent, FooterNavComponent, QrnIcon, TopNavComponent],
  templateUrl: './illustration-test-page.html',
  styleUrl: './illustration-test-page.css',
})
export class IllustrationTestPage extends BasePage {
  protected readonly bar = { page: 'Page de test', active: 'dashboard' };

  protected load(): void {
    // The drawing is all there is.
  }
}
