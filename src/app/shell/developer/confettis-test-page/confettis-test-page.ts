import { Component } from '@angular/core';
import { ConfettisComponent } from '../../../ui/celebration/confettis-component';
import { BasePage } from '../../page/base-page';
import { PageFrame } from '../../page/page-frame/page-frame';

/** For developers: one fast shower of confetti, and another whenever the window changes. */
@Component({
  selector: 'confettis-test-page',
  imports: [ConfettisComponent, PageFrame],
  template: `
    <page-frame [page]="this" tab="code" width="full"
      ><confettis-comp [compOptions]="{ fast: true }"
    /></page-frame>
  `,
})
export class ConfettisTestPage extends BasePage {
  protected load(): void {
    // It shows nothing of its own.
  }
}
