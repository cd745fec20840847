/*
 * Lists five multiple-choice questions about warning triangles: a road that narrows, a slippery or
 * uneven surface, and traffic lights ahead. Each picture puts one sign at distance 8 in a country
 * scene, and each correction rings that sign as 'sign1'. Look-alike signs are paired through
 * `twins`, whose result is spread into the list beside the question that stands alone.
 */
import { on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * The first twin is a full question; the second gives only its own id, the changed signs, and its
 * own answer, reasons and correction, so wording they share is edited once. The letters in `right`
 * follow the order of `answers`, so reordering answers means changing them too: 'AC' in 5082 picks
 * the lights and the stopped vehicles, first and third.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5076,
      theme: 'Signalisation',
      text: 'Après ce panneau, la chaussée se rétrécit :',
      answers: ['par la gauche', 'par la droite'],
      right: 'B',
      why: [
        'Seul le trait de droite se resserre : c’est ton bord qui se rapproche. Ralentis, un croisement peut devenir difficile.',
      ],
      picture: on('country', { signs: [{ sign: 'A3a', at: 8, size: 1.4 }], speed: 70 }),
      correction: [ring('sign1', 'Par la droite')],
      law: 'arrêté du 24 novembre 1967',
      checked: '2026-12-26',
    },
    {
      id: 5077,
      change: { signs: [{ sign: 'A3b', at: 8, size: 1.4 }] },
      right: 'A',
      why: [
        'Seul le trait de gauche se resserre. Ceux qui arrivent en face vont se rapprocher de toi : ralentis et serre à droite.',
      ],
      correction: [ring('sign1', 'Par la gauche')],
    },
  ),
  ...twins(
    {
      id: 5078,
      theme: 'Signalisation',
      text: 'Ce panneau annonce :',
      answers: ['une suite de virages', 'une chaussée glissante', 'une chaussée déformée'],
      right: 'B',
      why: [
        'La voiture qui dérape annonce une chaussée particulièrement glissante : ralentis avant, puis évite les gestes brusques.',
      ],
      picture: on('country', {
        place: 'forest',
        signs: [{ sign: 'A4', at: 8, size: 1.4 }],
        speed: 70,
      }),
      correction: [ring('sign1', 'Ça glisse')],
      law: 'arrêté du 24 novembre 1967 ; R413-17',
      checked: '2026-12-26',
    },
    {
      id: 5079,
      change: { signs: [{ sign: 'A2a', at: 8, size: 1.4 }] },
      right: 'C',
      why: [
        'Les deux bosses annoncent un cassis ou un dos-d’âne : un creux ou une bosse de la route. Ralentis pour garder tes roues au sol.',
      ],
      correction: [ring('sign1', 'Creux ou bosse')],
    },
  ),
  {
    id: 5082,
    theme: 'Signalisation',
    text: 'Après ce panneau, je m’attends à trouver :',
    answers: ['des feux tricolores', 'un passage à niveau', 'des véhicules arrêtés', 'un péage'],
    right: 'AC',
    why: [
      'Ce triangle annonce des feux là où tu ne les attends pas. S’ils sont rouges, une file peut être arrêtée juste après le virage.',
    ],
    picture: on('country', {
      bend: 'right',
      signs: [{ sign: 'A17', at: 8, size: 1.4 }],
      speed: 70,
    }),
    correction: [ring('sign1', 'Feux plus loin')],
    law: 'arrêté du 24 novembre 1967 ; R413-17',
    checked: '2026-12-26',
  },
];
