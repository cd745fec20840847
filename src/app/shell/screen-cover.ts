import { inject, Service } from '@angular/core';
import { Notices } from '../core/ports/notices';
import { SiteOpener } from './navigation/site-opener';

/** Ionic's windows are in the document a moment before they show. */
const LIES_OVER = '[aria-modal="true"]:not(.overlay-hidden, .overlay-hidden *)';
/** The steps of a booking lie over their page too, and are none. */
const OPEN_WINDOW = `${LIES_OVER}:not(booking-layer *)`;

/** Who opens something that the student did not ask for looks here, right before it opens. */
@Service()
export class ScreenCover {
  readonly #notices = inject(Notices);
  readonly #sites = inject(SiteOpener);

  /** A window, an alert or a web page lies over the page. */
  get isCovered(): boolean {
    return this.hasWindow || document.querySelector(LIES_OVER) !== null;
  }

  /** Something is open that the student would miss. */
  get hasWindow(): boolean {
    return (
      this.#notices.modalOpen ||
      this.#sites.isShowing ||
      document.querySelector(OPEN_WINDOW) !== null
    );
  }
}
