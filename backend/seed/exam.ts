import { accounts } from '../accounts.ts';
import { drivingExams, examReservations } from '../resources/exams.ts';
import { buy } from '../resources/payments.ts';
import type { School } from '../school.ts';
import { day, isoDay } from './days.ts';
import { addLesson, teachers } from './lessons.ts';
import { addStudent } from './students.ts';

/** A student with a place at the driving exam, the teacher included. */
export function seedExam(school: School): void {
  const now = school.now();
  const startsAt = isoDay(now, 12, 9, 5);
  const student = addStudent(school, '105', 260, {
    email: 'examen@ecole.test',
    first_name: 'Camille',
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
      neph_number: '260169100053',
      status: 'driving_training',
      date_last_status_change: isoDay(now, -200),
      code_passed_at: isoDay(now, -205),
      is_allowed_to_start_driving: true,
      has_started_driving: true,
    },
  });
  buy(school, student, '210', { at: day(now, -250) });
  buy(school, student, '212', { at: day(now, -60) });
  school.list(accounts).save(student);

  const teacher = teachers.lea;
  school.list(examReservations, student.id).save({
    id: '501',
    type: 'exam_reservation',
    attributes: {
      status: 'examen réservé',
      driving_exam_starts_at: startsAt,
      automatic: false,
      credits: 2,
      teacher,
      exam_centers_by_pref: [
        {
          prefecture: { number: '69', department: 'Rhône' },
          locations: [{ name: 'Centre de Vénissieux' }, { name: 'Centre de Lyon Gerland' }],
        },
      ],
      priority_order_info: null,
      queue_info: null,
    },
  });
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
      requested_teacher: teacher,
      convocation_url: null,
      insurance_file_model_filled_url: null,
      status_details: { text: 'Ta place est confirmée' },
    },
  });
  for (const days of [-190, -180, -165, -150, -130, -110, -90, -70, -50, -20]) {
    addLesson(school, student, { days, hour: 10 });
  }
  addLesson(school, student, { days: 4, hour: 15 });
  addLesson(school, student, { days: 12, hour: 9, drivingExam: '601' });
}
