import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';

/** The addresses of this run: the first, the one before, and the present one. */
@Service()
export class RouteHistoryService {
  #origin = '';
  #cameFromUrl = '';
  #currentUrl = '';

  constructor() {
    inject(Router).events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      this.#origin ||= event.urlAfterRedirects;
      this.#cameFromUrl = this.#currentUrl;
      this.#currentUrl = event.urlAfterRedirects;
    });
  }

  getOrigin(): string {
    return this.#origin;
  }
  getCameFromUrl(): string {
    return this.#cameFromUrl;
  }
  getCurrentUrl(): string {
    return this.#currentUrl;
  }
}
