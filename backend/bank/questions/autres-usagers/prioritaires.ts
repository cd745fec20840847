/*
 * Asks how to react to emergency vehicles, and teaches that priority comes from the blue lights
 * and siren, not from the type of vehicle. Each picture shows or withholds that signal, and the
 * correction then marks it or gives the order of passage.
 */
import { halt, note, on, order, ring, type BankQuestion } from '../../kit.ts';

/**
 * 5274 and 5275 both bring a police car from the left and differ by its beacon. With beacon set,
 * the order is vehicle1 then us, and A means stopping despite the green light; halt uses 8, the
 * same position as that light. Without it, priority to the right applies and the order is us then
 * vehicle1, so B. Adding or removing beacon means reversing order and right too.
 */
export const questions: BankQuestion[] = [
  {
    id: 5250,
    theme: 'Autres usagers',
    text: 'J’entends une sirène :',
    answers: [
      'je garde ma place et mon allure',
      'je serre à droite en ralentissant',
      'je freine fort, là où je suis',
      'j’accélère pour ne pas gêner',
    ],
    right: 'B',
    why: [
      'Ton rétroviseur montre les pompiers, feux bleus allumés : en intervention, ils sont prioritaires sur tout le monde.',
      'Serre à droite sans geste brusque, et regarde si un autre véhicule de secours suit.',
    ],
    picture: on('street', {
      rightLane: undefined,
      mirror: { vehicle: 'fire-engine', at: 'close', beacon: true },
      speed: 50,
    }),
    correction: [ring('mirror', 'Feux bleus : prioritaire')],
    law: 'R415-12',
    checked: '2026-12-26',
  },
  {
    id: 5274,
    theme: 'Autres usagers',
    text: 'J’entends une sirène. À ce carrefour :',
    answers: ['je m’arrête', 'je passe, mon feu est vert'],
    right: 'A',
    why: [
      'Une voiture de police arrive de gauche, feux bleus et sirène en marche : elle est prioritaire, même quand ton feu est vert.',
    ],
    picture: on('crossing', {
      junction: { kind: 'crossroads', at: 10 },
      lights: [{ colour: 'green', at: 8 }],
      vehicles: [{ kind: 'police', heading: 'from-left', at: 12, shift: -7, beacon: true }],
      speed: 20,
    }),
    correction: [order('vehicle1', 'us'), halt(8)],
    law: 'R415-12',
    checked: '2026-12-26',
  },
  {
    id: 5275,
    theme: 'Autres usagers',
    text: 'Je n’entends aucune sirène. À ce carrefour, qui passe en premier ?',
    answers: ['la voiture de police', 'moi'],
    right: 'B',
    why: [
      'Sans feux bleus ni sirène, une voiture de police suit les mêmes règles que les autres. Elle vient de ta gauche : c’est à elle de céder.',
    ],
    picture: on('village', {
      high: true,
      junction: { kind: 'crossroads', at: 10 },
      vehicles: [{ kind: 'police', heading: 'from-left', at: 12, shift: -7.5 }],
      speed: 20,
    }),
    correction: [order('us', 'vehicle1'), note('Feux bleus éteints')],
    law: 'R415-12, R415-5',
    checked: '2026-12-26',
  },
];
