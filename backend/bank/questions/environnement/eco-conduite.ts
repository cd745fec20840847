/*
 * Supplies the eco-driving questions as plain data: a prompt, answer choices, the letters of the
 * right ones, an explanation and a picture the learner must read. A question either stands alone
 * or comes as a pair built by `twins`, where the second entry gives its own id, a `change` to the
 * first one's picture, and a new key, explanation and correction. The pairs teach by contrast: the
 * prompt stays put while a light, an engine speed or the traffic changes, and the right answer
 * changes with it. environnement/index.ts puts this array first in its merged list.
 */
import { bad, go, good, note, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Used in shorthand by each full question. The second entry of a `twins` pair has no theme, text
 * or answers of its own, so it only makes sense next to the first: reordering the answers of the
 * first means checking both keys. In 5441 and 5829, for example, A is lifting off for the red
 * light and B is holding speed for the green one; swapping those two answers would swap both keys.
 * nuisances.ts has its own copy of this string and index.ts merges the two arrays, so a new
 * spelling must go into both or the merged list carries two themes.
 */
const theme = 'Environnement';

/**
 * Correction targets such as `light1` or `vehicle2` count from one in array order: in 5800
 * `vehicle2` is the second car, at 42, the one with `brake: true`, so reordering `vehicles` would
 * ring the wrong car. `rpm` is in thousands: 3 goes with '3 000 tours', 1.6 with 1 600 and 1 with
 * 1 000, so the explanation must be edited along with it. A `change` restates a list whole, as
 * 5829 does with `lights` although only the colour differs. 5830 sets `railway` to undefined
 * because its stop-sign scene must not keep the level crossing of 5804.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5441,
      theme,
      text: 'Pour consommer le moins possible, ici :',
      answers: ['je lève le pied dès maintenant', 'je garde mon allure', 'je passe au point mort'],
      right: 'A',
      why: [
        'Au loin, le feu est rouge. Pied levé et vitesse enclenchée, le moteur ne consomme presque rien, et le feu sera peut-être vert à ton arrivée. Au point mort, il consomme encore.',
      ],
      picture: on('country', {
        place: 'industrial',
        speed: 50,
        zoom: 2,
        junction: { kind: 'crossroads', at: 73 },
        lights: [{ colour: 'red', at: 70, size: 2.2 }],
      }),
      correction: [ring('light1', 'Rouge : pied levé')],
      law: 'éco-conduite',
      checked: '2026-12-26',
    },
    {
      id: 5829,
      change: { lights: [{ colour: 'green', at: 70, size: 2.2 }] },
      right: 'B',
      why: [
        'Le feu est vert et la voie est libre : ralentir t’obligerait à relancer. Garde une allure régulière, prêt à freiner s’il change.',
      ],
      correction: [good('light1', 'Vert : allure régulière')],
    },
  ),
  {
    id: 5800,
    theme,
    text: 'Pour conduire de façon économique, ici :',
    answers: ['je garde mon allure', 'je relâche l’accélérateur', 'j’accélère pour me rapprocher'],
    right: 'B',
    why: [
      'Deux voitures plus loin, des feux stop s’allument. En levant le pied tout de suite, tu éviteras peut-être de freiner, puis de relancer.',
    ],
    picture: on('country', {
      speed: 50,
      zoom: 2.8,
      vehicles: [
        { kind: 'car', at: 29, shift: 0.7, colour: 'grey' },
        { kind: 'car', at: 42, shift: -0.8, brake: true, colour: 'blue' },
      ],
    }),
    correction: [ring('vehicle2', 'Elle freine déjà')],
    law: 'R413-17 ; éco-conduite',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5454,
      theme,
      text: 'Je roule à allure régulière sur une route plate. Pour consommer moins :',
      answers: ['je garde ce rapport', 'je passe le rapport supérieur', 'je rétrograde'],
      right: 'B',
      why: [
        'À 3 000\u00a0tours, le moteur boit pour rien. Monte les rapports tôt, dès 2 000 à 2 500\u00a0tours par minute, et garde une allure régulière.',
      ],
      picture: { view: 'dashboard', speed: 50, rpm: 3, gear: '3' },
      correction: [bad('right-dial', '3 000 tours')],
      law: 'éco-conduite',
      checked: '2026-12-26',
    },
    {
      id: 5801,
      change: { speed: 70, rpm: 1.6, gear: '5' },
      right: 'A',
      why: [
        'En cinquième, vers 1 600 tours, ton moteur tourne bas sans peiner et consomme peu. Garde ce rapport et cette allure régulière.',
      ],
      correction: [good('right-dial', 'Bas régime')],
    },
  ),
  {
    id: 5802,
    theme,
    text: 'En côte, ma voiture vibre et n’accélère plus. D’après le tableau de bord :',
    answers: [
      'j’appuie plus fort sur l’accélérateur',
      'je passe le rapport supérieur',
      'je rétrograde',
    ],
    right: 'C',
    why: [
      'À 1 000\u00a0tours en cinquième, le moteur peine : il s’encrasse sans rien économiser. Reprends un rapport plus court.',
    ],
    picture: { view: 'dashboard', speed: 40, rpm: 1, gear: '5' },
    correction: [bad('right-dial', 'Sous-régime')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5443,
    theme,
    text: 'Il fait froid ce matin. Mes vitres sont dégagées et mon moteur diesel vient de démarrer :',
    answers: [
      'je le laisse chauffer cinq minutes',
      'je pars tout de suite, en douceur',
      'je donne quelques coups d’accélérateur',
    ],
    right: 'B',
    why: [
      'Un moteur chauffe plus vite en roulant. À l’arrêt, il s’use, pollue et consomme pour rien ; pendant les premiers kilomètres, ne le pousse pas.',
    ],
    picture: {
      view: 'dashboard',
      speed: 0,
      rpm: 1,
      temperature: 0,
      telltales: ['cold'],
      display: '2 °C',
    },
    correction: [ring('telltale1', 'Il chauffe en roulant')],
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5804,
      theme,
      text: 'Ma voiture ne coupe pas son moteur toute seule. Ici, il est utile de le couper :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'Les barrières sont baissées : l’attente va durer. Un moteur au ralenti consomme et pollue pour rien.',
      ],
      picture: on('railway', {
        speed: 0,
        railway: { at: 10, barriers: 'down', lights: 'flashing' },
      }),
      correction: [note('L’arrêt va durer : moteur coupé')],
      law: 'éco-conduite',
      checked: '2026-12-26',
    },
    {
      id: 5830,
      change: {
        speed: 10,
        railway: undefined,
        junction: { kind: 'T', at: 10 },
        stopLine: 9.2,
        signs: [{ sign: 'AB4', at: 9 }],
      },
      right: 'B',
      why: [
        'À un stop, l’arrêt ne dure que quelques secondes et tu dois pouvoir repartir aussitôt. Ne coupe le moteur que pour une attente qui dure.',
      ],
      correction: [ring('sign1', 'Arrêt bref')],
    },
  ),
  {
    id: 5805,
    theme,
    text: 'Au feu rouge, mon moteur s’arrête et ce voyant s’allume :',
    answers: ['c’est une panne', 'j’ai calé', 'c’est normal, il repartira seul'],
    right: 'C',
    why: [
      'Ce A entouré d’une flèche, en vert, est celui du Stop and Start : il coupe le moteur à l’arrêt et le relance dès que tu veux repartir.',
    ],
    picture: { view: 'dashboard', speed: 0, rpm: 0, telltales: ['start-stop'] },
    correction: [good('telltale1', 'Stop and Start')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5806,
      theme,
      text: 'Ici, le régulateur de vitesse m’aide à consommer moins :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'L’autoroute est plate, sèche et dégagée : une allure constante évite les relances, qui coûtent du carburant.',
      ],
      picture: on('motorway', { speed: 110, vehicles: [{ kind: 'car', at: 70 }] }),
      correction: [go('straight', 'Allure constante')],
      law: 'éco-conduite',
      checked: '2026-12-26',
    },
    {
      id: 5807,
      change: {
        speed: 30,
        vehicles: [
          { kind: 'car', at: 17, brake: true },
          { kind: 'van', at: 12, lane: 2, brake: true },
          { kind: 'car', at: 15, lane: 3 },
          { kind: 'lorry', at: 30 },
          { kind: 'car', at: 26, lane: 2 },
        ],
      },
      right: 'B',
      why: [
        'Dans ce trafic, l’allure change sans cesse : le régulateur te ferait freiner puis relancer. Coupe-le, garde de la distance et dose avec le pied.',
      ],
      correction: [ring('vehicle1', 'Trafic dense')],
    },
  ),
];
