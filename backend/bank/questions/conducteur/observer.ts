/*
 * Holds the quiz entries on what a driver sees and where to look: eyesight, narrowing vision,
 * dazzle, mirrors, blind spots and the signals given by other vehicles. Each entry hides its clue
 * in the picture, and the correction then points at that clue, by a name such as vehicle1 or line2
 * or by a set of numbers. Those names count from one in the order of the picture's own lists, so
 * the order of vehicles or lines is part of the answer. Some scenes come from on and others are
 * written out in full, but all entries share one shape.
 */
import { bad, change, good, on, ring, type BankQuestion } from '../../kit.ts';

/**
 * In 5565 the orange car is at 56 and the motorcycle at 49 in the next lane, only 7 behind, so it
 * sits in the blind spot; blue is 42 behind in the same lane and green 32 ahead. Moving the
 * motorcycle in the list would send the vehicle2 ring to another vehicle. In 5566 the black car
 * alone has reversing set, which makes B right. In 5317 the deer is added by change, so the
 * animal1 ring has no target in the question's own picture. In 5318 the ring uses fixed numbers,
 * which must be checked again if the scene changes.
 */
export const questions: BankQuestion[] = [
  {
    id: 5316,
    theme: 'Conducteur',
    text: 'Je suis myope et j’ai oublié mes lunettes, mais je n’ai que 2 km à faire :',
    answers: [
      'je laisse le volant à quelqu’un d’autre',
      'je peux conduire, car il fait jour',
      'je risque de voir un danger trop tard',
      'je peux conduire, car je connais la route',
    ],
    right: 'AC',
    why: [
      'Sans ta correction, tu découvres les panneaux et les piétons trop tard, même de jour et près de chez toi. Notée sur ton permis, elle est obligatoire à chaque trajet.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'licence',
      lines: ['Catégorie B', 'Code 01.06'],
    },
    correction: [ring('line2', 'Lunettes|ou lentilles')],
    law: 'santé ; R221-1-1 (de mémoire)',
    checked: '2026-12-26',
  },
  {
    id: 5317,
    theme: 'Conducteur',
    text: 'Sur cette route, je passe de 40 à 80 km/h. Je perçois moins bien :',
    answers: [
      'ce qui est loin devant moi',
      'ce qui arrive par les côtés',
      'ce qu’affiche mon compteur',
    ],
    right: 'B',
    why: [
      'Plus tu vas vite, plus ton champ de vision se rétrécit : un enfant ou un animal qui arrive par le côté peut t’échapper.',
    ],
    picture: { view: 'road', place: 'forest', speed: 40 },
    correction: [
      change({ speed: 80, animals: [{ kind: 'deer', at: 10, x: 5 }] }),
      ring('animal1', 'Hors de mon regard'),
    ],
    law: 'R413-17 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5318,
    theme: 'Conducteur',
    text: 'Dans cette situation, je dirige mon regard :',
    answers: [
      'vers le bord droit de la chaussée',
      'vers la ligne du milieu',
      'vers les phares d’en face',
    ],
    right: 'A',
    why: [
      'Tes yeux mettent plusieurs secondes à se remettre d’un éblouissement : suis le bord droit de la chaussée pour garder ta trajectoire, et ralentis.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      time: 'night',
      beams: 'low',
      speed: 70,
      vehicles: [{ kind: 'car', lane: -1, at: 15, lights: 'dazzle' }],
    },
    correction: [good([490, 215, 34], 'Je regarde ici'), bad('vehicle1')],
    law: 'technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5325,
    theme: 'Conducteur',
    text: 'Dans cette situation :',
    answers: ['je donne un coup de frein', 'je garde une allure régulière', 'j’accélère un peu'],
    right: 'B',
    why: [
      'Ton rétroviseur montre une voiture qui te colle. Ne réponds pas : tu es déjà à la limite, garde une allure régulière et laisse-la passer dès que la ligne le permet.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      centre: 'solid',
      speed: 80,
      mirror: { vehicle: 'suv', at: 'close' },
    },
    correction: [ring('mirror', 'Elle me colle :|pas de geste brusque')],
    law: 'R412-12, R413-2, R414-16',
    checked: '2026-12-26',
  },
  {
    id: 5565,
    theme: 'Conducteur',
    text: 'Mes rétroviseurs sont bien réglés et ma voiture est l’orange. Sans tourner la tête, je risque de ne pas voir :',
    answers: ['la moto', 'la voiture bleue', 'la voiture verte'],
    right: 'A',
    why: [
      'La moto roule dans ton angle mort, un peu en arrière sur le côté : aucun rétroviseur ne la montre. Tourne la tête avant de changer de voie.',
    ],
    picture: {
      view: 'top',
      layout: 'one-way',
      vehicles: [
        { us: true, from: 'west', along: 56, lane: 1 },
        { kind: 'motorcycle', from: 'west', along: 49, lane: 2 },
        { from: 'west', along: 14, lane: 1, colour: 'blue' },
        { from: 'west', along: 88, lane: 2, colour: 'green' },
      ],
    },
    correction: [change({ blindSpots: true }), ring('vehicle2', 'Angle mort')],
    law: 'R412-10, R414-4',
    checked: '2026-12-26',
  },
  {
    id: 5566,
    theme: 'Conducteur',
    text: 'Sur ce parking, je me méfie surtout :',
    answers: ['de la voiture jaune', 'de la voiture noire', 'de la voiture verte'],
    right: 'B',
    why: [
      'Ses feux blancs sont allumés : la voiture noire recule, et son conducteur te voit mal. Arrête-toi à distance.',
    ],
    picture: on('carpark', {
      vehicles: [
        { kind: 'car', at: 11, lane: -1, heading: 'same', shift: 0.6, colour: 'yellow' },
        { kind: 'car', at: 8, shift: 1.9, reversing: true, colour: 'black' },
        { kind: 'car', at: 19, shift: -0.6, colour: 'green' },
      ],
    }),
    correction: [ring('vehicle2', 'Feux de recul')],
    law: 'R413-17',
    checked: '2026-12-26',
  },
  {
    id: 5567,
    theme: 'Conducteur',
    text: 'Dans cette rue, un indice annonce :',
    answers: [
      'qu’une voiture va quitter sa place',
      'qu’une portière s’ouvre',
      'qu’un piéton va traverser',
    ],
    right: 'A',
    why: [
      'Le clignotant gauche de la voiture garée est allumé. Elle doit te céder le passage, mais son conducteur ne t’a peut-être pas vu : lève le pied.',
    ],
    picture: on('street', {
      vehicles: [
        { kind: 'car', lane: 'kerb', at: 7, indicator: 'left', shift: -0.4, colour: 'grey' },
        { kind: 'van', lane: 'kerb', at: 15 },
      ],
    }),
    correction: [ring('vehicle1', 'Clignotant gauche')],
    law: 'R412-10, R413-17',
    checked: '2026-12-26',
  },
];
