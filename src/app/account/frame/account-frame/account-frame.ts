import { Component, computed, inject, input } from '@angular/core';
import { Links } from '../../../core/ports/links';
import { FooterNavComponent } from '../../../shell/bars/footer-nav-component';
import { TopNavComponent } from '../../../shell/bars/top-nav-component';
import { BlocHeaderComponent, QrnIcon } from '../../../ui';

/**
 * What the account pages have in common: the bars, the way back and a column for the content.
 *
 *     <account-frame title="Modifier mon email" heading="Mon profil" back="profil" [loading]="!loaded()">
 */
@Component({
  selector: 'account-frame',
  imports: [BlocHeaderComponent, FooterNavComponent, QrnIcon, TopNavComponent],
  templateUrl: './account-frame.html',
  styleUrl: './account-frame.css',
  host: { '[class.own-ground]': 'ownGround()', '[attr.title]': 'null' },
})
export class AccountFrame {
  /** The page's title, for the bars. */
  readonly title = input.required<string>();
  /** The highlighted entry of the bars. */
  readonly active = input('profil');
  readonly bars = input<'both' | 'top' | 'none'>('both');
  /** The words of the header bar; without them there is none. */
  readonly heading = input<string>();
  /** What the header bar opens. */
  readonly back = input<string>();
  readonly loading = input(false);
  /** The header bar leads to the help centre too. */
  readonly help = input(false);
  /** The page draws its own ground, over the whole width. */
  readonly ownGround = input(false);

  readonly #links = inject(Links);
  protected readonly bar = computed(() => ({ page: this.title(), active: this.active() }));
  protected readonly header = computed(() => ({
    title: this.heading(),
    isBackBtn: Boolean(this.back()),
    url: this.back(),
    loading: this.loading(),
  }));

  protected openHelp(): void {
    void this.#links.open('faq');
  }
}
