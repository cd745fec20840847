import type { Injector } from '@angular/core';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';

/** Who has paid may come back to any page. Few have just been at the shop: its code comes only for them. */
export function startCheckouts(injector: Injector): void {
  const { route } = injector.get(NavigationService);
  // This page looks once it shows what is to be booked.
  if (!injector.get(SiteOpener).isCheckout || route.startsWith('reservation-examen-code')) return;
  void import('./checkouts').then((it) => injector.get(it.Checkouts).look()).catch(() => undefined);
}
