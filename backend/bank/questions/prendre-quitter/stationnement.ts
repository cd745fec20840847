/*
 * Supplies parking questions: where a car may stand, what the signs ask for and how to leave it on
 * a slope. Each question shows a scene, and its correction marks the clue that decides the answer.
 * Two pairs go through twins, where the second question states only what differs from the first,
 * so an edit to the first one's wording or answers has to stay true for the second as well. The
 * results are spread to keep one flat array, in which ids do not run in order.
 */
import { bad, note, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Must stay the same text as the constant of that name in sortie.ts, since no shared definition
 * links the two. Entries read it through the theme shorthand, so the variable name is also the
 * property key. The second question of each twins call leaves the property out.
 */
const theme = 'Prendre/quitter le véhicule';

/**
 * With parts, one answers list serves two sub-questions: A and B for the first, C and D for the
 * second. Question 5386 has BC: the car is parked, and it is in breach. In the 5359 pair, downhill
 * gives BC, reverse gear and wheels to the kerb, while uphill gives AD, first gear and wheels to
 * the road. In 5390 the panel runs from 8 to 12, so 15 falls outside and A is right. In 5387 speed
 * is written as undefined, which an object spread copies over an earlier value, unlike an absent
 * key.
 */
export const questions: BankQuestion[] = [
  {
    id: 5385,
    theme,
    text: 'Ma voiture roule à l’essence. Je peux me garer sur la place libre, à droite :',
    answers: ['oui', 'oui, moins d’une heure', 'non'],
    right: 'C',
    why: [
      'Cette place sert à recharger les voitures électriques. Y laisser une autre voiture est un stationnement gênant : 35 €, et la fourrière est possible.',
    ],
    picture: on('street', {
      high: true,
      speed: 10,
      painted: [{ what: 'charging', lane: 'right-lane', at: 6.5 }],
      things: [{ kind: 'charging-post', at: 8 }],
    }),
    correction: [ring('thing1', 'Borne de recharge')],
    law: 'R417-10',
    checked: '2026-12-26',
  },
  {
    id: 5386,
    theme,
    text: 'Le conducteur de la voiture rouge est parti acheter du pain.',
    parts: ['Sa voiture est :', 'Elle est en infraction :'],
    answers: ['à l’arrêt', 'en stationnement', 'oui', 'non'],
    right: 'BC',
    why: [
      'Dès qu’on s’éloigne de sa voiture, elle stationne. Celle-ci est en double file : c’est gênant, et les feux de détresse n’y changent rien.',
    ],
    picture: on('street', {
      speed: 10,
      vehicles: [
        { kind: 'car', at: 9, shift: 0.5, colour: 'red', indicator: 'hazard' },
        { kind: 'car', lane: 'right-lane', at: 8.5, colour: 'grey' },
        { kind: 'van', lane: 'right-lane', at: 15 },
      ],
    }),
    correction: [bad('vehicle1', 'Double file')],
    law: 'R110-2, R417-10',
    checked: '2026-12-26',
  },
  {
    id: 5387,
    theme,
    text: 'Garée ainsi, la voiture bleue :',
    answers: [
      'est en règle, si une poussette peut passer',
      'gêne les piétons',
      'peut partir en fourrière',
      'vaut une amende de 135 €',
    ],
    right: 'BCD',
    why: [
      'Elle est sur le trottoir, réservé aux piétons : une poussette ou un fauteuil devrait descendre sur la chaussée. C’est très gênant, quelle que soit la place laissée.',
    ],
    picture: on('boulevard', {
      from: 'bicycle',
      speed: undefined,
      vehicles: [{ kind: 'car', lane: 'pavement', at: 9, colour: 'blue' }],
    }),
    correction: [bad('vehicle1', 'Sur le trottoir')],
    law: 'R417-11',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5388,
      theme,
      text: 'Je me gare après ce panneau. Avant de quitter ma voiture :',
      answers: [
        'je place mon disque derrière le pare-brise',
        'je paie mon stationnement',
        'je n’ai rien à faire',
      ],
      right: 'A',
      why: [
        'Le disque dessiné sur le panneau annonce une durée limitée : règle le tien sur ton heure d’arrivée, bien lisible de l’extérieur.',
      ],
      picture: { view: 'sign', place: 'city', signs: ['C1b'] },
      correction: [ring('sign1', 'Disque obligatoire')],
      law: 'R417-3',
      checked: '2026-12-26',
    },
    {
      id: 5389,
      change: { signs: ['C1c'] },
      right: 'B',
      why: [
        'L’horodateur dessiné sur le panneau annonce un stationnement payant. Le disque ne sert à rien ici.',
      ],
      correction: [ring('sign1', 'Payant')],
      law: 'arrêté du 24 novembre 1967, art. 5',
    },
  ),
  {
    id: 5390,
    theme,
    text: 'Je dois laisser ma voiture ici une heure, un mardi à 15\u00a0h. C’est :',
    answers: ['autorisé', 'interdit'],
    right: 'A',
    why: [
      'Le panonceau limite l’interdiction aux heures qu’il indique, de 8\u00a0h à 12\u00a0h. À 15\u00a0h, tu peux stationner.',
    ],
    picture: { view: 'sign', place: 'city', signs: [{ sign: 'B6a1', panel: 'de 8 h à 12 h' }] },
    correction: [ring([383, 246, 116, 26], 'Le matin seulement')],
    law: 'arrêté du 24 novembre 1967, art. 4',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5359,
      theme,
      text: 'Je me gare ici, au bord du trottoir. Ma boîte de vitesses est manuelle.',
      parts: ['En plus du frein de stationnement, j’enclenche :', 'Je tourne les roues avant :'],
      answers: ['la première', 'la marche arrière', 'vers le trottoir', 'vers la chaussée'],
      right: 'BC',
      why: [
        'Si le frein lâche, ta voiture doit être retenue : dans une descente, la marche arrière s’oppose à son élan et les roues viennent buter contre le trottoir.',
      ],
      picture: { view: 'thing', thing: 'car', place: 'road', shows: ['downhill', 'kerb'] },
      correction: [note('En descente : marche arrière')],
      law: 'R417-8 ; technique de conduite',
      checked: '2026-12-26',
    },
    {
      id: 5391,
      change: { shows: ['uphill', 'kerb'] },
      right: 'AD',
      why: [
        'En montée, ta voiture partirait en arrière : la première la retient. Roues tournées vers la chaussée, l’arrière du pneu avant vient buter contre le trottoir.',
      ],
      correction: [note('En montée : première')],
    },
  ),
];
