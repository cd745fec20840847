/*
 * Serves a student's mock exams, as a list of summaries with the newest first or as one exam with
 * each skill of the sheet. Scores are not stored: `summary` works them out from the grades for
 * both routes. Grades belong to the rows of `SHEET` by position alone, so moving, adding or
 * removing a row changes what stored exams mean.
 */
import { DRIVING_PASS_MARK } from '../../src/environments/exam-rules.ts';
import { Refusal, type Resource } from '../server/api.ts';
import type { Forms } from '../server/forms.ts';
import { type Stored, table } from '../server/store.ts';

/** The examiner's sheet: category, skill, highest grade. */
const SHEET = [
  ['Connaître et maîtriser son véhicule', 'Savoir s’installer et assurer la sécurité à bord', 2],
  ['Connaître et maîtriser son véhicule', 'Effectuer des vérifications du véhicule', 3],
  ['Connaître et maîtriser son véhicule', 'Connaître et utiliser les commandes', 3],
  ['Appréhender la route', 'Prendre l’information', 3],
  ['Appréhender la route', 'Adapter son allure aux circonstances', 3],
  ['Appréhender la route', 'Appliquer la réglementation', 3],
  ['Partager la route', 'Communiquer avec les autres usagers', 3],
  ['Partager la route', 'Partager la chaussée', 3],
  ['Partager la route', 'Maintenir des espaces de sécurité', 3],
  ['Autonomie et conscience du risque', 'Analyse des situations', 1],
  ['Autonomie et conscience du risque', 'Adaptation aux situations', 1],
  ['Autonomie et conscience du risque', 'Conduite autonome', 1],
  [null, 'Conduite économique et respectueuse de l’environnement', 1],
  [null, 'Courtoisie', 1],
] as const;
/**
 * Comes to 31: 8, 9 and 9 for the first three categories and 5 for the rows worth a single point.
 */
const MAX_SCORE = SHEET.reduce((sum, [, , max]) => sum + max, 0);

/** A mock driving exam. */
export interface PracticeExam extends Stored {
  started_at: string;
  /** In the order of the sheet; "E" eliminates. */
  grades: (number | 'E')[];
  comment: string | null;
  teacher_name: string | null;
}

export const practiceExams = table<PracticeExam>('practice_exams');

function summary({ started_at, grades }: PracticeExam, forms: Forms) {
  // `Number('E')` is NaN and falls back to 0, so the grades 3, "E" and 2 add up to 5.
  const score = grades.reduce<number>((sum, grade) => sum + (Number(grade) || 0), 0);
  // A single "E" fails the exam, however high the score.
  const faults = grades.filter((grade) => grade === 'E').length;
  const result = {
    success: score >= DRIVING_PASS_MARK && !faults,
    total_score: forms.number(score),
    max_score: MAX_SCORE,
    disqualifying_errors_number: forms.either(faults, faults || null),
  };
  return { started_at, result };
}

export const practiceExamsResource: Resource = (routes) => {
  // Start times are compared as text, which gives the order of time as long as they share one ISO
  // format.
  routes.student('GET /v3/practice_exams', ({ own, forms }) =>
    forms.list(
      own(practiceExams)
        .all()
        .sort((a, b) => b.started_at.localeCompare(a.started_at))
        .map((exam) => ({ id: exam.id, type: 'practice_exam', attributes: summary(exam, forms) })),
    ),
  );

  routes.student('GET /v3/practice_exams/:id', ({ own, params, forms }) => {
    const exam = own(practiceExams).get(params['id'] ?? '');
    if (!exam) throw new Refusal(404, { msg: 'Examen blanc inconnu' });
    const { id, comment, teacher_name, grades } = exam;
    // Walks the sheet and not the grades, so each skill is listed; a row without a stored grade
    // gets undefined.
    const driving_skills = SHEET.map(([humanized_category, name, max_grade], i) => ({
      grade: grades[i],
      driving_skill: { data: { attributes: { name, max_grade, humanized_category } } },
    }));
    const attributes = { ...summary(exam, forms), comment, teacher_name, driving_skills };
    return { data: { id, type: 'practice_exam', attributes: forms.sparse(attributes) } };
  });
};
