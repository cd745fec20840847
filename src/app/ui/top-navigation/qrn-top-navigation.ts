import { Component, computed, input, output } from '@angular/core';
import { type ButtonData, QrnButton } from '../button/qrn-button';
import { QrnText } from '../text/qrn-text';

/**
 * Back and close buttons over the top corners of a page; on a phone whose content is scrolled, a
 * bar with the same buttons, a title and a progress bar. First child of the element that scrolls.
 */
@Component({
  selector: 'qrn-top-navigation',
  imports: [QrnButton, QrnText],
  templateUrl: './qrn-top-navigation.html',
  styleUrl: './qrn-top-navigation.css',
})
export class QrnTopNavigation {
  /** Given by hosts and shown nowhere, like `backLabel`. */
  readonly title = input('');
  readonly backLabel = input('');
  readonly showBackButton = input(true);
  readonly showCloseButton = input(false);
  /** "white", or any other value for a coloured page. */
  readonly backgroundColor = input('white');
  readonly isScrolling = input(false);
  readonly isDesktop = input(false);
  readonly stickyTitle = input('');
  readonly showProgressBar = input(false);
  readonly progressValue = input(0);
  readonly progressTotal = input(10);
  readonly backClicked = output();
  readonly closeClicked = output();

  protected readonly sticky = computed(() => this.isScrolling() && !this.isDesktop());
  protected readonly back = computed(() => this.#button('ArrowLeft'));
  protected readonly close = computed(() => this.#button('Times'));
  protected readonly segments = computed(() =>
    Array.from({ length: Math.max(0, this.progressTotal()) }, (_, i) => ({
      filled: i < this.progressValue(),
    })),
  );

  #button(iconName: string): ButtonData {
    const grey = !this.isScrolling() && this.backgroundColor() === 'white';
    return {
      type: 'navigationButton',
      iconName,
      iconColor: 'black',
      backgroundColor: grey ? 'neutral-4' : 'white',
    };
  }
}
