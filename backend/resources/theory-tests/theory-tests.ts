/*
 * Serves the search for a theory exam and its booking. A client goes from prefecture or position
 * to centres, from a centre to its sessions by day, and then posts one session id. Searches
 * compute slots with freeSlots and store nothing. The booking computes them again to find the
 * posted id, after checkCandidate has passed the student, and only then writes the slot, the
 * credit, the student and the test.
 */
import { theoryTest } from '../../../src/environments/exam-rules.ts';
import { Refusal, type Resource, type StudentCall } from '../../server/api.ts';
import { ANY, type Contract, DEGREES, WHOLE } from '../../server/contract.ts';
import { addCredits, stockOf } from '../../school/credits.ts';
import { departments } from '../../school/places.ts';
import { text } from '../../server/values.ts';
import { askedSpot } from '../locations.ts';
import { pastDay } from '../papers/checks.ts';
import { NEPH, paperOf } from '../papers/records.ts';
import { type Centre, centreById, centresIn, centresNear } from './centres.ts';
import { markDueTest, openTest, theoryTests } from './records.ts';
import { byDay, centreIdOf, freeSlots, takenSlots } from './slots.ts';

/** What the operator objects to, by the last four digits of the candidate's number. */
const OBJECTIONS: Record<string, object> = {
  '9004': { fields_in_error: ['neph'] },
  '9005': { fields_in_error: ['prenom'] },
  '9006': { msg: 'Le service est momentanément indisponible.' },
};

/** "Mon Jan 15 1990 00:00:00 GMT+0100" or ISO 8601; a "+" that was not encoded is neither. */
const INSTANT = /^(\w{3} \w{3} \d\d \d{4} [\d:]{8} GMT[+-]\d{4}|[\d-]{10}T[\d:.]+(Z|[+-][\d:]+))$/;

/** No parameter of a search is signed. */
const search = (query: Record<string, RegExp>): Contract => ({
  query,
  attached: Object.keys(query),
});
/**
 * WHOLE admits the prefecture number without its leading zero, as the prefecture list sends it.
 */
const SITE_SEARCH = search({ prefecture_id: WHOLE });
const CENTRE_SEARCH = search({ latitude: DEGREES, longitude: DEGREES });
const SLOT_SEARCH = search({ id_laposte: ANY, date_min: INSTANT, date_max: INSTANT });

/**
 * Names the fields to send, so that others of a centre, such as isFull, stay out of the answers.
 */
function shown({ id_laposte, site_name, address, zipcode, city, latitude, longitude }: Centre) {
  return { id_laposte, site_name, address, zipcode, city, latitude, longitude };
}

/**
 * The first check that fails decides the answer: an open test, no credit, no certificate, the age,
 * then the operator's objection. It runs before the booking writes, so a refusal costs no credit
 * and takes no slot.
 */
function checkCandidate({ school, student, now }: StudentCall): void {
  if (openTest(school, student)) throw new Refusal(422, { msg: 'Tu as déjà un examen à venir.' });
  if (stockOf(school, student.id, 'code_exam').available < 1) {
    throw new Refusal(422, { msg: 'Tu n’as pas de crédit d’examen du code.' });
  }
  const certificate = paperOf(school, student.id, NEPH)?.sub_data;
  if (!certificate) throw new Refusal(422, { fields_in_error: ['neph'] });
  // The date of birth is moved forward in place by the minimum age, and the result must itself be
  // a past day. With a minimum of 15, somebody born on 2010-03-04 is measured against 2025-03-04.
  const oldEnough = pastDay(certificate['dob'], now);
  oldEnough?.setUTCFullYear(oldEnough.getUTCFullYear() + theoryTest.minimumAge);
  if (!pastDay(oldEnough?.toISOString().slice(0, 10), now)) {
    throw new Refusal(422, { fields_in_error: ['dateNaissance'] });
  }
  // A certificate number ending in 9004 is refused with "neph" in error; an ending that is not in
  // the table raises no objection.
  const objection = OBJECTIONS[text(certificate['number_neph']).slice(-4)];
  if (objection) throw new Refusal(422, objection);
}

export const theoryTestsResource: Resource = (routes) => {
  // markDueTest comes before the list is read, so that what it changes is already in this answer.
  routes.student('GET /v1/account/:account/theory_tests', ({ school, student, own, forms }) => {
    markDueTest(school, student);
    const all = own(theoryTests).all();
    return forms.list(
      all.map(({ id, type, attributes }) => ({ id, type, attributes: forms.sparse(attributes) })),
    );
  });

  routes.anyone('GET /v1/prefectures', () => ({
    data: departments.map(({ department, number }) => ({
      id: String(Number(number)),
      type: 'prefecture',
      attributes: { department, number },
    })),
  }));

  // Puts back the zero that the prefecture list strips: "1" becomes "01" again, while "75" stays
  // as it is.
  routes.student('GET /v1/code_exams/sites', SITE_SEARCH, ({ query }) => ({
    data: centresIn(text(query['prefecture_id']).padStart(2, '0')).map(shown),
  }));

  /** With the slots of each centre's next free day only. */
  routes.student('GET /v3/code_exam_centers', CENTRE_SEARCH, (call) =>
    call.forms.list(
      centresNear(askedSpot(call)).map((centre) => {
        // Takes the first entry of byDay, which is the earliest day because freeSlots goes forward
        // in time. A centre without free slots gets an empty sessions object.
        const nextDay = Object.entries(byDay(freeSlots(call.school, centre))).slice(0, 1);
        const id_laposte = call.forms.either(centre.id_laposte, Number(centre.id_laposte));
        return { ...shown(centre), id_laposte, sessions: Object.fromEntries(nextDay) };
      }),
    ),
  );

  routes.student('GET /v1/code_exams/sessions', SLOT_SEARCH, ({ school, query, forms }) => {
    // The bounds may come in two notations, so they are compared as instants and not as text. Both
    // ends are included.
    const [from, to] = [Date.parse(text(query['date_min'])), Date.parse(text(query['date_max']))];
    const centre = centreById(text(query['id_laposte']));
    if (!centre) throw new Refusal(404, { msg: 'Centre inconnu' });
    const slots = freeSlots(school, centre).filter(
      ({ starts_at }) => from <= Date.parse(starts_at) && Date.parse(starts_at) <= to,
    );
    // All days sit in one object inside the list; without a match the list is empty and does not
    // hold an empty object.
    return forms.list(slots.length ? [byDay(slots)] : []);
  });

  routes.student('POST /v1/code_exams', { body: { session_id: 'string' } }, (call) => {
    const { school, student, own, body } = call;
    checkCandidate(call);
    const id = text(body['session_id']);
    const centre = centreById(centreIdOf(id));
    // Searching the slots computed now, and not trusting the id, refuses one that was booked since
    // the search or that the timetable never offered.
    const slot = centre && freeSlots(school, centre).find((free) => free.id === id);
    if (!slot) throw new Refusal(422, { msg: 'Ce créneau n’est plus disponible.' });

    // Nothing below refuses any more, so the writes start here. The saved id hides the slot from
    // later calls of freeSlots, and the credit taken is the one that checkCandidate found
    // available.
    school.list(takenSlots).save({ id });
    addCredits(school, student.id, 'code_exam', -1);
    student.info.has_code_booked = true;
    call.saveStudent();
    const when = new Date(slot.starts_at).toLocaleString('fr', {
      timeZone: 'Europe/Paris',
      dateStyle: 'full',
      timeStyle: 'short',
    });
    school.send({
      to: student.email,
      subject: 'Ta convocation à l’examen du code',
      text: `Rendez-vous le ${when} : ${centre.site_name}, ${centre.address}, ${centre.city}.`,
    });
    // A null result and a null cancelled_at mark a test that is still to come.
    const attributes = { date: slot.starts_at, result: null, cancelled_at: null };
    return call.forms.unread({ data: own(theoryTests).add({ type: 'code_exam', attributes }) });
  });
};
