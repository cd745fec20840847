/*
 * Fills the store with the badges and then runs the award step for the existing accounts. The
 * groups table holds the texts, partly generated by levels, and seedBadges flattens it into
 * records with one running position, so the order of the table is the order of the badges.
 * Withdrawn badges follow as disabled records. Accounts have to be stored beforehand, since award
 * is called just for those listed at that moment.
 */
import { theoryTest } from '../../src/environments/exam-rules.ts';
import { accounts } from '../school/accounts.ts';
import { type Badge, badges } from '../resources/earned-badges.ts';
import { award } from '../resources/earned-badges.ts';
import type { School } from '../school/school.ts';
import { day } from './days.ts';

/**
 * The description is optional and the rows built by levels have none; it is then stored as null.
 */
type Row = [name: string, title: string, subtitle: string, description?: string];
interface Group {
  /**
   * Several groups may share a category: "code" is spread over many, each with its own levels or
   * none.
   */
  category: string;
  /** The badges are its levels, the first one first. */
  group?: string;
  /**
   * The order counts twice: it sets the overall position and, in a named group, the level.
   */
  rows: Row[];
}

/**
 * Makes one row per count. The counts should rise, because a row's place in the result becomes its
 * level: [5, 20] makes 5 the first level and 20 the second.
 */
const levels = (
  counts: number[],
  name: (n: number) => string,
  title: (n: number) => string,
  subtitle: (n: number) => string,
): Row[] => counts.map((n) => [name(n), title(n), subtitle(n)]);
/**
 * The plural ending, also used inside badge names: 1 gives "1_hour_finished" and 5 gives
 * "5_hours_finished". Changing it would rename badges, not just alter their texts.
 */
const s = (n: number): string => (n > 1 ? 's' : '');

/**
 * A group inserted here moves the position of all badges after it. A row's first element is the
 * stored name, while the texts after it are for display.
 */
const groups: Group[] = [
  {
    category: 'account',
    rows: [
      ['registered', 'Bienvenue à bord', 'Crée ton compte'],
      ['fill_information', 'Enchanté !', 'Complète les informations de ton profil'],
      ['add_picture', 'Tout sourire', 'Ajoute une photo à ton profil'],
      ['download_app', 'Toujours sur toi', 'Télécharge l’application'],
      ['rate_app', 'Ton avis compte', 'Note l’application'],
      ['sponsorship', 'Bon copilote', 'Parraine un ami'],
      ['fill_typeform', 'On se connaît mieux', 'Réponds au formulaire d’inscription'],
    ],
  },
  {
    category: 'prefecture_registration',
    rows: [
      ['send_prefecture_registration', 'Dossier lancé', 'Consulte les démarches en préfecture'],
      ['prefecture_registration', 'Numéro en poche', 'Renseigne ton numéro NEPH'],
    ],
  },
  {
    category: 'code',
    rows: [
      ['start_zaz_serie', 'Premier démarrage', 'Lance ta première série'],
      ['access_zaz_lesson', 'Le nez dans les cours', 'Ouvre un cours de code'],
      ['start_zaz_serie_thematic', 'Par thème', 'Lance une série thématique'],
      ['start_zaz_serie_exam', 'Comme le jour J', 'Lance un examen blanc'],
      ['fix_zaz_error', 'On apprend de ses erreurs', 'Corrige une question ratée'],
      ['answered_right_5_questions', 'Bien vu', 'Donne 5 bonnes réponses'],
    ],
  },
  {
    category: 'code',
    group: 'answers',
    rows: levels(
      [5, 20],
      (n) => `answered_${n}_questions`,
      (n) => `${n} réponses données`,
      (n) => `Réponds à ${n} questions`,
    ),
  },
  {
    category: 'code',
    group: 'right_in_a_row',
    rows: levels(
      [5, 10, 20, 30, 40, 100],
      (n) => `right_${n}_questions_in_a_row`,
      (n) => `${n} sans faute`,
      (n) => `Enchaîne ${n} bonnes réponses`,
    ),
  },
  {
    category: 'code',
    group: 'discovery',
    rows: [
      ['1_discovery_serie_finished', 'Première découverte', 'Termine une série découverte'],
      [
        'all_discovery_series_finished',
        'Explorateur',
        'Termine toutes les séries découverte',
        'Tu connais le terrain : place aux séries de 40 questions.',
      ],
    ],
  },
  {
    category: 'code',
    group: 'series_finished',
    rows: levels(
      [1, 5, 10, 20, 40],
      (n) => `${n}_series_finished`,
      (n) => `${n} série${s(n)} au compteur`,
      (n) => `Termine ${n} série${s(n)}`,
    ),
  },
  {
    category: 'code',
    group: 'succeeded',
    rows: levels(
      [1, 5, 10],
      (n) => `succeeded_${n}_serie${s(n)}`,
      (n) => `${n} série${s(n)} réussie${s(n)}`,
      (n) => `Obtiens ${theoryTest.passMark} sur ${theoryTest.questions} à ${n} série${s(n)}`,
    ),
  },
  {
    category: 'code',
    group: 'succeeded_in_a_row',
    rows: levels(
      [2, 3, 4, 5, 10],
      (n) => `succeeded_${n}_series_in_a_row`,
      (n) => `${n} réussites d’affilée`,
      (n) => `Réussis ${n} séries à la suite`,
    ),
  },
  {
    category: 'code',
    group: 'days_in_a_row',
    rows: levels(
      [2, 5, 10, 25, 50, 100],
      (n) => `${n}_days_in_a_row`,
      (n) => `${n} jours d’affilée`,
      (n) => `Entraîne-toi ${n} jours de suite`,
    ),
  },
  {
    category: 'code_exam',
    rows: [
      ['book_code_exam', 'Le jour J est fixé', 'Réserve ton examen du code'],
      [
        'succeeded_code_exam',
        'Code en poche',
        'Renseigne ton résultat au code',
        'Bravo ! La route t’attend.',
      ],
    ],
  },
  {
    category: 'driving_lesson',
    rows: [
      ['bought_big_pack', 'C’est parti pour le permis', 'Choisis le Vadi Zidera'],
      ['booked_driving_lesson', 'Premier rendez-vous', 'Réserve une leçon de conduite'],
      ['finished_driving_lesson_night', 'Oiseau de nuit', 'Conduis une leçon de nuit'],
      ['rate_teacher', 'Cinq étoiles ?', 'Note ta leçon de conduite'],
      ['thank_teacher', 'Merci !', 'Remercie ton enseignant'],
    ],
  },
  {
    category: 'driving_lesson',
    group: 'hours',
    rows: levels(
      [1, 5, 10, 20],
      (n) => `${n}_hour${s(n)}_finished`,
      (n) => `${n} heure${s(n)} de conduite`,
      (n) => `Termine ${n} heure${s(n)} de conduite`,
    ),
  },
  {
    category: 'driving_exam',
    rows: [
      ['watch_videos', 'Repérage', 'Regarde les vidéos des centres d’examen'],
      ['driving_exam_validated', 'Prêt pour l’examen', 'Obtiens le feu vert de ton enseignant'],
      ['booked_driving_exam', 'Place réservée', 'Obtiens une date pour l’examen du permis'],
      ['succeeded_driving_exam', 'Permis <em>en poche</em> !', 'Réussis l’examen du permis'],
    ],
  },
  // Newer than some applications: they know neither its button nor its picture.
  { category: 'code', rows: [['early_bird', 'Lève-tôt', 'Entraîne-toi avant 8 heures']] },
  { category: 'season', rows: [['summer_2026', 'Code à la plage', 'Entraîne-toi en juillet']] },
];

/**
 * These names are still stored, but disabled. The loop below gives them all the same title and
 * subtitle, so a further name would need texts of its own.
 */
const withdrawn = ['summer_2025'];

export function seedBadges(school: School): void {
  const list = school.list(badges);
  // Drops the record that the list returns and turns a missing description into null.
  const add = (name: string, custom_fields: Badge['custom_fields'], description?: string): void =>
    void list.add({ name, description: description ?? null, custom_fields });
  // Runs on across groups and is raised before use, so the first badge has 1. The first three
  // groups hold 7, 2 and 6 badges, so "answered_20_questions" gets position 17, though it is level
  // 2 of its group.
  let position = 0;
  for (const { category, group, rows } of groups) {
    rows.forEach(([name, title, subtitle, description], i) => {
      // Without a group name the badge stands alone and has no level, even when its category has
      // several rows.
      const level = group ? { name: group, position: i + 1 } : null;
      const shown = { enabled: true, premium: false, position: ++position, group: level };
      add(name, { ...shown, title, subtitle, category }, description);
    });
  }
  for (const name of withdrawn) {
    // The count goes on from the last group, which puts withdrawn badges behind all the others.
    const shown = { enabled: false, premium: false, position: ++position, group: null };
    add(name, { ...shown, title: 'Été 2025', subtitle: 'Terminé', category: 'code' });
  }
  // Worked out once from the school's own clock, which can be set ahead or back, so that all
  // accounts share the same moment.
  const yesterday = day(school.now(), -1, 21);
  // Comes last, so that the whole list of badges is stored before the first award.
  for (const student of school.list(accounts).all()) award(school, student, yesterday);
}
