/*
 * Drives `GamificationService` with a fake server and test storage. `setUp` wires these and
 * returns `become`, which switches the account in the student store and in the records before it
 * starts the service. The tests follow badges from a guest's answers to the hand-over at the
 * sign-in, and then the counters of a student's finished series.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../core/errors/service-error';
import { AccountRecords } from '../../core/records/account-record';
import { recordsTestBed } from '../../core/records/testing';
import { failure, success } from '../../core/result';
import { GUEST_ID } from '../../core/student/student';
import { StudentStore } from '../../core/student/student-store';
import { provideStudent } from '../../core/student/testing';
import { GamificationService } from './gamification-service';

const badge = (id: number, name: string, obtained_at: string | null = null) => ({
  id: String(id),
  attributes: { name, obtained_at, custom_fields: { enabled: true, position: id } },
});
/**
 * The ids matter to the hand-over: `start_zaz_serie` is '5', which the second test expects in the
 * request.
 */
const catalogue = {
  data: [
    badge(1, 'answered_5_questions'),
    badge(2, 'answered_20_questions'),
    badge(3, 'answered_right_5_questions'),
    badge(4, 'right_5_questions_in_a_row'),
    badge(5, 'start_zaz_serie'),
  ],
};
/**
 * A failed result and not a thrown error, so the service has to look at `ok` to notice it.
 */
const refused = failure(new ServiceError('E301', 'refused', undefined, 500));

function setUp() {
  const get = vi.fn((address: string) =>
    Promise.resolve(
      success<unknown>(address.endsWith('/badges') ? catalogue : { data: { dates: [] } }),
    ),
  );
  const post = vi.fn();
  TestBed.configureTestingModule({ providers: provideStudent({}) });
  const { storage } = recordsTestBed({ get, post } as never);
  const records = TestBed.inject(AccountRecords);
  const service = TestBed.inject(GamificationService);
  // Returns the promise of `start` without waiting for it, so a test can act while the badges are
  // still loading.
  const become = (remoteId: string) => {
    const status = remoteId === GUEST_ID ? 'guest' : 'registered';
    void TestBed.inject(StudentStore).change({ remoteId, status });
    records.follow(remoteId);
    return service.start();
  };
  const obtained = () =>
    service.badges.filter(({ obtained_at }) => obtained_at).map(({ name }) => name);
  return { service, storage, get, post, become, obtained };
}

test('a guest earns badges by answering, asked for once; two at a time are both kept', async () => {
  const { service, storage, get, become, obtained } = setUp();
  // The player opens before the catalogue is there.
  const started = become(GUEST_ID);
  // Has to wait for the loading; without that there would be no badge to mark yet, and this one
  // would be lost.
  const unlocked = service.unlockBadgeInStorage('start_zaz_serie');
  await Promise.all([started, unlocked]);
  // Nine of the ten are right, and the wrong fifth one splits them into runs of 4 and 5. That
  // reaches the three badges for 5, while ten answers fall short of the one for 20.
  const answers = [true, true, true, true, false, true, true, true, true, true];
  // All ten are counted at once: if two updates started from the same old value, an answer would
  // be lost and the total would stay below 10.
  await Promise.all(answers.map((right) => service.countAnswer(right)));
  expect(await storage.get('GUEST-badgesSerieInfo')).toEqual({
    answers: 10,
    goodAnswers: 9,
    goodAnswersInARow: 5,
  });
  await service.onInit();
  expect(obtained()).toEqual([
    'answered_5_questions',
    'answered_right_5_questions',
    'right_5_questions_in_a_row',
    'start_zaz_serie',
  ]);
  // One request in all: `onInit` does not fetch the catalogue again for a guest, nor does it ask
  // for a streak.
  expect(get).toHaveBeenCalledTimes(1);
});

test('what a guest earned goes to the student once, and stays until the server has taken it', async () => {
  const { service, storage, post, become, obtained } = setUp();
  await become(GUEST_ID);
  await service.unlockBadgeInStorage('start_zaz_serie');

  post.mockResolvedValue(refused);
  await become('12');
  expect(post.mock.calls[0]![1]).toEqual({ badges_id: ['5'] });
  expect(await storage.keys()).toContain('GUEST-badges');
  expect(obtained()).toEqual([]);

  post.mockClear().mockResolvedValue(success(null));
  // These two overlap and must share one request. The call after them finds no guest badges left
  // and sends nothing.
  const both = [service.start(), service.syncGuestBadgesFromLoginOrRegistration()];
  await Promise.all(both);
  await service.syncGuestBadgesFromLoginOrRegistration();
  expect(post).toHaveBeenCalledTimes(1);
  expect((await storage.keys()).filter((key) => key.startsWith(GUEST_ID))).toEqual([]);
});

test('a student finishes series; a discovery serie counts once', async () => {
  const { service, storage, become } = setUp();
  await become('12');
  for (const [i, score] of [36, 34, 38].entries()) {
    await service.countSerie({ id: String(i), isDiscovery: false, score });
  }
  for (let i = 0; i < 2; i++) await service.countSerie({ id: '9', isDiscovery: true, score: 40 });
  // Of 36, 34 and 38 two count as good, and the 34 between them breaks the run, which is therefore
  // 1. The discovery serie is played twice, yet its id is kept once and the three other counters
  // do not move.
  expect(await storage.get('12-badgesSerieInfo')).toMatchObject({
    seriesCompleted: 3,
    seriesCompletedAndGood: 2,
    seriesCompletedAndGoodInARow: 1,
    uniqueDiscoverySeriesCompleted: ['9'],
  });
});
