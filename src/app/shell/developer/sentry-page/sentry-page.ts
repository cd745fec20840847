import { Component } from '@angular/core';
import { BlocHeaderComponent } from '../../../ui';
import { PageLoaderComponent } from '../../../ui/loading/page-loader';
import { FooterNavComponent } from '../../bars/footer-nav-component';
import { TopNavComponent } from '../../bars/top-nav-component';
import { BasePage } from '../../page/base-page';

const TEST_ERROR = 'Sentry Ivy : Test Error App Student';

/** For developers: raises errors, to see that they arrive where they are collected. */
@Component({
  selector: 'sentry-page',
  imports: [BlocHeaderComponent, FooterNavComponent, PageLoaderComponent, TopNavComponent],
  template: `
    <top-nav-component [compOptions]="bar" />
    <main>
      <bloc-header-comp [compOptions]="{ title: 'Sentry', isMobile: false, loading: !loaded() }" />
      @if (loaded()) {
        <section>
          <h1>Sentry Page</h1>
          <button type="button" class="btn primary" (click)="throwTestError()">
            Test Sentry Error
          </button>
        </section>
      } @else if (longLoading()) {
        <p class="bone"></p>
      } @else {
        <page-loader-comp />
      }
    </main>
    <footer-nav-component [compOptions]="bar" />
  `,
  styleUrl: '../developer.css',
})
export class SentryPage extends BasePage {
  protected readonly bar = { page: 'Profil', active: 'profil' };
  protected override readonly loadsAgain = false;

  protected load(): void {
    this.throwTestError(`${TEST_ERROR} at Loading`);
  }

  protected throwTestError(message = TEST_ERROR): void {
    throw new Error(message);
  }
}
