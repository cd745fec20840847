/*
 * Checks which lessons the service shows as the network answers, fails or stays slow, in a browser
 * and on a phone. A set-up function builds the service over a mocked HTTP get and test storage,
 * and hands back both, along with the current student, so that a test can change the answer or the
 * student between two loads. The tests then compare the names of the lessons and, where it
 * matters, the keys left in storage.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../../core/errors/service-error';
import type { HttpService } from '../../../core/http/http-service';
import { recordsTestBed } from '../../../core/records/testing';
import { failure, success, type Result } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { Device } from '../../../platform/device/device';
import { lessonDocument } from '../testing';
import { ZazLessonsService } from './zaz-lessons-service';

/**
 * An answer with a single lesson; the last part of the path is what the tests read back as its
 * name.
 */
const course = (name: string) => ({ data: [lessonDocument(1, `Route > Nuit > ${name}`)] });
const down = failure(new ServiceError('E301', 'down'));

function setUp(isPhone: boolean) {
  const get = vi.fn<() => Promise<Result<unknown>>>().mockResolvedValue(success(course('Feux')));
  // The service reads the student from this very object each time it needs a storage key, so a
  // test can switch students by replacing the property.
  const current = { student: { remoteId: '7' } };
  const providers = [
    { provide: Device, useValue: { isPhone } },
    { provide: CurrentStudent, useValue: current },
  ];
  // Overrides have to come before the first injection, after which the test bed refuses them.
  for (const { provide, useValue } of providers) TestBed.overrideProvider(provide, { useValue });
  const { storage } = recordsTestBed({ get } as Partial<HttpService>);
  const service = TestBed.inject(ZazLessonsService);
  return { get, current, storage, service, names: () => service.zazLessons.map((it) => it.name) };
}

// The third answer also holds a readable lesson, which shows that one damaged lesson discards the
// entire answer.
test.each([
  ['a failure', down],
  ['no answer', success(null)],
  ['one lesson without a theme', success({ data: [...course('Feux').data, { id: 2 }] })],
])('in a browser %s leaves no lesson', async (_case, answer) => {
  const { get, service, names, storage } = setUp(false);
  // whenLoaded() starts the load itself, and onInit() joins the one under way, hence the single
  // request counted below.
  await Promise.all([service.whenLoaded(), service.onInit()]);
  // In a browser there is no storage key, so this returns without writing and the list of keys
  // stays empty.
  await service.keepOnDevice();
  expect([names(), get.mock.calls.length, await storage.keys()]).toEqual([['Feux'], 1, []]);
  get.mockResolvedValue(answer);
  await service.onInit();
  expect(names()).toEqual([]);
});

test('a phone keeps the course for the student who opened a lesson, and for no other', async () => {
  const { get, service, names, storage, current } = setUp(true);
  await service.onInit();
  // Fetching alone writes nothing; only keepOnDevice() puts the answer in storage.
  expect(await storage.keys()).toEqual([]);
  await service.keepOnDevice();
  get.mockResolvedValue(down);
  await service.onInit();
  // The request failed, so this name comes from the copy kept under the key of student 7.
  expect(names()).toEqual(['Feux']);
  // The key changes with the student: nothing is stored for 8, so the next failed load empties the
  // list instead of showing the copy of 7.
  current.student = { remoteId: '8' };
  await service.onInit();
  expect(names()).toEqual([]);
});

test('on a slow line the copy shows at once, and the answer replaces it', async () => {
  const { get, service, names, storage } = setUp(true);
  // Has to match the key that courseKey makes for student 7, or the service would find no copy.
  await storage.set('7-zazLessons', course('Ancien'));
  let answer = (_: Result<unknown>): void => undefined;
  // The promise runs its callback at once, so answer is already the real resolver here and the
  // request stays pending until the test calls it.
  get.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  // Not awaited, since it can't end before the answer is given below.
  const loading = service.onInit();
  // Returns while the request is still pending, because reading the copy wins the race.
  await service.whenLoaded();
  expect(names()).toEqual(['Ancien']);
  answer(success(course('Nouveau')));
  await loading;
  expect(names()).toEqual(['Nouveau']);
});
