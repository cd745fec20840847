/*
 * A static announcement under the `conduite` tab, with a top navigation of its own whose back
 * arrow leads to `conduite`. The frame takes the full width, so the section sets the reading width
 * and margins itself. The page element's scroll position and the screen's width reach the
 * navigation as signals.
 */
import { Component, inject, signal } from '@angular/core';
import { Screen } from '../../ui';
import { QrnBannermessage } from '../../ui/banner/qrn-bannermessage';
import { QrnMinichips } from '../../ui/chip/qrn-minichips';
import { QrnText } from '../../ui/text/qrn-text';
import { QrnTopNavigation } from '../../ui/top-navigation/qrn-top-navigation';
import { BasePage } from '../page/base-page';
import { PageFrame } from '../page/page-frame/page-frame';

/** Announces the page that will follow the training up to the licence. */
@Component({
  selector: 'ma-route-vers-le-permis',
  imports: [PageFrame, QrnBannermessage, QrnMinichips, QrnText, QrnTopNavigation],
  template: `
    <page-frame [page]="this" tab="conduite" width="full">
      <qrn-top-navigation
        stickyTitle="Ma route vers le permis"
        [isScrolling]="scrolled()"
        [isDesktop]="desktop()"
        (backClicked)="openLink('conduite')"
      />
      <section>
        <qrn-text type="caption" rawText="Où en es-tu ?" [opts]="['medium', 'color-neutral-1']" />
        <h1>
          <qrn-text type="heading24" rawText="Ma route vers le permis" [opts]="['color-black']" />
        </h1>
        <qrn-minichips label="Bientôt dispo !" radius="square" color="neutral-4" />
        <qrn-bannermessage color="secondary-4" icon="Bulb" [message]="message" />
      </section>
    </page-frame>
  `,
  styles: `
    section {
      display: grid;
      justify-items: center;
      gap: var(--space-3);
      width: min(100%, var(--width-read));
      margin: 0 auto;
      padding: 72px var(--space-4) var(--space-6);
      text-align: center;
    }
    qrn-bannermessage {
      width: 100%;
      margin-top: var(--space-3);
      text-align: left;
    }
  `,
  host: { '(scroll)': 'scrolled.set($any($event.target).scrollTop > 100)' },
})
export class RoadToPermisPage extends BasePage {
  protected override readonly loadsAfter = 'nothing';
  /**
   * The signal itself is kept, not its value, so the navigation follows when the window is
   * resized.
   */
  protected readonly desktop = inject(Screen).desktop;
  /**
   * Set by the host's scroll listener: false at 100 px, true from just above. Scroll events of an
   * element don't bubble, so this works only while the page element itself scrolls. Setting an
   * equal value notifies nobody, so just crossing the limit updates the view.
   */
  protected readonly scrolled = signal(false);
  /**
   * Between the asterisks stands JSON with a text and its classes; keep its quotes and braces
   * valid when the wording changes.
   */
  protected readonly message =
    'Cette page est ***{"content":"en construction","classes":["bold"]}*** ! Tu pourras bientôt suivre ici toutes les étapes de ta formation jusqu’au permis.';

  protected load(): void {
    // Nothing to fetch yet.
  }
}
