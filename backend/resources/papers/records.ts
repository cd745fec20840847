import { type Account, accounts, beginTraining } from '../../school/accounts.ts';
import type { School } from '../../school/school.ts';
import { type Stored, table } from '../../server/store.ts';
import { scans } from './files.ts';

export const NEPH = 'Student::Documents::Neph';
export const THEORY_PROOF = 'Student::Documents::CodeJustificative';
export const LICENCE_WITH_NUMBER = 'Student::Documents::DrivingLicenceNeph';
export const LICENCE = 'Student::Documents::DrivingLicence';

export interface Paper extends Stored {
  type: string;
  state: 'to_validate' | 'accepted';
  confirmed_at: string | null;
  /** When the office looks at it; null while only `/control/papers` decides. */
  review_at: string | null;
  /** Of a licence: the back first. */
  files: string[];
  sub_data: Record<string, unknown>;
}

/** The registration form, as the office scanned it. */
export interface Cerfa extends Stored {
  created_at: string;
  confirmed_at: string | null;
  recto: string;
  verso: string;
}

export const papers = table<Paper>('official_papers');
export const cerfas = table<Cerfa>('cerfas');

export function paperOf(school: School, account: string, ...types: string[]): Paper | undefined {
  return school
    .list(papers, account)
    .all()
    .find(({ type }) => types.includes(type));
}

/** Which papers the school asks for; of a candidate whom it knows, no number of a licence. */
export function documentsForIndex(school: School, student: Account): unknown[] {
  const sent = paperOf(school, student.id, LICENCE, LICENCE_WITH_NUMBER);
  const licence = sent?.type ?? (student.info.neph_number ? LICENCE : LICENCE_WITH_NUMBER);
  return [NEPH, { [THEORY_PROOF]: {} }, { [licence]: {} }];
}

/** With certificate and theory test, or with a licence, a student may take lessons. */
export function accept(school: School, student: Account, paper: Paper): Paper {
  const now = school.now().toISOString();
  const own = school.list(papers, student.id);
  const accepted = own.save({ ...paper, state: 'accepted', confirmed_at: now, review_at: null });
  const has = (...types: string[]) => paperOf(school, student.id, ...types)?.state === 'accepted';
  const { info } = student;
  if (paper.type === NEPH) info.neph_number = String(paper.sub_data['number_neph']);
  if (paper.type === THEORY_PROOF) info.code_passed_at ??= String(paper.sub_data['date']);
  if ((has(NEPH) && has(THEORY_PROOF)) || has(LICENCE, LICENCE_WITH_NUMBER)) {
    info.is_allowed_to_start_driving = true;
    beginTraining(student, now);
  }
  school.list(accounts).save(student);
  return accepted;
}

export function discard(school: School, student: Account, paper: Paper): void {
  for (const file of paper.files) school.list(scans, student.id).remove(file);
  school.list(papers, student.id).remove(paper.id);
}

/** A paper that is refused goes, so that the student can send another. */
export function review(school: School, student: Account, paper: Paper, isGood: boolean): void {
  if (isGood) return void accept(school, student, paper);
  discard(school, student, paper);
  school.send({
    to: student.email,
    subject: 'Ton document n’a pas été accepté',
    text: 'Nous n’avons pas pu valider ton document. Envoie-le de nouveau depuis « Mes documents ».',
  });
}

/** The office looks at what is due, and refuses a licence that is not for cars. */
export function reviewDuePapers(school: School, student: Account): void {
  for (const paper of school.list(papers, student.id).all()) {
    if (!paper.review_at || new Date(paper.review_at) > school.now()) continue;
    review(school, student, paper, (paper.sub_data['categ_permis'] ?? 'Permis B') === 'Permis B');
  }
}
