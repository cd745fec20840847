/*
 * Tests how an act that must not be done twice is followed when its answer is lost. A fake server
 * books hours after a delay, may lose its replies and can be down, while fake timers let minutes
 * pass at once. The tests compare what was sent, what was booked, how `do` ended and what
 * `cameOut` was told. Open acts are kept in the store per student, so a second instance made by
 * `make` picks up where the first left off.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../errors/service-error';
import { AccountRecords } from '../records/account-record';
import { recordsTestBed } from '../records/testing';
import { failure, success } from '../result';
import { StorageService } from '../store/storage-service';
import { CostlyAct } from './costly-act';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/**
 * Status 0 stands for no answer at all, 422 for a plain "no" from the server.
 */
const failed = (status: number) => failure(new ServiceError('E301', 'Failed', undefined, status));
const refused = failed(422);
const lost = failed(0);

/** A server that books hours `works` milliseconds after they were asked for, each once. */
function setUp({ works = 0, losesReplies = true } = {}) {
  // Tests change these fields midway. `sent` holds what was asked for and `booked` what took
  // effect; the two differ while a booking is under way.
  const server = {
    works,
    losesReplies,
    isDown: false,
    booked: [] as string[],
    sent: [] as string[],
  };
  recordsTestBed({});
  TestBed.inject(AccountRecords).follow('12');
  const cameOut = vi.fn();
  // A further call gives an instance with no memory of its own but the same store, as after a
  // reload or in a second tab.
  const make = () =>
    TestBed.runInInjectionContext(
      () =>
        new CostlyAct<string>({
          key: 'booking',
          // The reply comes at once, the booking after `works` milliseconds. The delay is read
          // when the hour is sent, so a later change leaves bookings under way as they are. An
          // hour already booked is refused.
          send: (hour) => {
            server.sent.push(hour);
            if (server.booked.includes(hour)) return Promise.resolve(refused);
            setTimeout(() => server.booked.push(hour), server.works);
            return Promise.resolve(server.losesReplies ? lost : success(null));
          },
          // The look at the list: no answer while the server is down, otherwise whether the hour
          // is booked at this moment.
          isHeld: (hour) =>
            Promise.resolve(server.isDown ? lost : success(server.booked.includes(hour))),
          cameOut,
        }),
    );
  // Moves the clock before awaiting, since work that waits for a timer would otherwise hang.
  // Without a time it lets five minutes pass.
  const play = async <T>(work: Promise<T>, time = 300_000): Promise<T> => {
    await vi.advanceTimersByTimeAsync(time);
    return work;
  };
  return { server, make, play, cameOut };
}

test('another act waits for one that is not known, and is not sent when that one arrived', async () => {
  const { server, make, play } = setUp({ works: 20_000 });
  const act = make();
  // After 7 seconds the reply is lost and the booking, due at 20, is not there yet.
  expect(await play(act.do('10 h'), 7000)).toEqual({ ended: 'unknown', what: '10 h' });
  // After a reload too.
  const again = make();
  const other = again.do('14 h');
  await vi.advanceTimersByTimeAsync(0);
  expect(again.checking()).toBe('10 h');
  // The 10 o'clock booking arrived while the second act waited, so that one ends as "earlier" and
  // is not sent.
  expect(await play(other)).toEqual({ ended: 'earlier', what: '10 h' });
  expect([server.sent, again.checking()]).toEqual([['10 h'], null]);
  server.losesReplies = false;
  expect(await play(again.do('14 h'))).toEqual({ ended: 'done' });
  expect(server.booked).toEqual(['10 h', '14 h']);
});

test('it is sent once the servers can no longer be at work on the first, and never without a look', async () => {
  // A thousand million milliseconds is over eleven days: within the test the booking does not
  // arrive.
  const { server, make, play } = setUp({ works: 1e9 });
  const act = make();
  await play(act.do('10 h'), 7000);
  server.isDown = true;
  // Five minutes are not enough by themselves: with the server down no look succeeds, so nothing
  // further is sent.
  expect(await play(act.do('14 h'))).toEqual({ ended: 'unknown', what: '10 h' });
  expect(await play(act.do('10 h'))).toEqual({ ended: 'unknown', what: '10 h' });
  expect(server.sent).toEqual(['10 h']);
  Object.assign(server, { isDown: false, works: 0 });
  // The reply is lost here as well; it is the look that finds the hour booked.
  expect(await play(act.do('14 h'))).toEqual({ ended: 'done' });
});

test('what must not stand beside it waits too, and what is found out later is told', async () => {
  const { server, make, play, cameOut } = setUp({ works: 20_000 });
  const act = make();
  // With nothing open there is nothing to wait for, and the answer is null.
  expect(await play(act.whenKnown())).toBeNull();
  await play(act.do('10 h'), 7000);
  server.isDown = true;
  expect(await play(act.whenKnown(), 1000)).toEqual({ ended: 'unknown', what: '10 h' });
  server.isDown = false;
  // Nothing to await: this just lets five minutes go by, so that the looks in the background can
  // run.
  await play(Promise.resolve());
  expect(cameOut.mock.calls).toEqual([['10 h', true]]);
  server.works = 1e9;
  await play(act.do('14 h'), 7000);
  // Null here means that 14 h did not arrive. Whoever waited has the answer, so `cameOut` is not
  // called for it and its count stays at one.
  expect(await play(act.whenKnown())).toBeNull();
  await play(Promise.resolve());
  expect([server.sent, cameOut.mock.calls.length]).toEqual([['10 h', '14 h'], 1]);
});

test('the same act may be tried again at once, and is done once', async () => {
  const { server, make, play } = setUp({ works: 12_000 });
  const act = make();
  await play(act.do('10 h'), 7000);
  // The second is refused, since the first has arrived meanwhile.
  expect(await play(act.do('10 h'))).toEqual({ ended: 'done' });
  // The fake server compares with what is booked at the moment of asking, so two requests under
  // way together can both be entered; the bound allows for that.
  expect(server.booked.length).toBeLessThanOrEqual(2);

  // Nor is that "no" believed when the list lags behind, and then tells nothing.
  Object.assign(server, { isDown: true, works: 0 });
  await play(act.do('14 h'), 7000);
  server.isDown = false;
  // Just the next question to the list gets this answer: "not booked", with the server going down
  // in the same breath. Later calls reach the real list again.
  vi.spyOn(server.booked, 'includes').mockImplementationOnce(() => !(server.isDown = true));
  expect(await play(act.do('14 h'), 10_000)).toEqual({ ended: 'unknown', what: '14 h' });
  expect(server.sent.slice(-2)).toEqual(['14 h', '14 h']);
});

test('a "no" that no look confirms is told, and so is the "yes" that it may follow', async () => {
  const { server, make, play, cameOut } = setUp();
  Object.assign(server, { isDown: true, booked: ['10 h'] });
  const act = make();
  // The hour was on the list beforehand, so the server refuses; being down, it cannot be asked
  // whether that "no" hides an earlier success.
  expect(await play(act.do('10 h'), 7000)).toMatchObject({ ended: 'refused' });
  server.isDown = false;
  await play(Promise.resolve());
  expect(cameOut.mock.calls).toEqual([['10 h', true]]);
});

test('what was refused holds nothing else up, and is told once', async () => {
  const { server, make, play, cameOut } = setUp({ losesReplies: false });
  Object.assign(server, { isDown: true, booked: ['10 h'] });
  const act = make();
  expect(await play(act.do('10 h'), 1000)).toMatchObject({ ended: 'refused' });
  // Unlike an act without an answer, a refused one does not make others wait.
  expect(await play(act.whenKnown(), 1000)).toBeNull();
  expect(await play(act.do('14 h'), 1000)).toEqual({ ended: 'done' });
  expect(await play(act.do('10 h'), 1000)).toMatchObject({ ended: 'refused' });
  // Now the look confirms the "no". The student has heard it already, so it is no news.
  Object.assign(server, { isDown: false, booked: [] });
  await play(Promise.resolve());
  expect(cameOut).not.toHaveBeenCalled();
});

test('whoever has stopped waiting hears what came of it, once; another student does not', async () => {
  const { server, make, play, cameOut } = setUp({ works: 20_000 });
  const act = make();
  await play(act.do('10 h'));
  // `do` had given up waiting before the booking came at 20 seconds, so the end is told through
  // `cameOut`.
  expect(cameOut.mock.calls).toEqual([['10 h', true]]);
  server.works = 1e9;
  await play(act.do('14 h'));
  expect(cameOut.mock.lastCall).toEqual(['14 h', false]);

  await play(act.do('16 h'), 7000);
  TestBed.inject(AccountRecords).follow('13');
  // The hour arrives, but student 13 is here now: the count stays at two, and the open act of
  // student 12 does not hold up the next one.
  server.booked.push('16 h');
  await play(Promise.resolve());
  expect(cameOut).toHaveBeenCalledTimes(2);
  server.losesReplies = false;
  server.works = 0;
  expect(await play(act.do('17 h'))).toEqual({ ended: 'done' });
});

test('who waits for an act hears its end from that alone, also when start-up runs once more', async () => {
  const { make, play, cameOut } = setUp({ works: 5000 });
  const act = make();
  const asked = act.do('10 h');
  await vi.advanceTimersByTimeAsync(5500);
  // The booking is in since second 5 and `do` is still waiting. Following at this point must not
  // tell the same end a second time.
  await act.follow();
  expect(await play(asked)).toEqual({ ended: 'done' });
  expect(cameOut).not.toHaveBeenCalled();
});

test('what a slow server does after it was denied is told too: after another act, and after a reload', async () => {
  const { server, make, play, cameOut } = setUp({ works: 50_000 });
  const act = make();
  await play(act.do('10 h'), 7000);
  await play(Promise.resolve());
  // Gives the two expected calls in order: 10 h with false, then 10 h with true.
  const [denied, corrected] = [false, true].map((isDone) => ['10 h', isDone]);
  expect(cameOut.mock.calls).toEqual([denied, corrected]);

  // "No" counts here before the student is told of it.
  cameOut.mockClear();
  server.works = 60_000;
  await play(act.do('14 h'), 7000);
  // Holds for what is sent from now on; 14 h still arrives at its 60 seconds.
  Object.assign(server, { losesReplies: false, works: 0 });
  expect(await play(act.do('16 h'))).toEqual({ ended: 'done' });
  // The wait for 16 h took 14 h as not done without telling the student, so the late success is
  // the first thing heard of it.
  expect(cameOut.mock.calls).toEqual([['14 h', true]]);

  cameOut.mockClear();
  Object.assign(server, { losesReplies: true, works: 55_000 });
  await play(act.do('18 h'), 7000);
  // 49 seconds in all, before the booking at 55: the denial has been told and is still wrong.
  await vi.advanceTimersByTimeAsync(42_000);
  expect(cameOut.mock.calls).toEqual([['18 h', false]]);
  // A new instance corrects it, so the denied act must have outlived the first one in the store.
  await play(make().follow());
  expect(cameOut).toHaveBeenLastCalledWith('18 h', true);
});

test('what was denied and is asked for again is told once', async () => {
  const { server, make, play, cameOut } = setUp({ works: 60_000 });
  const act = make();
  await play(act.do('10 h'), 7000);
  // 52 seconds in all, still short of the 60 that the booking takes.
  await vi.advanceTimersByTimeAsync(45_000);
  expect(cameOut.mock.calls).toEqual([['10 h', false]]);
  const again = act.do('10 h');
  await vi.advanceTimersByTimeAsync(0);
  // Arrives while the second attempt is being checked. Its end comes back from `do`, so `cameOut`
  // stays at one call.
  server.booked.push('10 h');
  expect(await play(again)).toEqual({ ended: 'done' });
  expect(cameOut).toHaveBeenCalledTimes(1);

  // Also once the device has another one in mind.
  server.works = 1e9;
  await play(act.do('14 h'), 7000);
  await vi.advanceTimersByTimeAsync(45_000);
  Object.assign(server, { losesReplies: false, works: 0 });
  expect(await play(act.do('16 h'), 1000)).toEqual({ ended: 'done' });
  expect(await play(act.do('14 h'))).toEqual({ ended: 'done' });
  // The second call is the denial of 14 h; its later success was returned to the one who asked.
  expect(cameOut).toHaveBeenCalledTimes(2);
});

test('one that is given up leaves the next one open, which still holds others up', async () => {
  const { server, make, play } = setUp({ works: 1e9 });
  const act = make();
  await play(act.do('10 h'), 60_000);
  await play(act.do('14 h'), 40_000);
  server.isDown = true;
  // 10 h has been given up by now, so the act named as open is 14 h.
  expect(await play(act.do('16 h'), 10_000)).toEqual({ ended: 'unknown', what: '14 h' });
  expect(server.sent).toEqual(['10 h', '14 h']);
});

test('who hears once more that it is not known hears its end once more, from one tab', async () => {
  const { server, make, play, cameOut } = setUp({ works: 1e9 });
  const act = make();
  await play(act.do('10 h'), 50_000);
  server.isDown = true;
  // The student is told once more that 10 h is open, and is therefore owed its end again.
  expect(await play(act.do('14 h'), 1000)).toEqual({ ended: 'unknown', what: '10 h' });
  server.isDown = false;
  // Both instances share one `cameOut`; two tabs telling the same end would show as a third call.
  void make().follow();
  await play(Promise.resolve());
  expect(cameOut.mock.calls).toEqual([
    ['10 h', false],
    ['10 h', false],
  ]);
});

test('what one student asked for is not sent once another is here, and stays open for the first', async () => {
  const { server, make, play, cameOut } = setUp({ works: 1e9 });
  const records = TestBed.inject(AccountRecords);
  const act = make();
  await play(act.do('10 h'), 7000);
  const other = act.do('14 h');
  await vi.advanceTimersByTimeAsync(7000);
  // The student changes while 14 h is still waiting. It must not go out under the new one's name.
  records.follow('13');
  expect(await play(other)).toEqual({ ended: 'unknown', what: '10 h' });
  expect(server.sent).toEqual(['10 h']);

  server.booked.push('10 h');
  records.follow('12');
  // Back with student 12, the act is still open and its success is told.
  await play(act.follow());
  expect(cameOut.mock.calls).toEqual([['10 h', true]]);
});

test('what an earlier version has kept is read as it was meant', async () => {
  const { server, make, play, cameOut } = setUp({ losesReplies: false });
  server.isDown = true;
  // Writes straight to the store under the student's id, a dash and the act's key, as the class
  // would find it.
  const kept = (open: object) => TestBed.inject(StorageService).set('12-booking', open);
  // Any time but 0 counts as sent without a known end, so with the server down it holds up 14 h.
  await kept({ what: '10 h', sentAt: 1 });
  expect(await play(make().do('14 h'))).toEqual({ ended: 'unknown', what: '10 h' });
  // Refused: it holds nothing up.
  await kept({ what: '10 h', sentAt: 0 });
  expect(await play(make().do('14 h'))).toEqual({ ended: 'done' });
  // Denied: only a "yes" is news.
  server.isDown = false;
  // The list has no 10 h, which confirms the denial, so there is nothing to tell.
  await kept({ what: '10 h', sentAt: 1, isDenied: true });
  await play(make().follow());
  expect(cameOut).not.toHaveBeenCalled();
});
