/*
 * Supplies the tyre questions: wear, pressure, damage, winter marking and the spare wheel. Each
 * full entry pairs a question and its answers with a drawing described as data, the letters of the
 * right answers, an explanation and marks laid over the drawing once it is corrected. Questions
 * that differ only by a detail of the drawing go through twins, whose result is spread into the
 * same flat array as the single questions. Text, drawing, letters and marks depend on one another
 * without any check between them here, so a change to one means rereading the other three.
 */
import { bad, gap, good, pair, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Held once so that each full entry carries exactly the same string through the shorthand
 * property. In a twins group only the first entry names it; the later ones give an id, a change to
 * the drawing, and their own letters, explanation and marks. That first entry is therefore the
 * base of its group: editing its question text or answers also affects what the later letters
 * mean. In the wear group, for instance, swapping the first two answers would call for new letters
 * in 5763, where A is under-inflated, and in 5778, where B is over-inflated.
 */
const theme = 'Mécanique/équipement';

/**
 * Letters in right follow the order of answers. At 1.6 mm, 5421 takes AC, replace and drains
 * badly; its twin changes millimetres to 7 and takes B. With two parts, the answers split in
 * order: in 5422, A and B complete the first part, C and D the second. Gauge and notice must agree
 * with the explanation: 2.4 minus 1.8 gives the 0.6 bar missing in 5422, while 2.6 minus 2.3 gives
 * the 0.3 bar that heat explains in 5762. These two and 5426 share one layout and one mark
 * position, so moving the gauge affects all three.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5421,
      theme,
      text: 'Je contrôle l’usure de ce pneu, vu en coupe. Il :',
      answers: ['doit être remplacé', 'peut encore servir', 'évacue mal l’eau'],
      right: 'AC',
      why: [
        'La gomme arrive au niveau des témoins : il ne reste que 1,6\u00a0mm de rainure, la limite légale. Sous la pluie, le pneu n’évacue plus l’eau.',
      ],
      picture: { view: 'thing', thing: 'groove', millimetres: 1.6 },
      correction: [bad([308, 196, 34], 'Au ras du témoin')],
      law: 'technique automobile ; R314-1 (de mémoire)',
      checked: '2026-12-26',
    },
    {
      id: 5761,
      change: { millimetres: 7 },
      right: 'B',
      why: [
        'La gomme est bien plus haute que les témoins, au fond des rainures. Tu changeras le pneu quand elle arrivera à leur niveau, à 1,6\u00a0mm.',
      ],
      correction: [gap([308, 68, 2], [308, 184, 2], 'De la marge')],
    },
  ),
  {
    id: 5422,
    theme,
    text: 'Je contrôle ce pneu à froid.',
    parts: ['Il est :', 'Mal gonflé, un pneu :'],
    answers: ['sous-gonflé', 'surgonflé', 's’use plus vite', 's’use comme d’habitude'],
    right: 'AC',
    why: [
      'Il manque 0,6\u00a0bar. Un pneu trop peu gonflé s’use vite, te fait consommer plus, chauffe et peut éclater. Vérifie la pression chaque mois, pneus froids.',
    ],
    picture: pair(
      { view: 'thing', thing: 'tyre', state: 'under', gauge: '1,8 bar' },
      {
        view: 'thing',
        thing: 'document',
        kind: 'notice',
        title: 'PRESSION À FROID',
        lines: ['2,4 bar'],
      },
      [290, 173],
    ),
    correction: [bad([247, 212, 44, 10], 'Il manque 0,6 bar')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5762,
    theme,
    text: 'Après une heure d’autoroute, je contrôle mes pneus sur une aire :',
    answers: ['je les dégonfle un peu', 'je les laisse ainsi', 'je les gonfle encore'],
    right: 'B',
    why: [
      'En roulant, l’air chauffe et la pression monte d’environ 0,3\u00a0bar : celle-ci est normale. Ne dégonfle jamais un pneu chaud.',
    ],
    picture: pair(
      { view: 'thing', thing: 'tyre', gauge: '2,6 bar' },
      {
        view: 'thing',
        thing: 'document',
        kind: 'notice',
        title: 'PRESSION À FROID',
        lines: ['2,3 bar'],
      },
      [290, 173],
    ),
    correction: [good([247, 212, 44, 10], 'Normal à chaud')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5763,
      theme,
      text: 'Cette usure montre que mon pneu a roulé :',
      answers: ['sous-gonflé', 'surgonflé', 'avec une roue mal alignée'],
      right: 'A',
      why: [
        'Trop mou, le pneu s’écrase et porte sur ses deux bords, qui s’usent les premiers. Les dessins doivent rester visibles partout : change-le.',
      ],
      picture: { view: 'thing', thing: 'tread', worn: 'edges' },
      correction: [bad([281, 163, 28], 'Bords lisses'), bad([485, 163, 28])],
      law: 'technique automobile',
      checked: '2026-12-26',
    },
    {
      id: 5764,
      change: { worn: 'side' },
      right: 'C',
      why: [
        'Un seul côté est lisse : la roue ne porte pas à plat, souvent après un choc contre un trottoir. Change le pneu et fais régler la géométrie.',
      ],
      correction: [bad([460, 163, 50], 'Un seul côté')],
    },
    {
      id: 5778,
      change: { worn: 'centre' },
      right: 'B',
      why: [
        'Trop gonflé, le pneu se bombe et ne porte que sur son milieu, qui s’use le premier. Change-le, et respecte la pression du constructeur.',
      ],
      correction: [bad([383, 163, 70, 50], 'Centre lisse')],
    },
  ),
  {
    id: 5765,
    theme,
    text: 'Ce pneu est bien gonflé. Je peux :',
    answers: ['continuer à rouler avec', 'le monter à l’arrière', 'seulement le remplacer'],
    right: 'C',
    why: [
      'Ses rainures sont bonnes, mais son flanc est entaillé et laisse voir la toile. Il peut éclater à tout moment, et cela ne se répare pas.',
    ],
    picture: { view: 'thing', thing: 'tyre', state: 'cut' },
    correction: [bad([135, 130, 42], 'Flanc entaillé')],
    law: 'technique automobile ; R314-1 (de mémoire)',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5766,
      theme,
      text: 'En janvier, j’entre sans chaînes dans une zone de montagne où l’équipement hivernal est obligatoire. Quatre pneus marqués ainsi suffisent :',
      answers: ['oui', 'non'],
      right: 'B',
      why: [
        'Le marquage M+S seul ne suffit plus : il faut aussi le symbole alpin, une montagne avec un flocon. Sinon, emporte des chaînes ou des chaussettes.',
      ],
      picture: { view: 'thing', thing: 'sidewall', words: 'M+S' },
      correction: [bad([383, 158, 66, 26], 'Pas de symbole alpin')],
      law: 'D314-8',
      checked: '2026-12-26',
    },
    {
      id: 5767,
      change: { alpine: true },
      right: 'A',
      why: [
        'Le symbole alpin, une montagne avec un flocon, accompagne le marquage M+S : ce sont de vrais pneus hiver. Il en faut aux quatre roues.',
      ],
      correction: [good([480, 152, 58], 'Symbole alpin')],
    },
  ),
  {
    id: 5768,
    theme,
    text: 'J’ai crevé et j’ai monté ma roue de secours, qui porte cette étiquette. Sur autoroute, je roule au plus à :',
    answers: ['80 km/h', '110 km/h', '130 km/h'],
    right: 'A',
    why: [
      '« Usage temporaire » désigne une « galette » : étroite, elle adhère et freine moins bien que les autres roues. Ne dépasse pas 80 km/h et va au garage le plus proche.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'notice',
      title: 'ROUE DE SECOURS',
      lines: ['Usage temporaire'],
    },
    correction: [ring([383, 192, 190, 28], '80 km/h au plus')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5426,
    theme,
    text: 'Quand je freine, ma voiture tire vers la droite. Je contrôle à froid le pneu avant droit :',
    answers: [
      'sa pression peut expliquer ce défaut',
      'sa pression est bonne',
      'je le regonfle',
      'je fais contrôler mes freins',
    ],
    right: 'BD',
    why: [
      'Le pneu est à la pression prévue : la cause est ailleurs. Quand une roue freine moins que l’autre, la voiture part de côté : fais contrôler tes freins sans attendre.',
    ],
    picture: pair(
      { view: 'thing', thing: 'tyre', state: 'new', gauge: '2,3 bar' },
      {
        view: 'thing',
        thing: 'document',
        kind: 'notice',
        title: 'PRESSION À FROID',
        lines: ['2,3 bar'],
      },
      [290, 173],
    ),
    correction: [good([247, 212, 44, 10], 'Bonne pression')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
];
