/*
 * Checks how the booking service keeps favourites when answers come late, out of order, without a
 * list, or not at all. The HTTP calls are replaced by promises that stay open until a case answers
 * them, so each case decides the order in which the server seems to reply. The student is a
 * registered one, since a guest's favourites are never requested.
 */
import { TestBed } from '@angular/core/testing';
import { HttpService } from '../../../core/http/http-service';
import { NetworkService } from '../../../core/network/network-service';
import { type Result, success } from '../../../core/result';
import { StudentStore } from '../../../core/student/student-store';
import { provideStudent } from '../../../core/student/testing';
import { ReserverLeconService } from './reserver-lecon-service';

const LEA = { id: 1, first_name: 'Léa', automatic_car: false };

function setUp({ offline = false } = {}) {
  const replies: ((body: unknown) => void)[] = [];
  // A call adds its resolver to `replies`, so the index there is the order of the requests,
  // whatever their method.
  const ask = () =>
    new Promise<Result<unknown>>((resolve) => replies.push((body) => resolve(success(body))));
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { get: ask, post: ask, delete: ask } },
      { provide: NetworkService, useValue: { isOffline: () => offline } },
      provideStudent({ remoteId: '104', status: 'registered' }),
    ],
  });
  const service = TestBed.inject(ReserverLeconService);
  // `work` is evaluated before this runs, and the service sends its request before its first wait,
  // so the last resolver belongs to that call.
  const answered = async (work: Promise<unknown>, body: unknown) => {
    replies.at(-1)!(body);
    return work;
  };
  const become = (remoteId: string) => TestBed.inject(StudentStore).change({ remoteId });
  return { service, become, replies, answered };
}

describe('ReserverLeconService', () => {
  it('keeps the favourites when an answer holds no list', async () => {
    const { service, answered } = setUp();
    await answered(service.fetchFavoriteTeachers(), { data: [LEA] });
    await answered(service.fetchFavoriteTeachers(), {});
    expect(service.favoriteTeachers).toEqual([LEA]);
  });

  it('leaves the next student neither favourites nor intent, even from a late answer', async () => {
    const { service, become, answered } = setUp();
    await answered(service.fetchFavoriteTeachers(), { data: [LEA] });
    service.reserverLeconAction = { teacherId: 1 };
    // No newer request follows this one, so its number still matches; what drops its answer is the
    // keeper taken before the student changed.
    const late = service.fetchFavoriteTeachers();
    await become('105');
    await answered(late, { data: [LEA] });
    expect([service.favoriteTeachers, service.reserverLeconAction]).toEqual([[], {}]);
  });

  it('does not bring back a removed favourite from an older answer', async () => {
    const { service, replies, answered } = setUp();
    const older = service.fetchFavoriteTeachers();
    await answered(service.removeTeacherToFavorite('1'), null);
    // The list was asked for first (index 0) and is answered after the removal (index 1), which
    // has moved the counter on.
    replies[0]!({ data: [LEA] });
    await older;
    expect(service.favoriteTeachers).toEqual([]);
  });

  it('takes only "Created" for an added favourite, or what the server lists', async () => {
    const { service, replies, answered } = setUp();
    expect(await answered(service.addTeacherToFavorite(1), { message: 'Created' })).toMatchObject({
      ok: true,
    });
    const added = service.addTeacherToFavorite(1);
    // "Ok" is not "Created", so the service asks for the list: a third request, which settles the
    // matter by naming Léa.
    replies[1]!({ message: 'Ok' });
    await vi.waitFor(() => expect(replies).toHaveLength(3));
    expect(await answered(added, { data: [LEA] })).toMatchObject({ ok: true });
  });

  it('sends nothing offline, and does not call that a success', async () => {
    // `replies` staying empty shows that the request stopped before the HTTP service.
    const { service, replies } = setUp({ offline: true });
    const answer = await service.removeTeacherToFavorite(1);
    expect([answer, replies]).toMatchObject([{ ok: false, error: { offline: true } }, []]);
  });
});
