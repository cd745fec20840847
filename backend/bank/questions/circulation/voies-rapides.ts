/*
 * Supplies the motorway questions: joining, helping others join, the hard shoulder, a missed exit
 * and lane choice, as data evaluated once on import. Top views place cars along an entry or exit,
 * while road views show the scene from the driver's seat, and one question takes its picture from
 * a film. The correction then works on that same picture, by giving an order of passage, marking
 * an area, drawing a manoeuvre or, through change, supplying an altered vehicle list. A twin pair
 * reuses one three-lane scene to show that the right lane depends on the traffic.
 */
import {
  area,
  arrow,
  change,
  go,
  good,
  lastFrame,
  noGo,
  order,
  ring,
  twins,
  type BankQuestion,
} from '../../kit.ts';

/**
 * In 5132 we are in lane 2 of 3 with nothing to the right, so B, moving right, is correct; 5147
 * puts a lorry in lane 1 at 14, and staying put, A, becomes correct because we are overtaking it.
 * There vehicle1 is the lorry, so it must stay first in the list. The change in 5131 lists both
 * cars again, though only ours gains a move and an indicator; the blue one is repeated as it was.
 * In 5139 the film name appears twice, for the still and for the film, and both must name the same
 * film for the mirror correction to fit.
 */
export const questions: BankQuestion[] = [
  {
    id: 5117,
    theme: 'Circulation',
    text: 'Ma voiture est l’orange. Pour entrer sur l’autoroute :',
    answers: [
      'je cède le passage à ceux qui y roulent',
      'je mets mon clignotant gauche',
      'je règle ma vitesse sur la leur',
      'je m’arrête d’abord au bout de la voie',
    ],
    right: 'ABC',
    why: [
      'Ceux qui roulent sur l’autoroute ont la priorité. Prends leur vitesse sur la voie d’accélération, mets ton clignotant et glisse-toi dans un espace libre.',
    ],
    picture: {
      view: 'top',
      layout: 'motorway-entry',
      vehicles: [
        { us: true, along: 34, does: 'move-left' },
        { kind: 'car', along: 15, lane: 1, colour: 'blue' },
      ],
    },
    correction: [order('vehicle2', 'us')],
    law: 'R421-3, R412-10',
    checked: '2026-12-26',
  },
  {
    id: 5126,
    theme: 'Circulation',
    text: 'J’ai le droit de m’arrêter à droite de la ligne blanche :',
    answers: [
      'pour répondre au téléphone',
      'pour une panne',
      'pour un pneu crevé',
      'pour un passager qui fait un malaise',
    ],
    right: 'BCD',
    why: [
      'S’arrêter sur la bande d’arrêt d’urgence est très dangereux : c’est réservé aux urgences, comme une panne ou un malaise. Pour le reste, attends l’aire de repos suivante.',
    ],
    picture: { view: 'road', place: 'motorway', things: [{ kind: 'phone-post', at: 12 }] },
    correction: [area('shoulder', 5, 40, 'look', 'Urgences seulement')],
    law: 'R421-7',
    checked: '2026-12-26',
  },
  {
    id: 5127,
    theme: 'Circulation',
    text: 'Je viens de dépasser la sortie que je voulais prendre :',
    answers: [
      'je continue jusqu’à la sortie suivante',
      'je recule sur la bande d’arrêt d’urgence',
      'je m’arrête pour chercher un autre trajet',
    ],
    right: 'A',
    why: [
      'Sur autoroute, il est interdit de reculer, de faire demi-tour et de s’arrêter sans urgence. Un détour de quelques kilomètres vaut mieux qu’un choc.',
    ],
    picture: { view: 'top', layout: 'motorway-exit', vehicles: [{ us: true, along: 85, lane: 1 }] },
    correction: [arrow('us', [760, 151, 4], 'Sortie suivante')],
    law: 'R421-6, R421-7',
    checked: '2026-12-26',
  },
  {
    id: 5131,
    theme: 'Circulation',
    text: 'Ma voiture est l’orange. Pour aider la voiture bleue à entrer sur l’autoroute, je peux :',
    answers: [
      'passer sur la voie de gauche si elle est libre',
      'freiner fort pour qu’elle passe devant',
      'ralentir un peu pour lui laisser de la place',
    ],
    right: 'AC',
    why: [
      'Tu as la priorité, mais sa voie s’arrête bientôt : change de voie ou fais-lui de la place. Ne freine pas fort : ceux qui te suivent ne s’y attendent pas.',
    ],
    picture: {
      view: 'top',
      layout: 'motorway-entry',
      vehicles: [
        { us: true, along: 22, lane: 1 },
        { along: 40, lane: 'shoulder', does: 'move-left', indicator: 'left', colour: 'blue' },
      ],
    },
    correction: [
      change({
        vehicles: [
          { us: true, along: 22, lane: 1, does: 'move-left', indicator: 'left' },
          { along: 40, lane: 'shoulder', does: 'move-left', indicator: 'left', colour: 'blue' },
        ],
      }),
      good('us', 'Si la voie est libre'),
    ],
    law: 'R421-3, R412-10',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5132,
      theme: 'Circulation',
      text: 'Sur cette autoroute, pour ne gêner personne, il vaut mieux :',
      answers: [
        'rester sur cette voie',
        'revenir sur la voie de droite',
        'passer sur la voie de gauche',
      ],
      right: 'B',
      why: [
        'On roule toujours sur la voie la plus à droite quand elle est libre. Rester au milieu oblige les autres à traverser plusieurs voies pour te dépasser.',
      ],
      picture: { view: 'road', place: 'motorway', lanes: 3, lane: 2, speed: 110 },
      correction: [go('move-right', 'La droite est libre')],
      law: 'technique de conduite ; R412-9 (de mémoire)',
      checked: '2026-12-26',
    },
    {
      id: 5147,
      change: {
        vehicles: [
          { kind: 'lorry', lane: 1, at: 14 },
          { kind: 'caravan', lane: 1, at: 40 },
        ],
      },
      right: 'A',
      why: [
        'Tu es en train de dépasser un camion : reste sur ta voie. Tu reviendras à droite une fois le dépassement fini.',
      ],
      correction: [go('straight'), ring('vehicle1', 'Je le dépasse')],
      law: 'R414-4',
      checked: '2026-12-26',
    },
  ),
  {
    id: 5139,
    theme: 'Circulation',
    text: 'La voiture jaune veut entrer sur l’autoroute.',
    parts: ['Elle doit me céder le passage :', 'Pour l’aider, je passe tout de suite à gauche :'],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'AD',
    why: [
      'Qui entre sur l’autoroute cède le passage. Tu peux l’aider, mais ton rétroviseur montre une voiture sur le point de te dépasser : reste dans ta voie.',
    ],
    picture: lastFrame('insertion'),
    film: 'insertion',
    correction: [ring('left-mirror', 'Voie de gauche occupée'), noGo('move-left')],
    law: 'R421-3, R412-10',
    checked: '2026-12-26',
  },
];
