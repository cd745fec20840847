import { inject, Service } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import type { Links, NavigationOptions } from '../../core/ports/links';

/** The only one that navigates. */
@Service()
export class NavigationService implements Links {
  readonly #router = inject(Router);
  /** When the student asked for the present page, and which: they time the page view. */
  timestamp: number | null = null;
  lastLink: string | null = null;

  constructor() {
    this.#router.events.subscribe((event) => {
      if (!(event instanceof NavigationStart) || event.navigationTrigger !== 'popstate') return;
      this.#asked(event.url.replace(/^\//, ''));
    });
  }

  async open(link: string, _options?: NavigationOptions): Promise<void> {
    this.#asked(link);
    await this.#router.navigateByUrl(`/${link}`);
  }

  #asked(link: string): void {
    this.timestamp = Date.now();
    this.lastLink = link;
  }
}
