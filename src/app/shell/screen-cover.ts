import { inject, Service } from '@angular/core';
import { Notices } from '../core/ports/notices';
import { SiteOpener } from './navigation/site-opener';

/** Ionic's windows are in the document a moment before they show. */
const OPEN_WINDOW = '[aria-modal="true"]:not(.overlay-hidden, .overlay-hidden *)';

/** Who opens something that the student did not ask for looks here, right before it opens. */
@Service()
export class ScreenCover {
  readonly #notices = inject(Notices);
  readonly #sites = inject(SiteOpener);

  /** A window, an alert or a web page lies over the page. */
  get isCovered(): boolean {
    return (
      this.#notices.modalOpen ||
      this.#sites.isShowing ||
      document.querySelector(OPEN_WINDOW) !== null
    );
  }
}
