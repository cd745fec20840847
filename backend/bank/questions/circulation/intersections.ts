/*
 * Supplies multiple-choice questions, as data built once on import, about who goes first at
 * crossroads, leaving a dirt track, entering a blocked junction and signalling at roundabouts. A
 * full entry ties a prompt and its answers to the letters of the right ones, an explanation, a
 * picture and a correction that marks up that picture. Scenes with variants go through twins: the
 * first object is complete, and later ones give a new id, a change to the picture and their own
 * solution. Corrections point at picture elements by position, so a picture and its correction
 * have to be edited together.
 */
import { go, halt, note, on, order, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Letters in right follow the position in answers; with two parts, A and B belong to the first, C
 * and D to the second. In 5111, AD means red passes before me and blue after me. In the top views,
 * vehicle numbers count our own car: 5112 lists us, blue, green, so vehicle3, vehicle2, us means
 * green, blue, then us, hence C. In 5143 green comes from our left instead, giving blue, us, green
 * and B. Reordering vehicles would silently change these corrections. In 5152 the queue at 15 and
 * 21 becomes one car at 40, turning B into A.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5111,
      theme: 'Circulation',
      text: 'Je continue tout droit.',
      parts: ['La voiture rouge passe :', 'La voiture bleue passe :'],
      answers: ['avant moi', 'après moi', 'avant moi', 'après moi'],
      right: 'AD',
      why: [
        'Sans panneau ni feu, tu cèdes le passage aux véhicules qui viennent de ta droite. Ceux qui viennent de ta gauche te laissent passer, mais vérifie qu’ils t’ont vu.',
      ],
      picture: on('village', {
        high: true,
        junction: { kind: 'crossroads', at: 12 },
        vehicles: [
          { kind: 'car', at: 17.5, heading: 'from-right', shift: 7, colour: 'red' },
          { kind: 'car', at: 14, heading: 'from-left', shift: -8, colour: 'blue' },
        ],
        speed: 20,
      }),
      correction: [order('vehicle1', 'us', 'vehicle2')],
      law: 'R415-5',
      checked: '2026-12-26',
    },
    {
      id: 5142,
      change: { signs: [{ sign: 'AB3a', at: 7, size: 0.8 }], giveWayLine: 11.6, centre: 'dashed' },
      right: 'AC',
      why: [
        'Le triangle pointe en bas et la ligne au sol te font céder le passage des deux côtés : tu passes en dernier.',
      ],
      correction: [ring('sign1', 'Je cède des deux côtés'), halt(11)],
      law: 'R415-7',
      checked: '2026-12-26',
    },
  ),
  ...twins(
    {
      id: 5112,
      theme: 'Circulation',
      text: 'Ma voiture est l’orange. Je passe :',
      answers: ['en premier', 'en deuxième', 'en dernier'],
      right: 'C',
      why: [
        'Chacun cède le passage à sa droite. La voiture d’en face n’a personne à sa droite : elle passe en premier. Celle qui vient de ta droite la suit, puis c’est ton tour.',
      ],
      picture: {
        view: 'top',
        layout: 'crossroads',
        vehicles: [
          { us: true, from: 'south', to: 'north' },
          { from: 'east', to: 'west', colour: 'blue' },
          { from: 'north', to: 'south', colour: 'green' },
        ],
      },
      correction: [order('vehicle3', 'vehicle2', 'us')],
      law: 'R415-5',
      checked: '2026-12-26',
    },
    {
      id: 5143,
      change: {
        vehicles: [
          { us: true, from: 'south', to: 'north' },
          { from: 'east', to: 'west', colour: 'blue' },
          { from: 'west', to: 'east', colour: 'green' },
        ],
      },
      right: 'B',
      why: [
        'Sans panneau, chacun cède à sa droite. La bleue n’a personne à sa droite : elle passe. Puis c’est toi, car tu es à la droite de la verte.',
      ],
      correction: [order('vehicle2', 'us', 'vehicle3')],
    },
    {
      id: 5144,
      change: {
        vehicles: [
          { us: true, from: 'south', to: 'north' },
          { from: 'east', to: 'west', colour: 'blue' },
          { from: 'west', to: 'east', colour: 'green' },
        ],
        signs: { east: 'AB4', west: 'AB4' },
        lines: { east: 'stop', west: 'stop' },
      },
      right: 'A',
      why: [
        'Les deux autres voitures ont un stop : elles te laissent passer, même celle qui vient de ta droite.',
      ],
      correction: [order('us'), ring('sign1'), ring('sign2')],
      law: 'R415-6',
      checked: '2026-12-26',
    },
  ),
  {
    id: 5113,
    theme: 'Circulation',
    text: 'Je tourne à gauche :',
    answers: [
      'je passe avant la voiture d’en face',
      'je laisse passer la voiture d’en face',
      'je laisse traverser les piétons de la rue où j’entre',
    ],
    right: 'BC',
    why: [
      'En tournant à gauche, tu coupes la route de ceux qui arrivent en face : ils passent d’abord. Les piétons qui traversent la rue où tu entres ont aussi la priorité.',
    ],
    picture: on('crossing', {
      junction: { kind: 'crossroads', at: 11 },
      lights: [{ colour: 'green', at: 9 }],
      indicator: 'left',
      vehicles: [{ kind: 'car', at: 19, lane: -1, colour: 'blue' }],
      people: [{ kind: 'adult', where: 'left', at: 10.5, walks: 'ahead' }],
      speed: 15,
    }),
    correction: [ring('vehicle1', 'Elle passe d’abord'), ring('person1', 'Lui aussi')],
    law: 'R415-4, R415-11',
    checked: '2026-12-26',
  },
  {
    id: 5115,
    theme: 'Circulation',
    text: 'Je veux prendre cette route. Une voiture arrive de ma gauche :',
    answers: [
      'je la laisse passer',
      'je passe, car je viens de sa droite',
      'je passe si j’arrive le premier',
    ],
    right: 'A',
    why: [
      'Tu sors d’un chemin de terre : comme à la sortie d’un parking ou d’une cour, la priorité à droite ne vaut pas pour toi. Tu cèdes le passage à tous.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      ground: 'gravel',
      centre: 'none',
      edge: 'none',
      junction: { kind: 'T', at: 10 },
      vehicles: [{ kind: 'car', at: 12, heading: 'from-left', shift: -5, colour: 'blue' }],
    },
    correction: [order('vehicle1', 'us'), note('Chemin de terre : je cède')],
    law: 'R415-9',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5116,
      theme: 'Circulation',
      text: 'Je vais tout droit. À ce feu :',
      answers: ['je m’engage', 'j’attends avant le carrefour'],
      right: 'B',
      why: [
        'Le feu est vert, mais la file est arrêtée juste après le carrefour : tu resterais au milieu et tu bloquerais les autres. N’y entre que si tu peux en sortir.',
      ],
      picture: on('crossing', {
        junction: { kind: 'crossroads', at: 9 },
        lights: [{ colour: 'green', at: 8 }],
        vehicles: [
          { kind: 'car', at: 15, brake: true, colour: 'red' },
          { kind: 'bus', at: 21, brake: true },
        ],
        speed: 10,
      }),
      correction: [ring('vehicle1', 'Pas de place derrière'), halt(8)],
      law: 'R415-2, R412-33',
      checked: '2026-12-26',
    },
    {
      id: 5152,
      change: { vehicles: [{ kind: 'car', at: 40, colour: 'red' }] },
      right: 'A',
      why: [
        'Le feu est vert et il y a de la place après le carrefour : tu peux le traverser sans risquer d’y rester bloqué.',
      ],
      correction: [go('straight', 'Sortie dégagée')],
    },
  ),
  {
    id: 5129,
    theme: 'Circulation',
    text: 'Ma voiture, l’orange, va suivre la flèche. Je mets :',
    answers: [
      'mon clignotant gauche en entrant',
      'mon clignotant gauche en sortant',
      'mon clignotant droit avant de sortir',
    ],
    right: 'AC',
    why: [
      'À gauche en entrant, tu annonces que tu vas tourner longtemps. À droite juste après la sortie qui précède la tienne, tu annonces que tu sors.',
    ],
    picture: {
      view: 'top',
      layout: 'roundabout',
      vehicles: [
        { us: true, from: 'south', to: 'west' },
        { from: 'north', colour: 'blue' },
      ],
    },
    correction: [ring('us', 'Gauche en entrant'), ring([330, 100, 16], 'Droit avant de sortir')],
    law: 'R412-10 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5130,
    theme: 'Circulation',
    text: 'Ma voiture, l’orange, va suivre la flèche.',
    parts: ['À l’entrée du giratoire :', 'Juste avant de sortir :'],
    answers: [
      'je ne mets pas de clignotant',
      'je mets mon clignotant gauche',
      'je mets mon clignotant droit',
      'je mets mon clignotant gauche',
    ],
    right: 'AC',
    why: [
      'Pour aller tout droit, tu entres sans clignotant. Tu mets le droit après la sortie qui précède la tienne : ceux qui attendent savent alors que tu sors.',
    ],
    picture: {
      view: 'top',
      layout: 'roundabout',
      vehicles: [{ us: true, from: 'south', to: 'north' }],
    },
    correction: [ring([445, 120, 16], 'Clignotant droit ici')],
    law: 'R412-10 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5149,
    theme: 'Circulation',
    text: 'Ma voiture est l’orange.',
    parts: ['La voiture bleue doit me laisser passer :', 'Je dois mettre mon clignotant :'],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'AC',
    why: [
      'Tu tournes à droite, elle tourne à gauche vers la même rue : celui qui tourne à gauche cède le passage à celui d’en face. Tout changement de direction s’annonce au clignotant.',
    ],
    picture: {
      view: 'top',
      layout: 'crossroads',
      place: 'city',
      vehicles: [
        { us: true, from: 'south', to: 'east' },
        { from: 'north', to: 'east', colour: 'blue', indicator: 'left' },
      ],
    },
    correction: [order('us', 'vehicle2')],
    law: 'R415-4, R412-10',
    checked: '2026-12-26',
  },
];
