import type { FastifyInstance } from 'fastify';
import { type Account, accountByEmail, accounts } from './accounts.ts';
import { quantityOf, stockOf } from './credits.ts';
import { drivenLessons, HOUR } from './lesson-life.ts';
import { Refusal } from '../server/api.ts';
import { drivingExams, markExam } from '../resources/exams.ts';
import { buy } from '../resources/payments.ts';
import { papers, review, reviewDuePapers } from '../resources/papers/records.ts';
import { mark, markDueTest, openTest, theoryTests } from '../resources/theory-tests/records.ts';
import { takenSlots } from '../resources/theory-tests/slots.ts';
import type { School } from './school.ts';
import { isoDay } from '../seed/days.ts';
import { addExam } from '../seed/exam.ts';
import { player } from '../seed/students.ts';
import { text } from '../server/values.ts';

/** What has happened to a student's file while nobody looked. */
export function catchUp(school: School, student: Account): void {
  reviewDuePapers(school, student);
  markDueTest(school, student);
  followDriving(school, student);
  markDueExam(school, student);
}

/** Whoever has passed the theory test and has hours may drive; the first lesson begins the training. */
function followDriving(school: School, student: Account): void {
  const { info } = student;
  const hasHours = (['manual_driving', 'automatic_driving'] as const).some(
    (kind) => quantityOf(stockOf(school, student.id, kind)) > 0,
  );
  if (info.neph_number && info.code_passed_at && hasHours) info.is_allowed_to_start_driving = true;
  if (drivenLessons(school, student.id).length) info.has_started_driving = true;
  school.list(accounts).save(student);
}

const RESULT_TAKES = 3 * 24 * HOUR;

/** Some days after the driving exam the student has passed it. */
function markDueExam(school: School, student: Account): void {
  const due = school.now().getTime() - RESULT_TAKES;
  const exams = school.list(drivingExams, student.id).all();
  const exam = exams.find(
    ({ attributes: { status, result, starts_at } }) =>
      status === 'confirmed' && !result && Date.parse(starts_at) < due,
  );
  if (exam) markExam(school, student, exam, 'success');
}

interface Order {
  Body?: Partial<Record<'email' | 'accept' | 'result' | 'id' | 'right' | 'days', unknown>>;
}

/** Lets checks do at once what the school's office and the exam operator do in time. */
export function addOfficeControl(app: FastifyInstance, school: School): void {
  const studentOf = (email: unknown): Account => {
    const student = accountByEmail(school, text(email));
    if (!student) throw new Refusal(404, { error: 'no such student' });
    return student;
  };

  /** `{email, accept}`: accepts or refuses all papers that wait. */
  app.post<Order>('/control/papers', async ({ body }) => {
    const student = studentOf(body?.email);
    const all = school.list(papers, student.id).all();
    const waiting = all.filter(({ state }) => state === 'to_validate');
    for (const paper of waiting) review(school, student, paper, body?.accept !== false);
    return { reviewed: waiting.length };
  });

  /** `{email, result}`: the booked test took place yesterday, with "success", "failed" or "missed". */
  app.post<Order>('/control/theory-test', async ({ body }) => {
    const student = studentOf(body?.email);
    const test = openTest(school, student);
    if (!test) throw new Refusal(404, { error: 'no test is booked' });
    test.attributes.date = isoDay(school.now(), -1);
    if (body?.result === 'missed')
      school.list(theoryTests, student.id).save({ ...test, missed: true });
    else mark(school, student, test, body?.result !== 'failed');
    return test;
  });

  /** `{email, id, right}`: the student played this serie yesterday evening, with so many right answers. */
  app.post<Order>('/control/series', async ({ body }) => {
    player(school, studentOf(body?.email))(text(body?.id), -1, Number(body?.right));
    return { played: true };
  });

  /** `{email, id}`: the student has bought this offer, on another device. */
  app.post<Order>('/control/purchase', async ({ body }) => {
    const student = studentOf(body?.email);
    const payment = buy(school, student, text(body?.id));
    school.list(accounts).save(student);
    return payment;
  });

  /** `{email, days}`: the student has a place at the driving exam in so many days; without `days` it lacks credits. */
  app.post<Order>('/control/driving-exam', async ({ body }) => {
    const student = studentOf(body?.email);
    student.eligible_for_rdvp = true;
    student.exam_reservation = '501';
    if (body?.days) student.info.status = 'driving_booked';
    school.list(accounts).save(student);
    if (body?.days) addExam(school, student, { reservation: {}, exam: [Number(body.days)] });
    else addExam(school, student, { reservation: { status: 'en attente de crédits', credits: 2 } });
    return { booked: true };
  });

  /** `{id}`: somebody else books this slot. */
  app.post<Order>('/control/exam-slot', async ({ body }) =>
    school.list(takenSlots).save({ id: text(body?.id) }),
  );
}
