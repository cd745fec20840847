/*
 * Serves what can be read about an instructor, and keeps a student's favourites. A requested id
 * goes through askedInstructor first, so an unknown one ends in a 404 before a profile, a page of
 * reviews or a new favourite is made. Reviews are not stored but built from the instructor and the
 * current date, and the profile shows the first three of the list that the ratings route pages
 * through. Favourites hold just an id, and the instructor is looked up again when they are listed.
 */
import { type Call, Refusal, type Resource } from '../../server/api.ts';
import { type Contract, optional } from '../../server/contract.ts';
import { chance, oneOf } from '../../geo/chance.ts';
import { type Instructor, inventInstructors, pictureUrl } from '../../geo/instructors.ts';
import { instructor, pointsOf } from '../../geo/meeting-points.ts';
import { isoDay } from '../../seed/days.ts';
import { type Stored, table } from '../../server/store.ts';
import { text } from '../../server/values.ts';

/** The id is the instructor's. */
export const favoriteTeachers = table<Stored>('favorite_teachers');

/** Has left the school, and is still somebody's favourite. */
export const FORMER_INSTRUCTOR = inventInstructors(7, 1)[0]!;

const STUDENTS = 'Tom Jade Noah Lina Adam Zoé Enzo Maya Sacha Louna Ilyes Rose'.split(' ');
const COMMENTS = [
  'Beaucoup de patience, je me sens en confiance au volant.',
  'Des explications claires et un vrai bilan à la fin de la leçon. J’ai enfin compris les créneaux !',
  'Toujours à l’heure, bonne ambiance dans la voiture.',
  'De très bons conseils pour les ronds-points et l’insertion sur le périphérique.',
  '',
  '',
];

/**
 * Refuses 0 and leading zeros, which keeps the slice bounds of the ratings route from going
 * negative.
 */
const FROM_ONE = optional(/^[1-9]\d*$/);
const PAGED: Contract = { query: { page: FROM_ONE, items_per_page: FROM_ONE } };

export function askedInstructor(id: unknown): Instructor {
  // Both sides go through text because the path gives a string and the request body a number. The
  // very FORMER_INSTRUCTOR object has to be returned, since profile compares by identity to tell
  // that this one cannot be booked.
  const found = text(id) === text(FORMER_INSTRUCTOR.id) ? FORMER_INSTRUCTOR : instructor(id);
  if (!found) throw new Refusal(404, { error: 'Enseignant inconnu' });
  return found;
}

/** In the rarer form only a woman's is told. */
export const shownGender = ({ forms }: Call, { gender }: Instructor) =>
  forms.either(gender, gender === 'f' ? gender : null);

/** The newest first; 25 at most. */
function reviews({ now }: Call, { id, nb_rating }: Instructor) {
  // Steps of 5 through twelve names visit all twelve before one repeats. For id 4 the first three
  // are Adam, Louna and Noah, with day offsets of -2, -6 and -10.
  return Array.from({ length: Math.min(nb_rating, 25) }, (_, i) => ({
    student_name: STUDENTS[(id + i * 5) % STUDENTS.length],
    comment: COMMENTS[(id + i * 5) % COMMENTS.length],
    rate: oneOf([5, 5, 5, 5, 4, 4, 3], id, 'rate', i),
    posted_at: isoDay(now, -2 - 4 * i),
  }));
}

function profile(call: Call, one: Instructor) {
  const { id, first_name, rating, nb_rating } = one;
  const ratings = { rate: rating, count: nb_rating, details: reviews(call, one).slice(0, 3) };
  return call.forms.sparse({
    bookable: one !== FORMER_INSTRUCTOR,
    is_active: one !== FORMER_INSTRUCTOR,
    picture_url: pictureUrl(call.origin, one),
    first_name,
    gender: shownGender(call, one),
    exam_success: { rate: 60 + Math.floor(chance(id, 'success') * 30) },
    stats: { ratings: call.forms.sparse(ratings), hours_done: nb_rating * 6, rating, nb_rating },
    locations: pointsOf(one).map(({ id, name, zipcode, city }) => ({ id, name, zipcode, city })),
    vehicle: { automatic: one.automatic_car, model: one.car_model, brand: one.car_brand },
  });
}

export const teachersResource: Resource = (routes) => {
  routes.anyone('GET /v3/teachers/:id', (call) => ({
    data: profile(call, askedInstructor(call.params['id'])),
  }));

  routes.anyone('GET /v3/teachers/:id/ratings', PAGED, (call) => {
    const all = reviews(call, askedInstructor(call.params['id']));
    const page = Number(call.query['page'] ?? 1);
    const size = Number(call.query['items_per_page'] ?? 10);
    if (call.forms.other && !all.length) return undefined;
    // With 25 reviews and pages of 10, page 3 is slice(20, 30) and holds the last five, and
    // number_of_pages is 3. A page past the end has empty data.
    return {
      data: all.slice((page - 1) * size, page * size),
      pagination: {
        number_of_pages: Math.ceil(all.length / size),
        current_page: call.forms.number(page),
      },
    };
  });

  routes.student('GET /v3/favorite_teachers', ({ own, origin }) => ({
    data: own(favoriteTeachers)
      .all()
      .map(({ id }) => askedInstructor(id))
      .map((one) => {
        const { id, first_name, automatic_car } = one;
        return { id, first_name, picture_url: pictureUrl(origin, one), automatic_car };
      }),
  }));

  routes.student(
    'POST /v3/favorite_teachers',
    { body: { teacher_id: 'number' } },
    ({ own, body, reply }) => {
      // The lookup runs before the save, so an unknown teacher throws and leaves no id behind that
      // the list above would fail on.
      own(favoriteTeachers).save({ id: String(askedInstructor(body['teacher_id']).id) });
      reply.code(201);
      return { message: 'Created' };
    },
  );

  routes.student('DELETE /v3/favorite_teachers/:id', ({ own, params, forms }) => {
    own(favoriteTeachers).remove(params['id']!);
    return forms.unread({ message: 'Deleted' });
  });
};
