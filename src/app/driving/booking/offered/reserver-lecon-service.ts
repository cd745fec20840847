/*
 * Reads instructors, slots, reviews and favourites from the account server, and sends bookings and
 * changes of favourites to it. Requests run through `#ask`, which stops them offline and builds
 * the address; reads go through `#get`, which adds a reader that shapes the answer. Favourites and
 * the booking intent are held per student, and a favourites answer must pass two tests before it
 * is stored: it belongs to the newest request, and to the student who asked. Changes of favourites
 * are passed through `settle` with a question to the server as the way to find out what became of
 * them.
 */
import { inject, Service } from '@angular/core';
import type { Gearbox } from '../../../core/records/gearbox';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import {
  HttpService,
  type QueryParameters,
  type Quietly,
  type RequestOptions,
} from '../../../core/http/http-service';
import { accountBase, segment } from '../../../core/http/own-servers';
import { settle } from '../../../core/http/settle';
import { pointsOf } from '../../../core/meeting-points/read-points';
import { NetworkService } from '../../../core/network/network-service';
import { dataList, dataOf, listOf, readAnswer } from '../../../core/records/documents';
import { failure, type Result, success } from '../../../core/result';
import { fieldsOf, isRecord } from '../../../core/util/json';
import { isJustAsked } from '../../../core/util/just-asked';
import { CurrentStudent } from '../../../core/student/current-student';
import { perStudent } from '../../../core/student/per-student';
import {
  type AvailablePoint,
  type BookingIntent,
  type FavoriteTeacher,
  type Id,
  type LessonBookingRequest,
  type LocationTeacher,
  sameId,
  type SlotDay,
  type TeacherAvailabilities,
  type TeacherProfile,
  type TeacherReview,
  type TeacherReviews,
} from './teachers';

export const FAVORITES_NOT_KNOWN =
  'Nous ne savons pas encore si tes favoris sont à jour. Réessaie dans quelques minutes.';

/**
 * An answer without an object under `data` throws instead of giving an empty profile. Apart from
 * `locations`, the fields are cast and not checked, so a reader of the profile must allow for what
 * the server leaves out.
 */
function readProfile(answer: unknown): TeacherProfile {
  const data = dataOf(answer);
  if (!isRecord(data)) throw new Error('No instructor');
  const profile = data as unknown as TeacherProfile;
  return { ...profile, locations: listOf(profile.locations) };
}

/**
 * The two flags stand beside `data`, so they are read from the whole answer; a missing one becomes
 * false. A duration may come as text: "3600" becomes 3600, so that adding to it doesn't join
 * strings. Text that is no number becomes NaN.
 */
function readAvailabilities(answer: unknown): TeacherAvailabilities {
  const whole = fieldsOf<TeacherAvailabilities>(answer);
  return {
    data: (dataList(answer) as SlotDay[]).map(({ date, slots }) => ({
      date,
      slots: listOf(slots).map((slot) => ({ ...slot, duration: Number(slot.duration) })),
    })),
    more_availabilities: Boolean(whole.more_availabilities),
    show_one_hour_notice: Boolean(whole.show_one_hour_notice),
  };
}

/** Instructors, their free hours, the student's favourites, and the booking itself. */
@TraceMethods('ReserverLeconService', { secret: ['fetchNearest'] })
@Service()
export class ReserverLeconService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #current = inject(CurrentStudent);
  readonly #favorites = perStudent<readonly FavoriteTeacher[]>([]);
  readonly #intent = perStudent<BookingIntent>({});
  /**
   * Goes up when a fetch for a registered student begins and when a removal succeeds. An answer
   * may replace the list only while its own number is still the newest: a fetch numbered 1 loses
   * its say once a removal has made it 2.
   */
  #newestFavorites = 0;
  /**
   * The start-up fetch and when it was sent, held until the first refresh takes it.
   */
  #atStart: { at: number; asked: Promise<Result<unknown>> } | null = null;

  /** As last fetched for this student. */
  get favoriteTeachers(): readonly FavoriteTeacher[] {
    return this.#favorites();
  }

  /** Set it before opening "reserver-lecon", which carries it out once. */
  get reserverLeconAction(): BookingIntent {
    return this.#intent();
  }
  set reserverLeconAction(intent: BookingIntent) {
    this.#intent.set(intent);
  }

  async onInit(): Promise<void> {
    const asked = this.fetchFavoriteTeachers();
    // Stored before the wait, so that a page opened meanwhile can join this request instead of
    // sending a second one.
    this.#atStart = { at: Date.now(), asked };
    await asked;
  }

  /** For a page that asks at each visit: once, what start-up has just asked will do. */
  async refreshFavoriteTeachers(): Promise<void> {
    const start = this.#atStart;
    // Cleared before any wait: a second visit, even an overlapping one, finds nothing here and
    // asks anew.
    this.#atStart = null;
    // A recent start-up request is awaited, even if still under way. If it failed, or is too old,
    // the fetch below runs.
    if (start && isJustAsked(start.at) && (await start.asked).ok) return;
    await this.fetchFavoriteTeachers();
  }

  fetchNearest(
    longitude: number,
    latitude: number,
    gearbox_type: Gearbox,
  ): Promise<Result<AvailablePoint[]>> {
    const read = (answer: unknown) => pointsOf<AvailablePoint>(dataOf(answer));
    return this.#get('fetchNearest', 'availabilities', read, { longitude, latitude, gearbox_type });
  }

  /** The instructors of a meeting point. */
  fetchAvaibility(
    locationId: Id,
    gearbox_type: Gearbox,
  ): Promise<Result<readonly LocationTeacher[]>> {
    const read = (answer: unknown) =>
      listOf(fieldsOf<{ teachers: LocationTeacher[] }>(dataOf(answer)).teachers);
    const path = `locations/${segment(locationId)}/teachers`;
    return this.#get('fetchAvaibility', path, read, { gearbox_type });
  }

  fetchTeacherDetails(teacherId: Id): Promise<Result<TeacherProfile>> {
    return this.#get('fetchTeacherDetails', `teachers/${segment(teacherId)}`, readProfile);
  }

  fetchTeacherAvis(
    teacherId: Id,
    page?: number,
    items_per_page?: number,
  ): Promise<Result<TeacherReviews>> {
    // The page details stand beside `data`, hence the two separate reads of the same answer.
    const read = (answer: unknown) => ({
      data: dataList(answer) as TeacherReview[],
      pagination: fieldsOf<TeacherReviews>(answer).pagination,
    });
    const path = `teachers/${segment(teacherId)}/ratings`;
    return this.#get('fetchTeacherAvis', path, read, { page, items_per_page });
  }

  /** Without an instructor: the hours of all who teach there. */
  fetchTeacherAvailabilities(
    locationId: Id,
    teacher_id: Id | null,
    gearbox_type: Gearbox,
    options?: Quietly,
  ): Promise<Result<TeacherAvailabilities>> {
    const query = { gearbox_type, teacher_id };
    return this.#slots('fetchTeacherAvailabilities', locationId, query, options);
  }

  /** The days from `from` on, given as "2026-03-05". */
  fetchNextTeacherAvailabilities(
    locationId: Id,
    teacher_id: Id | null,
    from: string,
    gearbox_type: Gearbox,
  ): Promise<Result<TeacherAvailabilities>> {
    const query = { gearbox_type, teacher_id, from };
    return this.#slots('fetchNextTeacherAvailabilities', locationId, query);
  }

  /** After a failure, or an answer without a list, `favoriteTeachers` stays as it was. */
  async fetchFavoriteTeachers(): Promise<Result<readonly FavoriteTeacher[]>> {
    // A guest gets an empty list as a success, without a request and without touching the counter.
    if (this.#current.isGuest()) return success([]);
    // Both are taken before the wait. The number puts this request in order among the others; the
    // keeper ties the write to the student who is current now.
    const [request, keep] = [++this.#newestFavorites, this.#favorites.keeper()];
    const answer = await this.#get('fetchFavoriteTeachers', 'favorite_teachers', dataOf);
    if (!answer.ok) return answer;
    const list = Array.isArray(answer.value) ? (answer.value as FavoriteTeacher[]) : null;
    if (list && request === this.#newestFavorites) keep(() => list);
    // The caller gets the list of its own request even when a newer one kept it from being stored.
    // An answer without a list gives back the favourites already held.
    return success(list ?? this.favoriteTeachers);
  }

  async addTeacherToFavorite(teacher_id: Id): Promise<Result<unknown>> {
    const sent = this.#ask(
      'addTeacherToFavorite',
      'favorite_teachers',
      async (address, options) => {
        const answer = await this.#http.post(address, { teacher_id }, options);
        // A failure counts as "added" here just to pass through unchanged. What gets replaced is a
        // successful answer with another message: it becomes a failure, so that `settle` looks the
        // instructor up in the server's list.
        const isAdded = !answer.ok || fieldsOf(answer.value)['message'] === 'Created';
        return isAdded ? answer : failure(new ServiceError('E301', options.name, undefined, 200));
      },
    );
    const isHere = this.#current.presence();
    // The check fetches the favourites, so it may refresh the stored list too. A plain "Created"
    // stores nothing: the new favourite appears in `favoriteTeachers` with a later fetch.
    return settle(sent, () => this.#isFavorite(teacher_id, true), { isHere });
  }

  async removeTeacherToFavorite(teacherId: Id): Promise<Result<unknown>> {
    const [path, keep] = [`favorite_teachers/${segment(teacherId)}`, this.#favorites.keeper()];
    const sent = this.#ask('removeTeacherToFavorite', path, (address, options) =>
      this.#http.delete(address, options),
    );
    const isHere = this.#current.presence();
    const answer = await settle(sent, () => this.#isFavorite(teacherId, false), { isHere });
    if (answer.ok) {
      // Makes any list requested earlier outdated, as it may still contain the removed instructor.
      this.#newestFavorites++;
      // Compared with `sameId`, as the id may be "1" here and 1 in the list.
      keep((list) => list.filter(({ id }) => !sameId(id, teacherId)));
    }
    return answer;
  }

  /**
   * Unlike the changes of favourites, this doesn't ask afterwards what became of the request; the
   * caller gets the failure as it is and has to deal with an unknown outcome.
   */
  sendLesson(request: LessonBookingRequest): Promise<Result<unknown>> {
    return this.#ask('sendLesson', 'lessons', (address, options) =>
      this.#http.post(address, request, options),
    );
  }

  /** Whether the server says so. */
  async #isFavorite(teacherId: Id, wanted: boolean): Promise<Result<boolean>> {
    const held = await this.fetchFavoriteTeachers();
    // True when the list agrees with what was wanted. After removing 1, a list that still holds 1
    // gives true === false, so false. A failed fetch is passed on as a failure, not as a "no".
    return held.ok ? success(held.value.some(({ id }) => sameId(id, teacherId)) === wanted) : held;
  }

  #slots(what: string, locationId: Id, query: QueryParameters, more?: RequestOptions) {
    const path = `locations/${segment(locationId)}/teachers_availabilities`;
    return this.#get(what, path, readAvailabilities, query, more);
  }

  #get<T>(
    what: string,
    path: string,
    read: (answer: unknown) => T,
    query?: QueryParameters,
    more?: RequestOptions,
  ) {
    // `options` comes after `more`, so the name set by `#ask` can't be overridden by a caller's
    // options.
    return this.#ask(what, path, async (address, options) =>
      readAnswer(await this.#http.get(address, { ...more, ...options, query }), read, options.name),
    );
  }

  async #ask<T>(
    what: string,
    path: string,
    send: (address: string, options: RequestOptions & { name: string }) => Promise<Result<T>>,
  ): Promise<Result<T>> {
    const name = `ReserverLeconService ${what}`;
    // Checked before `send`, so offline nothing leaves the device and the caller gets a failure
    // marked as offline.
    if (this.#network.isOffline()) return failure(ServiceError.offline(name));
    return send(`${accountBase('3')}/${path}`, { name });
  }
}
