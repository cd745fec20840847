/*
 * Supplies driving-theory questions about getting out of a parked car as plain data, with some
 * pictures and all the correction marks built by kit helpers when the module loads. Each question
 * pairs a scene with lettered answers, and its correction marks the detail that settles them.
 * Text, picture, right letters and explanation have to agree, so editing one alone can make a
 * question wrong. The pair that goes through twins is spread, so both of its questions land in the
 * same flat array.
 */
import { arrow, bad, change, good, note, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Full entries pick this up through the theme shorthand, which takes the property key from the
 * variable, so the constant cannot simply be renamed. The second entry of the twins call does not
 * set it. The same string is declared separately in stationnement.ts: reword both together, or the
 * two sets end up under different themes.
 */
const theme = 'Prendre/quitter le véhicule';

/**
 * Letters in right follow the order of answers, A being the first, so reordering answers means
 * rewriting right. In 5351 the mirror holds a close bicycle and B is right; 5392 empties it with
 * leftMirror: {} and, with its own answers, A is right. The dashboard questions work by
 * elimination: 5363 shows gear D, rpm 0.8 and no telltales, so P, engine and brake are still to
 * do, hence BCD. In 5394 only the lights remain, hence B. There telltale2 means the second entry
 * of telltales, so swapping that list would ring the handbrake instead.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5351,
      theme,
      text: 'Je viens de me garer et je veux descendre. Je peux ouvrir ma portière maintenant :',
      answers: ['oui', 'non'],
      right: 'B',
      why: [
        'Un cycliste arrive dans ton rétroviseur : une portière ouverte devant lui peut le tuer. Attends qu’il soit passé, puis vérifie encore.',
      ],
      picture: on('village', {
        speed: 0,
        leftMirror: { vehicle: 'bicycle', at: 'close' },
        vehicles: [{ kind: 'car', lane: 'kerb', at: 7, colour: 'grey' }],
      }),
      correction: [ring('left-mirror', 'Un cycliste')],
      law: 'R417-7',
      checked: '2026-12-26',
    },
    {
      id: 5392,
      change: { leftMirror: {} },
      answers: ['oui, après un coup d’œil dans l’angle mort', 'non, je dois sortir par la droite'],
      right: 'A',
      why: [
        'Ton rétroviseur est vide, mais il ne montre pas tout : tourne la tête vers l’arrière, puis ouvre doucement.',
      ],
      correction: [good('left-mirror', 'Puis l’angle mort')],
    },
  ),
  {
    id: 5352,
    theme,
    text: 'Assis au volant, j’ouvre ma portière avec la main droite. Ce geste :',
    answers: [
      'm’aide à voir un cycliste qui arrive',
      'remplace le coup d’œil au rétroviseur',
      'fait pivoter mon buste vers l’arrière',
    ],
    right: 'AC',
    why: [
      'Avec la main la plus éloignée de la portière, ton corps pivote et ton regard part vers l’arrière : tu vois arriver les cyclistes. Regarde quand même d’abord dans le rétroviseur.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'road', shows: ['door-open'] },
    correction: [change({ shows: ['cyclist-behind'] }), ring([630, 200, 76], 'Je le vois arriver')],
    law: 'R417-7 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5393,
    theme,
    text: 'Je viens de garer la voiture orange. Mon neveu de 6\u00a0ans descend :',
    answers: ['par la portière de gauche', 'par la portière de droite'],
    right: 'B',
    why: [
      'Ici, le trottoir est à droite de ta voiture. Fais toujours descendre un enfant de ce côté-là, à l’écart de la circulation.',
    ],
    picture: {
      view: 'top',
      layout: 'parking-parallel',
      vehicles: [
        { us: true, lane: 'place', along: 50 },
        { from: 'west', along: 22, colour: 'blue' },
      ],
    },
    correction: [arrow('us', [383, 295, 8], 'Côté trottoir')],
    law: 'R417-7 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5362,
    theme,
    text: 'Il fait 25\u00a0°C. Je m’arrête cinq minutes à la boulangerie et mon bébé dort à l’arrière :',
    answers: [
      'je le laisse avec une vitre entrouverte',
      'je l’emmène avec moi',
      'je me gare à l’ombre et je me dépêche',
    ],
    right: 'B',
    why: [
      'Dans une voiture fermée, la chaleur monte très vite, même à l’ombre et avec une vitre entrouverte : un bébé peut en mourir. Emmène-le toujours avec toi.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['empty', 'baby-rear', 'empty'] },
    correction: [bad([383, 220, 80], 'Jamais seul')],
    law: 'consignes de sécurité',
    checked: '2026-12-26',
  },
  {
    id: 5363,
    theme,
    text: 'Je suis garé et je vais quitter ma voiture. D’après mon tableau de bord, il me reste à :',
    answers: [
      'éteindre mes feux',
      'placer le levier sur P',
      'couper le moteur',
      'serrer le frein de stationnement',
    ],
    right: 'BCD',
    why: [
      'Le levier est sur D, le moteur tourne et aucun voyant ne dit que le frein est serré. La position P bloque la boîte, le frein bloque les roues : il te faut les deux.',
    ],
    picture: { view: 'dashboard', speed: 0, rpm: 0.8, gear: 'D' },
    correction: [
      change({ gear: 'P', rpm: 0, telltales: ['handbrake'] }),
      note('P, frein serré, moteur coupé'),
    ],
    law: 'R417-8',
    checked: '2026-12-26',
  },
  {
    id: 5394,
    theme,
    text: 'Garé à plat dans un parking, j’ai coupé le moteur. Avant de descendre, je dois encore :',
    answers: ['serrer le frein de stationnement', 'éteindre mes feux', 'passer sur la position P'],
    right: 'B',
    why: [
      'Le levier est sur P et le voyant rouge dit que le frein est serré. Mais le voyant vert montre tes feux allumés : ils videraient la batterie.',
    ],
    picture: {
      view: 'dashboard',
      speed: 0,
      rpm: 0,
      gear: 'P',
      telltales: ['handbrake', 'side-lights'],
    },
    correction: [ring('telltale2', 'Feux allumés')],
    law: 'R417-8',
    checked: '2026-12-26',
  },
];
