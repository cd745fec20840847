import { Component } from '@angular/core';
import { environment } from '../../environments/environment';

/** Under a form that asks for personal data. A tab of its own keeps what is typed. */
@Component({
  selector: 'privacy-line',
  template: `
    Pour en savoir plus sur la gestion de tes données personnelles
    <a class="link" target="_blank" rel="noopener" [href]="policy"
      >consulte notre politique de confidentialité</a
    >.
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--space-3);
      color: var(--color-neutral-2);
      font: var(--type-label);
      font-weight: 400;
      text-align: center;
    }
  `,
})
export class PrivacyLine {
  protected readonly policy = `${environment.cmsBase}/politique-confidentialite`;
}
