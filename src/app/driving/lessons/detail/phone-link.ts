import { Component, computed, input } from '@angular/core';
import { phoneLink, phoneText } from '../offered/lesson-display';

@Component({
  selector: 'phone-link',
  template: `<a class="link" [href]="href()">{{ text() }}</a>`,
  styles: `
    .link {
      color: var(--link, var(--color-secondary-2));
    }
  `,
})
export class PhoneLink {
  readonly phone = input.required<string>();

  protected readonly href = computed(() => phoneLink(this.phone()));
  protected readonly text = computed(() => phoneText(this.phone()));
}
