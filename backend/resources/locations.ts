/*
 * Answers public questions about meeting points: which exist, which lie near a position, and when
 * their instructors work. A request's position goes through askedSpot or its id through
 * askedPoint, and both refuse bad input before any search begins. The geo module then finds points
 * and instructors, and small shaping functions cut them down to the fields that a route sends.
 * Routes differ in radius, in how many points they keep, and in whether coordinates are text or
 * numbers.
 */
import { type Call, Refusal, type Resource } from '../server/api.ts';
import {
  type Contract,
  DEGREES,
  GEARBOX,
  GEARBOX_OR_ALL,
  inAnyCase,
  optional,
  WHOLE,
} from '../server/contract.ts';
import { type Instructor, pictureUrl } from '../geo/instructors.ts';
import {
  activePoints,
  instructorsAt,
  type MeetingPoint,
  meetingPoint,
  meetingPoints,
  NEAR,
  type NearPoint,
  nearestPoints,
  serves,
} from '../geo/meeting-points.ts';
import type { Spot } from '../geo/towns.ts';

/**
 * The index is the day number, with Sunday as 0, and must match the index of an instructor's
 * hours.
 */
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** The older addresses and the funnel's take the gearbox as the caller's own address has it. */
const ANY_GEARBOX = inAnyCase(GEARBOX_OR_ALL);
const byGearbox: Contract = {
  attached: ['gearbox_type'],
  query: { gearbox_type: optional(ANY_GEARBOX) },
};
const AVAILABILITY: Contract = {
  ...byGearbox,
  query: {
    ...byGearbox.query,
    lat: DEGREES,
    lng: DEGREES,
    without_distance: optional(/^true$/),
    nb_location: optional(WHOLE),
  },
};
const NEAREST: Contract = {
  query: { lat: DEGREES, lng: DEGREES, gearbox_type: optional(GEARBOX) },
};
const AROUND: Contract = {
  query: { latitude: DEGREES, longitude: DEGREES, gearbox_type: ANY_GEARBOX },
};

/** The position that a request names, as `latitude` and `longitude` unless told otherwise. */
export function askedSpot({ query }: Call, names = ['latitude', 'longitude']): Spot {
  // An absent or empty value becomes NaN on purpose: Number('') would be 0, a valid degree. The
  // text "0" is not empty and stays 0.
  const [latitude = NaN, longitude = NaN] = names.map((name) => Number(query[name] || NaN));
  // Comparisons with NaN are false, so a missing or unreadable number also ends in the refusal
  // below.
  if (Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180) return { latitude, longitude };
  throw new Refusal(422, { error: `${names.join(' and ')} must be degrees` });
}

export function askedPoint({ params }: Call): MeetingPoint {
  const point = meetingPoint(params['id']);
  if (!point) throw new Refusal(404, { error: 'Point de rendez-vous inconnu' });
  return point;
}

const gearbox = ({ query }: Call) => query['gearbox_type'];
/**
 * toFixed gives text, and Number turns it back: 3.14 becomes 3.1, and 12.96 becomes 13 instead of
 * "13.0".
 */
const tenths = (distance: number): number => Number(distance.toFixed(1));

/**
 * Merges the hours of all the given instructors into one span a day. If one has 9 and 10 on Monday
 * and another 14 and 18, the entry is 1-Monday from 9:00 to 18:00, and the gap between them does
 * not show.
 */
function week(instructors: Instructor[]) {
  return WEEKDAYS.flatMap((name, day) => {
    const hours = instructors.flatMap((one) => one.hours[day] ?? []);
    const [min_hour, max_hour] = [`${Math.min(...hours)}:00`, `${Math.max(...hours)}:00`];
    // A day without hours is dropped. Math.min and Math.max of nothing are infinite, so its labels
    // would read "Infinity:00".
    return hours.length ? [{ key: `${day}-${name}`, min_hour, max_hour }] : [];
  });
}

function card({ origin }: Call, one: Instructor) {
  const { first_name, car_model, rating, nb_rating, automatic_car } = one;
  const picture_url = pictureUrl(origin, one);
  return { picture_url, first_name, car_model, rating, nb_rating, automatic_car };
}

function weekAndCards(call: Call, point: MeetingPoint) {
  const instructors = instructorsAt(point, gearbox(call));
  return { day_of_week: week(instructors), teachers: instructors.map((one) => card(call, one)) };
}

function listed({ id, name, city, latitude, longitude, gearbox_type }: MeetingPoint) {
  return { id, name, city, latitude: String(latitude), longitude: String(longitude), gearbox_type };
}

/**
 * Unlike listed, this leaves the coordinates as numbers. The distance is rounded here, so any
 * comparison with NEAR has to use the point's own distance.
 */
function priced(point: NearPoint) {
  const { name, zipcode, city, latitude, longitude, gearbox_type, departement } = point;
  const distance = tenths(point.distance);
  return { name, zipcode, city, latitude, longitude, gearbox_type, departement, distance };
}

export const locationsResource: Resource = (routes) => {
  // Coordinates go out as a pair with the longitude first, the reverse of the order in the other
  // shapes.
  routes.anyone('GET /v1/locations', byGearbox, (call) =>
    meetingPoints
      .filter((point) => serves(point, gearbox(call)))
      .map(({ id, name, active, latitude, longitude }) => ({
        id,
        name,
        active,
        coordinates: [longitude, latitude],
      })),
  );

  routes.anyone('GET /v1/availability', AVAILABILITY, (call) => {
    const within = call.query['without_distance'] === 'true' ? Infinity : NEAR;
    const found = nearestPoints(askedSpot(call, ['lat', 'lng']), gearbox(call), within)
      .slice(0, Number(call.query['nb_location'] ?? 15))
      .map((point) => ({
        location: {
          name: point.name,
          distance: point.distance,
          coordinates: [point.longitude, point.latitude],
        },
        ...weekAndCards(call, point),
      }));
    // toReversed makes a copy. Reversing in place would turn both alternatives into the same
    // array.
    return call.forms.either(found, found.toReversed());
  });

  routes.anyone('GET /v1/availability_group_by_day/:id', byGearbox, (call) =>
    weekAndCards(call, askedPoint(call)),
  );

  routes.anyone('GET /v2/locations/nearest', NEAREST, (call) => ({
    data: nearestPoints(askedSpot(call, ['lat', 'lng']), gearbox(call), Infinity)
      .slice(0, 5)
      .map((point) => ({
        id: String(point.id),
        type: 'location',
        attributes: { ...priced(point), more_15km_radius: point.distance > NEAR },
      })),
  }));

  routes.anyone('GET /v3/locations', () => ({ data: activePoints.map(listed) }));

  routes.anyone('GET /v3/locations/nearest', AROUND, (call) =>
    call.forms.list(
      nearestPoints(askedSpot(call), gearbox(call))
        .slice(0, 10)
        .map((point) => ({ ...listed(point), distance: tenths(point.distance) })),
    ),
  );

  routes.anyone('GET /v3/locations/nearest_active_locations_within_15_km', AROUND, (call) => {
    const points = nearestPoints(askedSpot(call), gearbox(call));
    // An instructor can serve several points, and the set counts each object once: A at two points
    // and B at one of them make 2, not 3.
    const instructors = new Set(points.flatMap((point) => instructorsAt(point, gearbox(call))));
    const number_of_active_teachers = call.forms.number(instructors.size);
    return {
      data: call.forms.sparse({ locations: points.map(priced), number_of_active_teachers }),
    };
  });

  routes.anyone('GET /v3/locations/nearest_active_locations_beyond_15_km', AROUND, (call) => {
    const points = nearestPoints(askedSpot(call), gearbox(call), Infinity);
    // The near points have to go before the cut to five. With six points inside the radius,
    // cutting first would leave an empty list.
    const beyond = points.filter(({ distance }) => distance > NEAR).slice(0, 5);
    return { data: call.forms.sparse({ locations: beyond.map(priced) }) };
  });

  routes.anyone('GET /v3/availabilities/index_by_location/:id', (call) => {
    const point = askedPoint(call);
    const { name, gearbox_type, latitude, longitude } = listed(point);
    // This route takes no gearbox, so it works on the point's whole list of instructors, and the
    // week below does too. Each entry is the usual card with the last name and the car's details
    // added.
    const teachers = point.instructors.map((one) => {
      const { id, last_name, gender, car_brand, car_model, car_immat } = one;
      const teacher_info = { car_brand, car_model, car_immat };
      return { ...card(call, one), id, last_name, gender, car_brand, teacher_info };
    });
    const days = week(point.instructors);
    // The rarer form begins with the last day, counts Sunday as the seventh, and writes "8:0".
    const otherDays = days.toReversed().map(({ key, min_hour, max_hour }) => ({
      key: key.replace('0-', '7-'),
      min_hour: min_hour.replace(':00', ':0'),
      max_hour: max_hour.replace(':00', ':0'),
    }));
    return {
      data: call.forms.sparse({
        location: { name, gearbox_type, latitude, longitude },
        teachers,
        day_of_week: call.forms.either(days, otherDays),
      }),
    };
  });
};
