import {
  catchError,
  firstValueFrom,
  map,
  NEVER,
  of,
  switchMap,
  timer,
  type Observable,
} from 'rxjs';
import { APP_STORE, PLAY_STORE } from '../../core/outlets/store-page';
import type { Student } from '../../core/student/student';
import type { ReviewStatus } from '../../platform/review/store-review';
import type { DeviceKind } from '../../platform/where';

export type System = 'ios' | 'android' | 'other';

/** The device's system, in a browser too. An iPad calls itself a Mac, but has a touch screen. */
export function systemOf(
  kind: DeviceKind,
  { userAgent, maxTouchPoints }: Pick<Navigator, 'userAgent' | 'maxTouchPoints'>,
): System {
  if (kind !== 'web') return kind;
  if (/Android/i.test(userAgent)) return 'android';
  const isIpad = userAgent.includes('Macintosh') && maxTouchPoints > 1;
  return isIpad || /iPhone|iPad|iPod/.test(userAgent) ? 'ios' : 'other';
}

/** To be tried in their order. A browser can't tell whether the store's own link has worked. */
export function storeLinks(system: 'ios' | 'android', isPhone: boolean, writeReview: boolean) {
  if (system === 'ios') return [APP_STORE.onWeb + (writeReview ? '?action=write-review' : '')];
  return isPhone ? [PLAY_STORE.inStore, PLAY_STORE.onWeb] : [PLAY_STORE.onWeb];
}

/** The hosted forms take who answers behind the "#". */
export function buildTypeformUrl(baseUrl: string, student: Student | null, clientType: unknown) {
  const details = Object.entries({
    id: student?.remoteId,
    first_name: student?.firstName,
    last_name: student?.lastName,
    phone: student?.phone,
    dob: student?.dob,
    client_type: clientType,
  }).flatMap(([key, value]) => (value ? [[key, String(value)]] : []));
  return `${baseUrl}#${new URLSearchParams(details)}`;
}

/**
 * Whether the phone showed its own question; with `patience`, a longer silence after "requested"
 * means no. One that ends without a word may be showing it: its store must not open over it.
 */
export function wasShown(
  review: Observable<ReviewStatus>,
  patience: number | null,
): Promise<boolean> {
  const silence = patience === null ? NEVER : timer(patience).pipe(map(() => false));
  const shown = review.pipe(
    switchMap((status) => (status === 'requested' ? silence : of(true))),
    catchError(() => of(false)),
  );
  return firstValueFrom(shown, { defaultValue: true });
}
