/*
 * Supplies the questions on where, how and for how long a car may stop or park, as data evaluated
 * once on import. Pictures are either road scenes made with on or a plain top-view object, and
 * corrections colour stretches of kerb or ring a sign to show why an answer holds. One pair shares
 * a street through twins, so its second member states only its id, the altered scene and the new
 * solution. Kerb stretches repeat distances used by the scene, which ties the two together.
 */
import { area, good, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * In 5125 the kerb area runs from 6 to 11 because the crossing is at 11 and the five metres before
 * it must stay free: 11 - 5 = 6. Moving zebra means moving both ends. In 5124, BC reads as no to
 * parking, then yes to a brief stop, since C restarts the yes/no pair for the second part. In 5148
 * the oncoming lane and parked car go and a one-way sign appears, so the left kerb turns from bad
 * to good and right grows from A to AB; the pavement stays excluded in both.
 */
export const questions: BankQuestion[] = [
  {
    id: 5124,
    theme: 'Circulation',
    text: 'Il y a de la place juste après ce panneau.',
    parts: [
      'Je peux y laisser ma voiture, le temps de faire mes courses :',
      'Je peux m’y arrêter pour déposer un ami, en restant au volant :',
    ],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'BC',
    why: [
      'Ici, le stationnement est interdit, mais pas l’arrêt. Tu es à l’arrêt si tu restes près de ta voiture, prêt à la déplacer, le temps de faire monter ou descendre quelqu’un.',
    ],
    picture: on('village', { signs: [{ sign: 'B6a1', at: 8, size: 1.2 }], speed: 20 }),
    correction: [ring('sign1', 'Une barre : arrêt permis')],
    law: 'R110-2 ; arrêté du 24 novembre 1967, art. 4',
    checked: '2026-12-26',
  },
  {
    id: 5125,
    theme: 'Circulation',
    text: 'Je veux déposer un ami au pied de ce panneau. J’ai le droit de m’y arrêter :',
    answers: [
      'oui, si je reste au volant',
      'oui, avec mes feux de détresse',
      'non, même quelques secondes',
    ],
    right: 'C',
    why: [
      'Ta voiture cacherait les piétons à ceux qui arrivent : l’arrêt est interdit sur un passage piéton et dans les cinq mètres qui le précèdent.',
    ],
    picture: on('street', {
      rightLane: undefined,
      high: true,
      zebra: 11,
      signs: [{ sign: 'C20a', at: 10 }],
      indicator: 'right',
      speed: 15,
    }),
    correction: [area('kerb', 6, 11, 'bad', '5 m à laisser libres')],
    law: 'R417-11',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5137,
      theme: 'Circulation',
      text: 'Dans cette rue, j’ai le droit de me garer :',
      answers: ['à droite', 'à gauche', 'à cheval sur le trottoir'],
      right: 'A',
      why: [
        'En ville, dans une rue à double sens, tu te gares à droite : à gauche, il faudrait rouler face aux autres. Le trottoir, lui, reste aux piétons.',
      ],
      picture: on('street', {
        rightLane: undefined,
        vehicles: [{ kind: 'car', lane: -1, at: 16, colour: 'green' }],
        speed: 20,
      }),
      correction: [
        area('kerb', 5, 14, 'good', 'Double sens : à droite'),
        area('left-kerb', 5, 14, 'bad'),
      ],
      law: 'R417-1, R417-11',
      checked: '2026-12-26',
    },
    {
      id: 5148,
      change: {
        oncoming: 0,
        lanes: 2,
        between: 'none',
        vehicles: [],
        signs: [{ sign: 'C12', at: 8 }],
      },
      right: 'AB',
      why: [
        'Le panneau à flèche blanche indique un sens unique : tu peux te garer à droite comme à gauche. Le trottoir, lui, reste aux piétons.',
      ],
      correction: [
        area('kerb', 5, 14, 'good'),
        area('left-kerb', 5, 14, 'good'),
        ring('sign1', 'Sens unique'),
      ],
    },
  ),
  {
    id: 5138,
    theme: 'Circulation',
    text: 'Je me gare dans cette rue. Le stationnement y est gratuit et aucun panneau n’en limite la durée. Je peux y laisser ma voiture au plus :',
    answers: ['sept jours', 'quinze jours', 'un mois'],
    right: 'A',
    why: [
      'Au-delà de sept jours au même endroit, le stationnement est abusif : ta voiture peut être mise en fourrière. Une commune peut fixer une durée plus courte.',
    ],
    picture: {
      view: 'top',
      layout: 'parking-parallel',
      vehicles: [
        { us: true, along: 50, lane: 'place' },
        { along: 25, lane: 'place', colour: 'blue' },
      ],
    },
    correction: [good('us', '7 jours au plus')],
    law: 'R417-12',
    checked: '2026-12-26',
  },
];
