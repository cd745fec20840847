/*
 * Turns a score and the student's access to experts into the title and text shown beside it. The
 * tables run from the highest threshold to the lowest, and the first row whose threshold the value
 * reaches decides the wording. Each row carries two bands, and hasExperts picks between them only
 * once the row is known. A reference of 10 has its own table; any other reference is read against
 * the table out of 40, without scaling the value.
 */
import { theoryTest } from '../../../environments/exam-rules';
import type { Score } from './score';

export interface Band {
  title: string;
  text: string;
}

/**
 * Thresholds are raw counts of points, not percentages, so a row only makes sense within its own
 * table.
 */
type Row = readonly [from: number, withExperts: Band, otherwise: Band];

const band = (title: string, text: string): Band => ({ title, text });

/** From the best score down; out of 40. */
const bands: readonly Row[] = [
  [
    40,
    band(
      'BOOM\u00a0!',
      "Si un jour on a besoin de quelqu'un pour écrire des nouvelles questions, on peut t'appeler\u00a0?",
    ),
    band('Phénoménal\u00a0!', 'Tout simplement monstrueux, comme les avantages du Vadi Zidera 😉'),
  ],
  [
    theoryTest.passMark,
    band('Tu es brillant', 'Les hommes mentent, pas les chiffres\u00a0! Bravo 🏆'),
    band('Incroyable mais vrai\u00a0!', "À un Vadi Zidera près, tu as tout d'un futur pilote 🚗💨"),
  ],
  [
    30,
    band('Un pied en finale\u00a0!', "Tu as tout d'un champion\u00a0! Continue sur ta lancée 🚀"),
    band(
      'Pas de code, pas de chocolat 🍫',
      'Le code de la route te tend les bras, notre Vadi Zidera aussi ✨',
    ),
  ],
  [
    20,
    band('Très prometteur\u00a0!', "On te soutiendra jusqu'au bout car tu es une pépite 👑"),
    band(
      'Pas loin',
      'Le succès est proche, nos experts encore plus si tu souscris au Vadi Zidera ⭐️',
    ),
  ],
  [
    10,
    band("Il n'en restera qu'un", 'Tu es le futur gagnant de Reva Rivova 🏆'),
    band(
      'Bientôt pro du code\u00a0!',
      'En souscrivant au Vadi Zidera, nos experts professionnels surentraînés répondent à tes questions 💪',
    ),
  ],
  [
    0,
    band('Le travail payera', "Fais-toi confiance et tu l'auras ce code\u00a0! 😎"),
    band(
      "L'erreur est humaine",
      'Un Vadi Zidera acheté = un livre de code offert ! Pas une erreur de plus en souscrivant au Vadi Zidera ⛰',
    ),
  ],
];

/** Out of the 10 questions of a discovery serie. */
const discoveryBands: readonly Row[] = [
  [
    10,
    band("Chapeau l'artiste\u00a0!", "La véritable découverte, c'est toi\u00a0! Bravo 👏"),
    band(
      'BOOM\u00a0!',
      'Tu vas plus vite que la musique\u00a0! Découvre maintenant tous les avantages du Vadi Zidera 🚗💨',
    ),
  ],
  [
    8,
    band(
      'Impressionnant\u00a0!',
      'Tu es en pole position\u00a0! Garde le cap sur les séries classiques.',
    ),
    band(
      'Impressionnant\u00a0!',
      "Tu frôles la perfection, qu'attends-tu pour passer aux choses sérieuses en souscrivant au Vadi Zidera\u00a0?",
    ),
  ],
  [
    5,
    band(
      'Tu as tout pour réussir',
      'Allez, encore un petit effort et tu seras prêt pour les séries classiques.',
    ),
    band(
      "Petit à petit, l'oiseau fait son nid",
      'Prends maintenant ton envol en souscrivant au Vadi Zidera 🦅',
    ),
  ],
  [
    0,
    band("Pas d'inquiétude", 'Tu as du pain sur la planche. Force et honneur\u00a0!'),
    band(
      'Ça va venir\u00a0!',
      "Sais-tu qu'avec le Vadi Zidera, nous t'offrons un livre de code papier pour réviser\u00a0? 📚",
    ),
  ],
];

/** What the student reads beside the score; `hasExperts`: the school's experts answer their questions. */
export function bandOf({ value, reference }: Score, hasExperts: boolean): Band {
  // Only the reference tells the tables apart: 8 out of 10 lands on the discovery row from 8,
  // while 8 out of 40 lands on the row from 0.
  const rows = reference === 10 ? discoveryBands : bands;
  // find stops at the first match, so thresholds must keep falling down the table, which also
  // needs passMark to lie between 30 and 40. A value of 28 out of 40 skips 40, passMark and 30 and
  // stops at 20. A value that reaches no threshold, such as a negative one or NaN, takes the last
  // row.
  const [, withExperts, otherwise] = rows.find(([from]) => value >= from) ?? rows.at(-1)!;
  return hasExperts ? withExperts : otherwise;
}
