/*
 * Follows events through `EventOutlets` and checks what reaches the tag manager, the analytics and
 * the attribution service. `told` builds a fresh module with recording stubs for the three, lets
 * the outlets take one event and returns what was recorded. The cases vary the device, the
 * student's status and the network, which together with the event's name decide who is told and
 * with which fields.
 */
import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import { ANALYTICS } from '../../platform/analytics/analytics';
import { ATTRIBUTION } from '../../platform/attribution/attribution';
import { Device } from '../../platform/device/device';
import { TAG_MANAGER } from '../../platform/tags/tag-manager';
import { NetworkService } from '../network/network-service';
import { Student } from '../student/student';
import { CurrentStudent } from '../student/current-student';
import { UserProperties } from '../student/user-properties';
import { EventOutlets } from './event-outlets';
import type { StatsEvent } from './stats-service';

/**
 * Values picked for their edge cases: an empty `client_type`, an email with a capital, a phone
 * that already has the form of a hash, a zero, and a department inside a record.
 */
const server = {
  status: 'registered',
  user_id: 12,
  client_type: '',
  email: 'Lea@ecole.test',
  phone: 'a'.repeat(64),
  hours_passed_lessons: 0,
  driving_department: { department: 'Rhône', pricing_zone_id: 3 },
};

/** What each outlet was told. */
async function told(event: StatsEvent, { kind = 'web', status = 'guest', offline = false } = {}) {
  const tags: Record<string, unknown>[] = [];
  const analytics: Record<string, unknown>[] = [];
  const attribution: [string, Record<string, string>][] = [];
  const done = (_: unknown) => Promise.resolve();
  // A test may call `told` several times, and a module that has been used can't be configured
  // again without a reset.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: Device, useValue: { kind, isPhone: kind !== 'web' } },
      { provide: NetworkService, useValue: { isOffline: () => offline } },
      {
        provide: CurrentStudent,
        useValue: {
          student: new Student({ remoteId: '12', status }),
        },
      },
      { provide: UserProperties, useValue: { fetchUserProperties: async () => server } },
      {
        provide: TAG_MANAGER,
        useValue: { insertScript: done, push: (it: never) => tags.push(it) },
      },
      { provide: ANALYTICS, useValue: { log: (it: never) => done(void analytics.push(it)) } },
      {
        provide: ATTRIBUTION,
        useValue: {
          start: () => Promise.resolve(),
          // `sendAdjustEvent` calls `catch` on what `track` returns, so the stub has to give back
          // a promise.
          track: (...it: never) => done(void attribution.push(it)),
        },
      },
    ],
  });
  await TestBed.inject(EventOutlets).take(event);
  return { tags, analytics, attribution };
}

/**
 * What the tags below carry besides the event's own fields, for a browser. The phone case
 * overrides `ionic_platform` alone.
 */
const env = {
  qrn_access: 'app',
  qrn_os: 'web',
  qrn_platform: 'app',
  qrn_service: 'spa',
  ionic_platform: 'unknown',
  spa_version: environment.version,
  site_type: 'm',
  qrn_env: 'staging',
};

test("a guest's page view in a browser reaches the tag manager only", async () => {
  const payload = { page: 'code', loadTime: 812, withInit: true };
  // `toEqual` refuses extra fields, so this also shows that `withInit` is not passed on and that
  // nothing from `server` is added for a guest, though the stub would supply it. `page` arrives as
  // `pageName`.
  expect(await told({ name: 'page:view', payload })).toEqual({
    tags: [{ event: 'Pageview', user_status: 'guest', ...env, pageName: 'code', loadTime: 812 }],
    analytics: [],
    attribution: [],
  });
});

test('a student is named by hashes, and a zero stays a zero', async () => {
  const event = { name: 'page:view', payload: { page: 'code', user_environement: null } };
  const { tags, analytics } = await told(event, { kind: 'ios', status: 'registered' });
  // The empty `client_type` becomes null while the 0 is kept. The department is reduced to its
  // name, the email is hashed, and the phone, being 64 hexadecimal characters already, goes
  // through unchanged.
  expect(tags[0]).toMatchObject({
    client_type: null,
    user_environement: null,
    driving_department: 'Rhône',
    hashed_email: expect.stringMatching(/^[0-9a-f]{64}$/),
    hashed_phone: server.phone,
    hours_passed_lessons: 0,
  });
  expect(analytics[0]).toMatchObject({
    name: 'Pageview',
    userProperties: { user_status: 'registered' },
  });
  // The id that `server` holds must not reach the analytics' user properties.
  expect(analytics[0]!['userProperties']).not.toHaveProperty('user_id');
});

// Each row gives a name, a payload, the event expected in the tag manager and its extra fields;
// null means that no tag is pushed. A known name is not enough: `session:started` without a
// payload tells nothing. Position 0 is told as `serie_number` 1, `more` is dropped, and so are the
// 0 and the "no" of the clicked item.
test.each<[string, Record<string, unknown> | undefined, string | null, object]>([
  ['user:android_consent', { value: true }, null, {}],
  ['unheard:of', {}, null, {}],
  ['session:started', undefined, null, {}],
  [
    'session:started',
    { serie: { type: 'examens', position: 0 } },
    'serie_session_started',
    { serie_type: 'examens', serie_number: 1 },
  ],
  ['user:register', { isSignUpGeo: true, more: 1 }, 'sign_up', { sign_up_geo: true }],
  [
    'page:redirect',
    { pageRedirect: 'https://ecole.test' },
    'redirect',
    { page_redirect: 'https://ecole.test' },
  ],
  [
    'item:clicked',
    { item: { item_id: 'push', zaz_question_id: 0, button_action: 'no' } },
    'clicked_item',
    { item_id: 'push' },
  ],
])('%s with %o is told as %s', async (name, payload, event, extra) => {
  const { tags } = await told({ name, payload });
  // The whole list is compared, so a second tag or an unexpected field fails the row as well.
  expect(tags).toEqual(event ? [{ event, user_status: 'guest', ...env, ...extra }] : []);
});

test('phones tell of purchases to the attribution service, but not offline', async () => {
  // There is no `app` token here, so `AdjustService` neither starts the library nor asks for ids,
  // for which the stub has no method.
  environment.adjustTokens = { bigPackCart: 'abc123' };
  const event = { name: 'add_to_cart:big_pack' };
  const { tags, attribution } = await told(event, { kind: 'android' });
  const parameters = { user_status: 'guest', ...env, ionic_platform: 'android' };
  expect(attribution).toEqual([['abc123', parameters]]);
  // This event goes to the attribution service and leaves the tag manager alone.
  expect(tags).toEqual([]);
  // The same event again, first with the default browser and then on a phone without a network:
  // neither may reach the attribution service.
  expect((await told(event)).attribution).toEqual([]);
  expect((await told(event, { kind: 'android', offline: true })).attribution).toEqual([]);
});
