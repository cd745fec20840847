import type { Injector } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { first } from 'rxjs';
import { PageLoaderService } from '../../core/loading/page-loader-service';
import { SessionService } from '../../core/student/session-service';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../navigation/navigation-service';

/**
 * A phone has the code at hand, and an outdated application must hear of it before anything else;
 * a browser fetches it once the first page is there.
 */
export function startBackground(injector: Injector): void {
  const start = async () => {
    const { Background } = await import('./background');
    injector.get(Background).init();
  };
  if (injector.get(Device).isPhone) {
    void start();
    // Our requests carry the ids that it reads.
    void import('../../core/outlets/adjust-service').then((it) => injector.get(it.AdjustService));
    return;
  }
  const navigation = injector.get(NavigationService);
  const session = injector.get(SessionService);
  // For the support the student's copy of the application comes first.
  const shown = () => !navigation.route.startsWith('splash') || session.logId !== null;
  toObservable(injector.get(PageLoaderService).done, { injector })
    .pipe(first((done) => done && shown()))
    .subscribe(() => void start().catch(() => undefined));
}
