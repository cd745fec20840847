import { inject, Service } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { PageLoaderService } from '../../core/loading/page-loader-service';
import { Notices } from '../../core/ports/notices';

/** The bar at the top answers the tap; a wait longer than this gets words too. */
const NOTICEABLE = 400;
/** A tap that comes so soon after the page has opened is the second of a double one. */
const DOUBLE_TAP = 700;
const LONGEST_NOTICE = 20_000;

const pageOf = (url: string) => url.split(/[?#]/)[0];

/** The web page for which a token is being fetched: one at a time, while the student stays. */
@Service()
export class PendingLink {
  readonly #loader = inject(PageLoaderService);
  readonly #notices = inject(Notices);
  #wait: { name: string; end(): void } | null = null;
  #opened: { name: string; at: number } | null = null;

  constructor() {
    const router = inject(Router);
    router.events.subscribe((event) => {
      if (!(event instanceof NavigationStart)) return;
      const from = pageOf(router.url);
      // From the splash page it is not the student who goes on.
      if (from !== '/' && from !== '/splash' && from !== pageOf(event.url)) this.#wait?.end();
    });
  }

  /** What `fetch` gives; null for a second tap, and when the student has gone on to something else. */
  async wait<T>(name: string, fetch: () => Promise<T>): Promise<T | null> {
    if (this.#wait?.name === name) return null;
    this.#wait?.end();
    this.#loader.setSteps(3, 5);
    let hush = () => clearTimeout(timer);
    const timer = setTimeout(() => {
      const text = 'Ouverture de la page…';
      const notice = this.#notices.toast({ text, kind: 'told', duration: LONGEST_NOTICE });
      hush = () => notice.close();
    }, NOTICEABLE);
    const wait = {
      name,
      end: () => {
        if (this.#wait !== wait) return;
        this.#wait = null;
        this.#loader.stepsDone();
        hush();
      },
    };
    this.#wait = wait;
    try {
      const fetched = await fetch();
      return this.#wait === wait ? fetched : null;
    } finally {
      wait.end();
    }
  }

  /** Notes that the page opens now; true when it has just done so. */
  opensAgain(name: string): boolean {
    const at = performance.now();
    if (this.#opened?.name === name && at - this.#opened.at < DOUBLE_TAP) return true;
    this.#opened = { name, at };
    return false;
  }
}
