import { inject } from '@angular/core';
import { NetworkService } from '../../core/network/network-service';
import { Notices } from '../../core/ports/notices';

/**
 * Without network nothing can change, which the student hears. A page has it as `isOffline()`.
 *
 *     readonly #isOffline = offlineGuard();
 *     if (this.#isOffline()) return;
 */
export function offlineGuard(): () => boolean {
  const network = inject(NetworkService);
  const notices = inject(Notices);
  return () => {
    const isOffline = network.isOffline();
    if (isOffline) notices.toast(network.offToastConf);
    return isOffline;
  };
}
