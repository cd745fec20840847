/*
 * Chooses the French texts of a launch page from the type, the serie and the progress. Both
 * functions depend on nothing but their arguments and return at the first case that fits, so the
 * order of their checks decides.
 */
import type { Serie } from '../engine/offered/serie';
import type { Launch, PlayedType } from './launch';

const mistakes = [
  'Nous avons collecté les erreurs de tes entraînements précédents pour te permettre de les corriger. Prêt à remettre le compteur à zéro\u00a0?',
];
const discovery = [
  'Stressé à l’idée d’entamer tes révisions du code\u00a0?',
  'Embarque en toute tranquillité avec ces séries de 10 questions plus faciles 😎',
];
const welcome = [
  'Débloque ta réussite "Explorateur".',
  'Réponds à 10 questions du code de la route\u00a0!\n(Promis elles sont faciles)',
];
const training = [
  'Au départ il y avait 40 questions, à la fin il n’en restera aucune.',
  'Prends ton temps, ceci est un entraînement\u00a0! 😇',
];
const exam = [
  'Installe-toi confortablement pour ces 40 questions en temps limité.',
  'C’est comme un examen mais où et quand tu veux\u00a0! 😉',
];
const theme = [
  'Tu sais, moi je ne crois pas qu’il y ait de bonnes ou de mauvaises thématiques. Si je devais résumer le code aujourd’hui avec toi, je dirais que c’est avant tout de l’entraînement ✍️',
];

/** What to expect of a serie, in paragraphs; `isWelcome`: it is the first thing after the registration. */
export function descriptionOf(
  type: PlayedType,
  serie: Serie | undefined,
  isWelcome: boolean,
): readonly string[] {
  if (type === 'erreurs') return mistakes;
  if (type === 'examens') return exam;
  if (type === 'thematiques') return theme;
  // Reached by 'entrainements' alone. While the serie is still undefined the training text stands
  // in, and `isWelcome` makes a difference for discovery series only.
  if (serie?.type !== 'Discovery') return training;
  return isWelcome ? welcome : discovery;
}

/** The line under the name of the serie. */
export function subtitleOf({
  type,
  serie,
  questionIndex,
}: Pick<Launch, 'type' | 'serie' | 'questionIndex'>): string {
  // Progress comes before all other subtitles. The index counts from 0: index 6 in a serie of 40
  // gives "Question 7/40", and index 0 falls through to the name of the kind.
  if (questionIndex > 0) return `Question ${questionIndex + 1}/${serie.nbQuestions}`;
  if (type === 'erreurs') return `À corriger : ${serie.nbQuestions}`;
  if (type === 'thematiques') return '';
  if (serie.type === 'Discovery') return 'Série découverte';
  return type === 'examens' ? 'Examen blanc' : 'Série classique';
}
