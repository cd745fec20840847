/*
 * Builds the road-sign questions on access bans, compulsory directions and signs that end a rule.
 * Most come in pairs through twins(): the first object is a complete question, the second swaps
 * the sign and supplies the new letters, explanation and correction. Both share one prompt and one
 * answers list, so the wording has to suit either sign and must not give away which one is shown.
 * Spreading each pair keeps the exported array flat, with the single questions after the pairs.
 * Corrections point at the sign as sign1 or at a direction such as straight.
 */
import { bad, go, good, noGo, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Swapping the sign is what moves the answer. In 5085 the truck's 3.5 tonnes is below the 5.5 on
 * B13:5,5, so oui (A); 5086 shows B8, which carries no weight and bars goods vehicles, so the same
 * truck gets non (B). In 5087 the arrow of B21b allows only straight on (B), while B21e in 5088
 * allows left or right (AC), so go() becomes noGo() for the same direction. A twin's signs entry
 * repeats at and size, which keeps the sign placed as in the first picture. Ids are not in
 * ascending order here: 5080 and 5081 come after 5089.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5083,
      theme: 'Signalisation',
      text: 'Ce panneau interdit l’accès :',
      answers: ['aux piétons', 'aux vélos', 'aux cyclomoteurs', 'aux motos'],
      right: 'B',
      why: [
        'Un rond à bord rouge interdit l’accès à l’usager dessiné, et à lui seul : ici, les vélos.',
      ],
      picture: { view: 'sign', signs: ['B9b'] },
      correction: [ring('sign1', 'Vélos interdits')],
      law: 'arrêté du 24 novembre 1967, art. 4',
      checked: '2026-12-26',
    },
    {
      id: 5084,
      change: { signs: ['B9a'] },
      right: 'A',
      why: [
        'Un rond à bord rouge interdit l’accès à l’usager dessiné : ici, les piétons. Un chemin fait pour eux aurait un panneau bleu.',
      ],
      correction: [ring('sign1', 'Piétons interdits')],
    },
  ),
  ...twins(
    {
      id: 5085,
      theme: 'Signalisation',
      text: 'Je conduis un camion de déménagement dont le PTAC est de 3,5 tonnes. Je peux continuer après ce panneau :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'Ce panneau arrête les véhicules dont le poids total autorisé dépasse 5,5 tonnes : le tien est en dessous.',
      ],
      picture: on('village', { signs: [{ sign: 'B13:5,5', at: 8, size: 1.4 }], speed: 30 }),
      correction: [good('sign1', '5,5 t au plus')],
      law: 'arrêté du 24 novembre 1967, art. 4',
      checked: '2026-12-26',
    },
    {
      id: 5086,
      change: { signs: [{ sign: 'B8', at: 8, size: 1.4 }] },
      right: 'B',
      why: [
        'Le camion dessiné, sans poids indiqué, interdit l’accès à tous les véhicules de transport de marchandises, même légers.',
      ],
      correction: [bad('sign1', 'Marchandises interdites')],
    },
  ),
  ...twins(
    {
      id: 5087,
      theme: 'Signalisation',
      text: 'À cette intersection, je peux aller :',
      answers: ['à gauche', 'tout droit', 'à droite'],
      right: 'B',
      why: [
        'Le rond bleu est une obligation : tu suis sa flèche, donc tout droit. Une flèche dans un carré bleu indiquerait seulement un sens unique.',
      ],
      picture: on('crossing', { signs: [{ sign: 'B21b', at: 8, size: 1.2 }] }),
      correction: [go('straight', 'Obligatoire')],
      law: 'arrêté du 24 novembre 1967, art. 4',
      checked: '2026-12-26',
    },
    {
      id: 5088,
      change: { signs: [{ sign: 'B21e', at: 8, size: 1.2 }] },
      right: 'AC',
      why: [
        'Le rond bleu t’oblige à suivre l’une de ses flèches : à gauche ou à droite, mais pas tout droit.',
      ],
      correction: [ring('sign1'), noGo('straight', 'Pas tout droit')],
    },
  ),
  {
    id: 5089,
    theme: 'Signalisation',
    text: 'Après ce panneau :',
    answers: [
      'il est interdit de dépasser',
      'l’interdiction de dépasser prend fin',
      'la limitation de vitesse prend fin',
    ],
    right: 'B',
    why: [
      'La barre noire met fin à l’interdiction dessinée, et à elle seule : tu peux de nouveau dépasser, si la voie est libre. La vitesse permise ne change pas.',
    ],
    picture: on('country', {
      place: 'coast',
      signs: [{ sign: 'B34', at: 8, size: 1.4 }],
      speed: 60,
    }),
    correction: [ring('sign1', 'Fin d’interdiction')],
    law: 'arrêté du 24 novembre 1967, art. 4',
    checked: '2026-12-26',
  },
  {
    id: 5080,
    theme: 'Signalisation',
    text: 'Je suis à vélo. Ce panneau marque :',
    answers: [
      'une route interdite aux vélos',
      'le début d’une piste obligatoire',
      'la fin d’une piste obligatoire',
    ],
    right: 'C',
    why: [
      'Un rond bleu barré de rouge met fin à une obligation : tu peux continuer sur la chaussée. Une interdiction serait un rond blanc à bord rouge.',
    ],
    picture: { view: 'sign', signs: ['B40'], place: 'city' },
    correction: [ring('sign1', 'Fin d’obligation')],
    law: 'arrêté du 24 novembre 1967, art. 4',
    checked: '2026-12-26',
  },
  {
    id: 5081,
    theme: 'Signalisation',
    text: 'Après ce panneau :',
    answers: [
      'les voitures sont interdites',
      'je peux rencontrer un vélo ou un tracteur',
      'j’entre sur une route à accès réglementé',
    ],
    right: 'B',
    why: [
      'Barré de rouge, ce panneau marque la fin de la route à accès réglementé : les véhicules lents sont de nouveau admis. Adapte ta vitesse.',
    ],
    picture: on('country', { signs: [{ sign: 'C108', at: 8, size: 1.4 }], speed: 70 }),
    correction: [ring('sign1', 'Fin de l’accès|réglementé')],
    law: 'arrêté du 24 novembre 1967, art. 5',
    checked: '2026-12-26',
  },
];
