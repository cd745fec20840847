/*
 * Runs `PushConsent` against small fakes and checks what it counts, stores and clears. `consent`
 * builds the service with plain objects behind the fakes; a test then calls the service and
 * compares those objects with what should be left in them.
 */
import { TestBed } from '@angular/core/testing';
import { ConfigService } from '../../core/config/config-service';
import { ConfigUserService } from '../../core/config/config-user-service';
import { StatsService, type StatsEvent } from '../../core/outlets/stats-service';
import { WonderPushService } from '../../core/outlets/wonder-push-service';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { PushConsent } from './push-consent';

function consent(remoteId: string, marks: Record<string, boolean>) {
  const sent: unknown[] = [];
  const student = {};
  const device = {};
  // Merges each change into the given object, so a test sees the sum of all updates, not the
  // single calls.
  const keep = (where: object) => (change: object) => Promise.resolve(Object.assign(where, change));
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(CurrentStudent, { student: { remoteId } }),
      provide(Device, { kind: 'android' }),
      provide(ConfigService, { update: keep(device) }),
      provide(ConfigUserService, { update: (_: unknown, change: object) => keep(student)(change) }),
      provide(WonderPushService, {
        activateNotification: () => Promise.resolve(true),
        isSubscribedToNotifications: () => Promise.resolve(true),
      }),
      provide(StorageService, {
        // A mark that is not set reads as null.
        get: (key: string) => Promise.resolve(marks[key] ?? null),
        remove: (key: string) => Promise.resolve(delete marks[key]),
      }),
      provide(StatsService, {
        send: ({ payload }: StatsEvent) => {
          // Clicks are shortened to action and place, such as "later sign_in_opt_in"; other events
          // are kept as their payload.
          const item = payload?.['item'] as Record<string, string> | undefined;
          sent.push(item ? `${item['button_action']} ${item['item_location_id']}` : payload);
        },
      }),
    ],
  });
  return { service: TestBed.inject(PushConsent), sent, student, device, marks };
}

// In the first row both marks are set: the sign-in wins, and the sign-up mark stays behind.
test.each([
  ['12', { login: true, signup: true }, 'later sign_in_opt_in', { signup: true }],
  ['12', { signup: true }, 'later sign_up_opt_in', {}],
  ['12', {}, 'later logged_opt_in', {}],
  ['GUEST', {}, 'later guest_opt_in', {}],
])('"later" of %s with the marks %j', async (remoteId, marks, click, left) => {
  // The marks are copied because removing one changes the object, which belongs to the table.
  const { service, sent, student, device, marks: now } = consent(remoteId, { ...marks });
  await service.closed();
  expect(sent).toEqual([click]);
  expect(now).toEqual(left);
  expect(device).toEqual({ pushNotifConsent: true });
  const own = { pushNotifConsent: true, pushNotifConsentActive: false };
  // A guest's answer is kept on the device alone.
  expect(student).toEqual(remoteId === 'GUEST' ? {} : own);
});

// `accept` uses up the sign-in mark, so `closed` finds none and reports a student who was already
// signed in.
test('a "yes" right after the sign-in', async () => {
  const { service, sent, marks } = consent('12', { login: true });
  await service.accept();
  await service.closed();
  const told = { label: 'activate_notifications', category: 'sign_up', value: true };
  expect(sent).toEqual(['yes sign_up_opt_in', told, 'later logged_opt_in']);
  expect(marks).toEqual({});
});
