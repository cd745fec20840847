/*
 * Serves what a student does with lessons: list them, answer a proposal, cancel, rate, report an
 * absent teacher, and ask for an alert on free periods. The lesson handlers look the lesson up
 * among the student's own, then check its status, times or credits, and throw a `Refusal` before
 * anything is written. Changes of status go through `changeStatus`, or through `planTurn` when
 * they are due later, while ratings and alerts have tables of their own.
 */
import { LATE_MINUTES, REPORT_DAYS } from '../../src/app/driving/lessons/offered/absence-window.ts';
import { isFree } from '../../src/app/driving/lessons/offered/free-cancellation.ts';
import { Refusal, type Resource, type StudentCall } from '../server/api.ts';
import { type Contract, DAY, NO_BODY, optional } from '../server/contract.ts';
import { stockOf } from '../school/credits.ts';
import type { Forms } from '../server/forms.ts';
import { changeStatus, drivenLessons, HOUR, planTurn, stockFor } from '../school/lesson-life.ts';
import { type Stored, table } from '../server/store.ts';
import { text } from '../server/values.ts';
import { type Lesson, type LessonStatus, lessons } from './lessons.ts';

/** The id is the lesson's. */
export interface Rating extends Stored {
  rate: number;
  comment: string;
  anonymous: boolean;
  tags: string[];
}

export const ratings = table<Rating>('lesson_ratings');

const alerts = table<Stored>('period_alerts');

/**
 * A rating's tags must be these exact words; the type is `unknown[]` so that `includes` takes
 * values not yet checked.
 */
const REASONS: unknown[] = [
  "Pédagogie de l'enseignant",
  'Conseils',
  "Attitude de l'enseignant",
  'Ponctualité',
  'Professionnalisme',
  'Propreté du véhicule',
];
/**
 * The statuses from which a student can still cancel; any other is refused.
 */
const OPEN: LessonStatus[] = [
  'awaiting confirmation',
  'awaiting student confirmation',
  'no proposals',
  'confirmed',
];
const PROOF = /^data:(image\/jpeg|image\/png|application\/pdf);base64,[\w+/=]+$/;
const PROOFS: Contract = { body: { assets: 'array' } };
const UTC = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/;
const FILTERS: Contract = {
  query: {
    state: optional(/^confirmed$/),
    rated: optional(/^false$/),
    starts_at_ge: optional(DAY),
    ends_at_ge: optional(new RegExp(`${DAY.source}|${UTC.source}`)),
    ends_at_le: optional(UTC),
  },
};

const startOf = ({ attributes }: Lesson): number => Date.parse(attributes.starts_at);
const endOf = ({ attributes }: Lesson): number => Date.parse(attributes.ends_at);

function listed({ own, query }: StudentCall): Lesson[] {
  // The names must match those in `FILTERS`: a query name without an entry here gives undefined,
  // which drops every lesson.
  const filters: Record<string, (lesson: Lesson, value: string) => boolean> = {
    state: ({ attributes }, value) => attributes.status === value,
    // `FILTERS` lets only `false` through, so this keeps the lessons that have no rating yet.
    rated: ({ id }, value) => String(Boolean(own(ratings).get(id))) === value,
    starts_at_ge: (lesson, value) => startOf(lesson) >= Date.parse(value),
    ends_at_ge: (lesson, value) => endOf(lesson) >= Date.parse(value),
    ends_at_le: (lesson, value) => endOf(lesson) <= Date.parse(value),
  };
  const asked = Object.entries(query);
  return own(lessons)
    .all()
    .filter((lesson) => asked.every(([name, value = '']) => filters[name]?.(lesson, value)));
}

/** In the rarer form what is null is left out, and the exam's id is a number. */
function lessonDocument({ attributes, ...lesson }: Lesson, forms: Forms) {
  const exam = attributes.driving_exam_id;
  // The `&&` keeps a null exam null, where `Number(null)` would make it 0.
  const driving_exam_id = forms.either(exam, exam && Number(exam));
  return { ...lesson, attributes: forms.sparse({ ...attributes, driving_exam_id }) };
}

/**
 * Another student's lesson gets the same 404 as an unknown id, because only the caller's own list
 * is searched.
 */
function lessonOf({ own, params }: StudentCall, id = params['id']): Lesson {
  const lesson = own(lessons).get(id ?? '');
  if (!lesson) throw new Refusal(404, { msg: 'Leçon inconnue' });
  return lesson;
}

/**
 * The words travel percent-encoded, `ç` as `%C3%A7`, so whoever shows them must decode them first.
 */
const refusal = (words: string) => new Refusal(422, { errors: encodeURI(words) });

/**
 * The shared gate of confirm and decline: only a lesson that waits for the student's answer
 * passes.
 */
function proposalOf(call: StudentCall): Lesson {
  const lesson = lessonOf(call);
  if (lesson.attributes.status === 'awaiting student confirmation') return lesson;
  throw refusal('Cette proposition n’est plus valable.');
}

/**
 * Checks a rating by hand, as the route's contract only asks for an object. `anonymous` has two
 * accepted forms, 1 for yes and false for no; true and 0 are refused. A missing rating is read as
 * an empty object and so fails the same test.
 */
function readRating(sent: unknown): Rating {
  const { id, rate, comment, anonymous, tags } = (sent ?? {}) as Record<string, unknown>;
  const valid =
    typeof id === 'string' &&
    [1, 2, 3, 4, 5].includes(rate as number) &&
    typeof comment === 'string' &&
    (anonymous === 1 || anonymous === false) &&
    Array.isArray(tags) &&
    tags.every((tag) => REASONS.includes(tag));
  if (!valid) throw new Refusal(422, { msg: 'Cette note est incomplète.' });
  return { id, rate: rate as number, comment, anonymous: anonymous === 1, tags };
}

export const accountLessonsResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/lessons', FILTERS, (call) =>
    call.forms.list(listed(call).map((lesson) => lessonDocument(lesson, call.forms))),
  );

  routes.student('POST /v1/account/:account/lessons/:id/confirm', NO_BODY, (call) => {
    const { school, student } = call;
    const lesson = proposalOf(call);
    // Checked before the status changes; a stock exactly equal to the lesson's credits is enough.
    if (stockOf(school, student.id, stockFor(lesson)).available < lesson.attributes.credits) {
      throw refusal('Tu n’as pas assez de crédits pour accepter cette leçon.');
    }
    changeStatus(school, student.id, lesson, 'confirmed');
  });

  routes.student('POST /v1/account/:account/lessons/:id/decline', NO_BODY, (call) => {
    changeStatus(call.school, call.student.id, proposalOf(call), 'declined by student');
  });

  routes.student('POST /v1/account/:account/lessons/:id/cancel', NO_BODY, (call) => {
    const lesson = lessonOf(call);
    const { status } = lesson.attributes;
    const [start, now] = [startOf(lesson), call.now.getTime()];
    // A lesson that starts at this very moment already counts as begun.
    if (!OPEN.includes(status) || start <= now)
      throw refusal('Cette leçon ne peut plus être annulée.');
    // Only a confirmed lesson can be cancelled too late; a proposal or a request is never due,
    // however near its start.
    const due = status === 'confirmed' && !isFree(start, now);
    const outcome = due ? 'cancelled by student after deadline' : 'cancelled by student not due';
    changeStatus(call.school, call.student.id, lesson, outcome);
  });

  routes.student('POST /v1/ratings', { body: { lesson: 'object' } }, (call) => {
    const { school, student, own, body } = call;
    const rating = readRating(body['lesson']);
    const { id } = lessonOf(call, rating.id);
    // The rating is stored under the lesson's id, so this lookup is what holds a lesson to one
    // rating; saving comes after it.
    if (own(ratings).get(id)) throw new Refusal(403, { msg: 'Leçon déjà notée' });
    if (!drivenLessons(school, student.id).some((lesson) => lesson.id === id)) {
      throw new Refusal(422, { msg: 'Cette leçon n’a pas eu lieu.' });
    }
    own(ratings).save(rating);
    return { rating_id: Number(id) };
  });

  /** The office looks at the proofs within a day, and gives the credits back. */
  routes.student('POST /v3/lessons/:id/cancel_absent_teacher', PROOFS, (call) => {
    const { school, student, own, body, now } = call;
    const lesson = lessonOf(call);
    if (!(body['assets'] as unknown[]).every((asset) => PROOF.test(text(asset)))) {
      throw new Refusal(406, { error: 'Seuls les fichiers JPEG, PNG et PDF sont acceptés.' });
    }
    const { status, teacher_reported_absent: reported } = lesson.attributes;
    // Negative before the lesson starts, so a report made too early fails the lower bound below.
    const since = now.getTime() - startOf(lesson);
    if (reported) throw new Refusal(422, { error: 'Cette absence a déjà été signalée.' });
    // The window opens `LATE_MINUTES` after the start and closes `REPORT_DAYS` days after it, both
    // ends included. Minutes are divided by 60 because `HOUR` is the unit.
    if (
      status !== 'confirmed' ||
      since < (LATE_MINUTES / 60) * HOUR ||
      since > REPORT_DAYS * 24 * HOUR
    ) {
      throw new Refusal(422, { error: 'Aucune absence ne peut être signalée pour cette leçon.' });
    }
    // The mark is saved at once, so a second report is refused above, while the cancellation
    // itself is planned for 24 hours later.
    lesson.attributes.teacher_reported_absent = true;
    own(lessons).save(lesson);
    planTurn(school, student.id, lesson, 'cancelled by teacher', now.getTime() + 24 * HOUR);
    return call.forms.unread({ success: true });
  });

  routes.student(
    'POST /v3/period_alert_requests',
    { body: { location_id: ['number', 'string'], automatic_gearbox: 'boolean' } },
    ({ own, body }) => {
      // Location and gearbox together make the id, so a student can have one alert for each pair,
      // and a repeated request finds the first.
      const id = `${text(body['location_id'])}-${body['automatic_gearbox'] ? 'bva' : 'bvm'}`;
      if (own(alerts).get(id)) {
        const error =
          'An active period alert request already exists for this student, location and gearbox';
        throw new Refusal(422, { error });
      }
      return { data: own(alerts).save({ id }) };
    },
  );
};
