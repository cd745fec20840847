import { Component } from '@angular/core';
import { BlocHeaderComponent } from '../../../ui';
import { PageLoaderComponent } from '../../../ui/loading/page-loader';
import { FooterNavComponent } from '../../bars/footer-nav-component';
import { TopNavComponent } from '../../bars/top-nav-component';
import { BasePage } from '../../page/base-page';

/** The skeleton of a page: copy it to begin a new one. */
@Component({
  selector: 'template-page',
  imports: [BlocHeaderComponent, FooterNavComponent, PageLoaderComponent, TopNavComponent],
  template: `
    <top-nav-component [compOptions]="bar" />
    <main>
      <bloc-header-comp [compOptions]="{ title: 'Template', loading: !loaded() }" />
      @if (loaded()) {
        <section>Template Page</section>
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
export class TemplatePage extends BasePage {
  protected readonly bar = { page: 'Profil', active: 'profil' };
  protected override readonly loadsAfter = 3;

  protected load(): void {
    // Fetch here what the page shows.
  }
}
