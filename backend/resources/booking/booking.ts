/*
 * Shows when instructors are free and books lessons with them. The open routes go from a place to
 * its meeting points, then to the instructors there and their free slots. Each handler makes its
 * own `Diary` from the call, and `book` searches one again instead of relying on the slots a
 * client was shown earlier. Distances, teachers and slots are shaped here for the reply, while
 * `bookLesson` records the booking.
 */
import { type Call, Refusal, type Resource, type StudentCall } from '../../server/api.ts';
import { type Contract, DAY, DEGREES, GEARBOX, optional, WHOLE } from '../../server/contract.ts';
import { stockOf } from '../../school/credits.ts';
import { type Instructor, pictureUrl } from '../../geo/instructors.ts';
import {
  instructorsAt,
  type MeetingPoint,
  meetingPoint,
  nearestPoints,
} from '../../geo/meeting-points.ts';
import { bookLesson, HOUR } from '../../school/lesson-life.ts';
import { text } from '../../server/values.ts';
import { lessons, type LessonTeacher } from '../lessons.ts';
import { askedPoint, askedSpot } from '../locations.ts';
import { Diary, inParis, outlook, overlaps, teaches } from './free-hours.ts';
import { shownGender } from './teachers.ts';

const DAYS_AT_ONCE = 7;
/**
 * The form that JavaScript's `Date` gives as text, with the offset and the zone's name in
 * brackets.
 */
const LONG_DATE = /^[A-Z][a-z]{2} [A-Z][a-z]{2} \d\d \d{4} \d\d:\d\d:\d\d GMT[+-]\d{4} \(.+\)$/;
const gearbox_type = GEARBOX;
const NEARBY: Contract = { query: { longitude: DEGREES, latitude: DEGREES, gearbox_type } };
const SLOTS: Contract = {
  query: { gearbox_type, teacher_id: optional(WHOLE), from: optional(DAY) },
};

const refusal = (error: string) => new Refusal(422, { error });

const askedGearbox = ({ query }: Call): string => text(query['gearbox_type']);

/** All of the meeting point who drive that gearbox, or the one that is named. */
function wanted(point: MeetingPoint, gearbox: string, id: unknown): Instructor[] {
  // Without an id everyone passes; ids are compared as text because requests carry them as
  // strings.
  return instructorsAt(point, gearbox).filter((one) => !id || String(one.id) === id);
}

/**
 * The form is checked before parsing, since `Date.parse` answers NaN instead of failing on text it
 * cannot read.
 */
function instant(value: unknown): number {
  if (LONG_DATE.test(text(value))) return Date.parse(text(value));
  throw refusal('Date illisible.');
}

/**
 * Copies chosen fields only, so the instructor's id and ratings do not enter the lesson's teacher.
 */
function lessonTeacher({ origin }: Call, one: Instructor): LessonTeacher {
  const { first_name, last_name, gender, phone, car_immat, car_brand, car_model } = one;
  return {
    ...{ first_name, last_name, gender, phone },
    picture: { thumb: pictureUrl(origin, one, 'thumb') },
    teacher_info: { car_immat, car_brand, car_model },
  };
}

function book(call: StudentCall) {
  const { school, student, body, own } = call;
  const point = meetingPoint(body['departure_id']);
  // An unknown point and one no longer active get the same refusal.
  if (!point?.active) throw refusal('Ce point de rendez-vous n’existe plus.');
  const automatic = body['automatic'] === true;
  const start = instant(body['starts_at']);
  // From 14:00 to 16:00 gives 2, which serves both as the slot's length and as the number of
  // credits needed.
  const hours = (instant(body['ends_at']) - start) / HOUR;
  const taken = own(lessons).all();
  if (taken.some((lesson) => overlaps(lesson, start, hours))) {
    throw refusal('Tu as déjà une leçon sur ce créneau.');
  }
  // Start and length must both match a free slot exactly. When no teacher is named, the first
  // matching slot decides who gives the lesson.
  const slot = new Diary(call)
    .days(point, wanted(point, automatic ? 'bva' : 'bvm', body['teacher_id']))
    .flatMap(({ slots }) => slots)
    .find((free) => free.start.getTime() === start && free.hours === hours);
  if (!slot) throw refusal('Ce créneau n’est plus disponible.');
  const stock = stockOf(school, student.id, automatic ? 'automatic_driving' : 'manual_driving');
  // An hour costs one credit, taken from the stock of the chosen gearbox; this is the last check
  // before the booking.
  if (stock.available < hours) throw refusal('Tu n’as pas assez de crédits pour cette leçon.');

  const { name, line_1, zipcode, city, latitude, longitude } = point;
  return bookLesson(school, student.id, {
    startsAt: inParis(slot.start),
    hours,
    automatic,
    teacher: lessonTeacher(call, slot.instructor),
    place: { name, line_1, zipcode, city, latitude, longitude },
  });
}

export const bookingResource: Resource = (routes) => {
  routes.anyone('GET /v3/availabilities', NEARBY, (call) => {
    const [gearbox, diary] = [askedGearbox(call), new Diary(call)];
    // Cut to ten points before the diary is asked, so free hours are worked out only for those
    // that are shown.
    const points = nearestPoints(askedSpot(call), gearbox).slice(0, 10);
    return call.forms.list(
      points.map((point) =>
        call.forms.sparse({
          id: point.id,
          name: point.name,
          city: point.city,
          distance: Number(point.distance.toFixed(3)),
          latitude: String(point.latitude),
          longitude: String(point.longitude),
          ...outlook(diary.days(point, instructorsAt(point, gearbox))),
        }),
      ),
    );
  });

  routes.anyone('GET /v3/locations/:id/teachers', { query: { gearbox_type } }, (call) => {
    const [point, diary] = [askedPoint(call), new Diary(call)];
    const all = instructorsAt(point, askedGearbox(call));
    const named = all.map((one) => {
      const { id, first_name, last_name, rating, nb_rating, automatic_car } = one;
      return {
        ...{ id, first_name, last_name, rating, nb_rating, automatic_car },
        gender: shownGender(call, one),
        picture_url: pictureUrl(call.origin, one),
        ...outlook(diary.days(point, [one])),
      };
    });
    // An entry without id or name stands for all instructors together and comes first. With a
    // single instructor it would repeat that one's hours, so it is left out.
    const anybody = all.length > 1 ? [outlook(diary.days(point, all))] : [];
    const teachers = [...anybody, ...named].map((entry) => call.forms.sparse(entry));
    return { data: call.forms.sparse({ teachers }) };
  });

  routes.anyone('GET /v3/locations/:id/teachers_availabilities', SLOTS, (call) => {
    const { teacher_id, from = '' } = call.query;
    const point = askedPoint(call);
    const instructors = wanted(point, askedGearbox(call), teacher_id);
    // Days without a slot go before the cut to `DAYS_AT_ONCE`: ten days with slots give the first
    // seven and `more_availabilities` true, exactly seven give false.
    const days = new Diary(call)
      .days(point, instructors)
      .filter(({ date, slots }) => slots.length && date >= from);
    if (call.forms.other && !days.length) return undefined;
    // A guest has no lessons to compare, so `show_one_hour_notice` is true for them; a student
    // loses the notice once one of these instructors teaches one of their lessons.
    const taken = call.student ? call.school.list(lessons, call.student.id).all() : [];
    return call.forms.sparse({
      data: days.slice(0, DAYS_AT_ONCE).map(({ date, slots }) => ({
        date,
        slots: slots.map(({ start, hours }) => ({
          starts_at: inParis(start).toISOString(),
          duration: hours * 3600,
        })),
      })),
      more_availabilities: days.length > DAYS_AT_ONCE,
      show_one_hour_notice: !instructors.some((one) => taken.some((it) => teaches(one, it))),
    });
  });

  routes.student(
    'POST /v3/lessons',
    {
      body: {
        teacher_id: ['string', 'null'],
        departure_id: 'string',
        starts_at: 'string',
        ends_at: 'string',
        automatic: 'boolean',
      },
    },
    (call) => call.forms.unread({ data: book(call) }),
  );
};
