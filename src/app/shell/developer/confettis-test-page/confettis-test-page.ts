import { Component } from '@angular/core';
import { ConfettisComponent } from '../../../ui/celebration/confettis-component';
import { FooterNavComponent } from '../../bars/footer-nav-component';
import { TopNavComponent } from '../../bars/top-nav-component';

/** For developers: one fast shower of confetti, and another whenever the window changes. */
@Component({
  selector: 'confettis-test-page',
  imports: [ConfettisComponent, FooterNavComponent, TopNavComponent],
  template: `
    <top-nav-component [compOptions]="bar" />
    <main><confettis-comp [compOptions]="{ fast: true }" /></main>
    <footer-nav-component [compOptions]="bar" />
  `,
  host: { class: 'ion-page' },
})
export class ConfettisTestPage {
  protected readonly bar = { page: 'Confettis', active: 'code' };
}
