/*
 * Decides whether a paper that a student sends can be taken, before anything is stored.
 * checkedPaper looks up the type, tests the shape of its fields, then runs that type's own check,
 * which either throws a refusal or returns the scans to keep. Fields thus have their declared
 * types by the time a check reads their content.
 */
import { accounts } from '../../school/accounts.ts';
import { Refusal, type StudentCall } from '../../server/api.ts';
import { type Contract, wrongFields } from '../../server/contract.ts';
import { text } from '../../server/values.ts';
import { readScan, type Scan } from './files.ts';
import { LICENCE, LICENCE_WITH_NUMBER, NEPH, THEORY_PROOF } from './records.ts';

const CATEGORIES = ['Permis B', 'Permis B1, BE', 'Permis A', 'Autres : Permis C, D, E...'];

/** What the prefecture's register objects to, by the last four digits of the number. */
const OBJECTIONS: Record<string, string[]> = {
  '9001': ['neph'],
  '9002': ['nom', 'dateNaissance'],
  '9003': ['categ_permis'],
};

type Fields = Record<string, unknown>;

const fieldsOf = (value: unknown): Fields =>
  value && typeof value === 'object' && !Array.isArray(value) ? (value as Fields) : {};

/** A day that exists and has begun, written with the year first or last. */
export function pastDay(value: unknown, now: Date): Date | null {
  const parts = text(value).split(/[/-]/);
  // "31/12/2000" is split and reversed to 2000-12-31, while "2000/12/31" keeps its order.
  const iso = (parts[0]?.length === 4 ? parts : parts.reverse()).join('-');
  const date = new Date(`${iso}T00:00:00Z`);
  // The Swedish locale writes year-month-day, so the two days compare correctly as text. The Paris
  // day matters: at 23:30 UTC on 30 June it is already 1 July there.
  const today = now.toLocaleDateString('sv', { timeZone: 'Europe/Paris' });
  // The getTime test comes first because toISOString throws on an invalid date. The startsWith
  // test catches a day that rolled over, such as 30 February read as 2 March.
  return date.getTime() && date.toISOString().startsWith(iso) && iso <= today ? date : null;
}

function checkCertificate({ school, student, now, body }: StudentCall, data: Fields): Scan[] {
  const number = text(data['number_neph']);
  // The student's own account is left out, so a certificate can be corrected while its number
  // stays the same.
  const isTaken = school
    .list(accounts)
    .all()
    .some(({ id, info }) => id !== student.id && info.neph_number === number);
  const wrong = Object.entries({
    'duplicate-neph': isTaken,
    neph: !/^\d{12}$/.test(number),
    nom: !text(data['family_name']).trim(),
    prenom: !text(data['first_name']).trim(),
    genre: !['m', 'f'].includes(text(data['gender'])),
    dateNaissance: !pastDay(data['dob'], now),
    categ_permis: !CATEGORIES.includes(text(data['categ_permis'])),
  }).flatMap(([name, isWrong]) => (isWrong ? [name] : []));
  // The register's objections count only once the fields pass: 123456789002 then gives nom and
  // dateNaissance. For other endings the lookup is undefined and nothing is thrown.
  const fields_in_error = wrong.length ? wrong : OBJECTIONS[number.slice(-4)];
  if (fields_in_error) throw new Refusal(422, { fields_in_error });
  if (JSON.stringify(body['assets']) !== '[]') {
    throw new Refusal(422, { message: 'Une attestation s’envoie sans fichier.' });
  }
  return [];
}

function checkTheoryProof({ now, body: { assets } }: StudentCall, data: Fields): Scan[] {
  const passed = pastDay(data['date'], now);
  if (!passed || data['code_exam_success_statement'] !== true) {
    throw new Refusal(422, { message: 'Vérifie la date de ton examen du code.' });
  }
  // This changes the date in place. A test passed on 10 March 2020 becomes 10 March 2025, and is
  // refused once that midnight UTC has gone by.
  passed.setUTCFullYear(passed.getUTCFullYear() + 5);
  if (passed < now) {
    throw new Refusal(422, { message: 'Ton code a plus de 5 ans : tu dois le repasser.' });
  }
  // Anything but exactly one file hands readScan the value false, which it refuses as unreadable.
  return [readScan(Array.isArray(assets) && assets.length === 1 && assets[0])];
}

function checkLicence({ body }: StudentCall): Scan[] {
  const { recto, verso } = fieldsOf(body['assets']);
  // The order is kept when the scans are saved, and a licence's files are stored back first.
  return [readScan(verso), readScan(recto)];
}

function checkLicenceWithNumber(call: StudentCall, data: Fields): Scan[] {
  if (!text(data['number']).trim() || !CATEGORIES.includes(text(data['categ_permis']))) {
    throw new Refusal(422, { message: 'Vérifie le numéro et la catégorie de ton permis.' });
  }
  return checkLicence(call);
}

const texts = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, 'string' as const]));

/** Each paper's own fields, and its check. */
const kinds = new Map<string, [fields: Contract['body'], check: typeof checkCertificate]>([
  [
    NEPH,
    [
      texts('first_name', 'family_name', 'gender', 'dob', 'number_neph', 'categ_permis'),
      checkCertificate,
    ],
  ],
  [THEORY_PROOF, [{ date: 'string', code_exam_success_statement: 'boolean' }, checkTheoryProof]],
  [LICENCE, [{}, checkLicence]],
  [LICENCE_WITH_NUMBER, [texts('number', 'categ_permis'), checkLicenceWithNumber]],
]);

/** The paper in the body of a request, if the school takes it. */
export function checkedPaper(call: StudentCall): { type: string; sub_data: Fields; scans: Scan[] } {
  const type = text(call.body['type']);
  const sub_data = fieldsOf(call.body['sub_data']);
  const [body, check] = kinds.get(type) ?? [];
  if (!check) throw new Refusal(422, { message: 'Type de document inconnu' });
  const [wrong] = wrongFields(sub_data, { body });
  if (wrong) throw new Refusal(422, { message: wrong });
  return { type, sub_data, scans: check(call, sub_data) };
}
