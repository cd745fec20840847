import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { QrnPicture } from '../../ui';
import { FooterNavComponent } from '../bars/footer-nav-component';
import { TopNavComponent } from '../bars/top-nav-component';
import { BasePage } from '../page/base-page';

/** Holds the place of a page that is still to come. */
@Component({
  selector: 'placeholder-page',
  imports: [FooterNavComponent, QrnPicture, TopNavComponent],
  template: `
    <top-nav-component [compOptions]="bar" />
    <main>
      <h1>{{ heading }}</h1>
      <qrn-picture name="construction" [size]="96" />
      <p>Cette page est encore en construction.</p>
      <button type="button" class="btn secondary" (click)="openLink('code')">
        Revenir à l’accueil
      </button>
    </main>
    <footer-nav-component [compOptions]="bar" />
  `,
  styles: `
    main {
      display: grid;
      align-content: center;
      justify-items: center;
      gap: var(--space-4);
      padding: var(--space-4);
      text-align: center;
    }
    .btn {
      max-width: 320px;
    }
  `,
})
export class PlaceholderPage extends BasePage {
  protected readonly heading = String(inject(ActivatedRoute).snapshot.data['heading']);
  protected readonly bar = { page: this.heading, active: this.navigationService.route };

  protected load(): void {
    // It shows nothing of its own.
  }
}
