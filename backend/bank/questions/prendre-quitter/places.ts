/*
 * Asks where a car may stop or park, and what a wrong choice costs. The drawing carries the
 * deciding fact, such as a symbol on the ground, a cycle lane, a crossing, a bend or a solid
 * centre line, and the correction marks that same fact as a stretch of lane, a ringed object or
 * one half of a comparison. Removing that fact from a picture would leave both its answer and its
 * mark without support.
 */
import { area, bad, choice, good, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Matches the string used by the other lists of this folder, letter for letter, because nothing
 * but equal spelling ties their entries to one theme.
 */
const theme = 'Prendre/quitter le véhicule';

/**
 * The first twins differ only by the wheelchair symbol: with it the answer is C, and with painted
 * emptied it becomes AB. The second also gives its own law, since another rule then applies. Their
 * marked stretch runs from 5 to 10.5, which takes in the symbol at 6.5 and ends before the car at
 * 14, so moving either object means checking those bounds. In 5379, with two parts, B and D answer
 * one part each: very obstructive, and 135 €.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5376,
      theme,
      text: 'Je n’ai aucune carte de stationnement. Sur la place libre à droite, je peux :',
      answers: [
        'me garer une heure',
        'm’arrêter une minute, en restant au volant',
        'ni m’arrêter ni me garer',
      ],
      right: 'C',
      why: [
        'Le fauteuil peint au sol réserve la place aux titulaires de la carte mobilité inclusion. Même un arrêt y est très gênant : 135 €.',
      ],
      picture: on('street', {
        high: true,
        speed: 10,
        painted: [{ what: 'wheelchair', lane: 'right-lane', at: 6.5 }],
        vehicles: [{ kind: 'car', lane: 'right-lane', at: 14 }],
      }),
      correction: [area('right-lane', 5, 10.5, 'bad', 'Place réservée')],
      law: 'R417-11',
      checked: '2026-12-26',
    },
    {
      id: 5377,
      change: { painted: [] },
      answers: [
        'me garer une heure',
        'm’arrêter une minute, en restant au volant',
        'ni m’arrêter ni me garer',
      ],
      right: 'AB',
      why: [
        'Ni symbole au sol, ni panneau, ni ligne jaune : cette place est ouverte à tous. Mets ton clignotant avant de ralentir.',
      ],
      correction: [area('right-lane', 5, 10.5, 'good', 'Place pour tous')],
      law: 'R417-1',
    },
  ),
  {
    id: 5379,
    theme,
    text: 'Je m’arrête deux minutes le long du trottoir de droite.',
    parts: ['Cet arrêt est :', 'Je risque :'],
    answers: ['gênant', 'très gênant', '35 € d’amende', '135 € d’amende'],
    right: 'BD',
    why: [
      'C’est une bande cyclable : tu forcerais les cyclistes à se jeter dans la circulation. L’arrêt y est très gênant, et coûte 135 €.',
    ],
    picture: on('boulevard', {
      high: true,
      speed: 15,
      rightLane: 'cycle',
      signs: [{ sign: 'C113', at: 9, size: 1.2 }],
    }),
    correction: [area('right-lane', 5, 18, 'bad', 'Bande cyclable')],
    law: 'R417-11',
    checked: '2026-12-26',
  },
  {
    id: 5380,
    theme,
    text: 'Je veux me garer à droite, juste après la voiture grise. Aucune place n’est peinte. C’est :',
    answers: ['autorisé', 'autorisé la nuit seulement', 'interdit'],
    right: 'C',
    why: [
      'Tu serais à moins de 5\u00a0mètres avant le passage piéton, et ta voiture cacherait ceux qui traversent. C’est un stationnement très gênant : 135 €.',
    ],
    picture: on('village', {
      high: true,
      speed: 10,
      zebra: 14,
      vehicles: [{ kind: 'small-car', lane: 'kerb', at: 6, colour: 'grey', shift: 0.6 }],
    }),
    correction: [ring('zebra', '5 m libres avant')],
    law: 'R417-11',
    checked: '2026-12-26',
  },
  {
    id: 5381,
    theme,
    text: 'Je veux prendre une photo. Si je m’arrête ici, sur la chaussée :',
    answers: [
      'je suis en règle, avec les feux de détresse',
      'je risque une amende',
      'je risque un retrait de points',
    ],
    right: 'BC',
    why: [
      'Dans ce virage, les autres te découvriraient trop tard. Sans visibilité, l’arrêt est dangereux : 135 € et 3\u00a0points, feux de détresse ou non.',
    ],
    picture: on('mountain', { bend: 'right', speed: 30 }),
    correction: [area(1, 7, 18, 'bad', 'Sans visibilité')],
    law: 'R417-9',
    checked: '2026-12-26',
  },
  {
    id: 5382,
    theme,
    text: 'Hors agglomération, je dois stationner un moment. Je place ma voiture comme :',
    answers: ['sur l’image 1', 'sur l’image 2'],
    right: 'B',
    why: [
      'Hors agglomération, on roule vite : gare-toi hors de la chaussée chaque fois que l’accotement le permet.',
    ],
    picture: choice(
      {
        view: 'top',
        layout: 'road',
        place: 'country',
        vehicles: [{ us: true, from: 'west', along: 50 }],
      },
      {
        view: 'top',
        layout: 'road',
        place: 'country',
        vehicles: [{ us: true, from: 'west', along: 50, lane: 'shoulder' }],
      },
    ),
    correction: [bad('half1'), good('half2')],
    law: 'R417-4',
    checked: '2026-12-26',
  },
  {
    id: 5384,
    theme,
    text: 'Dans cette rue étroite, je peux me garer sur la chaussée, à droite :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Pour te contourner, les autres devraient mordre la ligne continue. Ton stationnement serait gênant : cherche une place plus loin.',
    ],
    picture: on('village', { centre: 'solid', high: true, speed: 20 }),
    correction: [ring('centre', 'Ligne continue')],
    law: 'R417-10',
    checked: '2026-12-26',
  },
];
