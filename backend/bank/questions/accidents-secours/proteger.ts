/*
 * Holds the questions on what to do first at an accident scene: protect the place, slow down or
 * change lane, leave a smoky tunnel, keep away from a burning or electric car. Single questions
 * are plain objects, while paired ones go through twins and are spread into the same flat array.
 * In a pair, the first object is complete and the second gives a new id, the picture fields that
 * change and whatever else differs. The two can then share a situation and still have opposite
 * answers, which is why both halves need checking when the first one is edited.
 */
import { bad, go, good, note, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * The same theme text is declared separately in the other accident question modules that use this
 * constant, so renaming the theme means editing each copy, or the questions would no longer carry
 * one common value. In a pair, the first object alone sets it; the second leaves it out along with
 * the other details it does not alter. As a const read while the array is being built, it has to
 * come before the array.
 */
const theme = 'Accidents/secours';

/**
 * In 5851, change empties vehicles, so the fire engine disappears, and gives a new things list
 * with the crash at 13 instead of 20. With no help present, the answer goes from B to AC, and as
 * its answers are reworded too, those letters refer to its own list. Its correction circles
 * thing1, because vehicle1 no longer exists. In 5853 a car in the left mirror rules out changing
 * lane, so A becomes B. In 5471 the exit door stands at 11, before the stopped car at 12 and the
 * smoke from 15 on, so it can be reached on foot without passing them.
 */
export const questions: BankQuestion[] = [
  {
    id: 5461,
    theme,
    text: 'J’arrive le premier sur cet accident. Je me gare plus loin, feux de détresse allumés. Je commence par :',
    answers: ['sortir les blessés des voitures', 'protéger les lieux', 'appeler les secours'],
    right: 'B',
    why: [
      'Protéger, alerter, secourir : dans cet ordre. Un deuxième accident ferait d’autres victimes, et toi peut-être parmi elles.',
    ],
    picture: on('country', { things: [{ kind: 'crash', at: 11 }], speed: 20, indicator: 'hazard' }),
    correction: [note('Protéger, alerter, secourir')],
    law: 'R231-1 ; premiers secours',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5850,
      theme,
      text: 'J’arrive sur cet accident :',
      answers: ['je m’arrête pour aider', 'je ralentis et je passe prudemment', 'j’appelle le 112'],
      right: 'B',
      why: [
        'Les secours sont déjà là. T’arrêter les gênerait et un appel de plus encombrerait la ligne : ralentis, écarte-toi d’eux et garde les yeux sur ta route.',
      ],
      picture: on('country', {
        speed: 30,
        things: [{ kind: 'crash', at: 20, lane: 'shoulder' }],
        vehicles: [{ kind: 'fire-engine', lane: 'shoulder', at: 12, beacon: true, shift: 2 }],
      }),
      correction: [ring('vehicle1', 'Secours sur place')],
      law: 'R412-11-1',
      checked: '2026-12-26',
    },
    {
      id: 5851,
      change: { vehicles: [], things: [{ kind: 'crash', at: 13, lane: 'shoulder' }] },
      answers: [
        'je m’arrête en sécurité pour aider',
        'je ralentis et je passe prudemment',
        'j’alerte les secours',
      ],
      right: 'AC',
      why: [
        'Personne n’est encore là : c’est à toi de protéger, puis d’alerter. Ne pas porter secours à quelqu’un en danger est un délit.',
      ],
      correction: [ring('thing1', 'Aucun secours')],
      law: '223-6 du code pénal',
    },
  ),
  ...twins(
    {
      id: 5852,
      theme,
      text: 'Dans cette situation, je ralentis et :',
      answers: [
        'je change de voie',
        'je reste dans ma voie, en serrant à gauche',
        'je m’arrête derrière la dépanneuse',
      ],
      right: 'A',
      why: [
        'Des gens travaillent au bord de la voie, et ton rétroviseur est vide : tu dois changer de voie pour leur laisser un corridor de sécurité.',
      ],
      picture: on('motorway', {
        lanes: 2,
        speed: 100,
        zoom: 1.4,
        leftMirror: {},
        vehicles: [{ kind: 'tow-truck', lane: 'shoulder', at: 24, beacon: true }],
      }),
      correction: [go('move-left', 'Corridor de sécurité'), good('left-mirror')],
      law: 'R412-11-1',
      checked: '2026-12-26',
    },
    {
      id: 5853,
      change: { leftMirror: { vehicle: 'car', at: 'close' } },
      right: 'B',
      why: [
        'Une voiture te dépasse : tu ne peux pas changer de voie. Ralentis et écarte-toi le plus possible, sans sortir de la tienne.',
      ],
      correction: [bad('left-mirror', 'Voie occupée'), ring('vehicle1')],
    },
  ),
  {
    id: 5855,
    theme,
    text: 'Ce panneau m’annonce :',
    answers: ['des travaux', 'un accident', 'un bouchon'],
    right: 'B',
    why: [
      'Le fond jaune signale un danger temporaire, ici un accident. Ralentis : des véhicules et des gens peuvent se trouver sur la chaussée.',
    ],
    picture: { view: 'sign', signs: ['AK31'] },
    law: 'arrêté du 24 novembre 1967',
    checked: '2026-12-26',
  },
  {
    id: 5471,
    theme,
    text: 'Dans ce tunnel, la circulation est bloquée :',
    answers: [
      'je fais demi-tour',
      'je coupe le moteur et je laisse la clé',
      'j’attends à bord, vitres fermées',
      'je pars à pied par l’issue de secours',
    ],
    right: 'BD',
    why: [
      'Dans un tunnel, la fumée tue plus vite que le feu : rejoins à pied l’issue la plus proche. Avec la clé à bord, les pompiers pourront déplacer ta voiture.',
    ],
    picture: {
      view: 'road',
      place: 'tunnel',
      speed: 0,
      vehicles: [{ kind: 'car', at: 12, brake: true }],
      things: [
        { kind: 'smoke', at: 15, lane: -1 },
        { kind: 'smoke', at: 17 },
        { kind: 'smoke', at: 20, lane: -1 },
        { kind: 'exit-door', at: 11 },
      ],
    },
    correction: [bad([318, 125, 32], 'Fumée'), good([472, 120, 24, 56], 'Issue de secours')],
    law: 'consignes de sécurité',
    checked: '2026-12-26',
  },
  {
    id: 5472,
    theme,
    text: 'Je viens de m’arrêter et de couper le moteur. Ensuite :',
    answers: [
      'j’éloigne tous les passagers',
      'j’ouvre le capot en grand',
      'j’appelle les pompiers',
    ],
    right: 'AC',
    why: [
      'Ouvrir le capot donne de l’air au feu, qui peut te sauter au visage. Une voiture s’embrase en quelques minutes : éloigne-toi et appelle le 18 ou le 112.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['smoke', 'hazard'], place: 'road' },
    correction: [bad([180, 90, 66], 'Ne pas ouvrir')],
    law: 'consignes de sécurité',
    checked: '2026-12-26',
  },
  {
    id: 5474,
    theme,
    text: 'Cette voiture vient d’avoir un accident :',
    answers: [
      'je débranche ses câbles pour éviter un incendie',
      'je ne touche pas à ses câbles',
      'je précise aux secours qu’elle est électrique',
    ],
    right: 'BC',
    why: [
      'Les câbles orange sont ceux d’une voiture électrique ou hybride : ils portent plusieurs centaines de volts, même moteur coupé. Prévenus, les pompiers viennent avec le bon matériel.',
    ],
    picture: {
      view: 'road',
      place: 'village',
      centre: 'none',
      speed: 0,
      things: [{ kind: 'electric-crash', at: 6.5, shift: 0.6 }],
      indicator: 'hazard',
    },
    correction: [bad([300, 185, 34], 'Haute tension')],
    law: 'consignes de sécurité',
    checked: '2026-12-26',
  },
];
