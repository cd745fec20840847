/*
 * Builds the quiz entries on following distance, reaction time and braking distance, where nearly
 * every answer is a small calculation from a speed. The scene sets the situation, right picks the
 * rounded result, and the correction draws or labels the same figure, so a new speed means
 * reworking all of them. Two topics come as pairs made by twins, which put the same question at
 * two speeds; the others are plain objects. The list is built once, on loading, and the pairs are
 * spread into it so that it stays flat.
 */
import { area, instead, on, stopping, twins, type BankQuestion } from '../../kit.ts';

/**
 * Metres per second are km/h divided by 3.6. At 80, two seconds give about 44 m, hence 45 m (C);
 * at 50, 28 m, hence 30 m (B). The first scene sets no speed itself, so C holds only while that
 * country scene shows 80. In 5323, 14 is one second at 50, and the paired answers differ in gender
 * to agree with temps and distance. In 5324, doubling the speed gives 2 × 2 = 4, matching the bar
 * sizes 1 and 4. In 5554, 9 × 3 = 27 is a rule of thumb for 25 m, and the empty things list drops
 * the parked row.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5322,
      theme: 'Conducteur',
      text: 'À cette allure, la distance minimale à laisser devant moi est d’environ :',
      answers: ['15 m', '30 m', '45 m'],
      right: 'C',
      why: [
        'Il te faut du temps pour réagir si la voiture de devant freine : garde au moins deux secondes d’écart, soit environ 45 m à 80 km/h.',
      ],
      picture: on('country', { place: 'coast', zoom: 1.5, vehicles: [{ kind: 'car', at: 45 }] }),
      correction: [area(1, 5, 44, 'good', '2 secondes : 45 m')],
      law: 'R412-12',
      checked: '2026-12-26',
    },
    {
      id: 5553,
      change: { place: 'boulevard', speed: 50, vehicles: [{ kind: 'car', at: 30 }] },
      right: 'B',
      why: [
        'À 50 km/h, tu parcours 14 mètres par seconde : deux secondes d’écart font près de 30 mètres, même en ville.',
      ],
      correction: [area(1, 5, 29, 'good', '2 secondes : 28 m')],
    },
  ),
  {
    id: 5323,
    theme: 'Conducteur',
    text: 'Je suis reposé et je dois m’arrêter. Par rapport à une route sèche :',
    parts: ['Mon temps de réaction est :', 'Ma distance de freinage est :'],
    answers: ['le même', 'plus long', 'la même', 'plus longue'],
    right: 'AD',
    why: [
      'S’arrêter, c’est d’abord réagir, puis freiner. La route mouillée ne change pas ta seconde de réaction, mais elle double à peu près ta distance de freinage.',
    ],
    picture: on('country', {
      weather: 'rain',
      high: true,
      vehicles: [{ kind: 'car', at: 45, brake: true }],
      speed: 50,
    }),
    correction: [stopping(14, 28)],
    law: 'R413-17 ; physique',
    checked: '2026-12-26',
  },
  {
    id: 5324,
    theme: 'Conducteur',
    text: 'Je roulais à 50 km/h. À la vitesse affichée, ma distance de freinage est multipliée par :',
    answers: ['2', '4', '9'],
    right: 'B',
    why: [
      'Deux fois plus vite, ta voiture a quatre fois plus d’énergie à perdre : il lui faut quatre fois plus de distance pour freiner.',
    ],
    picture: { view: 'dashboard', speed: 100, rpm: 2.5 },
    correction: [
      instead({
        view: 'thing',
        thing: 'bars',
        title: 'Distance de freinage',
        bars: [
          { label: '50 km/h', value: '× 1', size: 1, colour: 'blue' },
          { label: '100 km/h', value: '× 4', size: 4, colour: 'red' },
        ],
      }),
    ],
    law: 'physique',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5326,
      theme: 'Conducteur',
      text: 'Un danger surgit. À cette allure, avant même de freiner, je parcours environ :',
      answers: ['5 m', '15 m', '27 m'],
      right: 'B',
      why: [
        'Il te faut environ une seconde pour voir le danger et réagir : à 50 km/h, la voiture a déjà avancé de près de 15 m.',
      ],
      picture: on('street', {
        place: 'suburb',
        high: true,
        things: [{ kind: 'parked-row', at: 10, lane: 'kerb' }],
        speed: 50,
      }),
      correction: [area(1, 3, 15, 'look', '1 seconde : près de 15 m')],
      law: 'R413-17 ; calcul',
      checked: '2026-12-26',
    },
    {
      id: 5554,
      change: { place: 'expressway', things: [], rightLane: undefined, speed: 90 },
      right: 'C',
      why: [
        'Il te faut environ une seconde pour réagir. De tête, multiplie les dizaines par 3 : à 90 km/h, tu fais environ 27 m avant de toucher le frein.',
      ],
      correction: [area(1, 3, 27, 'look', '1 seconde : 27 m')],
    },
  ),
];
