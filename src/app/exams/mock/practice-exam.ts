/*
 * Turns mock exam resources into the objects that the pages show, with defaults for fields left
 * empty. The details mapper starts from the list mapper's object and adds the teacher's words and
 * the skills, which are grouped by category and judged one at a time. The containers `attributes`,
 * `result` and a skill's `driving_skill.data.attributes` are read unchecked and must be there.
 */
import { listOf } from '../../core/records/documents';

/** A mock driving exam, as a list shows it. Colours are names of the palette. */
export interface PracticeExam {
  id: string;
  date: Date | null;
  isSuccess: boolean;
  disqualifyingFaults: number;
  totalScore: number;
  maxScore: number;
  result: 'Réussite' | 'Échec';
  color: string;
}

export interface SubSkill {
  label: string;
  /** "E" eliminates. */
  grade: number | 'E';
  maxGrade: number;
  state: 'Acquis' | 'Éliminé' | 'Partiellement acquis';
  color: string;
}

export interface SkillCategory {
  category: string;
  subSkills: SubSkill[];
}

export interface PracticeExamDetails extends PracticeExam {
  examState: { result: string; icon: string; color: string };
  teacherComments: string | null;
  teacherName: string;
  drivingSkillsSorted: SkillCategory[];
}

/**
 * An absent field and a null one are both allowed for, and the mappers treat them alike.
 */
type Sent<T> = T | null | undefined;
type Figure = Sent<number | string>;

interface GradedSkill {
  grade?: Figure;
  driving_skill: {
    data: {
      attributes: { name?: Sent<string>; max_grade?: Figure; humanized_category?: Sent<string> };
    };
  };
}

export interface PracticeExamResource {
  id?: Figure;
  attributes: {
    started_at?: Sent<string>;
    result: {
      success?: Sent<boolean>;
      total_score?: Figure;
      max_score?: Figure;
      disqualifying_errors_number?: Figure;
    };
    comment?: Sent<string>;
    teacher_name?: Sent<string>;
    driving_skills?: Sent<GradedSkill[]>;
  };
}

/**
 * Text is converted too, so "3" gives 3; null, an absent value and text that is no number give 0.
 */
const figure = (sent: Figure): number => Number(sent) || 0;

/** Throws for a resource without a result. */
export function mapExamDataToPracticeExam({ id, attributes }: PracticeExamResource): PracticeExam {
  const { success, total_score, max_score, disqualifying_errors_number } = attributes.result;
  // A missing or unreadable start parses to NaN, which becomes a null date below rather than an
  // invalid `Date`.
  const start = Date.parse(attributes.started_at ?? '');
  return {
    id: String(id ?? ''),
    date: Number.isNaN(start) ? null : new Date(start),
    isSuccess: Boolean(success),
    disqualifyingFaults: figure(disqualifying_errors_number),
    totalScore: figure(total_score),
    maxScore: figure(max_score),
    result: success ? 'Réussite' : 'Échec',
    color: success ? 'accent-4' : 'error-3',
  };
}

export function mapExamDataToPracticeExamDetails(
  resource: PracticeExamResource,
): PracticeExamDetails {
  const exam = mapExamDataToPracticeExam(resource);
  const { comment, teacher_name, driving_skills } = resource.attributes;
  const [result, icon] = exam.isSuccess ? ['Réussi', 'Check'] : ['Échoué', 'Times'];
  return {
    ...exam,
    examState: { result, icon, color: exam.color },
    teacherComments: comment || null,
    teacherName: teacher_name || "L'enseignant",
    drivingSkillsSorted: processDrivingSkills(listOf(driving_skills)),
  };
}

/** Each category stands where its first skill came. */
function processDrivingSkills(skills: readonly GradedSkill[]): SkillCategory[] {
  // A `Map` iterates in order of first insertion, and setting a known key again keeps its place;
  // the order of the categories rests on this.
  const groups = new Map<string, SubSkill[]>();
  for (const skill of skills) {
    const category = skill.driving_skill.data.attributes.humanized_category || 'Non classé';
    groups.set(category, [...(groups.get(category) ?? []), createNewSubSkill(skill)]);
  }
  return [...groups].map(([category, subSkills]) => ({ category, subSkills }));
}

function createNewSubSkill({ grade: sent, driving_skill }: GradedSkill): SubSkill {
  const { name, max_grade } = driving_skill.data.attributes;
  // "E" must be set apart before the conversion, which would turn it into 0.
  const grade = sent === 'E' ? sent : figure(sent);
  const skill = { label: name || 'Non défini', grade, maxGrade: figure(max_grade) } as const;
  // Both sides are converted by now, so "3" out of 3 is "Acquis", and so is 0 out of 0 when both
  // are missing. "E" equals no number and goes on to the next test.
  if (grade === skill.maxGrade) return { ...skill, state: 'Acquis', color: 'accent-4' };
  if (grade === 'E') return { ...skill, state: 'Éliminé', color: 'error-1' };
  return { ...skill, state: 'Partiellement acquis', color: 'primary-4' };
}

/**
 * The non-breaking space keeps the colon on the line of its word.
 */
export const faultsLabel = (count: number): string =>
  count === 1 ? 'Faute éliminatoire\u00a0: ' : 'Fautes éliminatoires\u00a0: ';
