/*
 * Checks the detailed mapping of a mock exam through its exported function, so grouping and
 * grading are tested by what they leave in the report. Two small builders supply the parts of a
 * resource that a case doesn't name.
 */
import { mapExamDataToPracticeExamDetails, type PracticeExamResource } from './practice-exam';

const skill = (grade: number | string | null, attributes: object) => ({
  grade,
  driving_skill: { data: { attributes } },
});
/**
 * The empty `result` is there because the mapper destructures it and would throw without one.
 */
const report = (attributes: Partial<PracticeExamResource['attributes']>) =>
  mapExamDataToPracticeExamDetails({ id: 9, attributes: { result: {}, ...attributes } });

describe('the report of a mock exam', () => {
  it('fills in what the server left empty', () => {
    // "hier" can't be parsed, so the date becomes null.
    expect(report({ comment: '', started_at: 'hier' })).toEqual({
      id: '9',
      date: null,
      isSuccess: false,
      disqualifyingFaults: 0,
      totalScore: 0,
      maxScore: 0,
      result: 'Échec',
      color: 'error-3',
      examState: { result: 'Échoué', icon: 'Times', color: 'error-3' },
      teacherComments: null,
      teacherName: "L'enseignant",
      drivingSkillsSorted: [],
    });
  });

  it('groups the skills where the first of each category came, and judges each', () => {
    const { drivingSkillsSorted } = report({
      driving_skills: [
        skill(null, {}),
        skill('3', { name: 'A', max_grade: 3, humanized_category: 'Route' }),
        skill('E', { name: 'B', max_grade: 3, humanized_category: 'Autonomie' }),
        skill(1, { name: 'C', max_grade: 3, humanized_category: 'Route' }),
        skill(0.5, { name: 'D', max_grade: 1 }),
      ],
    });
    const rows = drivingSkillsSorted.map(({ category, subSkills }) => [
      category,
      ...subSkills.map((one) => `${one.label} ${one.grade}/${one.maxGrade} ${one.state}`),
    ]);
    // The first skill has no category and opens "Non classé", which D joins from the end of the
    // list. Its missing grade and maximum both become 0, and equal figures count as "Acquis".
    expect(rows).toEqual([
      ['Non classé', 'Non défini 0/0 Acquis', 'D 0.5/1 Partiellement acquis'],
      ['Route', 'A 3/3 Acquis', 'C 1/3 Partiellement acquis'],
      ['Autonomie', 'B E/3 Éliminé'],
    ]);
  });
});
