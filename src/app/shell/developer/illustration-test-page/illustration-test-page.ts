import { Component } from '@angular/core';
import { BlocHeaderComponent, QrnIcon } from '../../../ui';
import { BasePage } from '../../page/base-page';
import { PageFrame } from '../../page/page-frame/page-frame';

/** For developers: a drawing in layers, some of which move. */
@Component({
  selector: 'testpage-page',
  imports: [BlocHeaderComponent, PageFrame, QrnIcon],
  templateUrl: './illustration-test-page.html',
  styleUrl: './illustration-test-page.css',
})
export class IllustrationTestPage extends BasePage {
  protected load(): void {
    // The drawing is all there is.
  }
}
