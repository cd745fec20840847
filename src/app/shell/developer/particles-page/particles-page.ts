import { Component } from '@angular/core';
import { FireworksComponent } from '../../../ui/celebration/fireworks-component';
import { FooterNavComponent } from '../../bars/footer-nav-component';
import { TopNavComponent } from '../../bars/top-nav-component';
import { BasePage } from '../../page/base-page';

/** For developers: fireworks wherever the page is pressed. */
@Component({
  selector: 'particles-page',
  imports: [FireworksComponent, FooterNavComponent, TopNavComponent],
  template: `
    <top-nav-component [compOptions]="bar" />
    <main><fireworks-comp [compOptions]="{ activateOnclick: true }" /></main>
    <footer-nav-component [compOptions]="bar" />
  `,
  styles: `
    main {
      display: grid;
    }
  `,
})
export class ParticlesPage extends BasePage {
  protected readonly bar = { page: 'Page de test', active: 'dashboard' };

  protected load(): void {
    // It shows nothing of its own.
  }
}
