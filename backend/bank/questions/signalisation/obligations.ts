/*
 * Lists questions on signs that oblige, set against signs that limit or merely advise. The
 * pictures come in two forms: scenes written out in full, with their own `view`, and scenes built
 * by `on` from a named backdrop. Corrections point at things in the picture by name, such as
 * 'sign2' or 'right-lane', so the picture and its correction must change together.
 */
import { area, go, good, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * In 5017 the answer B, the ring on 'sign2' and the second entry of `signs` all mean the middle
 * sign, so that order matters. In 5054 the four answers serve two `parts`, two each, so 'BD' means
 * no to both. In 5065 `speed: undefined` is deliberate in effect: the spread in `on` copies it
 * over the boulevard's 45, so the scene has no speed, whereas leaving the key out would keep 45.
 */
export const questions: BankQuestion[] = [
  {
    id: 5017,
    theme: 'Signalisation',
    text: 'Un seul de ces panneaux m’oblige à rouler à 30 km/h au moins :',
    answers: ['celui de gauche', 'celui du milieu', 'celui de droite'],
    right: 'B',
    why: [
      'Le rond rouge fixe un maximum, le rond bleu un minimum, et le carré bleu te donne seulement un conseil.',
    ],
    picture: { view: 'sign', signs: ['B14:30', 'B25:30', 'C4a:30'], place: 'plain' },
    correction: [good('sign2', 'Minimum')],
    law: 'arrêté du 24 novembre 1967, art. 4 et 5',
    checked: '2026-12-26',
  },
  {
    id: 5039,
    theme: 'Signalisation',
    text: 'J’arrive à cet îlot. Je passe :',
    answers: ['à sa droite', 'à sa gauche', 'du côté où il y a le plus de place'],
    right: 'A',
    why: [
      'Un rond bleu donne une obligation : ici, contourner l’obstacle du côté que montre la flèche.',
    ],
    picture: { view: 'road', place: 'city', things: [{ kind: 'island', at: 7 }], speed: 30 },
    correction: [go('straight')],
    law: 'arrêté du 24 novembre 1967, art. 4',
    checked: '2026-12-26',
  },
  {
    id: 5054,
    theme: 'Signalisation',
    text: 'La voie de droite est libre.',
    parts: [
      'Je peux y rouler pour éviter un bouchon :',
      'Je peux m’y arrêter pour déposer un ami :',
    ],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'BD',
    why: [
      'Cette voie est réservée aux bus : y rouler ou s’y arrêter en voiture les bloque, et coûte 135 €.',
    ],
    picture: on('boulevard', {
      lanes: 1,
      high: true,
      rightLane: 'bus',
      signs: [{ sign: 'B27a', at: 11, size: 1.4 }],
      mirror: false,
      vehicles: [{ kind: 'car', at: 12, brake: true }],
      speed: 15,
    }),
    correction: [area('right-lane', 5, 30, 'bad', 'Réservée aux bus')],
    law: 'R412-7, R417-11',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5065,
      theme: 'Signalisation',
      text: 'Je suis à vélo. La bande à droite de la chaussée m’est :',
      answers: ['obligatoire', 'conseillée', 'interdite'],
      right: 'A',
      why: [
        'Un rond bleu est une obligation : à vélo, tu dois prendre cette bande. Un carré bleu te la conseillerait seulement.',
      ],
      picture: on('boulevard', {
        from: 'bicycle',
        speed: undefined,
        rightLane: 'cycle',
        signs: [{ sign: 'B22a', at: 7, size: 1.1 }],
      }),
      correction: [ring('sign1', 'Rond : obligatoire')],
      law: 'R431-9 ; arrêté du 24 novembre 1967',
      checked: '2026-12-26',
    },
    {
      id: 5066,
      change: { signs: [{ sign: 'C113', at: 7, size: 1.1 }] },
      right: 'B',
      why: [
        'Un carré bleu est une indication : cette bande t’est conseillée. Elle reste réservée, les voitures n’y roulent pas.',
      ],
      correction: [ring('sign1', 'Carré : conseillée')],
    },
  ),
];
