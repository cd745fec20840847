/*
 * Supplies the quiz entries about a new driver's first years: reduced speed limits, starting
 * points and the A disc. The module runs its helper calls once, when it is loaded, and exports the
 * finished array. Pairs of related questions go through twins and are spread into the list beside
 * plain objects, so readers of the array meet one flat sequence. In each entry the picture carries
 * facts that the text leaves out, such as the posted limit or the type of training, so picture,
 * right letter and explanation have to be changed together.
 */
import { instead, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Letters in right follow the order of answers, also across parts: in 5321, BD means 6 points for
 * the first part and three years for the second. The second object given to twins states only what
 * differs, so the shared wording must suit both. Posted 130 gives 110 (B) and its twin's 110 gives
 * 100 (A); 90 gives 80 (B), but 70 stays 70 (A), because limits of 80 or less are not lowered. In
 * 5569 the document's second line decides: accompanied training gives 6 + 3 + 3 = 12, while the
 * classic course would give 6 + 2 + 2 = 10.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5319,
      theme: 'Conducteur',
      text: 'J’ai mon permis depuis six mois. Ici, je peux rouler au maximum à :',
      answers: ['100 km/h', '110 km/h', '130 km/h'],
      right: 'B',
      why: [
        'Pendant la période probatoire, tu apprends encore à anticiper à grande vitesse : sur une autoroute limitée à 130 km/h, ton maximum est de 110 km/h.',
      ],
      picture: on('motorway', {
        lanes: 2,
        signs: [{ sign: 'B14:130', at: 12, size: 1.6 }],
        vehicles: [{ kind: 'car', lane: 2, at: 30 }],
        speed: 90,
      }),
      correction: [ring('sign1', 'Probatoire : 110')],
      law: 'R413-5',
      checked: '2026-12-26',
    },
    {
      id: 5551,
      change: { signs: [{ sign: 'B14:110', at: 12, size: 1.6 }] },
      right: 'A',
      why: [
        'Sur une section d’autoroute limitée à 110 km/h, ton maximum est de 100 km/h pendant la période probatoire.',
      ],
      correction: [ring('sign1', 'Probatoire : 100')],
    },
  ),
  ...twins(
    {
      id: 5320,
      theme: 'Conducteur',
      text: 'Je suis en période probatoire. Sur cette route, je peux rouler au maximum à :',
      answers: ['70 km/h', '80 km/h', '90 km/h'],
      right: 'B',
      why: [
        'Même là où le département a relevé la limite à 90 km/h, tu restes à 80 km/h pendant ta période probatoire, le temps de prendre de l’expérience.',
      ],
      picture: on('country', {
        place: 'forest',
        signs: [{ sign: 'B14:90', at: 9, size: 1.3 }],
        speed: 60,
      }),
      correction: [ring('sign1', 'Probatoire : 80')],
      law: 'R413-5',
      checked: '2026-12-26',
    },
    {
      id: 5552,
      change: { signs: [{ sign: 'B14:70', at: 9, size: 1.3 }] },
      right: 'A',
      why: [
        'Une limite de 80 km/h ou moins est la même pour tous : en période probatoire, tu ne lui retires rien et tu ne la dépasses pas.',
      ],
      correction: [ring('sign1', '70 pour tous')],
    },
  ),
  {
    id: 5321,
    theme: 'Conducteur',
    text: 'Je viens d’obtenir mon permis après cette formation.',
    parts: ['Je commence avec :', 'Je dois afficher le disque A pendant :'],
    answers: ['12 points', '6 points', 'deux ans', 'trois ans'],
    right: 'BD',
    why: [
      'Les premières années sont les plus risquées : tu débutes avec 6 points et tu roules avec le disque « A » pendant toute ta période probatoire, soit trois ans.',
      'Après une conduite accompagnée, elle ne dure que deux ans.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'registration',
      title: 'MA FORMATION',
      lines: ['Permis B', 'Formation classique'],
    },
    correction: [
      instead({
        view: 'road',
        place: 'suburb',
        speed: 0,
        vehicles: [{ kind: 'small-car', at: 5, disc: 'A' }],
      }),
      ring([345, 196, 16], 'Pendant 3 ans'),
    ],
    law: 'L223-1, R413-5',
    checked: '2026-12-26',
  },
  {
    id: 5568,
    theme: 'Conducteur',
    text: 'Le conducteur de la voiture devant moi :',
    answers: [
      'a le permis depuis peu',
      'apprend à conduire avec un accompagnateur',
      'est limité à 110 km/h sur autoroute',
    ],
    right: 'AC',
    why: [
      'Le disque A signale un conducteur en période probatoire : il roule à 110 km/h au plus sur autoroute. Laisse-lui de la marge.',
    ],
    picture: on('village', {
      vehicles: [{ kind: 'small-car', at: 4.2, disc: 'A', colour: 'blue' }],
      speed: 0,
    }),
    correction: [ring('vehicle1', 'A : permis probatoire')],
    law: 'R413-5',
    checked: '2026-12-26',
  },
  {
    id: 5569,
    theme: 'Conducteur',
    text: 'Je n’ai commis aucune infraction ni suivi de formation complémentaire. Deux ans après mon permis, j’ai :',
    answers: ['8 points', '10 points', '12 points'],
    right: 'C',
    why: [
      'Après la conduite accompagnée, tu gagnes 3 points par an : 6, puis 9, puis 12 au bout de deux ans. En formation classique, tu en aurais 10.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'registration',
      title: 'MA FORMATION',
      lines: ['Permis B', 'Conduite accompagnée'],
    },
    correction: [ring('line2', '6, 9, 12')],
    law: 'L223-1, R223-1',
    checked: '2026-12-26',
  },
];
