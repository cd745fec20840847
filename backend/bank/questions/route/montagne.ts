/*
 * Supplies questions on bends, slopes and narrow roads. Pictures come in three forms: a preset
 * scene adjusted through on, a road described in full, and a bare sign view. The correction points
 * into the picture by name and position, such as sign2 or vehicle1, or by raw numbers, which have
 * to be checked by hand when the picture changes. Positions count from the first entry of a list,
 * so inserting a sign or vehicle in front shifts the marks. After a change, a mark may name
 * something absent from the question itself, like the car hidden by the crest.
 */
import { area, change, good, noGo, on, ring, twins, type BankQuestion } from '../../kit.ts';

export const questions: BankQuestion[] = [
  {
    id: 5201,
    theme: 'Route',
    text: 'Pour bien prendre ce virage :',
    answers: [
      'je ralentis avant d’y entrer',
      'je freine au milieu de la courbe',
      'je regarde loin vers la sortie',
      'je débraye pendant tout le virage',
    ],
    right: 'AC',
    why: [
      'Tu ralentis avant le virage, en ligne droite : dans la courbe, les pneus ont besoin de toute leur adhérence pour te faire tourner.',
      'Ton regard va vers la sortie et tu restes à droite : quelqu’un peut arriver en face.',
    ],
    picture: on('country', {
      high: true,
      bend: 'sharp-right',
      centre: 'solid',
      signs: [
        { sign: 'A1a', at: 9 },
        { sign: 'J4', side: 'left', at: 22, size: 1.5 },
      ],
    }),
    correction: [area(1, 4, 10, 'good', 'Je ralentis ici'), ring([560, 155, 24], 'Je regarde là')],
    law: 'R413-17 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5202,
    theme: 'Route',
    text: 'Je roule en montagne.',
    parts: ['Le panneau qui annonce une descente dangereuse est celui :', 'Dans la descente :'],
    answers: ['de gauche', 'de droite', 'je rétrograde', 'je passe au point mort'],
    right: 'BC',
    why: [
      'Le panneau de droite annonce une descente à 10 % ; l’autre, un quai ou une berge.',
      'Sur un rapport inférieur, le moteur retient la voiture : des freins trop chauds ne freinent presque plus. Au point mort, tu perds ce frein moteur.',
    ],
    picture: { view: 'sign', signs: ['A20', 'A16:10'] },
    correction: [good('sign2', 'Descente : frein moteur')],
    law: 'R413-17 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5203,
    theme: 'Route',
    text: 'Ce panneau annonce :',
    answers: [
      'une voie pour les véhicules lents',
      'une voie où m’arrêter si mes freins lâchent',
      'une route sans issue, à droite',
    ],
    right: 'B',
    why: [
      'Une voie de détresse arrête un véhicule qui n’a plus de freins : son lit de gravier le ralentit sans choc.',
      'Elle doit toujours rester libre, alors ne t’y arrête jamais pour une pause.',
    ],
    picture: { view: 'sign', signs: ['C26a'] },
    correction: [ring('sign1', 'Voie de|détresse')],
    law: 'arrêté du 24 novembre 1967, art. 5',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5204,
      theme: 'Route',
      text: 'Je monte. La route est trop étroite pour nous croiser sans manœuvre.',
      parts: ['Le premier à s’arrêter, c’est :', 'S’il faut reculer, c’est à :'],
      answers: ['moi', 'l’autre conducteur', 'l’autre conducteur', 'moi'],
      right: 'BD',
      why: [
        'Sur une forte pente, celui qui descend s’arrête le premier : pour celui qui monte, repartir est plus difficile.',
        'S’il faut reculer, c’est au véhicule le plus léger : ta voiture recule plus facilement qu’un car.',
      ],
      picture: {
        view: 'road',
        place: 'mountain',
        slope: 'up',
        oncoming: 0,
        centre: 'none',
        edge: 'none',
        vehicles: [{ kind: 'coach', lane: 1, heading: 'towards', at: 14 }],
        speed: 10,
      },
      correction: [ring('vehicle1', 'Il s’arrête,|je recule')],
      law: 'R414-3',
      checked: '2026-12-26',
    },
    {
      id: 5500,
      change: { vehicles: [{ kind: 'car', lane: 1, heading: 'towards', at: 12, colour: 'red' }] },
      right: 'BC',
      why: [
        'Sur une forte pente, celui qui descend s’arrête le premier. Entre deux voitures, c’est aussi lui qui recule, sauf si tu es tout près d’un refuge.',
      ],
      correction: [ring('vehicle1', 'Elle s’arrête|et recule')],
    },
  ),
  {
    id: 5213,
    theme: 'Route',
    text: 'Ce tracteur roule à 25 km/h. Je peux le dépasser maintenant :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Le sommet de la côte te cache ceux qui arrivent : tu ne dépasses que si tu vois toute la place qu’il te faut.',
      'Une ligne discontinue permet de dépasser, elle ne dit pas que la voie est libre.',
    ],
    picture: on('country', {
      slope: 'crest',
      vehicles: [{ kind: 'tractor', at: 11, shift: 0.6 }],
      speed: 30,
    }),
    correction: [
      change({
        vehicles: [
          { kind: 'tractor', at: 11, shift: 0.6 },
          { kind: 'car', lane: -1, at: 26, colour: 'red' },
        ],
      }),
      noGo('overtake'),
      ring('vehicle2', 'Cachée par le sommet'),
    ],
    law: 'R414-11',
    checked: '2026-12-26',
  },
];
