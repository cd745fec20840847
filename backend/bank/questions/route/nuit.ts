/*
 * Supplies questions on seeing and being seen at night or against a low sun. A night picture can
 * state the lighting twice, as beams on the road and as telltales on the dashboard, and the two
 * then have to tell the same story. Two corrections change the scene before marking it, to reveal
 * what was hidden or to show the right action done. The twins pair turns on one thing: whether
 * somebody is there to be dazzled.
 */
import { bad, change, good, on, ring, stopping, twins, type BankQuestion } from '../../kit.ts';

/**
 * The two lengths given to stopping in 5212 add up to 28, which agrees with the under 30 metres of
 * the explanation and is short of the 40 in the text, so A is right. Another speed needs new
 * lengths and perhaps a new answer: at 80 km/h the explanation counts nearly 60, which is past 40.
 * In 5221 person1 exists only in the correction, where the change adds the pedestrian and
 * daylight. In 5502 telltale1 is the high-beam light once the change applies; 5503 adds a
 * motorcycle and brings a correction without that switch.
 */
export const questions: BankQuestion[] = [
  {
    id: 5212,
    theme: 'Route',
    text: 'La chaussée est sèche. À cette allure, si je vois un obstacle à 40 mètres, je peux m’arrêter avant lui :',
    answers: ['oui', 'non'],
    right: 'A',
    why: [
      'À 50 km/h, il te faut moins de 30 mètres pour t’arrêter.',
      'À 80 km/h, il t’en faudrait près de 60, plus que ce que tes feux de croisement éclairent : passe alors en feux de route si tu ne gênes personne, ou ralentis.',
    ],
    picture: on('night', { beams: 'low', speed: 50 }),
    correction: [stopping(14, 14)],
    law: 'R413-17, R313-3 ; physique',
    checked: '2026-12-26',
  },
  {
    id: 5221,
    theme: 'Route',
    text: 'Dans cette lumière :',
    answers: [
      'je baisse le pare-soleil',
      'j’allume mes feux de croisement',
      'je ralentis',
      'je me guide de près sur la voiture de devant',
    ],
    right: 'ABC',
    why: [
      'Face au soleil, tu peux découvrir très tard un piéton ou un feu rouge : ralentis et baisse le pare-soleil.',
      'Ceux qui ont aussi le soleil dans les yeux te voient mal : allume tes feux de croisement.',
    ],
    picture: {
      view: 'road',
      place: 'city',
      time: 'low-sun',
      vehicles: [{ kind: 'car', at: 20, colour: 'grey' }],
      speed: 50,
    },
    correction: [
      change({ time: 'day', people: [{ kind: 'adult', at: 11, where: 'crossing' }] }),
      ring('person1', 'Caché par le soleil'),
    ],
    law: 'R413-17',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5502,
      theme: 'Route',
      text: 'Sur cette route, je peux passer en feux de route :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'La route n’est pas éclairée, tu ne suis personne et personne n’arrive : les feux de route te montrent 100 mètres au moins, au lieu de 30.',
      ],
      picture: on('night', { place: 'forest', beams: 'low', telltales: ['low-beam'], speed: 70 }),
      correction: [
        change({ beams: 'high', telltales: ['high-beam'] }),
        good('telltale1', 'Personne à éblouir'),
      ],
      law: 'R416-5, R416-6',
      checked: '2026-12-26',
    },
    {
      id: 5503,
      change: { vehicles: [{ kind: 'motorcycle', lane: -1, at: 14 }] },
      right: 'B',
      why: [
        'Ce phare seul est celui d’une moto qui arrive en face : tes feux de route éblouiraient son conducteur. Reste en feux de croisement.',
      ],
      correction: [ring('vehicle1', 'Une moto en face')],
    },
  ),
  {
    id: 5504,
    theme: 'Route',
    text: 'Sur cette route, les feux que j’ai allumés :',
    answers: ['suffisent', 'ne suffisent pas'],
    right: 'B',
    why: [
      'Ce voyant est celui des feux de position : ils servent à être vu, pas à voir. Sur une route sans éclairage, il te faut les feux de croisement ou de route.',
    ],
    picture: on('night', { beams: 'side', telltales: ['side-lights'], speed: 50 }),
    correction: [bad('telltale1', 'Feux de position seuls')],
    law: 'R416-6',
    checked: '2026-12-26',
  },
  {
    id: 5505,
    theme: 'Route',
    text: 'Sur cette route :',
    answers: [
      'je ralentis et je m’écarte',
      'je peux garder mon allure',
      'je serre davantage à droite',
    ],
    right: 'A',
    why: [
      'Un piéton sans gilet marche au bord de ta voie : la nuit, tu ne le découvres qu’au dernier moment. Ralentis et laisse-lui 1,50 mètre.',
    ],
    picture: on('night', {
      beams: 'low',
      zoom: 3,
      people: [{ kind: 'adult', at: 26, where: 1, shift: 1.3, walks: 'towards' }],
      speed: 50,
    }),
    correction: [ring('person1', 'Un piéton !')],
    law: 'R413-17, R414-4',
    checked: '2026-12-26',
  },
];
