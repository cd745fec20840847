import { Component } from '@angular/core';
import { FireworksComponent } from '../../../ui/celebration/fireworks-component';
import { BasePage } from '../../page/base-page';
import { PageFrame } from '../../page/page-frame/page-frame';

/** For developers: fireworks wherever the page is pressed. */
@Component({
  selector: 'particles-page',
  imports: [FireworksComponent, PageFrame],
  template: `
    <page-frame [page]="this" tab="dashboard" width="full"
      ><fireworks-comp [compOptions]="{ activateOnclick: true }"
    /></page-frame>
  `,
  styles: `
    fireworks-comp {
      flex: 1;
    }
  `,
})
export class ParticlesPage extends BasePage {
  protected load(): void {
    // It shows nothing of its own.
  }
}
