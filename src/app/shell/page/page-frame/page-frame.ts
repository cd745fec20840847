import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  Component,
  computed,
  contentChild,
  input,
  TemplateRef,
} from '@angular/core';
import { ErrorFace } from '../../../ui/error/error-face';
import { BlocHeaderComponent } from '../../../ui/header/bloc-header-component';
import { FooterNavComponent } from '../../bars/footer-nav-component';
import { TopNavComponent } from '../../bars/top-nav-component';
import type { BasePage } from '../base-page';
import { RefusalModal } from '../refusal-modal/refusal-modal';

export type Tab = 'dashboard' | 'code' | 'conduite' | 'offres' | 'profil';

/**
 * What pages have in common: the bars, the heading with the way back, a column, and in it grey
 * shapes, the failure with "Réessayer", or the content.
 *
 *     <page-frame [page]="this" heading="Mes documents" back="profil" tab="profil">
 *       <button headerEnd>…</button>              at the end of the heading's line
 *       <p>…</p>                                  shows in every state
 *       <ng-template #bones>…</ng-template>       while it loads; three grey cards without it
 *       <ng-template #content>…</ng-template>     made once `load()` has succeeded
 *       <ng-template #actions>…</ng-template>     with the content, in a bar that stays at the bottom
 *     </page-frame>
 */
@Component({
  selector: 'page-frame',
  imports: [
    BlocHeaderComponent,
    ErrorFace,
    FooterNavComponent,
    NgTemplateOutlet,
    RefusalModal,
    TopNavComponent,
  ],
  templateUrl: './page-frame.html',
  styleUrl: './page-frame.css',
  host: { '[attr.data-width]': 'width()', '[attr.data-bars]': 'bars()' },
})
export class PageFrame {
  readonly page = input.required<BasePage>();
  /** The page's `h1`: beside the arrow if there is a way back, else large. Without it the page brings its own. */
  readonly heading = input<string>();
  /** The link that the arrow opens; on a later screen of the page it leads to the one before. */
  readonly back = input<string>();
  /** The arrow leads to where the student came from, and to `back` only from a first page. */
  readonly retrace = input(false, { transform: booleanAttribute });
  /** 600 px, 1000 px, or the whole window without margins. */
  readonly width = input<'read' | 'hub' | 'full'>('read');
  /**
   * "wide": the top bar from 768 px only. "tabs": that, and the tabs on a phone.
   * "covered": both keep their room, unseen under a window, so that the page doesn't move.
   */
  readonly bars = input<'both' | 'top' | 'tabs' | 'wide' | 'covered' | 'none'>('both');
  /** The highlighted entry of the bars. */
  readonly tab = input<Tab>();

  protected readonly bones = contentChild('bones', { read: TemplateRef, descendants: false });
  protected readonly content = contentChild('content', { read: TemplateRef, descendants: false });
  protected readonly actions = contentChild('actions', { read: TemplateRef, descendants: false });

  protected readonly bar = computed(() => ({ active: this.tab() ?? '' }));
  protected readonly header = computed(() => ({
    title: this.heading() ?? '',
    isBackBtn: true,
    url: this.back(),
    withOutputBack: 'back',
  }));
}
