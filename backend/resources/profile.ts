/*
 * Builds the student's profile document and applies the changes a student makes to personal
 * details, e-mail address, picture and the `cgaac` acceptance. Reading runs `catchUp` first, then
 * `profileOf` merges the account with its credit stocks and lessons. The routes that change the
 * student check their input before they assign anything and call `saveStudent` afterwards, so a
 * refused request leaves the account as it was.
 */
import { type Account, BANK_VERSION, accountByEmail, isPassword } from '../school/accounts.ts';
import { type Call, Refusal, type Resource } from '../server/api.ts';
import type { Contract } from '../server/contract.ts';
import { quantityOf, stockOf } from '../school/credits.ts';
import { sendConfirmation } from '../school/letters.ts';
import { catchUp } from '../school/office.ts';
import { drivingPlace } from '../geo/driving-place.ts';
import { departmentOf } from '../school/places.ts';
import { siteOrigin } from '../sites/origin.ts';
import { isEmail, text } from '../server/values.ts';
import { lessons } from './lessons.ts';
import { pictureUrl, savePicture } from './pictures.ts';

const list = <T>(data: T[]): { data: T[] } => ({ data });
const document = <T>(attributes: T): { data: { attributes: T } } => ({ data: { attributes } });

const OR_NULL = ['string', 'null'] as const;
const PROFILE: Contract = {
  body: {
    first_name: OR_NULL,
    last_name: OR_NULL,
    dob: OR_NULL,
    gender: OR_NULL,
    phone: OR_NULL,
    postal_code: OR_NULL,
    driving_department_postal_code: OR_NULL,
  },
};

/** The profile document, put together from the account, its credits and its lessons. */
function profileOf({ school, now, origin, forms }: Call, account: Account): unknown {
  const { picture, info, postal_code } = account;
  const manual = stockOf(school, account.id, 'manual_driving');
  const automatic = stockOf(school, account.id, 'automatic_driving');
  const exams = stockOf(school, account.id, 'code_exam');
  const booked = school.list(lessons, account.id).all();
  // The end of the lesson decides, so one that is under way still counts as to come.
  const isPast = ({ attributes }: (typeof booked)[number]): boolean =>
    Date.parse(attributes.ends_at) <= now.getTime();
  // Lessons in another status appear in neither of the two lists.
  const valid = booked.filter(({ attributes }) => attributes.status === 'confirmed');

  const { theory_until } = account;
  // `code` is sent as false once `theory_until` has passed, while the stored flag stays as it is;
  // without an end date the flag alone decides. Driving credits of both gearboxes are added up,
  // the blocked ones apart.
  const standing = {
    ...info,
    code: info.code && !(theory_until && Date.parse(theory_until) < now.getTime()),
    credits: quantityOf(manual) + quantityOf(automatic),
    code_exam_credits: quantityOf(exams),
    driving_exam_credits: manual.blocked + automatic.blocked,
    current_zaz_version: BANK_VERSION,
  };
  // The spread sends each field of the account that is not overridden below, so a new field that
  // must stay on the server needs its own undefined entry here.
  const attributes = {
    ...account,
    // Undefined values are not sent.
    password: undefined,
    picture: undefined,
    info: undefined,
    created_at: undefined,
    theory_until: undefined,
    picture_url: pictureUrl(origin, picture),
    fb_pic: null,
    postal_code: postal_code ? document({ value: postal_code }) : null,
    payments_balance: 0,
    coupons_name: null,
    credits_obtained: quantityOf(manual) + quantityOf(automatic),
    lessons_passed: list(valid.filter(isPast)),
    lessons_to_come: list(valid.filter((lesson) => !isPast(lesson))),
    offer: list([]),
    last_cgaac_url_doc: `${siteOrigin(origin, 'ecole')}/conditions-generales`,
    student_info: forms.either(document(standing), forms.sparse(standing)),
  };
  const answer = {
    data: { id: account.id, type: 'student', attributes: forms.sparse(attributes) },
  };
  // Both forms hold the same document; one wraps it once more in `body`.
  return forms.either(answer, { body: answer });
}

/** Reads the English date text of the browser; the date is the one written, whatever the zone. */
function birthDate(value: unknown): string | null {
  // "Tue Mar 05 1996 00:00:00 GMT+0100" keeps only "Mar 05 1996", read as midnight UTC. Converting
  // the whole text would give the evening of the 4th. Text of another shape gives null.
  const parts = /^\w{3} (\w{3} \d{2} \d{4})\b/.exec(text(value));
  const date = parts && new Date(`${parts[1]} 00:00:00 UTC`);
  return date && !Number.isNaN(date.getTime()) ? date.toISOString() : null;
}

export const profileResource: Resource = (routes) => {
  routes.student('GET /v1/students/:account', (call) => {
    // Has to come before the document is built, so that whatever it changes on the student is in
    // the answer.
    catchUp(call.school, call.student);
    return profileOf(call, call.student);
  });

  routes.student('PUT /v1/students/:account/profile', PROFILE, (call) => {
    const { student, body } = call;
    // Spaces, dots and dashes go before the check, so "06 12.34-56 78" becomes "0612345678". An
    // empty number skips the check and clears the stored one.
    const phone = text(body['phone']).replace(/[\s.-]/g, '');
    const postalCode = text(body['postal_code']);
    const departmentCode = text(body['driving_department_postal_code']);
    if (phone && !/^\+?\d{9,15}$/.test(phone)) {
      throw new Refusal(406, { msg: 'Ce numéro de téléphone n’est pas valide.' });
    }
    // Both codes are checked before the first assignment below; otherwise a refusal would leave
    // the student half changed. An empty code is let through.
    for (const code of [postalCode, departmentCode]) {
      if (code && !departmentOf(code))
        throw new Refusal(406, { msg: `Code postal inconnu : ${code}` });
    }
    // The form is applied as a whole: a name left blank, or a birth date that cannot be read,
    // replaces the stored value with null.
    student.first_name = text(body['first_name']) || null;
    student.last_name = text(body['last_name']) || null;
    student.dob = birthDate(body['dob']);
    student.phone = phone || null;
    // Unlike the fields above, an unknown or missing value leaves the stored one in place.
    if (body['gender'] === 'f' || body['gender'] === 'm') student.gender = body['gender'];
    // Another home means another place to drive, unless the student has chosen one.
    if (departmentCode) Object.assign(student, drivingPlace(departmentCode));
    else if (postalCode && postalCode !== student.postal_code) {
      Object.assign(student, drivingPlace(postalCode));
    }
    // Comes after the comparison above, which needs the old code to see a move. A blank code keeps
    // the old home.
    if (postalCode) student.postal_code = postalCode;
    call.saveStudent();
    return { success: true };
  });

  routes.student(
    'PUT /v1/students/:account/email',
    { body: { email: 'string', password: 'string' } },
    (call) => {
      const { school, student, body } = call;
      const email = text(body['email']).trim();
      if (!isPassword(student, body['password'])) {
        throw new Refusal(406, { msg: 'Ton mot de passe est incorrect.' });
      }
      if (!isEmail(email))
        throw new Refusal(406, { msg: 'Cette adresse e-mail n’est pas valide.' });
      const owner = accountByEmail(school, email);
      // The student's own address is no conflict, so sending it again is accepted.
      if (owner && owner.id !== student.id) {
        throw new Refusal(406, { msg: 'Adresse mail déjà utilisée' });
      }
      student.email = email;
      // The address has to be confirmed anew, even if it is the same as before. The account is
      // saved before the letter goes out.
      student.email_confirmed_at = null;
      call.saveStudent();
      sendConfirmation(school, student, call.origin);
      return { status: 200 };
    },
  );

  routes.student(
    'PUT /v1/students/:account/profilepic',
    { body: { student_id: 'string', picture: 'string' } },
    (call) => {
      // `savePicture` drops the earlier picture of the account, so the new name must be saved or
      // the profile would point to one that is gone.
      call.student.picture = savePicture(call.school, call.student, text(call.body['picture']));
      call.saveStudent();
      return { picture_url: pictureUrl(call.origin, call.student.picture) };
    },
  );

  /** Sends the confirmation mail again. */
  routes.student(
    'POST /v1/students/:account/validate_email',
    { body: { validate_email: 'boolean' } },
    ({ school, student, origin }) => {
      sendConfirmation(school, student, origin);
      return { success: true };
    },
  );

  routes.student('POST /v1/students/:account/cgaac', { body: { cgaac: 'boolean' } }, (call) => {
    const { student, body, now } = call;
    // Only a literal true is taken. Accepting again moves the date to the present.
    if (body['cgaac'] !== true) throw new Refusal(422, { errors: ['Acceptation manquante'] });
    student.cgaac_accepted_at = now.toISOString();
    call.saveStudent();
    return { cgaac_accepted_at: student.cgaac_accepted_at };
  });
};
