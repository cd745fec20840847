/*
 * Creates students at different stages of registering for the driving exam. Both seed functions go
 * through `addCandidate`, which makes the account with its purchases, saves it and hands over to
 * `addExam` for the reservation and, where there is a place, the exam and its lesson. Reservation
 * and exam have the same fixed ids for each student, which works because they are kept in a list
 * per student.
 */
import { type Account, accounts, type StudentStatus } from '../school/accounts.ts';
import { creditStocks } from '../school/credits.ts';
import {
  type DrivingExam,
  drivingExams,
  type ExamReservation,
  examReservations,
} from '../resources/exams.ts';
import { buy } from '../resources/payments.ts';
import { practiceExams } from '../resources/practice-exams.ts';
import type { School } from '../school/school.ts';
import { day, isoDay } from './days.ts';
import { addLesson, teachers } from './lessons.ts';
import { addStudent } from './students.ts';

interface Candidate {
  id: string;
  email: string;
  first_name: string;
  /**
   * Counts as 'driving_training' when left out.
   */
  status?: StudentStatus;
  /**
   * Laid over the defaults in `addExam`, where the status is 'examen réservé'; an empty object
   * therefore means a reserved place.
   */
  reservation: Partial<ExamReservation['attributes']>;
  /** In how many days it is, and what is not as usual about it. */
  exam?: [days: number, Partial<DrivingExam['attributes']>?];
  /**
   * Spread first in `addCandidate`, so it can add fields but not replace those set there, such as
   * `email` or `info`.
   */
  account?: Partial<Account>;
}

/**
 * Used for both kinds of queue information. Its presence in `queue_info` is also what makes
 * `seedExamStates` keep two credits blocked.
 */
const queue = { position_in_queue: 3, queue_size: 12, variation_at_j7: 2 };

/** One for each state of the registration, but for the confirmed exam. */
const CANDIDATES: Candidate[] = [
  {
    id: '181',
    email: 'examen-annule@ecole.test',
    first_name: 'Lina',
    reservation: { status: 'demande annulée' },
    account: { last_exam_cancelled_for_regulation: true },
  },
  {
    id: '182',
    email: 'examen-credits@ecole.test',
    first_name: 'Jade',
    reservation: { status: 'en attente de crédits', credits: 2 },
  },
  {
    id: '183',
    email: 'examen-mandat@ecole.test',
    first_name: 'Anna',
    reservation: { status: 'prise sous mandat à faire', teacher: null, exam_centers_by_pref: [] },
  },
  {
    id: '184',
    email: 'examen-attente@ecole.test',
    first_name: 'Maya',
    status: 'waiting_for_booking',
    reservation: { status: 'examen à planifier', priority_order_info: queue, queue_info: queue },
    account: { elearning_eligibility: true },
  },
  {
    id: '185',
    email: 'examen-remplacant@ecole.test',
    first_name: 'Zoé',
    status: 'driving_booked',
    reservation: { status: 'en recherche d’enseignant remplaçant', automatic: true },
    exam: [9, { status_details: { text: 'En recherche d’enseignant remplaçant' } }],
  },
  {
    id: '186',
    email: 'examen-resultat@ecole.test',
    first_name: 'Nora',
    status: 'driving_booked',
    reservation: {},
    exam: [-1],
  },
  {
    id: '187',
    email: 'examen-reussi@ecole.test',
    first_name: 'Alice',
    status: 'driving_success',
    reservation: {},
    exam: [-10, { status: 'finished', result: 'success' }],
  },
];

/**
 * Needs an id that no other student has: it also ends the `neph_number`, so that 181 gives
 * 260169101181. The `exam_reservation` of '501' has to stay equal to the id that `addExam` saves.
 */
function addCandidate(school: School, given: Candidate): Account {
  const now = school.now();
  const { id, email, first_name, status = 'driving_training' } = given;
  const student = addStudent(school, id, 260, {
    ...given.account,
    email,
    first_name,
    last_name: 'Faure',
    gender: 'f',
    postal_code: '69007',
    dob: '2006-01-18T00:00:00Z',
    learning_contract_accepted_at: isoDay(now, -200),
    eligible_for_rdvp: true,
    exam_reservation: '501',
    info: {
      initial_status: 'Étudiante',
      initial_wish: 'Code et conduite',
      neph_number: `260169101${id}`,
      status,
      date_last_status_change: isoDay(now, -200),
      code_passed_at: isoDay(now, -205),
      is_allowed_to_start_driving: true,
      has_started_driving: true,
    },
  });
  // Offer 210 carries 17 credits and 212 carries 5, which with the 3 free hours makes 25. The
  // lessons of `seedExam` are twelve of two hours, 24 in all, so a further lesson there needs a
  // larger purchase.
  buy(school, student, '210', { freeHours: 3, at: day(now, -250) });
  buy(school, student, '212', { at: day(now, -60) });
  school.list(accounts).save(student);
  // Comes after the purchases, since an exam with a date also books a lesson.
  addExam(school, student, given);
  return student;
}

/** A place at the driving exam, or the request for one, with the drive there. */
export function addExam(
  school: School,
  student: Account,
  { reservation, exam }: Pick<Candidate, 'reservation' | 'exam'>,
): void {
  const now = school.now();
  // One value for the reservation and the exam, so the two agree on 9:05; null as long as there is
  // no place.
  const startsAt = exam ? isoDay(now, exam[0], 9, 5) : null;
  const rhone = [{ name: 'Centre de Vénissieux' }, { name: 'Centre de Lyon Gerland' }];
  // The given attributes are spread last and win, also when they are null or an empty list, as for
  // a candidate without a teacher or centres.
  school.list(examReservations, student.id).save({
    id: '501',
    type: 'exam_reservation',
    attributes: {
      status: 'examen réservé',
      driving_exam_starts_at: startsAt,
      automatic: false,
      credits: 0,
      teacher: teachers.lea,
      exam_centers_by_pref: [
        { prefecture: { number: '69', department: 'Rhône' }, locations: rhone },
        { prefecture: { number: '38', department: 'Isère' }, locations: [{ name: 'Vienne' }] },
      ],
      priority_order_info: null,
      queue_info: null,
      ...reservation,
    },
  });
  // Without a place there is just the reservation, with no exam and no lesson. The check on
  // `startsAt` also tells the compiler that it is a string from here on.
  if (!exam || !startsAt) return;
  // `exam[1]` may be missing, and spreading undefined adds nothing, so the exam then stays
  // confirmed and without a result.
  school.list(drivingExams, student.id).save({
    id: '601',
    type: 'driving_exam',
    attributes: {
      status: 'confirmed',
      result: null,
      starts_at: startsAt,
      cancelled_at: null,
      location: {
        name: 'Centre de Vénissieux',
        line_1: '12 rue de l’Industrie',
        zipcode: '69200',
        city: 'Vénissieux',
      },
      requested_teacher: teachers.lea,
      convocation_url: null,
      insurance_file_model_filled_url: null,
      status_details: { text: 'Ta place est confirmée' },
      ...exam[1],
    },
  });
  // The lesson starts at 9:00, five minutes before the exam, and points to the id saved above. For
  // an exam in the past `addLesson` also stores a rating.
  addLesson(school, student, { days: exam[0], hour: 9, drivingExam: '601' });
}

/** A student with a place at the driving exam, the teacher included, and three mock exams. */
export function seedExam(school: School): void {
  const who = { id: '105', email: 'examen@ecole.test', first_name: 'Camille' };
  const student = addCandidate(school, { ...who, reservation: {}, exam: [12] });
  // The lessons at -70, -50 and -20 are those of the three mock exams, which start at 10:30, half
  // an hour into the lesson. Move them together.
  for (const days of [-190, -180, -165, -150, -130, -110, -90, -70, -50, -20]) {
    addLesson(school, student, { days, hour: 10 });
  }
  addLesson(school, student, { days: 4, hour: 15 });

  const mocks = school.list(practiceExams, student.id);
  const started = (days: number) => isoDay(school.now(), days, 10, 30);
  // Each mock exam has 14 grades, a number or 'E'. From the oldest to the latest there are two,
  // one and no 'E'. This first one has neither comment nor teacher name.
  mocks.save({
    id: '701',
    started_at: started(-70),
    grades: [2, 1, 2, 'E', 1, 'E', 2, 2, 1, 0.5, 0, 0.5, 0, 1],
    comment: null,
    teacher_name: null,
  });
  mocks.save({
    id: '702',
    started_at: started(-50),
    grades: [2, 3, 3, 2, 2, 'E', 3, 2, 3, 1, 0.5, 0.5, 1, 1],
    comment: 'Une belle conduite, mais le stop non marqué est éliminatoire. Prends ton temps.',
    teacher_name: 'Léa M.',
  });
  mocks.save({
    id: '703',
    started_at: started(-20),
    grades: [2, 3, 3, 2, 3, 3, 2, 2, 3, 1, 0.5, 1, 0, 1],
    comment: 'Tu es prête. Pense encore à tes angles morts avant de changer de voie.',
    teacher_name: 'Léa M.',
  });
}

/**
 * The credit stock is written last for each candidate, because the purchases and the lessons
 * before it change the credits too and the stock has to end at these figures.
 */
export function seedExamStates(school: School): void {
  for (const candidate of CANDIDATES) {
    const student = addCandidate(school, candidate);
    const { reservation } = candidate;
    addLesson(school, student, { days: -20, hour: 10 });
    // All is used up, but for what is kept back for a student who waits for a place.
    const blocked = reservation.queue_info ? 2 : 0;
    // Of the candidates just the one with `queue_info` gets 2 blocked credits; the others end with
    // nothing at all.
    school.list(creditStocks, student.id).save({ id: 'manual_driving', available: 0, blocked });
  }
}
