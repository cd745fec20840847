import type { Injector } from '@angular/core';
import { StorageService } from '../../core/store/storage-service';
import { HOUR } from '../../core/util/durations';
import { NavigationService } from '../navigation/navigation-service';
import type { OpenCheckout } from './open-checkouts';

/** Where the device keeps them. */
export const OPEN_CHECKOUTS = 'OpenCheckouts';

/** Who has paid may come back to any page. Few have just been at the shop: its code comes only for them. */
export function startCheckouts(injector: Injector): void {
  const { route } = injector.get(NavigationService);
  // This page looks once it shows what is to be booked.
  if (route.startsWith('reservation-examen-code')) return;
  void injector
    .get(StorageService)
    .get<OpenCheckout[]>(OPEN_CHECKOUTS)
    .then(async (all) => {
      const isOpen = all?.some((one) => Date.now() - one.openedAt < 2 * HOUR);
      if (isOpen) await injector.get((await import('./checkouts')).Checkouts).look();
    })
    .catch(() => undefined);
}
