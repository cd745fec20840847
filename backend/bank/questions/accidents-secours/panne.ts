/*
 * Supplies the quiz questions about breaking down: on an ordinary road, on a motorway and in a
 * tunnel, plus dashboard lights and where the safety vest is kept. Each entry joins a French
 * question, its answers, the correct letters and a description of the picture, and its correction
 * marks up that picture for the explanation. The array is built once, when the module loads, and
 * the kit helpers run at that moment. Entries link their fields by position and by label, so a
 * change to the answers or the picture usually means checking right, why and correction as well.
 */
import { bad, good, instead, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Entries pick this up through the shorthand property theme, so the constant must keep that name.
 * It must also stay above the array, which reads it while loading; placed below, the import would
 * throw a ReferenceError.
 */
const theme = 'Accidents/secours';

/**
 * Letters in right count through answers from A. With parts, the answers are shared out in order:
 * in 5462, A and B belong to the vest and C and D to the triangle, so AC means "avant de sortir"
 * and "oui". Its correction swaps in an outside view with the triangle at 5 and the car at 35, a
 * gap of 30 that matches the 30 m label; move them together. In 5857 the warning light alone
 * changes, from coolant to washer, and that turns the answer from A to B.
 */
export const questions: BankQuestion[] = [
  {
    id: 5462,
    theme,
    text: 'Je tombe en panne ici.',
    parts: ['J’enfile mon gilet :', 'Je pose un triangle :'],
    answers: ['avant de sortir', 'une fois dehors', 'oui', 'non'],
    right: 'AC',
    why: [
      'Le gilet te rend visible dès que tu poses le pied dehors. Sur cette route, ta voiture est un danger : pose le triangle à 30\u00a0mètres au moins, et avant le virage s’il y en a un.',
    ],
    picture: on('mountain', { speed: 0, indicator: 'hazard', telltales: ['engine'] }),
    correction: [
      instead(
        on('country', {
          from: 'outside',
          speed: undefined,
          things: [{ kind: 'triangle', at: 5, lane: 'kerb' }],
          vehicles: [{ kind: 'car', lane: 'kerb', at: 35, colour: 'orange', indicator: 'hazard' }],
        }),
      ),
      ring('vehicle1'),
      good('thing1', 'À 30 m au moins'),
    ],
    law: 'R416-19',
    checked: '2026-12-26',
  },
  {
    id: 5463,
    theme,
    text: 'Ma voiture tombe en panne ici. Une fois arrêté sur le côté :',
    answers: [
      'j’attends à bord, ceinture attachée',
      'je fais passer tout le monde derrière la barrière',
      'je sors par la droite',
      'j’appelle depuis la borne orange',
    ],
    right: 'BCD',
    why: [
      'Une voiture arrêtée ici peut être percutée à tout moment : sors côté droit, gilet sur le dos, et attends derrière la barrière. Poser un triangle te mettrait en danger.',
      'La borne indique aussitôt où tu es.',
    ],
    picture: on('motorway', {
      variant: 0,
      things: [{ kind: 'phone-post', at: 11 }],
      speed: 30,
      indicator: 'hazard',
      telltales: ['engine'],
    }),
    correction: [good('thing1', 'Elle te localise')],
    law: 'R421-7 ; consignes de sécurité',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5856,
      theme,
      text: 'Sur autoroute, je peux m’arrêter sur la bande d’arrêt d’urgence à cause de ce voyant :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'Rouge, il signale que le moteur surchauffe : continuer mènerait à la casse en pleine voie. C’est une nécessité absolue.',
      ],
      picture: { view: 'dashboard', speed: 110, rpm: 2.6, telltales: ['coolant'] },
      correction: [bad('telltale1', 'Surchauffe')],
      law: 'R421-7',
      checked: '2026-12-26',
    },
    {
      id: 5857,
      change: { telltales: ['washer'] },
      right: 'B',
      why: [
        'Il manque seulement du lave-glace : attends la prochaine aire. La bande d’arrêt d’urgence est dangereuse, et réservée à la nécessité absolue.',
      ],
      correction: [ring('telltale1', 'Lave-glace')],
    },
  ),
  {
    id: 5858,
    theme,
    text: 'Ma voiture est rangée ainsi. En cas de panne, je serai bien équipé :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Ton gilet est dans le coffre : tu devrais sortir sans lui pour aller le chercher. Il se range à portée de main, dans l’habitacle.',
    ],
    picture: { view: 'thing', thing: 'boot', load: ['triangle', 'vest', 'spare-wheel'] },
    correction: [bad([368, 212, 50], 'Pas dans le coffre')],
    law: 'R416-19',
    checked: '2026-12-26',
  },
  {
    id: 5859,
    theme,
    text: 'Cette personne est en panne. Elle attend la dépanneuse :',
    answers: ['au bon endroit', 'à un endroit dangereux'],
    right: 'B',
    why: [
      'Sur la bande d’arrêt d’urgence, un gilet ne protège pas d’un camion qui dévie. On attend derrière la barrière.',
    ],
    picture: on('motorway', {
      variant: 0,
      lanes: 2,
      speed: 80,
      zoom: 1.3,
      vehicles: [{ kind: 'car', lane: 'shoulder', at: 19, indicator: 'hazard' }],
      people: [{ kind: 'adult', where: 'shoulder', at: 12, vest: true, walks: 'none', shift: 0.4 }],
    }),
    correction: [bad('person1', 'Derrière la barrière !')],
    law: 'R421-7 ; consignes de sécurité',
    checked: '2026-12-26',
  },
  {
    id: 5861,
    theme,
    text: 'En panne dans un tunnel, je vois ce panneau. Il m’indique :',
    answers: ['un poste d’appel d’urgence', 'un poste de secours', 'une issue de secours'],
    right: 'A',
    why: [
      'Ce téléphone te relie directement à ceux qui surveillent le tunnel, et leur dit où tu es. Préfère-le à ton portable.',
    ],
    picture: { view: 'sign', place: 'plain', signs: ['CE2a'] },
    correction: [ring('sign1', 'Appel d’urgence')],
    law: 'arrêté du 24 novembre 1967, art. 5',
    checked: '2026-12-26',
  },
];
