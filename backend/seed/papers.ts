/*
 * Gives accounts their papers, theory tests and forms, with drawn sheets in place of scans.
 * `seedPapers` first completes the accounts it finds in the school, then creates candidates who
 * each stand at another point before the theory test. The small functions above it each write to
 * one list of the student, and those that need an image get it from `specimen`.
 */
import { type Account, accountByEmail, accounts } from '../school/accounts.ts';
import { addCredits } from '../school/credits.ts';
import { saveScan } from '../resources/papers/files.ts';
import {
  cerfas,
  LICENCE,
  NEPH,
  type Paper,
  papers,
  THEORY_PROOF,
} from '../resources/papers/records.ts';
import { buy } from '../resources/payments.ts';
import { type TheoryTest, theoryTests } from '../resources/theory-tests/records.ts';
import type { School } from '../school/school.ts';
import { day, isoDay } from './days.ts';
import { addStudent } from './students.ts';

/** A sheet that says what it stands for. */
function specimen(school: School, student: Account, title: string): string {
  const sheet = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 380" text-anchor="middle"
    font-family="sans-serif"><title>${title}</title><rect width="600" height="380" rx="16" fill="#f1ede8"/>
    <text x="300" y="170" font-size="28">${title}</text>
    <text x="300" y="230" font-size="20" fill="#666">Spécimen</text></svg>`;
  // `Buffer.from` encodes the text as UTF-8, so the accents in the titles survive.
  const base64 = Buffer.from(sheet).toString('base64');
  return saveScan(school, student.id, { type: 'image/svg+xml', base64 });
}

/**
 * A paper that waits has the state 'to_validate' and no confirmation date; another counts as
 * accepted three days after the account was created. Each title in `sheets` becomes one file, in
 * the order given, and without titles the list is empty.
 */
function addPaper(
  school: School,
  student: Account,
  paper: Pick<Paper, 'type' | 'sub_data'> & { sheets?: string[]; waits?: boolean },
): void {
  school.list(papers, student.id).add({
    type: paper.type,
    sub_data: paper.sub_data,
    state: paper.waits ? 'to_validate' : 'accepted',
    confirmed_at: paper.waits ? null : isoDay(new Date(student.created_at), 3),
    review_at: null,
    files: (paper.sheets ?? []).map((title) => specimen(school, student, title)),
  });
}

function addCertificate(school: School, student: Account, more: Paper['sub_data'] = {}): void {
  // `more` is spread last, so a caller can replace any field, such as the category or the way the
  // birth date is written.
  const sub_data = {
    first_name: student.first_name,
    family_name: student.last_name,
    gender: student.gender,
    dob: student.dob?.slice(0, 10),
    number_neph: student.info.neph_number,
    categ_permis: 'Permis B',
    ...more,
  };
  addPaper(school, student, { type: NEPH, sub_data });
}

function addProof(school: School, student: Account, date: string, waits = false): void {
  // Keeps the day alone. Dates from `isoDay` carry the offset of Paris, so their first ten
  // characters are the day there.
  const sub_data = { date: date.slice(0, 10), code_exam_success_statement: true };
  addPaper(school, student, { type: THEORY_PROOF, sub_data, sheets: ['Résultat du code'], waits });
}

function addTest(school: School, student: Account, given: Partial<TheoryTest['attributes']>): void {
  // Without other values the test has the date the account was created, no result and no
  // cancellation.
  const attributes = { date: student.created_at, result: null, cancelled_at: null, ...given };
  school.list(theoryTests, student.id).add({ type: 'code_exam', attributes });
}

/**
 * Both sides are stored either way; `isConfirmed` decides just whether there is a confirmation
 * date.
 */
function addCerfa(school: School, student: Account, isConfirmed: boolean): void {
  school.list(cerfas, student.id).add({
    created_at: student.created_at,
    confirmed_at: isConfirmed ? isoDay(new Date(student.created_at), 3) : null,
    recto: specimen(school, student, 'Cerfa 02, recto'),
    verso: specimen(school, student, 'Cerfa 02, verso'),
  });
}

/**
 * `name` has to be a first and a last name with one space between, as further words are dropped.
 */
function addCandidate(school: School, id: string, name: string, email: string, age: number) {
  const [first_name = '', last_name = ''] = name.split(' ');
  // The extra half year keeps the student well between two birthdays, so the few leap days left
  // out do not change the age: 15 gives 15.5 * 365, rounded to 5658 days ago.
  const born = isoDay(school.now(), -Math.round((age + 0.5) * 365)).slice(0, 10);
  const student = addStudent(school, id, 40, {
    email,
    first_name,
    last_name,
    gender: 'm',
    postal_code: '69003',
    dob: `${born}T00:00:00Z`,
    info: { initial_status: 'Étudiant', initial_wish: 'Code', neph_number: `260169100${id}` },
  });
  buy(school, student, '1', { at: day(school.now(), -38) });
  return school.list(accounts).save(student);
}

/** Those who drive have all their papers; four more students are on their way to the theory test. */
export function seedPapers(school: School): void {
  const now = school.now();
  for (const student of school.list(accounts).all()) {
    const { neph_number, code_passed_at } = student.info;
    // Both are needed: the number for the certificate, the date for the proof and the test.
    // Students still at the theory are passed over.
    if (!neph_number || !code_passed_at) continue;
    addCertificate(school, student);
    addProof(school, student, code_passed_at);
    addTest(school, student, { date: code_passed_at, result: 'success' });
    addCerfa(school, student, true);
  }
  // The account must have been created by an earlier seed, as the `!` takes for granted that it is
  // found. Its form stays unconfirmed.
  addCerfa(school, accountByEmail(school, 'version@ecole.test')!, false);

  const again = addCandidate(school, '151', 'Nathan Roux', 'candidat@ecole.test', 18);
  // Older files have the day first.
  addCertificate(school, again, { dob: again.dob?.slice(0, 10).split('-').reverse().join('/') });
  addCerfa(school, again, true);
  addTest(school, again, { date: isoDay(now, -10), result: 'failed' });
  // Failed ten days ago, then had a test in 8 days and cancelled it two days ago; the credit added
  // below is for another one.
  addTest(school, again, { date: isoDay(now, 8), cancelled_at: isoDay(now, -2) });
  addCredits(school, again.id, 'code_exam', 1);

  const booked = addCandidate(school, '152', 'Yanis Colin', 'convoque@ecole.test', 19);
  addCertificate(school, booked);
  addCerfa(school, booked, true);
  addTest(school, booked, { date: isoDay(now, 9, 9, 15) });
  // Set after the account was saved, so it has to be saved again.
  booked.info.has_code_booked = true;
  school.list(accounts).save(booked);

  // Aged 15, with a certificate but no form and no test.
  addCertificate(school, addCandidate(school, '153', 'Tom Marchand', 'quinze@ecole.test', 15));

  const waiting = addCandidate(school, '154', 'Adam Leroy', 'papiers@ecole.test', 24);
  buy(school, waiting, '210', { freeHours: 3, at: day(now, -5) });
  school.list(accounts).save(waiting);
  // Replaces the usual 'Permis B'.
  addCertificate(school, waiting, { categ_permis: 'Permis A' });
  // This proof is dated 300 days ago, long before the account, and still waits to be accepted, as
  // does the licence below.
  addProof(school, waiting, isoDay(now, -300), true);
  // The back comes before the front here, and `addPaper` keeps that order.
  const sheets = ['Permis, verso', 'Permis, recto'];
  addPaper(school, waiting, { type: LICENCE, sub_data: {}, sheets, waits: true });
}
