import type { FastifyInstance } from 'fastify';
import { type Account, accountByEmail } from './accounts.ts';
import { Refusal } from '../server/api.ts';
import { papers, review, reviewDuePapers } from '../resources/papers/records.ts';
import { mark, markDueTest, openTest } from '../resources/theory-tests/records.ts';
import { takenSlots } from '../resources/theory-tests/slots.ts';
import type { School } from './school.ts';
import { isoDay } from '../seed/days.ts';
import { text } from '../server/values.ts';

/** What has happened to a student's file while nobody looked. */
export function catchUp(school: School, student: Account): void {
  reviewDuePapers(school, student);
  markDueTest(school, student);
}

interface Order {
  Body?: Partial<Record<'email' | 'accept' | 'result' | 'id', unknown>>;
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

  /** `{email, result}`: the booked test took place yesterday, with "success" or "failed". */
  app.post<Order>('/control/theory-test', async ({ body }) => {
    const student = studentOf(body?.email);
    const test = openTest(school, student);
    if (!test) throw new Refusal(404, { error: 'no test is booked' });
    test.attributes.date = isoDay(school.now(), -1);
    mark(school, student, test, body?.result !== 'failed');
    return test;
  });

  /** `{id}`: somebody else books this slot. */
  app.post<Order>('/control/exam-slot', async ({ body }) =>
    school.list(takenSlots).save({ id: text(body?.id) }),
  );
}
