import { inject } from '@angular/core';
import { NetworkService } from '../../core/network/network-service';

/**
 * Without network nothing can change, which the student hears. A page has it as `isOffline()`.
 *
 *     readonly #isOffline = offlineGuard();
 *     if (this.#isOffline()) return;
 */
export function offlineGuard(): () => boolean {
  const network = inject(NetworkService);
  return () => {
    const isOffline = network.isOffline();
    if (isOffline) network.tellOffline();
    return isOffline;
  };
}
