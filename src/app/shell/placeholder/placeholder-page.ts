/*
 * A page that fetches nothing and shows a heading, a picture and a button to `code` inside the
 * common frame. It can serve several routes, since the heading comes from the data of the route
 * that opened it.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { QrnPicture } from '../../ui';
import { BasePage } from '../page/base-page';
import { PageFrame } from '../page/page-frame/page-frame';

/** Holds the place of a page that is still to come. */
@Component({
  selector: 'placeholder-page',
  imports: [PageFrame, QrnPicture],
  template: `
    <page-frame [page]="this"
      ><div class="soon">
        <h1>{{ heading }}</h1>
        <qrn-picture name="construction" [size]="96" />
        <p>Cette page est encore en construction.</p>
        <button type="button" class="btn secondary" (click)="openLink('code')">
          Revenir à l’accueil
        </button>
      </div></page-frame
    >
  `,
  styles: `
    .soon {
      flex: 1;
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
  /**
   * Read once, when the page is made. `String` would turn a missing value into the word
   * "undefined", so a route that leads here has to give `heading` in its data.
   */
  protected readonly heading = String(inject(ActivatedRoute).snapshot.data['heading']);

  protected load(): void {
    // It shows nothing of its own.
  }
}
