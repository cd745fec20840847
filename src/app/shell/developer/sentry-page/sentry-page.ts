import { Component } from '@angular/core';
import { BasePage } from '../../page/base-page';
import { PageFrame } from '../../page/page-frame/page-frame';

const TEST_ERROR = 'Sentry Ivy : Test Error App Student';

/** For developers: raises errors, to see that they arrive where they are collected. */
@Component({
  selector: 'sentry-page',
  imports: [PageFrame],
  template: `
    <page-frame [page]="this" heading="Sentry Page" tab="profil">
      <ng-template #content>
        <button type="button" class="btn primary" (click)="throwTestError()">
          Test Sentry Error
        </button>
      </ng-template>
    </page-frame>
  `,
})
export class SentryPage extends BasePage {
  protected override readonly loadsAgain = false;

  protected load(): void {
    // Beside the load, which it would make fail.
    this.after(0, () => this.throwTestError(`${TEST_ERROR} at Loading`));
  }

  protected throwTestError(message = TEST_ERROR): void {
    throw new Error(message);
  }
}
