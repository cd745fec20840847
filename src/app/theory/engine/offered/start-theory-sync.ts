import type { Injector } from '@angular/core';
import { Device } from '../../../platform/device/device';

/** Start-up does not wait for it, and a browser does not even fetch its code. */
export function startTheorySync(injector: Injector): void {
  if (!injector.get(Device).isPhone) return;
  void import('../sync-zaz').then(({ SyncZaz }) => injector.get(SyncZaz).onInit());
}
