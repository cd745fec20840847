/*
 * Derives a student's training booklet and progress from the hours of driven lessons alone; no
 * evaluation is stored. The skills are flattened into one list whose order counts, and
 * evaluationOf compares a skill's place in it with the hours. Both routes start from the same
 * hours, so they move together.
 */
import type { Resource, StudentCall } from '../server/api.ts';
import { drivenLessons, hoursOf } from '../school/lesson-life.ts';

/** The four skills of the national training programme, in the order in which they are taught. */
const SKILLS: Record<string, string[]> = {
  'Maîtriser le maniement du véhicule': [
    'Connaître les commandes du véhicule',
    'S’installer au poste de conduite',
    'Tenir et tourner le volant',
    'Démarrer et s’arrêter',
    'Doser l’accélération et le freinage',
    'Utiliser la boîte de vitesses',
    'Regarder autour de soi et avertir',
    'Faire une marche arrière et un demi-tour',
  ],
  'Appréhender la route': [
    'Rechercher la signalisation et les indices utiles',
    'Se placer sur la chaussée',
    'Adapter son allure',
    'Franchir les intersections',
    'Franchir les ronds-points',
    'S’arrêter et stationner',
  ],
  'Partager la route avec les autres usagers': [
    'Garder les distances de sécurité',
    'Croiser, dépasser, être dépassé',
    'Passer les virages',
    'S’insérer sur une voie rapide',
    'Conduire dans une circulation dense',
  ],
  'Pratiquer une conduite autonome, sûre et économique': [
    'Suivre un itinéraire seul',
    'Connaître les facteurs de risque',
    'Pratiquer l’écoconduite',
  ],
};

const TITLES = { A: 'Acquis', EVA: 'En voie d’acquisition', nil: 'Non abordé' };

const hoursDriven = ({ school, student }: StudentCall): number =>
  hoursOf(drivenLessons(school, student.id));

/** Instructors report after each lesson: a skill an hour is acquired, and the next ones are begun. */
function evaluationOf(place: number, hours: number): keyof typeof TITLES {
  // Places count from 0. With 5 hours, places 0 to 3 are acquired, 4 to 7 are begun and the rest
  // are untouched; with 1 hour nothing is acquired and places 0 to 3 are begun. At 0 hours the
  // extra check below keeps the first skills from counting as begun.
  if (place < hours - 1) return 'A';
  return hours > 0 && place < hours + 3 ? 'EVA' : 'nil';
}

export const bookletResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/booklet', (call) => {
    const hours = hoursDriven(call);
    const data = Object.entries(SKILLS)
      .flatMap(([category, topics]) => topics.map((topic) => ({ category, topic })))
      .map((skill, place) => {
        const evaluation = evaluationOf(place, hours);
        const teacher_id = evaluation === 'nil' ? null : 1;
        // For an untouched skill teacher_id is null, so the rarer form gets null as its evaluation
        // where the usual one gets 'nil'.
        const attributes = {
          ...skill,
          evaluation: call.forms.either(evaluation, teacher_id && evaluation),
          statusTitle: TITLES[evaluation],
          teacher_id,
        };
        // Ids follow the place, so adding or moving a skill in SKILLS renumbers the ones after it.
        return { id: String(place + 1), type: 'booklet_entry', attributes };
      });
    return call.forms.list(data);
  });

  routes.student('GET /v3/training_progression', (call) => {
    const hours = hoursDriven(call);
    const values = { total_hours_done: call.forms.number(hours) };
    return call.forms.either({ values, steps: [] }, hours ? { values } : undefined);
  });
};
