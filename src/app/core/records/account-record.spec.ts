/*
 * Takes `AccountRecord` through changes of student, late answers, failures, renewals and offline
 * loads, with a fake `get` whose promises stay open until the test settles them. `setUp` notes the
 * requests in `asked`, and `request(n)` waits for number n, counted from 0, and hands back its
 * resolver, so a test decides in which order answers arrive. A record joins `AccountRecords` at
 * its first reload, and `follow` then reloads those that have joined; the order of these calls
 * therefore decides which number a request gets.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../errors/service-error';
import { failure, success, type Result } from '../result';
import { GUEST_ID } from '../student/student';
import { HOUR } from '../util/durations';
import { pause } from '../util/waits';
import { AccountRecord, AccountRecords, ofAccount } from './account-record';
import { documents } from './documents';
import { recordsTestBed } from './testing';

const data = (...ids: string[]) => ({ data: ids.map((id) => ({ id, attributes: {} })) });
const answer = (...ids: string[]) => success(data(...ids));
const refused = failure(new ServiceError('E301', 'gifts Service failed', undefined, 500));

function setUp({ offline = false } = {}) {
  const asked: { whose: string; answers: (result: Result<unknown>) => void }[] = [];
  // With `ofAccount('gifts')` the address ends in `/account/12/gifts`, so the last part but one is
  // the remote id.
  const get = (address: string) =>
    new Promise<Result<unknown>>((answers) =>
      asked.push({ whose: address.split('/').at(-2)!, answers }),
    );
  const { reports, storage, network } = recordsTestBed({ get } as never, { offline });
  const records = TestBed.inject(AccountRecords);
  // The record injects its services while it is built, hence the injection context. Until
  // something reads or reloads it, `AccountRecords` does not know it.
  const unread = (guestToo = false) =>
    TestBed.runInInjectionContext(
      () =>
        new AccountRecord({
          address: ofAccount('gifts'),
          key: 'gifts',
          build: documents(({ id }) => id),
          report: { service: 'gifts', errorCode: 'gsfgbuid' },
          guestToo,
        }),
    );
  // Before `follow` there is no student, so this reload only registers the record and sends
  // nothing; after `follow` it sends a request.
  const make = (guestToo = false) => {
    const record = unread(guestToo);
    void record.reload();
    return record;
  };
  /** The request number so many, once it has gone out. */
  const request = (n: number) => vi.waitFor(() => asked[n] ?? expect.fail('not asked yet'));
  return { records, storage, make, unread, request, asked, reports, network };
}

test('another student sees nothing of the former one, whose late answer is dropped', async () => {
  const { records, storage, make, request } = setUp();
  const record = make();
  records.follow('12');
  (await request(0)).answers(answer('a'));
  await record.whenLoaded();
  expect(record.list()).toEqual(['a']);
  expect(await storage.get('12-gifts')).toEqual(data('a'));

  const former = record.reload();
  const late = await request(1);
  records.follow('13');
  expect([record.list(), record.loadEnded()]).toEqual([[], false]);
  (await request(2)).answers(answer());
  await record.whenLoaded();
  // Request 1 is no longer the newest, so its answer is turned away before the list or the stored
  // copy of student 12 is touched.
  late.answers(answer('a', 'late'));
  await former;
  expect(record.list()).toEqual([]);
  expect(await storage.get('12-gifts')).toEqual(data('a'));
});

test('nothing comes back for a student who has left, neither data nor a failure', async () => {
  const { records, storage, make, request, reports } = setUp();
  const record = make();
  for (const [n, bad] of [answer('a'), refused].entries()) {
    records.follow('12');
    const load = record.reload();
    // Each round sends two requests, one from `follow` and one from `reload`: numbers 0 and 1,
    // then 2 and 3. Hence 2 * 0 + 1 = 1 and 2 * 1 + 1 = 3 for the reload.
    const { answers } = await request(2 * n + 1);
    records.follow(null);
    answers(bad);
    await load;
    expect([record.list(), record.loadEnded()]).toEqual([[], false]);
  }
  expect([await storage.get('12-gifts'), reports]).toEqual([null, []]);
});

test('an older answer never replaces a newer one', async () => {
  const { records, make, request } = setUp();
  const record = make();
  records.follow('12');
  await request(0);
  const older = record.reload();
  const { answers } = await request(1);
  const newer = record.reload();
  (await request(2)).answers(answer('new'));
  expect(await newer).toEqual(success(['new']));
  answers(answer('old'));
  // The caller of the older reload still gets the answer to its own request; only the shared list
  // refuses it.
  expect(await older).toEqual(success(['old']));
  expect(record.list()).toEqual(['new']);
});

test('a refused request leaves what was stored for this student', async () => {
  const { records, storage, make, request, reports } = setUp();
  await storage.set('12-gifts', data('kept'));
  const record = make();
  records.follow('12');
  const { answers } = await request(0);
  // The stored copy shows before the request goes out, while the load still counts as unfinished.
  expect([record.list(), record.loadEnded()]).toEqual([['kept'], false]);
  answers(refused);
  // A list is known, so waiting succeeds despite the refusal; the failure is found in `error`
  // alone.
  expect(await record.whenLoaded()).toEqual(success(['kept']));
  expect(record.error()?.errorCode).toBe('E301');
  expect(reports).toMatchObject([{ service: 'gifts', errorCode: 'gsfgbuid', criticity: 1 }]);
  expect(await storage.get('12-gifts')).toEqual(data('kept'));

  const again = record.reload();
  (await request(1)).answers(answer());
  await again;
  expect([record.list(), record.error()]).toEqual([[], null]);
});

test.each([null, {}, { data: null }, { data: { id: 'a' } }])(
  '%j means "none", offline too',
  async (none) => {
    const { records, storage, make, request, reports, network } = setUp();
    await storage.set('12-gifts', data('former'));
    records.follow('12');
    const record = make();
    (await request(0)).answers(success(none));
    expect([await record.whenLoaded(), reports]).toEqual([success([]), []]);
    network.offline = true;
    // A new record has nothing in memory, so offline it depends on the stored copy. A `null`
    // answer is kept as `{ data: null }`, since a bare null in the store would read as "not
    // known".
    expect(await make().whenLoaded()).toEqual(success([]));
  },
);

test.each([null, 42])(
  'offline with %j stored it is not known, until the network is back',
  async (stored) => {
    const { records, storage, make, request, reports, network } = setUp({ offline: true });
    await storage.set('12-gifts', stored);
    records.follow('12');
    const record = make();
    expect(await record.whenLoaded()).toMatchObject({ ok: false, error: { offline: true } });
    // The load has ended without a list, and `known` tells that apart from an account without
    // gifts. An offline outcome is settled before any request, on a path that reports nothing.
    expect([record.known(), record.loadEnded(), reports]).toEqual([false, true, []]);
    network.offline = false;
    records.reloadFailed();
    (await request(0)).answers(answer('a'));
    expect(await record.whenLoaded()).toEqual(success(['a']));
  },
);

test('it is asked once somebody reads it; who waits after a payment gets the new list', async () => {
  const { records, unread, request, asked } = setUp();
  // The second record is never read, so it must add nothing to the count of requests at the end.
  const [record] = [unread(), unread()];
  records.follow('12');
  records.reloadAll();
  // Reading the list queues the first load in a microtask, so this read is still empty.
  expect(record.list()).toEqual([]);
  (await request(0)).answers(answer());
  await record.whenLoaded();
  records.reloadAll();
  // `reloadAll` marks the record as loading before it returns, so this waits for the new list
  // instead of taking the old one.
  const fresh = record.whenLoaded();
  (await request(1)).answers(answer('paid'));
  expect([await fresh, asked.length]).toEqual([success(['paid']), 2]);
});

test('after some minutes it is renewed: nobody waits, and a failure or a press changes nothing', async () => {
  // Only the clock is faked: `vi.waitFor` and `pause` need real timers.
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const { records, make, request, asked, reports } = setUp();
  const record = make();
  records.follow('12');
  (await request(0)).answers(answer('a'));
  await record.whenLoaded();
  await records.renew();
  expect(asked).toHaveLength(1);

  vi.setSystemTime(Date.now() + HOUR);
  const failing = records.renew();
  const { answers } = await request(1);
  // A renewal does not mark the record as loading, so this resolves while request 1 is still open.
  expect(await record.whenLoaded()).toEqual(success(['a']));
  answers(refused);
  await failing;
  expect([record.list(), record.error(), reports]).toEqual([['a'], null, []]);

  vi.setSystemTime(Date.now() + HOUR);
  const renewing = records.renew();
  dispatchEvent(new Event('pointerdown'));
  (await request(2)).answers(answer('b'));
  // Gives the answer time to get through; otherwise the old list could show merely because nothing
  // had arrived yet.
  await pause(100);
  expect(record.list()).toEqual(['a']);
  dispatchEvent(new Event('pointerup'));
  await renewing;
  expect(record.list()).toEqual(['b']);
});

test('records are renewed one after the other, and again where there was no line', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const { records, make, request, asked } = setUp();
  const both = [make(), make()];
  records.follow('12');
  for (const n of [0, 1]) (await request(n)).answers(answer('a'));
  for (const record of both) await record.whenLoaded();

  vi.setSystemTime(Date.now() + HOUR);
  const lost = records.renew();
  (await request(2)).answers(failure(new ServiceError('E301', 'no line', undefined, 0)));
  // The first record found no line, so the second was not tried: two first loads and one renewal
  // make 3.
  expect([await lost, asked.length]).toEqual([false, 3]);

  // The clock need not move: an unanswered request resets the first record's time of asking to 0,
  // and the second is still an hour old.
  const found = records.renew();
  for (const n of [3, 4]) {
    const { answers } = await request(n);
    // While request 3 is open there are 4 in all, so the second record has not started.
    expect(asked).toHaveLength(n + 1);
    answers(answer('b'));
  }
  expect(await found).toBe(true);
  expect(both.map((record) => record.list())).toEqual([['b'], ['b']]);
});

interface Case {
  offline?: boolean;
  replay?: boolean;
  remoteId: string;
  stored: unknown;
  list: string[];
}

describe('without a request', () => {
  // One case for each way `#withoutAsking` settles a load by itself: no network, the `transformed`
  // mark in the store, and a guest for whom the record is not meant.
  test.each<[string, Case]>([
    ['offline', { offline: true, remoteId: '12', stored: data('a'), list: ['a'] }],
    ['a replayed snapshot', { replay: true, remoteId: '12', stored: data('a'), list: ['a'] }],
    ['the guest', { remoteId: GUEST_ID, stored: null, list: [] }],
  ])('%s', async (_, { offline, replay, remoteId, stored, list }) => {
    const { records, storage, make, asked, reports } = setUp({ offline });
    // The store is filled before `follow` and `make`, because making the record starts the load
    // that reads it.
    await storage.set(`${remoteId}-gifts`, stored);
    if (replay) await storage.set('transformed', true);
    records.follow(remoteId);
    const record = make();
    await record.whenLoaded();
    expect(record.list()).toEqual(list);
    expect([asked, reports]).toEqual([[], []]);
  });
});

test('what the guest has too is asked for the guest', async () => {
  const { records, make, request } = setUp();
  // With `true`, unlike "once", a stored copy would not keep the guest from being asked again.
  const record = make(true);
  records.follow(GUEST_ID);
  const { whose, answers } = await request(0);
  expect(whose).toBe(GUEST_ID);
  answers(answer('a'));
  await record.whenLoaded();
  expect(record.list()).toEqual(['a']);
});
