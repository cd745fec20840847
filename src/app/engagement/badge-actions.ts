/** What the button of a badge that is still to earn says, and the link that it opens. */
export interface BadgeAction {
  /**
   * The words on the button, shared by the badges of one row.
   */
  readonly cta: string;
  /**
   * Written without a leading slash, either as a path such as "series/examens" or as a single name
   * such as "downloadApp".
   */
  readonly cta_path: string;
}

/**
 * Badges whose button leads to the training series, whether they are about answers, finished
 * series or days in a row. `start_zaz_serie_exam` and `start_zaz_serie_thematic` are left out
 * because they have rows of their own below.
 */
const series = [
  'answered_5_questions',
  'answered_20_questions',
  'start_zaz_serie',
  'answered_right_5_questions',
  '1_series_finished',
  '5_series_finished',
  '10_series_finished',
  '20_series_finished',
  '40_series_finished',
  '2_days_in_a_row',
  '5_days_in_a_row',
  '10_days_in_a_row',
  '25_days_in_a_row',
  '50_days_in_a_row',
  '100_days_in_a_row',
  'right_5_questions_in_a_row',
  'right_10_questions_in_a_row',
  'right_20_questions_in_a_row',
  'right_30_questions_in_a_row',
  'right_40_questions_in_a_row',
  'right_100_questions_in_a_row',
  'succeeded_1_serie',
  'succeeded_5_series',
  'succeeded_10_series',
  'succeeded_2_series_in_a_row',
  'succeeded_3_series_in_a_row',
  'succeeded_4_series_in_a_row',
  'succeeded_5_series_in_a_row',
  'succeeded_10_series_in_a_row',
  '1_discovery_serie_finished',
  'all_discovery_series_finished',
];
/**
 * Badges whose button leads to booking a lesson, those for hours already driven included.
 */
const driving = [
  'booked_driving_lesson',
  'finished_driving_lesson_night',
  '1_hour_finished',
  '5_hours_finished',
  '10_hours_finished',
  '20_hours_finished',
];

/**
 * One row for each button, with the badges that share it. The map below spreads a row out:
 * `fill_information` and `add_picture` become two entries with the same text and link. A name may
 * stand in one row only, since a `Map` keeps the last entry for a key and a repeated name would
 * silently take the later button. As long as names are unique, the order of the rows doesn't
 * matter. Names have to match the badge's exactly, or the lookup finds nothing.
 */
const table: [names: string[], cta: string, cta_path: string][] = [
  [['registered'], 'Créer mon compte', 'sign-up'],
  [['fill_information', 'add_picture'], 'Accéder à mon profil', 'edit-profil'],
  [['download_app'], "Télécharger l'app", 'downloadApp'],
  [['rate_app'], "Noter l'app", 'rateApp'],
  [['sponsorship'], 'Parrainer un ami', 'parrainage'],
  [['fill_typeform'], 'Répondre au formulaire', 'terminer-mon-inscription'],
  [['send_prefecture_registration'], 'Consulter les démarches', 'demarchesPrefecture'],
  [['prefecture_registration'], 'Renseigner mon NEPH', 'documents'],
  [['access_zaz_lesson'], 'Découvrir les cours', 'cours'],
  [['fix_zaz_error'], 'Accéder au mode Mes erreurs', 'series/erreurs/buffer'],
  [['start_zaz_serie_exam'], 'Lancer un examen blanc', 'series/examens'],
  [['start_zaz_serie_thematic'], 'Lancer une série thématique', 'series/thematiques'],
  [series, 'Accéder aux séries', 'series/entrainements'],
  [['book_code_exam'], 'Réserver mon examen', 'reservation-examen-code'],
  [['succeeded_code_exam'], 'Renseigner mon résultat', 'mon-inscription-examen'],
  [['booked_driving_exam', 'succeeded_driving_exam'], 'Voir mon examen', 'mon-inscription-examen'],
  [['bought_big_pack'], 'Acheter le Vadi Zidera', 'permis'],
  [driving, 'Réserver une leçon', 'reserver-lecon'],
  [['rate_teacher'], 'Noter ma leçon', 'notation'],
  [['driving_exam_validated'], 'Contacter mon enseignant', 'lecons'],
  [['thank_teacher'], 'Contacter mon enseignant', 'lecons'],
  [['watch_videos'], 'Accéder aux vidéos', 'examenVideo'],
];

/** By the badge's name. A badge that the server added later has none. */
export const badgeActions: ReadonlyMap<string, BadgeAction> = new Map(
  table.flatMap(([names, cta, cta_path]) => names.map((name) => [name, { cta, cta_path }])),
);
