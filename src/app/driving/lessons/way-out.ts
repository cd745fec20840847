import { inject } from '@angular/core';
import { Notices } from '../../core/ports/notices';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { NavigationService } from '../../shell/navigation/navigation-service';

/**
 * Leaves a page that has nothing for this person. A student hears why and goes to the driving home;
 * a guest signs in and comes back, and with `comeBack` so does whoever signs in next.
 */
export function wayOut(): (why: string, options?: { comeBack: boolean }) => Promise<void> {
  const current = inject(CurrentStudent);
  const navigation = inject(NavigationService);
  const notices = inject(Notices);
  const storage = inject(StorageService);
  const wasGuest = current.isGuest();
  const isHere = current.presence();
  return async (text, options) => {
    const isGuest = current.isGuest();
    // Another student has come by a link, which leads them.
    if (!wasGuest && !isGuest && !isHere()) return;
    if (isGuest || options?.comeBack) void storage.set('redirectAfterLogIn', navigation.route);
    if (!isGuest) notices.toast({ text, kind: 'failed', duration: 8000 });
    await navigation.goOn(isGuest ? 'login' : 'conduite');
  };
}
