import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { StatsService } from '../core/outlets/stats-service';

/** Modals count as pages: one view and one end each. */
@Service()
export class ModalStats {
  readonly #stats = inject(StatsService);
  readonly #router = inject(Router);

  viewed(modal: string): void {
    this.#stats.send({ name: 'modal:view', payload: { page: `/modal/${modal}` } });
  }

  /** `page`: the route below, as the route table writes it. */
  left(modal: string): void {
    const route = this.#router.routerState.snapshot.root.firstChild?.routeConfig?.path ?? '';
    const payload = { referer: `/modal/${modal}`, page: `/${route}` };
    this.#stats.send({ name: 'modal:unview', payload });
  }
}
